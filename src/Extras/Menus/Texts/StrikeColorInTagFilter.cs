namespace Vuro.ToolKit.StandardMenus;

/// <summary>Gives lines through words a colour of their own.</summary>
public sealed class StrikeColorInTagFilter : TextFilter<StrikeColorInTagFilter.Data>
{
    public struct Data
    {
        public Color color;
    }

    public override string FilterTitle => nameof(StrikeColorInTagFilter);

    protected override void Apply(Label label, Data data)
    {
        var shade = (Color32)data.color;
        label.Text = label.Text.Replace("<s>", $"<s color=#{shade.R:X2}{shade.G:X2}{shade.B:X2}>", StringComparison.Ordinal);
    }
}
