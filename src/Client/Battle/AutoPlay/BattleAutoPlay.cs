using static Ostrevan.AISettings;

namespace Ostrevan.Client;

/// <summary>Plays for the player, at a player's pace and by what a player can press. Its clocks are real ones: the speed of the battle
/// does not hurry it.</summary>
public sealed partial class BattleAutoPlay(BattleGameController battle)
{
    const float SecondsWithoutMoves = 0.1f;

    TaskHandle gameAI;

    public BattleGameController Battle { get; } = battle;

    static Engine Engine => Engine.Current;
    GameVariables.BattleAIVariables Variables => Battle.Variables.BattleAI;

    public static AISettings GlobalAISettings { get; } = new();

    // Only real options count.
    public static ReviveOptions OverrideReviveOption { get; set; } = ReviveOptions.Count;
    public static AltarSelectOptions OverrideAltarSelectOption { get; set; } = AltarSelectOptions.Count;
    public static ConsumableSelectOptions OverrideConsumableSelectOption { get; set; } = ConsumableSelectOptions.Count;

    public AISettings CurrentAISettings { get; private set; } = GlobalAISettings;

    /// <summary>The next move is made no earlier.</summary>
    public double DelayAIActionTime { get; private set; }
    public double LastAIActionDelayTime { get; private set; }

    /// <summary>The hand on the board is the automatic player's own.</summary>
    bool ShouldIgnoreDelayActionTime { get; set; }
    public int AIPausedAmount { get; private set; }

    /// <summary>Moves in a row that changed nothing.</summary>
    public int NumFailedMoveAttempts { get; set; }
    public bool IsGameAIRunning => gameAI.IsRunning;
    public bool IsMoving => IsGameAIRunning && !IsAICurrentlyPaused();

    public void TogglePublicGameAI(bool enable)
    {
        SetAIDelayTime(-1);
        BenchmarkUtilities.SetPlayerAIAltarOption(UserPreferences.Settings.AutoplayAutoPickAltar);
        BenchmarkUtilities.SetPlayerAIConsumableOption(UserPreferences.Settings.AutoplayAutoPickPotion);
        if (enable) TogglePlayerAI(Variables.PlayerAISettings);
        else StopRunningGameAI();
    }

    public void TogglePlayerAI(AISettings settings)
    {
        if (IsGameAIRunning) StopRunningGameAI();
        else StartRunningGameAI(settings);
    }

    public TaskHandle StartRunningGameAI(AISettings? aiSettings)
    {
        CurrentAISettings = aiSettings ?? GlobalAISettings;
        return gameAI = Engine.Tasks.StartSingle(RunGameAIAsync(), gameAI, under: Battle.Object);
    }

    public void StopRunningGameAI()
    {
        if (Battle.AutoPlayCountdownTimer is { } countdown) countdown.FillAmount = 0;
        gameAI.Kill();
    }

    /// <param name="increment">Seconds; below 0 the usual ones.</param>
    public void SetAIDelayTime(float increment)
    {
        LastAIActionDelayTime = Engine.Clock.RealTime;
        DelayAIActionTime = LastAIActionDelayTime + (increment < 0 ? Variables.DefaultTimeBeforeAIPerformsAction : increment);
    }

    /// <summary>The player does something.</summary>
    public void SetPlayerInteractionAIDelayTime()
    {
        if (!ShouldIgnoreDelayActionTime) SetAIDelayTime(Variables.PlayerInteractionTimeBeforeAIPerformsAction);
    }

    public void ResetAIDelayTime() => DelayAIActionTime = 0;
    public bool IsAICurrentlyPaused() => Engine.Clock.RealTime < DelayAIActionTime;

    public void PauseAIAutoPlay()
    {
        if (DelayAIActionTime < Engine.Clock.RealTime + Variables.DefaultTimeBeforeAIPerformsAction) SetAIDelayTime(-1);
        AIPausedAmount++;
    }

    public void ResumeAIAutoPlay() => AIPausedAmount = Math.Max(0, AIPausedAmount - 1);

    public bool PerformAIAction(BaseAIPlayerActions? action) => action?.PerformAction(this) == true;

