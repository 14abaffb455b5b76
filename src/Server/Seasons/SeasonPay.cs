namespace Ostrevan.Server.Seasons;

/// <summary>What the daily battles of a season pay, besides what every battle gives: its own money, and something for the bank. Past
/// seasons pay in ancient coins, up to so many a day.</summary>
sealed class SeasonPay(PlayedSeason season)
{
    static GameVariables.SeasonVariables Variables => GameVariables.Inst.Season;

    /// <summary>Whoever has no energy left fights for the other rewards.</summary>
    public bool IsDue => !season.IsRunning || season.Progress.Energy > 0;

    /// <summary>The price of one battle.</summary>
    public ResourceChange[] FindPrice() =>
        season.IsRunning && season.Progress.Energy > 0
            ? [new ChangeNavigate(season.Progress.ResourceId, new ChangeIntRemove("Energy", -1))] : [];

    public static int Draw(BattleData.Type type, int difficulty, RNGoddess random)
    {
        var range = Variables.GetBattlePay(type, difficulty);
        return random.Range(range.Min, range.Max + 1);
    }

    /// <summary>The money, which the player is shown.</summary>
    public ResourceChange[] Find(int drawn) =>
        drawn <= 0 ? []
        : season.IsRunning ? [new ChangeNavigate(season.Progress.ResourceId, new ChangeIntAddSeasonCurrency(season.Data.FileBase, drawn))]
        : CountAncientCoins(drawn) is > 0 and var coins ? [new ChangeIntAdd("AncientCoin", coins)] : [];

    /// <summary>What goes with it unseen.</summary>
    public ResourceChange[] FindFollowing(int drawn) =>
        drawn <= 0 ? []
        : season.IsRunning ? [FillBank()]
        : CountAncientCoins(drawn) is > 0 and var coins ? [new ChangeIntAdd("AncientCoinDaily", coins)] : [];

    /// <summary>As far as it has room.</summary>
    public ResourceChange FillBank() => new ChangeNavigate(season.Progress.ResourceId, [.. Variables.GetBattleBankRewards().Select(share =>
        new ChangeIntAdd(share.ResourceType, Math.Clamp(FindRoom(share.ResourceType), 0, share.Value)))]);

    int FindRoom(string resource) =>
        Variables.SeasonBankResourceCaps.GetValueOrDefault(resource, int.MaxValue) - season.Progress.GetInt(resource);

    int CountAncientCoins(int drawn)
    {
        var left = Variables.GetAncientCoinDailyCap(season.Data.Id, season.Now) - season.Member.AncientCoinsDailyCount;
        return Math.Min((int)(drawn * Variables.GetAncientCoinBonus(season.Data.Id, season.Now)), left);
    }
}
