namespace Ostrevan.Client;

/// <summary>Where those of high rank decide what their kingdom is like.</summary>
public sealed class KingdomAdminMenu : VyrnTabbedMenu, IUnsavedMenu
{
    readonly Label headerLabel = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true), aboutLabel = Kit.Text("", color: Palette.Ink);
    readonly TWImage picture = new(), author = new();

    public enum TabType { Manage, Recuit, Ranks, Customize, Count }

    public override string ActiveTabTypeName => $"{(TabType)ActiveTabIndex}";
    public KingdomRoomInfo? SocialRoomInfo => Owner?.GetCurrentRoomController<SocialRoomController>()?.KingdomRoom?.NetRoomInfo;

    [Template(AssetAddressConstants.Menu_KingdomAdmin)]
    static SceneObject Build()
    {
        var menu = new KingdomAdminMenu { MenuRoomRequest = (int)RoomType.Social };
        return SpeakerPanel.Build(menu, menu.picture, menu.author, [menu.headerLabel, menu.aboutLabel], Kit.TabbedPages(menu, footer: null,
            ("[KINGDOM_ADMIN_MANAGE]", KingdomAdminMenuTabManage.Create()),
            ("[KINGDOM_ADMIN_RECRUIT]", KingdomAdminMenuTabRecruit.Create()),
            ("[KINGDOM_RANKS]", KingdomAdminMenuTabRanks.Create()),
            ("[KINGDOM_ADMIN_CUSTOMIZE]", KingdomAdminMenuTabCustomize.Create())));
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

    public override void OnActiveTabChanged(int index)
    {
        aboutLabel.SetLocalizedText($"[KINGDOM_ADMIN_ABOUT_{index}]");
        base.OnActiveTabChanged(index);
    }

    /// <summary>Whoever makes the rules stands before the kingdom's own picture.</summary>
    void ShowHeader()
    {
        if (SocialRoomInfo?.Kingdom is not { } kingdom) return;
        headerLabel.PlainText = LocalizationUtility.GetName(kingdom, NetMember);
        picture.SetImageAddress(AssetAddressUtility.DungeonBackground(kingdom.KingdomChapterBackground));
        SpeakerPanel.ShowHero(author, NetMember);
    }

    void RefreshData()
    {
        if (SocialRoomInfo?.Kingdom == null) return;
        ShowHeader();
        ActivePanel?.RefreshData();
    }

    IEnumerable<KingdomAdminMenuTabPanel> ChangedPages =>
        TabButtons.Select(tab => tab?.ActivatedPanel).OfType<KingdomAdminMenuTabPanel>().Where(page => page.HasChanges);

    protected override bool OnMenuControllerEvent(string message, object? data)
    {
        if (message != ControllerEvent_Back || InputBlocked || !ChangedPages.Any()) return base.OnMenuControllerEvent(message, data);
        Leave(CloseMenu);
        return true;
    }

    /// <summary>Whoever goes back from the question writes on.</summary>
    public void Leave(Action leave)
    {
        var changed = new Queue<KingdomAdminMenuTabPanel>(ChangedPages);
        // From a screen with another room nothing can be saved here.
        if (changed.Count == 0 || SocialRoomInfo == null) leave();
        else
            MessageDialog.ShowUnsavedChanges(answer =>
            {
                if (!this.Exists()) return;
                if (answer == MessageDialog.Result.Accept) SaveAndLeave(changed, leave);
                else if (answer == MessageDialog.Result.Cancel) leave();
            });
    }

    static void SaveAndLeave(Queue<KingdomAdminMenuTabPanel> changed, Action leave)
    {
        if (changed.TryDequeue(out var page)) page.Save(() => SaveAndLeave(changed, leave));
        else leave();
    }

    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (sync.Is(Requests.LeaveKingdom)) CloseMenu();
        else if (sync.Is(Requests.ChooseRankTitle)) RefreshData();
        else if (sync.Is(Requests.ChangeKingdom)) ShowHeader();
    }

    public sealed class InitData(TabType initialTab) : MenuData
    {
        public TabType InitialTab { get; } = initialTab;
    }
}
