using System.Numerics;

namespace Ostrevan.Client;

// Whose turn it is, and what is left of it: moves, or seconds.
public sealed partial class PuzzleBattleUI
{
    const float SecondsToHideEndTurn = 0.15f, SecondsToSetMoveTimer = 0.4f, BounceSeconds = 0.12f, BounceSize = 1.2f, ClockWidth = 80;

    bool? endTurnButtonActive;
    long endTurnDateMs;
    TaskHandle countdown, endTurnHide;

    public ActionPointsDisplay PlayerActionPointsDisplay { get; }
    public ActionPointsDisplay EnemyActionPointsDisplay { get; }
    public CharacterTurnDisplay PlayerTurnsActiveTurnDisplay { get; }
    public CharacterTurnDisplay PlayerTimerActiveTurnDisplay { get; }
    public CharacterTurnDisplay EnemyActiveTurnDisplay { get; }
    MultipartProgressBar BattleMoveTimer { get; } = CreateMoveTimer();
    Label BattleMoveTimerLabel { get; } = CreateClock();

    /// <summary>Lies over the others while nobody can move.</summary>
    CharacterTurnDisplay NextEnemyDisplay { get; } = CharacterTurnDisplay.Create("panel", TurnLabel("[NEXT_ENEMY_COMES]"));

    Label EnemyTurnLabel { get; } = TurnLabel("");

    /// <summary>Turns red towards its end.</summary>
    static MultipartProgressBar CreateMoveTimer()
    {
        var fill = new Image { Mode = ImageMode.Filled, RaycastTarget = false };
        var timer = new MultipartProgressBar
        {
            Segment1Images = [fill], UpdateColourWithProgress = true,
            ProgressGradient = new ColorGradient((0, Palette.Bad), (0.25f, Palette.Bad), (0.5f, Palette.Light)),
        };
        Kit.Bar(fill).Sized(height: 24).Add(timer);
        return timer;
    }

    /// <summary>As wide as its longest time, so that the bar beside it lies still.</summary>
    static Label CreateClock()
    {
        var clock = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true, Anchor.MiddleCenter);
        clock.Wraps = false;
        clock.Object.Sized(ClockWidth);
        return clock;
    }

    SceneObject BuildMoveTimer()
    {
        var column = Kit.Column(6, TurnLabel("[YOUR_TURN]", Palette.Ink), BattleMoveTimer).Growing();
        column.GetComponent<VerticalGroup>()!.FillsAcross = true;
        return column;
    }

    static Label TurnLabel(string text, Color? color = null)
    {
        var label = Kit.Text(text, FontSizes.Body, color, bold: true);
        label.Wraps = false;
        return label;
    }

    // Whose turn it is.

    /// <param name="getTime">Asked when it is shown: the beginning of a turn may change it.</param>
    public void SetPlayerTurnActive(bool active, Func<float> getTime, float timerValue, float activeTurnTransitionTime) =>
        PlayerTimerActiveTurnDisplay.BeginSetActiveState(active, activeTurnTransitionTime, () =>
        {
            SetMoveTimerLabel(getTime());
            SetBattleMoveTimerValue(timerValue);
        });

    public void SetPlayerTurnInactive(float activeTurnTransitionTime)
    {
        PlayerTurnsActiveTurnDisplay.BeginSetActiveState(false, activeTurnTransitionTime, null);
        SetPlayerTurnActive(false, static () => 0, 0, activeTurnTransitionTime);
    }

    public TaskHandle SetPlayerTurnActive(bool active, int actionPoints, float activeTurnTransitionTime) =>
        PlayerTurnsActiveTurnDisplay.BeginSetActiveState(active, PlayerActionPointsDisplay, actionPoints, activeTurnTransitionTime);

    public TaskHandle SetEnemyTurnActiveState(bool active, int actionPoints, float activeTurnTransitionTime) =>
        EnemyActiveTurnDisplay.BeginSetActiveState(active, EnemyActionPointsDisplay, actionPoints, activeTurnTransitionTime);

    /// <summary>The player's turn goes on when the next enemy stands.</summary>
    public void ExpectNextEnemy(bool isExpected, float seconds)
    {
        turnCards.Alpha = isExpected ? 0 : 1;
        NextEnemyDisplay.BeginSetActiveState(isExpected, seconds, null);
    }

    public void SetActionCounter(int counter, int baseAmount, bool isPlayer) =>
        (isPlayer ? PlayerActionPointsDisplay : EnemyActionPointsDisplay).BeginSet(counter, incrementPreviews: false);

    public void BouncePlayerActionCounter() => Bounce(PlayerActionPointsDisplay.ActionPointsLabel);
    public void BounceEnemyActionCounter() => Bounce(EnemyActionPointsDisplay.ActionPointsLabel);

    void Bounce(Label counter) => Engine.Tweens.Start(
        counter.Transform, Tweened.LocalScale, Vector3.One, new Vector3(BounceSize), BounceSeconds,
        new TweenOptions(Ease.SineInOut, Loop: TweenLoop.PingPong, LoopCount: 2));

    // The end of the turn.

    /// <param name="hideButtonAfterDuration">Seconds after which it goes by itself; 0 leaves it.</param>
    /// <param name="movesOfNextTurn">Shown with the button.</param>
    public void SetEndTurnButtonActive(
        bool active, float duration = SecondsToHideEndTurn, float hideButtonAfterDuration = 0, int movesOfNextTurn = 0)
    {
        if (endTurnButtonActive == active) return;
        endTurnHide.Kill();
        endTurnButtonActive = active;
        EndTurnCanvasGroupController.BeginSetActivatedStateAndFade(active, duration, onlyRaycasts: false);
        PlayerActionPointsDisplay.SetPreviewTarget(active ? movesOfNextTurn : 0);
        if (active && hideButtonAfterDuration > 0)
            endTurnHide = MecUtility.DoActionAfterDelay(this, hideButtonAfterDuration, () => SetEndTurnButtonActive(false));
    }

    // The clock of boards by time.

    public bool IsBattleMoveTimerRunning() => countdown.IsRunning;

    /// <summary>A clock that runs follows the new date, and still calls back for the first one only.</summary>
    public TaskHandle BeginCountdownBattleMoveTimer(long endDateMs, Action? onComplete)
    {
        endTurnDateMs = endDateMs;
        SetEndTurnButtonActive(false);
        return countdown = Engine.Tasks.StartSingle(CountDownAsync(onComplete), countdown, SingleRule.Keep, under: Object);
    }

    public void StopCountdown(float time)
    {
        countdown.Kill();
        SetMoveTimerLabel(time);
    }

    public void SetMoveTimerLabel(float time) => BattleMoveTimerLabel.Text = LocalizationManager.Localize(time, '0', 1);
    public void SetBattleMoveTimerValue(float value) => BattleMoveTimer.BeginSet(value, SecondsToSetMoveTimer);
    public float GetBattleMoveTimerValue() => BattleMoveTimer.DisplayValue;

    IEnumerator<Wait> CountDownAsync(Action? onComplete)
    {
        SetSpellsEnabled(false);
        var whole = endTurnDateMs - Utc.GetDateMs();
        for (long left; (left = endTurnDateMs - Utc.GetDateMs()) > 0;)
        {
            BattleMoveTimer.Set((float)left / whole, updating: true);
            SetMoveTimerLabel(left / 1000f);
            yield return Wait.NextFrame;
        }
        BattleMoveTimer.Set(0);
        SetMoveTimerLabel(0);
        onComplete?.Invoke();
    }
}
