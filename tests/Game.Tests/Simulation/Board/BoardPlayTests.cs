/*
 * Plays turns on a real board through the action queue, to show that a packed encounter goes on
 * identically elsewhere and that a board without moves is renewed. The constructor sets the
 * limits, fills the board and runs the start of the first turn, so each test begins with a turn
 * open. PlayTurn then queues a swap and the end of the turn and lets the queue run.
 */
namespace Ostrevan.Game.Tests.Simulation;

/// <summary>Whole turns on a board, played by its first possible move.</summary>
public sealed class BoardPlayTests : IDisposable
{
    readonly TestEncounter instance = new();
    readonly PuzzleGame game;

    public BoardPlayTests()
    {
        game = instance.Join(7);
        game.PuzzleBoard.GameData!.MaxPowerGems = 8;
        game.PuzzleBoard.GameData.MaxSingleManaGems = 10;
        game.PuzzleBoard.GameData.HeroicEffortMatchesNeeded = 8;
        game.PuzzleBoard.GameData.BaseMovesPerTurn = 3;
        game.PuzzleBoard.InitialiseBoard();
        instance.QueueAction(new PuzzleBoardActionStartTurn(5, game.PuzzleBoard));
        instance.PopAllActions();
    }

    public void Dispose() => instance.CleanUpGames();

    /// <summary>
    /// Takes the first move found, so two encounters in the same state choose alike. The gem at
    /// ToMatchGemLocation moves to OriginBoardLocation. A board without moves would make the index
    /// 0 throw.
    /// </summary>
    static void PlayTurn(PuzzleInstance instance)
    {
        var game = instance.PuzzleGames[0]!;
        var move = game.PuzzleBoard.GetPossibleMatches(false)[0];
        instance.QueueAction(new PuzzleBoardActionSwapGems(
            game.ActiveCharacterId, game.PuzzleBoard, move.ToMatchGemLocation, move.OriginBoardLocation));
        instance.QueueAction(new PuzzleBoardActionEndTurn(game.ActiveCharacterId, game.PuzzleBoard));
        instance.PopAllActions();
    }

    [Fact]
    public void AnEncounterPackedInTheMiddleGoesOnTheSameElsewhere()
    {
        for (var turn = 0; turn < 3; turn++) PlayTurn(instance);
        using var mirror = new Mirror(instance.Packed());

        for (var turn = 0; turn < 30; turn++)
        {
            // Compared before each turn, so the message names the first turn where they part; turn
            // 0 checks the unpacking itself.
            Assert.True(instance.Packed().DataEquals(mirror.Instance.Packed()), $"They differ before turn {turn}.");
            PlayTurn(instance);
            PlayTurn(mirror.Instance);
        }
        Assert.Equal(33, game.TurnCount);
    }

    [Fact]
    public void ABoardWithoutMovesIsClearedWithoutEffectAndFilledAnew()
    {
        game.OnNoPossibleMatchesRemaining();

        // The clearing waits in the queue as an action over the 48 gems of the 8 by 6 board, and
        // nothing is refilled until the queue runs.
        var action = Assert.IsType<PuzzleBoardActionDestroyGems>(instance.PeekAction());
        Assert.Equal(Enumerable.Range(0, 48), action.DestroyedGemIds);
        Assert.Equal(0, action.GemEffectMultiplier);
        instance.PopAllActions();
        Assert.Empty(game.GetActiveCharacterMatches());
        Assert.DoesNotContain(null, game.BoardState.Cast<PuzzleGemData?>());
    }

    sealed class Mirror : IDisposable
    {
        /// <summary>
        /// Instance is already built here, because property initialisers run before the
        /// constructor's body.
        /// </summary>
        public Mirror(Blob packed) => Instance.Unpack(packed);

        public TestEncounter Instance { get; } = new(9);

        public void Dispose() => Instance.CleanUpGames();
    }
}
