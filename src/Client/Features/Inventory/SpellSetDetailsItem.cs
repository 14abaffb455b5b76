using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

/// <summary>One tier of a spell set: what it gives, and the spells that make it up once it is reached.</summary>
public sealed class SpellSetDetailsItem : VyrnBehaviour
{
    const float ElementShare = 0.6f;

    public required IReadOnlyList<SpellSetDetailsSpellItem> Spells { get; init; }
    public required TWImage MasteryIcon { get; init; }
    public required Label TitleLabel { get; init; }
    public required Label BonusesLabel { get; init; }
    public required SceneObject SpellsArea { get; init; }
    public IReadOnlyList<VisualTransitioner> VisualTransitioners { get; init; } = [];
    public string ItemVisualTheme { get; private set; } = "";
    public VisualStateFlagType ItemVisualState { get; private set; } = VisualStateFlagType.Disabled;

    /// <param name="spells">How many make up the tier.</param>
    public static SpellSetDetailsItem Create(int spells)
    {
        var picture = Kit.Icon("SA_MenuIcons[star]", 48);
        var row = Kit.Ornament("row");
        var rows = Enumerable.Range(0, spells).Select(_ => SpellSetDetailsSpellItem.Create()).ToArray();
        var item = new SpellSetDetailsItem
        {
            Spells = rows, MasteryIcon = new TWImage { Image = picture }, TitleLabel = Kit.Text("", bold: true),
            BonusesLabel = Kit.Note(""), SpellsArea = Kit.Column(4, [.. rows.Select(spell => spell.Object)]),
            VisualTransitioners =
            [
                new ColorTransitioner
                {
                    Targets = [row],
                    Colors = [new(VisualStateFlagType.Normal, Palette.Light), new(VisualStateFlagType.Disabled, Palette.Quiet)],
                },
            ],
        };
        var body = new SceneObject("Tier", new RectTransform())
        {
            row, item, item.MasteryIcon, new VerticalGroup { Padding = new Padding(18, 10), Spacing = 6 },
            Kit.Row(14, picture, Kit.Column(0, item.TitleLabel, item.BonusesLabel).Sized(flexible: 1)), item.SpellsArea,
        };
        foreach (var transitioner in item.VisualTransitioners) body.Add(transitioner);
        return item;
    }

    public void SetInactiveData(int count, int element)
    {
        SetBaseData(count, element, isActive: false, GetMasteryBonus(count));
        DoVisualStateTransition("", VisualStateFlagType.Disabled, instant: true);
    }

    /// <param name="spells">Those of the active loadout, slot by slot.</param>
    public void SetActiveData(Member member, IReadOnlyList<SpellResource?> spells, int count, int element)
    {
        SetBaseData(count, element, isActive: true, GetMasteryBonus(count));
        var bonuses = GameVariables.Inst.SpellSetManaAndManaDamageBonuses.GetValueOrDefault(KeyOf(count));
        var slot = -1;
        for (var i = 0; i < Spells.Count; i++)
        {
            do slot++;
            while (slot < spells.Count && (int?)spells[slot]?.GetBaseData<SpellData>()?.ManaSource != element);
            if (slot >= spells.Count)
                throw new InvalidOperationException($"Could not find an equipped spell for this set piece ({count}) index ({i})?!");
            Spells[i].SetData(spells[slot]!.GetBaseData<SpellData>()!, slot, bonuses?.ElementAtOrDefault(i));
        }
        DoVisualStateTransition("", VisualStateFlagType.Normal, instant: true);
    }

    public void RefreshVisualState() => DoVisualStateTransition(ItemVisualTheme, ItemVisualState, instant: true);

    public void DoVisualStateTransition(string theme, VisualStateFlagType state, bool instant)
    {
        ItemVisualTheme = theme;
        ItemVisualState = state;
        foreach (var transitioner in VisualTransitioners) transitioner.DoStateTransition(theme, state, instant);
    }

    protected override void OnEnabled() => RefreshVisualState();

    void SetBaseData(int count, int element, bool isActive, float masteryBonus)
    {
        MasteryIcon.SetImageAddress(AssetAddressUtility.MasteryIcon(element));
        TitleLabel.SetLocalizedText($"[N_SPELLS_{element:00}]", count);
        var color = ColorPaletteManager.GetColor("Label_Text_white");
        // Fire and darkness alone are hard to read on wood.
        if (isActive) color = Color.Lerp(color, ColorPaletteManager.GetColorForElement(element), ElementShare);
        var effect = LocalizationUtility.GetGearSetEffectDescription(KeyOf(count), rarityIndex: 0, elementIndex: element);
        BonusesLabel.Text = masteryBonus == 0 ? effect
            : $"{SpellSetBonus(element).Localize(TextUtility.ColorToHex(color), masteryBonus.Localize(0))}\n{effect}";
        SpellsArea.SetActive(isActive);
    }

    static string KeyOf(int count) => $"{GameVariables.Inst.SpellSetEffectName}{count}";
    static float GetMasteryBonus(int count) => GameVariables.Inst.SpellSetMasteryBonuses.GetValueOrDefault(KeyOf(count));
}
