namespace Ostrevan.Client;

public sealed partial class PanelMinionData
{
    /// <param name="onClose">Of a panel that can be closed by itself.</param>
    public static PanelMinionData Create(PanelParts parts, Action? onClose = null)
    {
        var chest = NewPicture();
        var status = NewPicture();
        var panel = new PanelMinionData
        {
            TextAbility = Kit.Note(""), MightLabel = Number(), SpeedLabel = Number(), CunningLabel = Number(),
            MissionMightBonusLabel = Kit.Note(""), MissionSpeedBonusLabel = Kit.Note(""), MissionCunningBonusLabel = Kit.Note(""),
            VersusStatsBonusLabel = Kit.Note("", Palette.Brass), MinionSpellResourceIcon = TWResourceIcon.Create(84),
            MinionSpellLabel = Kit.Text("", FontSizes.Note), MinionStatusGroup = Kit.Row(12), TimeRemainingLabel = Kit.Text("", bold: true),
            StatusLabel = Kit.Text(""), MissionChestImage = new TWImage { Image = chest }, StatusIcon = new TWImage { Image = status },
        };
        foreach (var part in (SceneObject[])[Picture(panel.StatusIcon), panel.StatusLabel, panel.TimeRemainingLabel,
            Picture(panel.MissionChestImage)])
            panel.MinionStatusGroup.Add(part);
        return Build(
            panel, parts, onClose, panel.TextAbility, Stat("might", panel.MightLabel, panel.MissionMightBonusLabel),
            Stat("speed", panel.SpeedLabel, panel.MissionSpeedBonusLabel),
            Stat("cunning", panel.CunningLabel, panel.MissionCunningBonusLabel),
            panel.VersusStatsBonusLabel,
            Kit.Inset(Kit.Row(16, panel.MinionSpellResourceIcon, panel.MinionSpellLabel.Object.Sized(flexible: 1))),
            panel.MinionStatusGroup);
    }

    static Label Number()
    {
        var number = Kit.Text("", bold: true);
        number.Wraps = false;
        return number;
    }

    static SceneObject Stat(string name, Label points, Label effect) => Kit.Row(
        12, Kit.Icon(AssetAddressUtility.AtlasedSpriteAddress(AssetAddressConstants.SA_CharacterStatIcons, $"minion_{name}"), 40),
        points.Object.Sized(170), effect.Object.Sized(flexible: 1));

    static SceneObject Picture(TWImage picture) =>
        new SceneObject("Picture", new RectTransform()) { picture, Kit.Stretched(picture.Image!) }.Sized(44, 44);
}
