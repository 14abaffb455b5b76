using System.Text;

namespace Ostrevan.Server.Rooms;

/// <summary>Finds what has changed for a player since the last visit to the home hub.</summary>
/// <param name="made">Gets what was found, as it was made.</param>
sealed class HubArrival(GameServer server, Member member, Arrival arrival, ChangeSet made)
{
    const int ChallengeDraws = 50;

    readonly SeasonTurns seasons = new(server, member, arrival);
    readonly LiveEventTurns liveEvents = new(server, member, arrival);
    readonly AdventureTurns adventures = new(server, member, arrival);
    readonly Leftovers leftovers = new(server, member, arrival);
    readonly TourneyTurns tourneys = new(server, member);

    string? promisedReward;

    bool IsClockBehind => WrongClock.IsBehind(arrival.Now);

    /// <summary>In the order in which they are made: each finds the account as those before have left it.</summary>
    public IEnumerable<Func<IEnumerable<ResourceChange>>> Steps =>
    [
        MendDates, OpenParts, CompleteAccount,
        .. arrival.IsNewDay ? DaySteps : [],
        OfferBounties, GiveLoginReward, NoteLoginReward,
        new ShopDay(server, member, arrival).Find, () => new Announcements(server.Content, member).Arrive(arrival),
        JoinEvents, .. IsClockBehind ? [] : Ends,
        () => new CitadelArrival(server, member).Arrive(arrival),
        DrawChallenges, new QuestPassTurns(server, member, arrival).Find, tourneys.Refill, seasons.Begin,
    ];

    Func<IEnumerable<ResourceChange>>[] DaySteps =>
        [NoteDay, seasons.BeginDay, liveEvents.BeginDay, adventures.BeginDay, leftovers.SortMails];

    Func<IEnumerable<ResourceChange>>[] Ends =>
        [leftovers.ForgetWeeks, leftovers.EndEvents, liveEvents.End, tourneys.End, .. seasons.Ends, adventures.End];

    IEnumerable<ResourceChange> MendDates() => IsClockBehind ? [] : WrongClock.Mend(member.RootResource, arrival.Now);

    IEnumerable<ResourceChange> OpenParts() => LevelUnlocks.FindNew(member).Select(LevelUnlocks.Open);

    /// <summary>What the first accounts came without.</summary>
    IEnumerable<ResourceChange> CompleteAccount()
    {
        if (member.GoalsBonusStats == null) yield return new ChangeObjectAdd("GoalsBonusStats", []);
        if (member.IsAccountFlagSet(AccountFlag.MerchantVaultUnlocked) && member.MerchantVault == null)
            yield return MerchantVaultProgressResource.CreateForResource("Gem", GameVariables.Inst.BaseMerchantVaultCapacity, amount: 0);
        foreach (var change in SideQuests.FindMissed(member)) yield return change;
        if (member.GetActiveHero() is not { } hero) yield break;
        if (hero.StoryQuestProgress is { ProgressFlags: not QuestData.InvalidProgress } story)
            foreach (var change in ProfessionStory.Follow(member, story.QuestId, story.ProgressFlags)) yield return change;
        foreach (var change in HuntChoices.Complete(member, server.Random)) yield return change;
    }

    IEnumerable<ResourceChange> NoteDay() =>
    [
        new ChangeLongSet("LastResetDate", arrival.Today),
        new ChangeBitArrayFlagRemove(ResourceCache.AccountFlags, (int)AccountFlag.DailyLoginRewardSeen),
        new ChangeBitArrayFlagRemove(ResourceCache.AccountFlags, (int)AccountFlag.DailyHolidayGiveawaySeen),
    ];

    IEnumerable<ResourceChange> OfferBounties() =>
        arrival.IsNewDay || member.GetAvailableTasksInContext(Member.TASK_CONTEXT_DAILY_BOUNTIES) == null
            ? BountyOffers.BeginDay(member, server.Random) : [];

