namespace Ostrevan.Client;

// The table that the game is played on: the board lies on it, it shakes, and is put away with the game.
public abstract partial class PuzzleGameController<TPuzzleGame, TPuzzleInstance>
{
    const float WaitingAbove = 1.5f;

    /// <summary>Would cover the board; the results tell of them.</summary>
    static readonly GameNotificationContext[] heldBack =
        [GameNotificationContext.EnemyDefeated, GameNotificationContext.HeroLevelUp, GameNotificationContext.ResourceReward];

    protected internal BattleStage Stage { get; private set; } = null!;
    internal TableShake Shake { get; private set; } = null!;

    /// <summary>Puts the gems above the board.</summary>
    protected virtual void OnGameStarted()
    {
        GamePuzzleBoard.CreateBoard(Game.BoardState, GemBoardFitter, RejoinedGame ? 0 : WaitingAbove);
        Stage = BattleStage.Build(UI3DRawImage.Rectangle!, Game.PuzzleBoard.BoardWidth, Game.PuzzleBoard.BoardHeight);
        // Whoever comes back to its results finds them there already, and the tray would lie smeared behind them.
        Stage.ShowTray(GameInstance.GameRewards == null);
        Stage.Object.Awaken();
        Shake = new TableShake(Stage, WorldSpaceCamera);
    }

    /// <summary>The loading screen goes, and the gems come.</summary>
    protected IEnumerator<Wait> OpenAsync(LoadingBarMenu? bar)
    {
        // On the way there the tray does not lie under the gems.
        yield return Wait.For(GameManager.SkipActiveBaseCameraTransition(maxWaitTimeForBlending: 0.1f));
        bar?.BeginSetProgress(1, 0.15f);
        if (bar != null) yield return Wait.For(bar.CloseAsync());
        SetAsLoaded();
        Object.SetActive(true);
        IntroStarted();
        LoadInGems();
    }

    void CleanUpScene()
    {
        if (Stage != null!) Stage.Object.Destroy();
    }

    protected static void HoldNewsBack() => GameNotificationMenu.DisableNotificationContext(heldBack);

    public RectTransform? GetBoardRectTransform() => UI3DRawImage.Rectangle;
}
