namespace Ostrevan.Client;

/// <summary>A spell: its mana, what it does in the hands of the hero, and who may learn it.</summary>
public sealed class PanelSpellData : PanelCollectableData<SpellDataProgress>
{
    public required Label ManaCostLabel { get; init; }
    public required Label ManaCostTypeLabel { get; init; }
    public required CharacterSimpleStatDisplay MasteryStatDisplay { get; init; }
    public required Label SpellHelpLabel { get; init; }
    public required SceneObject ProfessionGroup { get; init; }
    public required Label ProfessionHelpLabel { get; init; }
    public required TWImage ProfessionIcon { get; init; }
    /// <summary>How many spells of the same colour come before it in the hero's book.</summary>
    public int DuplicateManaSourceIndex { get; set; }

    public override CollectableKind Kind => CollectableKind.Spell;

    /// <param name="onClose">Of a panel that can be closed by itself.</param>
    public static PanelSpellData Create(PanelParts parts, Action? onClose = null)
    {
        var profession = NewPicture();
        var text = Kit.Text("", color: Palette.Cream);
        var help = Kit.Text("", FontSizes.Note, Palette.Quiet);
        var panel = new PanelSpellData
        {
            TextAbility = text, ManaCostLabel = Kit.Text("", FontSizes.Heading, bold: true), ManaCostTypeLabel = Kit.Note(""),
            MasteryStatDisplay = CharacterSimpleStatDisplay.Stat.Build().GetComponent<CharacterSimpleStatDisplay>()!, SpellHelpLabel = help,
            ProfessionHelpLabel = Kit.Note(""), ProfessionIcon = new TWImage { Image = profession }, ProfessionGroup = Kit.Row(12),
        };
        foreach (var part in (SceneObject[])[new SceneObject("Icon",
            new RectTransform()) { panel.ProfessionIcon, Kit.Stretched(profession) }.Sized(40, 40), panel.ProfessionHelpLabel])
            panel.ProfessionGroup.Add(part);
        return Build(
            panel, parts, onClose, Line(
                panel.ManaCostLabel, panel.ManaCostTypeLabel.Object.Sized(flexible: 1), panel.MasteryStatDisplay.Object.Sized(flexible: 3)),
            Kit.Inset(text, help), panel.ProfessionGroup);
    }

    protected override string GetCollectableTypeText(ICollectable collectable) =>
        ((SpellDataProgress)collectable).SpellData!.IsUltimateSpell ? "[ULTIMATE_SPELL]" : "[SPELL]";

    protected override string GetAbilityText(ICollectable collectable) =>
        LocalizationUtility.SpellDescription((SpellDataProgress)collectable, OwnerStats);
    protected override CharacterStats? GetStats(ICollectable? collectable) => (collectable as SpellDataProgress)?.Stats;

    protected override void UpdateDisplay(ICollectable collectable, CharacterStats? compareStats, ICollectable? compareCollectable)
    {
        var spell = (SpellDataProgress)collectable;
        var data = spell.SpellData!;
        ManaCostLabel.SetLocalizedText(data.GetManaCostString(data.ManaCost));
        ManaCostTypeLabel.SetLocalizedText(LocalizationUtility.SpellCostName(data));
        SpellHelpLabel.Text = LocalizationUtility.SpellHelp(data) + LocalizationUtility.StrengthHelp(data);
        SpellHelpLabel.Object.SetActive(SpellHelpLabel.Text != "");
        ShowMastery(spell, compareStats);
        ShowProfession(data);
        // Ultimate spells belong to a profession or to everybody, not to an element.
        if (data.IsUltimateSpell)
            SetElementIcon(data.Profession == ProfessionType.None ? "" : AssetAddressUtility.ProfessionIcon(data.Profession));
        else SetElement((int)data.ManaSource);
    }

    protected override void ClearDisplay()
    {
        base.ClearDisplay();
        ManaCostLabel.SetLocalizedText("");
        SpellHelpLabel.SetLocalizedText("");
        ProfessionGroup.SetActive(false);
        MasteryStatDisplay.Object.SetActive(false);
    }

    void ShowMastery(SpellDataProgress spell, CharacterStats? compareStats)
    {
        var stat = spell.Stats?.GetDisplayableStat(
            "Masteries", compareStats, spell.ElementIndex, label: StatLabel.Caps, forceGetValue: true);
        MasteryStatDisplay.Object.SetActive(stat != null);
        if (stat == null) return;
        MasteryStatDisplay.SetData(TextUtility.ColorTextIfLevelSync(stat.Value, spell), $"{stat.LabelCode} {stat.CompareValue}");
        MasteryStatDisplay.Icon?.SetImageAddress(AssetAddressUtility.MasteryIcon(spell.ElementIndex));
    }

    void ShowProfession(SpellData spell)
    {
        ProfessionGroup.SetActive(spell.Profession != ProfessionType.None);
        if (spell.Profession == ProfessionType.None) return;
        ProfessionIcon.SetImageAddress(AssetAddressUtility.ProfessionIcon(spell.Profession));
        ProfessionHelpLabel.SetLocalizedText(
            spell.IsUltimateSpell ? "[SPELL_HELP_PROFESSION_ULTIMATE]" : "[SPELL_HELP_PROFESSION]", spell.Profession.Localize().Localize());
    }
}
