using static Ostrevan.ShopProductData;

namespace Ostrevan.Client;

/// <summary>The face of something for sale. Parts that it does not have are passed over.</summary>
public sealed partial class ShopItemUILayout : VyrnBehaviour
{
    const float ClosedAlpha = 0.35f;

    TaskHandle countdown;

    public required Label TitleText { get; init; }
    public Label? SubTitleText { get; init; }
    public Label? PriceText { get; init; }
    public TWResourceIcon? ResourceIcon { get; init; }
    public TWImage? SubIcon { get; init; }
    /// <summary>Fades the thing while it cannot be had.</summary>
    public CanvasGroup? ThingGroup { get; init; }
    /// <summary>What comes with the thing fades with it.</summary>
    public CanvasGroup[] ContentGroups { get; private set; } = [];
    public Label? MainResourceAmountText { get; init; }
    public SceneObject? MainResourceAmountGroup { get; init; }
    public Label? RibbonText { get; init; }
    public SceneObject? RibbonGroup { get; init; }
    public Label? StockAmountText { get; init; }
    public Label? TimerText { get; init; }
    public SceneObject? TimerGroup { get; init; }
    public TWImage? PassRequirementIndicator { get; init; }
    public MenuNotificationIcon? NotificationIcon { get; init; }
    public SceneObject? SkinPreviewGroup { get; init; }
    public VyrnButton? Button { get; init; }
    /// <summary>What can be had lies on this piece of the common look, the rest on dark wood.</summary>
    public string Ground { get; init; } = "tag";
    public Color TooDear => Ground == "tag" ? PriceTag.TooDear : Palette.Bad;

    /// <summary>What was sold out may be there again.</summary>
    public Action? Restocked { get; set; }

    public VyrnButton? SelectableButton => Button;

    public void SetLayout(Config config, Member? member)
    {
        ShowThing(config);
        TitleText.SetLocalizedText(config.TitleText);
        Write(SubTitleText, SubTitleText?.Object, config.SubTitleText);
        Write(PriceText, PriceText?.Object, config.PriceText);
        Write(RibbonText, RibbonGroup, config.RibbonText);
        Write(StockAmountText, StockAmountText?.Object, config.StockText);
        PassRequirementIndicator?.SetImageAddress(config.PassRequirementImageAddress);
        SkinPreviewGroup?.SetActive(config.ShowSkinPreview);
        NotificationIcon?.SetData(config.ShowNotificationIcon, config.NotificationNumber);
        SetClosed(config.LooksClosed, config.NeedsPass);
        if (Button.Exists()) Button.Interactable = !config.Locked && !config.IsSoldOut;
        CountDown(config, member);
    }

    /// <summary>Takes it off the shelf.</summary>
    public void Lock()
    {
        SetClosed(true);
        if (Button.Exists()) Button.Interactable = false;
    }

    protected override void OnDestroyed()
    {
        countdown.Kill();
        base.OnDestroyed();
    }

    void ShowThing(Config config)
    {
        if (!string.IsNullOrEmpty(config.IconOverrideAddress)) ResourceIcon?.SetIconAddress(config.IconOverrideAddress);
        else if (config.MainResource != null) ResourceIcon?.SetImage(config.MainResource);
        if (string.IsNullOrEmpty(config.SubIconOverrideAddress)) SubIcon?.ClearImage();
        else SubIcon?.SetImageAddress(config.SubIconOverrideAddress);
        Write(MainResourceAmountText, MainResourceAmountGroup, config.CountText);
    }

    void SetClosed(bool isClosed, bool hasPrice = false)
    {
        if (ThingGroup.Exists()) ThingGroup.Alpha = isClosed ? ClosedAlpha : 1;
        foreach (var content in ContentGroups) content.Alpha = isClosed ? ClosedAlpha : 1;
        if (Ground != "tag") return;
        Button?.SetBody(isClosed ? "row" : Ground);
        TitleText.Color = isClosed ? Palette.Quiet : Palette.Ink;
        // A reason is no price, and never larger than the name.
        if (!PriceText.Exists()) return;
        PriceText.Color = isClosed ? Palette.Cream : Palette.Ink;
        PriceText.FontSize = isClosed && !hasPrice ? FontSizes.Note : FontSizes.Heading;
    }

