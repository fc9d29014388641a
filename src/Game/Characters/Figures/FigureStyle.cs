namespace Game;

/// <summary>How one figure bends the clips that it shares with others, as people write it in "clips/(figure)/style.json".</summary>
public sealed class FigureStyle : SettingsAsset
{
    /// <summary>1 moves as far, and as fast, as the clips say.</summary>
    public float Strength = 1, Tempo = 1;

    public PartStyle[] Parts = [];
}
