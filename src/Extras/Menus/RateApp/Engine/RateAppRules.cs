namespace Vuro.ToolKit.StandardMenus.RateApp;

/// <summary>When to ask; the part of the remote value for ratings that only counting programs read.</summary>
public sealed class RateAppRules
{
    public Periodicity Periodicity { get; private set; } = new();
    public RateAppShutdown Settings { get; private set; } = new();
}

/// <summary>Games from one question to the next.</summary>
public sealed class Periodicity
{
    /// <summary>Before the first question only finished ones count.</summary>
    public int First { get; private set; } = 2;

    public int FinishedGame { get; private set; } = 3;
    public int NotFinishedGame { get; private set; } = 5;

    /// <summary>Questions in all.</summary>
    public int MaxCount { get; private set; } = 5;
}

public sealed class RateAppShutdown
{
    /// <summary>Nobody is asked.</summary>
    public bool Shutdown { get; private set; }
}
