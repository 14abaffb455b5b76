namespace Ostrevan;

/// <summary>What others may read of a kingdom.</summary>
public interface IKingdomInfo
{
    long KingdomId { get; }
    string Name { get; }
    long LastEditedKingdomNameId { get; }
    string RecruitmentMessage { get; }
    long LastEditedRecruitmentMessageId { get; }
    int MemberCount { get; }
    bool InviteOnly { get; }
    int MinimumHeroLevelRequirement { get; }
    int MinimumCitadelLevelRequirement { get; }
    MinimalPublicMemberInfo?[] UgcMemberInfo { get; set; }

    /// <summary>The authors of the texts that players wrote.</summary>
    List<long> GetUgcMemberIds();
}
