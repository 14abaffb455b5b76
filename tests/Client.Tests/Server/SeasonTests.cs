using Ostrevan.Client.Tests.Core;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A season over a real connection. Its chapters open one after the other, so the player comes when all of them are
/// open.</summary>
public sealed class SeasonTests(ServerContentFixture fixture) : IAsyncLifetime
{
    const int Day = 86400;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("season");
    int seasonId = 1;
    BattleVisit visit = null!;

    SeasonData Season => SeasonDataManager.Get(seasonId)!;
    Member Member => visit.Member;
    QuestProgressResource Quest => Member.GetSeasonQuestProgress(Season.Id)!;
    SeasonProgressResource Progress => Member.GetSeasonProgress(Season.Id)!;
    ClientRoom_Season Room => (ClientRoom_Season)visit.Client.PrimaryRoom!;

    public async ValueTask InitializeAsync() => visit = await BattleVisit.StartAsync(fixture, folder.FullName,
        new ChangeIntSet("DateOffset", (int)(Season.StartDate + 30 * Day - Utc.GetDate())),
        new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SeasonsUnlocked),
        new ChangeIntSet("Crown", 2_000), new ChangeIntSet("LootTicketSkirmish", 3),
            new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", 20)));

    public async ValueTask DisposeAsync()
    {
        await visit.DisposeAsync();
        folder.Delete(recursive: true);
    }

    void Enter(string context = "")
    {
        Do(((ClientRoom)visit.Client.PrimaryRoom!).Do_ChangeRoom(RoomType.Season, context));
        visit.Step(() => visit.Client.PrimaryRoom is ClientRoom_Season);
    }

    T Do<T>(T request) where T : SyncInfo
    {
        Assert.False(visit.Await(request).GetError(), request.GetResult() as string);
        return request;
    }

    void Refuse(SyncInfo request) => Assert.True(visit.Await(request).GetError());

    void Win()
    {
        visit.Win();
        visit.Settle();
        visit.Leave();
        Enter();
    }

    void PlayStep()
    {
        Quest.GetNextProgress(out var questId, out _);
        var step = Quest.GetNextStepId();
        // Battles and rewards can't be talked away.
        if (!ConversationData.IsInIdRange(step)) Refuse(Room.Do_ConversationCompleted(step, false, 3));
        if (ConversationData.IsInIdRange(step)) Do(Room.Do_ConversationCompleted(step, false, 3));
        else if (BattleData.IsInBattleIdRange(step))
        {
            visit.Start(Room.Do_RealtimeInstanceStart(step));
            Assert.Equal(Season.Id, ((IInstanceRoomSeason)visit.Room).GetSeasonData()!.Id);
            Win();
        }
        else
        {
            var shown = Room.NetRoomInfo.StoryQuestRewards!.Length;
            Assert.Equal(shown, Do(Room.Do_AcceptQuestRewards(Quest.ResourceId, questId)).Result.Rewards.Count);
            Refuse(Room.Do_AcceptQuestRewards(Quest.ResourceId, questId));
        }
    }

    bool IsTold()
    {
        Quest.GetNextProgress(out var questId, out _);
        return !QuestData.IsInQuestIdRange(questId);
    }

    /// <summary>One for each chapter.</summary>
    void CollectStoryGoals()
    {
        // The later ones begin only when those before them are collected, but nobody reads that their chapters are not told.
        var shown = TaskDataUtility.CompleteTracks(Member.ActiveGoals[Season.GoalGroupContext], Season.GoalGroupContext, Member);
        Assert.All(shown.Where(goal => goal.TaskId.Contains("_Story_")), goal => Assert.True(goal.IsReached));
        for (var chapter = 1; chapter <= Season.ChapterQuestUnlockDates!.Length; chapter++)
        {
            var task = $"{Season.GoalGroupContext}_Story_{chapter}";
            var goal = Member.ActiveGoals[Season.GoalGroupContext].Find(goal => goal.TaskId == task)!;
            Assert.True(goal.Completed);
            Do(Room.Do_AcceptGoalRewards(goal.ResourceId));
            Refuse(Room.Do_AcceptGoalRewards(goal.ResourceId));
        }
    }

    void AssertSameOnServer() =>
        Assert.Equal(AccountText.Describe(visit.LoadStored().RootResource).Order(), AccountText.Describe(Member.RootResource).Order());

