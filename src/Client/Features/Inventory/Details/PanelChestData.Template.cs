using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class PanelChestData
{
    const float FadeTime = 0.15f, ChestSize = 230, ShineSize = 900, CardWidth = 1180;

    public static PanelChestData Create(Action onOpen, Action onSalvage, Action onSendMinion)
    {
        var group = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        var keys = Kit.Row(8);
        var panel = new PanelChestData
        {
            SlideOnTransition = Fade(1), SlideOffTransition = Fade(0), PanelDissolveEffect = new DissolveEffect(),
            ChestTypeIcon = ChestTypeIcon.Create(40, isTold: true), ChestIcon = TWResourceIcon.Create(ChestSize),
            Shine = RewardShine.Create(ShineSize), TextTitle = Kit.Heading(""), TextTier = Kit.Text(""), TextLevel = Kit.Text(""),
            TextKeyRequirements = Kit.Note("", Palette.QuietInk),
            KeyIconGroup = keys, KeyIcon = TWResourceIcon.Create(44), KeyCountText = Kit.Text("", color: Palette.Ink, bold: true),
            OpenChestButton = TWButtonCost.Create(onOpen), SalvageChestButton = TWButton.On(Kit.Button("[SALVAGE_HEADER]", onSalvage)),
            SendMinionOnMissionButton = TWButton.On(Kit.Button("[SEND_MINION_HEADER]", onSendMinion)),
            MinionIcon = TWResourceIcon.CreateExplained(72),
            SelectMinionForMissionLabel = Kit.Text("[SELECT_MINION_FOR_CHEST]", color: Palette.Ink), MinionMissionGroup = Kit.Column(0),
            MinionNameLabel = Kit.Text("", color: Palette.Ink, bold: true), MissionDescriptionLabel = Kit.Note("", Palette.QuietInk),
            MissionTimeRemainingLabel = Kit.Text("", color: Palette.Ink),
        };
        foreach (var label in new[] { panel.TextTitle, panel.TextLevel, panel.TextTier })
            label.Look = new TextLook(Outline: 5, OutlineColor: Palette.Night);
        keys.Add(panel.KeyIcon);
        keys.Add(panel.KeyCountText);
        foreach (var label in new[] { panel.MinionNameLabel, panel.MissionDescriptionLabel, panel.MissionTimeRemainingLabel })
            panel.MinionMissionGroup.Add(label);
        var chest = new SceneObject("Chest", new RectTransform())
        {
            panel.Shine.Object.Placed(new Vector2(0.5f)), panel.ChestIcon.Object.Placed(new Vector2(0.5f)),
        }.Sized(ChestSize, ChestSize);
        var card = Kit.Panel(
            Kit.Parchment(
                Kit.Row(16, panel.MinionIcon, panel.SelectMinionForMissionLabel, panel.MinionMissionGroup),
                Kit.Row(14, panel.TextKeyRequirements, keys)),
            Kit.Row(panel.SalvageChestButton, panel.SendMinionOnMissionButton, panel.OpenChestButton));
        card.Add(new LayoutElement { PreferredWidth = CardWidth, LayoutPriority = 5 });
        var body = Kit.Column(14, Kit.Spacer(), chest, panel.TextTitle, Kit.Row(18, panel.TextLevel, panel.TextTier, panel.ChestTypeIcon),
            Kit.Row(0, card), Kit.Spacer());
        foreach (var part in (Component[])[panel, group, group.CanvasGroup!, panel.PanelDissolveEffect, panel.SlideOnTransition,
            panel.SlideOffTransition]) body.Add(part);
        return panel;

        FadeMenuTransition Fade(float alpha) =>
            new() { MenuCanvasController = group, CanDisableIfNoAlpha = true, StartAlpha = -1, EndAlpha = alpha, Duration = FadeTime };
    }
}
