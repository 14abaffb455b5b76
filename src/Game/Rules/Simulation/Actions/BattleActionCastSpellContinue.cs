namespace Ostrevan;

/// <summary>The next step of a spell that acts over several actions.</summary>
public class BattleActionCastSpellContinue(
    BattleGame battleGame, LuaCoroutine spellCoroutine, bool casterIsPlayer, int casterCharacterId, int castSpellIndex,
    int charges)
    : BattleAction(battleGame)
{
    public LuaCoroutine? SpellCoroutine = spellCoroutine;
    public readonly bool CasterIsPlayer = casterIsPlayer;

    public override void Cleanup()
    {
        base.Cleanup();
        SpellCoroutine?.CleanUp();
        SpellCoroutine = null;
    }

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame)
    {
        SpellCoroutine!.Resume();
        if (!SpellCoroutine.IsDead)
        {
            battleInstance.QueueAction(
                new BattleActionCastSpellContinue(
                    battleGame, SpellCoroutine, CasterIsPlayer, casterCharacterId, castSpellIndex, charges));
            return;
        }
        var caster = battleGame.GetCharacter(casterCharacterId)!;
        var spell = caster.CharacterProgress!.GetSpell(castSpellIndex)!;
        BattleActionCastSpell.TellOfSpell(battleGame, caster, spell, castSpellIndex, charges);
        Cleanup();
    }
}
