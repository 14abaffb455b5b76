using static Ostrevan.Client.CharacterStatExtensions;

namespace Ostrevan.Client;

/// <summary>A collectable as the vaults list it: with what it is worth, where it is worn, and what can be done with it.</summary>
public partial class VaultCollectableButton : CollectableButton
{
    Selectable? missionButton;

    public enum BackgroundType { Default, List, Popup }

    public required SceneObject SelectedIndicator { get; init; }
    /// <summary>Holds the displays, of which the vault's mode shows one.</summary>
    public CanvasGroup? SecondaryButtonCanvasGroup { get; set; }
    public SceneObject? InfoDisplay { get; set; }
    public SceneObject? EquipDisplay { get; set; }
    public SceneObject? EquippedDisplay { get; set; }
    public SceneObject? LoadoutCountDisplay { get; init; }
    public SceneObject? MissionDisplay { get; set; }

    public GearSlotIcon? EquippedSlotIcon { get; init; }
    public GearSlotLoadoutIcon? LoadoutEquippedSlotIcon { get; init; }
    /// <summary>For what only other loadouts hold.</summary>
    public GearSlotIcon? AlternateEquippedSlotIcon { get; init; }

    public Label? EquipSlotLabel { get; init; }
    /// <summary>The main stat of gear, or the mastery that a spell adds.</summary>
    public SceneObject? GearStatGroup { get; init; }
    public TWImage? GearScoreIcon { get; init; }
    public Label? GearScoreLabel { get; init; }
    public Label? GearStatNameLabel { get; init; }
    public SceneObject? GearSetGroup { get; init; }
    public TWImage? GearSetIcon { get; init; }
    public TWImage? Background { get; init; }
    public BackgroundType BackgroundMode { get; init; }
    public TWImage? MoreInfoBackground { get; init; }
    public SceneObject? ProfessionGroup { get; init; }
    public TWImage? ProfessionIcon { get; init; }

    /// <summary>For spells and minions.</summary>
    public IReadOnlyList<SceneObject> ColoredTextPanels { get; init; } = [];
    /// <summary>For gear, and what has yet to be chosen.</summary>
    public IReadOnlyList<SceneObject> PlainTextPanels { get; init; } = [];

    public Selectable? MissionSelectable => missionButton ??= MissionDisplay?.GetComponent<Selectable>();

    public override void SetEmpty()
    {
        base.SetEmpty();
        foreach (var icon in new VyrnBehaviour?[] { EquippedSlotIcon, LoadoutEquippedSlotIcon, AlternateEquippedSlotIcon })
            icon?.Object.SetActive(false);
        ShowGroups(hasStat: false, hasProfession: false);
        ShowTexts(tellsElement: false);
        LoadoutCountDisplay?.SetActive(false);
        GearSetGroup?.SetActive(false);
        EquipSlotLabel?.SetLocalizedText("");
        Background?.ClearImage();
    }

    public override void SetData(ICollectable collectable)
    {
        UpdateBackgroundImage(collectable.RarityIndex);
        SetInteractable(true);
        var item = collectable.GetBaseData<ItemData>();
        var spell = collectable.GetBaseData<SpellData>();
        if (item == null) EquipSlotLabel?.SetLocalizedText("");
        var worth = item != null ? ShowGear(item, collectable) : spell != null ? ShowSpell(spell, collectable) : 0;
        ShowGroups(hasStat: worth > 0, hasProfession: spell != null && spell.Profession != ProfessionType.None);
        ShowTexts(tellsElement: item == null);
        ShowGearSet(item?.GearSet ?? "");
        GearSetGroup?.SetActive(!string.IsNullOrEmpty(item?.GearSet));
        base.SetData(collectable);
    }

    public override void SetData(EquipSlotType gearSlotType, RarityType rarity, int level)
    {
        SetPlaceholder(LocalizationCodesUtility.GetGearName(gearSlotType.AsGearType()), (int)rarity);
        base.SetData(gearSlotType, rarity, level);
    }

