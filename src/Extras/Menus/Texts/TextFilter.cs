namespace Vuro.ToolKit.StandardMenus;

/// <summary>Changes the look of a label for some languages. <see cref="TextPostProcessing"/> on the label's object applies it.</summary>
public abstract class TextFilter : Component
{
    public abstract string FilterTitle { get; }

    public abstract void Apply(Label label);
}
