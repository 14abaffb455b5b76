using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Battles;

public sealed class ChestStarsTests(ServerContentFixture fixture) : IDisposable
{
    readonly MenuBench bench = new(SampleAccounts.CreateMember(fixture.Content));

    public void Dispose() => bench.Dispose();

    [Theory]
    [InlineData(-1, "", false, 0)]
    [InlineData(0, "", false, 0)]
    [InlineData(0, "SA_Resources[cheststory]", true, 0)]
    [InlineData(2.5f, "", true, 2.5f)]
    [InlineData(99, "", true, 5)]
    public void TheMeterIsSeenWhenThereIsSomethingToWin(float stars, string storyChest, bool isSeen, float shown)
    {
        var meter = Create();
        meter.SetChestStars(stars, storyChest);
        Assert.Equal((isSeen ? 1 : 0, shown), (meter.GetComponent<CanvasGroup>()!.Alpha, meter.ShownStars));
        meter.Object.Destroy();
    }

    [Fact]
    public void StarsOnlyGrowAndCountOnceForEachWhoFell()
    {
        var meter = Create();
        meter.SetChestStars(1.5f, "");
        foreach (var (from, total, expected) in new[] { (7, 2f, 2f), (7, 4f, 2f), (8, 1f, 2f), (9, 3.25f, 3.25f) })
        {
            meter.BeginUpdateChestStars(from, total, "");
            bench.Frames(16);
            Assert.Equal((expected, expected), (meter.CurrentTotalChestStars, meter.ShownStars));
        }
        meter.Object.Destroy();
    }

    static ChestStars Create()
    {
        var meter = new PuzzleBattleUI { Cast = _ => { }, Board = new RectTransform(), EndTurnButton = Kit.Button("") }.ChestStars;
        meter.Build().Awaken();
        return meter;
    }
}
