namespace Ostrevan.Client;

public partial class ShopMenu
{
    /// <param name="startOnCategory">Opens its list at once.</param>
    /// <param name="deepLinkLevel">How much the link says that leads here; its next menu may cover the shop.</param>
    public sealed class InitData(
        ShopMinorCategory startOnCategory = ShopMinorCategory.Count, string focusedProductId = "", int deepLinkLevel = 0) : VyrnMenu.MenuData
    {
        public ShopMinorCategory StartOnCategory { get; } = startOnCategory;
        public string FocusedProductId { get; } = focusedProductId;
        public int DeepLinkLevel { get; } = deepLinkLevel;
    }
}
