namespace Ostrevan.Client;

public partial class InterstitialsMenu
{
    [Template(AssetAddressConstants.Menu_Interstitials)]
    static SceneObject Build()
    {
        var panel = new NewsDisplayPanel();
        var menu = new InterstitialsMenu { MainDisplayPanel = panel };
        panel.OptionChosen = news => NewsManager.OnRedirectButtonPressed(menu, news.RedirectType, news.RedirectLink);
        return panel.Stage(menu, things: null);
    }

    [Sample]
    static MenuData Sample(Member member)
    {
        Samples.TellNews(member);
        return new InterstitialMenuData(NewsManager.GetNewsDataFromIndex(0)!.Id);
    }
}
