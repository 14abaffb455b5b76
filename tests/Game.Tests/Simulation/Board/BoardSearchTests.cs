/*
 * Checks the searches for matches, moves and openings on small boards, many of them random but
 * drawn from a fixed seed so that a failure repeats. The fast search for moves is held against
 * TryAllSwaps, which carries out each swap, looks for a match and takes the swap back. Openings
 * are checked by recolouring the gems they name and searching again. The boards have their own
 * sizes and gems but share one static game.
 */
namespace Ostrevan.Game.Tests.Simulation;

public class BoardSearchTests
{
    static readonly PuzzleGame game = new TestEncounter().Join(memberId: 1);

    static PuzzleBoard Board(int width, int height) =>
        new PuzzleBoardTurnBased(game, new PuzzleBoard.Data { BoardWidth = width, BoardHeight = height });

    /// <summary>
    /// The upper bounds of Next are exclusive, so boards are 3 to 8 wide and 3 to 6 high. With four
    /// colours and "." equally likely, runs and near runs turn up often.
    /// </summary>
    static PuzzleBoard PlainBoard(Random random)
    {
        var board = Board(random.Next(3, 9), random.Next(3, 7));
        board.SetRows(
        [
            .. Enumerable.Range(0, board.BoardHeight)
                .Select(_ => new string(random.GetItems<char>("0123.", board.BoardWidth))),
        ]);
        return board;
    }

    static PuzzleBoard RandomBoard(Random random)
    {
        var board = PlainBoard(random);
        foreach (var gem in board.BoardGems)
        {
            // Each flag is drawn separately, with a chance of 1 in 12 for the unusual value. The
            // order of the draws is part of the seed's sequence, so changing it changes the boards
            // that follow.
            gem!.IsLockedForMatch = random.Next(12) == 0;
            gem.MarkedForDestroy = random.Next(12) == 0;
            gem.IsSwappable = random.Next(12) != 0;
        }
        return board;
    }

    [Fact]
    public void EachPossibleMoveIsTheMatchThatItsSwapMakes()
    {
        var random = new Random(1);
        for (var i = 0; i < 300; i++)
        {
            var board = RandomBoard(random);

            // The lists are compared in order, gem by gem and then by direction. For a possible
            // move, MatchDirection holds the index of the swap's direction, 0 to 7.
            Assert.Equal(
                TryAllSwaps(board),
                board.GetPossibleMatches(false).Select(
                    match => Describe(
                        match.ToMatchGemLocation, match.OriginBoardLocation, (int)match.MatchDirection, match)));
        }
    }

    [Theory]
    [InlineData(3, GemColor.Red, 2)]
    [InlineData(3, GemColor.Red, 1)]
    [InlineData(4, GemColor.None, 2)]
    [InlineData(5, GemColor.None, 3)]
    public void AnOpeningLacksGemsForAMoveThatMakesTheMatch(int size, GemColor color, int lacks)
    {
        var random = new Random(1);
        var found = 0;
        for (var i = 0; i < 30; i++)
        {
            var board = PlainBoard(random);
            var rows = board.GetRows();
            foreach (var opening in new MatchOpenings(board).Find(size, color, lacks))
            {
                found++;
                Assert.Equal(lacks, opening.GemIds.Length);
                // Undoes the recolouring for the previous opening. SetRows puts new gems in place
                // but gives them the ids of their cells, so the ids in the openings stay valid.
                board.SetRows(rows);
                foreach (var id in opening.GemIds)
                {
                    Assert.NotEqual(opening.Color, board.GetGem(id)!.Color);
                    board.GetGem(id)!.Color = opening.Color;
                }
                // Filling in the missing gems must not complete a match by itself; the last step
                // has to be a move, which the next assertion looks for.
                Assert.DoesNotContain(board.FindAllMatches(false), match => opening.GemIds.Any(match.HasGemId));
                Assert.Contains(
                    board.GetPossibleMatches(false), match => match.MatchColor == opening.Color && match.Size >= size);
            }
        }
        // Guards against a search that finds nothing, which would pass the loops without checking
        // anything.
        Assert.True(found > 50, $"{found}");
    }

    [Fact]
    public void AColorHasAMoveWhenOneOfItsGemsCanMakeAMatch()
    {
        var random = new Random(1);
        for (var i = 0; i < 300; i++)
        {
            var board = PlainBoard(random);
            // Only boards without a finished match are compared. Power is asked about too,
            // although PlainBoard draws no gem of digit 5.
            if (board.FindAllMatches(false).Count > 0) continue;
            var moves = board.GetPossibleMatches(false);
            for (var color = GemColor.Blue; color <= GemColor.Power; color++)
                Assert.Equal(moves.Exists(match => match.MatchColor == color), new MatchOpenings(board).HasMove(color));
        }
    }

