using Ostrevan.Client.Tests.Server;
using Tabletop;

namespace Ostrevan.Client.Tests.Core;

/// <summary>On a platform that shows messages for the game.</summary>
public sealed class PushNotificationTests(ServerContentFixture fixture)
{
    [Fact]
    public async Task PlayersWhoWishSoAreInvitedBackWhileTheyAreAway()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        var platform = new Notifications();
        PlatformManager.Inst!.Services = PlatformManager.Inst.Services with { Notifications = platform };
        PlatformManager.Inst.InitialiseNotifications(GameManager.HandlePushNotificationClicked);

        SetFocus(game, false);
        Assert.Empty(platform.Scheduled);

        member.ApplyChangeSet(new ChangeSet(member.GetDate()) { Changes = [new ChangeIntSet("Push_Device_Inactivity", 1)] });
        SetFocus(game, true);
        SetFocus(game, false);
        Assert.Equal([2, 3, 4, 5, 6, 7, 8], platform.Scheduled.Select(notification => notification.Id));
        Assert.DoesNotContain(platform.Scheduled, notification => notification.Title.StartsWith('[') || notification.Text.StartsWith('['));

        SetFocus(game, true);
        Assert.Empty(platform.Scheduled);
    }

    static void SetFocus(PlayedGame game, bool hasFocus)
    {
        game.Engine.Devices.Post(new DeviceEvent(hasFocus ? DeviceEventKind.FocusGained : DeviceEventKind.FocusLost));
        game.Engine.Frame(0);
    }

    sealed class Notifications : INotifications
    {
        public event Action<ReceivedNotification>? Clicked { add { } remove { } }
        public event Action<IReadOnlyList<ReceivedNotification>>? Received { add { } remove { } }
        public List<PushNotificationData> Scheduled { get; } = [];
        public void Schedule(PushNotificationData notification) => Scheduled.Add(notification);
        public void CancelAll() => Scheduled.Clear();
    }
}
