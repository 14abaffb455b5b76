/*
 * Looks up the member's progress in tourneys, live and holiday events, seasons, season quests and
 * dungeons. A plain lookup scans one list and returns the first match or null, and its TryGet
 * partner turns that into a bool. Several kinds of id are in use for the same record, and many
 * share the type long or int, so the compiler won't notice when the wrong kind is passed.
 */
using System.Diagnostics.CodeAnalysis;

namespace Ostrevan;

// Finds the progress in seasons, events, tourneys and dungeons.
public partial class Member
{
    /// <summary>
    /// Goes by the id of the tourney, not by the resource id of the progress record.
    /// </summary>
    public TourneyProgressResource? GetTourneyProgress(long tourneyId) =>
        Tourneys.Find(tourney => tourney.TourneyId == tourneyId);

    public bool TryGetTourneyProgress(long tourneyId, [NotNullWhen(true)] out TourneyProgressResource? tourney) =>
        (tourney = GetTourneyProgress(tourneyId)) != null;

    public LiveEventProgressResource? GetLiveEventProgress(long liveEventId) =>
        LiveEvents.Find(progress => progress.LiveEventId == liveEventId);

    public bool TryGetLiveEventProgress(
        long liveEventId, [NotNullWhen(true)] out LiveEventProgressResource? progress) =>
        (progress = GetLiveEventProgress(liveEventId)) != null;

    /// <summary>
    /// Holiday events have three keys: the record's own resource id here, the resource id of its
    /// task, and the id of the holiday event.
    /// </summary>
    public HolidayEventProgressResource? GetHolidayEventProgress(long resourceId) =>
        HolidayEvents.Find(progress => progress.ResourceId == resourceId);

    public bool TryGetHolidayEventProgress(
        long resourceId, [NotNullWhen(true)] out HolidayEventProgressResource? progress) =>
        (progress = GetHolidayEventProgress(resourceId)) != null;

    /// <summary>
    /// Leads from a task back to the holiday event record that refers to it. Both ids are longs, so
    /// passing the record's own resource id compiles but searches the wrong field.
    /// </summary>
    public HolidayEventProgressResource? GetHolidayEventProgressByTaskResourceId(long taskResourceId) =>
        HolidayEvents.Find(progress => progress.TaskResourceId == taskResourceId);

    public bool TryGetHolidayEventProgressByTaskResourceId(
        long taskResourceId, [NotNullWhen(true)] out HolidayEventProgressResource? progress) =>
        (progress = GetHolidayEventProgressByTaskResourceId(taskResourceId)) != null;

    public HolidayEventProgressResource? GetHolidayEventProgressById(int holidayEventId) =>
        HolidayEvents.Find(progress => progress.HolidayEventId == holidayEventId);

    public bool TryGetHolidayEventProgressById(
        int holidayEventId, [NotNullWhen(true)] out HolidayEventProgressResource? progress) =>
        (progress = GetHolidayEventProgressById(holidayEventId)) != null;

    public SeasonProgressResource? GetSeasonProgress(int seasonId) =>
        Seasons.Find(season => season.SeasonId == seasonId);

    public bool TryGetSeasonProgress(int seasonId, [NotNullWhen(true)] out SeasonProgressResource? season) =>
        (season = GetSeasonProgress(seasonId)) != null;

    /// <summary>
    /// Upper and lower case count as equal, so "Winter" finds "winter". The records must have a
    /// SeasonFileBase, since Equals is called on it; a null argument simply matches nothing.
    /// </summary>
    public SeasonProgressResource? GetSeasonProgressByFileBase(string seasonFileBase) => Seasons.Find(season =>
        season.SeasonFileBase.Equals(seasonFileBase, StringComparison.OrdinalIgnoreCase));

    public bool TryGetSeasonProgressByFileBase(
        string seasonFileBase, [NotNullWhen(true)] out SeasonProgressResource? season) =>
        (season = GetSeasonProgressByFileBase(seasonFileBase)) != null;

    /// <summary>
    /// Takes the resource id of the quest record, while GetSeasonQuestProgress searches the same
    /// list by season.
    /// </summary>
    public QuestProgressResource? GetQuestProgress(long questResourceId) =>
        SeasonQuestProgress.Find(quest => quest.ResourceId == questResourceId);

    public bool TryGetQuestProgress(long questResourceId, [NotNullWhen(true)] out QuestProgressResource? quest) =>
        (quest = GetQuestProgress(questResourceId)) != null;

    /// <summary>
    /// If a season has several quest records, the first in the list is returned.
    /// </summary>
    public QuestProgressResource? GetSeasonQuestProgress(int seasonId) =>
        SeasonQuestProgress.Find(quest => quest.SeasonId == seasonId);

    public bool TryGetSeasonQuestProgress(int seasonId, [NotNullWhen(true)] out QuestProgressResource? quest) =>
        (quest = GetSeasonQuestProgress(seasonId)) != null;

    public DungeonResource? GetDungeonByChapterId(int chapterId) =>
        Dungeons.Find(dungeon => dungeon.ChapterId == chapterId);
}
