using static Ostrevan.ShopProductData;

namespace Ostrevan.Client;

/// <summary>Asks before one thing is bought, the simple way: no choices, no quantities. It warns of chests that there is no room
/// for.</summary>
public sealed partial class PurchaseConfirmationMenu : PurchasingMenu
{
    bool locked;

    public required Label HeaderText { get; init; }
    public required TWImage HeaderIconLarge { get; init; }
    public required TWImage HeaderIconSmall { get; init; }
    public required PopupMenuEffectColor HeaderColors { get; init; }
    public required ResourceList ResourceList { get; init; }
    public required TWButtonCost CostButton { get; init; }
    public required SceneObject VIPIcon { get; init; }
    public required Label ConfirmationText { get; init; }
    public required Label LimitedOfferText { get; init; }

    protected override float DotsPeriod => 2;
    protected override bool TellsWhileRewardsShow => true;
    ResourceChange[] Changes => SelectedShopItem?.GetResourceChanges() ?? [];
    bool HasCost => SelectedShopItem?.IsIAP == true || RewardUtility.HasResourceCost(Changes);

    public override void LoadData(MenuData? menuData)
    {
        IsCurrentlyPurchasing = false;
        PurchasingPanel?.SetActive(false);
        if (menuData is InitData data) Show(data);
        base.LoadData(menuData);
    }

    void Show(InitData data)
    {
        (SelectedShopItem, locked) = (data.ShopItem, data.Locked);
        var (shown, hidden) = data.IsLargeIcon ? (HeaderIconLarge, HeaderIconSmall) : (HeaderIconSmall, HeaderIconLarge);
        shown.SetImageAddress(data.ProductIconAddress);
        hidden.ClearImage();
        HeaderColors.SetColor(data.ProductRarityIndex);
        HeaderText.SetLocalizedText(HasCost ? "[PURCHASE_HEADER]" : "[COLLECT_HEADER]");
        ConfirmationText.SetLocalizedText(
            HasCost ? "[PURCHASE_CONFIRMATION_HELP]" : "[COLLECT_CONFIRMATION_HELP]", data.ShopItem.GetTitleText(out _).Localize(),
            TextUtility.ColorToHex(Palette.QuietInk));
        var limit = data.ShopItem.GetPurchaseRestriction();
        LimitedOfferText.Object.SetActive(limit != Restriction.None);
        if (limit != Restriction.None)
            LimitedOfferText.SetLocalizedText("[SHOP_LIMITED_OFFER]", $"[SHOP_LIMITED_OFFER_{limit}]".ToUpperInvariant().Localize(),
                TextUtility.ColorToHex(Palette.QuietInk));
        ResourceList.SetResources(RewardUtility.GetDisplayResourceChangeRewards(Changes));
        RefreshCost();
    }

    public override void RefreshCost()
    {
        if (SelectedShopItem is not { } item) return;
        showGemStore = CanShowGemStore && !item.IsIAP && CanGetWhatIsMissing(Changes);
        if (item.IsIAP) SetCostText(item.GetIAPCostString(), interactable: true);
        else if (HasCost) SetCostText(Changes.GetResourceCostChanges());
        else SetCostText("", interactable: true);
        VIPIcon.SetActive(item.IsVIPOnly);
        CostButton.SetText(HasCost ? "[SHOP_BUY]" : "[COLLECT]");
        CostButton.Button!.SetCallToAction(!HasCost);
        if (locked) CostButton.SetInteratable(false);
    }

    void SetCostText(ResourceChange[] costs)
    {
        CostButton.SetCostText(NetMember!, costs, out var canAfford, useCantAffordColor: !showGemStore);
        CostButton.SetInteratable(canAfford || showGemStore);
    }

    void SetCostText(string? costText, bool interactable)
    {
        CostButton.SetCostText(costText);
        CostButton.SetInteratable(interactable);
    }

    public void OnConfirmPurchaseEvent()
    {
        if (showGemStore) GoToWhatIsMissing(Changes);
        else if (IsCurrentlyPurchasing) return;
        else if (Changes.HasChest(out var chest) && NetMember!.Chests.Count >= NetMember.MaxStoredChests) WarnOfFullVault(chest, NetMember);
        else MakePurchase();
    }

    /// <summary>A chest can still be bought by who can open it at once.</summary>
    void WarnOfFullVault(ChangeObjectAdd chest, Member member)
    {
        chest.GetChestVariables(out var tier, out var type);
        var keys = member.GetNumKeys(tier);
        var gems = member.Gems;
        var cost = GameVariables.Inst.GetChestUnlockCost(type, tier);
        var canOpen = gems >= cost || keys > 0;
        var message = (canOpen ? "[PURCHASE_CHEST_SLOTS_FULL]" : "[PURCHASE_CHEST_CANT_OPEN]").Localize(
            keys, NameOf(ResourceCache.GetChestKeyResourceName(tier), amount: 1), InkOf(keys > 0), gems, cost, NameOf("Gem", cost),
            InkOf(gems >= cost));
        MessageDialog.ShowMessage("[CHEST_SLOTS_FULL_HEADER]", message, "[CANCEL_HEADER]", canOpen ? "[CONFIRM_HEADER]" : null, result =>
        {
            if (canOpen && result == MessageDialog.Result.Accept) MakePurchase();
        });
    }

    static string NameOf(string resource, int amount) => LocalizationCodesUtility.GetResourceName(resource, plural: amount != 1).Localize();
    static string InkOf(bool isEnough) => TextUtility.ColorToHex(isEnough ? "Label_Text" : "Text_Red");

    protected override void SetPurchasing(bool isPurchasing)
    {
        base.SetPurchasing(isPurchasing);
        CostButton.Object.SetActive(!isPurchasing);
    }

    /// <param name="productRarityIndex">Colours the header.</param>
    public sealed class InitData(PurchasableItem shopItem, int productRarityIndex, string productIconAddress, bool isLargeIcon = false,
        bool locked = false) : MenuData
    {
        public PurchasableItem ShopItem { get; } = shopItem;
        public int ProductRarityIndex { get; } = productRarityIndex;
        public string ProductIconAddress { get; } = productIconAddress;
        public bool IsLargeIcon { get; } = isLargeIcon;
        public bool Locked { get; } = locked;
    }
}
