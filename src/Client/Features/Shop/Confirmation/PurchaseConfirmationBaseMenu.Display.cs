using static Ostrevan.ShopProductData;

namespace Ostrevan.Client;

// What the menu tells of its offer.
public abstract partial class PurchaseConfirmationBaseMenu
{
    void Take(InitData data)
    {
        (SelectedShopItem, ShopItemsList) = (data.ShopItem, data.ShopItems ?? []);
        var isRestricted = NetMember is { } member
            && SelectedShopItem is { } item && item.IsPurchaseRestricted(member, member.GetDate()) != RestrictedStatus.None;
        Locked = data.Locked || isRestricted;
        RewardListBackgroundAddress = data.RewardListBackgroundAddress;
        (ResourceChangeWithChoice, CanPurchaseMultiple) =
            (GetChoiceChanges(SelectedShopItem), SelectedShopItem?.CanPurchaseMultipleAtOnce() == true);
    }

    void Show(InitData data)
    {
        GradientImage?.SetImageAddress(AssetAddressUtility.GetShopColorSchemeGradient(data.ColorScheme));
        BackgroundImage?.SetImageAddress(data.BackgroundAddress);
        RefreshCost(out var hasCost, initMultiPurchaseOptions: true);
        var header = hasCost ? "[PURCHASE_HEADER]" : "[COLLECT_HEADER]";
        TitleText?.SetLocalizedText(string.IsNullOrEmpty(data.HeaderText) ? header : data.HeaderText);
        SubTitleText?.SetLocalizedText(data.ProductNameText);
        ShowIcon(data);
        if (DescriptionText.Exists()) DescriptionText.Text = TextUtility.RemoveColors(Describe(data)) + WarnOf(data.MainResource);
        RefreshPassRequirement();
        var hasSeveral = Math.Max(data.MaxStock, data.StockRemaining) > 1;
        ShowLine(StockGroup, StockText, hasSeveral ? "[STOCK_REMAINING:_N]".Localize(data.StockRemaining) : null);
        if (SelectedShopItem is { } item && NetMember is { } member) ShowTerms(item, member);
    }

    void ShowIcon(InitData data)
    {
        if (!string.IsNullOrEmpty(data.IconOverrideAddress)) ResourceIcon?.SetIconAddress(data.IconOverrideAddress);
        else if (data.MainResource != null) ResourceIcon?.SetImage(data.MainResource);
        else ResourceIcon?.ClearImage();
        if (string.IsNullOrEmpty(data.SubIconOverrideAddress)) SubIcon?.ClearImage();
        else SubIcon?.SetImageAddress(data.SubIconOverrideAddress);
    }

    private protected string WarnOf(ResourceChange? goods) => NetMember is { } member && GoodsUse.TellWhyNot(goods, member) is { } reason
        ? $"\n{TextUtility.ColorString(Palette.BadInk, reason)}" : "";

    /// <summary>A spell says what it does.</summary>
    string Describe(InitData data)
    {
        if (data.MainResource is ChangeObjectAdd { ResourceType: "Spell" } spell && NetMember is { } member)
        {
            spell.GetCollectableVariables(out var level, out var rarity, out _, out var id);
            var bought = new SpellDataProgress(id, level, rarity, 0, 0, 0, 0).InHandsOf(member.GetActiveHero()?.Level ?? 0);
            if (bought.SpellData != null) return LocalizationUtility.SpellDescription(bought, member.GetActiveHeroStatsWith(bought));
        }
        return data.Describe();
    }

    /// <summary>What comes on top, until when, and for how much less.</summary>
    void ShowTerms(PurchasableItem item, Member member)
    {
        var hasBonus = item.GetConfirmationBonusText(member, out var bonus, out var amount);
        ShowLine(BonusResourcePanel, BonusResourceHeaderText, hasBonus ? bonus : null);
        if (hasBonus) BonusResourceSubText?.SetLocalizedText(amount);
        var end = item.GetAvailabilityTillDate(member, member.GetDate());
        TimerGroup?.SetActive(end >= 0);
        if (end >= 0 && TimerText.Exists()) MecUtility.BeginUpdateCountdownLabel(TimerText, end, member.GetDateOffset(), OnCountdownEnded);
        var discount = item.GetDiscountPercent(out _);
        ShowLine(DiscountGroup, DiscountText, discount > 0 ? "[N_PERCENT_OFF]".Localize(discount) : null);
    }

    protected virtual void RefreshPassRequirement()
    {
        var pass = SelectedShopItem?.PurchasePassRequirement ?? PassRequirement.None;
        PassRequirementGroup?.SetActive(pass != PassRequirement.None);
        if (pass == PassRequirement.None) return;
        PassRequirementIndicator?.SetImageAddress(SelectedShopItem!.GetPassRequiredImageAddress());
        PassRequirementLabel?.Object.SetActive(!SelectedShopItem!.GetHasRequiredPass(NetMember!));
        PassRequirementLabel?.SetLocalizedText($"[{pass}_REQUIRED]".ToUpperInvariant());
    }

    void OnCountdownEnded()
    {
        TimerText.SetLocalizedText("[EXPIRED]");
        Locked = true;
        RefreshCost(out _, initMultiPurchaseOptions: false);
    }

    protected virtual string ExperienceText => "[+N_VIPEXPERIENCE]";

    /// <summary>What a purchase brings towards the next VIP rank. Behind the highest there is none.</summary>
    private protected string? TellExperience(int experience) =>
        experience > 0 && NetMember!.VIPLevel < GameVariables.Inst.VIPMaxRank ? ExperienceText.Localize(experience.Localize()) : null;

    /// <summary>A line is not there without a text.</summary>
    private protected static void ShowLine(SceneObject? group, Label? label, string? text)
    {
        group?.SetActive(!string.IsNullOrEmpty(text));
        if (!string.IsNullOrEmpty(text)) label?.SetLocalizedText(text);
    }
}
