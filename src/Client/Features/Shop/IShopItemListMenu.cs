namespace Ostrevan.Client;

/// <summary>Hosts a list of what the shop sells.</summary>
public interface IShopItemListMenu
{
    Member? NetMember { get; }
    bool SendMenuControllerEvent(string message, object? data = null);
    void SetHeaderText(string text);

    /// <param name="startOnCategory">One of those displayed, or <see cref="ShopMinorCategory.Count"/>.</param>
    /// <param name="focusedProductId">The list begins there; empty for its start.</param>
    public sealed class InitData(
        ShopMajorCategory majorCategory, ShopMinorCategory startOnCategory, ShopMinorCategory[] displayedMinorCategories,
        string focusedProductId = "")
        : VyrnMenu.MenuData
    {
        public string FocusedProductId { get; } = focusedProductId;
        public ShopMajorCategory MajorCategory { get; } = majorCategory;
        public ShopMinorCategory StartOnCategory { get; } = startOnCategory;
        public ShopMinorCategory[] DisplayedMinorCategories { get; } = displayedMinorCategories;
    }
}
