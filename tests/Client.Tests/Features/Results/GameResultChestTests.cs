using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Features.Results;

public sealed class GameResultChestTests(ServerContentFixture fixture)
{
    [Fact]
    public void WhereNoChestWasWonNothingStandsInItsPlace()
    {
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        bench.Primary.BeginPushChildMenu(
            "PuzzleGame/PF_Menu_GameResults_RewardsDisplay", new RewardListGameResultMenu.InitData([new ChangeIntAdd("Gem", 5)]));
        bench.Frames(20);
        var result = Assert.IsType<RewardListGameResultMenu>(bench.Primary.CurrentMenu);
        Assert.False(result.ChestImage.Image!.Object.ActiveSelf);
    }
}
