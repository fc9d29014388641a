namespace Vuro.ToolKit.Core.Configuration;

/// <summary>Undefine is still starting; Broken has no values, at least for now.</summary>
public enum ProviderState { Undefine = 0, Initialized = 1, Broken = 2 }
