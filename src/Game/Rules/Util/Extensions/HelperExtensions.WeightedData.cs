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
        var rest = collection.GetTotalWeight() * RNG.rand();
        for (var i = 0; i < collection.Count; i++)
        {
            if (rest <= collection[i].Weight)
            {
                chosenIndex = i;
                return collection[i].Data;
            }
            rest -= collection[i].Weight;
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
