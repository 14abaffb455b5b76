namespace Ostrevan.Client;

/// <summary>The prologue, step by step.</summary>
public sealed class ClientRoom_Prologue(Client client, long roomId, Blob refreshData) : ClientRoom(client, roomId)
{
    public const string SYNC_NAME_PROCEED = "Prologue_Proceed";
    public const string SYNC_NAME_SKIP = "Prologue_Skip";

    public PrologueRoomInfo NetRoomInfo { get; } = refreshData.UnpackObject<PrologueRoomInfo>();
    public override int RoomType => (int)Ostrevan.RoomType.Prologue;

    public SyncInfo Do_Progress() => RequestRoomChange(SYNC_NAME_PROCEED, Do_Generic_Callback);

    public SyncInfo Do_Skip() => RequestRoomChange(SYNC_NAME_SKIP, Do_Generic_Callback);
}
