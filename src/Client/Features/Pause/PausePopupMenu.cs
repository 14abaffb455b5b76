namespace Ostrevan.Client;

/// <summary>What one may want at any time: friends, settings, help, and the way out.</summary>
public sealed partial class PausePopupMenu : VyrnMenu
{
    readonly SceneObject picture = new("Picture", new RectTransform()) { new ClipMask() };
    SystemBarMenuFull? bar;

    public required TWImage BackgroundImage { get; init; }
    public required Button FriendsButton { get; init; }
    public required VyrnButton LockedFriendsButton { get; init; }
    public required MenuNotificationIcon FriendInviteNotifiationIcon { get; init; }
    public required BarShortcutRow Shortcuts { get; init; }

    public override void LoadData(MenuData? menuData)
    {
        FriendsButton.Interactable = NetMember?.HasUnlockedSocial() == true;
        LockedFriendsButton.Object.SetActive(!FriendsButton.Interactable);
        picture.SetActive(BackgroundImage.TrySetImageAddress((menuData as PausePopupData)?.BackgroundData ?? ChooseBackground()));
        base.LoadData(menuData);
    }

    public override void OnEnter()
    {
        RefreshFriendsNotification();
        base.OnEnter();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        UserManager.Inst?.PlatformBlockedListUpdated += RefreshFriendsNotification;
        bar = MenuSystem.Get(MenuSystem.LayerType.Utility)?.CurrentMenu as SystemBarMenuFull;
        bar?.NoticesChanged += RefreshFriendsNotification;
    }

    protected override void OnDisabled()
    {
        UserManager.Inst?.PlatformBlockedListUpdated -= RefreshFriendsNotification;
        bar?.NoticesChanged -= RefreshFriendsNotification;
        base.OnDisabled();
    }

    /// <summary>Whoever is blocked has not invited anybody.</summary>
    void RefreshFriendsNotification() => FriendInviteNotifiationIcon.SetData(CountFriendInvites());

    public override bool OnControllerEvent(string message, object? data)
    {
        if (InputBlocked || message != ControllerEvent_Start) return base.OnControllerEvent(message, data);
        CloseMenu();
        return true;
    }

    void OpenFriendsMenu() => Leave(MenuEvent_ShowFriendsMenu);
    void OpenProfileMenu() => Leave(MenuMessages.ShowMember.Name, NetMember?.MemberId);
    void OpenSettingsMenu() => Leave(MenuEvent_ShowSettingsMenu);
    void OpenHelpCenterMenu() => Leave(MenuEvent_ShowHelpCenterMenu, new HelpCenterMenu.HelpCenterData(HelpCenterMenu.TabType.Support));
    void OpenCommunityMenu() => Leave(MenuEvent_ShowHelpCenterMenu, new HelpCenterMenu.HelpCenterData(HelpCenterMenu.TabType.Community));

    void OpenGuideMenu()
    {
        GameManager.OpenHelpCenterLink(GameVariables.Inst.HelpCenterGuideURL);
        CloseMenu();
    }

    void OpenControlsMenu()
    {
        Owner!.BeginPushChildMenu(AssetAddressConstants.Menu_ControllerLayout);
        CloseMenu();
    }

    void Leave(string message, object? data = null)
    {
        SendMenuControllerEvent(message, data);
        CloseMenu();
    }

    /// <summary>Where the hero is, or a day long the place that the hero's story is about.</summary>
    string ChooseBackground()
    {
        var isAboutStory = NetMember is { LastResetDate: > 0 and var day } && new Random((int)day).NextSingle() < 0.5f;
        var quest = NetMember?.GetActiveHero()?.StoryQuestProgress?.QuestId ?? -1;
        return isAboutStory && DataManager<ChapterQuestData>.Get(quest) is { ChapterIndex: >= 0 and var chapter }
            ? AssetAddressUtility.DungeonBackground(chapter)
            : AssetAddressUtility.EnvironmentRenders(StructureController.GetCurrentEnvironmentId());
    }

    /// <param name="backgroundData">The address of a picture; none leaves the choice to the menu.</param>
    public sealed class PausePopupData(string? backgroundData) : MenuData
    {
        public string? BackgroundData { get; } = backgroundData;
    }
}
