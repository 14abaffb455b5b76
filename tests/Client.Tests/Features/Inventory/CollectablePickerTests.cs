using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;
using static Ostrevan.Utility.CollectableUtility;

namespace Ostrevan.Client.Tests.Features.Inventory;

public sealed class CollectablePickerTests : IDisposable
{
    const long FirstCopy = 99_000;
    const int PerRow = 5;

    readonly Member member;
    readonly MenuBench bench;

    public CollectablePickerTests(ServerContentFixture fixture)
    {
        member = SampleAccounts.CreateMember(fixture.Content);
        Change([.. new[] { "FluxRare", "FluxEpic", "FluxLegendary" }.Select(flux => new ChangeIntSet(flux, 0))]);
        bench = new MenuBench(member);
        bench.Push(new VyrnMenu());
    }

    ItemResource Piece => member.GetItem(member.GetActiveHero()!.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Weapon))!;

    public void Dispose() => bench.Dispose();

    /// <summary>Flux has rows of its own, and no more of it is offered than can go into the piece.</summary>
    [Theory]
    [InlineData(RarityType.Common, 2, 5, 0, 1, "Rare Rare", 2, PerRow)]
    [InlineData(RarityType.Common, 3, 1, 3, 7, "Rare Epic Epic", 3, PerRow)]
    [InlineData(RarityType.Epic, 3, 9, 1, 2, "Epic", 2, PerRow)]
    [InlineData(RarityType.Mythic, 3, 9, 9, 2, "", 1, 0)]
    public void FluxComesFirst(RarityType rarity, int wanted, int rare, int epic, int copies, string offered, int rows, int firstCopyAt)
    {
        Change(new ChangeNavigate(Piece.ResourceId, new ChangeIntSet("CurrentRarity", (int)rarity)), new ChangeIntSet("FluxRare", rare),
            new ChangeIntSet("FluxEpic", epic));
        for (var i = 0; i < copies; i++) AddCopy(i);
        var materials = new PickerMaterials(Piece, member, wanted);
        Assert.Equal(offered, string.Join(' ', materials.FluxTypes.Select(type => type[4..])));
        Assert.Equal((rows, FirstCopy + copies - 1),
            (materials.CountRows(PerRow), materials.GetCollectable(firstCopyAt, PerRow)?.ResourceId));
        Assert.Null(materials.GetCollectable(firstCopyAt - 1, PerRow));
    }

    [Fact]
    public void ExactlyAsManyAsAreNeededCanGoAndWhatIsLockedOnlyAfterAWarning()
    {
        Change(new ChangeIntSet("FluxLegendary", 1));
        for (var i = 0; i < 2; i++) AddCopy(i);
        Change(new ChangeNavigate(FirstCopy, new ChangeIntSet("Flags", FlagTypes.UserLocked)));
        List<(bool, long[], int[])> answers = [];
        bench.Primary.BeginPushChildMenu("PF_Menu_ItemPicker", new CollectablePickerMenu.InitData(
            Piece, 2, (isConfirmed, ids, flux) => answers.Add((isConfirmed, ids, flux)), "[COLLECTABLE_PICKER_HELP_ITEM]"));
        bench.Frames(16);
        var menu = Assert.IsType<CollectablePickerMenu>(bench.Primary.CurrentMenu);
        var choices = menu.Object.GetComponentsInChildren<CollectableItemToggle>();
        Assert.Equal(3, choices.Count);

        foreach (var (at, canConfirm) in new[] { (0, false), (1, true), (2, false), (1, true) })
        {
            ((VyrnToggle)choices[at].Toggle!).OnSubmit();
            Assert.Equal(canConfirm, menu.ConfirmButton.Interactable);
        }
        menu.ConfirmButton.OnSubmit();
        bench.Frames();
        var warning = Assert.IsType<MessageDialog>(bench.Dialogs.CurrentMenu);
        Assert.Equal("[EVOLVE_WARNING_ITEMS_LOCKED]".Localize("\n" + "[COLLECTABLE_NAME_LEVEL]".Localize(Piece.GetName().Localize(), 1)),
            warning.Message.Text);
        warning.OnButtonCancel();
        bench.Frames(16);
        Assert.Empty(answers);

        menu.ConfirmButton.OnSubmit();
        bench.Frames();
        Assert.IsType<MessageDialog>(bench.Dialogs.CurrentMenu).OnButtonConfirm();
        bench.Frames(16);
        var (isConfirmed, ids, flux) = Assert.Single(answers);
        Assert.True(isConfirmed);
        Assert.Equal([FirstCopy], ids);
        Assert.Equal([ResourceCache.TypeHash["FluxLegendary"]], flux);
    }

    void AddCopy(int index) => Change(new ChangeObjectAdd("Item",
    [
        new ChangeIntSet("ItemId", Piece.ItemId), new ChangeIntSet("Level", 1 + index),
        new ChangeIntSet("CurrentRarity", Piece.CurrentRarity), new ChangeIntSet("Element", 0),
    ]) { ResourceId = FirstCopy + index });

    void Change(params ResourceChange[] changes) => member.ApplyChangeSet(ChangeSet.Of(0, changes));
}