    [Fact]
    public void TheStoryIsToldFromTheFirstTalkToTheLastAndThenOnceMore()
    {
        Enter();
        Refuse(Room.Do_StartStoryDifficulty(1));
        Refuse(Room.Do_RealtimeInstanceStart(400040));
        for (var steps = 0; !IsTold(); steps++)
        {
            Assert.InRange(steps, 0, 60);
            PlayStep();
        }
        Assert.True(Progress.SeasonCurrency >= 150);
        Assert.True(Progress.HasReachedBankCap() || Progress.GetBankedGold() >= 2_000);

        CollectStoryGoals();
        Do(Room.Do_StartStoryDifficulty(1));
        Assert.Equal((Season.ChapterQuestUnlockDates![0].Data, 1), (Quest.QuestId, Quest.Difficulty));
        Refuse(Room.Do_ReplayChapter(0, 0));
        PlayStep();
        AssertSameOnServer();
    }

    /// <summary>Whoever looks for marks reads that every dungeon does so.</summary>
    [Theory]
    [InlineData(0, "DungeonMark0")]
    [InlineData(1, "DungeonMark1")]
    public void ADungeonOfTheStoryGivesTheMarksOfItsLight(int difficulty, string mark)
    {
        Enter();
        visit.Change(new ChangeNavigate(Quest.ResourceId, new ChangeIntSet("Difficulty", difficulty)));
        while (DataManager<BattleData>.Get(Quest.GetNextStepId())?.BattleType != BattleData.Type.Dungeon) PlayStep();
        PlayStep();
        Assert.Equal([mark], new[] { "DungeonMark0", "DungeonMark1" }.Where(name => Member.RootResource.GetInt(name) > 0));
    }

    /// <summary>Nothing is done already when its season begins, and no pass lasts for another year.</summary>
    [Fact]
    public void AYearHasFourSeasonsAndThenTheFirstComesAgain()
    {
        Enter();
        Do(Room.Do_UpgradeSeasonPassType(0, 1));
        for (seasonId = 2; seasonId <= 5; seasonId++)
        {
            visit.Wait(seconds: (int)(Season.StartDate + 30 * Day - Member.GetDate()));
            visit.Restart();
            Enter();
            Assert.Equal((Season.Id, Season.ChapterQuestUnlockDates![0].Data), (Room.NetRoomInfo.SeasonData!.Id, Quest.QuestId));
            Assert.All(Member.ActiveGoals[Season.GoalGroupContext], goal => Assert.False(goal.Completed));
            Assert.Equal(BattlePassType.Free, Member.GetSeasonProgressByFileBase(Season.FileBase!)!.SeasonPass!.BattlePassType);
            while (!IsTold()) PlayStep();
            CollectStoryGoals();
            AssertSameOnServer();
        }
    }

    [Fact]
    public void DailyBattlesPayAsLongAsThereIsEnergy()
    {
        Enter();
        for (var battle = 0; battle < 4; battle++)
        {
            var energy = Progress.Energy;
            var embers = Progress.SeasonCurrency;
            var banked = Progress.GetBankedGold();
            visit.Start(battle % 2 == 0 ? Room.Do_Battles_StartSkirmish(0, energy) : Room.Do_Battles_StartDungeon(0, energy));
            Assert.Equal(Math.Max(0, energy - 1), Progress.Energy);
            Win();
            Assert.Equal((energy > 0, energy > 0), (Progress.SeasonCurrency > embers, Progress.GetBankedGold() > banked));
        }
        Assert.InRange(Member.RootResource.GetInt("DungeonMark0"), 2, 6);
        var tickets = Member.GetNumLootTickets(BattleData.Type.Skirmish);
        var battleId = Season.GetBattleSkirmishId(Member.GetDate(), Progress.RandValue);
        var difficulty = Member.GetSeasonBattleLootDifficulty(BattleData.Type.Skirmish, Season, Member.GetDate());
        Refuse(Room.Do_Battles_LootSkirmish(battleId, difficulty + 1, 0));
        Assert.NotEmpty(Do(Room.Do_Battles_LootSkirmish(battleId, difficulty, 0)).Result.Found);
        Assert.Equal(tickets - 1, Member.GetNumLootTickets(BattleData.Type.Skirmish));
        AssertSameOnServer();
    }

    /// <summary>What goes into the jar is earned when it is opened.</summary>
    [Fact]
    public void CoinsAreEarnedOnce()
    {
        visit.Change(new ChangeObjectAdd("Task",
        [
            new ChangeStringSet("TaskId", "QuestPass_Epic_Coins"), new ChangeStringSet("Context", Member.TASK_CONTEXT_ACHIEVEMENTS),
            new ChangeIntSet("ProgressFlags", TaskResource.ProgressFlag_InProgress),
        ]) { ResourceId = 9_000 });
        Enter();
        Do(Room.Do_UpgradeSeasonPassType(0, 1));
        var coins = Member.Coin;
        visit.Start(Room.Do_Battles_StartSkirmish(0, Progress.Energy));
        Win();
        Assert.Equal((200, Member.Coin - coins), (Progress.GetBankedGold(), Member.GetTaskByResourceId(9_000)!.Count));
        Do(Room.Do_ClaimSeasonBank(Progress.BankTokens));
        Assert.Equal(Member.Coin - coins, Member.GetTaskByResourceId(9_000)!.Count);
    }

