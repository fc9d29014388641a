namespace Vuro.ToolKit.Core.Configuration.Remote;

/// <summary>Bound where a developer can silence a source of remote values.</summary>
public interface ISourceSwitches
{
    bool IsOn(Source source);
}
