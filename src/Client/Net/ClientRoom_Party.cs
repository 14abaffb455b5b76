namespace Ostrevan.Client;

/// <summary>The player's party, which chooses a battle and fights it together; for a player without one, the way to find or found
/// one.</summary>
public sealed class ClientRoom_Party : ClientRoom
{
    public ClientRoom_Party(Client client, long roomId, Blob refreshData) : base(client, roomId)
    {
        NetRoomInfo = refreshData.UnpackObject<PartyRoomInfo>();
        Client.PartyId = NetRoomInfo.PartyId;
        Client.PartyVisibility = NetRoomInfo.Visibility;
        Client.PartyLeader = NetRoomInfo.IsPartyLeader(OwnId);
        CountMembers();
        OnPartyUpdated += CountMembers;
        Accept(Requests.PartyMemberJoined, member =>
        {
            (NetRoomInfo.MemberInfos ??= []).Add(member);
            OnPartyUpdated?.Invoke();
        });
        Accept(Requests.PartyMemberLeft, Remove);
        Accept(Requests.KickedFromParty, _ => OnKickedFromParty?.Invoke());
        Accept(Requests.PartyLeaderChanged, news => Promote(news));
        Accept(Requests.PartyMemberAway, id => Update(id, "mark away", member => (member.InRoom, member.Ready) = (false, false)));
        Accept(Requests.PartyMemberBack, news => TakeBack(news.IsPartyInBattle, news.Member));
        Accept(Requests.PartyMemberReady, news => Update(news.Member, "mark away", member => member.Ready = news.IsReady));
        Accept(Requests.PartyBattleChosen, news =>
        {
            TakeBattle(news);
            OnBattleChanged?.Invoke();
        });
        Accept(Requests.PartyBattleStarted, _ => BeginBattle());
    }

    /// <summary>A bit for each platform whose players may join; 0 where all play with all.</summary>
    internal static int OwnPlatform => GameServices.Platform.HasCrossPlayPrivilege ? 0 : 1 << (int)GameServices.Platform.Type;

    /// <summary>Others have come, gone, or changed their minds.</summary>
    public event Action? OnPartyUpdated;

    /// <summary>The leader has chosen another battle, or lets others in.</summary>
    public event Action? OnBattleChanged;
    public event Action? OnPartyBattleStarted;
    public event Action? OnKickedFromParty;

    public PartyRoomInfo NetRoomInfo { get; }
    public override int RoomType => (int)Ostrevan.RoomType.Party;

    long OwnId => Client.Member!.MemberId;

    /// <summary>Has everybody who looks at the party look again.</summary>
    public void Refresh() => OnPartyUpdated?.Invoke();

    // Coming, going and looking around.

    /// <param name="platformMask">A bit for each platform; 0 for all.</param>
    public SyncInfo<ValueTuple> Do_PartyCreate(
        bool allowFriend, bool allowKingdom, bool allowPublic, string sessionId, int platformMask) =>
        Request(Requests.CreateParty, (allowFriend, allowKingdom, allowPublic, sessionId, platformMask));

    public SyncInfo<PartySearchResult> Do_PartySearch(int platformMask) => Request(Requests.SearchParties, platformMask, answer =>
    {
        var found = answer.Found;
        found.Heroes = answer.Heroes.Value ?? [];
        Client.PartyInvitePending = found.InvitedParties.Count > 0;
        return found;
    });

    /// <summary>The result is the reason of a refusal.</summary>
    /// <param name="forceJoin">Also out of another party.</param>
    public SyncInfo<string?> Do_PartyJoin(long partyId, bool forceJoin, int platformMask) =>
        Request(Requests.JoinParty, (partyId, forceJoin, platformMask), answer =>
        {
            // Who is refused stays where they sat, and others may have invited them.
            Client.PartyInviteNews++;
            if (answer.Refusal != null) return answer.Refusal;
            Client.PartyInvitePending = false;
            (Client.PartyId, Client.PartyVisibility) = (answer.Party, answer.Visibility);
            return null;
        });

    public SyncInfo<ValueTuple> Do_PartyLeave() => Request(Requests.LeaveParty, default(ValueTuple));

    public SyncInfo<bool> Do_DismissPartyInvites(long[] partyIds) =>
        Request(Requests.DismissPartyInvites, partyIds, isInvited => Client.PartyInvitePending = isInvited);

    // In the party.

    public SyncInfo<bool> Do_ReadyChange(bool ready) => Request(Requests.SetPartyReady, ready, isReady =>
        NetRoomInfo.GetPartyMember(OwnId) is { } own ? own.Ready = isReady : isReady);

