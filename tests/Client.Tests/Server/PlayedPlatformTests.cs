using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What the player's own computer does for the game, with the whole client.</summary>
public sealed class PlayedPlatformTests(ServerContentFixture fixture) : IAsyncLifetime
{
    PlayedGame game = null!;

    public async ValueTask InitializeAsync()
    {
        game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
    }

    public ValueTask DisposeAsync() => game.DisposeAsync();

    /// <summary>What nobody has handed in answers as if there were no game.</summary>
    [Fact]
    public void TheRulesGetEveryServiceFromTheGame()
    {
        var services = typeof(GameServices).GetProperties().Where(service => service.Name != nameof(GameServices.CrashFiles));
        Assert.Empty(services.Where(service => service.GetValue(null)!.GetType().Assembly == typeof(GameServices).Assembly)
            .Select(service => service.Name));
    }

    [Fact]
    public void APictureIsKeptAndItsNoticeLeadsToIt()
    {
        var notice = TakePicture();
        Assert.Equal("[SCREENSHOT_SAVED_HEADER]".Localize(), notice.TitleText.Text);
        notice.ButtonNotificationSelected();
        Assert.Equal(Path.Combine(game.PlayerFolder, "Pictures"), game.OpenedFolder);

        bool? isInNextPicture = null;
        game.PictureTaken = () => isInNextPicture = notice.Object.ActiveInHierarchy;
        game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyUp, Code: (int)Key.F12));
        game.Step(() => !game.Engine.Keys.IsDown(Key.F12), "key up");
        game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyDown, Code: (int)Key.F12));
        game.Step(() => isInNextPicture != null, "next picture");
        Assert.False(isInNextPicture);
        game.Step(() => notice.Object.ActiveInHierarchy, "notice after the picture");
    }

    [Fact]
    public void WhereNothingOpensFoldersThePlayerReadsWhereTheyAre()
    {
        var pictures = Path.Combine(game.PlayerFolder, "Pictures");
        game.OpensFolders = false;
        TakePicture().ButtonNotificationSelected();
        var dialog = game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        Assert.Equal(pictures, dialog.Message.Text);
        dialog.OnButtonConfirm();
        Assert.Equal(pictures, game.Engine.Host.Clipboard);
    }

    GameNotificationEntry TakePicture()
    {
        game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyDown, Code: (int)Key.F12));
        GameNotificationEntry? notice = null;
        game.Step(() => (notice = Find()) != null, "notice");
        return notice!;

        GameNotificationEntry? Find() => game.Engine.Scenes.Roots
            .Select(root => root.GetComponentInChildren<GameNotificationEntry>()).FirstOrDefault(entry => entry.Exists());
    }

    /// <summary>The server knows their accounts, and what they have written goes away.</summary>
    [Fact]
    public void WhomThePlatformBlocksTheServerIsAskedFor()
    {
        game.StopClient();
        var service = new PreferenceStore(Path.Combine(game.PlayerFolder, "cloud", "player.json"));
        service.Set("Blocked", "somebody");
        service.Flush();
        game.StartClient();
        game.EnterHub();
        var users = UserManager.Inst!;
        var answers = 0;
        users.PlatformBlockedListUpdated += () => answers++;
        users.UpdatePlatformBlockedList();
        game.Step(() => answers == 2, "both lists");
        Assert.Equal(["somebody"], users.BlockedPlatformUserIDs);

        const int enemy = 77;
        var blocked = new Dictionary<string, List<long>> { ["somebody"] = [enemy] };
        var letter = new ChangeObjectAdd("Mail", [new ChangeLongSet("MemberId", enemy)]) { ResourceId = 900 };
        var badge = Assert.IsType<SystemBarMenuFull>(
            MenuSystem.Get(MenuSystem.LayerType.Utility)!.CurrentMenu).Mail.Notification.NotificationLabel;
        var count = badge.Text;
        game.Client.Member!.ApplyChangeSet(ChangeSet.Of(0, letter));
        Assert.NotEqual(count, badge.Text);
        users.SetMemberIdsLinkedToPlatformIds(blocked);
        Assert.Equal(count, badge.Text);
        users.SetMemberIdsLinkedToPlatformIds(new Dictionary<string, List<long>>());

        var invitation = MailResource.CreateKingdomInvite("Ours", 5, "Somebody", enemy, Utc.GetDate());
        invitation.ResourceId = 901;
        game.Client.Member!.ApplyChangeSet(ChangeSet.Of(0, invitation));
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_Mail");
        var mails = game.WaitForMenu<MailMenu>(MenuSystem.LayerType.Primary);
        mails.SelectCategory(MailResource.MAIL_TYPE_INVITATIONS);
        Assert.Equal((901, 1), (mails.CurrentMailResourceId, mails.Mails.Items.Count));
        users.SetMemberIdsLinkedToPlatformIds(blocked);
        Assert.Equal((0, 0), (mails.CurrentMailResourceId, mails.Mails.Items.Count));
    }
}
