using Tabletop;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class PrizeListTests(ServerContentFixture content)
{
    readonly Engine engine = Start(content);

    [Fact]
    public void TiersStandInRowsOfSeveral()
    {
        var list = CollectableRewardsList.Create(entriesOfRow: 2);
        Show(list.Scroller.Object);
        list.SetData(
            [.. Enumerable.Range(1, 5).Select(tier =>
                new CollectableRewardsList.Data($"{tier}", "", CollectStatusType.Collectable, [new ChangeIntAdd("Coin", tier)]))]);
        Frames();
        Assert.Equal(3, list.GetNumberOfCells(list.Scroller));
        Assert.Equal(["1", "2", "3", "4", "5", null, null], Enumerable.Range(0, 7).Select(tier => list.GetEntry(tier)?.TierLabel.Text));
        Assert.False(((CollectableRewardsListEntryGroup)list.Scroller.GetCellAt(2)!).GetEntryAtIndex(1)!.Object.ActiveSelf);
    }

    [Fact]
    public void AChoiceCanBeChangedAndTakenBack()
    {
        var list = ChangeWithChoiceSelectionList.Create();
        var heard = new List<int>();
        Show(list.Scroller.Object);
        list.SetData(new ChangeWithChoice(0, [new ChangeIntAdd("Coin", 5), new ChangeIntAdd("Gem", 1)]), heard.Add);
        Frames();
        foreach (var (press, chosen) in new[] { (0, 0), (1, 1), (1, -1) })
        {
            ((ChooseCraftingAttributeToggle)list.Scroller.GetCellAt(press)!).Toggle.OnSubmit();
            Assert.Equal((chosen, chosen), (list.ChosenIndex, heard[^1]));
        }
        Assert.Throws<NotSupportedException>(() => list.SetData([]));
    }

    void Show(SceneObject list)
    {
        ((RectTransform)list.Transform).Stretch();
        new SceneObject("Canvas", new RectTransform()) { new Canvas(), list }.Awaken();
    }

    void Frames()
    {
        for (var i = 0; i < 20; i++) engine.Frame(0.1f);
    }

    static Engine Start(ServerContentFixture content)
    {
        content.Content.LoadTables();
        var engine = OneGame.Begin();
        Screens.Register(engine);
        return engine;
    }
}
