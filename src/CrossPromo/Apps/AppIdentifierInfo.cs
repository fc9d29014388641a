using Vuro.ToolKit.Core.Net.Extensions;
using Vuro.ToolKit.Utilities.Addresses;
using Vuro.ToolKit.Utilities.DeviceInfos;

namespace Vuro.ToolKit.AppsIdentifiers.Data;

/// <summary>One of the maker's apps, with all names that it goes by.</summary>
public sealed class AppIdentifierInfo
{
    [Stored] private string _tag = "";
    [Stored] private string[] _aliases = [];
    [Stored] private string _currentTag = "";
    [Stored] private string _googlePackageName = "", _amazonPackageName = "", _appleId = "", _appleBrand = "";

    private string? analyticsTag;
    private string[]? preparedAliases;
    private bool? isInstalled;

    /// <summary>The tag that the app is known by now.</summary>
    public string CurrentTag => _currentTag.Or(_tag);

    /// <summary>The tag under which the app was looked up.</summary>
    public string AnalyticsTag => analyticsTag ??= CurrentTag;

    /// <summary>All tags that ever meant this app, the first one included.</summary>
    public IReadOnlyList<string> Aliases => preparedAliases ??= PrepareAliases();

    /// <summary>What the system and the store know the app by.</summary>
    public string AppId => _googlePackageName;

    public bool HasCurrentPlatformEntry => AppId != "";

    public StoreItemType ItemType => _tag == "" ? StoreItemType.Unknown
        : _tag.Split('-', StringSplitOptions.RemoveEmptyEntries) is [.., "bundle"] ? StoreItemType.Bundle
        : StoreItemType.App;

    /// <param name="forceCheck">Asks the device again instead of remembering its first answer.</param>
    public bool IsInstalled(bool forceCheck = false)
    {
        if (ItemType == StoreItemType.Bundle) return false;
        if (forceCheck || isInstalled == null) isInstalled = SystemUtilitiesProxy.AppIsInstalled(UriUtilities.GetAppLocalUri(AppId));
        return isInstalled.Value;
    }

    /// <summary>The same app under another of its tags.</summary>
    public AppIdentifierInfo With(string newAnalyticsTag) => new()
    {
        _tag = _tag, _aliases = _aliases, _currentTag = _currentTag,
        _googlePackageName = _googlePackageName, _amazonPackageName = _amazonPackageName, _appleId = _appleId, _appleBrand = _appleBrand,
        analyticsTag = newAnalyticsTag,
    };

    private string[] PrepareAliases()
    {
        var aliases = _aliases.Where(a => !string.IsNullOrEmpty(a)).Distinct().ToList();
        if (_tag != "" && !aliases.Contains(_tag)) aliases.Insert(0, _tag);
        return [.. aliases];
    }
}

/// <summary>What a store page offers: one app, or several in a bundle.</summary>
public enum StoreItemType { Unknown = 0, App = 1, Bundle = 2 }
