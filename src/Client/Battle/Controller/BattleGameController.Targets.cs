namespace Ostrevan.Client;

// Spells, and the gems that some of them are aimed at.
public sealed partial class BattleGameController
{
    const float LongestWaitForHint = 1, SecondsToEndTurn = 3;

    /// <summary>Gems that the aimed spell would reach.</summary>
    readonly List<PuzzleGem> spellTargettingHighlightedGems = [];
    readonly List<int> targettedGemIds = [];

    List<int> validTargetGemIds = [];
    TargetGemType currentTargetType;
    int castingSpellIndex = -1, targetCountRemaining = -1, lastHighlightedGemId = -1;

    bool CanCast => AllowInput && !InputBlocked && !HasPendingAction;

    void OnPlayerSpellUIClicked(int spellIndex)
    {
        if (!CanCast || !UI.SpellUIs[spellIndex].Legal) return;
        // It was held down to read about it.
        if (UI.Help.IsPlayerHelpTooltipDisplayedFromHolding) return;
        StopHint();
        SetPlayerInteractionAIDelayTime();
        var spell = PlayerCharacter.CharacterProgress!.Spells![spellIndex]!;
        var targetType = spell.InvokeGetTarget();
        if (targetType == TargetGemType.None)
        {
            IgnoreInputThisFrame();
            CastSpell(spellIndex, null);
            return;
        }
        if (!GamePuzzleBoard.HasBoardSettled(GamePuzzleBoard.IsDisplayingHint)) return;
        (castingSpellIndex, currentTargetType, validTargetGemIds) = (spellIndex, targetType, Game.GetGemsIdsInTargetType(targetType));
        targetCountRemaining = Math.Min(validTargetGemIds.Count, spell.InvokeGetNumberOfTargets());
        ChangeState(BaseGameState.TargetSelect);
    }

    void ButtonShowEndTurn()
    {
        if (CurrentState == BaseGameState.PlayerInput && !InputBlocked) UI.SetEndTurnButtonActive(true, PartsFadeSeconds, SecondsToEndTurn);
    }

    void ButtonEndTurn()
    {
        if (AllowInput && !InputBlocked && !HasPendingAction) EndPlayerTurn(playerSkipped: true);
    }

    void CastSpell(int spellIndex, int[]? gemIds) => DoNetworkedAction(
        new BattleActionCastSpell(Game, PlayerCharacter.CharacterId, spellIndex, GameInstance.GetEnemyCharacterIdForMember(MemberId), gemIds));

    void CancelSpellCast()
    {
        if (CurrentState == BaseGameState.TargetSelect) ChangeState(BaseGameState.PlayerInput);
    }

    protected override void TargetSelect_OnEnter()
    {
        targettedGemIds.Clear();
        GamePuzzleBoard.SetBoardActive(true, BoardFadeSeconds, 1);
        // The hint moves a gem, which has to lie still before it is lifted.
        MecUtility.DoActionWhenFalse(this, () => GamePuzzleBoard.IsDisplayingHint, () =>
        {
            if (CurrentState == BaseGameState.TargetSelect) GamePuzzleBoard.FilterGems(validTargetGemIds, currentTargetType);
        });
        ShowTargetsLeft();
        UI.Help.SetPlayerHelpDataActive(false);
        UI.Help.ShowPlayerSpellTargetHelp(PlayerCharacter.CharacterProgress!.Spells![castingSpellIndex]!, PlayerCharacter);
    }

    void ShowTargetsLeft() => UI.ShowTargetingUI(
        targetCountRemaining < 2 ? LocalizationManager.GetText("[SELECT_A_GEM]") : LocalizationManager.GetText("[SELECT_N_GEMS]", targetCountRemaining));

