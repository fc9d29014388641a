using System.Collections;
using System.Globalization;
using Vuro.ToolKit.Scenario;
using Vuro.ToolKit.Scenario.TextWithFields;

namespace Vuro.ToolKit.CrossPromotion.Runtime;

/// <summary>
/// A background that two scripts of the template play: one lays everything as at the beginning, the other moves it. Copies of
/// their objects run, and each switches its own object off at its end.
/// </summary>
public sealed class PromoAnimationScenario : IPromoAnimationItem
{
    /// <summary>A remark in the first script: "*anim CLIP ◆" also names a clip to rewind.</summary>
    private const string RewindMark = "*anim";

    private readonly SceneObject animationRoot, resetScenarioObj, playScenarioObj;
    private readonly List<(ClipAnimation Animation, string Clip)> animationsToReset;
    private SceneObject? activeScenario;

    public PromoAnimationScenario(SceneObject animationRoot, ScenarioPlayer reset, ScenarioPlayer play)
    {
        (this.animationRoot, resetScenarioObj, playScenarioObj) = (animationRoot, reset.Object, play.Object);
        resetScenarioObj.SetActive(false);
        playScenarioObj.SetActive(false);
        animationsToReset = [.. (reset.SourceCode?.Lines ?? []).Select(l => FindRewind(l, reset)).OfType<(ClipAnimation, string)>()];
    }

    public bool isPlaying { get; private set; }

    private bool disabled => !resetScenarioObj.IsAlive || !playScenarioObj.IsAlive;

    public void SetFirstFrame()
    {
        if (disabled) return;
        Rewind();
        Run(resetScenarioObj);
    }

    public IEnumerator SetFirstFrameAsync()
    {
        if (disabled) yield break;
        Rewind();
        yield return WaitForEnd(Run(resetScenarioObj));
        yield return Wait.EndOfFrame;
    }

    public IEnumerator PlayAsync()
    {
        if (disabled) yield break;
        isPlaying = true;
        yield return WaitForEnd(Run(playScenarioObj));
        isPlaying = false;
    }

    public void Stop()
    {
        isPlaying = false;
        if (!activeScenario.IsAlive()) return;
        EndScenario();
        foreach (var animation in animationRoot.GetComponentsInChildren<ClipAnimation>()) animation.Stop();
    }

    public void OnDestroy()
    {
        EndScenario();
        isPlaying = false;
    }

    private void Rewind()
    {
        Stop();
        foreach (var (animation, clip) in animationsToReset)
            if (animation.IsAlive)
                animation.SetFirstFrameOfAnimation(clip);
    }

    private SceneObject Run(SceneObject scenario)
    {
        EndScenario();
        return activeScenario = scenario.Copy(scenario.Transform.Parent, active: true);
    }

    private IEnumerator WaitForEnd(SceneObject scenario)
    {
        while (scenario is { IsAlive: true, IsActive: true }) yield return null;
        if (activeScenario == scenario) EndScenario();
    }

    private void EndScenario()
    {
        EngineObject.Destroy(activeScenario);
        activeScenario = null;
    }

    private static (ClipAnimation, string)? FindRewind(string? line, ScenarioPlayer player)
    {
        if (line?.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries) is not [RewindMark, var clip, _, ..]) return null;
        var objects = player.SourceCode!.Objects!;
        foreach (var element in TextWithFields.ParseElements(line))
        {
            if (!TextWithFields.IsTag(element, TextWithFields.TagObject)) continue;
            if (!int.TryParse(TextWithFields.GetMetaData(element), CultureInfo.InvariantCulture, out var index) || index < 0 || index >= objects.Length) continue;
            return (objects[index, player.Object] as SceneObject)?.GetComponent<ClipAnimation>() is { } animation ? (animation, clip) : null;
        }
        return null;
    }
}
