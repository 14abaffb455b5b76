namespace Ostrevan.Client;

/// <summary>What a link can lead to. Links name these, or give their numbers.</summary>
public enum DeepLinkMenu
{
    None = -1, Adventure, AnchorBase, ArchiveLanding, Battles, Challenges, Dungeon, Events, FlashOffer, Friends,
    HolidayEvent, Inventory, Kingdom, KingdomLanding, Mail, News, Party, QuestPass, Season, Shop, ShopItemList, Skirmish, StoryMap, Tavern,
    TourneySummary, Versus, VIP, SelectHero,
}
