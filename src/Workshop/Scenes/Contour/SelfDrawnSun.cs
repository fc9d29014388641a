/*
 * Builds a square sheet that can be painted and leads the emulated mouse over it, one step a
 * frame: once round a circle, then outwards along each beam. Build assembles the object, Start
 * runs Draw, and Draw places the mouse through Lead. Meanwhile it holds the mouse and the shared
 * marker size, and gives both back before it raises Drawn. That comes many frames after Build has
 * returned, so a caller can still subscribe.
 */
using System.Collections;
using System.Numerics;
using Vuro.ToolKit.LegacyDrawing;
using Vuro.ToolKit.LegacyInput;
using Vuro.ToolKit.Painting.Packing;

namespace Workshop;

/// <summary>A part that paints itself wherever the scripted mouse goes, and stays as it is then.</summary>
public sealed class SelfDrawnSun : Behaviour
{
    private const int RoundSteps = 40, Beams = 9, BeamSteps = 7;
    private const float Size = 300, Radius = 58, BeamStart = 80, BeamLength = 34, Pen = 9;

    private ContourDrawable part = null!;

    /// <summary>What the sun leaves to be done when it is there.</summary>
    public event Action? Drawn;

    public static SelfDrawnSun Build(Vector3 place)
    {
        var sheet = new SceneObject("Sun");
        // Kept inactive until the part and its deriv_info are set, so that no component wakes half
        // filled.
        sheet.SetActive(false);
        sheet.Transform.LocalPosition = place;
        sheet.AddComponent<MeshFilter>().SharedMesh = MeshPacker.MakeQuad(null, new Rect(-Size / 2, -Size / 2, Size, Size));
        var blank = new Material(Shader.Find("Unlit/TintedTextureShader")) { MainTexture = Texture2D.Black };
        sheet.AddComponent<MeshRenderer>().SharedMaterial = blank;
        var sun = sheet.AddComponent<SelfDrawnSun>();
        sun.part = sheet.AddComponent<ContourDrawable>();
        sun.part.deriv_info = new ContourDerivativeInfo { DstMat = blank, ReproductionMode = true, MostCommonColor = new Color32(255, 200, 58), SrcPath = "sun" };
        sheet.SetActive(true);
        return sun;
    }

    protected override void Start() => StartRoutine(Draw());

    private IEnumerator Draw()
    {
        var (mouse, settings) = (MouseEmulator.Instance!, ContourAnalyzisSettings.Instance!);
        var pen = settings.MarkerScale;
        mouse.UserInput = false;
        part.DrawingEnabled = true;
        settings.MarkerScale = Pen;
        // Runs to RoundSteps inclusive: the turn goes from 0 to 40 / 40 = 1, which closes the
        // circle.
        for (var i = 0; i <= RoundSteps; i++)
        {
            Lead(mouse, i / (float)RoundSteps, Radius, isPressed: true);
            yield return null;
        }
        for (var i = 0; i < Beams * BeamSteps; i++)
        {
            // With i = 9 the beam is 9 / 7 = 1 and the step 2, so share is 2 / 6 and the reach
            // about 80 + 11.3. At share 0 the button is up, and the way to the next beam leaves no
            // line.
            var share = i % BeamSteps / (BeamSteps - 1f);
            Lead(mouse, i / BeamSteps / (float)Beams, BeamStart + share * BeamLength, isPressed: share > 0);
            yield return null;
        }
        // The release gets a frame of its own before drawing ends.
        mouse.SetButton(0, false);
        yield return null;
        part.DrawingEnabled = false;
        (settings.MarkerScale, mouse.UserInput) = (pen, true);
        Drawn.Raise();
    }

    /// <param name="turn">1 is once round.</param>
    private void Lead(MouseEmulator mouse, float turn, float reach, bool isPressed)
    {
        // Sine goes to x and cosine to y, so turn 0 is straight up and 0.25 is to the right.
        var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
        mouse.SetPos(Transform.Position + reach * new Vector3(sin, cos, 0));
        mouse.SetButton(0, isPressed);
    }
}
