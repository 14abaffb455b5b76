using static Ostrevan.Client.MenuMessages;

namespace Ostrevan.Client;

/// <summary>Shows what an offer holds, what it costs and how long it stays, and sells it: one or several at once, also where the player has
/// to choose something.</summary>
public abstract partial class PurchaseConfirmationBaseMenu : PurchasingMenu
{
    const int MostWithoutLimit = 99;

    public Label? TitleText { get; set; }
    /// <summary>The name of the product.</summary>
    public Label? SubTitleText { get; set; }
    public Label? DescriptionText { get; set; }
    public TWImage? GradientImage { get; set; }
    public TWImage? BackgroundImage { get; set; }
    public TWResourceIcon? ResourceIcon { get; set; }
    public TWImage? SubIcon { get; set; }
    public SceneObject? StockGroup { get; set; }
    public Label? StockText { get; set; }
    public SceneObject? TimerGroup { get; set; }
    public Label? TimerText { get; set; }
    public SceneObject? DiscountGroup { get; set; }
    public Label? DiscountText { get; set; }
    public SceneObject? PassRequirementGroup { get; set; }
    public TWImage? PassRequirementIndicator { get; set; }
    public Label? PassRequirementLabel { get; set; }
    public SceneObject? BonusResourcePanel { get; set; }
    public Label? BonusResourceHeaderText { get; set; }
    public Label? BonusResourceSubText { get; set; }
    public SceneObject? PurchaseButtonGroup { get; set; }
    public TWButton? PurchaseButton { get; set; }
    public Label? PurchaseCountLabel { get; set; }
    public CycleValueInt? MultiPurchaseOptions { get; set; }

    public PurchasableItem[] ShopItemsList { get; private set; } = [];
    public InitData? CachedInitData { get; private set; }
    public bool Locked { get; protected set; }
    public bool CanPurchaseMultiple { get; private set; }
    /// <summary>The reward that leaves the player a choice, if there is one.</summary>
    public IResourceChangeWithChoice? ResourceChangeWithChoice { get; protected set; }

    public override void LoadData(MenuData? menuData)
    {
        CachedInitData = menuData as InitData;
        IsCurrentlyPurchasing = false;
        PurchaseCount = 1;
        PurchasingPanel?.SetActive(false);
        if (CachedInitData is { } data)
        {
            Take(data);
            Show(data);
            LoadDataInherited(data);
        }
        if (GetIsBusy()) MecUtility.DoActionWhenFalse(this, GetIsBusy, OnDataLoaded, mayLast: true);
        else base.LoadData(menuData);
    }

