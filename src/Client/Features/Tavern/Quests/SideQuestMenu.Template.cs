namespace Ostrevan.Client;

public sealed partial class SideQuestMenu
{
    public const string Address = AssetAddressConstants.Menu_SideQuest;

    [Template(Address)]
    static SceneObject Build()
    {
        SideQuestMenu menu = null!;
        menu = new SideQuestMenu
        {
            QuestPanel = PanelQuestData.Create(() => menu.OnRequestStartSideQuest()), MenuRoomRequest = (int)RoomType.Tavern,
            SystemBarMode = SystemBarModeType.Full,
        };
        menu.InitialSelection = menu.QuestPanel.StartButton.Button!.Rectangle;
        return Kit.Menu(menu, menu.QuestPanel);
    }

    [Sample]
    static MenuData Sample() => new InitData("Farmer");
}
