namespace Ostrevan.Game.Tests.Simulation;

/// <summary>What scripts, spells and cheats do to the gems.</summary>
public sealed class GemActionTests : IDisposable
{
    readonly TestEncounter instance = new();
    readonly PuzzleGame game;

    public GemActionTests() => game = instance.Join(7);

    PuzzleBoard Board => game.PuzzleBoard;

    public void Dispose() => instance.CleanUpGames();

    void Play(PuzzleInstanceAction action)
    {
        instance.QueueAction(action);
        instance.PopAction();
    }

    [Fact]
    public void ADestructionNamesWholeLinesAndSparesLockedGems()
    {
        Board.GetGem(9)!.IsLockedForMatch = true;
        List<int> ids = [1, 9, 17, 25, 33, 41, 2, 1, 99, .. Enumerable.Range(40, 7)];

        var action = new PuzzleBoardActionDestroyGems(ids, 1, null, Board);

        Assert.Equal([1], action.DestroyedColumns);
        Assert.Empty(action.DestroyedRows!);
        Assert.Equal([17, 25, 33, 2, 1, .. Enumerable.Range(40, 7)], action.DestroyedGemIds);

        Play(action);
        Assert.Equal(12, action.DestroyedGems!.Length);
        Assert.Equal(12, game.GetActiveCharacterMatches().Sum(match => match.Size));
        Assert.NotNull(Board.GetGem(9));
        Assert.IsType<PuzzleBoardActionDropGems>(instance.PeekAction());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TransformedGemsLockTheirMatchesUnlessItIsACheat(bool isCheat)
    {
        Board.SetRows();
        Board.SetBigGemLevels([1], [3]);
        int[] ids = [0, 1, 2];
        var action = isCheat
            ? new PuzzleBoardCheatTransformGems(ids, 4, true, 0, Board)
            : new PuzzleBoardActionTransformGems(ids, 4, true, 0, 5, Board);

        Play(action);

        Assert.Equal(GemColor.Purple, action.NewColor);
        Assert.Equal([0, 3, 0], ids.Select(id => Board.GetGem(id)!.GemLevel));
        Assert.Equal(isCheat ? null : ids, action.LockedGemIds);
        Assert.Equal(!isCheat, Board.HasLockedGems());
    }

    [Fact]
    public void WhenAMatchLosesAGemTheOthersCanMoveAgain()
    {
        Board.SetRows();
        Play(new PuzzleBoardActionTransformGems([0, 1, 2, 24, 25, 26], 4, true, 0, 5, Board));

        Play(new PuzzleBoardActionTransformGems([1], 2, true, 0, 5, Board));

        Assert.Equal([24, 25, 26], Board.BoardGems.Cast<PuzzleGemData>().Where(gem => gem.IsLockedForMatch).Select(gem => gem.Id));
    }

    [Fact]
    public void SmallGemsAreTransformedBeforeBigOnes()
    {
        Board.SetRows("33333");
        Board.SetBigGemLevels([41, 42, 43], [1, 1, 1]);

        Play(new PuzzleBoardActionTargetTransformGems(4, 1, TargetGemType.YellowGems, 0, Board));

        var action = Assert.IsType<PuzzleBoardActionTransformGems>(instance.PeekAction());
        Assert.Equal([40, 44], action.GemIdsToTransform!.Take(2));
        Assert.Equal(2, action.GemIdsToTransform!.Skip(2).Intersect([41, 42, 43]).Count());
        Assert.False(action.KeepExistingGemLevels);
    }

    [Fact]
    public void TheMatchThatReachesTheGoalIsAHeroicEffortOnce()
    {
        Board.GameData!.HeroicEffortMatchesNeeded = 4;
        Board.SetRows("333..222");
        MatchData[] made = [new(), new(), new()];

        PuzzleBoardActionDestroyMatches.FindAndDestroyMatches(5, Board, true, null, made, 0);
        instance.PopAction();

        var queue = instance.GetActionQueue(out var current);
        Assert.IsType<PuzzleBoardActionHeroicEffort>(queue[current]);
        var drop = Assert.IsType<PuzzleBoardActionDropGems>(queue[current + 1]);
        Assert.Equal((2, 5), (drop.CumulativeMatchesDestroyed!.Length, drop.PlayerMatchesMade!.Length));

        PuzzleBoardActionDestroyMatches.FindAndDestroyMatches(5, Board, true, null, drop.PlayerMatchesMade, 1);
        instance.PopAction();
        Assert.IsType<PuzzleBoardActionDropGems>(instance.PeekAction());
    }

    [Fact]
    public void ADestroyedGemCanTakeOthersWithIt()
    {
        var scripts = new TestScripts
        {
            ["Rules.lua"] = """
                OnGemDestroyed = function(_, gem)
                  local others = ({ [100] = { 9, 1, 18 }, [101] = { 17 } })[gem.Type]
                  if not others then return end
                  local extra = GemDestroyedData()
                  extra.ExtraDestroyedGemIds = others
                  return extra
                end
                """,
        };
        using var battle = new TestBattle(scripts);
        battle.AddEnemy();
        var board = battle.Join().PuzzleBoard;
        board.SetRows("", "", "", "", "", "222");
        board.GetGem(1)!.Type = 100;
        board.GetGem(9)!.Type = 101;
        board.GetGem(18)!.IsLockedForMatch = true;
        var matches = board.FindAllMatches(false).ToArray();

        board.DestroyMatches(matches, null, null, null, null);

        Assert.Equal([9, 17], matches[0].ExtraDestroyedGemData!.ExtraDestroyedGemIds);
        Assert.Equal([9, 17], matches[0].ExtraDestroyedGemInfo!.Select(gem => gem.Id));
        Assert.Equal(
            [0, 1, 2, 9, 17], Enumerable.Range(0, 48).Where(id => board.GetGem(id) == null));
    }
}
