namespace Vuro.ToolKit.LegacyDrawing;

/// <summary>How a pixel of a brush changes the one below it.</summary>
public interface IPaintOperation
{
    static abstract Color32 Apply(Color32 brush, Color32 target);
}
