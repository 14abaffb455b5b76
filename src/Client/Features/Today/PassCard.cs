using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A pass with its bars. A press leads to its own screen.</summary>
public sealed class PassCard : VyrnBehaviour
{
    const float BarHeight = 34, TitleHeight = 56, BadgeSize = 300, Gap = 28;

    public required VyrnButton Button { get; init; }
    public required TWImage Badge { get; init; }
    public required Label Title { get; init; }
    public required ProgressBar[] Bars { get; init; }
    public required Label Footer { get; init; }
    public required Label Time { get; init; }
    public required SceneObject TimeGroup { get; init; }

    /// <param name="name">What the card is about.</param>
    /// <param name="bars">What each of its bars tells.</param>
    public static PassCard Create(string name, Action onPressed, params string[] bars)
    {
        var (picture, time) = (new Image { KeepsAspect = true, RaycastTarget = false }, Kit.Note("", Palette.Cream));
        var card = new PassCard
        {
            Button = new VyrnButton { Clicked = onPressed }, Badge = new TWImage { Image = picture }, Title = Kit.Heading(name),
            Bars = [.. bars.Select(_ => ProgressBar.Create("bar_brass", height: BarHeight, isTold: true))],
            Footer = Kit.Text("", FontSizes.Note, Palette.Quiet, alignment: Anchor.MiddleCenter), Time = time,
            TimeGroup = Kit.Row(Kit.Hourglass(time)),
        };
        var badge = new SceneObject("Badge", new RectTransform()) { Kit.Stretched(picture) };
        var standing = new SceneObject("Standing", new RectTransform())
        {
            new VerticalGroup { Spacing = 12 }, Kit.Spacer(), bars.Select((bar, i) => Kit.Column(4, Kit.Note(bar), card.Bars[i])).ToArray(),
            card.Footer.Object.Tall(34), card.TimeGroup.Tall(34),
        };
        var content = new SceneObject("Content", new RectTransform().Stretch(32, 28, 32, 28))
        {
            card.Title.Object, badge, standing, new SessionLayout((isNarrow, width, height) =>
            {
                card.Title.Object.At(0, 0, width, TitleHeight);
                // In an upright window the cards are low, and the picture stands beside the bars.
                var (left, top) = isNarrow ? (BadgeSize + Gap, TitleHeight) : (0, TitleHeight + BadgeSize);
                badge.At(isNarrow ? 0 : (width - BadgeSize) / 2, TitleHeight, BadgeSize, MathF.Min(BadgeSize, height - TitleHeight));
                standing.At(left, top, width - left, height - top);
            }),
        };
        var body = Kit.Pressable("Pass", card.Button, "panel", content);
        body.Add(card);
        body.Add(card.Badge);
        ((RectTransform)body.Transform).SizeDelta = new Vector2(400, 0);
        return card;
    }

    /// <summary>A bar of nothing is not shown.</summary>
    public void SetBar(int index, float value, float maximum)
    {
        Bars[index].Object.Parent!.SetActive(maximum > 0);
        Bars[index].Initialise(value, maximum);
    }
}
