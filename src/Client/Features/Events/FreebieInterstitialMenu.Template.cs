namespace Ostrevan.Client;

public sealed partial class FreebieInterstitialMenu
{
    const float Width = 900;
    const string Giver = "Seneschal";

    [Template(AssetAddressConstants.Menu_FreebieInterstitial)]
    static SceneObject Build()
    {
        FreebieInterstitialMenu menu = null!;
        menu = new FreebieInterstitialMenu
        {
            HeaderLabel = Kit.Heading(""), SubheaderLabel = Kit.Text("", color: Palette.Ink, bold: true), RewardPanelParent = Kit.Row(20),
            CountDownTimerText = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter),
            CollectGroup = Kit.Row(Kit.CallToAction("[COLLECT]", () => menu.OnButtonCollect())),
        };
        return Kit.Popup(
            menu.HeaderLabel, menu, Width, Kit.Served(Giver, [menu.SubheaderLabel], menu.RewardPanelParent),
            menu.CollectGroup, menu.CountDownTimerText);
    }

    [Sample]
    static MenuData Sample() => new InitData(freebieId: 0);
}
