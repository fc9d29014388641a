using Vuro.ToolKit.Core.Net.Extensions;

namespace Vuro.ToolKit.Extensions.Enums;

/// <summary>The toolkit's enumerations and what the system calls the same things.</summary>
public static class EnumExtensions
{
    public static QuentaAppStore AutoDetect(this QuentaAppStore store) => store == QuentaAppStore.std ? QuentaAppStore.google : store;

    /// <summary>The running platform.</summary>
    public static QuentaAppPlatform Platform => Host.Device.Platform.ToQuentaAppPlatform();

    public static QuentaAppPlatform ToQuentaAppPlatform(this RunningPlatform platform) => platform switch
    {
        RunningPlatform.Ios => QuentaAppPlatform.ios,
        RunningPlatform.Android => QuentaAppPlatform.android,
        RunningPlatform.WindowsStoreX86 or RunningPlatform.WindowsStoreX64 or RunningPlatform.WindowsStoreArm => QuentaAppPlatform.wsa,
        RunningPlatform.AppleTv => QuentaAppPlatform.tvos,
        _ => QuentaAppPlatform.editor,
    };

    /// <summary>Such as "pt-BR" for ptBR.</summary>
    public static string ToBCP47Tag(this QuentaAppUILang language)
    {
        var name = language.ToString();
        var region = name.AsSpan().IndexOfAnyInRange('A', 'Z');
        return language switch
        {
            QuentaAppUILang.none => "en",
            QuentaAppUILang.zh => "zh-CN",
            _ => region < 0 ? name : $"{name[..region]}-{name[region..]}",
        };
    }

    public static QuentaAppUILang ConvertBCP47TagToQuentaAppLanguage(this string? tag, QuentaAppUILang defaultLanguage) =>
        tag == "zh-CN" ? QuentaAppUILang.zh : tag?.Replace("-", "").ConvertToEnum(defaultLanguage) ?? defaultLanguage;

    public static QuentaAppUILang ToQuentaAppUILang(this SystemLanguage language) => language switch
    {
        SystemLanguage.Arabic => QuentaAppUILang.ar,
        SystemLanguage.Belarusian => QuentaAppUILang.ru,
        SystemLanguage.Chinese or SystemLanguage.ChineseSimplified => QuentaAppUILang.zh,
        SystemLanguage.ChineseTraditional => QuentaAppUILang.zhTW,
        SystemLanguage.English => QuentaAppUILang.en,
        SystemLanguage.French => QuentaAppUILang.fr,
        SystemLanguage.German => QuentaAppUILang.de,
        SystemLanguage.Italian => QuentaAppUILang.it,
        SystemLanguage.Japanese => QuentaAppUILang.ja,
        SystemLanguage.Korean => QuentaAppUILang.ko,
        SystemLanguage.Portuguese => QuentaAppUILang.pt,
        SystemLanguage.Russian => QuentaAppUILang.ru,
        SystemLanguage.Spanish => QuentaAppUILang.es,
        SystemLanguage.Turkish => QuentaAppUILang.tr,
        SystemLanguage.Ukrainian => QuentaAppUILang.uk,
        _ => QuentaAppUILang.none,
    };
}
