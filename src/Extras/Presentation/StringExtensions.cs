namespace Vuro.Drawing.Kernel;

public static class StringExtensions
{
    /// <summary>"True" becomes "true".</summary>
    public static string ToCamelCase(this string baseString) =>
        baseString == "" ? "" : char.ToLowerInvariant(baseString[0]) + baseString[1..];
}
