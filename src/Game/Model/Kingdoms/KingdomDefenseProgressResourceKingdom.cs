using System.Diagnostics.CodeAnalysis;

namespace Ostrevan;

/// <summary>A boss that the members of a kingdom fight together.</summary>
public sealed class KingdomDefenseProgressResourceKingdom : WrappedResource
{
    const int NoLifeTracked = -1;

    public List<KingdomDefenseProgressResourceMember> MemberDefenseProgresses = [];

    public int DefenseId => GetInt("DefenseId");
    public bool Active => GetInt("Active") == 1;
    public long StartDate => GetLong("StartDate", 0);
    public long EndDate => GetLong("EndDate", 0);
    public int BossCharacterId => GetInt("BossCharacterId");
    public int BossRemainingLife => GetInt("BossRemainingLife", NoLifeTracked);
    public int Tier => GetInt("Tier");
    public bool HasSpiritShield => GetInt("SpiritShieldActive") == 1;
    public long MVPMemberId => GetLong("MvpMemberId", 0);
    public string MVPName => GetString("MvpName");
    public long PreviousProgressResourceId => GetLong("PreviousProgressResourceId", 0);
    public int TargetLife => GetIntField(ResourceCache.TypeHash["TargetLife"])?.Value ?? GetBossHealth(Tier);
    public bool IsOverkillMode => BossRemainingLife == NoLifeTracked;

    public static ChangeObjectAdd CreateKingdomDefenseEvent(
        int defenseId, long startDate, long endDate, int bossCharacterId, int tier, long previousEventResourceId) =>
        new("KingdomDefenseProgressKingdom",
        [
            new ChangeIntSet("DefenseId", defenseId),
            new ChangeIntSet("Active", 1),
            new ChangeLongSet("StartDate", startDate),
            new ChangeLongSet("EndDate", endDate),
            new ChangeIntSet("BossCharacterId", bossCharacterId),
            new ChangeIntSet("TargetLife", GetBossHealth(tier)),
            new ChangeIntSet("Tier", tier),
            new ChangeIntSet("SpiritShieldActive", 0),
            new ChangeLongSet("PreviousProgressResourceId", previousEventResourceId),
        ]);

    public bool IsComplete(long date) => date >= EndDate;

    public KingdomDefenseProgressResourceMember? GetMemberDefenseProgress(long memberId) =>
        MemberDefenseProgresses.Find(progress => progress.MemberId == memberId);

    /// <summary>Whoever has joined since it began has done nothing for it, and has no part in it.</summary>
    public bool BeganWithout(Member member) => BeganWithout(member.MemberId, member.KingdomJoinDate);

    /// <inheritdoc cref="BeganWithout(Member)"/>
    public bool BeganWithout(long memberId, long joinDate) => joinDate > StartDate && GetMemberDefenseProgress(memberId) == null;

    public int CountFightsLeft(Member member) => BeganWithout(member) ? 0
        : GetMemberDefenseProgress(member.MemberId)?.Energy ?? GameVariables.Inst.KingdomDefenseMemberEnergy;

    /// <summary>Those that can be fought now, and still bring the member something.</summary>
    public int CountFightsToTake(Member member, long date) =>
        date < StartDate || IsComplete(date) || HasWholeShare(member) ? 0 : CountFightsLeft(member);

    /// <summary>The wall is held, and more fights bring this member next to nothing.</summary>
    public bool HasWholeShare(Member member) => DidTotalDamageExceedTargetLife() && GetMemberDefenseProgress(member.MemberId)?.DamageDealt
        >= GameVariables.Inst.KingdomDefenseSilverGoldRequirementsPerTier[Tier][^1];

    public bool TryGetMemberDefenseProgress(
        long memberId, [NotNullWhen(true)] out KingdomDefenseProgressResourceMember? progress) =>
        (progress = GetMemberDefenseProgress(memberId)) != null;

    public int GetTotalDamage()
    {
        var damage = 0;
        foreach (var progress in MemberDefenseProgresses) damage += progress.DamageDealt;
        return damage;
    }

    public bool DidTotalDamageExceedTargetLife() => GetTotalDamage() >= TargetLife;

    public bool GetSuccess() => IsOverkillMode ? DidTotalDamageExceedTargetLife() : BossRemainingLife < 1;

    public override void OnAdd(WrappedResource? parentResource) => GetList(parentResource).Add(this);

    public override void OnRemove(WrappedResource? parentResource) => GetList(parentResource).Remove(this);

    static List<KingdomDefenseProgressResourceKingdom> GetList(WrappedResource? parent) =>
        parent is KingdomResource kingdom
            ? kingdom.KingdomDefenseProgressResources
            : throw new InvalidOperationException($"Unknown parent resource {parent?.GetType().Name}");

    // A tier beyond the table meets the boss at its end.
    static int GetBossHealth(int tier)
    {
        var healthPerTier = GameVariables.Inst.KingdomDefenseBossHealthPerTier;
        return healthPerTier[Math.Clamp(tier, 0, healthPerTier.Length - 1)];
    }
}
