using static Ostrevan.ShopProductData;

namespace Ostrevan.Client;

public partial class ShopItemUILayout
{
    /// <summary>What a tile says. Texts may be keys.</summary>
    public sealed class Config
    {
        const int Few = 3;

        public Config() { }

        public Config(PurchasableItem product, Member member)
        {
            var (now, changes) = (member.GetDate(), product.GetResourceChanges() ?? []);
            Status = product.IsPurchaseRestricted(member, now, out _, out _);
            ColorScheme = Status is RestrictedStatus.None or RestrictedStatus.RequiresVIP ? product.GetColorScheme() : ShopColorScheme.Gray;
            TitleText = product.GetTitleText(out var titleIncludesAmount);
            BonusText = product.GetBonusText(member, out var bonusSubtitle);
            SubTitleText = bonusSubtitle ?? product.GetSubtitleText();
            TagText = product.GetTagText();
            MainResource = product.GetMainRewardChange();
            ShowMainResourceCount = MainResource is not (null or ChangeSkinGroupAdd) && !titleIncludesAmount;
            (IconOverrideAddress, SubIconOverrideAddress) = (product.GetIconAddressOverride(), product.GetSubIconAddressOverride());
            (MaxStockAmount, AvailableStock) = (product.GetMaxStock(), product.GetAvailableStock(member));
            (ExpiresTimer, ResetTimer) = (product.GetAvailabilityTillDate(member, now), product.GetNextResetDate(member, now));
            var priceBefore = 0;
            Discount = product.IsIAP ? 0 : product.GetDiscountPercent(out priceBefore);
            Locked = Status == RestrictedStatus.Owned;
            PriceText = PriceTag.TellWhyNot(product, member) ?? (product.IsIAP
                ? product.GetIAPCostString()
                : PriceTag.Write(changes.GetResourceCostChanges(), member, priceBefore: Discount > 0 ? priceBefore : 0));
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
        public string? TagText { get; init; }
        public string? BonusText { get; init; }
        public int Discount { get; init; }
        /// <summary>Below 1 there is any number.</summary>
        public int MaxStockAmount { get; init; }
        public int AvailableStock { get; init; }
        /// <summary>When it is no longer offered; −1 for never.</summary>
        public long ExpiresTimer { get; set; } = -1;
        /// <summary>When there is more of it; −1 for never.</summary>
        public long ResetTimer { get; init; } = -1;
        public bool ShowNotificationIcon { get; init; }
        public int NotificationNumber { get; init; }
        public string PassRequirementImageAddress { get; init; } = "";
        public bool ShowSkinPreview { get; init; }
        /// <summary>It can never be bought again.</summary>
        public bool Locked { get; init; }
        public RestrictedStatus Status { get; init; }

        public bool IsSoldOut => MaxStockAmount > 0 && AvailableStock <= 0;
        /// <summary>One that is alone was never more.</summary>
        bool IsScarce => !IsClosed && MaxStockAmount > 1 && AvailableStock <= Math.Max(Few, MaxStockAmount / 3);
        public bool IsClosed => Locked || IsSoldOut || Status != RestrictedStatus.None;

        /// <summary>How many are left, while there are few.</summary>
        public string? StockText => field ??= IsScarce ? "[N_LEFT]".Localize(AvailableStock) : null;

        /// <summary>One word at the corner, the most telling.</summary>
        public string? RibbonText => field ??= !string.IsNullOrEmpty(BonusText) ? BonusText
            : !string.IsNullOrEmpty(TagText) ? TagText
            : Discount > 0 ? "[N_PERCENT_OFF]".Localize(Discount)
            : ShowNotificationIcon ? "[NEW]"
            : null;
    }
}
