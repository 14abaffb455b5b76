using System.Numerics;
using Ostrevan.Client.Tests.Presentation.Input;
using Ostrevan.Server.Battles;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A gem that glows or leans means something.</summary>
public sealed class GemAttentionTests(ServerContentFixture fixture)
{
    const int AttentionLayer = 1, SecondsToSeeAHint = 10, FramesInSecond = 60;

    [Fact]
    public async Task NoHintIsGivenWhileALessonPointsAtAnotherMatch()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = Begin(game);
        // A lesson begins before the player may move.
        battle.Controller.SetPuzzleHintsActive(false);
        battle.Controller.ChangeState(BaseGameState.PlayerInput);
        var frames = 0;
        game.Step(() =>
        {
            Assert.False(battle.Controller.GamePuzzleBoard.IsDisplayingHint);
            return ++frames > SecondsToSeeAHint * FramesInSecond;
        });
        battle.Controller.SetPuzzleHintsActive(true);
        game.Step(() => battle.Controller.GamePuzzleBoard.IsDisplayingHint, "a hint");
    }

    [Fact]
    public async Task AGemThatWasMatchedBelowThePointerCalmsDownWhenThePointerLeaves()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = Begin(game);
        var match = battle.Rules.PuzzleBoard.GetPossibleMatches(endOnceFound: true)[0];
        var gem = battle.Controller.GetGem(match.ToMatchGemLocation)!;
        gem.OnEnter();
        Assert.Equal("Highlight", AttentionOf(gem));
        battle.Tap(match.ToMatchGemLocation);
        battle.Tap(match.OriginBoardLocation);
        game.Step(() => gem.Locked, "a match");
        gem.OnExit();
        game.Step(() => AttentionOf(gem) == "Calm", "a calm gem");
    }

    /// <summary>Moves are left, so whoever tries has to learn why nothing happens.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task AMatchedGemSaysWhyItStays(bool isDraggedInto)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = Begin(game);
        var match = battle.Rules.PuzzleBoard.GetPossibleMatches(endOnceFound: true)[0];
        battle.Tap(match.ToMatchGemLocation);
        battle.Tap(match.OriginBoardLocation);
        var board = battle.Controller.GamePuzzleBoard;
        var cells = Enumerable.Range(0, board.BoardWidth * board.BoardHeight).Select(board.CellOf).ToArray();
        game.Step(() => cells.Any(IsMatched), "a match");
        Assert.Empty(Words());
        if (isDraggedInto) Drag();
        else battle.Tap(cells.First(IsMatched));
        game.Step(() => Words().Contains("Already matched"), "a word about it");

        IEnumerable<string> Words() =>
            battle.Controller.Object.GetComponentsInChildren<FloatingText>().Select(word => word.BaseText);

        bool IsMatched(Point cell) => board.GetGem(cell) is { Locked: true };

        void Drag()
        {
            var (from, to) = (
                from free in cells
                from matched in (Point[])[free + new Point(0, 1), free + new Point(0, -1)]
                where !IsMatched(free) && IsMatched(matched)
                select (board.GetGem(free)!, board.GetGem(matched)!)).First();
            var hand = new Hand(battle.Controller);
            hand.Press(from);
            hand.Drag(SeenAt(to) - SeenAt(from));
            hand.Release();
        }

        Vector2 SeenAt(PuzzleGem gem) => battle.Controller.GetUI3DScreenSpacePoint(gem.Transform.Position);
    }

    /// <summary>Keys go on from it to the one to swap it with.</summary>
    [Fact]
    public async Task AChosenGemKeepsItsMark()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var board = Begin(game).Controller.GetBoardRectTransform()!.Object;
        board.GetComponent<BoardSelectable>()!.Select();
        foreach (var key in new[] { Key.Right, Key.Enter, Key.Right })
            foreach (var kind in new[] { DeviceEventKind.KeyDown, DeviceEventKind.KeyUp })
            {
                game.Engine.Devices.Post(new DeviceEvent(kind, 0, (int)key));
                var frames = 0;
                game.Step(() => ++frames > 4);
            }
        Assert.Equal(["Chosen gem", "Current gem"], board.GetComponentsInChildren<Image>()
            .Where(mark => mark.Enabled && mark.Object.Name.EndsWith(" gem", StringComparison.Ordinal)).Select(mark => mark.Object.Name));
    }

    /// <summary>On the next screen it would light what nobody points at.</summary>
    [Fact]
    public async Task ThePointerIsWhereItWasWhenKeysHaveLeftTheGems()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var board = Begin(game).Controller.GetBoardRectTransform()!.Object.GetComponent<BoardSelectable>()!;
        var own = game.Engine.VirtualMouse.ScreenPosition;
        var player = new DevicePlayer(game, InputType.Touch);
        player.Wake();
        player.GoTo(board);
        player.Press(default, Key.Left);
        Assert.NotEqual(own, game.Engine.VirtualMouse.ScreenPosition);
        game.Engine.Events.Selected = null;
        Assert.Equal(own, game.Engine.VirtualMouse.ScreenPosition);
    }

    [Fact]
    public async Task OnlyGemsThatASpellWillTakeGlowBelowThePointer()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = BeginWithAimedSpell(game);
        battle.Controller.UI.SpellUIs[0].Button.Clicked!();
        PuzzleGem[] gems = [.. battle.Controller.GetBoardGems()!.OfType<PuzzleGem>()];
        var glowing = new HashSet<PuzzleGem>();
        foreach (var cell in (Point[])[new(1, 1), new(4, 3), new(6, 1)])
        {
            var gem = battle.Controller.GetGem(cell)!;
            Pointer.Post(game.Engine, DeviceEventKind.PointerMove, battle.Controller.GetUI3DScreenSpacePoint(gem.Transform.Position));
            game.Step(() => AttentionOf(gem) == "Highlight", "a gem that glows");
            glowing.UnionWith(gems.Where(other => AttentionOf(other) == "Highlight"));
            battle.Tap(cell);
        }
        game.Step(() => battle.IsOnTurn && gems.Any(gem => !gem.Exists()), "the spell");
        Assert.Equal(gems.Where(gem => !gem.Exists()).ToHashSet(), glowing);
    }

    [Fact]
    public async Task ASpellCanBeAimedAtTheGemThatWasInTheHand()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var battle = BeginWithAimedSpell(game);
        var gem = battle.Controller.GetGem(new Point(4, 3))!;
        var lying = gem.Transform.LocalPosition.Z;
        var hand = new Hand(battle.Controller);
        hand.Press(gem);
        hand.Drag(new Vector2(60, 0));
        battle.Controller.UI.SpellUIs[0].Button.Clicked!();
        var frames = 0;
        game.Step(() => ++frames > FramesInSecond);
        Assert.Equal(BaseGameState.TargetSelect, battle.Controller.CurrentState);
        Assert.True(gem.Transform.LocalPosition.Z < lying, "It lies below what covers the board.");
    }

    static string AttentionOf(PuzzleGem gem) => gem.Object.GetComponentInChildren<Animator>()!.GetState(AttentionLayer).Name;

    /// <summary>It is ready.</summary>
    static BattleOnScreen BeginWithAimedSpell(PlayedGame game)
    {
        const int dungeon = 400037, aimed = 200018, level = 20;
        game.EnterHub();
        var hero = SampleHeroes.Create(1, level);
        hero.Spells = [new SpellDataProgress(aimed, level, 0, 0, 0, 0, 0)];
        hero.CalculateStats(addSpellSetBonuses: true);
        var battle = new BattleOnScreen(game);
        battle.ComeBackTo(DataManager<BattleData>.Get(dungeon)!, level: 50, hero);
        battle.Step(() => battle.IsOnTurn, "the player's turn");
        battle.Happen(static rules => new BattleActionGiveSpellsMana(rules.PlayerCharacter.CharacterId, [0], [999], rules));
        battle.Step(() => battle.IsOnTurn && battle.Controller.UI.SpellUIs[0].Legal, "mana");
        return battle;
    }

    static BattleOnScreen Begin(PlayedGame game)
    {
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        game.Server!.Random.seed(3);
        var battle = BattleOnScreen.BeginStory(game);
        battle.Step(() => battle.IsOnTurn, "the first turn");
        return battle;
    }
}
