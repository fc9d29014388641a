using Vuro.ToolKit.Core.Engine.Serialization;

namespace Vuro.ToolKit.Analytics.SelfHosted.Service.Models;

/// <summary>One event on its way to the server.</summary>
public sealed class EventInfo
{
    /// <summary>Added to the server's address.</summary>
    public string Path = "";

    public string Id = "";

    /// <summary>When it happened, in Unix seconds.</summary>
    public int EventTimestamp;

    public EventInfoParamsDictionary Params = new();
}

public sealed class EventInfoParamsDictionary : SerializableDictionaryBase<string, string>;
