/*
 * Builds the game data tables that the whole test assembly shares, from JSON held in constants.
 * The test framework creates the class once as an assembly fixture; its constructor passes each
 * table and its text to Create, which initialises the table and then loads it. Records point to
 * each other by Id across the constants, and many are shaped for an edge case, such as a missing
 * field, a repeated value or a shared border. Changing one can therefore alter the result of tests
 * far away.
 */
using Ostrevan.Game.Tests;

[assembly: AssemblyFixture(typeof(SampleTables))]

namespace Ostrevan.Game.Tests;

/// <summary>Fills the tables with a few records of each kind before the first test. Nobody changes them: a test that
/// needs other records builds its own, or runs alone (see <see cref="GameServicesCollection"/>).</summary>
public sealed class SampleTables
{
    /// <summary>
    /// The calls do not follow the references: items name the ability tables 600000 and 600001,
    /// which are loaded after them.
    /// </summary>
    public SampleTables()
    {
        Create(new CharacterStatBlockDataManager(), StatBlocks);
        Create(new ItemDataManager(), Items);
        Create(new ItemAbilityTableDataManager(), ItemAttributes);
        Create(new SpellDataManager(), Spells);
        Create(new CharacterDataManager(), Characters);
        Create(new HolidayEventDataManager(), HolidayEvents);
        Create(new DailyDealDataManager(), DailyDeals);
        Create(new MinionDataManager(), Minions);
        Create(new StoryQuestDataManager(), Chapters);
        Create(new GearScoreDataManager(), BattleLevels);
        Create(new MissionDataManager(), Missions);
        Create(new HuntDataManager(), Hunts);
    }

    /// <summary>
    /// Keeps no reference to the table: after Init it is reached through DataManager&lt;T&gt;.Inst.
    /// T follows from the manager passed in, so a call needs no type argument.
    /// </summary>
    static void Create<T>(DataManager<T> table, string json) where T : class, IGameData
    {
        table.Init();
        table.AddData(json, "sample");
    }

    /// <summary>
    /// The lists differ in length on purpose of lookup by position: Power has three values,
    /// Vitality one. Block 110001 serves all the items and spell 200001, while no other table here
    /// names 110000.
    /// </summary>
    const string StatBlocks = """
        [
          { "Id": 110000, "Stats": { "Power": [10, 20, 30], "Vitality": [100], "Masteries": [5],
                                     "PrimaryMasteries": [8] } },
          { "Id": 110001, "Stats": { "Damage": [4, 5], "Armor": [7], "CriticalHitChance": [2.5] } }
        ]
        """;

    /// <summary>
    /// The Guard set has seven pieces of seven types, 300001 to 300007. The Royal set is two rings,
    /// of which only 300008 has a release date. The weapons differ in their abilities: 300000 has
    /// one unique ability, 300010 has two of equal weight and one ability table, and 300011 has two
    /// tables and no unique ability.
    /// </summary>
    const string Items = """
        [
          { "Id": 300000, "FileBase": "Blade", "Type": "Weapon", "StatBlockId": 110001,
            "WeaponType": "Broadsword", "DamageTypes": 8, "UniqueAbility": [{ "Weight": 1, "Data": "Cleave" }] },
          { "Id": 300001, "FileBase": "Mail", "Type": "Chestpiece", "StatBlockId": 110001, "GearSet": "Guard" },
          { "Id": 300002, "FileBase": "Breeches", "Type": "Pants", "StatBlockId": 110001, "GearSet": "Guard" },
          { "Id": 300003, "FileBase": "Greaves", "Type": "Boots", "StatBlockId": 110001, "GearSet": "Guard" },
          { "Id": 300004, "FileBase": "Gauntlets", "Type": "Gloves", "StatBlockId": 110001, "GearSet": "Guard" },
          { "Id": 300005, "FileBase": "Pauldrons", "Type": "Shoulderplates", "StatBlockId": 110001, "GearSet": "Guard" },
          { "Id": 300006, "FileBase": "Helmet", "Type": "Helm", "StatBlockId": 110001, "GearSet": "Guard" },
          { "Id": 300007, "FileBase": "Chain", "Type": "Necklace", "StatBlockId": 110001, "GearSet": "Guard" },
          { "Id": 300008, "FileBase": "Signet", "Type": "Ring", "StatBlockId": 110001, "GearSet": "Royal", "ReleaseDate": 500 },
          { "Id": 300009, "FileBase": "Band", "Type": "Ring", "StatBlockId": 110001, "GearSet": "Royal" },
          { "Id": 300010, "FileBase": "Bow", "Type": "Weapon", "StatBlockId": 110001, "WeaponType": "Bow",
            "SecondaryAbilities": [600000],
            "UniqueAbility": [{ "Weight": 1, "Data": "Volley" }, { "Weight": 1, "Data": "Snare" }] },
          { "Id": 300011, "FileBase": "Spear", "Type": "Weapon", "StatBlockId": 110001, "WeaponType": "Spear",
            "SecondaryAbilities": [600000, 600001] }
        ]
        """;

