using static Ostrevan.Client.TextUtility;

namespace Ostrevan.Client;

/// <summary>What so many pieces of a set give, and what they would give if they were rarer.</summary>
public sealed class GearSetDetailsBonus : VyrnBehaviour
{
    const string LockedColorName = "Text_Detail_Locked";

    string gearSet = "", pieceCount = "";
    int baseRarity, shownRarity;
    bool isActive;

    /// <summary>As many as the bonus needs.</summary>
    public required IReadOnlyList<TWImage> EquipSlotIcons { get; init; }
    public required Label PieceCountLabel { get; init; }
    public required Label RarityLabel { get; init; }
    public required Label DescriptionLabel { get; init; }
    public required Button NextRarityButton { get; init; }

    public static GearSetDetailsBonus Create(int pieces)
    {
        GearSetDetailsBonus bonus = null!;
        bonus = new GearSetDetailsBonus
        {
            EquipSlotIcons = [.. Enumerable.Range(0, pieces).Select(_ => CollectableFace.Picture())],
            PieceCountLabel = Kit.Text("", bold: true), RarityLabel = Kit.Note(""), DescriptionLabel = Kit.Text(""),
            NextRarityButton = Kit.IconButton("SA_MenuIcons[next]", () => bonus.ButtonIncrementEffectRarity(), 52),
        };
        bonus.PieceCountLabel.Wraps = false;
        bonus.RarityLabel.Wraps = false;
        bonus.RarityLabel.Alignment = Anchor.MiddleRight;
        var head = Kit.Row(10, [bonus.PieceCountLabel.Object, .. bonus.EquipSlotIcons.Select(icon => icon.Object.Sized(34, 34)),
            bonus.RarityLabel.Object.Sized(flexible: 1), bonus.NextRarityButton.Object]);
        _ = new SceneObject("Bonus", new RectTransform())
        {
            Kit.Ornament("field"), bonus, new VerticalGroup { Padding = new Padding(20, 12), Spacing = 4 }, head, bonus.DescriptionLabel,
        };
        return bonus;
    }

    /// <param name="pieces">What the hero wears of the set, the rarest first.</param>
    public void SetData(string gearSet, IReadOnlyList<(EquipSlotType Slot, int Rarity)> pieces, int effectRarity)
    {
        foreach (var (at, icon) in EquipSlotIcons.Index())
        {
            icon.Object.SetActive(at < pieces.Count);
            if (at < pieces.Count) icon.SetImageAddress(
                AssetAddressUtility.GearSlotIcon(pieces[at].Slot, small: true), ColorPaletteManager.GetColorForRarity(pieces[at].Rarity));
        }
        var needed = EquipSlotIcons.Count;
        this.gearSet = gearSet;
        baseRarity = effectRarity;
        shownRarity = effectRarity;
        NextRarityButton.Interactable = effectRarity < (int)RarityType.Count - 1;
        isActive = pieces.Count >= needed;
        pieceCount = isActive ? "[N_PIECES]".Localize(needed) : "[N_OF_N_PIECES]".Localize(pieces.Count, needed);
        UpdateText(isActive, effectRarity);
    }

    /// <summary>Shows the next rarity; after the last one, what there is.</summary>
    public void ButtonIncrementEffectRarity()
    {
        if (++shownRarity == (int)RarityType.Count) shownRarity = baseRarity;
        UpdateText(isActive && shownRarity <= baseRarity, shownRarity);
    }

    public void UpdateText(bool effectActive, int effectRarity)
    {
        var locked = ColorPaletteManager.GetColor(LockedColorName);
        var description = LocalizationUtility.GetGearSetEffectDescription(
            $"{gearSet}{EquipSlotIcons.Count}", effectRarity, effectActive ? null : locked);
        PieceCountLabel.Text = effectActive ? ColorString("Label_Text", pieceCount) : ColorString(locked, pieceCount);
        RarityLabel.Text = effectActive
            ? GetColouredRarityName(effectRarity)
            : ColorString(locked, "[LOCKED_AFFIX]".Localize(LocalizationCodesUtility.GetRarityName(effectRarity).Localize()));
        DescriptionLabel.Text = effectActive ? description : ColorString(locked, description);
    }
}
