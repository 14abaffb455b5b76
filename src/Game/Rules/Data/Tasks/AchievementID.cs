namespace Ostrevan;

/// <summary>The achievements of the platforms.</summary>
public enum AchievementID
{
    None = -1,
    Own_Hero_1 = 0,
    Story_Chapter_1 = 1,
    Story_Chapter_5 = 2,
    Story_Chapter_10 = 3,
    Story_Chapter_15 = 4,
    Own_Hero_Level_10 = 5,
    Own_Hero_Level_25 = 6,
    Own_Hero_Level_50 = 7,
    Side_Quest_1 = 8,
    Follower_Level_10 = 9,
    Gear_Unique_50 = 10,
    Gear_Level_10 = 11,
    Gear_Level_50 = 12,
    Spell_Unique_10 = 13,
    Spell_Level_10 = 14,
    Minion_Unique_25 = 15,
    Minion_Level_10 = 16,
    Armor_Bonus_2 = 17,
    Armor_Bonus_6 = 18,
    Join_Kingdom = 19,
    Win_CoOp_1 = 20,
    Win_Skirmish_5 = 21,
    Win_Dungeon_5 = 22,
    Win_PvP_5 = 23,
    Kill_Enemy_Event_10 = 24,
    Kill_Enemy_Dragon_100 = 25,
    Count = 26,
}
