using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Ostrevan.Game.Tests.Content;

/// <summary>All that authors have written.</summary>
sealed class AuthoredContent
{
    readonly ContentFolder folder;

    public AuthoredContent() => folder = new ContentFolder(Faults);

    public List<Fault> Faults { get; } = [];
    public References Known => field ??= new References(this);

    public GameVariables Variables =>
        field ??= GameVariables.Read(ContentFiles.Read(AssetAddressConstants.VariableDataJsonAddress));

    /// <summary>The English texts by their keys.</summary>
    public Dictionary<string, string> Texts =>
        field ??= folder.Json<Dictionary<string, string>>("Localization/Tarnwyrd_Core_enUS.json") ?? [];

    public Table<CharacterData> Characters =>
        field ??= folder.Table<CharacterData>("GameData/CharacterData", row => $"{row.Id} {row.FileBase}");

    public Table<CharacterStatBlock> StatBlocks =>
        field ??= folder.Table<CharacterStatBlock>("GameData/CharacterStatBlockData", ById);

    public Table<WeaponData> Items =>
        field ??= folder.Table<WeaponData>("GameData/ItemData", row => $"{row.Id} {row.FileBase}");

    public Table<ItemAbilityTableData> ItemAttributes =>
        field ??= folder.Table<ItemAbilityTableData>("GameData/ItemAbilityTableData", ById);

    public Table<SpellData> Spells => field ??= folder.Table<SpellData>("GameData/SpellData", ById);

    public Table<MinionData> Minions =>
        field ??= folder.Table<MinionData>("GameData/MinionData", row => $"{row.Id} {row.FileBase}");

    public Table<GearScoreData> BattleLevels =>
        field ??= folder.Table<GearScoreData>("GameData/GearScoreData", row => Text($"level {row.Level}"));

    public Table<BattleData> Battles => field ??= folder.Table<BattleData>("GameData/Battles", ById);
    public Table<DailyBattleData> DailyBattles =>
        field ??= folder.Table<DailyBattleData>("GameData/DailyBattleData", ById);
    public Table<HuntData> Hunts => field ??= folder.Table<HuntData>("GameData/HuntData", ById);
    public Table<MinigameData> Minigames => field ??= folder.Table<MinigameData>("GameData/Minigames", ById);
    public Table<ChapterQuestData> Chapters =>
        field ??= folder.Table<ChapterQuestData>("GameData/StoryQuestData", ById);

    public Table<ConversationData> Conversations =>
        field ??= folder.Table<ConversationData>("GameData/ConversationData", row => $"{row.Id} {row.FileBase}");

    public Table<MissionData> Missions => field ??= folder.Table<MissionData>("GameData/MissionData", row => row.Name!);
    public Table<DailyDealData> DailyDeals =>
        field ??= folder.Table<DailyDealData>("GameData/DailyDealData", row => $"{row.Id} ({row})");
    public Table<ShopProductData> ShopProducts =>
        field ??= folder.Table<ShopProductData>("GameData/ShopProductData", row => row.TitleTag ?? row.Id!);
    public Table<FreebieData> Freebies => field ??= folder.Table<FreebieData>("GameData/FreebieData", ById);
    public Table<SeasonData> Seasons =>
        field ??= folder.Table<SeasonData>("GameData/SeasonData", row => $"{row.Id} {row.FileBase}");
    public Table<HolidayEventData> Holidays =>
        field ??= folder.Table<HolidayEventData>("GameData/HolidayEventData", ById);
    public Table<AdventureEventData> AdventureEvents =>
        field ??= folder.Table<AdventureEventData>("GameData/EventAdventureData", ById);
    public Table<EventIdData> ArchiveEvents =>
        field ??= folder.Table<EventIdData>("GameData/EventArchiveData", row => Text($"from {row.StartDate}"));
    public Table<EmojiPackData> EmojiPacks =>
        field ??= folder.Table<EmojiPackData>("GameData/EmojiPackData", row => $"{row.Id} {row.FileBase}");

    public Table<TaskData> Tasks => field ??= new(
        "GameData/TaskData.json",
        [.. (folder.Json<Dictionary<string, WeightedData<TaskData>[]>>("GameData/TaskData.json") ?? [])
            .SelectMany(context => context.Value, (_, task) => task.Data)],
        row => row.Id!);

    public Table<AdventureData> Adventures => field ??= new(
        "Adventure",
        [.. ContentFolder.Names("Adventure", ".json")
            .Select(name => folder.Json<AdventureData>($"Adventure/{name}.json")).OfType<AdventureData>()],
        ById);

    public Table<LiveEventData> LiveEvents =>
        field ??= folder.Table<LiveEventData>("Server/LiveEvents", row => row.Name!);
    public Table<PvPTourneyData> Tourneys =>
        field ??= folder.Table<PvPTourneyData>("Server/Tourneys", row => Text($"{row.TourneyId} {row.Name}"));
    public Table<NewsData> News => field ??= folder.Table<NewsData>("Server/News", row => row.UniqueIdentifier!);
    public Table<InterstitialData> Interstitials =>
        field ??= folder.Table<InterstitialData>("Server/Interstitials", row => row.UniqueIdentifier!);
    public Table<JObject> Kingdoms => field ??= folder.Table<JObject>("Server/Kingdoms", row => $"{row["Name"]}");

    public Table<ResourceRecipe> Recipes => field ??= new(
        "Recipes",
        [.. ContentFolder.Names("Recipes", ".recipes").SelectMany(name => folder.Recipes($"Recipes/{name}.recipes"))],
        row => row.Name);

    public JObject[] LinesOf(ConversationData conversation) =>
        folder.Json<Dictionary<string, JObject[]>>(AssetAddressConstants.ConversationText(conversation.Id))
            ?.GetValueOrDefault("Data") ?? [];

    /// <summary>Goes through the records of a table, each with what follows its references.</summary>
    public IEnumerable<(T Row, RecordCheck Check)> Each<T>(Table<T> table) =>
        table.Rows.Select(row => (row, new RecordCheck(Faults, table.File, table.NameOf(row))));

    public static string Text(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);

    static string ById(IGameData row) => Text($"{row.GetId()}");
}
