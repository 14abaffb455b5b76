using Ostrevan.Client.Tests.Assets;
using Tabletop;
using static Reltor.ReltorServerStatus_Status;

namespace Ostrevan.Client.Tests.Features.Dialogs;

public sealed class ServerStatusButtonTests : IDisposable
{
    const string OwnPage = "https://www.ostrevan.example/status";

    readonly IPlatform platformBefore = GameServices.Platform;
    readonly AssetBench bench = new();
    readonly ServerStatusButton button;

    public ServerStatusButtonTests()
    {
        Screens.Register(bench.Engine);
        GameServices.Platform = new DesktopPlatform();
        ServerStatusButton.Build(out button).Awaken();
    }

    public void Dispose()
    {
        GameServices.Platform = platformBefore;
        bench.Dispose();
    }

    [Theory]
    [InlineData("low", StatusType.Ignored, StatusType.Ignored)]
    [InlineData("high", StatusType.Low, StatusType.High, StatusType.Normal)]
    [InlineData(null)]
    public void TheGravestAnnouncementGivesTheSign(string? severity, params StatusType[] types)
    {
        using var client = Announce([.. types.Select(type => new ReltorServerStatus_Status { Type = type })]);
        button.Initialise(client);
        bench.Frames(3);
        Assert.Equal(severity != null, button.Object.ActiveSelf);
        if (severity != null) Assert.Equal($"SA_ServerStatus[server_severity_{severity}]", button.Button.Icon!.OverrideSprite!.Name);

        button.Initialise(null);
        Assert.False(button.Object.ActiveSelf);
    }

    [Theory]
    [InlineData(MessageDialog.Result.Cancel, 0, true)]
    [InlineData(MessageDialog.Result.Accept, 0, false)]
    [InlineData(MessageDialog.Result.Cancel, 1, false)]
    [InlineData(MessageDialog.Result.Cancel, 2, false)]
    public void OnlyMoreAboutALinkedAnnouncementOpensAPage(MessageDialog.Result result, int page, bool opens)
    {
        using var client = Announce([new ReltorServerStatus_Status { Url = OwnPage }, new ReltorServerStatus_Status()]);
        button.Initialise(client);
        button.OnServerMessageClosed(result, page);
        Assert.Equal(opens ? [OwnPage] : [], ((QuietHost)bench.Engine.Host).OpenedLinks);
    }

    static Client Announce(List<ReltorServerStatus_Status> statuses) =>
        new("ws://127.0.0.1:1", "1.2.3", "PC", null, null) { ServerStatus = new ReltorServerStatus { Statuses = statuses } };
}
