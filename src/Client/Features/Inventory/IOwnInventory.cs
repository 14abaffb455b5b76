namespace Ostrevan.Client;

/// <summary>A menu that shows the inventory in its own way.</summary>
public interface IOwnInventory
{
    void OpenInventory(InventoryMenu.DisplayModeType displayMode);
}
