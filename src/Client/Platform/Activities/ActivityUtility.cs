using static Ostrevan.Client.ActivityID;
using EndType = Ostrevan.Client.ActivityManager.ActivityEndType;

namespace Ostrevan.Client;

/// <summary>Works out from the player's account what they can be at, and how far they are.</summary>
public sealed class ActivityUtility
{
    public enum ActivityCategoty { None = -1, Story, Season, GameModes, CurrentStoryChapter, Count }

    const int DEFAULT_STORY_PRIORITY = 100, DEFAULT_SEASON_PRIORITY = 95, COMPLETED_SEASON_PRIORITY = 18;
    const int MIN_ADVENTURE_PRIORITY = 10, MAX_ADVENTURE_PRIORITY = 20, MAX_SEASON_ARCHIVE_PRIORITY = 30;
    const int MIN_CHALLENGE_PRIORITY = -1, MAX_CHALLENGE_PRIORITY = 10;

    /// <summary>Behind every step, however many there are.</summary>
    const int AllDone = int.MaxValue;

    readonly ActivityManager platform;
    readonly Member member;
    readonly List<ActivityItem> available = [], unavailable = [];

    ActivityUtility(ActivityManager platform, Member member) => (this.platform, this.member) = (platform, member);

    HeroResource? Hero => member.GetActiveHero();

    public static void UpdateActivity(IReadOnlyList<ActivityCategoty> categories, Member? member)
    {
        if (ActivityManager.Inst is not { } platform || member == null || categories.Count == 0) return;
        var update = new ActivityUtility(platform, member);
        foreach (var category in categories)
        {
            switch (category)
            {
                case ActivityCategoty.Story: update.UpdateStoryActivities(); break;
                case ActivityCategoty.Season: update.UpdateSeasonData(); break;
                case ActivityCategoty.GameModes: update.UpdateGameModesData(); break;
                case ActivityCategoty.CurrentStoryChapter: update.UpdateCurrentStoryChapter(); break;
            }
        }
        if (update.available.Count + update.unavailable.Count > 0)
            platform.UpdateActivityAvailablilities(update.available, update.unavailable);
    }

    void UpdateStoryActivities()
    {
        var last = Hero?.GetHighestCompletedChapterIndex() ?? -1;
        var progress = QuestProgressUtility.GetCurrentProgressData(Hero?.StoryQuestProgress);
        var isComplete = Report(
            Complete_Story_Mode, NamesOf(StoryQuestDataManager.GetMainStoryChapters().Select(chapter => chapter.Id)),
            progress is { QuestComplete: true } ? AllDone : last >= 0 ? last + 1 : progress?.ChapterIndex ?? 0);
        List(Complete_Story_Mode, isAvailable: !isComplete);
    }

    void UpdateCurrentStoryChapter()
    {
        var (current, part) = QuestProgressUtility.GetCurrentProgressData(Hero?.StoryQuestProgress) switch
        {
            null => (-1, -1),
            { QuestComplete: true } => (AllDone, AllDone),
            var progress => (progress.ChapterIndex, progress.PartsCompletedForChapter),
        };
        foreach (var (place, chapter) in StoryQuestDataManager.GetMainStoryChapters().Index())
        {
            var id = Complete_Story_Chapter_01 + place;
            string[] parts = [.. Enumerable.Range(0, chapter.GetNumParts())
                .Select(number => LocalizationCodesUtility.QuestChapterPartName(chapter.Id, number))];
            Get(id).ActivityDisplayName = LocalizationCodesUtility.QuestChapterName(chapter.Id);
            List(id, isAvailable: chapter.ChapterIndex == current);
            if (chapter.ChapterIndex < current) Report(id, parts, AllDone);
            else if (chapter.ChapterIndex == current)
            {
                Report(id, parts, part);
                platform.UpdateActivityPriority(Get(id), DEFAULT_STORY_PRIORITY);
            }
            else Get(id).EndActivity(EndType.None);
        }
    }

