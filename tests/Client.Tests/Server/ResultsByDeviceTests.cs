using Ostrevan.Client.Tests.Presentation.Input;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>After a fight one button, pressed again and again, leads past chests and all that was won.</summary>
public sealed class ResultsByDeviceTests(ServerContentFixture fixture)
{
    const int FramesBetweenPresses = 12, MostPresses = 20;

    [Theory]
    [InlineData(InputType.Controller)]
    [InlineData(InputType.Touch)]
    public async Task OneButtonLeadsFromAFightToTheNext(InputType device)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForHub();
        game.Server!.Random.seed(3);
        game.FrameTime = 1 / 20f;
        var battle = BattleOnScreen.BeginStory(game);
        game.Step(() => game.Engine.Events.AcceptsMouse && LoadingScreenUtility.LoadingScreenCount == 0, "the battle's place");
        do battle.MakeStep();
        while (TutorialMenu.TutorialActive);
        var player = new DevicePlayer(game, device);
        player.Wake();
        game.Server.Battles.Find(game.Client.Member!.MemberId)!.Host!.End(isVictory: true);
        game.Step(() => PlayedGame.Screen != battle.Controller, "results");
        List<string> way = [];
        for (var patience = new Patience(); PlayedGame.Screen is not BattleGameController;)
        {
            // While the server works there is nothing to press.
            if (player.Current is { } button) way.Add($"{PlayedGame.Screen?.GetType().Name} {button}");
            Assert.True(way.Count < MostPresses && !patience.IsOver(), string.Join('\n', way));
            player.Touch();
            var frames = 0;
            game.Step(() => ++frames > FramesBetweenPresses, "next press");
        }
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoSteersThePointerAloneKeepsItWhereItIs()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForHub();
        UserPreferences.Settings.ControllerOverrideCursorPositionsEnabled = false;
        new DevicePlayer(game, InputType.Controller).Wake();
        var place = game.Engine.VirtualMouse.ScreenPosition;
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_RewardsDisplay,
            new RewardListData([new ChangeIntAdd("Coin", 5), new ChangeIntAdd("Gem", 1)]));
        var rewards = game.WaitForMenu<RewardListMenu>(MenuSystem.LayerType.Primary);
        game.Step(() =>
        {
            if (rewards.Exists() && !rewards.InputBlocked) rewards.ContinueButton.Click();
            return !rewards.Exists();
        }, "home");
        Assert.Equal(place, game.Engine.VirtualMouse.ScreenPosition);
    }
}
