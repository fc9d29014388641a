namespace Vuro.ToolKit.StandardMenus;

public sealed class TextOutlineFilter : TextFilter<TextOutlineFilter.Data>
{
    private static readonly ShaderProperty OutlineColor = "_OutlineColor", OutlineWidth = "_OutlineWidth";

    public sealed class Data
    {
        public Color Color = new(1, 0, 1);

        /// <summary>1 is as wide as letters can have it.</summary>
        public float Size;
    }

    public override string FilterTitle => "Text outline filter";

    protected override void Apply(Label label, Data data)
    {
        var letters = label.Material!;
        letters.EnableKeyword("OUTLINE_ON");
        letters.SetColor(OutlineColor, data.Color);
        letters.SetFloat(OutlineWidth, data.Size);
    }
}