    void UpdateSeasonData()
    {
        var season = member.HasUnlockedSeasons() ? SeasonDataManager.GetActiveSeason(member.GetDate()) : null;
        List(Complete_Season, isAvailable: season != null);
        if (season == null) return;
        var progress = member.GetSeasonQuestProgress(season.Id);
        var chapter = progress == null ? 0 : progress.HighestChapterUnlocked + (progress.ChapterComplete ? 1 : 0);
        var isComplete = Report(Complete_Season, NamesOf(season.ChapterQuestUnlockDates!.Select(unlock => unlock.Data)), chapter);
        platform.UpdateActivityPriority(Get(Complete_Season), isComplete ? COMPLETED_SEASON_PRIORITY : DEFAULT_SEASON_PRIORITY);
    }

    void UpdateGameModesData()
    {
        var date = member.GetDate();
        var adventure = member.HasUnlockedAdventureEvents() ? AdventureEventDataManager.GetLatestActiveAdventure(date) : null;
        Offer(Available_Adventure, adventure == null
            ? null : GetAdventurePriority(adventure.EndDate - adventure.StartDate, date - adventure.StartDate));
        var archive = EventIdDataManager.GetLatestActiveArchiveSeason(date);
        var isArchiveGenerous = archive is { FreeAccess: true } or { AncientCoinMultiplier: > 1 };
        Offer(Available_Season_Archive, !member.HasUnlockedSeasons() ? null : isArchiveGenerous ? MAX_SEASON_ARCHIVE_PRIORITY : 0);
        Offer(Available_Versus, member.HasUnlockedVersus() ? 0 : null);
        Offer(Available_Dungeon, member.CanChoose(BattleData.Type.Dungeon) ? 0 : null);
        Offer(Available_Skirmish, member.CanChoose(BattleData.Type.Skirmish) ? 0 : null);
        var open = member.DailyBattles.Count(battle => battle.State != DailyBattleState.RewardCollected);
        var all = member.DailyBattles.Count(battle => battle.BattleId > 0);
        Offer(Available_Challenge, member.HasUnlockedBattles() ? GetChallengePriority(open, all) : null);
        Offer(Available_Kingdom_Defense, member.HasUnlockedSocial() && member.IsInKingdom ? 0 : null);
    }

    /// <summary>An event matters less towards its end.</summary>
    internal static int GetAdventurePriority(long span, long passed) =>
        span < 1 ? MIN_ADVENTURE_PRIORITY : Between(MAX_ADVENTURE_PRIORITY, MIN_ADVENTURE_PRIORITY, (float)passed / span);

    /// <summary>None when there is nothing left to do today.</summary>
    internal static int? GetChallengePriority(int open, int all)
    {
        if (open == 0) return null;
        return all < 1 ? MIN_CHALLENGE_PRIORITY : Between(MIN_CHALLENGE_PRIORITY, MAX_CHALLENGE_PRIORITY, (float)open / all);
    }

    static int Between(int start, int end, float share) => (int)MathF.Round(start + (end - start) * Math.Clamp(share, 0, 1));

    static string[] NamesOf(IEnumerable<int> chapters) => [.. chapters.Select(LocalizationCodesUtility.QuestChapterName)];

    ActivityItem Get(ActivityID id) => platform.GetActivityItemByInGameId(id)!;

    void List(ActivityID id, bool isAvailable) => (isAvailable ? available : unavailable).Add(Get(id));

    /// <param name="priority">None when the player cannot be at it now.</param>
    void Offer(ActivityID id, int? priority)
    {
        List(id, isAvailable: priority != null);
        if (priority is { } value) platform.UpdateActivityPriority(Get(id), value);
    }

    /// <summary>Tells how far the player is in something that has an end.</summary>
    /// <param name="names">Of the steps to its end.</param>
    /// <param name="current">The number of the step that the player is at; those before it are done.</param>
    /// <returns>Whether all is done.</returns>
    bool Report(ActivityID id, string[] names, int current)
    {
        var activity = Get(id);
        activity.SetSteps(names);
        var steps = activity.SubActivities!;
        string[] complete = [.. steps.Take(Math.Max(0, current - 1)).Select(step => step.SubActivityId)];
        var isComplete = complete.Length == steps.Count;
        if (isComplete && activity.LastEndProgress == EndType.Completed) return true;
        // The platform hears first that it is there.
        MecUtility.DoActionAfterCertainAmountOfFrames(1, () =>
        {
            platform.ResumeActivity(activity, current > 0 && !isComplete ? [steps[complete.Length].SubActivityId] : [], complete);
            if (isComplete) platform.EndActivity(activity, EndType.Completed);
        });
        return isComplete;
    }
}
