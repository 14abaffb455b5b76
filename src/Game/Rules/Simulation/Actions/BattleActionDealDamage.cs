using System.Text;

namespace Ostrevan;

public class BattleActionDealDamage : BattleAction
{
    public enum SourceType
    {
        MatchResolution = 0,
        Spell = 1,
        Item = 2,
        WeaponAttack = 3,
        StatusEffect = 4,
        Cheat = 5,
        Count = 6,
    }

    [BlobPack] public PuzzleBattleDamageData[]? DamageData;
    [BlobPack] public int TargetCharacterId;
    [BlobPack] public int AttackingCharacterId;
    [BlobPack] public SourceType DamageSource;

    public int LifePointsBefore;
    public int LifePointsAfter;
    public int ArmorBefore;
    public int ArmorAfter;
    public int ResistanceBefore;
    public int ResistanceAfter;

    public BattleActionDealDamage()
    {
    }

    public BattleActionDealDamage(
        PuzzleBattleDamageData[] damageData, int targetCharacterId, int attackingCharacterId, BattleGame battleGame,
        SourceType damageSource)
        : base(battleGame)
    {
        DamageData = damageData;
        TargetCharacterId = targetCharacterId;
        AttackingCharacterId = attackingCharacterId;
        DamageSource = damageSource;
    }

    public override bool Sequenced => true;

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        throw new NotImplementedException();

    public override void StringifyInner(int indent, StringBuilder text) => throw new NotImplementedException();
}
