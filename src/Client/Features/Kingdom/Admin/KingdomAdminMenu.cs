namespace Ostrevan.Client;

/// <summary>Where those of high rank decide what their kingdom is like.</summary>
public sealed class KingdomAdminMenu : VyrnTabbedMenu
{
    readonly Label headerLabel = Kit.Heading("");

    public enum TabType { Manage, Recuit, Ranks, Customize, Count }

    public override string ActiveTabTypeName => $"{(TabType)ActiveTabIndex}";
    public KingdomRoomInfo? SocialRoomInfo => Owner?.GetCurrentRoomController<SocialRoomController>()?.KingdomRoom?.NetRoomInfo;

    [Template(AssetAddressConstants.Menu_KingdomAdmin)]
    static SceneObject Build()
    {
        var menu = new KingdomAdminMenu { MenuRoomRequest = (int)RoomType.Social };
        return Kit.TabbedScreen(menu.headerLabel, menu, footer: null,
            ("[KINGDOM_ADMIN_MANAGE]", KingdomAdminMenuTabManage.Create()),
            ("[KINGDOM_ADMIN_RECRUIT]", KingdomAdminMenuTabRecruit.Create()),
            ("[KINGDOM_RANKS]", KingdomAdminMenuTabRanks.Create()),
            ("[KINGDOM_ADMIN_CUSTOMIZE]", KingdomAdminMenuTabCustomize.Create()));
    }

    public override void LoadData(MenuData? menuData)
    {
        if (menuData is InitData { InitialTab: var tab }) InitialTabIndex = (int)tab;
        base.LoadData(menuData);
    }

    public override void OnEnter()
    {
        ClientRoom_Social.RoomRefreshed -= RefreshData;
        ClientRoom_Social.RoomRefreshed += RefreshData;
        ShowHeader();
        base.OnEnter();
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        ClientRoom_Social.RoomRefreshed -= RefreshData;
        base.OnExit(willBePoppedOrReplaced);
    }

    protected override void OnDestroyed()
    {
        ClientRoom_Social.RoomRefreshed -= RefreshData;
        base.OnDestroyed();
    }

    void ShowHeader() => headerLabel.PlainText = LocalizationUtility.GetName(SocialRoomInfo?.Kingdom, NetMember);

    void RefreshData()
    {
        if (SocialRoomInfo?.Kingdom == null) return;
        ShowHeader();
        ActivePanel?.RefreshData();
    }

    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (sync.GetError()) return;
        if (sync.Is(Requests.LeaveKingdom)) CloseMenu();
        else if (sync.Is(Requests.ChooseRankTitle)) RefreshData();
        else if (sync.Is(Requests.ChangeKingdom))
        {
            ShowHeader();
            (ActivePanel as KingdomAdminMenuTabPanel)?.OnSaved();
        }
    }

    public sealed class InitData(TabType initialTab) : MenuData
    {
        public TabType InitialTab { get; } = initialTab;
    }
}
