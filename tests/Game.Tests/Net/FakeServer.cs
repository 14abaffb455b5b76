namespace Ostrevan.Game.Tests.Net;

sealed class TestClient(FakeConnection connection) : ReltorClient("ws://127.0.0.1:1", "1.2.3", "PC", socketFactory: connection)
{
    public override ReltorClientRoom CreateRoom(long roomId, int roomType, Blob? joinData, Blob? refreshData) =>
        roomType > 0 ? new TestRoom(this, roomId, roomType) : base.CreateRoom(roomId, roomType, joinData, refreshData);
}

sealed class TestRoom(ReltorClient client, long roomId, int roomType) : ReltorClientRoom(client, roomId)
{
    public override int RoomType => roomType;
}

/// <summary>Speaks the server's part, one message at a time.</summary>
sealed class FakeServer
{
    int lastMessage;

    public FakeServer()
    {
        Client = new TestClient(Connection);
        Client.Update();
        Welcome();
    }

    public FakeConnection Connection { get; } = new();
    public TestClient Client { get; }
    public int Received { get; set; }

    public void Welcome(int received = 0, bool accepted = true)
    {
        Connection.Current.Answer(Blob.Of(accepted, 7, 8L, received));
        Client.Update();
    }

    public void Send(string name, Blob payload, long room = 0, int? id = null)
    {
        Connection.Current.Answer(Blob.Of(id ?? ++lastMessage, Received, room, Crypto.DumbHash(name), payload));
        Client.Update();
    }

    public void Join(long room, int type = 1, bool primary = true) => Send("RoomJoin", Blob.Of(room, type, primary, 5, false, false));

    public void Reply(int request, string error = "", bool changesRoom = false) =>
        Send("SyncResponse", Blob.Of(request, error, changesRoom, 3, Blob.Of(42)));
}
