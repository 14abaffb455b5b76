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
        PlatformManager.Inst.InitialiseNotifications(
            GameManager.HandlePushNotificationClicked, GameManager.HandlePushNotificationsReceived);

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

    [Fact]
    public async Task TheServerLearnsWhereThePlayerHearsOfTheGame()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.WaitForMenu<EngagementMenu>(MenuSystem.LayerType.Primary);
        var platform = new Notifications();
        PlatformManager.Inst!.Services = PlatformManager.Inst.Services with { Notifications = platform };
        StructureController.RestartGame();
        game.Engine.Frame(0);
        game.WaitForMenu<EngagementMenu>(MenuSystem.LayerType.Primary);
        platform.Register("its own fcm");
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        Assert.Empty(game.Errors);
        platform.Register("pigeons");
        Assert.Contains("Unknown push provider: pigeons", Assert.Single(game.Errors));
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
        public event Action<string, string>? Registered;
        public List<PushNotificationData> Scheduled { get; } = [];
        public void Schedule(PushNotificationData notification) => Scheduled.Add(notification);
        public void Register(string provider) => Registered?.Invoke(provider, "address");
        public void Cancel(int id) => Scheduled.RemoveAll(notification => notification.Id == id);
        public void CancelAll() => Scheduled.Clear();
    }
}
