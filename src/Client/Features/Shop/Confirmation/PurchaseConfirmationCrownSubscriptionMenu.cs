namespace Ostrevan.Client;

/// <summary>Crowns for many days: how many at once, and how many in all.</summary>
public sealed partial class PurchaseConfirmationCrownSubscriptionMenu : PurchaseConfirmationSingleItemMenu
{
    public required Label BonusCrowns { get; init; }
    public required Label TotalCrowns { get; init; }
    public required Label RemainingDurationLabel { get; init; }

    protected override void LoadDataInherited(InitData initData)
    {
        if (initData is CrownSubInitData subscription)
        {
            BonusCrowns.Object.SetActive(subscription.BonusCrowns > 0);
            BonusCrowns.Text = LocalizationUtility.GetAmountOf(subscription.BonusCrowns.Localize(), NameOf(subscription.BonusCrowns));
            TotalCrowns.SetLocalizedText(
                "[N_N_TOTAL!]", subscription.TotalCrowns.Localize(), NameOf(subscription.TotalCrowns).Localize().AfterNumber());
            RemainingDurationLabel.SetLocalizedText(subscription.Remaining);
            RemainingDurationLabel.Object.SetActive(subscription.Remaining != "");
        }
        base.LoadDataInherited(initData);
    }

    static string NameOf(int crowns) => LocalizationCodesUtility.GetResourceName("Crown", plural: crowns != 1);

    public sealed class CrownSubInitData : InitData
    {
        public CrownSubInitData(PurchasableShopProduct product, Member member)
        {
            foreach (var gain in product.GetResourceChanges().OfType<ChangeIntAdd>())
            {
                if (gain.IsCrowns()) BonusCrowns += gain.Value;
                else if (gain.ResourceType == "CrownSubscriptionDays") TotalDays = gain.Value;
            }
            var daily = GameVariables.Inst.CrownSubscriptionDailyCrowns;
            TotalCrowns = BonusCrowns + TotalDays * daily;
            (ShopItem, MenuStyle, ColorScheme, MainResource) =
                (product, Style.CrownSubscription, product.GetColorScheme(), product.GetMainRewardChange());
            ProductNameText = "[N_DAYS_OF_CROWNS]".Localize(TotalDays);
            (DescriptionText, DescriptionTextArgs) = ("[CROWNSUBSCRIPTIONDAYS_DESC_LONG]", [daily.Localize(), TotalDays.Localize()]);
            (MaxStock, StockRemaining) = (product.GetMaxStock(), product.GetAvailableStock(member));
            var days = member.CrownSubscriptionDays;
            if (days > 0) Remaining = "[N_DAYS_REMAINING]".Localize(days);
        }

        /// <summary>What is left of an earlier purchase; empty where there was none.</summary>
        public string Remaining { get; init; } = "";

        public int TotalDays { get; }
        /// <summary>At once.</summary>
        public int BonusCrowns { get; }
        public int TotalCrowns { get; }
    }
}
