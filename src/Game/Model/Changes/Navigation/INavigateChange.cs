namespace Ostrevan;

/// <summary>A change that finds its record by a key. Displays merge those that lead to the same record.</summary>
public interface INavigateChange
{
    ResourceChange[]? Then { get; set; }

    bool SameDestination(ResourceChange? otherChange);
}
