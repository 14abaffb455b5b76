using Ostrevan.Server.Net;

namespace Ostrevan.Client.Tests.Server;

public sealed class HubTests(ServerContentFixture fixture) : IAsyncLifetime
{
    const int FirstTalk = 800003;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("accounts");
    PlayedConnection connection = null!;

    public async ValueTask InitializeAsync() => connection = await PlayedConnection.StartAsync(fixture, folder.FullName);

    public async ValueTask DisposeAsync()
    {
        await connection.DisposeAsync();
        folder.Delete(recursive: true);
    }

    Member Member => connection.Client.Member!;
    HeroResource Hero => Member.GetActiveHero()!;

    /// <summary>Comes into the hub with a new account.</summary>
    ClientRoom_Anchor Enter(Func<Member, ResourceChange>? prepare = null)
    {
        var (member, token) = connection.Server.Accounts.Create();
        if (prepare != null) member.ApplyChangeSet(ChangeSet.Of(0, prepare(member)));
        connection.Server.Accounts.Save(member);
        var login = connection.Enter<ClientRoom_Login>();
        connection.Await(login.Do_TokenLogin(member.MemberId, token, 0));
        connection.Await(login.Do_LoginReady());
        return connection.Enter<ClientRoom_Anchor>();
    }

    /// <summary>Both sides hold the same account after all that was done.</summary>
    void AssertSameOnServer() => Assert.Equal(
        Describe(connection.Server.Accounts.Load(Member.MemberId).RootResource).Order(), Describe(Member.RootResource).Order());

    static IEnumerable<string> Describe(WrappedResource resource)
    {
        var name = $"{resource.Type} {resource.ResourceId}";
        return resource.IntFields.Select(field => $"{name} {ResourceCache.HashType[field.Hash]} {field.Value}")
            .Concat(resource.LongFields.Select(field => $"{name} {ResourceCache.HashType[field.Hash]} {field.Value}"))
            .Concat(resource.StringFields.Select(field => $"{name} {ResourceCache.HashType[field.Hash]} {field.Value}"))
            .Concat(resource.ResourceFields.SelectMany(Describe)).Append(name);
    }

    [Fact]
    public void TheFirstTalkBringsTheStoryToItsFirstBattle()
    {
        var hub = Enter();
        Assert.NotEmpty(hub.NetRoomInfo.CurrentQuestRewards[Hero.StoryQuestProgress!.QuestId]);
        Assert.Equal(FirstTalk, Hero.StoryQuestProgress.GetNextStepId());

        var goose = new Dictionary<string, int> { ["TollGoose"] = 1 };
        var talk = connection.Await(hub.Do_ConversationCompleted(Hero.StoryQuestProgress, goose, FirstTalk, false, 20));

        Assert.False(talk.GetError(), talk.GetResult() as string);
        Assert.Equal(400000, Hero.StoryQuestProgress.GetNextStepId());
        Assert.Equal(GameVariables.Inst.FollowerInitialStanding + 1, Hero.GetNpcStanding("TollGoose"));
        AssertSameOnServer();
    }

    [Theory]
    [InlineData("TollGoose", 2, FirstTalk)]
    [InlineData("Stranger", 1, FirstTalk)]
    [InlineData("TollGoose", 1, 800004)]
    public void NobodyEarnsWhatTheTalkDoesNotOffer(string name, int value, int dialogueId)
    {
        var hub = Enter();
        var standings = new Dictionary<string, int> { [name] = value };
        Assert.True(connection.Await(hub.Do_ConversationCompleted(Hero.StoryQuestProgress!, standings, dialogueId, false, 1)).GetError());
        AssertSameOnServer();
    }

