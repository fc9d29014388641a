using Game;
using Newtonsoft.Json.Linq;
using CharacterType = Game.ItemOrCharacterBehaviour.CharacterType;

namespace Vuro.ContentBuilder.Checks;

/// <summary>An animal and its items must have names that the program knows, drawings and lessons; and each name a line in one sheet.</summary>
public sealed class AnimalCheck : ContentCheck
{
    private const string Names = "CharacterType.cs";

    public override bool Takes(SourceFile file) => file.Path.StartsWith("Resources/Characters/") && file.Extension == ".json";

    public override void Check(SourceFile file, ContentFiles all)
    {
        DemandOwnNumbers<CharacterType>(Names, file.Name);
        var sheet = Parse(file);
        var animal = CheckName(sheet["character"], all, folder: null);
        Demand(animal == file.Name, $"the file of '{animal}' must be called {animal}.json", sheet["character"]);
        var portrait = $"art/{animal.ToLowerInvariant()}/{animal.ToLowerInvariant()}-portrait.svg";
        Demand(all.Contains(portrait), $"'{animal}' has no portrait {portrait}", sheet["character"]);

        var items = sheet["items"]?.ToArray() ?? [];
        var listed = new HashSet<string>();
        foreach (var item in items)
        {
            var name = CheckName(item["item"], all, animal);
            Demand(name.StartsWith(animal + "_"), $"'{name}' is no item of '{animal}'", item["item"]);
            Demand(listed.Add(name), $"'{name}' is listed twice", item["item"]);
            Demand(item["x"] != null && item["y"] != null, $"'{name}' needs its place: x and y", item["item"]);
        }
        Demand(items.Length <= ItemOrCharacterBehaviour.MostItems, $"there is no room for more than {ItemOrCharacterBehaviour.MostItems} items", sheet["items"]);
        foreach (var name in Enum.GetNames<CharacterType>().Where(n => n.StartsWith(animal + "_")))
            Demand(listed.Contains(name), $"'{name}' of {Names} is missing here", sheet["items"]);
    }

    /// <param name="folder">The animal whose drawings lie beside the item's.</param>
    private static string CheckName(JToken? token, ContentFiles all, string? folder)
    {
        var name = token?.ToString() ?? "";
        Demand(Enum.TryParse(name, out CharacterType kind) && kind.ToString() == name && kind != CharacterType.Null,
            $"'{name}' is no animal or item that {Names} names", token);
        var file = ItemOrCharacterBehaviour.FileNameOf(kind);
        DemandFiles($"'{name}'", [$"art/{(folder ?? name).ToLowerInvariant()}/{file}.svg", $"Resources/Lessons/{file}.scenario"], all, place: token);
        return name;
    }
}
