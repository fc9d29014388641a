using Vuro.ToolKit.StorageServices.Ovh;

namespace Vuro.ToolKit.StorageServices;

/// <summary>One question to the object store; can be sent once.</summary>
/// <param name="send">Sends the given request and turns what comes into the answer.</param>
public sealed class StorageRequest(HttpRequest http, Action<Action<StorageResponse>> send)
{
    public string Url => http.Url;

    /// <summary>The received share, 0 to 1.</summary>
    public float Progress => http.Progress;

    /// <summary>Calls back once, in a later frame.</summary>
    public void Send(Action<StorageResponse> answered) => send(answered);

    /// <summary>Adds the account's token where the store asks for one.</summary>
    public StorageRequest AuthorizeRequest(StorageServiceClient client)
    {
        if (client.AuthToken is { Length: > 0 } token) http.Headers["X-Auth-Token"] = token;
        return this;
    }
}
