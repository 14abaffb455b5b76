namespace Ostrevan.Client;

public sealed partial class PanelChestData
{
    const float FadeTime = 0.15f;

    public static PanelChestData Create(Action onOpen, Action onSalvage, Action onSendMinion)
    {
        var group = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        var keys = Kit.Row(8);
        var panel = new PanelChestData
        {
            SlideOnTransition = Fade(1), SlideOffTransition = Fade(0), PanelDissolveEffect = new DissolveEffect(),
            ChestTypeIcon = ChestTypeIcon.Create(40, isTold: true), ChestIcon = TWResourceIcon.Create(180), TextTitle = Kit.Heading(""),
            TextTier = Kit.Text(""), TextLevel = Kit.Text(""), TextKeyRequirements = Kit.Note(""),
            KeyIconGroup = keys, KeyIcon = TWResourceIcon.Create(44), KeyCountText = Kit.Text("", bold: true),
            OpenChestButton = TWButtonCost.Create(onOpen), SalvageChestButton = TWButton.On(Kit.Button("[SALVAGE_HEADER]", onSalvage)),
            SendMinionOnMissionButton = TWButton.On(Kit.Button("[SEND_MINION_HEADER]", onSendMinion)),
            MinionIcon = TWResourceIcon.CreateExplained(72), SelectMinionForMissionLabel = Kit.Note("[SELECT_MINION_FOR_CHEST]"),
            MinionMissionGroup = Kit.Column(0), MinionNameLabel = Kit.Text("", bold: true), MissionDescriptionLabel = Kit.Note(""),
            MissionTimeRemainingLabel = Kit.Text(""),
        };
        keys.Add(panel.KeyIcon);
        keys.Add(panel.KeyCountText);
        foreach (var label in new[] { panel.MinionNameLabel, panel.MissionDescriptionLabel, panel.MissionTimeRemainingLabel })
            panel.MinionMissionGroup.Add(label);
        var body = Kit.Panel(
            panel.TextTitle, Kit.Row(14, panel.ChestTypeIcon, panel.TextTier, panel.TextLevel), Kit.Spacer(), panel.ChestIcon.Object,
            Kit.Row(14, panel.TextKeyRequirements, keys),
            Kit.Inset(Kit.Row(16, panel.MinionIcon, panel.SelectMinionForMissionLabel.Sized(flexible: 1),
                panel.MinionMissionGroup.Sized(flexible: 1))), Kit.Spacer(),
            Kit.Row(panel.SalvageChestButton, panel.SendMinionOnMissionButton), Kit.Row(panel.OpenChestButton));
        foreach (var part in (Component[])[panel, group, group.CanvasGroup!, panel.PanelDissolveEffect, panel.SlideOnTransition,
            panel.SlideOffTransition]) body.Add(part);
        return panel;

        FadeMenuTransition Fade(float alpha) =>
            new() { MenuCanvasController = group, CanDisableIfNoAlpha = true, StartAlpha = -1, EndAlpha = alpha, Duration = FadeTime };
    }
}
