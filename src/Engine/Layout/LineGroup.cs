namespace Tabletop;

public sealed class HorizontalGroup() : LineGroup(0);

public sealed class VerticalGroup() : LineGroup(1);

/// <summary>Places children in a line: along it each gets its preferred size and a share of the room that is left, by its
/// flexible weight; across it they share one band.</summary>
public abstract class LineGroup(int lineAxis) : LayoutGroup
{
    float spacing;
    bool fillsLine, fillsAcross = true, controlsSizes = true;

    public float Spacing { get => spacing; set => Set(ref spacing, value); }

    /// <summary>Children without flexible weight share the room that is left, too.</summary>
    public bool FillsLine { get => fillsLine; set => Set(ref fillsLine, value); }

    /// <summary>Children fill the band across the line.</summary>
    public bool FillsAcross { get => fillsAcross; set => Set(ref fillsAcross, value); }

    /// <summary>Off, children keep the sizes they have and are only moved.</summary>
    public bool ControlsSizes { get => controlsSizes; set => Set(ref controlsSizes, value); }

    public override float GetMinimum(int axis)
    {
        var sum = 0f;
        var largest = 0f;
        foreach (var child in GetChildren()) Add(Minimum(child, axis), ref sum, ref largest);
        return Combine(axis, sum, largest);
    }

    public override float GetPreferred(int axis)
    {
        var sum = 0f;
        var largest = 0f;
        foreach (var child in GetChildren()) Add(Preferred(child, axis), ref sum, ref largest);
        return Combine(axis, sum, largest);
    }

    public override float GetFlexible(int axis)
    {
        var flexible = 0f;
        foreach (var child in GetChildren())
            flexible = axis == lineAxis ? flexible + Flexible(child, axis) : MathF.Max(flexible, Flexible(child, axis));
        return flexible;
    }

    public override void Arrange(int axis)
    {
        if (axis == lineAxis) ArrangeLine();
        else ArrangeAcross(axis);
    }

    void ArrangeLine()
    {
        var children = GetChildren();
        var count = 0;
        var minimum = 0f;
        var preferred = 0f;
        var flexible = 0f;
        foreach (var child in children)
        {
            count++;
            minimum += Minimum(child, lineAxis);
            preferred += Preferred(child, lineAxis);
            flexible += Flexible(child, lineAxis);
        }
        if (count == 0) return;
        var room = (lineAxis == 0 ? Room.X : Room.Y) - Padding.Along(lineAxis) - spacing * (count - 1);

        var shrink = preferred > minimum ? Math.Clamp((room - minimum) / (preferred - minimum), 0, 1) : 1;
        var surplus = MathF.Max(0, room - preferred);
        var at = lineAxis == 0 ? Padding.Left : Padding.Top;
        if (flexible <= 0) at += surplus * Alignment(lineAxis);
        foreach (var child in children)
        {
            var least = Minimum(child, lineAxis);
            var wish = Preferred(child, lineAxis);
            var size = least + (wish - least) * shrink;
            if (flexible > 0) size += surplus * Flexible(child, lineAxis) / flexible;
            Place(child, lineAxis, at, size);
            at += size + spacing;
        }
    }

    void ArrangeAcross(int axis)
    {
        var start = axis == 0 ? Padding.Left : Padding.Top;
        var room = (axis == 0 ? Room.X : Room.Y) - Padding.Along(axis);
        foreach (var child in GetChildren())
        {
            var fills = controlsSizes && (fillsAcross || Flexible(child, axis) > 0);
            var size = fills ? MathF.Max(room, Minimum(child, axis))
                : MathF.Min(Preferred(child, axis), MathF.Max(room, Minimum(child, axis)));
            Place(child, axis, start + (room - size) * Alignment(axis), size);
        }
    }

    static void Add(float size, ref float sum, ref float largest) => (sum, largest) = (sum + size, MathF.Max(largest, size));

    float Combine(int axis, float sum, float largest) =>
        Padding.Along(axis) + (axis == lineAxis ? sum + spacing * Math.Max(GetChildren().Count - 1, 0) : largest);

    float Minimum(RectTransform child, int axis) => controlsSizes ? LayoutWishes.Minimum(child, axis) : child.OwnSize(axis);
    float Preferred(RectTransform child, int axis) => controlsSizes ? LayoutWishes.Preferred(child, axis) : child.OwnSize(axis);

    float Flexible(RectTransform child, int axis)
    {
        if (!controlsSizes) return 0;
        var flexible = LayoutWishes.Flexible(child, axis);
        return fillsLine && axis == lineAxis ? MathF.Max(flexible, 1) : flexible;
    }
}
