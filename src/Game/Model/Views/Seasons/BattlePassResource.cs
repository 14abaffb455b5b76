namespace Ostrevan;

/// <summary>A pass whose levels give rewards on up to four tracks.</summary>
public class BattlePassResource : WrappedResource
{
    public BattlePassResource()
    {
        CollectedFreeRewards.SetParent(this);
        CollectedFreeDoubledRewards.SetParent(this);
        CollectedPremiumRewards.SetParent(this);
        CollectedPremiumDoubledRewards.SetParent(this);
    }

    /// <summary>The start of the pass's four weeks.</summary>
    public long Date => GetLong(NameHash.Date);

    public int Horns => GetInt(NameHash.Horns);
    public BattlePassType BattlePassType => (BattlePassType)GetInt(NameHash.BattlePassType);

    /// <summary>By level index, like the three other tracks.</summary>
    public BitArrayWrapper CollectedFreeRewards { get; set; } = new("CollectedFlags", 2);

    public BitArrayWrapper CollectedFreeDoubledRewards { get; set; } = new("CollectedFlagsDoubled", 2);
    public BitArrayWrapper CollectedPremiumRewards { get; set; } = new("CollectedFlagsPremium", 2);
    public BitArrayWrapper CollectedPremiumDoubledRewards { get; set; } = new("CollectedFlagsPremiumDoubled", 2);

    /// <summary>The free track of accounts that are older than the tracks of two words.</summary>
    public int CollectedRewardFlags => GetInt(NameHash.CollectedFlags);

    /// <summary>The premium track of accounts that are older than the tracks of two words.</summary>
    public int PremiumCollectedRewardFlags => GetInt(NameHash.CollectedFlagsPremium);

    public int PremiumPlusDaysCollected => GetInt(NameHash.CollectedDailyRewards);

    public int GetCurrentLevel() => Math.Min(
        Horns / GameVariables.Inst.HornsPerBattlePassLevel, GameVariables.Inst.MaxBattlePassLevel);

    public int GetCurrentLevelHorns() => Horns % GameVariables.Inst.HornsPerBattlePassLevel;

    public bool AreRewardsCollected(int levelIndex, bool premiumReward, bool doubled) => (premiumReward, doubled) switch
    {
        (false, false) => CollectedFreeRewards.IsSet(levelIndex),
        (false, true) => CollectedFreeDoubledRewards.IsSet(levelIndex),
        (true, false) => CollectedPremiumRewards.IsSet(levelIndex),
        (true, true) => CollectedPremiumDoubledRewards.IsSet(levelIndex),
    };

    /// <summary>The first level that still has a reward on an open track.</summary>
    public int GetUncollectedRewardsLevel() => throw new NotImplementedException();

    public bool HasResourcesToCollect() => throw new NotImplementedException();

    public int GetNumberOfRewardsAvailable() => throw new NotImplementedException();

    public override void OnAdd(WrappedResource? parentResource)
    {
        if (parentResource is SeasonProgressResource season)
            season.SetSeasonPassResource(this);
        else
            Member!.BattlePasses.Add(this);
    }

    public override void OnRemove(WrappedResource? parentResource)
    {
        if (parentResource is SeasonProgressResource season)
            season.RemoveSeasonPassResource(this);
        else
            Member!.BattlePasses.Remove(this);
    }
}
