using Ostrevan.Server.Net;
using Ostrevan.Server.Social;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Somebody who comes again and again, earns a little everywhere and collects nothing: it has to come by mail. The purse is full
/// from the first day on, and has to take all that was promised.</summary>
sealed class Regular
{
    const int HeroLevel = 60;
    const string EventLetter = "[MAIL_EVENT_TITLE]", PassLetter = "[MAIL_QUEST_PASS_TITLE]", SeasonLetter = "[MAIL_SEASON_NAMED_TITLE]",
        TourneyLetter = "[MAIL_TOURNEY_TITLE]", AdventureLetter = "[MAIL_ADVENTURE_TITLE]";

    static readonly string[] letters = [EventLetter, PassLetter, SeasonLetter, TourneyLetter, AdventureLetter];

    /// <summary>Tasks that all give way to new ones when their time is over.</summary>
    static readonly (string Context, Func<long, long> GetStart)[] tasks =
    [
        (Member.TASK_CONTEXT_QUEST_PASS_DAILY, GameVariables.GetLastDailyReset),
        (Member.TASK_CONTEXT_QUEST_PASS_WEEKLY, date => GameVariables.GetLastWeeklyReset(date)),
        (Member.TASK_CONTEXT_QUEST_PASS_EPIC, GameVariables.GetLastBattlePassReset),
    ];

    static readonly string[] purses = ["Coin", "Food", "Ore"];

    readonly PlayedConnection connection;
    readonly BattleVisit visit;

    /// <summary>What is still to come by mail: for which contest, and when it is over.</summary>
    readonly Dictionary<(string Letter, long Contest), long> owed = [];

    /// <summary>A wrong clock may bring them early, but not twice.</summary>
    readonly HashSet<(string Letter, long Contest)> paid = [];
    readonly HashSet<long> read = [];
    readonly Dictionary<string, long[]> lastTasks = [];
    readonly RecipeParser parser = new();

    /// <summary>What was in the purses at the end of the last visit, and what was promised for the next one.</summary>
    int[] left = [];
    ResourceChange? nextGift;

    long lastVisit;
    int days;

    public Regular(PlayedConnection connection)
    {
        this.connection = connection;
        var (member, token) = connection.Server.Accounts.Create();
        member.ApplyChangeSet(ChangeSet.Of(0,
        [
            .. Enum.GetValues<AccountFlag>().Where(flag => $"{flag}".EndsWith("Unlocked", StringComparison.Ordinal))
                .Append(AccountFlag.VersusBattleFought).Select(flag => new ChangeBitArrayFlagAdd("AccountFlags", (int)flag)),
            new ChangeIntSet("HighestHeroLevel", HeroLevel), new ChangeIntSet("Gem", 500_000),
            .. purses.Select(purse => new ChangeIntSet(purse, 500_000)),
            new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", HeroLevel)),
        ]), capResource: false);
        connection.Server.Accounts.Save(member);
        visit = new BattleVisit(connection, member.MemberId, token);
    }

    public long Id => Member.MemberId;
    Member Member => visit.Member;
    GameServer Server => connection.Server;
    long Now => Member.GetDate();

    /// <summary>A day on which the player comes.</summary>
    public void Live()
    {
        Come();
        Play();
    }

    /// <summary>Whoever has played in another year is paid for its quest pass. All else will come.</summary>
    public void ReturnFromTheFuture()
    {
        foreach (var (reward, _) in owed)
            if (reward.Letter == PassLetter) owed[reward] = 0;
            else owed.Remove(reward);
        Live();
    }

    void Come()
    {
        visit.Restart();
        if (days++ > 0) AssertGiven(left, [nextGift!]);
        AssertSameOnServer("arrival");
        AssertTurned();
        ReadLetters();
        // Who comes once more on the same day finds everything as it was.
        var before = Describe();
        visit.Restart();
        Assert.Equal(before, Describe());
    }

