namespace Ostrevan;

public static partial class Requests
{
    // Duels against the heroes of other players. A tourney offers a few of them, each named by its place.

    public static readonly Request<ValueTuple, ChangeSet> StartQuickDuel = new("StartQuickBattle", MovesPlayer: true);
    public static readonly Request<ValueTuple, (ChangeSet Price, Opponent Opponent)> RefreshOpponent = new("RefreshOpponent");
    public static readonly Request<int, ChangeSet> StartTourneyDuel = new("StartTourneyBattle", MovesPlayer: true);
    public static readonly Request<long, ChangeSet> StartRematch = new("StartTourneyRematchBattle", MovesPlayer: true);

    /// <summary>The player stays, though the request is sent as one that may lead elsewhere.</summary>
    public static readonly Request<long, Opponent> GetRematchOpponent = new("GetOpponentForRematch", MovesPlayer: true);
    public static readonly Request<ValueTuple, ChangeSet> CollectTourneyRewards = new("ClaimTourneyTierRewards");
    public static readonly Request<int, (TourneyRoomInfo Room, int Index)> ChooseOpponent = new("ChooseTourneyOpponent");
}
