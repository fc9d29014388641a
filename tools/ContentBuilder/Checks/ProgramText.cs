using System.IO.Hashing;
using System.Text.RegularExpressions;

namespace Vuro.ContentBuilder.Checks;

/// <summary>What the game's code says of its content. The game is built after it, so this looks into the text of the code.</summary>
public sealed partial class ProgramText
{
    private readonly string folder;
    private readonly Lazy<IReadOnlyList<CodeFile>> game, all;
    private readonly Lazy<IReadOnlyDictionary<string, string?>> commands;

    /// <param name="folder">Holds a folder for each project.</param>
    public ProgramText(string folder)
    {
        this.folder = folder;
        game = new(() => Read(Path.Combine(folder, "Game")));
        all = new(() => Read(folder));
        commands = new(() => Game.SelectMany(file => Command.Matches(file.Text), (file, c) => (Word: c.Groups["word"].Value, Usage: c.Groups["usage"], file.Text))
            .ToDictionary(c => c.Word, c => c.Usage.Success ? ValueOf(c.Usage.Value, c.Text) : null));
    }

    public sealed record CodeFile(string Path, string Text)
    {
        public int LineAt(int place) => Text.AsSpan(0, place).Count('\n') + 1;
    }

    /// <summary>Another one after each change of the code or of this builder.</summary>
    public string Stamp
    {
        get
        {
            var files = new DirectoryInfo(folder).EnumerateFiles("*.cs", SearchOption.AllDirectories).Concat(new DirectoryInfo(AppContext.BaseDirectory).EnumerateFiles("*.dll"));
            var names = files.Select(f => $"{f.FullName} {f.Length} {f.LastWriteTimeUtc.Ticks}").Order(StringComparer.Ordinal);
            return Convert.ToHexString(XxHash3.Hash(Encoding.UTF8.GetBytes(string.Join('\n', names))));
        }
    }

    public IReadOnlyList<CodeFile> Game => game.Value;

    /// <summary>With the libraries.</summary>
    public IReadOnlyList<CodeFile> All => all.Value;

    /// <summary>The game's own commands for scripts, and what may follow each.</summary>
    public IReadOnlyDictionary<string, string?> Commands => commands.Value;

    [GeneratedRegex("""\bStage\("(?<word>[^"]+)"(?:[^"\n]*Usage = (?<usage>(?:"[^"]*"|\w+)(?: \+ (?:"[^"]*"|\w+))*))?""")]
    private static partial Regex Command { get; }

    /// <summary>Whether the game, or a library below it, has such a piece of code.</summary>
    public bool Has(string code) => Game.Any(f => f.Text.Contains(code)) || All.Any(f => f.Text.Contains(code));

    /// <summary>For a mistake in a file of the game, at the first line that says some code.</summary>
    public ContentException Mistake(string mistake, string file, string code)
    {
        var found = Game.FirstOrDefault(f => Path.GetFileName(f.Path) == file);
        var place = found == null ? Match.Empty : Regex.Match(found.Text, $@"(?<!\w){Regex.Escape(code)}(?!\w)");
        return new(mistake, place.Success ? found!.LineAt(place.Index) : 0, found?.Path ?? file);
    }

    /// <summary>Puts together quoted texts and constants of the same file.</summary>
    private static string ValueOf(string expression, string text) => string.Concat(expression.Split(" + ").Select(piece =>
        piece.StartsWith('"') ? piece.Trim('"') : text.Split($"const string {piece} = \"") is [_, var rest, ..] ? rest[..rest.IndexOf('"')] : ""));

    private static IReadOnlyList<CodeFile> Read(string folder) =>
        [.. Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories).Order(StringComparer.Ordinal).Select(path => new CodeFile(path, File.ReadAllText(path)))];
}