    /// <summary>To the end of the offer; for what is sold out to its return, in the place of the price.</summary>
    void CountDown(Config config, Member? member)
    {
        countdown.Kill();
        var offset = member?.GetDateOffset() ?? 0;
        TimerGroup?.SetActive(config.ExpiresTimer > 0);
        if (config.ExpiresTimer > 0 && TimerText.Exists())
            countdown = MecUtility.BeginUpdateCountdownLabel(TimerText, config.ExpiresTimer, offset, OnExpired);
        else if (config is { IsSoldOut: true, ResetTimer: > 0, Locked: false } && PriceText.Exists())
        {
            var isAhead = config.ResetTimer > member?.GetDate();
            countdown = MecUtility.BeginUpdateCountdownLabel(
                PriceText, config.ResetTimer, offset, () => OnRestocked(isAhead), config.ResetText);
        }
    }

    /// <param name="isNew">Whoever hears of it looks again, and must not hear of the same date twice.</param>
    void OnRestocked(bool isNew)
    {
        PriceText.SetLocalizedText("[SOON]");
        if (isNew) Restocked?.Invoke();
    }

    void OnExpired()
    {
        TimerText.SetLocalizedText("[EXPIRED]");
        Lock();
    }

    static void Write(Label? label, SceneObject? group, string? text)
    {
        group?.SetActive(!string.IsNullOrEmpty(text));
        // A cell shows one thing after another, and not every text has a group to hide it.
        if (label.Exists()) label.SetLocalizedText(text ?? "");
    }

    /// <summary>What a tile says. Texts may be keys.</summary>
    public sealed class Config
    {
        const int Few = 3;

        public Config() { }

        /// <param name="tooDear">The colour of a price that the member cannot pay; red on parchment when none is given.</param>
        public Config(PurchasableItem product, Member member, Color? tooDear = null)
        {
            var now = member.GetDate();
            var changes = product.GetResourceChanges() ?? [];
            var costs = changes.GetResourceCostChanges();
            Status = product.IsPurchaseRestricted(member, now, out _, out _);
            ColorScheme = Status is RestrictedStatus.None or RestrictedStatus.RequiresVIP ? product.GetColorScheme() : ShopColorScheme.Gray;
            TitleText = product.GetTitleText(out var titleIncludesAmount);
            BonusText = product.GetBonusText(member, out var bonusSubtitle);
            SubTitleText = bonusSubtitle ?? product.GetSubtitleText();
            TagText = product.GetTagText();
            MainResource = product.GetMainRewardChange();
            ShowMainResourceCount = MainResource is not (null or ChangeSkinGroupAdd) && !titleIncludesAmount && product.ShowsMainReward;
            (IconOverrideAddress, SubIconOverrideAddress) = (product.GetIconAddressOverride(), product.GetSubIconAddressOverride());
            (MaxStockAmount, AvailableStock) = (product.GetMaxStock(), product.GetAvailableStock(member));
            (ExpiresTimer, ResetTimer) = (product.GetAvailabilityTillDate(member, now), product.GetNextResetDate(member, now));
            ResetText = product.ResetText;
            var priceBefore = 0;
            Discount = product.IsIAP ? 0 : product.GetDiscountPercent(out priceBefore);
            Locked = Status == RestrictedStatus.Owned;
            // Of what is for VIPs or comes with a pass, the question before the purchase tells the reason.
            PriceText = (NeedsPass ? null : PriceTag.TellWhyNot(product, member)) ?? (product.IsIAP
                ? product.GetIAPCostString()
                : PriceTag.Write(costs, member, LooksClosed ? Palette.Bad : tooDear,
                    priceBefore: Discount > 0 ? priceBefore : 0));
            // Beside what one lacks it would make the price too small to read.
            UseAlternateStockText = !product.IsIAP && PriceTag.CountMissing(costs, member.RootResource) > 0;
            ShowNotificationIcon = AvailableStock > 0 && product.ShowNotificationIcon(member);
            PassRequirementImageAddress = product.GetPassRequiredImageAddress();
            RewardUtility.GetCharacterIdsFromSkinResourceChanges(changes, out var dressed, out _);
            ShowSkinPreview = dressed.Count > 0;
        }

