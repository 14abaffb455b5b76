namespace Ostrevan.Server.Rooms;

/// <summary>Finds what the home hub has on offer for a player.</summary>
sealed class HubOffers(Recipes recipes, Member member)
{
    /// <summary>The story knows one; seasons have more.</summary>
    public const int StoryDifficulty = 0;

    const int DaysOfWeek = 7;

    readonly long now = member.GetDate();

    /// <summary>The week and the day of the reward for the player's next day.</summary>
    public static (int Week, int Day) GetNextLogin(Recipes recipes, Member member)
    {
        GameVariables.Inst.DailyLogin.GetNextRewardDayIndexes(
            member.DailyLoginRewardWeekIndex, member.DailyLoginRewardDayIndex, recipes.ByName, out var week, out var day);
        return (week, day);
    }

    public AnchorRoomInfo Create()
    {
        var info = new AnchorRoomInfo
        {
            FreebieRewardRecipes = recipes.ChangesOf(DataManager<FreebieData>.Inst!.AllData!.Select(gift => gift.RecipeName)),
            HolidayEventRewardRecipes = HolidayRewards(holiday => holiday.RewardRecipeIds),
            HolidayEventDailyRewardRecipes = HolidayRewards(holiday => holiday.DailyRewardRecipeIds),
            AdventureEventRewardRecipes = recipes.ChangesOf(
                AdventureEventDataManager.GetActiveAdventures(now).SelectMany(adventure => adventure.RewardsPerDifficulty ?? [])),
        };
        AddLogins(info);
        AddSeason(info);
        foreach (var quest in member.GetActiveHero()?.QuestProgress ?? []) AddQuest(info, quest);
        return info;
    }

    Dictionary<string, ResourceChange[]> HolidayRewards(Func<HolidayEventData, string[]?> names) =>
        recipes.ChangesOf(
            DataManager<HolidayEventData>.Inst!.AllData!
                .Where(holiday => holiday.StartDate <= now && now < holiday.EndDate).SelectMany(holiday => names(holiday) ?? []));

    void AddLogins(AnchorRoomInfo info)
    {
        var week = Math.Max(0, member.DailyLoginRewardWeekIndex);
        info.DailyLoginWeeklyRewards = [.. Enumerable.Range(0, DaysOfWeek).Select(day => LoginReward(week, day)).OfType<ResourceChange>()];
        var next = GetNextLogin(recipes, member);
        info.DailyLoginNextReward = LoginReward(next.Week, next.Day);
    }

    ResourceChange? LoginReward(int week, int day) =>
        GameVariables.Inst.DailyLogin.GetLoginReward(week, day, recipes.ByName);

    void AddSeason(AnchorRoomInfo info)
    {
        var season = Array.Find(DataManager<SeasonData>.Inst!.AllData!, season => season.StartDate <= now && now < season.EndDate);
        if (season == null) return;
        (info.ActiveSeasonId, info.ActiveSeasonFileBase) = (season.Id, season.FileBase ?? "");
        (info.ActiveSeasonEndDate, info.ActiveSeasonVersion) = (season.EndDate, season.SeasonVersion);
    }

    void AddQuest(AnchorRoomInfo info, QuestProgressResource quest)
    {
        if (DataManager<ChapterQuestData>.Get(quest.QuestId)?.GetPart(quest.PartIndex) is not { } part) return;
        info.CurrentQuestRewards[quest.QuestId] = recipes.ChangesOf(part.GetRewardRecipeId(StoryDifficulty));
        info.CurrentFirstTimeClearQuestRewards[quest.QuestId] = recipes.ChangesOf(part.GetFirstClearRewards(StoryDifficulty));
    }
}
