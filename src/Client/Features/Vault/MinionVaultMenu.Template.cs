namespace Ostrevan.Client;

public sealed partial class MinionVaultMenu
{
    [Template(AssetAddressConstants.Menu_MinionVault)]
    [Template(AssetAddressConstants.Menu_MinionVaultOverlay)]
    static SceneObject Build()
    {
        var details = PanelMinionData.Create(PanelParts.Chosen);
        var menu = new MinionVaultMenu { Vault = MinionVaultPanel.Create(details) };
        // The place stays where it is while nobody is looked at.
        var place = new SceneObject("Details", new RectTransform()) { Kit.Stretched(details).Object };
        return Kit.PanelScreen(menu, place.Half(), menu.Vault.Object.Half());
    }
}
