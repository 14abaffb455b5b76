/*
 * Derives the VIP level from experience and the rewards from the number of the VIP day. A day
 * brings the base rewards, which are the same for each level, and one loyalty reward that depends
 * on day and level. Every fifth day takes the loyalty reward from the major table, which repeats
 * after 100 days; the others use the minor table, which repeats after 10. The position in
 * VIPSpendLevel is the level and also the column in the loyalty rows, so a new level needs another
 * amount in each row.
 */
using static Ostrevan.GameVariables.VIPDefaultRewardBlocks;

namespace Ostrevan;

public sealed partial class GameVariables
{
    public int MaxVIPDays = 400;

    /// <summary>
    /// Adds up only additions to VipTotalDays; other goods are passed over, and without a match the
    /// result is 0.
    /// </summary>
    public static int CountVIPDays(IEnumerable<ResourceChange> goods) =>
        goods.OfType<ChangeIntAdd>().Where(change => change.ResourceType == "VipTotalDays").Sum(change => change.Value);

    /// <summary>
    /// Must stay ascending, because GetVIPLevel takes the last threshold that has been reached. The
    /// twelve entries stand for levels 0 to 11.
    /// </summary>
    public int[] VIPSpendLevel { get; private set; } =
        [0, 60, 260, 510, 810, 1260, 2510, 5010, 10010, 25010, 50010, 75010];

    public int VIPMaxRank => VIPSpendLevel.Length - 1;

    public ResourceChange[] VIPBaseDailyRewardsChangeSet { get; private set; } =
    [
        new ChangeIntAdd(ResourceCache.GetChestKeyResourceName(2), 1),
        new ChangeIntAdd("Gem", 60),
        new ChangeIntAdd(ResourceCache.LootTicketResourceName(BattleData.Type.Skirmish), 2),
        new ChangeIntAdd(ResourceCache.LootTicketResourceName(BattleData.Type.Dungeon), 1),
    ];

    /// <summary>By the last digit of the day (a 4 or a 9 is a major day) and by VIP level.</summary>
    public SimpleRewardData[][] VIPLoyaltyRewardsMinor { get; private set; } =
    [
        MinorShardRewards("ShardWeapon"),
        MinorOreRewards(),
        MinorShardRewards("ShardArmor"),
        PerVipLevel("Food", 100, 110, 120, 130, 140, 150, 160, 170, 180, 200, 220, 250),
        [],
        MinorShardRewards("ShardAccessory"),
        MinorOreRewards(),
        MinorShardRewards("ShardSpell"),
        MinorShardRewards("ShardMinion"),
    ];

    /// <summary>By the fifth day within a hundred and by VIP level.</summary>
    public SimpleRewardData[][] VIPLoyaltyRewardsMajor { get; private set; } =
    [
        MajorRuneRewards(ElementType.Ice),
        MajorLootTicketRewards(BattleData.Type.Skirmish),
        MajorScrollRewards(ElementType.Poison),
        MajorLootTicketRewards(BattleData.Type.Dungeon),
        MajorRuneRewards(ElementType.Fire),
        MajorLootTicketRewards(BattleData.Type.Skirmish),
        MajorScrollRewards(ElementType.Light),
        MajorLootTicketRewards(BattleData.Type.Dungeon),
        MajorRuneRewards(ElementType.Dark),
        PerVipLevel("Crystal_Follower", 1, 1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 4),
        MajorScrollRewards(ElementType.Ice),
        MajorLootTicketRewards(BattleData.Type.Skirmish),
        MajorRuneRewards(ElementType.Poison),
        MajorLootTicketRewards(BattleData.Type.Dungeon),
        MajorScrollRewards(ElementType.Fire),
        MajorLootTicketRewards(BattleData.Type.Skirmish),
        MajorRuneRewards(ElementType.Light),
        MajorLootTicketRewards(BattleData.Type.Dungeon),
        MajorScrollRewards(ElementType.Dark),
        PerVipLevel(ResourceCache.GlyphResourceName("Armor"), 1, 1, 2, 2, 3, 3, 4, 4, 5, 5, 6, 6),
    ];

