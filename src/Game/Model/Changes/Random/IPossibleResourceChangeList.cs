namespace Ostrevan;

/// <summary>A change with several possible outcomes.</summary>
public interface IPossibleResourceChangeList
{
    IReadOnlyList<WeightedData<ResourceChange>> PossibleChanges { get; }

    /// <summary>What to show until the outcome is known.</summary>
    ResourceChange? DisplayChange { get; }
}
