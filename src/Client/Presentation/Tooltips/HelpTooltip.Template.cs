using System.Numerics;

namespace Ostrevan.Client;

public partial class HelpTooltip
{
    const float IconSize = 128, FrameEdge = 18, HeaderHeight = 58, PipRoom = 84, SubIconShare = 0.42f;

    public static HelpTooltip Create() => Build(parts => new HelpTooltip
    {
        Title = parts.Title, Description = parts.Description, DescriptionSubText = parts.SubText,
        Icon = parts.Icon, SubIcon = parts.SubIcon, IconBackground = parts.Background, IconFrame = parts.Frame,
        IconMaskFrame = parts.MaskFrame, HeaderBackground = parts.Header,
        IconMask = parts.Mask, IconGroup = parts.IconGroup, AlphaGroup = parts.Group,
    });

    /// <summary>A strip with the title, below it the picture beside the description.</summary>
    /// <param name="extras">What a kind of its own shows at the lower edge.</param>
    protected static T Build<T>(Func<Parts, T> create, params SceneObject[] extras) where T : HelpTooltip
    {
        var parts = new Parts();
        var panel = create(parts);
        var icon = parts.IconGroup;
        var masked = new SceneObject("Mask",
            new RectTransform().Stretch()) { parts.Mask, parts.Mask.Mask!, Layer(parts.Icon), Layer(parts.MaskFrame) };
        foreach (var layer in new[] { Layer(parts.Background), masked, Layer(parts.Frame), Corner(parts.SubIcon) }) icon.Add(layer);
        var texts = Kit.Column(8, [parts.Description, parts.SubText, .. extras]).Growing();
        texts.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var row = Kit.Row(20, icon.Sized(IconSize, IconSize), texts);
        _ = new SceneObject(typeof(T).Name, new RectTransform())
        {
            Kit.Ornament("panel"), parts.Group, panel, new VerticalGroup { Padding = new Padding(22, 18), Spacing = 14 },
            new SceneObject("Header", new RectTransform()) { Layer(parts.Header), Kit.Stretched(parts.Title) }.Sized(height: HeaderHeight),
            row,
        };
        return panel;
    }

    static SceneObject Layer(TWImage picture)
    {
        var layer = Kit.Stretched(picture.Image!).Object;
        layer.SetActive(false);
        return new SceneObject("Layer", new RectTransform().Stretch()) { picture, layer };
    }

    static SceneObject Corner(TWImage picture)
    {
        var corner = Layer(picture);
        ((RectTransform)corner.Transform).AnchorMin = new Vector2(1 - SubIconShare, 0);
        ((RectTransform)corner.Transform).AnchorMax = new Vector2(1, SubIconShare);
        return corner;
    }

    static TWImage Picture(ImageMode mode = ImageMode.Simple) =>
        new() { Image = new Image { KeepsAspect = mode == ImageMode.Simple, Mode = mode, RaycastTarget = false } };

    protected sealed class Parts
    {
        public Label Title { get; } = new()
        {
            FontSize = FontSizes.Heading, Bold = true, Color = Palette.Ink, Alignment = Anchor.MiddleCenter, LeftInset = PipRoom,
            RightInset = PipRoom, RaycastTarget = false,
        };
        public Label Description { get; } = Kit.Text("");
        public Label SubText { get; } = Kit.Note("");
        public TWImage Icon { get; } = Picture();
        public TWImage SubIcon { get; } = Picture();
        public TWImage Background { get; } = Picture();
        public TWImage Frame { get; } = Picture();
        public TWImage MaskFrame { get; } = Picture();
        public TWImage Header { get; } = Picture(ImageMode.Sliced);
        public TWSoftMask Mask { get; } = new() { Mask = new SoftMask { Enabled = false } };
        public SceneObject IconGroup { get; } = new("Icon", new RectTransform());
        public CanvasGroup Group { get; } = new();
    }
}
