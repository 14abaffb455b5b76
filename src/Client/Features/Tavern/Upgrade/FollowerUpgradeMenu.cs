namespace Ostrevan.Client;

/// <summary>Lets a follower grow: every step that is still open, what the chosen one changes, and what all up to it cost.</summary>
public sealed partial class FollowerUpgradeMenu : VyrnMenu, IListSource
{
    FollowerPath path = null!;
    RectTransform? upgradeEffectRectTransform;
    BuildingPanel? targetPanel;

    public required Label TextName { get; init; }
    public required Label TextLevelRarity { get; init; }
    public required ListView UpgradeScroller { get; init; }
    public required ToggleGroup UpgradeToggleGroup { get; init; }
    public required ControllerIcon BumperControllerIconCalloutLeft { get; init; }
    public required ControllerIcon BumperControllerIconCalloutRight { get; init; }

    /// <summary>Holds the follower's panel, which tells what would be different.</summary>
    public required SceneObject TargetStateFollowerPanelParent { get; init; }
    /// <summary>Which levels the next rarity opens. For some followers that is all that it brings at once.</summary>
    public required Label TextOpenedLevels { get; init; }
    public required ResourceList UpgradeCostList { get; init; }
    public required TWButton ButtonAction { get; init; }

    public BuildingResource ActiveResource { get; private set; } = null!;
    public int SelectedUpgradeDataIndex { get; private set; }

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        var role = data.Role;
        upgradeEffectRectTransform = data.UpgradeEffectRectTransform;
        ActiveResource = NetMember!.FindFollower(role) ?? throw new ArgumentException($"Nobody lives at the {role}'s.");
        TextName.SetLocalizedText(LocalizationCodesUtility.CitadelFollowerName(role));
        UpgradeScroller.CellCreated += cell => ((CollectableUpgradeEntry)cell).Initialise(OnUpgradeOptionSelected, UpgradeToggleGroup);
        BeginLoadAssetReference(new AssetReference(AssetAddressUtility.BuildingPanelPrefab(role)), template =>
        {
            targetPanel = template!.Instantiate(TargetStateFollowerPanelParent.Transform).GetComponent<BuildingPanel>()!;
            base.LoadData(menuData);
        });
    }

    public override void OnEnter()
    {
        base.OnEnter();
        ShowPrices(ShowPath);
    }

    void ShowPath()
    {
        // Whoever has grown is celebrated, and the menu goes.
        if (path is { IsTaken: true }) return;
        path = new FollowerPath(ActiveResource, NetMember!);
        UpgradeScroller.Source ??= this;
        UpgradeScroller.ReloadInPlace();
        Refresh();
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (InputBlocked || message is not (ControllerEvent_BumperLeft or ControllerEvent_BumperRight))
            return base.OnControllerEvent(message, data);
        IncrementUpgradeOptionSelected(message == ControllerEvent_BumperLeft ? -1 : 1);
        return true;
    }

    public void IncrementUpgradeOptionSelected(int direction)
    {
        var index = SelectedUpgradeDataIndex + direction;
        if (!index.IsInRange(path.Count)) return;
        ScrollListUtility.HighlightEntry(UpgradeScroller, index, 0);
        if (UpgradeScroller.GetCellAt(index) is CollectableUpgradeEntry entry) entry.ToggleComponent.IsOn = true;
    }

    /// <param name="index">−1 for a step that is no longer chosen: another one has taken its place.</param>
    public void OnUpgradeOptionSelected(int index)
    {
        if (index < 0) return;
        SelectedUpgradeDataIndex = index;
        ScrollListUtility.HighlightEntry(UpgradeScroller, index, 0.15f);
        Refresh();
    }

    void Refresh()
    {
        var (follower, (level, rarity)) = (ActiveResource, path[SelectedUpgradeDataIndex]);
        TextLevelRarity.Text = $"{Describe(follower.Level, follower.CurrentRarity)}  →  {Describe(level, rarity)}";
        var target = BuildingResource.CreateTargetResourceState(NetMember!, follower.Type, level, rarity);
        targetPanel!.Initialise(this, target, follower);
        targetPanel.ToggleStatsOnly(true);
        var isEvolution = path.IsEvolution(SelectedUpgradeDataIndex);
        TextOpenedLevels.Object.SetActive(isEvolution);
        TextOpenedLevels.SetLocalizedText(
            "[UNLOCKS_LEVELS_N_TO_N]", level + 1, GameVariables.Inst.FollowerMaxLevelPerRarity[rarity]);
        var cost = GameVariables.Inst.GetFollowerUpgradeCost(follower, level, rarity);
        UpgradeCostList.SetResources(cost, showPlayerResources: true);
        ButtonAction.SetText(isEvolution ? "[EVOLVE_HEADER]" : "[UPGRADE_HEADER]");
        OfferFor(cost, ButtonAction);
        BumperControllerIconCalloutLeft.Object.SetActive(SelectedUpgradeDataIndex > 0);
        BumperControllerIconCalloutRight.Object.SetActive(SelectedUpgradeDataIndex < path.Count - 1);
    }

    static string Describe(int level, int rarity) => "[LEVEL_RARITY_HEADER]".Localize(level, TextUtility.GetColouredRarityName(rarity));

    public void OnActionEvent()
    {
        var (level, rarity) = path[SelectedUpgradeDataIndex];
        ShowResourceSpendConfirmationOrUpsellMenu(
            GameVariables.Inst.GetFollowerUpgradeCost(ActiveResource, level, rarity), () => Grow(level, rarity));
    }

    void Grow(int level, int rarity)
    {
        var before = UpgradedThing.Of(ActiveResource);
        AskAndShow((ClientRoom_Tavern room) => room.Do_FollowerUpgrade(ActiveResource, level, rarity), _ =>
        {
            var owner = Owner!;
            Engine.Tasks.Start(CollectableUpgradeEffect.PlayAsync(
                before, UpgradedThing.Of(ActiveResource), owner, owner.Transform, upgradeEffectRectTransform, onUpdateCollectable: null,
                isAwaited: () => true, onLoaded: CloseMenu), under: owner.Object);
        });
    }

    // The steps.

    public int GetNumberOfCells(ListView list) => path.Count;
    public float GetCellViewSize(ListView list, int dataIndex) => ((RectTransform)GetTemplate(dataIndex).Prototype.Transform).Width;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var (cell, (level, rarity), canPay) = (list.TakeCell(GetTemplate(dataIndex)), path[dataIndex], dataIndex < path.Affordable);
        if (cell.IsEvolutionEntry) cell.SetEvolutionData(ActiveResource, rarity, dataIndex == 0, locked: false, canPay);
        else cell.SetLevelData(ActiveResource, level, dataIndex == 0, locked: false, canPay);
        cell.SetToggleSelected(dataIndex == SelectedUpgradeDataIndex);
        return cell;
    }

    Template<CollectableUpgradeEntry> GetTemplate(int dataIndex) =>
        path.IsEvolution(dataIndex) ? CollectableUpgradeEntry.EvolutionTemplate : CollectableUpgradeEntry.LevelTemplate;

    /// <param name="upgradeEffectRectTransform">Where the follower's picture flies to when the upgrade is done.</param>
    public sealed class InitData(string role, RectTransform? upgradeEffectRectTransform = null) : MenuData
    {
        public string Role { get; } = role;
        public RectTransform? UpgradeEffectRectTransform { get; } = upgradeEffectRectTransform;
    }
}
