using Ostrevan.Client.Tests.Server;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Story;

/// <summary>What a season's map shows after a stop that opens ways.</summary>
public sealed class OpenedPlacesTests(ServerContentFixture fixture)
{
    static readonly int[] places = [2, 3, 4];

    static async Task<(PlayedGame, RewardListAdventureNode)> OpenAsync(ServerContentFixture fixture)
    {
        var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_RewardsList_AdventureNode, new RewardListAdventureNode.InitData(
                [new ChangeIntAdd("Coin", 5)], "[STORY]", "[REHEARSAL_NODE_01]", nodeLocatorId: 1, places,
                ["[REHEARSAL_NODE_02]", null, "[REHEARSAL_NODE_03]"]));
        var rewards = game.WaitForMenu<RewardListAdventureNode>(MenuSystem.LayerType.Primary);
        game.Step(() => !rewards.InputBlocked && rewards.RewardCanvasGroup.Alpha == 1, "rewards");
        return (game, rewards);
    }

    static float Distance => ((FramingBody)WorldMapController.Inst!.RewardsCamera!.VirtualCamera.Body!).Distance;

    [Fact]
    public async Task AForkIsToldInOneLook()
    {
        var (game, rewards) = await OpenAsync(fixture);
        await using var _ = game;
        var begin = game.Engine.Clock.Time;
        rewards.SendBackButtonEvent();
        var names = $"{"[REHEARSAL_NODE_02]".Localize()} · {"[REHEARSAL_NODE_03]".Localize()}";
        game.Step(() => rewards.PartCompleteLabel.Text == $"{"[LOCATION_UNLOCKED]".Localize()}: {names}", "the places");
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        Assert.InRange(game.Engine.Clock.Time - begin, 1, 4);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task OnePressEndsTheLookAndLeavesTheCameraAsItWas()
    {
        var (game, rewards) = await OpenAsync(fixture);
        await using var _ = game;
        var distance = Distance;
        rewards.SendBackButtonEvent();
        Assert.NotEqual(distance, Distance);
        rewards.SendBackButtonEvent();
        Assert.Equal(distance, Distance);
        var begin = game.Engine.Clock.Time;
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        Assert.InRange(game.Engine.Clock.Time - begin, 0, 1.2);
        Assert.Empty(game.Errors);
    }
}
