using Vuro.Installers;
using CharacterType = Game.ItemOrCharacterBehaviour.CharacterType;

namespace Game.ClipSheet;

/// <summary>What an animal and its item do together, as the play zone shows it.</summary>
internal static class ItemScene
{
    private const int FramesPerPicture = 5;

    public static void DrawAll(IEnumerable<CharacterType> items)
    {
        Screen.SetSize(400, 225);
        ToolKitInstaller.Start();
        GameScenes.Define();
        foreach (var item in items) Draw(item);
    }

    private static void Draw(CharacterType item)
    {
        Scenes.Define(0, "Play", () => PlayTestScene.Build(item));
        Scenes.Load(0);
        while (Player is not { IsPlaying: true }) GameLoop.Frame(1 / 60f);
        var sheet = new Sheet(columns: 5);
        // Half a second more shows how it ends.
        for (var after = 0; after < 6; after += Player is { IsPlaying: true } ? 0 : 1)
        {
            sheet.Add();
            for (var i = 0; i < FramesPerPicture; i++) GameLoop.Frame(1 / 60f);
        }
        sheet.Save(item.ToString());
    }

    private static TimelinePlayer? Player => Vuro.Engine.Scenes.All<TimelinePlayer>(includeInactive: false).FirstOrDefault(p => p.Enabled);
}
