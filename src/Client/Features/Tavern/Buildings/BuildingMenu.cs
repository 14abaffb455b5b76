namespace Ostrevan.Client;

/// <summary>A visit to a follower, who has come to the door. The eye stands before the building, the panel beside it.</summary>
public sealed partial class BuildingMenu : EnvironmentMenu, IReusableMenu
{
    public required SceneObject ContentParent { get; init; }
    public required Label Name { get; init; }
    public required Label Title { get; init; }
    /// <summary>What the follower says.</summary>
    public required Label LoreText { get; init; }
    public required Button PreviousButton { get; init; }
    public required TWButton ButtonUpgrade { get; init; }
    /// <summary>A mark on the button for what can be paid.</summary>
    public required MenuNotificationIcon CanGrow { get; init; }
    public required TWButton SideQuestButton { get; init; }

    public SceneObject Panel { get; private set; } = null!;
    public string ActiveFollowerType { get; private set; } = "";
    public BuildingPanel? ActivePanel { get; private set; }
    public BuildingResource? ActiveResource => NetMember?.FindFollower(ActiveFollowerType);

    public override int GetEnvironmentId() => TavernMenu.EnvironmentId;

    public override void LoadData(MenuData? menuData)
    {
        BeginShowBuildingPanel(menuData!.As<InitData>().Role);
        MecUtility.DoActionWhenTrue(this, () => BusyRef == 0, () => base.LoadData(menuData));
    }

    public bool TryReuse(MenuData data)
    {
        if (data is not InitData { Role: var role }) return false;
        BeginShowBuildingPanel(role);
        return true;
    }

    public override void OnEnter()
    {
        base.OnEnter();
        Panel.SetActive(true);
        ShowPrices(RefreshPanel);
        MecUtility.DoActionWhenTrue(this, () => CitadelTown.Inst != null, Visit);
    }

    /// <summary>The next menu takes its place.</summary>
    public override void OnExit(bool willBePoppedOrReplaced)
    {
        base.OnExit(willBePoppedOrReplaced);
        Panel.SetActive(false);
    }

    public override void OnPop()
    {
        CitadelTown.Inst?.Leave();
        base.OnPop();
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (InputBlocked || IsCovered || message is not (ControllerEvent_BumperLeft or ControllerEvent_BumperRight))
            return base.OnControllerEvent(message, data);
        GoOn(message == ControllerEvent_BumperRight ? 1 : -1);
        return true;
    }

    /// <summary>To the next one who lives here.</summary>
    public void GoOn(int direction)
    {
        string[] neighbours = [.. FollowerWork.Roles.Where(role => NetMember!.FindFollower(role) is { Level: > 0 })];
        var next = (Array.IndexOf(neighbours, ActiveFollowerType) + direction + neighbours.Length) % neighbours.Length;
        Send(MenuMessages.SeeFollower, ResourceCache.TypeHash[neighbours[next]]);
        BeginShowBuildingPanel(neighbours[next]);
    }

    /// <summary>Of two quick visits only the last one is shown.</summary>
    void BeginShowBuildingPanel(string role)
    {
        if (role == ActiveFollowerType) return;
        ActiveFollowerType = role;
        ActivePanel?.Object.Destroy();
        ActivePanel = null;
        Visit();
        RefreshPanel();
        BeginLoadAssetReference(new AssetReference(AssetAddressUtility.BuildingPanelPrefab(role)), template =>
        {
            if (template != null && role == ActiveFollowerType && ActivePanel == null) ShowPanel(template);
        });
    }

    void ShowPanel(Template template)
    {
        ActivePanel = template.Instantiate(ContentParent.Transform).GetComponent<BuildingPanel>()!;
        ActivePanel.Initialise(this, ActiveResource!);
        RefreshPanel();
    }

    void Visit()
    {
        if (CitadelTown.Inst is not { } town) return;
        FollowerWork.ShowIn(town, NetMember!);
        town.Visit(ActiveFollowerType);
    }

    public void RefreshPanel()
    {
        if (ActiveResource is not { } building) return;
        if (CitadelTown.Inst is { } town) FollowerWork.ShowIn(town, NetMember!);
        Name.SetLocalizedText(LocalizationCodesUtility.CitadelFollowerName(ActiveFollowerType));
        Title.SetLocalizedText(
            "[FOLLOWER_TITLE_LEVEL]", LocalizationCodesUtility.CitadelTitle(ActiveFollowerType).Localize(), building.Level,
            TextUtility.GetColouredRarityName(building.CurrentRarity));
        LoreText.SetLocalizedText($"[CITADEL_FOLLOWER_NAME_{ActiveFollowerType.ToUpperInvariant()}_DESCRIPTION]");
        if (ActivePanel.Exists()) ActivePanel.Refresh();
        RefreshUpgradeButton(building);
        var hero = NetMember!.GetActiveHero();
        var hasQuest = hero?.IsFollowerSideQuestActive(ActiveFollowerType, hero.GetActiveSideQuestChapterIndex()) == true;
        SideQuestButton.SetInteratable(hasQuest);
        SideQuestButton.SetText(hasQuest ? "[SIDE_QUEST]" : "[SIDE_QUEST_UNAVALIABLE_HEADER]");
    }

    void RefreshUpgradeButton(BuildingResource building)
    {
        var isGrown = building.Level >= building.UpgradeLevelCap && building.CurrentRarity >= building.UpgradeRarityCap;
        ButtonUpgrade.Object.SetActive(!isGrown);
        var isFree = ActivePanel is { CanUpgrade: true };
        ButtonUpgrade.SetText(ActivePanel switch
        {
            null or { CanUpgrade: true } => "[UPGRADE_HEADER]",
            { IsAtWork: true } => "[FOLLOWER_BUSY_HEADER]",
            _ => "[FOLLOWER_COLLECT_FIRST]",
        });
        ButtonUpgrade.SetInteratable(isFree);
        CanGrow.SetData(isFree && !isGrown && building.CanUpgrade(NetMember!, NetMember!.GetDate()));
    }

    public void OnRequestFollowerUpgrade() => Send(
        MenuMessages.ShowFollowerUpgrade, new FollowerUpgradeMenu.InitData(ActiveFollowerType, (RectTransform)ContentParent.Transform));
    public void OnRequestFollowerQuestMenu() => Send(MenuMessages.ShowSideQuest, ActiveFollowerType);

    public sealed class InitData(string role) : MenuData
    {
        public string Role { get; } = role;
    }
}
