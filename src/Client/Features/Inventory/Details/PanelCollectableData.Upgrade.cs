namespace Ostrevan.Client;

// The other view of the panel: every step that is still open, to choose one.
public abstract partial class PanelCollectableData : IListSource
{
    const float FadeOutRate = 0.15f, FadeInRate = 0.25f, ScrollTime = 0.15f;

    UpgradePath? upgradePath;
    TaskHandle viewSwitch;

    /// <summary>What gives way to the steps; without it they stand beside each other.</summary>
    public CanvasGroupController? InfoCanvasGroup { get; set; }
    public CanvasGroupController? UpgradeCanvasGroup { get; set; }
    public ListView? UpgradeScroller { get; set; }
    public ToggleGroup? UpgradeToggleGroup { get; set; }
    public ControllerIcon? BumperControllerIconCalloutLeft { get; set; }
    public ControllerIcon? BumperControllerIconCalloutRight { get; set; }
    /// <summary>Where the icon flies to when the upgrade is done.</summary>
    public RectTransform? UpgradeEffectAreaTransform { get; set; }

    public bool IsUpgrading { get; private set; }
    public bool IsUpgradeDisplayTransitioning => viewSwitch.IsRunning;
    /// <summary>−1 for none.</summary>
    public int SelectedUpgradeDataIndex { get; private set; } = -1;
    public int TargetUpgradeLevel { get; private set; } = -1;
    public int TargetEvolveRarity { get; private set; } = -1;
    /// <summary>What an evolution uses up, as many as it asks for.</summary>
    public long[] EvolveSacrificeResourceIds { get; set; } = [];
    public int[] EvolveSacrificeFluxHashes { get; set; } = [];

    /// <summary>Another step has been chosen.</summary>
    public event Action<PanelCollectableData>? RequestUpgradeMenu;
    public event Action? RequestHideUpgradeMenu;

    /// <summary>Reckoned anew whenever the view or the collectable changes.</summary>
    public UpgradePath UpgradePath => upgradePath ??= new UpgradePath(CollectableProgress!, Member);

    int UpgradeCount => CollectableProgress == null ? 0 : UpgradePath.Count;

    public bool GetCanUpgradeEntry(int dataIndex, bool checkPreviousEntries) => UpgradePath.CanUpgrade(dataIndex, checkPreviousEntries);

    /// <summary>Brings the steps in, or the panel back.</summary>
    public TaskHandle BeginSetUpgradeActive(bool active, bool resetSelectedIndex) =>
        viewSwitch = Engine.Tasks.StartSingle(SetUpgradeActiveAsync(active, resetSelectedIndex), viewSwitch, under: Object);

    public void SetUpgradeActiveInstant(bool active, int selectedUpgradeDataIndex)
    {
        viewSwitch.Kill();
        var wasUpgrading = IsUpgrading;
        SetUpgrading(active);
        SelectedUpgradeDataIndex = selectedUpgradeDataIndex;
        if (selectedUpgradeDataIndex >= 0) AimAt(selectedUpgradeDataIndex);
        if (wasUpgrading && !active && IsShowing) RequestHideUpgradeMenu?.Invoke();
        var (outgoing, incoming) = GetViews(active);
        outgoing?.SetAlpha(0);
        outgoing?.Object.SetActive(false);
        if (active && UpgradeScroller != null)
            MecUtility.ReloadScrollerWhenActiveInHierarchy(this, UpgradeScroller, jumpToIndex: selectedUpgradeDataIndex);
        incoming?.SetAlpha(1);
        incoming?.Object.SetActive(true);
    }

    /// <summary>The player can pay for other steps than before.</summary>
    public void RefreshUpgradePath()
    {
        upgradePath = null;
        MecUtility.ReloadScrollerWhenActiveInHierarchy(this, UpgradeScroller, keepPosition: true);
    }

    /// <summary>Opens the kind's upgrade menu for the next step, or the furthest that can be paid.</summary>
    public void OnUpgradeEvent()
    {
        var (level, rarity) = UpgradePath[UpgradePath.FindFirstChoice(GameVariables.Inst.CollectableUpgradeMenuDefaultToHighest)];
        ParentMenu.Send(Kind.Messages.ShowUpgrade, new CollectableUpgradeData(
            CollectableProgress!.ResourceId, level, rarity, UpgradeEffectAreaTransform));
    }

    /// <summary>Takes the next step at once.</summary>
    public void OnNextStepEvent()
    {
        AimAt(0);
        InvokeRequestUpgrade();
    }

    /// <summary>A step of the list has been switched on; −1 when one goes off.</summary>
    public void OnUpgradeOptionSelected(int dataIndex)
    {
        // Another one has taken its place, and tells so itself.
        if (dataIndex == -1 && UpgradeToggleGroup is { AnyOn: true }) return;
        SelectedUpgradeDataIndex = dataIndex;
        AimAt(dataIndex);
        RequestUpgradeMenu?.Invoke(this);
        if (dataIndex != -1) HighlightUpgradeEntry(dataIndex, ScrollTime);
    }

    /// <param name="direction">−1 or 1.</param>
    public void IncrementUpgradeOptionSelected(int direction)
    {
        var target = SelectedUpgradeDataIndex + direction;
        if (target < 0 || target >= UpgradeCount) return;
        HighlightUpgradeEntry(target, 0);
        if (GetDisplayedCellView(target)?.ToggleComponent is { } toggle) toggle.IsOn = true;
    }

    public void HighlightUpgradeEntry(int dataIndex, float tweenTime)
    {
        ScrollListUtility.HighlightEntry(UpgradeScroller, dataIndex, tweenTime);
        UpdateControllerCallouts();
    }

