namespace Ostrevan.Client.Tests.Server;

public sealed class DuelGearTests(ServerContentFixture fixture)
{
    [Fact]
    public async Task AFightThatAllowsOneElementFiltersTheGearUntilThePlayerIsBack()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        var filter = VaultFilter.Create(InventoryMenu.DisplayModeType.Gear)!;
        var before = filter.ElementFlags;
        var onlyFire = 0;
        VaultFilter.SetElementActive(ref onlyFire, ElementType.Fire, active: true);

        MenuSystem.Get(MenuSystem.LayerType.Primary)!.BeginPushChildMenu(
            "Inventory/PF_Menu_Inventory_PopOver", new InventoryMenu.InitData(InventoryMenu.DisplayModeType.Gear, onlyFire));
        var inventory = game.WaitForMenu<InventoryMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal((1, ElementType.Fire), (filter.ElementsActive(out var element), element));

        inventory.CloseMenu();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        Assert.Equal(before, filter.ElementFlags);
        Assert.Empty(game.Errors);
    }
}
