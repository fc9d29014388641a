namespace Vuro.Engine.Tests;

/// <summary>Compares drawn pictures with stored ones.</summary>
internal static class PictureComparison
{
    public static void Check(Texture2D picture, string storedFile, int tolerance, double share)
    {
        var leftBehind = Path.Combine(FindRoot(storedFile), "artifacts", "pictures", Path.GetFileNameWithoutExtension(storedFile));
        if (!File.Exists(storedFile))
        {
            Save(picture, leftBehind + ".png");
            Assert.Fail($"There is no stored picture {storedFile}. Look at {leftBehind}.png and move it there if it is right.");
        }
        var stored = PictureFile.Read(File.ReadAllBytes(storedFile))!;
        Assert.True(stored.Width == picture.Width && stored.Height == picture.Height,
            $"{storedFile} has {stored.Width} x {stored.Height} pixels, the drawing {picture.Width} x {picture.Height}.");

        var (actual, expected) = (picture.GetPixels32(), stored.GetPixels32());
        var difference = new Color32[actual.Length];
        var (wrong, worst) = (0, 0);
        for (var i = 0; i < actual.Length; i++)
        {
            var distance = Distance(actual[i], expected[i]);
            worst = Math.Max(worst, distance);
            if (distance > tolerance) wrong++;
            var shade = (byte)Math.Max(0, 255 - distance * 8);
            difference[i] = new Color32(255, shade, shade);
        }
        if (wrong <= share * actual.Length) return;
        Save(picture, leftBehind + ".png");
        picture.SetPixels32(difference);
        Save(picture, leftBehind + "-difference.png");
        Assert.Fail($"{wrong} pixels differ from {storedFile}, the worst by {worst}. See {leftBehind}.png and {leftBehind}-difference.png.");
    }

    private static void Save(Texture2D picture, string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, PictureFile.Write(picture));
    }

    private static int Distance(Color32 a, Color32 b) => Math.Max(
        Math.Max(Math.Abs(a.R - b.R), Math.Abs(a.G - b.G)), Math.Max(Math.Abs(a.B - b.B), Math.Abs(a.A - b.A)));

    private static string FindRoot(string file)
    {
        var folder = Path.GetDirectoryName(file)!;
        while (!File.Exists(Path.Combine(folder, "Game.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
