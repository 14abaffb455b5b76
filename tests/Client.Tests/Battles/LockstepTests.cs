using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Battles;

/// <summary>A client joins in the middle of a battle and then hears only of what the server starts.</summary>
public class LockstepTests(ServerContentFixture fixture)
{
    [Theory]
    [InlineData(400009, 6)]
    [InlineData(400023, 14)]
    [InlineData(400029, 17)]
    [InlineData(400035, 22)]
    public void BothSidesReachTheSameEnd(int battleId, int heroLevel)
    {
        for (var seed = 1; seed <= 5; seed++)
        {
            using var battle = new PlayedBattle(
                new BattleSetup(battleId, seed, heroLevel, (uint)seed), fixture.Content);
            var player = new AutoPlayer(battle.Game, (uint)seed);
            for (var i = 0; i < 7 * seed && battle.IsVictory == null; i++) battle.Play(player.NextMove()!);
            PlayOnBothSides(battle, player);
        }
    }

    void PlayOnBothSides(PlayedBattle battle, AutoPlayer player)
    {
        var luaManager = new LuaManager();
        var client = new BattleInstance(luaManager, fixture.Content, Pack(battle.Instance));
        while (battle.IsVictory == null)
        {
            var move = player.NextMove()!;
            var sent = Blob.Of(move);
            var executed = battle.Instance.CurrentActionIndex;
            battle.Play(move);
            Receive(client, sent);

            // Whoever comes next, and the result, are the server's to say.
            foreach (var action in battle.Instance.GetActionQueue(out _).Skip(executed))
                if (action is BattleActionQueuePlayerEnemy or BattleActionSetPlayerEnemy
                    or PuzzleInstanceAction_GameResult)
                    Receive(client, Blob.Of(action));
            Assert.True(Pack(battle.Instance).DataEquals(Pack(client)), $"They differ after action {executed}.");
        }
        client.CleanUpGames();
        luaManager.DestroyAllVMs();
        luaManager.CleanUp();
    }

    static void Receive(BattleInstance client, Blob sent)
    {
        sent.SetOffset(0);
        client.QueueAction(sent.UnpackObject<PuzzleInstanceAction>());
        client.PopAllActions();
    }

    static Blob Pack(BattleInstance instance)
    {
        var blob = new Blob();
        instance.Pack(blob);
        blob.SetOffset(0);
        return blob;
    }
}
