using static Ostrevan.Client.HolidayEventsList;

namespace Ostrevan.Client;

/// <summary>Finds what a player has on for a limited time.</summary>
sealed class TimedEvents(Member member, IReadOnlyDictionary<string, ResourceChange[]> freebieRewards)
{
    const string StartsIn = "[UNLOCKS_IN_N]";

    /// <summary>Nobody counts the days of what stays for a season or longer.</summary>
    const long LongestCountdown = 90 * 86400;

    readonly long now = member.GetDate();

    public IEnumerable<TimedEvent> Find()
    {
        foreach (var holiday in FindHolidays()) yield return Describe(holiday);
        if (FreebieDataManager.InstType?.GetNextFreebieData(now, member) is { } gift && freebieRewards.ContainsKey(gift.RecipeName ?? ""))
            yield return Describe(gift);
        if (member.HasUnlockedAdventureEvents() && AdventureEventDataManager.GetActiveAdventures(now) is [var adventure, ..])
            yield return Describe(adventure);
        if (member.HasUnlockedQuestPass() && member.GetBattlePass(now) is { } pass) yield return Describe(pass);
    }

    /// <summary>Those that run; without one the next, when it is near.</summary>
    HolidayEventData[] FindHolidays()
    {
        if (!member.HasUnlockedHolidayEvents()) return [];
        if (HolidayEventDataManager.GetActiveHolidayEvents(now) is { } running) return running;
        var lookAhead = GameVariables.Inst.LiveEvent.NextHolidayEventShowTime;
        return HolidayEventDataManager.GetNextEvent(now) is { } next && next.StartDate - now <= lookAhead ? [next] : [];
    }

    TimedEvent Describe(HolidayEventData holiday)
    {
        var progress = member.GetHolidayEventProgressById(holiday.Id);
        var task = progress == null ? null : member.GetTaskByResourceId(progress.TaskResourceId);
        var stage = task == null ? 0 : Math.Max(0, holiday.GetTaskIndex(task.TaskId));
        var isComing = now < holiday.StartDate;
        return new TimedEvent(TimedEventType.HolidayEvent, holiday.Id, holiday.Title ?? "", holiday.IconAddress ?? "")
        {
            Value = task?.Count ?? 0, Maximum = TaskDataManager.GetTask(holiday.TaskIds![stage])?.Amount ?? 1,
            CountdownDate = isComing ? holiday.StartDate : holiday.EndDate, CountdownKey = isComing ? StartsIn : "",
            Notifications = isComing ? 0 : progress?.GetUnclaimedRewardCount() ?? 0,
        };
    }

    TimedEvent Describe(FreebieData gift) =>
        new(TimedEventType.Freebie, gift.Id, gift.PreviewTitle ?? "", gift.PreviewIconAddress ?? "SA_MenuIcons[gift]")
        {
            ProgressKey = "[FREE_REWARDS]",
            CountdownDate = now < gift.StartDate ? gift.StartDate : gift.EndDate - now < LongestCountdown ? gift.EndDate : 0,
            CountdownKey = now < gift.StartDate ? StartsIn : "",
        };

    TimedEvent Describe(AdventureEventData adventure) =>
        new(TimedEventType.Adventure, -1, "[ADVENTURE]", AssetAddressUtility.LocalAtlasedSpriteAddress("SA_Common", "icon_event_adventure"))
        {
            FetchValue = member.GetAdventureEventProgress(adventure.Id) is { } progress
                ? show => AdventureDataManager.Get(adventure.GetAdventureId(), map => show(progress.GetPercentCompleted(map)))
                : null,
            Maximum = 100, ProgressKey = "[N_PERCENT]", CountdownDate = adventure.EndDate,
        };

    TimedEvent Describe(BattlePassResource pass)
    {
        var rules = GameVariables.Inst;
        var isFull = pass.GetCurrentLevel() >= rules.MaxBattlePassLevel;
        return new TimedEvent(TimedEventType.QuestPass, -1, "[QUEST_PASS]", AssetAddressUtility.BattlePassIcon((int)pass.BattlePassType))
        {
            Value = isFull ? rules.HornsPerBattlePassLevel : pass.GetCurrentLevelHorns(), Maximum = rules.HornsPerBattlePassLevel,
            ProgressKey = isFull ? "[COMPLETE!]" : "[N_SLASH_N]",
            CountdownDate = GameVariables.GetNextBattlePassReset(pass.Date), Notifications = pass.GetNumberOfRewardsAvailable(),
        };
    }
}
