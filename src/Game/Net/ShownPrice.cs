namespace Ostrevan;

/// <summary>What the player has read that something costs: nobody pays more. It is the last value of a request, and may be left
/// out.</summary>
public readonly struct ShownPrice : ISelfPacked<ShownPrice>
{
    readonly (int Resource, int Amount)[]? costs;

    ShownPrice((int Resource, int Amount)[] costs) => this.costs = costs;

    /// <param name="changes">With what is bought, or the costs alone.</param>
    public static ShownPrice Of(IReadOnlyList<ResourceChange>? changes) => changes == null ? default : new(Add(changes));

    /// <summary>Whether it costs no more than that now. Where no price is known, any is right.</summary>
    public bool Covers(IReadOnlyList<ResourceChange> changes)
    {
        var shown = costs;
        return shown == null || Array.TrueForAll(Add(changes), cost =>
            Array.Exists(shown, known => known.Resource == cost.Resource && known.Amount >= cost.Amount));
    }

    static (int Resource, int Amount)[] Add(IReadOnlyList<ResourceChange> changes) =>
        [.. changes.GetResourceCostChanges(canNavigate: true)
            .GroupBy(cost => cost.GetResourceHash(), cost => cost.GetAmount(alwaysPositive: true))
            .Select(costs => (costs.Key, costs.Sum())).Where(cost => cost.Item2 > 0)];

    public void Pack(Blob blob)
    {
        if (costs != null) blob.Pack((object)costs);
    }

    public static ShownPrice Unpack(Blob blob) =>
        blob.GetOffset() < blob.GetSize() ? new(blob.UnpackObject<(int, int)[]>()) : default;
}
