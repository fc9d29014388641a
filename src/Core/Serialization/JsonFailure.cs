namespace Vuro.ToolKit.Core.Engine.Serialization;

/// <summary>How a record that could not be read or kept is reported.</summary>
public static class JsonFailure
{
    /// <param name="withTime">Puts the time before a text.</param>
    public static void Report(Exception exception, Func<string, string> withTime)
    {
        EngineLog.Error(withTime("<size=12><color=red><b> === KWIL EXCEPTION: ===</b></color></size>"));
        EngineLog.Error($"<size=12><color=yellow><b>message: </b></color></size>{exception.Message}");
        EngineLog.Error($"<size=12><color=teal><b>source: </b></color></size>{exception.Source}");
        EngineLog.Error(withTime("<size=12><color=red><b>===================</b></color></size>"));
    }
}
