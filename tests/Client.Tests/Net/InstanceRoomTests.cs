/*
 * Plays a client battle room against a server-side battle of the same setup. The constructor
 * starts a PlayedBattle, hands its instance to the room inside a reset action and drains the
 * room's queued actions, so both sides begin from the same state. The tests then either let the
 * room act and read what FakeServer was asked, or push a named message into the room and look at
 * the result.
 */
using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Net;

public sealed class InstanceRoomTests : IDisposable
{
    readonly FakeServer server;
    readonly PlayedBattle battle;
    readonly ITextAssets scripts;
    readonly LuaManager luaManager = new();
    readonly ClientRoom_Instance room;

    public InstanceRoomTests(ServerContentFixture fixture)
    {
        (server, scripts) = (new FakeServer(fixture), fixture.Content);
        battle = new PlayedBattle(new BattleSetup(400002, 1, 5, 11), fixture.Content);
        // The account takes the id under which the battle knows its player, so that client and
        // battle mean the same member.
        server.Client.Member!.MemberId = battle.Game.MemberId;
        room = new ClientRoom_InstanceStory(Start(new PuzzleInstanceAction_Reset(battle.Instance)));
        room.BattleInstance.PopAllActions();
    }

    public void Dispose()
    {
        battle.Dispose();
        room.BattleInstance.CleanUpGames();
        luaManager.CleanUp();
    }

    InstanceRoomStart Start(PuzzleInstanceAction action) =>
        new(server.Client, 1, Blob.Of(false, action, 1.5f, false).Rewound(), luaManager, scripts);

    /// <summary>
    /// The room gets the hash of the name, not its text, and the blob is rewound so that reading
    /// begins at the first value.
    /// </summary>
    void Push(string name, params object[] payload) => room.SyncAccept(1, Crypto.DumbHash(name), Blob.Of(payload).Rewound());

    [Fact]
    public void AMoveIsMadeOnBothSides()
    {
        var game = (BattleGame)room.BattleInstance.GetPuzzleGameByMemberId(battle.Game.MemberId)!;
        room.Do_ActionExecute(new AutoPlayer(game, 3).NextMove()!);
        room.BattleInstance.PopAllActions();
        // The host does the action as unpacked from the request, so an action that loses something
        // on the wire shows up below.
        battle.Host.Do(server.Requested().UnpackObject<PuzzleInstanceAction>());

        Assert.Empty(BattleState.Of(battle.Instance).Except(BattleState.Of(room.BattleInstance)));
    }

    [Fact]
    public void TheNextEnemyStepsUpWhenThePlayersSideAgrees()
    {
        var next = battle.Instance.GetCharacter(battle.Instance.GetNewEnemyCharacterIdForMember(battle.Game.MemberId));
        Push(Requests.Act.Name, new BattleActionQueuePlayerEnemy(next, battle.Game, currentChestStars: -1));
        Assert.IsType<BattleActionSetPlayerEnemy>(server.Requested().UnpackObject<PuzzleInstanceAction>());
    }

    [Fact]
    public void RewardsReachTheAccountAndTheBattle()
    {
        var gems = server.Client.Member!.Gems;
        var won = new PuzzleGameRewards(
            ChangeSet.Of(0, new ChangeIntAdd("Gem", 2)), null, ChangeSet.Of(0, new ChangeIntAdd("Gem", 3)), null);
        // The 2 and the 3 gems sit in separate change sets of one reward: both are added to the
        // account, but the battle notes a single reward.
        Push("Instance_UpdateResources", won);
        Assert.Equal(gems + 5, server.Client.Member.Gems);
        Assert.Single(room.BattleInstance.GameRewards!);
    }

    [Fact]
    public void OnlyAWholeBattleOpensTheRoom()
    {
        var error = Assert.Throws<InvalidOperationException>(() =>
            new ClientRoom_Instance(Start(new BattleActionSetPlayerEnemy(battle.Game))));
        Assert.Equal("expected reset action", error.Message);
    }
}
