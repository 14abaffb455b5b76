using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A pass: its host stands behind the card that tells how far one has come. A press leads to its own screen.</summary>
public sealed class PassCard : VyrnBehaviour
{
    const float BarHeight = 32, BarNameWidth = 176, BadgeSize = 92, ButtonHeight = 76, TimeHeight = 30, HostShare = 0.38f;
    /// <summary>In an upright window the cards are low, and the host stands beside them at a counter.</summary>
    const float UprightHostShare = 0.4f, CounterHeight = 80, PortraitRatio = 0.75f;

    public required VyrnButton Button { get; init; }
    /// <summary>Which pass of its kind the player has.</summary>
    public required TWImage Badge { get; init; }
    public required Label Title { get; init; }
    /// <summary>What each of the bars tells.</summary>
    public required Label[] BarNames { get; init; }
    public required ProgressBar[] Bars { get; init; }
    public required Label Footer { get; init; }
    public required Label Time { get; init; }
    public SceneObject TimeGroup { get; private set; } = null!;

    /// <param name="name">What the card is about.</param>
    /// <param name="host">The address of a portrait.</param>
    /// <param name="bars">What each of its bars tells.</param>
    public static PassCard Create(string name, string host, Action onPressed, params string[] bars)
    {
        Image badge = new() { KeepsAspect = true, RaycastTarget = false }, figure = new() { KeepsAspect = true, RaycastTarget = false };
        var card = new PassCard
        {
            Button = (VyrnButton)Kit.Button("[CONTINUE]", onPressed), Badge = new TWImage { Image = badge },
            Title = Kit.Text(name, FontSizes.Heading, Palette.Ink, bold: true),
            BarNames = [.. bars.Select(NameBar)],
            Bars = [.. bars.Select(_ => ProgressBar.Create("bar_brass", height: BarHeight, isTold: true))],
            Footer = Kit.Note("", Palette.QuietInk), Time = Kit.Note("", Palette.QuietInk),
        };
        card.TimeGroup = Kit.Row(0, Kit.Hourglass(card.Time, onParchment: true), Kit.Spacer()).Tall(TimeHeight);
        var heading = Kit.Column(2, card.Title.Object, card.TimeGroup);
        heading.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var portrait = new TWImage { Image = figure };
        var somebody = new SceneObject("Host", new RectTransform()) { portrait, Kit.Stretched(figure) };
        portrait.SetImageAddress(host);
        var counter = Kit.Thing("counter", keepsAspect: false);
        var sheet = Kit.Parchment(
        [
            Kit.Row(14, new SceneObject("Badge", new RectTransform()) { card.Badge, Kit.Stretched(badge) }.Sized(BadgeSize, BadgeSize),
                heading.Growing()).Tall(BadgeSize),
            .. card.Bars.Select((bar, i) => Kit.Row(10, card.BarNames[i].Object.Sized(BarNameWidth), bar.Object.Growing()).Tall(BarHeight)),
            card.Footer.Object, Kit.Spacer(), card.Button.Object.Tall(ButtonHeight),
        ]);
        _ = new SceneObject("Pass", new RectTransform { SizeDelta = new Vector2(400, 0) })
        {
            card, somebody, counter, sheet, new SessionLayout((isNarrow, width, height) =>
            {
                var (left, top) = isNarrow ? (width * UprightHostShare, 0f) : (0f, height * HostShare);
                counter.SetActive(isNarrow);
                counter.At(-30, height - CounterHeight, left + 60, CounterHeight);
                if (isNarrow) somebody.At(0, height - CounterHeight + 20 - left * PortraitRatio, left, left * PortraitRatio);
                else somebody.At(0, 0, width, top + 30);
                sheet.At(left, top, width - left, height - top);
            }),
        };
        return card;
    }

    static Label NameBar(string name)
    {
        var label = Kit.Note(name, Palette.QuietInk);
        label.Wraps = false;
        label.MinimumSize = 16;
        return label;
    }

    /// <summary>A bar of nothing is not shown.</summary>
    public void SetBar(int index, float value, float maximum)
    {
        Bars[index].Object.Parent!.SetActive(maximum > 0);
        Bars[index].Initialise(value, maximum);
    }
}
