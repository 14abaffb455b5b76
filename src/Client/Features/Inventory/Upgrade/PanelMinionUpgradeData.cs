namespace Ostrevan.Client;

/// <summary>What a step makes of a minion.</summary>
public sealed class PanelMinionUpgradeData : PanelCollectableUpgradeData<MinionDataProgress>
{
    public required CharacterSimpleStatDisplay UpgradedMightStat { get; init; }
    public required CharacterSimpleStatDisplay UpgradedSpeedStat { get; init; }
    public required CharacterSimpleStatDisplay UpgradedCunningStat { get; init; }
    /// <summary>What the minion does for its own hero. Its spell is cast by those of rivals, who learn nothing from the step.</summary>
    public required TextChange DuelBonus { get; init; }

    protected override string CollectablePickupMenuAddress => AssetAddressConstants.Menu_CollectablePicker_Minion;
    protected override string CollectablePickerHelperLocalisationCode => "[COLLECTABLE_PICKER_HELP_MINION]";

    public static PanelMinionUpgradeData Create()
    {
        var panel = new PanelMinionUpgradeData
        {
            UpgradedMightStat = CharacterSimpleStatDisplay.CreateCompact(), UpgradedSpeedStat = CharacterSimpleStatDisplay.CreateCompact(),
            UpgradedCunningStat = CharacterSimpleStatDisplay.CreateCompact(), DuelBonus = TextChange.Create(FontSizes.Note),
        };
        return Build(
            panel, Kit.Row(20, panel.UpgradedMightStat, panel.UpgradedSpeedStat, panel.UpgradedCunningStat), panel.DuelBonus);
    }

    protected override void UpdateDisplay(MinionDataProgress current, MinionDataProgress target, bool isEvolving)
    {
        var now = current.AtWork();
        var then = target.AtWork();
        Show(UpgradedMightStat, "Might", then.Might - now.Might, then.MightValue);
        Show(UpgradedSpeedStat, "Speed", then.Speed - now.Speed, then.SpeedValue);
        Show(UpgradedCunningStat, "Cunning", then.Cunning - now.Cunning, then.CunningValue);
        DuelBonus.Show(DescribeDuels(current), DescribeDuels(target));
        DuelBonus.Object.SetActive(current.PvPStatBonus != target.PvPStatBonus);
    }

    static string DescribeDuels(MinionDataProgress minion) => "[N_PVP_BONUS_HELP]".Localize(
        CharacterStatExtensions.GetDisplayValues(minion.PvPStatBonus, change: 0, isWhole: false, isPercentage: true).Value);

    static void Show(CharacterSimpleStatDisplay display, string stat, int gain, float effect)
    {
        var key = stat.ToUpperInvariant();
        display.SetData($"+{gain}", "");
        display.Icon?.SetImageAddress(
            AssetAddressUtility.AtlasedSpriteAddress(AssetAddressConstants.SA_CharacterStatIcons, "minion_" + stat.ToLowerInvariant()));
        display.SetToolTipData($"[MINION_{key}_HEADER]".Localize(), $"[MINION_{key}_BONUS]".Localize((effect * 100).Localize(1)));
    }
}
