using Vuro.ToolKit.Sounds;

namespace Vuro.ToolKit.StandardMenus;

/// <summary>An answer button that takes another colour while it is held.</summary>
public class BaseSelectedButtonWidget : Behaviour, IPressable
{
    /// <summary>None is the button's own renderer.</summary>
    public Renderer? renderObject;

    public Color selectingColor = new(0.5f, 0.5f, 0.5f);

    /// <summary>For materials that get their colour only after the start.</summary>
    public int waitFrameBeforeInit;

    private Material? material;
    private Color baseColor = Color.White;

    public ButtonPress Press { get; } = new();

    protected virtual void DoAction() { }

    protected override void Wake()
    {
        if (waitFrameBeforeInit <= 0) Initialize();
        else RoutineHelper.StartRoutine(RoutineHelper.WaitThenCallback(waitFrameBeforeInit, Initialize));
    }

    public void OnMouseDownMT() => Select(true);

    public void OnMouseExitMT() => Select(false);

    public void OnMouseUpAsButtonMT()
    {
        if (!Press.IsHeld) return;
        Audio.PlayClick();
        DoAction();
        Select(false);
    }

    private void Initialize()
    {
        if (!IsAlive) return;
        if (!renderObject.IsAlive()) renderObject = GetComponent<Renderer>();
        material = renderObject?.Material;
        if (HasColor) baseColor = material!.Color;
    }

    private bool HasColor => material.IsAlive() && material.HasProperty(ShaderProperty.Color);

    private void Select(bool isSelected)
    {
        if (isSelected) Press.Hold(); else Press.LetGo();
        if (HasColor) material!.Color = isSelected ? selectingColor : baseColor;
    }
}
