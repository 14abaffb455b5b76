namespace Ostrevan.Client.Tests.Server;

/// <summary>The quests of those who follow a hero, over a real connection.</summary>
public sealed class SideQuestTests(ServerContentFixture fixture) : HubVisit(fixture)
{
    const int Chapter = 700001, SideQuest = 700008, FirstTalk = 800034, Battle = 400055, LaterQuest = 700009,
        LaterChapter = 700002, NewQuest = 700018;

    ClientRoom_Tavern EnterTavern(Func<Member, ResourceChange[]> prepare)
    {
        Connection.Await(Enter(prepare).Do_ChangeRoom(RoomType.Tavern, ""));
        return Connection.Enter<ClientRoom_Tavern>();
    }

    static ResourceChange Add(Member member, int questId, string follower, int steps) => new ChangeNavigate(
        member.GetActiveHero()!.ResourceId,
        Number(QuestProgressResource.Create(questId, QuestData.GetProgressFlags(0, steps), follower), 900 + questId));

    /// <summary>The server numbers only what it adds itself.</summary>
    static ChangeObjectAdd Number(ChangeObjectAdd added, long id)
    {
        added.ResourceId = id;
        return added;
    }

    [Fact]
    public void TheFirstStepIntoAChapterBringsTheQuestsOfItsFollowers()
    {
        var room = Enter();
        Assert.Null(Hero.GetNextSideQuest("Armorer"));
        Assert.False(Connection.Await(
            room.Do_ConversationCompleted(Hero.StoryQuestProgress!, null, Hero.StoryQuestProgress!.GetNextStepId(), false, 1)).GetError());
        Assert.Equal((SideQuest, -1), (Hero.GetNextSideQuest("Armorer")!.QuestId, Hero.GetNextSideQuest("Armorer")!.ProgressFlags));
        AssertSameOnServer();
    }

    /// <summary>Nobody finds a quest closed that they are at, and nobody is asked for the same twice.</summary>
    [Theory]
    [InlineData(false, false, true), InlineData(true, false, false), InlineData(false, true, false)]
    public void AQuestThatIsNewComesToWhoIsFurtherInTheStory(bool isAtLaterOne, bool hasTold, bool comes)
    {
        Enter(member =>
        {
            var hero = member.GetActiveHero()!;
            var record = Number(ProfessionQuestProgressResource.Create(
                DataManager<CharacterData>.Get(hero.CharacterId)!.Profession, LaterChapter, 0), 901);
            Number((ChangeObjectAdd)record.Then![^1], 902);
            if (hasTold) record.Then = [.. record.Then, Number(QuestProgressResource.Create(NewQuest, 0, "Seneschal"), 903)];
            return
            [
                new ChangeNavigate(hero.ResourceId, hero.StoryQuestProgress!.Update(LaterChapter, 0, null)), record,
                .. isAtLaterOne ? [Add(member, LaterQuest, "Guard", 1)] : Array.Empty<ResourceChange>(),
            ];
        });
        Assert.Equal(comes, Hero.GetNextSideQuest("Seneschal") != null);
        Assert.Equal(isAtLaterOne, Hero.IsFollowerSideQuestActive("Guard", Hero.GetActiveSideQuestChapterIndex()));
        AssertSameOnServer();
    }

    [Fact]
    public void AQuestIsTalkedOverAndFoughtFor()
    {
        var room = EnterTavern(member => [Add(member, SideQuest, "Armorer", 0), Add(member, LaterQuest, "Guard", 0)]);
        Assert.NotEmpty(room.NetRoomInfo.CurrentSideQuestRewards[SideQuest]);
        Assert.True(Connection.Await(room.Do_RealtimeInstanceStart(Battle)).GetError());
        // Those of later chapters wait.
        Assert.True(Connection.Await(room.Do_ConversationCompleted(Hero.GetNextSideQuest("Guard")!, null, 800036, false, 1)).GetError());
        var talk = Connection.Await(room.Do_ConversationCompleted(Hero.GetNextSideQuest("Armorer")!, null, FirstTalk, false, 1));
        Assert.False(talk.GetError(), talk.GetResult() as string);
        AssertSameOnServer();
        Connection.Await(room.Do_RealtimeInstanceStart(Battle, Hero.GetNextSideQuest("Armorer")));
        Connection.Enter<ClientRoom_InstanceSideQuest>();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AQuestThatIsToldPaysAndIsGone(bool wasClearedBefore)
    {
        var profession = ProfessionType.None;
        var room = EnterTavern(member =>
        {
            profession = DataManager<CharacterData>.Get(member.GetActiveHero()!.CharacterId)!.Profession;
            var record = Number(ProfessionQuestProgressResource.Create(profession, Chapter, 0), 901);
            Number((ChangeObjectAdd)record.Then![^1], 902);
            if (wasClearedBefore) record.Then = [.. record.Then,
                Number(QuestProgressResource.Create(SideQuest, QuestData.GetProgressFlags(0, 3), "Armorer"), 903)];
            return [Add(member, SideQuest, "Armorer", 2), record];
        });
        var quest = Hero.GetNextSideQuest("Armorer")!;
        Assert.Equal(!wasClearedBefore, room.NetRoomInfo.CurrentFirstTimeClearSideQuestRewards.ContainsKey(SideQuest));
        Assert.True(Connection.Await(room.Do_AcceptQuestRewards(quest.ResourceId, LaterQuest)).GetError());
        var rewards = Connection.Await(room.Do_AcceptQuestRewards(quest.ResourceId, SideQuest));
        Assert.False(rewards.GetError(), rewards.GetResult() as string);
        Assert.Null(Hero.GetQuestProgressByQuestId(SideQuest));
        Assert.True(Member.ProfessionQuestProgressResources[profession].HasClearedQuest(SideQuest, QuestData.GetProgressFlags(0, 2)));
        Assert.True(Connection.Await(room.Do_AcceptQuestRewards(quest.ResourceId, SideQuest)).GetError());
        AssertSameOnServer();
    }
}
