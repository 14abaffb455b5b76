namespace Ostrevan.Client;

/// <summary>Who sits at a kingdom's table, which one sees from its door, too.</summary>
static class KingdomTable
{
    public const int Chairs = 7;

    /// <summary>Chairs on either side for which an upright window has no room.</summary>
    public const int Unseen = 1;

    /// <summary>From the middle outwards: who has done most this week comes first. There is always a chair for the player, also in an
    /// upright window, which hides the outer ones.</summary>
    public static IReadOnlyList<KingdomMemberInfo> Seat(List<KingdomMemberInfo> members, long viewerId)
    {
        var own = KingdomMemberInfo.GetMemberInfoFromMemberId(members, viewerId);
        var guests = members.Where(member => member != own).OrderByDescending(member => member.CrestsWeekly)
            .ThenByDescending(member => member.KingdomRank).Take(Chairs - 1).ToList();
        if (own != null)
            guests.Insert(Math.Min(guests.Count(member => member.CrestsWeekly > own.CrestsWeekly), Chairs - 2 * Unseen - 1), own);
        return guests;
    }
}
