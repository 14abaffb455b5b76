namespace Ostrevan.Client;

/// <summary>What several collectables yield together, and who misses them.</summary>
sealed class SalvageTotals
{
    public SalvageTotals(Member member, IEnumerable<long> resourceIds)
    {
        foreach (var id in resourceIds) Add(member, member.GetCollectable(id) ?? throw new KeyNotFoundException($"Collectable Id {id} does not give us a collectable?!"));
    }

    public List<ResourceChange> Rewards { get; } = [];

    /// <summary>With their chances in percent.</summary>
    public List<(ResourceChange Change, float Chance)> SubRewards { get; } = [];
    public SalvageMenu.InitData.CollectablesEquippedData Equipped { get; } = new();
    public bool HasLimitedAvailability { get; private set; }

    void Add(Member member, ICollectable collectable)
    {
        ResourceUtility.AddOrConsolidateRange(Rewards, GameVariables.Inst.GetSalvageGuaranteedRewards(collectable));
        SubRewards.AddOrConsolidateRange([.. GameVariables.Inst.GetSalvagePossibleRewards(collectable)]);
        HasLimitedAvailability |= collectable.HasLimitedAvailability();
        if (!collectable.IsEquippedInAnyLoadout(member, out var loadouts)) return;
        Equipped.EquippedCollectablesCount++;
        foreach (var (heroId, loadoutId) in loadouts)
        {
            Equipped.HeroesWithCollectablesEquipped.AddIfUnique(heroId);
            Equipped.LoadoutsWithCollectables.AddIfUnique(loadoutId);
        }
    }
}
