using System.Text;

namespace Ostrevan;

public class BattleActionHeal : BattleAction
{
    public enum HealType
    {
        Life = 0,
        Armor = 1,
        Resistance = 2,
        Count = 3,
    }

    [BlobPack] public int TargetCharacterId;
    [BlobPack] public int SourceCharacterId;
    [BlobPack] public int HealAmount;
    [BlobPack] public HealType Type;

    /// <summary>What was healed where it happened; other games heal exactly as much.</summary>
    [BlobPack] public int TotalAmountHealed;

    public int BonusAmountHealed;
    public int LifePointsBefore;
    public int LifePointsAfter;
    public int ArmorBefore;
    public int ArmorAfter;
    public int ResistanceBefore;
    public int ResistanceAfter;

    public BattleActionHeal()
    {
    }

    public BattleActionHeal(
        int targetCharacterId, int healAmount, int sourceCharacterId, HealType healType, BattleGame battleGame)
        : base(battleGame)
    {
        TargetCharacterId = targetCharacterId;
        HealAmount = healAmount;
        SourceCharacterId = sourceCharacterId;
        Type = healType;
    }

    public override bool Sequenced => true;

    public int DoOnCharacter(PuzzleCharacter character, int amount, out int bonusHealing, bool addBonusHealing) =>
        character.HealAmount(Type, amount, out bonusHealing, addBonusHealing);

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame) =>
        throw new NotImplementedException();

    public override void StringifyInner(int indent, StringBuilder text) => throw new NotImplementedException();
}
