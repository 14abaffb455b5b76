using static Ostrevan.Client.PurchaseConfirmationBaseMenu;

namespace Ostrevan.Client;

/// <summary>A drawer of the shop: a tab for each category, and in its compartments what is for sale there. It asks everything of the
/// menu that it stands in.</summary>
public sealed partial class ShopItemListPanel : RequestListener, IListSource
{
    public enum DisplayPrefabType
    {
        Product, ProductPair, Bundle, BundleIcon, BundleNPC, BundleChest, Bank, ProductChest, CrownSubscription,
    }

    readonly List<ShopItemListCategoryHeader> categoryHeaders = [];
    readonly Dictionary<int, Template<ShopRowCellView>> rows = [];
    IShopItemListMenu? parentMenu;
    TaskHandle loading;

    public required ListView ShopScroller { get; init; }
    public required SceneObject CategoryHeaderParent { get; init; }
    public required ToggleGroup ToggleGroup { get; init; }
    public required Label SubCategoryDescText { get; init; }
    /// <summary>Draws other deals for today.</summary>
    public required TWButton DailyDealResetButton { get; init; }
    public SceneObject? LeftBumperControllerCallout { get; init; }
    public SceneObject? RightBumperControllerCallout { get; init; }
    /// <summary>Whether a category with a single thing has a tab of its own, too.</summary>
    public bool ShowsLoneProducts { get; init; }

    public ShopMajorCategory MajorCategory { get; private set; } = ShopMajorCategory.Count;
    public ShopMinorCategory[] SubCategories { get; private set; } = [];
    /// <summary>The one that opens first.</summary>
    public ShopMinorCategory StartCategory { get; private set; } = ShopMinorCategory.Count;
    /// <summary>In the order of the categories.</summary>
    public List<ShopItemCellViewData>[] ShopItemData { get; private set; } = [];
    /// <summary>Among the categories.</summary>
    public int CurrentCategory { get; private set; }
    /// <summary>The one that is open, when it is not the one that was asked for.</summary>
    public ShopMinorCategory? OtherCategory =>
        SubCategories.Contains(StartCategory) && SubCategories[CurrentCategory] is var open && open != StartCategory ? open : null;
    /// <summary>Whether they are what lies open.</summary>
    public bool SellsCrowns => Array.IndexOf(SubCategories, ShopMinorCategory.Crowns) == CurrentCategory;
    /// <summary>None for the things of all seasons.</summary>
    public string? FilteredSeasonFileBase { get; private set; }
    /// <summary>The season is over: its goods cost ancient coins.</summary>
    public bool UseArchiveCurrency { get; set; }
    public PurchasableItem[] CustomProducts { get; private set; } = [];
    public PurchasableDailyDealReset? PurchasableDailyDealReset { get; private set; }
    public IReadOnlyList<ShopItemListCategoryHeader> CategoryHeaders => categoryHeaders;
    public Member? NetMember => parentMenu?.NetMember;
    public Action? CategoryShown { get; set; }

    List<ShopItemCellViewData> CurrentEntries => CurrentCategory < ShopItemData.Length ? ShopItemData[CurrentCategory] : [];

    public void Initialise(
        IShopItemListMenu parentMenu, ShopMajorCategory majorCategory, ShopMinorCategory[] displayedMinorCategories,
        ShopMinorCategory startOnCategory = ShopMinorCategory.Count, string? filteredSeasonFileBase = null, bool useArchiveCurrency = false)
    {
        Listen(false);
        this.parentMenu = parentMenu;
        FilteredSeasonFileBase = filteredSeasonFileBase;
        UseArchiveCurrency = useArchiveCurrency;
        Listen(true);
        SetCategories(majorCategory, displayedMinorCategories, startOnCategory);
        SubCategoryDescText.Text = "";
        DailyDealResetButton.Object.SetActive(false);
    }

    protected override void OnDestroyed()
    {
        Listen(false);
        base.OnDestroyed();
    }

