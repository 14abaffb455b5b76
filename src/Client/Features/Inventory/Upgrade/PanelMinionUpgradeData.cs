namespace Ostrevan.Client;

/// <summary>What a step makes of a minion.</summary>
public sealed class PanelMinionUpgradeData : PanelCollectableUpgradeData<MinionDataProgress>
{
    public required CharacterSimpleStatDisplay UpgradedMightStat { get; init; }
    public required CharacterSimpleStatDisplay UpgradedSpeedStat { get; init; }
    public required CharacterSimpleStatDisplay UpgradedCunningStat { get; init; }
    public required TextChange SpellDescription { get; init; }

    protected override string CollectablePickupMenuAddress => "PF_Menu_MinionPicker";
    protected override string CollectablePickerHelperLocalisationCode => "[COLLECTABLE_PICKER_HELP_MINION]";

    public static PanelMinionUpgradeData Create()
    {
        var panel = new PanelMinionUpgradeData
        {
            UpgradedMightStat = CreateStat(), UpgradedSpeedStat = CreateStat(), UpgradedCunningStat = CreateStat(), SpellDescription = TextChange.Create(FontSizes.Note),
        };
        return Build(panel, Kit.Row(20, panel.UpgradedMightStat, panel.UpgradedSpeedStat, panel.UpgradedCunningStat), panel.SpellDescription);
    }

    protected override void UpdateDisplay(MinionDataProgress current, MinionDataProgress target, bool isEvolving)
    {
        Show(UpgradedMightStat, "Might", target.Might - current.Might, target.MightValue);
        Show(UpgradedSpeedStat, "Speed", target.Speed - current.Speed, target.SpeedValue);
        Show(UpgradedCunningStat, "Cunning", target.Cunning - current.Cunning, target.CunningValue);
        SpellDescription.Show(
            LocalizationUtility.SpellDescription(current.MinionSpellDataProgress, CharacterStats), LocalizationUtility.SpellDescription(target.MinionSpellDataProgress, CharacterStats));
    }

    static void Show(CharacterSimpleStatDisplay display, string stat, int gain, float effect)
    {
        var key = stat.ToUpperInvariant();
        display.SetData($"+{gain}", "");
        display.Icon?.SetImageAddress(AssetAddressUtility.AtlasedSpriteAddress(AssetAddressConstants.SA_CharacterStatIcons, "minion_" + stat.ToLowerInvariant()));
        display.SetToolTipData($"[MINION_{key}_HEADER]".Localize(), $"[MINION_{key}_BONUS]".Localize((effect * 100).Localize(1)));
    }

    /// <summary>A sign and a gain that can be pressed to hear what it is good for.</summary>
    static CharacterSimpleStatDisplay CreateStat()
    {
        var (value, picture, tip, button) = (Words(bold: true), new Image { KeepsAspect = true, RaycastTarget = false }, new SimpleTooltipButton(), new VyrnButton());
        button.Clicked = tip.OnButtonPressed;
        var display = new CharacterSimpleStatDisplay { Title = Words(), Value = value, Icon = new TWImage { Image = picture }, TooltipButton = tip };
        display.Title.Object.SetActive(false);
        var body = Kit.Pressable("Stat", button, "pill", new SceneObject("Icon", new RectTransform()) { picture }.Sized(44, 44), value, display.Title);
        foreach (var part in (Component[])[display, display.Icon, tip, new HorizontalGroup { FillsAcross = false, Padding = new Padding(12, 6), Spacing = 10, ChildAlignment = Anchor.MiddleCenter }])
            body.Add(part);
        return display;
    }
}
