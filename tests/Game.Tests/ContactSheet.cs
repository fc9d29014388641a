namespace Game.Tests;

/// <summary>Screenshots of half the size, side by side in one picture.</summary>
internal sealed class ContactSheet
{
    private const int Columns = 5;

    private readonly List<(int Width, int Height, Color32[] Pixels)> shots = [];

    public bool IsWanted { get; set; }

    /// <summary>Adds what the screen shows.</summary>
    public void Add()
    {
        if (!IsWanted) return;
        var (width, height) = (Screen.Width, Screen.Height);
        var picture = new Texture2D(width, height);
        Graphics.ReadPixels(null, new Rect(0, 0, width, height), picture);
        var pixels = picture.GetPixels32();
        EngineObject.Destroy(picture);
        var half = new Color32[width / 2 * (height / 2)];
        for (var i = 0; i < half.Length; i++)
        {
            var corner = i / (width / 2) * 2 * width + i % (width / 2) * 2;
            half[i] = Mix(pixels[corner], pixels[corner + 1], pixels[corner + width], pixels[corner + width + 1]);
        }
        shots.Add((width / 2, height / 2, half));
    }

    /// <summary>Writes all that was added into artifacts/pictures/tour, and begins anew.</summary>
    public void Save(string name)
    {
        if (shots.Count == 0) return;
        var (width, height) = (shots[0].Width, shots[0].Height);
        var rows = (shots.Count + Columns - 1) / Columns;
        var sheet = new Texture2D(width * Columns, height * rows);
        var pixels = new Color32[sheet.Width * sheet.Height];
        Array.Fill(pixels, new Color32(128, 128, 128));
        for (var i = 0; i < shots.Count; i++)
            for (var y = 0; y < height - 2; y++)
                Array.Copy(shots[i].Pixels, y * width, pixels, ((rows - 1 - i / Columns) * height + y) * sheet.Width + i % Columns * width, width - 2);
        sheet.SetPixels32(pixels);
        var folder = Path.Combine(ContentFolder.Path, "..", "pictures", "tour");
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(Path.Combine(folder, name + ".png"), PictureFile.Write(sheet));
        EngineObject.Destroy(sheet);
        shots.Clear();
    }

    private static Color32 Mix(Color32 a, Color32 b, Color32 c, Color32 d) =>
        new((byte)((a.R + b.R + c.R + d.R) / 4), (byte)((a.G + b.G + c.G + d.G) / 4), (byte)((a.B + b.B + c.B + d.B) / 4));
}
