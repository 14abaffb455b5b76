namespace Ostrevan.Client.Tests.Features.Kingdoms;

public sealed class CrowdedKingdomTests(ServerContentFixture fixture)
{
    const int Members = 30;

    /// <summary>Only what is seen is made: what a menu leaves for the collector tells how much that was.</summary>
    [Theory]
    [InlineData(KingdomMenu.TabType.Overview, 750_000)]
    [InlineData(KingdomMenu.TabType.Roster, 1_250_000)]
    [InlineData(KingdomMenu.TabType.Defense, 750_000)]
    public void AFullKingdomOpensAtOnce(KingdomMenu.TabType tab, int allowedBytes)
    {
        using var bench = new KingdomBench(fixture, Members);
        Assert.Equal(Members, bench.Room.MemberInfos.Count);
        Assert.InRange(Garbage.Of(Visit, allowedBytes), 0, allowedBytes);

        void Visit()
        {
            var menu = bench.Open(tab);
            bench.Frames(30);
            menu.CloseMenu();
            bench.Await<KingdomLandingMenu>();
        }
    }
}
