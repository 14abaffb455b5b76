namespace Ostrevan.Client;

/// <summary>What the kingdom buys together. The more it buys, the better the stalls, and each step pays everybody.</summary>
public sealed class KingdomMenuTabBazaar() : KingdomMenuTabPanel(KingdomMenu.TabType.Bazaar)
{
    const float HeadHeight = 112, Gap = 14, IconSize = 72;

    public required ShopItemListPanel DealList { get; init; }
    public required SceneObject ActiveGroup { get; init; }
    /// <summary>For those who have come after the stalls had opened.</summary>
    public required SceneObject InactiveGroup { get; init; }
    public required Label DailyRewardLabel { get; init; }
    public required ProgressBar DailyRewardBar { get; init; }
    public required TWResourceIcon DailyRewardIcon { get; init; }
    public required Label DailyRewardAmount { get; init; }
    public required Label ResetLabel { get; init; }

    internal static KingdomMenuTabBazaar Create(Func<KingdomMenu> getMenu)
    {
        var (list, tabs, drawer) = ShopListScreen.CreateDrawer(showsLoneProducts: true);
        // A single category leaves nothing to choose.
        tabs.SetActive(false);
        var gift = Kit.Text("", FontSizes.Note, bold: true);
        var bar = ProgressBar.Create("bar_brass", isTold: true);
        var icon = TWResourceIcon.Create(IconSize);
        var amount = Kit.Text("", bold: true);
        var reset = Kit.Note("");
        var head = Kit.Row(20, Kit.Row(8, icon.Object, amount.Object), Kit.Column(6, gift, bar).Growing(), Kit.Hourglass(reset),
            Kit.Button("[BAZAAR_SHOW_REWARDS]", () => getMenu().Send(MenuMessages.ShowBazaarRewards)).Object.Sized(flexible: 0));
        head.Add(Kit.Ornament("panel"));
        head.GetComponent<HorizontalGroup>()!.Padding = new Padding(28, 10);
        var closed = Kit.Panel(Kit.Text("[BAZAAR_NOT_YET]", alignment: Anchor.MiddleCenter).Object.Growing());
        var page = new KingdomMenuTabBazaar
        {
            DealList = list, ActiveGroup = drawer, InactiveGroup = closed,
            DailyRewardLabel = gift, DailyRewardBar = bar, DailyRewardIcon = icon, DailyRewardAmount = amount, ResetLabel = reset,
        };
        StateTabs.Page(page, tabs, head, drawer, closed);
        page.Object.Add(new TableLayout(isNarrow =>
        {
            var edge = TableLayout.Edge;
            var top = StateTabs.GetTop(isNarrow);
            var width = TableLayout.Width - 2 * edge;
            head.At(edge, top, width, HeadHeight);
            closed.At(edge, top + HeadHeight + Gap, width, 2 * HeadHeight);
            page.FitDrawer(isNarrow);
            if (list.ShopScroller.CellCount > 0) list.ShopScroller.ReloadInPlace();
        }));
        return page;
    }

    /// <summary>It is pulled out as far as there are goods in it.</summary>
    void FitDrawer(bool isNarrow)
    {
        var edge = TableLayout.Edge;
        var top = StateTabs.GetTop(isNarrow) + HeadHeight + Gap;
        ActiveGroup.At(edge, top, TableLayout.Width - 2 * edge,
            Math.Min(TableLayout.Height - top - edge, ShopListScreen.GetDrawerHeight(DealList.RowCount)));
    }

    public override int News => ParentKingdomMenu.ActivePanel == this ? 0
        : (NetMember!.KingdomNotificationFlags & (int)KingdomNotificationFlags.BazaarRestock) / (int)KingdomNotificationFlags.BazaarRestock;

    public override void BeginInit(VyrnMenu parent, VyrnMenu.MenuData? menuData, bool initComplete)
    {
        base.BeginInit(parent, menuData, initComplete: false);
        DealList.Initialise(
            ParentKingdomMenu, ShopMajorCategory.Kingdom, [ShopMinorCategory.KingdomBazaarDeals], ShopMinorCategory.KingdomBazaarDeals);
        DealList.BeginLoadDataAsync(() =>
        {
            DealList.RefreshCategoryDesc();
            FitDrawer(Engine.Screen.Orientation == Orientation.Portrait);
            InitComplete();
        });
    }

    public override void RefreshState() => StateLabel.SetLocalizedText("[TIER_N]", (Kingdom.BazaarDealTier + 1).ToNumeral());

    public override void RefreshData()
    {
        if (ParentKingdomMenu.KingdomData == null) return;
        var isOpen = Kingdom.IsBazaarOpenTo(NetMember!);
        ActiveGroup.SetActive(isOpen);
        InactiveGroup.SetActive(!isOpen);
        if (DealList.ShopScroller.Source != null) DealList.RefreshCategories();
        var bought = Kingdom.BazaarPurchaseRewardPurchaseCount;
        var wanted = GameVariables.Inst.GetBazaarPurchaseRequirements(Kingdom.BazaarRewardTier);
        // There is one a day, and what is bought after it brings no other. Some have had it in another kingdom.
        DailyRewardLabel.SetLocalizedText(bought >= wanted ? "[BAZAAR_PURCHASE_REWARDS_NEXT]"
            : NetMember!.HasKingdomBazaarReward(Kingdom.BazaarRewardTier, Kingdom.LastResetDate) ? "[BAZAAR_REWARD_PLAYER_REWARDED]"
            : "[BAZAAR_NEXT_GIFT]");
        DailyRewardBar.Initialise(bought, wanted);
        if (RoomInfo.GetCurrentBazaarPurchaseReward() is { } reward)
        {
            DailyRewardIcon.SetImage(reward);
            DailyRewardAmount.SetLocalizedText("[X_N]", reward.GetAmount(alwaysPositive: true).Localize());
        }
        CountDown(ResetLabel, GameVariables.GetNextBattlePassReset(Kingdom.LastResetDate), "[RESET_KINGDOM_BAZAAR_IN_N]");
        base.RefreshData();
    }

    public override KingdomNotificationFlags GetKingdomNotificationsToClear() => KingdomNotificationFlags.BazaarRestock;

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message != MenuMessages.PurchaseCompleted.Name) return base.OnControllerEvent(message, data);
        RefreshData();
        DealList.OnControllerEvent(message, data);
        return true;
    }
}
