namespace Ostrevan.Client;

public sealed partial class SelectDailyBountyMenu
{
    [Template(AssetAddressConstants.Menu_SelectDailyBounty)]
    static SceneObject Build()
    {
        SelectDailyBountyMenu menu = null!;
        var list = BountyListLayout.CreateList();
        var group = new ToggleGroup();
        var select = TWButtonCost.Create(() => menu.ButtonSelect());
        select.SetText("[BOUNTY_TAKE]");
        menu = new SelectDailyBountyMenu
        {
            MenuReplaceType = ReplaceType.PopOver, MenuRoomRequest = (int)RoomType.Tavern, SystemBarMode = SystemBarModeType.Full,
            Scroller = list, ButtonsGroup = group, SelectTaskButton = select,
        };
        var frame = new SceneObject("Frame", new RectTransform())
        {
            new ScreenFrame { Menu = menu, FindPlace = BountyListLayout.GetPlace },
            new VerticalGroup { Spacing = 18, ChildAlignment = Anchor.UpperCenter },
            group, list.Object.Growing(), Kit.Row(Kit.Button("[CANCEL]", menu.OnCloseButton).Object, select.Object),
        };
        return Kit.Menu(menu, frame);
    }

    [Sample]
    static MenuData Sample(Member member) =>
        new InitData(
            3,
            [.. Enumerable.Range(0, 4).Select(choice =>
                TaskDataManager.GetTask(member.GetAvailableTasksInContext(Member.TASK_CONTEXT_DAILY_BOUNTIES)!.GetTaskId(choice))!)]);
}
