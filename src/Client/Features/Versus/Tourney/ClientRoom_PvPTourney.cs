namespace Ostrevan.Client;

/// <summary>A tourney that the player has joined.</summary>
public sealed class ClientRoom_PvPTourney : ClientRoom_PvP
{
    public ClientRoom_PvPTourney(Client client, long roomId, Blob? joinData, Blob refreshData) :
        base(client, roomId, refreshData.UnpackObject<TourneyRoomInfo>())
    {
        if (joinData != null) Apply(joinData.UnpackObject<ChangeSet>());
        TierPointsRequired = ResourceUtility.GetTourneyRewardTierPointsRequiredForLeague(NetTourneyRoomInfo.TierRewards);
    }

    public override int RoomType => (int)Ostrevan.RoomType.PvPTourney;
    public TourneyRoomInfo NetTourneyRoomInfo => (TourneyRoomInfo)NetRoomInfo;

    /// <summary>Of each reward in the player's league.</summary>
    public int[] TierPointsRequired { get; }

    /// <summary>What opponents are worth was reckoned for what the hero wore then.</summary>
    /// <returns>None while it still holds.</returns>
    public SyncInfo<TourneyRoomInfo>? Do_DescribeAnew(Member member)
    {
        var info = NetTourneyRoomInfo;
        if (Array.TrueForAll(info.PossibleOpponents, opponent => opponent.GetPointValue(member) == opponent.PointValue)) return null;
        return Request(Requests.GetTourney, info.TourneyData!.TourneyId, room =>
        {
            NetRoomInfo = room;
            return room;
        });
    }

    public SyncInfo<List<ResourceChange>> Do_PvPTourneyBattleInstanceStart(int opponentIndex) =>
        Change(Requests.StartTourneyDuel, opponentIndex);

    public SyncInfo<List<ResourceChange>> Do_PvPTourneyBattleRematchInstanceStart(long opponentMemberId) =>
        Change(Requests.StartRematch, opponentMemberId);

    public SyncInfo<Opponent> Get_OpponentDataForRematch(long opponentMemberId) =>
        Request(Requests.GetRematchOpponent, opponentMemberId);

    public SyncInfo<List<ResourceChange>> Do_CollectTourneyTierRewards() => Change(Requests.CollectTourneyRewards);

    /// <summary>The result names the place that the server has noted.</summary>
    public SyncInfo<(Opponent Opponent, int Index)> Do_ChooseOpponent(int opponentIndex) =>
        Request(Requests.ChooseOpponent, opponentIndex, answer =>
        {
            NetRoomInfo = answer.Room;
            return (answer.Room.CurrentOpponent!, answer.Index);
        });
}
