namespace Ostrevan;

/// <summary>The player's part in one season.</summary>
public class SeasonProgressResource :
    WrappedResource, IActiveProgressResource, ICappedResourceParent, IResourceCurrencyParent
{
    public int SeasonId => GetInt(NameHash.SeasonId);
    public bool Active => GetInt(NameHash.Active) == 1;
    public bool Completed => GetInt(NameHash.Completed) == 1;
    public int Energy => GetInt(NameHash.Energy);
    public int SeasonCurrency => GetInt(NameHash.SeasonCurrency);
    public int RandValue => GetInt(NameHash.SkirmishRand);
    public int BankTokens => GetInt(NameHash.BankToken);
    public int GetBankedGold() => GetInt(NameHash.Coin);
    public string SeasonFileBase => GetString(NameHash.FileBase);

    public BattlePassResource? SeasonPass { get; set; }

    /// <summary>No other would bring more tokens for the bank.</summary>
    public bool HasBestPass => SeasonPass?.BattlePassType == BattlePassType.PremiumPlus;

    int IActiveProgressResource.Id => SeasonId;
    long IActiveProgressResource.IdLong =>
        throw new NotSupportedException("SeasonProgressResource does not use longs for the event id");

    public int EnergyMax => GetEnergyMax(OwnPass.BattlePassType);

    BattlePassResource OwnPass =>
        SeasonPass ?? throw new InvalidOperationException($"Season {SeasonId} has no pass!");

    static int GetEnergyMax(BattlePassType pass) =>
        GameVariables.Inst.Season.BattlesEnergyPerSeasonPassLevel.SafeGet((int)pass);

    /// <summary>Each pass adds its bonus to those below it.</summary>
    public float GetTotalSeasonPassGoalBonusPercentage()
    {
        var percentage = 0f;
        for (var pass = BattlePassType.Free; pass <= OwnPass.BattlePassType; pass++)
            percentage += GameVariables.Inst.Season.SeasonPassGoalsBonusPercentages[(int)pass];
        return percentage;
    }

    public bool CanCollectGoldPassBonusRewards(int goalContextId) =>
        OwnPass.BattlePassType >= BattlePassType.Premium
        && !OwnPass.AreRewardsCollected(goalContextId, premiumReward: true, doubled: false);

    public bool CanCollectPlatinumPassBonusRewards(int goalContextId) =>
        OwnPass.BattlePassType >= BattlePassType.PremiumPlus
        && !OwnPass.AreRewardsCollected(goalContextId, premiumReward: true, doubled: true);

    /// <summary>What part of its reward a reached goal still pays. A pass that is bought later also pays for goals that were collected
    /// before.</summary>
    public float GetDueGoalShare(int goalContextId, bool isCollected)
    {
        var season = GameVariables.Inst.Season;
        var share = isCollected ? 0 : 1f;
        if (CanCollectGoldPassBonusRewards(goalContextId)) share += season.GoldSeasonPassGoalBonusPercentage / 100;
        if (CanCollectPlatinumPassBonusRewards(goalContextId)) share += season.PlatinumSeasonPassGoalBonusPercentage / 100;
        return share;
    }

    public bool HasReachedBankCap() =>
        GameVariables.Inst?.Season?.SeasonBankResourceCaps?.TryGetValue("Coin", out var cap) == true
        && GetBankedGold() >= cap;

    /// <summary>The season's bank holds so much of a resource.</summary>
    public int GetResourceCap(ResourceCapType capType) =>
        GameVariables.Inst.Season.SeasonBankResourceCaps.GetValueOrDefault(capType.ToString(), int.MaxValue);

    public string GetResourceTypeFileBase(ref int resourceHash) =>
        resourceHash == NameHash.BankToken ? "" : SeasonFileBase;

    public static ChangeObjectAdd Create(
        int seasonId, long joinDate, bool active, string seasonFileBase, int skirmishRand,
        BattlePassType seasonPassType) => new(
        "SeasonProgress",
        [
            new ChangeIntSet("SeasonId", seasonId),
            new ChangeIntSet("Active", active.AsInt()),
            new ChangeIntSet("Energy", GetEnergyMax(seasonPassType)),
            new ChangeIntSet("SeasonCurrency", 0),
            new ChangeIntSet("SkirmishRand", skirmishRand),
            new ChangeLongSet("JoinDate", joinDate),
            new ChangeLongSet("LastResetDate", GameVariables.GetLastDailyReset(joinDate)),
            new ChangeStringSet("FileBase", seasonFileBase),
            new ChangeObjectAdd("BattlePass", [new ChangeIntSet("BattlePassType", (int)seasonPassType)]),
        ]);

    public void SetSeasonPassResource(BattlePassResource seasonPass)
    {
        if (SeasonPass != null)
            throw new InvalidOperationException(
                "We already have a Season Pass resource on this SeasonProgress Resource!");
        SeasonPass = seasonPass;
    }

    public void RemoveSeasonPassResource(BattlePassResource seasonPass)
    {
        if (SeasonPass?.ResourceId != seasonPass.ResourceId)
        {
            var stored = SeasonPass == null ? "NULL" : $"{SeasonPass.ResourceId}";
            throw new InvalidOperationException(
                $"Trying to remove an invalid Season Pass! Stored: {stored}. Removing: {seasonPass.ResourceId}");
        }
        SeasonPass = null;
    }

    public override void OnAdd(WrappedResource? parentResource) => Member!.Seasons.Add(this);
    public override void OnRemove(WrappedResource? parentResource) => Member!.Seasons.Remove(this);
}
