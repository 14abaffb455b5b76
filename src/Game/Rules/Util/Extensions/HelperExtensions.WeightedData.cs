namespace Ostrevan;

public static partial class HelperExtensions
{
    public static T GetRandomEntryData<T>(this IReadOnlyList<WeightedData<T>>? collection, RNGoddess RNG) =>
        collection.GetRandomEntryData(RNG, out _);

    /// <summary>Draws once. When rounding leaves the draw above every weight, the first entry is taken
    /// and <paramref name="chosenIndex"/> is −1.</summary>
    public static T GetRandomEntryData<T>(
        this IReadOnlyList<WeightedData<T>>? collection, RNGoddess RNG, out int chosenIndex)
    {
        if (collection.IsNullOrEmpty()) throw new InvalidOperationException("No Data for weighted data collection!");
        return collection.GetEntryData(collection.GetTotalWeight() * RNG.rand(), out chosenIndex);
    }

    /// <summary>The entry in whose share the value lies; for a value above all shares the first one, with
    /// <paramref name="chosenIndex"/> −1.</summary>
    public static T GetEntryData<T>(
        this IReadOnlyList<WeightedData<T>> collection, float value, out int chosenIndex)
    {
        for (chosenIndex = 0; chosenIndex < collection.Count; chosenIndex++)
        {
            if (value <= collection[chosenIndex].Weight) return collection[chosenIndex].Data;
            value -= collection[chosenIndex].Weight;
        }
        chosenIndex = -1;
        return collection[0].Data;
    }

    public static float GetTotalWeight<T>(this IReadOnlyList<WeightedData<T>> collection)
    {
        var total = 0f;
        foreach (var entry in collection) total += entry.Weight;
        return total;
    }
}
