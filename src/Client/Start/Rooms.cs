namespace Ostrevan.Client;

/// <summary>What belongs to each room of the server's: who speaks with it, who answers the menus in it, and what they can ask in every
/// room.</summary>
public static class Rooms
{
    public static void Register()
    {
        Client.EnterRoomOfFeature = Enter;
        StructureController.CreateController = CreateController;
        RoomController.Events = new ControllerEventTable
        {
            GearEvents.Table, CollectableEvents.Table, InventoryScreenEvents.Table, HeroEvents.Table, ShopEvents.Table, SocialEvents.Table,
            AccountEvents.Table, HelpEvents.Table, StoryEvents.Table, SettingsEvents.Table, ClientEvents.Table, WorkshopEvents.Table,
        };
    }

    static ClientRoom? Enter(Client client, RoomType type, long id, Blob? joinData, Blob? refreshData) => type switch
    {
        RoomType.Anchor => new ClientRoom_Anchor(client, id, joinData, refreshData),
        RoomType.Quests => new ClientRoom_Quests(client, id, joinData, refreshData!),
        RoomType.Tavern => new ClientRoom_Tavern(client, id, refreshData!),
        RoomType.Mail => new ClientRoom_Mail(client, id, refreshData!),
        RoomType.Social => new ClientRoom_Social(client, id, refreshData!),
        RoomType.Hero => new ClientRoom_Hero(client, id, joinData, refreshData),
        RoomType.QuestPass => new ClientRoom_QuestPass(client, id, refreshData!),
        RoomType.Shop => new ClientRoom_Shop(client, id, refreshData!),
        RoomType.Event => new ClientRoom_Event(client, id, joinData, refreshData!),
        RoomType.PvP => new ClientRoom_PvP(client, id, refreshData!),
        RoomType.PvPQuickBattle => new ClientRoom_PvPQuickBattle(client, id, refreshData!),
        RoomType.PvPTourney => new ClientRoom_PvPTourney(client, id, joinData, refreshData!),
        RoomType.Season => new ClientRoom_Season(client, id, joinData, refreshData!),
        RoomType.Adventure => EnterAdventure(client, id, joinData, refreshData!),
        RoomType.Prologue => new ClientRoom_Prologue(client, id, refreshData!),
        _ => LiveEventLook.Find(type)?.Room(client, id, joinData, refreshData!),
    };

    static ClientRoom_Adventure EnterAdventure(Client client, long id, Blob? joinData, Blob refreshData) =>
        (AdventureModeType)refreshData.UnpackInt() switch
        {
            AdventureModeType.Regular => new ClientRoom_Adventure(client, id, joinData, refreshData),
            AdventureModeType.Event => new ClientRoom_AdventureEvent(client, id, joinData, refreshData),
            var mode => throw new InvalidOperationException($"No constructor room type for {mode}"),
        };

    /// <summary>None for a room that no screen of this client needs.</summary>
    static RoomController? CreateController(RoomType roomType) => roomType switch
    {
        RoomType.Login => new LoginRoomController(),
        RoomType.Anchor => new AnchorRoomController(),
        RoomType.Quests => new QuestsRoomController(),
        RoomType.Tavern => new TavernRoomController(),
        RoomType.Shop => new ShopRoomController(),
        RoomType.Mail => new MailRoomController(),
        RoomType.Social => new SocialRoomController(),
        RoomType.Party => new PartyRoomController(),
        RoomType.Hero => new HeroRoomController(),
        RoomType.QuestPass => new QuestPassRoomController(),
        RoomType.PvP => new PvPRoomController(),
        RoomType.PvPQuickBattle => new PvPQuickBattleRoomController(),
        RoomType.PvPTourney => new PvPTourneyRoomController(),
        RoomType.Season => new SeasonRoomController(),
        RoomType.Adventure => new AdventureRoomController(),
        RoomType.Event => new EventRoomController(),
        RoomType.Prologue => new PrologueRoomController(),
        RoomType.Friend => new FriendsRoomController(),
        _ => LiveEventLook.Find(roomType)?.Controller(),
    };
}
