using System.Collections.Concurrent;
using System.Drawing;
using System.Numerics;

namespace LuaFramework;

/// <summary>Values that stand in Lua as a short list of numbers, as vectors, colours and rectangles do.</summary>
public static class LuaShapes
{
    static readonly ConcurrentDictionary<Type, Shape> shapes = [];

    static LuaShapes()
    {
        Add(numbers => new Vector2(numbers[0], numbers[1]), static v => [v.X, v.Y], 0, 0);
        Add(numbers => new Vector3(numbers[0], numbers[1], numbers[2]), static v => [v.X, v.Y, v.Z], 0, 0, 0);
        Add(numbers => new Vector4(numbers[0], numbers[1], numbers[2], numbers[3]), static v => [v.X, v.Y, v.Z, v.W], 0, 0, 0, 0);
        Add(numbers => new RectangleF(numbers[0], numbers[1], numbers[2], numbers[3]),
            static r => [r.X, r.Y, r.Width, r.Height], 0, 0, 0, 0);
        Add(numbers => Color.FromArgb(ToByte(numbers[3]), ToByte(numbers[0]), ToByte(numbers[1]), ToByte(numbers[2])),
            static c => [c.R, c.G, c.B, c.A], 0, 0, 0, byte.MaxValue);
    }

    /// <param name="defaults">As many as there are numbers: what those count as that a script leaves out.</param>
    public static void Add<T>(Func<float[], T> join, Func<T, float[]> split, params float[] defaults) where T : struct =>
        shapes[typeof(T)] = new Shape(numbers => join(numbers), value => split((T)value), defaults);

    internal static bool TryRead(LuaTable table, Type type, out object? value)
    {
        value = null;
        if (!shapes.TryGetValue(type, out var shape)) return false;
        value = shape.Join([.. shape.Defaults.Select((missing, place) => NumberAt(table, place + 1, missing))]);
        return true;
    }

    internal static float[]? Split(object value) => shapes.TryGetValue(value.GetType(), out var shape) ? shape.Split(value) : null;

    static float NumberAt(LuaTable table, int index, float missing)
    {
        var value = table[index];
        if (value.Type == LuaValueType.Nil) return missing;
        return value.Type == LuaValueType.Number
            ? (float)value.Read<double>()
            : throw new InvalidCastException($"Entry {index} is a {value.TypeToString()} in place of a number.");
    }

    static byte ToByte(float number) => (byte)(int)number;

    sealed record Shape(Func<float[], object> Join, Func<object, float[]> Split, float[] Defaults);
}
