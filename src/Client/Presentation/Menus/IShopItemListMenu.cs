namespace Ostrevan.Client;

/// <summary>Hosts a list of what the shop sells.</summary>
public interface IShopItemListMenu
{
    Member? NetMember { get; }
    /// <summary>Whose bazaar is listed, where there is one.</summary>
    Kingdom? KingdomData => null;
    bool Send<T>(MenuMessage<T> message, T data);
    void SetHeaderText(string text);
    /// <summary>Whether the player is looking at them.</summary>
    bool SellsCrowns => false;

    public class InitData : VyrnMenu.MenuData
    {
        /// <param name="startOnCategory">One of those displayed, or <see cref="ShopMinorCategory.Count"/> for the first.</param>
        /// <param name="displayedMinorCategories">All of the major category when none are given.</param>
        /// <param name="focusedProductId">The list begins there; empty for its start.</param>
        /// <exception cref="ArgumentException">The list would start on a category that it does not have.</exception>
        public InitData(
            ShopMajorCategory majorCategory, ShopMinorCategory startOnCategory = ShopMinorCategory.Count,
            ShopMinorCategory[]? displayedMinorCategories = null, string focusedProductId = "")
        {
            MajorCategory = majorCategory;
            StartOnCategory = startOnCategory;
            FocusedProductId = focusedProductId;
            DisplayedMinorCategories = displayedMinorCategories ?? GameVariables.Inst.ShopSubCategory[(int)majorCategory];
            if (startOnCategory != ShopMinorCategory.Count && !DisplayedMinorCategories.Contains(startOnCategory))
                throw new ArgumentException(
                    "ShopItemListMenu - Pushing an item list where the start on category "
                    + $"({startOnCategory}) is not visible in the provided minor categories.");
        }

        public ShopMajorCategory MajorCategory { get; }
        public ShopMinorCategory StartOnCategory { get; }
        /// <summary>A tab each.</summary>
        public ShopMinorCategory[] DisplayedMinorCategories { get; }
        public string FocusedProductId { get; }
    }
}