    public void ClearSelectedIndex(bool scrollerKeepPosition)
    {
        SelectedUpgradeDataIndex = -1;
        if (UpgradeScroller != null)
            MecUtility.ReloadScrollerWhenActiveInHierarchy(this, UpgradeScroller, keepPosition: scrollerKeepPosition);
    }

    /// <summary>None when it is not in sight.</summary>
    public CollectableUpgradeEntry? GetDisplayedCellView(int dataIndex) => UpgradeScroller?.GetCellAt(dataIndex) as CollectableUpgradeEntry;

    /// <exception cref="ArgumentException">They are not as many as the evolution asks for.</exception>
    public void OnCollectablesSelected(bool confirmSelection, IReadOnlyList<long> collectablesSelected)
    {
        if (!confirmSelection) return;
        if (collectablesSelected.Count != EvolveSacrificeResourceIds.Length)
            throw new ArgumentException("Selected collectables don't match the required amount of collectable sacrifices");
        EvolveSacrificeResourceIds = [.. collectablesSelected];
        OnEquipEvent();
    }

    public virtual void UpdateControllerCallouts()
    {
        ShowCallout(BumperControllerIconCalloutLeft, SelectedUpgradeDataIndex != 0);
        ShowCallout(BumperControllerIconCalloutRight, SelectedUpgradeDataIndex != UpgradeCount - 1);
    }

    protected void ShowCallout(ControllerIcon? icon, bool canMove) => icon?.Object.SetActive(canMove && IsHovered);

    public int GetNumberOfCells(ListView list) => UpgradeCount;
    public float GetCellViewSize(ListView list, int dataIndex) => ((RectTransform)GetTemplate(dataIndex).Prototype.Transform).Width;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var (cell, (level, rarity)) = (list.TakeCell(GetTemplate(dataIndex)), UpgradePath[dataIndex]);
        var isNext = dataIndex == 0;
        var isLocked = !GameVariables.Inst.CanUpgradeCollectable(HighestMemberHeroLevel, level);
        var canUpgrade = GetCanUpgradeEntry(dataIndex, checkPreviousEntries: true);
        if (cell.IsEvolutionEntry) cell.SetEvolutionData(CollectableProgress!, rarity, isNext, isLocked, canUpgrade);
        else cell.SetLevelData(CollectableProgress!, level, isNext, isLocked, canUpgrade);
        cell.SetToggleSelected(dataIndex == SelectedUpgradeDataIndex);
        return cell;
    }

    protected override void OnDestroyed()
    {
        viewSwitch.Kill();
        base.OnDestroyed();
    }

    Template<CollectableUpgradeEntry> GetTemplate(int dataIndex) =>
        UpgradePath.IsEvolution(dataIndex) ? CollectableUpgradeEntry.EvolutionTemplate : CollectableUpgradeEntry.LevelTemplate;

    void AttachUpgradePath()
    {
        if (UpgradeScroller is not { Source: null } list) return;
        list.CellCreated += cell => ((CollectableUpgradeEntry)cell).Initialise(OnUpgradeOptionSelected, UpgradeToggleGroup);
        list.Source = this;
    }

    void LeaveUpgradePath()
    {
        if (IsUpgrading) BeginSetUpgradeActive(active: false, resetSelectedIndex: true);
        else if (!IsUpgradeDisplayTransitioning) SetUpgradeActiveInstant(active: false, -1);
    }

    void AimAt(int dataIndex) => (TargetUpgradeLevel, TargetEvolveRarity) = UpgradePath[dataIndex];

    void SetUpgrading(bool active)
    {
        IsUpgrading = active;
        upgradePath = null;
        if (CollectableProgress is { } collectable) UpdateUpgradeButton(collectable);
    }

    /// <summary>Hidden for what cannot grow any more, and in popups, which would lie over the screen that it leads to.</summary>
    public void UpdateUpgradeButton(ICollectable collectable)
    {
        if (ButtonUpgrade is not { } button) return;
        var isOffered = ParentMenu.Owner is not { Layer: MenuSystem.LayerType.Popup } && collectable.Upgradeable
            && collectable.CountUpgradeSteps() > 0;
        button.Object.SetActive(isOffered);
        button.SetInteratable(isOffered);
        button.SetText(IsUpgrading ? "[INFO_HEADER]" : "[UPGRADE_HEADER]");
        button.SetIconActive(!IsUpgrading);
        button.SetVisualTheme(!IsUpgrading && CollectableProgress.IsWorthUpgrading(Member)
            ? ClientConstants.VisualModes.Upgrade : ClientConstants.VisualModes.Normal);
    }

    (CanvasGroupController? Outgoing, CanvasGroupController? Incoming) GetViews(bool active) =>
        active ? (InfoCanvasGroup, UpgradeCanvasGroup) : (UpgradeCanvasGroup, InfoCanvasGroup);

    IEnumerator<Wait> SetUpgradeActiveAsync(bool active, bool resetSelectedIndex)
    {
        SetUpgrading(active);
        if (resetSelectedIndex) SelectedUpgradeDataIndex = -1;
        var (outgoing, incoming) = GetViews(active);
        if (!active && resetSelectedIndex) RequestHideUpgradeMenu?.Invoke();
        if (outgoing is { Object.ActiveSelf: true }) yield return Wait.For(outgoing.BeginFadeOutByRate(FadeOutRate));
        outgoing?.Object.SetActive(false);
        if (active && UpgradeScroller != null)
            MecUtility.ReloadScrollerWhenActiveInHierarchy(
                this, UpgradeScroller, keepPosition: SelectedUpgradeDataIndex != -1 && !resetSelectedIndex);
        if (incoming == null) yield break;
        incoming.Object.SetActive(true);
        yield return Wait.For(incoming.BeginFadeInByRate(FadeInRate));
    }
}
