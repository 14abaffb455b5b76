using static Ostrevan.Client.ActivityID;
using static Ostrevan.Client.ActivityItem.Category;

namespace Ostrevan.Client;

/// <summary>The activities of the game, in the order of their ids.</summary>
public static class TWActivities
{
    const int Chapters = 15, SeasonChapters = 3, Parts = 10;

    static readonly string[] chapterNames =
    [
        "The Dragonguard", "Border Patrol", "Dragon's Denial", "The Clockwork Halls", "The Council of Scales",
        "Dragon's Rage", "Over the Border", "Walking with Giants", "Dragon's Bargain", "Into the Maze", "Destiny Dawning",
        "Dragon's Sadness", "Isle of the Moon", "Towards Death", "Dragon's Destiny",
    ];

    public static ActivityItem[] GetActivities() =>
    [
        new(Complete_Story_Mode, "Main Story", Progress, DeepLinkConstants.Story,
            GetSteps(Complete_Story_Mode, Chapters, "Complete Chapter"), alwaysDisplayed: true),
        new(Complete_Season, "Season Story", Progress, DeepLinkConstants.SeasonStory,
            GetSteps(Complete_Season, SeasonChapters, "Complete Season Chapter"), alwaysDisplayed: false),
        GetMode(Available_Season_Archive, "Season Archive Mode", DeepLinkConstants.ArchiveLanding),
        GetMode(Available_Adventure, "Adventure Mode", DeepLinkConstants.Adventure),
        GetMode(Available_Versus, "Versus Mode", DeepLinkConstants.Versus),
        GetMode(Available_Dungeon, "Dungeon Mode", DeepLinkConstants.Dungeon),
        GetMode(Available_Skirmish, "Skirmish Mode", DeepLinkConstants.Skirmish),
        GetMode(Available_Challenge, "Challenge Mode", DeepLinkConstants.Challenges),
        GetMode(Available_Kingdom_Defense, "Kingdom Defense Mode", DeepLinkConstants.KingdomDefense),
        .. chapterNames.Select((name, index) => GetChapter(Complete_Story_Chapter_01 + index, name)),
    ];

    static ActivityItem GetMode(ActivityID id, string name, string deepLink) =>
        new(id, name, OpenEnded, deepLink, null, alwaysDisplayed: false);

    static ActivityItem GetChapter(ActivityID id, string name) =>
        new(id, name, Progress, DeepLinkConstants.Story, GetParts(id), alwaysDisplayed: false);

    static ActivitySubItem[] GetSteps(ActivityID id, int count, string task) =>
        [.. Enumerable.Range(1, count)
            .Select(number => new ActivitySubItem($"{id}_{number:00}".ToUpperInvariant(), $"{task} {number.ToNumeral()}"))];

    static ActivitySubItem[] GetParts(ActivityID id) =>
        [.. Enumerable.Range(1, Parts)
            .Select(number => new ActivitySubItem($"{id}_P_{number:00}".ToUpperInvariant(), $"Complete Part {number}"))];
}