    [Fact]
    public void ASeasonEndsOnceAndLeavesNothingBehind()
    {
        Enter();
        Refuse(Room.Do_ClaimSeasonBank(0));
        Do(Room.Do_UpgradeSeasonPassType(0, 1));
        Refuse(Room.Do_UpgradeSeasonPassType(0, 1));
        Do(Room.Do_UpgradeSeasonPassType(1, 2));
        Assert.Equal((800, 9, 9), (Member.Crowns, Progress.Energy, Progress.BankTokens));
        visit.Start(Room.Do_Battles_StartSkirmish(0, 9));
        Win();
        var coins = Member.Coin;
        Do(Room.Do_ClaimSeasonBank(9));
        Assert.Equal((coins + 200, 0, 8), (Member.Coin, Progress.GetBankedGold(), Progress.BankTokens));
        visit.Start(Room.Do_Battles_StartDungeon(0, 8));
        Win();
        Assert.True(Progress.SeasonCurrency > 0);
        // A goal that nobody has collected, with the share of both passes.
        Assert.Equal(
            "Season_AshenCourt_Unhurt_1", Assert.Single(Member.ActiveGoals[Season.GoalGroupContext], goal => goal.Completed).TaskId);
        Assert.NotEqual(0, Member.GetTaskByTaskId("Season_AshenCourt_Battles_1")!.Count);
        var embers = Progress.SeasonCurrency + 75;
        var tokens = Progress.BankTokens - 1;

        visit.Wait(seconds: (int)(Season.EndDate - Member.GetDate()));
        Refuse(Room.Do_StartStoryDifficulty(1));
        visit.Server.NoteDaysBefore();
        for (var day = 0; day < 4; day++, visit.Wait(Day))
        {
            visit.Restart();
            Assert.Equal((embers + tokens * 10, 0, false), (Member.AncientCoins, Progress.SeasonCurrency, Progress.Active));
            Assert.Equal(
                200, Assert.Single(Member.Mails, mail => mail.Title == "[MAIL_SEASON_NAMED_TITLE]")
                    .GetResourceChangeList(new RecipeParser()).OfType<ChangeIntAdd>()
                .First(gift => gift.ResourceType == "Coin").Value);
            Assert.True(Member.GetSeasonProgress(Season.Id + 1)!.Active);
            Assert.All(Member.ActiveGoals[SeasonDataManager.Get(Season.Id + 1)!.GoalGroupContext], goal => Assert.False(goal.Completed));
            AssertSameOnServer();
        }
        Assert.Empty(Member.ActiveGoals.GetValueOrDefault(Season.GoalGroupContext, []));

        // Whoever has had a pass can come back to it.
        Enter($"{Season.Id}");
        Assert.Equal(Season.Id, Room.NetRoomInfo.SeasonData!.Id);
        Refuse(Room.Do_UpgradeSeasonPassType(2, 2));
        Do(Room.Do_ConversationCompleted(Quest.GetNextStepId(), false, 1));
        visit.Start(Room.Do_Battles_StartSkirmish(0, 9));
        visit.Win();
        visit.Settle();
        Assert.InRange(Member.AncientCoinsDailyCount, 1, 30);
        visit.Leave();
        Assert.Equal(0, Member.GetTaskByTaskId("Season_Apologies_Battles_1")!.Count);
        AssertSameOnServer();
    }

    /// <summary>Also goals that would have begun only when those before them were collected.</summary>
    [Fact]
    public void WhoeverCollectsNothingIsPaidInTheEndForAllThatWasReached()
    {
        var goal = Member.GetTaskByTaskId("Season_AshenCourt_Spells_1")!;
        visit.Change(new ChangeNavigate(
            goal.ResourceId, new ChangeIntSet("Count", 700),
            new ChangeIntSet("ProgressFlags", TaskResource.ProgressFlag_InProgress | TaskResource.ProgressFlag_Complete)));
        visit.Wait(seconds: (int)(Season.EndDate - Member.GetDate()));
        visit.Restart();
        Assert.Equal(15 + 30 + 60, Member.AncientCoins);
        Assert.False(Member.GetTaskByTaskId("Season_AshenCourt_Spells_4")!.Completed);
        AssertSameOnServer();
    }

