namespace Game.ClipSheet;

/// <summary>Pictures of one size, side by side in one file.</summary>
internal sealed class Sheet(int columns)
{
    private readonly List<Texture2D> frames = [];

    /// <summary>Adds what the target shows, or the window when none is named.</summary>
    public void Add(RenderTexture? target = null)
    {
        var (width, height) = target == null ? (Screen.Width, Screen.Height) : (target.Width, target.Height);
        var frame = new Texture2D(width, height);
        Graphics.ReadPixels(target, new Rect(0, 0, width, height), frame);
        frames.Add(frame);
    }

    public void Save(string name)
    {
        var (width, height) = (frames[0].Width, frames[0].Height);
        var rows = (frames.Count + columns - 1) / columns;
        var sheet = new Texture2D(width * columns, height * rows);
        var pixels = new Color32[sheet.Width * sheet.Height];
        for (var i = 0; i < frames.Count; i++)
        {
            var frame = frames[i].GetPixels32();
            // A thin line stays free between two frames.
            for (var y = 0; y < height - 1; y++)
                Array.Copy(frame, y * width, pixels, ((rows - 1 - i / columns) * height + y) * sheet.Width + i % columns * width, width - 1);
            EngineObject.Destroy(frames[i]);
        }
        sheet.SetPixels32(pixels);
        var file = Path.GetFullPath(Path.Combine(ContentFolder.Path, "..", "pictures", name + ".png"));
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, PictureFile.Write(sheet));
        EngineObject.Destroy(sheet);
        Console.WriteLine(file);
        frames.Clear();
    }
}
