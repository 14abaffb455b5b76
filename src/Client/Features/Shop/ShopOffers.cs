using static Ostrevan.Client.PurchaseConfirmationBaseMenu;

namespace Ostrevan.Client;

/// <summary>From something that is for sale to the menu that tells more of it.</summary>
static class ShopOffers
{
    /// <summary>Packs for a chapter have a screen of their own.</summary>
    /// <param name="send">Sends an event of the menu in which it stands.</param>
    public static void Show(Func<string, object?, bool> send, InitData offer)
    {
        if (offer.ShopItem is PurchasableShopProduct { Data: { ProductRecipe: { } recipe, Id: { } id } } && recipe.Contains("chapter", StringComparison.OrdinalIgnoreCase))
            send("OpenShopInterstitialOffer", id);
        else send("ShowPurchaseConfirmation", offer);
    }
}
