namespace Ostrevan;

/// <summary>One hit of a battle.</summary>
[BlobPack]
public class PuzzleBattleDamageData
{
    [BlobPack] public int BaseDamage;

    /// <summary>The amount that the defender's reductions start from.</summary>
    [BlobPack] public int TotalDamage;

    /// <summary>The amount after the reductions.</summary>
    [BlobPack] public int AppliedDamage;
    [BlobPack] public int BlockedDamage;
    [BlobPack] public bool BlockTriggered;
    [BlobPack] public bool CriticalHitTriggered;
    [BlobPack] public DamageType Types;
    [BlobPack] public ElementType ElementType = ElementType.None;
    [BlobPack] public BattleActionDealDamage.SourceType Source;
    [BlobPack] public int GemsInMatchResolution;
    [BlobPack] public ElementAffinityType AffinityReaction;

    public PuzzleBattleDamageData()
    {
    }

    public PuzzleBattleDamageData(PuzzleBattleDamageData other)
    {
        BaseDamage = other.BaseDamage;
        TotalDamage = other.TotalDamage;
        AppliedDamage = other.AppliedDamage;
        BlockedDamage = other.BlockedDamage;
        BlockTriggered = other.BlockTriggered;
        CriticalHitTriggered = other.CriticalHitTriggered;
        Types = other.Types;
        ElementType = other.ElementType;
        Source = other.Source;
        GemsInMatchResolution = other.GemsInMatchResolution;
        AffinityReaction = other.AffinityReaction;
    }

    public PuzzleBattleDamageData(
        int damageAmount, DamageType types, ElementType elementType, bool blockTriggered, bool criticalHitTriggered,
        BattleActionDealDamage.SourceType source, int gemsInMatch, ElementAffinityType affinityReaction)
    {
        BaseDamage = TotalDamage = AppliedDamage = damageAmount;
        Types = types;
        ElementType = elementType;
        BlockTriggered = blockTriggered;
        CriticalHitTriggered = criticalHitTriggered;
        Source = source;
        GemsInMatchResolution = gemsInMatch;
        AffinityReaction = affinityReaction;
    }
}