    public SyncInfo<ValueTuple> Do_BattleChange(int battleId, int difficulty, bool publicParty, bool allowFriends, bool allowKingdom) =>
        Request(Requests.ChoosePartyBattle, (battleId, difficulty, publicParty, allowFriends, allowKingdom), answer =>
        {
            TakeBattle(answer);
            return default(ValueTuple);
        });

    /// <exception cref="InvalidOperationException">Not everybody is ready, or the player does not lead.</exception>
    public SyncInfo<ValueTuple> Do_BattleStart()
    {
        if (!NetRoomInfo.CanStartBattle(OwnId)) throw new InvalidOperationException("can't start battle!");
        return Request(Requests.StartPartyBattle, default, answer =>
        {
            BeginBattle();
            return answer;
        });
    }

    /// <exception cref="InvalidOperationException">There is none, or the player has left it.</exception>
    public SyncInfo<ValueTuple> Do_BattleJoin()
    {
        if (!NetRoomInfo.CanJoinBattle(OwnId)) throw new InvalidOperationException("can't start battle!");
        return Request(Requests.JoinPartyBattle, default(ValueTuple));
    }

    public SyncInfo<long> Do_KickMember(long memberId) => Request(Requests.KickPartyMember, memberId, id =>
    {
        Remove(id);
        return id;
    });

    /// <param name="isSystemCall">The platform wants another leader.</param>
    public SyncInfo<long> Do_PromoteToLeader(long memberId, bool isSystemCall) =>
        Request(isSystemCall ? Requests.PromotePartyMemberBySystem : Requests.PromotePartyMember, memberId, Promote);

    // What becomes of answers and news.

    void Accept<T>(Notice<T> notice, Action<T> take) =>
        SyncAcceptRegister(notice.Name, (_, message) => take(message.UnpackObject<T>()));

    void CountMembers() => Client.PartyMemberCount = NetRoomInfo.MemberInfos?.Count ?? 0;

    void Update(long memberId, string purpose, Action<PartyMemberInfo> change)
    {
        change(Find(memberId, purpose));
        OnPartyUpdated?.Invoke();
    }

    PartyMemberInfo Find(long memberId, string purpose) =>
        NetRoomInfo.GetPartyMember(memberId) ?? throw new InvalidOperationException($"member not found to {purpose}: {memberId}");

    void Remove(long memberId)
    {
        NetRoomInfo.MemberInfos!.Remove(Find(memberId, "remove"));
        NetRoomInfo.InBattle &= NetRoomInfo.MemberInfos.Exists(member => member.InBattle);
        Client.PartyLeader = NetRoomInfo.IsPartyLeader(OwnId);
        OnPartyUpdated?.Invoke();
    }

    long Promote((long Leader, bool IsBattleChanged, int Battle, int Difficulty) news)
    {
        Find(news.Leader, "promote");
        foreach (var member in NetRoomInfo.MemberInfos!)
        {
            member.Leader = member.MemberId == news.Leader;
            member.Ready &= !news.IsBattleChanged;
        }
        (NetRoomInfo.BattleId, NetRoomInfo.Difficulty) = (news.Battle, news.Difficulty);
        Client.PartyLeader = (
            NetRoomInfo.GetPartyMember(OwnId) ?? throw new InvalidOperationException("We're not part of this party?!")).Leader;
        OnPartyUpdated?.Invoke();
        return news.Leader;
    }

    void TakeBack(bool isPartyInBattle, PartyMemberInfo news)
    {
        var known = Find(news.MemberId, "mark back");
        NetRoomInfo.InBattle = isPartyInBattle;
        NetRoomInfo.MemberInfos![NetRoomInfo.MemberInfos.IndexOf(known)] = news;
        OnPartyUpdated?.Invoke();
    }

    void TakeBattle((int Battle, int Difficulty, bool AllowPublic, bool AllowFriend, bool AllowKingdom) news)
    {
        (NetRoomInfo.BattleId, NetRoomInfo.Difficulty) = (news.Battle, news.Difficulty);
        NetRoomInfo.AllowPublic = news.AllowPublic;
        NetRoomInfo.AllowFriend = news.AllowFriend;
        NetRoomInfo.AllowKingdom = news.AllowKingdom;
        Client.PartyVisibility = NetRoomInfo.Visibility;
        foreach (var member in NetRoomInfo.MemberInfos ?? []) member.Ready = false;
    }

    void BeginBattle()
    {
        NetRoomInfo.InBattle = true;
        foreach (var member in NetRoomInfo.MemberInfos ?? []) (member.Ready, member.InBattle) = (false, true);
        OnPartyBattleStarted?.Invoke();
    }
}
