namespace Ostrevan.Client;

// When the next action of the battle may be shown, and how. The rules have run already: this only follows them.
public sealed partial class BattleGameController
{
    internal const float TurnTransitionSeconds = 0.5f, PartsFadeSeconds = 0.15f;
    const float SecondsBeforeOverlayFades = 0.75f;

    TaskHandle calming;

    /// <summary>In the turn that is shown.</summary>
    bool isTurnOver, wasHeroHit;

    bool CurrentStateValueForBattleActionResolution => CurrentState is BaseGameState.PlayerInput or BaseGameState.ResolvingActions
        or BaseGameState.PlayerIncapacitated or BaseGameState.SelectDungeonAltar or BaseGameState.Rest;

    protected override Part PartsFor(PuzzleInstanceAction action) => action switch
    {
        BattleActionSetCharacterLife or BattleActionSetPlayerEnemyComplete => Part.None,
        // They count on the gems where the swap will put them.
        BattleActionCastSpell or BattleActionCastSpellContinue => Part.All,
        BattleActionGiveSpellsMana or BattleActionHeal or BattleActionSetPlayerEnemy or BattleActionUseConsumables or BattleActionAITurn
            or BattleActionApplyStartManaCap => Part.All & ~Part.Choice,
        // Mana flies on while its blow falls, and gems go on falling meanwhile.
        BattleActionDealDamage => Part.Choice | Part.Table | Part.Blow | Part.Elements,
        BattleActionCauseStatusEffect => Part.Blow,
        BattleActionRemoveStatusEffect => Part.Table,
        PuzzleBoardActionDropGems or PuzzleBoardActionDestroyMatches => Part.Choice | Part.Table,
        _ => base.PartsFor(action),
    };

    protected override bool CanResolvePendingAction(PuzzleInstanceAction action) => base.CanResolvePendingAction(action) && action switch
    {
        BattleActionSetPlayerEnemyComplete => EnemyCharacter.FullLuaLoaded,
        PuzzleBoardActionStartTurn start => !Lessons.PendingTutorial && (!EnemyCharacter.HasLuaToLoad || EnemyCharacter.FullLuaLoaded)
            && (start.CharacterId != PlayerCharacter.CharacterId || HasEnemyCalmedDown()),
        BattleActionDoMatchEffect => !Lessons.PendingTutorial,
        BattleAction and not BattleActionSetCharacterLife => CurrentStateValueForBattleActionResolution,
        _ => true,
    };

    /// <summary>After its last blow.</summary>
    bool HasEnemyCalmedDown()
    {
        if (IsCalm()) return true;
        if (!calming.IsRunning) calming = BeginBusy(MecUtility.WaitUntilTrue(IsCalm, mayLast: true), Part.Pose);
        return Show.IsFree(Part.Pose);

        bool IsCalm() => EnemyBattleCharacter?.IsAnimationStateReadyForPlayerTurn() != false;
    }

    protected override void ResolveAction(PuzzleInstanceAction action)
    {
        switch (action)
        {
            case PuzzleBoardActionDestroyGems destroyed:
                StageMana(destroyed);
                base.ResolveAction(action);
                break;
            case PuzzleBoardActionStartTurn start:
                StartTurn(start.CharacterId == PlayerCharacter.CharacterId);
                break;
            case PuzzleBoardActionEndTurn end:
                EndTurn(end.CharacterId == PlayerCharacter.CharacterId);
                base.ResolveAction(action);
                break;
            case PuzzleBoardActionAddExtraMoves more:
                UpdateActionCounter(more.CharacterId);
                break;
            case PuzzleBoardActionHeroicEffort effort:
                if (effort.Activated) UI.PlayHeroicEffortEffect(GetCharacterMidEffectPosition(GetBattleCharacter(effort.CharacterId)));
                break;
            case PuzzleBoardActionSwapGems swap when Game.ActiveCharacter != PlayerCharacter:
                Engine.Tasks.Start(
                    Spells.ShowGemSwap(swap.OriginPoint, swap.SwapPoint).Then(() => base.ResolveAction(swap)), under: Object);
                UpdateActionCounter(Game.ActiveCharacterId);
                break;
            case PuzzleBoardActionSwapGems swap:
                base.ResolveAction(action);
                if (swap.SwapResultCode == PuzzleBoard.SwapCode.Valid && Game.TimedPuzzleBoard is { } board) BeginCountdown(board);
                UpdateActionCounter(Game.ActiveCharacterId);
                break;
            case PuzzleBoardActionSwapGemsUndo:
                base.ResolveAction(action);
                UpdateActionCounter(Game.ActiveCharacterId);
                break;
            case PuzzleInstanceAction_GameResult result:
                EndGame(result.Victory);
                break;
            case BattleAction battleAction:
                ResolveBattleAction(battleAction);
                break;
            default:
                base.ResolveAction(action);
                break;
        }
        Lessons.OnResolveAction(action);
    }

