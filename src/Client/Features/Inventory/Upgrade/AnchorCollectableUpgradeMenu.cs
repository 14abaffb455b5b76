namespace Ostrevan.Client;

/// <summary>Improves one collectable: all its steps on one side, what the chosen one brings and costs on the other. When the
/// upgrade is done, the menu makes room for its celebration, and the menu that it was opened from hears of it.</summary>
public abstract class AnchorCollectableUpgradeMenu<T> : VyrnMenu, IReusableMenu where T : class, ICollectable
{
    bool isClosing;

    protected abstract PanelCollectableUpgradeData<T> CollectablePanel { get; }
    protected abstract PanelCollectableData CollectableDetailsPanel { get; }
    /// <summary>Sent when the menu has gone.</summary>
    protected virtual MenuMessage ClosedMessage => Kind.Messages.UpgradeClosed;

    protected CollectableKind Kind => CollectableDetailsPanel.Kind;
    public T? CollectableProgress { get; private set; }
    public VyrnMenu? CallingMenu { get; private set; }
    public RectTransform? CollectablePanelIconTransform { get; private set; }
    public bool PlayingUpgradeEffect { get; private set; }

    /// <summary>What the account has, as far as it has come.</summary>
    protected abstract T GetOwned(long resourceId);

    /// <summary>What the current one would be.</summary>
    protected abstract T GetCollectableUpgradeProgress(T current, int targetLevel, int targetRarity);

    public override void LoadData(MenuData? menuData)
    {
        InitialSelection = CollectablePanel.ButtonAction.Rectangle;
        CollectablePanel.RequestUpgrade += OnRequestUpgradeCollectableAction;
        CollectablePanel.Menu = this;
        CollectableDetailsPanel.Init(this, NetMember!);
        // Shoulder buttons always go through its steps.
        CollectableDetailsPanel.IsHovered = true;
        CollectableDetailsPanel.RequestUpgradeMenu += OnRequestUpgradeMenuAction;
        Begin(menuData!.As<InitData>());
        base.LoadData(menuData);
    }

    /// <summary>Elsewhere the player may have given it away, or improved it already.</summary>
    public override void OnEnter()
    {
        if (IsAsShown) ShowPrices(RefreshCosts);
        else
        {
            // The menu that comes back shows it, too.
            if (NetMember!.GetCollectable(CollectableProgress!.ResourceId) is { } improved)
                (CallingMenu.IfExists() as IUpgradeCaller)?.OnCollectableUpgraded(improved);
            CloseMenu();
        }
        base.OnEnter();
    }

    /// <summary>An open menu takes the new aim; of the same collectable the chosen step stays marked.</summary>
    public bool TryReuse(MenuData data)
    {
        if (data is not InitData wanted) return false;
        if (wanted.ResourceId != CollectableProgress!.ResourceId)
        {
            Begin(wanted);
            return true;
        }
        Remember(wanted);
        ShowStep(wanted.ResourceId, wanted.TargetLevel, wanted.TargetRarityIndex);
        return true;
    }

    void Begin(InitData data)
    {
        Remember(data);
        var panel = CollectableDetailsPanel;
        var collectable = GetCollectableProgress(data.ResourceId);
        panel.SetData(collectable, null, NetMember!.GetActiveHeroStatsWith(collectable), autoHideIfNull: true, showLoadoutIcon: false);
        Choose(data.ResourceId, data.IsAdvised ? panel.UpgradePath.Find(data.TargetLevel, data.TargetRarityIndex)
            : panel.UpgradePath.FindFirstChoice(data.ShowHighestAffordableUpgradeOnEnter));
        CollectablePanel.SetHeaderAddress(CollectableProgress!.ShardType);
    }

    void Choose(long resourceId, int step)
    {
        CollectableDetailsPanel.SetUpgradeActiveInstant(active: true, step);
        var (level, rarity) = CollectableDetailsPanel.UpgradePath[step];
        ShowStep(resourceId, level, rarity);
    }

    void RefreshCosts()
    {
        // Once it has grown, the menu only waits for its celebration.
        if (!IsAsShown) return;
        CollectableDetailsPanel.RefreshUpgradePath();
        var (level, rarity) = CollectableDetailsPanel.UpgradePath[CollectableDetailsPanel.SelectedUpgradeDataIndex];
        ShowStep(CollectableProgress!.ResourceId, level, rarity);
    }

    bool IsAsShown => CollectableProgress is { } shown && NetMember!.GetCollectable(shown.ResourceId) is { } owned
        && (owned.ActualLevel, owned.RarityIndex) == (shown.ActualLevel, shown.RarityIndex);

    void Remember(InitData data) =>
        (CallingMenu, CollectablePanelIconTransform) = (data.CallingMenu ?? CallingMenu, data.CollectablePanelIconTransform);

