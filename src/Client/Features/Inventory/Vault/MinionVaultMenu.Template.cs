namespace Ostrevan.Client;

public sealed partial class MinionVaultMenu
{
    /// <summary>The place stays where it is while nobody is looked at.</summary>
    public required SceneObject DetailsPlace { get; init; }

    [Template(AssetAddressConstants.Menu_MinionVault)]
    static SceneObject Build() => Build(levelSync: false);

    /// <summary>For duels, in which nobody is better than the hero.</summary>
    [Template(AssetAddressConstants.Menu_MinionVaultOverlay)]
    static SceneObject BuildOverlay() => Build(levelSync: true);

    [Sample]
    static MenuData Sample(MinionVaultMenu menu) => menu.Vault.LevelSyncMinions
    ? new MinionVaultInitData(0, 0, CollectableVaultMode.Equip, 0)
    : new MinionVaultInitData(0, null, -1, 0);

    static SceneObject Build(bool levelSync)
    {
        MinionVaultMenu menu = null!;
        var details = PanelMinionData.Create(PanelParts.Chosen);
        // Those who are taken along may sleep.
        if (!levelSync) details.Footer!.Add((details.ActionButtonCost = TWButtonCost.Create(details.OnEquipEvent)).Object);
        var place = new SceneObject("Details", new RectTransform()) { Kit.Stretched(details).Object };
        var chest = PanelChestData.Create(() => menu.UnlockChest(), () => menu.SalvageChest(), () => menu.OnSendMinionToOpen());
        menu = new MinionVaultMenu { Vault = MinionVaultPanel.Create(details, levelSync), ChestPanel = chest, DetailsPlace = place.Half() };
        menu.InitialSelection = menu.Vault.CollectableScroller.Rectangle;
        // The bar leads back to the chest first, and in a duel there is no way past its preparations.
        if (!levelSync) menu.Vault.Object.AddClose(menu.ButtonCloseMenuWithInventoryMenu);
        return Kit.PanelScreen(menu, chest.Object, place, menu.Vault.Object.Half());
    }
}
