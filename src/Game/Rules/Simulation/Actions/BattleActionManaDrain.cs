namespace Ostrevan;

public class BattleActionManaDrain : BattleActionAdjustManaPercentage
{
    public BattleActionManaDrain()
    {
    }

    public BattleActionManaDrain(
        int targetCharacterId, int[]? spellIndicies, float[]? adjustManaPercentagePerSpell, BattleGame battleGame)
        : base(targetCharacterId, spellIndicies, adjustManaPercentagePerSpell, battleGame)
    {
    }

    /// <summary>Drains all mana.</summary>
    public BattleActionManaDrain(PuzzleCharacter character, BattleGame battleGame) : this(character, 1, battleGame)
    {
    }

    /// <param name="manaReduction">The fraction that is drained.</param>
    public BattleActionManaDrain(PuzzleCharacter character, float manaReduction, BattleGame battleGame)
        : base(battleGame) =>
        throw new NotImplementedException();

    /// <summary>Whether the character's scripts have refused it.</summary>
    public bool Immune { get; private set; }

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        throw new NotImplementedException();
}