    IEnumerable<ResourceChange> GiveLoginReward()
    {
        if (!member.IsAccountFlagSet(AccountFlag.DailyLoginRewardsUnlocked) || !arrival.IsNewDay && member.DailyLoginRewardDayIndex >= 0)
            yield break;
        var (week, day) = HubOffers.GetNextLogin(server.Recipes, member);
        yield return new ChangeIntSet("DailyLoginRewardWeekIndex", week);
        yield return new ChangeIntSet("DailyLoginRewardDayIndex", day);
        if (GameVariables.Inst.DailyLogin.GetLoginReward(week, day, server.Recipes.ByName) is not { } reward) yield break;
        promisedReward = Write(reward);
        yield return reward;
    }

    /// <summary>Only where chance had a hand in it, for the player sees the promise otherwise.</summary>
    IEnumerable<ResourceChange> NoteLoginReward()
    {
        if (promisedReward == null) yield break;
        var given = Write(FindOutcome(made.Changes[^1]));
        var text = given == promisedReward ? "" : given;
        if (member.DailyLoginRewardCached != text) yield return new ChangeStringSet("DailyLoginRewardCached", text);
    }

    static ResourceChange FindOutcome(ResourceChange change) => change switch
    {
        ChangeApplySelected { ChosenChange: { } chosen } => FindOutcome(chosen),
        ChangeCollectableObjectAdd drawn => new ChangeObjectAdd(drawn.ResourceType, drawn.Then),
        _ => change,
    };

    static string Write(ResourceChange change)
    {
        var text = new StringBuilder();
        change.Stringify(text, forLogs: false);
        return text.ToString();
    }

    /// <summary>Every running event begins with the first of its tasks.</summary>
    IEnumerable<ResourceChange> JoinEvents()
    {
        if (!GameVariables.Inst.LiveEvent.EnableLiveEvents || !member.IsAccountFlagSet(AccountFlag.LiveEventsUnlocked)) yield break;
        foreach (var holiday in HolidayEventDataManager.GetActiveHolidayEvents(arrival.Now) ?? [])
        {
            if (member.TryGetHolidayEventProgressById(holiday.Id, out _)) continue;
            var taskId = server.Accounts.IdsOf(member).Next();
            yield return NewTask.Begin(taskId, holiday.TaskIds![0], Member.TASK_CONTEXT_HOLIDAY_EVENTS);
            yield return HolidayEventProgressResource.Create(holiday.Id, arrival.Now, taskId);
        }
    }

    /// <summary>The challenges of the day, and what was won yesterday. They are drawn from where the player has come in the story. Nobody
    /// waits for tomorrow to get the first ones, and those come when there is a choice of enemies.</summary>
    IEnumerable<ResourceChange> DrawChallenges()
    {
        var open = new List<BattleData.Type>();
        if (member.CanChoose(BattleData.Type.Skirmish)) open.Add(BattleData.Type.ChallengeSkirmish);
        if (member.CanChoose(BattleData.Type.Dungeon)) open.Add(BattleData.Type.ChallengeDungeon);
        if (!arrival.IsNewDay) open.RemoveAll(member.HasDailyBattles);
        return [.. open.SelectMany(DrawVaried)];
    }

    /// <summary>Of many draws the most varied one: nobody finds a battle twice a day where there are others.</summary>
    IEnumerable<ResourceChange> DrawVaried(BattleData.Type kind)
    {
        List<ResourceChange> uncollected = [];
        var battles = Enumerable.Range(0, ChallengeDraws)
            .Select(_ => DailyBattleDataManager.GenerateDailyBattles(member, server.Random, out uncollected, [kind]))
            .MaxBy(draw => draw.SelectMany(battle => battle.Then!).OfType<ChangeIntSet>()
                .Where(field => field.ResourceType == "BattleId").DistinctBy(field => field.Value).Count());
        return [.. uncollected, .. battles!];
    }
}
