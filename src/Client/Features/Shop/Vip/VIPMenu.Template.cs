using System.Numerics;

namespace Ostrevan.Client;

public partial class VIPMenu
{
    const int Stays = 2;

    /// <summary>Where the fire burns, and who plays there.</summary>
    internal const int Hall = 3;
    internal const string Host = "Bard";

    [Template(AssetAddressConstants.Menu_VIP)]
    static SceneObject Build()
    {
        VIPMenu menu = null!;
        VIPStayCard[] stays = [.. Enumerable.Range(0, Stays).Select(i => new VIPStayCard(() => menu.OnPurchaseButtonClicked(i)))];
        var info = CreateInfo();
        var closed = Kit.Text("", color: Palette.Quiet, alignment: Anchor.MiddleCenter);
        var sale = Kit.EvenRow([.. stays.Select(stay => stay.Object)]);
        menu = new VIPMenu
        {
            MenuRoomRequest = (int)RoomType.Shop, InfoPanel = info,
            LoyaltyRewardsPanel = VIPLoyaltyRewardsPanel.Create(() => menu.OnShowLoyaltyRewards()), PurchaseButtons = stays,
            IAPsEnabledPanel = sale, IAPsDisabledMessageText = closed, TimerText = Kit.Note(""),
            VIPBadgeToggle = (VyrnToggle)Kit.CheckBox("[VIP_SHOW_BADGE]", isOn => menu.OnToggleVIPBadge(isOn)),
        };
        menu.InitialSelection = stays[0].Button.Rectangle;
        var more = Kit.IconButton("SA_MenuIcons[book]", menu.OnShowInfoRewards, 60);
        var offer = Kit.Panel(
            Kit.Row(14, Kit.Spacer(), Kit.Heading("[VIP_PASS_HEADER]"), Kit.Spacer(), more).Tall(60), Kit.Spacer(), sale, closed,
            Kit.Spacer(), Kit.Row(20, menu.VIPBadgeToggle.Object.Growing(), menu.TimerText).Tall(64));
        var stage = new CounterStage(new TWImage(), new TWImage());
        var screen = new SpeakerHalves
        {
            Stage = stage, Words = info.Object, First = offer, Second = menu.LoyaltyRewardsPanel.Object,
        }.Build(menu);
        stage.Show(Hall, Host);
        return screen;
    }

    static VIPInfoPanel CreateInfo()
    {
        var panel = new VIPInfoPanel
        {
            GemsText = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true, Anchor.MiddleCenter),
            RewardDaysLabel = Kit.Text("", color: Palette.QuietInk, alignment: Anchor.MiddleCenter),
            TotalDailyRewardsLabel = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true, Anchor.MiddleCenter),
            DaysRemainingText = Kit.Text("", bold: true), DaysRemainingGroup = new SceneObject("Remaining", new RectTransform()),
        };
        panel.DaysRemainingGroup.Add(new Image { Sprite = Kit.Sprite("SA_CommonComponents[pill]"), Mode = ImageMode.Sliced,
            RaycastTarget = false });
        panel.DaysRemainingGroup.Add(new HorizontalGroup { Padding = new Padding(26, 8), ChildAlignment = Anchor.MiddleCenter });
        panel.DaysRemainingGroup.Add(panel.DaysRemainingText);
        Kit.Parchment(
            Kit.Spacer(), panel.GemsText, panel.RewardDaysLabel, panel.TotalDailyRewardsLabel, Kit.Row(0, panel.DaysRemainingGroup),
            Kit.Spacer()).Add(panel);
        return panel;
    }
}