    /// <summary>
    /// Masteries_00 stands in both tables. An item that uses both, like 300011, meets seven entries
    /// but only six different names.
    /// </summary>
    const string ItemAttributes = """
        [
          { "Id": 600000,
            "ItemAbilityTable": [
              { "Weight": 1, "Data": "Power" }, { "Weight": 1, "Data": "Vitality" },
              { "Weight": 1, "Data": "Masteries_00" }, { "Weight": 1, "Data": "Speed" },
              { "Weight": 1, "Data": "Masteries_01" }
            ] },
          { "Id": 600001,
            "ItemAbilityTable": [{ "Weight": 1, "Data": "Armor" }, { "Weight": 1, "Data": "Masteries_00" }] }
        ]
        """;

    /// <summary>
    /// Two spells are Blue, one is Red and one is Combo, so a filter by mana source has something
    /// to keep and something to drop. Only 200001 has a stat block, and only 200000 has more than
    /// one cost.
    /// </summary>
    const string Spells = """
        [
          { "Id": 200000, "ManaSource": "Blue", "ManaCost": [10, 12, 15], "LuaFileBaseAddress": "Spells/Frost.lua" },
          { "Id": 200001, "ManaSource": "Blue", "ManaCost": [8], "StatBlockId": 110001,
            "LuaFileBaseAddress": "Spells/Sleet.lua" },
          { "Id": 200002, "ManaSource": "Red", "ManaCost": [9], "LuaFileBaseAddress": "Spells/Ember.lua" },
          { "Id": 200003, "ManaSource": "Combo", "ManaCost": [5], "LuaFileBaseAddress": "Spells/Storm.lua" }
        ]
        """;

    /// <summary>
    /// The spider's levels are out of order in the text: sorted, they read 1, 5, 10, 12 with spells
    /// 200000, 200001, 200002, 200000. Spell 200000 comes twice, so spells do not identify a level.
    /// Id 0 is a real character, and the wolf has nothing beyond its Id and FileBase.
    /// </summary>
    const string Characters = """
        [
          { "Id": 0, "FileBase": "Paladin", "Profession": "Paladin", "Gender": "Female", "ElementAffinity": "Light" },
          { "Id": 1, "FileBase": "Shaman", "Profession": "Shaman", "Gender": "Male", "ReleaseDate": 1000 },
          { "Id": 100000, "FileBase": "Spider", "TypeTags": ["Spider", "Boss"], "Phobia": 0,
            "Progress_SpellIds": { "10": 200002, "1": 200000, "5": 200001, "12": 200000 },
            "Progress_UltimateSpellIds": { "20": 200000, "1": 200003 } },
          { "Id": 100001, "FileBase": "Wolf" }
        ]
        """;

    /// <summary>
    /// The owl's might spans 10 to 60, while its speed has the same minimum and maximum, a range of
    /// width zero. The toad leaves out spell, element and both ranges.
    /// </summary>
    const string Minions = """
        [
          { "Id": 500000, "FileBase": "Owl", "SpellId": 200002, "Element": "Poison",
            "ProgressMight": { "Min": 10, "Max": 60 }, "ProgressSpeed": { "Min": 20, "Max": 20 } },
          { "Id": 500001, "FileBase": "Toad" }
        ]
        """;

