namespace Ostrevan.Client;

/// <summary>What a step makes of a spell.</summary>
public sealed class PanelSpellUpgradeData : PanelCollectableUpgradeData<SpellDataProgress>
{
    public required Label UpgradeEffectLabel { get; init; }
    public required TextChange SpellDescription { get; init; }

    protected override string CollectablePickupMenuAddress => AssetAddressConstants.Menu_CollectablePicker_Spell;
    protected override string CollectablePickerHelperLocalisationCode => "[COLLECTABLE_PICKER_HELP_SPELL]";

    public static PanelSpellUpgradeData Create()
    {
        var panel = new PanelSpellUpgradeData
        {
            UpgradeEffectLabel = Words(Palette.Good, bold: true, size: FontSizes.Heading),
            SpellDescription = TextChange.Create(FontSizes.Body),
        };
        return Build(panel, panel.UpgradeEffectLabel, panel.SpellDescription);
    }

    protected override void UpdateDisplay(SpellDataProgress current, SpellDataProgress target, bool isEvolving)
    {
        var stat = current.Stats == null ? null
            : target.Stats?.GetDisplayableStat(
                "Masteries", current.Stats, current.ElementIndex, label: StatLabel.Caps, forceGetValue: true);
        var gain = stat is { RawCompareValue: not 0 }
            ? "[ITEM_UPGRADE_STAT]".Localize(stat.RawCompareValue.Localize(), stat.LabelCode) : "";
        UpgradeEffectLabel.SetLocalizedText(gain);
        UpgradeEffectLabel.Object.SetActive(gain != "");
        SpellDescription.Show(LocalizationUtility.SpellDescription(current, CharacterStats),
            LocalizationUtility.SpellDescription(target, UpgradedCharacterStats));
    }
}
