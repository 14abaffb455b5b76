using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

// What the battle does while it waits: for the player's move, for a revive, at an altar, at a rest, and for its end.
public sealed partial class BattleGameController
{
    const float DelayBeforeOpeningRevivePrompt = 0.25f, SecondsToHeroes = 1.5f, SecondsToBoard = 0.5f;
    const string RevivePlayerMenu = Menu_RevivePlayerDialog;

    protected override void PlayerInput_OnEnter()
    {
        base.PlayerInput_OnEnter();
        UI.SetSpellsEnabled(true);
        SpellSelector.EnableSpellSelector(true);
        Turns.Resume();
        UpdateCamera(CameraState.Player, SecondsToHeroes);
        UI.SetEndTurnButtonActive(!Hints.HasMatch && IgnoreShouldTurnEndOnPotentialMatch, PartsFadeSeconds);
    }

    protected override void PlayerInput_OnExit()
    {
        base.PlayerInput_OnExit();
        HideHelp();
        SpellSelector.EnableSpellSelector(false);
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
        if (ignorePotentialMatch && !Hints.HasMatch) UI.SetEndTurnButtonActive(!IsMoveTimerRunning, PartsFadeSeconds);
        return base.ShouldPlayerTurnEnd(ignorePotentialMatch) && !EnemyCharacter.IsDead;
    }

    protected override void EndPlayerTurn(bool playerSkipped) =>
        EndPlayerTurn(playerSkipped, AutoPlay.IsGameAIRunning, UserPreferences.PuzzleGame.PuzzleGameResolutionSpeed);

    /// <summary>The enemy has fallen: what is left of the turn's time does not run on.</summary>
    internal void StopPlayerTimer()
    {
        if (Game.TimedPuzzleBoard is not { } board) return;
        ReturnDraggedGem();
        InputHandler.ClearCurrentPointerId();
        board.ResetMoveCounter(PlayerCharacter.CharacterId, PlayerCharacter.Stats.Speed);
        UI.StopCountdown(board.GetBasePlayerMoveTime(PlayerCharacter.Stats.SpeedValue));
        UI.SetBattleMoveTimerValue(1);
    }

    // The hero has fallen.

    protected override void PlayerIncapacitated_OnEnter()
    {
        if (IsCoOp)
        {
            UI.ReviveTimer.BeginShow(RespawnSeconds);
            return;
        }
        IncapacitatedTimer = 0;
        Lessons.Stop();
        if (Game.PlayerRevivesUsed >= Variables.MaxRevivesSinglePlayer || GetCurrentBattleData is not { CanPlayerRevive: true }) return;
        if (!EnemyCharacter.IsDead || GameInstance.GetNumEnemiesRemaining() > 0) OfferReviveSoon();
    }

    protected override void PlayerIncapacitated_OnExit()
    {
        base.PlayerIncapacitated_OnExit();
        UI.ReviveTimer.Hide();
    }

    void OfferReviveSoon() =>
        MecUtility.DoActionAfterDelay(this, DelayBeforeOpeningRevivePrompt, CheckShowRevivePromptWhenNoPendingActions);

    void CheckShowRevivePromptWhenNoPendingActions()
    {
        if (CurrentState != BaseGameState.PlayerIncapacitated) return;
        if (HasPendingAction || Busy || !IsOwnersActiveMenu() || TutorialMenu.TutorialActive) OfferReviveSoon();
        else Owner!.BeginPushChildMenu(RevivePlayerMenu, new RevivePlayerConfirmationMenu.InitData(OnRevivePlayerConfirmation));
    }

    SyncInfo<List<ResourceChange>>? revive;

    /// <exception cref="InvalidOperationException">The server has not answered the last choice yet.</exception>
    internal void OnRevivePlayerConfirmation(MessageDialog.Result result)
    {
        const int yes = ClientRoom_Instance.PLAYER_REVIVE_CODE_CONFIRM, no = ClientRoom_Instance.PLAYER_REVIVE_CODE_REFUSE;
        if (revive?.GetComplete() == false) throw new InvalidOperationException("trying to dupe revive choice!");
        if (result == MessageDialog.Result.Accept)
            Choose((ClientRoom_Instance room) => revive = room.Do_ConfirmPlayerReviveChoice(yes), OfferReviveSoon);
        else (InstanceMenuController?.ClientGameRoom as ClientRoom_Instance)?.Do_ConfirmPlayerReviveChoice(no);
    }

    float RespawnSeconds => Variables.BattleGameRespawnTimePerDeathMs * Game.DeathCount / 1000f;

    void Incapacitate() => SetPlayerIncapacitated(RespawnSeconds, RevivePlayerAfterTime);

    /// <summary>What the others have done until then comes first, as it does on the server.</summary>
    void RevivePlayerAfterTime()
    {
        if (IsCoOp) MecUtility.DoActionWhenFalse(this, () => HasPendingAction, () =>
        {
            if (!IsGameOver && PlayerCharacter.IsDead)
                DoNetworkedAction(new BattleActionRevivePlayer(BattleActionRevivePlayer.ReviveType.Time, Game));
        });
    }

    // Stops between two enemies.

