namespace Ostrevan.Client;

/// <summary>The shop, as those see it who sell nothing themselves.</summary>
public interface IShop
{
    /// <summary>None before the main scene.</summary>
    static IShop? Current { get; set; }

    bool IsInitialised { get; }
    void SetRecipes(ShopProductRecipes? shopProductRecipes);
    void LoadData();

    /// <summary>Forgets what the player was short of.</summary>
    void ClearShopContext();
    void AddToPurchaseResultQueue(PurchaseResult? result);

    /// <summary>What a new session begins with: the hub unpacks it.</summary>
    void TakeUnseen(List<ResourceChange> gains);

    /// <summary>Nothing that has come will come up again, unless something still waits to be unpacked.</summary>
    void TellSeen();
}
