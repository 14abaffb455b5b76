namespace Ostrevan.Server.Rooms;

/// <summary>Finds what the home hub has on offer for a player.</summary>
sealed class HubOffers(Recipes recipes, TourneySchedule tourneys, LiveEventSchedule liveEvents, Member member)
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
            ActiveLiveEvents = liveEvents.ListRunning(now), ActiveTourneys = tourneys.FindRunning(now),
            NextQuestPassRewards = [.. Enumerable.Range(0, GameVariables.Inst.MaxBattlePassLevel).Select(FindPassReward)],
            // Menus show what is gained, not where it goes.
            QuestPassTaskRewards = recipes.PromisesOf(PassTasks.FindRecipes(), member).ToDictionary(
                task => task.Key, task => task.Value.GetResourceRewardChanges()),
            FreebieRewardRecipes = recipes.PromisesOf(
                DataManager<FreebieData>.Inst!.AllData!.Select(gift => gift.RecipeName), member),
            HolidayEventRewardRecipes = HolidayRewards(holiday => holiday.RewardRecipeIds),
            HolidayEventDailyRewardRecipes = HolidayRewards(holiday => holiday.DailyRewardRecipeIds),
            AdventureEventRewardRecipes = recipes.PromisesOf(
                DataManager<AdventureEventData>.Inst!.AllData!.SelectMany(adventure => adventure.RewardsPerDifficulty ?? []), member),
        };
        AddLogins(info);
        AddSeason(info);
        var story = new StoryOffers(recipes, member);
        info.CurrentQuestRewards = story.Rewards;
        info.CurrentFirstTimeClearQuestRewards = story.FirstTimeRewards;
        return info;
    }

    ResourceChange FindPassReward(int level) =>
        Recipes.Promise(recipes.ChangesOf(PassRewards.NameOf(level, isPremium: false)), member).FirstOrDefault(new ChangeEmpty());

    /// <summary>Of each event: whoever leaves the game open for weeks meets later ones in the same hub.</summary>
    Dictionary<string, ResourceChange[]> HolidayRewards(Func<HolidayEventData, string[]?> names) =>
        recipes.PromisesOf(DataManager<HolidayEventData>.Inst!.AllData!.SelectMany(holiday => names(holiday) ?? []), member);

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
        if (SeasonDataManager.GetActiveSeason(now) is not { } season) return;
        info.ActiveSeasonId = season.Id;
        info.ActiveSeasonFileBase = season.FileBase ?? "";
        info.ActiveSeasonEndDate = season.EndDate;
        info.ActiveSeasonVersion = season.SeasonVersion;
    }
}
