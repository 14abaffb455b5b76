namespace Ostrevan.Client;

// The queue of actions: when the next one may be shown, how, and those that the player adds to it.
public abstract partial class PuzzleGameController<TPuzzleGame, TPuzzleInstance>
{
    /// <summary>Ends with the frame in which the player has moved.</summary>
    bool ignoreInputFrame;

    /// <summary>Whether the board was dark in the last frame, for something was shown.</summary>
    bool wasResolvingPlayerInput;

    /// <summary>Raised once, by the next swap that makes a match.</summary>
    public Action? OnNextMatchMade { get; set; }

    protected void IgnoreInputThisFrame() => ignoreInputFrame = true;

    public bool HasPendingAction => GameInstance.PeekAction() != null;

    /// <summary>Takes and shows actions for as long as the next one may be shown.</summary>
    protected void ResolvePuzzleBoardActionsUpdate()
    {
        var hasResolved = false;
        while (CanResolveNextPendingAction())
        {
            hasResolved = true;
            switch (GameInstance.PopAction())
            {
                case PuzzleGameAction action when action.PuzzleGameId != Game.PuzzleGameId:
                    ResolveOtherPlayerAction(action);
                    break;
                case PuzzleGameAction action:
                    ResolveAction(action);
                    break;
                case { } action:
                    ResolvePuzzleInstanceAction(action);
                    break;
            }
        }
        if (hasResolved) OnActionsShown();
    }

    protected virtual void OnActionsShown() => RefreshUndoButton();

    bool CanResolveNextPendingAction() => GameInstance.PeekAction() switch
    {
        null => false,
        PuzzleGameAction action when action.PuzzleGameId != Game.PuzzleGameId => CanResolveOtherPlayersAction(action),
        { } action => CanResolvePendingAction(action),
    };

    protected virtual bool CanResolveOtherPlayersAction(PuzzleGameAction action) => true;

    protected virtual bool CanResolvePendingAction(PuzzleInstanceAction action)
    {
        if (action is PuzzleGameAction gameAction && gameAction.PuzzleGameId != Game.PuzzleGameId)
            throw new ArgumentException("Should not be checking other player's actions here", nameof(action));
        return IsStateFor(action) && Show.IsFree(PartsFor(action))
            && (action is not PuzzleBoardAction boardAction || GamePuzzleBoard.CanResolveAction(boardAction));
    }

    /// <summary>What has to be free before an action is shown.</summary>
    protected virtual Part PartsFor(PuzzleInstanceAction action) => action switch
    {
        PuzzleInstanceAction_GameResult or PuzzleBoardActionAddExtraMoves or PuzzleBoardActionStartTurn => Part.All,
        // The board itself knows when it can follow these.
        PuzzleBoardActionEndTurn or PuzzleBoardActionSwapGems or PuzzleBoardActionSwapGemsUndo or PuzzleBoardActionDestroyGems =>
            Part.Choice,
        PuzzleBoardAction => Part.Choice | Part.Busy,
        _ => Part.Busy,
    };

    bool IsStateFor(PuzzleInstanceAction action) => action switch
    {
        // The player may end the turn before they have been shown.
        PuzzleBoardActionSwapGems or PuzzleBoardActionSwapGemsUndo =>
            CurrentState is BaseGameState.ResolvingActions or BaseGameState.PlayerInput,
        PuzzleBoardActionDropGems or PuzzleBoardActionDestroyMatches =>
            CurrentState is BaseGameState.ResolvingActions or BaseGameState.PlayerIncapacitated or BaseGameState.GameComplete
                or BaseGameState.PlayerInput,
        PuzzleBoardActionShuffleBoard =>
            CurrentState is BaseGameState.ResolvingActions or BaseGameState.PlayerInput or BaseGameState.PlayerIncapacitated,
        PuzzleBoardActionHeroicEffort => CurrentState is BaseGameState.ResolvingActions or BaseGameState.PlayerIncapacitated,
        _ => true,
    };

    /// <summary>Shows what an action of the player's own game has done.</summary>
    protected virtual void ResolveAction(PuzzleInstanceAction action)
    {
        switch (action)
        {
            case PuzzleBoardActionSwapGems swap:
                ShowSwap(swap);
                break;
            case PuzzleBoardActionDestroyMatches destroy:
                if (destroy.ResolvingTurn && CurrentState == BaseGameState.PlayerInput) ChangeState(BaseGameState.ResolvingActions);
                BeginBusy(DestroyMatchesAsync(destroy), by: nameof(DestroyMatchesAsync));
                break;
            case PuzzleBoardActionStartTurn:
                ChangeState(BaseGameState.PlayerInput);
                break;
            case PuzzleBoardActionEndTurn end:
                GamePuzzleBoard.ResolveAction(end, Game);
                if (CurrentState == BaseGameState.PlayerInput) ChangeState(BaseGameState.ResolvingActions);
                break;
            case PuzzleBoardActionNoPossibleMatches:
                NotifyPlayer("[ERROR_NO_POSSIBLE_MATCHES]", "[NO_POSSIBLE_MATCHES_MESSAGE_BODY]");
                break;
            case PuzzleBoardActionActivateGem or PuzzleBoardActionTurnResolved:
                break;
            case PuzzleBoardAction boardAction:
                News.Tell(boardAction);
                if (boardAction is PuzzleBoardActionDestroyGems { DestroyedGems: { } gems })
                    Shake.Add(gems.Sum(HelperExtensions.GetGemValue));
                GamePuzzleBoard.ResolveAction(boardAction, Game);
                Hints.BeginAnew();
                break;
            case PuzzleGameAction_SequencedExecute { ExecutedAction: { } executed }:
                ResolveAction(executed);
                break;
            default:
                Debug.LogWarning($"{Object.Name}.ResolveAction: Unknown action type {action.GetType()}");
                break;
        }
    }