    /// <summary>
    /// Experience of 300 passes 60 and 260 but not 510, which gives level 2. When no threshold is
    /// met, as with a negative value, FindLastIndex returns -1 and Max turns it into level 0.
    /// </summary>
    public int GetVIPLevel(int experience) =>
        Math.Max(0, Array.FindLastIndex(VIPSpendLevel, required => required <= experience));

    /// <summary>
    /// Levels above the highest get its threshold, so asking for the level after the last gives
    /// 75010 and does not throw.
    /// </summary>
    public int GetVIPExpRequiredForLevel(int level) => VIPSpendLevel[Math.Min(level, VIPMaxRank)];

    public ResourceChange GetVIPDayLoyalityRewards(int day, int vipLevel)
    {
        var isMajorDay = day % 5 == 4;
        // Days count from 0. Day 12 reads minor row 2; day 109 is major, and 109 % 100 / 5 gives
        // row 1. The minor table needs no row 9 and keeps an empty row 4 only to hold the place,
        // since those days go to the major table.
        var rewards = isMajorDay ? VIPLoyaltyRewardsMajor[day % 100 / 5] : VIPLoyaltyRewardsMinor[day % 10];
        var reward = rewards[vipLevel];
        return reward.ResourceName == ResourceUtility.DYNAMIC_FOLLOWERCRYSTAL
            ? new ChangeIntAddFollowerCrystal(reward.Amount)
            : new ChangeIntAdd(reward.ResourceName, reward.Amount);
    }

    /// <summary>The rewards of the five days that the day belongs to.</summary>
    public ResourceChange[] GetVIPFullCycleLoyalityRewards(int day, int vipLevel) =>
        [.. Enumerable.Range(day - day % 5, 5).Select(other => GetVIPDayLoyalityRewards(other, vipLevel))];

    public List<ResourceChange> GetTotalVIPRewards(int firstDay, int dayCount, int vipLevel)
    {
        // Besides giving an empty list, this guards the null-forgiving call below:
        // GetTotalBaseVIPRewards returns null for fewer than one day.
        if (dayCount <= 0) return [];
        // A negative first day moves to 0 without shortening the span: -3 with 5 days covers days
        // 0 to 4.
        var days = Enumerable.Range(Math.Max(0, firstDay), dayCount);
        return [.. days.Select(day => GetVIPDayLoyalityRewards(day, vipLevel)), .. GetTotalBaseVIPRewards(dayCount)!];
    }

    public ResourceChange[]? GetTotalBaseVIPRewards(int dayCount)
    {
        if (dayCount < 1) return null;
        // The loop overwrites Value, so it has to work on copies; multiplying the entries of the
        // shared set would raise the daily rewards with each call.
        var rewards = VIPBaseDailyRewardsChangeSet.CloneResources();
        foreach (var reward in rewards)
        {
            if (reward is not ChangeIntAdd add)
                throw new InvalidOperationException("Unhandled base vip reward type " + reward.GetType().FullName);
            // Seven days turn the 60 gems of one day into 420.
            add.Value *= dayCount;
        }
        return rewards;
    }

    static SimpleRewardData[] MinorShardRewards(string shard) =>
        PerVipLevel(shard, 5, 10, 30, 40, 100, 120, 140, 160, 270, 300, 330, 360);

    static SimpleRewardData[] MinorOreRewards() =>
        PerVipLevel("Ore", 50, 55, 60, 65, 70, 75, 80, 85, 90, 100, 110, 125);

    /// <summary>
    /// The position of an amount is the VIP level it belongs to, so callers pass one for each entry
    /// of VIPSpendLevel.
    /// </summary>
    static SimpleRewardData[] PerVipLevel(string resourceName, params int[] amounts) =>
        [.. amounts.Select(amount => new SimpleRewardData(resourceName, amount))];
}
