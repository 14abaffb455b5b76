using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Server;

public sealed class StoryBattleTests(ServerContentFixture fixture)
{
    const int FirstTalk = 800003, FirstBattle = 400000;

    [Fact]
    public async Task AWonBattleMovesTheStoryOnAndRewardsTheHero()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var hub = (ClientRoom_Anchor)game.Client.PrimaryRoom!;
        var hero = game.Client.Member!.GetActiveHero()!;
        Assert.True(Await(hub.Do_RealtimeInstanceStart(FirstBattle, hero.StoryQuestProgress)).GetError());
        Await(hub.Do_ConversationCompleted(hero.StoryQuestProgress!, null, FirstTalk, false, 1));
        Assert.True(Await(hub.Do_RealtimeInstanceStart(FirstBattle + 1, hero.StoryQuestProgress)).GetError());

        game.Server!.Random.seed(3);
        var start = Await(hub.Do_RealtimeInstanceStart(FirstBattle, hero.StoryQuestProgress));
        Assert.False(start.GetError(), start.GetResult() as string);
        var room = (ClientRoom_Instance)game.Client.PrimaryRoom!;
        room.BattleInstance.PopAllActions();
        var battle = (BattleGame)room.BattleInstance.GetPuzzleGameByMemberId(game.Client.Member.MemberId)!;

        var player = new AutoPlayer(battle, 3);
        for (var moves = 0; !room.BattleInstance.Complete; moves++)
        {
            Assert.InRange(moves, 0, 500);
            if (player.NextMove() is { } move) room.Do_ActionExecute(move);
            room.BattleInstance.PopAllActions();
            game.AwaitAnswers();
            room.BattleInstance.PopAllActions();
        }

        Assert.False(battle.PlayerCharacter.IsDead);
        Assert.NotEqual(FirstBattle, hero.StoryQuestProgress!.GetNextStepId());
        Assert.Equal(15, hero.Experience);
        Assert.NotEmpty(room.BattleInstance.GameRewards!);

        // All of it is one save: a crash gives the rewards once, or not at all.
        game.StoredAccount(game.Client.Member.MemberId).LoseNewest();
        var before = game.Server.Accounts.Load(game.Client.Member.MemberId).GetActiveHero()!;
        Assert.Equal((0, FirstBattle), (before.Experience, before.StoryQuestProgress!.GetNextStepId()));
        Await(room.Do_ChangeRoom(RoomType.Anchor, ""));
        Assert.IsType<ClientRoom_Anchor>(game.Client.PrimaryRoom);
        room.BattleInstance.CleanUpGames();

        SyncInfo Await(SyncInfo request)
        {
            game.Step(request.GetComplete);
            return request;
        }
    }

    [Fact]
    public async Task ADungeonOfTheStoryCanBeEntered()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.StopClient();
        var quest = member.GetActiveHero()!.StoryQuestProgress!;
        var beforeDungeon = new ChangeNavigate(
            member.GetActiveHero()!.ResourceId, quest.Update(700001, QuestData.GetProgressFlags(7, 0), null));
        member.ApplyChangeSet(ChangeSet.Of(member.GetDate(), beforeDungeon));
        game.Server!.Accounts.Save(member);
        game.StartClient();
        game.EnterHub();

        quest = game.Client.Member!.GetActiveHero()!.StoryQuestProgress!;
        var start = ((ClientRoom_Anchor)game.Client.PrimaryRoom!).Do_RealtimeInstanceStart(quest.GetNextStepId(), quest);
        game.Step(() => game.Client.PrimaryRoom is ClientRoom_InstanceStoryDungeon);
        Assert.False(start.GetError(), start.GetResult() as string);
        var dungeon = ((ClientRoom_InstanceStoryDungeon)game.Client.PrimaryRoom!).BattleInstance;
        dungeon.PopAllActions();
        Assert.Equal(3, dungeon.GetNumEnemiesRemaining());
    }
}
