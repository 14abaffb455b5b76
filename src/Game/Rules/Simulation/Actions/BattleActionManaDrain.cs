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
        : base(battleGame)
    {
        var spellCount = character.CharacterProgress!.Spells?.Length ?? 0;
        var factors = new float[spellCount];
        Array.Fill(factors, 1 - manaReduction);
        SetData(character.CharacterId, [.. Enumerable.Range(0, spellCount)], factors);
    }

    /// <summary>Whether the character's scripts have refused it.</summary>
    public bool Immune { get; private set; }

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame)
    {
        var target = GetTarget(battleGame);
        Immune = !target.InvokeCanBeManaDrained();
        if (!Immune) Adjust(target);
    }
}
