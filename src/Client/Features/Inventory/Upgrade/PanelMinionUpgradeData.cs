namespace Ostrevan.Client;

/// <summary>What a step makes of a minion.</summary>
public sealed class PanelMinionUpgradeData : PanelCollectableUpgradeData<MinionDataProgress>
{
    public required CharacterSimpleStatDisplay UpgradedMightStat { get; init; }
    public required CharacterSimpleStatDisplay UpgradedSpeedStat { get; init; }
    public required CharacterSimpleStatDisplay UpgradedCunningStat { get; init; }
    public required TextChange SpellDescription { get; init; }

    protected override string CollectablePickupMenuAddress => AssetAddressConstants.Menu_CollectablePicker_Minion;
    protected override string CollectablePickerHelperLocalisationCode => "[COLLECTABLE_PICKER_HELP_MINION]";

    public static PanelMinionUpgradeData Create()
    {
        var panel = new PanelMinionUpgradeData
        {
            UpgradedMightStat = CharacterSimpleStatDisplay.CreateCompact(), UpgradedSpeedStat = CharacterSimpleStatDisplay.CreateCompact(),
            UpgradedCunningStat = CharacterSimpleStatDisplay.CreateCompact(), SpellDescription = TextChange.Create(FontSizes.Note),
        };
        return Build(
            panel, Kit.Row(20, panel.UpgradedMightStat, panel.UpgradedSpeedStat, panel.UpgradedCunningStat), panel.SpellDescription);
    }

    protected override void UpdateDisplay(MinionDataProgress current, MinionDataProgress target, bool isEvolving)
    {
        var now = current.AtWork();
        var then = target.AtWork();
        Show(UpgradedMightStat, "Might", then.Might - now.Might, then.MightValue);
        Show(UpgradedSpeedStat, "Speed", then.Speed - now.Speed, then.SpeedValue);
        Show(UpgradedCunningStat, "Cunning", then.Cunning - now.Cunning, then.CunningValue);
        SpellDescription.Show(
            LocalizationUtility.SpellDescription(current.MinionSpellDataProgress, CharacterStats, isOfEnemy: true),
            LocalizationUtility.SpellDescription(target.MinionSpellDataProgress, UpgradedCharacterStats, isOfEnemy: true));
    }

    static void Show(CharacterSimpleStatDisplay display, string stat, int gain, float effect)
    {
        var key = stat.ToUpperInvariant();
        display.SetData($"+{gain}", "");
        display.Icon?.SetImageAddress(
            AssetAddressUtility.AtlasedSpriteAddress(AssetAddressConstants.SA_CharacterStatIcons, "minion_" + stat.ToLowerInvariant()));
        display.SetToolTipData($"[MINION_{key}_HEADER]".Localize(), $"[MINION_{key}_BONUS]".Localize((effect * 100).Localize(1)));
    }
}
