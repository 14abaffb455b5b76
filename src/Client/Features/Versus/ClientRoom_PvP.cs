namespace Ostrevan.Client;

/// <summary>Duels against the heroes of other players.</summary>
public class ClientRoom_PvP : ClientRoom
{
    public ClientRoom_PvP(Client client, long roomId, Blob refreshData) : this(client, roomId, refreshData.UnpackObject<VersusRoomInfo>())
    {
    }

    protected ClientRoom_PvP(Client client, long roomId, VersusRoomInfo description) : base(client, roomId) => NetRoomInfo = description;

    public VersusRoomInfo NetRoomInfo { get; protected set; }
    public override int RoomType => (int)Ostrevan.RoomType.PvP;
}
