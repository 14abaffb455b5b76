namespace Ostrevan.Client;

/// <summary>What the player has done so far in a battle; lessons read it to know whether they are needed.</summary>
sealed class PlayerStatistics(BattleGame game)
{
    bool wasSpellReady;

    /// <summary>Turns in a row in which a spell could have been cast.</summary>
    public int SpellReadyTurnCount { get; private set; }
    public bool HasCastSpell { get; private set; }
    public int TurnMatchCount { get; private set; }
    public int LastTurnMatchCount { get; private set; }
    public int TurnsWithMultipleMatches { get; private set; }
    public int SkullMatchCount { get; private set; }
    public int GoodManaMatchCount { get; private set; }
    public bool HasMadeDiagonalMatch { get; private set; }

    public void BeginTurn(bool isSpellReady)
    {
        SpellReadyTurnCount = wasSpellReady && isSpellReady ? SpellReadyTurnCount + 1 : 0;
        wasSpellReady = isSpellReady;
        if (TurnMatchCount > 1) TurnsWithMultipleMatches++;
        LastTurnMatchCount = TurnMatchCount;
        TurnMatchCount = 0;
    }

    /// <summary>Of the player's own turn.</summary>
    public void Count(PuzzleInstanceAction action)
    {
        if (action is BattleActionCastSpell) (HasCastSpell, SpellReadyTurnCount) = (true, 0);
        else if (action is PuzzleBoardActionSwapGems { SwapResultCode: PuzzleBoard.SwapCode.Valid } swap) CountMatch(swap);
    }

    void CountMatch(PuzzleBoardActionSwapGems swap)
    {
        TurnMatchCount++;
        var from = swap.OriginPoint;
        var to = swap.SwapPoint;
        if (game.TurnCount > 0 || Engine.Current.Mapping.LastActive != ActiveController.Controller)
            HasMadeDiagonalMatch |= from.X != to.X && from.Y != to.Y;
        var colors = (swap.LockedGemIds ?? []).Select(id => game.PuzzleBoard.GetGem(id)?.Color).OfType<GemColor>().ToArray();
        if (colors.Contains(GemColor.Power)) SkullMatchCount++;
        if (colors.Any(color => game.PlayerCharacter.GetNumSpellsOfColor((int)color) > 0)) GoodManaMatchCount++;
    }
}
