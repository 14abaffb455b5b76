namespace Ostrevan.Client;

/// <summary>Where links may lead an account.</summary>
static class DeepLinkAccess
{
    /// <param name="before">The menu from which it opens.</param>
    /// <param name="exitsEarly">The link is content to end before this part.</param>
    /// <exception cref="ArgumentException">There is no such menu.</exception>
    public static bool CanOpen(in DeepLinkPart part, DeepLinkMenu before, bool exitsEarly, Member member, long date)
    {
        if (part.Menu == DeepLinkMenu.None) throw new ArgumentException("Can't deeplink to None");
        if (!Enum.IsDefined(part.Menu))
        {
            Debug.LogError($"Unhandled Deeplink: {(int)part.Menu}");
            return false;
        }
        return part.Menu switch
        {
            DeepLinkMenu.Adventure => member.HasUnlockedAdventureEvents(),
            DeepLinkMenu.ArchiveLanding or DeepLinkMenu.Season => member.HasUnlockedSeasons(),
            DeepLinkMenu.Challenges => member.HasUnlockedBattles(),
            DeepLinkMenu.Skirmish => member.CanChoose(BattleData.Type.Skirmish),
            DeepLinkMenu.Dungeon => int.TryParse(part.Data, out var chapter)
                ? member.HasUnlockedDungeonByChapterId(chapter) : member.CanChoose(BattleData.Type.Dungeon),
            DeepLinkMenu.Events => member.HasUnlockedLiveEvents(),
            DeepLinkMenu.FlashOffer => FindOffer(part, member) is { RemainingPurchases: >= 1 } offer && offer.IsActive(date),
            DeepLinkMenu.Friends or DeepLinkMenu.KingdomLanding or DeepLinkMenu.Party => member.HasUnlockedSocial(),
            DeepLinkMenu.HolidayEvent => member.HasUnlockedHolidayEvents() && IsHoliday(part.Data, date),
            DeepLinkMenu.Kingdom => before == DeepLinkMenu.KingdomLanding && exitsEarly || member.IsInKingdom && member.HasUnlockedSocial(),
            DeepLinkMenu.QuestPass => member.HasUnlockedQuestPass(),
            DeepLinkMenu.ShopItemList => part.Tab != null,
            DeepLinkMenu.StoryMap =>
                (member.GetActiveHero()?.GetHighestCompletedChapterIndex() ?? 0) < StoryQuestDataManager.GetLastChapterIndex(),
            DeepLinkMenu.Tavern => part.Tab != DeepLinkPart.FindTab(DeepLinkMenu.Tavern, "Followers") || part.Data == ""
                || HasFollower(member, part.Data),
            DeepLinkMenu.TourneySummary => before == DeepLinkMenu.Versus && long.TryParse(part.Data, out _),
            DeepLinkMenu.Versus => member.HasUnlockedVersus(),
            _ => true,
        };
    }

    public static OfferResource? FindOffer(DeepLinkPart part, Member member) =>
        int.TryParse(part.Data, out var id) ? member.GetOfferByOfferId(id) : null;

    static bool IsHoliday(string data, long date) =>
        int.TryParse(data, out var id) && HolidayEventDataManager.GetActiveHolidayEvents(date)?.Any(holiday => holiday.Id == id) == true;

    static bool HasFollower(Member member, string role) =>
        ResourceCache.IsFollowerRole(role) && member.HasFollower(ResourceCache.TypeHash[role]);
}
