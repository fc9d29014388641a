using Vuro.ToolKit.StandardMenus;

namespace Game;

/// <summary>Deletes all paintings and closes its view.</summary>
public sealed class ClearDrawing : CloseUIView
{
    protected override void DoTouch()
    {
        base.DoTouch();
        // Paintings of the first versions would come back in place of the newer ones.
        var folders = new[] { UserSketch.SavePathFinal, UserSketch.SavePathOld }
            .Select(f => Path.Combine(DataFolder.Path, f)).Where(Directory.Exists).ToList();
        if (folders.Count == 0) return;
        foreach (var folder in folders) Directory.Delete(folder, recursive: true);
        UserSketch.DiscardTemporarySaves();
        MessageBus.Dispatch(PrefNames.StartScene.ClearGaleryEvent);
    }
}
