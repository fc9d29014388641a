namespace Vuro.ToolKit.Scenario.TextWithFields;

/// <summary>
/// A view of a stored script that also works while there is none. Its static part knows how fields lie in a line:
/// <see cref="MetaStart"/>, a tag, the data, <see cref="MetaEnd"/>.
/// </summary>
public sealed class TextWithFields : ITextWithFieldsAsset
{
    public const char MetaStart = '\u0003', MetaEnd = '\u0002';

    public const string TagFold = "#fold=", TagObject = "&object=", TagCurve = "&curve=", TagColor = "&color=",
        TagToggle = "&toggle=", TagPercentage = "&percentage=";

    /// <summary>An animation curve that a field refers to.</summary>
    public sealed class CurveContainer
    {
        public Curve ccurve = new();
    }

    public TextWithFieldsAsset? textWithFieldsInstance;

    public float DisplayedLinesCount
    {
        get => textWithFieldsInstance?.DisplayedLinesCount ?? 0;
        set { if (textWithFieldsInstance != null) textWithFieldsInstance.DisplayedLinesCount = value; }
    }

    public string?[] Lines
    {
        get => textWithFieldsInstance?.Lines ?? [null];
        set { if (textWithFieldsInstance != null) textWithFieldsInstance.Lines = value; }
    }

    public int CaretL
    {
        get => textWithFieldsInstance?.CaretL ?? 0;
        set { if (textWithFieldsInstance != null) textWithFieldsInstance.CaretL = value; }
    }

    public int CaretE
    {
        get => textWithFieldsInstance?.CaretE ?? 0;
        set { if (textWithFieldsInstance != null) textWithFieldsInstance.CaretE = value; }
    }

    public SerializableObjectArray? Objects
    {
        get => textWithFieldsInstance?.Objects;
        set { if (textWithFieldsInstance != null) textWithFieldsInstance.Objects = value; }
    }

    public CurveContainer[] Curves
    {
        get => textWithFieldsInstance?.Curves ?? [];
        set { if (textWithFieldsInstance != null) textWithFieldsInstance.Curves = value; }
    }

    public Color[] Colors
    {
        get => textWithFieldsInstance?.Colors ?? [];
        set { if (textWithFieldsInstance != null) textWithFieldsInstance.Colors = value; }
    }

    public bool[] Toggles
    {
        get => textWithFieldsInstance?.Toggles ?? [];
        set { if (textWithFieldsInstance != null) textWithFieldsInstance.Toggles = value; }
    }

    public float[] Percentages
    {
        get => textWithFieldsInstance?.Percentages ?? [];
        set { if (textWithFieldsInstance != null) textWithFieldsInstance.Percentages = value; }
    }

    /// <summary>The lines as a list of their own.</summary>
    public List<string?> Code
    {
        get => textWithFieldsInstance == null ? [] : [.. textWithFieldsInstance.Lines];
        set => Lines = [.. value];
    }

    /// <summary>The elements of a line: whole fields, and the text between them character by character.</summary>
    public static IEnumerable<string> ParseElements(string? line)
    {
        for (var at = 0; at < line?.Length;)
        {
            var length = ElementLength(line, at);
            yield return line.Substring(at, length);
            at += length;
        }
    }

    /// <summary>How long the element is that begins at a place in the line.</summary>
    internal static int ElementLength(string line, int start)
    {
        if (line[start] != MetaStart) return StringInfo.GetNextTextElementLength(line, start);
        var next = line.IndexOf(MetaStart, start + 1);
        var end = line.LastIndexOf(MetaEnd, next < 0 ? line.Length - 1 : next, (next < 0 ? line.Length : next + 1) - start);
        return end < 0 ? 1 : end + 1 - start;
    }

    public static bool IsMeta(string? text) => text is { Length: > 1 } && text[0] == MetaStart && text[^1] == MetaEnd;

    public static bool IsTag(string? text, string tag) => IsMeta(text) && text.AsSpan(1).StartsWith(tag, StringComparison.Ordinal);

    /// <summary>Leaves the data of a field in the text and returns its tag; null, and the text as it was, when it has none.</summary>
    public static string? TagAndData(ref string text)
    {
        var equals = text.Length > 1 ? text.IndexOf('=', 1) : -1;
        if (equals < 0) return null;
        var tag = text[1..(equals + 1)];
        text = text[(equals + 1)..(text[^1] == MetaEnd ? ^1 : ^0)];
        return tag;
    }

    public static string MakeMeta(string text) => $"{MetaStart}{text}{MetaEnd}";

    public static string? GetMetaData(string text) => TagAndData(ref text) == null ? null : text;
}
