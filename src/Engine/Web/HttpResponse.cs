using System.Text;

namespace Vuro.Engine;

/// <param name="Url">The address that was asked.</param>
/// <param name="StatusCode">0 when no answer came.</param>
/// <param name="Error">Why there is no answer, or what the server calls the status.</param>
public sealed record HttpResponse(string Url, int StatusCode, string Error, byte[] Body)
{
    /// <summary>True for every status outside 200 to 299, and without an answer.</summary>
    public bool IsError => StatusCode is < 200 or > 299;

    /// <summary>The body as UTF-8 text.</summary>
    public string Text => field ??= Encoding.UTF8.GetString(Body);
}
