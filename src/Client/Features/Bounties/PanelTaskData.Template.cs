using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class PanelTaskData
{
    public const string Address = "PF_CellView_Bounty";

    const float Width = 440, NarrowHeight = 300, IconSize = 100, MedalSize = 54, MarkSize = 60, RewardsHeight = 122,
        ActionHeight = 54, Margin = 26;

    /// <summary>Along the list: cards stand side by side, or one below the other in an upright window.</summary>
    public static float GetLength(ListView list) => list.Horizontal ? Width : NarrowHeight;

    [Template(Address)]
    static SceneObject Build()
    {
        PanelTaskData card = null!;
        var name = Kit.Heading("");
        var about = Kit.Text("", FontSizes.Body - 2);
        var progress = Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter);
        about.Alignment = Anchor.UpperCenter;
        progress.Look = new TextLook(Outline: 4, OutlineColor: Palette.Night);
        var bar = ProgressBar.Create("bar_brass");
        var rewards = ResourceList.Create(RewardsHeight);
        bar.Object.Add(Kit.Stretched(progress).Object);
        var toggle = new VyrnToggle { ValueChanged = isOn => card.OnSelected(isOn) };
        toggle.Mark = Kit.Icon("SA_CommonComponents[check]", MarkSize);
        toggle.Mark.Object.Placed(Vector2.One, new Vector2(-16, -16));
        Image edge = Picture(ImageMode.Sliced), medal = Picture(), ring = Picture(), icon = Picture();
        medal.Object.Placed(new Vector2(1, 0), new Vector2(16, -4)).Sized(MedalSize, MedalSize);
        var sign = new SceneObject("Sign",
            new RectTransform()) { Kit.Stretched(ring).Object, Kit.Stretched(icon, IconSize * 0.07f).Object, medal.Object };
        var giveUp = Kit.Button("[ABANDON_HEADER]", () => card.ButtonAbandon()).Object.Tall(ActionHeight);
        SceneObject done = BuildSign("[BOUNTY_DONE]"), paid = BuildSign("[BOUNTY_PAID]");
        var signs = Kit.Row(0, sign.Sized(IconSize, IconSize));
        var texts = Kit.Column(4, name.Object, about.Object, bar.Object);
        var gains = Kit.Column(8, rewards, giveUp, done, paid);
        var active = new SceneObject("Bounty", new RectTransform().Stretch(Margin, Margin, Margin, Margin)) { signs, texts, gains };
        card = new PanelTaskData
        {
            TaskName = name, TaskDescription = about, TaskProgressLabel = progress, TaskProgressBar = bar, ResourceList = rewards,
            ItemToggle = toggle, AbandonButton = giveUp, BountyFrame = new TWImage { Image = edge },
            BountyMedalIcon = new TWImage { Image = medal }, BountyIconFrame = new TWImage { Image = ring },
            BountyIcon = new TWImage { Image = icon }, ActiveTaskGroup = active, EmptyTaskGroup = BuildEmpty(), CompletedGroup = done,
            CollectedRewardsGroup = paid,
        };
        var body = Kit.Pressable(
            "BountyCard", toggle, "panel", card.EmptyTaskGroup, active, Kit.Stretched(edge).Object, toggle.Mark.Object);
        foreach (var part in (Component[])[card, card.BountyFrame, card.BountyMedalIcon, card.BountyIconFrame, card.BountyIcon])
            body.Add(part);
        ((RectTransform)body.Transform).SizeDelta = new Vector2(Width, NarrowHeight);
        body.Add(new CardLayout { Signs = signs, Texts = texts, Gains = gains });
        return body;
    }

    static Image Picture(ImageMode mode = ImageMode.Simple)
    {
        var picture = new Image { Mode = mode, KeepsAspect = mode == ImageMode.Simple, RaycastTarget = false };
        new SceneObject("Picture", new RectTransform()).Add(picture);
        return picture;
    }

    static SceneObject BuildEmpty() => new("Empty", new RectTransform().Stretch(Margin, Margin, Margin, Margin))
    {
        new VerticalGroup { Spacing = 18, ChildAlignment = Anchor.MiddleCenter }, Kit.Icon("SA_MenuIcons[plus]", 72),
        Kit.Text("[BOUNTY_SLOT_OPEN]", color: Palette.Quiet, alignment: Anchor.MiddleCenter),
    };

    /// <summary>Stands where one could give up before.</summary>
    static SceneObject BuildSign(string text) =>
        Kit.Text(text, color: Palette.Light, bold: true, alignment: Anchor.MiddleCenter).Object.Tall(ActionHeight);

    /// <summary>Picture, words and rewards stand one below the other, or side by side in a low card.</summary>
    sealed class CardLayout : WindowLayout
    {
        public required SceneObject Signs { get; init; }
        public required SceneObject Texts { get; init; }
        public required SceneObject Gains { get; init; }

        protected override void Arrange()
        {
            Texts.GetComponent<VerticalGroup>()!.ChildAlignment = IsNarrow ? Anchor.MiddleCenter : Anchor.UpperCenter;
            if (IsNarrow)
            {
                Signs.Within(new(0, 0), new(0.17f, 1));
                Texts.Within(new(0.19f, 0), new(0.6f, 1));
                Gains.Within(new(0.615f, 0), new(1, 1));
                return;
            }
            Signs.Within(new(0, 0.775f), new(1, 1));
            Texts.Within(new(0, 0.435f), new(1, 0.775f));
            Gains.Within(new(0, 0), new(1, 0.43f));
        }
    }
}
