using Tabletop;
using static Ostrevan.Client.VaultFilter.FilterOrder;

namespace Ostrevan.Client.Tests.Features.Inventory;

public sealed class VaultFilterTests : IDisposable
{
    readonly Assets.AssetBench bench = new();

    public VaultFilterTests() => Screens.Register(bench.Engine);

    public void Dispose() => bench.Dispose();

    static string Text(string key, params object[] arguments) => LocalizationManager.GetText(key, arguments);

    [Fact]
    public void ListsOfAKindShareOneFilter()
    {
        var minions = VaultFilter.Create(VaultFilter.VaultMode.Minion)!;
        Assert.Same(minions, VaultFilter.Create(InventoryMenu.DisplayModeType.Minion));
        Assert.NotSame(minions, VaultFilter.Create(VaultFilter.VaultMode.Gear));
        Assert.Null(VaultFilter.Create(VaultFilter.VaultMode.Count));
    }

    [Fact]
    public void ElementsCountTheirNoneAndKnowNoOthers()
    {
        var filter = new VaultFilter();
        filter.SetElementActive(ElementType.None, false);
        Assert.Equal(-2, filter.ElementFlags);
        Assert.Equal((false, false, true), (filter.IsElementActive(-1), filter.IsElementActive(5), filter.IsElementActive(4)));
        var mask = 0;
        VaultFilter.SetElementActive(ref mask, ElementType.Fire, true);
        VaultFilter.SetElementActive(ref mask, (ElementType)9, true);
        filter.SetElementFlags(mask);
        Assert.Equal((8, 1, ElementType.Fire), (mask, filter.ElementsActive(out var only), only));
        filter.SetElementActive(ElementType.None, true);
        Assert.Equal((2, ElementType.Count), (filter.ElementsActive(out var several), several));
    }

    [Fact]
    public void TheSummaryNamesWhatIsLetThrough()
    {
        var filter = new VaultFilter();
        Assert.Equal("", filter.GetLocalisedText());
        filter.SearchFilter = "tin";
        filter.SetElementFlags(8 | 1);
        filter.UpgradableOnly = true;
        var elements = Text("[LIST_SEPERATOR_TWO]", ElementType.Fire.Localize(), ElementType.None.Localize());
        Assert.Equal(Text("[FILTER_LIST]",
            Text("[LIST_SEPERATOR]", Text("[LIST_SEPERATOR]", "\"tin\"", elements), Text("[UPGRADABLE_ONLY]"))), filter.GetLocalisedText());
        filter.RarityFilter = 0;
        Assert.Equal(Text("[RARITY_FILTER_NOT_SET]"), filter.GetLocalisedText());
    }

    [Fact]
    public void TheSummaryNamesTheGearThatThePlayerHasChosen()
    {
        var filter = new VaultFilter { ChosenFilterGearType = GearTypeFlag.Weapon | GearTypeFlag.Helm };
        Assert.Equal(Text("[FILTER_LIST]",
            Text("[LIST_SEPERATOR_TWO]", Text("[TASK_GEAR_TYPE_00]"), Text("[TASK_GEAR_TYPE_07]"))), filter.GetLocalisedText());
        // A pressed slot counts instead, and is lit.
        filter.FilterGearType = GearTypeFlag.Ring;
        Assert.Equal("", filter.GetLocalisedText());
        filter = new VaultFilter { ChosenFilterGearType = (GearTypeFlag)((1 << (int)GearType.Count) - 1) };
        Assert.Equal("", filter.GetLocalisedText());
    }

    // Each entry: item, level, rarity; the resource id is its place.
    [Theory]
    [InlineData(NameAscending, "2 1 3 0 4")]
    [InlineData(NameDescending, "0 4 2 1 3")]
    [InlineData(LevelAscending, "4 3 1 0 2")]
    [InlineData(LevelDescending, "2 0 1 3 4")]
    [InlineData(Newest, "4 3 2 1 0")]
    [InlineData(Oldest, "0 1 2 3 4")]
    public void EqualsAreSortedByStrength(VaultFilter.FilterOrder order, string expected)
    {
        var items = DataManager<ItemData>.Inst!.AllData!.OrderBy(item => item.Name().Localize(), StringComparer.CurrentCulture).ToList();
        var first = items[0];
        var last = items[^1];
        ICollectable Create(ItemData item, int level, int rarity, int id) =>
            new ItemDataProgress(id, item.Id, -1, "", rarity, level, 0, null);
        List<ICollectable> collectables = [Create(last, 5, 1, 0), Create(first, 5, 0, 1), Create(first, 9, 0, 2),
            Create(first, 4, 3, 3), Create(last, 1, 0, 4)];
        List<int> shown = [0, 1, 2, 3, 4];
        new VaultFilter { SortOrder = order }.SortData(ref shown, collectables);
        Assert.Equal(expected, string.Join(" ", shown));
    }

    /// <summary>It works at its own level, whoever looks at it.</summary>
    [Fact]
    public void AMinionThatAHeroHoldsBackIsAsFastAsEver()
    {
        var id = DataManager<MinionData>.Inst!.AllData![0].Id;
        List<int> shown = [0, 1];
        new VaultFilter { SortOrder = SpeedDescending }.SortData(ref shown,
        [
            new MinionDataProgress(id, 9, 0, 1, 0, false), new MinionDataProgress(id, 5, 0, 2, 0, false) { ActualLevel = 40 },
        ]);
        Assert.Equal([1, 0], shown);
    }
}
