namespace Ostrevan.Client.Tests.Server;

public sealed class DuelGearTests(ServerContentFixture fixture)
{
    [Fact]
    public async Task AFightThatAllowsOneElementFiltersGearAndSpellsUntilThePlayerIsBack()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        VaultFilter[] filters = [.. new[] { VaultFilter.VaultMode.Gear, VaultFilter.VaultMode.Spell }.Select(VaultFilter.Create)!];
        var before = filters[0].ElementFlags;
        var allowed = 0;
        foreach (var element in new[] { ElementType.Fire, ElementType.None })
            VaultFilter.SetElementActive(ref allowed, element, active: true);

        MenuSystem.Get(MenuSystem.LayerType.Primary)!.BeginPushChildMenu(
            "Inventory/PF_Menu_Inventory_PopOver", new InventoryMenu.InitData(InventoryMenu.DisplayModeType.Gear, allowed));
        var inventory = game.WaitForMenu<InventoryMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal(allowed, filters[0].ElementFlags);
        // The server lets no plain spell into such a fight.
        Assert.Equal((1, ElementType.Fire), (filters[1].ElementsActive(out var only), only));

        inventory.CloseMenu();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        Assert.All(filters, filter => Assert.Equal(before, filter.ElementFlags));
        Assert.Empty(game.Errors);
    }

    /// <summary>At midnight, or after a lost connection, no screen is closed as usual.</summary>
    [Fact]
    public async Task WhereTheGameBeginsAnewPlayersFindTheirOwnFilters()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        const int own = 6, allowed = 4;
        VaultFilter[] filters = [.. new[] { VaultFilter.VaultMode.Gear, VaultFilter.VaultMode.Minion }.Select(VaultFilter.Create)!];
        foreach (var filter in filters) filter.SetElementFlags(own);
        var menus = MenuSystem.Get(MenuSystem.LayerType.Primary)!;
        menus.BeginPushChildMenu(
            "Inventory/PF_Menu_Inventory_PopOver", new InventoryMenu.InitData(InventoryMenu.DisplayModeType.Gear, allowed));
        game.WaitForMenu<InventoryMenu>(MenuSystem.LayerType.Primary);
        menus.BeginPushChildMenu(
            AssetAddressConstants.Menu_MinionVaultOverlay,
            new MinionVaultMenu.MinionVaultInitData(0, 0, CollectableVaultMode.Equip, allowed));
        game.WaitForMenu<MinionVaultMenu>(MenuSystem.LayerType.Primary);
        Assert.All(filters, static filter => Assert.Equal(allowed, filter.ElementFlags));

        StructureController.RestartGame();
        game.EnterHub();
        Assert.All(filters, static filter => Assert.Equal(own, filter.ElementFlags));
    }
}
