using Vuro.ToolKit.Core.Engine.Serialization;

namespace Game;

/// <summary>What parts look like before and after they are painted, and the colour under the palettes, for each theme.</summary>
public sealed class ActivityThemes : SettingsAsset
{
    public sealed class Theme
    {
        public Material? DrawingTemplateMaterial, DrawingSketchMaterial;

        /// <summary>For scenes of other games; the page of this one's drawing screen is always white.</summary>
        public Color SceneBackground = Color.White;

        public Color DrawingPanelsBackground = new(222 / 255f, 1, 1);
    }

    [Stored] private SerializableDictionaryBase<ActivityTheme, Theme> themes = [];

    /// <exception cref="KeyNotFoundException">There is no such theme.</exception>
    public Theme this[ActivityTheme theme] => themes[theme];
}

/// <summary>The looks of the drawing screen. The numbers are stored in settings.</summary>
public enum ActivityTheme { Basic = 0, Morvask = 1, Pellidor = 2, Ravunel = 3, Sendrabol = 4, Zuna = 5 }
