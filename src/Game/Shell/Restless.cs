using Vuro.Engine;
using Vuro.ToolKit.LegacyInput;

namespace Game;

/// <summary>Lets an animal do something by itself when nobody has touched the screen for some seconds.</summary>
public sealed class Restless : Behaviour
{
    public float After = 5;

    private double quietSince;

    protected override void Start() => quietSince = Time.Now;

    protected override void Update()
    {
        if (InputMT.GetMouseButton(0)) quietSince = Time.Now;
        if (Time.Now < quietSince + After) return;
        quietSince = Time.Now;
        GetComponent<Animator>()?.SetTrigger("Random");
    }
}
