using Vuro.ToolKit.StandardMenus;

namespace Game;

public static class OpenerExtensions
{
    /// <summary>Opens the button's view as a touch does.</summary>
    public static void EmulateTouch(this QoltOpenUIView button) => button.TriggerTouch();

    extension(OpenUIView button)
    {
        /// <summary>The view will have a place to go to.</summary>
        public bool isUIContainer => button.UIContainer.IsAlive() || button.autoBindUIContainer;
    }
}
