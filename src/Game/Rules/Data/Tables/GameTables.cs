namespace Ostrevan;

/// <summary>One table of design records: the file that it is read from and what takes its text.</summary>
/// <param name="Create">Creates the table, if there is none yet.</param>
/// <param name="Add">Takes the text of the file and the name of its version.</param>
/// <param name="GetVersion">The version that the present records came from; empty when nobody named one.</param>
public sealed record GameTable(string Address, Action Create, Action<string?, string> Add, Func<string> GetVersion);

/// <summary>All tables, in the order in which they are loaded.</summary>
public static class GameTables
{
    public static readonly GameTable[] All =
    [
        Of("ItemData", () => new ItemDataManager(), ItemDataManager.AddItems),
        Of("ItemAbilityTableData", () => new ItemAbilityTableDataManager(), ItemAbilityTableDataManager.AddItems),
        Of("SpellData", () => new SpellDataManager(), SpellDataManager.AddSpells),
        Of("CharacterData", () => new CharacterDataManager(), CharacterDataManager.AddCharacters),
        Of("Battles", () => new BattleDataManager(), BattleDataManager.AddBattles),
        Of("DailyBattleData", () => new DailyBattleDataManager(), DailyBattleDataManager.AddDailyBattles),
        Of("DailyDealData", () => new DailyDealDataManager(), DailyDealDataManager.AddDailyDeals),
        Of("FreebieData", () => new FreebieDataManager(), FreebieDataManager.AddFreebies),
        Of("GearScoreData", () => new GearScoreDataManager(), GearScoreDataManager.AddGearScore),
        Of("Minigames", () => new MinigameDataManager(), MinigameDataManager.AddMinigames),
        Of("MinionData", () => new MinionDataManager(), MinionDataManager.AddMinions),
        Of("MissionData", () => new MissionDataManager(), MissionDataManager.AddMissions),
        Of("HuntData", () => new HuntDataManager(), HuntDataManager.Add),
        Of("SeasonData", () => new SeasonDataManager(), SeasonDataManager.Add),
        Of("EventAdventureData", () => new AdventureEventDataManager(), AdventureEventDataManager.AddAdventure),
        new(
            "GameData/EventArchiveData.json", () => new EventIdDataManager().Init(), EventIdDataManager.AddArchive,
            () => EventIdDataManager.Inst?.SortedDataHash.GetValueOrDefault(EventIdDataManager.ARCHIVE_GROUP) ?? ""),
        Of("EmojiPackData", () => new EmojiPackDataManager(), EmojiPackDataManager.Add),
        Of("StoryQuestData", () => new StoryQuestDataManager(), StoryQuestDataManager.AddQuests),
        Of("ConversationData", () => new ConversationDataManager(), ConversationDataManager.AddConversations),
        Of("ShopProductData", () => new ShopProductDataManager(), ShopProductDataManager.AddShopProduct),
        Of("CharacterStatBlockData", () => new CharacterStatBlockDataManager(), CharacterStatBlockDataManager.AddStatBlocks),
        new(
            "GameData/TaskData.json", () => new TaskDataManager().Init(),
            (text, version) => TaskDataManager.Inst!.AddData(text, version), () => TaskDataManager.Inst?.DataHash ?? ""),
        Of("HolidayEventData", () => new HolidayEventDataManager(), HolidayEventDataManager.Add),
    ];

    static GameTable Of<T>(string file, Func<DataManager<T>> create, Action<string?, string> add)
        where T : class, IGameData =>
        new(
            $"GameData/{file}.json",
            () =>
            {
                if (DataManager<T>.Inst == null) create().Init();
            },
            add,
            () => DataManager<T>.Inst?.DataHash ?? "");
}