    protected override void SelectDungeonAltar_OnEnter()
    {
        FadeTo(UI.SpellsArea, 1, PartsFadeSeconds);
        Owner!.BeginPushChildMenu(Menu_DungeonAltars, new DungeonAltarMenu.InitData(
            Game.AvaliableAltars!, GameInstance.GetBattleLevel(), OnDungeonAltarPowerSelected,
            [UI.PlayerHealthDisplay.Object, UI.SpellsArea.Object]));
        UI.BeginSetPortraitAreaAlpha(0, PartsFadeSeconds);
    }

    internal void OnDungeonAltarPowerSelected(DungeonAltarType altar)
    {
        Choose((IClientInstanceDungeon room) => room.Do_SelectDungeonAltarPower(altar), SelectDungeonAltar_OnEnter);
        UI.BeginSetPortraitAreaAlpha(1, PartsFadeSeconds);
    }

    /// <summary>Whoever has nothing to drink goes on at once.</summary>
    void Rest()
    {
        var disallowed = GetDisallowedConsumableTypes() ?? [];
        var hasAny = Enumerable.Range(0, (int)LiveEventData.ConsumableType.Count).Select(kind => (LiveEventData.ConsumableType)kind)
            .Any(kind => !disallowed.Contains(kind) && NetMember?.GetNumConsumables(kind) > 0);
        if (hasAny) ShowPotionSelectMenu();
        else
        {
            ChangeState(BaseGameState.Rest);
            OnPotionsSelected([]);
        }
    }

    void ShowPotionSelectMenu()
    {
        ChangeState(BaseGameState.Rest);
        Owner!.BeginPushChildMenu(
            Menu_ChooseConsumables, new ChooseConsumablesMenu.InitData(OnPotionsSelected, GetDisallowedConsumableTypes()));
        UI.BeginSetPortraitAreaAlpha(0, PartsFadeSeconds);
    }

    internal void OnPotionsSelected(LiveEventData.ConsumableType[] potions)
    {
        Choose((IClientInstanceWithRests room) => room.Do_UsePotions(potions), ShowPotionSelectMenu);
        UI.BeginSetPortraitAreaAlpha(1, PartsFadeSeconds);
    }

    List<LiveEventData.ConsumableType>? GetDisallowedConsumableTypes()
    {
        if (InstanceMenuController?.ClientGameRoom is not ClientRoom_InstanceRuleSetAdventureEvent { AdventureEventData: var adventure })
            return null;
        var disallowed = new List<LiveEventData.ConsumableType>();
        if (!adventure.MagicCrystals)
            disallowed.AddRange(
            [
                LiveEventData.ConsumableType.EssenceDark, LiveEventData.ConsumableType.EssenceFire, LiveEventData.ConsumableType.EssenceIce,
                LiveEventData.ConsumableType.EssenceLight, LiveEventData.ConsumableType.EssencePoison,
            ]);
        if (!adventure.HealingPotions) disallowed.Add(LiveEventData.ConsumableType.PotionHealth);
        return disallowed.Count > 0 ? disallowed : null;
    }

    void ShowAltarPower(BattleActionAltarPowerSelected altar)
    {
        switch (altar.SelectedAltar)
        {
            case DungeonAltarType.War:
                StatusEffects.Add(PlayerCharacter, altar.StatusEffectId, altar.newStatusEffectStackCount);
                break;
            case DungeonAltarType.Protection or DungeonAltarType.Healing:
                Bars.BeginShowHealth(PlayerCharacter);
                break;
            case DungeonAltarType.Magic:
                Bars.ShowMana(ofPlayer: true);
                break;
        }
    }

    /// <summary>What they do follows as actions of its own.</summary>
    static void ResolvePotions(int[] consumables)
    {
        foreach (var consumable in consumables)
            if (consumable.IsInRange((int)LiveEventData.ConsumableType.Count)) Debug.Log($"{(LiveEventData.ConsumableType)consumable}!");
            else Debug.LogError($"Unsupported potion type: {consumable}");
    }

    /// <summary>A choice that the server has refused is offered again.</summary>
    void Choose<TRoom, TResult>(Func<TRoom, SyncInfo<TResult>?> request, Action offerAgain) where TRoom : class
    {
        var state = CurrentState;
        Ask(request, onRefused: () =>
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
        FadeBoardParts(0, BattleEndBoardPartsFadeOutDuration);
        UI.SetManaStagingEffectsActive(false);
        Lessons.Stop();
        if (Owner?.CurrentMenu is BattleGameCharacterSummaryMenu summary) summary.CloseMenu();
        if (GetCurrentBattleData is { } battle) StructureController.Inst?.LastBattleResult.Set(GameVictory, battle.BattleType, battle.Id);
        if (GameVictory && PlayerCharacter.IsDead) PlayerBattleCharacter?.PlayRevive();
        var (winner, loser) = GameVictory ? (PlayerBattleCharacter, EnemyBattleCharacter) : (EnemyBattleCharacter, PlayerBattleCharacter);
        winner?.PlayVictory();
        loser?.PlayDeath();
        base.GameComplete_OnEnter();
    }

    protected override bool IsLoserDown => StateTimer > EnemyWave.LongestFall
        || (GameVictory ? EnemyBattleCharacter : PlayerBattleCharacter)?.IsDeadAnimationComplete() != false;
}
