using Ostrevan.Client.Tests.Assets;
using Ostrevan.Utility;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Inventory;

public sealed class CollectableCellTests : IDisposable
{
    readonly AssetBench bench = new();
    readonly List<ICollectable> owned = [];

    public CollectableCellTests() => Screens.Register(bench.Engine);

    public void Dispose() => bench.Dispose();

    VaultRowCellView CreateRow()
    {
        var row = bench.Engine.Assets.Hold<Template>(VaultRowCellView.DetailedAddress)!.Instantiate().GetComponent<VaultRowCellView>()!;
        row.DataIndex = 0;
        return row;
    }

    ICollectable Own(GearType type, int level = 3)
    {
        var item = Array.Find(DataManager<ItemData>.Inst!.AllData!, item => item.Type == type)!;
        owned.Add(new ItemDataProgress(
            owned.Count + 1, item.Id, (int)ElementType.Fire, "", (int)RarityType.Rare, level, CollectableUtility.FlagTypes.New, null));
        return owned[^1];
    }

    [Fact]
    public void ARowShowsWhatStandsAtItsPlacesAndClearsTheRest()
    {
        Own(GearType.Helm);
        var row = CreateRow();
        row.SetData(i => owned.ElementAtOrDefault(i), () => null, CollectableVaultMode.Equip);
        var full = row.Cells[0];
        var empty = row.Cells[1];
        Assert.Equal((1L, 0L), (full.CollectableResourceId, empty.CollectableResourceId));
        Assert.Equal((true, false), (full.CollectableButton.Interactable, empty.CollectableButton.Interactable));
        Assert.Equal((1f, 0f), (full.CollectableButton.IconItem!.Alpha, empty.CollectableButton.IconItem!.Alpha));
        Assert.True(full.CollectableButton.NewIcon!.ActiveSelf);
        Assert.Equal((true, false), (full.NameGroup!.ActiveSelf, empty.NameGroup!.ActiveSelf));

        owned.Clear();
        row.RefreshCellView();
        Assert.Equal(0, full.CollectableResourceId);
        Assert.False(full.CollectableButton.NewIcon.ActiveSelf);
    }

    [Fact]
    public void OnlyWhatStaysInItsPlaceFallsToDust()
    {
        Own(GearType.Helm);
        Own(GearType.Boots);
        var row = CreateRow();
        row.Cells[0].QueryShouldDissolve = _ => true;
        row.SetData(i => owned.ElementAtOrDefault(i), () => null, CollectableVaultMode.Equip);
        Assert.Equal(0, Dust());
        row.RefreshCellView();
        for (var i = 0; i < 10; i++) bench.Engine.Frame(0.03f);
        Assert.InRange(Dust(), 0.3f, 0.9f);
        owned.RemoveAt(0);
        row.RefreshCellView();
        Assert.Equal(0, Dust());

        float Dust() => row.Cells[0].CollectableButton.DissolveEffects[0].EffectFactor;
    }

    [Theory]
    [InlineData(CollectableVaultMode.Equip, false, false, "Equip")]
    [InlineData(CollectableVaultMode.Equip, true, true, "Equipped")]
    [InlineData(CollectableVaultMode.View, false, false, "Info")]
    [InlineData(CollectableVaultMode.View, false, true, "Count")]
    [InlineData(CollectableVaultMode.Mission, true, true, "Mission")]
    public void TheModeDecidesWhatCanBeDone(CollectableVaultMode mode, bool isEquipped, bool inAnyLoadout, string shown)
    {
        var displays = new[] { "Info", "Equip", "Equipped", "Count", "Mission" }.Select(name => new SceneObject(name)).ToArray();
        displays.SetActive(false);
        var button = new VaultCollectableButton
        {
            SelectedIndicator = new SceneObject("Selected"), InfoDisplay = displays[0], EquipDisplay = displays[1],
            EquippedDisplay = displays[2], LoadoutCountDisplay = displays[3], MissionDisplay = displays[4],
        };
        button.SetSecondaryData(isEquipped, inAnyLoadout, mode);
        Assert.Equal([shown], displays.Where(display => display.ActiveSelf).Select(display => display.Name));
    }

    [Theory]
    [InlineData(3, "[UNLOCKS_AT_LEVEL_N]", 0.5f)]
    [InlineData(4, "[EQUIP_SPELL]", 0.6f)]
    public void ASpellSlotOpensWithItsLevel(int heroLevel, string label, float alpha)
    {
        var button = CreateRow().Cells[0].CollectableButton;
        button.SetData(spellEquipIndex: 2, heroLevel, "", 1);
        Assert.Equal(label.Localize(4), button.EquipSlotLabel!.Text);
        Assert.Equal(alpha, button.IconItem!.Alpha);
    }

    [Fact]
    public void ASpellInThePlaceOfGearDoesNotKeepTheNameOfItsStat()
    {
        var button = CreateRow().Cells[0].CollectableButton;
        button.SetData(Own(GearType.Helm));
        Assert.Equal("[STAT_ARMOR_HEADER]".Localize(), button.GearStatNameLabel!.Text);
        button.SetData(new SpellDataProgress(200007, 5, 0, 0, 0, 0, 0));
        Assert.Equal((true, ""), (button.GearStatGroup!.ActiveSelf, button.GearStatNameLabel.Text));
    }

    /// <summary>They have no number to stand beside their picture.</summary>
    [Fact]
    public void AMinionTellsItsElement()
    {
        var button = CreateRow().Cells[0].CollectableButton;
        var minion = DataManager<MinionData>.Inst!.AllData![0];
        button.SetData(new MinionDataProgress(minion.Id, 5, 0, 1, 0, false));
        Assert.Equal((true, minion.Element.Localize()), (button.LabelElement!.Object.ActiveSelf, button.LabelElement.Text));
    }

    [Fact]
    public void AnIconKeepsItsDistanceFromEachEdge()
    {
        var button = CreateRow().Cells[0].CollectableButton;
        button.GearLeftRightTopBottomOffset = new(10, -20, -30, 40);
        button.SetData(Own(GearType.Ring));
        var place = button.IconItem!.Rectangle!;
        Assert.Equal((new System.Numerics.Vector2(10, 40), new System.Numerics.Vector2(-20, -30)), (place.OffsetMin, place.OffsetMax));
    }
}
