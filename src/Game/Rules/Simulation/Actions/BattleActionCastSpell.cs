using System.Text;

namespace Ostrevan;

public class BattleActionCastSpell : BattleAction
{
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

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        throw new NotImplementedException();

    public override void StringifyInner(int indent, StringBuilder text) => throw new NotImplementedException();
}
