/*
 * Checks the single steps of a board: filling, finding matches and moves, swapping and undoing,
 * dropping, destroying and counting moves. Most tests lay out the gems with SetRows, call one
 * operation and read the cells back. The board is 8 by 6 with y counted from the bottom, while
 * rows are written from the top, so the last string is y = 0. Gem ids follow the cells as y * 8 +
 * x.
 */
namespace Ostrevan.Game.Tests.Simulation;

public sealed class BoardTests : IDisposable
{
    readonly TestEncounter instance = new();
    readonly PuzzleGame game;

    public BoardTests() => game = instance.Join(7);

    PuzzleBoard Board => game.PuzzleBoard;

    public void Dispose() => instance.CleanUpGames();

    [Fact]
    public void TheFirstFillFollowsTheSeed()
    {
        var data = Board.GameData!;
        data.MaxPowerGems = 8;
        data.MaxSingleManaGems = 10;
        // Counted from here, so that draws made before the fill do not matter.
        var drawsBefore = game.GameRNGoddess.GetSeedCount();

        Board.InitialiseBoard();

        Assert.Equal(["14530402", "25505453", "43301311", "12534432", "45202011", "22320104"], Board.GetRows());
        // The 48 cells take 57 draws, so the fill draws more than once for some of them. A change
        // in the number or order of draws shows up here or in the next seed, which is asked for
        // last so that it cannot alter the count.
        Assert.Equal(57, game.GameRNGoddess.GetSeedCount() - drawsBefore);
        Assert.Equal(3366991357, game.GameRNGoddess.GetNextSeed());
    }

    /// <summary>
    /// Two gems of each of six colours make 12, far too few for 48 cells. The 2 by 2 board has gems
    /// enough but no room for a run of three.
    /// </summary>
    [Theory]
    [InlineData(8, 6, 2)]
    [InlineData(2, 2, 10)]
    public void ABoardThatCannotBeFilledIsAnError(int width, int height, int gemsOfAColor)
    {
        Board.GameData!.BoardWidth = width;
        Board.GameData.BoardHeight = height;
        Board.GameData.MaxPowerGems = Board.GameData.MaxSingleManaGems = gemsOfAColor;

        Assert.Throws<InvalidOperationException>(Board.InitialiseBoard);
    }

    [Fact]
    public void RunsThatShareGemsBecomeOneMatch()
    {
        Board.SetRows(".", ".", ".", "1..1", "1..1", "1111");

        var match = Assert.Single(Board.FindAllMatches(false));

        Assert.Equal(PuzzleBoard.MatchDirections.Horizontal, match.MatchDirection);
        Assert.Equal(new Point(0, 0), match.OriginBoardLocation);
        Assert.True(match.ConvertToBigGem);
        // The bottom run comes first, then what the right column adds (11, 19) and then the left
        // (8, 16). The corners 3 and 0 belong to two runs but are listed once.
        Assert.Equal([0, 1, 2, 3, 11, 19, 8, 16], match.Gems!.Select(gem => gem.Id));
    }

    [Fact]
    public void ARunOfThreeHasItsOriginInTheMiddleAndAFullRowIsTold()
    {
        Board.SetRows("22222222", ".", ".", "..3", "..3", "..3");

        var matches = Board.FindAllMatches(false);

        // Matches come from the bottom up. The column of three has its middle gem as origin, the
        // row of eight its first.
        Assert.Equal([new Point(2, 1), new Point(0, 5)], matches.Select(match => match.OriginBoardLocation));
        Assert.Equal([false, true], matches.Select(match => match.ConvertToBigGem));
        Assert.Equal((5, 1), (matches[1].CompleteRowIndex, matches[1].CompleteRowCount));
    }

    [Fact]
    public void PossibleMovesNameTheGemThatMovesAndWhereItLands()
    {
        Board.SetRows(".", ".", ".", ".", "..4", "44.4");

        var moves = Board.GetPossibleMatches(false);

        Assert.Contains(
            moves, move => move.ToMatchGemLocation == new Point(2, 1) && move.OriginBoardLocation == new Point(2, 0)
                && move.Size == 4);
        // The search has left the board as it was: the cell where the purple gem would land is
        // still colourless.
        Assert.Equal(GemColor.None, Board.GetGem(2, 0)!.Color);
        Assert.True(Board.HasPotentialMatch());
        Board.GetGem(2, 1)!.IsLockedForMatch = true;
        Assert.DoesNotContain(Board.GetPossibleMatches(false), move => move.ToMatchGemLocation == new Point(2, 1));
    }