        public ShopColorScheme ColorScheme { get; init; } = ShopColorScheme.Blue;
        public string? BackgroundImageOverride { get; init; }
        public string? TitleText { get; set; }
        public string? SubTitleText { get; set; }
        /// <summary>Or why there is none.</summary>
        public string? PriceText { get; set; }
        /// <summary>Is the icon when there is no other.</summary>
        public ResourceChange? MainResource { get; init; }
        public bool ShowMainResourceCount { get; init; }
        public string? IconOverrideAddress { get; set; }
        public string? SubIconOverrideAddress { get; init; }
        /// <summary>What else is in it.</summary>
        public IReadOnlyList<ResourceChange> Contents { get; set; } = [];
        public string? TagText { get; set; }
        public string? BonusText { get; set; }
        public int Discount { get; init; }
        /// <summary>Below 1 there is any number.</summary>
        public int MaxStockAmount { get; init; }
        public int AvailableStock { get; init; }
        /// <summary>When it is no longer offered; −1 for never.</summary>
        public long ExpiresTimer { get; set; } = -1;
        /// <summary>When there is more of it; −1 for never.</summary>
        public long ResetTimer { get; init; } = -1;
        /// <inheritdoc cref="PurchasableItem.ResetText"/>
        public string ResetText { get; init; } = "[BACK_IN_N]";
        public bool ShowNotificationIcon { get; init; }
        public int NotificationNumber { get; init; }
        public string PassRequirementImageAddress { get; init; } = "";
        public bool ShowSkinPreview { get; init; }
        /// <summary>It can never be bought again.</summary>
        public bool Locked { get; init; }
        public RestrictedStatus Status { get; init; }

        /// <summary>VIP, or that of a season.</summary>
        public bool NeedsPass =>
            Status is RestrictedStatus.RequiresVIP or RestrictedStatus.RequiresGoldPass or RestrictedStatus.RequiresPlatinumPass;
        public bool IsSoldOut => MaxStockAmount > 0 && AvailableStock <= 0;
        /// <summary>One that is alone was never more.</summary>
        bool IsScarce => !LooksClosed && MaxStockAmount > 1 && AvailableStock <= Math.Max(Few, MaxStockAmount / 3);
        public bool IsClosed => LooksClosed || Status == RestrictedStatus.RequiresVIP;
        /// <summary>What comes with VIP is on show for everybody, and its price, too.</summary>
        public bool LooksClosed => Locked || IsSoldOut || Status is not (RestrictedStatus.None or RestrictedStatus.RequiresVIP);

        /// <summary>Whether it keeps to itself how many are left.</summary>
        public bool UseAlternateStockText { get; set; }

        /// <summary>How many of the thing there are, or the level that it has.</summary>
        public string? CountText => !ShowMainResourceCount ? null : MainResource switch
        {
            ChangeItemObjectAddWithChoice piece => "[LV_N]".Localize(piece.Level),
            ChangeObjectAdd piece when piece.GetCollectableLevel() is > 0 and var level => "[LV_N]".Localize(level),
            _ => MainResource.GetAmount(alwaysPositive: true) is > 1 and var amount ? amount.Localize() : null,
        };

        /// <summary>How many are left, while there are few.</summary>
        public string? StockText => field ??= !UseAlternateStockText && IsScarce ? "[N_LEFT]".Localize(AvailableStock) : null;

        /// <summary>One word at the corner, the most telling.</summary>
        public string? RibbonText => field ??= !string.IsNullOrEmpty(BonusText) ? BonusText
            : !string.IsNullOrEmpty(TagText) ? TagText
            : Discount > 0 ? "[N_PERCENT_OFF]".Localize(Discount)
            : ShowNotificationIcon ? "[NEW]"
            : null;
    }
}
