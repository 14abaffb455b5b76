namespace Ostrevan.Client;

/// <summary>All there is to know about an item, a spell or a minion, and what its owner can do with it. It asks little of the
/// server itself: the menu that it stands in hears what is wanted. Parts that a panel does not have are passed over.</summary>
public abstract partial class PanelCollectableData : VyrnBehaviour
{
    bool isFilling, isHovered;
    TaskHandle showing;

    public MenuTransition? ShowTransition { get; set; }
    public MenuTransition? HideTransition { get; set; }
    /// <summary>Points to the equip button, once the panel is there.</summary>
    public MenuTransition? EquipButtonTransition { get; set; }
    public Label? TextName { get; set; }
    public Label? TextLevel { get; set; }
    /// <summary>How far it can grow as rare as it is.</summary>
    public Label? TextMaxLevel { get; set; }
    public Label? TextRarity { get; set; }
    public bool RarityInCaps { get; set; } = true;
    public Label? TextType { get; set; }
    public Label? TextAbility { get; set; }
    /// <summary>What a rarer one has besides; shown while the panel tells what it would become.</summary>
    public Label? TextRarityBonuses { get; set; }
    public SceneObject? EquippedHeaderGroup { get; set; }
    public GearSlotIcon? EquippedSlotIcon { get; set; }
    public GearSlotLoadoutIcon? LoadoutEquippedSlotIcon { get; set; }
    /// <summary>Says why what is worn cannot be taken off.</summary>
    public SceneObject? EquippedFooterInfo { get; set; }
    public SceneObject? Footer { get; set; }
    public IReadOnlyList<Graphic> ApplyRarityTint { get; set; } = [];
    public TWResourceIcon? IconItem { get; set; }
    public TWImage? IconItemBackground { get; set; }
    public TWImage? IconElement { get; set; }
    public SceneObject? IconElementGroup { get; set; }
    public TWButton? ButtonUpgrade { get; set; }
    public TWButton? ButtonEquip { get; set; }
    /// <summary>Takes it off, or apart.</summary>
    public TWButton? ButtonSecondaryAction { get; set; }
    public Button? CloseButton { get; private set; }
    /// <summary>Shows only what could be worn in its place.</summary>
    public VyrnToggle? FilterToggle { get; set; }
    public VyrnToggle? LockToggle { get; set; }
    public SelectableVisualController? VisualController { get; set; }
    public DissolveEffect? PanelDissolveEffect { get; set; }

    public ICollectable? CollectableProgress { get; set; }
    public VyrnMenu ParentMenu { get; private set; } = null!;
    public Member Member { get; private set; } = null!;
    /// <summary>Whose strength the texts of spells reckon with.</summary>
    public CharacterStats? OwnerStats { get; private set; }
    public int HighestMemberHeroLevel { get; private set; }
    public bool IsShowing { get; private set; }
    public bool IsTransitioning { get; private set; }
    /// <summary>Whether the active hero has it on.</summary>
    public bool IsEquipped { get; private set; }
    public TaskHandle EquipButtonTransitionHandle { get; private set; }

    public bool IsHovered
    {
        get => isHovered;
        set
        {
            if (isHovered == value) return;
            isHovered = value;
            UpdateControllerCallouts();
        }
    }

    public float DissolveEffectFactor
    {
        set => PanelDissolveEffect?.EffectFactor = value;
    }

    /// <summary>The player wants it on, or has chosen what an evolution uses up.</summary>
    public event Action<PanelCollectableData>? RequestAction;
    public event Action<PanelCollectableData>? RequestSalvage;
    public event Action<PanelCollectableData>? RequestUpgrade;
    /// <summary>The hero has it on no more.</summary>
    public event Action? Unequipped;
    /// <summary>Shows what the collectable would be like; true while the view closes.</summary>
    public event Action<ICollectable, bool>? OnUpgradeLevelChanged;

    public bool HasSalvageEvent => RequestSalvage != null;
    public bool HasRequestUpgradeEvent => RequestUpgrade != null;

    public abstract CollectableKind Kind { get; }

    public virtual void Init(VyrnMenu parentMenu, Member member)
    {
        (ParentMenu, Member, HighestMemberHeroLevel) = (parentMenu, member, member.GetHighestHeroLevel(false));
        EquipButtonTransition?.InstantReset();
        AttachUpgradePath();
    }

