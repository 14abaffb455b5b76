namespace Ostrevan.Client;

/// <summary>Sells gems and crowns, and tells how many are missing for what the player wanted.</summary>
public sealed partial class ShopItemListUpsellMenu : VyrnMenu, IShopItemListMenu
{
    /// <summary>Why it was opened. A list over this one has another reason.</summary>
    (string? Text, int Required, string? Currency) reason;

    public required Label ShopTitleText { get; init; }
    public required Label ShopContextText { get; init; }
    public required ShopItemListPanel ShopItemListPanel { get; init; }
    public bool SellsCrowns => ShopItemListPanel.SellsCrowns;

    /// <summary>The title is what the player lacks, or looks at instead.</summary>
    public void SetHeaderText(string text)
    {
    }

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData as IShopItemListMenu.InitData ?? new(ShopMajorCategory.Currency);
        ShopManager.Inst!.GetShopContext(out reason.Text, out reason.Required, out reason.Currency);
        ShopItemListPanel.CategoryShown = RefreshContext;
        ShopItemListPanel.Initialise(this, data.MajorCategory, data.DisplayedMinorCategories, data.StartOnCategory);
        ShopItemListPanel.BeginLoadDataAsync(() => base.LoadData(menuData));
    }

    public override void OnEnter()
    {
        RefreshContext();
        base.OnEnter();
    }

    /// <summary>What was paid for may come later, when nobody waits for it any more.</summary>
    public override void OnChangeSetApplied(ChangeSet changeSet, object? sneakyObject)
    {
        base.OnChangeSetApplied(changeSet, sneakyObject);
        RefreshContext();
    }

    public override bool OnControllerEvent(string message, object? data) =>
        ShopItemListPanel.OnControllerEvent(message, data, InputBlocked) || base.OnControllerEvent(message, data);

    void RefreshContext()
    {
        if (ShopItemListPanel.OtherCategory is { } other)
        {
            ShopTitleText.Text = other.LocalizeTitle();
            ShopContextText.Object.SetActive(false);
            return;
        }
        var (text, required, type) = reason;
        var hasReason = !string.IsNullOrEmpty(type);
        ShopTitleText.SetLocalizedText(hasReason ? $"[PURCHASE_{type!.ToUpperInvariant()}_HEADER]" : "[PURCHASE_HEADER]");
        ShopContextText.Object.SetActive(false);
        if (!hasReason) return;
        var owned = type switch
        {
            "Gem" => NetMember!.Gems,
            "Crown" => NetMember!.Crowns,
            "Coin" => NetMember!.Coin,
            _ => throw new InvalidOperationException("Unhandled shop context resource Type " + type),
        };
        if (owned >= required) return;
        ShopContextText.Object.SetActive(true);
        ShopContextText.SetLocalizedText(text, (required - owned).Localize(), TextUtility.ColorToHex("Label_Text"));
    }
}
