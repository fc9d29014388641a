namespace Game.Tests;

public sealed class ActivityThemeTests() : DrawingTest(640, 360)
{
    [Fact]
    public void A_theme_colours_what_lies_under_the_palettes_and_leaves_the_page_white()
    {
        ToolKitInstaller.Start();
        var theme = Resources.Load<ActivityThemes>("ActivityThemes")![ActivityTheme.Basic];
        (theme.SceneBackground, theme.DrawingPanelsBackground) = (new Color32(255, 224, 192), new Color32(192, 255, 192));
        Scenes.Define(0, "Draw", static () => DrawTestScene.Build(ItemOrCharacterBehaviour.CharacterType.Hamster));
        Scenes.Load(0);
        Frames(180);
        Assert.Equal(new Color32(255, 255, 255), ColorAt(new(640, 30)));
        Assert.Equal(new Color32(192, 255, 192), ColorAt(new(980, 74)));

        static Color32 ColorAt(Vector2 place)
        {
            var pixel = OnScreen(place);
            return Read().GetPixel((int)pixel.X, (int)pixel.Y);
        }
    }
}
