using System.Diagnostics.CodeAnalysis;

namespace Ostrevan;

public static partial class ListExtensions
{
    /// <summary>The nearest element when the index is out of range; nothing when there are no elements.</summary>
    public static T? SafeGet<T>(this IReadOnlyList<T>? list, int index, bool throwException = false)
    {
        if (index.IsInRange(list)) return list[index];
        if (throwException) throw new IndexOutOfRangeException();
        return list.IsNullOrEmpty() ? default : list.ClampedGet(index);
    }

    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static T? SafeGet<T>(
        this IReadOnlyList<T>? list, int index, T? defaultValue, bool throwException = false)
    {
        if (index.IsInRange(list)) return list[index]!;
        return throwException ? throw new IndexOutOfRangeException() : defaultValue;
    }

    public static U? SafeGetAs<T, U>(
        this IReadOnlyList<T>? list, int index, T? defaultValue = default, bool throwException = false) =>
        list.SafeGet(index, defaultValue, throwException) is { } element ? (U)(object)element : default;

    public static T? SafeGetAs<T>(
        this IReadOnlyList<ICollectable>? list, int index, ICollectable? defaultValue = null,
        bool throwException = false) where T : ICollectable =>
        list.SafeGetAs<ICollectable, T>(index, defaultValue, throwException);

    public static bool TryGet<T>(this IReadOnlyList<T>? list, int index, [MaybeNullWhen(false)] out T result)
    {
        var isFound = index.IsInRange(list);
        result = isFound ? list![index] : default;
        return isFound;
    }

    public static T ClampedGet<T>(this IReadOnlyList<T> list, int index) =>
        list[MathUtility.Clamp(index, 0, list.Count - 1)];

    public static T ClampedGet<T>(this T[][] doubleArray, int firstIndex, int secondIndex) =>
        doubleArray.ClampedGet(firstIndex).ClampedGet(secondIndex);

    public static T CycledGet<T>(this IReadOnlyList<T> list, int cycle) =>
        list[list.Count == 0 ? 0 : cycle % list.Count];

    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static T? SafeCycledGet<T>(
        this IReadOnlyList<T>? list, int cycle, T? defaultValue = default, bool throwException = false)
    {
        if (!list.IsNullOrEmpty()) return list.CycledGet(cycle)!;
        return throwException
            ? throw new IndexOutOfRangeException($"Cycled list {(list == null ? "is null" : "has no elements")}.")
            : defaultValue;
    }

    /// <summary>The index counted from the end.</summary>
    public static int GetReverseIndex<T>(this IReadOnlyList<T>? list, int index) =>
        list == null ? 0 : MathUtility.Clamp(list.Count - 1 - index, 0, list.Count - 1);

    public static T? LastOrDefault<T>(this T[]? array) => array.IsNullOrEmpty() ? default : array[^1];

    public static T? SafePeek<T>(this Queue<T>? queue) => queue is { Count: > 0 } ? queue.Peek() : default;

    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this IReadOnlyList<T>? list) => list is not { Count: > 0 };

    /// <summary>Also true when every element is null.</summary>
    public static bool IsNullOrEmptyDeep<T>([NotNullWhen(false)] this IReadOnlyList<T?>? list) =>
        list == null || list.All(element => element is null);

    public static bool IsEmptyOrNull<K, V>([NotNullWhen(false)] this IReadOnlyDictionary<K, V>? dictionary) =>
        dictionary is not { Count: > 0 };
}
