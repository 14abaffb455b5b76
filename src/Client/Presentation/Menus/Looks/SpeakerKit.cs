using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Who sits behind the table, and what they say. What lies on it is in <see cref="TableKit"/>.</summary>
static class SpeakerKit
{
    const string Tail = "bubble_tail";
    const float PortraitHeight = 240, PortraitShape = 4 / 3f, BubblePadding = 34, BehindCounter = 20, BubbleRise = 36, ToPanelEdge = 26;

    extension(Kit)
    {
        /// <summary>Somebody and what they say, at the top of a popup.</summary>
        /// <param name="character">Its <see cref="CharacterData.FileBase"/>.</param>
        public static SceneObject Spokesman(string character, params SceneObject[] lines) =>
            Speech(Portrait(character), Kit.Bubble(lines));

        /// <inheritdoc cref="Spokesman(string, SceneObject[])"/>
        /// <param name="portrait">Gets its picture later.</param>
        public static SceneObject Spokesman(TWImage portrait, params SceneObject[] lines) =>
            Kit.Spokesman(portrait, PortraitHeight, lines);

        /// <inheritdoc cref="Spokesman(TWImage, SceneObject[])"/>
        /// <param name="height">Less than usual where much stands below.</param>
        public static SceneObject Spokesman(TWImage portrait, float height, params SceneObject[] lines)
        {
            portrait.Image = new Image { KeepsAspect = true, RaycastTarget = false };
            return Speech(new SceneObject("Portrait", new RectTransform()) { portrait, portrait.Image }, Kit.Bubble(lines), height);
        }

        /// <summary>Somebody who speaks behind a counter that goes through the whole popup.</summary>
        /// <param name="character">Its <see cref="CharacterData.FileBase"/>.</param>
        /// <param name="things">A row on the counter. See <see cref="TableKit.Laid"/>.</param>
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
        var tail = (RectTransform)TailOf(bubble).Transform;
        tail.Object.Placed(isBelow ? new Vector2(0.4f, 0) : new Vector2(0, 0.5f), isBelow ? new Vector2(0, 8) : new Vector2(8, -6));
        tail.Pivot = new Vector2(1, 0.5f);
        tail.SizeDelta = new Vector2(54, 45);
        tail.LocalAngles = new Vector3(0, 0, isBelow ? 90 : 0);
    }

    /// <param name="isShown">Not where something else stands between it and the speaker.</param>
    public static void ShowTail(this SceneObject bubble, bool isShown) => TailOf(bubble).SetActive(isShown);

    static SceneObject TailOf(SceneObject bubble) => bubble.Transform.Children.First(child => child.Object.Name == Tail).Object;

    static SceneObject Portrait(string character) =>
        Kit.Icon(AssetAddressUtility.ConversationPortrait(character), PortraitHeight * PortraitShape).Object;

    static SceneObject Speech(SceneObject portrait, SceneObject words, float height = PortraitHeight) =>
        Kit.Row(20, portrait.Sized(height * PortraitShape, height), words.Growing()).Tall(height);
}
