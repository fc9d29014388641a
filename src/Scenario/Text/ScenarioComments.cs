using System.Buffers;

namespace Vuro.ToolKit.Scenario.Extensions;

public static class StringExtensions
{
    private static readonly SearchValues<char> CommentSigns = SearchValues.Create("@!'/*\\\"$%^;&~");

    /// <summary>True for a text whose first sign marks a remark.</summary>
    public static bool IsScenarioComment(this string? text)
    {
        var start = text.AsSpan().TrimStart();
        return start.Length > 0 && CommentSigns.Contains(start[0]);
    }
}
