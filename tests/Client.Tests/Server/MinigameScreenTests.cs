using System.Numerics;
using Ostrevan.Server.Rooms;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>The game of gems without a battle, played on the screen against the server.</summary>
public sealed class MinigameScreenTests(ServerContentFixture fixture)
{
    [Fact]
    public async Task ItEndsWithItsResultAndLeadsBackToTheHub()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var minigame = Begin(game);
        // The server's word comes late, and the player could go on meanwhile.
        game.Distance = 60;
        var rules = minigame.Game;
        var random = new RNGoddess(GameVariables.Inst.BoardRNGAlgorithm, true);
        for (var moves = 0; !minigame.IsGameOver; moves++)
        {
            Assert.InRange(moves, 0, 40);
            game.Step(() => minigame is { AllowInput: true, HasPendingAction: false } || minigame.IsGameOver, "the player's turn");
            if (minigame.IsGameOver || MatchAIAction.Choose(rules, rules.ActiveCharacterId, random, null)?.BoardMatch is not { } match)
                continue;
            minigame.TrySwapGems(match.OriginBoardLocation, match.ToMatchGemLocation);
            game.Step(() => !minigame.HasPendingAction || minigame.IsGameOver, "the move");
        }
        var destroyed = new MinigameGameCompleteData(minigame.GameInstance, rules).GemsDestroyedPerColor!.Sum();
        Assert.Equal(destroyed >= MinigameInstance.GemsToDestroy, minigame.GameVictory);
        Assert.Equal(minigame.GameVictory, game.WaitForMenu<GameResultMenu>(MenuSystem.LayerType.Primary).WasVictory);
        AssertHome(game);
    }

    [Fact]
    public async Task ThePlayerMayChangeItsSpeedAndLeaveIt()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var minigame = Begin(game);
        minigame.ToggleEnableResolutionSpeedUp(true);
        minigame.UI.EndTurnButton.Clicked!();
        game.Step(() => minigame.CanPlayerMakeMove(ignoreAreGemsMoving: false), "the next turn");
        Assert.Equal(2f, new MinigameGameCompleteData(minigame.GameInstance, minigame.Game)["battleSpeed"]);
        var gem = minigame.GetGem(new Point(2, 2))!;
        minigame.OnGemSelected(gem);
        Assert.True(minigame.IsSelected(gem));
        minigame.OnControllerEvent(VyrnMenu.ControllerEvent_Back, null);
        Assert.False(minigame.IsSelected(gem));
        var pointer = new PointerData { Position = minigame.GetUI3DScreenSpacePoint(gem.Transform.Position) + new Vector2(60, 0) };
        gem.OnDrag(new Vector2(60, 0), pointer);
        Assert.Same(gem, minigame.DraggingGem);
        minigame.OnControllerEvent(VyrnMenu.ControllerEvent_Back, null);
        Assert.Null(minigame.DraggingGem);
        minigame.OnControllerEvent(VyrnMenu.ControllerEvent_Back, null);
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
        AssertHome(game);
    }

    /// <summary>That of the hub has a bar that leads away from the game.</summary>
    [Fact]
    public async Task ItsBookExplainsWithoutLeadingAway()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var minigame = Begin(game);
        minigame.Send(MenuMessages.ShowAdventurersGuide);
        var guide = game.WaitForMenu<AdventurersGuideMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal(SystemBarModeType.None, guide.SystemBarMode);
        guide.CloseMenu();
        game.Step(() => minigame.AllowInput && minigame.Owner!.CurrentMenu == minigame, "the game again");
    }

    [Fact]
    public async Task DevelopersPutPartsOfItAwayForPictures()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.Server!.MakesDevelopers = true;
        var board = Begin(game).GetPuzzleBoardImageObject();
        var parts = CheatsMenu.CheatsOf("Minigame").Single(static cheat => cheat.Name == "Show or hide");
        var press = parts.CreateControls(static _ => { }).Last().GetComponent<Button>()!.Clicked!;
        press();
        Assert.False(board.ActiveSelf);
        press();
        Assert.True(board.ActiveSelf);
        Assert.Empty(game.Errors);
    }

    static MinigameGameController Begin(PlayedGame game)
    {
        game.EnterHub();
        game.WaitForHub();
        // What comes up by itself must not be on its way into another room.
        var frames = 0;
        game.Step(() => ++frames > 60, "surprises");
        game.WaitForHub();
        game.AwaitAnswers();
        var session = Assert.Single(game.Server!.Sessions);
        session.Enter(new MinigameRoom(session, DataManager<MinigameData>.Inst!.AllData![0]));
        game.Step(() => game.Client.PrimaryRoom is ClientRoom_MinigameInstance, "room");
        game.Shell.LoadClientRoomController(controller => controller!.PushBaseMenu());
        var minigame = game.WaitForMenu<MinigameGameController>(MenuSystem.LayerType.Primary);
        game.Step(() => minigame.AllowInput, "first turn");
        return minigame;
    }

    static void AssertHome(PlayedGame game)
    {
        game.Step(() => game.Shell.CurrentRoomController is AnchorRoomController, "hub");
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        Assert.True(AudioManager.IsPlaying("MUS_Menu_Play"));
        Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));
    }
}
