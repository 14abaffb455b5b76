namespace Ostrevan.Client;

// What the player has just been short of, for the shop that opens next.
public partial class ShopManager
{
    public static ShopManager? Inst { get; protected set; }

    public string? ShopContextString { get; private set; }
    public int ShopContextResourceAmount { get; private set; }
    public string? ShopContextResourceType { get; private set; }

    /// <param name="contextString">The key of the reason.</param>
    public void SetShopContext(int contextResourceAmount, string contextString, string resourceType) =>
        (ShopContextResourceAmount, ShopContextString, ShopContextResourceType) = (contextResourceAmount, contextString, resourceType);

    public void ClearShopContext() => (ShopContextResourceAmount, ShopContextString, ShopContextResourceType) = (0, null, null);
}