    /// <summary>False for none.</summary>
    public virtual bool SetData(
        ICollectable? collectable, ICollectable? compareCollectable, CharacterStats? ownerStats,
        bool autoHideIfNull, bool showLoadoutIcon) =>
        SetData(collectable, ownerStats, autoHideIfNull, compareCollectable, compareStats: null, showLoadoutIcon);

    /// <inheritdoc cref="SetData(ICollectable?, ICollectable?, CharacterStats?, bool, bool)"/>
    /// <param name="showLoadoutIcon">Tells how many loadouts hold it, not the slot of this one.</param>
    /// <param name="updateUpgradeState">Leaves the list of upgrades.</param>
    public bool SetData(ICollectable? collectable, CharacterStats? ownerStats, bool autoHideIfNull,
        ICollectable? compareCollectable = null, CharacterStats? compareStats = null, bool showLoadoutIcon = false,
        bool updateUpgradeState = true)
    {
        CollectableProgress = collectable;
        upgradePath = null;
        return SetBaseData(collectable, ownerStats, autoHideIfNull, compareCollectable, compareStats, showLoadoutIcon, updateUpgradeState);
    }

    /// <summary>Shows what it would become. The panel goes on to be about what it is.</summary>
    public bool SetUpgradeData(ICollectable collectable, ICollectable? compareCollectable, CharacterStats? ownerStats)
    {
        InvokeUpgradeLevelChanged(collectable, isClosingUpgradeView: false);
        return SetBaseData(
            collectable, ownerStats, autoHideIfNull: false, compareCollectable, GetStats(compareCollectable), showLoadoutIcon: false,
            updateUpgradeState: false);
    }

    /// <summary>Who hears of it may want the panel to show something else: that has to wait, and counts as shown.</summary>
    bool SetBaseData(ICollectable? collectable, CharacterStats? ownerStats, bool autoHideIfNull,
        ICollectable? compareCollectable, CharacterStats? compareStats, bool showLoadoutIcon, bool updateUpgradeState)
    {
        if (isFilling) return true;
        isFilling = true;
        try
        {
            OwnerStats = ownerStats;
            IsEquipped = false;
            if (updateUpgradeState) LeaveUpgradePath();
            if (collectable != null) Show(collectable, compareStats, compareCollectable, showLoadoutIcon);
            else if (autoHideIfNull) Hide(instant: false);
            else ClearDisplay();
            EquippedHeaderGroup?.SetActive(IsEquipped);
            UpdateControllerCallouts();
            return collectable != null;
        }
        finally
        {
            isFilling = false;
        }
    }

    void Show(ICollectable collectable, CharacterStats? compareStats, ICollectable? compareCollectable, bool showLoadoutIcon)
    {
        var rarity = collectable.RarityIndex;
        var owned = CollectableProgress is { ResourceId: not 0 } known ? known : null;
        IsEquipped = IsWorn(owned);
        TextName?.SetLocalizedText(collectable.GetName());
        // Where steps are chosen, it counts how far the collectable has come, not the hero.
        if (TextRarity != null) TextLevel?.SetLocalizedText(collectable.ActualLevel);
        else TextLevel?.SetLocalizedText("[LEVEL_RARITY_HEADER]", TellLevel(collectable), ((RarityType)rarity).Localize());
        TextMaxLevel?.SetLocalizedText(GameVariables.Inst.CollectableMaxLevelPerRarity[rarity]);
        TextType?.SetLocalizedText(GetCollectableTypeText(collectable));
        TextRarity?.SetLocalizedText(LocalizationCodesUtility.GetRarityName(rarity, RarityInCaps));
        TextAbility?.SetLocalizedText(GetAbilityText(collectable));
        TextRarityBonuses?.SetLocalizedText(LocalizationCodesUtility.GetRarityEvolutionBonus(rarity));
        TextRarityBonuses?.Object.SetActive(rarity > CollectableProgress?.RarityIndex);
        IconItem?.SetCollectableIcon(collectable);
        IconItemBackground?.SetImageAddress(AssetAddressUtility.ResourceBackground(rarity, small: true));
        EquippedSlotIcon?.SetSlotIcon(showLoadoutIcon ? null : owned, Member, ignoreSpecificSlot: false);
        LoadoutEquippedSlotIcon?.SetData(showLoadoutIcon ? owned : null, Member);
        SetElement(collectable.ElementIndex);
        SetRarity(rarity);
        SetLocked(owned?.IsLocked() == true);
        ShowSecondaryAction(collectable);
        UpdateUpgradeButton(collectable);
        UpdateDisplay(collectable, compareStats, compareCollectable);
    }