    /// <summary>
    /// Neighbours that make no match give Invalid; cells two apart, or a cell with itself, give
    /// Error. After either, the gem is still in its place.
    /// </summary>
    [Theory]
    [InlineData(2, 1, 2, 0, PuzzleBoard.SwapCode.Valid)]
    [InlineData(5, 3, 5, 4, PuzzleBoard.SwapCode.Invalid)]
    [InlineData(5, 3, 5, 5, PuzzleBoard.SwapCode.Error)]
    [InlineData(5, 3, 5, 3, PuzzleBoard.SwapCode.Error)]
    public void ASwapMustJoinNeighboursAndMakeAMatch(int x1, int y1, int x2, int y2, PuzzleBoard.SwapCode expected)
    {
        Board.SetRows(".", ".", ".", ".", "..4", "44.4");
        var before = Board.GetGem(x1, y1);

        var code = Board.SwapGemsAction(
            5, new Point(x1, y1), new Point(x2, y2), true, null, true, out var lockedGemIds);

        Assert.Equal(expected, code);
        // The gem that came from (2, 1), cell 10, now counts as 2, the id of the cell it landed
        // in.
        if (expected == PuzzleBoard.SwapCode.Valid) Assert.Equal([0, 1, 2, 3], lockedGemIds);
        else Assert.Same(before, Board.GetGem(x1, y1));
    }

    [Fact]
    public void AnUndoneSwapUnlocksItsGemsAndGivesItsMoveBack()
    {
        Board.SetRows(".", ".", ".", ".", "..4", "44.4");
        Board.GameData!.BaseMovesPerTurn = 3;
        instance.QueueAction(new PuzzleBoardActionStartTurn(5, Board));
        instance.QueueAction(new PuzzleBoardActionSwapGems(5, Board, new Point(2, 1), new Point(2, 0)));
        var undo = new PuzzleBoardActionSwapGemsUndo(Board);
        instance.QueueAction(undo);

        instance.PopAllActions();

        Assert.Equal(3, Board.MoveCounters[5]);
        Assert.False(Board.HasLockedGems());
        Assert.Equal(GemColor.Purple, Board.GetGem(2, 1)!.Color);
        // The ids are there once the queue has run. They cover the four gems of the match and cell
        // 10, the other end of the swap.
        Assert.Equal([0, 1, 2, 3, 10], undo.UnlockedGemIds);
    }

    [Fact]
    public void GemsFallPastLockedOnes()
    {
        Board.SetRows("3", "2", "1", "0", "5", "0");
        Board.GetGem(0, 1)!.IsLockedForMatch = true;
        Board.DestroyGemAtPosition(0, 0, true, false, out _);
        Board.DestroyGemAtPosition(0, 2, true, false, out _);

        Board.DropGems(out var moved);

        // The locked Power gem stays at y = 1 and the 1, 2 and 3 above it close the gaps at 0, 2
        // and 3. Cells 32 and 40 at the top are filled anew, so their colours are not checked.
        Assert.Equal(
            [GemColor.Green, GemColor.Power, GemColor.Red, GemColor.Yellow],
            Enumerable.Range(0, 4).Select(y => Board.GetGem(0, y)!.Color));
        Assert.Equal([0, 16, 24, 32, 40], moved.Select(gem => gem.Id));
    }

    [Fact]
    public void ALongMatchLeavesABigGemAtItsOrigin()
    {
        Board.SetRows(".", ".", ".", ".", ".", "33333");

        // The callback adds 1 to the level it is given, and the gem left at the origin ends at
        // level 3; the rest of the run is gone.
        Board.DestroyMatches([.. Board.FindAllMatches(false)], null, null, (_, _, level) => level + 1, null);

        Assert.Equal((GemColor.Yellow, 3), (Board.GetGem(0, 0)!.Color, Board.GetGem(0, 0)!.GemLevel));
        Assert.Null(Board.GetGem(1, 0));
    }

    [Fact]
    public void MovesLeftOverCountOnlyWhenTheyAreMoreThanTheNewOnes()
    {
        Board.GameData!.BaseMovesPerTurn = 3;
        Board.ResetMoveCounter(5, 0);
        Board.UseAction(5, 1, 0);
        Board.AddExtraMoves(5, 1);

        Board.ResetMoveCounter(5, 0);

        // One of 3 moves is spent, and the 2 left over are fewer than the 3 new ones, so they
        // lapse. The extra move is added on top: 3 + 1 = 4, not 6.
        Assert.Equal(4, Board.MoveCounters[5]);
    }
}
