namespace Ostrevan.Client;

// What the player presses: spells, gems and the end of the turn.
public sealed partial class BattleGameController
{
    const float SecondsToEndTurn = 3;

    internal SpellTargeting Targeting => field ??= new SpellTargeting(this);

    internal bool CanCast => AllowInput && !InputBlocked && !HasPendingAction;

    internal void OnPlayerSpellUIClicked(int spellIndex)
    {
        if (CheatMenu?.OnSpellSelected(PlayerCharacter, spellIndex) == true || !CanCast || !UI.SpellUIs[spellIndex].Legal) return;
        // It was held down to read about it.
        if (UI.Help.IsPlayerHelpTooltipDisplayedFromHolding) return;
        Hints.Stop();
        SetPlayerInteractionAIDelayTime();
        var targetType = PlayerCharacter.CharacterProgress!.Spells![spellIndex]!.InvokeGetTarget();
        if (targetType == TargetGemType.None)
        {
            // It may change the gem, which would no longer look chosen, and the next tap would swap it.
            PutGemDown();
            IgnoreInputThisFrame();
            CastSpell(spellIndex, null);
            return;
        }
        if (!GamePuzzleBoard.HasBoardSettled(GamePuzzleBoard.IsDisplayingHint)) return;
        Targeting.Prepare(spellIndex, targetType);
        ChangeState(BaseGameState.TargetSelect);
    }

    void ButtonShowEndTurn()
    {
        if (CurrentState == BaseGameState.PlayerInput && !InputBlocked) Turns.OfferEnd(true, SecondsToEndTurn);
    }

    /// <summary>The spell that was cast a moment ago may fell the hero.</summary>
    public override void ButtonUndoSwap()
    {
        if (!GameInstance.HasActionQueued<BattleActionCastSpell>()) base.ButtonUndoSwap();
    }

    internal void ButtonEndTurn()
    {
        if (AllowInput && !InputBlocked && !HasPendingAction) EndPlayerTurn(playerSkipped: true);
    }

    /// <summary>The automatic player makes its next move later.</summary>
    public void ButtonPauseAIExtended() => SetPlayerInteractionAIDelayTime();

    internal void CastSpell(int spellIndex, int[]? gemIds) => DoNetworkedAction(
        new BattleActionCastSpell(
            Game, PlayerCharacter.CharacterId, spellIndex, GameInstance.GetEnemyCharacterIdForMember(MemberId), gemIds));

    internal void CancelSpellCast()
    {
        if (CurrentState == BaseGameState.TargetSelect) ChangeState(BaseGameState.PlayerInput);
    }

    protected override void TargetSelect_OnEnter() => Targeting.OnEnter();

    /// <summary>A friend may end the fight meanwhile.</summary>
    protected override void TargetSelect_Update()
    {
        if (GameInstance.HasActionQueued<PuzzleInstanceAction_GameResult>()) CancelSpellCast();
        else Targeting.Update(InputHandler);
    }

    protected override void TargetSelect_OnExit() => Targeting.OnExit();

    protected internal override void OnGemSelected(PuzzleGem gem)
    {
        if (CurrentState == BaseGameState.TargetSelect)
        {
            SetPlayerInteractionAIDelayTime();
            Targeting.Pick(gem.Id);
            return;
        }
        base.OnGemSelected(gem);
        Guide.Explain(SelectedGem);
    }

    protected override void SetGemEnlarged(PuzzleGem gem, bool value)
    {
        if (!value) Guide.Hide();
        base.SetGemEnlarged(gem, value);
    }

    protected internal override MatchData? FindSuggestedMatch() => new MatchAdvice(PlayerCharacter).FindBest(Game.PuzzleBoard);
}
