using static Ostrevan.AssetAddressConstants;
using static Ostrevan.Client.HolidayEventsList;

namespace Ostrevan.Client;

/// <summary>Finds what a player has on for a limited time.</summary>
/// <param name="onUpdated">Hears that there may be more.</param>
sealed class TimedEvents(Member member, AnchorRoomInfo room, Action? onUpdated = null)
{
    const string StartsIn = "[UNLOCKS_IN_N]";

    /// <summary>Nobody counts the days of what stays for a season or longer.</summary>
    const long LongestCountdown = 90 * TimeUtility.SECONDS_IN_DAY;

    readonly long now = member.GetDate();

    public IEnumerable<TimedEvent> Find()
    {
        foreach (var holiday in FindHolidays()) yield return Describe(holiday);
        if (FreebieDataManager.InstType?.GetNextFreebieData(now, member) is { } gift
            && room.FreebieRewardRecipes?.GetValueOrDefault(gift.RecipeName ?? "") is { } contents) yield return Describe(gift, contents);
        if (new OpenAdventures(member, onUpdated).Find().Select(static adventure => adventure.Event).ToList() is { Count: > 0 } adventures)
            yield return Describe(adventures);
        if (member.HasUnlockedQuestPass() && member.GetBattlePass(member.LastResetDate) is { } pass) yield return Describe(pass);
    }

    /// <summary>What the holiday that ends first puts on the way to the day's tasks; none on other days.</summary>
    public string? FindTasksIcon() =>
        FindHolidays().Where(holiday => holiday.StartDate <= now).MinBy(holiday => holiday.EndDate)?.TasksIconAddressOverride;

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
            Background = holiday.TaskBackgroundAddressOverride ?? holiday.BackgroundAddress ?? "",
            Value = task?.Count ?? 0, Maximum = TaskDataManager.GetTask(holiday.TaskIds![stage])?.Amount ?? 1,
            CountdownDate = isComing ? holiday.StartDate : holiday.EndDate, CountdownKey = isComing ? StartsIn : "",
            NextCountdownDate = isComing ? holiday.EndDate : 0,
            Notifications = isComing ? 0 : progress?.GetUnclaimedRewardCount() ?? 0,
            Reward = FindReward(room.HolidayEventRewardRecipes?.GetValueOrDefault(holiday.RewardRecipeIds![stage])),
            TellsAmount = !isComing, IsComplete = progress?.HasCollectedAllRewards(holiday) == true,
        };
    }

    /// <summary>A gift with a picture of its own needs no other.</summary>
    TimedEvent Describe(FreebieData gift, ResourceChange[] contents)
    {
        var main = contents.ElementAtOrDefault(gift.PreviewMainRewardIndex) ?? contents.FirstOrDefault();
        var picture = !string.IsNullOrEmpty(gift.PreviewIconAddress) ? gift.PreviewIconAddress
            : !string.IsNullOrEmpty(gift.SkinIconOverride) && main is ChangeBitArrayFlagAdd { ResourceTypeNoIndex: var type }
                && type.StartsWith("SkinsOwned_", StringComparison.Ordinal) ? AssetAddressUtility.GetSkinShopIcon(gift.SkinIconOverride)
            : null;
        var isComing = now < gift.StartDate;
        var end = gift.EndDate - now < LongestCountdown ? gift.EndDate : 0;
        return new TimedEvent(TimedEventType.Freebie, gift.Id, gift.PreviewTitle ?? "", picture ?? "SA_MenuIcons[gift]")
        {
            ProgressKey = "[FREE_REWARDS]",
            CountdownDate = isComing ? gift.StartDate : end, CountdownKey = isComing ? StartsIn : "",
            NextCountdownDate = isComing ? end : 0, Reward = picture == null ? FindReward([main]) : null,
        };
    }

    /// <summary>Several share a row, and the same one is shown at the same time wherever one looks.</summary>
    TimedEvent Describe(List<AdventureEventData> adventures)
    {
        var turns = adventures.ConvertAll(Describe);
        var first = (int)(now / HolidayEventButton.AdventureCycleTime % turns.Count);
        return turns[first] with { Turns = [.. turns[first..], .. turns[..first]] };
    }

    TimedEvent Describe(AdventureEventData adventure)
    {
        var progress = member.GetAdventureEventProgress(adventure.Id);
        var slot = Math.Max(0, adventure.GetDifficultyArrayIndexFromDifficulty(progress?.Difficulty ?? adventure.DifficultyNameIndex![0]));
        return new TimedEvent(
            TimedEventType.Adventure, -1, "[ADVENTURE]",
            AssetAddressUtility.LocalAtlasedSpriteAddress(SA_LocalCommon, "icon_event_adventure"))
        {
            FetchValue = progress == null ? null
                : show => AdventureDataManager.Get(adventure.GetAdventureId(), map => show(progress.GetPercentCompleted(map))),
            Maximum = 100, ProgressKey = "[N_PERCENT]", ProgressIcon = "SA_MenuIcons[battle]",
            CountdownDate = adventure.EndDate, IsComplete = progress?.RewardCollected == true,
            Reward = FindReward(
                room.AdventureEventRewardRecipes?.GetValueOrDefault(adventure.RewardsPerDifficulty?.ElementAtOrDefault(slot) ?? "")),
        };
    }

    TimedEvent Describe(BattlePassResource pass)
    {
        var (horns, needed, progress) = GetProgress(pass);
        var next = Enumerable.Repeat(room.NextQuestPassRewards?.ElementAtOrDefault(pass.GetCurrentLevel()), pass.GivesTwice ? 2 : 1);
        return new TimedEvent(TimedEventType.QuestPass, -1, "[QUEST_PASS]", AssetAddressUtility.BattlePassIcon((int)pass.BattlePassType))
        {
            Value = horns, Maximum = needed, ProgressKey = progress, ProgressIcon = AssetAddressUtility.ResourceIcon("Horns", small: true),
            CountdownDate = GameVariables.GetNextBattlePassReset(pass.Date), Notifications = pass.GetNumberOfRewardsAvailable(),
            IsComplete = pass.IsFull, Reward = FindReward(RewardUtility.GetConsolidatedResourceChanges(next)),
        };
    }

    /// <summary>The horns towards the next level, and the words on their bar. A full pass has none to come.</summary>
    internal static (int Horns, int Needed, string Text) GetProgress(BattlePassResource? pass)
    {
        var needed = GameVariables.Inst.HornsPerBattlePassLevel;
        return pass is { IsFull: true } ? (needed, needed, "[COMPLETE!]") : (pass?.GetCurrentLevelHorns() ?? 0, needed, "[N_SLASH_N]");
    }

    /// <summary>Something certain, before what is only likely.</summary>
    static ResourceChange? FindReward(IEnumerable<ResourceChange?>? rewards)
    {
        var shown = RewardUtility.GetDisplayResourceChangeRewards(rewards ?? []);
        return Array.Find(shown, static reward => reward is not ChangeApplySelected) ?? shown.FirstOrDefault();
    }
}
