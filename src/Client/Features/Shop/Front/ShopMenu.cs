using static Ostrevan.Client.MenuMessages;
using static Ostrevan.ShopProductData;

namespace Ostrevan.Client;

/// <summary>Tuppence's counter: a gift, a few deals of the day and one pack. Everything else is in her drawers.</summary>
public sealed partial class ShopMenu : EnvironmentMenu
{
    const int Place = 0, Greetings = 6;
    const string BundleLayout = "BUNDLE-";

    readonly DealOrder dealOrder = new();
    int deepLinkLevel;
    TaskHandle loading, newGoods;

    public required ShopItemCellViewMetroVIP VipCell { get; init; }
    /// <summary>By major category.</summary>
    public required ShopItemCellViewMetroFolder[] FolderCells { get; init; }
    public required ShopItemCellViewMetroDailyRewardCollection FreeDailyCell { get; init; }
    /// <summary>The pack of the day.</summary>
    public required ShopItemCellViewMetroBundle BundleCell { get; init; }
    /// <summary>Lie on the counter.</summary>
    public required ShopItemCellViewMetroProduct[] DealCells { get; init; }
    public required TWImage Keeper { get; init; }
    public required Label GreetingText { get; init; }
    public required Label NewGoodsText { get; init; }
    public required TWImage PackPicture { get; init; }

    public override int GetEnvironmentId() => Place;

    public override void LoadData(MenuData? menuData) =>
        loading = Engine.Tasks.StartSingle(LoadDataAsync(menuData), loading, under: Object);

    /// <summary>Coming from a link, the player sees other menus first: the counter is only laid when he comes back to it.</summary>
    IEnumerator<Wait> LoadDataAsync(MenuData? menuData)
    {
        yield return Wait.Until(() => ShopManager.Inst?.IsInitialised == true);
        ShopManager.Inst!.RefreshShopProductDataSet();
        var data = menuData as InitData;
        deepLinkLevel = data?.DeepLinkLevel ?? 0;
        if (deepLinkLevel < 2) RefreshStoreFront();
        if (data is { StartOnCategory: not ShopMinorCategory.Count })
            ShopItemListMenu.PushWithCategory(Owner, data.StartOnCategory, focusedProductId: data.FocusedProductId);
        foreach (var cell in new ShopItemCellViewMetro[] { FreeDailyCell, BundleCell }) cell.Layout.Restocked = RefreshStoreFront;
        Keeper.SetImageAddress(AssetAddressUtility.ConversationPortrait("Merchant"));
        yield return Wait.While(() => Keeper.IsLoadingAsset || GetIsBusy());
        base.LoadData(menuData);
    }

    public override void OnEnter()
    {
        if (Owner?.TryGetMenu<IHomeMenu>(out var hub) == true) hub.HeroPortrait.SetCharacterActive(false);
        base.OnEnter();
    }

    protected override void OnDestroyed()
    {
        newGoods.Kill();
        base.OnDestroyed();
    }

    public override void OnChangeSetApplied(ChangeSet changeSet, object? sneakyObject) => RefreshStoreFront();

    public override bool OnControllerEvent(string message, object? data)
    {
        switch (message)
        {
            case MenuEvent_OnPopComplete when deepLinkLevel > 1:
                deepLinkLevel = 0;
                RefreshStoreFront();
                break;
            case MenuEvent_OnPushComplete when !TutorialMenu.TutorialActive && Owner?.CurrentMenu == this: Welcome(); break;
            case var _ when message == PurchaseCompleted.Name: RefreshStoreFront(); break;
        }
        return base.OnControllerEvent(message, data);
    }

    /// <summary>What was bought is unpacked first: nobody could close it below a lesson.</summary>
    void Welcome()
    {
        if (MenuSystem.Get(MenuSystem.LayerType.Popup)!.HasMenuOfType<RewardListMenu>()) return;
        if (ShopManager.Inst is { QueuedPurchaseResults.Count: > 0 } shop) shop.CycleThroughAllRewards();
        else TryRunTutorialOnPushComplete();
    }

