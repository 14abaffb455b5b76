using System.Numerics;

namespace Ostrevan.Client;

// When the next action of the battle may be shown, and how. The rules have run already: this only follows them.
public sealed partial class BattleGameController
{
    internal const float TurnTransitionSeconds = 0.5f, PartsFadeSeconds = 0.15f;
    const float SecondsBeforeOverlayFades = 0.75f, SecondsToSeeWhoRetreats = 0.4f, ReinitialiseSeconds = 0.1f;

    TaskHandle calming;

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
                Mana.Gather(destroyed);
                base.ResolveAction(action);
                break;
            case PuzzleBoardActionStartTurn start:
                StartTurn(start.CharacterId == PlayerCharacter.CharacterId);
                break;
            case PuzzleBoardActionEndTurn end:
                Turns.End(end.CharacterId == PlayerCharacter.CharacterId);
                base.ResolveAction(action);
                break;
            case PuzzleBoardActionAddExtraMoves more:
                Turns.ShowExtraMoves(more);
                break;
            case PuzzleBoardActionHeroicEffort effort:
                if (effort.Activated) UI.PlayHeroicEffortEffect(Fighters.FindEffectPlace(GetBattleCharacter(effort.CharacterId)));
                break;
            case PuzzleBoardActionSwapGems swap when Game.ActiveCharacter != PlayerCharacter:
                Engine.Tasks.Start(
                    Spells.ShowGemSwap(swap.OriginPoint, swap.SwapPoint).Then(() => base.ResolveAction(swap)), under: Object);
                Turns.UpdateActionCounter(Game.ActiveCharacterId);
                break;
            case PuzzleBoardActionSwapGems swap:
                base.ResolveAction(action);
                if (swap.SwapResultCode == PuzzleBoard.SwapCode.Valid && Game.TimedPuzzleBoard is { } board)
                    UI.BeginCountdownBattleMoveTimer(board.EndTurnDateMs, onComplete: null);
                Turns.UpdateActionCounter(Game.ActiveCharacterId);
                break;
            case PuzzleBoardActionSwapGemsUndo:
                base.ResolveAction(action);
                Turns.UpdateActionCounter(Game.ActiveCharacterId);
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
                Mana.BeginPour(effect);
                break;
            case BattleActionDealDamage damage:
                StatusEffects.NoteHit(damage);
                Blows.Show(damage);
                break;
            case BattleActionKill kill:
                Bars.BeginShowHealth(Game.GetCharacter(kill.TargetCharacterId));
                break;
            case BattleActionSetCharacterLife life:
                Bars.BeginShowHealth(Game.GetCharacter(life.CharacterId));
                break;
            case BattleActionHeal heal:
                Blows.Show(heal);
                break;
            case BattleActionCastSpell spell:
                Spells.Show(spell);
                break;
            case BattleActionApplyStartManaCap cap:
                Bars.ShowMana(cap.CharacterId == PlayerCharacter.CharacterId);
                break;
            case BattleActionAITurn turn:
                Turns.UpdateActionCounter(turn.CharacterId);
                break;
            case BattleActionGiveSpellsMana mana when IsKnown(mana.TargetCharacterId):
                Bars.AddMana(mana);
                break;
            case BattleActionAdjustManaPercentage mana when IsKnown(mana.TargetCharacterId):
                Bars.ShowMana(mana.TargetCharacterId == PlayerCharacter.CharacterId);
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
                Bars.BeginShowHealth(PlayerCharacter);
                Bars.ShowMana(ofPlayer: true);
                break;
            case BattleActionCauseStatusEffect effect:
                StatusEffects.Show(effect);
                break;
            case BattleActionRemoveStatusEffect effect:
                StatusEffects.ShowEnd(effect);
                break;
            case BattleActionSetPlayerEnemy next:
                Wave.EndWaiting();
                Wave.BeginSpawnNewEnemy(next);
                break;
            case BattleActionSetPlayerAltarChoice:
                FadeBoardParts(0, PartsFadeSeconds);
                Wave.EndWaiting();
                Wave.WhenEnemyLies(() => ChangeState(BaseGameState.SelectDungeonAltar));
                break;
            case BattleActionAltarPowerSelected altar:
                Stops.Show(altar);
                Wave.AwaitNextEnemy();
                break;
            case BattleActionShowConsumables:
                Wave.EndWaiting();
                Wave.WhenEnemyLies(Stops.OfferPotions);
                break;
            case BattleActionUseConsumables potions:
                BattleStops.LogPotions(potions.ConsumablesUsed);
                if (potions.ExpectNewEnemy) Wave.AwaitNextEnemy();
                else BeginPlaying();
                break;
        }
    }

    // What other players do, and what happens to the whole of a shared battle.

    protected override bool CanResolveOtherPlayersAction(PuzzleGameAction action) =>
        GameInstance.GetPuzzleGame(action.PuzzleGameId) is not BattleGame { CharacterLuaLoaded: false };

    protected override void ResolveOtherPlayerAction(PuzzleGameAction action) => Partners.Show(action);

    protected override void ResolvePuzzleInstanceAction(PuzzleInstanceAction instanceAction)
    {
        switch (instanceAction)
        {
            case BattleInstanceAction_CreateBattleGame created:
                if (GameInstance.GetPuzzleGame(created.BattleGame!.PuzzleGameId) is BattleGame game && game != Game)
                    Portraits.AddPartnerPortrait(game.PlayerCharacter);
                break;
            case BattleInstanceAction_ReinitialiseInstanceCharacter changed when Game.GetCharacter(changed.CharacterId) is { } character:
                Bars.BeginSetHealthBar(character, ReinitialiseSeconds);
                break;
            case BattleInstanceAction_ReinitialiseInstanceCharacter:
                break;
            case BattleInstanceAction_DestroyBattleGame gone:
                NotifyPlayer("[PLAYER_RETREATED_TITLE]", LocalizationManager.GetText("[PLAYER_RETREATED]", gone.PlayerName));
                UI.BeginPlayRemoveCharacterPortrait(gone.PlayerCharacterId, SecondsToSeeWhoRetreats, portraitParentArea: null);
                break;
            default:
                base.ResolvePuzzleInstanceAction(instanceAction);
                break;
        }
    }

    bool IsKnown(int characterId)
    {
        if (Game.GetCharacter(characterId) != null) return true;
        Debug.LogError($"Unknown character id {characterId}");
        return false;
    }

    void StartTurn(bool isPlayer)
    {
        AudioManager.SetTurn(isPlayer);
        StatusEffects.BeginTurn();
        Turns.Begin(isPlayer);
        if (!isPlayer || PlayerCharacter.IsDead) return;
        ChangeState(BaseGameState.PlayerInput);
        AudioManager.PostEvent("PlayerTurn");
        OnPlayerTurnStart();
    }

    protected override bool ShowMatch(MatchData match, int activeCharacterId)
    {
        var character = Game.GetCharacter(activeCharacterId)!;
        if (match.MatchColor.IsDamageGemType() && !(character.DoesNeedSkullMatchesToAttack() && character.CanAttack)) return false;
        Mana.Gather(match, character);
        Shake.EmitFor(match);
        return true;
    }

    internal Vector3 PlaceOf(Point cell) => GetGemRenderTexturePosition(cell.X, cell.Y - 1);

    // Ends.

    void ShowDeath(int characterId)
    {
        if (!IsKnown(characterId)) return;
        GetBattleCharacter(characterId)?.PlayDeath();
        if (characterId == PlayerCharacter.CharacterId)
        {
            Revival.Begin();
            Bars.ShowMana(ofPlayer: true);
        }
        else
        {
            UI.SetManaStagingEffectsActive(false);
            UI.EnemyStatusEffects.Threat?.Hide();
            StopPlayerTimer();
            CountEnemies();
            Wave.AwaitNextEnemy();
        }
        Bars.UpdatePortrait(characterId);
    }

    internal void CountEnemies()
    {
        Bars.TellAudio();
        AudioManager.UpdateBattleProgress();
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
