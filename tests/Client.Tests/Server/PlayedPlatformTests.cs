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

    [Fact]
    public void APictureIsKeptAndItsNoticeLeadsToIt()
    {
        game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyDown, Code: (int)Key.F12));
        GameNotificationEntry? notice = null;
        game.Step(() => (notice = Find()) != null, "notice");
        Assert.Equal("[SCREENSHOT_SAVED_HEADER]".Localize(), notice!.TitleText.Text);
        notice.ButtonNotificationSelected();
        Assert.Equal(Path.Combine(game.PlayerFolder, "Pictures"), game.OpenedFolder);

        GameNotificationEntry? Find() => game.Engine.Scenes.Roots
            .Select(root => root.GetComponentInChildren<GameNotificationEntry>()).FirstOrDefault(entry => entry.Exists());
    }

    /// <summary>The server knows their accounts.</summary>
    [Fact]
    public void WhomThePlatformBlocksTheServerIsAskedFor()
    {
        game.StopClient();
        var service = new PreferenceStore(Path.Combine(game.PlayerFolder, "services", "player.json"));
        service.Set("Blocked", "somebody");
        service.Flush();
        game.StartClient();
        game.EnterHub();
        var (users, answers) = (UserManager.Inst!, 0);
        users.PlatformBlockedListUpdated += () => answers++;
        users.UpdatePlatformBlockedList();
        game.Step(() => answers == 2, "both lists");
        Assert.Equal(["somebody"], users.BlockedPlatformUserIDs);
    }
}
