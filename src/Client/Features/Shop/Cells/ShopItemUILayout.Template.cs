using System.Numerics;

namespace Ostrevan.Client;

public partial class ShopItemUILayout
{
    public const float CompartmentHeight = 350;
    const float ThingSize = 140, TagHeight = 142, PriceHeight = 44, EyeletWidth = 34, EyeletHeight = 54, PreviewSize = 56;

    /// <summary>A compartment of a drawer: the thing stands in it, with its tag before it.</summary>
    /// <param name="onPreview">Shows what heroes look like in it.</param>
    /// <param name="contents">Stand beside the thing.</param>
    public static ShopItemUILayout CreateCompartment(Action onPressed, Action onPreview, params SceneObject[] contents)
    {
        var preview = Kit.IconButton("SA_MenuIcons[search]", onPreview, PreviewSize).Object;
        var (layout, thing, tag) = CreateGoods(onPressed, ThingSize, preview);
        layout.ContentGroups = Array.ConvertAll(contents, static _ => new CanvasGroup());
        foreach (var (content, group) in contents.Zip(layout.ContentGroups)) content.Add(group);
        var place = (RectTransform)tag.Transform;
        place.AnchorMin = Vector2.Zero;
        place.AnchorMax = Vector2.UnitX;
        place.Pivot = new Vector2(0.5f, 0);
        place.SizeDelta = new Vector2(-20, TagHeight);
        place.AnchoredPosition = new Vector2(0, 10);
        tag.TakePresses(above: CompartmentHeight - TagHeight - 20);
        _ = new SceneObject("Compartment", new RectTransform { SizeDelta = new Vector2(0, CompartmentHeight) })
        {
            Kit.Ornament("field"), layout, thing.StandOn(new Vector2(0.5f, 0), new Vector2(0, TagHeight + 30)), contents, tag,
            preview.Placed(Vector2.One, new Vector2(-10, contents.Length > 0 ? -54 : -10)),
            layout.TimerGroup!.Placed(contents.Length > 0 ? Vector2.One : Vector2.UnitY, new(contents.Length > 0 ? -14 : 14, -14)),
            layout.RibbonGroup!.Placed(Vector2.UnitY, new Vector2(-6, 8)),
        };
        return layout;
    }

    /// <summary>Something on a counter, whose tag hangs over the edge.</summary>
    public static ShopItemUILayout CreateOnCounter(Action onPressed)
    {
        var (layout, thing, tag) = CreateGoods(onPressed, ThingSize + 10);
        tag.TakePresses(above: ThingSize + 56);
        var eyelet = Kit.Thing("eyelet").Placed(new Vector2(0.5f, 1), new Vector2(0, 30));
        ((RectTransform)eyelet.Transform).SizeDelta = new Vector2(EyeletWidth, EyeletHeight);
        tag.Add([eyelet, thing.StandOn(new Vector2(0.5f, 1), new Vector2(0, 46)),
            layout.RibbonGroup!.Placed(Vector2.UnitY, new Vector2(-10, 200))]);
        tag.Add(layout);
        return layout;
    }

    /// <summary>A small thing, with its tag beside it.</summary>
    public static ShopItemUILayout CreateOnShelf(Action onPressed, float size)
    {
        var (layout, thing, tag) = CreateGoods(onPressed, size);
        _ = new SceneObject("Shelf", new RectTransform())
        {
            Kit.Ornament("field"), layout, thing.Placed(new Vector2(0, 0.5f), new Vector2(10, 0)),
            layout.RibbonGroup!.Placed(Vector2.UnitY, new Vector2(-6, 8)), tag,
        };
        ((RectTransform)tag.Transform).Stretch(size + 20, 10, 10, 10);
        tag.TakePresses(before: size + 10);
        return layout;
    }

    /// <summary>Tells a thing from others of its kind.</summary>
    /// <param name="size">Of the thing.</param>
    internal static SceneObject Sign(TWImage picture, Vector2 corner, float size)
    {
        var image = picture.Image = new Image { KeepsAspect = true, RaycastTarget = false };
        var sign = new SceneObject("Sign", new RectTransform { SizeDelta = new Vector2(size / 3) }) { picture, Kit.Stretched(image) };
        image.Object.SetActive(false);
        return sign.Placed(corner);
    }

    static (ShopItemUILayout Layout, SceneObject Thing, SceneObject Tag) CreateGoods(Action onPressed, float size,
        SceneObject? preview = null)
    {
        var amount = Kit.Text("", FontSizes.Note, bold: true);
        var ribbon = Kit.Text("", FontSizes.Note, bold: true);
        var time = Kit.Note("");
        var layout = new ShopItemUILayout
        {
            TitleText = Kit.Text("", FontSizes.Body, Palette.Ink, bold: true, Anchor.MiddleCenter),
            PriceText = Kit.Text("", FontSizes.Heading, Palette.Ink, bold: true, Anchor.MiddleCenter),
            StockAmountText = Kit.Text("", FontSizes.Note, Palette.QuietInk, bold: true, Anchor.MiddleCenter),
            ResourceIcon = TWResourceIcon.Create(), SubIcon = new TWImage(),
            ThingGroup = new CanvasGroup { BlocksRaycasts = false },
            MainResourceAmountText = amount, MainResourceAmountGroup = Kit.Count(amount), RibbonText = ribbon,
            RibbonGroup = Kit.Ribbon(ribbon),
            TimerText = time, TimerGroup = Kit.Hourglass(time), PassRequirementIndicator = new TWImage(),
            Button = new VyrnButton { Clicked = onPressed }, SkinPreviewGroup = preview,
        };
        layout.PriceText.Wraps = false;
        layout.StockAmountText.Wraps = false;
        var thing = Kit.Standing(layout.ResourceIcon, size);
        thing.Add(layout.ThingGroup);
        // Below are the signs that tell one thing from another.
        thing.Add(layout.MainResourceAmountGroup.Placed(Vector2.One, new Vector2(size * 0.12f, size * 0.06f)));
        thing.Add(Sign(layout.SubIcon, Vector2.Zero, size));
        thing.Add(Sign(layout.PassRequirementIndicator, Vector2.UnitY, size));
        var price = Kit.Row(10, layout.PriceText, layout.StockAmountText).Tall(PriceHeight);
        var lines = Kit.Column(2, layout.TitleText.Object.Growing(), price);
        ((RectTransform)lines.Transform).Stretch(12, 10, 12, 14);
        return (layout, thing, Kit.Pressable("Goods", layout.Button, "tag", lines));
    }
}
