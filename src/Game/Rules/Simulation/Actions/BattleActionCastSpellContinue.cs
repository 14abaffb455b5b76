namespace Ostrevan;

/// <summary>The next step of a spell that acts over several actions.</summary>
public class BattleActionCastSpellContinue(
    BattleGame battleGame, LuaCoroutine spellCoroutine, bool casterIsPlayer, int casterCharacterId, int castSpellIndex,
    int charges)
    : BattleAction(battleGame)
{
    public LuaCoroutine? SpellCoroutine = spellCoroutine;
    public readonly bool CasterIsPlayer = casterIsPlayer;

    readonly int CasterCharacterId = casterCharacterId;
    readonly int SpellIndex = castSpellIndex;
    readonly int Charges = charges;

    public override void Cleanup() => throw new NotImplementedException();

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        throw new NotImplementedException(
            $"{CasterCharacterId} {SpellIndex} {Charges}");
}
