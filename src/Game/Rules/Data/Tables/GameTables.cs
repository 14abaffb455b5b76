using static Ostrevan.AssetAddressConstants;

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
        Of(ItemDataJsonAddress, () => new ItemDataManager(), ItemDataManager.AddItems),
        Of(ItemAbilityTableDataJsonAddress, () => new ItemAbilityTableDataManager(), ItemAbilityTableDataManager.AddItems),
        Of(SpellDataJsonAddress, () => new SpellDataManager(), SpellDataManager.AddSpells),
        Of(CharacterDataJsonAddress, () => new CharacterDataManager(), CharacterDataManager.AddCharacters),
        Of(BattleDataJsonAddress, () => new BattleDataManager(), BattleDataManager.AddBattles),
        Of(DailyBattleDataJsonAddress, () => new DailyBattleDataManager(), DailyBattleDataManager.AddDailyBattles),
        Of(DailyDealDataJsonAddress, () => new DailyDealDataManager(), DailyDealDataManager.AddDailyDeals),
        Of(FreebieDataJsonAddress, () => new FreebieDataManager(), FreebieDataManager.AddFreebies),
        Of(GearScoreDataJsonAddress, () => new GearScoreDataManager(), GearScoreDataManager.AddGearScore),
        new(MeasuredScores.DataAddress, () => { }, MeasuredScores.Add, () => MeasuredScores.Inst.DataHash),
        Of(MinigameDataJsonAddress, () => new MinigameDataManager(), MinigameDataManager.AddMinigames),
        Of(MinionDataJsonAddress, () => new MinionDataManager(), MinionDataManager.AddMinions),
        Of(MissionDataJsonAddress, () => new MissionDataManager(), MissionDataManager.AddMissions),
        Of(HuntDataJsonAddress, () => new HuntDataManager(), HuntDataManager.Add),
        Of(SeasonDataJsonAddress, () => new SeasonDataManager(), SeasonDataManager.Add),
        Of(EventAdventureDataJsonAddress, () => new AdventureEventDataManager(), AdventureEventDataManager.AddAdventure),
        new(
            EventArchiveDataJsonAddress, () => new EventIdDataManager().Init(), EventIdDataManager.AddArchive,
            () => EventIdDataManager.Inst?.SortedDataHash.GetValueOrDefault(EventIdDataManager.ARCHIVE_GROUP) ?? ""),
        Of(EmojiPackDataJsonAddress, () => new EmojiPackDataManager(), EmojiPackDataManager.Add),
        Of(StoryQuestDataJsonAddress, () => new StoryQuestDataManager(), StoryQuestDataManager.AddQuests),
        Of(ConversationDataJsonAddress, () => new ConversationDataManager(), ConversationDataManager.AddConversations),
        Of(AssetAddressConstants.ShopProductData, () => new ShopProductDataManager(), ShopProductDataManager.AddShopProduct),
        Of(CharacterStatBlockDataJsonAddress, () => new CharacterStatBlockDataManager(), CharacterStatBlockDataManager.AddStatBlocks),
        new(
            TaskDataManager.DataAddress, () => new TaskDataManager().Init(),
            (text, version) => TaskDataManager.Inst!.AddData(text, version), () => TaskDataManager.Inst?.DataHash ?? ""),
        Of(HolidayEventDataManager.DataAddress, () => new HolidayEventDataManager(), HolidayEventDataManager.Add),
    ];

    static GameTable Of<T>(string address, Func<DataManager<T>> create, Action<string?, string> add)
        where T : class, IGameData =>
        new(
            address,
            () =>
            {
                if (DataManager<T>.Inst == null) create().Init();
            },
            add,
            () => DataManager<T>.Inst?.DataHash ?? "");
}
