using Tabletop;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What the system bar has no room for, its menu leads to, as by mouse so by the button of a device.</summary>
public sealed class BarMenuTests(ServerContentFixture fixture)
{
    [Fact]
    public async Task EachWayOfTheMenuLeadsSomewhere()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        (Func<BarShortcutRow, BarShortcut> Way, Type Screen)[] ways =
            [(row => row.News, typeof(NewsMenu)), (row => row.Chat, typeof(ChatMenu)), (row => row.Help, typeof(AdventurersGuideMenu))];
        foreach (var (way, screen) in ways)
        {
            var hub = game.WaitForHub();
            MenuSystem.Get(Primary)!.SendControllerEvent(VyrnMenu.ControllerEvent_Start, hub);
            way(game.WaitForMenu<PausePopupMenu>(Popup).Shortcuts).Button.Click();
            game.Step(() => MenuSystem.Get(Primary)!.CurrentMenu?.GetType() == screen, screen.Name);
            game.Step(() => MenuSystem.Get(Popup)!.CurrentMenu == null && !MenuSystem.Get(Primary)!.InputBlocked, "closed menu");
            MenuSystem.Get(Primary)!.CurrentMenu!.SendBackButtonEvent();
        }
        game.WaitForHub();
        Assert.Empty(game.Errors);
    }

    /// <summary>Behind the loading screen it would open unseen, lie over the fight and lead out of it.</summary>
    [Fact]
    public async Task WhoIsOnTheWayToTheNextFightOpensNoMenu()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForHub();
        var battle = BattleOnScreen.BeginStory(game);
        battle.PlayToEnd();
        var results = battle.ReadOn();
        results.OnButtonContinueStory();
        var button = DeviceEventKind.GamepadButtonUp;
        game.Step(() =>
        {
            button = button == DeviceEventKind.GamepadButtonUp ? DeviceEventKind.GamepadButtonDown : DeviceEventKind.GamepadButtonUp;
            game.Engine.Devices.Post(new DeviceEvent(button, 0, (int)GamepadButton.Start));
            Assert.Null(MenuSystem.Get(Popup)!.CurrentMenu);
            return !results.Exists() && !LoadingScreenUtility.IsAnyLoadingScreenActive;
        }, "what comes next");
        Assert.Empty(game.Errors);
    }
}
