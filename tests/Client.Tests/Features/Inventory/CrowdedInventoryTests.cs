/*
 * Puts three thousand pieces of gear or spells into the inventory and checks that its list copes:
 * scrolling makes next to no garbage, the view button shows the current view, and the keyboard
 * returns to the piece it left. Each test makes its own HubBench, on which Open adds the pieces,
 * pushes the menu and hands back its vault list. The list takes its data over several frames, so
 * Fill has to run before the cells are read or measured.
 */
using Ostrevan.Client.Tests.Features.Hub.Menu;
using Ostrevan.Client.Tests.Server;
using Tabletop;
using static Ostrevan.Client.InventoryCollectableList;
using static Ostrevan.Client.InventoryMenu;

namespace Ostrevan.Client.Tests.Features.Inventory;

public sealed class CrowdedInventoryTests(ServerContentFixture fixture)
{
    /// <summary>
    /// The budget is for the whole scroll, 400 frames at 150 bytes or 60,000 bytes together, so a
    /// costly frame can be offset by cheap ones.
    /// </summary>
    const int Pieces = 3000, Frames = 400, AllowedBytes = 150 * Frames;

    /// <summary>What has been seen before costs nothing: no picture is fetched anew, no text put together.</summary>
    [Theory]
    [InlineData(DisplayModeType.Gear, ViewType.Compact)]
    [InlineData(DisplayModeType.Gear, ViewType.DetailedNames)]
    [InlineData(DisplayModeType.Spell, ViewType.DetailedNames)]
    public void ThousandsOfPiecesScrollWithoutGarbage(DisplayModeType kind, ViewType view)
    {
        using var hub = new HubBench(fixture);
        // Cycling starts from whichever view is on, so the test does not depend on the one the
        // menu opens with.
        var vault = Open(hub, kind);
        while (View != view) vault.ButtonCycleViewType();
        Fill(hub, vault);
        Assert.True(vault.Collectables.Count >= Pieces);

        // This pass goes unmeasured, so that what it loads is already there when the second one
        // covers the same 400 * 45 = 18,000 units from the top.
        Scroll();
        Assert.InRange(Garbage.Of(Scroll, AllowedBytes), 0, AllowedBytes);

        void Scroll()
        {
            vault.Scroller.Position = 0;
            for (var i = 0; i < Frames; i++)
            {
                vault.Scroller.Position += 45;
                hub.Frames(1);
            }
        }
    }

    [Fact]
    public void TheButtonForTheViewShowsWhichOneIsOn()
    {
        using var hub = new HubBench(fixture);
        var button = Open(hub).ViewModeToggle!;
        for (var press = 0; press < (int)ViewType.Count; press++)
        {
            button.OnSubmit();
            hub.Frames(30);
            var icon = View switch { ViewType.Compact => "tiles", ViewType.Detailed => "lines", _ => "rows" };
            Assert.Contains(
                $"SA_MenuIcons[{icon}]", button.Object.GetComponentsInChildren<Image>().Select(image => image.OverrideSprite?.Name));
        }
    }

    [Fact]
    public void KeysComeBackToThePieceThatTheyLeft()
    {
        using var hub = new HubBench(fixture);
        var vault = Open(hub);
        vault.Scroller.Position = 20_000;
        hub.Frames(10);
        Press(Key.Down);
        // The very Button object is kept, since the last assertion compares by reference: another
        // cell showing the same piece would not do.
        var piece = ((VaultRowCellView)vault.Scroller.ActiveCells[3]).Cells[1].CollectableButton.Button!;
        piece.Select();
        Press(Key.Enter);
        var compare = Assert.IsType<CollectableCompareMenu>(MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu);
        Assert.Same(compare.SelectedPanel.ButtonEquip!.Button, hub.Engine.Navigator.Current);
        Press(Key.Escape);
        Assert.IsType<InventoryMenu>(MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu);
        Assert.Same(piece, hub.Engine.Navigator.Current);

        // Down and up get a frame each. Fill follows because a key can open or close a menu, after
        // which the list may be taking its data again.
        void Press(Key key)
        {
            foreach (var kind in new[] { DeviceEventKind.KeyDown, DeviceEventKind.KeyUp })
            {
                hub.Engine.Devices.Post(new DeviceEvent(kind, 0, (int)key));
                hub.Frames(1);
            }
            Fill(hub, vault);
        }
    }

    static InventoryCollectableList Open(HubBench hub, DisplayModeType kind = DisplayModeType.Gear)
    {
        hub.Member.ApplyChangeSet(
            ChangeSet.Of(0, [.. Enumerable.Range(0, Pieces).Select<int, ResourceChange>(kind == DisplayModeType.Gear ? Item : Spell)]));
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "Inventory/PF_Menu_Inventory", new InitData(kind, 0));
        hub.Frames(60);
        var vault = Assert.IsType<InventoryMenu>(MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu).VaultList;
        Fill(hub, vault);
        return vault;
    }

    /// <summary>A slow computer takes more frames for so many pieces.</summary>
    static void Fill(HubBench hub, InventoryCollectableList vault)
    {
        // Patience is asked before each frame, so a list that never finishes fails the test
        // instead of hanging it.
        for (var patience = new Patience(); vault.SettingData; hub.Frames(1)) Assert.False(patience.IsOver());
        hub.Frames(60);
    }

    /// <summary>
    /// The number alone decides everything, so each run gets the same pieces. Number 52, for
    /// instance, has level 1 + 52 % 50 = 3 and resource id 50,000,052. The two lowest rarities get
    /// -1, no element.
    /// </summary>
    static ResourceChange Item(int number)
    {
        var items = DataManager<ItemData>.Inst!.AllData!;
        var rarity = number % (int)RarityType.Count;
        return new ChangeObjectAdd("Item",
        [
            new ChangeIntSet("ItemId", items[number * 7 % items.Length].Id), new ChangeIntSet("Level", 1 + number % 50),
            new ChangeIntSet("CurrentRarity", rarity), new ChangeIntSet("Element", rarity < 2 ? -1 : number % (int)ElementType.Count),
        ]) { ResourceId = 50_000_000 + number };
    }

    static ResourceChange Spell(int number)
    {
        // Those of other classes are not listed.
        var spells = DataManager<SpellData>.Inst!.AllData!.Where(spell =>
            spell is { IsUltimateSpell: false, Profession: ProfessionType.None }).ToArray();
        return new ChangeObjectAdd("Spell",
            [new ChangeIntSet("SpellId", spells[number % spells.Length].Id), new ChangeIntSet("Level", 1 + number % 50),
                new ChangeIntSet("CurrentRarity", number % (int)RarityType.Count)]) { ResourceId = 50_000_000 + number };
    }
}
