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

    /// <summary>They come back only when they are asked.</summary>
    public HashSet<long> SentAway { get; } = [];
    public List<PartyMemberInfo> Members => Info.MemberInfos!;
    public PartyMemberInfo Leader => Members.Find(member => member.Leader)!;
    public IEnumerable<PartyMemberInfo> Players => Members.Where(member => !MadeUpPeople.Include(member.MemberId));

    /// <summary>Of the furthest player, by whom the enemies go, too.</summary>
    public int Level => Players.Max(player => player.ActiveHeroLevel);

    /// <summary>First those who sit at the table: the others would wait for whoever leads from elsewhere.</summary>
    public IEnumerable<PartyMemberInfo> Heirs => Players.OrderByDescending(player => player.InRoom);
    public bool IsFull => Members.Count >= GameVariables.Inst.Party.MaxPartySize;

    /// <summary>Whom the game plays makes room for a player.</summary>
    public bool HasRoomForPlayer => Players.Count() < GameVariables.Inst.Party.MaxPartySize;

    /// <summary>Why no player can sit down now, whoever it is. None when one can.</summary>
    public string? Refusal => Info.InBattle ? "[ERROR_PARTY_IN_BATTLE]" : HasRoomForPlayer ? null : "[ERROR_PARTY_FULL]";

    /// <summary>Whom the game plays and who would get up for a player. None when there is a free chair.</summary>
    public PartyMemberInfo? Yielding => IsFull ? Members.FindLast(member => MadeUpPeople.Include(member.MemberId)) : null;

    /// <summary>Those who would stay if a player came.</summary>
    public List<PartyMemberInfo> MembersBesideNewcomer => Members.FindAll(member => member != Yielding);

    /// <summary>When the next of those whom the game plays looks in.</summary>
    public long NextVisit { get; set; }

    public void ForgetReadiness()
    {
        foreach (var member in Members) member.Ready = false;
    }
}
