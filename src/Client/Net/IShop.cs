namespace Ostrevan.Client;

/// <summary>The shop, as those see it who sell nothing themselves.</summary>
public interface IShop
{
    /// <summary>None before the main scene.</summary>
    static IShop? Current { get; set; }

    bool IsInitialised { get; }
    void SetRecipes(ShopProductRecipes? shopProductRecipes);
    void LoadData();

    /// <summary>Remembers what the player is short of, so that the shop can say so.</summary>
    /// <param name="contextString">The key of the reason.</param>
    void SetShopContext(int contextResourceAmount, string contextString, string resourceType);

    /// <summary>Forgets what the player was short of.</summary>
    void ClearShopContext();
    void AddToPurchaseResultQueue(PurchaseResult? result);
}
