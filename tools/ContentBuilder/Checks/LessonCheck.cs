using Game;
using CharacterType = Game.ItemOrCharacterBehaviour.CharacterType;

namespace Vuro.ContentBuilder.Checks;

/// <summary>A lesson that was copied must end with the number of its own animal or item.</summary>
public sealed class LessonCheck : ContentCheck
{
    public override bool Takes(SourceFile file) => file.Path.StartsWith("Resources/Lessons/") && file.Extension == ".scenario";

    public override void Check(SourceFile file, IReadOnlySet<string> all)
    {
        var painted = Enum.GetValues<CharacterType>().FirstOrDefault(kind => ItemOrCharacterBehaviour.FileNameOf(kind) == file.Name);
        if (painted == CharacterType.Null) return;
        var lines = Encoding.UTF8.GetString(file.Bytes).Split('\n');
        for (var i = 0; i < lines.Length; i++)
            if (lines[i].Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries) is [var word, ..] words && word.Equals("endpaint", StringComparison.OrdinalIgnoreCase))
                Demand(words.Length > 1 && words[1] == $"{(int)painted}", $"'{painted}' has the number {(int)painted}: write \"endpaint {(int)painted}\"", i + 1);
    }
}
