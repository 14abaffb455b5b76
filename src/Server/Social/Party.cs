namespace Ostrevan.Server.Social;

/// <summary>A few players who want to fight together.</summary>
public sealed class Party(int id, string sessionId, PartyRoomInfo info)
{
    /// <summary>Who has no session so long after it is lost for the others.</summary>
    public long Since { get; } = Utc.GetDate();

    public int Id { get; } = id;

    /// <summary>Of the platform, which may show the party to others.</summary>
    public string SessionId { get; } = sessionId;
    public PartyRoomInfo Info { get; } = info;
    public HashSet<long> Invited { get; } = [];
    public List<PartyMemberInfo> Members => Info.MemberInfos!;
    public PartyMemberInfo Leader => Members.Find(member => member.Leader)!;
    public IEnumerable<PartyMemberInfo> Players => Members.Where(member => !MadeUpPeople.Include(member.MemberId));
    public bool IsFull => Members.Count >= GameVariables.Inst.Party.MaxPartySize;

    /// <summary>Whom the game plays makes room for a player.</summary>
    public bool HasRoomForPlayer => Players.Count() < GameVariables.Inst.Party.MaxPartySize;

    /// <summary>When the next of those whom the game plays looks in.</summary>
    public long NextVisit { get; set; }

    public void ForgetReadiness()
    {
        foreach (var member in Members) member.Ready = false;
    }
}
