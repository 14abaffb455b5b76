using Ostrevan.Server.Battles;
using Tabletop;

namespace Ostrevan.Client.Tests.Battles;

public sealed class PuzzleBoardDisplayTests(ServerContentFixture fixture) : IDisposable
{
    const float Frame = 1 / 30f;

    /// <summary>Whoever comes next finds no manager of an engine that has ended.</summary>
    public void Dispose() => ClientAssetManager.Inst?.Deinit();

    [Theory]
    [InlineData(400002, 0, 3)]
    [InlineData(400020, 8, 12)]
    [InlineData(400035, 3, 24)]
    public void TheBoardThatIsSeenEqualsTheRulesBoardWheneverItRests(int battleId, int heroId, int level)
    {
        var (engine, board) = Open();
        using var battle = new PlayedBattle(new BattleSetup(battleId, heroId, level, 7), fixture.Content);
        board.CreateBoard(battle.Game.BoardState, null, 1.5f);
        board.PlaceGems(battle.Game.BoardState, null, dropGems: true);
        var shown = new Queue<PuzzleBoardAction>();
        battle.Instance.OnClientActionExecute += action =>
        {
            if (action is PuzzleBoardAction boardAction) shown.Enqueue(boardAction);
        };
        var player = new AutoPlayer(battle.Game, 7);
        for (var moves = 0; battle.IsVictory == null && moves < 60; moves++)
        {
            battle.Play(player.NextMove()!);
            for (var frames = 0; shown.Count > 0 || !board.HasBoardSettled(ignoreAreGemsMoving: false); frames++)
            {
                Assert.True(frames < 3000, $"The board does not come to rest; {shown.Count} actions wait.");
                while (shown.TryPeek(out var next) && board.CanResolveAction(next)) board.ResolveAction(shown.Dequeue(), battle.Game);
                engine.Frame(Frame);
            }
            AssertSame(battle.Game, board, moves);
        }
    }

    [Theory]
    [InlineData(PuzzleBoard.SwapCode.Valid, "GemsJoin")]
    [InlineData(PuzzleBoard.SwapCode.Invalid, "SwapRefused")]
    public void ASwapTellsWhetherItWasGood(PuzzleBoard.SwapCode code, string heard)
    {
        var (engine, board) = Open();
        using var battle = new PlayedBattle(new BattleSetup(400002, 0, 3, 7), fixture.Content);
        board.CreateBoard(battle.Game.BoardState, null, 1.5f);
        board.PlaceGems(battle.Game.BoardState, null, dropGems: false);
        var sounds = new List<string>();
        engine.Audio.Posted += (name, _) => sounds.Add(name);
        board.SwapGems(new Point(0, 0), new Point(1, 0), code, [board.GetGem(0, 0)!.Id]);
        for (var frames = 0; frames < 60; frames++) engine.Frame(Frame);
        Assert.Equal(["GemSlide", heard], sounds);
    }

    /// <summary>A lamp bursts beside a row of four.</summary>
    [Fact]
    public void ABigGemIsSeenAlsoWhereAnExplosionHasJustBeen()
    {
        const int Lamp = 100;
        var (engine, board) = Open();
        using var battle = new PlayedBattle(new BattleSetup(400002, 0, 3, 7), fixture.Content);
        var rules = battle.Game.PuzzleBoard;
        for (var x = 0; x < rules.BoardWidth; x++)
            for (var y = 0; y < rules.BoardHeight; y++)
            {
                var type = (x, y) switch
                {
                    (0, 1) => Lamp,
                    (0, 2 or 3) => (int)GemColor.Red,
                    (>= 1 and <= 4, 0) => (int)GemColor.Blue,
                    _ => (x + 2 * y + 1) % 5,
                };
                rules.CreateGemAtBoardPosition(x, y, type, 0, 1, isBoardInitialisation: false);
            }
        board.CreateBoard(battle.Game.BoardState, null, 0);
        var shown = new List<PuzzleBoardAction>();
        battle.Instance.OnClientActionExecute += action =>
        {
            if (action is PuzzleBoardActionDestroyMatches or PuzzleBoardActionDropGems) shown.Add((PuzzleBoardAction)action);
        };
        battle.Play(new PuzzleBoardActionEndTurn(battle.Game.ActiveCharacterId, rules));
        foreach (var action in shown.Take(2))
        {
            board.ResolveAction(action, battle.Game);
            for (var frames = 0; frames < 100; frames++) engine.Frame(Frame);
        }
        var grown = board.GetGem(1, 0);
        Assert.NotNull(grown);
        Assert.Equal((GemColor.Blue, 1), (grown.Color, grown.GemLevel));
        Assert.DoesNotContain(null, board.PuzzleBoardGems!.Cast<PuzzleGem?>());
    }

    /// <summary>The picture of the board ends there.</summary>
    [Fact]
    public void TheLevelOfABigGemLiesWithinItsCell()
    {
        var (engine, board) = Open();
        using var battle = new PlayedBattle(new BattleSetup(400002, 0, 3, 7), fixture.Content);
        board.CreateBoard(battle.Game.BoardState, null, 0);
        var gem = board.GetGem(0, 0)!;
        var cell = board.GemSpaceHeight / 2;
        for (var level = 1; level <= 10; level++)
        {
            gem.SetBigGemLevel(level, null);
            for (var frames = 0; frames < 5; frames++) engine.Frame(Frame);
            var numeral = gem.GemModel!.GetComponent<GemSymbol>()!.Numeral!;
            Assert.True(numeral is { Object.ActiveInHierarchy: true, Sprite: not null });
            var bounds = numeral.Bounds;
            Assert.InRange(gem.Transform.Position.Y - bounds.Min.Y, 0, cell);
            Assert.InRange(bounds.Max.X - gem.Transform.Position.X, 0, cell);
        }
    }

    static (Engine Engine, PuzzleBoardDisplay Board) Open()
    {
        var engine = OneGame.Begin();
        Screens.Register(engine);
        ClientAssetManager.Inst?.Deinit();
        var (scene, board, camera) = BoardScene.Build();
        scene.Awaken();
        // What is touched is not what is seen.
        Assert.All(scene.GetComponentsInChildren<MeshRenderer>(includeInactive: true), sheet =>
            Assert.NotEqual(0, camera.LayerMask & 1 << sheet.Object.Layer));
        new ClientAssetManager().Init(board, forceInitAssetManager: true);
        var loading = board.BeginLoadGemPrefabs();
        for (var frames = 0; loading.IsRunning && frames < 100; frames++) engine.Frame(Frame);
        return (engine, board);
    }

    static void AssertSame(BattleGame game, PuzzleBoardDisplay board, int move)
    {
        for (var x = 0; x < board.BoardWidth; x++)
            for (var y = 0; y < board.BoardHeight; y++)
            {
                var rule = game.BoardState[x, y]!;
                var seen = board.GetGem(x, y);
                Assert.True(seen != null, $"Cell {x}, {y} is empty after move {move}.");
                Assert.Equal(
                    (rule.Id, rule.Type, rule.GemLevel, rule.IsLockedForMatch), (seen.Id, seen.GemType, seen.GemLevel, seen.Locked));
                Assert.True((board.GetBoardPosition(x, y) - seen.Transform.LocalPosition).Length() < 0.0001f,
                    $"{seen} is not in its cell.");
            }
    }
}
