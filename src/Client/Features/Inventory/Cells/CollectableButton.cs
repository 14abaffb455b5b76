using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Shows an item, a spell or a minion, or the slot that has none. Parts that it does not have are passed over.</summary>
public partial class CollectableButton : VyrnBehaviour
{
    const string LockedIcon = "locked";
    const float LockedAlpha = 0.5f;
    /// <summary>For the sign of a slot that waits for something.</summary>
    protected const float OpenSlotAlpha = 0.6f;

    public VyrnButton? Button { get; set; }
    public VyrnButton? EquipButton { get; set; }
    /// <summary>In place of a button.</summary>
    public VyrnToggle? Toggle { get; set; }
    public TWResourceIcon? IconItem { get; set; }

    /// <summary>How far the icon keeps from the edges: left, right, top and bottom.</summary>
    public Vector4 GearLeftRightTopBottomOffset { get; set; }
    public Vector4 SpellLeftRightTopBottomOffset { get; set; }
    public Vector4 MinionLeftRightTopBottomOffset { get; set; }
    public Vector4 EmptyLeftRightTopBottomOffset { get; set; }

    public SceneObject? ElementGroup { get; set; }
    public TWImage? IconElement { get; set; }
    /// <summary>The element, or what a spell costs.</summary>
    public Label? LabelElement { get; set; }
    public SceneObject? NewIcon { get; set; }
    public TWImage? IconFlag { get; set; }
    public SceneObject? FavouriteIconFlag { get; set; }
    public SceneObject? UpgradeableIconFlag { get; set; }
    public SceneObject? ImprovementIconFlag { get; set; }
    public SceneObject? LevelGroup { get; set; }
    public Label? Level { get; set; }
    public ControllerIcon? ControllerIconCallout { get; set; }
    public DissolveEffect[] DissolveEffects { get; init; } = [];

    /// <summary>−1 for none.</summary>
    public int GearElement { get; set; } = -1;
    public int CurrentFlags { get; set; }

    public Selectable? Selectable => Button.Exists() ? Button : Toggle;
    public Selectable? EquipSelectable => EquipButton.Exists() ? EquipButton : Toggle;
    public bool Interactable => Selectable is { Interactable: true };

    public virtual void SetEmpty()
    {
        SetIcon(null, EmptyLeftRightTopBottomOffset, alpha: 0);
        SetLevel(0, -1);
        SetVisualTheme("Empty");
        SetElement(-1);
        SetFlags(0);
        SetInteractable(false);
        EnableControllerCalloutButton(false);
    }

    public virtual void SetData(ICollectable collectable)
    {
        IconItem?.SetCollectableIcon(collectable);
        SetIcon(null, OffsetOf(collectable), alpha: 1);
        SetLevel(collectable.Level, collectable.ActualLevel);
        SetRarity(collectable.RarityIndex);
        SetElement(collectable.ElementIndex);
        SetFlags(collectable.DisplayFlags);
    }

    public virtual void SetData(EquipSlotType gearSlotType, RarityType rarity, int level) =>
        SetPlaceholder(AssetAddressUtility.GearSlotIcon(gearSlotType), alpha: 1, rarity, level);

    /// <summary>Leaves the icon as visible as it is.</summary>
    public virtual void SetData(GearCategory gearCategory, RarityType rarity, int level) =>
        SetPlaceholder(AssetAddressUtility.GearCategoryIcon(gearCategory), IconItem?.Alpha ?? 1, rarity, level);

    /// <param name="iconAddress">Empty for the icon of the slot.</param>
    public virtual void SetData(int spellEquipIndex, int activeHeroLevel, string iconAddress, float iconAlpha) =>
        SetEmptySlot(spellEquipIndex, EmptyLeftRightTopBottomOffset, iconAddress, iconAlpha);

    /// <inheritdoc cref="SetData(int, int, string, float)"/>
    public virtual void SetMinionData(int minionEquipIndex, string iconAddress, float iconAlpha) =>
        SetEmptySlot(minionEquipIndex, MinionLeftRightTopBottomOffset, iconAddress, iconAlpha);