    void Listen(bool isListening)
    {
        if (NetMember is not { } member) return;
        if (isListening) member.OnChangeSetAppliedEvent += OnAccountChanged;
        else member.OnChangeSetAppliedEvent -= OnAccountChanged;
    }

    /// <summary>What one can pay has changed, also where money came from elsewhere.</summary>
    void OnAccountChanged(ChangeSet changes, object? sender)
    {
        if (!this.Exists()) return;
        RefreshVisibleCells();
        RefreshTopButton();
        foreach (var (header, entries) in categoryHeaders.Zip(ShopItemData)) header.SetState(DescribeState(header.Category, entries));
    }

    /// <summary>For things that no category of the shop has.</summary>
    public void Initialise(IShopItemListMenu parentMenu, PurchasableItem[] products)
    {
        Initialise(parentMenu, ShopMajorCategory.Custom, [ShopMinorCategory.Custom], ShopMinorCategory.Custom);
        CustomProducts = products;
    }

    /// <summary>The list can only be filled when the shop knows what the store sells.</summary>
    /// <param name="focusedProductId">The list starts there.</param>
    public void BeginLoadDataAsync(Action? onCompleteCallback = null, string? focusedProductId = null) =>
        loading = Engine.Tasks.StartSingle(LoadDataAsync(onCompleteCallback, focusedProductId), loading, under: Object);

    IEnumerator<Wait> LoadDataAsync(Action? onComplete, string? focusedProductId)
    {
        yield return Wait.Until(() => ShopManager.Inst?.IsInitialised == true);
        ShopManager.Inst!.RefreshShopProductDataSet();
        BuildShopData(setInitialCategory: true);
        var focused = string.IsNullOrEmpty(focusedProductId) ? -1 : CurrentEntries.FindIndex(entry => entry.Holds(focusedProductId));
        ShopScroller.StartIndex = focused < 0 ? -1 : focused / Columns;
        ShopScroller.Source = this;
        onComplete?.Invoke();
    }

    public void ChangeToCategories(ShopMajorCategory majorCategory, ShopMinorCategory startOnCategory)
    {
        SetCategories(majorCategory, GameVariables.Inst.ShopSubCategory[(int)majorCategory], startOnCategory);
        BuildShopData(setInitialCategory: true);
        ShopScroller.Reload();
    }

    void SetCategories(ShopMajorCategory majorCategory, ShopMinorCategory[] minorCategories, ShopMinorCategory startOnCategory)
    {
        MajorCategory = majorCategory;
        SubCategories = minorCategories;
        StartCategory = startOnCategory;
        parentMenu!.SetHeaderText($"{"[SHOP_HEADER]".Localize()} - {majorCategory.LocalizeTitle()}");
    }

    // What the player and the server do to it.

