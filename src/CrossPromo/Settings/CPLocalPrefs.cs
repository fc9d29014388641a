using System.Globalization;
using Vuro.ToolKit.AppConfiguration.CommonConfig;
using Vuro.ToolKit.Core.Net.Extensions;
using Vuro.ToolKit.Preferences.Local;

namespace Vuro.ToolKit.CrossPromotion.Service.AnalyticsAndSettings;

/// <summary>What the showing of other apps remembers on this device. Nothing reaches the disk before <see cref="TriggerSaveToFile"/>.</summary>
public static class CPLocalPrefs
{
    private static bool isSaving;

    static CPLocalPrefs() => StaticState.OnReset(static () => isSaving = false);

    public static string CreateKey(string key) => "kwil.cp." + key;

    public static bool HasKey(string key) => LocalPrefs.HasKey(key);
    public static void DeleteKey(string key) => LocalPrefs.DeleteKey(key);

    public static int GetInt(string key, int defaultValue = 0) => LocalPrefs.GetInt(key, defaultValue);
    public static void SetInt(string key, int value) => LocalPrefs.SetInt(key, value);

    public static bool GetBool(string key, bool defaultValue = false) => ConvertIntToBool(GetInt(key, ConvertBoolToInt(defaultValue)));
    public static void SetBool(string key, bool value) => SetInt(key, ConvertBoolToInt(value));

    /// <summary>How a flag is stored: 1 for true, and any other number reads as false.</summary>
    public static bool ConvertIntToBool(int intValue) => intValue == 1;

    public static int ConvertBoolToInt(bool boolValue) => boolValue ? 1 : 0;

    public static string GetString(string key, string defaultValue = "") => LocalPrefs.GetBy(key) ?? defaultValue;
    public static void SetString(string key, string value) => LocalPrefs.SetBy(key, value);

    /// <summary>A time that cannot be read is the present one.</summary>
    public static DateTimeOffset GetTimeOffset(string key, DateTimeOffset defaultValue) =>
        GetString(key) is { Length: > 0 } text ? text.ToUtcDateTime() : defaultValue;

    public static void SetCurrentTimeOffset(string key) =>
        SetString(key, Time.Clock.GetUtcNow().ToString(AppCommonConfig.UtcDateTimeFormat, CultureInfo.InvariantCulture));

    /// <summary>Writes the file in the next frame, however many ask for it in this one; at once when there will be none.</summary>
    public static void TriggerSaveToFile()
    {
        if (GameLoop.IsQuitting)
        {
            LocalPrefs.Save();
            return;
        }
        if (isSaving) return;
        isSaving = true;
        MainThread.Post(static () =>
        {
            isSaving = false;
            LocalPrefs.Save();
        });
    }
}