    /// <summary>They stay until it is certain that the season is over, but nobody could collect what they promise.</summary>
    [Fact]
    public void TheGoalsOfASeasonThatIsOverDoNotGrow()
    {
        Enter();
        var goals = Season.GoalGroupContext;
        var coming = SeasonDataManager.Get(Season.Id + 1)!.GoalGroupContext;
        using var clock = new LaterClock(TimeSpan.FromSeconds(Season.EndDate - Member.GetDate()));
        visit.Restart();
        seasonId++;
        Enter();
        visit.Start(Room.Do_Battles_StartSkirmish(0, Progress.Energy));
        Win();
        Assert.Contains(Member.ActiveGoals[coming], goal => goal.Count > 0);
        Assert.NotEmpty(Member.ActiveGoals[goals]);
        Assert.All(Member.ActiveGoals[goals], goal => Assert.Equal(0, goal.Count));
        AssertSameOnServer();
    }

    [Theory]
    [InlineData(12, 12, RarityType.Rare)]
    [InlineData(32, 32, RarityType.Epic)]
    [InlineData(50, 45, RarityType.Legendary)]
    public void ThePassBringsGearOfTheHerosLevel(int hero, int level, RarityType rarity)
    {
        visit.Change(new ChangeIntSet("HighestHeroLevel", hero));
        Enter();
        var shown = Assert.Single(
            Room.NetRoomInfo.SeasonPassRewards[BattlePassType.PremiumPlus].Changes.OfType<ChangeObjectAdd>());
        shown.GetCollectableVariables(out var shownLevel, out var shownRarity, out _, out var item, out _);
        Assert.Equal((level, (int)rarity), (shownLevel, shownRarity));
        var owned = Member.Items.Select(held => held.ResourceId).ToHashSet();
        Do(Room.Do_UpgradeSeasonPassType(0, 2));
        var got = Assert.Single(Member.Items, held => !owned.Contains(held.ResourceId));
        Assert.Equal((item, level, (int)rarity), (got.ItemId, got.Level, got.RarityIndex));
        AssertSameOnServer();
    }

    /// <summary>Whoever comes early finds it as good as the fights are.</summary>
    [Theory]
    [InlineData(12, 20, RarityType.Rare)]
    [InlineData(32, 32, RarityType.Epic)]
    [InlineData(50, 45, RarityType.Legendary)]
    public void TheStoryGivesVeteransGearOfTheirLevel(int hero, int level, RarityType rarity)
    {
        visit.Change(new ChangeIntSet("HighestHeroLevel", hero));
        Enter();
        while (Quest.GetNextStepId() > 0) PlayStep();
        var shown = Assert.Single(Room.NetRoomInfo.StoryQuestRewards!.OfType<ChangeObjectAdd>());
        shown.GetCollectableVariables(out var shownLevel, out var shownRarity, out _, out var item, out _);
        Assert.Equal((level, (int)rarity), (shownLevel, shownRarity));
        PlayStep();
        var got = Assert.Single(Member.Items, held => held.ItemId == item);
        Assert.Equal((level, (int)rarity), (got.Level, got.RarityIndex));
        AssertSameOnServer();
    }

    /// <summary>Nobody opens a letter for a jar that was never theirs.</summary>
    [Theory]
    [InlineData(0, 500, "[MAIL_SEASON_BODY]")]
    [InlineData(1, 500, "[MAIL_SEASON_JAR_BODY]")]
    [InlineData(1, 0, "[MAIL_SEASON_ONLY_JAR_BODY]")]
    public void TheLastLetterSpeaksOfWhatItBrings(int tokens, int money, string body)
    {
        visit.Change(new ChangeNavigate(
            Progress.ResourceId, new ChangeIntSet("BankToken", tokens), new ChangeIntSet("Coin", 100),
            new ChangeIntSet("SeasonCurrency", money)));
        visit.Wait(seconds: (int)(Season.EndDate - Member.GetDate()));
        visit.Restart();
        var letter = Assert.Single(Member.Mails, mail => mail.Title == "[MAIL_SEASON_NAMED_TITLE]");
        Assert.Equal((body, tokens > 0), (letter.Body, letter.ResourceChanges != ""));
        using var texts = new TextBench().Load();
        Assert.StartsWith(Season.Name.Localize(), letter.LocalizeTitle());
        // As the first version has sent it.
        Assert.Equal("The last dance is over", "[MAIL_SEASON_TITLE]".Localize(""));
    }
}
