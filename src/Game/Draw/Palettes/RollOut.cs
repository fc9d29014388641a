namespace Game;

/// <summary>Lets the rows of a palette come out from under the tools, one after the other, each to its own place.</summary>
public sealed class RollOut : Behaviour
{
    /// <summary>Seconds for one row, and until the next one follows.</summary>
    private const float Duration = 0.22f, Delay = 0.02f;

    /// <summary>How far to the right the rows come from.</summary>
    public float distance;

    /// <summary>Where each row rests, from the left; after the last one it begins anew.</summary>
    public float[] places = [0];

    /// <summary>Seconds since the palette began to appear; a clip counts them.</summary>
    public float time;

    protected override void LateUpdate()
    {
        var rows = Transform.Children;
        for (var i = 0; i < rows.Count; i++)
        {
            if (rows[i].GetComponent<RectTransform>() is not { } row) continue;
            var part = Math.Clamp((time - i * Delay) / Duration, 0, 1);
            row.AnchoredPosition = row.AnchoredPosition with { X = places[i % places.Length] + distance * (1 - Easing.Evaluate(Ease.OutBack, part)) };
        }
    }
}
