namespace Ostrevan.Client;

public sealed partial class SessionMenuTabPanelOverview
{
    const float CardHeight = 344, HeadingHeight = 44, PostWidth = 600, BelowShelf = 444;

    internal static SessionMenuTabPanelOverview Create()
    {
        SessionMenuTabPanelOverview panel = null!;
        var doors = DoorShelf.Create(_ => panel.OnButtonShowDailyLoginPopup());
        var list = Kit.List(horizontal: true);
        var time = Kit.Note("");
        list.Spacing = SessionLayout.Gap;
        var about = Kit.Note("[LOGIN_WEEK_ABOUT]");
        var nothing = Kit.Text("", color: Palette.Quiet, alignment: Anchor.MiddleCenter);
        var heading = Kit.Text("", FontSizes.Heading, bold: true);
        var ends = Kit.Row(0, Kit.Spacer(), Kit.Hourglass(time));
        panel = new SessionMenuTabPanelOverview
        {
            Doors = doors, Scroller = list, Heading = heading, ResetLabel = time, ResetTimer = ends,
            Post = PostCard.Create(() => panel.ShowMail()),
            NothingNear = nothing, AboutWeek = about,
            NoScrollerElements = Kit.Pressable(
                "Nothing", new VyrnButton { Clicked = () => panel.ParentSessionMenu!.ToggleOnTab((int)SessionMenu.TabType.Dailies) },
                "panel",
                Kit.Stretched(nothing, 40).Object),
        };
        var shelf = Wood.Build(
            Kit.Text("[LOGIN_WEEK_HEADER]", FontSizes.Heading, bold: true), about, doors);
        _ = new SceneObject("Overview", new RectTransform().Stretch())
        {
            panel, shelf, heading, ends, list, panel.NoScrollerElements, panel.Post,
            new SessionLayout((isNarrow, width, height) =>
            {
                // In a high window both doors and cards are higher.
                var shelfHeight = isNarrow ? 730f : Math.Clamp(height - BelowShelf, 396, 530);
                shelf.At(0, 0, width, shelfHeight);
                Wood.Arrange(doors, isNarrow);
                var top = shelfHeight + 16;
                var room = isNarrow ? width : width - PostWidth - 24;
                var card = isNarrow ? CardHeight : MathF.Max(CardHeight, height - top - HeadingHeight - 40);
                heading.Object.At(8, top, room / 2, HeadingHeight);
                ends.At(room / 2, top, room / 2, HeadingHeight);
                // Its bar hangs below the cards.
                foreach (var part in (SceneObject[])[list.Object, panel.NoScrollerElements])
                    part.At(0, top + HeadingHeight + 8, room, card + (part == list.Object ? 20 : 0));
                if (isNarrow) panel.Post.Object.At(
                    0, top + HeadingHeight + CardHeight + 44, width, MathF.Min(352, height - top - HeadingHeight - CardHeight - 44));
                else panel.Post.Object.At(width - PostWidth, top, PostWidth, HeadingHeight + 8 + card);
            }),
        };
        return panel;
    }
}
