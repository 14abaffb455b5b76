using System.Numerics;

namespace Tabletop;

/// <summary>The looks that all screens share. A screen says what it holds, not how it is painted.
/// <para>A menu stands in a frame, which brings its canvas, title and ×, keeps below the system bar and fits every window:
/// <c>Kit.Screen</c>, <c>Kit.Popup</c>, or <c>Kit.TabbedScreen</c> with a <c>Kit.Page</c> for each tab. Its content stands one
/// below the other, with one <c>Kit.Row</c> of buttons at the end, of which at most one is a <see cref="CallToAction"/>.</para>
/// <para>Many things of one kind are a <see cref="List{T}"/> with an <see cref="ItemRow{T}"/>; what grows takes the room that is
/// left. <see cref="Halves"/> stand side by side where the window is wide enough. <c>TrialMailMenu</c> in the gallery is a whole
/// screen.</para></summary>
public static partial class Kit
{
    const string Parts = "SA_CommonComponents";

    /// <summary>A picture by its address; it stays loaded.</summary>
    public static Sprite Sprite(string address) =>
        Engine.Current.Assets.Hold<Sprite>(address) ?? SpriteSource.Placeholder;

    static Sprite Part(string name) => Sprite($"{Parts}[{name}]");

    static Image Sliced(string part) => new() { Sprite = Part(part), Mode = ImageMode.Sliced };

    /// <summary>A piece of the common look that takes the size of its object and no clicks.</summary>
    public static Image Ornament(string part) => new() { Sprite = Part(part), Mode = ImageMode.Sliced, RaycastTarget = false };

    /// <summary>An object with a rectangle.</summary>
    public static SceneObject Box(string name, float width = 0, float height = 0) =>
        new(name, new RectTransform { SizeDelta = new Vector2(width, height) });

    /// <summary>Lets a component, and the object it may stand on already, fill what it is put on.</summary>
    public static T Stretched<T>(T component, float margin = 0) where T : Component
    {
        if (component.Object == null) new SceneObject(component.GetType().Name, new RectTransform()).Add(component);
        component.Rectangle!.Stretch(margin, margin, margin, margin);
        return component;
    }

    /// <summary>Gives an object a size that groups respect; 0 leaves an axis to its content.</summary>
    public static SceneObject Sized(this SceneObject sceneObject, float width = 0, float height = 0, float flexible = -1)
    {
        var element = sceneObject.GetComponent<LayoutElement>();
        if (element == null) sceneObject.Add(element = new LayoutElement());
        if (width > 0) (element.MinWidth, element.PreferredWidth) = (width, width);
        if (height > 0) (element.MinHeight, element.PreferredHeight) = (height, height);
        if (flexible >= 0) element.FlexibleWidth = flexible;
        var rectangle = (RectTransform)sceneObject.Transform;
        rectangle.SizeDelta = new Vector2(width > 0 ? width : rectangle.SizeDelta.X, height > 0 ? height : rectangle.SizeDelta.Y);
        return sceneObject;
    }

    /// <summary>As high as said, whatever stands on it.</summary>
    public static SceneObject Tall(this SceneObject sceneObject, float height)
    {
        sceneObject.Sized(height: height);
        sceneObject.GetComponent<LayoutElement>()!.FlexibleHeight = 0;
        return sceneObject;
    }

    /// <summary>Takes the room that others leave, along the group it stands in.</summary>
    public static SceneObject Growing(this SceneObject sceneObject, float weight = 1)
    {
        var element = sceneObject.GetComponent<LayoutElement>();
        if (element == null) sceneObject.Add(element = new LayoutElement());
        element.FlexibleWidth = weight;
        element.FlexibleHeight = weight;
        return sceneObject;
    }

    public static SceneObject Placed(this SceneObject sceneObject, Vector2 anchor, Vector2 offset = default)
    {
        var place = (RectTransform)sceneObject.Transform;
        place.AnchorMin = anchor;
        place.AnchorMax = anchor;
        place.Pivot = anchor;
        place.AnchoredPosition = offset;
        return sceneObject;
    }

    /// <summary>Fills a part of what it stands on.</summary>
    /// <param name="min">Its lower left corner, in shares of the whole.</param>
    public static SceneObject Within(this SceneObject sceneObject, Vector2 min, Vector2 max)
    {
        var place = ((RectTransform)sceneObject.Transform).Stretch();
        place.AnchorMin = min;
        place.AnchorMax = max;
        place.OffsetMin = Vector2.Zero;
        place.OffsetMax = Vector2.Zero;
        return sceneObject;
    }

    public static SceneObject Column(float spacing, params SceneObject[] children) =>
        new("Column", new RectTransform()) { new VerticalGroup { Spacing = spacing, ChildAlignment = Anchor.MiddleCenter }, children };

    public static SceneObject Row(float spacing, params SceneObject[] children) =>
        new("Row", new RectTransform())
        {
            new HorizontalGroup { FillsAcross = false, Spacing = spacing, ChildAlignment = Anchor.MiddleCenter }, children,
        };

