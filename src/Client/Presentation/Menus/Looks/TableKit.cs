using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Things that lie on the table, and the tags that hang on them. Who sits behind it is in <see cref="SpeakerKit"/>.</summary>
static class TableKit
{
    public const float StateTabHeight = 92;
    /// <summary>Of things that are for sale together.</summary>
    public const float GoodsSize = 180;
    /// <summary>So much of them is seen above the counter that they stand on.</summary>
    public const float GoodsRise = 96;
    /// <summary>Of its edge, on which things stand.</summary>
    public const float CounterHeight = 170;
    const float GoodsGap = 46, CounterShadow = 10, LaidSize = 130, LaidGap = 58;

    extension(Kit)
    {
        public static SceneObject Thing(string name, bool keepsAspect = true) => new(name, new RectTransform())
        {
            new Image { Sprite = Kit.Sprite($"SA_Table[{name}]"), KeepsAspect = keepsAspect, RaycastTarget = false },
        };

        /// <summary>The wood below the edge of a table or counter. It begins below the edge's brass, where the counter throws its
        /// shadow.</summary>
        public static SceneObject TableFront() => new("Front", new RectTransform())
        {
            new SceneObject("Wood", new RectTransform().Stretch(0, 0, 0, -CounterShadow))
            {
                new Image { Color = Color.Parse("24160f"), RaycastTarget = false },
            },
        };

        /// <summary>A table across the window, with its front down to the floor. See <see cref="LayTable"/>.</summary>
        public static SceneObject Counter()
        {
            var edge = Kit.Thing("counter", keepsAspect: false);
            var front = Kit.TableFront();
            var place = (RectTransform)edge.Transform;
            place.AnchorMin = Vector2.UnitY;
            place.AnchorMax = Vector2.One;
            place.Pivot = new Vector2(0.5f, 1);
            place.SizeDelta = new Vector2(0, CounterHeight);
            ((RectTransform)front.Transform).Stretch(0, 0, 0, CounterHeight - 1);
            return new SceneObject("Counter", new RectTransform()) { edge, front };
        }

        /// <summary>A drawer that is shut, with a pull on either side.</summary>
        public static SceneObject ClosedDrawer()
        {
            var drawer = new SceneObject("ClosedDrawer", new RectTransform()) { Kit.Ornament("drawer") };
            foreach (var share in (float[])[0.1f, 0.9f])
            {
                var pull = Kit.Thing("pull").Placed(new Vector2(share, 0.5f));
                ((RectTransform)pull.Transform).SizeDelta = new Vector2(104, 38);
                drawer.Add(pull);
            }
            return drawer;
        }

        /// <summary>A drawer that opens when it is pressed.</summary>
        /// <param name="more">Below the words.</param>
        public static SceneObject Drawer(Selectable control, SceneObject picture, Label name, Label about, params SceneObject[] more)
        {
            name.Wraps = false;
            about.Wraps = false;
            var texts = Kit.Column(more.Length == 0 ? 2 : 4, [name, about, .. more]);
            texts.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
            var content = new SceneObject("Content", new RectTransform().Stretch(18, 50, more.Length == 0 ? 10 : 28, 14))
            {
                new HorizontalGroup { FillsAcross = false, Spacing = 14, ChildAlignment = Anchor.MiddleLeft }, picture, texts.Growing(),
            };
            var pull = Kit.Thing("pull").StandOn(new Vector2(0.5f, 0), new Vector2(0, 14));
            ((RectTransform)pull.Transform).SizeDelta = new Vector2(104, 38);
            return Kit.Pressable("Drawer", control, "drawer", content, pull);
        }

        /// <summary>Lets a picture stand on something, where it throws a shadow.</summary>
        public static SceneObject Standing(SceneObject picture, float size)
        {
            var shadow = Kit.Thing("shadow", keepsAspect: false).Placed(new Vector2(0.5f, 0), new Vector2(0, -size * 0.07f));
            ((RectTransform)shadow.Transform).SizeDelta = new Vector2(size * 1.1f, size * 0.3f);
            return new SceneObject("Standing", new RectTransform { SizeDelta = new Vector2(size) })
            {
                shadow, picture.Within(Vector2.Zero, Vector2.One),
            }.Sized(size, size);
        }

        /// <summary>Things that stand on a counter, and the tag that hangs from them over its edge.</summary>
        public static SceneObject Goods(SceneObject things, params SceneObject[] lines) => Kit.Tagged(things, new SceneObject(
            "Tag", new RectTransform()) { Kit.Ornament("tag"), TagLines(), lines });

        /// <summary>As <see cref="Goods"/>, to be chosen by a press on the tag.</summary>
        public static SceneObject Goods(VyrnToggle toggle, SceneObject things, params SceneObject[] lines)
        {
            var mark = Kit.Stretched(Kit.Ornament("chosen"), -4);
            toggle.Mark = mark;
            var content = Kit.Stretched(TagLines()).Object;
            content.Add(lines);
            return Kit.Tagged(things, Kit.Pressable("Tag", toggle, "tag", mark.Object, content));
        }