    void ResolveBattleAction(BattleAction action)
    {
        switch (action)
        {
            case BattleActionDoMatchEffect effect:
                BeginResolveManaPools(effect);
                break;
            case BattleActionDealDamage damage:
                wasHeroHit |= damage.TargetCharacterId == PlayerCharacter.CharacterId;
                ShowDamage(damage);
                break;
            case BattleActionKill kill:
                BeginShowHealth(Game.GetCharacter(kill.TargetCharacterId));
                break;
            case BattleActionSetCharacterLife life:
                BeginShowHealth(Game.GetCharacter(life.CharacterId));
                break;
            case BattleActionHeal heal:
                ResolveHealAction(heal);
                break;
            case BattleActionCastSpell spell:
                Spells.Show(spell);
                break;
            case BattleActionApplyStartManaCap cap:
                RefreshSpellUI(cap.CharacterId == PlayerCharacter.CharacterId);
                break;
            case BattleActionAITurn turn:
                UpdateActionCounter(turn.CharacterId);
                break;
            case BattleActionGiveSpellsMana mana:
                GiveMana(mana);
                break;
            case BattleActionAdjustManaPercentage mana when IsKnown(mana.TargetCharacterId):
                RefreshSpellUI(mana.TargetCharacterId == PlayerCharacter.CharacterId);
                break;
            case BattleActionQueuePlayerEnemy next:
                var icon = GetStoryCacheIconAddress();
                if (next.CurrentChestStars > 0 || icon != "")
                    UI.ChestStars.BeginUpdateChestStars(next.PreviousEnemyCharacterId, next.CurrentChestStars, icon);
                break;
            case BattleActionCharacterDied died:
                ShowDeath(died.CharacterId);
                break;
            case BattleActionRevivePlayer:
                PlayerBattleCharacter?.PlayRevive();
                BeginShowHealth(PlayerCharacter);
                RefreshSpellUI(ofPlayer: true);
                break;
            case BattleActionCauseStatusEffect effect:
                ShowStatusEffect(effect);
                break;
            case BattleActionRemoveStatusEffect effect:
                ShowEndOfStatusEffect(effect);
                break;
            case BattleActionSetPlayerEnemy next:
                PopWaitingForNewEnemySyncLoadMenu();
                Wave.BeginSpawnNewEnemy(next);
                break;
            case BattleActionSetPlayerAltarChoice:
                FadeBoardParts(0, PartsFadeSeconds);
                PopWaitingForNewEnemySyncLoadMenu();
                Wave.WhenEnemyLies(() => ChangeState(BaseGameState.SelectDungeonAltar));
                break;
            case BattleActionAltarPowerSelected altar:
                ShowAltarPower(altar);
                AwaitNextEnemy();
                break;
            case BattleActionShowConsumables:
                PopWaitingForNewEnemySyncLoadMenu();
                Wave.WhenEnemyLies(Rest);
                break;
            case BattleActionUseConsumables potions:
                ResolvePotions(potions.ConsumablesUsed);
                if (potions.ExpectNewEnemy) AwaitNextEnemy();
                else ChangeState(BaseGameState.PlayerInput);
                break;
        }
    }

    public BattleCharacterController? GetBattleCharacter(int characterId) =>
        characterId == PlayerCharacter.CharacterId ? PlayerBattleCharacter : characterId == EnemyCharacter.CharacterId
            ? EnemyBattleCharacter : null;

    bool IsKnown(int characterId)
    {
        if (Game.GetCharacter(characterId) != null) return true;
        Debug.LogError($"Unknown character id {characterId}");
        return false;
    }

    /// <summary>On top of what each spell shows, but never more than it has.</summary>
    void GiveMana(BattleActionGiveSpellsMana mana)
    {
        if (!IsKnown(mana.TargetCharacterId)) return;
        var (slots, pools) = FindSpells(ofPlayer: mana.TargetCharacterId == PlayerCharacter.CharacterId);
        foreach (var (spell, amount) in mana.SpellIndicies!.Zip(mana.ManaToGivePerSpell!))
            if (slots.SafeGet(spell) is { ManaProgressBar: { } bar } slot)
                slot.BeginSetManaPoolValue(MathF.Min(bar.TargetValue + amount, pools[spell].Current));
    }

    // Turns.