    protected override void TargetSelect_Update()
    {
        var pointer = Engine.Events.Touches.FirstOrDefault() ?? Engine.Events.Mouse;
        if (!InputHandler.GetHoveredItem(pointer, out var item) || item is not PuzzleGem gem)
        {
            ClearHighlightedGems();
            return;
        }
        if (gem.Id == lastHighlightedGemId) return;
        ClearHighlightedGems();
        lastHighlightedGemId = gem.Id;
        spellTargettingHighlightedGems.AddRange(FindReach(gem));
        foreach (var reached in spellTargettingHighlightedGems) reached.SetHighlightedImmediate();
    }

    protected override void TargetSelect_OnExit()
    {
        ClearHighlightedGems();
        UI.HideTargetingUI();
        UI.Help.SetPlayerTargetHelpActive(false);
        UI.Help.SetEnemyHelpDataActive(false);
        GamePuzzleBoard.HideBoardFilter();
        (castingSpellIndex, targetCountRemaining, currentTargetType) = (-1, -1, TargetGemType.None);
        GamePuzzleBoard.SetBoardActive(false, BoardFadeSeconds, 1);
    }

    void ClearHighlightedGems()
    {
        foreach (var gem in spellTargettingHighlightedGems)
            if (gem.Exists()) gem.SetDehighlighted();
        spellTargettingHighlightedGems.Clear();
        lastHighlightedGemId = -1;
    }

    IEnumerable<PuzzleGem> FindReach(PuzzleGem target)
    {
        var (center, type) = (CellOf(target), currentTargetType);
        return GemsWhere(cell =>
        {
            if (cell == center) return !type.HasFlag(TargetGemType.GemSurrounding);
            var (across, along) = (Math.Abs(cell.X - center.X), Math.Abs(cell.Y - center.Y));
            return type.HasFlag(TargetGemType.GemRow) && along == 0
                || type.HasFlag(TargetGemType.GemColumn) && across == 0
                || (type & (TargetGemType.GemBlock | TargetGemType.GemSurrounding)) != 0 && Math.Max(across, along) == 1
                || type.HasFlag(TargetGemType.GemCross) && across == along;
        });
    }

    IEnumerable<PuzzleGem> GemsWhere(Func<Point, bool> isReached) =>
        GetBoardGems()!.OfType<PuzzleGem>().Where(gem => !gem.Locked && isReached(CellOf(gem)));

    protected override void OnGemSelected(PuzzleGem gem)
    {
        if (CurrentState != BaseGameState.TargetSelect)
        {
            base.OnGemSelected(gem);
            ExplainSelectedGem();
        }
        else if (!GamePuzzleBoard.IsDisplayingHint || StateTimer > LongestWaitForHint) PickTarget(gem.Id);
    }

    void PickTarget(int gemId)
    {
        if (!validTargetGemIds.Remove(gemId))
        {
            Debug.LogWarning($"Not a valid gem id {gemId}");
            return;
        }
        targettedGemIds.Add(gemId);
        targetCountRemaining--;
        if (targetCountRemaining > 0)
        {
            ShowTargetsLeft();
            GamePuzzleBoard.SetGemFiltered(gemId, false);
            return;
        }
        CastSpell(castingSpellIndex, [.. targettedGemIds]);
        ChangeState(BaseGameState.PlayerInput);
    }

    /// <summary>Best are skulls and the colours of the hero's spells, then the larger match.</summary>
    protected override MatchData? FindSuggestedMatch()
    {
        MatchData? best = null;
        foreach (var match in Game.PuzzleBoard.GetPossibleMatches(endOnceFound: false))
            if (best == null || IsBetter(match, best)) best = match;
        return best;
    }

    bool IsBetter(MatchData match, MatchData best)
    {
        var (isGood, isBestGood) = (IsGood(match), IsGood(best));
        if (isGood != isBestGood) return isGood;
        if (match.Size != best.Size) return match.Size > best.Size;
        return best.MatchColor != GemColor.Power && (match.MatchColor == GemColor.Power || Random.Shared.NextSingle() < 0.5f);
    }

    bool IsGood(MatchData match) => match.MatchColor == GemColor.Power || PlayerCharacter.GetNumSpellsOfColor((int)match.MatchColor) > 0;
}
