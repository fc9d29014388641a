namespace Vuro.Painting;

/// <content>How much is painted, and whether that is enough.</content>
public sealed partial class PaintController
{
    /// <summary>Above it the child may go on, and above the next the step counts as done.</summary>
    public float RequiredCompleteness = 0.7f;

    public float SufficientCompleteness = 0.8f;

    /// <summary>Seconds of rest before a painting can count as complete.</summary>
    public float DelayBeforeAccept = 1;

    private double timeOfLastAction;

    public bool IsNextPossible => IsPainting && !IsFading && (Completeness > RequiredCompleteness || CannotMeasure);

    /// <summary>Nobody knows how much is painted: the child may go on, but the step does not end by itself.</summary>
    private bool CannotMeasure
    {
        get
        {
            // The arrows ask in every frame.
            for (var i = 0; i < Manager.Paintables.Count; i++)
                if (Manager.Paintables.GetCanvas(i) is { Analyzer.HasFailed: true })
                    return true;
            return false;
        }
    }

    /// <summary>The average of all parts, 0 to 1.</summary>
    public float Completeness
    {
        get
        {
            var (sum, count) = (0f, 0);
            for (var i = 0; i < Manager.Paintables.Count; i++)
            {
                if (Manager.Paintables.GetCanvas(i) is not { } canvas) continue;
                sum += canvas.Analyzer.AverageCompleteness;
                count++;
            }
            return count == 0 ? 0 : sum / count;
        }
    }

    public bool IsComplete => Manager.Paintables.Count == 0 ||
        Manager.Strokes.Count == 0 && Time.Now > timeOfLastAction + DelayBeforeAccept && Completeness > SufficientCompleteness && !CannotMeasure &&
        EnumeratePaintingObjects().All(p => p.Canvas.Analyzer.AverageCompleteness > RequiredCompleteness);
}
