namespace Ostrevan;

/// <summary>The places on the server that a player can be in.</summary>
public enum RoomType
{
    Chat = ReltorRoomType.Chat,
    None = ReltorRoomType.None,
    Login = 1,
    Anchor = 2,
    Hero = 3,
    Instance = 4,
    Tavern = 5,
    Quests = 6,
    Mail = 7,
    Social = 8,
    PvP = 9,
    Shop = 10,
    PvPQuickBattle = 11,
    PvPTourney = 12,
    Prologue = 13,
    Party = 14,
    Friend = 15,
    Event = 16,
    EventSiege = 17,
    EventDungeon = 18,
    EventKingdomRaid = 19,
    QuestPass = 20,
    Season = 21,
    Adventure = 22,
    Archive = 23,
    MinigameInstance = 24,
}
