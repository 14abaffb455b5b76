using System.Numerics;

namespace Ostrevan.Client;

/// <summary>What surrounds the board where nobody fights: what there is to do, and how far the player has come.</summary>
public sealed class PuzzleMinigameUI : PuzzleGameUI
{
    const float CardWidth = 400, BarHeight = 34, SecondsToFill = 0.4f, WideBoard = 720, UprightBoard = 640;
    /// <summary>The board stands in the middle of what the card leaves free.</summary>
    const float BesideCard = 100, BelowCard = 420, HelpWidth = 440, LevelWithButtons = 12;

    readonly ProgressBar gems = ProgressBar.Create("bar_brass", height: BarHeight, isTold: true);
    readonly Label turn = Kit.Note("", Palette.Ink), title = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true),
        about = Kit.Text("", color: Palette.Ink);
    readonly ActionPointsDisplay moves = ActionPointsDisplay.Create(Kit.Text("[YOUR_TURN]", color: Palette.Ink, bold: true));

    /// <summary>Explains the gem that the player picks up.</summary>
    public BattleHelp Help { get; } = new()
    {
        IsMoveTimerRunning = static () => false, Width = HelpWidth, FromTop = BelowCard, GemText = "[MINIGAME_GEM_DESC]",
    };

    /// <summary>What there is to do.</summary>
    public SceneObject Card { get; private set; } = null!;

    public required SceneObject Buttons { get; init; }
    public required Button EndTurnButton { get; init; }

    protected override Template[] PooledEffects =>
        [.. Effects.GemExplodeEffectPrefabs, Effects.ShuffleBoardEffectPrefab, Effects.EnemyGemSwapHighlightPrefab,
            Effects.TextEffectBoardEffectPrefab, Effects.MatchCalloutEffectPrefab];

    public SceneObject[] Build()
    {
        Card = Kit.Parchment(title, about, gems, turn, moves);
        ((RectTransform)Card.Transform).SizeDelta = new Vector2(CardWidth, 0);
        Card.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.UpperLeft;
        Card.Add(new ContentFitter { Height = FitMode.Preferred });
        return
        [
            Card, Buttons, EndTurnButton, BuildServerStatus().Placed(new Vector2(1, 1)), new SceneObject("Effects", EffectsArea.Stretch()),
            new SceneObject("Texts", FloatingTextEffectsArea.Stretch()), Help.Build(),
        ];
    }

    public void Initialise(MinigameInstance instance, MinigameGame game)
    {
        var kind = instance.MinigameInformation?.MinigameType.ToString().ToUpperInvariant();
        title.SetLocalizedText($"[MINIGAME_{kind}_NAME]");
        about.SetLocalizedText($"[MINIGAME_{kind}_DESC]", MinigameInstance.GemsToDestroy, MinigameInstance.Turns);
        gems.Initialise(0, MinigameInstance.GemsToDestroy);
        moves.Initialise(game.PuzzleBoard.MaxTotalActionPoints, MovesOf(game), game.PuzzleBoard.BaseMovesPerTurn);
        ShowProgress(instance, game);
    }

    public void ShowProgress(MinigameInstance instance, MinigameGame game)
    {
        var destroyed = new MinigameGameCompleteData(instance, game).GemsDestroyedPerColor?.Sum() ?? 0;
        gems.BeginSet(Math.Min(destroyed, MinigameInstance.GemsToDestroy), SecondsToFill);
        turn.SetLocalizedText("[TURN_N_OF_N]", Math.Min(game.TurnCount + 1, MinigameInstance.Turns), MinigameInstance.Turns);
        moves.BeginSet(MovesOf(game), incrementPreviews: false);
    }

    static int MovesOf(MinigameGame game) => game.PuzzleBoard.MoveCounters.GetValueOrDefault(game.ActiveCharacterId);

    public void Arrange(bool isWide)
    {
        Board.SizeDelta = new Vector2(Board.SizeDelta.X, isWide ? WideBoard : UprightBoard);
        Board.Object.Placed(new Vector2(0.5f, isWide ? 0.5f : 0), isWide ? new Vector2(BesideCard, 0) : new Vector2(0, 370));
        Card.Placed(isWide ? Vector2.UnitY : new Vector2(0.5f, 1));
        Help.Corner = isWide ? Vector2.UnitY : new Vector2(0.5f, 1);
        Buttons.Placed(Vector2.Zero);
        EndTurnButton.Object.Placed(Vector2.UnitX, new Vector2(0, LevelWithButtons));
    }
}
