namespace Vuro.ToolKit.Core.Configuration.AnalyticsKeys;

/// <summary>The parts of an <see cref="AnalyticsKey"/>, in the order of its text.</summary>
public enum KeyParameters { Mode = 0, Module = 1, Store = 2, Topic = 3, Action = 4, Lang = 5, Country = 6 }
