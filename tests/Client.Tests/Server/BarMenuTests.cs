using Tabletop;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What the system bar has no room for, its menu leads to, as by mouse so by the button of a device.</summary>
public sealed class BarMenuTests(ServerContentFixture fixture)
{
    [Fact]
    public async Task EachWayOfTheMenuIsThereOnceAndLeadsSomewhere()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        (string Way, Type Screen)[] ways =
            [("[WHATS_NEW?]", typeof(NewsMenu)), ("[CHAT_HEADER]", typeof(ChatMenu)), ("[GUIDE_HEADER]", typeof(AdventurersGuideMenu))];
        foreach (var (way, screen) in ways)
        {
            var hub = game.WaitForHub();
            MenuSystem.Get(Primary)!.SendControllerEvent(VyrnMenu.ControllerEvent_Start, hub);
            var menu = game.WaitForMenu<PausePopupMenu>(Popup);
            Assert.Single(menu.Object.GetComponentsInChildren<Label>(), label => label.Text == way.Localize());
            game.Press(way);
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
