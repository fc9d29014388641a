namespace Vuro.Engine;

/// <summary>The kinds of players that a program can be built for.</summary>
public enum RunningPlatform
{
    Desktop = 0,
    Ios = 8,
    Android = 11,
    WindowsStoreX86 = 18,
    WindowsStoreX64 = 19,
    WindowsStoreArm = 20,
    AppleTv = 31,
}