    /// <summary>For what a menu of its kind shows besides. One that loads something counts itself busy meanwhile.</summary>
    protected virtual void LoadDataInherited(InitData initData)
    {
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message == PurchaseCompleted.Name && !IsCurrentlyPurchasing) PurchaseCount = 1;
        return base.OnControllerEvent(message, data);
    }

    public override void CloseMenu()
    {
        if (!HasToWait) base.CloseMenu();
    }

    public override void OnPop()
    {
        InvalidateChoices();
        base.OnPop();
    }

    // What it costs.

    public override void RefreshCost() => RefreshCost(out _, initMultiPurchaseOptions: true);

    protected virtual void RefreshCost(out bool hasCost, bool initMultiPurchaseOptions)
    {
        hasCost = false;
        if (SelectedShopItem != null && PurchaseButton != null)
            SetCostOnButton(SelectedShopItem, PurchaseButton, out hasCost, initMultiPurchaseOptions);
    }

    public void SetPurchaseCount(int count)
    {
        PurchaseCount = count;
        RefreshCost(out _, initMultiPurchaseOptions: false);
    }

    /// <summary>Of so many as are chosen. The item's own changes stay as they are.</summary>
    protected ResourceChange[] GetCosts(PurchasableItem item)
    {
        var one = item.GetResourceChanges() ?? [];
        if (PurchaseCount < 2) return one;
        var all = one.CloneResources().ToList();
        for (var i = 1; i < PurchaseCount; i++) ResourceUtility.AddOrConsolidateRange(all, one.CloneResources());
        return [.. all];
    }

    /// <summary>Writes a price on a button, which can be pressed when the player can pay, or can get what he lacks.</summary>
    protected void SetCostOnButton(PurchasableItem item, TWButton button, out bool hasCost, bool initMultiPurchaseOptions)
    {
        var member = NetMember!;
        var costs = GetCosts(item);
        hasCost = item.IsIAP || RewardUtility.HasResourceCost(costs);
        showGemStore = CanShowGemStore && !item.IsIAP && hasCost && CanGetWhatIsMissing(costs);
        var price = item.IsIAP ? item.GetIAPCostString() ?? ""
            : hasCost ? PriceTag.Write(costs.GetResourceCostChanges(), member, Palette.Bad) : "[COLLECT]";
        button.SetText(PriceTag.TellWhyNot(item, member) ?? price);
        button.Button?.SetCallToAction(!hasCost);
        var most = CanPurchaseMultiple ? FindMost(item, member) : 1;
        PurchaseCountLabel?.Object.SetActive(most != 1);
        PurchaseCountLabel?.SetLocalizedText(PurchaseCount);
        if (initMultiPurchaseOptions) MultiPurchaseOptions?.Init(PurchaseCount, most + 1, 1);
        var canPay = item.IsIAP || !hasCost
            || member.EvaluateChanges(CrownDistribution.DistributeCrownExpenses(member, costs), member.GetDate());
        button.SetInteratable(AreChoiceOptionsValid() && (canPay || showGemStore) && !Locked);
    }

    static int FindMost(PurchasableItem item, Member member)
    {
        var stock = item.GetAvailableStock(member);
        var most = stock < 1 && item.GetMaxStock() < 1 ? MostWithoutLimit : stock;
        return Math.Min(most, Math.Min(item.MostWorthBuying, item.GetMostAllowed(member)));
    }

    // What the player may choose about it.

    protected virtual bool AreChoiceOptionsValid() => true;

    protected virtual void OnItemChoiceMade(GearType gearType, ElementType element, string gearsetFilebase)
    {
        var choice = (ChangeItemObjectAddWithChoice.ChangeChoice)ResourceChoice!;
        choice.GearType = gearType;
        choice.Element = element;
        choice.GearSet = gearsetFilebase;
        SetChoiceData(choice);
    }

    protected virtual void OnResourceChoiceMade(string[] resources, int[] resourceAmounts)
    {
        var choice = (ChangeIntAddWithChoice.ChangeChoice)ResourceChoice!;
        choice.ResourcesSelected = resources;
        choice.ResouceAmounts = resourceAmounts;
        SetChoiceData(choice);
    }

    protected void SetChoiceData(ResourceChangeChoice choice)
    {
        if (ResourceChangeWithChoice == null) return;
        ResourceChangeWithChoice.SetAndValidateChoiceData(choice);
        RefreshCost(out _, CanPurchaseMultiple);
    }

    protected static IResourceChangeWithChoice? GetChoiceChanges(PurchasableItem? item) =>
        (item?.GetResourceChanges() ?? []).OfType<IResourceChangeWithChoice>().FirstOrDefault();

    /// <summary>The item is shared: who sees it next has not chosen yet.</summary>
    void InvalidateChoices()
    {
        foreach (var change in (SelectedShopItem?.GetResourceChanges() ?? []).OfType<IResourceChangeWithChoice>())
            change.InvalidateChoice();
        ResourceChangeWithChoice?.InvalidateChoice();
    }

    // Buying.

    public virtual void OnConfirmPurchaseEvent()
    {
        if (showGemStore) GoToWhatIsMissing(SelectedShopItem == null ? [] : GetCosts(SelectedShopItem));
        else if (IsCurrentlyPurchasing) return;
        else if (SelectedShopItem == null
            || RewardUtility.GetPremiumResourceCost(GetCosts(SelectedShopItem)) is not { Length: > 0 } premium) MakePurchase();
        else MessageDialog.ShowSpendResourcesConfirmation(premium, result =>
        {
            if (result == MessageDialog.Result.Accept) MakePurchase();
        });
    }

    /// <summary>A page about the product asks for the decision in place of this menu's button.</summary>
    public void OnChildMenuPushed(VyrnMenu childMenuInstance) =>
        (childMenuInstance as ConsoleProductMenu)?.SetPurchaseDecisionDelegate(OnChildMenuPopped);

    void OnChildMenuPopped(bool isPurchasing)
    {
        if (isPurchasing) MakePurchase();
        else if (!IsCurrentlyPurchasing) SetPurchasing(false);
    }

    protected override void SetPurchasing(bool isPurchasing)
    {
        base.SetPurchasing(isPurchasing);
        PurchaseButtonGroup?.SetActive(!isPurchasing);
        PurchaseButton?.Object.SetActive(!isPurchasing);
    }
}
