using System.Globalization;
using SDL;

namespace Vuro.Engine;

/// <summary>Which languages the user has chosen for the system, and how Chinese is written in which country.</summary>
public static class PreferredLanguages
{
    public static bool IsTraditionalChinese(string tag) => tag.Contains("Hant") || tag is "zh-TW" or "zh-HK" or "zh-MO";

    /// <summary>At least one.</summary>
    internal static IReadOnlyList<CultureInfo> Read() => OperatingSystem.IsLinux()
        ? InOrder(CultureInfo.CurrentUICulture, Environment.GetEnvironmentVariable("LANGUAGE"))
        : AskDesktop();

    /// <summary>Linux has a list for texts alone, which comes before the locale, and counts only where one is set.</summary>
    /// <param name="list">Such as "pt_BR:pt:en".</param>
    public static IReadOnlyList<CultureInfo> InOrder(CultureInfo locale, string? list)
    {
        var names = locale.Name == "" ? [] : (list ?? "").Split(':');
        return [.. names.Select(static name => Find(name.Split('.', '@')[0].Replace('_', '-'))).OfType<CultureInfo>().Append(locale).Distinct()];
    }

    private static unsafe List<CultureInfo> AskDesktop()
    {
        var found = new List<CultureInfo> { CultureInfo.CurrentUICulture };
        int count;
        var locales = SDL3.SDL_GetPreferredLocales(&count);
        if (locales == null) return found;
        for (var i = 0; i < count; i++)
        {
            var (language, country) = (Marshal.PtrToStringUTF8((nint)locales[i]->language), Marshal.PtrToStringUTF8((nint)locales[i]->country));
            if (Find(country == null ? language : $"{language}-{country}") is { } culture && !found.Contains(culture)) found.Add(culture);
        }
        SDL3.SDL_free(locales);
        return found;
    }

    private static CultureInfo? Find(string? name)
    {
        try
        {
            return string.IsNullOrEmpty(name) ? null : CultureInfo.GetCultureInfo(name, predefinedOnly: true);
        }
        catch (CultureNotFoundException)
        {
            return null;
        }
    }
}
