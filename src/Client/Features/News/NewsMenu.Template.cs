namespace Ostrevan.Client;

public sealed partial class NewsMenu
{
    [Template(AssetAddressConstants.Menu_News)]
    static SceneObject Build()
    {
        NewsMenu menu = null!;
        var panel = new NewsDisplayPanel();
        menu = new NewsMenu { MainDisplayPanel = panel, UserNews = SpeakerScreen.Lay(() => new NewsScrollerItem(menu)) };
        panel.OptionChosen = news => NewsManager.OnRedirectButtonPressed(menu, news.RedirectType, news.RedirectLink);
        return panel.Stage(menu, menu.UserNews.Object);
    }

    [Sample]
    static MenuData Sample(Member member)
    {
        Samples.TellNews(member);
        return new InitData(-1);
    }

    /// <summary>A piece of news that one can turn to.</summary>
    sealed class NewsScrollerItem : ItemRow<NewsData>
    {
        const float Width = 340;

        readonly NewsMenu menu;
        readonly Label heading = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter);
        readonly Image chosen = Kit.Ornament("tab_on");
        readonly TWImage place = new() { Image = new Image { RaycastTarget = false } };
        readonly TWImage character = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };

        public NewsScrollerItem(NewsMenu menu)
        {
            this.menu = menu;
            var press = Kit.NewButton();
            press.Clicked = () => menu.DisplayNewsItem(DataIndex);
            var body = Kit.Pressable(
                "News", press, "tab", Kit.Stretched(chosen).Object,
                new SceneObject("Place", new RectTransform()) { new ClipMask(), MetroTile.Covering(place.Image!) }
                    .Within(new(0.04f, 0.36f), new(0.96f, 0.96f)),
                new SceneObject("Character", new RectTransform()) { character.Image! }.Within(new(0.1f, 0.36f), new(0.9f, 0.96f)),
                heading.Object.Within(new(0.05f, 0.04f), new(0.95f, 0.36f)));
            ((RectTransform)body.Transform).SizeDelta = new(Width, 0);
            foreach (var part in new Component[] { this, place, character }) body.Add(part);
        }

        protected override void Show(NewsData item)
        {
            heading.Text = item.GetLocalizedHeading();
            place.SetImageAddress(item.BackgroundAddress);
            character.SetImageAddress(NewsDisplayPanel.FindPicture(item));
            chosen.Enabled = item == menu.MainDisplayPanel.ThisNewsData;
            heading.Color = chosen.Enabled ? Palette.Ink : Palette.Cream;
        }
    }
}
