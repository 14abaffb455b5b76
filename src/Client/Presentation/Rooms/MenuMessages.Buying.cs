using System.Numerics;

namespace Ostrevan.Client;

public static partial class MenuMessages
{
    // What every menu may ask of the shop.

    public static readonly MenuMessage<IReadOnlyList<ResourceChange>> ShowWhatIsMissing = new("ShowShopUpsellMenu");
    public static readonly MenuMessage<ResourceChange> ShowMissingResource = new(ShowWhatIsMissing.Name);

    /// <summary>With the key of what the shop says if it is gems.</summary>
    public static readonly MenuMessage<(IReadOnlyList<ResourceChange> Costs, string GemReason)> ShowWhatIsMissingFor =
        new(ShowWhatIsMissing.Name);

    /// <summary>In the wallet, for what has no counter that it could fly to.</summary>
    public static readonly MenuMessage<List<ChangeIntAdd>> ShowGains = new("ShowGains");

    /// <summary>Below the place of a button. Those that came since the date are new to the player.</summary>
    public static readonly MenuMessage<(Vector3 Place, long SeenBefore)> ShowFlashOffers = new("ShowFlashOffers");

    /// <summary>To menus that show what the player can pay. Whether the shop sells other things now.</summary>
    public static readonly MenuMessage<bool> PurchaseCompleted = new("PurchaseCompleted");
}
