using static Ostrevan.Client.PurchaseConfirmationBaseMenu;
using static Ostrevan.Client.PurchaseConfirmationCrownSubscriptionMenu;

namespace Ostrevan.Client;

/// <summary>Crowns at once, and some more every day.</summary>
public sealed class ShopItemCellViewMetroCrownSubscription : ShopItemCellViewMetro
{
    private protected override ShopItemFace Describe(PurchasableItem product)
    {
        var face = base.Describe(product);
        if (face.Confirmation is not CrownSubInitData subscription) return face;
        face.Config.TitleText = "[N_DAYS_OF_CROWNS]".Localize(subscription.TotalDays);
        face.Config.BonusText = Member!.CrownSubscriptionDays > 0
            ? "[N_DAYS_REMAINING]".Localize(Member.CrownSubscriptionDays)
            : "[N_TOTAL!]".Localize(subscription.TotalCrowns.Localize());
        return face;
    }

    private protected override InitData? Confirm(PurchasableItem product, ShopItemUILayout.Config config) =>
        product is PurchasableShopProduct days ? new CrownSubInitData(days, Member!) : null;
}
