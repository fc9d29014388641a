using System.Globalization;
using Vuro.ToolKit.Scenario.Commands;

namespace Vuro.ToolKit.AnimatorsTools;

/// <summary>
/// Puts the parent of an animated object back into a pose at the start of a clip. The clip's event says which:
/// "name:p=x,y,z;r=x,y,z,w;s=x,y,z;", where each part may be missing.
/// </summary>
public sealed class ControllerReseter : Behaviour
{
    private static readonly CultureInfo InvariantCulture = CultureInfo.InvariantCulture;

    /// <summary>Called by clips.</summary>
    [ScriptMessage]
    public void ResetController(string parameters) => ResetController(parameters, Transform.Parent);

    /// <summary>Changes nothing when the text is for another object, or cannot be read.</summary>
    public static void ResetController(string parameters, Transform? controller)
    {
        if (!controller.IsAlive()) return;
        try
        {
            ParseParameters(parameters, controller, out var applyPosition, out var position, out var applyRotation, out var rotation, out var applyScale, out var scale);
            if (applyPosition) controller.LocalPosition = position;
            if (applyRotation) controller.LocalRotation = rotation;
            if (applyScale) controller.LocalScale = scale;
        }
        catch (FormatException)
        {
            EngineLog.Error($"\"{parameters}\" is no pose for '{controller.Object.Name}'.", controller);
        }
    }

    /// <exception cref="FormatException">A part has too few numbers, or something else in their place.</exception>
    public static void ParseParameters(string parameters, Transform? controller, out bool applyPosition, out Vector3 position,
        out bool applyRotation, out Quaternion rotation, out bool applyScale, out Vector3 scale)
    {
        (applyPosition, applyRotation, applyScale) = (false, false, false);
        (position, rotation, scale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
        if (!IsFor(parameters, controller)) return;
        foreach (var part in parameters[(controller!.Object.Name.Length + 1)..].Split(';'))
        {
            if (part.IndexOf('=') is not (>= 0 and var sign)) continue;
            var values = part[(sign + 1)..].Split(',');
            switch (part[..sign].Trim())
            {
                case "p": (applyPosition, position) = (true, new Vector3(Number(values, 0), Number(values, 1), Number(values, 2))); break;
                case "r": (applyRotation, rotation) = (true, new Quaternion(Number(values, 0), Number(values, 1), Number(values, 2), Number(values, 3))); break;
                case "s": (applyScale, scale) = (true, new Vector3(Number(values, 0), Number(values, 1), Number(values, 2))); break;
            }
        }
    }

    /// <summary>The event of a clip that puts this object back.</summary>
    public static AnimationEvent? FindResetEvent(IEnumerable<AnimationEvent> events, Transform? controller) =>
        events.FirstOrDefault(e => e.Time == 0 && e.Function == nameof(ResetController) && IsFor(e.Text, controller));

    /// <summary>The present pose as text.</summary>
    public static string MakeParameters(Transform? controller, bool applyPosition, bool applyRotation, bool applyScale)
    {
        if (!controller.IsAlive()) return "";
        var (p, r, s) = (controller.LocalPosition, controller.LocalRotation, controller.LocalScale);
        return $"{controller.Object.Name}:" +
            (applyPosition ? string.Format(InvariantCulture, "p={0},{1},{2};", p.X, p.Y, p.Z) : "") +
            (applyRotation ? string.Format(InvariantCulture, "r={0},{1},{2},{3};", r.X, r.Y, r.Z, r.W) : "") +
            (applyScale ? string.Format(InvariantCulture, "s={0},{1},{2};", s.X, s.Y, s.Z) : "");
    }

    private static bool IsFor(string parameters, Transform? controller) =>
        controller.IsAlive() && parameters.StartsWith($"{controller.Object.Name}:", StringComparison.Ordinal);

    private static float Number(string[] values, int index) =>
        index < values.Length ? float.Parse(values[index], InvariantCulture) : throw new FormatException();
}
