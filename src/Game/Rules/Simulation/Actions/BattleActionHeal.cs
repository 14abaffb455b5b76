using System.Globalization;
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

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame)
    {
        var target = battleGame.GetCharacter(TargetCharacterId);
        var isCopy = SequencedOriginPuzzleGameId != 0;
        if (target == null)
        {
            if (isCopy) return;
            throw new InvalidOperationException($"targetCharacter (Id: {TargetCharacterId}) is null!");
        }

        LifePointsBefore = target.LifePoints.Current;
        ArmorBefore = target.Armor.Current;
        ResistanceBefore = target.Resistance.Current;
        if (isCopy) DoOnCharacter(target, TotalAmountHealed, out _, addBonusHealing: false);
        else TotalAmountHealed = DoOnCharacter(target, HealAmount, out BonusAmountHealed, addBonusHealing: true);
        LifePointsAfter = target.LifePoints.Current;
        ArmorAfter = target.Armor.Current;
        ResistanceAfter = target.Resistance.Current;

        if (!isCopy && !target.IsPlayer) HealSharedEnemy(battleInstance.GetCharacter(TargetCharacterId));
    }

    void HealSharedEnemy(PuzzleCharacter enemy)
    {
        var wasDead = enemy.IsDead;
        DoOnCharacter(enemy, TotalAmountHealed, out _, addBonusHealing: false);
        if (wasDead && !enemy.IsDead)
            throw new InvalidOperationException("dead monster was healed enough to revive!");
    }

    public override void StringifyInner(int indent, StringBuilder text)
    {
        var tabs = new string('\t', indent);
        text.Append(
            CultureInfo.InvariantCulture,
            $"\n{tabs}{SequencedOriginPuzzleGameId} <{SourceCharacterId}> -> <{TargetCharacterId}>\n")
            .Append(CultureInfo.InvariantCulture, $"{tabs}A: {ArmorBefore} -> {ArmorAfter}\n")
            .Append(CultureInfo.InvariantCulture, $"{tabs}R: {ResistanceBefore} -> {ResistanceAfter}\n")
            .Append(CultureInfo.InvariantCulture, $"{tabs}L: {LifePointsBefore} -> {LifePointsAfter}\n")
            .Append(CultureInfo.InvariantCulture, $"{tabs}HealType: {Type}\n")
            .Append(CultureInfo.InvariantCulture, $"{tabs}HealAmount: {HealAmount}\n")
            .Append(CultureInfo.InvariantCulture, $"{tabs}TotalAmountHealed: {TotalAmountHealed}\n")
            .Append(CultureInfo.InvariantCulture, $"{tabs}BonusAmountHealed: {BonusAmountHealed}\n");
    }
}