    public override void SetData(GearCategory gearCategory, RarityType rarity, int level)
    {
        SetPlaceholder("", (int)rarity);
        GearSetGroup?.SetActive(false);
        base.SetData(gearCategory, rarity, level);
    }

    public override void SetData(int spellEquipIndex, int activeHeroLevel, string iconAddress, float iconAlpha)
    {
        var (isLocked, unlockLevel) = GetSpellSlotLock(spellEquipIndex, activeHeroLevel);
        SetPlaceholder(isLocked ? "[UNLOCKS_AT_LEVEL_N]" : "[EQUIP_SPELL]", 0, unlockLevel);
        ProfessionGroup?.SetActive(false);
        if (!isLocked) iconAlpha = OpenSlotAlpha;
        else if (iconAddress == "") (iconAddress, iconAlpha) = GetSpellSlotIcon(spellEquipIndex, activeHeroLevel);
        base.SetData(spellEquipIndex, activeHeroLevel, iconAddress, iconAlpha);
    }

    public override void SetMinionData(int minionEquipIndex, string iconAddress, float iconAlpha)
    {
        SetPlaceholder("[EQUIP_MINION]", 0);
        ProfessionGroup?.SetActive(false);
        base.SetMinionData(minionEquipIndex, iconAddress, OpenSlotAlpha);
    }

    public override void SetGearSetData(string gearSet, RarityType rarity, int level, ElementType element)
    {
        SetPlaceholder("", (int)rarity);
        base.SetGearSetData(gearSet, rarity, level, element);
    }

    public override void PlayDissolve()
    {
        ImprovementIconFlag?.SetActive(false);
        GearSetGroup?.SetActive(false);
        base.PlayDissolve();
    }

    public void SetSelected(bool isSelected) => SelectedIndicator.SetActive(isSelected);

    // What can be done with it.

    /// <summary>Beside the modes' own displays, the one of missions stays as it is unless missions are chosen for.</summary>
    public void SetSecondaryData(bool isEquipped, bool isEquippedInAnyLoadoud, CollectableVaultMode vaultMode)
    {
        var isEquipMode = vaultMode == CollectableVaultMode.Equip;
        var isViewMode = vaultMode == CollectableVaultMode.View;
        InfoDisplay?.SetActive(isViewMode && !isEquippedInAnyLoadoud);
        LoadoutCountDisplay?.SetActive(isViewMode && isEquippedInAnyLoadoud);
        EquipDisplay?.SetActive(isEquipMode && !isEquipped);
        EquippedDisplay?.SetActive(isEquipMode && isEquipped);
        if (vaultMode == CollectableVaultMode.Mission) MissionDisplay?.SetActive(true);
    }

    public void SetSecondaryDataAsInfo()
    {
        SetSecondaryData(isEquipped: false, isEquippedInAnyLoadoud: false, CollectableVaultMode.View);
        MissionDisplay?.SetActive(false);
    }

    public void SetSecondaryButtonInteractable(bool interactable)
    {
        if (SecondaryButtonCanvasGroup.Exists()) SecondaryButtonCanvasGroup.Interactable = interactable;
    }

    // Where it is worn.

    public void SetEquippedIcons(ICollectable? collectable, Member? member, bool isEquipped, int loadoutCount)
    {
        EquippedSlotIcon?.SetSlotIcon(collectable, member, ignoreSpecificSlot: false);
        SetLoadoutEquippedIcon(loadoutCount);
        if (loadoutCount < 1 || isEquipped) AlternateEquippedSlotIcon?.Object.SetActive(false);
        else AlternateEquippedSlotIcon?.SetSlotIconOfAnyLoadout(collectable, member);
    }

    public void SetEquippedIcons(EquipSlotType equipSlot, int loadoutCount)
    {
        EquippedSlotIcon?.SetSlotIcon(equipSlot);
        LoadoutEquippedSlotIcon?.SetData(equipSlot, loadoutCount);
        AlternateEquippedSlotIcon?.Object.SetActive(false);
    }