        static SceneObject Tagged(SceneObject things, SceneObject tag)
        {
            var eyelet = Kit.Thing("eyelet").Placed(new Vector2(0.5f, 1), new Vector2(0, 30));
            ((RectTransform)eyelet.Transform).SizeDelta = new Vector2(34, 54);
            eyelet.Add(new LayoutElement { IgnoresLayout = true });
            tag.Add(eyelet);
            return Kit.Column(GoodsGap, things.Tall(GoodsSize), tag.Growing());
        }

        /// <summary>How many of a thing, in a dark pill that every ground bears.</summary>
        public static SceneObject Count(Label amount) => Around(amount, "pill", height: 36, padding: 16);

        /// <summary>One word that is true today and not tomorrow.</summary>
        public static SceneObject Ribbon(Label word) => Around(word, "ribbon", height: 42, padding: 22);

        /// <summary>A time that something really ends at.</summary>
        public static SceneObject Hourglass(Label time, bool onParchment = false)
        {
            time.Wraps = false;
            return Kit.Row(8, Kit.Icon(onParchment ? "SA_Table[hourglass_ink]" : "SA_MenuIcons[hourglass]", 26), time);
        }

        /// <summary>One of several pages, with a second line that tells how things stand there.</summary>
        public static VyrnToggle StateTab(ToggleGroup group, Label name, Label state, Action? onChosen = null) =>
            Kit.StateTab(new VyrnToggle { SwitchedOn = onChosen }, group, name, state);

        /// <inheritdoc cref="StateTab(ToggleGroup, Label, Label, Action?)"/>
        /// <param name="below">What else the tab tells.</param>
        public static T StateTab<T>(T toggle, ToggleGroup group, Label name, Label state, params SceneObject[] below) where T : VyrnToggle
        {
            var mark = Kit.Ornament("tab_on");
            toggle.Group = group;
            toggle.Mark = mark;
            toggle.Shown += isOn => (name.Color, state.Color) = isOn ? (Palette.Ink, Palette.QuietInk) : (Palette.Cream, Palette.Quiet);
            name.Alignment = Anchor.MiddleCenter;
            state.Alignment = Anchor.MiddleCenter;
            name.Wraps = false;
            state.Wraps = false;
            var lines = Kit.Column(0, [name, state, .. below]);
            ((RectTransform)lines.Transform).Stretch(14, 10, 14, 10);
            var tab = Kit.Pressable("Tab", toggle, "tab", Kit.Stretched(mark), lines);
            tab.Add(new LayoutElement { PreferredWidth = 190, FlexibleWidth = 1, PreferredHeight = StateTabHeight, LayoutPriority = 2 });
            return toggle;
        }

        /// <summary>A thing on a counter. What there is to say about it stands below the edge, on dark wood.</summary>
        public static SceneObject Laid(SceneObject picture, params SceneObject[] lines) =>
            Kit.Column(LaidGap, Kit.Row(0, Kit.Standing(picture, LaidSize)), Kit.Column(8, lines));
    }

    /// <param name="top">Where the counter begins, from above.</param>
    public static void LayTable(this SceneObject counter, float top) => counter.At(0, top, TableLayout.Width, TableLayout.Height);

    /// <summary>Puts a part where one reads: measured from the upper left corner.</summary>
    public static void At(this SceneObject part, float left, float top, float width, float height) =>
        part.Place(Vector2.UnitY, left, -top, width, height);

    /// <param name="place">Its Y counts from above.</param>
    public static void At(this SceneObject part, Rect place) => part.At(place.X, place.Y, place.Width, place.Height);

    /// <summary>Whoever presses the thing means its tag.</summary>
    /// <param name="above">How far the thing reaches beyond the tag.</param>
    public static void TakePresses(this SceneObject tag, float above = 0, float before = 0) => tag.Add(
        new SceneObject("Thing's place", new RectTransform().Stretch(left: -before, top: -above)) { new Image { Color = Color.Clear } });

    static VerticalGroup TagLines() =>
        new() { Padding = new Padding(20, 20, 26, 16), Spacing = 8, ChildAlignment = Anchor.MiddleCenter };

    static SceneObject Around(Label label, string ground, float height, float padding)
    {
        label.Wraps = false;
        label.Alignment = Anchor.MiddleCenter;
        return new SceneObject(ground, new RectTransform { SizeDelta = new Vector2(0, height) })
        {
            Kit.Ornament(ground), new HorizontalGroup { Padding = new Padding(padding, 0), ChildAlignment = Anchor.MiddleCenter },
            new ContentFitter { Width = FitMode.Preferred }, new LayoutElement { IgnoresLayout = true }, label,
        };
    }
}
