using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class FreebieInterstitialMenu
{
    const float Width = 820, PanelWidth = 220;

    [Template(AssetAddressConstants.Menu_FreebieInterstitial)]
    static SceneObject Build()
    {
        FreebieInterstitialMenu menu = null!;
        var rewards = new SceneObject("Rewards", new RectTransform());
        rewards.Add(new GridGroup
        {
            CellSize = new Vector2(PanelWidth, FreebieRewardPanel.Height), Spacing = new Vector2(20), ChildAlignment = Anchor.UpperCenter,
        });
        menu = new FreebieInterstitialMenu
        {
            HeaderLabel = Kit.Heading(""), SubheaderLabel = Kit.Text("", alignment: Anchor.MiddleCenter), RewardPanelParent = rewards,
            CountDownTimerText = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter),
            CollectGroup = Kit.Row(Kit.CallToAction("[COLLECT]", () => menu.OnButtonCollect())),
        };
        return Kit.Popup(menu.HeaderLabel, menu, Width, menu.SubheaderLabel, rewards, menu.CollectGroup, menu.CountDownTimerText);
    }

    [Sample]
    static MenuData Sample() => new InitData(freebieId: 0);
}
