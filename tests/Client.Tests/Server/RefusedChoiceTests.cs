/*
 * Checks that the client takes back what the server refuses. IsRefused makes the server forget for
 * a moment who the session belongs to, performs one choice and puts the member back. The tests
 * read the controls of a menu before and after it and expect no difference. Open brings the player
 * to a settled menu first, because controls that are still changing would spoil the comparison.
 */
using Ostrevan.Client.Tests.Monkey;
using Tabletop;
using static Ostrevan.AssetAddressConstants;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What the server has refused is not shown as done, and the player can try again.</summary>
public sealed class RefusedChoiceTests(ServerContentFixture fixture)
{
    /// <summary>
    /// Waited after a menu has opened, so that late changes to its controls are over before they
    /// are read.
    /// </summary>
    const int FramesToSettle = 30;

    /// <summary>
    /// The value is the data a menu is opened with, or null where it is opened without.
    /// </summary>
    static readonly Dictionary<string, VyrnMenu.MenuData?> screens = new()
    {
        [Menu_Settings] = null, [Menu_VIP] = null, [Menu_MinionVault] = null,
        [Menu_PhobiaSettings] = new PhobiaSettingsMenu.InitData(PhobiaType.Arachnophobia),
    };

    [Fact]
    public async Task ASwitchGoesBack()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        MonkeyTests.GiveAccount(game, Beginning.Rich, [.. Lessons.AllBut()]);
        var player = new AttentivePlayer(game);
        foreach (var (address, data) in screens)
        {
            var menu = Open(player, address, data);
            var refusals = 0;
            foreach (var toggle in menu.Object.GetComponentsInChildren<Toggle>())
            {
                // Left out are tabs, the chosen member of a group, which is changed by choosing
                // another one, and what the player could not reach.
                if (toggle is VyrnTabToggle or { Group: not null, IsOn: true } || !game.Engine.Navigator.CanGoTo(toggle)) continue;
                var before = Read(menu);
                // Such a switch did not lead to a refusal, so there is nothing that would have to
                // go back.
                if (!IsRefused(game, player, () => toggle.IsOn = !toggle.IsOn)) continue;
                refusals++;
                Assert.Equal(before, Read(menu));
            }
            // Without this a screen would pass even if none of its switches had been tried against
            // the server.
            Assert.True(refusals > 0, address);
        }
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task TheSupportsCodeStays()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var player = new AttentivePlayer(game);
        Open(player, Menu_AccountSupportCode);
        // Set before the menu is opened for the second time, so the menu that is read and clicked
        // has been opened with the date at 0.
        UserPreferences.Settings.LastSupportIdRegenDate = 0;
        var menu = (SettingsAccountSupportCode)Open(player, Menu_AccountSupportCode);
        var before = Read(menu);
        var code = menu.SupportIdText.Text;
        Assert.True(IsRefused(game, player, menu.RegenButton.Click));
        Assert.Equal(code, menu.SupportIdText.Text);
        Assert.Equal(before, Read(menu));
    }

    [Fact]
    public async Task WhoGetsNoCodeIsBackWhereTheyWere()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var player = new AttentivePlayer(game);
        player.GoHome();
        // Here the opening of the menu itself is refused, and the player must end up in the home
        // menu again.
        Assert.True(IsRefused(game, player, () => BeginPushChildMenu(LayerType.Primary, Menu_AccountSupportCode)));
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        Assert.Empty(game.Errors);
    }

    static VyrnMenu Open(AttentivePlayer player, string address, VyrnMenu.MenuData? data = null)
    {
        player.GoHome();
        VyrnMenu? opened = null;
        BeginPushChildMenu(LayerType.Primary, address, data, menu => opened = menu);
        // The callback sets opened only when the menu exists, so the wait covers loading as well
        // as blocked input.
        player.Step(() => opened is { InputBlocked: false } && AttentivePlayer.IsFree, address);
        player.Wait(FramesToSettle);
        return opened!;
    }

    /// <summary>The server does not know for a moment who asks.</summary>
    /// <returns>Whether it was asked at all.</returns>
    static bool IsRefused(PlayedGame game, AttentivePlayer player, Action choose)
    {
        // Single throws unless exactly one session has a member, so the member must be back before
        // the next call.
        var session = game.Server!.Sessions.Single(session => session.Member != null);
        var account = session.Member;
        // The game tells by itself which offers it has shown.
        player.Step(() => game.Client.GetSyncListCount() == 0);
        // Taken after waiting requests are done and before the choice, so only what the player
        // reads because of the choice counts.
        var heard = player.Read.Count;
        session.Member = null;
        choose();
        // Some frames have to pass first: right after the choice the player may still be free, and
        // the next wait would end at once.
        player.Wait(frames: 5);
        player.Step(() => AttentivePlayer.IsFree);
        session.Member = account;
        return player.Read.Count > heard;
    }

    /// <summary>What can be chosen, and what is.</summary>
    static string[] Read(VyrnMenu menu) => [.. menu.Object.GetComponentsInChildren<Selectable>().Select(control =>
        $"{control} {control.Object.GetComponentInChildren<Label>()?.Text} {control.IsInteractable} {control is Toggle { IsOn: true }}")];
}