    [Fact]
    public void PartsOfTheStoryAreRewardedOnce()
    {
        var hub = Enter(member => new ChangeNavigate(
            member.GetActiveHero()!.ResourceId,
            member.GetActiveHero()!.StoryQuestProgress!.Update(700001, QuestData.GetProgressFlags(0, 2), null)));
        var (coins, items) = (Member.RootResource.GetInt("Coin"), Member.Items.Count);
        var quest = Hero.StoryQuestProgress!;

        var rewards = connection.Await(hub.Do_AcceptQuestRewards(quest.ResourceId, quest.QuestId));

        Assert.False(rewards.GetError(), rewards.GetResult() as string);
        Assert.Equal((coins + 44, items + 1), (Member.RootResource.GetInt("Coin"), Member.Items.Count));
        Assert.True(Hero.StoryQuestProgress!.IsCurrentPartComplete());
        Assert.True(connection.Await(hub.Do_AcceptQuestRewards(quest.ResourceId, quest.QuestId)).GetError());
        AssertSameOnServer();

        var equip = connection.Await(hub.Do_EquipItem(Member.Items[^1].ResourceId, Member.Items[^1].GetEquipSlot()));
        Assert.False(equip.GetError(), equip.GetResult() as string);
        AssertSameOnServer();
    }

    [Fact]
    public void TheNextGiftCanBeTakenOnce()
    {
        var hub = Enter();
        var gift = FreebieDataManager.InstType!.GetNextFreebieData(Member.GetDate(), Member)!;
        Assert.False(connection.Await(hub.Do_FreebieCollectReward(gift.Id)).GetError());
        Assert.True(Member.HasCollectedFreebie(gift.Id));
        Assert.True(connection.Await(hub.Do_FreebieCollectReward(gift.Id)).GetError());
        AssertSameOnServer();
    }

    [Fact]
    public void PlayersNameThemselvesAndTheirHeroes()
    {
        var hub = Enter();
        Assert.False(connection.Await(hub.Do_ChangeMemberName(" Vesna ")).GetError());
        Assert.Equal("Vesna", Member.Name);
        Assert.True(connection.Await(hub.Do_ChangeMemberName(new string('x', 1000))).GetError());

        connection.Await(hub.Do_ChangeRoom(RoomType.Hero, "names"));
        var room = connection.Enter<ClientRoom_Hero>();
        Assert.Equal("names", room.NetRoomInfo!.Context);
        Assert.Same(Hero, connection.Await(room.Do_Rename(Hero.ResourceId, "Aldra the Late")).GetResult());
        Assert.Equal("Aldra the Late", Hero.Name);
        AssertSameOnServer();
    }

    [Fact]
    public void TutorialsAreLearnedAndNewsReadOnce()
    {
        var hub = Enter();
        connection.Await(hub.Do_MarkTutorialComplete(3));
        Assert.True(Member.HasCompletedTutorial(3));
        Assert.True(connection.Await(hub.Do_MarkTutorialComplete(-1)).GetError());

        var (news, announcements) = connection.Await(hub.Do_GetNewsData()).GetResult<Tuple<string, string>>()!;
        Assert.NotEqual(news, announcements);
        Assert.True(Member.NewsChecksum > Member.GetDate());
        AssertSameOnServer();
    }

    [Fact]
    public void TheFriendListOpensBesideTheHubAndClosesAgain()
    {
        var hub = Enter();
        connection.Await(hub.Do_JoinSecondaryRoom(RoomType.Friend));
        var friends = connection.Client.GetSecondaryRoomOfType<ClientRoom_Friend>((int)RoomType.Friend)!;
        Assert.Same(hub, connection.Client.PrimaryRoom);
        friends.Dirty = true;
        connection.Await(friends.Do_Refresh());
        Assert.False(friends.Dirty);
        connection.Await(friends.Do_LeaveSecondaryRoom());
        connection.Step(() => connection.Client.SecondaryRooms.Count == 0);
    }
}

static class Gear
{
    public static EquipSlotType GetEquipSlot(this ItemResource item) =>
        DataManager<ItemData>.Get(item.ItemId)!.Type.AvailableEquipSlots()[0];
}
