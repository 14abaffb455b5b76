using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Features.Chests;

public sealed class ChestActionItemTests(ServerContentFixture fixture)
{
    /// <summary>They covered the names of chests that take two lines, as in Russian.</summary>
    [Fact]
    public void PicturesLeaveALongNameFree()
    {
        var member = SampleAccounts.CreateMember(fixture.Content);
        using var bench = new MenuBench(member);
        var chest = member.Chests.First(chest => member.TryGetChestMission(chest.ResourceId, out _));
        member.TryGetChestMission(chest.ResourceId, out var mission);
        var item = ChestActionItem.Template.Instantiate(bench.Primary.Transform);
        item.SetData(new ChestActionMenu.ActionableChestData(chest, mission), member, _ => { });
        item.MetroTile.TitleText!.Text = "Жестяной сундук";
        bench.Frames();
        var name = item.MetroTile.TitleText.Rectangle!.GetWorldArea();
        foreach (var picture in (TWResourceIcon[])[item.MinionIcon, item.MetroTile.ResourceIcon!])
            Assert.InRange(picture.Rectangle!.GetWorldArea().Y, name.Top, float.MaxValue);
    }
}
