using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class RewardWidgetTests : IDisposable
{
    readonly AssetBench bench = new();

    public RewardWidgetTests() => Screens.Register(bench.Engine);

    public void Dispose() => bench.Dispose();

    [Fact]
    public void EverythingThatCanBeOwnedHasAPicture()
    {
        var missing = new List<string>();
        foreach (var (hash, name) in ResourceCache.HashType.Where(type => LocalizedTypes.Contains(type.Value.ToUpperInvariant())))
            foreach (var large in new[] { false, true })
                Check(name, RewardUtility.GetResourceIconAddress(hash, useLargeIcon: large, allowHugeIcon: large));
        for (var rarity = 0; rarity < (int)RarityType.Count; rarity++)
        {
            foreach (var item in DataManager<ItemData>.Inst!.AllData!)
                Check(item.FileBase!, AssetAddressUtility.ItemIcon(item.FileBase, item.Type, (RarityType)rarity, out _));
            Check($"rarity {rarity}", AssetAddressUtility.ResourceBackground(rarity, small: true));
            Check($"rarity {rarity}", AssetAddressUtility.ResourceRarityFrame(rarity));
        }
        foreach (var chest in new[] { "ChestRegular", "ChestStory" })
            for (var tier = 0; tier < 5; tier++)
            {
                Check($"{chest} {tier}", RewardUtility.GetResourceIconAddress(ResourceCache.TypeHash[chest], tier, useLargeIcon: true));
                Check($"{chest} {tier}, open", RewardUtility.GetOpenChestIconAddress(ResourceCache.TypeHash[chest], tier));
            }
        foreach (var spell in DataManager<SpellData>.Inst!.AllData!) Check($"spell {spell.Id}", spell.IconAddress());
        foreach (var minion in DataManager<MinionData>.Inst!.AllData!) Check(minion.FileBase!, minion.IconAddress());
        Assert.True(missing.Count == 0, string.Join("\n", missing));

        void Check(string name, string address)
        {
            if (!bench.Engine.Assets.Exists<Sprite>(address)) missing.Add($"{name}: {address}");
        }
    }

    /// <summary>What has a name for players.</summary>
    HashSet<string> LocalizedTypes => [.. bench.Engine.Content.ReadText("Localization/Tarnwyrd_Core_enUS.json")!
        .Split('\n').Select(line => line.Split('"').ElementAtOrDefault(1) ?? "")
        .Where(key => key.EndsWith("_NAME]", StringComparison.Ordinal)).Select(key => key[1..^6])];

    [Fact]
    public void ACellSaysWhatAChangeGives()
    {
        var cell = SimpleListItem.Template.Instantiate();
        cell.SetData(new ChangeIntAddEnergy("Energy", 3));
        Assert.NotEqual("", cell.TooltipHelpFileBase);
        cell.SetData(new ChangeIntAdd("Coin", 1));
        Assert.Equal(("", "", ResourceCache.TypeHash["Coin"]), (cell.Label!.Text, cell.TooltipHelpFileBase, cell.Hash));
        Assert.Equal("1,200", cell.GetNumberString(1200).Replace("[X_N]", "1,200"));

        cell.SetData(12345, "nothing");
        Assert.Equal(0, cell.Alpha);
        cell.SetData(new ChangeModifierAdd(new BattleData.BattleMod { StatusEffectBaseId = "strong" }));
        Assert.Equal(1, cell.Alpha);
        cell.SetData(new ChangeIntAdd("Gem", 5), 100);
        Assert.False(cell.SubLabelGroup!.ActiveSelf);
        cell.SetData(new ChangeIntAdd("Gem", 5), 37.5f);
        Assert.True(cell.SubLabelGroup.ActiveSelf);
        Assert.Throws<ArgumentException>(() => cell.SetData(new ChangeNavigate("%ActiveHero%", [])));
    }

    [Fact]
    public void ACellThatIsUsedAgainAsksForNoChoice()
    {
        var cell = SimpleListItem.Template.Instantiate();
        cell.SetData(new ChangeIntAddWithChoice { Value = 1 });
        Assert.True(cell.Notification!.Object.ActiveSelf);
        cell.SetData(new ChangeIntAdd("Coin", 5));
        Assert.False(cell.Notification.Object.ActiveSelf);
    }

    [Fact]
    public void RewardsOfTheSamePictureTakeTurns()
    {
        var cell = SimpleListItem.Template.Instantiate();
        ResourceChange[] changes = [new ChangeIntAdd("Gem", 5), new ChangeIntAdd("Gem", 6), new ChangeIntAdd("Coin", 7)];
        var shown = new HashSet<int>();
        cell.CycleRewards(changes, 0.3f, 0.1f);
        for (var i = 0; i < 40; i++)
        {
            bench.Frames();
            shown.Add(cell.Hash);
        }
        Assert.Equal(2, shown.Count);
        cell.StopCyclingRewards();
        Assert.Equal(1, cell.Alpha);
    }

    [Fact]
    public void AListTellsWhatIsCertainAndWhatIsPossible()
    {
        var list = ResourceList.Create();
        list.SetResources([new ChangeIntAdd("Coin", 1), new ChangeIntAdd("Gem", 2), new ChangeIntAdd("Ore", 3)],
            [new ResourceList.SubEntry(new ChangeIntAdd("Food", 4), 25)]);
        Assert.Equal(5, list.GetNumberOfCells(list.Scroller!));
        Assert.Null(list.GetResourceAtIndex(3));
        Assert.Equal(4, ((ChangeIntAdd)list.GetResourceAtIndex(4, out _, out _, out var chance)!).Value);
        Assert.Equal(25, chance);
    }

    [Fact]
    public void ARowOfRewardsShowsItself()
    {
        var list = ResourceList.Of(new ChangeIntAdd("Coin", 5), new ChangeIntAdd("Gem", 2));
        new SceneObject("Screen", new RectTransform()) { new Canvas(), list.Object }.Awaken();
        list.Rectangle!.SetSize(new(800, 172));
        bench.Frames(8);
        Assert.Equal(ResourceCache.TypeHash["Gem"], list.GetCellViewAtDataIndex(1)!.Hash);
        Assert.True(list.GetCellViewAtDataIndex(1)!.Icon.IsMainImageOverriden());
    }

    [Theory]
    [InlineData(5, 0.5f, 3)]
    [InlineData(1, 0.5f, 0)]
    [InlineData(1, 1, 1)]
    public void MarksLightUpAsTheBarReachesThem(int count, float value, int expected)
    {
        var bar = PippedProgressBar.Create("bar_brass", count, 4000);
        bar.Object.Awaken();
        bar.Initialise(value, 1);
        var lit = bar.PipParentTransform!.Children.Count(mark => mark.Object.ActiveSelf) - count;
        Assert.Equal(expected, lit);
    }
}