    /// <summary>Who takes his gifts by himself needs no lesson.</summary>
    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (sync.Is(Requests.SeeProduct)) RefreshStoreFront();
        else if (sync.Is(Requests.CollectDailyRewards) && !TutorialHandle.IsRunning
            && NetMember?.HasCompletedTutorial(Tutorials.Id.DailyShopFreebies) == false)
            Send(CompleteTutorial, Tutorials.Id.DailyShopFreebies);
    }

    public void OnConfirmProductPurchase(PurchaseConfirmationBaseMenu.InitData confirmationData)
    {
        if (confirmationData.ShopItem is PurchasableShopProduct product && product.ShowNotificationIcon(NetMember!))
            Send(SeeProduct, product.Data.Id!);
        // A lesson shows first what there is.
        confirmationData.IsTakenAtOnce = !TutorialHandle.IsRunning;
        ShopOffers.Show(this, confirmationData);
    }

    // What lies on the counter.

    public void RefreshStoreFront()
    {
        if (NetMember is not { } member || ShopManager.Inst is not { } shop) return;
        VipCell.Initialise(member, null, shopFrontDisplay: false);
        VipCell.SetData([.. shop.GetProductsByCategory(ShopMinorCategory.VIP) ?? []]);
        for (var i = 0; i < FolderCells.Length; i++)
        {
            FolderCells[i].Initialise(member, null, shopFrontDisplay: false);
            FolderCells[i].SetData(i);
        }
        FreeDailyCell.Initialise(member, OnConfirmProductPurchase, shopFrontDisplay: false);
        FreeDailyCell.SetData(GetGifts(member));
        ShowDeals(member);
        ShowPack(member, shop);
        Greet(member);
    }

    /// <summary>Everything that is taken together: what is free for all, and what VIPs get.</summary>
    internal static PurchasableItem[] GetGifts(Member member) =>
    [
        .. ShopManager.Inst?.GetProductsByCategory(ShopMinorCategory.FreeDaily) ?? [],
        new PurchasableVIPDailyRewards(Math.Min(member.CurrentVIPDay, member.VIPRewardsCollectedDay + 1), member.VIPCollectionDaysAvailable,
            member.VIPLevel),
    ];

    void ShowDeals(Member member)
    {
        var deals = dealOrder.Sort(member).Select(deal => new PurchasableDailyDeal(deal)).ToArray();
        for (var i = 0; i < DealCells.Length; i++)
        {
            DealCells[i].Object.SetActive(i < deals.Length);
            if (i >= deals.Length) continue;
            DealCells[i].Initialise(member, OnConfirmProductPurchase, shopFrontDisplay: true);
            DealCells[i].SetData(deals[i]);
        }
    }

    void ShowPack(Member member, ShopManager shop)
    {
        var pack = ChoosePack(member, shop);
        BundleCell.Object.SetActive(pack != null);
        if (pack == null) return;
        BundleCell.Initialise(member, OnConfirmProductPurchase, shopFrontDisplay: true);
        BundleCell.SetData(pack);
        PackPicture.SetImageAddress(ShopOffers.GetBackground(pack.Data.Id!));
    }

    /// <summary>Another one each day, of those that can be bought; when there are none, the one that comes next.</summary>
    internal static PurchasableShopProduct? ChoosePack(Member member, ShopManager shop)
    {
        var now = member.GetDate();
        var packs = shop.GetProductsByCategory(ShopMajorCategory.Bundles)
            .Where(pack => pack.GetShopLayout().StartsWith(BundleLayout, StringComparison.Ordinal) && pack.IsVisible(member))
            .OrderBy(pack => pack.Data.DisplayPriority)
            .ToLookup(pack => pack.IsPurchaseRestricted(member, now) == RestrictedStatus.None);
        PurchasableShopProduct[] open = [.. packs[true]];
        return open.Length > 0 ? open[DayOf(now) % open.Length] : packs[false].Where(pack => UnlockDateOf(pack) > 0).MinBy(UnlockDateOf);

        long UnlockDateOf(PurchasableShopProduct pack)
        {
            pack.IsPurchaseRestricted(member, now, out var date, out _);
            return date;
        }
    }

    static long DayOf(long date) => GameVariables.GetLastDailyReset(date) / TimeUtility.SECONDS_IN_DAY;

    /// <summary>Nobody is sent home at midnight: the next gift and full shelves are there at once, and only the deals wait.</summary>
    void Greet(Member member)
    {
        var now = member.GetDate();
        var nextDay = GameVariables.GetNextDailyReset(member.LastResetDate);
        GreetingText.SetLocalizedText($"[SHOP_GREETING_{DayOf(now) % Greetings}]");
        newGoods = MecUtility.BeginUpdateCountdownLabel(
            NewGoodsText, nextDay, member.GetDateOffset(),
            () => NewGoodsText.SetLocalizedText("[SHOP_NEW_GOODS_NEXT_TIME]"), "[SHOP_NEW_GOODS_IN_N]");
    }

    /// <param name="startOnCategory">Opens at once, over the counter; Count for none.</param>
    /// <param name="deepLinkLevel">How many menus a link opens, of which this is the first.</param>
    public sealed class InitData(
        ShopMinorCategory startOnCategory = ShopMinorCategory.Count, string focusedProductId = "", int deepLinkLevel = 0) : MenuData
    {
        public ShopMinorCategory StartOnCategory { get; } = startOnCategory;
        public string FocusedProductId { get; } = focusedProductId;
        public int DeepLinkLevel { get; } = deepLinkLevel;
    }
}
