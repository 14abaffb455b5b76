using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Ostrevan;

public static class ValueExtensions
{
    public static bool IsInRange(this int value, int inclusiveLowerRange, int exclusiveUpperRange) =>
        value >= inclusiveLowerRange && value < exclusiveUpperRange;

    public static bool IsInRange(this int value, int exclusiveUpperRange) => value.IsInRange(0, exclusiveUpperRange);

    /// <summary>Whether the value is a valid index of the list.</summary>
    public static bool IsInRange<T>(this int value, [NotNullWhen(true)] IReadOnlyCollection<T>? list) =>
        list != null && value.IsInRange(0, list.Count);

    public static bool IsInRange(this float value, float exclusiveUpperRange) =>
        value.IsInRange(0, exclusiveUpperRange);

    public static bool IsInRange(this float value, float inclusiveLowerRange, float exclusiveUpperRange) =>
        value >= inclusiveLowerRange && value < exclusiveUpperRange;

    public static bool IsInRange(this double value, double exclusiveUpperRange) =>
        value.IsInRange(0, exclusiveUpperRange);

    public static bool IsInRange(this double value, double inclusiveLowerRange, double exclusiveUpperRange) =>
        value >= inclusiveLowerRange && value < exclusiveUpperRange;

    /// <summary>1 at the lower bound, 0 at the upper one.</summary>
    public static float Normalise(this float value, float lowerRange, float upperRange, bool clamp = false) =>
        (upperRange - (clamp ? Limit(value, lowerRange, upperRange) : value)) / (upperRange - lowerRange);

    /// <inheritdoc cref="Normalise(float, float, float, bool)"/>
    public static double Normalise(this double value, double lowerRange, double upperRange, bool clamp = false) =>
        (upperRange - (clamp ? Limit(value, lowerRange, upperRange) : value)) / (upperRange - lowerRange);

    public static float Remap(this float normalisedValue, float lowerRange, float upperRange, bool clamp = false) =>
        (upperRange - lowerRange) * (clamp ? Limit(normalisedValue, 0, 1) : normalisedValue) + lowerRange;

    public static double Remap(this double normalisedValue, double lowerRange, double upperRange, bool clamp = false) =>
        (upperRange - lowerRange) * (clamp ? Limit(normalisedValue, 0, 1) : normalisedValue) + lowerRange;

    /// <summary>From one range to the other, turned round: see <see cref="Normalise(double, double, double, bool)"/>.</summary>
    public static float Remap(
        this float value, float oldLowerRange, float oldUpperRange, float newLowerRange, float newUpperRange,
        bool clamp = false) =>
        value.Normalise(oldLowerRange, oldUpperRange, clamp).Remap(newLowerRange, newUpperRange);

    /// <inheritdoc cref="Remap(float, float, float, float, float, bool)"/>
    public static double Remap(
        this double value, double oldLowerRange, double oldUpperRange, double newLowerRange, double newUpperRange,
        bool clamp = false) =>
        value.Normalise(oldLowerRange, oldUpperRange, clamp).Remap(newLowerRange, newUpperRange);

    public static bool IsEven(this int value) => (value & 1) == 0;

    public static int GetFlagBitsSet(this int flagInt) => BitOperations.PopCount((uint)flagInt);

    public static int AsInt(this bool value) => value ? 1 : 0;

    static T Limit<T>(T value, T min, T max) where T : INumber<T> => T.Max(min, T.Min(max, value));
}
