using System.Numerics;
using Ostrevan.Server.Battles;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>How a battle shows what has happened: in its order, at its speed, and without ever standing still.</summary>
public sealed class BattleSequenceTests(ServerContentFixture fixture)
{
    const int Dungeon = 400037;

    [Theory]
    [InlineData(100, 60, false, 3.96f)]
    [InlineData(100, 60, true, 5.94f)]
    [InlineData(1000, 0, true, 7.5f)]
    public void BlowsShakeAsHardAsTheyHurt(int physical, int elemental, bool isCritical, float strength) =>
        Assert.Equal(strength, BattleBlows.GetShakeStrength(physical, elemental, mostLife: 1000, isCritical), 0.001f);

    [Fact]
    public async Task LightThatNeverArrivesHoldsUpNothing()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var ui = Begin(game).Controller.UI;
        var arrived = 0;
        ui.PlayManaTrailEffect(
            0, 0, Vector3.Zero, ui.EffectsArea.ToWorldPoint(new Vector3(300, 0, 0)), numTrails: 3, (_, _, _) => arrived++);
        ui.PlayManaTrailEffect(0, 0, Vector3.Zero, ui.EffectsArea.ToWorldPoint(new Vector3(300, 0, 0)), numTrails: 1, (_, _, _) =>
            throw new InvalidOperationException("lost"));
        Assert.True(ui.Busy);
        ObjectPoolController.Destroy(ui.Object.GetComponentsInChildren<TrailEffect>().First(trail => trail.Playing).Object);
        game.Step(() => !ui.Busy, "trails");
        Assert.Equal(3, arrived);
        Assert.Contains("lost", Assert.Single(game.Errors));
    }

    [Fact]
    public async Task WhatNeverEndsIsNamedAndTheFightGoesOn()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = Begin(game);
        foreach (var part in Enum.GetValues<Part>().Where(static part => BitOperations.IsPow2((int)part & (int)Part.All)))
        {
            battle.Controller.UI.EndTurnButton.Clicked!();
            game.Engine.Tasks.Start(HangAsync(battle.Controller.Show, part));
            game.Step(() => battle.IsOnTurn, $"the player's turn after {part}");
            Assert.Contains($"{nameof(HangAsync)} has held {part}", Assert.Single(game.Errors));
            game.Errors.Clear();
        }
    }

    [Fact]
    public async Task AnEnemyThatFreezesHoldsUpNothing()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = Begin(game);
        game.Mishap = () => battle.Controller.EnemyBattleCharacter!.CharacterAnimator.Speed = 0;
        for (var turns = 0; game.Errors.Count == 0; turns++)
        {
            Assert.InRange(turns, 0, 5);
            battle.Controller.UI.EndTurnButton.Clicked!();
            game.Step(() => battle.IsOnTurn, "the player's turn");
        }
        Assert.Contains($"{Part.Pose}", Assert.Single(game.Errors));
    }

    /// <summary>Whoever leaves takes the board along between two matches, while the battle still fades.</summary>
    [Fact]
    public async Task NothingBreaksOnABoardThatIsGone()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var battle = Begin(game);
        var controller = battle.Controller;
        battle.Happen(static rules =>
        {
            var board = rules.PuzzleBoard;
            var match = new MatchData(board.GetGem(0)!)
            {
                Gems = [.. Enumerable.Range(0, 4).Select(id => new MatchData.GemInfo(board.GetGem(id)!))], ConvertToBigGem = true,
            };
            return new PuzzleBoardActionDestroyMatches(
                rules.ActiveCharacterId, board, [match, match], null, null, resolvingTurn: false, cascadeCount: 0);
        });
        game.Step(() => controller.GamePuzzleBoard.IsResolving, "the first match");
        controller.GamePuzzleBoard.Object.Destroy();
        var frames = 0;
        game.Step(() => ++frames > 30, "the second match");
        Assert.Empty(game.Errors);
    }

    static IEnumerator<Wait> HangAsync(Show show, Part part)
    {
        using (show.Hold(part)) yield return Wait.Until(() => false, mayLast: true);
    }

    [Fact]
    public async Task TheEnemysTurnIsShownInOrderAndTwiceAsFastAtDoubleSpeed()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var single = WatchEnemysTurn(game, isDouble: false);
        var twice = WatchEnemysTurn(game, isDouble: true);
        // Between two steps there is always a frame.
        Assert.InRange((float)single / twice, 1.75f, 2.15f);
    }

    /// <returns>How many frames it takes.</returns>
    static int WatchEnemysTurn(PlayedGame game, bool isDouble)
    {
        var controller = Begin(game).Controller;
        var frames = 0;
        var hasSwapped = false;
        controller.ToggleEnableResolutionSpeedUp(isDouble);
        var instance = controller.GameInstance;
        var swapped = default(Point?);
        var isInOrder = false;
        instance.OnClientActionExecute += action =>
        {
            // What changes the board next finds the gems where the swap has put them.
            if (action is PuzzleBoardActionChangeBigGemLevel)
                isInOrder = controller.GetGem(swapped!.Value)!.GemType == controller.Game.PuzzleBoard.GetGem(swapped.Value)!.Type;
            if (action is PuzzleBoardActionSwapGems { SwapResultCode: PuzzleBoard.SwapCode.Valid } swap) swapped ??= swap.SwapPoint;
        };
        foreach (var side in new[] { instance, game.Server!.Battles.Find(game.Client.Member!.MemberId)!.Host.Instance })
            ChangeGemsAfterFirstSwap(side);
        controller.UI.EndTurnButton.Clicked!();
        game.Step(() =>
        {
            frames++;
            if (!hasSwapped && controller.GameInstance.GetActionQueue(out var next).Take(next).Any(action =>
                action is PuzzleBoardActionSwapGems))
            {
                // Everybody sees first which gems the enemy takes; nothing moves, and the turn does not end.
                hasSwapped = true;
                Assert.True(controller.HasPendingAction && controller.GamePuzzleBoard.HasBoardSettled(ignoreAreGemsMoving: false));
            }
            return controller.CurrentState == BaseGameState.PlayerInput;
        }, "the player's turn");
        Assert.True(hasSwapped && isInOrder);
        return frames;
    }

    static void ChangeGemsAfterFirstSwap(PuzzleInstance instance)
    {
        var hasSwapped = false;
        instance.OnClientActionExecute += action =>
        {
            if (hasSwapped || action is not PuzzleBoardActionSwapGems { SwapResultCode: PuzzleBoard.SwapCode.Valid }) return;
            hasSwapped = true;
            instance.QueueAction(new PuzzleBoardActionChangeBigGemLevel([], [], [], instance.PuzzleGames[0]!.PuzzleBoard));
        };
    }

    static BattleOnScreen Begin(PlayedGame game)
    {
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(Dungeon)!, level: 1, SampleHeroes.Create(1, 5));
        game.Step(() => battle.IsOnTurn, "the player's turn");
        return battle;
    }
}
