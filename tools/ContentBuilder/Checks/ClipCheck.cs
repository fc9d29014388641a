using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Vuro.ContentBuilder.Checks;

/// <summary>
/// A clip's keys can be read, and what it calls is there. Figures share clips, so the program passes over parts that one of
/// them lacks. In a figure's own clips and scenes these are mistakes, and so are names that no figure has.
/// </summary>
public sealed partial class ClipCheck(ProgramText program) : ContentCheck
{
    private const string Scenes = "scenes";

    /// <summary>The layers of each drawn part, and what code adds to a figure.</summary>
    private static readonly string[] Marks =
        ["paper", "outline", "ink", "back", "Figure", "View", "Item", "Item place", "Mouth", "Crown", "Reflection", "Mask camera"];

    /// <summary>These move no figures.</summary>
    private static readonly string[] OtherFolders = ["controllers", "hints", "home", "interface", "logo", "panels"];

    [GeneratedRegex("\\bid=\"([^\"]*)\"")]
    private static partial Regex Id { get; }

    [GeneratedRegex("\"function\": *\"([^\"]*)\"")]
    private static partial Regex Function { get; }

    public override bool Takes(SourceFile file) => file.IsClip;

    public override void Check(SourceFile file, ContentFiles all)
    {
        var folder = Path.GetFileName(Path.GetDirectoryName(file.Path))!;
        var owner = folder == Scenes ? file.Name : folder;
        var animal = owner.Split('-')[0];
        var drawings = new[] { $"art/{animal}/{owner}.svg", $"art/{animal}/{animal}.svg" }.Where(all.Contains).Distinct().ToList();
        var isShared = drawings.Count == 0;
        // An item's clips move the item alone, but its scene both.
        if (folder != Scenes && !isShared) drawings.RemoveRange(1, drawings.Count - 1);
        var whose = isShared ? "no figure has" : $"{string.Join(" and ", drawings)} {(drawings.Count > 1 ? "have" : "has")} no";
        var names = file.IsOfOtherApp || OtherFolders.Contains(folder) ? null : NamesIn(isShared ? FiguresIn(all) : drawings, all);

        var members = ((JContainer)file.ReadJson()).Descendants().OfType<JProperty>().Where(m => m.Value.Type == JTokenType.String);
        ContentException.Gather(members, member =>
        {
            var text = (string)member.Value!;
            if (member.Name == "keys" || Enum.TryParse<ClipChannel>(member.Name, ignoreCase: true, out _)) CheckKeys(text, member);
            else if (member.Name == "field") CheckField(text, member);
            else if (member is { Name: "function", Parent: JObject call }) CheckCall(text, call, isShared ? null : animal, all);
            else if (names != null && (member.Name is "part" or "binding" || member.Name.EndsWith("Name")))
                foreach (var part in text.Split('/', StringSplitOptions.RemoveEmptyEntries))
                    Demand(names.Contains(part), $"{whose} part '{part}'", member);
        });
    }

    private static IEnumerable<string> FiguresIn(ContentFiles all) =>
        all.StartingWith("art/").Where(p => !p.StartsWith("art/interface/") && p.EndsWith(".svg"));

    private static HashSet<string> NamesIn(IEnumerable<string> drawings, ContentFiles all) =>
        [.. drawings.SelectMany(d => Id.Matches(all.Read(d))).Select(m => m.Groups[1].Value), .. Marks];

    private static void CheckKeys(string keys, JToken place)
    {
        try
        {
            KeyText.Read(keys, null);
        }
        catch (FormatException mistake)
        {
            Demand(false, mistake.Message.TrimEnd('.'), place);
        }
    }

    /// <summary>Of a component: "AlphaController.alpha".</summary>
    private void CheckField(string field, JToken place)
    {
        var component = field.Split('.')[0];
        Demand(program.Game.Any(f => f.Text.Contains($"class {component} ")) || TypesByName.Find(component, typeof(Component)) != null,
            $"there is no component '{component}'", place);
    }

    /// <param name="animal">None for all of them.</param>
    private void CheckCall(string function, JObject call, string? animal, ContentFiles all)
    {
        if (!program.Has($" {function}("))
        {
            var others = all.StartingWith("clips/").SelectMany(p => Function.Matches(all.Read(p))).Select(m => m.Groups[1].Value).Distinct().Order().Where(f => program.Has($" {f}("));
            Demand(false, $"nothing answers to '{function}': choose {string.Join(", ", others)}", call["function"]);
        }
        if (call["text"] is not { } sound) return;
        if (function == "Hear") DemandSound($"Sounds/{sound}", all, LineOf(sound));
        if (function != "Say") return;
        var sheets = all.StartingWith("Resources/Characters/").Where(p => p.EndsWith(".json"))
            .Where(p => animal == null || animal.Equals(Path.GetFileNameWithoutExtension(p), StringComparison.OrdinalIgnoreCase)).Order(StringComparer.Ordinal).ToList();
        var mute = sheets.Where(s => !HasSound(VoiceOf(s), all)).ToList();
        // What only some animals lack is no mistake of a clip that all of them share.
        if (mute.Count < sheets.Count) ContentException.Gather(mute, s => DemandIn(s, false, NoSound(VoiceOf(s), all)));
        else if (mute.Count > 0) DemandSound(VoiceOf(mute[0]), all, LineOf(sound));

        string VoiceOf(string sheet) => $"Sounds/{Path.GetFileNameWithoutExtension(sheet)}{sound}";
    }
}
