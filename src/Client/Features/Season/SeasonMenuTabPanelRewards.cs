namespace Ostrevan.Client;

/// <summary>What the season's own money buys.</summary>
public sealed class SeasonMenuTabPanelRewards() : SeasonMenuTabPanel(SeasonMenu.TabType.Rewards)
{
    const float QuestionWidth = 900, QuestionHeight = 360;

    int lastBankedGold;

    public required ShopItemListPanel RewardList { get; init; }
    public required SceneObject Drawer { get; init; }

    /// <summary>Whether to show what is drawn by lot, where players have to be asked.</summary>
    public required SceneObject LootBoxConfirmation { get; init; }

    bool MustAsk => GameServices.Platform.CanBlockLootBoxes && NetMember!.GetShowLootBoxValue < 0;

    internal static SeasonMenuTabPanelRewards Create()
    {
        SeasonMenuTabPanelRewards page = null!;
        var (list, tabs, drawer) = ShopListScreen.CreateDrawer(showsLoneProducts: true);
        var question = Kit.Panel(
            Kit.Heading("[SETTINGS_LOOT_BOXES]"), Kit.Text("[SHOW_LOOTBOX_CONFIRMATION_SECONDARY]", alignment: Anchor.MiddleCenter),
            Kit.Row(Kit.Button("[SHOW_LOOTBOX_CONFIRMATION_TITLE]", () => page.ButtonHideLootBoxes()),
                Kit.CallToAction("[OKAY]", () => page.ButtonShowLootBoxes())));
        page = new SeasonMenuTabPanelRewards { RewardList = list, Drawer = drawer, LootBoxConfirmation = question };
        // With a single category there is nothing to choose from.
        tabs.SetActive(false);
        StateTabs.Page(page, tabs, drawer, question);
        page.Object.Add(new TableLayout(isNarrow =>
        {
            page.FitDrawer(isNarrow);
            question.At(
                (TableLayout.Width - QuestionWidth) / 2, StateTabs.GetTop(isNarrow) + TableLayout.Edge, QuestionWidth, QuestionHeight);
            if (list.ShopScroller.CellCount > 0) list.ShopScroller.ReloadInPlace();
        }));
        return page;
    }

    /// <summary>It is pulled out as far as there are goods in it.</summary>
    void FitDrawer(bool isNarrow)
    {
        var edge = TableLayout.Edge;
        var top = StateTabs.GetTop(isNarrow);
        Drawer.At(edge, top, TableLayout.Width - 2 * edge,
            Math.Min(TableLayout.Height - top - edge, ShopListScreen.GetDrawerHeight(RewardList.RowCount)));
    }

    void ShowGoods()
    {
        RewardList.RefreshCategoryDesc();
        FitDrawer(Engine.Screen.Orientation == Orientation.Portrait);
    }

    /// <summary>The season does not wait for the shop.</summary>
    public override void BeginInit(VyrnMenu parent, VyrnMenu.MenuData? menuData, bool initComplete)
    {
        base.BeginInit(parent, menuData, initComplete);
        RewardList.Initialise(
            ParentSeasonMenu, ShopMajorCategory.Season, [ShopMinorCategory.Season], ShopMinorCategory.Season, SeasonData.FileBase,
                ParentSeasonMenu.IsArchivedSeason);
        RewardList.BeginLoadDataAsync(ShowGoods);
        lastBankedGold = SeasonProgress.GetBankedGold();
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (message != MenuMessages.PurchaseCompleted.Name) return base.OnControllerEvent(message, data);
        RewardList.OnControllerEvent(message, data);
        ParentSeasonMenu.RefreshData();
        return true;
    }

    public override void RefreshState()
    {
        var isArchived = ParentSeasonMenu.IsArchivedSeason;
        var change = isArchived ? new ChangeIntAdd("AncientCoin", NetMember!.AncientCoins)
            : new ChangeIntAddSeasonCurrency(SeasonData.FileBase, SeasonProgress.SeasonCurrency);
        StateLabel.Text = RewardUtility.GetDisplayResourceRewards(change, iconFirst: true);
    }

    public override void RefreshData()
    {
        var isAsking = MustAsk;
        Drawer.SetActive(!isAsking);
        LootBoxConfirmation.SetActive(isAsking);
        if (isAsking || ShopManager.Inst?.IsInitialised != true) return;
        // The season may have ended meanwhile.
        var isArchived = ParentSeasonMenu.IsArchivedSeason;
        var hasSamePrices = isArchived == RewardList.UseArchiveCurrency;
        RewardList.UseArchiveCurrency = isArchived;
        if (hasSamePrices && SeasonProgress.GetBankedGold() == lastBankedGold) RewardList.RefreshVisibleCells();
        else RewardList.RefreshCategories();
        lastBankedGold = SeasonProgress.GetBankedGold();
        ShowGoods();
        base.RefreshData();
    }

    public void ButtonShowLootBoxes() => Answer(isShown: true);

    public void ButtonHideLootBoxes() => MessageDialog.ShowMessage(
        "[SHOW_LOOTBOX_CONFIRMATION_TITLE]", "[SHOW_LOOTBOX_CONFIRMATION_SECONDARY]", "[CANCEL_HEADER]", "[YES_HEADER]", answer =>
        {
            if (answer == MessageDialog.Result.Accept) Answer(isShown: false);
        });

    void Answer(bool isShown) => ParentSeasonMenu.AskAndShow((ClientRoom room) => room.Do_SetLootBoxVisibility(isShown), _ =>
    {
        RewardList.RefreshCategories();
        RefreshData();
    });
}