    void ShowSwap(PuzzleBoardActionSwapGems swap)
    {
        GamePuzzleBoard.ResolveAction(swap, Game);
        // The board plays nothing for it, and a drag may have left both gems between their cells.
        if (swap.SwapResultCode == PuzzleBoard.SwapCode.Locked)
            foreach (var cell in (Point[])[swap.OriginPoint, swap.SwapPoint]) Drag.SendHome(GetGem(cell));
        if (swap.SwapResultCode == PuzzleBoard.SwapCode.Valid)
        {
            var listeners = OnNextMatchMade;
            OnNextMatchMade = null;
            listeners?.Invoke();
        }
        Hints.BeginAnew();
    }

    protected virtual void ResolveOtherPlayerAction(PuzzleGameAction action) { }

    /// <summary>Shows an action of the whole encounter.</summary>
    protected virtual void ResolvePuzzleInstanceAction(PuzzleInstanceAction instanceAction)
    {
        if (instanceAction is PuzzleInstanceAction_GameResult) ResolveAction(instanceAction);
        else Debug.Log(
            $"PuzzleInstanceAction is not a puzzleGameAction. It is of type {instanceAction.GetType()}, should we do stuff with it?");
    }

    // The player's moves. They are made here at once, and by the server when it hears of them.

    public void DoNetworkedAction(PuzzleInstanceAction action)
    {
        if (InstanceMenuController?.ClientGameRoom is { } room)
        {
            room.Do_ActionExecute(action);
            return;
        }
        Debug.Log("Executing offline action " + action.GetType());
        GameInstance.QueueAction(action);
    }

    public void TrySwapGems(PuzzleGem originGem, PuzzleGem swapGem) => TrySwapGems(CellOf(originGem), CellOf(swapGem));

    public void TrySwapGems(Point originPoint, Point swapPoint)
    {
        ignoreInputFrame = true;
        SetPlayerInteractionAIDelayTime();
        DoNetworkedAction(new PuzzleBoardActionSwapGems(Game.ActiveCharacterId, Game.PuzzleBoard, originPoint, swapPoint));
    }

    void ActivateGem(PuzzleGem gem)
    {
        ignoreInputFrame = true;
        DoNetworkedAction(new PuzzleBoardActionActivateGem(gem.Id, Game.PuzzleBoard));
    }

    public virtual void ButtonUndoSwap()
    {
        // The gem that a hint moves holds up nobody.
        if (InputBlocked || CurrentState != BaseGameState.PlayerInput || Busy || !HasOpponent
            || !GamePuzzleBoard.HasBoardSettled(GamePuzzleBoard.IsDisplayingHint)
            || GameInstance.HasActionQueued<PuzzleBoardActionSwapGemsUndo>()) return;
        SetPlayerInteractionAIDelayTime();
        DoNetworkedAction(new PuzzleBoardActionSwapGemsUndo(Game.PuzzleBoard));
    }

    protected virtual void EndPlayerTurn(bool playerSkipped) => EndPlayerTurn(playerSkipped, isPlayedAutomatically: false);

    protected void EndPlayerTurn(bool playerSkipped, bool isPlayedAutomatically)
    {
        DoNetworkedAction(new PuzzleBoardActionEndTurn(
            Game.ActiveCharacterId, Game.PuzzleBoard, GetLatestStatsData(resetData: true), isPlayedAutomatically,
            UserPreferences.PuzzleGame.PuzzleGameResolutionSpeed, playerSkipped));
        ChangeState(BaseGameState.ResolvingActions);
    }

    public PerformanceStatsData? GetLatestStatsData(bool resetData) => PerformanceRecorder?.GetCurrentData(resetData);

    // The player's turn.

    /// <summary>Whether a board on which no match is left does not end the turn by itself.</summary>
    protected virtual bool IgnoreShouldTurnEndOnPotentialMatch => false;

    protected virtual bool ShouldPlayerTurnEnd(bool ignorePotentialMatch)
    {
        if (HasPendingAction || !Game.PuzzleBoard.ShouldTurnEnd(Game.ActiveCharacterId, ignorePotentialMatch)) return false;
        if (!DraggingGem.Exists() || Game.TimedPuzzleBoard is not { } board) return true;
        // Whoever holds a gem may let it go a moment later.
        return Utc.GetDateMs() - Variables.EndTurnDraggingGemGracePeriodMs >= board.EndTurnDateMs || MessageDialog.ShowingDialog;
    }

