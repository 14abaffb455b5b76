namespace Ostrevan.Server.Rooms;

/// <summary>Finds what has changed for a player since the last visit to the home hub.</summary>
sealed class HubArrival(GameServer server, Member member)
{
    readonly long now = member.GetDate();
    readonly QuestPassTurns questPass = new(server, member);
    readonly SeasonTurns seasons = new(server, member);
    readonly LiveEventTurns liveEvents = new(server, member);
    readonly TourneyTurns tourneys = new(server, member);
    readonly AccountFlag[] opened = LevelUnlocks.FindNew(member);
    readonly AdventureTurns adventures = new(server.Recipes, member);
    readonly Leftovers leftovers = new(server.Recipes, member);
    readonly bool isNewDay = member.LastResetDate != GameVariables.GetLastDailyReset(member.GetDate());

    public ResourceChange[] FindChanges() =>
    [
        .. opened.Select(LevelUnlocks.Open), .. CompleteAccount(), .. BeginDay(), .. new ShopDay(server, member).Arrive(isNewDay),
        .. new Announcements(server.Content, member).Arrive(isNewDay), .. JoinEvents(), .. leftovers.EndEvents(), .. liveEvents.End(),
        .. tourneys.End(), .. seasons.End(), .. adventures.End(), .. new CitadelArrival(server, member).Arrive(isNewDay),
    ];

    /// <summary>Seasons may only just have opened, and one may have made room for the next.</summary>
    public IEnumerable<ResourceChange> BeginSeason() => seasons.Begin();

    /// <summary>For parts of the game that may only just have opened.</summary>
    public IEnumerable<ResourceChange> TurnContests() => [.. questPass.Find(), .. tourneys.Refill()];

    /// <summary>The challenges of the day, and what was won yesterday. They are drawn from where the player has come in the story, so the
    /// other changes must have been made. Nobody waits for tomorrow to get the first ones, and those come when there is a choice of
    /// enemies.</summary>
    public IEnumerable<ResourceChange> DrawChallenges()
    {
        var open = new List<BattleData.Type>();
        if (member.HasUnlockedBattles() && member.HasUnlockedSkirmish()) open.Add(BattleData.Type.ChallengeSkirmish);
        if (member.HasUnlockedBattles() && member.HasUnlockedDungeons()) open.Add(BattleData.Type.ChallengeDungeon);
        if (!isNewDay) open.RemoveAll(member.HasDailyBattles);
        if (open.Count == 0) return [];
        var battles = DailyBattleDataManager.GenerateDailyBattles(member, server.Random, out var uncollected, [.. open]);
        return [.. uncollected, .. battles];
    }

    /// <summary>What the first accounts came without.</summary>
    IEnumerable<ResourceChange> CompleteAccount()
    {
        if (member.GoalsBonusStats == null) yield return new ChangeObjectAdd("GoalsBonusStats", []);
        if (IsOpen(AccountFlag.MerchantVaultUnlocked) && member.MerchantVault == null)
            yield return MerchantVaultProgressResource.CreateForResource("Gem", GameVariables.Inst.BaseMerchantVaultCapacity, amount: 0);
        if (member.GetActiveHero() is not { } hero) yield break;
        if (hero.StoryQuestProgress is { ProgressFlags: not QuestData.InvalidProgress } story)
            foreach (var change in ProfessionStory.Follow(member, story.QuestId, story.ProgressFlags)) yield return change;
        if (IsOpen(AccountFlag.HuntsUnlocked) && hero.GetInt("HuntRand0") <= 0)
            yield return new ChangeNavigate(hero.ResourceId, [.. HuntChoices.Draw(member, server.Random)]);
    }

    bool IsOpen(AccountFlag flag) => member.IsAccountFlagSet(flag) || opened.Contains(flag);

    IEnumerable<ResourceChange> BeginDay()
    {
        var today = GameVariables.GetLastDailyReset(now);
        if (isNewDay)
        {
            yield return new ChangeLongSet("LastResetDate", today);
            yield return new ChangeBitArrayFlagRemove("AccountFlags", (int)AccountFlag.DailyLoginRewardSeen);
            yield return new ChangeBitArrayFlagRemove("AccountFlags", (int)AccountFlag.DailyHolidayGiveawaySeen);
            foreach (var change in seasons.BeginDay()) yield return change;
            foreach (var change in liveEvents.BeginDay()) yield return change;
            foreach (var change in adventures.BeginDay(today)) yield return change;
            foreach (var change in leftovers.SortMails()) yield return change;
            foreach (var change in leftovers.ForgetWeeks()) yield return change;
        }
        if (isNewDay || member.GetAvailableTasksInContext(Member.TASK_CONTEXT_DAILY_BOUNTIES) == null)
            foreach (var change in BountyOffers.BeginDay(member, server.Random)) yield return change;
        if (!IsOpen(AccountFlag.DailyLoginRewardsUnlocked) || !isNewDay && member.DailyLoginRewardDayIndex >= 0) yield break;
        var (week, day) = HubOffers.GetNextLogin(server.Recipes, member);
        yield return new ChangeIntSet("DailyLoginRewardWeekIndex", week);
        yield return new ChangeIntSet("DailyLoginRewardDayIndex", day);
        if (GameVariables.Inst.DailyLogin.GetLoginReward(week, day, server.Recipes.ByName) is { } reward) yield return reward;
    }

    /// <summary>Every running event begins with the first of its tasks.</summary>
    IEnumerable<ResourceChange> JoinEvents()
    {
        if (!GameVariables.Inst.LiveEvent.EnableLiveEvents || !IsOpen(AccountFlag.LiveEventsUnlocked)) yield break;
        foreach (var holiday in HolidayEventDataManager.GetActiveHolidayEvents(now) ?? [])
        {
            if (member.TryGetHolidayEventProgressById(holiday.Id, out _)) continue;
            var taskId = server.Accounts.IdsOf(member).Next();
            yield return NewTask.Begin(taskId, holiday.TaskIds![0], Member.TASK_CONTEXT_HOLIDAY_EVENTS);
            yield return HolidayEventProgressResource.Create(holiday.Id, now, taskId);
        }
    }
}