    /// <summary>What it would become is in no slot: empty ones have the same id.</summary>
    protected bool IsWorn(ICollectable? collectable) => collectable is { ResourceId: not 0 }
        && Member.GetActiveHero()!.ActiveLoadout!.GetCollectableEquipSlot(collectable) != "";

    static string TellLevel(ICollectable collectable)
    {
        var level = TextUtility.GetLevelSync(collectable);
        return collectable.Level < collectable.ActualLevel ? "[LEVEL_HELD_BACK]".Localize(level, collectable.ActualLevel) : level;
    }

    void ShowSecondaryAction(ICollectable collectable)
    {
        ButtonSecondaryAction?.SetInteratable(IsEquipped ? CanTakeOff(collectable) : collectable.CanBeConsumed(out _));
        ButtonSecondaryAction?.SetText(IsEquipped ? "[GEAR_UNEQUIP_HEADER]" : "[SALVAGE_HEADER]");
        EquippedFooterInfo?.GetComponent<Label>()!.SetLocalizedText(collectable.IsGear() ? "[WEAPON_STAYS]" : "[SPELL_STAYS]");
        EquippedFooterInfo?.SetActive(ButtonSecondaryAction != null && IsEquipped && !collectable.CanUnequip());
    }

    /// <summary>Where things are taken apart, what is worn is left alone.</summary>
    bool CanTakeOff(ICollectable collectable) => collectable.CanUnequip() && !HasSalvageEvent;

    /// <summary>A key or a text.</summary>
    protected virtual string GetCollectableTypeText(ICollectable collectable) => "";
    protected abstract string GetAbilityText(ICollectable collectable);

    /// <summary>What only this kind has.</summary>
    protected abstract void UpdateDisplay(ICollectable collectable, CharacterStats? compareStats, ICollectable? compareCollectable);

    /// <summary>What upgrades are measured by.</summary>
    protected virtual CharacterStats? GetStats(ICollectable? collectable) => null;

    protected virtual void ClearDisplay()
    {
        foreach (var text in new[] { TextName, TextLevel, TextRarity, TextAbility }) text?.SetLocalizedText("");
        IconItem?.ClearImage();
        foreach (var button in new[] { ButtonUpgrade, ButtonEquip, ButtonSecondaryAction }) button?.SetInteratable(false);
    }

    public void SetElement(int elementIndex) =>
        SetElementIcon(elementIndex.IsInRange((int)ElementType.Count) ? AssetAddressUtility.MasteryIcon(elementIndex) : "");

    public void SetElementIcon(string iconAddress)
    {
        IconElement?.SetImageAddress(iconAddress);
        IconElementGroup?.SetActive(iconAddress != "");
    }

    public void SetRarity(int rarity)
    {
        VisualController?.SetVisualThemeOnTargets(ClientConstants.VisualModes.Rarity(rarity), instant: false);
        foreach (var graphic in ApplyRarityTint) graphic.SetRGB(ColorPaletteManager.GetColorForRarity(rarity));
    }

    public void SetLocked(bool locked) => LockToggle?.SetIsOnWithoutNotify(locked);

    /// <summary>After the account has taken a change of them.</summary>
    public void UpdateCollectableFlags(int flags)
    {
        if (CollectableProgress is not { } collectable) return;
        collectable.DisplayFlags = flags;
        SetLocked(collectable.IsLocked());
    }

    public void SetFilterObjectActive(bool active) => FilterToggle?.Object.SetActive(active);
    public void SetFilterActive(bool isOn) => FilterToggle?.SetIsOnWithoutNotify(isOn);

    public void SetFooterTextActive(bool active)
    {
        EquippedFooterInfo?.SetActive(active);
        ButtonEquip?.Object.SetActive(!active);
        ButtonSecondaryAction?.Object.SetActive(!active);
    }

    /// <summary>Pages through the panel, or whatever else there is to go through.</summary>
    public virtual void CycleDisplayLeft()
    {
    }

    /// <inheritdoc cref="CycleDisplayLeft"/>
    public virtual void CycleDisplayRight()
    {
    }

