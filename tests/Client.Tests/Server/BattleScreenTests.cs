using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Battles played on the screen, against the server.</summary>
public sealed class BattleScreenTests(ServerContentFixture fixture)
{
    const int FirstTalk = 800003, FirstBattle = 400000;

    [Fact]
    public async Task ABattleLeadsFromTheHubThroughTheBoardAndBack()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var hub = (ClientRoom_Anchor)game.Client.PrimaryRoom!;
        var story = game.Client.Member!.GetActiveHero()!.StoryQuestProgress!;
        game.Step(hub.Do_ConversationCompleted(story, null, FirstTalk, false, 1).GetComplete);

        game.Shell.CurrentRoomController!.OnControllerEvent(null, AnchorRoomController.EventMessage.GetStartQuestBattleEventName(FirstBattle), null);
        var battle = game.WaitForMenu<BattleGameController>(MenuSystem.LayerType.Primary);
        game.Step(() => battle.AllowInput, "first turn");
        var player = new AutoPlayer(battle.Game, 3);
        while (!battle.IsGameOver)
        {
            game.Step(() => battle.IsGameOver || battle is { AllowInput: true, HasPendingAction: false }, "turn");
            if (battle.IsGameOver) break;
            AssertTrue(battle);
            if (player.NextMove() is { } move) battle.DoNetworkedAction(move);
            game.Step(() => !battle.HasPendingAction || battle.IsGameOver, "move");
        }
        Assert.True(battle.GameVictory);
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
        game.Step(() => game.Shell.CurrentRoomController is AnchorRoomController && game.Shell.BlockInputCount == 0, "hub");
        Assert.Empty(game.Errors);
    }

    /// <summary>What is shown is what the rules have.</summary>
    static void AssertTrue(BattleGameController battle)
    {
        var (hero, foe) = (battle.Game.PlayerCharacter, battle.Game.EnemyCharacter);
        Assert.Equal((hero.LifePoints.Current, foe.LifePoints.Current), (battle.UI.PlayerHealthDisplay.Life, battle.UI.EnemyHealthDisplay.Life));
        Assert.Equal(hero.SpellManaPools.Select(pool => pool.Current), battle.UI.SpellUIs.Select(spell => spell.Mana));
    }
}
