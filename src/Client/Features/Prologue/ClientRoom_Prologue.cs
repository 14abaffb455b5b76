namespace Ostrevan.Client;

/// <summary>The prologue, step by step.</summary>
public sealed class ClientRoom_Prologue(Client client, long roomId, Blob refreshData) : ClientRoom(client, roomId)
{
    public PrologueRoomInfo NetRoomInfo { get; } = refreshData.UnpackObject<PrologueRoomInfo>();
    public override int RoomType => (int)Ostrevan.RoomType.Prologue;

    public SyncInfo<ValueTuple> Do_Progress() => Request(Requests.ProceedPrologue, default(ValueTuple));

    public SyncInfo<ValueTuple> Do_Skip() => Request(Requests.SkipPrologue, default(ValueTuple));
}
