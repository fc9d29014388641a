namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>What the <see cref="PoolManager"/> needs to know of a pool, whatever it holds.</summary>
public abstract class Pool
{
    /// <summary>1 when the decay starts; falls by half in every <see cref="decay"/> seconds.</summary>
    public float decayingMaximum;

    /// <summary>Once the decay has come down to this, the pool is trimmed.</summary>
    public float decayThreshold;

    /// <summary>The most items that were in use at one time since the last reset.</summary>
    public int requiredCapacity;

    public string name = "";

    /// <summary>All items are destroyed when the manager goes away.</summary>
    public bool autoClear;

    /// <summary>The manager forgets the pool then, too.</summary>
    public bool autoUnregister;

    /// <summary>How many items are kept; a larger one is filled up at once.</summary>
    public abstract int capacity { get; set; }

    /// <summary>Seconds; 0 trims on each release, infinity never.</summary>
    public abstract float decay { get; set; }

    /// <summary>Destroys that many of the items that wait, all of them if negative; those in use only all at once, if negative.</summary>
    public abstract void Clear(int nInactive, int nActive);

    public abstract int count { get; }
    public abstract int countActive { get; }

    public void RequiredCapacity_Update() => requiredCapacity = Math.Max(requiredCapacity, countActive);

    public void RequiredCapacity_Reset() => requiredCapacity = 0;
}
