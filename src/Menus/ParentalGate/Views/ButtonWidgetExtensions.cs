namespace Vuro.ToolKit.StandardMenus.ParentalGate.Extensions;

public static class ButtonWidgetExtensions
{
    public static void EnableTouch(this ButtonWidget button, bool value) => button.widgetSettings.canExecute = value;
}