    // What the player presses.

    public void OnEquipEvent() => RequestAction?.Invoke(this);

    public virtual void OnSecondaryActionEvent()
    {
        RequestSalvage?.Invoke(this);
        var id = CollectableProgress!.ResourceId;
        if (IsEquipped) ParentMenu.AskAndShow((ClientRoom room) => Kind.Unequip(room, id), _ => Unequipped?.Invoke());
        else ParentMenu.Broadcast(MenuMessages.StartSalvage, id);
    }

    public virtual void ToggleLockedEvent(bool locked)
    {
        var collectable = CollectableProgress!;
        ParentMenu.Send(Kind.Messages.Lock, (collectable.ResourceId, locked));
        // The account still has the lock until the server has answered.
        var canBeConsumed = collectable.CanBeConsumed(out var reason) || reason == CollectableUtility.CONSUME_ERROR_USER_LOCKED;
        ButtonSecondaryAction?.SetInteratable(IsEquipped ? CanTakeOff(collectable) : !locked && canBeConsumed);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ClientRoom.OnRefusalRead += OnRequestRefused;
    }

    protected override void OnDisabled()
    {
        ClientRoom.OnRefusalRead -= OnRequestRefused;
        base.OnDisabled();
    }

    /// <summary>As if the player had set the lock back: lists and buttons follow, and there is nothing to ask the server.</summary>
    void OnRequestRefused(SyncInfo sync)
    {
        if (sync.Is(Kind.Requests.Mark) && LockToggle != null && CollectableProgress is { } shown)
            LockToggle.IsOn = Member.GetCollectable(shown.ResourceId)?.IsLocked() == true;
    }

    public void ToggleFilterEvent(bool isOn)
    {
        UserPreferences.Menu.SetFilterByEquipSlotOnSelect(isOn);
        SendFilterEvent(isOn);
    }

    public void SendFilterEvent(bool isOn)
    {
        if (isOn) ParentMenu.Broadcast(MenuMessages.FilterByCollectable, CollectableProgress!);
        else ParentMenu.Broadcast(MenuMessages.ClearFilter);
    }

    public void InvokeRequestUpgrade() => RequestUpgrade?.Invoke(this);

    public void InvokeUpgradeLevelChanged(ICollectable collectable, bool isClosingUpgradeView) =>
        OnUpgradeLevelChanged?.Invoke(collectable, isClosingUpgradeView);

    // How it comes and goes.

    public void Show(bool instant, bool forceShowEquipButton)
    {
        if (IsShowing) return;
        IsShowing = true;
        IsTransitioning = !instant;
        HideTransition?.KillTransition();
        var transition = ShowTransition.DoTransition(instant);
        if (instant) return;
        showing = Engine.Tasks.StartSingle(EndTransitionAsync(transition, () =>
        {
            if (forceShowEquipButton || !IsEquipped) BeginShowEquipButton();
        }), showing, under: ParentMenu.Object);
    }

    /// <returns>Ends when the panel has gone.</returns>
    public TaskHandle Hide(bool instant)
    {
        EquipButtonTransitionHandle.Kill();
        IsShowing = false;
        IsTransitioning = !instant;
        ShowTransition?.KillTransition();
        var transition = HideTransition.DoTransition(instant);
        if (!instant) showing = Engine.Tasks.StartSingle(EndTransitionAsync(transition, null), showing, under: ParentMenu.Object);
        return transition;
    }

    public void BeginShowEquipButton()
    {
        if (EquipButtonTransition != null) EquipButtonTransitionHandle = EquipButtonTransition.BeginTransition();
    }

    /// <summary>One that has begun goes on.</summary>
    public TaskHandle BeginDissolve(float duration)
    {
        if (PanelDissolveEffect is not { } effect) return default;
        if (DissolveHandle.IsRunning) return DissolveHandle;
        effect.Duration = duration;
        return DissolveHandle = effect.Play();
    }

    public TaskHandle DissolveHandle { get; private set; }

    IEnumerator<Wait> EndTransitionAsync(TaskHandle transition, Action? then)
    {
        yield return Wait.For(transition);
        IsTransitioning = false;
        then?.Invoke();
    }
}

/// <summary>The panel of one kind.</summary>
public abstract class PanelCollectableData<T> : PanelCollectableData where T : ICollectable;
