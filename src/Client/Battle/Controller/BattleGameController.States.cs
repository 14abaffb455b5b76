namespace Ostrevan.Client;

// What the battle does while it waits: for the player's move, for a revive, at an altar, at a rest, and for its end.
public sealed partial class BattleGameController
{
    const float SecondsToHeroes = 1.5f, SecondsToBoard = 0.5f;

    /// <summary>Whoever plays against the clock is not quiet.</summary>
    protected override bool CanShowTimeoutWarning => !IsMoveTimerRunning;

    protected override void PlayerInput_OnEnter()
    {
        base.PlayerInput_OnEnter();
        UI.SetSpellsEnabled(true);
        SpellButtons.Selector.EnableSpellSelector(true);
        Turns.Resume();
        UpdateCamera(CameraState.Player, SecondsToHeroes);
        Turns.OfferEnd(!Hints.HasMatch && IgnoreShouldTurnEndOnPotentialMatch);
    }

    protected override void OnActionsShown()
    {
        base.OnActionsShown();
        if (CurrentState != BaseGameState.PlayerInput || HasPendingAction) return;
        UI.EnemyStatusEffects.RefreshThreat();
        (Owner?.CurrentMenu as BattleGameCharacterSummaryMenu)?.Refresh();
    }

    protected override void PlayerInput_OnExit()
    {
        base.PlayerInput_OnExit();
        Guide.Hide();
        SpellButtons.Selector.EnableSpellSelector(false);
        UI.SetEndTurnButtonActive(false);
    }

    protected override void ResolvingActions_OnEnter()
    {
        base.ResolvingActions_OnEnter();
        UpdateCamera(CameraState.Board, SecondsToBoard);
    }

    // The end of a turn.

    protected override bool IgnoreShouldTurnEndOnPotentialMatch =>
        !UserPreferences.PuzzleGame.AutoResolveBoardWithNoPotentialMatches && !IsMoveTimerRunning;

    protected internal override bool IsMoveTimerRunning => UI.IsBattleMoveTimerRunning();

    /// <summary>Where nothing is left to match, and the board may stay so, the player can end the turn.</summary>
    protected override bool ShouldPlayerTurnEnd(bool ignorePotentialMatch)
    {
        if (ignorePotentialMatch && !Hints.HasMatch) Turns.OfferEnd(!IsMoveTimerRunning);
        return base.ShouldPlayerTurnEnd(ignorePotentialMatch) && !EnemyCharacter.IsDead;
    }

    protected override void EndPlayerTurn(bool playerSkipped) => EndPlayerTurn(playerSkipped, AutoPlay.IsGameAIRunning);

    /// <summary>The enemy has fallen: what is left of the turn's time does not run on.</summary>
    internal void StopPlayerTimer()
    {
        if (Game.TimedPuzzleBoard is not { } board) return;
        ReturnDraggedGem();
        InputHandler.ClearCurrentPointerId();
        board.ResetMoveCounter(PlayerCharacter.CharacterId, PlayerCharacter.Stats.Speed);
        UI.StopCountdown(board.GetBasePlayerMoveTime(PlayerCharacter.Stats.SpeedValue));
        UI.SetBattleMoveTimerValue(1);
        // An altar shows them to players who choose its power.
        UI.SetSpellsEnabled(true);
    }

    // The hero has fallen.

    protected override void PlayerIncapacitated_OnEnter()
    {
        base.PlayerIncapacitated_OnEnter();
        if (IsCoOp)
        {
            Revival.ShowTimer();
            return;
        }
        Lessons.Stop();
        Revival.Offer();
    }

    protected override void PlayerIncapacitated_OnExit()
    {
        base.PlayerIncapacitated_OnExit();
        UI.ReviveTimer.Hide();
    }

    // Stops between two enemies.

    protected override void SelectDungeonAltar_OnEnter() => Stops.OfferAltars();

    /// <summary>A choice that the server has refused is offered again.</summary>
    internal void Choose<TRoom, TResult>(Func<TRoom, SyncInfo<TResult>?> request, Action offerAgain, Action? taken = null)
        where TRoom : class
    {
        var state = CurrentState;
        Ask(request, _ => taken?.Invoke(), () =>
        {
            if (this.Exists() && CurrentState == state) offerAgain();
        });
    }

    // The end of the battle.

    protected override void GameComplete_OnEnter()
    {
        // It goes before the camera moves, so that the place has been painted without it by then.
        Stage.ShowTray(false);
        // Gems don't float where it was.
        FadeBoardParts(0, GameResults.TableFadeSeconds);
        UI.SetManaStagingEffectsActive(false);
        Lessons.Stop();
        // Partners may end the battle while the player still stands at an altar, or looks at what feeds the enemy.
        if (Owner?.CurrentMenu is BattleGameCharacterSummaryMenu or DungeonAltarMenu or EnemyBattleOverlayMenu)
            Owner.CurrentMenu.CloseMenu();
        if (GameVictory) Lessons.EndConsolation();
        if (GetCurrentBattleData is { } battle) StructureController.Inst?.LastBattleResult.Set(GameVictory, battle.BattleType, battle.Id);
        if (GameVictory && PlayerCharacter.IsDead) PlayerBattleCharacter?.PlayRevive();
        var (winner, loser) = GameVictory ? (PlayerBattleCharacter, EnemyBattleCharacter) : (EnemyBattleCharacter, PlayerBattleCharacter);
        winner?.PlayVictory();
        loser?.PlayDeath();
        base.GameComplete_OnEnter();
        if (GameVictory) MecUtility.DoActionWhenTrue(this, () => GameInstance.GameRewards != null, FillChestStars, mayLast: true);
    }

    /// <summary>The last enemy leaves stars, too: all that the chest still lacks. A meter that nobody has seen stays away.</summary>
    void FillChestStars()
    {
        if (!GameInstance.GameRewards!.HasChest(out var chest)) return;
        var stars = Variables.ChestStarsRequiredPerTier[chest.GetChestTier()];
        if (UI.ChestStars.CurrentTotalChestStars is > 0 and var shown && shown < stars)
            UI.ChestStars.BeginUpdateChestStars(EnemyCharacter.CharacterId, stars, "");
    }

    protected override bool IsLoserDown => StateTimer > EnemyWave.LongestFall
        || (GameVictory ? EnemyBattleCharacter : PlayerBattleCharacter)?.IsDeadAnimationComplete() != false;
}
