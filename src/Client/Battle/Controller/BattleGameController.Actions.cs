namespace Ostrevan.Client;

// When the next action of the battle may be shown, and how.
public sealed partial class BattleGameController
{
    const float BarSeconds = 0.4f;

    bool IsReady => GamePuzzleBoard.HasBoardSettled(ignoreAreGemsMoving: false) && !Busy;

    bool CurrentStateValueForBattleActionResolution => CurrentState is BaseGameState.PlayerInput or BaseGameState.ResolvingActions
        or BaseGameState.PlayerIncapacitated or BaseGameState.SelectDungeonAltar or BaseGameState.Rest;

    protected override bool CanResolvePendingAction(PuzzleInstanceAction action) => action switch
    {
        BattleActionCastSpell or BattleActionCastSpellContinue or PuzzleInstanceAction_GameResult or BattleActionGiveSpellsMana
            or PuzzleBoardActionAddExtraMoves or BattleActionHeal or BattleActionSetPlayerEnemy or BattleActionUseConsumables or BattleActionAITurn
            or BattleActionApplyStartManaCap => IsReady,
        BattleActionSetPlayerEnemyComplete => EnemyCharacter.FullLuaLoaded,
        PuzzleBoardActionStartTurn => IsReady && (!EnemyCharacter.HasLuaToLoad || EnemyCharacter.FullLuaLoaded),
        BattleActionDealDamage => !Busy && !ResolvingAutomatedGemSwap,
        BattleActionCauseStatusEffect => CurrentStateValueForBattleActionResolution && !BattleAnimationsPlaying,
        BattleActionSetCharacterLife => true,
        BattleActionDoMatchEffect => base.CanResolvePendingAction(action) && !Busy,
        BattleAction => CurrentStateValueForBattleActionResolution && !Busy,
        PuzzleBoardActionEndTurn or PuzzleBoardActionSwapGems or PuzzleBoardActionSwapGemsUndo =>
            !ResolvingAutomatedGemSwap && base.CanResolvePendingAction(action),
        PuzzleBoardActionDestroyGems => base.CanResolvePendingAction(action),
        _ => base.CanResolvePendingAction(action) && !Busy,
    };

    protected override void ResolveAction(PuzzleInstanceAction action)
    {
        // The bars of these move when the blow lands or the gems have been shown.
        if (!ShowAction(action)) UI.Refresh(Game, BarSeconds);
    }

    /// <returns>Whether the interface is told later.</returns>
    bool ShowAction(PuzzleInstanceAction action)
    {
        switch (action)
        {
            case BattleActionDealDamage damage:
                ShowDamage(damage);
                return true;
            case BattleActionCastSpell spell:
                ShowSpell(spell);
                break;
            case BattleActionQueuePlayerEnemy next:
                if (next.CurrentChestStars > 0 || GetStoryCacheIconAddress() != "")
                    UI.ChestStars.BeginUpdateChestStars(next.PreviousEnemyCharacterId, next.CurrentChestStars, GetStoryCacheIconAddress());
                break;
            case BattleActionCharacterDied died:
                ShowDeath(died.CharacterId);
                break;
            case BattleActionRevivePlayer:
                PlayerBattleCharacter?.PlayRevive();
                break;
            case PuzzleBoardActionStartTurn start:
                StartTurn(start.CharacterId);
                break;
            case PuzzleBoardActionEndTurn:
                if (IsMoveTimerRunning) UI.StopCountdown(0);
                UI.SetEndTurnButtonActive(false);
                base.ResolveAction(action);
                break;
            case PuzzleInstanceAction_GameResult result:
                GameVictory = result.Victory;
                ChangeState(BaseGameState.GameComplete);
                break;
            case PuzzleBoardActionSwapGems swap when Game.ActiveCharacter != PlayerCharacter:
                ShowEnemySwap(swap);
                return true;
            case PuzzleBoardActionSwapGems { SwapResultCode: PuzzleBoard.SwapCode.Valid } when Game.TimedPuzzleBoard is { } board:
                base.ResolveAction(action);
                UI.BeginCountdownBattleMoveTimer(board.EndTurnDateMs, onComplete: null);
                CanRetreat = CanShowTimeoutWarning = false;
                break;
            case BattleActionSetPlayerEnemy:
                PopWaitingForNewEnemySyncLoadMenu();
                BeginSpawnNewEnemy();
                break;
            case BattleActionSetPlayerAltarChoice:
                PopWaitingForNewEnemySyncLoadMenu();
                WhenEnemyLies(() => ChangeState(BaseGameState.SelectDungeonAltar));
                break;
            case BattleActionAltarPowerSelected:
                AwaitNextEnemy();
                break;
            case BattleActionShowConsumables:
                PopWaitingForNewEnemySyncLoadMenu();
                WhenEnemyLies(ShowPotionSelectMenu);
                break;
            case BattleActionUseConsumables { ExpectNewEnemy: true }:
                AwaitNextEnemy();
                break;
            case BattleActionUseConsumables:
                ChangeState(BaseGameState.PlayerInput);
                break;
            case PuzzleBoardActionNoPossibleMatches:
                NotifyPlayer("[ERROR_NO_POSSIBLE_MATCHES]", "[NO_POSSIBLE_MATCHES_MESSAGE_BODY]");
                break;
            case BattleAction:
            case PuzzleBoardActionTurnResolved or PuzzleBoardActionHeroicEffort or PuzzleBoardActionAddExtraMoves:
                break;
            default:
                base.ResolveAction(action);
                break;
        }
        return false;
    }

