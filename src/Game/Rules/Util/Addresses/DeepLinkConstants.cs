namespace Ostrevan;

/// <summary>Queries of numbered menus, tabs and data that open a place in the game.</summary>
public static class DeepLinkConstants
{
    public const string Adventure = "menu0=Adventure";
    public const string Anchor = "menu0=AnchorBase";
    public const string ArchiveLanding = "menu0=Battles&menu1=ArchiveLanding";
    public const string Battles = "menu0=Battles";
    public const string Challenges = "menu0=Battles&menu1=Challenges";
    public const string Chests = "menu0=AnchorBase";
    public const string Dungeon = "menu0=Battles&menu1=Dungeon";
    public const string Events = "menu0=Battles&menu1=Events";
    public const string Followers = "menu0=Tavern&tab0=Followers";
    public const string Friends = "menu0=Friends";
    public const string Inventory = "menu0=Inventory";
    public const string InventoryGear = "menu0=Inventory&data0=Gear";
    public const string InventorySpells = "menu0=Inventory&data0=Spell";
    public const string InventoryMinions = "menu0=Tavern&tab0=MinionVault";
    public const string Kingdom = "menu0=KingdomLanding&menu1=Kingdom";
    public const string KingdomOverview = "menu0=KingdomLanding&menu1=Kingdom&tab1=Overview";
    public const string KingdomDefense = "menu0=KingdomLanding&menu1=Kingdom&tab1=Defense";
    public const string KingdomDefenseExitEarly = "menu0=KingdomLanding&menu1=Kingdom&tab1=Defense&exitEarly1";
    public const string KingdomRoster = "menu0=KingdomLanding&menu1=Kingdom&tab1=Roster";
    public const string KingdomBazaar = "menu0=KingdomLanding&menu1=Kingdom&tab1=Bazaar";
    public const string Mail = "menu0=Mail";
    public const string MinionsMissions = "menu0=Tavern&tab0=MinionMissions";
    public const string Party = "menu0=Battles&menu1=Party";
    public const string QuestPass = "menu0=QuestPass";
    public const string Salvage = "menu0=Inventory";
    public const string Season = "menu0=Season";
    public const string SeasonBank = "menu0=Season&data0=Bank";
    public const string SeasonBattles = "menu0=Season&tab0=Battles";
    public const string SeasonPass = "menu0=Season&tab0=SeasonPass";
    public const string SeasonStory = "menu0=Season&tab0=Story";
    public const string Shop = "menu0=Shop";
    /// <summary>The id of the product.</summary>
    public const string LootTickets = "a5330005-b1da-4353-9cd9-6eabeefd869e";
    public const string ShopDungeonLootTickes = Shop + "&menu1=ShopItemList&tab1=OtherBundles&data1=" + LootTickets;
    public const string ShopSkirmishLootTickes = ShopDungeonLootTickes;
    public const string Skirmish = "menu0=Battles&menu1=Skirmish";
    public const string Story = "menu0=StoryMap";
    public const string Versus = "menu0=Battles&menu1=Versus";
    public const string VIP = "menu0=Shop&menu1=VIP";
    public const string HeroSelect = "menu0=SelectHero";

    public static string DungeonChapter(int chapterId) => $"{Dungeon}&data1={chapterId}";

    public static string Event(long eventId) => $"{Events}&data1={eventId}";

    public static string FlashOffer(int flashId) => $"menu0=FlashOffer&data0={flashId}";

    public static string FollowerDisplay(string followerId) => $"{Followers}&data0={followerId}";

    public static string HolidayEvent(int holidayId) => $"menu0=HolidayEvent&data0={holidayId}";

    public static string News(int newsId) => $"menu0=News&data0={newsId}";

    public static string ShopItemList(ShopMinorCategory category) => $"{Shop}&menu1=ShopItemList&tab1={category}";

    public static string Tourney(long tourneyId) => $"{Versus}&menu2=TourneySummary&data2={tourneyId}";

    public static string SeasonId(int seasonId) => $"{Season}&data0={seasonId}";

    public static string AdventureId(int adventureId) => $"{Adventure}&data0={adventureId}";
}
