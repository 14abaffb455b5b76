namespace Ostrevan;

/// <summary>Takes the mana of a new battle down to the highest amount that the character may start with.</summary>
public class BattleActionApplyStartManaCap(int characterId, BattleGame battleGame) : BattleAction(battleGame)
{
    public readonly int CharacterId = characterId;

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame)
    {
        var character = battleGame.GetCharacter(CharacterId)
            ?? throw new InvalidOperationException($"Unknown character id {CharacterId}");
        var cap = character.InvokeGetStartManaCap();
        foreach (ref var pool in character.SpellManaPools.AsSpan())
            if (cap < pool.Value) pool.Current = MathUtility.Round(cap * pool.CurrentMax);
    }
}
