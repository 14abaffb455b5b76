namespace Ostrevan.Client;

public partial class EquippedCalloutMenu : VyrnMenu
{
    /// <param name="equippedItem">None when an item was taken off.</param>
    /// <param name="unequippedItem">None when the slot was empty.</param>
    public sealed class InitData(ItemDataProgress? equippedItem, ItemDataProgress? unequippedItem) : MenuData
    {
        public ItemDataProgress? EquippedItem { get; } = equippedItem;
        public ItemDataProgress? UnequippedItem { get; } = unequippedItem;
    }
}
