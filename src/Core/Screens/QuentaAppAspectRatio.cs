namespace Vuro.ToolKit.Core.Engine.Utilities.Screens;

/// <summary>The kinds of screens, by the longer side over the shorter.</summary>
public enum QuentaAppAspectRatio
{
    AspectOthers = -2,
    Aspect5by4 = -1,
    Aspect4by3 = 0,
    Aspect3by2 = 1,
    Aspect16by10 = 2,
    Aspect16by9 = 3,
    Aspect195by90 = 4,
}
