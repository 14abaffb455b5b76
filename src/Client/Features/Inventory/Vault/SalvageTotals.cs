namespace Ostrevan.Client;

/// <summary>What the chosen collectables yield together, and who misses them. A press changes one of thousands, so only the change is
/// counted.</summary>
sealed class SalvageTotals(Member member)
{
    readonly Dictionary<long, Share> shares = [];

    public List<ResourceChange> Rewards { get; } = [];

    /// <summary>With their chances in percent.</summary>
    public List<(ResourceChange Change, float Chance)> SubRewards { get; } = [];
    public bool HasLimitedAvailability => shares.Values.Any(share => share.IsLimited);

    public SalvageMenu.InitData.CollectablesEquippedData CountEquipped()
    {
        var equipped = new SalvageMenu.InitData.CollectablesEquippedData();
        foreach (var share in shares.Values.Where(share => share.Loadouts.Count > 0))
        {
            equipped.EquippedCollectablesCount++;
            foreach (var (heroId, loadoutId) in share.Loadouts)
            {
                equipped.HeroesWithCollectablesEquipped.AddIfUnique(heroId);
                equipped.LoadoutsWithCollectables.AddIfUnique(loadoutId);
            }
        }
        return equipped;
    }

    public SalvageTotals Choose(IReadOnlyCollection<long> resourceIds)
    {
        foreach (var id in shares.Keys.Except(resourceIds).ToArray()) Remove(id);
        foreach (var id in resourceIds.Where(id => !shares.ContainsKey(id)))
            Add(member.GetCollectable(id) ?? throw new KeyNotFoundException($"Collectable Id {id} does not give us a collectable?!"));
        return this;
    }

    void Add(ICollectable collectable)
    {
        collectable.IsEquippedInAnyLoadout(member, out var loadouts);
        var share = new Share(GameVariables.Inst.GetSalvageGuaranteedRewards(collectable),
            GameVariables.Inst.GetSalvagePossibleRewards(collectable), collectable.HasLimitedAvailability(), loadouts);
        shares.Add(collectable.ResourceId, share);
        Count(share, 1);
    }

    void Remove(long resourceId)
    {
        shares.Remove(resourceId, out var share);
        Count(share!, -1);
        Rewards.RemoveAll(IsNothing);
        SubRewards.RemoveAll(reward => IsNothing(reward.Change));
    }

    void Count(Share share, int times)
    {
        ResourceUtility.AddOrConsolidateRange(Rewards, share.Rewards.Select(reward => Multiply(reward, times)));
        SubRewards.AddOrConsolidateRange([.. share.SubRewards.Select(reward => (Multiply(reward.Change, times), reward.Chance))]);
    }

    /// <summary>A copy, for totals grow.</summary>
    static ResourceChange Multiply(ResourceChange reward, int times) => reward switch
    {
        ChangeIntAddRandom random => new ChangeIntAddRandom(random.Hash, random.MinValue * times, random.MaxValue * times),
        ChangeIntAdd add => new ChangeIntAdd(add.Hash, add.Value * times),
        _ => throw new NotSupportedException($"Salvaging does not yield a {reward.GetType().Name}"),
    };

    static bool IsNothing(ResourceChange reward) =>
        reward is ChangeIntAddRandom { MaxValue: 0 } or ChangeIntAdd and not ChangeIntAddRandom and { Value: 0 };

    sealed record Share(ResourceChange[] Rewards, (ResourceChange Change, float Chance)[] SubRewards, bool IsLimited,
        List<(long HeroId, long LoadoutId)> Loadouts);
}
