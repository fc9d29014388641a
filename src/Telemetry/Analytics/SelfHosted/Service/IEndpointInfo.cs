namespace Vuro.ToolKit.Analytics.SelfHosted.Service;

public interface IEndpointInfo
{
    /// <summary>The server's address, to which the path of a record is added as it is.</summary>
    string EndpointUrl { get; }
}
