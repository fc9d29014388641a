using Game;
using Newtonsoft.Json.Linq;
using CharacterType = Game.ItemOrCharacterBehaviour.CharacterType;

namespace Vuro.ContentBuilder.Checks;

/// <summary>An animal and its items must have names that the program knows, drawings and lessons; and each name a line in one sheet.</summary>
public sealed class AnimalCheck(ProgramText program) : ContentCheck
{
    private const string Names = "CharacterType.cs", Sheets = "Resources/Characters/";

    public override void Check(ContentFiles all)
    {
        DemandOwnNumbers<CharacterType>(Names, program);
        ContentException.Gather(Enum.GetNames<CharacterType>().Where(n => n != nameof(CharacterType.Null) && !n.Contains('_')), animal =>
            DemandFiles($"'{animal}'", [$"{Sheets}{animal}.json"], all, mistake => program.Mistake(mistake, Names, $"{animal} =")));
    }

    public override bool Takes(SourceFile file) => file.Path.StartsWith(Sheets) && file.Extension == ".json";

    public override void Check(SourceFile file, ContentFiles all)
    {
        var sheet = file.ReadJson();
        var animal = CheckName(sheet["character"], all, owner: null);
        Demand(animal == file.Name, $"the file of '{animal}' must be called {animal}.json", sheet["character"]);

        var items = sheet["items"]?.ToArray() ?? [];
        var listed = new HashSet<string>();
        ContentException.Gather(items, item =>
        {
            var name = CheckName(item["item"], all, animal);
            Demand(name.StartsWith(animal + "_"), $"'{name}' is no item of '{animal}'", item["item"]);
            Demand(listed.Add(name), $"'{name}' is listed twice", item["item"]);
            Demand(item["x"] != null && item["y"] != null, $"'{name}' needs its place: x and y", item["item"]);
            if (item["reflection"] is not { } reflection) return;
            DemandAsset($"Art/{reflection}", all, reflection);
            var drawing = $"art/{animal.ToLowerInvariant()}/{ItemOrCharacterBehaviour.FileNameOf(Enum.Parse<CharacterType>(name))}.svg";
            Demand(all.Read(drawing).Contains("id=\"glass\""), $"{drawing} has no part 'glass' for the reflection", reflection);
        });
        Demand(items.Length <= ItemOrCharacterBehaviour.MostItems, $"there is no room for more than {ItemOrCharacterBehaviour.MostItems} items", sheet["items"]);
        ContentException.Gather(Enum.GetNames<CharacterType>().Where(n => n.StartsWith(animal + "_")), name =>
            Demand(listed.Contains(name), $"'{name}' of {Names} is missing here", sheet["items"] ?? sheet["character"]));
    }

    /// <param name="owner">The item's animal, beside whose drawing its own lies.</param>
    private static string CheckName(JToken? token, ContentFiles all, string? owner)
    {
        var name = token?.ToString() ?? "";
        Demand(Enum.TryParse(name, out CharacterType kind) && kind.ToString() == name && kind != CharacterType.Null,
            $"'{name}' is no animal or item that {Names} names", token);
        var file = ItemOrCharacterBehaviour.FileNameOf(kind);
        var folder = $"art/{(owner ?? name).ToLowerInvariant()}";
        string[] needed = [$"{folder}/{file}.svg", .. owner == null ? new[] { $"{folder}/{file}-portrait.svg" } : [], $"Resources/Lessons/{file}.scenario"];
        DemandFiles($"'{name}'", needed, all, mistake => new(mistake, LineOf(token)));
        return name;
    }
}
