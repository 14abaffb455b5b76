using Ostrevan.Client.Tests.Features.Hub.Menu;
using static Ostrevan.Client.InventoryCollectableList;
using static Ostrevan.Client.InventoryMenu;

namespace Ostrevan.Client.Tests.Features.Inventory;

public sealed class CrowdedInventoryTests(ServerContentFixture fixture)
{
    const int Pieces = 3000, Frames = 400, AllowedBytes = 150 * Frames;

    /// <summary>What has been seen before costs nothing: no picture is fetched anew, no text put together.</summary>
    [Theory]
    [InlineData(ViewType.Compact)]
    [InlineData(ViewType.DetailedNames)]
    public void ThousandsOfPiecesScrollWithoutGarbage(ViewType view)
    {
        using var hub = new HubBench(fixture);
        hub.Member.ApplyChangeSet(ChangeSet.Of(0, [.. Enumerable.Range(0, Pieces).Select(Piece)]));
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "Inventory/PF_Menu_Inventory", new InitData(DisplayModeType.Gear, 0, ""));
        hub.Frames(60);
        var vault = Assert.IsType<InventoryMenu>(MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu).VaultList;
        while (View != view) vault.ButtonCycleViewType();
        hub.Frames(30);
        Assert.True(vault.Collectables.Count >= Pieces);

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

    static ResourceChange Piece(int number)
    {
        var (items, rarity) = (DataManager<ItemData>.Inst!.AllData!, number % (int)RarityType.Count);
        return new ChangeObjectAdd("Item",
        [
            new ChangeIntSet("ItemId", items[number * 7 % items.Length].Id), new ChangeIntSet("Level", 1 + number % 50),
            new ChangeIntSet("CurrentRarity", rarity), new ChangeIntSet("Element", rarity < 2 ? -1 : number % (int)ElementType.Count),
        ]) { ResourceId = 50_000_000 + number };
    }
}
