namespace Ostrevan.Server.Seasons;

/// <summary>The season's pass, and the bank that it opens.</summary>
sealed class SeasonPurse(PlayedSeason season, Recipes recipes)
{
    static GameVariables.SeasonVariables Variables => GameVariables.Inst.Season;
    SeasonProgressResource Progress => season.Progress;

    /// <summary>By the pass from which on one gets it.</summary>
    public static IEnumerable<string> FindExtras(SeasonData season, BattlePassType type) => type switch
    {
        BattlePassType.Premium => (season.SeasonPassExtraRewardRecipeIds ?? []).Take(1),
        BattlePassType.PremiumPlus => (season.SeasonPassExtraRewardRecipeIds ?? []).Skip(1),
        _ => [],
    };

    /// <summary>Each pass includes those before it.</summary>
    public IEnumerable<ResourceChange> Upgrade(int current, int target)
    {
        var pass = Progress.SeasonPass!;
        if ((int)pass.BattlePassType != current
            || Variables.GetSeasonPassUpgradeCost(pass, target, out _) is not { } price) throw new RefusedException("[ERROR]");
        var steps = Enumerable.Range(current + 1, target - current).ToArray();
        return
        [
            .. CrownDistribution.DistributeCrownExpenses(season.Member, price),
            .. steps.SelectMany(step => FindExtras(season.Data, (BattlePassType)step)).SelectMany(recipes.ChangesOf),
            new ChangeNavigate(Progress.ResourceId,
                new ChangeIntAdd(
                    "Energy", Variables.BattlesEnergyPerSeasonPassLevel[target] - Variables.BattlesEnergyPerSeasonPassLevel[current]),
                new ChangeIntAdd("BankToken", steps.Sum(step => Variables.BankTokensPerSeasonPassLevel[step])),
                new ChangeNavigate(pass.ResourceId, new ChangeIntSet("BattlePassType", target))),
            new ChangeBitArrayFlagAdd(ResourceCache.SeasonPassOwned, season.Data.Id),
        ];
    }

    public IEnumerable<ResourceChange> EmptyBank()
    {
        if (Progress.BankTokens < 1 || Progress.GetBankedGold() < 1) throw new RefusedException("[ERROR]");
        var contents = FindBanked(Progress).ToArray();
        return
        [
            // Amounts that are taken away are not shown as rewards.
            new ChangeNavigate(
                Progress.ResourceId,
                [new ChangeIntRemove("BankToken", -1),
                .. contents.Select(change => new ChangeIntRemove(change.ResourceType, -change.Value))]),
            .. contents,
        ];
    }

    public static IEnumerable<ChangeIntAdd> FindBanked(SeasonProgressResource progress) =>
        Variables.SeasonBankResourceCaps.Keys.Select(name => new ChangeIntAdd(name, progress.GetInt(name)))
            .Where(change => change.Value > 0);
}
