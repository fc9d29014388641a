using System.Globalization;

namespace Vuro.Engine;

/// <summary>
/// A file in the data folder that grows by dated lines, from any thread. Once it is too long it goes on as a new one, and
/// the full one stays beside it as "(name).old". A line that cannot be written is left out: the game goes on without it.
/// </summary>
public sealed class LineFile(string name, long mostBytes = 1 << 20)
{
    private readonly Lock gate = new();

    public void Add(string line)
    {
        lock (gate)
            try
            {
                var path = Path.Combine(DataFolder.Path, name);
                if (new FileInfo(path) is { Exists: true } file && file.Length >= mostBytes) file.MoveTo(path + ".old", overwrite: true);
                File.AppendAllText(path, string.Create(CultureInfo.InvariantCulture, $"{Time.Clock.GetLocalNow():yyyy-MM-dd HH:mm:ss.fff} {line}\n"));
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // To log it would lead back here.
            }
    }
}