    protected virtual bool CanShowTimeoutWarning => true;

    protected virtual void PlayerInput_OnEnter()
    {
        TimeManager.ResetTimeScale();
        Hints.Begin();
        wasResolvingPlayerInput = !Show.IsFree(Part.Busy | Part.Gems);
        if (!wasResolvingPlayerInput) GamePuzzleBoard.SetBoardActive(true, 1, 1);
        GamePuzzleBoard.CleanUpGemMovementTweens();
        RefreshUndoButton();
    }

    protected virtual void PlayerInput_Update()
    {
        WarnBeforeTimeout();
        ignoreInputFrame = false;
        ResolvePuzzleBoardActionsUpdate();
        if (CurrentState != BaseGameState.PlayerInput) return;
        if (ShouldPlayerTurnEnd(IgnoreShouldTurnEndOnPotentialMatch)) FinishTurn();
        else Hints.ShowWhenDue();
        if (CurrentState == BaseGameState.PlayerInput) DimWhileResolving();
    }

    void WarnBeforeTimeout()
    {
        if (!CanShowTimeoutWarning || !GameInstance.ShowTimeOutWarning || DraggingGem.Exists()) return;
        MessageDialog.ShowMessage(
            "[WARNING_HEADER]", "[ROOM_TIMEOUT_INSTANCE_WARNING]", layoutData: new MessageDialog.LayoutData { ComesByItself = true });
        GameInstance.ShowTimeOutWarning = false;
    }

    void FinishTurn()
    {
        GamePuzzleBoard.SetBoardActive(false, 0.2f, 1);
        // Against the clock the release may be a swap, which is shown first; where moves count there is none left.
        if (DraggingGem.Exists() && Game.TimedPuzzleBoard != null)
        {
            OnGemDropped(DraggingGem, default);
            return;
        }
        // Whoever has used up all moves, or the time, knows why it ends.
        if (!Game.PuzzleBoard.ShouldTurnEnd(Game.ActiveCharacterId, ignoreHasPotentialMatch: true))
            NotifyPlayer("[NO_MATCHES_NOTIFICATION_TITLE]", "[NO_MATCHES_NOTIFICATION]");
        EndPlayerTurn(playerSkipped: false);
    }

    void DimWhileResolving()
    {
        var isResolving = !Show.IsFree(Part.Busy | Part.Gems);
        if (isResolving != wasResolvingPlayerInput) GamePuzzleBoard.SetBoardActive(!isResolving, 0.2f, 1);
        if (!isResolving) GameUI.CloseCallout();
        wasResolvingPlayerInput = isResolving;
    }

    protected virtual void PlayerInput_OnExit()
    {
        ReturnDraggedGem();
        Deselect();
        GamePuzzleBoard.SetBoardActive(false, 0.2f, 1);
        if (UndoButton != null) UndoButton.Interactable = false;
    }

    // Speed, automatic play and undo.

    public void ToggleEnableResolutionSpeedUp(bool isOn)
    {
        UserPreferences.PuzzleGame.PuzzleGameResolutionSpeedUpEnabled = isOn;
        if (CurrentState == BaseGameState.ResolvingActions) TimeManager.timeScale = UserPreferences.PuzzleGame.PuzzleGameResolutionSpeed;
        ShowSpeed();
    }

    void ShowSpeed() => SpeedToggleLabel?.SetLocalizedText("[N_X_TIMESCALE]", UserPreferences.PuzzleGame.PuzzleGameResolutionSpeed);

    public void ToggleEnableAutoPlay(bool isOn) => EnableAutoPlay(isOn);

    protected virtual void EnableAutoPlay(bool enable) { }
    public virtual void PauseAIAutoPlay() { }
    public virtual void ResumeAIAutoPlay() { }
    protected virtual bool IsAIAutoplayCurrentlyRunning => false;
    protected internal virtual bool IsMoveTimerRunning => false;

    /// <summary>The player does something; automatic play waits a moment.</summary>
    protected virtual void SetPlayerInteractionAIDelayTime() { }

    void DisplayAutoPlayToggle() => AutoPlayToggle?.Object.SetActive(CanGameModeShowAutoPlayToggle());

    protected virtual bool CanGameModeShowAutoPlayToggle() =>
        (UserPreferences.Application.AllowGameCheats || Variables.AllowAutoPlay)
            && NetMember?.IsAccountFlagSet(AccountFlag.AutoPlayUnlocked) == true;

    void DisplayUndoButton() => UndoButton?.Object.SetActive(CanGameModeShowUndoButton());

    protected virtual bool CanGameModeShowUndoButton() => Game.TimedPuzzleBoard == null;

    protected void RefreshUndoButton()
    {
        if (UndoButton != null)
            UndoButton.Interactable = CurrentState == BaseGameState.PlayerInput && Game.PuzzleBoard.ActiveTurnSwapStack.Count > 0;
    }

    internal Point CellOf(PuzzleGem gem) => GamePuzzleBoard.CellOf(gem.Id);
}
