using System.Numerics;

namespace Ostrevan.Client;

// The table that the game is played on: the board lies on it, it shakes, and is put away with the game.
public abstract partial class PuzzleGameController<TPuzzleGame, TPuzzleInstance>
{
    const float WaitingAbove = 1.5f;

    /// <summary>Would cover the board; the results tell of them.</summary>
    static readonly GameNotificationContext[] heldBack =
        [GameNotificationContext.EnemyDefeated, GameNotificationContext.HeroLevelUp, GameNotificationContext.ResourceReward];

    protected internal BattleStage Stage { get; private set; } = null!;

    /// <summary>Puts the gems above the board.</summary>
    protected virtual void OnGameStarted()
    {
        GamePuzzleBoard.CreateBoard(Game.BoardState, GemBoardFitter, RejoinedGame ? 0 : WaitingAbove);
        Stage = BattleStage.Build(UI3DRawImage.Rectangle!, Game.PuzzleBoard.BoardWidth, Game.PuzzleBoard.BoardHeight);
        Stage.Object.Awaken();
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

    protected void RequestCameraShake(Vector3 velocity)
    {
        Stage.CameraShake.Emit(velocity);
        VibrateControllerWithPosition(velocity, null);
    }

    protected internal void RequestCameraShakeAt(Vector3 worldPosition, Vector3 velocity)
    {
        Stage.CameraShake.EmitAt(worldPosition, velocity);
        VibrateControllerWithPosition(velocity, worldPosition);
    }

    void VibrateControllerWithPosition(Vector3 velocity, Vector3? worldPosition) =>
        VibrateController(velocity, duration: -1, delay: 0, worldPosition, vibrationMagnitudeDampener: 5);

    // What the hands feel.

    protected internal void VibrateController(
        Vector3 velocity, float duration, float delay, Vector3? worldPosition, float vibrationMagnitudeDampener) =>
        VibrateController(ControllerManager.CalculateVibrationIntensityFromVelocity(velocity, vibrationMagnitudeDampener),
            duration, delay, worldPosition);

    protected void VibrateController(float intensity, float duration, float delay, Vector3? worldPosition) => VibrateController(
        intensity, worldPosition is { } place
            ? VibrationData.CalculatePositionalBalanceFromWorldPosition(WorldSpaceCamera, place) : default, duration, delay);

    /// <param name="duration">Seconds; 0 and less goes by the intensity.</param>
    protected void VibrateController(float intensity, Vector2 balance, float duration, float delay) =>
        ControllerManager.Inst?.VibrateController(
            intensity, duration > 0 ? duration : ControllerManager.EstimateVibrationDurationFromIntensity(intensity), delay, balance);
}
