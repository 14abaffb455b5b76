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
}
