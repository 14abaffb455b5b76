namespace Ostrevan.Client;

/// <summary>The player's kingdom: its table, its members, its wall and what it buys together.</summary>
public sealed partial class KingdomMenu : EnvironmentTabbedMenu, IGuideEnemyIdContainer, IShopItemListMenu
{
    TaskHandle arrival;

    public enum TabType { Overview, Roster, Defense, Treasury, Bazaar, Count }

    /// <summary>None while the player is elsewhere, in a battle for one.</summary>
    public KingdomRoomInfo? SocialRoomInfo => Owner?.GetCurrentRoomController<SocialRoomController>()?.KingdomRoom?.NetRoomInfo;

    public Kingdom? KingdomData => SocialRoomInfo?.Kingdom;
    public override string ActiveTabTypeName => $"{(TabType)ActiveTabIndex}";

    public override void LoadData(MenuData? menuData)
    {
        if (menuData is InitData { InitialTab: var tab }) InitialTabIndex = (int)tab;
        base.LoadData(menuData);
    }

    public override void OnEnter()
    {
        ClientRoom_Social.RoomRefreshed -= OnRoomRefreshed;
        ClientRoom_Social.RoomRefreshed += OnRoomRefreshed;
        base.OnEnter();
        this.RefreshStates();
        AwaitBoss();
    }

    /// <summary>Of who comes to the wall in time, nobody tells.</summary>
    void AwaitBoss() => arrival = MecUtility.DoActionAtNextDate(
        this, arrival, KingdomData?.GetActiveKingdomDefenseProgress() is { } boss ? [boss.StartDate] : [], NetMember!.GetDate(),
        RefreshData);

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        ClientRoom_Social.RoomRefreshed -= OnRoomRefreshed;
        base.OnExit(willBePoppedOrReplaced);
    }

    /// <summary>Also when the player goes home from a screen above it. Its members would go on moving where nobody sees them.</summary>
    protected override void OnDestroyed()
    {
        ClientRoom_Social.RoomRefreshed -= OnRoomRefreshed;
        ConversationManager.Inst?.Cleanup();
        base.OnDestroyed();
    }

    /// <summary>The open page, and what all tabs tell.</summary>
    public void RefreshData()
    {
        if (KingdomData == null) return;
        ActivePanel?.RefreshData();
        this.RefreshStates();
        AwaitBoss();
    }

    public override void OnActiveTabChanged(int index)
    {
        base.OnActiveTabChanged(index);
        this.RefreshStates();
        TellWhatIsSeen();
    }

    void OnRoomRefreshed()
    {
        RefreshData();
        TellWhatIsSeen();
    }

    /// <summary>Straight to the room: the menu swallows its own messages while it opens, also on the page that is seen first.</summary>
    void TellWhatIsSeen()
    {
        if (ActivePanel is KingdomMenuTabPanel page)
            Owner?.GetCurrentRoomController<SocialRoomController>()?.OnControllerEvent(
                this, MenuMessages.SeeKingdomNews.Name, (int)page.GetKingdomNotificationsToClear());
    }

    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (sync.Is(Requests.LeaveKingdom)) CloseMenu();
        else if (sync.Is(
            Requests.ChangeKingdom, Requests.KickMember, Requests.PromoteMember, Requests.DemoteMember, Requests.TransferLeadership,
            Requests.ChooseRankTitle, Requests.SeeKingdomNews, Requests.ChooseLoadout, Requests.BlockMember, Requests.UnblockMember)
            || KingdomMenuTabTreasury.TellOfPurchase(sync))
            RefreshData();
    }

    /// <summary>The tabs say where one is.</summary>
    public void SetHeaderText(string text)
    {
    }

    public int[] GetEnemyIds() => (ActivePanel as StateTabPanel)?.GetEnemyIds() ?? Constants.EMPTY_ARRAY_INT;
    public CharacterPreviewDetailedMenu.DetailedInitData? DescribeEnemy(int enemyId) =>
        (ActivePanel as KingdomMenuTabDefense)?.DescribeEnemy(enemyId);

    public void ButtonShowAdmin() => Send(MenuMessages.ShowKingdomAdmin);
    public static void ButtonShowLeaderboards() =>
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_KingdomLeaderboards);

    public sealed class InitData(TabType initialTab) : MenuData
    {
        public TabType InitialTab { get; } = initialTab;
    }
}
