using static Ostrevan.Client.ControllerManager;

namespace Ostrevan.Client;

/// <summary>The last look at the hero before a battle: beside him stands what waits there, or all that he could wear instead.</summary>
public sealed partial class PrebattleMenu : InventoryMenu, IGuideEnemyIdContainer
{
    const float FadeTime = 0.075f;

    TaskHandle battleVaultTransitionHandle;
    Action? onStartBattle;
    ICollectable? better;
    int environmentId = -1;

    public CanvasGroupController VaultListGroupController { get; }
    public CanvasGroupController PrebattleGroupController { get; }
    public PrebattleDisplay PrebattleDisplay { get; }
    public VyrnButton VaultListCloseButton { get; }
    /// <summary>Leads from the list back to the battle.</summary>
    public Button ReadyButton { get; }
    /// <summary>Leads to the list, or at once to something that is better or can be improved.</summary>
    public TWButton GearButton { get; }
    public TWButtonCost BattleButton { get; }
    public VyrnButton StartBattleButton => BattleButton.Button!;
    public StatusEffectList StatusEffectList { get; }
    /// <summary>What kind of battle it is, and what the player should know about such ones.</summary>
    public Label MoreInfoTitleLabel { get; } = Kit.Text("", FontSizes.Note, bold: true);
    /// <inheritdoc cref="MoreInfoTitleLabel"/>
    public Label MoreInfoDetailsLabel { get; } = Kit.Note("");
    public VyrnButton MoreInfoButton { get; }
    /// <summary>Where it is fought. Nobody sees the place itself while a map lies below, whose menu would shine through.</summary>
    public TWImage? PlacePicture { get; private set; }
    /// <summary>A page about such battles; empty for none.</summary>
    public string HelpCenterUrl { get; private set; } = "";

    /// <summary>Where the player comes back to.</summary>
    public PrebattleMenuDisplayModeType SetDisplayModeOnEnter { get; private set; } = PrebattleMenuDisplayModeType.Invalid;
    public PrebattleMenuDisplayModeType PrebattleDisplayMode { get; private set; }
    /// <summary>For whom the battle was prepared.</summary>
    public HeroResource? CurrentHero { get; private set; }

    public int[] GetEnemyIds() => PrebattleDisplay.GetEnemyIds();
    public CharacterPreviewDetailedMenu.DetailedInitData? DescribeEnemy(int enemyId) =>
        PrebattleDisplay.BattleDetailsTile.DescribeEnemy(enemyId);

