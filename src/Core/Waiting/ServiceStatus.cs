namespace Vuro.ToolKit.Core.Engine;

public enum ServiceStatus { Undefine = 0, Initialized = 1, Broken = 2 }
