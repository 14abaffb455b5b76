using System.Diagnostics;

namespace Ostrevan.Client.Tests.Features.Kingdoms;

public sealed class CrowdedKingdomTests(ServerContentFixture fixture)
{
    const int Members = 30, Allowed = 100;

    /// <summary>The first time also loads textures, and compiles; a busy machine can be slow more than once.</summary>
    [Theory]
    [InlineData(KingdomMenu.TabType.Overview)]
    [InlineData(KingdomMenu.TabType.Roster)]
    [InlineData(KingdomMenu.TabType.Defense)]
    public void AFullKingdomOpensAtOnce(KingdomMenu.TabType tab)
    {
        using var bench = new KingdomBench(fixture, Members);
        Assert.Equal(Members, bench.Room.MemberInfos.Count);
        var fastest = double.MaxValue;
        for (var i = 0; i < 20 && fastest > Allowed; i++)
        {
            var begun = Stopwatch.GetTimestamp();
            var menu = bench.Open(tab);
            fastest = Math.Min(fastest, Stopwatch.GetElapsedTime(begun).TotalMilliseconds);
            bench.Frames(30);
            menu.CloseMenu();
            bench.Await<KingdomLandingMenu>();
        }
        Assert.InRange(fastest, 0, Allowed);
    }
}
