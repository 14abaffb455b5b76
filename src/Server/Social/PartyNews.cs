namespace Ostrevan.Server.Social;

/// <summary>Changes who is in a party, and tells those who are in its room. Others find it as it is when they come.</summary>
sealed class PartyNews(GameServer server, Party party)
{
    public void Add(PartyMemberInfo member)
    {
        party.Members.Add(member);
        server.FindSession(member.MemberId)?.FollowChats();
        Tell(Requests.PartyMemberJoined, member, exceptFor: member.MemberId);
        TellGuests();
    }

    /// <summary>The others see the player as they are now, and with which hero.</summary>
    /// <param name="exceptFor">Who has the answer to a request.</param>
    public void Renew(Member player, bool isInRoom, bool isReady, long exceptFor = 0)
    {
        var before = party.Info.GetPartyMember(player.MemberId)!;
        Replace(new PartyMemberInfo(player, before.Leader)
        {
            InRoom = isInRoom, Ready = isReady, InBattle = before.InBattle && party.Info.InBattle,
        }, exceptFor);
    }

    /// <summary>Somebody there is no longer as they were.</summary>
    public void Replace(PartyMemberInfo now, long exceptFor = 0)
    {
        party.Members[party.Members.FindIndex(member => member.MemberId == now.MemberId)] = now;
        Tell(Requests.PartyMemberBack, (party.Info.InBattle, now), exceptFor);
    }

    /// <summary>The player stays in the party, and is ready for nothing until they are back.</summary>
    public void MarkAway(PartyMemberInfo player)
    {
        player.InRoom = false;
        player.Ready = false;
        Tell(Requests.PartyMemberAway, player.MemberId, exceptFor: player.MemberId);
    }

    public void Remove(long memberId, long teller)
    {
        party.Members.RemoveAll(member => member.MemberId == memberId);
        server.FindSession(memberId)?.FollowChats();
        TellStanding(server, memberId);
        Tell(Requests.PartyMemberLeft, memberId, exceptFor: teller);
        TellGuests();
    }

    /// <summary>Those who are asked learn whether there is still a chair for them, or again.</summary>
    public void TellGuests()
    {
        foreach (var guest in party.Invited) TellStanding(server, guest);
    }

    /// <summary>What a player knows of parties wherever they are.</summary>
    public static void TellStanding(GameServer server, long memberId)
    {
        if (server.FindSession(memberId) is not { Member: { } member, Room: { RoomType: not RoomType.Login } room } session) return;
        var isLeader = server.Parties.FindOf(memberId)?.Info.IsPartyLeader(memberId) == true;
        session.Push(room, Requests.PartyStanding, (isLeader, new PartySearch(server, member).IsInvited));
    }

    /// <param name="exceptFor">Who has the answer to a request.</param>
    public void Tell<T>(Notice<T> notice, T payload, long exceptFor = 0) where T : notnull
    {
        foreach (var member in party.Members)
            if (member.MemberId != exceptFor && server.FindSession(member.MemberId) is { Room: PartyRoom room } session)
                session.Push(room, notice, payload);
    }
}
