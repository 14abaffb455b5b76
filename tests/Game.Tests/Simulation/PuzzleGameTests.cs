namespace Ostrevan.Game.Tests.Simulation;

public sealed class PuzzleGameTests : IDisposable
{
    sealed class Step(PuzzleGame game) : PuzzleGameAction(game)
    {
        public override void Execute(PuzzleInstance instance, PuzzleGame puzzleGame) => puzzleGame.GameRNGoddess.rand();
    }

    readonly TestEncounter instance = new();
    readonly PuzzleGame game;

    public PuzzleGameTests() => game = instance.Join(7);

    public void Dispose() => instance.CleanUpGames();

    List<string> WaitingActions() =>
    [
        .. instance.GetActionQueue(out var current).Skip(current).Select(action => action.GetType().Name),
    ];

    static PuzzleGemData Gem(GemColor color, int level, int id) => new(color, (int)color, level, id, 0, id, 1);

    [Fact]
    public void GamesAreFoundByIdAndMember()
    {
        var other = instance.Join(8);

        Assert.Equal((357, 358), (game.PuzzleGameId, other.PuzzleGameId));
        Assert.Same(other, instance.GetPuzzleGame(358));
        Assert.Same(other, instance.GetPuzzleGameByMemberId(8));
        Assert.Equal((1, 2), (instance.GetPuzzleGameIndex(358), instance.GetPuzzleGameIndex(1)));
        Assert.Equal((1, 2), (instance.GetPuzzleGameIndexByMemberId(8), instance.GetPuzzleGameIndexByMemberId(9)));

        instance.CleanUpGames();
        Assert.Null(instance.GetPuzzleGame(358));
        Assert.Equal([null, null], instance.PuzzleGames);
    }

    [Fact]
    public void ActionsAreNumberedAndTheirDrawsCounted()
    {
        var step = new Step(game);
        instance.QueueAction(new Step(game));
        instance.QueueAction(step);
        instance.QueueAction(new Step(game) { PuzzleGameId = 1 });
        instance.PopAction();
        instance.PopAction();

        Assert.Equal((2, 1, 0), (step.SequentialId, step.DeepLog_GameRngSeedCount, step.DeepLog_InstanceRngSeedCount));
        Assert.Equal(game.GameRNGoddess.GetNextSeed(), step.DeepLog_GameRngSeedPost);
        Assert.Equal(
            $"{{357}}   [2] Step                               iRng: 0 gRng: 1 "
            + $"{step.DeepLog_GameRngSeedPre}->{step.DeepLog_GameRngSeedPost}\n",
            step.Stringify(0));

        Assert.Throws<InvalidOperationException>(instance.PopAction);
        Assert.Equal(2, game.LastActionSequentialId);
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(2)]
    public void APackedGameGoesOnTheSameElsewhere(float moveTime)
    {
        var player = instance.Join(8, moveTime);
        player.OnTurnStart(5);
        player.OnTurnEnd(5, [], []);
        player.PuzzleBoard.SetBigGemLevels([4], [2]);
        player.OnGemsDestroyed([Gem(GemColor.Blue, 1, 3)], 1, false, false);
        player.SequencedPuzzleGameActions.Add(new BattleActionKill { PuzzleGameId = player.PuzzleGameId });
        player.GameRNGoddess.rand();
        var packed = instance.Packed();
        var mirror = new TestEncounter(9);

        mirror.Unpack(packed);

        var copy = mirror.PuzzleGames[1]!;
        Assert.True(packed.DataEquals(mirror.Packed()));
        Assert.Equal(player.PuzzleBoard.GetType(), copy.PuzzleBoard.GetType());
        Assert.Equal((8L, "Member 8", 1, 5), (copy.MemberId, copy.MemberName, copy.TurnCount, copy.ActiveCharacterId));
        Assert.Equal(new Point(4, 0), copy.PuzzleBoard.GetGem(4)!.BoardPosition);
        Assert.Equal(GemColor.Blue, Assert.Single(copy.GetActiveCharacterMatches()).MatchColor);
        Assert.IsType<BattleActionKill>(Assert.Single(copy.SequencedPuzzleGameActions));
        Assert.Equal(player.GameRNGoddess.rand(), copy.GameRNGoddess.rand());
        mirror.CleanUpGames();
    }

    [Fact]
    public void ABoardWithAnEmptyCellIsRefused()
    {
        using var mirror = new TestEncounter();
        game.PuzzleBoard.SetGemPosition(null, 1, 1);

        var error = Assert.Throws<InvalidOperationException>(() => mirror.Unpack(instance.Packed()));

        Assert.Equal("Puzzle board was not initialised for the puzzle game for member id 7", error.Message);
    }

    [Fact]
    public void ATurnEndsWithItsEffectsAndTheNextTurnOfTheSameCharacter()
    {
        game.OnTurnStart(5);
        Assert.Equal(["PuzzleBoardActionDoTurn"], WaitingActions());
        instance.PopAction();

        game.OnTurnEnd(5, [], []);
        Assert.Equal(["PuzzleBoardActionTurnResolved"], WaitingActions());
        instance.PopAction();

        Assert.Equal(["PuzzleBoardActionStartTurn"], WaitingActions());
        Assert.Equal((5, 1, 2), (game.ActiveCharacterId, game.TurnCount, game.LastActionSequentialId));
    }

    [Fact]
    public void GemsThatEffectsDestroyCountByColourUntilTheTurnEnds()
    {
        PuzzleGemData?[] gems =
        [
            Gem(GemColor.Blue, 0, 0), null, Gem(GemColor.Red, 2, 1), Gem(GemColor.None, 0, 2), Gem(GemColor.Blue, 0, 3),
        ];
        game.OnGemsDestroyed(gems, 0, false, false);
        Assert.Empty(game.GetActiveCharacterMatches());

        game.OnGemsDestroyed(gems, 1, false, false);

        Assert.Equal(
            [(GemColor.Blue, 2), (GemColor.Red, 1)],
            game.GetActiveCharacterMatches().Select(match => (match.MatchColor, match.Size)));
        Assert.Equal([2, 0, 3, 0, 0, 0], game.GetStagedGemCounts());
        Assert.Equal(["PuzzleBoardActionDropGems", "PuzzleBoardActionDropGems"], WaitingActions());

        game.OnTurnEnd(5, [], []);
        Assert.Equal(new int[6], game.GetStagedGemCounts());
    }

    [Fact]
    public void BigGemsAreFoundColumnByColumn()
    {
        Assert.Equal(-1, game.GetFirstBigGemId());
        game.PuzzleBoard.SetBigGemLevels([3, 41], [1, 2]);

        Assert.Equal(41, game.GetFirstBigGemId());
        Assert.Equal([41, 3], game.GetGemsIdsInTargetType(TargetGemType.AllBigGems));
        Assert.Equal((2, 0), (game.GetGemLevel(41), game.GetGemLevel(0, 0)));
    }
}