    public override int GetEnvironmentId() => environmentId < 0 ? base.GetEnvironmentId() : environmentId;

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        var battle = data.PrebattleDisplay;
        (CurrentHero, onStartBattle) = (battle.Hero, data.OnStartBattle);
        environmentId = data.EnvironmentId;
        PlacePicture?.SetImageAddress(AssetAddressUtility.EnvironmentRenders(GetEnvironmentId()));
        VaultListGroupController.SetAlpha(0);
        VaultListGroupController.Deactivate();
        PrebattleGroupController.SetAlpha(1);
        PrebattleGroupController.Activate();
        if (HelpTutorialId == Tutorials.Id.Invalid && data.ParentMenu.Exists()) HelpTutorialId = data.ParentMenu.HelpGuideTutorialId;
        HelpCenterUrl = GameVariablesUtility.GetMenuHelpCenterURL(data.ParentMenu);
        MoreInfoButton.Object.SetActive(HasMoreInfoLink());
        MoreInfoTitleLabel.SetLocalizedText($"[PREBATTLE_TITLE_{battle.Filebase}]");
        MoreInfoDetailsLabel.SetLocalizedText($"[PREBATTLE_DETAILS_{battle.Filebase}]");
        PrebattleDisplay.SetData(this, battle);
        ShowPrice(data);
        StatusEffectList.Initialize(battle.BattleMods, HoldInput().Dispose);
        MecUtility.DoActionWhenFalse(this, GetIsBusy, () =>
        {
            base.LoadData(menuData);
            // The list has not been seen yet.
            EnteredMode[(int)DisplayMode] = false;
        });
    }

    void ShowPrice(InitData data)
    {
        BattleButton.SetCostText("");
        if (data.EnergyCost <= 0 || data.ParentMenu is not IAdventureMenu adventure) return;
        var owned = adventure.AdventureProgress?.Energy ?? 0;
        BattleButton.SetCostText(
            "[COST:_N]".Localize(RewardUtility.BuildCostString("adventuretoken", data.EnergyCost, owned, showPlayerOwnedAmount: false)));
        BattleButton.SetInteratable(owned >= data.EnergyCost);
    }

    public override void OnEnter()
    {
        if (SetDisplayModeOnEnter != PrebattleMenuDisplayModeType.Invalid) BeginSetDisplayMode(SetDisplayModeOnEnter);
        SetDisplayModeOnEnter = PrebattleMenuDisplayModeType.Invalid;
        VaultListCloseButton.Object.SetActive(true);
        if (NetMember?.GetActiveHero()?.ResourceId != CurrentHero?.ResourceId) CloseMenu();
        else base.OnEnter();
    }

    /// <summary>To what is next. At the piece that keys have left, the next press would put the old one on again.</summary>
    void LeadOn()
    {
        VaultList.ForgetPlace();
        Inst?.LeadTo(this, () => PrebattleDisplayMode == PrebattleMenuDisplayModeType.Vault ? ReadyButton
            : better == null ? StartBattleButton : GearButton.Button!);
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        VaultListCloseButton.Object.SetActive(false);
        base.OnExit(willBePoppedOrReplaced);
    }

    public override void RefreshDisplay(bool reloadLoadoutDisplay, string selectedSlot = "")
    {
        base.RefreshDisplay(reloadLoadoutDisplay, selectedSlot);
        RefreshBattle();
    }

    /// <summary>What would have been better may be among it.</summary>
    protected override void OnSalvaged()
    {
        base.OnSalvaged();
        RefreshBattle();
    }

    void RefreshBattle()
    {
        PrebattleDisplay.RefreshDisplay(NetMember!);
        ShowWhatIsNext();
    }

    /// <summary>First something better is put on, or improved, and then the hero fights.</summary>
    void ShowWhatIsNext()
    {
        better = BetterGear.FindForBattle(NetMember!, PrebattleDisplay.GetBattleChallengeDifficulty());
        var offer = better == null ? "[PREBATTLE_CHANGE_GEAR]" : BetterGear.GetOffer(better, NetMember!);
        GearButton.SetText(offer, better?.GetName().Localize() ?? "");
        ShowNextStep(GearButton.Button!, StartBattleButton, isFirstDue: better != null);
    }

    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        if (sync.Is(Requests.EquipItem, Requests.EquipSpell, Requests.EquipMinion)) LeadOn();
        base.OnRequestDone(sync);
    }

    // What stands beside the hero.

    public TaskHandle BeginSetDisplayMode(PrebattleMenuDisplayModeType displayMode)
    {
        if (displayMode == PrebattleDisplayMode) return battleVaultTransitionHandle;
        var (hidden, shown) = displayMode == PrebattleMenuDisplayModeType.Vault
            ? (PrebattleGroupController, VaultListGroupController) : (VaultListGroupController, PrebattleGroupController);
        if (displayMode == PrebattleMenuDisplayModeType.Vault) EnteredMode[(int)DisplayMode] = true;
        PrebattleDisplayMode = displayMode;
        return battleVaultTransitionHandle = Engine.Tasks.StartSingle(SwapAsync(hidden, shown), battleVaultTransitionHandle, under: Object);
    }

    static IEnumerator<Wait> SwapAsync(CanvasGroupController hidden, CanvasGroupController shown)
    {
        yield return Wait.For(hidden.BeginSetActivatedStateAndFade(activated: false, FadeTime, onlyRaycasts: false));
        yield return Wait.For(shown.BeginSetActivatedStateAndFade(activated: true, FadeTime, onlyRaycasts: false));
    }

    // What the player does.

    public void ButtonStartBattle() => onStartBattle?.Invoke();

    public bool HasMoreInfoLink() => HelpCenterUrl != "";

    public void ButtonMoreInfo()
    {
        if (HasMoreInfoLink()) Send(MenuMessages.ShowHelp, (HelpCenterUrl, HelpTutorialId));
    }

    public void ButtonChangeGear()
    {
        if (better == null) ButtonShowInventory();
        else if (BetterGear.IsWorn(better, NetMember!)) BetterGear.Improve(better, this);
        else Engine.Tasks.Start(CompareAsync(better), under: Object);
    }

    /// <summary>Whoever leaves it be is not asked again.</summary>
    IEnumerator<Wait> CompareAsync(ICollectable found)
    {
        BeginSwapDisplayMode(found.IsSpell() ? DisplayModeType.Spell : DisplayModeType.Gear);
        yield return Wait.While(() => IsSwapping || VaultList.SettingData);
        // The player may be on the way elsewhere.
        if (!IsOwnersActiveMenu() || NetClient?.RoomChangePossiblyPending == true) yield break;
        Send(CollectableKind.Of(DisplayMode).Messages.See, found.ResourceId);
        OnCollectableSelected(found.CreateLoadoutProgress(CurrentHero!.Level));
    }

    public void ButtonShowInventory() => BeginSetDisplayMode(PrebattleMenuDisplayModeType.Vault);

    public void ButtonCloseInventory()
    {
        if (Owner?.TryGetMenu<SalvageMenu>(out var salvage) == true) salvage.Cancel();
        if (InventoryGearTypeFilter != GearTypeFlag.None)
        {
            if (VaultList.VaultFilter is { } filter && filter.FilterGearType == InventoryGearTypeFilter)
            {
                filter.FilterGearType = GearTypeFlag.None;
                VaultList.BeginRefreshData(reloadData: true, useLoadingWheel: true, preventScrollChanges: false);
                LoadoutDisplay.RefreshDisplay(filter, "", reload: false);
            }
            InventoryGearTypeFilter = GearTypeFlag.None;
        }
        BeginSetDisplayMode(PrebattleMenuDisplayModeType.Battle);
        LeadOn();
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        var isBattle = PrebattleDisplayMode == PrebattleMenuDisplayModeType.Battle;
        if (message == ControllerEvent_Back && !isBattle)
        {
            ButtonCloseInventory();
            return true;
        }
        if (isBattle && IsAboutGear(message, data)) BeginSetDisplayMode(PrebattleMenuDisplayModeType.Vault);
        if (isBattle && IsAboutDetails(message)) SetDisplayModeOnEnter = PrebattleMenuDisplayModeType.Battle;
        else if (message == MenuMessages.StartSalvage.Name && SetDisplayModeOnEnter != PrebattleMenuDisplayModeType.Invalid)
            SetDisplayModeOnEnter = PrebattleMenuDisplayModeType.Vault;
        return base.OnControllerEvent(message, data);
    }

    static bool IsAboutGear(string message, object? data) =>
        IsAboutDetails(message) || MenuMessages.FilterBySlot.TryRead(message, data, out _);

    static bool IsAboutDetails(string message) =>
        message == MenuMessages.Item.ShowDetails.Name || message == MenuMessages.Spell.ShowDetails.Name
        || message == MenuMessages.Minion.ShowDetails.Name;

    // What players are told before a battle that is hard for them.

    public override void RunTutorialOnPushComplete()
    {
        if (!CanTeach || NetMember is not { } member) return;
        var rules = GameVariables.Inst.Tutorial;
        var isHard = PrebattleDisplay.GetBattleChallengeDifficulty() >= rules.BattleDifficultyForEquipGearPrompt;
        var chapter = member.GetHighestCompletedChapterIndex();
        if (isHard && !member.HasCompletedTutorial(Tutorials.Id.EquipArmor))
            Point(Tutorials.StepId.EquipArmor1, Tutorials.Id.EquipArmor,
                chapter < rules.MaxChapterIndexForEquipGearPrompt ? FindEmptySlots(member) : []);
        else if (isHard && !member.HasCompletedTutorial(Tutorials.Id.LevelGear))
            Point(Tutorials.StepId.LevelGear1, Tutorials.Id.LevelGear,
                chapter < rules.MaxChapterIndexForLevelGearPrompt ? FindImprovableSlots(member) : []);
        else base.RunTutorialOnPushComplete();
    }

    /// <summary>For which there is something to put on.</summary>
    IEnumerable<EquipSlotType> FindEmptySlots(Member member) =>
        member.Items.Select(item => item.GetBaseData<ItemData>()).OfType<ItemData>().Select(item => item.Type.AsFirstEquipSlot())
            .Where(slot => member.GetActiveHero()!.ActiveLoadout!.GetEquippedItemResourceId(slot) == 0);

    IEnumerable<EquipSlotType> FindImprovableSlots(Member member) =>
        Enumerable.Range(0, (int)EquipSlotType.Count).Select(slot => (EquipSlotType)slot)
            .Where(slot =>
                member.GetItem(member.GetActiveHero()!.ActiveLoadout!.GetEquippedItemResourceId(slot)).IsWorthUpgrading(member));

    /// <summary>Who has no such slot needs no lesson.</summary>
    void Point(Tutorials.StepId stepId, Tutorials.Id tutorialId, IEnumerable<EquipSlotType> slots)
    {
        var cells = slots.Distinct().Select(GetGearLoadoutButton).OfType<LoadoutCollectableCellView>().ToArray();
        if (cells.Length > 0) HighlightGearAndDisplayTutorial(stepId, tutorialId, cells);
        else Send(MenuMessages.CompleteTutorial, tutorialId);
    }

    void HighlightGearAndDisplayTutorial(Tutorials.StepId stepId, Tutorials.Id tutorialId, LoadoutCollectableCellView[] highlightCellViews)
    {
        foreach (var cell in highlightCellViews) SetUpgradeTarget(cell, isOn: false);
        Selectable[] buttons = [.. highlightCellViews.Select(cell => cell.CollectableButton!.Selectable!)];
        SceneObject[] shown = [.. highlightCellViews.Select(cell => cell.Object),
            .. PrebattleDisplay.GetGearScoreDisplay() is { } scores ? new[] { scores } : []];
        TutorialMenu.ShowHighlightTutorial(
            stepId, shown, PlaceOf(LoadoutDisplay.Transform), TutorialMenu.HorizontalAlignments.Center,
            TutorialMenu.VerticalAlignments.Center, showArrow: true, buttons,
            () =>
            {
                Send(MenuMessages.CompleteLesson, new Tutorials.UpdateData(stepId, tutorialId, initial: false, mandatory: false));
                foreach (var cell in highlightCellViews) SetUpgradeTarget(cell, isOn: true);
                if (stepId == Tutorials.StepId.EquipArmor1) Engine.Tasks.Start(PointAtWhatFitsAsync(), under: Object);
            },
            controllerEventHandler: OnPointedControllerEvent);

        bool OnPointedControllerEvent(string message, object? data, out bool closeTutorial)
        {
            if (message != ControllerEvent_ButtonDown || data is not InputActionEvent happened || InputBlocked
                || Inst?.LastSelectedSelectable is not { } selected || !buttons.Contains(selected))
                return TutorialMenu.DefaultTutorialOnControllerEvent(message, data, out closeTutorial);
            return closeTutorial = OnCustomCurrentSelectableButtonEvent(happened, selected);
        }
    }

    /// <summary>For those who have pressed an empty slot, and see what they could put on.</summary>
    IEnumerator<Wait> PointAtWhatFitsAsync()
    {
        const Tutorials.StepId step = Tutorials.StepId.EquipArmor2;
        yield return Wait.While(() => VaultList.SettingData || battleVaultTransitionHandle.IsRunning);
        if (!CanTeach || !IsOwnersActiveMenu() || PrebattleDisplayMode != PrebattleMenuDisplayModeType.Vault) yield break;
        if (VaultList.CollectableScroller.ActiveCells is not [VaultRowCellView { Cells: [{ CollectableResourceId: > 0 } first, ..] }, ..])
            yield break;
        TutorialMenu.ShowHighlightTutorial(
            step, [first.Object], PlaceOf(first.Transform), vAlign: TutorialMenu.VerticalAlignments.Below, showArrow: true,
            tutorialDismissButtons: [first.CollectableButton.Selectable!],
            onTutorialClose: () => Send(
                MenuMessages.CompleteLesson, new Tutorials.UpdateData(step, Tutorials.Id.Invalid, initial: false, mandatory: false)));
    }

    /// <summary>What stands beside the hero.</summary>
    public enum PrebattleMenuDisplayModeType { Invalid = -1, Battle, Vault }

    /// <param name="parentMenu">Whoever opens it.</param>
    /// <param name="energyCost">What the battle takes of the energy of its adventure.</param>
    /// <param name="environmentId">Where it is fought; below 0 for where the story stands.</param>
    public new sealed class InitData(
        PrebattleDisplayData prebattleDisplayData, Action onStartBattle, VyrnMenu? parentMenu,
        DisplayModeType openingDisplayMode = DisplayModeType.Gear,
        int gearElementFilterFlags = 0, int energyCost = 0, int environmentId = -1)
        : InventoryMenu.InitData(openingDisplayMode, gearElementFilterFlags)
    {
        public PrebattleDisplayData PrebattleDisplay { get; } = prebattleDisplayData;
        public Action OnStartBattle { get; } = onStartBattle;
        public VyrnMenu? ParentMenu { get; } = parentMenu;
        public int EnergyCost { get; } = energyCost;
        public int EnvironmentId { get; } = environmentId;
    }
}
