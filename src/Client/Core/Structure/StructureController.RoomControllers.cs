namespace Ostrevan.Client;

public sealed partial class StructureController
{
    /// <exception cref="NotImplementedException">No screen of this client serves the room.</exception>
    static RoomController CreateController(RoomType roomType) => roomType switch
    {
        RoomType.Login => new LoginRoomController(),
        RoomType.Anchor => new AnchorRoomController(),
        _ => throw new NotImplementedException($"No room controller serves the room {roomType}."),
    };
}
