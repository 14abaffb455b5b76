namespace Ostrevan.Client;

/// <summary>A spell that is aimed at gems: which ones it can take, how many are still to be chosen, and what it would reach.</summary>
public sealed class SpellTargeting(BattleGameController battle)
{
    const float BoardFadeSeconds = 0.2f, LongestWaitForHint = 1;

    /// <summary>Gems that the aimed spell would reach.</summary>
    readonly List<PuzzleGem> highlightedGems = [];
    readonly List<int> chosenGemIds = [];

    TargetGemType type;
    int spellIndex = -1, countRemaining = -1, lastHighlightedGemId = -1;

    public List<int> ValidGemIds { get; private set; } = [];

    SpellDataProgress Spell => battle.PlayerCharacter.CharacterProgress!.Spells![spellIndex]!;
    PuzzleBoardDisplay Board => battle.GamePuzzleBoard;
    PuzzleBattleUI UI => battle.UI;

    /// <summary>For the state that follows.</summary>
    public void Prepare(int spell, TargetGemType targetType)
    {
        (spellIndex, type, ValidGemIds) = (spell, targetType, battle.Game.GetGemsIdsInTargetType(targetType));
        countRemaining = Math.Min(ValidGemIds.Count, Spell.InvokeGetNumberOfTargets());
    }

    public void OnEnter()
    {
        chosenGemIds.Clear();
        Board.SetBoardActive(true, BoardFadeSeconds, 1);
        // The hint moves a gem, and one in the hand goes home. Both have to lie still before they are lifted.
        MecUtility.DoActionWhenFalse(battle, () => Board.IsDisplayingHint || Board.AreGemsMoving, () =>
        {
            if (battle.CurrentState == BaseGameState.TargetSelect) Board.FilterGems(ValidGemIds, type);
        });
        ShowTargetsLeft();
        UI.Help.SetPlayerHelpDataActive(false);
        UI.Help.ShowPlayerSpellTargetHelp(Spell, battle.PlayerCharacter);
    }

    void ShowTargetsLeft() => UI.ShowTargetingUI(
        countRemaining < 2 ? LocalizationManager.GetText("[SELECT_A_GEM]")
            : LocalizationManager.GetText("[SELECT_N_GEMS]", countRemaining));

    /// <summary>Shows what lies under the pointer in the spell's reach.</summary>
    public void Update(InputHandler3DUI input)
    {
        var pointer = Engine.Current.Events.Touches.FirstOrDefault() ?? Engine.Current.Events.Mouse;
        if (!input.GetHoveredItem(pointer, out var item) || item is not PuzzleGem gem)
        {
            ClearHighlightedGems();
            return;
        }
        if (gem.Id == lastHighlightedGemId) return;
        ClearHighlightedGems();
        lastHighlightedGemId = gem.Id;
        highlightedGems.AddRange(FindReach(gem));
        foreach (var reached in highlightedGems) reached.SetHighlightedImmediate();
    }

    public void OnExit()
    {
        ClearHighlightedGems();
        UI.HideTargetingUI();
        UI.Help.SetPlayerTargetHelpActive(false);
        UI.Help.SetEnemyHelpDataActive(false);
        Board.HideBoardFilter();
        spellIndex = -1;
        countRemaining = -1;
        type = TargetGemType.None;
        Board.SetBoardActive(false, BoardFadeSeconds, 1);
    }

    void ClearHighlightedGems()
    {
        foreach (var gem in highlightedGems)
            if (gem.Exists()) gem.SetDehighlighted();
        highlightedGems.Clear();
        lastHighlightedGemId = -1;
    }

    IEnumerable<PuzzleGem> FindReach(PuzzleGem target)
    {
        var center = battle.CellOf(target);
        return battle.GetBoardGems()!.OfType<PuzzleGem>().Where(gem => !gem.Locked && IsReached(battle.CellOf(gem)));

        bool IsReached(Point cell)
        {
            if (cell == center) return !type.HasFlag(TargetGemType.GemSurrounding);
            var across = Math.Abs(cell.X - center.X);
            var along = Math.Abs(cell.Y - center.Y);
            return type.HasFlag(TargetGemType.GemRow) && along == 0
                || type.HasFlag(TargetGemType.GemColumn) && across == 0
                || (type & (TargetGemType.GemBlock | TargetGemType.GemSurrounding)) != 0 && Math.Max(across, along) == 1
                || type.HasFlag(TargetGemType.GemCross) && across == along;
        }
    }

    /// <summary>The last gem casts the spell.</summary>
    public void Pick(int gemId)
    {
        if (Board.IsDisplayingHint && battle.StateTimer <= LongestWaitForHint) return;
        if (!ValidGemIds.Remove(gemId))
        {
            Debug.LogWarning($"Not a valid gem id {gemId}");
            return;
        }
        chosenGemIds.Add(gemId);
        countRemaining--;
        if (countRemaining > 0)
        {
            ShowTargetsLeft();
            Board.SetGemFiltered(gemId, false);
            return;
        }
        battle.CastSpell(spellIndex, [.. chosenGemIds]);
        battle.ChangeState(BaseGameState.PlayerInput);
    }
}
