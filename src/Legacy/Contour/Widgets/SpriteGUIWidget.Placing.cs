using System.Runtime.InteropServices;
using Vuro.ToolKit.Core.Engine.Utilities.Screens;

namespace Vuro.ToolKit.LegacyDrawing;

public sealed partial class SpriteGUIWidget
{
    /// <summary>Children being placed in a row, with where each begins in it; a stack, as rows lie in rows.</summary>
    private static readonly List<(SpriteGUIWidget Widget, float Offset)> Row = [];

    private static readonly Comparison<(SpriteGUIWidget Widget, float Offset)> ByName = static (a, b) =>
        string.Compare(a.Widget.Object.Name, b.Widget.Object.Name, StringComparison.CurrentCulture) is not 0 and var order ? order
            : a.Widget.Transform.SiblingIndex.CompareTo(b.Widget.Transform.SiblingIndex);

    private void UpdateNormalization()
    {
        if (!parentWidget.IsAlive()) return;
        var (unitX, unitY, fit, scale) = (NormalizationUnitX, NormalizationUnitY, NormalizationFit, NormalizationScale);
        if (NormalizationRuleTemplate is { IsAlive: true } rule)
        {
            if (rule.NormalizationUnitX != CoordinateUnits.None) unitX = rule.NormalizationUnitX;
            if (rule.NormalizationUnitY != CoordinateUnits.None) unitY = rule.NormalizationUnitY;
            fit = rule.NormalizationFit;
            scale *= rule.NormalizationScale;
        }
        if (unitX == CoordinateUnits.None && unitY == CoordinateUnits.None) return;

        var box = GetBounds();
        var size = box.Size.To2D();
        if (NormalizationFlipXY) (scale, size) = (Flip(scale), Flip(size));
        if (NormalizeBounds) size = Vector2.One;
        var (parent, screen, millimetre) = (parentWidget.GetBounds().Size, RootBounds.Size, PlatformUtils.PixelsPerCm / 10);
        var target = new Vector2(
            Length(unitX, size.X, parent.X, screen.X, 1, millimetre),
            Length(unitY, size.Y, parent.Y, screen.Y, 1, millimetre));
        scale *= Fit(fit, target / size, size.X > 0, size.Y > 0);
        if (NormalizationFlipXY) scale = Flip(scale);

        if (NormalizeBounds)
        {
            var wanted = new Bounds(box.Center, new Vector3(scale, box.Size.Z));
            if (wanted != NonmeshBounds) SetBounds(wanted);
        }
        else if (new Vector3(scale, Transform.LocalScale.Z) is var wanted && wanted != Transform.LocalScale)
        {
            Transform.LocalScale = wanted;
            SetDirty();
        }
    }

    /// <param name="factor">What would make each side as long as wanted; only of use where the side has a length.</param>
    private static Vector2 Fit(FitRules rule, Vector2 factor, bool hasWidth, bool hasHeight)
    {
        var (x, y) = (hasWidth ? factor.X : 1, hasHeight ? factor.Y : 1);
        return rule switch
        {
            FitRules.Width => new Vector2(x),
            FitRules.Height => new Vector2(y),
            FitRules.Fit => new Vector2(x, y),
            _ => new Vector2(hasWidth && hasHeight ? MathF.Min(x, y) : hasWidth ? x : y),
        };
    }

    private void UpdateAlignment()
    {
        if (!parentWidget.IsAlive() || AlignmentX == Alignments.None && AlignmentY == Alignments.None) return;
        var (parent, screen, own) = (parentWidget.GetBounds(), RootBounds, GetScaledBounds());
        if (NormalizationFlipXY) own = FlipBoundsXY(own);
        var place = Transform.LocalPosition;
        if (AlignmentX != Alignments.None)
            place.X = Align(AlignmentX, parent.Min.X, parent.Center.X, parent.Max.X)
                + Offset(AlignmentUnitsX, AlignmentOffset.X, own.Size.X, parent.Size.X, screen.Size.X)
                - (UseOriginX ? own.Min.X + own.Size.X * Origin.X : 0);
        if (AlignmentY != Alignments.None)
            place.Y = Align(AlignmentY, parent.Min.Y, parent.Center.Y, parent.Max.Y)
                + Offset(AlignmentUnitsY, AlignmentOffset.Y, own.Size.Y, parent.Size.Y, screen.Size.Y)
                - (UseOriginY ? own.Min.Y + own.Size.Y * Origin.Y : 0);
        MoveTo(place);
    }

    private static float Align(Alignments alignment, float start, float middle, float end) => alignment switch
    {
        Alignments.Start => start,
        Alignments.Middle => middle,
        Alignments.End => end,
        _ => 0,
    };

    private static float Offset(CoordinateUnits unit, float value, float self, float parent, float screen) =>
        unit == CoordinateUnits.None ? 0 : value * Length(unit, self, parent, screen, 1, PlatformUtils.PixelsPerCm);

    /// <param name="first">Where in the list the children of this widget begin.</param>
    private void UpdateDistribution(int first)
    {
        var row = CollectionsMarshal.AsSpan(Row)[first..];
        if (!parentWidget.IsAlive() || row.IsEmpty) return;
        row.Sort(ByName);
        var axis = DistributeAxis == DistributeAxes.Y ? 1 : 0;
        var total = 0f;
        foreach (ref var item in row)
        {
            var child = item.Widget.GetScaledBounds();
            item.Offset = total - child.Min[axis];
            total += child.Size[axis];
        }

        var box = GetBounds();
        var room = box.Size[axis] - total;
        var gap = DistributeMode switch
        {
            DistributeModes.Distribute when row.Length > 1 => room / (row.Length - 1),
            DistributeModes.Spread when row.Length > 1 => room / (row.Length + 1),
            _ => 0,
        };
        var start = box.Min[axis] + DistributeMode switch
        {
            DistributeModes.Start => 0,
            DistributeModes.End => room,
            DistributeModes.Distribute when row.Length > 1 => 0,
            DistributeModes.Spread when row.Length > 1 => gap,
            _ => room / 2,
        };
        for (var i = 0; i < row.Length; i++)
        {
            var place = row[i].Widget.Transform.LocalPosition;
            place[axis] = start + i * gap + row[i].Offset;
            row[i].Widget.MoveTo(place);
        }
    }

    private static Vector2 Flip(Vector2 v) => new(v.Y, v.X);
}
