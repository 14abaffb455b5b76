using Ostrevan.Client.Tests.Net;

namespace Ostrevan.Client.Tests.Features.Title;

public sealed class LoginRoomControllerTests
{
    readonly FakeServer server;
    readonly LoginRoomController controller = new();

    public LoginRoomControllerTests(ServerContentFixture fixture)
    {
        server = new FakeServer(fixture, loggedIn: false);
        controller.EnterRoom(server.Join<ClientRoom_Login>(RoomType.Login, refresh: Blob.Of(new LoginRoomInfo())));
    }

    [Fact]
    public void DownloadsAreReportedAsTheyGo()
    {
        controller.OnControllerEvent(null, MenuMessages.TellDownloadProgress.Name, ("FULL", 2048, 25, 3));
        var report = server.Requested();
        Assert.Equal(("FULL", 2048, 25, 3), (report.UnpackString(), report.UnpackInt(), report.UnpackInt(), report.UnpackInt()));
    }

    [Theory]
    [InlineData("StartApplyInitialAccountTemplate", "Unknown Account Template data")]
    [InlineData("SendAnalyticsDownloadStarted", "Unknown data")]
    [InlineData("SendAnalyticsDownloadCompleted", "Unknown data")]
    public void DataOfAnotherShapeIsRefused(string message, string start)
    {
        var error = Assert.Throws<ArgumentException>(() => controller.OnControllerEvent(null, message, 5));
        Assert.Equal($"{start} passed through with message {message}: 5", error.Message);
    }
}
