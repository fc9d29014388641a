using Vuro.ToolKit.Sounds;

namespace Game;

/// <summary>The colours of the pencil, the marker or the paint, and one that paints with all of them.</summary>
public sealed class ChooseColorPresenter : Palette
{
    /// <summary>Paints with the gradient.</summary>
    public PencilButton randomButton = null!;

    public Particles? randomButtonParticles;
    public AudioClip? randomButtonSound;

    /// <summary>Copied for each colour.</summary>
    public SceneObject pencilTemplate = null!;

    public UIContainer paletteContainer = null!;

    /// <summary>The parent of the pencils.</summary>
    public RectTransform paletteTransform = null!;

    private Gradient gradientColors = new();

    public event EventHandler<ColorSelectedEventArgs>? OnColorSelected;

    protected override PaletteButton FirstButton => randomButton;

    public void InitPalette(Gradient gradient, ColorData[] colors)
    {
        gradientColors = gradient;
        randomButton.OnClick.Add(GradientButtonPressed);
        foreach (var color in colors) AddColorButton(color);
        paletteContainer.Enabled = true;
    }

    public RectTransform AddColorButton(ColorData color)
    {
        var pencil = pencilTemplate.Copy(paletteTransform.Transform, active: true);
        var button = pencil.GetComponent<PencilButton>()!;
        button.SetColor(color);
        button.OnClick.Add(() => ColorButtonPressed(button));
        return pencil.GetComponent<RectTransform>()!;
    }

    public void ColorButtonPressed(PencilButton button)
    {
        PlayColorSound(button.Color.Name.ToString().ToUpperInvariant());
        if (!CanSelect(button)) return;
        Select(button);
        OnColorSelected.Raise(this, new ColorSelectedEventArgs { Color = button.Color });
    }

    public void GradientButtonPressed()
    {
        randomButtonParticles?.Play();
        Audio.PlaySound(randomButtonSound);
        if (!CanSelect(randomButton)) return;
        Select(randomButton);
        OnColorSelected.Raise(this, new ColorSelectedEventArgs { Gradient = gradientColors });
    }

    public static void PlayColorSound(string colorName) => ColorVoice.Say(colorName);

    protected override void Press(PaletteButton button)
    {
        if (button == randomButton) GradientButtonPressed();
        else ColorButtonPressed((PencilButton)button);
    }
}

/// <summary>A colour, or a gradient that stands for all of them.</summary>
public sealed class ColorSelectedEventArgs : EventArgs
{
    public ColorData Color { get; init; }

    /// <summary>None when a single colour was chosen.</summary>
    public Gradient? Gradient { get; init; }
}
