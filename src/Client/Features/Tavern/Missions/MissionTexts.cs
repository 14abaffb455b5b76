namespace Ostrevan.Client;

/// <summary>How missions of minions are told.</summary>
static class MissionTexts
{
    public static string Describe(MinionStatType stat, int points) => Describe(stat, points.Localize());

    /// <param name="points">How many, or how many of those that are asked for.</param>
    public static string Describe(MinionStatType stat, string points) => $"[MINION_+{$"{stat}".ToUpperInvariant()}]".Localize(points);

    /// <summary>What the minions bring for sure.</summary>
    public static string DescribeReward(MinionMissionResource mission, RecipeParser parser) =>
        RewardUtility.GetDisplayResourceRewards(mission.GetMainRewardChange(parser), iconFirst: true);

    /// <summary>What they may bring besides; empty where there is nothing more, whoever goes.</summary>
    /// <param name="chance">From 0 to 1; none while nobody goes.</param>
    public static string DescribeBonus(MinionMissionResource mission, RecipeParser parser, float? chance)
    {
        if (mission.GetBonusRewardChange(parser) is not { } bonus) return "";
        var reward = RewardUtility.GetDisplayResourceRewards(bonus, iconFirst: true);
        // Where nothing is asked for, it matters little who goes.
        if (mission.StatRequirements.Length == 0) chance ??= mission.CalcBonusRewardChance(mission.Member!);
        if (chance is not { } known) return "[MISSION_BONUS_PERHAPS]".Localize(reward);
        if (known <= 0 && mission.StatRequirements.Length == 0) return "";
        return CountPercent(known) is > 0 and var percent
            ? "[MISSION_BONUS]".Localize(reward, percent) : "[MISSION_BONUS_MORE]".Localize(reward);
    }

    /// <summary>Only whole ones. Five times a hundredth comes out a little below five of them.</summary>
    static int CountPercent(float chance) => (int)MathF.Round(1000 * Math.Clamp(chance, 0, 1)) / 10;
}