    public void SetEquippedIcons(int spellSlotIndex, int loadoutCount)
    {
        EquippedSlotIcon?.SetSlotIcon(spellSlotIndex);
        LoadoutEquippedSlotIcon?.SetData(spellSlotIndex, loadoutCount);
        AlternateEquippedSlotIcon?.Object.SetActive(false);
    }

    public void SetLoadoutEquippedIcon(int loadoutCount) => LoadoutEquippedSlotIcon?.SetData(loadoutCount);

    internal void UpdateBackgroundImage(int rarityIndex)
    {
        MoreInfoBackground?.SetImageAddress(AssetAddressUtility.VaultListMoreInfoBackground(rarityIndex));
        if (BackgroundMode == BackgroundType.Default)
            Background?.SetImageAddress(AssetAddressUtility.ResourceBackground(rarityIndex, small: true), Color.White);
        else if (BackgroundMode == BackgroundType.Popup)
            Background?.SetImageAddress(AssetAddressUtility.PopupRarityHeaderBackground(rarityIndex));
        else Background?.SetImageAddress(
            rarityIndex.IsInRange((int)RarityType.Count) ? AssetAddressUtility.VaultListBackground(rarityIndex) : "");
    }

    /// <returns>Its main stat.</returns>
    int ShowGear(ItemData item, ICollectable collectable)
    {
        EquipSlotLabel?.SetLocalizedText(LocalizationCodesUtility.GetGearName(item.Type));
        GearScoreIcon?.SetImageAddress(AssetAddressUtility.GearPrimaryStatIcon(item.Type, collectable.RarityIndex));
        if (((int)item.Type).IsInRange(GearPrimaryStatLabel.Count))
            GearStatNameLabel?.SetLocalizedText(GearPrimaryStatLabel[(int)item.Type]);
        return ShowScore((collectable as ItemDataProgress)?.GetPrimaryStatValue() ?? 0, collectable);
    }

    /// <returns>The mastery that it adds.</returns>
    int ShowSpell(SpellData spell, ICollectable collectable)
    {
        ProfessionIcon?.SetImageAddress(
            spell.Profession == ProfessionType.None ? "" : AssetAddressUtility.ProfessionIcon(spell.Profession, small: true));
        if (spell.IsUltimateSpell) return 0;
        GearScoreIcon?.SetImageAddress(AssetAddressUtility.MasteryIcon(spell.Element));
        // The icon says it all, and gear may have been shown here before.
        GearStatNameLabel?.SetLocalizedText("");
        return ShowScore((collectable as SpellDataProgress)?.Stats?.Masteries.SafeGet((int)spell.Element) ?? 0, collectable);
    }

    int ShowScore(int score, ICollectable collectable)
    {
        GearScoreLabel?.SetLocalizedText(TextUtility.ColorTextIfLevelSync(score.Localize(), collectable));
        return score;
    }

    void ShowGearSet(string gearSet)
    {
        if (!GearSetIcon.Exists()) return;
        GearSetIcon.Image?.Object.SetActive(gearSet != "");
        GearSetIcon.SetImageAddress(gearSet == "" ? "" : AssetAddressUtility.GearSetIcon(gearSet));
    }

    void SetPlaceholder(string label, int rarityIndex, params object[] arguments)
    {
        EquipSlotLabel?.SetLocalizedText(label, arguments);
        SetInteractable(true);
        UpdateBackgroundImage(rarityIndex);
        ShowTexts(tellsElement: false);
        GearStatGroup?.SetActive(false);
        GearSetIcon?.Image?.Object.SetActive(false);
    }

    void ShowTexts(bool tellsElement)
    {
        ColoredTextPanels.SetActive(tellsElement);
        PlainTextPanels.SetActive(!tellsElement);
    }

    void ShowGroups(bool hasStat, bool hasProfession)
    {
        GearStatGroup?.SetActive(hasStat);
        ProfessionGroup?.SetActive(hasProfession);
    }
}
