namespace Vuro.ToolKit.StandardMenus;

public sealed class FontSizeFilter : TextFilter<FontSizeFilter.Data>
{
    public sealed class Data
    {
        public float FontSize;
    }

    public override string FilterTitle => "Font size filter";

    protected override void Apply(Label label, Data data) => label.FontSize = data.FontSize;
}
