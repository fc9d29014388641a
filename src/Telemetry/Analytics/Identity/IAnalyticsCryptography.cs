namespace Vuro.ToolKit.Core.SelfHosted;

/// <summary>Signs what goes to the maker's analytics server.</summary>
public interface IAnalyticsCryptography
{
    string CreateChecksum(SortedDictionary<string, string> args);
}