    /// <summary>
    /// The main chain runs 700000, 700001, 700002, 700003 and ends where NextChapterId is missing.
    /// Side chapters 700004 and 700005 hang on the second and third link and repeat their
    /// ChapterIndex, so an index alone does not name one chapter. The first chapter has neither
    /// index nor parts. Each step from 800000 to 800006 occurs once, so a step leads back to a
    /// single chapter.
    /// </summary>
    const string Chapters = """
        [
          { "Id": 700000, "NextChapterId": 700001 },
          { "Id": 700001, "NextChapterId": 700002, "ChapterIndex": 1, "SideQuestChapters": [700004],
            "Parts": [{ "Steps": [800000, 800001] }, { "Steps": [800002] }] },
          { "Id": 700002, "NextChapterId": 700003, "ChapterIndex": 2, "SideQuestChapters": [700005],
            "Parts": [{ "Steps": [800003] }] },
          { "Id": 700003, "ChapterIndex": 3, "Parts": [{ "Steps": [800004] }] },
          { "Id": 700004, "ChapterIndex": 1, "FollowerFileBase": "Bard", "Parts": [{ "Steps": [800005] }] },
          { "Id": 700005, "ChapterIndex": 2, "FollowerFileBase": "Guard", "Parts": [{ "Steps": [800006] }] }
        ]
        """;

    /// <summary>
    /// Tasks and reward recipes are lists of equal length, three each.
    /// </summary>
    const string HolidayEvents = """
        [
          { "Id": 40, "TaskIds": ["Light", "Gifts", "Feast"], "RewardRecipeIds": ["Candle", "Ribbon", "Cake"] }
        ]
        """;

    const string DailyDeals = """
        [
          { "Id": 1000, "Type": "Gear", "Reward": "Armor3", "Amount": 1, "CurrencyType": "Gem", "CurrencyCost": 20 }
        ]
        """;

    /// <summary>
    /// Level 20 has two records, and score 300 lies in both: it ends 201 to 300 and begins 300 to
    /// 400. Levels 11 to 19 and 21 have no record, and only level 10 lists enemy and dungeon
    /// levels, three of one and two of the other.
    /// </summary>
    const string BattleLevels = """
        [
          { "Level": 10, "GearScoreMin": 100, "GearScoreMax": 200, "EnemyLevels": [10, 12, 15],
            "DungeonLevels": [11, 14] },
          { "Level": 20, "GearScoreMin": 201, "GearScoreMax": 300 },
          { "Level": 20, "GearScoreMin": 300, "GearScoreMax": 400 },
          { "Level": 22, "GearScoreMin": 401, "GearScoreMax": 500 }
        ]
        """;

    /// <summary>
    /// Id 40 is also the Id of the holiday event; Ids need to differ only within a table. No hunt
    /// has chapter index 2.
    /// </summary>
    const string Hunts = """[{ "Id": 40, "ChapterIndex": 1 }, { "Id": 41, "ChapterIndex": 3 }]""";

    /// <summary>
    /// Missions carry a Name and no Id. The outer lists are read by rarity: Errand covers two and
    /// has no bonus at the second, while Patrol covers five, has no reward at the first and two at
    /// the last. Speed is both a primary and a secondary stat of Patrol.
    /// </summary>
    const string Missions = """
        [
          { "Name": "Errand", "RewardRecipesPerRarity": [["Coins"], ["Coins"]],
            "BonusRewardRecipesPerRarity": [["Gems"], []] },
          { "Name": "Patrol", "PrimaryStats": ["Speed"], "SecondaryStats": ["Might", "Speed", "Cunning"],
            "Elements": ["Fire", "Dark"],
            "RewardRecipesPerRarity": [[], ["Coins"], ["Coins"], ["Coins"], ["Coins", "Gems"]],
            "BonusRewardRecipesPerRarity": [["Gems"], ["Gems"], ["Gems"], ["Lost"], ["Gems"]] }
        ]
        """;
}
