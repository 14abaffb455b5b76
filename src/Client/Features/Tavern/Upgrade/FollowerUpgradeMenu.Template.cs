namespace Ostrevan.Client;

public sealed partial class FollowerUpgradeMenu
{
    const float CostHeight = 150;

    [Template(AssetAddressConstants.Menu_FollowerUpgrade)]
    static SceneObject Build()
    {
        FollowerUpgradeMenu menu = null!;
        var steps = Kit.List(horizontal: true);
        var frame = CollectableUpgradeEntry.Frame(steps);
        var action = Kit.CallToAction("[UPGRADE_HEADER]", () => menu.OnActionEvent());
        menu = new FollowerUpgradeMenu
        {
            MenuReplaceType = ReplaceType.PopOver, SystemBarMode = SystemBarModeType.Full, MenuRoomRequest = (int)RoomType.Tavern,
            TextName = Kit.Heading(""), TextLevelRarity = Kit.Text("", alignment: Anchor.MiddleCenter), UpgradeScroller = steps,
            BumperControllerIconCalloutLeft = ControllerIcon.OnCorner(frame, isLeft: true),
            BumperControllerIconCalloutRight = ControllerIcon.OnCorner(frame, isLeft: false),
            UpgradeToggleGroup = new ToggleGroup(), TargetStateFollowerPanelParent = Kit.Column(0),
            TextOpenedLevels = Kit.Text("", FontSizes.Note + 2), UpgradeCostList = ResourceList.Create(CostHeight),
            ButtonAction = TWButton.On(action), InitialSelection = action.Rectangle,
        };
        menu.UpgradeCostList.RewardItemPrefab = CollectableUpgradeEntry.CostTemplate;
        menu.TextLevelRarity.Wraps = false;
        menu.TextLevelRarity.MinimumSize = 16;
        steps.Object.Add(menu.UpgradeToggleGroup);
        return Kit.Menu(menu, TownSide.Build(
            menu.TextName, menu.TextLevelRarity, frame, Kit.Column(0, menu.TargetStateFollowerPanelParent, menu.TextOpenedLevels),
            menu.UpgradeCostList.Object, Kit.Row(action.Object.Sized(TownSide.ActionWidth))));
    }

    [Sample]
    static MenuData Sample() => new InitData("Armorer");
}
