namespace Ostrevan;

/// <summary>What one member did in a battle, counted from the executed actions.</summary>
public class BattleGameCompleteData : Dictionary<string, object>
{
    public BattleGameCompleteData(BattleInstance battleInstance, BattleGame battleGameToParse) =>
        throw new NotImplementedException();

    public int[]? GemsDestroyedPerColor => this["gemsDestroyedPerColor"] as int[];
    public int[]? SpellsCastPerManaSource => this["spellsCastPerManaSource"] as int[];
}
