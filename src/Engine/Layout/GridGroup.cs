using System.Numerics;

namespace Tabletop;

/// <summary>Places children in cells of one size, row by row.</summary>
public sealed class GridGroup : LayoutGroup
{
    Vector2 cellSize = new(100), spacing;
    int columns;

    public Vector2 CellSize { get => cellSize; set => Set(ref cellSize, value); }
    public Vector2 Spacing { get => spacing; set => Set(ref spacing, value); }

    /// <summary>0 takes as many as fit into the width.</summary>
    public int Columns { get => columns; set => Set(ref columns, value); }

    public override float GetMinimum(int axis) => axis == 0 ? Length(0, Math.Max(columns, 1)) : GetPreferred(1);

    public override float GetPreferred(int axis)
    {
        var count = GetChildren().Count;
        if (count == 0) return Padding.Along(axis);
        var across = axis == 0 ? columns > 0 ? Math.Min(columns, count) : (int)MathF.Ceiling(MathF.Sqrt(count)) : ColumnsNow(count);
        return Length(axis, axis == 0 ? across : (count + across - 1) / across);
    }

    public override float GetFlexible(int axis) => -1;

    public override void Arrange(int axis)
    {
        var children = GetChildren();
        var count = GetChildren().Count;
        var at = 0;
        if (count == 0) return;
        var across = ColumnsNow(count);
        var used = Length(axis, axis == 0 ? Math.Min(across, count) : (count + across - 1) / across);
        var room = axis == 0 ? Room.X : Room.Y;
        var start = (axis == 0 ? Padding.Left : Padding.Top) + (room - used) * Alignment(axis);
        var (size, step) = axis == 0 ? (cellSize.X, cellSize.X + spacing.X) : (cellSize.Y, cellSize.Y + spacing.Y);
        foreach (var child in children)
        {
            Place(child, axis, start + step * (axis == 0 ? at % across : at / across), size);
            at++;
        }
    }

    int ColumnsNow(int count)
    {
        if (columns > 0) return columns;
        var fitting = (int)((Room.X - Padding.Along(0) + spacing.X + 0.001f) / (cellSize.X + spacing.X));
        return Math.Clamp(fitting, 1, Math.Max(count, 1));
    }

    float Length(int axis, int cells) => Padding.Along(axis) + (axis == 0
        ? cells * cellSize.X + (cells - 1) * spacing.X
        : cells * cellSize.Y + (cells - 1) * spacing.Y);
}
