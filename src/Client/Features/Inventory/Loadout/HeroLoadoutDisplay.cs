using static Ostrevan.Client.InventoryMenu;

namespace Ostrevan.Client;

/// <summary>The active hero with all that the active loadout holds of one kind, and what it gains by sets. What the player presses
/// becomes events of the menu that it stands in.</summary>
public partial class HeroLoadoutDisplay : VyrnBehaviour, IListSource
{
    TaskHandle swapHeroStatsDisplayHandle;
    bool hasStats;

    public required IReadOnlyList<LoadoutCollectableCellView> LoadoutButtons { get; init; }
    /// <summary>By kind.</summary>
    public required IReadOnlyList<VyrnToggle> ModeToggles { get; init; }
    public required IReadOnlyList<MenuNotificationIcon> ModeToggleNotifications { get; init; }
    public required CharacterPreviewController HeroPreview { get; init; }
    public Label? GearScoreLabel { get; init; }
    public MenuTransition? HeroPreviewTransition { get; init; }
    public VyrnToggle? ShowStatsToggle { get; init; }
    public CharacterStatsTile? StatsMetroTile { get; init; }
    public MenuTransition? StatsDisplayTransition { get; init; }
    public InventoryCollectableList? ConnectedVaultList { get; init; }

    public VyrnMenu ParentMenu { get; private set; } = null!;
    public Member NetMember { get; private set; } = null!;
    public DisplayModeType DisplayMode { get; private set; } = DisplayModeType.Count;
    /// <summary>The field of the loadout that the player fills; empty for none.</summary>
    public string SelectedEquipSlot { get; private set; } = "";

    HeroResource Hero => NetMember.GetActiveHero()!;
    LoadoutResource Loadout => Hero.ActiveLoadout!;

    CollectableMessages Messages => CollectableKind.Of(DisplayMode).Messages;

    public void LoadData(VyrnMenu parentMenu, DisplayModeType startMode)
    {
        (ParentMenu, NetMember) = (parentMenu, parentMenu.NetMember!);
        LoadBonuses();
        SetDisplayMode(startMode);
        ShowStatsToggle?.SetIsOnWithoutNotify(false);
        BeginSwapHeroStatsDisplay(showStatsDisplay: false, instant: true);
    }

    public void SetDisplayMode(DisplayModeType mode)
    {
        DisplayMode = mode;
        ModeToggles[(int)mode].SetIsOnWithoutNotify(true);
    }

    /// <param name="activeFilter">Empty slots of the gear that it lets through stand out.</param>
    /// <param name="preferredEquipSlot">The slot that stands out; empty for none.</param>
    /// <param name="reload">Another hero may have become active.</param>
    public void RefreshDisplay(VaultFilter? activeFilter, string preferredEquipSlot, bool reload)
    {
        RefreshLoadoutButtons(activeFilter, preferredEquipSlot);
        RefreshStats();
        if (reload) LoadBonuses();
        if (DisplayMode == DisplayModeType.Gear) RefreshGearSets();
        else if (DisplayMode == DisplayModeType.Spell) RefreshSpellSetDisplay();
        GearScoreLabel?.SetLocalizedText(Hero.GetGearScore());
    }

    /// <summary>Shows him with the weapon that he has on now.</summary>
    public void RefreshHeroDisplay() => HeroPreview.BeginSetCharacter(Hero.CharacterId, Hero.GetWeapon(), Hero.SkinId);

    // The hero himself, or all his numbers.

    public void ToggleStatsHeroPreview(bool isOn) => BeginSwapHeroStatsDisplay(isOn, instant: false);

    /// <returns>Whether they were there.</returns>
    public bool PutNumbersAway()
    {
        if (ShowStatsToggle is not { IsOn: true } numbers) return false;
        numbers.IsOn = false;
        return true;
    }

    public void BeginSwapHeroStatsDisplay(bool showStatsDisplay, bool instant)
    {
        var (hidden, shown) = showStatsDisplay
            ? (HeroPreviewTransition, StatsDisplayTransition) : (StatsDisplayTransition, HeroPreviewTransition);
        swapHeroStatsDisplayHandle.Kill();
        if (!instant)
        {
            swapHeroStatsDisplayHandle = Engine.Tasks.Start(SwapHeroStatsDisplayAsync(hidden, shown), under: Object);
            return;
        }
        hidden?.InstantReset();
        shown?.InstantSkip();
    }

    IEnumerator<Wait> SwapHeroStatsDisplayAsync(MenuTransition? hidden, MenuTransition? shown)
    {
        // After two quick presses it has not come yet, and would flash.
        if (hidden.Exists() && hidden.Object.ActiveSelf) yield return Wait.For(hidden.BeginReverseTransition());
        hidden?.InstantReset();
        if (shown.Exists()) yield return Wait.For(shown.BeginTransition());
    }

    void RefreshStats()
    {
        var stats = Hero.GetCharacterDataProgress(
            NetMember, isPvP: false, ignoreSpells: false, disableItemAbilities: true, addSpellSetBonuses: true).CurrentStats!;
        if (hasStats) StatsMetroTile?.RefreshDisplay(stats, Hero.GetGearScore(), reloadStats: true);
        else StatsMetroTile?.Initialise(stats, Hero.GetGearScore(),
            DisplayMode == DisplayModeType.Spell
                ? CharacterStatsTile.SecondaryDisplayModeType.Masteries : CharacterStatsTile.SecondaryDisplayModeType.Invalid);
        hasStats = true;
    }

    // The kinds.

    public void ToggleOnGearDisplay() => RequestMode(DisplayModeType.Gear);
    public void ToggleOnSpellDisplay() => RequestMode(DisplayModeType.Spell);
    public void ToggleOnMinionDisplay() => RequestMode(DisplayModeType.Minion);
    public VyrnToggle GetModeToggle(DisplayModeType mode) => ModeToggles[(int)mode];

    void RequestMode(DisplayModeType mode) => ParentMenu.Send(MenuMessages.SwapDisplayMode, mode);
}
