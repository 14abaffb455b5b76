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

    /// <summary>The best quest pass gives all its rewards twice, also what was collected before it was bought.</summary>
    public bool GivesTwice => BattlePassType >= BattlePassType.PremiumPlus;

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

    /// <summary>More horns bring nothing then.</summary>
    public bool IsFull => GetCurrentLevel() >= GameVariables.Inst.MaxBattlePassLevel;

    public int GetCurrentLevelHorns() => Horns % GameVariables.Inst.HornsPerBattlePassLevel;

    public bool AreRewardsCollected(int levelIndex, bool premiumReward, bool doubled) => (premiumReward, doubled) switch
    {
        (false, false) => CollectedFreeRewards.IsSet(levelIndex),
        (false, true) => CollectedFreeDoubledRewards.IsSet(levelIndex),
        (true, false) => CollectedPremiumRewards.IsSet(levelIndex),
        (true, true) => CollectedPremiumDoubledRewards.IsSet(levelIndex),
    };

    /// <summary>The first level that still has a reward on an open track.</summary>
    public int GetUncollectedRewardsLevel() => OpenTracks.Min(track => track.GetMinUnsetIndex());

    public bool HasResourcesToCollect()
    {
        var level = GetCurrentLevel();
        return level >= 1 && OpenTracks.Any(track => track.GetSetCount() < level);
    }

    /// <summary>With all tracks open only the doubled ones count.</summary>
    public int GetNumberOfRewardsAvailable()
    {
        if (!HasResourcesToCollect()) return 0;
        var level = GetCurrentLevel();
        return OpenTracks.TakeLast(2).Sum(track => level - track.GetSetCount());
    }

    /// <summary>The doubled tracks last.</summary>
    BitArrayWrapper[] OpenTracks => BattlePassType switch
    {
        < BattlePassType.Premium => [CollectedFreeRewards],
        BattlePassType.Premium => [CollectedFreeRewards, CollectedPremiumRewards],
        _ =>
        [
            CollectedFreeRewards, CollectedPremiumRewards, CollectedFreeDoubledRewards,
            CollectedPremiumDoubledRewards,
        ],
    };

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
