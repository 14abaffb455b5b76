namespace Ostrevan.Client.Tests.Server;

public sealed class HubTests(ServerContentFixture fixture) : HubVisit(fixture)
{
    const int FirstTalk = 800003, FirstReward = 19;

    [Fact]
    public void TheFirstTalkBringsTheStoryToItsFirstBattle()
    {
        var hub = Enter();
        Assert.NotEmpty(hub.NetRoomInfo.CurrentQuestRewards[Hero.StoryQuestProgress!.QuestId]);
        Assert.Equal(FirstTalk, Hero.StoryQuestProgress.GetNextStepId());

        var goose = new Dictionary<string, int> { ["TollGoose"] = 1 };
        var talk = Connection.Await(hub.Do_ConversationCompleted(Hero.StoryQuestProgress, goose, FirstTalk, false, 20));

        Assert.False(talk.GetError(), talk.GetResult() as string);
        Assert.Equal(400000, Hero.StoryQuestProgress.GetNextStepId());
        Assert.Equal(GameVariables.Inst.FollowerInitialStanding + 1, Hero.GetNpcStanding("TollGoose"));
        AssertSameOnServer();
    }

    /// <summary>Each kind comes as soon as it can be fought.</summary>
    [Theory]
    [InlineData(700001, 3, false, 0)]
    [InlineData(700001, 3, true, 1)]
    [InlineData(700002, 2, true, 2)]
    public void ChallengesAreDrawnOnceTheyAreOpen(int chapter, int part, bool hasBattles, int kinds)
    {
        Enter(member =>
        [
            new ChangeNavigate(member.GetActiveHero()!.ResourceId,
                member.GetActiveHero()!.StoryQuestProgress!.Update(chapter, QuestData.GetProgressFlags(part, 0), null)),
            .. hasBattles ? [new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.BattlesUnlocked)] : Array.Empty<ResourceChange>(),
        ]);
        Assert.Equal(kinds * GameVariables.Inst.MaxChallengeSlots, Member.DailyBattles.Count(challenge => challenge.IsValid()));
        AssertSameOnServer();
    }

    /// <summary>Three chapters have a dungeon each, and many more battles.</summary>
    [Fact]
    public void TheChallengesOfADayLeadToDifferentBattles()
    {
        var last = DataManager<ChapterQuestData>.Get(700003)!.Parts!;
        Enter(member =>
        [
            new ChangeNavigate(member.GetActiveHero()!.ResourceId, member.GetActiveHero()!.StoryQuestProgress!.Update(
                700003, QuestData.GetProgressFlags(last.Length - 1, last[^1].Steps!.Length), null)),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.BattlesUnlocked),
        ]);
        var battles = Member.DailyBattles.Select(challenge => challenge.BattleId).ToArray();
        Assert.Equal(2 * GameVariables.Inst.MaxChallengeSlots, battles.Length);
        Assert.Distinct(battles);
    }

    [Theory]
    [InlineData("TollGoose", 2, FirstTalk)]
    [InlineData("Stranger", 1, FirstTalk)]
    [InlineData("TollGoose", 1, 800004)]
    public void NobodyEarnsWhatTheTalkDoesNotOffer(string name, int value, int dialogueId)
    {
        var hub = Enter();
        var standings = new Dictionary<string, int> { [name] = value };
        Assert.True(Connection.Await(hub.Do_ConversationCompleted(Hero.StoryQuestProgress!, standings, dialogueId, false, 1)).GetError());
        AssertSameOnServer();
    }

    [Fact]
    public void NobodyEarnsAStandingTwiceInOneTalk()
    {
        var hub = Enter();
        var goose = new ChangeNpcStandingModify("TollGoose", 1);
        var claim = Blob.Of(Hero.StoryQuestProgress!, new ChangeNavigate("%ActiveHero%", [goose, goose]), FirstTalk, false, 1);
        Assert.True(
            Connection.Await(Connection.Client.SyncSend(hub, "Anchor_ConversationCompleted", claim, false, (_, _) => { })!).GetError());
        AssertSameOnServer();
    }

    [Fact]
    public void PartsOfTheStoryAreRewardedOnce()
    {
        var hub = Enter(member =>
        [
            new ChangeNavigate(
                member.GetActiveHero()!.ResourceId,
                member.GetActiveHero()!.StoryQuestProgress!.Update(700001, QuestData.GetProgressFlags(0, 2), null)),
        ]);
        var coins = Member.RootResource.GetInt("Coin");
        var items = Member.Items.Count;
        var quest = Hero.StoryQuestProgress!;

        var rewards = Connection.Await(hub.Do_AcceptQuestRewards(quest.ResourceId, quest.QuestId));

        Assert.False(rewards.GetError(), rewards.GetResult() as string);
        Assert.Equal((coins + 44, items + 1), (Member.RootResource.GetInt("Coin"), Member.Items.Count));
        Assert.True(Hero.StoryQuestProgress!.IsCurrentPartComplete());
        Assert.True(Connection.Await(hub.Do_AcceptQuestRewards(quest.ResourceId, quest.QuestId)).GetError());
        AssertSameOnServer();

        var equip = Connection.Await(hub.Do_EquipItem(Member.Items[^1].ResourceId, Member.Items[^1].GetEquipSlot()));
        Assert.False(equip.GetError(), equip.GetResult() as string);
        AssertSameOnServer();
    }

    [Fact]
    public void ThePartsRewardRaisesTheLevelThatItJustReaches()
    {
        var hub = Enter(member =>
        [
            new ChangeNavigate(member.GetActiveHero()!.ResourceId,
            [
                member.GetActiveHero()!.StoryQuestProgress!.Update(700001, QuestData.GetProgressFlags(0, 2), null),
                new ChangeLongSet("Experience", ProgressionUtility.Hero.LevelToTotalXp(3) - FirstReward),
            ]),
        ]);
        Connection.Await(hub.Do_AcceptQuestRewards(Hero.StoryQuestProgress!.ResourceId, Hero.StoryQuestProgress.QuestId));
        Assert.Equal((3, 3, true),
            (Hero.Level, Member.GetHighestHeroLevel(forceCalculate: true), Member.IsAccountFlagSet(AccountFlag.DailyLoginRewardsUnlocked)));
        AssertSameOnServer();
    }

    /// <summary>Clothes that the player has already do not stand in the way of the rest.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheEndOfAChapterDressesWhoeverToldIt(bool isDressed)
    {
        var hub = Enter(member =>
        [
            new ChangeNavigate(member.GetActiveHero()!.ResourceId,
                member.GetActiveHero()!.StoryQuestProgress!.Update(700001, QuestData.GetProgressFlags(7, 2), null)),
            .. isDressed ? SkinGroup.Unlock(
                DataManager<CharacterData>.Get(member.GetActiveHero()!.CharacterId)!.Profession, skinIndex: 1) : [],
        ]);
        var rewards = Connection.Await(hub.Do_AcceptQuestRewards(Hero.StoryQuestProgress!.ResourceId, Hero.StoryQuestProgress.QuestId));
        Assert.False(rewards.GetError(), rewards.GetResult() as string);
        var figure = DataManager<CharacterData>.Get(Hero.CharacterId)!.FileBase!;
        Assert.Equal((true, false), (Member.IsSkinUnlocked(figure, 1), Member.IsSkinUnlocked(figure, 2)));
        AssertSameOnServer();
    }

    [Fact]
    public void PlayersNameThemselvesAndTheirHeroes()
    {
        var hub = Enter();
        Assert.False(Connection.Await(hub.Do_ChangeMemberName(" Vesna ")).GetError());
        Assert.Equal("Vesna", Member.Name);
        Assert.True(Connection.Await(hub.Do_ChangeMemberName(new string('x', 1000))).GetError());

        Connection.Await(hub.Do_ChangeRoom(RoomType.Hero, "names"));
        var room = Connection.Enter<ClientRoom_Hero>();
        Assert.Equal("names", room.NetRoomInfo!.Context);
        Assert.Same(Hero, Connection.Await(room.Do_Rename(Hero.ResourceId, "Aldra the Late")).GetResult());
        Assert.Equal("Aldra the Late", Hero.Name);
        AssertSameOnServer();
    }

    [Fact]
    public void TutorialsAreLearnedAndNewsReadOnce()
    {
        var hub = Enter();
        Connection.Await(hub.Do_MarkTutorialComplete(3));
        Assert.True(Member.HasCompletedTutorial(3));
        Assert.True(Connection.Await(hub.Do_MarkTutorialComplete(-1)).GetError());

        var (news, announcements) = Connection.Await(hub.Do_GetNewsData()).Result;
        Assert.NotEqual(news, announcements);
        Assert.True(Member.NewsChecksum > Member.GetDate());
        AssertSameOnServer();
    }

    [Fact]
    public void TheNewsTellOfTheHolidayThatRunsAndOfNoneThatIsOver()
    {
        var hub = Enter();
        var next = HolidayEventDataManager.GetNextEvent(Member.GetDate())!;
        Wait((int)((next.StartDate - Member.GetDate()) / 3600) + 1);

        var news = JsonUtility.DeserializeObject<NewsData[]>(Connection.Await(hub.Do_GetNewsData()).Result.News)!;

        var now = Member.GetDate();
        Assert.Contains(news, item => item.IsActive(now) && item.HeadingParams?.Contains(next.Title) == true);
        Assert.DoesNotContain(news, item => item.EndDate <= now);
    }

    /// <summary>With hero level 14 everybody has moved in.</summary>
    [Theory]
    [InlineData(13, true)]
    [InlineData(14, false)]
    public void TheNewsLookForFollowersOnlyWhileSomeAreStillToCome(int heroLevel, bool isShort)
    {
        var hub = Enter(member =>
        [
            new ChangeNavigate(member.GetActiveHero()!.ResourceId, new ChangeIntSet("Level", heroLevel)),
            new ChangeIntSet("HighestHeroLevel", heroLevel),
        ]);
        var news = JsonUtility.DeserializeObject<NewsData[]>(Connection.Await(hub.Do_GetNewsData()).Result.News)!;
        var call = news.Single(item => item.UniqueIdentifier == "CITADEL");
        Assert.Equal(isShort, call.AreMemberRequirementsMet(Member, Member.GetDate()));
    }

    [Fact]
    public void OnTheFirstDayOfASeasonThereAreNews()
    {
        var halfADay = TimeSpan.FromHours(12);
        using var later = new LaterClock(TimeSpan.Zero);
        Enter(_ => [new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SeasonsUnlocked)]);
        var account = Remember();
        later.Lead = TimeSpan.FromSeconds(SeasonDataManager.GetNextSeason(Member.GetDate())!.StartDate - Member.GetDate()) - halfADay;
        Connection.Await(ReturnTo(account).Do_GetNewsData());
        Assert.False(Member.NewsNew);

        later.Lead += 2 * halfADay;
        ReturnTo(account);
        Assert.True(Member.NewsNew);
    }

    [Fact]
    public void NewsStayNewWhileThePlayerReadsAnAnnouncement()
    {
        const int Welcome = 9101;
        var hub = Enter(_ => [new ChangeIntSet("NewsNew", 1)]);
        Connection.Await(hub.Do_GetNewsData(Welcome));
        Assert.True(Member.NewsNew);

        Connection.Await(hub.Do_GetNewsData());
        Assert.False(Member.NewsNew);
        AssertSameOnServer();
    }

    /// <summary>Somebody may stay in the hub until then.</summary>
    [Fact]
    public void TheHubKnowsWhatLaterHolidaysBring()
    {
        var known = Enter().NetRoomInfo.HolidayEventRewardRecipes!;
        Assert.All(DataManager<HolidayEventData>.Inst!.AllData!.SelectMany(holiday => holiday.RewardRecipeIds!),
            recipe => Assert.NotEmpty(known[recipe]));
    }

    [Fact]
    public void TheFriendListOpensBesideTheHubAndClosesAgain()
    {
        var hub = Enter();
        Connection.Await(hub.Do_JoinSecondaryRoom(RoomType.Friend));
        var friends = Connection.Client.GetSecondaryRoomOfType<ClientRoom_Friend>((int)RoomType.Friend)!;
        Assert.Same(hub, Connection.Client.PrimaryRoom);
        friends.Dirty = true;
        Connection.Await(friends.Do_Refresh());
        Assert.False(friends.Dirty);
        Connection.Await(friends.Do_LeaveSecondaryRoom());
        Connection.Step(() => Connection.Client.FindRoom<ClientRoom_Friend>() == null);
    }
}

static class Gear
{
    public static EquipSlotType GetEquipSlot(this ItemResource item) =>
        DataManager<ItemData>.Get(item.ItemId)!.Type.AvailableEquipSlots()[0];
}
