namespace Ostrevan.Client;

/// <summary>One opponent, whom the server has chosen.</summary>
public sealed class ClientRoom_PvPQuickBattle(Client client, long roomId, Blob refreshData) : ClientRoom_PvP(client, roomId, refreshData)
{
    /// <summary>The context of this room.</summary>
    public const string CONTEXT_QUICK_BATTLE = "QuickBattle";

    public override int RoomType => (int)Ostrevan.RoomType.PvPQuickBattle;

    public SyncInfo<List<ResourceChange>> Do_PvPQuickBattleInstanceStart() => Change(Requests.StartQuickDuel);

    public SyncInfo<List<ResourceChange>> Do_RefreshOpponent() => Request(Requests.RefreshOpponent, answer =>
    {
        NetRoomInfo.CurrentOpponent = answer.Opponent;
        return Apply(answer.Price);
    });
}
