using System.Globalization;
using System.Text;

namespace Ostrevan;

public class BattleActionCastSpell : BattleAction
{
    int spellId = -1;

    [BlobPack] public int CasterCharacterId;

    /// <summary>From 0.</summary>
    [BlobPack] public int SpellIndex;

    [BlobPack] public int TargetCharacterId;

    /// <summary>The places on the board that were chosen for the spell.</summary>
    [BlobPack] public int[]? TargetPoints;

    public BattleActionCastSpell()
    {
    }

    public BattleActionCastSpell(
        BattleGame battleGame, int casterCharacterId, int spellIndex, int targetCharacterId, int[]? targetPoints)
        : base(battleGame)
    {
        CasterCharacterId = casterCharacterId;
        SpellIndex = spellIndex;
        TargetCharacterId = targetCharacterId;
        TargetPoints = targetPoints;
    }

    public bool CastedSpell { get; private set; }
    public int Charges { get; private set; } = 1;

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame)
    {
        if (SpellIndex < 0)
            throw new InvalidOperationException(
                $"Invalid spell index {SpellIndex} for caster id {CasterCharacterId}");
        var caster = battleGame.GetCharacter(CasterCharacterId)
            ?? throw new InvalidOperationException($"No caster {CasterCharacterId} exists?!");
        if (IsDead(caster)) return;
        if (caster.SpellManaPools[SpellIndex].Value < 1)
        {
            Debug.Log(
                $"Caster {CasterCharacterId} doesn't have enough mana to cast SpellIndex {SpellIndex}. Has it already "
                + "been cast recently?");
            return;
        }
        var target = battleGame.GetCharacter(TargetCharacterId)
            ?? throw new InvalidOperationException($"No target {TargetCharacterId} exists?!");
        if (IsDead(target)) return;

        if (!caster.CastSpell(
                SpellIndex, TargetCharacterId, TargetPoints, out var coroutine, out var charges, out var spell))
            return;
        CastedSpell = true;
        Charges = charges;
        spellId = spell!.SpellId;
        if (caster == battleGame.PlayerCharacter)
            battleGame.PuzzleBoard.UseAction(
                CasterCharacterId, battleGame.Variables.SpellCastActionCost, caster.Stats.SpeedValue);

        if (coroutine != null)
        {
            battleInstance.QueueAction(
                new BattleActionCastSpellContinue(
                    battleGame, coroutine, caster.IsPlayer, CasterCharacterId, SpellIndex, charges));
            return;
        }
        TellOfSpell(battleGame, caster, spell, SpellIndex, charges);
        caster.ResetSpellCastIndex();
    }

    /// <summary>Lets the scripts of both sides react to a spell that is done.</summary>
    internal static void TellOfSpell(
        BattleGame battleGame, PuzzleCharacter caster, SpellDataProgress spell, int spellIndex, int charges)
    {
        caster.InvokeOnCastSpell(spell.SpellId, spellIndex, spell.SpellData!.ManaSource, charges);
        OpponentOf(caster, battleGame).InvokeOnEnemyCastSpell(caster.CharacterId, spell.SpellId, charges);
    }

    static bool IsDead(PuzzleCharacter character)
    {
        if (character.IsDead) Debug.Log($"Character Id {character.CharacterId} is dead. Doing nothing");
        return character.IsDead;
    }

    public override void StringifyInner(int indent, StringBuilder text)
    {
        text.Append(
            CultureInfo.InvariantCulture,
            $" {CasterCharacterId} (Id: {spellId}, Index: {SpellIndex}) -> {TargetCharacterId}. Casted: {CastedSpell} ");
        if (TargetPoints is { Length: > 0 }) text.Append(JsonUtility.SerializeObject(TargetPoints));
        text.Append('\n');
    }
}
