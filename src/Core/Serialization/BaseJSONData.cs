using Vuro.ToolKit.Core.Net.Extensions;

namespace Vuro.ToolKit.Core.Engine.Serialization;

/// <summary>A record that keeps its stored fields as JSON text.</summary>
public abstract class BaseJSONData<T> where T : BaseJSONData<T>
{
    /// <summary>Overwrites the fields that the text names. A text that cannot be read is reported and gives false.</summary>
    public virtual bool LoadFromString(string jsonString)
    {
        try
        {
            JsonRecords.ReadInto(this, jsonString);
            return true;
        }
        catch (Exception e)
        {
            JsonFailure.Report(e, AddTime);
            return false;
        }
    }

    public virtual string SaveToString() => JsonRecords.Write(this, indented: true);

    /// <summary>The message right behind the local time.</summary>
    public static string AddTime(string message) => StringExtensions.LocalTime + message;
}
