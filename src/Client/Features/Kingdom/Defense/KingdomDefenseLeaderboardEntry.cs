namespace Ostrevan.Client;

/// <summary>What a member has done at the wall.</summary>
/// <param name="MemberName">With the platform's name inside.</param>
public sealed record KingdomDefenseLeaderboardEntry(long MemberId, string MemberName, int DamageDone, int Rank) : ILeaderboardEntry
{
    string ILeaderboardEntry.EntryName => MemberName;
    int ILeaderboardEntry.Value => DamageDone;
    bool ILeaderboardEntry.IsMember => true;
    long ILeaderboardEntry.OwnerId => MemberId;

    /// <summary>The smallest number for those who have left.</summary>
    public long KingdomId { get; init; } = long.MinValue;

    /// <summary>Who has done the same shares a rank.</summary>
    public static IEnumerable<KingdomDefenseLeaderboardEntry> Compare(KingdomDefenseProgressResourceKingdom defense)
    {
        var members = defense.MemberDefenseProgresses.OrderByDescending(member => member.DamageDealt).ToList();
        return members.Select(member => new KingdomDefenseLeaderboardEntry(
            member.MemberId, member.Name, member.DamageDealt, members.FindIndex(other => other.DamageDealt == member.DamageDealt)));
    }
}
