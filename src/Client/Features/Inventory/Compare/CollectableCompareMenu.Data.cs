namespace Ostrevan.Client;

public partial class CollectableCompareMenu : VyrnMenu
{
    /// <param name="inventoryList">None when the menu is not opened from an inventory.</param>
    /// <param name="preferredEquipSlot">The slot to compare in first; empty for none.</param>
    /// <param name="onEquipped">Called when the selected one has been put on here.</param>
    public sealed class InitData(ICollectable selectedCollectable, ICompareList? inventoryList = null, string preferredEquipSlot = "",
        Action? onEquipped = null) : MenuData
    {
        public ICollectable SelectedCollectable { get; } = selectedCollectable;
        public ICompareList? InventoryList { get; } = inventoryList;
        public string PreferredEquipSlot { get; } = preferredEquipSlot;
        public Action? OnEquipped { get; } = onEquipped;
    }
}
