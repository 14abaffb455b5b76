using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Ostrevan;

public static partial class ListExtensions
{
    public static void AddIfUnique<T>(this ICollection<T> list, T appendingValue)
    {
        if (!list.Contains(appendingValue)) list.Add(appendingValue);
    }

    public static void AddUniqueRange<T>(this ICollection<T> list, IReadOnlyList<T> appendingValues)
    {
        foreach (var value in appendingValues) list.AddIfUnique(value);
    }

    /// <summary>Keeps the last occurrence of each value.</summary>
    public static void RemoveDuplicateValues<T>(this IList<T> list)
    {
        var seen = new HashSet<T>();
        for (var i = list.Count - 1; i >= 0; i--)
        {
            if (!seen.Add(list[i])) list.RemoveAt(i);
        }
    }

    /// <summary>Keeps equal elements in their order, and puts up with a comparison that contradicts itself.</summary>
    public static void StableSort<T>(this IList<T> list, Comparison<T> compare)
    {
        for (var i = 1; i < list.Count; i++)
        {
            var element = list[i];
            var place = i;
            for (; place > 0 && compare(list[place - 1], element) > 0; place--) list[place] = list[place - 1];
            list[place] = element;
        }
    }

    public static void RemoveAndResize<T>(ref T[] array, int index)
    {
        if (!index.IsInRange(array)) throw new IndexOutOfRangeException();
        array = [.. array[..index], .. array[(index + 1)..]];
    }

    [return: NotNullIfNotNull(nameof(array))]
    public static T[]? Append<T>(this T[]? array, T other) => array == null ? null : [.. array, other];

    [return: NotNullIfNotNull(nameof(array))]
    public static T[]? Append<T>(this T[]? array, T[]? otherArray) =>
        array == null || otherArray == null ? array : [.. array, .. otherArray];

    public static T[] WithoutNullValues<T>(this T?[]? array) =>
        array == null ? [] : [.. array.Where(element => element is not null)!];

    /// <summary>Moves the elements of the other queue over, up to the first null.</summary>
    public static void EnqueueRange<T>(this Queue<T> thisQ, Queue<T> otherQ)
    {
        while (otherQ.TryPeek(out var head) && head is not null) thisQ.Enqueue(otherQ.Dequeue());
    }

    public static void DoActionOnElements<T>(this IReadOnlyList<T?>? list, Action<T>? action)
    {
        if (list == null || action == null) return;
        foreach (var element in list)
        {
            if (element is not null) action(element);
        }
    }

    public static string ToStringList<T>(
        this IReadOnlyList<T> list, string seperator, bool surroundWithQuotes = false)
    {
        var texts = list.Select(element => Convert.ToString(element, CultureInfo.InvariantCulture));
        return string.Join(seperator, surroundWithQuotes ? texts.Select(text => $"\"{text}\"") : texts);
    }

    [return: NotNullIfNotNull(nameof(dictionary))]
    public static K[]? GetKeys<K, V>(this IReadOnlyDictionary<K, V>? dictionary) =>
        dictionary == null ? null : [.. dictionary.Keys];

    public static int GetHighestValue(this int[] intArray) => intArray.Aggregate(int.MinValue, Math.Max);

    public static int CountUpValues(this int[] intArray) => intArray.Aggregate(0, (sum, value) => sum + value);

    /// <summary>The sum up to and including the element at the index.</summary>
    public static int CountUpValues(this int[]? intArray, int indexToCountTo) =>
        intArray.IsNullOrEmpty()
            ? 0
            : intArray[..(MathUtility.Clamp(indexToCountTo, 0, intArray.Length - 1) + 1)].CountUpValues();

    // The server makes the same picks: the number of draws, their order and how a draw becomes an index are fixed.

    /// <summary>Draws once, also for an empty list.</summary>
    public static T? GetRandom<T>(this IReadOnlyList<T>? list, RNGoddess rng) =>
        list == null ? default : list.SafeGet(rng.Range(0, list.Count));

    /// <summary>Draws a place once and takes the first valid element from there on, around the end.</summary>
    public static T? GetRandom<T>(this IReadOnlyList<T>? list, RNGoddess rng, Func<T, bool>? isValid)
    {
        if (list == null) return default;
        var start = rng.Range(0, list.Count);
        for (var i = 0; i < list.Count; i++)
        {
            var element = list[(start + i) % list.Count];
            if (isValid == null || isValid(element)) return element;
        }
        return default;
    }

    public static T? GetRandomAndRemove<T>(this IList<T>? list, RNGoddess rng)
    {
        if (list == null) return default;
        var i = rng.Range(0, list.Count);
        if (!i.IsInRange(0, list.Count)) return default;
        var element = list[i];
        list.RemoveAt(i);
        return element;
    }

    /// <summary>When no weight is positive, up to one draw for each element is made.</summary>
    public static T? GetRandomWeighted<T>(this IReadOnlyList<T> list, RNGoddess rng, Func<T, int> weighting)
    {
        var total = 0;
        foreach (var element in list) total += weighting(element);
        for (var attempt = 0; attempt < list.Count; attempt++)
        {
            var rest = rng.Range(0, total);
            foreach (var element in list)
            {
                rest -= weighting(element);
                if (rest < 0) return element;
            }
        }
        return default;
    }

    /// <inheritdoc cref="GetRandomWeighted{T}(IReadOnlyList{T}, RNGoddess, Func{T, int})"/>
    public static T? GetRandomWeighted<T>(this IReadOnlyList<T> list, RNGoddess rng, Func<T, float> weighting)
    {
        var total = 0f;
        foreach (var element in list) total += weighting(element);
        for (var attempt = 0; attempt < list.Count; attempt++)
        {
            var rest = rng.Range(0f, total);
            foreach (var element in list)
            {
                rest -= weighting(element);
                if (rest <= 0f) return element;
            }
        }
        return default;
    }

    public static void Shuffle<T>(this IList<T> list, RNGoddess rngAlgorithm)
    {
        for (var last = list.Count - 1; last > 0; last--)
        {
            var i = rngAlgorithm.Range(0, last + 1);
            (list[i], list[last]) = (list[last], list[i]);
        }
    }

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
