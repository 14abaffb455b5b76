using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Chests;

public sealed class OpenChestTests(ServerContentFixture fixture)
{
    /// <summary>A new day, or friends who call, may close everything.</summary>
    [Fact]
    public void WhoIsCalledAwayFromAChestSeesTheWorldAgain()
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        var world = ReferenceHandle.Get<Camera>("BaseCamera")!;
        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_OpenChest, new OpenChestData(
            ResourceCache.TypeHash["ChestRegular"], 1, [new ChangeIntAdd("Coin", 5)], "", Tutorials.StepId.Invalid,
            isFromRewardsList: false, onRewardListCloseOverride: null));
        for (var frames = 0; world.Enabled && frames < 60; frames++) bench.Frames(1);
        Assert.False(Assert.IsType<OpenChestMenu>(bench.Primary.CurrentMenu).RewardsShown);

        bench.Primary.BeginPopAllMenus();
        bench.Frames(20);
        Assert.Null(bench.Primary.CurrentMenu);
        Assert.True(world.Enabled);
    }
}
