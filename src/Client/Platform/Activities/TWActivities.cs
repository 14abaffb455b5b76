using static Ostrevan.Client.ActivityID;
using static Ostrevan.Client.ActivityItem.Category;

namespace Ostrevan.Client;

/// <summary>The activities of the game, in the order of their ids.</summary>
public static class TWActivities
{
    const int MostChapters = ActivityID.Count - Complete_Story_Chapter_01;

    public static ActivityItem[] GetActivities() =>
    [
        new(Complete_Story_Mode, "[STORY]", Progress, DeepLinkConstants.Story, alwaysDisplayed: true),
        new(Complete_Season, "[SEASON]", Progress, DeepLinkConstants.SeasonStory),
        new(Available_Season_Archive, "[ARCHIVE]", OpenEnded, DeepLinkConstants.ArchiveLanding),
        new(Available_Adventure, "[ADVENTURE]", OpenEnded, DeepLinkConstants.Adventure),
        new(Available_Versus, "[VERSUS]", OpenEnded, DeepLinkConstants.Versus),
        new(Available_Dungeon, "[DUNGEONS]", OpenEnded, DeepLinkConstants.Dungeon),
        new(Available_Skirmish, "[SKIRMISHES]", OpenEnded, DeepLinkConstants.Skirmish),
        new(Available_Challenge, "[CHALLENGES]", OpenEnded, DeepLinkConstants.Challenges),
        new(Available_Kingdom_Defense, "[KINGDOMDEFENSE]", OpenEnded, DeepLinkConstants.KingdomDefense),
        .. Enumerable.Range(0, MostChapters)
            .Select(chapter => new ActivityItem(Complete_Story_Chapter_01 + chapter, "[STORY]", Progress, DeepLinkConstants.Story)),
    ];
}