    /// <summary>Buttons side by side, for the end of a screen or popup.</summary>
    public static SceneObject Row(params SceneObject[] children) => Row(24, children);

    /// <summary>Buttons that share a whole row, however long their words are.</summary>
    public static SceneObject EvenRow(params SceneObject[] children)
    {
        foreach (var child in children)
            child.Add(new LayoutElement { LayoutPriority = 2, PreferredWidth = 0, FlexibleWidth = 1, FlexibleHeight = 1 });
        return Row(12, children);
    }

    /// <summary>Parts of a screen: side by side, or one below the other in an upright window. They take the room that is left.</summary>
    public static SceneObject Halves(params SceneObject[] parts) => Tabletop.Halves.Build(parts);

    public static SceneObject Spacer(float weight = 1) => Box("Spacer").Growing(weight);

    /// <summary>Dark wood with a brass edge. Its children stand one below the other.</summary>
    public static SceneObject Panel(params SceneObject[] children) => Board("panel", children);

    /// <summary>For what can be used now and what is read at length.</summary>
    public static SceneObject Parchment(params SceneObject[] children) => Board("parchment", children);

    static SceneObject Board(string part, SceneObject[] children) => new(part, new RectTransform())
    {
        Sliced(part),
        new VerticalGroup { Padding = new Padding(32, 28), Spacing = 18, ChildAlignment = Anchor.UpperCenter },
        children,
    };

    public static Label Text(
        string text, float size = FontSizes.Body, Color? color = null, bool bold = false, Anchor alignment = Anchor.MiddleLeft)
    {
        var label = Words(text, size, color, bold, alignment);
        new SceneObject("Text", new RectTransform()).Add(label);
        return label;
    }

    /// <summary>A text that still needs an object to stand on.</summary>
    static Label Words(string text, float size = FontSizes.Body, Color? color = null, bool bold = false,
        Anchor alignment = Anchor.MiddleLeft) => new()
        {
            Text = text, FontSize = size, Bold = bold, Color = color ?? Palette.Cream, Alignment = alignment, RaycastTarget = false,
        };

    public static Label Heading(string text, Color? color = null) => Text(text, FontSizes.Heading, color, bold: true, Anchor.MiddleCenter);

    public static Label Note(string text, Color? color = null) => Text(text, FontSizes.Note, color ?? Palette.Quiet);

    public static Image Icon(string address, float size)
    {
        var image = new Image { Sprite = Sprite(address), KeepsAspect = true, RaycastTarget = false };
        new SceneObject("Icon", new RectTransform()).Add(image);
        image.Object.Sized(size, size);
        return image;
    }

    public static SceneObject Divider() => Row(10, DividerLine("line_left"), Icon($"{Parts}[pip]", 16), DividerLine("line_right"));

    /// <param name="part">"line_left" or "line_right", which end in a point.</param>
    public static SceneObject DividerLine(string part) =>
        new SceneObject("Line",
            new RectTransform()) { new Image { Sprite = Part(part), RaycastTarget = false } }.Sized(height: 4, flexible: 1);

    /// <summary>A small red round with a count, for the corner of a control. Nothing is shown for 0.</summary>
    public static SceneObject Badge(int count)
    {
        var badge = Box("Badge", 40, 40).Placed(Vector2.One, new Vector2(14, 14));
        badge.Add(new Image { Sprite = Part("badge"), RaycastTarget = false });
        badge.Add(new LayoutElement { IgnoresLayout = true });
        badge.Add(Stretched(Words($"{count}", FontSizes.Note, Color.White, bold: true, Anchor.MiddleCenter), 3));
        badge.SetActive(count > 0);
        return badge;
    }

    /// <param name="fill">Its upper anchor says how full the bar is.</param>
    public static SceneObject Bar(Image fill) => new("Bar", new RectTransform())
    {
        Ornament("bar"), new SceneObject("Room",
            new RectTransform().Stretch(3, 3, 3, 3)) { new SceneObject("Fill", new RectTransform().Stretch()) { fill } },
    };

    public static SceneObject ProgressBar(float share, string part = "bar_life", string text = "")
    {
        var fill = Ornament(part);
        var bar = Bar(fill).Sized(height: 30);
        fill.Rectangle!.AnchorMax = new Vector2(Math.Clamp(share, 0, 1), 1);
        if (text.Length > 0) bar.Add(Stretched(Words(text, FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter)));
        return bar;
    }

    /// <summary>A picture and an amount in a dark pill.</summary>
    public static SceneObject Amount(string icon, string amount) => new("Amount", new RectTransform())
    {
        Sliced("pill"),
        new HorizontalGroup { FillsAcross = false, Padding = new Padding(8, 22, 4, 4), Spacing = 10, ChildAlignment = Anchor.MiddleRight },
        Icon(icon, 42),
        Text(amount, FontSizes.Body, bold: true, alignment: Anchor.MiddleRight),
    };
}
