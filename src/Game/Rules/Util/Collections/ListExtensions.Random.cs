namespace Ostrevan;

// The server makes the same picks: the number of draws, their order and how a draw becomes an index are fixed.
public static partial class ListExtensions
{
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
}
