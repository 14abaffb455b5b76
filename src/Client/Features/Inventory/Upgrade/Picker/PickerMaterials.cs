namespace Ostrevan.Client;

/// <summary>What can go into a collectable: flux first, then copies of it, each kind with rows of its own.</summary>
public sealed class PickerMaterials
{
    /// <param name="baseCollectable">What the others go into.</param>
    /// <param name="wanted">More flux than this is not offered.</param>
    public PickerMaterials(ICollectable baseCollectable, Member member, int wanted)
    {
        Collectables = [.. baseCollectable.GetMatchingCollectables(member.Collectables)
            .OrderBy(copy => copy.IsLocked()).ThenBy(copy => copy.ElementIndex).ThenByDescending(copy => copy.Level)
            .ThenByDescending(copy => copy.ActualLevel)
            .ThenBy(copy => copy.ResourceId)];
        var types = baseCollectable.RarityIndex < (int)RarityType.Mythic
            ? GameVariables.Inst.AvailableFluxResourceTypesPerRarity.GetValueOrDefault(baseCollectable.RarityIndex, []) : [];
        FluxTypes = [.. types.SelectMany(type =>
            Enumerable.Repeat(type, Math.Clamp(member.GetNumResources(ResourceCache.TypeHash[type]), 0, wanted))).Take(wanted)];
    }

    public IReadOnlyList<ICollectable> Collectables { get; }
    /// <summary>The name of a resource for each unit.</summary>
    public IReadOnlyList<string> FluxTypes { get; }
    public bool IsEmpty => Collectables.Count + FluxTypes.Count == 0;

    public int CountRows(int perRow) => CountRows(FluxTypes.Count, perRow) + CountRows(Collectables.Count, perRow);

    /// <param name="index">The place among all, empty ones included.</param>
    public ICollectable? GetCollectable(int index, int perRow) =>
        Collectables.ElementAtOrDefault(index - CountRows(FluxTypes.Count, perRow) * perRow);

    static int CountRows(int count, int perRow) => (count + perRow - 1) / perRow;
}
