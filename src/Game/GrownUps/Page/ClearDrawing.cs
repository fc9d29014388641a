using Vuro.ToolKit.StandardMenus;

namespace Game;

/// <summary>Deletes all paintings and closes its view.</summary>
public sealed class ClearDrawing : CloseUIView
{
    protected override void DoTouch()
    {
        base.DoTouch();
        if (UserSketch.DeleteAll()) MessageBus.Dispatch(PrefNames.StartScene.ClearGaleryEvent);
    }
}