    void ShowStep(long resourceId, int level, int rarity)
    {
        CollectableProgress = GetCollectableProgress(resourceId);
        var target = GetCollectableUpgradeProgress(CollectableProgress, level, rarity);
        var stats = NetMember!.GetActiveHeroStatsWith(target, CollectableProgress);
        CollectablePanel.ActiveHeroLevel = NetMember!.GetActiveHero()!.Level;
        CollectablePanel.SetActiveStats(NetMember!.GetActiveHeroStatsWith(CollectableProgress), stats);
        CollectablePanel.SetData(CollectableProgress, target, NetMember!.GetHighestHeroLevel(false));
        CollectableDetailsPanel.SetUpgradeData(target, CollectableProgress, stats);
        MenuUtility.UpdateSystemBarCurrenciesFromResourceChanges(this, CollectablePanel.UpgradeResourceChanges);
    }

    /// <exception cref="ArgumentException">The collectable is not the player's.</exception>
    T GetCollectableProgress(long resourceId)
    {
        if (resourceId < 0) throw new ArgumentException($"Unknown resource id {resourceId}");
        Send(Kind.Messages.See, resourceId);
        var collectable = GetOwned(resourceId);
        collectable.DisplayFlags = CollectableUtility.FlagTypes.SetAsSeen(collectable.Flags);
        return collectable;
    }

    void OnRequestUpgradeMenuAction(PanelCollectableData panel)
    {
        if (InputBlocked || panel.SelectedUpgradeDataIndex == -1) return;
        ShowStep(CollectableProgress!.ResourceId, panel.TargetUpgradeLevel, panel.TargetEvolveRarity);
    }

    void OnRequestUpgradeCollectableAction(PanelCollectableUpgradeData<T> panel)
    {
        if (panel is not { CollectableProgress: { } current, UpgradeTargetCollectableProgress: { } target }) return;
        if (current.RarityIndex == target.RarityIndex && current.ActualLevel == target.ActualLevel)
            MessageDialog.ShowError("[ERROR_NO_UPGRADE_SELECTED]", "[ERROR]", "[OKAY]");
        else AskAndShow((ClientRoom room) => Kind.Upgrade(room, current.ResourceId, target.ActualLevel, target.RarityIndex),
            upgraded => Celebrate(upgraded!));
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        if (InputBlocked) return false;
        if (message is not (ControllerEvent_BumperLeft or ControllerEvent_BumperRight)) return base.OnControllerEvent(message, data);
        CollectableDetailsPanel.IncrementUpgradeOptionSelected(message == ControllerEvent_BumperLeft ? -1 : 1);
        return true;
    }

    void Celebrate(ICollectable upgraded)
    {
        var before = CollectableProgress!;
        var owner = Owner!;
        Engine.Tasks.Start(PlayUpgradeEffectAsync(before, GetCollectableProgress(before.ResourceId), owner, upgraded), under: owner.Object);
    }

    IEnumerator<Wait> PlayUpgradeEffectAsync(T before, T after, MenuSystem owner, ICollectable upgraded)
    {
        PlayingUpgradeEffect = true;
        var caller = CallingMenu;
        yield return Wait.For(CollectableUpgradeEffect.PlayAsync(
            UpgradedThing.Of(before), UpgradedThing.Of(after), owner, owner.Transform, CollectablePanelIconTransform, null, isAwaited: () =>
                caller.Exists(), onLoaded: CloseMenu));
        PlayingUpgradeEffect = false;
        if (caller.Exists() && caller.IsValidMenuInOwner()) (caller as IUpgradeCaller)?.OnCollectableUpgraded(upgraded);
    }

    public override void OnPop()
    {
        isClosing = true;
        Send(ClosedMessage);
        base.OnPop();
    }

    /// <summary>What hears that the menu has gone may want to close it.</summary>
    public override void CloseMenu()
    {
        if (!isClosing) base.CloseMenu();
    }

    /// <param name="callingMenu">Hears of the requests that are done.</param>
    /// <param name="showHighestAffordableUpgradeOnEnter">Selects that step when the menu opens.</param>
    public sealed class InitData(
        CollectableUpgradeData upgrade, VyrnMenu? callingMenu, bool showHighestAffordableUpgradeOnEnter)
        : MenuData
    {
        public long ResourceId { get; } = upgrade.ResourceId;
        public int TargetLevel { get; } = upgrade.TargetLevel;
        public int TargetRarityIndex { get; } = upgrade.TargetRarity;
        /// <inheritdoc cref="CollectableUpgradeData.IsAdvised"/>
        public bool IsAdvised { get; } = upgrade.IsAdvised;

        /// <summary>Where the icon flies to when the upgrade is done.</summary>
        public RectTransform? CollectablePanelIconTransform { get; } = upgrade.CollectableIconTransform;
        public VyrnMenu? CallingMenu { get; } = callingMenu;
        public bool ShowHighestAffordableUpgradeOnEnter { get; } = showHighestAffordableUpgradeOnEnter;
    }
}
