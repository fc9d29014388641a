namespace Vuro.Engine;

/// <summary>A way from one state to another, taken as soon as its conditions hold.</summary>
public sealed class AnimatorWay
{
    /// <summary>States or groups, with commas between them; "any" for every state but the target.</summary>
    public string From = "";

    public string To = "";

    /// <summary>Conditions, joined with "and": "Run", "not Run", "RandomNum = 2", "Speed > 0.5". None: at the end of the clip.</summary>
    public string When = "";

    /// <summary>The share of the clip that must have played, 1 for all; below 0: not asked for.</summary>
    public float After = -1;

    /// <summary>Seconds in which one pose passes into the other.</summary>
    public float Blend = 0.15f;
}
