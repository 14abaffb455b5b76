using System.Numerics;
using Ostrevan.Client.Tests.Server;
using Tabletop;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client.Tests.Presentation.Input;

/// <summary>The whole game with a server, and only one device in the player's hands.</summary>
public sealed class PlayByDeviceTests(ServerContentFixture fixture)
{
    [Theory]
    [InlineData(InputType.Controller)]
    [InlineData(InputType.Touch)]
    public async Task OneDeviceLeadsFromTheTitleIntoEveryScreenAndBack(InputType device)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var player = new DevicePlayer(game, device);
        game.WaitForMenu<EngagementMenu>(Primary);
        player.Settle();
        // The mouse lies in the window from the beginning.
        game.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.PointerMove, -1, 0, Vector2.One));
        game.Engine.Frame(1 / 60f);
        player.Use();
        var hub = game.WaitForMenu<AnchorBase>(Primary);
        player.Settle();

        // The story leads on, not back.
        foreach (var way in Selectable.All.Where(game.Engine.Navigator.CanGoTo)
            .Where(way => way != hub.FavouriteBattleButton.Button).ToArray())
        {
            player.GoTo(way);
            player.Use();
            for (var presses = 0; player.Current != way || !hub.IsOwnersActiveMenu(); presses++)
            {
                Assert.True(presses < 10,
                    $"There is no way back from {way}: {string.Join(", ", MenuSystem.All.Select(system => system.CurrentMenu))}");
                player.GoBack();
            }
        }

        player.GoTo(hub.FavouriteBattleButton.Button);
        player.Use();
        var map = game.WaitForMenu<StoryMapMenu>(Primary);
        player.Settle();
        // Under the loading screen, which has faded by now, there was nothing to go to.
        Assert.Equal(map.ContinueButton, player.Current);
        Assert.Empty(game.Errors);
    }

    /// <summary>Also when nothing else has been pressed on the screen before.</summary>
    [Theory]
    [InlineData(InputType.Controller)]
    [InlineData(InputType.Touch)]
    public async Task FromTheMenuOfTheBarOneComesToTheOpenPageAndBackToItsButton(InputType device)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForHub();
        var player = new DevicePlayer(game, device);
        player.Wake();
        var menuButton = ((SystemBarMenuFull)MenuSystem.Get(MenuSystem.LayerType.Utility)!.CurrentMenu!).Pause.Button;
        player.Press(menuButton);
        var menu = game.WaitForMenu<PausePopupMenu>(Popup);
        player.Press(menu.Object.GetComponentsInChildren<Button>()
            .Single(button => button.Object.GetComponentInChildren<Label>()?.Text == "[COMMUNITY_HEADER]".Localize()));
        var help = game.WaitForMenu<HelpCenterMenu>(Primary);
        Assert.Equal(help.TabButtons[(int)HelpCenterMenu.TabType.Community], player.Current);
        player.GoBack();
        Assert.Equal(menuButton, player.Current);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task APointerGoesAlongWhenTheShouldersTurnToAnotherPage()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var player = OpenHubByGamepad(game);
        MenuSystem.Get(Primary)!.SendControllerEvent("ShowSettings", null);
        var tabs = game.WaitForMenu<SettingsMenu>(Primary).TabButtons;
        player.Settle();
        Assert.Equal(tabs[0], player.Current);
        TurnTo(1);
        // From what is only on that page.
        player.Press(GamepadButton.DPadDown, default);
        Assert.NotEqual(tabs[1], player.Current);
        TurnTo(2);

        void TurnTo(int page)
        {
            player.Press(GamepadButton.RightBumper, default);
            game.Step(() => player.Current == tabs[page], $"the tab of page {page}");
        }
    }

    [Fact]
    public async Task BehindAQuestionNoButtonOfAGamepadOpensAnything()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var player = OpenHubByGamepad(game);
        player.GoBack();
        game.WaitForMenu<MessageDialog>(Overlay);
        player.Press(GamepadButton.Start, default);
        player.Press(GamepadButton.Select, default);
        Assert.IsType<AnchorBase>(MenuSystem.Get(Primary)!.CurrentMenu);
        Assert.Null(MenuSystem.Get(Popup)!.CurrentMenu);
    }

    [Fact]
    public async Task WhoHasNoKeyboardSaysSomethingByItsPicture()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var player = OpenHubByGamepad(game);
        player.Press(GamepadButton.Select, default);
        var chat = game.WaitForMenu<ChatMenu>(Primary);
        player.GoTo(chat.EmojiPanelToggle);
        player.Use();
        game.Step(() => player.Current is { Object.Name: "Emoji" }, "a picture");
        player.Use();
        Assert.Equal(chat.EmojiPanelToggle, player.Current);
        Assert.NotEqual("", chat.ChatMessageInput.Text);
        player.Press(GamepadButton.DPadRight, default);
        player.Use();
        Assert.Equal("", chat.ChatMessageInput.Text);
    }

    static DevicePlayer OpenHubByGamepad(PlayedGame game)
    {
        game.EnterHub();
        game.WaitForHub();
        var player = new DevicePlayer(game, InputType.Controller);
        player.Wake();
        return player;
    }
}
