using System.Numerics;

namespace Ostrevan.Client;

public partial class ChestActionSingleMenu
{
    const float ChestSize = 230, Width = 1320, MinionSize = 72, InfoSize = 76, RoomForBar = 96;

    /// <summary>Who opens it differs, not what it shows.</summary>
    [Template(AssetAddressConstants.Menu_ChestActionSingle), Template(AssetAddressConstants.Menu_ChestActionSingle_ChestVault)]
    [Template(AssetAddressConstants.Menu_ChestActionSingle_Overflow), Template(AssetAddressConstants.Menu_ChestActionSingle_Hunts)]
    static SceneObject Build()
    {
        ChestActionSingleMenu menu = null!;
        var background = new Image { KeepsAspect = false, RaycastTarget = false };
        var minion = Kit.Icon("SA_MenuIcons[hourglass]", MinionSize);
        var contents = Kit.Text("", color: Palette.Ink, alignment: Anchor.MiddleCenter);
        menu = new ChestActionSingleMenu
        {
            MenuReplaceType = ReplaceType.PopOver, BackgroundImage = new TWImage { Image = background },
            ChestImage = TWResourceIcon.Create(), ChestType = ChestTypeIcon.Create(40, isTold: true), ChestName = Kit.Heading(""),
            ChestLevel = Kit.Text("", bold: true), ChestContents = contents,
            KeyLine = Kit.Text("", FontSizes.Note, Palette.QuietInk, alignment: Anchor.MiddleCenter),
            Shine = RewardShine.Create(900), ChestNameGroup = Group(), BackingCanvasController = Group(), ActionCanvasController = Group(),
            Actions = ChestActionButtons.Create(() => menu.ButtonStoreChest()),
            MinionImage = new TWImage { Image = minion }, MinionCancelMissionText = Kit.Text("", bold: true),
            MinionCancelMissionButton = Kit.Button("[CANCEL_MISSION_HEADER]", () => menu.ButtonCancelMission()),
            MissionGroup = Kit.Box("Mission"), ActionMinionList = MinionList.Create(), ActionMinionGroup = Kit.Column(8),
            MinionsButton = Kit.IconButton("SA_MenuIcons[book]", () => menu.ButtonShowMinions(), InfoSize),
        };
        menu.ChestName.Look = menu.ChestLevel.Look = new TextLook(Outline: 5, OutlineColor: Palette.Night);
        menu.ActionMinionList.OnMinionSelected = menu.ButtonActionChestWithMinion;
        menu.ActionMinionGroup.Add(Kit.Text("[CHEST_SEND_MINION]", color: Palette.Quiet, alignment: Anchor.MiddleCenter));
        menu.ActionMinionGroup.Add(Kit.Row(12, menu.ActionMinionList.Object.Sized(flexible: 1), menu.MinionsButton));
        menu.MissionGroup.Add(new HorizontalGroup { FillsAcross = false, Spacing = 20, ChildAlignment = Anchor.MiddleCenter });
        foreach (var part in new SceneObject[] { minion, menu.MinionCancelMissionText, menu.MinionCancelMissionButton })
            menu.MissionGroup.Add(part);

        // It flies in from another menu, so no group may hold it.
        var chest = menu.ChestImage.Object.Placed(new Vector2(0.5f));
        ((RectTransform)chest.Transform).SizeDelta = new Vector2(ChestSize);
        var place = new SceneObject("Chest",
            new RectTransform()) { menu.Shine.Object.Placed(new Vector2(0.5f)), chest }.Sized(ChestSize, ChestSize);
        var names = With(menu.ChestNameGroup, Kit.Column(6, menu.ChestName, Kit.Row(18, menu.ChestLevel, menu.ChestType)));
        var actions = With(menu.ActionCanvasController, Kit.Column(18, menu.Actions, menu.MissionGroup, menu.ActionMinionGroup));
        var panel = With(menu.BackingCanvasController, Kit.Panel(Kit.Parchment(contents, menu.KeyLine), actions));
        var frame = Kit.Column(14, place, names, panel).Placed(new Vector2(0.5f), new Vector2(0, -RoomForBar / 2));
        frame.Add(new WindowFitter { Width = Width });
        menu.content = frame;
        // As dark as a battle behind it, or one could not read what kind of chest it is.
        return Kit.Menu(menu,
            new SceneObject("Background", new RectTransform().Stretch()) { menu.BackgroundImage, MetroTile.Covering(background) },
            MenuBlocker.Build(), frame);
    }

    [Sample]
    static MenuData Sample(Member member, Template template) =>
        new InitData(member.Chests[^1], null, Tutorials.StepId.Invalid, null, "",
            mustBeActioned: !template.Name.EndsWith("_ChestVault", StringComparison.Ordinal));

    static CanvasGroupController Group() => new() { CanvasGroup = new CanvasGroup() };

    static SceneObject With(CanvasGroupController group, SceneObject part)
    {
        part.Add(group);
        part.Add(group.CanvasGroup!);
        return part;
    }
}
