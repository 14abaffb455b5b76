namespace Ostrevan.Client;

/// <summary>What a link can lead to. Links name these, or give their numbers.</summary>
public enum DeepLinkMenu
{
    None = -1, Adventure, AnchorBase, ArchiveLanding, Battles, Challenges, Dungeon, Events, FlashOffer, Friends, HolidayEvent, Inventory, Kingdom,
    KingdomLanding, Mail, News, Party, QuestPass, Season, Shop, ShopItemList, Skirmish, StoryMap, Tavern, TourneySummary, Versus, VIP, SelectHero,
}

/// <summary>One menu of a link.</summary>
/// <param name="Data">What to show there; each menu reads it in its own way.</param>
public readonly record struct DeepLinkPart(DeepLinkMenu Menu, string Data)
{
    public string Address => Menu switch
    {
        DeepLinkMenu.Inventory => "Inventory/PF_Menu_Inventory",
        DeepLinkMenu.QuestPass => "QuestPass/PF_Menu_QuestPass",
        _ => "PF_Menu_" + Menu,
    };

    /// <summary>Opens over what the player is at. The others begin at home.</summary>
    public bool IsAside => Menu is DeepLinkMenu.FlashOffer or DeepLinkMenu.Friends or DeepLinkMenu.Mail or DeepLinkMenu.News;
}
