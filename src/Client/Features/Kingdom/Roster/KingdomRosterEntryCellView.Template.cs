namespace Ostrevan.Client;

public sealed partial class KingdomRosterEntryCellView
{
    public const float Width = 296;
    const float TextHeight = 178, BadgeSize = 72;

    readonly Label name = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter), rank = Kit.Note("", Palette.Brass),
        level = Kit.Note(""), crests = Kit.Text("", bold: true), ingots = Kit.Text("", bold: true);
    readonly TWImage badge = Picture(), asleep = Picture();
    readonly PortraitFrame frame = new() { FrameImage = Picture() };
    readonly RawImage hero = new() { RaycastTarget = false };
    readonly Image stripe = new() { RaycastTarget = false };
    readonly SceneObject own = Kit.Stretched(Kit.Ornament("tile_frame")).Object, ingotGroup,
        spinner = Kit.Icon("SA_MenuIcons[hourglass]", 48).Object.Placed(new(0.5f));

    public KingdomRosterEntryCellView(Func<KingdomMenu> getMenu)
    {
        this.getMenu = getMenu;
        foreach (var text in new[] { name, rank, level }) (text.Wraps, text.Shrinks, text.Alignment) = (false, true, Anchor.MiddleCenter);
        ingotGroup = Kit.Row(6, Kit.Icon("SA_Resources[ingot]", 34).Object, ingots.Object);
        var lines = Kit.Column(2, name, rank, level,
            Kit.Row(20, Kit.Row(6, Kit.Icon("SA_Resources[crests]", 34).Object, crests.Object), ingotGroup));
        ((RectTransform)lines.Transform).Stretch(12, 12, 12, 0).AnchorMax = new(1, 0);
        ((RectTransform)lines.Transform).OffsetMax = new(-12, TextHeight);
        var button = Kit.NewButton();
        button.Clicked = () => KingdomMemberActions.Show(getMenu(), Item);
        var picture = new SceneObject("Hero", new RectTransform().Stretch(8, TextHeight + 8, 8, 8)) { Kit.Stretched(hero).Object, spinner };
        var line = new SceneObject("Stripe", new RectTransform().Stretch(8, TextHeight, 8, 0)) { stripe };
        var edge = (RectTransform)line.Transform;
        (edge.AnchorMax, edge.OffsetMax) = (new(1, 0), new(-8, TextHeight + 8));
        var framed = Corner(frame.FrameImage, new(0, 1), new(12, -12));
        framed.Add(Small(badge, BadgeSize * 0.66f).Placed(new(0.5f)));
        var card = Kit.Pressable("Member", button, "panel", picture, line, lines, own,
            framed, Corner(asleep, new(1), new(-16, -16)));
        ((RectTransform)card.Transform).SizeDelta = new(Width, 0);
        card.Add(this);
        card.Add(frame);
    }

    static TWImage Picture() => new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };

    static SceneObject Small(TWImage picture, float size) =>
        new SceneObject("Icon", new RectTransform()) { picture, Kit.Stretched(picture.Image!) }.Sized(size, size);

    static SceneObject Corner(TWImage picture, System.Numerics.Vector2 corner, System.Numerics.Vector2 offset) =>
        Small(picture, BadgeSize).Placed(corner, offset);
}
