using Ostrevan.Game.Tests.Util;

namespace Ostrevan.Client.Tests.Server;

/// <summary>The room in which players choose what to fight, over a real connection.</summary>
public sealed class QuestsRoomTests(ServerContentFixture fixture) : HubVisit(fixture)
{
    const int FirstTalk = 800003, MissingTalk = 800000, Chapter = 700001;

    ClientRoom_Quests EnterQuests(Func<Member, ResourceChange[]>? prepare = null)
    {
        Connection.Await(Enter(prepare).Do_ChangeRoom(RoomType.Quests, ""));
        return Connection.Enter<ClientRoom_Quests>();
    }

    static ResourceChange MoveTo(Member member, int part, int step) => new ChangeNavigate(
        member.GetActiveHero()!.ResourceId,
        member.GetActiveHero()!.StoryQuestProgress!.Update(Chapter, QuestData.GetProgressFlags(part, step), null));

    /// <param name="dialogueId">The talk itself, or what a player has heard in its place whose game lacks it.</param>
    [Theory]
    [InlineData(FirstTalk)]
    [InlineData(MissingTalk)]
    public void TheStoryGoesOnHereAsInTheHub(int dialogueId)
    {
        var room = EnterQuests();
        Assert.NotEmpty(room.NetRoomInfo.CurrentQuestRewards[Chapter]);
        var talk = Connection.Await(room.Do_ConversationCompleted(Hero.StoryQuestProgress!, null, dialogueId, false, 1));
        Assert.False(talk.GetError(), talk.GetResult() as string);
        Assert.Equal(400000, Member.GetFurthestQuestProgress()!.GetNextStepId());
        // A battle is not talked away.
        Assert.True(Connection.Await(room.Do_ConversationCompleted(Hero.StoryQuestProgress!, null, MissingTalk, false, 1)).GetError());
        AssertSameOnServer();

        Connection.Await(room.Do_RealtimeStoryInstanceStart(400000, Hero.StoryQuestProgress));
        Connection.Enter<ClientRoom_InstanceStory>();
    }

    /// <summary>What a profession has done before earns its other heroes the usual rewards only.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APartIsClearedForTheFirstTimeOnce(bool wasClearedBefore)
    {
        var profession = ProfessionType.None;
        var room = EnterQuests(member =>
        {
            profession = DataManager<CharacterData>.Get(member.GetActiveHero()!.CharacterId)!.Profession;
            return wasClearedBefore
                ? [MoveTo(member, 0, 2), ProfessionQuestProgressResource.Create(profession, Chapter, QuestData.GetProgressFlags(3, 1))]
                : [MoveTo(member, 0, 2)];
        });
        Assert.Equal(!wasClearedBefore, room.NetRoomInfo.CurrentFirstTimeClearQuestRewards.ContainsKey(Chapter));
        var items = Member.Items.Count;
        var rewards = Connection.Await(room.Do_AcceptQuestRewards(Hero.StoryQuestProgress!.ResourceId, Chapter));
        Assert.False(rewards.GetError(), rewards.GetResult() as string);

        var reached = Member.ProfessionQuestProgressResources[profession].StoryQuestProgress!;
        Assert.Equal(wasClearedBefore ? (3, 1) : (0, 3), (reached.PartIndex, reached.StepIndex));
        Assert.Equal(items + (wasClearedBefore ? 0 : 1), Member.Items.Count);
        AssertSameOnServer();
    }

    /// <summary>The last bit of experience comes with the story, not with a battle.</summary>
    [Fact]
    public void ALevelThatTheStoryBringsCountsAtOnce()
    {
        const string Goal = "Achievement_05";
        var wanted = TaskDataManager.GetTask(Goal)!.Amount;
        var room = EnterQuests(member =>
        [
            MoveTo(member, 0, 2), new ChangeNavigate(
                "%ActiveHero%", new ChangeIntSet("Level", wanted - 1),
                new ChangeLongSet("Experience", ProgressionUtility.Hero.LevelToTotalXp(wanted) - 1)),
        ]);
        Assert.Equal(wanted - 1, Member.GetTaskByTaskId(Goal)!.Count);
        Assert.False(Connection.Await(room.Do_AcceptQuestRewards(Hero.StoryQuestProgress!.ResourceId, Chapter)).GetError());
        Assert.Equal(wanted, Hero.Level);
        Connection.Step(() => Member.GetTaskByTaskId(Goal)!.Completed);
        AssertSameOnServer();
    }

