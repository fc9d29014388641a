namespace Vuro.ToolKit.StorageServices;

/// <summary>The object store's answer.</summary>
/// <param name="IsError">No answer, a status outside 200 to 299, or a success without usable content.</param>
/// <param name="StatusCode">0 without an answer; 200 also for a bundle that was at hand.</param>
/// <param name="Size">The number of bytes received.</param>
/// <param name="Data">What the request asked for, where that is more than text: a bundle, a picture.</param>
public sealed record StorageResponse(
    bool IsError, string ErrorMessage, string Url, int StatusCode, string Content, int Size, object? Data = null)
{
    /// <param name="mayBeEmpty">False where an empty answer is an error.</param>
    public static StorageResponse OfText(HttpResponse response, bool mayBeEmpty = false)
    {
        var isEmpty = !mayBeEmpty && !response.IsError && response.Body.Length == 0;
        return new(response.IsError || isEmpty, isEmpty ? "The answer is empty." : response.Error, response.Url, response.StatusCode, response.Text, response.Body.Length);
    }

    internal static StorageResponse OfBundle(HttpResponse response, AssetBundle? bundle) =>
        new(bundle == null, response.Error, response.Url, response.StatusCode, "", response.Body.Length, bundle);
}
