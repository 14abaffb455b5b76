using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class SpellIconTests(ServerContentFixture fixture)
{
    /// <summary>The frame is square, also where there is more room, and so is what is cut to it.</summary>
    [Fact]
    public void ASpellIsCutToItsFrameInAWidePlace()
    {
        const int width = 500, height = 200;
        using var bench = new MenuBench(SampleAccounts.CreateMember(fixture.Content));
        var icon = TWResourceIcon.Create();
        icon.Object.Transform.SetParent(bench.Primary.Transform);
        icon.Rectangle!.SetSize(new(width, height));
        icon.SetCollectableIcon(DataManager<SpellData>.Inst!.AllData![0].Id, (int)RarityType.Rare, (int)ElementType.Fire);
        bench.Frames();
        var cut = bench.Engine.Picture.Interface.Runs.Select(run => run.Style).First(style => style.Mask != null).Clip!.Value;
        Assert.Equal(cut.Height, cut.Width, tolerance: 1);
    }
}
