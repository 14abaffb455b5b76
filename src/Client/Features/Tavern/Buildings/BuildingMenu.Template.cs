namespace Ostrevan.Client;

public sealed partial class BuildingMenu
{
    const float ArrowSize = 60, Gap = 18;

    [Template(AssetAddressConstants.Menu_Building)]
    static SceneObject Build()
    {
        BuildingMenu menu = null!;
        var name = Kit.Heading("");
        var title = Kit.Note("");
        var lore = Kit.Text("", color: Palette.Ink);
        title.Alignment = Anchor.MiddleCenter;
        var upgrade = Kit.Button("[UPGRADE_HEADER]", () => menu.OnRequestFollowerUpgrade());
        var quest = Kit.Button("[SIDE_QUEST]", () => menu.OnRequestFollowerQuestMenu());
        var previous = Kit.IconButton("SA_MenuIcons[back]", () => menu.GoOn(-1), ArrowSize);
        var content = new SceneObject("Content", new RectTransform()) { new VerticalGroup() };
        menu = new BuildingMenu
        {
            ContentParent = content, Name = name, Title = title, LoreText = lore, PreviousButton = previous,
            ButtonUpgrade = TWButton.On(upgrade), CanGrow = MenuNotificationIcon.OnCorner(upgrade.Object),
            SideQuestButton = TWButton.On(quest),
            MenuReplaceType = ReplaceType.PopOver, MenuRoomRequest = (int)RoomType.Tavern, SystemBarMode = SystemBarModeType.Full,
        };
        var deeds = Kit.Column(Gap, content, Kit.Row(upgrade.Object.Sized(flexible: 1), quest.Object.Sized(flexible: 1)));
        menu.InitialSelection = (RectTransform)deeds.Transform;
        var head = Kit.Row(10, previous, Kit.Column(0, name, title).Sized(flexible: 1),
            Kit.IconButton("SA_MenuIcons[next]", () => menu.GoOn(1), ArrowSize));
        var words = Kit.Bubble(lore.Object);
        // In an upright window the speaker stands above the name.
        words.Add(new TableLayout(isNarrow => words.ShowTail(!isNarrow)));
        return Kit.Menu(menu, menu.Panel = TownSide.Build(head, words, deeds));
    }

    [Sample]
    static MenuData Sample() => new InitData("Armorer");
}