    void StartTurn(bool isPlayer)
    {
        (isTurnOver, wasHeroHit) = (false, false);
        AudioManager.SetTurn(isPlayer);
        ShowStatusEffects(EnemyCharacter);
        ShowStatusEffects(PlayerCharacter);
        if (isPlayer) ShowPlayerTurn();
        else ShowEnemyTurn();
        if (!isPlayer || PlayerCharacter.IsDead) return;
        ChangeState(BaseGameState.PlayerInput);
        AudioManager.PostEvent("PlayerTurn");
        OnPlayerTurnStart();
    }

    void ShowPlayerTurn()
    {
        SetExpectedNextTurnAPForCharacter(EnemyCharacter, UI.EnemyActionPointsDisplay);
        UI.SetEnemyTurnActiveState(false, -1, TurnTransitionSeconds);
        if (Game.TimedPuzzleBoard is { } board)
            UI.SetPlayerTurnActive(
                true, board.GetBasePlayerMoveTime(PlayerCharacter.Stats.SpeedValue), timerValue: 1, TurnTransitionSeconds);
        else UI.SetPlayerTurnActive(true, MovesOf(PlayerCharacter), TurnTransitionSeconds);
    }

    void ShowEnemyTurn()
    {
        if (Game.PuzzleBoard is PuzzleBoardTurnBased) SetExpectedNextTurnAPForCharacter(PlayerCharacter, UI.PlayerActionPointsDisplay);
        UI.SetPlayerTurnInactive(TurnTransitionSeconds);
        UI.SetEnemyTurnActiveState(true, MovesOf(EnemyCharacter), TurnTransitionSeconds);
        UI.EnemyStatusEffects.Threat?.Bounce();
    }

    void EndTurn(bool isPlayer)
    {
        var (character, display) = isPlayer
            ? (PlayerCharacter, UI.PlayerActionPointsDisplay) : (EnemyCharacter, UI.EnemyActionPointsDisplay);
        isTurnOver = true;
        display.UpdateBaseActionPoints(BaseMovesOf(character));
        if (IsMoveTimerRunning) UI.BeginCountdownBattleMoveTimer(Utc.GetDateMs(), onComplete: null);
        UI.SetEndTurnButtonActive(false, PartsFadeSeconds, hideButtonAfterDuration: 0);
    }

    void BeginCountdown(PuzzleBoardTimed board)
    {
        UI.BeginCountdownBattleMoveTimer(board.EndTurnDateMs, onComplete: null);
        CanRetreat = CanShowTimeoutWarning = false;
    }

    int MovesOf(PuzzleCharacter character) => Game.PuzzleBoard.MoveCounters.GetValueOrDefault(character.CharacterId);
    internal int BaseMovesOf(PuzzleCharacter character) => Game.GetBaseCharacterActionPoints(character.Stats.Speed);

    /// <summary>What the next turn will bring on top of what is left.</summary>
    void SetExpectedNextTurnAPForCharacter(PuzzleCharacter character, ActionPointsDisplay display) =>
        display.SetPreviewOffset(BaseMovesOf(character) - MovesOf(character));

    internal void UpdateActionCounter(int characterId)
    {
        var isPlayer = characterId == PlayerCharacter.CharacterId;
        // What is won when the turn is over belongs to the next one.
        if (isTurnOver || isPlayer && Game.PuzzleBoard is not PuzzleBoardTurnBased) return;
        UI.SetActionCounter(Game.PuzzleBoard.MoveCounters.GetValueOrDefault(characterId),
            BaseMovesOf(isPlayer ? PlayerCharacter : EnemyCharacter), isPlayer);
    }

    // Ends.

    void ShowDeath(int characterId)
    {
        if (!IsKnown(characterId)) return;
        GetBattleCharacter(characterId)?.PlayDeath();
        if (characterId == PlayerCharacter.CharacterId)
        {
            Incapacitate();
            RefreshSpellUI(ofPlayer: true);
        }
        else
        {
            UI.SetManaStagingEffectsActive(false);
            StopPlayerTimer();
            CountEnemies();
            AwaitNextEnemy();
        }
        UpdateCharacterPortraitHealth(characterId);
    }

    void CountEnemies()
    {
        TellAudio();
        AudioManager.UpdateBattleProgress();
    }

    void AwaitNextEnemy()
    {
        if (GameInstance.GetNumEnemiesRemaining() == 0) return;
        UI.ExpectNextEnemy(true, TurnTransitionSeconds);
        PushWaitingForNewEnemySyncLoadMenu();
    }

    void EndGame(bool isVictory)
    {
        FadeTo(BoardCanvasController, 0, PartsFadeSeconds);
        MecUtility.DoActionAfterDelay(this, SecondsBeforeOverlayFades, () => FadeTo(UI.SpellsArea, 0, PartsFadeSeconds));
        GameVictory = isVictory;
        RateUsManager.Inst?.BattleCompleted(isVictory);
        ChangeState(BaseGameState.GameComplete);
    }
}
