namespace Ostrevan.Game.Tests.Variables;

[Collection(GameServicesCollection.Name)]
public class BoardTests
{
    [Fact]
    public void TheDefaultBoards()
    {
        var timed = GameVariables.Inst.GetDefaultGameplayBoardData(GameplayType.Timer);
        Assert.Equal((8, 6, -1, 1f, 8, 8, 10), (timed.BoardWidth, timed.BoardHeight, timed.BaseMovesPerTurn,
            timed.PlayerMoveTime, timed.HeroicEffortMatchesNeeded, timed.MaxPowerGems, timed.MaxSingleManaGems));
        Assert.Equal([0.2f], timed.PlayerSubsequentMoveTimeValues!);

        var turns = GameVariables.Inst.GetDefaultGameplayBoardData(GameplayType.ActionPoints);
        Assert.Equal((8, 6, 0, -1f, 8, 8, 10), (turns.BoardWidth, turns.BoardHeight, turns.BaseMovesPerTurn,
            turns.PlayerMoveTime, turns.HeroicEffortMatchesNeeded, turns.MaxPowerGems, turns.MaxSingleManaGems));
        Assert.Equal([0f], turns.PlayerSubsequentMoveTimeValues!);
        Assert.Equal(50, GameVariables.Inst.EndTurnGracePeriodMs);
        Assert.Equal(250, GameVariables.Inst.EndTurnDraggingGemGracePeriodMs);
    }

    [Theory]
    [InlineData(5, 3, 5)]
    [InlineData(7, 8, 10)] // 9.8 gems of each colour
    public void GemsOfEachColour(int size, int powerGems, int manaGems)
    {
        using var variables = new OwnVariables(
            $$"""
            { "BoardRowCount": {{size}}, "BoardColumnCount": {{size}}, "PuzzleBoardTimerBehaviour": "Exponential" }
            """);
        var board = GameVariables.Inst.DefaultTimedPuzzleBoard;
        Assert.Equal((powerGems, manaGems), (board.MaxPowerGems, board.MaxSingleManaGems));
        Assert.Equal([0.5f], board.PlayerSubsequentMoveTimeValues!);
    }

    [Theory]
    [InlineData(4, 0)]
    [InlineData(5, 1)]
    [InlineData(9, 1)]
    [InlineData(10, 2)]
    public void BigMatchesEarnActionPoints(int gems, int points) =>
        Assert.Equal(points, GameVariables.Inst.GetAPForMatchSize(gems));
}
