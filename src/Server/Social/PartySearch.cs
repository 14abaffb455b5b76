namespace Ostrevan.Server.Social;

/// <summary>The parties of others, as far as a player may know of them.</summary>
sealed class PartySearch(GameServer server, Member member)
{
    readonly long own = member.MemberId;
    readonly HashSet<long> friends = [.. server.Friends.ListOf(member.MemberId).Where(pair => pair.IsAccepted)
        .Select(pair => pair.OtherThan(member.MemberId))];

    /// <summary>Whether somebody keeps a chair on which the player could sit down now.</summary>
    public bool IsInvited => server.Parties.All.Any(party => party.Invited.Contains(own) && IsOpen(party) && MayJoin(party));

    public PartySearchResult Find()
    {
        var result = new PartySearchResult();
        foreach (var party in server.Parties.All.Where(IsOpen)) ListFor(party, result)?.Add(Describe(party));
        return result;
    }

    public bool MayJoin(Party party) => ListFor(party, new PartySearchResult()) != null;

    /// <summary>None for what is gone, or none of the player's business.</summary>
    public Party? FindKnown(long partyId) =>
        server.Parties.Find(partyId) is { } party && (party.Info.GetPartyMember(own) != null || MayJoin(party)) ? party : null;

    /// <summary>Beside whom the player sits there, or would. Nobody in a party that is not known.</summary>
    /// <exception cref="RefusedException">There is no chair for the player now.</exception>
    public List<PartyMemberInfo> FindCompany(long partyId)
    {
        if (FindKnown(partyId) is not { } party) return [];
        if (party.Info.GetPartyMember(own) != null) return party.Members;
        return party.Refusal is { } refusal ? throw new RefusedException(refusal) : party.MembersBesideNewcomer;
    }

    public bool Dismiss(params IEnumerable<long> partyIds)
    {
        foreach (var id in partyIds) server.Parties.Find(id)?.Invited.Remove(own);
        return IsInvited;
    }

    bool IsOpen(Party party) => party.Refusal == null && party.Info.GetPartyMember(own) == null;

    /// <summary>Nobody meets a leader who has blocked them, or whom they have blocked.</summary>
    List<FoundParty>? ListFor(Party party, PartySearchResult result)
    {
        var leader = party.Leader.MemberId;
        if (member.IsMemberBlocked(leader) || server.FindMember(leader)?.IsMemberBlocked(own) == true) return null;
        if (party.Invited.Contains(own)) return result.InvitedParties;
        if (party.SentAway.Contains(own)) return null;
        // Whoever does not let in everybody means their own friends and kingdom, not those of each guest.
        var hosts = party.Info.AllowPublic ? party.Players : [party.Leader];
        if (party.Info.AllowFriend && hosts.Any(player => friends.Contains(player.MemberId))) return result.FriendParties;
        if (party.Info.AllowKingdom && member.IsInKingdom
            && hosts.Any(player => server.Kingdoms.FindOf(player.MemberId)?.Id == member.KingdomId)) return result.KingdomParties;
        return party.Info.AllowPublic ? result.PublicParties : null;
    }

    static FoundParty Describe(Party party) => new()
    {
        BattleId = party.Info.BattleId, Difficulty = party.Info.Difficulty, MemberLimit = GameVariables.Inst.Party.MaxPartySize,
        Members = party.MembersBesideNewcomer.ConvertAll(player => new FoundPartyMember
        {
            HeroCharacterId = player.ActiveHeroCharacterId, HeroLevel = player.ActiveHeroLevel, Leader = player.Leader,
            MemberId = player.MemberId,
            MemberName = LocalizationCodesUtility.CreateMemberInformationString(player),
        }),
        PartyId = party.Id,
    };
}
