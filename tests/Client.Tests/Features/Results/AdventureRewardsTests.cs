using System.Numerics;
using Ostrevan.Client.Tests.Server;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Results;

public sealed class AdventureRewardsTests(ServerContentFixture fixture)
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task RewardsFlyToTheirPlacesAndTheAdventureEnds(bool inAHurry)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var ends = 0;
        var adventure = DataManager<AdventureEventData>.Inst!.AllData![0]!;
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_AdventureRewards", new RewardListAdventureRewards.InitData(
            [new ChangeIntAdd("Gem", 1), new ChangeIntAdd("Coin", 5), new ChangeIntAdd("Coin", 7)], adventure,
            new Vector2(-300, 100), () => ends++));
        game.Step(
            () => MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu is RewardListAdventureRewards { IsLoaded: true }, "rewards");
        var menu = (RewardListAdventureRewards)MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu!;
        Assert.Equal(2, menu.Rewards.Rewards.Length);
        game.Step(() =>
        {
            if (inAHurry && menu.InputBlocked) menu.SendBackButtonEvent();
            return !menu.InputBlocked && menu.Rewards.Row.Enabled == inAHurry;
        }, "flight");
        Assert.All(menu.Rewards.Row.Object.GetComponentsInChildren<SimpleListItem>(), item => Assert.Equal(1, item.Alpha));
        Assert.Equal(0, ends);
        menu.SendBackButtonEvent();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        Assert.Equal(1, ends);
        Assert.Empty(game.Errors);
    }

    /// <summary>Keys begin at the button that goes on, though nobody sees it yet.</summary>
    [Fact]
    public async Task EnterHurriesTheRewardsAsAClickDoes()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        game.Step(() => !MenuSystem.AnyMenuSystemInputBlocked, "the end of loading");
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, "PF_Menu_AdventureRewards", new RewardListAdventureRewards.InitData(
            [new ChangeIntAdd("Gem", 1)], DataManager<AdventureEventData>.Inst!.AllData![0]!, default));
        RewardListAdventureRewards? menu = null;
        game.Step(() =>
        {
            menu = MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu as RewardListAdventureRewards;
            return menu is { IsLoaded: true, ShowTitleTransition: FadeMenuTransition { TargetCanvasController.Alpha: > 0 } };
        }, "title");
        Assert.True(menu!.InputBlocked);
        game.Engine.Navigator.SelectFirst();
        Assert.NotNull(game.Engine.Navigator.Current);
        game.Engine.Navigator.Submit();
        Assert.False(menu.InputBlocked);
    }
}
