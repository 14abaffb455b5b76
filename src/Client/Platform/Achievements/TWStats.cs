namespace Ostrevan.Client;

/// <summary>What the platform counts for the player.</summary>
public static class TWStats
{
    public enum StatID
    {
        Heroes_Owned, Story_Chapter, Hero_Level_Above_Level_10, Hero_Level_Above_Level_25, Hero_Level_Above_Level_50, Side_Quests_Complete,
        Follower_Above_Level_10, Gear_Unique, Gear_Above_Level_10, Gear_Above_Level_50, Spell_Unique, Spell_Above_Level_10, Minion_Unique,
        Minion_Above_Level_10, Armor_Set_Bonus, Kingdom_Joined, Win_CoOp, Win_Skirmish, Win_Dungeon, Win_PvP, Kill_Enemy_Event,
        Kill_Enemy_Dragon, Count,
    }

    public static UserStat[] GetStats() =>
        [.. Enumerable.Range(0, (int)StatID.Count).Select(id => new UserStat($"{(StatID)id}", isInt: true))];
}
