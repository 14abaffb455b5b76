using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Chests;

public sealed class MinionListEntryTests(ServerContentFixture fixture)
{
    [Fact]
    public void ALongNameStaysClearOfTheLevel()
    {
        var member = SampleAccounts.CreateMember(fixture.Content);
        using var bench = new MenuBench(member);
        var entry = MinionListEntry.Template.Instantiate(bench.Primary.Transform);
        entry.SetData(member.Minions[0].GetProgress(), member.Chests[0]);
        entry.Tile.TitleText!.Text = "Diablotin de marmite";
        bench.Frames();
        var name = entry.Tile.TitleText.Rectangle!.GetWorldArea();
        var level = ((RectTransform)entry.Tile.CostGroup!.Transform).GetWorldArea();
        Assert.False(name.Overlaps(level), $"{name} and {level}");
    }
}
