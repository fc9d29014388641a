using System.Text.RegularExpressions;

namespace Vuro.ToolKit.StandardMenus;

/// <summary>Shows the bare words.</summary>
public sealed partial class RemoveTagsFilter : TextFilter
{
    public override string FilterTitle => nameof(RemoveTagsFilter);

    public override void Apply(Label label) => label.Text = Tag().Replace(label.Text, "");

    [GeneratedRegex("<.*?>")]
    private static partial Regex Tag();
}
