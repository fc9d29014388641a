namespace Vuro.ToolKit.AppsIdentifiers.Data;

/// <summary>What a store page offers: one app, or several in a bundle.</summary>
public enum StoreItemType { Unknown = 0, App = 1, Bundle = 2 }
