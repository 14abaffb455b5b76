namespace Ostrevan.Server.Rooms;

/// <summary>Where a party meets. For a player without one, where parties are founded and found.</summary>
public sealed class PartyRoom : GameRoom, IDisposable
{
    public PartyRoom(Session session) : base(session)
    {
        Accept(Requests.CreateParty, request =>
        {
            Membership.Found(request.Session, request.AllowFriend, request.AllowKingdom, request.AllowPublic);
            Reload();
        });
        Accept(Requests.SearchParties, _ =>
        {
            var found = new PartySearch(Server, Member).Find();
            return (found, found.Heroes);
        });
        Accept(Requests.JoinParty, request => Join(request.Party, request.Force));
        Accept(Requests.LeaveParty, _ =>
        {
            Membership.Leave();
            Reload();
        });
        Accept(Requests.DismissPartyInvites, parties => new PartySearch(Server, Member).Dismiss(parties));
        Accept(Requests.SetPartyReady, isReady => Membership.BeReady(isReady));
        Accept(Requests.ChoosePartyBattle, request => Membership.ChooseBattle(
            request.Battle, request.Difficulty, request.AllowPublic, request.AllowFriend, request.AllowKingdom));
        Accept(Requests.StartPartyBattle, _ => Membership.StartBattle());
        Accept(Requests.JoinPartyBattle, _ => JoinBattle());
        Accept(Requests.KickPartyMember, member => Membership.Kick(member));
        Accept(Requests.PromotePartyMember, member => Membership.Promote(member));
        Accept(Requests.PromotePartyMemberBySystem, member => Membership.Promote(member));
    }

    public override RoomType RoomType => RoomType.Party;

    new PartyMembership Membership => new(Server, Member);

    public override Blob CreateRefreshData()
    {
        if (Server.Parties.FindOf(Member.MemberId) is not { } party) return Blob.Of(new PartyRoomInfo());
        new PartyNews(Server, party).Renew(Member, isInRoom: true, isReady: false, exceptFor: Member.MemberId);
        return Blob.Of(party.Info);
    }

    /// <summary>The player goes elsewhere, and stays in the party. Whoever only comes into the room anew is there already.</summary>
    public void Dispose()
    {
        if (Session.Member is not { } player || Session.NextRoom is PartyRoom) return;
        if (Server.Parties.FindOf(player.MemberId) is not { } party) return;
        new PartyNews(Server, party).MarkAway(party.Info.GetPartyMember(player.MemberId)!);
    }

    /// <summary>Whoever was missed at the table is told, too, that they are no longer ready.</summary>
    internal override void WelcomeBack()
    {
        if (Session.Member is { } player && Server.Parties.FindOf(player.MemberId) is { } party
            && party.Info.GetPartyMember(player.MemberId) is { InRoom: false })
            new PartyNews(Server, party).Renew(player, isInRoom: true, isReady: false);
    }

    void Reload() => Session.MoveTo(new PartyRoom(Session));

    JoinedParty Join(long party, bool leavesOther)
    {
        var answer = Membership.Join(party, leavesOther);
        if (answer.Refusal == null) Reload();
        return answer;
    }

    void JoinBattle()
    {
        if (Server.Parties.FindOf(Member.MemberId)?.Info.CanJoinBattle(Member.MemberId) != true
            || Server.Parties.FindFight(Member.MemberId) is not { } fight) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        Session.MoveTo(new PartyBattleRoom(Session, fight));
    }
}
