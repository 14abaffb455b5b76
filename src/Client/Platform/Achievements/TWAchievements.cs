using static Ostrevan.Client.TWStats.StatID;

namespace Ostrevan.Client;

/// <summary>The achievements of the game, in the order of <see cref="AchievementID"/>. Each has the number at which its task
/// ends.</summary>
public static class TWAchievements
{
    static readonly (string Title, int Threshold, TWStats.StatID Stat)[] data =
    [
        ("A Hero Emerges", 1, Heroes_Owned),
        ("Dragonguard", 1, Story_Chapter),
        ("Councillor of Scales", 1, Story_Chapter),
        ("Lighthouse Keeper", 1, Story_Chapter),
        ("The Final Chapter", 1, Story_Chapter),
        ("Primed and Ready", 10, Hero_Level_Above_Level_10),
        ("Armed and Dangerous", 25, Hero_Level_Above_Level_25),
        ("High and Mighty", 50, Hero_Level_Above_Level_50),
        ("Helping Hand", 1, Side_Quests_Complete),
        ("Powerful Friends", 10, Follower_Above_Level_10),
        ("Hoarder", 50, Gear_Unique),
        ("Fine Craftsmanship", 1, Gear_Above_Level_10),
        ("Forgemaster", 1, Gear_Above_Level_50),
        ("Spellbook", 10, Spell_Unique),
        ("Scribe", 1, Spell_Above_Level_10),
        ("Pet Collector", 20, Minion_Unique),
        ("Pet Whisperer", 1, Minion_Above_Level_10),
        ("Armored Up", 2, Armor_Set_Bonus),
        ("Full Plate Armor", 6, Armor_Set_Bonus),
        ("Citizen", 1, Kingdom_Joined),
        ("Party Animal", 1, Win_CoOp),
        ("Skirmisher", 5, Win_Skirmish),
        ("Delved Too Deep", 5, Win_Dungeon),
        ("Gladiator", 5, Win_PvP),
        ("The Main Event", 10, Kill_Enemy_Event),
        ("Dragonslayer", 100, Kill_Enemy_Dragon),
    ];

    public static BaseAchievement[] GetAchievements()
    {
        var stats = TWStats.GetStats();
        return [.. data.Select((row, index) => new BaseAchievement(
            index, $"{(AchievementID)index}", row.Title, stats[(int)row.Stat],
            new AchievementCondition(AchievementCondition.Type.Max, row.Threshold)))];
    }
}
