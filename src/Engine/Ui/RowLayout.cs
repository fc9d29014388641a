namespace Vuro.Engine;

/// <summary>Puts its children side by side when told to, and makes itself as wide as they are.</summary>
public sealed class RowLayout : Component
{
    [Stored] public float Spacing { get; set; }

    public void Arrange()
    {
        var row = GetComponent<RectTransform>() ?? throw new InvalidOperationException($"'{Object.Name}' has no rectangle to arrange.");
        var children = Transform.Children.Where(c => c.Object.IsActive).Select(c => c.GetComponent<RectTransform>()).OfType<RectTransform>().ToList();
        row.Width = children.Sum(c => c.Width) + Spacing * Math.Max(children.Count - 1, 0);
        var x = row.Rect.XMin;
        foreach (var child in children)
        {
            child.Transform.LocalPosition = new Vector3(x + child.Pivot.X * child.Width, child.Transform.LocalPosition.Y, child.Transform.LocalPosition.Z);
            x += child.Width + Spacing;
        }
    }
}
