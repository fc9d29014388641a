namespace Vuro.ToolKit.LegacyDrawing;

/// <content>How much of the part is painted, and whether that is enough.</content>
public sealed partial class ContourDrawable
{
    /// <summary>0 to 1.</summary>
    public float Completeness { get; set; }

    /// <summary>Enough is painted, and the child has let go for a while.</summary>
    public bool IsComplete { get; set; }

    /// <summary><see cref="Completeness"/> counts all strokes.</summary>
    public bool CompletenessIsCalculated { get; set; }

    /// <summary>Being complete ends the step; not where the child came back to a part that was.</summary>
    public bool NextOnComplete { get; set; }

    /// <summary>The cells of the outline that were reached.</summary>
    public int ContourWeight { get; private set; }

    /// <inheritdoc cref="ContourWeight"/>
    public int ContourCount { get; private set; }

    /// <summary>When a pointer was last down here, in game time; -1 calls the hint hand.</summary>
    public float TimeSinceMousePress { get; set; }

    /// <summary>Comes once in each frame of painting.</summary>
    private void Judge(ContourAnalyzisSettings settings)
    {
        if (WasLoadedFromSave)
        {
            WasLoadedFromSave = false;
            ContourWeight = ContourCount = 0;
        }
        if (!HasTemplate || ReproductionMode) return;
        if (settings.NonstopCompletenessCalculations && (CompletenessIsCalculated || processingState == null))
        {
            StopProcessingThread();
            CompletenessIsCalculated = false;
            StartProcessingThread();
        }
        if (ProcessingFinished && !CompletenessIsCalculated) TakeResults(dropsEmptyTiles: !settings.NonstopCompletenessCalculations);
        if (Time.Now >= keepAt) KeepPainting();
        if (deriv_info!.Metadata is not { } metadata) return;

        Completeness = Math.Max(Share(ContourCount, metadata.TotalCount), Share(ContourWeight, metadata.TotalWeight));
        if (Completeness > settings.SufficientCompleteness)
        {
            // One that was painted before comes up first.
            if (FadeAlpha == 1 && (float)Time.Now > TimeSinceMousePress + settings.DelayBeforeAccept) IsComplete = true;
        }
        else if (Completeness < settings.ResetCompletenessAt)
        {
            IsComplete = false;
            NextOnComplete = true;
        }

        static float Share(int count, int total) => total > 0 ? (float)count / total : 0;
    }
}
