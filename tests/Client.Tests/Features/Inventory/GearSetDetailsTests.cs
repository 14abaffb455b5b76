using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Features.Inventory;

public sealed class GearSetDetailsTests : IDisposable
{
    const string Set = "Royal";
    const long FirstPiece = 99_000;

    readonly Member member;
    readonly MenuBench bench;

    public GearSetDetailsTests(ServerContentFixture fixture)
    {
        member = SampleAccounts.CreateMember(fixture.Content);
        bench = new MenuBench(member);
        bench.Push(new VyrnMenu());
    }

    public void Dispose() => bench.Dispose();

    /// <summary>The first bonus takes the rarest pieces; the second is still one short.</summary>
    [Fact]
    public void EachBonusTellsWhatItStandsOnAndWhatIsMissing()
    {
        Wear(EquipSlotType.Helm, RarityType.Rare);
        Wear(EquipSlotType.Boots, RarityType.Legendary);
        // Twice the same ring is one piece.
        Wear(EquipSlotType.Ring1, RarityType.Common);
        Wear(EquipSlotType.Ring2, RarityType.Epic);
        var menu = Open();
        Assert.Equal([EquipSlotType.Boots, EquipSlotType.Helm, EquipSlotType.Ring2], Enumerable.Range(0, menu.EquipSlotButtons.Count)
            .Select(slot => (EquipSlotType)slot)
            .Where(slot => menu.EquipSlotButtons[(int)slot]!.ElementGroup.ActiveSelf));
        Assert.False(menu.EquipSlotButtons[(int)EquipSlotType.Ring1]!.IsInteractable());
        Assert.True(menu.EquipSlotButtons[(int)EquipSlotType.Gloves]!.IsInteractable());

        var two = menu.GearSetBonuses[0];
        var four = menu.GearSetBonuses[1];
        Assert.Equal((2, 3), (two.EquipSlotIcons.Count(IsShown), four.EquipSlotIcons.Count(IsShown)));
        Assert.Contains("[N_PIECES]".Localize(2), two.PieceCountLabel.Text);
        Assert.Contains("[N_OF_N_PIECES]".Localize(3, 4), four.PieceCountLabel.Text);
        Assert.Equal(TextUtility.GetColouredRarityName(RarityType.Epic), two.RarityLabel.Text);
    }

    [Fact]
    public void OneCanSeeWhatRarerPiecesWouldGive()
    {
        Wear(EquipSlotType.Helm, RarityType.Epic);
        Wear(EquipSlotType.Boots, RarityType.Epic);
        var bonus = Open().GearSetBonuses[0];
        var real = Read();
        List<string> seen = [];
        for (var i = 0; i < 3; i++)
        {
            bonus.ButtonIncrementEffectRarity();
            seen.Add(Read());
        }
        Assert.Equal(3, seen.Distinct().Count());
        Assert.Equal(real, seen[^1]);

        string Read() => bonus.RarityLabel.Text + bonus.DescriptionLabel.Text;
    }

    [Fact]
    public void TheRarestBonusPromisesNothingRarer()
    {
        Wear(EquipSlotType.Helm, RarityType.Mythic);
        Wear(EquipSlotType.Boots, RarityType.Mythic);
        Assert.Equal([false, true], Open().GearSetBonuses.Take(2).Select(bonus => bonus.NextRarityButton.Interactable));
    }

    /// <summary>What a set gives is told below the slots, which move up for it.</summary>
    [Fact]
    public void TheHeroStandsOnTheSlotsAlsoInASet()
    {
        foreach (var slot in Enumerable.Range(0, (int)EquipSlotType.Count)) Put((EquipSlotType)slot, 0);
        var (without, low) = MeasureFeet();
        Wear(EquipSlotType.Helm, RarityType.Rare);
        Wear(EquipSlotType.Boots, RarityType.Rare);
        var (with, high) = MeasureFeet();
        Assert.True(high > low + 20);
        Assert.Equal(without, with, 1f);

        (float AboveSlots, float Slots) MeasureFeet()
        {
            bench.Primary.BeginPushChildMenu(
                "Inventory/PF_Menu_Inventory", new InventoryMenu.InitData(InventoryMenu.DisplayModeType.Gear, 0));
            bench.Frames(60);
            var loadout = Assert.IsType<InventoryMenu>(bench.Primary.CurrentMenu).LoadoutDisplay;
            var slots = loadout.LoadoutButtons[(int)EquipSlotType.Ring1].Rectangle!
                .GetWorldPositionFromRectTransform(TransformExtensions.RectEdge.TopCenter).Y;
            var feet = loadout.HeroPreview.Rectangle!.GetWorldPositionFromRectTransform(TransformExtensions.RectEdge.BottomCenter).Y;
            return (feet - slots, slots);
        }
    }

    static bool IsShown(TWImage icon) => icon.Object.ActiveSelf;

    GearSetDetailsMenu Open()
    {
        bench.Primary.BeginPushChildMenu("Inventory/PF_Menu_GearSetDetails", new GearSetDetailsMenu.InitData(Set));
        bench.Frames(16);
        return Assert.IsType<GearSetDetailsMenu>(bench.Primary.CurrentMenu);
    }

    void Wear(EquipSlotType slot, RarityType rarity)
    {
        var piece = ItemDataManager.GearSets[Set].First(id => DataManager<ItemData>.Get(id)!.Type == slot.AsGearType());
        member.ApplyChangeSet(ChangeSet.Of(0,
            new ChangeObjectAdd("Item", [new ChangeIntSet("ItemId", piece), new ChangeIntSet("Level", 1),
                new ChangeIntSet("CurrentRarity", (int)rarity), new ChangeIntSet("Element", 2)])
            { ResourceId = FirstPiece + (int)slot }));
        Put(slot, FirstPiece + (int)slot);
    }

    void Put(EquipSlotType slot, long piece)
    {
        var hero = member.GetActiveHero()!;
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(hero.ResourceId, new ChangeNavigate(
            hero.ActiveLoadoutId, new ChangeLongSet(LoadoutResource.EquipSlotTypeToResourceType(slot), piece)))));
    }
}
