using System.Numerics;
using static Ostrevan.Client.VaultFilter;

namespace Ostrevan.Client;

/// <summary>Changes a filter. The list behind it follows every change at once.</summary>
public partial class VaultFilterMenu : VyrnMenu
{
    const float NoPlace = 1e-10f;

    /// <summary>By order; a template has those that suit its kind.</summary>
    public VyrnToggle?[] SortOrderToggles { get; set; } = [];

    /// <summary>From none on, which a template has only where something is without one.</summary>
    public VyrnToggle?[] ElementToggles { get; set; } = [];
    public VyrnToggle[] RarityToggles { get; set; } = [];

    /// <summary>Each carries a <see cref="GearSlotIcon"/>.</summary>
    public VyrnToggle[] EquipSlotToggles { get; set; } = [];
    public VyrnToggle UpgradableToggle { get; set; } = null!;
    public VyrnToggle? AvailableToggle { get; set; }
    public VyrnToggle? OtherClassSpellsToggle { get; set; }
    public InputField? SearchFilterInputField { get; set; }
    public Transform? PanelTransform { get; set; }

    public VaultFilter ActiveFilter { get; private set; } = null!;
    public Action? OnUpdateFilterEvent { get; private set; }
    public Action? OnMenuClosedEvent { get; private set; }
    public bool IsClosing { get; private set; }

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        ActiveFilter = data.ActiveFilter;
        OnUpdateFilterEvent = data.OnUpdateFilter;
        OnMenuClosedEvent = data.OnMenuClosed;
        if (PanelTransform != null && data.AnchorWorldPoint.LengthSquared() >= NoPlace)
            PanelTransform.LocalPosition = Rectangle!.TransformWorldPositionToLocalSpace(data.AnchorWorldPoint);
        ShowOrder();
        for (var i = 0; i < ElementToggles.Length; i++)
        {
            if (ElementToggles[i] is not { } toggle) continue;
            var element = (ElementType)(i - ElementFlagOffset);
            Bind(toggle, ActiveFilter.IsElementActive(element), isOn => ToggleElementFilter(element, isOn));
            toggle.Interactable = !ActiveFilter.IsElementLocked(element);
        }
        for (var i = 0; i < RarityToggles.Length; i++)
        {
            var rarity = (RarityType)i;
            Bind(RarityToggles[i], ActiveFilter.IsRarityActive(rarity), isOn => ToggleRarityFilter(rarity, isOn));
            RarityToggles[i].Interactable = rarity >= ActiveFilter.LeastRarity;
        }
        foreach (var toggle in EquipSlotToggles) InitialiseGearTypeFilterToggle(toggle, ActiveFilter.FilterGearType == GearTypeFlag.None);
        RefreshGearTypeToggles(ActiveFilter.GearTypeInForce);
        Bind(UpgradableToggle, ActiveFilter.UpgradableOnly, ToggleUpgradable);
        Bind(AvailableToggle, ActiveFilter.AvailableOnly, ToggleAvailability);
        OtherClassSpellsToggle?.SetIsOnWithoutNotify(ActiveFilter.OtherClasses);
        SearchFilterInputField?.SetTextWithoutNotify(ActiveFilter.SearchFilter);
        base.LoadData(menuData);
    }

    /// <summary>Closes a second time where the way back was shut at first, and tells of it once.</summary>
    public override void CloseMenu()
    {
        if (!IsClosing) TellClosed();
        base.CloseMenu();
    }

    public override void OnExit(bool willBePoppedOrReplaced)
    {
        if (willBePoppedOrReplaced && !IsClosing) TellClosed();
        base.OnExit(willBePoppedOrReplaced);
    }

    public void SetSortOrder(FilterOrder order) => Update(() => ActiveFilter.SortOrder = order);
    public void ToggleElementFilter(ElementType element, bool active) => Update(() => ActiveFilter.SetElementActive(element, active));
    public void ToggleRarityFilter(RarityType rarity, bool active) => Update(() => ActiveFilter.SetRarityActive(rarity, active));
    public void ToggleUpgradable(bool upgradeableOnly) => Update(() => ActiveFilter.UpgradableOnly = upgradeableOnly);
    public void ToggleAvailability(bool availableOnly) => Update(() => ActiveFilter.AvailableOnly = availableOnly);
    public void ToggleOtherClasses(bool otherClasses) => Update(() => ActiveFilter.OtherClasses = otherClasses);
    public void InputSetSearchFilter(string search) => Update(() => ActiveFilter.SearchFilter = search);

    public void ToggleGearFilter(bool active, GearTypeFlag gearType) =>
        Update(() =>
            ActiveFilter.ChosenFilterGearType = active
                ? ActiveFilter.ChosenFilterGearType | gearType : ActiveFilter.ChosenFilterGearType & ~gearType);

    public void RefreshGearTypeToggles(GearTypeFlag activeGearType)
    {
        foreach (var toggle in EquipSlotToggles)
            toggle.SetIsOnWithoutNotify((GetGearType(toggle).AsFlag() & activeGearType) != GearTypeFlag.None);
    }

    public void RefreshGearTypeToggles(GearType activeGearType) => RefreshGearTypeToggles(activeGearType.AsFlag());

    /// <summary>The player cannot change what the screen has set.</summary>
    void InitialiseGearTypeFilterToggle(VyrnToggle toggle, bool interactable)
    {
        toggle.Interactable = interactable;
        if (interactable) toggle.ValueChanged += isOn => ToggleGearFilter(isOn, GetGearType(toggle).AsFlag());
    }

    static GearType GetGearType(VyrnToggle toggle) =>
        toggle.Object.GetComponentInChildren<GearSlotIcon>(includeInactive: true) is { } icon
            ? icon.PresetEquipSlot.AsGearType() : GearType.None;

    void ShowOrder()
    {
        for (var i = 0; i < SortOrderToggles.Length; i++)
        {
            if (SortOrderToggles[i] is not { } toggle) continue;
            var order = (FilterOrder)i;
            toggle.SetIsOnWithoutNotify(order == ActiveFilter.SortOrder);
            toggle.SwitchedOn += () => SetSortOrder(order);
        }
    }

    static void Bind(VyrnToggle? toggle, bool isOn, Action<bool> onChange)
    {
        if (toggle == null) return;
        toggle.SetIsOnWithoutNotify(isOn);
        toggle.ValueChanged += onChange;
    }

    void Update(Action change)
    {
        change();
        OnUpdateFilterEvent?.Invoke();
    }

    void TellClosed()
    {
        IsClosing = true;
        OnMenuClosedEvent?.Invoke();
    }

    /// <param name="anchorWorldPoint">Where the panel opens; zero for its own place.</param>
    public sealed class InitData(VaultFilter activeFilter, Action? onUpdateFilter, Action? onMenuClosed, Vector3 anchorWorldPoint = default)
        : MenuData
    {
        public VaultFilter ActiveFilter { get; } = activeFilter;
        public Action? OnUpdateFilter { get; } = onUpdateFilter;
        public Action? OnMenuClosed { get; } = onMenuClosed;
        public Vector3 AnchorWorldPoint { get; } = anchorWorldPoint;
    }
}