    void AssertTurned()
    {
        Assert.Equal(GameVariables.GetLastDailyReset(Now), Member.LastResetDate);
        Assert.Equal((days - 1) % 7, Member.DailyLoginRewardDayIndex);
        Assert.Equal(GameVariables.GetLastBattlePassReset(Now), Assert.Single(Member.BattlePasses).Date);
        Assert.Equal(SeasonDataManager.GetActiveSeasonId(Now), Assert.Single(Member.Seasons, season => season.Active).SeasonId);
        Assert.All(Member.Seasons, season => Assert.Equal(season.EnergyMax, season.Energy));
        Assert.All(Member.LiveEvents, found => Assert.Equal(found.EnergyMax, found.Energy));
        // They stay until it is certain that they are over.
        var certain = Server.PlayedDays.FindCertain(Member);
        Assert.All(Member.LiveEvents, found => Assert.InRange(certain, 0, Server.LiveEvents.Find(found.LiveEventId)!.EndDate));
        Assert.All(Member.AdventureEvents, run => Assert.InRange(certain, 0, AdventureEventDataManager.Get(run.EventId).EndDate));
        Assert.All(Member.HolidayEvents, progress =>
            Assert.InRange(certain, 0, DataManager<HolidayEventData>.Get(progress.HolidayEventId)!.EndDate));
        Assert.InRange(Member.WeeklyDatas.Count, 0, 2);
        Assert.All(Member.Tourneys, tourney => Assert.Equal(tourney.Completed, Server.Tourneys.Find(tourney.TourneyId)!.EndDate <= Now));

        foreach (var (context, getStart) in tasks)
        {
            var found = Member.ActiveGoals[context].Select(task => task.ResourceId).ToArray();
            Assert.NotEmpty(found);
            if (lastTasks.TryGetValue(context, out var last))
                Assert.Equal(getStart(lastVisit) == getStart(Now) ? found.Length : 0, found.Intersect(last).Count());
            lastTasks[context] = found;
        }
        lastVisit = Now;
    }

    /// <summary>One for each contest that is over, and none twice.</summary>
    void ReadLetters()
    {
        var due = owed.Where(reward => reward.Value <= Now).Select(reward => reward.Key).ToArray();
        var come = Member.Mails.Where(mail => letters.Contains(mail.Title) && read.Add(mail.ResourceId)).ToArray();
        Assert.Equal(due.Select(reward => reward.Letter).Order(), come.Select(mail => mail.Title).Order());
        foreach (var reward in due) owed.Remove(reward);
        paid.UnionWith(due);
        if (come.Length == 0) return;
        var sealedOnes = Member.Mails.FindAll(mail => !mail.Collected && mail.ResourceChanges != "");
        var before = CountPurses();
        Do(Enter<ClientRoom_Mail>(RoomType.Mail).Do_CollectMailType(MailResource.MAIL_TYPE_GENERAL));
        AssertGiven(before, sealedOnes.Where(mail => mail.Collected).SelectMany(mail => mail.GetResourceChangeList(parser)));
        Assert.All(come, mail => Assert.True(mail.Collected, mail.Title));
    }

    void AssertGiven(int[] before, IEnumerable<ResourceChange> promised)
    {
        var amounts = promised.OfType<ChangeIntAdd>().ToLookup(change => change.ResourceType, change => change.Value);
        Assert.Equal(purses.Select((purse, i) => before[i] + amounts[purse].Sum()), CountPurses());
    }

    int[] CountPurses() => [.. purses.Select(purse => Member.RootResource.GetInt(purse))];

