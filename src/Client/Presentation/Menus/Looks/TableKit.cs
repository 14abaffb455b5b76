using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Things that lie on the table, the tags that hang on them, and who sits behind it. See <see cref="Kit"/>.</summary>
static class TableKit
{
    public const float StateTabHeight = 92;
    /// <summary>Of things that are for sale together.</summary>
    public const float GoodsSize = 180;
    /// <summary>So much of them is seen above the counter that they stand on.</summary>
    public const float GoodsRise = 96;
    /// <summary>Of its edge, on which things stand.</summary>
    public const float CounterHeight = 170;
    const string Tail = "bubble_tail";
    const float PortraitHeight = 240, PortraitShape = 4 / 3f, BubblePadding = 34, GoodsGap = 46, CounterShadow = 10;
    const float LaidSize = 130, LaidGap = 58, BehindCounter = 20, BubbleRise = 36, ToPanelEdge = 26;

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
            var (edge, front) = (Kit.Thing("counter", keepsAspect: false), Kit.TableFront());
            var place = (RectTransform)edge.Transform;
            (place.AnchorMin, place.AnchorMax, place.Pivot) = (Vector2.UnitY, Vector2.One, new Vector2(0.5f, 1));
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
            var mark = Kit.Stretched(Kit.Ornament("focus"), -4);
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
        public static T StateTab<T>(T toggle, ToggleGroup group, Label name, Label state) where T : VyrnToggle
        {
            var mark = Kit.Ornament("tab_on");
            (toggle.Group, toggle.Mark) = (group, mark);
            toggle.Shown += isOn => (name.Color, state.Color) = isOn ? (Palette.Ink, Palette.QuietInk) : (Palette.Cream, Palette.Quiet);
            (name.Alignment, state.Alignment, name.Wraps, state.Wraps) = (Anchor.MiddleCenter, Anchor.MiddleCenter, false, false);
            var lines = Kit.Column(0, name, state);
            ((RectTransform)lines.Transform).Stretch(8, 10, 8, 10);
            var tab = Kit.Pressable("Tab", toggle, "tab", Kit.Stretched(mark), lines);
            tab.Add(new LayoutElement { PreferredWidth = 190, FlexibleWidth = 1, PreferredHeight = StateTabHeight, LayoutPriority = 2 });
            return toggle;
        }

        /// <summary>Somebody and what they say, at the top of a popup.</summary>
        /// <param name="character">Its <see cref="CharacterData.FileBase"/>.</param>
        public static SceneObject Spokesman(string character, params SceneObject[] lines) =>
            Speech(Portrait(character), Kit.Bubble(lines));

        /// <inheritdoc cref="Spokesman(string, SceneObject[])"/>
        /// <param name="portrait">Gets its picture later.</param>
        public static SceneObject Spokesman(TWImage portrait, params SceneObject[] lines)
        {
            portrait.Image = new Image { KeepsAspect = true, RaycastTarget = false };
            return Speech(new SceneObject("Portrait", new RectTransform()) { portrait, portrait.Image }, Kit.Bubble(lines));
        }

        /// <summary>Somebody who speaks behind a counter that goes through the whole popup.</summary>
        /// <param name="character">Its <see cref="CharacterData.FileBase"/>.</param>
        /// <param name="things">A row on the counter. See <see cref="Laid"/>.</param>
        public static SceneObject Served(string character, SceneObject[] lines, SceneObject things)
        {
            var words = Kit.Column(0, Kit.Bubble(lines).Growing(), Kit.Box("Gap").Tall(BubbleRise));
            var counter = Kit.Counter();
            ((RectTransform)counter.Transform).Stretch(-ToPanelEdge, 0, -ToPanelEdge, 0);
            counter.Add(new LayoutElement { IgnoresLayout = true });
            things.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.UpperCenter;
            var table = new SceneObject("Table", new RectTransform())
            {
                counter, new VerticalGroup { Padding = new Padding(0, 0, 0, 20) }, things,
            };
            return Kit.Column(-BehindCounter, Speech(Portrait(character), words), table);
        }

        /// <summary>A thing on a counter. What there is to say about it stands below the edge, on dark wood.</summary>
        public static SceneObject Laid(SceneObject picture, params SceneObject[] lines) =>
            Kit.Column(LaidGap, Kit.Row(0, Kit.Standing(picture, LaidSize)), Kit.Column(8, lines));

        /// <summary>What somebody says who sits to its left.</summary>
        public static SceneObject Bubble(params SceneObject[] lines)
        {
            var tail = Kit.Thing(Tail);
            tail.Add(new LayoutElement { IgnoresLayout = true });
            var bubble = new SceneObject("Bubble", new RectTransform())
            {
                Kit.Ornament("bubble"),
                new VerticalGroup { Padding = new Padding(BubblePadding, 22), Spacing = 8, ChildAlignment = Anchor.MiddleLeft },
                lines, tail,
            };
            bubble.PointAtSpeaker(isBelow: false);
            return bubble;
        }
    }

    /// <summary>Turns the tail of a <see cref="Bubble"/> to where the speaker is.</summary>
    /// <param name="isBelow">Not to its left.</param>
    public static void PointAtSpeaker(this SceneObject bubble, bool isBelow)
    {
        var tail = (RectTransform)bubble.Transform.Children.First(child => child.Object.Name == Tail);
        tail.Object.Placed(isBelow ? new Vector2(0.4f, 0) : new Vector2(0, 0.5f), isBelow ? new Vector2(0, 8) : new Vector2(8, -6));
        (tail.Pivot, tail.SizeDelta, tail.LocalAngles) = (new Vector2(1, 0.5f), new Vector2(54, 45), new Vector3(0, 0, isBelow ? 90 : 0));
    }

    /// <param name="top">Where the counter begins, from above.</param>
    public static void LayTable(this SceneObject counter, float top) => counter.At(0, top, TableLayout.Width, TableLayout.Height);

    /// <summary>Puts a part where one reads: measured from the upper left corner.</summary>
    public static void At(this SceneObject part, float left, float top, float width, float height) =>
        part.Place(Vector2.UnitY, left, -top, width, height);

    /// <param name="place">Its Y counts from above.</param>
    public static void At(this SceneObject part, Rect place) => part.At(place.X, place.Y, place.Width, place.Height);

    static SceneObject Portrait(string character) =>
        Kit.Icon(AssetAddressUtility.ConversationPortrait(character), PortraitHeight * PortraitShape).Object;

    static SceneObject Speech(SceneObject portrait, SceneObject words) =>
        Kit.Row(20, portrait.Sized(PortraitHeight * PortraitShape, PortraitHeight), words.Growing()).Tall(PortraitHeight);

    static VerticalGroup TagLines() =>
        new() { Padding = new Padding(20, 20, 26, 16), Spacing = 8, ChildAlignment = Anchor.MiddleCenter };

    static SceneObject Around(Label label, string ground, float height, float padding)
    {
        (label.Wraps, label.Alignment) = (false, Anchor.MiddleCenter);
        return new SceneObject(ground, new RectTransform { SizeDelta = new Vector2(0, height) })
        {
            Kit.Ornament(ground), new HorizontalGroup { Padding = new Padding(padding, 0), ChildAlignment = Anchor.MiddleCenter },
            new ContentFitter { Width = FitMode.Preferred }, new LayoutElement { IgnoresLayout = true }, label,
        };
    }
}
