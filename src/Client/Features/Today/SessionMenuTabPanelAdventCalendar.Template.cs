namespace Ostrevan.Client;

public sealed partial class SessionMenuTabPanelAdventCalendar
{
    const float CardWidth = 400, CardHeight = 336, CardGap = 20, FigureWidth = 440, FigureHeight = 330, ActionHeight = 74,
        BelowShelf = 354;

    internal static SessionMenuTabPanelAdventCalendar Create()
    {
        SessionMenuTabPanelAdventCalendar panel = null!;
        var figure = new Image { KeepsAspect = true, RaycastTarget = false };
        var time = Kit.Note("");
        var open = Kit.CallToAction("[DOOR_OPEN]", () => panel.ButtonCollectGiveawayItem());
        var doors = DoorShelf.Create(day => panel.ButtonSetDay(day));
        var task = DailiesTaskCellView.CreateCard();
        var offer = Kit.Note("");
        var view = new VyrnButton { Clicked = () => panel.ButtonViewOffer() };
        panel = new SessionMenuTabPanelAdventCalendar
        {
            Title = Kit.Text("", FontSizes.Heading, bold: true), TimeLabel = time, HolidayPortraitImage = new TWImage { Image = figure },
            GreetingLabel = Kit.Text("", FontSizes.Body, Palette.Ink, bold: true),
            DailyIcons = doors, GiveawayCollectButton = open, GiveawayTimerText = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter),
            TaskCard = task, TaskCardNotificationIcon = MenuNotificationIcon.OnCorner(task.Object),
            OfferTitle = Kit.Text("", bold: true), OfferIcon = TWResourceIcon.Create(), OfferViewButton = view,
            OfferTimerText = offer, OfferTimer = Kit.Hourglass(offer), OfferPurchasedText = Kit.Note("[PURCHASED_HEADER]"),
            OfferCardObject = new SceneObject("Offer", new RectTransform()),
        };
        panel.OfferCardObject.Add(Kit.Pressable("View", view, "panel",
            new SceneObject("Content", new RectTransform().Stretch(26, 22, 26, 22))
            {
                new VerticalGroup { Spacing = 10 }, panel.OfferTitle.Object.Tall(64), panel.OfferIcon.Object.Growing(),
                Kit.Row(panel.OfferTimer, panel.OfferPurchasedText.Object).Tall(36),
            }).Within(System.Numerics.Vector2.Zero, System.Numerics.Vector2.One));
        var shelf = Wood.Build(
            panel.Title, Kit.Row(0, Kit.Hourglass(time), Kit.Spacer()), doors, open.Object, panel.GiveawayTimerText.Object);
        var somebody = new SceneObject("Somebody", new RectTransform()) { panel.HolidayPortraitImage, Kit.Stretched(figure) };
        var floor = Kit.Counter();
        var says = Kit.Bubble(panel.GreetingLabel);
        LayoutElement[] sizes = [new() { PreferredWidth = CardWidth }, new() { PreferredWidth = CardWidth }];
        task.Object.Add(sizes[0]);
        panel.OfferCardObject.Add(sizes[1]);
        var cards = new SceneObject("Cards", new RectTransform())
        {
            new HorizontalGroup { Spacing = CardGap, ChildAlignment = Anchor.MiddleRight }, task, panel.OfferCardObject,
        };
        _ = new SceneObject("Calendar", new RectTransform().Stretch())
        {
            panel, somebody, floor, shelf, says, cards,
            new SessionLayout((isNarrow, width, height) =>
            {
                // In a high window the doors are higher, and who speaks stands at the end of the page.
                var shelfHeight = isNarrow ? 840f : Math.Clamp(height - BelowShelf - 20, 466, 600);
                shelf.At(0, 0, width, shelfHeight);
                Wood.Arrange(doors, isNarrow, below: isNarrow ? ActionHeight + 10 : 72);
                foreach (var part in (SceneObject[])[open.Object, panel.GiveawayTimerText.Object])
                    part.At((width - 700) / 2, shelfHeight - ActionHeight - 20, 700, ActionHeight);
                open.Object.At((width - CardWidth) / 2, shelfHeight - ActionHeight - 20, CardWidth, ActionHeight);
                var top = MathF.Max(shelfHeight + 20, isNarrow ? 0 : height - BelowShelf);
                var side = (TableLayout.Width - width) / 2;
                var edge = TableLayout.Edge;
                somebody.At(-edge, top, FigureWidth, FigureHeight);
                floor.At(-side, top + FigureHeight - 20, width + 2 * side, TableLayout.Height);
                says.At(FigureWidth - edge - 10, top + 70, isNarrow ? width - FigureWidth + edge : 560, 150);
                var room = isNarrow ? width : 2 * CardWidth + CardGap;
                cards.At(width - room, isNarrow ? top + FigureHeight + 10 : top + 4, room, CardHeight);
                foreach (var size in sizes) size.FlexibleWidth = isNarrow ? 1 : 0;
            }),
        };
        return panel;
    }
}
