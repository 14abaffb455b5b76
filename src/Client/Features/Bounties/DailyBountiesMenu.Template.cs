using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class DailyBountiesMenu
{
    [Template(AssetAddressConstants.Menu_DailyBounties)]
    static SceneObject Build()
    {
        DailyBountiesMenu menu = null!;
        var (header, tokens, more) = (Kit.Heading("[DAILY_BOUNTIES_HEADER]"), Kit.Text("", FontSizes.Heading, bold: true), Kit.Note(""));
        var (list, group, collect) = (BountyListLayout.CreateList(), new ToggleGroup { AllowsNone = true },
            Kit.CallToAction("[BOUNTY_COLLECT]", () => menu.ButtonCollectRewards()));
        var purse = Kit.Row(14, Kit.Icon("SA_Resources[bountytoken]", 56), tokens, more);
        var content = new SceneObject("Content", new RectTransform().Stretch())
        {
            new VerticalGroup { Spacing = 18, ChildAlignment = Anchor.UpperCenter }, group, Kit.Row(purse),
            list.Object.Growing(), Kit.Row(collect),
        };
        // The bounties make room for the choice, and come back from the same side.
        var (show, hide) = SlideAndFadeMenuTransition.AddTo(content, new Vector2(-0.25f, 0));
        menu = new DailyBountiesMenu
        {
            MenuRoomRequest = (int)RoomType.Tavern, Scroller = list, ButtonsGroup = group, HeaderText = header, BountyTokenLabel = tokens,
            MoreBountyTokensInLabel = more, BountyTokensGroup = purse, CollectTaskRewardsButton = TWButton.On(collect),
            ShowContentTransition = show, HideContentTransition = hide,
        };
        var room = Kit.Box("Room").Growing();
        room.Add(content);
        return Kit.Screen(header, menu, room);
    }
}
