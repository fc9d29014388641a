using Vuro.ToolKit.Core.Engine.Serialization;
using Vuro.ToolKit.Core.Net.Extensions;
using Vuro.ToolKit.Preferences.Local;

namespace Vuro.ToolKit.CrossPromotion.Data;

/// <summary>
/// A document that the maker publishes as JSON: the copy kept on this device, else the one packaged with the program, else an
/// empty one of version 0. A kept copy counts only while this program and the one that wrote it mean the same by its form.
/// </summary>
public abstract class RemoteJsonConfig<T> where T : RemoteJsonConfig<T>, IRemoteDocument, new()
{
    /// <summary>The text that the record was read from, if it is to be kept letter by letter.</summary>
    private string fileContent = "";

    /// <summary>The file of the kept copy.</summary>
    public static string LocalUri => Path.Combine(DataFolder.Path, T.Folder, T.AssetName + ".json");

    /// <summary>The packaged document.</summary>
    public static string ResourcePath => $"{T.Folder}/{T.AssetName}";

    /// <summary>The number that the server gives to each new text.</summary>
    public abstract int CodeVersion { get; }

    /// <summary>Grows when older programs could not read the kept copy any more, or the other way round.</summary>
    public virtual int FormatIteration => 0;

    /// <summary>Part of the key under which that number is remembered.</summary>
    public abstract string LocalPrefsTopic { get; }

    public abstract bool StoreDependent { get; }

    private string FormatIterationLocalPrefsKey => new KwilAnalyticsKey(LocalPrefsTopic, "formatIteration", StoreDependent).ToString();

    private bool CanUseCachedConfig => LocalPrefs.GetInt(FormatIterationLocalPrefsKey) == FormatIteration;

    /// <param name="sourcePath">Where the record came from; empty for an empty one.</param>
    public static T CreateFromSavedData(out string sourcePath)
    {
        var empty = new T();
        if (empty.CanUseCachedConfig && File.Exists(sourcePath = LocalUri) && CreateFromFile(sourcePath) is { } kept) return kept;
        if (Resources.Load<TextAsset>(sourcePath = ResourcePath)?.Text is { Length: > 0 } text && CreateFromString(text, false) is { } packaged) return packaged;
        sourcePath = "";
        return empty;
    }

    /// <summary>Null, and a report, for a text that is no such document.</summary>
    /// <param name="cacheContent">Saving writes this very text, and not the record in its own words.</param>
    public static T? CreateFromString(string jsonString, bool cacheContent)
    {
        try
        {
            var record = JsonRecords.Read<T>(jsonString) ?? throw new InvalidDataException("The text holds no record.");
            if (cacheContent) record.fileContent = jsonString;
            return record;
        }
        catch (Exception e)
        {
            LogException(e);
            return null;
        }
    }

    /// <summary>What a server sent is kept letter by letter.</summary>
    public static T? CreateFromServerResponse(string responseContent) => CreateFromString(responseContent, cacheContent: true);

    /// <summary>False, and a report, when the file could not be written.</summary>
    public bool SaveToFile()
    {
        try
        {
            SafeFile.Write(LocalUri, fileContent != "" ? fileContent : JsonRecords.Write(this, indented: true));
            if (!CanUseCachedConfig)
            {
                LocalPrefs.SetInt(FormatIterationLocalPrefsKey, FormatIteration);
                LocalPrefs.Save(noBackupFlag: true);
            }
            fileContent = "";
            return true;
        }
        catch (Exception e)
        {
            LogException(e);
            return false;
        }
    }

    private static T? CreateFromFile(string filePath)
    {
        try
        {
            return CreateFromString(SafeFile.ReadText(filePath), false);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            LogException(e);
            return null;
        }
    }

    private static void LogException(Exception exception) => JsonFailure.Report(exception, StringExtensions.WithTime);
}

/// <summary>The name by which a document is kept, packaged and published.</summary>
public interface IRemoteDocument
{
    static abstract string Folder { get; }
    static abstract string AssetName { get; }
}
