using System.Numerics;

namespace Ostrevan.Client;

/// <summary>What the hero has on beside what could take its place. Opened from the inventory, its list stays at hand: closing the
/// right panel lifts it above this menu, to pick the next one.</summary>
public partial class CollectableCompareMenu : VyrnMenu, IReusableMenu, IUpgradeCaller
{
    string[] availableEquipSlots = [];
    string preferredEquipSlotOnOpen = "";
    ICompareList? inventoryList;
    Action? onEquipped;
    TaskHandle filling;
    CompareLayout layout = null!;

    public required RectTransform EquippedArea { get; init; }
    public required PanelCollectableData EquippedPanel { get; init; }
    public required PanelCollectableData SelectedPanel { get; init; }
    public required Button ReadyButton { get; init; }
    /// <summary>The inventory's list, while the next one is picked.</summary>
    public required LiftedParts LiftedList { get; init; }

    /// <summary>The field of the loadout that is being filled.</summary>
    public string CurrentEquipSlot { get; private set; } = "";
    public ICollectable? EquippedCollectable { get; private set; }
    public ICollectable? SelectedCollectable { get; private set; }

    HeroResource Hero => NetMember!.GetActiveHero()!;
    LoadoutResource Loadout => Hero.ActiveLoadout!;

    public override bool InputBlocked =>
        base.InputBlocked || EquippedPanel.IsTransitioning || SelectedPanel.IsTransitioning
            || SelectedPanel.EquipButtonTransitionHandle.IsRunning;

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        foreach (var panel in new[] { EquippedPanel, SelectedPanel })
        {
            panel.Init(this, NetMember!);
            panel.Hide(instant: true);
            panel.Unequipped += () => SetData(panel == EquippedPanel ? null : EquippedCollectable, SelectedCollectable, "");
        }
        SelectedPanel.RequestAction += RequestEquipCollectable;
        inventoryList = data.InventoryList;
        SelectedCollectable = data.SelectedCollectable;
        preferredEquipSlotOnOpen = data.PreferredEquipSlot;
        onEquipped = data.OnEquipped;
        AnswerList(IsCollectableInteractable, QueryCollectableFlags);
        // The inventory takes things apart.
        SelectedPanel.ButtonSecondaryAction?.Object.SetActive(inventoryList != null);
        base.LoadData(menuData);
    }

    public override void OnPush()
    {
        var selected = SelectedCollectable;
        SelectedCollectable = null;
        SetSelectedCollectable(selected!, updateEquippedCollectable: true, preferredEquipSlotOnOpen);
        if (ControllerManager.Inst is { } manager) manager.OnControlSchemeChangedEvent += OnControlSchemeChanged;
        Engine.VirtualMouse.ScreenPositionChanged += OnPointerMoved;
        base.OnPush();
    }

    public override void OnPop()
    {
        if (ControllerManager.Inst is { } manager) manager.OnControlSchemeChangedEvent -= OnControlSchemeChanged;
        Engine.VirtualMouse.ScreenPositionChanged -= OnPointerMoved;
        LiftedList.Return();
        AnswerList(null, null);
        // Keys go back to the piece that they left, which could not be pressed here. The inventory may have gone first.
        if (inventoryList?.Object.Exists() == true) inventoryList.RefreshCellViews();
        inventoryList = null;
        base.OnPop();
    }

    /// <summary>The inventory shows another one while the menu is open. Another inventory above, to which a link has led, has its own.
    /// </summary>
    public bool TryReuse(MenuData data)
    {
        if (data is not InitData wanted || wanted.InventoryList != inventoryList) return false;
        SetSelectedCollectable(wanted.SelectedCollectable, updateEquippedCollectable: false, "");
        return true;
    }

    // Who is compared with whom.

    /// <param name="updateEquippedCollectable">Looks for another partner although there is one.</param>
    public void SetSelectedCollectable(ICollectable selected, bool updateEquippedCollectable, string preferredEquipSlot)
    {
        // The hero may have changed it since.
        var equipped = IsWorn(EquippedCollectable) ? EquippedCollectable : null;
        var chosen = (ICollectable?)selected;
        var slot = "";
        if (equipped?.ResourceId == selected.ResourceId || equipped == null && IsWorn(selected))
            (equipped, chosen) = (selected, null);
        else if (equipped == null || updateEquippedCollectable) (equipped, slot) = FindPartner(selected, equipped, preferredEquipSlot);
        availableEquipSlots = (equipped ?? selected).GetCollectableEquipSlotResourceTypes();
        SetData(equipped, chosen, slot);
    }

    /// <summary>A spell that the hero knows already takes the place of that one. Else the first empty slot is compared with nothing.
    /// </summary>
    (ICollectable? Equipped, string Slot) FindPartner(ICollectable selected, ICollectable? equipped, string preferredEquipSlot)
    {
        var slots = selected.GetCollectableEquipSlotResourceTypes();
        if (slots.Contains(preferredEquipSlot)) return (equipped, preferredEquipSlot);
        var copies = slots.Select(FindWorn).OfType<ICollectable>().Where(worn => worn.CollectableId == selected.CollectableId).ToList();
        if (selected.IsSpell() && copies.Count > 0) return (equipped ?? FindWeakest(selected, copies), "");
        var rivals = new List<ICollectable>();
        foreach (var (at, slot) in slots.Index())
        {
            if (FindWorn(slot) is { } worn) rivals.Add(worn);
            else if (Hero.IsSpellEquipSlotUnlocked(at)) return (null, slot);
            else break;
        }
        return (equipped ?? FindWeakest(selected, rivals), "");
    }

    /// <summary>Of those that the selected one beats, or else the first.</summary>
    ICollectable? FindWeakest(ICollectable selected, List<ICollectable> rivals) =>
        BetterGear.FindWeakest(selected, rivals, Hero.Level) ?? rivals.FirstOrDefault();

    /// <param name="slot">Empty leaves the slot as it is.</param>
    void SetData(ICollectable? equipped, ICollectable? selected, string slot)
    {
        if (slot == "") slot = CurrentEquipSlot != "" ? CurrentEquipSlot : availableEquipSlots.FirstOrDefault("");
        filling = Engine.Tasks.StartSingle(SetDataAsync(equipped, selected, slot), filling, under: Object);
    }

    IEnumerator<Wait> SetDataAsync(ICollectable? equipped, ICollectable? selected, string slot)
    {
        var leaving = new[]
        {
            EquippedCollectable != null && EquippedCollectable.ResourceId != equipped?.ResourceId
                ? EquippedPanel.Hide(instant: false) : default,
            SelectedCollectable != null && SelectedCollectable.ResourceId != selected?.ResourceId
                ? SelectedPanel.Hide(instant: false) : default,
        };
        var wasCompared = SelectedCollectable != null;
        EquippedCollectable = equipped;
        SelectedCollectable = selected;
        if (equipped == null && selected == null)
        {
            CloseMenu();
            yield break;
        }
        foreach (var panel in leaving) yield return Wait.For(panel);
        // What is worn gives nothing more: only the other one says what would change.
        EquippedPanel.SetData(equipped, null, NetMember!.GetActiveHeroStatsWith(equipped), autoHideIfNull: true, showLoadoutIcon: false);
        var replaced = IsWorn(selected) ? null : equipped;
        SelectedPanel.SetData(
            selected, replaced, NetMember!.GetActiveHeroStatsWith(selected, replaced), autoHideIfNull: true, showLoadoutIcon: false);
        ShowWhatIsNext(equipped, selected);
        ShowList(equipped, isOpen: selected == null);
        SetEquipSlot(equipped != null && Loadout.GetCollectableEquipSlot(equipped) is { Length: > 0 } worn ? worn : slot);
        if (equipped != null) EquippedPanel.Show(instant: false, forceShowEquipButton: false);
        if (selected != null) SelectedPanel.Show(instant: false, forceShowEquipButton: true);
        layout.Arrange(hasTitle: SlotsToChoose.Length > 1, isBesideList: inventoryList != null && equipped != null,
            equipped != null, selected != null);
        RefreshHoveredState();
        // Keys have lost their place with the panel, and would go on with the lock of the other one.
        if (wasCompared && selected == null && Engine.Navigator.IsInUse && IsOwnersActiveMenu())
            InitialSelection?.Object.GetComponentInChildren<Selectable>()?.Select();
        // The list has gone from under a gamepad's pointer.
        if (!wasCompared && selected != null && Engine.VirtualMouse.IsEnabled)
            ControllerManager.Inst?.LeadTo(this, () => InitialSelection?.Object.GetComponentInChildren<Selectable>());
    }

    /// <summary>First something is put on, then it is made better, and then the player goes on.</summary>
    void ShowWhatIsNext(ICollectable? equipped, ICollectable? selected)
    {
        var canImprove = selected == null && equipped.IsWorthUpgrading(NetMember!);
        EquippedPanel.ButtonUpgrade!.Button!.SetCallToAction(canImprove);
        // The list can show spells of other classes, too.
        var canBeWorn = selected?.GetBaseData<SpellData>() is not { } spell || Hero.CanCast(spell);
        var isWorthIt = canBeWorn && (selected == null || IsWorthWearing(selected, equipped));
        SelectedPanel.ButtonEquip!.SetInteratable(canBeWorn);
        SelectedPanel.ButtonEquip.Button!.SetCallToAction(isWorthIt);
        // Who only presses on keeps what is better.
        InitialSelection = selected == null ? (canImprove ? EquippedPanel.ButtonUpgrade.Rectangle : ReadyButton.Rectangle)
            : isWorthIt ? SelectedPanel.ButtonEquip.Rectangle : SelectedPanel.CloseButton?.Rectangle;
        ReadyButton.Object.SetActive(selected == null && !canImprove);
    }

    /// <summary>Spells do different things: a weaker one may be wanted, but nobody is led to it.</summary>
    bool IsWorthWearing(ICollectable selected, ICollectable? equipped) => selected.IsSpell()
        ? !BetterGear.IsKnownBetter(selected, NetMember!) && selected.GetGearScore(Hero.Level) >= (equipped?.GetGearScore(Hero.Level) ?? 0)
        : IsBetter(selected);

    // The list.

    void AnswerList(Func<ICollectable, bool>? isInteractable, Func<ICollectable, int>? flags)
    {
        if (inventoryList != null)
            (inventoryList.QueryIsCollectableInteractable, inventoryList.QueryCollectableFlags) = (isInteractable, flags);
    }

    /// <param name="isOpen">The player is to pick the next one.</param>
    void ShowList(ICollectable? equipped, bool isOpen)
    {
        var gear = isOpen && inventoryList != null ? equipped?.GetBaseData<ItemData>() : null;
        // Every spell fits every place.
        EquippedPanel.SetFilterObjectActive(gear != null);
        if (inventoryList is not { } list) return;
        // A list that shows that kind already is not filled anew.
        if (gear != null && UserPreferences.Menu.ShouldFilterByEquipSlotOnSelect() && !list.IsFilteredBy(gear.Type))
            EquippedPanel.SendFilterEvent(true);
        else list.RefreshCellViews();
        if (!isOpen) LiftedList.Return();
        else if (LiftedList.IsEmpty) LiftedList.Lift(list.Object);
        if (gear != null) EquippedPanel.SetFilterActive(list.IsFilteredBy(gear.Type));
    }

    /// <summary>Gear has to fit one of the slots that are compared.</summary>
    public bool IsCollectableInteractable(ICollectable? collectable)
    {
        if (collectable == null || collectable.ResourceId == (EquippedCollectable?.ResourceId ?? 0)) return false;
        return !collectable.IsGear()
            || EquippedCollectable != null && collectable.GetCollectableEquipSlotResourceTypes().Intersect(availableEquipSlots).Any();
    }

    /// <summary>What is better than the one that is worn says so.</summary>
    public int QueryCollectableFlags(ICollectable? collectable)
    {
        if (collectable == null) return 0;
        if (EquippedCollectable == null) return collectable.DisplayFlags;
        var others = collectable.DisplayFlags & ~CollectableUtility.FlagTypes.Improvement;
        return IsBetter(collectable) ? others | CollectableUtility.FlagTypes.Improvement : others;
    }

    /// <summary>Two that are both worn would only change places.</summary>
    bool IsBetter(ICollectable collectable) =>
        !IsWorn(collectable) && collectable.IsImprovementOn(EquippedCollectable, Hero.Level);

    bool IsWorn(ICollectable? collectable) =>
        collectable is { ResourceId: not 0 } && Loadout.GetCollectableEquipSlot(collectable) != "";

    // What the player does.

    public void RequestEquipCollectable(PanelCollectableData panel)
    {
        var (id, slot) = (panel.CollectableProgress!.ResourceId, CurrentEquipSlot);
        if (NetMember!.GetSpell(id) is { } spell)
            Wardrobe.AskBeforeCopy(spell, LoadoutResource.ResourceTypeToSpellEquipIndex(slot), NetMember, Equip);
        else Equip();

        void Equip()
        {
            if (this.Exists()) AskAndShow((ClientRoom room) => panel.Kind.Equip(room, id, slot), _ =>
            {
                onEquipped?.Invoke();
                CloseMenu();
            });
        }
    }

    public void ButtonCloseSelectedPanel()
    {
        if (inventoryList == null)
        {
            CloseMenu();
            return;
        }
        SetData(EquippedCollectable, null, CurrentEquipSlot);
        ToggleHoveredArea(isSelected: false);
    }

    public override bool OnControllerEvent(string message, object? data)
    {
        // The list has to be back in its place before the next menu takes it.
        if (message == MenuMessages.StartSalvage.Name) MecUtility.DoActionAfterCertainAmountOfFrames(this, 1, CloseMenu);
        switch (message)
        {
            case ControllerEvent_Back when !InputBlocked && SelectedPanel.IsShowing && EquippedPanel.IsShowing && inventoryList != null:
                ButtonCloseSelectedPanel();
                return true;
            case ControllerEvent_BumperLeft: HoveredPanel?.CycleDisplayLeft(); break;
            case ControllerEvent_BumperRight: HoveredPanel?.CycleDisplayRight(); break;
        }
        return base.OnControllerEvent(message, data);
    }

    /// <summary>A panel is filled anew from what it shows when the player picks the next one.</summary>
    protected override void OnRequestDone(EditableSyncInfo sync)
    {
        // Some spells give time or moves, as the player likes to fight.
        if (sync.Is(Requests.SetPreferredGameplayType)) SetData(EquippedCollectable, SelectedCollectable, "");
        if (!sync.Is(EquippedPanel.Kind.Requests.Mark) || sync.GetResult() is not long id) return;
        foreach (var panel in new[] { EquippedPanel, SelectedPanel })
            if (panel.CollectableProgress is { } shown && shown.ResourceId == id && NetMember!.GetCollectable(id) is { } owned)
                panel.UpdateCollectableFlags(shown.GetUpdatedClientFlags(owned.Flags, NetMember));
    }

    public void OnCollectableUpgraded(ICollectable upgraded)
    {
        SetData(Renew(EquippedCollectable), Renew(SelectedCollectable), "");

        ICollectable? Renew(ICollectable? shown) =>
            shown?.ResourceId == upgraded.ResourceId ? upgraded.CreateLoadoutProgress(Hero.Level) : shown;
    }

    // Which panel the shoulder buttons of a gamepad page through.

    PanelCollectableData? HoveredPanel => EquippedPanel.IsHovered ? EquippedPanel : SelectedPanel.IsHovered ? SelectedPanel : null;

    void OnControlSchemeChanged(InputType type) => RefreshHoveredState();

    void OnPointerMoved(Vector2 place)
    {
        if (Engine.VirtualMouse.IsEnabled) RefreshHoveredState();
    }

    void ToggleHoveredArea(bool isSelected) => (EquippedPanel.IsHovered, SelectedPanel.IsHovered) = (!isSelected, isSelected);
    void RefreshHoveredState() => ToggleHoveredArea(SelectedPanel.IsShowing && !EquippedArea.IsMousePointerHoveringOverRectTransform());

    // What fits several slots can be compared with each of them.

    /// <summary>Leads to the other slots that the collectable fits.</summary>
    public required VyrnToggle EquipSlotToggle { get; init; }
    public required TWImage ToggleBase { get; init; }
    public required TWImage ToggleActive { get; init; }

    /// <summary>A free one only for what could go there: without that it has nothing to show.</summary>
    string[] SlotsToChoose =>
        SelectedCollectable != null ? availableEquipSlots : Array.FindAll(availableEquipSlots, slot => FindWorn(slot) != null);

    public void ShowEquipSlotFilterMenu()
    {
        var toggle = EquipSlotToggle.Rectangle!;
        var lowerEdge = toggle.Parent!.ToWorldPoint(toggle.LocalPosition - new Vector3(0, toggle.Height * toggle.Pivot.Y, 0));
        Owner!.BeginPushChildMenu(AssetAddressConstants.Menu_EquipSlotFilter, new SelectCollectableEquipSlotMenu.InitData(
            SlotsToChoose, OnEquipSlotSelected, Transform.ToLocal(lowerEdge), EquipSlotToggle.Object));
    }

    /// <summary>Its button stays at hand while the list is open.</summary>
    void HideEquipSlotFilterMenu() => (Owner!.CurrentMenu as SelectCollectableEquipSlotMenu)?.CloseMenu();

    public void OnEquipSlotSelected(string slot)
    {
        EquipSlotToggle.SetIsOnWithoutNotify(false);
        if (slot == "") return;
        var equipped = FindWorn(slot);
        SetData(equipped, SelectedCollectable?.ResourceId == equipped?.ResourceId ? null : SelectedCollectable, slot);
    }

    void SetEquipSlot(string slot)
    {
        CurrentEquipSlot = slot;
        EquipSlotToggle.Object.SetActive(SlotsToChoose.Length > 1);
        if (!EquipSlotToggle.Object.ActiveSelf) return;
        var icon = "filter_" + slot.Replace("EquipSlotType", "", StringComparison.Ordinal).ToLowerInvariant();
        ToggleBase.SetImageAddress(AssetAddressUtility.AtlasedSpriteAddress(AssetAddressConstants.SA_ButtonIcons, icon));
        ToggleActive.SetImageAddress(AssetAddressUtility.AtlasedSpriteAddress(AssetAddressConstants.SA_ButtonIcons, icon + "_hi"));
    }

    ICollectable? FindWorn(string slot) =>
        NetMember!.GetCollectable(Loadout.GetEquippedCollectable(slot))?.CreateLoadoutProgress(Hero.Level);

    /// <param name="inventoryList">None when the menu is not opened from an inventory.</param>
    /// <param name="preferredEquipSlot">The slot to compare in first; empty for none.</param>
    /// <param name="onEquipped">Called when the selected one has been put on here.</param>
    public sealed class InitData(ICollectable selectedCollectable, ICompareList? inventoryList = null, string preferredEquipSlot = "",
        Action? onEquipped = null) : MenuData
    {
        public ICollectable SelectedCollectable { get; } = selectedCollectable;
        public ICompareList? InventoryList { get; } = inventoryList;
        public string PreferredEquipSlot { get; } = preferredEquipSlot;
        public Action? OnEquipped { get; } = onEquipped;
    }
}