    [Fact]
    public void AChapterThatDoesNotExistIsRefusedWithoutAFault()
    {
        var room = EnterQuests();
        using var log = new RecordedLog();
        Assert.True(Connection.Await(room.Do_RealtimeDungeonInstanceStart(700263, 400037, 0)).GetError());
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void TicketsBringTheLootOfBattlesThatWereWonBefore()
    {
        var room = EnterQuests(member =>
        [
            MoveTo(member, 3, 0), new ChangeIntSet("LootTicketSkirmish", 1), new ChangeIntSet("LootTicketDungeon", 1),
            new ChangeObjectAdd(
                "Dungeon", [new ChangeIntSet("DungeonChapterId", Chapter), new ChangeIntSet("DifficultyHighestCompleted", 0)]),
        ]);
        var coins = Member.Coin;
        var chests = Member.Chests.Count;
        Assert.True(Connection.Await(room.Do_LootSkirmish(Chapter, 0)).GetError());
        Assert.False(Connection.Await(room.Do_LootSkirmish(Chapter, Member.GetSkirmishLootDifficulty())).GetError());
        Assert.False(
            Connection.Await(room.Do_LootDungeon(Chapter, Member.GetDungeonByChapterId(Chapter)!.GetDungeonLootDifficulty())).GetError());
        Assert.Equal((true, chests + 2, 0, 0),
            (Member.Coin > coins, Member.Chests.Count, Member.GetNumLootTickets(BattleData.Type.Skirmish),
                Member.GetNumLootTickets(BattleData.Type.Dungeon)));
        Assert.Contains(AssetAddressUtility.NodeChapterIcon(1), Member.Chests.Select(AssetAddressUtility.GetChestTypeIcon));
        Assert.InRange(Member.RootResource.GetInt("DungeonMark1"), 1, 3);
        Assert.True(Connection.Await(room.Do_LootSkirmish(Chapter, Member.GetSkirmishLootDifficulty())).GetError());
        AssertSameOnServer();
    }

    /// <summary>Some of those who may wait in a dungeon are drawn by lot.</summary>
    [Fact]
    public void ATicketBringsTheCoinsOfThoseWhoWouldCome()
    {
        const int tickets = 20;
        var room = EnterQuests(member =>
        [
            MoveTo(member, 3, 0), new ChangeIntSet("LootTicketDungeon", tickets), new ChangeObjectAdd(
                "Dungeon", [new ChangeIntSet("DungeonChapterId", Chapter), new ChangeIntSet("DifficultyHighestCompleted", 0)]),
        ]);
        var coins = Member.Coin;
        var difficulty = Member.GetDungeonByChapterId(Chapter)!.GetDungeonLootDifficulty();
        for (var i = 0; i < tickets; i++) Assert.False(Connection.Await(room.Do_LootDungeon(Chapter, difficulty)).GetError());
        var dungeon = DataManager<BattleData>.Get(DataManager<ChapterQuestData>.SlowGet(Chapter)!.GetDungeonId()!.Value)!;
        var come = GameVariables.Inst.GetDungeonEnemyCount(dungeon, out _, out _, isCoop: false, playerCount: 1);
        var level = dungeon.GetGearScoreDataForBattle(difficulty, Member.GetActiveHero()!.Level).Level;
        Assert.InRange(Member.Coin - coins, 1, tickets * come * GameVariables.Inst.LiveEvent.GetPurse(level).Max);
    }

    [Fact]
    public void TheRoomKnowsWhatADungeonMayGive()
    {
        var answer = Connection.Await(EnterQuests().Do_RequestPossibleDungeonRewards(Chapter));
        var rewards = Assert.IsType<PossibleDungeonRewards>(answer.GetResult());
        Assert.All((IEnumerable<int>[])[rewards.GearIds, rewards.SpellIds, rewards.MinionIds], Assert.NotEmpty);
        Assert.Contains("ShardArmor", rewards.ShardTypes);
        Assert.Equal("Crystal_Follower", rewards.CrystalType);
        // Nobody finds the spells of another profession.
        var spells = rewards.SpellIds.Select(DataManager<SpellData>.Get).ToArray();
        Assert.All(spells, spell => Assert.True(Hero.CanCast(spell!)));
        Assert.Contains(spells, spell => spell!.Profession != ProfessionType.None);
    }

    [Fact]
    public void AHuntIsChosenOnceAndCanBeGivenUp()
    {
        var room = EnterQuests(member => [new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.HuntsUnlocked), MoveTo(member, 3, 0)]);
        var hunt = Member.GetHuntChoiceId(0);
        Assert.NotEqual(hunt, Member.GetHuntChoiceId(1));
        Assert.True(Connection.Await(room.Do_BeginHunt(1, hunt, 0)).GetError());
        Assert.False(Connection.Await(room.Do_BeginHunt(0, hunt, 0)).GetError());
        Assert.Equal(hunt, Hero.ActiveHuntProgress!.HuntId);
        Assert.True(Connection.Await(room.Do_BeginHunt(0, hunt, 0)).GetError());
        Assert.True(Connection.Await(room.Do_CollectHuntRewards(hunt)).GetError());
        Assert.False(Connection.Await(room.Do_AbandonHunt(hunt)).GetError());
        Assert.Null(Hero.ActiveHuntProgress);
        AssertSameOnServer();
    }

    [Fact]
    public void AFinishedHuntGivesItsChestAndOtherHunts()
    {
        var huntId = DataManager<HuntData>.Inst!.AllData![0].Id;
        var done = DataManager<HuntData>.Get(huntId)!.Battles!.Length;
        var hunt = HuntProgressResource.Create(huntId, 3, 0);
        hunt.Then = [.. hunt.Then!.SkipLast(1), new ChangeIntSet("PartIndex", done)];
        const string Goal = "Goals_Progress_Hunts_1", Goals = "Goals_Progress";
        var room = EnterQuests(member =>
        [
            new ChangeNavigate(member.GetActiveHero()!.ResourceId, hunt),
            new ChangeObjectAdd("Task",
                [new ChangeStringSet("TaskId", Goal), new ChangeStringSet("Context", Goals),
                    new ChangeIntSet("ProgressFlags", TaskResource.ProgressFlag_InProgress)]) { ResourceId = 77_000 },
        ]);
        var chests = Member.Chests.Count;
        var reward = Connection.Await(room.Do_CollectHuntRewards(huntId));
        Assert.False(reward.GetError(), reward.GetResult() as string);
        Assert.Equal((chests + 1, null), (Member.Chests.Count, Hero.ActiveHuntProgress));
        Connection.Step(() => Member.ActiveGoals[Goals].Find(task => task.TaskId == Goal)!.Completed);
        AssertSameOnServer();
    }
}
