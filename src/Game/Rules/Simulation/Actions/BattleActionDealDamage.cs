using System.Globalization;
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

    /// <summary>Where the damage is worked out, it is told here what everything has left of it.</summary>
    public Action<int>? OnTaken { get; init; }

    public override bool Sequenced => true;

    public override void Execute(BattleInstance battleInstance, BattleGame battleGame)
    {
        var target = battleGame.GetCharacter(TargetCharacterId);
        if (SequencedOriginPuzzleGameId == battleGame.PuzzleGameId)
            throw new InvalidOperationException("shoudn't happen!");
        if (SequencedOriginPuzzleGameId != 0)
        {
            if (target != null) DealDamage(target, attacker: null, battleInstance, battleGame);
            return;
        }
        if (target == null)
            throw new InvalidOperationException($"targetCharacter (Id: {TargetCharacterId}) is null!");

        var attacker = battleGame.GetCharacter(AttackingCharacterId)
            ?? throw new InvalidOperationException($"attackingCharacter (Id: {AttackingCharacterId}) is null!");
        DealDamage(target, attacker, battleInstance, battleGame);
        if (!target.IsPlayer)
            battleInstance.GetCharacter(TargetCharacterId).DealDamage(DamageData!, null, ignoreEvents: true, null);
    }

    /// <param name="attacker">None for damage that has been worked out in another game.</param>
    void DealDamage(
        PuzzleCharacter target, PuzzleCharacter? attacker, BattleInstance battleInstance, BattleGame battleGame)
    {
        var wasDead = target.IsDead;
        LifePointsBefore = target.LifePoints.Current;
        ArmorBefore = target.Armor.Current;
        ResistanceBefore = target.Resistance.Current;
        target.DealDamage(
            DamageData!, attacker, ignoreEvents: attacker == null, attacker == null ? null : battleGame, OnTaken);
        LifePointsAfter = target.LifePoints.Current;
        ArmorAfter = target.Armor.Current;
        ResistanceAfter = target.Resistance.Current;
        if (target.IsDead && !wasDead)
            battleInstance.QueueAction(new BattleActionCharacterDied(battleGame, TargetCharacterId, Utc.GetDateMs()));
    }

    public override void StringifyInner(int indent, StringBuilder text)
    {
        var tabs = new string('\t', indent);
        text.Append(
            CultureInfo.InvariantCulture,
            $"\n{tabs}{SequencedOriginPuzzleGameId} <{AttackingCharacterId}> -> <{TargetCharacterId}>\n")
            .Append(CultureInfo.InvariantCulture, $"{tabs}A: {ArmorBefore} -> {ArmorAfter}\n")
            .Append(CultureInfo.InvariantCulture, $"{tabs}R: {ResistanceBefore} -> {ResistanceAfter}\n")
            .Append(CultureInfo.InvariantCulture, $"{tabs}L: {LifePointsBefore} -> {LifePointsAfter}\n")
            .Append(CultureInfo.InvariantCulture, $"{tabs}Damage: [\n");
        foreach (var hit in DamageData ?? [])
            text.Append(CultureInfo.InvariantCulture, $"{tabs}\t{JsonUtility.SerializeObject(hit)}\n");
        text.Append(CultureInfo.InvariantCulture, $"{tabs}]\n");
    }
}
