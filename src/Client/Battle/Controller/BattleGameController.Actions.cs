namespace Ostrevan.Client;

// How each action of the battle is shown.
public sealed partial class BattleGameController
{
    const float BarSeconds = 0.4f;

    bool IsReady => GamePuzzleBoard.HasBoardSettled(ignoreAreGemsMoving: false) && !Busy;

    bool IsResolving => CurrentState is BaseGameState.PlayerInput or BaseGameState.ResolvingActions or BaseGameState.PlayerIncapacitated
        or BaseGameState.SelectDungeonAltar or BaseGameState.Rest;

    protected override bool CanResolvePendingAction(PuzzleInstanceAction action) => action switch
    {
        BattleActionCastSpell or BattleActionCastSpellContinue or PuzzleInstanceAction_GameResult or BattleActionGiveSpellsMana
            or PuzzleBoardActionAddExtraMoves or BattleActionHeal or BattleActionSetPlayerEnemy or BattleActionUseConsumables or BattleActionAITurn
            or BattleActionApplyStartManaCap => IsReady,
        BattleActionSetPlayerEnemyComplete => EnemyCharacter.FullLuaLoaded,
        PuzzleBoardActionStartTurn => IsReady && (!EnemyCharacter.HasLuaToLoad || EnemyCharacter.FullLuaLoaded),
        BattleActionDealDamage => !Busy,
        BattleActionCauseStatusEffect => IsResolving && !BattleAnimationsPlaying,
        BattleActionSetCharacterLife => true,
        BattleActionDoMatchEffect => base.CanResolvePendingAction(action) && !Busy,
        BattleAction => IsResolving && !Busy,
        PuzzleBoardActionEndTurn or PuzzleBoardActionSwapGems or PuzzleBoardActionSwapGemsUndo or PuzzleBoardActionDestroyGems =>
            base.CanResolvePendingAction(action),
        _ => base.CanResolvePendingAction(action) && !Busy,
    };

    protected override void ResolveAction(PuzzleInstanceAction action)
    {
        switch (action)
        {
            case BattleActionDealDamage damage:
                ShowDamage(damage);
                return;
            case BattleActionCastSpell spell:
                ShowSpell(spell);
                break;
            case BattleActionCharacterDied died:
                ShowDeath(died.CharacterId);
                break;
            case BattleActionRevivePlayer:
                PlayerBattleCharacter!.PlayRevive(PlayerCharacter.LifePoints.Current);
                break;
            case BattleActionSetPlayerEnemy:
                ShowNextEnemy();
                break;
            case PuzzleBoardActionStartTurn start when start.CharacterId == PlayerCharacter.CharacterId && !PlayerCharacter.IsDead:
                ChangeState(BaseGameState.PlayerInput);
                OnPlayerTurnStart();
                break;
            case PuzzleInstanceAction_GameResult result:
                GameVictory = result.Victory;
                ChangeState(BaseGameState.GameComplete);
                break;
            case PuzzleBoardActionStartTurn or BattleAction:
                break;
            default:
                base.ResolveAction(action);
                break;
        }
        UI.Refresh(Game, BarSeconds);
    }

    BattleCharacterController? GetBattleCharacter(int characterId) =>
        characterId == PlayerCharacter.CharacterId ? PlayerBattleCharacter : characterId == EnemyCharacter.CharacterId ? EnemyBattleCharacter : null;

    /// <summary>The bars move when the blow lands.</summary>
    void ShowDamage(BattleActionDealDamage damage)
    {
        var target = GetBattleCharacter(damage.TargetCharacterId);
        var isBlow = damage.DamageSource is BattleActionDealDamage.SourceType.MatchResolution or BattleActionDealDamage.SourceType.WeaponAttack;
        if (!isBlow || GetBattleCharacter(damage.AttackingCharacterId) is not { } attacker || attacker == target)
        {
            Land();
            return;
        }
        BattleAnimationsPlaying = true;
        attacker.PlayAttack(() =>
        {
            BattleAnimationsPlaying = false;
            Land();
        });

        void Land()
        {
            target?.PlayHit();
            UI.Refresh(Game, BarSeconds);
        }
    }

    void ShowSpell(BattleActionCastSpell spell)
    {
        if (!spell.CastedSpell)
        {
            if (spell.CasterCharacterId == PlayerCharacter.CharacterId)
                GameNotificationMenu.ShowGameNotification("[CANNOT_CAST_SPELL]", "[NO_TARGET_AVAILABLE]", "", headerRarityColour: RarityType.Mythic);
            return;
        }
        if (GetBattleCharacter(spell.CasterCharacterId) is not { } caster) return;
        BattleAnimationsPlaying = true;
        caster.PlaySpell(() => BattleAnimationsPlaying = false);
    }

    void ShowDeath(int characterId)
    {
        if (GetBattleCharacter(characterId) is not { } fallen)
        {
            Debug.LogError($"Unknown character id {characterId}");
            return;
        }
        fallen.PlayDeath();
        if (characterId == PlayerCharacter.CharacterId) SetPlayerIncapacitated(0, null);
    }

    void ShowNextEnemy()
    {
        var fallen = EnemyBattleCharacter;
        EnemyBattleCharacter = null;
        fallen?.Object.Destroy();
        UI.EnemyHealthDisplay.Init(EnemyCharacter);
        BeginLoadCharacter(EnemyCharacter, loaded => EnemyBattleCharacter = loaded);
    }

    // The player's turn.

    void CastSpell(int spellIndex)
    {
        if (!AllowInput || InputBlocked || !UI.SpellUIs[spellIndex].IsLegal) return;
        DoNetworkedAction(new BattleActionCastSpell(Game, PlayerCharacter.CharacterId, spellIndex, EnemyCharacter.CharacterId, null));
    }

    void ButtonEndTurn()
    {
        if (AllowInput && !InputBlocked) EndPlayerTurn(playerSkipped: true);
    }

    protected override bool ShouldPlayerTurnEnd(bool ignorePotentialMatch) => base.ShouldPlayerTurnEnd(ignorePotentialMatch) && !EnemyCharacter.IsDead;

    protected override void PlayerInput_OnEnter()
    {
        CanRetreat = true;
        base.PlayerInput_OnEnter();
    }

    protected override void GameComplete_OnEnter()
    {
        var (winner, loser) = GameVictory ? (PlayerBattleCharacter, EnemyBattleCharacter) : (EnemyBattleCharacter, PlayerBattleCharacter);
        winner?.PlayVictory();
        loser?.PlayDeath();
        // Until there is a screen for it.
        MecUtility.DoActionAfterDelay(this, 1.5f, () => MessageDialog.ShowMessage(
            GameVictory ? "[VICTORY]" : "[DEFEAT]", "", resultsDelegate: _ => CloseMenu()));
    }

    /// <summary>"Back" offers the retreat.</summary>
    public override bool OnControllerEvent(string message, object? data)
    {
        if (message != ControllerEvent_Back) return base.OnControllerEvent(message, data);
        if (NetClient?.Member?.GetActiveHero() == null || GameInstance.Complete) return true;
        MessageDialog.ShowMessage("[RETREAT_HEADER]", "[RETREAT_CONFIRM]", "[CANCEL_HEADER]", "[RETREAT_HEADER]", result =>
        {
            if (result == MessageDialog.Result.Accept) Owner!.SendControllerEvent(ControllerEvent_Back, null);
        }, tag: RETREAT_MESSAGE_DIALOG_TAG);
        return true;
    }
}
