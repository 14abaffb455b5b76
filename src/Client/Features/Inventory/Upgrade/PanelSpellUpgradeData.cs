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
        var now = LocalizationUtility.SpellDescription(current, CharacterStats);
        var then = LocalizationUtility.SpellDescription(target, UpgradedCharacterStats);
        var gain = DescribeMastery(current, target);
        if (gain == "" && now == then) gain = DescribeScore(current, target, ActiveHeroLevel);
        // Where the hero holds it back, its next levels bring nothing, either.
        if (gain == "" && now == then && target.Level == target.ActualLevel) gain = DescribeLater(current, target);
        UpgradeEffectLabel.SetLocalizedText(gain);
        UpgradeEffectLabel.Object.SetActive(gain != "");
        SpellDescription.Show(now, then);
    }

    static string DescribeMastery(SpellDataProgress current, SpellDataProgress target)
    {
        var stat = current.Stats == null ? null
            : target.Stats?.GetDisplayableStat(
                "Masteries", current.Stats, current.ElementIndex, label: StatLabel.Caps, forceGetValue: true);
        return stat is { RawCompareValue: not 0 }
            ? "[ITEM_UPGRADE_STAT]".Localize(stat.RawCompareValue.Localize(), stat.LabelCode) : "";
    }

    /// <summary>Some steps only lead to a better one.</summary>
    static string DescribeLater(SpellDataProgress current, SpellDataProgress target)
    {
        for (var level = target.ActualLevel + 1; level <= GameVariables.Inst.MaxCollectableLevel; level++)
        {
            var later = new SpellDataProgress(
                target.SpellId, level, target.RarityIndex, additionalManaCost: 0, additionalPower: 0, resourceId: 0, flags: 0);
            if (DescribeMastery(current, later) is { Length: > 0 } gain) return "[SPELL_UPGRADE_LATER]".Localize(level, gain);
        }
        return "";
    }
}
