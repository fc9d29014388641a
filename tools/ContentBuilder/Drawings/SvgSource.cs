using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Svg;
using Svg.Model.Services;
using BodyPart = Game.BodyPartBehaviour.BodyPart;

namespace Vuro.ContentBuilder.Drawings;

/// <summary>
/// Reads the text of an SVG file. What it says wrong, programs pass over in silence: a colour becomes black, a line ends
/// early. Here each such place is a mistake.
/// </summary>
public static partial class SvgSource
{
    /// <summary>Notes for each element where it begins, which a document does not know.</summary>
    private const string LineMark = "source-line";

    private static readonly XNamespace Svg = "http://www.w3.org/2000/svg", Link = "http://www.w3.org/1999/xlink";

    /// <summary>What can be drawn, or says how. Others, such as animations, use the same names for other things.</summary>
    private static readonly string[] Drawn = ["svg", "g", "use", "path", "rect", "circle", "ellipse", "line", "polyline", "polygon", "stop"];

    /// <summary>Drawing programs keep the name of a layer in this one.</summary>
    private const string ForeignNote = "data-name";

    private const string Touch = "data-touch";

    /// <summary>What the artist notes beside a group, and beside the whole drawing.</summary>
    private static readonly string[]
        NotesOfGroup = ["data-on", "data-pivot", "data-slot", "data-step", Touch],
        NotesOfDrawing = ["data-pivot", "data-pixels"];

    /// <summary>Something that an element says about its look, as an attribute or within its style.</summary>
    private sealed record Property(string Name, string Value, int Line);

    [GeneratedRegex(@"([\w-]+)\s*:\s*([^:;{}]+?)\s*(?:!important\s*)?(?=[;}]|$)")]
    private static partial Regex Declaration { get; }

    [GeneratedRegex(@"/\*.*?\*/", RegexOptions.Singleline)]
    private static partial Regex Remark { get; }

    [GeneratedRegex(@"^url\(\s*['""]?#([^'"")]+)['""]?\s*\)$")]
    private static partial Regex Reference { get; }

    public static SvgDocument Read(byte[] svg)
    {
        try
        {
            var text = XDocument.Load(new MemoryStream(svg), LoadOptions.SetLineInfo | LoadOptions.PreserveWhitespace);
            var ids = text.Descendants().Attributes("id").Select(id => id.Value).ToHashSet();
            var elements = text.Descendants().Where(e => e.Name.Namespace == Svg).ToList();
            ContentException.Gather(elements, e => Check(e, ids));
            ContentException.Gather(elements.Attributes().Where(a => a.Name.Namespace == XNamespace.None && a.Name.LocalName.StartsWith("data", StringComparison.OrdinalIgnoreCase) && a.Name != ForeignNote), CheckNote);
            elements.Attributes(ForeignNote).Remove();
            foreach (var element in elements) element.SetAttributeValue(LineMark, LineOf(element));
            return SvgService.Open(text.CreateReader()) ?? throw new ContentException("This is no SVG drawing.");
        }
        catch (Exception mistake) when (mistake is XmlException or SvgException or NullReferenceException)
        {
            throw new ContentException($"This is no SVG drawing: {mistake.Message}", (mistake as XmlException)?.LineNumber ?? 0);
        }
    }

    /// <summary>Where an element of the document begins, or the one around it.</summary>
    public static int LineOf(SvgElement? element)
    {
        for (; element != null; element = element.Parent)
            if (element.CustomAttributes.TryGetValue(LineMark, out var line)) return int.Parse(line, CultureInfo.InvariantCulture);
        return 0;
    }

    private static int LineOf(IXmlLineInfo place) => place.LineNumber;

    private static void Check(XElement element, HashSet<string> ids)
    {
        var name = (string?)element.Attribute("id") ?? element.Name.LocalName;
        var isSheet = element.Name.LocalName == "style";
        var properties = PropertiesOf(element).ToList();
        ContentException.Gather(properties, property =>
        {
            // What a style sheet refers to may be gone along with all that used it.
            if (FindMistake(property, isSheet ? null : ids) is not { } mistake) return;
            // Newer kinds of colour stand beside one that every program can read.
            var hasOther = !isSheet && property.Value.Contains('(') && properties.Exists(p => p.Name == property.Name && p.Value != property.Value && FindMistake(p, ids) == null);
            if (!hasOther) throw new ContentException($"{name}: {mistake}.", property.Line);
        });
    }

    /// <summary>A note that nobody reads is a misspelt one, or lost its group.</summary>
    private static void CheckNote(XAttribute note)
    {
        var element = note.Parent!;
        var (place, known) = element.Parent == null ? ("the drawing", NotesOfDrawing)
            : element.Name.LocalName is "g" or "use" && element.Attribute("id") != null ? (element.Attribute("id")!.Value, NotesOfGroup)
            : (element.Name.LocalName, []);
        if (note.Name == Touch && !Enum.GetNames<BodyPart>().Contains(note.Value))
            throw new ContentException($"{place}: {Touch}=\"{note.Value}\" is no part of a body; there are {string.Join(", ", Enum.GetNames<BodyPart>())}.", LineOf(note));
        if (known.Contains(note.Name.LocalName)) return;
        var help = known.Length > 0 ? $"there are {string.Join(", ", known)}" : "only a group with an id has notes";
        throw new ContentException($"{place}: {note.Name.LocalName} means nothing here; {help}.", LineOf(note));
    }

    /// <param name="ids">None where it does not matter whether what is named is there.</param>
    private static string? FindMistake(Property property, HashSet<string>? ids) => property switch
    {
        { Name: "href", Value: ['#', .. var id] } => ids?.Contains(id) == false ? $"there is no '{id}' in this drawing to show here" : null,
        { Name: "fill" or "stroke" } when Reference.Match(property.Value) is { Success: true } link =>
            ids?.Contains(link.Groups[1].Value) == false ? $"{property.Name}=\"{property.Value}\" names nothing in this drawing: write a colour as #rrggbb, or none" : null,
        _ => SvgValues.FindMistake(property.Name, property.Value),
    };

    private static IEnumerable<Property> PropertiesOf(XElement element)
    {
        if (element.Name.LocalName == "style")
            return element.Nodes().OfType<XText>().SelectMany(t => DeclarationsIn(t.Value, LineOf(t)));
        if (!Drawn.Contains(element.Name.LocalName)) return [];
        return element.Attributes().Where(a => a.Name.Namespace == XNamespace.None || a.Name.Namespace == Link).SelectMany(a =>
            a.Name == "style" ? DeclarationsIn(a.Value, LineOf(a)) : [new Property(a.Name.LocalName, a.Value.Trim(), LineOf(a))]);
    }

    private static IEnumerable<Property> DeclarationsIn(string style, int line)
    {
        style = Remark.Replace(style, remark => new string('\n', remark.Value.Count('\n')));
        return Declaration.Matches(style).Select(d => new Property(d.Groups[1].Value, d.Groups[2].Value, line + style.AsSpan(0, d.Index).Count('\n')));
    }
}
