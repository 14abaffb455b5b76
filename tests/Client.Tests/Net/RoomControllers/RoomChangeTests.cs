/*
 * Checks how a room controller moves the player to another room. A change waits for its request,
 * then calls OnRequestRoomChange, whose handler reports the new room through loaded; the new room
 * then opens its base menu and input returns. The tests replace that handler to supply a room,
 * count calls or supply none. The last two cover a client room that is swapped under the same
 * controller and the primary room, which cannot be left as a secondary one.
 */
namespace Ostrevan.Client.Tests.Net.RoomControllers;

public sealed class RoomChangeTests(ServerContentFixture fixture) : IDisposable
{
    readonly RoomBench bench = new(fixture);

    public void Dispose() => bench.Dispose();

    [Fact]
    public void TheNextRoomBeginsWithItsFirstMenuAndInputComesBack()
    {
        PlainRoom? next = null;
        bench.Room.OnRequestRoomChange = (_, _, loaded) =>
        {
            next = bench.AddRoom();
            // The old room is gone two frames before loaded is called, so the rest of the change
            // has to work without it.
            bench.Room.Object.Destroy();
            return MecUtility.DoActionAfterCertainAmountOfFrames(2, () => loaded(next));
        };
        bench.Room.OnRequestRoomChangeEventAndLoadBaseMenu(Change(), (int)RoomType.Anchor);
        // The server has not answered yet, so input is off and the player waits.
        bench.Frames(1);
        Assert.Equal((1, 1), bench.Blocks);

        bench.Server.Reply();
        bench.Frames();
        Assert.Equal(1, next!.BaseMenus);
        Assert.Equal((0, 0), bench.Blocks);
    }

    [Fact]
    public void ARefusedChangeLeavesThePlayerWhereHeIs()
    {
        var asked = 0;
        bench.Room.OnRequestRoomChange = (_, _, _) =>
        {
            asked++;
            return default;
        };
        bench.Room.OnRequestRoomChangeEventAndLoadBaseMenu(Change(), (int)RoomType.Tavern);
        bench.Server.Refuse("The tavern is full.");
        Assert.Equal("The tavern is full.", bench.ReadDialog());
        // Asked stays 0: after a refusal the handler is not called at all.
        Assert.Equal((0, (0, 0)), (asked, bench.Blocks));
    }

    [Fact]
    public void ARoomThatNobodyCanServeIsToldWithInputOn()
    {
        // Passing null to loaded says that no room could be supplied.
        bench.Room.OnRequestRoomChange = (_, _, loaded) => MecUtility.DoActionAfterCertainAmountOfFrames(2, () => loaded(null));
        bench.Room.OnRequestRoomChangeEventAndLoadBaseMenu(Change(), (int)RoomType.Tavern);
        bench.Server.Reply();
        bench.Frames();
        // Input must be back before the dialog is read, or the player could not close it.
        Assert.Equal((0, 0), bench.Blocks);
        Assert.NotEmpty(bench.ReadDialog());
    }

    [Fact]
    public void OnlyARoomOfTheSameTypeCanTakeThePlaceOfAnother()
    {
        var before = bench.NetRoom;
        bench.Room.OnControllerEvent(null, "ReloadRoom", null);
        // Nothing has been replaced yet, so the controller keeps the same client room.
        Assert.Same(before, bench.NetRoom);

        // Replace changes the client's primary room only; the controller takes it over when it
        // hears ReloadRoom.
        Replace(RoomType.Anchor, 2, Blob.Of(new AnchorRoomInfo()));
        bench.Room.OnControllerEvent(null, "ReloadRoom", null);
        Assert.Equal(2, bench.NetRoom.RoomId);

        // The controller is of type Anchor, so a Hero room cannot take its place and the reload
        // throws.
        Replace(RoomType.Hero, 3, new Blob());
        var error = Assert.Throws<InvalidOperationException>(() => bench.Room.OnControllerEvent(null, "ReloadRoom", null));
        Assert.Equal("Should we be handling this room change here?!", error.Message);
    }

    [Fact]
    public void ThePrimaryRoomIsNotLeftLikeASecondaryOne()
    {
        var requests = bench.Server.RequestCount;
        bench.Room.LeaveSecondaryRoom(null);
        Assert.Equal("Cannot leave the primary room through secondary room leave!", bench.ReadDialog());
        // The attempt ends in the dialog and the server is not asked.
        Assert.Equal(requests, bench.Server.RequestCount);
    }

    /// <summary>
    /// Only the request's outcome matters to the change. The target room is given separately, so it
    /// need not match the Friend type here.
    /// </summary>
    SyncInfo Change() => bench.NetRoom.Do_JoinSecondaryRoom(RoomType.Friend);

    /// <summary>
    /// The current primary room is left first, then the new one joins; the true after the type
    /// makes it primary.
    /// </summary>
    void Replace(RoomType type, long id, Blob refresh)
    {
        bench.Server.Send("RoomLeave", Blob.Of((uint)bench.Server.Client.PrimaryRoom!.RoomId));
        bench.Server.Send("RoomJoin", Blob.Of(id, (int)type, true, 5, false, true, refresh));
    }
}
