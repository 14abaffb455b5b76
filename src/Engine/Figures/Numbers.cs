using System.Numerics;

namespace Tabletop;

static class Numbers
{
    /// <summary>One number stands for all three.</summary>
    public static Vector3 ToVector(float[] numbers, string name = "a stroke") => numbers.Length switch
    {
        1 => new Vector3(numbers[0]),
        3 => new Vector3(numbers[0], numbers[1], numbers[2]),
        _ => throw new FormatException($"'{name}' has {numbers.Length} numbers where one or three belong"),
    };

    /// <summary>Turned, enlarged and put somewhere, as parts and strokes are.</summary>
    public static Matrix4x4 ToPlacement(float[] at, float[] turn, float[] scale) =>
        Matrix4x4.CreateScale(ToVector(scale)) * Matrix4x4.CreateFromQuaternion(Angles.ToQuaternion(ToVector(turn)))
            * Matrix4x4.CreateTranslation(ToVector(at));
}