    /// <param name="element">Count for one that chance decides.</param>
    public virtual void SetGearSetData(string gearSet, RarityType rarity, int level, ElementType element)
    {
        SetPlaceholder(AssetAddressUtility.GearSetIcon(gearSet), alpha: 1, rarity, level);
        if (element == ElementType.Count) SetRandomElement();
        else SetElement(element);
    }

    public virtual void SetVisualTheme(string theme)
    {
        Button?.SetVisualTheme(theme);
        Toggle?.SetVisualTheme(theme);
    }

    public virtual void SetCustomVisualState(VisualStateFlagType state, bool instant)
    {
        Button?.SetCustomVisualState(state, instant);
        Toggle?.SetCustomVisualState(state, instant);
    }

    public virtual void PlayDissolve()
    {
        foreach (var effect in DissolveEffects) effect.Play();
    }

    public void ResetDissolve()
    {
        foreach (var effect in DissolveEffects) effect.EffectFactor = 0;
    }

    // Its parts.

    /// <param name="actualLevel">What it has reached; the level may be held back for the hero's.</param>
    public void SetLevel(int level, int actualLevel)
    {
        LevelGroup?.SetActive(level > 0);
        if (level > 0) Level?.SetLocalizedText("[LV_N]", TextUtility.GetLevelSync(level, actualLevel));
    }

    public void SetRarity(RarityType rarity) => SetRarity((int)rarity);
    public void SetRarity(int rarity) => SetVisualTheme(ClientConstants.VisualModes.Rarity(rarity));
    public void SetElement(ElementType element) => SetElement((int)element);

    public void SetElement(int element)
    {
        GearElement = element;
        ShowElement(element);
        if (!LabelElement.Exists()) return;
        LabelElement.SetLocalizedText(element == -1
            ? TextUtility.ColorString((int)RarityType.Common, ElementType.None.Localize()) : ((ElementType)element).Localize());
    }

    /// <summary>For spells. What they cost stands in the colour of their mana.</summary>
    public void SetElementWithManaCost(int element, int manaCost)
    {
        var hasElement = element.IsInRange((int)ElementType.Count);
        ShowElement(hasElement ? element : -1);
        LabelElement?.SetLocalizedText(hasElement
            ? TextUtility.ColorString(ColorPaletteManager.GetColorForElement(element), manaCost.Localize()) : manaCost.Localize());
    }

    /// <summary>For ultimate spells, which every match fills. A picture of one gem would ask for that one.</summary>
    public void SetGemCost(int count)
    {
        ElementGroup?.SetActive(true);
        IconElement?.Object.SetActive(false);
        LabelElement?.SetLocalizedText("[N_MATCHED_GEMS]", count);
    }

    public void SetRandomElement()
    {
        if (!IconElement.Exists()) return;
        ElementGroup?.SetActive(true);
        IconElement.SetImageAddress(AssetAddressUtility.LocalAtlasedSpriteAddress(AssetAddressConstants.SA_LocalCommon, "random_outline"));
    }

    public void SetFlags(int flags)
    {
        CurrentFlags = flags;
        NewIcon?.SetActive((flags & CollectableUtility.FlagTypes.New) != 0);
        FavouriteIconFlag?.SetActive((flags & CollectableUtility.FlagTypes.UserLocked) != 0);
        UpgradeableIconFlag?.SetActive((flags & CollectableUtility.FlagTypes.Upgradable) != 0);
        ImprovementIconFlag?.SetActive((flags & CollectableUtility.FlagTypes.Improvement) != 0);
        IconFlag?.SetImageAddress(AssetAddressUtility.ItemFlagIcon(flags));
    }

    public void SetInteractable(bool interactable)
    {
        if (Button.Exists()) Button.Interactable = interactable;
        if (Toggle.Exists()) Toggle.Interactable = interactable;
    }

    public void SetIconActive(bool active)
    {
        if (IconItem.Exists()) IconItem.Alpha = active ? 1 : 0;
    }

    /// <summary>What an empty spell slot shows: whether the hero has grown up to it decides.</summary>
    protected static (bool IsLocked, int UnlockLevel) GetSpellSlotLock(int spellEquipIndex, int activeHeroLevel)
    {
        var level = GameVariables.Inst.SpellSlotUnlockLevel.ElementAtOrDefault(spellEquipIndex);
        return (activeHeroLevel < level, level);
    }

