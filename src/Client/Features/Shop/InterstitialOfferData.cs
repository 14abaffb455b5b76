namespace Ostrevan.Client;

/// <summary>Something that a player is offered for a limited time: one of the first four, and how the list of offers shows it.</summary>
public sealed class InterstitialOfferData : IScrollerListData
{
    /// <summary>The templates of the list's rows.</summary>
    public enum PrefabDisplayType { Standard = 0, CrownSubscription = 1, MerchantVault = 2 }

    public OfferResource? FlashOffer { get; init; }

    /// <summary>A pack of a chapter or for beginners.</summary>
    public ShopProductData? ShopOffer { get; init; }

    /// <summary>Several products of which the player may take one.</summary>
    public ShopProductData?[]? SideBySideOffers { get; init; }
    public MerchantVaultProgressResource? MerchantVault { get; init; }

    /// <summary>Of side by side offers: one of <see cref="GameVariables.ShopOfferIds"/>.</summary>
    public string OfferId { get; init; } = "";
    public PrefabDisplayType DisplayType { get; init; }
    public string ConfirmationHeaderText { get; init; } = "";
    public string ConfirmationDescriptionText { get; init; } = "";
    public string ListHeaderText { get; init; } = "";
    public string ListDescText { get; init; } = "";
    public string ListIconAddress { get; init; } = "";
    /// <summary>Tells whether it is marked; none for what calls nobody.</summary>
    public OfferReminder? Reminder { get; init; }
    public long EndDate { get; init; }
    public int PrefabIndex => (int)DisplayType;

    /// <summary>All that is on offer to the player now. What has ended is left out, or the list would be filled again without
    /// end.</summary>
    public static InterstitialOfferData[] FindAll(Member member)
    {
        var date = member.GetDate();
        ShopProductData?[] packs = [member.GetActiveStarterPack(date), member.GetActiveChapterPack(date)];
        return
        [
            .. member.GetActiveOffers(date, GameManager.Platform)
                .Select(offer => new InterstitialOfferData
                {
                    FlashOffer = offer, Reminder = OfferReminder.Of(offer), EndDate = offer.EndDate,
                }),
            .. member.GetActiveShopOffers(date).Where(offer => offer.OfferDisplayEndDate > date)
                .Select(offer => CreateShopOffer(offer, member)).OfType<InterstitialOfferData>(),
            .. packs.OfType<ShopProductData>().Select(pack => new InterstitialOfferData
            {
                ShopOffer = pack, Reminder = OfferReminder.Of(pack, member, date), EndDate = pack.GetAvailableTillDate(member, date),
            }).Where(row => row.EndDate < 1 || row.EndDate > date),
            .. member is { MerchantVault: { } vault } && member.IsAccountFlagSet(AccountFlag.MerchantVaultUnlocked)
                ? [new InterstitialOfferData
                {
                    MerchantVault = vault, DisplayType = PrefabDisplayType.MerchantVault, Reminder = OfferReminder.OfVault(member),
                }]
                : Array.Empty<InterstitialOfferData>(),
        ];
    }

    /// <summary>None for an offer that nobody knows.</summary>
    public static InterstitialOfferData? CreateShopOffer(ShopProductResource shopProduct, Member member)
    {
        if (!GameVariables.Inst.ShopSideBySideOffers.TryGetValue(shopProduct.OfferId, out var products))
        {
            Debug.LogError("No product ids for side by side offer: " + shopProduct.OfferId);
            return null;
        }
        ShopProductData?[] choices = [.. products.Select(ShopProductDataManager.GetByGuid)];
        var reminder = OfferReminder.Of(shopProduct);
        var end = shopProduct.OfferDisplayEndDate;
        switch (shopProduct.OfferId)
        {
            case GameVariables.ShopOfferIds.VIP:
                return new InterstitialOfferData
                {
                    OfferId = shopProduct.OfferId, SideBySideOffers = choices, Reminder = reminder, EndDate = end,
                    ConfirmationHeaderText = "[VIP_SUBSCRIPTION_RENEW_HEADER]",
                    ConfirmationDescriptionText = DescribeVip(member.VIPDaysRemaining),
                    ListHeaderText = "[VIP_SUBSCRIPTION_RENEW_SHORT_HEADER]", ListIconAddress = IconOf("VipTotalDays"),
                };
            case GameVariables.ShopOfferIds.CrownSubscription:
                return new InterstitialOfferData
                {
                    OfferId = shopProduct.OfferId, SideBySideOffers = choices, Reminder = reminder, EndDate = end,
                    DisplayType = PrefabDisplayType.CrownSubscription, ListHeaderText = "[CROWN_SUBSCRIPTION_RENEW_HEADER]",
                    ListDescText = DescribeCrownDays(member.CrownSubscriptionDays), ListIconAddress = IconOf("CrownSubscriptionDays"),
                };
            case GameVariables.ShopOfferIds.Provisions:
                return new InterstitialOfferData
                {
                    OfferId = shopProduct.OfferId, SideBySideOffers = choices, Reminder = reminder, EndDate = end,
                    ConfirmationHeaderText = "[PROVISIONS_OFFER_HEADER]", ConfirmationDescriptionText = "[PROVISIONS_OFFER_DESC]",
                    ListHeaderText = "[PROVISIONS_OFFER_SHORT_HEADER]", ListIconAddress = IconOf("Food"),
                };
            default:
                Debug.LogError("Unhandled Shop offer ID: " + shopProduct.OfferId);
                return null;
        }
    }

    static string DescribeVip(int days) => days switch
    {
        < 1 => "[VIP_DAYS_OVER]",
        1 => "[VIP_SUBSCRIPTION_ENDS_TODAY]",
        _ => "[VIP_SUBSCRIPTION_ENDS_IN_N]".Localize(days),
    };

    static string DescribeCrownDays(int days) => days switch
    {
        < 1 => "[SUBSCRIPTION_EXPIRED]",
        1 => "[N_DAY_REMAINING]".Localize(days),
        _ => "[N_DAYS_REMAINING]".Localize(days),
    };

    static string IconOf(string resource) => RewardUtility.GetResourceIconAddress(ResourceCache.TypeHash[resource]);
}
