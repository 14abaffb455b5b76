namespace Ostrevan.Game.Tests.Simulation;

[Collection(GameServicesCollection.Name)]
public sealed class TimedBoardTests : IDisposable
{
    const int Player = 7;
    const int Enemy = 5;
    const long Start = 1_800_000_000_000;

    readonly Hands time = new();
    TestEncounter instance = new();

    public TimedBoardTests() => Utc.Clock = time;

    public void Dispose()
    {
        instance.CleanUpGames();
        Utc.Clock = TimeProvider.System;
    }

    PuzzleBoardTimed StartTurn(params float[] laterMoves)
    {
        var board = instance.Join(Player, moveTime: 1).TimedPuzzleBoard!;
        board.GameData!.PlayerSubsequentMoveTimeValues = laterMoves;
        board.ResetMoveCounter(Player, 0);
        return board;
    }

    [Fact]
    public void TheTimeRunsFromTheFirstMove()
    {
        var board = StartTurn();
        board.SetRows("11.1", "..1");
        time.Pass(100_000);
        Assert.False(board.ShouldTurnEnd(Player, ignoreHasPotentialMatch: false));

        board.UseAction(Player, 1, 0.5f);

        Assert.Equal(Start + 101_500, board.EndTurnDateMs);
        time.Pass(1549);
        Assert.False(board.ShouldTurnEnd(Player, ignoreHasPotentialMatch: false));
        time.Pass(1);
        Assert.True(board.ShouldTurnEnd(Player, ignoreHasPotentialMatch: true));
    }

    [Fact]
    public void LaterMovesAddTimeUpToAFullTurn()
    {
        var board = StartTurn(0.2f, 0.4f);
        for (var move = 0; move < 3; move++) board.UseAction(Player, 1, 0);
        Assert.Equal(Start + 1600, board.EndTurnDateMs);

        board.UseAction(Player, 1, 1);
        Assert.Equal(Start + 2400, board.EndTurnDateMs);

        for (var move = 0; move < 100; move++) board.UseAction(Player, 1, 0);
        Assert.Equal(Start + 10 * GameVariables.Inst.CharacterStats.SpeedCap + 1000, board.EndTurnDateMs);

        time.Pass(1_000_000);
        var deadline = board.EndTurnDateMs;
        board.UseAction(Player, 1, 0);
        Assert.Equal((deadline, 105), (board.EndTurnDateMs, board.MoveCounters[Player]));
    }

    [Fact]
    public void LaterMovesFillTheTimeUpToAShareThatShrinks()
    {
        instance = new TestEncounter(variables: GameVariables.Read("""{ "PuzzleBoardTimerBehaviour": "Exponential" }"""));
        var board = StartTurn(0.5f);
        board.UseAction(Player, 1, 1);
        time.Pass(1900);

        board.UseAction(Player, 1, 1);
        Assert.Equal(Start + 2900, board.EndTurnDateMs);

        time.Pass(900);
        board.UseAction(Player, 1, 1);
        Assert.Equal(Start + 3300, board.EndTurnDateMs);
    }

    [Fact]
    public void ABoardReadBackInTheMiddleOfATurnStartsTheTimeAgain()
    {
        var board = StartTurn(0.2f);
        board.UseAction(Player, 1, 0);
        var mirror = new TestEncounter();
        mirror.Unpack(instance.Packed());
        var copy = mirror.PuzzleGames[0]!.TimedPuzzleBoard!;

        copy.UseAction(Player, 1, 0);

        Assert.Equal((Start + 1000, 2), (copy.EndTurnDateMs, copy.MoveCounters[Player]));
        mirror.CleanUpGames();
    }

    [Fact]
    public void EnemiesCountTheirMoves()
    {
        var board = StartTurn();
        board.ResetMoveCounter(Enemy, 120);
        board.AddExtraMoves(Enemy, 2);
        board.AddExtraMoves(Player, 2);

        board.UseAIAction(Enemy, 1, 1.2f);

        Assert.Equal((2, 2), (board.MoveCounters[Enemy], board.ExtraMoves[Enemy]));
        Assert.False(board.ExtraMoves.ContainsKey(Player));
        Assert.Throws<NotSupportedException>(() => board.UndoLastSwap(out _, out _));
    }

    sealed class Hands : TimeProvider
    {
        DateTimeOffset now = DateTimeOffset.FromUnixTimeMilliseconds(Start);

        public void Pass(int milliseconds) => now = now.AddMilliseconds(milliseconds);

        public override DateTimeOffset GetUtcNow() => now;
    }
}