    /// <summary>The gem that a hint moves holds up nobody.</summary>
    bool HasSettled => Battle.GamePuzzleBoard.HasBoardSettled(Battle.GamePuzzleBoard.IsDisplayingHint);

    bool IsHeld => Battle.InputBlocked || Battle.Busy || Battle.UI.Busy || AIPausedAmount > 0;

    /// <summary>Nothing moves that has to end before the next move.</summary>
    public bool IsAwaited => !IsHeld && HasSettled && Battle.CurrentState != BaseGameState.ResolvingActions;

    /// <summary>One move, for who decides alone when it is time.</summary>
    /// <returns>False where there is none to make.</returns>
    public bool TryMove(AISettings settings)
    {
        CurrentAISettings = settings;
        if (ChooseMove() is not { } move) return false;
        Perform(HasFailedTooOften() ? new EndTurnAIPlayerAction() : move);
        return true;
    }

    IEnumerator<Wait> RunGameAIAsync()
    {
        AIPausedAmount = 0;
        var swapsLeft = CurrentAISettings.GetSwapsPerTurn();
        var nextMove = Engine.Clock.RealTime + CurrentAISettings.GetTurnTime();
        for (var isNewStep = true; !Battle.IsGameOver;)
        {
            if (isNewStep && Battle.CurrentState == BaseGameState.ResolvingActions)
            {
                (isNewStep, swapsLeft, NumFailedMoveAttempts) = (false, CurrentAISettings.GetSwapsPerTurn(), 0);
                ResetStepModifiedWeighting();
            }
            var isHeld = IsHeld;
            if (isHeld) nextMove += Engine.Clock.RealDelta;
            if (isHeld || !HasSettled) HoldCountdown();
            if (isHeld || IsAICurrentlyPaused() || !HasSettled) UpdateAITimeRemaining();
            else if (Engine.Clock.RealTime > nextMove)
            {
                if (ChooseMove() is not { } move)
                {
                    yield return Wait.Seconds(SecondsWithoutMoves);
                    continue;
                }
                var turnTime = CurrentAISettings.GetTurnTime();
                if (move is MatchAIPlayerAction)
                {
                    if (swapsLeft <= 0) move = new EndTurnAIPlayerAction();
                    else if (--swapsLeft == 0) turnTime = MathF.Min(turnTime, SecondsWithoutMoves);
                }
                Perform(HasFailedTooOften() ? new EndTurnAIPlayerAction() : move);
                nextMove = Engine.Clock.RealTime + turnTime;
                isNewStep = true;
            }
            yield return Wait.NextFrame;
        }
    }

    BaseAIPlayerActions? ChooseMove()
    {
        var settings = CurrentAISettings;
        return BaseAIAction.GetBestMoveFromList(GetListValidMoves(settings), settings.SearchType, settings.RNG,
            settings.FuzzySearchEaseType, settings.FuzzySearchMinAmount, settings.FuzzySearchMaxAmount);
    }

    bool HasFailedTooOften()
    {
        if (Battle.CurrentState != BaseGameState.PlayerInput || NumFailedMoveAttempts < Variables.FailedMoveAttemptThreshold) return false;
        NumFailedMoveAttempts = 0;
        Debug.LogWarning(
            $"Too many moves in a row have changed nothing. {BaseAIAction.OutputActions(GetListValidMoves(CurrentAISettings))}");
        return true;
    }

    void Perform(BaseAIPlayerActions move)
    {
        ShouldIgnoreDelayActionTime = true;
        try
        {
            PerformAIAction(move);
        }
        finally
        {
            ShouldIgnoreDelayActionTime = false;
        }
        DynamicResolution.TriggerHighFPS();
    }

    void HoldCountdown()
    {
        DelayAIActionTime += Engine.Clock.RealDelta;
        LastAIActionDelayTime += Engine.Clock.RealDelta;
    }

    void UpdateAITimeRemaining()
    {
        var wait = DelayAIActionTime - LastAIActionDelayTime;
        if (wait != 0 && Battle.AutoPlayCountdownTimer is { } countdown)
            countdown.FillAmount = (float)Math.Clamp((DelayAIActionTime - Engine.Clock.RealTime) / wait, 0, 1);
    }
}
