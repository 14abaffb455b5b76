namespace Ostrevan.Client;

public sealed partial class QuestPassMenu
{
    const float TileHeight = 150, PassSize = 80, InfoSize = 60;
    const int Kitchen = 2;

    [Template(AssetAddressConstants.Menu_QuestPass)]
    static SceneObject Build()
    {
        var time = Kit.Note("", Palette.QuietInk);
        var tasks = QuestPassTaskPanel.Create();
        var rewards = QuestPassRewardPanel.Create();
        var reach = Kit.Note("", Palette.Ink);
        var stage = new CounterStage(new TWImage(), new TWImage());
        QuestPassMenu menu = null!;
        menu = new QuestPassMenu
        {
            MenuRoomRequest = (int)RoomType.QuestPass, HelpTutorialId = Tutorials.Id.QuestPass, RemainingTimeText = time, ReachText = reach,
            TaskPanel = tasks, RewardPanel = rewards, PageTabs = [.. tasks.TaskTypeToggles.Select(kind => kind.MetroTile.Toggle!)],
            PurchaseButtons = [MetroTile.CreatePlain(iconSize: PassSize), MetroTile.CreatePlain(iconSize: PassSize)],
        };
        menu.InitialSelection = rewards.CollectButton.Rectangle;
        var card = Kit.Parchment(
            Kit.Row(12, Kit.Text("[QUEST_PASS]", FontSizes.Heading, Palette.Ink, bold: true).Object.Growing(),
                Kit.IconButton("SA_MenuIcons[book]", () => menu.OnButtonShowInfo(), InfoSize)).Tall(InfoSize), time, reach);
        // What the player has stands first.
        var passes = Kit.Row(12, menu.PurchaseButtons[1].Object.Growing(), menu.PurchaseButtons[0].Object.Growing()).Tall(TileHeight);
        var screen = new SpeakerHalves
        {
            Stage = stage, Words = card, First = Kit.Panel(tasks.Object), Second = Kit.Panel(passes, rewards.Object),
        }.Build(menu);
        stage.Show(Kitchen, "Witch");
        return screen;
    }
}