    [Fact]
    public void WhatLiesAboveMatchedGemsOpensNothing()
    {
        var board = Board(4, 2);
        board.SetRows("1121", "....");
        // Moving the last 1 of the top row one cell to the left would make three greens.
        Assert.True(new MatchOpenings(board).HasMove(GemColor.Green));

        // This gem lies under the cell where the 1 would land. Locking it closes the opening,
        // although nothing in the top row has changed.
        board.GetGem(2, 0)!.IsLockedForMatch = true;

        Assert.False(new MatchOpenings(board).HasMove(GemColor.Green));
    }

    static List<string> TryAllSwaps(PuzzleBoard board)
    {
        List<string> moves = [];
        // The gems are copied first because TrySwap moves them on the board while the loop runs.
        foreach (var gem in board.BoardGems.Cast<PuzzleGemData>().ToArray())
            for (var direction = 0; direction < 8; direction++)
                if (TrySwap(board, gem, direction) is { } move) moves.Add(move);
        return moves;
    }

    static string? TrySwap(PuzzleBoard board, PuzzleGemData gem, int direction)
    {
        // Both positions are worked out before the first SetGemPosition, which changes the gem's
        // own position.
        var from = gem.BoardPosition;
        var to = gem.BoardPosition + PuzzleBoard.MoveDirectionsArray[direction];
        if (board.GetGem(to) is not { CanSwap: true } otherGem || !gem.CanSwap) return null;
        board.SetGemPosition(gem, to);
        board.SetGemPosition(otherGem, from);
        // Only the landing cell is tested. A match made by the other gem is found when that gem
        // has its turn in the opposite direction.
        var move = board.CheckMatch(to, forceDestroy: false) == null
            ? null
            : Describe(
                from, to, direction, board.FindAllMatches(false).First(match => match.HasGemId(board.GetGemId(to))));
        // Puts both gems back, so that the next swap starts from the same board.
        board.SetGemPosition(gem, from);
        board.SetGemPosition(otherGem, to);
        return move;
    }

    static string Describe(Point from, Point to, int direction, MatchData match) =>
        $"{from} {direction} {to}: {string.Join(' ', match.Gems!.Select(gem => gem.Id))} {match.ConvertToBigGem}";

    /// <summary>
    /// A marked gem breaks off the run before it but may start the next one. Marked at 0 it leads a
    /// run of 4; at 1 it leads a run of 3; at 2 both parts have only two gems; at 3 the first three
    /// still match.
    /// </summary>
    [Theory]
    [InlineData(0, 4)]
    [InlineData(1, 3)]
    [InlineData(2, 0)]
    [InlineData(3, 3)]
    public void AGemThatIsAboutToGoCanOnlyBeginARun(int marked, int size)
    {
        var board = Board(4, 3);
        board.SetRows("2222");
        board.GetGem(marked, 2)!.MarkedForDestroy = true;

        Assert.Equal(size, board.FindAllMatches(false).Sum(match => match.Size));
    }

    [Fact]
    public void ACrossThroughACellListsItsMiddleTwice()
    {
        var board = Board(3, 3);
        board.SetRows(".1.", "111", ".1.");

        // CheckMatch joins the row and the column through the cell as they are, 3 + 3 = 6, whereas
        // FindAllMatches lists the middle once and gets 5.
        var match = board.CheckMatch(1, 1, false)!;

        Assert.Equal((PuzzleBoard.MatchDirections.Both, 6), (match.MatchDirection, match.Size));
        Assert.Equal((1, 1), (match.CompleteRowIndex, match.CompleteColumnIndex));
        Assert.Equal(5, Assert.Single(board.FindAllMatches(false)).Size);
    }

    [Fact]
    public void RepeatedSearchesAllocateNothing()
    {
        var board = Board(8, 6);
        board.SetRows("14530402", "25505453", "43301311", "12534432", "45202011", "22320444");
        // The lists belong to the caller and are filled again by each search, so a search needs no
        // new list for its results.
        List<MatchData> matches = [], moves = [];

        Assert.Equal(0, Garbage.Of(Search));
        // Shows that the measured searches had something to find: the one match is the 444 that
        // ends the bottom row.
        Assert.Single(matches);
        Assert.NotEmpty(moves);

        void Search()
        {
            board.FindAllMatches(matches, stopOnMatchFound: false);
            board.GetPossibleMatches(moves, endOnceFound: false);
            board.HasMatch();
            board.HasPotentialMatch();
        }
    }
}
