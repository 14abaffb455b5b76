namespace Ostrevan.Client;

public sealed partial class QuestPassMenu
{
    const float TileHeight = 176, InfoSize = 52;

    [Template(AssetAddressConstants.Menu_QuestPass)]
    static SceneObject Build()
    {
        var (time, tasks, rewards) = (Kit.Note(""), QuestPassTaskPanel.Create(), QuestPassRewardPanel.Create());
        var reach = Kit.Note("");
        (time.Alignment, reach.Alignment) = (Anchor.MiddleCenter, Anchor.MiddleCenter);
        QuestPassMenu menu = null!;
        var info = Kit.IconButton("SA_MenuIcons[book]", () => menu.OnButtonShowInfo(), InfoSize);
        menu = new QuestPassMenu
        {
            MenuRoomRequest = (int)RoomType.QuestPass, RemainingTimeText = time, ReachText = reach,
            TaskPanel = tasks, RewardPanel = rewards,
            PurchaseButtons = [MetroTile.Create(height: TileHeight), MetroTile.Create(height: TileHeight)],
        };
        // What the player has stands first.
        var passes = Kit.Row(12, menu.PurchaseButtons[1].Object.Growing(), menu.PurchaseButtons[0].Object.Growing()).Tall(TileHeight);
        return Kit.PanelScreen(
            menu, Kit.Panel(Kit.Heading("[QUEST_PASS]"), Kit.Row(16, Kit.Column(4, time.Object, reach.Object), info), tasks.Object),
            Kit.Panel(passes, rewards.Object));
    }
}
