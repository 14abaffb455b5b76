namespace Ostrevan;

/// <summary>Who may sit down in a kingdom. Its profile tells it before the server does.</summary>
public static class KingdomEntry
{
    public static bool IsMetBy(this IKingdomInfo kingdom, Member member) =>
        member.GetHighestHeroLevel(forceCalculate: false) >= kingdom.MinimumHeroLevelRequirement
        && member.CitadelLevel >= kingdom.MinimumCitadelLevelRequirement;

    /// <summary>The key of what keeps somebody without a kingdom out of this one; none when it is open. Who is invited need not meet what
    /// it asks of others.</summary>
    /// <param name="seats">Those that are taken.</param>
    public static string? FindObstacle(this IKingdomInfo kingdom, int seats, Member member, bool isInvited) =>
        seats >= GameVariables.Inst.KingdomMaxMemberCount ? "[ERROR_KINGDOM_FULL]"
        : isInvited ? null
        : kingdom.InviteOnly ? "[ERROR_KINGDOM_INVITE_ONLY]"
        : kingdom.IsMetBy(member) ? null : "[ERROR_KINGDOM_REQUIREMENTS]";
}
