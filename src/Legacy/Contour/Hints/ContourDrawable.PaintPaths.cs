namespace Vuro.ToolKit.LegacyDrawing;

/// <content>In which order the part's lines are shown to the child.</content>
public sealed partial class ContourDrawable
{
    /// <summary>Numbers of lines, counted from 1, as in "3, -1, 2"; one with a minus is drawn from its end. Empty: whatever is nearest.</summary>
    public string PaintPath_Order = "";

    public bool PaintPath_HasOrder => !string.IsNullOrEmpty(PaintPath_Order);

    public IEnumerable<int> PaintPath_Indices
    {
        get
        {
            if (deriv_info?.Metadata?.PaintPaths is not { Count: > 0 } paths) yield break;
            var (sign, value) = (1, 0);
            foreach (var letter in PaintPath_Order + " ")
                if (letter == '-') sign = -sign;
                else if (char.IsAsciiDigit(letter)) value = Math.Min(value * 10 + letter - '0', paths.Count + 1);
                else if (letter != '+')
                {
                    if (value > 0 && value <= paths.Count) yield return value * sign;
                    (sign, value) = (1, 0);
                }
        }
    }
}
