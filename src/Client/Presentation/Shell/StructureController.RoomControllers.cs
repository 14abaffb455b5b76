namespace Ostrevan.Client;

public sealed partial class StructureController
{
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
        RoomType.EventSiege => new EventSiegeRoomController(),
        RoomType.EventDungeon => new EventDungeonRoomController(),
        RoomType.EventKingdomRaid => new EventKingdomRaidRoomController(),
        RoomType.Prologue => new PrologueRoomController(),
        _ => null,
    };
}