    /// <summary>Has a part in all that runs, and uses up what a day gives.</summary>
    void Play()
    {
        ServeKingdom();
        JoinTourneys();
        BeginAdventure();
        Enter<ClientRoom_Event>(RoomType.Event);
        var running = Server.LiveEvents.FindRunning(Now)!;
        Earn(EventLetter, running.EventId, running.EndDate, Member.GetLiveEventProgress(running.EventId)!,
            new ChangeIntSet("Energy", 0), new ChangeIntSet("Score", running.RewardsPerTier![0].Scores![^1]));
        var season = Member.Seasons.Single(season => season.Active);
        Earn(SeasonLetter, season.SeasonId, SeasonDataManager.Get(season.SeasonId)!.EndDate, season,
            new ChangeIntSet("Energy", 0), new ChangeIntAdd("SeasonCurrency", 20), new ChangeIntSet("BankToken", 1),
            new ChangeIntSet("Coin", 100));
        var pass = Member.BattlePasses[0];
        Earn(PassLetter, pass.Date, GameVariables.GetNextBattlePassReset(pass.Date), pass,
            new ChangeIntAdd("Horns", GameVariables.Inst.HornsPerBattlePassLevel));
        foreach (var progress in Member.HolidayEvents)
        {
            var holiday = DataManager<HolidayEventData>.Get(progress.HolidayEventId)!;
            if (holiday.EndDate < Now) continue;
            Earn(EventLetter, -holiday.Id, holiday.EndDate, Member.GetTaskByResourceId(progress.TaskResourceId)!,
                new ChangeStringSet("TaskId", holiday.TaskIds![1]));
        }
        nextGift = Enter<ClientRoom_Anchor>(RoomType.Anchor).NetRoomInfo.DailyLoginNextReward;
        left = CountPurses();
        AssertSameOnServer("a day of play");
    }

    void ServeKingdom()
    {
        if (!Member.IsInKingdom) Do(Enter<ClientRoom_Social>(RoomType.Social).Do_Join(Server.Kingdoms.All.First().Id));
        new KingdomCrests(Server).Earn(Server.Sessions.First(session => session.Member?.MemberId == Member.MemberId).Member!, crests: 60);
    }

    void JoinTourneys()
    {
        var room = Enter<ClientRoom_Quests>(RoomType.Quests);
        foreach (var tourney in room.NetRoomInfo.ActiveTourneys!)
        {
            if (Member.GetTourneyProgress(tourney.TourneyId) == null) Do(room.Do_RequestJoinTourney(tourney.TourneyId));
            Earn(TourneyLetter, tourney.TourneyId, tourney.EndDate, Member.GetTourneyProgress(tourney.TourneyId)!,
                new ChangeIntSet("TotalPoints", tourney.RewardTierPointRequirement![0]));
        }
    }

    void BeginAdventure()
    {
        if (AdventureEventDataManager.GetActiveAdventures(Now) is not [var running, ..]) return;
        var room = Enter<ClientRoom_AdventureEvent>(
            RoomType.Adventure, ClientRoom_Adventure.Context(running.Id, AdventureModeType.Event));
        if (Member.GetAdventureEventProgress(running.Id) == null) Do(room.Do_StartAdventureAtDifficulty(1, overwriteExisting: false));
        Earn(AdventureLetter, running.Id, running.EndDate, Member.GetAdventureEventProgress(running.Id)!, new ChangeIntSet("Completed", 1));
    }

    void Earn(string letter, long contest, long end, WrappedResource record, params ResourceChange[] gains)
    {
        // A new pass begins.
        if (letter == PassLetter || !paid.Contains((letter, contest))) owed[(letter, contest)] = end;
        visit.Change(new ChangeNavigate(record.ResourceId, gains));
    }

    T Enter<T>(RoomType type, string context = "") where T : ClientRoom
    {
        Do(((ClientRoom)visit.Client.PrimaryRoom!).Do_ChangeRoom(type, context));
        return connection.Enter<T>();
    }

    void Do(SyncInfo request) => Assert.False(visit.Await(request).GetError(), $"{request.GetSyncName()}: {request.GetResult()}");

    /// <summary>All but when the player was seen.</summary>
    string[] Describe() => [.. AccountText.Describe(visit.LoadStored().RootResource)
        .Where(line => !line.Contains(" LastSeenDate", StringComparison.Ordinal)).Order()];

    void AssertSameOnServer(string after) => Assert.True(
        AccountText.Sum(visit.LoadStored().RootResource) == AccountText.Sum(Member.RootResource),
        $"{after}: {string.Join("\n", Describe().Except(AccountText.Describe(Member.RootResource)).Take(9))}");
}