    /// <summary>The icon and its opacity for an empty spell slot, as cells ask for it.</summary>
    internal static (string Address, float Alpha) GetSpellSlotIcon(int spellEquipIndex, int activeHeroLevel) =>
        GetSpellSlotLock(spellEquipIndex, activeHeroLevel).IsLocked
            ? (AssetAddressUtility.LocalAtlasedSpriteAddress(AssetAddressConstants.SA_GearIcons, LockedIcon), LockedAlpha) : ("", 1);

    /// <summary>Shows the button that tells more. What has an element shows that in place of a "?".</summary>
    internal static void ShowMoreInfo(VyrnButton? button, bool enabled, int element)
    {
        if (!button.Exists()) return;
        button.Object.SetActive(enabled);
        if (!enabled || button.GetComponent<TWButton>() is not { } face) return;
        if (element.IsInRange((int)ElementType.Count)) face.ClearImage();
        else face.SetIcon(AssetAddressUtility.AtlasedSpriteAddress(AssetAddressConstants.SA_ButtonIcons, "help"));
    }

    void ShowElement(int element)
    {
        if (!IconElement.Exists()) return;
        ElementGroup?.SetActive(element != -1);
        IconElement.SetImageAddress(element == -1 ? "" : AssetAddressUtility.VaultMasteryIcon(element));
    }

    void SetPlaceholder(string icon, float alpha, RarityType rarity, int level)
    {
        SetIcon(icon, EmptyLeftRightTopBottomOffset, alpha);
        SetLevel(level, -1);
        SetRarity(rarity);
        SetElement(-1);
        SetFlags(0);
    }

    void SetEmptySlot(int index, Vector4 offsets, string iconAddress, float iconAlpha)
    {
        SetIcon(iconAddress == "" ? AssetAddressUtility.SpellLoadoutIcon(index) : iconAddress, offsets, iconAlpha);
        SetLevel(0, -1);
        SetVisualTheme("");
        SetElement(-1);
        SetFlags(0);
    }

    /// <param name="address">Null keeps the picture.</param>
    void SetIcon(string? address, Vector4 offsets, float alpha)
    {
        if (!IconItem.Exists()) return;
        if (address != null) IconItem.SetIconAddress(address);
        SetIconOffsets(offsets);
        IconItem.Alpha = alpha;
    }

    internal void SetIconOffsets(Vector4 leftRightTopBottom)
    {
        if (IconItem?.Rectangle is not { } place) return;
        place.SetBottomLeft(leftRightTopBottom.W, leftRightTopBottom.X);
        place.SetTopRight(leftRightTopBottom.Z, leftRightTopBottom.Y);
    }

    Vector4 OffsetOf(ICollectable collectable) =>
        collectable.IsGear() ? GearLeftRightTopBottomOffset
        : collectable.IsMinion() ? MinionLeftRightTopBottomOffset
        : collectable.IsSpell() ? SpellLeftRightTopBottomOffset
        : EmptyLeftRightTopBottomOffset;

    // The gamepad's button beside whatever is pointed at.

    protected override void OnStarted()
    {
        base.OnStarted();
        if (ControllerIconCallout.Exists()) ControllerIconCallout.IgnoreChanges = true;
        if (ControllerManager.Inst is { } manager) manager.OnSelectableObjectHighlightedEvent += OnButtonHighlighted;
    }

    protected override void OnDestroyed()
    {
        if (ControllerManager.Inst is { } manager) manager.OnSelectableObjectHighlightedEvent -= OnButtonHighlighted;
        base.OnDestroyed();
    }

    protected virtual void OnButtonHighlighted(Selectable selectable, bool highlighted)
    {
        if (selectable == Button || selectable == Toggle) EnableControllerCalloutButton(highlighted);
    }

    protected virtual void EnableControllerCalloutButton(bool enable)
    {
        var isShown = enable && ControllerManager.GetCurrentInputType() == InputType.Controller;
        ControllerIconCallout?.Object.SetActive(isShown);
        if (isShown) ControllerIconCallout?.UpdateControllerIconDisplay(ignoreChanges: true);
    }
}
