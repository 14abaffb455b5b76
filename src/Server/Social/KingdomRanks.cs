using static Ostrevan.Kingdom;

namespace Ostrevan.Server.Social;

/// <summary>Raises, lowers and sends away members.</summary>
sealed class KingdomRanks(GameServer server, Member member)
{
    readonly KingdomKeeper kingdom = KingdomKeeper.Of(server, member);

    public (long, int, ChangeSet) Promote(long memberId, int rank) =>
        Move(memberId, rank, +1, rights => rights.MayPromote, KingdomActivityType.Promote);

    public (long, int, ChangeSet) Demote(long memberId, int rank) =>
        Move(memberId, rank, -1, rights => rights.MayDemote, KingdomActivityType.Demote);

    (long, int, ChangeSet) Move(long memberId, int rank, int step, Func<KingdomRights, bool> isAllowed, KingdomActivityType deed)
    {
        var other = Require(memberId, isAllowed);
        if (rank != other.KingdomRank + step) throw new RefusedException("[ERROR_OUT_OF_DATE]");
        kingdom.SetRank(memberId, (KingdomRankType)rank);
        var changes = kingdom.Change(deed, Describe(member, other, rank, other.KingdomRankType),
            rank == (int)KingdomRankType.Leader ? [new ChangeLongSet("LeaderMemberId", memberId)] : []);
        kingdom.Tell(member.MemberId, Requests.RankChanged, (memberId, rank, changes));
        return (memberId, rank, changes);
    }

    /// <summary>To the next one in rank.</summary>
    public (long[], int[], ResourceChange[]) HandOver(long memberId)
    {
        var next = Require(memberId, rights => rights.MayHandOver);
        // A kingdom of players is led by one of them, so the next day would undo it.
        if (MadeUpPeople.Include(memberId)) throw new RefusedException("[ERROR_KINGDOM_LEAD_DECLINED]");
        long[] members = [member.MemberId, memberId];
        int[] ranks = [(int)KingdomRankType.General, (int)KingdomRankType.Leader];
        kingdom.SetRank(memberId, KingdomRankType.Leader);
        NameLeader(kingdom, member, next);
        kingdom.Tell(member.MemberId, Requests.LeadershipTransferred, (members, ranks));
        return (members, ranks, [new ChangeIntSet("KingdomRank", ranks[0])]);
    }

    /// <param name="who">Whoever has chosen; the next one themselves where nobody has.</param>
    public static void NameLeader(KingdomKeeper kingdom, IMemberInfo who, KingdomMemberInfo next) =>
        kingdom.TellChange(exceptFor: 0, kingdom.Change(
            KingdomActivityType.Promote, Describe(who, next, (int)KingdomRankType.Leader, next.KingdomRankType),
            new ChangeLongSet("LeaderMemberId", next.MemberId)));

    public (long, ChangeSet) Kick(long memberId)
    {
        Require(memberId, rights => rights.MayKick);
        return (memberId, new KingdomDoor(server, kingdom).SendAway(memberId, member.MemberId));
    }

    KingdomMemberInfo Require(long memberId, Func<KingdomRights, bool> isAllowed)
    {
        var room = new KingdomRoomInfo { MemberInfos = kingdom.DescribeMembers() };
        var other = KingdomMemberInfo.GetMemberInfoFromMemberId(room.MemberInfos, memberId)
            ?? throw new RefusedException("[ERROR_OUT_OF_DATE]");
        var rights = new KingdomRights(
            member.KingdomRank, other.KingdomRank, memberId == member.MemberId, room.GetHighestMemberRank(),
            room.GetHighestActiveMemberRank(member.GetDate()));
        return isAllowed(rights) ? other : throw new RefusedException("[ERROR_KINGDOM_RANK]");
    }

    /// <summary>For the log.</summary>
    /// <param name="titleForm">0 or 1.</param>
    public static string[] Describe(IMemberInfo who, IMemberInfo whom, int rank, int titleForm) =>
    [
        LocalizationCodesUtility.CreateMemberInformationString(who), LocalizationCodesUtility.CreateMemberInformationString(whom),
        LocalizationCodesUtility.GetKingdomRankName(rank, titleForm == 0 ? "male" : "female"),
    ];
}
