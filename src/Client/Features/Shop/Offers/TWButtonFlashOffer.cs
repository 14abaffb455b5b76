namespace Ostrevan.Client;

/// <summary>One offer of the list: what it is, whether it is new, and how long it stays.</summary>
public sealed class TWButtonFlashOffer : ItemRow<InterstitialOfferData>
{
    public const float Height = 104;
    const float IconSize = 72, FadeSeconds = 0.15f;

    readonly FlashOfferListMenu menu;
    readonly RecipeParser parser = new();
    readonly Image stripe = new() { RaycastTarget = false };
    readonly TWResourceIcon resourceIcon = TWResourceIcon.Create(IconSize);
    readonly SceneObject timerGroup;
    readonly MenuNotificationIcon notificationIcon;
    TaskHandle timer;

    public TWButtonFlashOffer(FlashOfferListMenu menu, Action<InterstitialOfferData> open)
    {
        this.menu = menu;
        FreeIndicator = Kit.Text("[FREE]", FontSizes.Note, Palette.Good, bold: true);
        timerGroup = Kit.Row(0, Kit.Hourglass(TimerLabel), Kit.Spacer()).Tall(28);
        var texts = Kit.Column(4, Label, DescLabel, timerGroup);
        texts.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var edge = new SceneObject("Stripe", new RectTransform()) { stripe }.Sized(8, IconSize);
        var row = Kit.ListRow(this, () => open(Item), edge, resourceIcon, texts.Growing(), FreeIndicator);
        ((RectTransform)row.Transform).SizeDelta = new(0, Height);
        notificationIcon = MenuNotificationIcon.OnCorner(resourceIcon.Object);
    }

    public Label Label { get; } = Kit.Text("", bold: true);
    public Label DescLabel { get; } = Kit.Note("");
    public Label TimerLabel { get; } = Kit.Note("", Palette.Cream);
    public Label FreeIndicator { get; }

    protected override void Show(InterstitialOfferData item)
    {
        var member = menu.NetMember!;
        var (title, description, isFree, rarity) = item switch
        {
            { MerchantVault: { } vault } =>
                ("[MERCHANT_VAULT]", "[N_SLASH_N]".Localize(vault.Contents.Localize(), vault.Capacity.Localize()), false, RarityType.Rare),
            { FlashOffer: { } offer } => ShowOffer(offer, member),
            { ShopOffer: { } pack } => ShowPack(pack),
            { SideBySideOffers: [{ } only] } => (item.ListHeaderText, item.ListDescText, false, only.ShopColor.ToRarityType()),
            _ => (item.ListHeaderText, item.ListDescText, false, RarityType.Rare),
        };
        if (item.MerchantVault != null) resourceIcon.SetBaseResourceIcon(item.MerchantVault.RewardHash);
        else if (item.SideBySideOffers != null) resourceIcon.SetIconAddress(item.ListIconAddress);
        Label.SetLocalizedText(title);
        DescLabel.SetLocalizedText(description);
        DescLabel.Object.SetActive(description != "");
        FreeIndicator.Object.SetActive(isFree);
        stripe.Color = ColorPaletteManager.GetColorForRarity((int)rarity);
        notificationIcon.SetData(item.Reminder?.NeedsNotification(menu.OfferSeenDate, member.GetDate()) == true);
        if (item.SideBySideOffers != null) LeaveAt(item.EndDate, member.GetDate());
        else CountDown(item.MerchantVault?.Timer?.EndDate ?? item.EndDate, member);
    }

    (string, string, bool, RarityType) ShowOffer(OfferResource offer, Member member)
    {
        var changes = offer.GetResourceChanges(parser, appendBonusChanges: false);
        var product = ShopProductDataManager.GetByGuid(offer.ProductGuid);
        if (member.TryGetCollectable(offer.CollectableResourceId, out var collectable)) resourceIcon.SetCollectableIcon(collectable);
        else ShowFirst(changes);
        var isFree = product?.IsIAP != true && !RewardUtility.HasResourceCost(changes);
        return (offer.LocalizeTitle(member), "", isFree, product?.ShopColor.ToRarityType() ?? RarityType.Rare);
    }

    (string, string, bool, RarityType) ShowPack(ShopProductData pack)
    {
        var product = ShopManager.Inst?.FindProductByGuid(pack.Id!, pack.ShopTabMinor, forceCreate: true);
        var chapter = GameVariables.GetChapterIndexForPackGuid(pack.Id!);
        if (product == null) resourceIcon.ClearImage();
        else ShowFirst([product.GetMainRewardChange()]);
        return (pack.TitleTag ?? "", "", product is { IsIAP: false } && !RewardUtility.HasResourceCost(product.GetResourceChanges()),
            chapter < 0 ? RarityType.Rare : ((ShopColorScheme)Math.Min(chapter / 3, 4)).ToRarityType());
    }

    void ShowFirst(IEnumerable<ResourceChange?> changes)
    {
        if (!RewardUtility.GetDisplayResourceChangeRewards(changes).Any(reward => resourceIcon.SetImage(reward))) resourceIcon.ClearImage();
    }

    /// <summary>Only the reminder goes: what it is about stays for sale, and nobody has to hurry.</summary>
    void LeaveAt(long end, long now)
    {
        timerGroup.SetActive(false);
        timer = MecUtility.DoActionAtNextDate(menu, timer, [end], now, menu.Refresh);
    }

    /// <summary>Its last hour is red.</summary>
    void CountDown(long end, Member member)
    {
        timer.Kill();
        TimerLabel.Color = Palette.Cream;
        var isRunning = end > member.GetDate();
        timerGroup.SetActive(isRunning);
        var isExpiring = false;
        if (isRunning) timer = MecUtility.BeginUpdateCountdownLabel(
            TimerLabel, end, member.GetDateOffset(), menu.Refresh, onCountdownUpdated: remaining =>
        {
            if (isExpiring || remaining.TotalSeconds >= OfferReminder.OfferWarningDuration) return;
            isExpiring = true;
            Engine.Tweens.Start(TimerLabel, Tweened.Color, Palette.Bad, FadeSeconds);
        });
    }
}