    /// <param name="isBlocked">The player can't change tabs now; but what was bought leaves its place.</param>
    public bool OnControllerEvent(string message, object? data, bool isBlocked = false)
    {
        switch (message)
        {
            case var _ when message == MenuMessages.PurchaseCompleted.Name:
                if (data is true)
                {
                    BuildShopData(setInitialCategory: false);
                    ShopScroller.ReloadInPlace();
                }
                else RefreshVisibleCells();
                RefreshTopButton();
                return false;
            case var _ when isBlocked: return false;
            case VyrnMenu.ControllerEvent_BumperLeft:
                IncrementTab(-1);
                return true;
            case VyrnMenu.ControllerEvent_BumperRight:
                IncrementTab(1);
                return true;
            default: return false;
        }
    }

    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (!sync.Is(Requests.SeeProduct)) return;
        RefreshVisibleCells();
        foreach (var (header, entries) in categoryHeaders.Zip(ShopItemData)) header.SetNotifications(CountNews(entries));
    }

    int CountNews(List<ShopItemCellViewData> entries) =>
        entries.Sum(entry => entry.ShopItemDataArray!.Count(product => product.ShowNotificationIcon(NetMember!)));

    /// <summary>Hidden tabs are passed over; behind the last comes the first.</summary>
    public void IncrementTab(int direction)
    {
        var count = categoryHeaders.Count;
        for (var step = 1; step < count; step++)
        {
            var tab = categoryHeaders[((CurrentCategory + direction * step) % count + count) % count];
            if (!tab.Object.ActiveInHierarchy) continue;
            tab.Toggle.IsOn = true;
            return;
        }
    }

    public void SelectCategory(int categoryIndex)
    {
        CurrentCategory = categoryIndex;
        RefreshCategoryDesc();
        ShopScroller.Reload();
    }

    public void OnConfirmProductPurchase(InitData confirmationData)
    {
        var product = confirmationData.ShopItem as PurchasableShopProduct;
        if (product?.ShowNotificationIcon(NetMember!) == true) parentMenu!.Send(MenuMessages.SeeProduct, product.Data.Id!);
        if (!string.IsNullOrEmpty(FilteredSeasonFileBase))
            confirmationData.RewardListBackgroundAddress = AssetAddressUtility.SeasonBackground(FilteredSeasonFileBase);
        ShopOffers.Show((VyrnMenu)parentMenu!, confirmationData);
    }

    public void OnConfirmDailyDealResetPurchase()
    {
        if (PurchasableDailyDealReset is not { } reset) return;
        parentMenu!.Send(MenuMessages.AskToBuy, new InitData
        {
            MenuStyle = Style.SingleItem, ShopItem = reset, ColorScheme = ShopColorScheme.Blue, ProductNameText = reset.GetTitleText(out _),
            IconOverrideAddress = "SA_Table[basket]", DescriptionText = reset.GetDescriptionText(),
        });
    }

    // What is seen of it.

    /// <summary>For when the account has changed.</summary>
    public void RefreshCategories()
    {
        BuildShopData(setInitialCategory: true);
        ShopScroller.ReloadInPlace();
    }

    public void RefreshVisibleCells()
    {
        foreach (var entry in ShopItemData.SelectMany(entries => entries)) entry.Face = null;
        foreach (var cell in ShopScroller.ActiveCells) Fill((ShopRowCellView)cell, cell.DataIndex);
    }

    public void RefreshCategoryDesc()
    {
        if (CurrentCategory < SubCategories.Length) SubCategoryDescText.Text = SubCategories[CurrentCategory].LocalizeDescription();
        RefreshTopButton();
        CategoryShown?.Invoke();
    }

    public void RefreshTopButton()
    {
        var isThere = PurchasableDailyDealReset != null
            && SubCategories.ElementAtOrDefault(CurrentCategory) == ShopMinorCategory.DailyDeals;
        DailyDealResetButton.Object.SetActive(isThere);
        if (!isThere) return;
        var price = PriceTag.Write(PurchasableDailyDealReset!.GetResourceChanges(), NetMember!, Palette.Bad);
        DailyDealResetButton.Label!.Text = $"{"[REFRESH_HEADER]".Localize()}   {price}";
    }

    // The list: as many compartments in a row as fit.

    int Columns => ShopListLayout.Columns;

    /// <summary>In the window as it is now. The list itself follows a frame later.</summary>
    public int RowCount => (CurrentEntries.Count + Columns - 1) / Columns;

    public int GetNumberOfCells(ListView list) => RowCount;
    public float GetCellViewSize(ListView list, int dataIndex) => ShopItemUILayout.CompartmentHeight;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        if (!rows.TryGetValue(Columns, out var template))
        {
            var columns = Columns;
            rows[columns] = template = new($"ShopRow{columns}", () => new ShopRowCellView(columns, Initialise));
        }
        var row = list.TakeCell(template);
        Fill(row, dataIndex);
        return row;
    }

    void Initialise(ShopItemCellViewMetro cell)
    {
        cell.Initialise(NetMember, OnConfirmProductPurchase, shopFrontDisplay: false);
        foreach (var thing in cell.Object.GetComponentsInChildren<ShopItemUILayout>(includeInactive: true))
            thing.Restocked = RefreshVisibleCells;
    }

    void Fill(ShopRowCellView row, int dataIndex) => row.SetData(CurrentEntries, dataIndex * row.Columns);
}