    static void NotifyPlayer(string title, string text) =>
        GameNotificationMenu.ShowGameNotification(title, text, "", headerRarityColour: RarityType.Mythic);

    public BattleCharacterController? GetBattleCharacter(int characterId) =>
        characterId == PlayerCharacter.CharacterId ? PlayerBattleCharacter : characterId == EnemyCharacter.CharacterId ? EnemyBattleCharacter : null;

    void StartTurn(int characterId)
    {
        if (characterId != PlayerCharacter.CharacterId || PlayerCharacter.IsDead) return;
        if (Game.TimedPuzzleBoard is { } board) UI.StopCountdown(board.GetBasePlayerMoveTime(PlayerCharacter.Stats.Speed));
        ChangeState(BaseGameState.PlayerInput);
        OnPlayerTurnStart();
    }

    void ShowDeath(int characterId)
    {
        if (GetBattleCharacter(characterId) is not { } fallen)
        {
            Debug.LogError($"Unknown character id {characterId}");
            return;
        }
        fallen.PlayDeath();
        if (fallen == PlayerBattleCharacter)
        {
            Incapacitate();
            return;
        }
        StopPlayerTimer();
        CountEnemies();
        AwaitNextEnemy();
    }

    void CountEnemies()
    {
        AudioManager.enemyRemain = GameInstance.GetNumEnemiesRemaining();
        AudioManager.UpdateBattleProgress();
    }

    void AwaitNextEnemy()
    {
        if (GameInstance.GetNumEnemiesRemaining() > 0) PushWaitingForNewEnemySyncLoadMenu();
    }

    // What happens to the whole encounter, and what other players do in it.

    protected override bool CanResolveOtherPlayersAction(PuzzleGameAction action) =>
        GameInstance.GetPuzzleGame(action.PuzzleGameId) is not BattleGame { CharacterLuaLoaded: false };

    protected override void ResolveOtherPlayerAction(PuzzleGameAction action)
    {
        var enemyId = EnemyCharacter.CharacterId;
        switch (action)
        {
            case BattleActionDealDamage damage when damage.TargetCharacterId == enemyId:
                EnemyBattleCharacter?.PlayHit();
                break;
            case BattleActionCharacterDied died when died.CharacterId == enemyId:
                EnemyBattleCharacter?.PlayDeath();
                CountEnemies();
                break;
            case BattleActionQueuePlayerEnemy { CurrentChestStars: >= 0 } next:
                UI.ChestStars.BeginUpdateChestStars(next.PreviousEnemyCharacterId, next.CurrentChestStars, "");
                break;
        }
        UI.Refresh(Game, BarSeconds);
    }

    protected override void ResolvePuzzleInstanceAction(PuzzleInstanceAction instanceAction)
    {
        switch (instanceAction)
        {
            case BattleInstanceAction_DestroyBattleGame gone:
                NotifyPlayer("[PLAYER_RETREATED_TITLE]", LocalizationManager.GetText("[PLAYER_RETREATED]", gone.PlayerName));
                break;
            case BattleInstanceAction_CreateBattleGame or BattleInstanceAction_ReinitialiseInstanceCharacter:
                UI.Refresh(Game, BarSeconds);
                break;
            default:
                base.ResolvePuzzleInstanceAction(instanceAction);
                break;
        }
    }
}
