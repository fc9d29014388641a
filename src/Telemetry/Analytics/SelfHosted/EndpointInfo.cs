using Vuro.ToolKit.Analytics.Common;
using Vuro.ToolKit.Core.Configuration.Remote;

namespace Vuro.ToolKit.Analytics.SelfHosted.Service;

public interface IEndpointInfo
{
    /// <summary>The server's address, to which the path of a record is added as it is.</summary>
    string EndpointUrl { get; }
}

/// <summary>The server that a remote value names. Without one, records that still wait end here; only a debug build writes them down.</summary>
public sealed class EndpointInfo : IEndpointInfo
{
    private const string DefaultUrl = "https://analytics.example";

    private static readonly AnalyticsKey RemoteKey = new KwilAnalyticsKey("ca", "analyticsEndpointUrl");

    public EndpointInfo()
    {
        var file = new DebugFile("analytics-server.log");
        HttpRoutes.Add(DefaultUrl, request =>
        {
            file.Add(JsonValues.Write(request.Form!.ToDictionary()));
            return new HttpResponse(request.Url, 200, "", []);
        });
    }

    /// <summary>Whether anything can leave the computer.</summary>
    public static bool HasServer => RemoteConfig.GetString(RemoteKey) is { Length: > 0 };

    public string EndpointUrl => HasServer ? RemoteConfig.GetString(RemoteKey)! : DefaultUrl;
}
