namespace Ostrevan.Client;

public sealed partial class ChestActionMenu
{
    public const string Address = AssetAddressConstants.Menu_ChestAction;
    const float Width = 1320, TileHeight = 112, PictureSize = 112, ActionsHeight = 234, CloseSize = 56, RoomForFocus = 8;

    [Template(Address)]
    static SceneObject Build()
    {
        ChestActionMenu menu = null!;
        var popup = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        var list = Kit.List(horizontal: true);
        list.CentersCells = true;
        list.Padding = list.Padding with { Left = RoomForFocus, Top = RoomForFocus, Right = RoomForFocus };
        menu = new ChestActionMenu
        {
            MetroTile = MetroTile.Create(width: 500, height: TileHeight), ChestScroller = list,
            ChestActionPopupFadeIn = new FadeMenuTransition { MenuCanvasController = popup, StartAlpha = -1, EndAlpha = 1 },
            ChestActionPopupFadeOut = new FadeMenuTransition
            {
                MenuCanvasController = popup, StartAlpha = -1, EndAlpha = 0, CanDisableIfNoAlpha = true,
            },
            ActionChestIcon = TWResourceIcon.Create(PictureSize), ActionChestName = Kit.Text("", FontSizes.Heading, bold: true),
            ActionChestLevel = Kit.Text(""), ChestTypeIcon = ChestTypeIcon.Create(44, isTold: true),
            Actions = ChestActionButtons.Create(onStore: null, hasKeysDuringMission: true),
            ChooseLabel = Kit.Text("", color: Palette.Quiet, alignment: Anchor.MiddleCenter),
        };
        menu.MetroTile.Interactable = false;
        menu.InitialSelection = list.Rectangle;
        var name = Kit.Column(4, menu.ActionChestName, Kit.Row(16, menu.ActionChestLevel, menu.ChestTypeIcon));
        name.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var actions = Kit.Column(
            14, Kit.Row(20, menu.ActionChestIcon, name, Kit.IconButton("SA_MenuIcons[close]", () => menu.CloseChestActions(), CloseSize)),
            menu.Actions);
        foreach (var part in (Component[])[popup, popup.CanvasGroup!, menu.ChestActionPopupFadeIn, menu.ChestActionPopupFadeOut])
            actions.Add(part);
        var room = new SceneObject("Actions", new RectTransform())
        {
            new VerticalGroup { ChildAlignment = Anchor.MiddleCenter }, menu.ChooseLabel, actions,
            new LayoutElement { MinHeight = ActionsHeight },
        };
        var about = Kit.Text("[CHEST_ACTION_ABOUT]", color: Palette.Ink, bold: true);
        return Kit.Popup("[CHEST_ACTION_HEADER]", menu, Width, Kit.Spokesman("Locksmith", about, Kit.Row(menu.MetroTile, Kit.Spacer())),
            list.Object.Sized(height: ChestActionItem.Height + 24 + RoomForFocus), room);
    }

    [Sample]
    static MenuData Sample(Member member) => new InitData(member.Chests[^1].ResourceId, null);
}
