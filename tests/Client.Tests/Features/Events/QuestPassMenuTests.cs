namespace Ostrevan.Client.Tests.Features.Events;

public sealed class QuestPassMenuTests(ServerContentFixture fixture)
{
    [Fact]
    public void EachKindOfTasksBeginsWithItsFirst()
    {
        using var bench = new ListBench(fixture, AssetAddressConstants.Menu_QuestPass, _ => []);
        var panel = ((QuestPassMenu)bench.Menu).TaskPanel;
        var list = panel.Scroller.View;
        list.Position = list.ScrollLength;
        panel.TaskTypeToggles[(int)QuestPassTaskPanel.TaskTypeMode.WeeklyTasks].MetroTile.Toggle!.IsOn = true;
        bench.Frames(3);
        Assert.Equal((0, true), (list.Position, list.ScrollLength > 0));
    }
}
