namespace Ostrevan.Server.Social;

/// <summary>Asks others to come into the player's kingdom.</summary>
sealed class KingdomInvitations(GameServer server, Member member)
{
    public void Send(string nameCode) => Send(server.Accounts.ReadNameCode(nameCode));

    public void Send(long memberId)
    {
        var kingdom = KingdomKeeper.Of(server, member);
        var other = server.FindMember(memberId) ?? throw new RefusedException("[ERROR_OUT_OF_DATE]");
        if (memberId == member.MemberId) throw new RefusedException("[ERROR_FRIEND_SELF]");
        if (kingdom.Has(memberId)) throw new RefusedException("[ALREADY_AT_YOUR_TABLE]");
        if (!member.CanInviteToKingdom(memberId, other.KingdomId)) throw new RefusedException("[ERROR_KINGDOM_RANK]");
        if (kingdom.IsFull) throw new RefusedException("[ERROR_KINGDOM_FULL]");
        // Made-up people read no letters, and whoever waited for their answer would wait forever.
        if (MadeUpPeople.Include(memberId)) throw new RefusedException("[ERROR_KINGDOM_INVITE_DECLINED]");
        // Whoever has blocked the player hears nothing of it, and nobody can tell that from a letter that waits for an answer.
        if (HasLetter(other, kingdom.Stored.Id) || other.IsMemberBlocked(member.MemberId)) return;
        Write(server, kingdom.Kingdom, memberId, member);
    }

    public static void Write(GameServer server, Kingdom kingdom, long memberId, IMemberInfo sender)
    {
        server.ChangeOther(memberId, MailResource.CreateKingdomInvite(
            LocalizationCodesUtility.CreateKingdomNameUgcString(kingdom), kingdom.KingdomId,
            LocalizationCodesUtility.CreateMemberInformationString(sender), sender.MemberId, Utc.GetDate()));
        server.Kingdoms.AddInvited(kingdom.KingdomId, memberId);
    }

    /// <summary>The kingdoms that come with the game write once, and mean it for good: whoever has left them, or let the letter go, is as
    /// welcome as before.</summary>
    public static bool IsInvited(GameServer server, Member member, StoredKingdom stored) => HasLetter(member, stored.Id)
        || stored.Id < KingdomStore.FirstIdOfPlayers && server.Kingdoms.FindInvited(stored.Id).Contains(member.MemberId)
            && !server.Kingdoms.IsSentAway(stored, member.MemberId);

    static bool HasLetter(Member member, long kingdomId) => Find(member, kingdomId).Any(mail => mail.IsInTime(member.GetDate()));

    public static ResourceChange[] Remove(Member member, long kingdomId) =>
        [.. Find(member, kingdomId).Select(mail => new ChangeObjectRemove("Mail", mail.ResourceId))];

    static IEnumerable<MailResource> Find(Member member, long kingdomId) =>
        member.Mails.Where(mail => mail.InviteType == MailResource.INVITE_TYPE_KINGDOM && mail.InviteId == kingdomId);
}
