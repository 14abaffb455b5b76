using System.Numerics;

namespace Ostrevan.Client;

// What the pictures that fill the window are put together from.
public partial class LoadingMenu
{
    const float PictureRatio = 16f / 9;
    const float TipWidth = 960, TipPlace = 224, GemSize = 46, GemGap = 12, GemPlace = 164, CornerWidth = 440;
    const int GemCount = 7;

    protected const float TitlePlace = 36, TitleHeight = 60;

    protected static Label BuildTitle(float size)
    {
        var label = Kit.Text("", size, bold: true, alignment: Anchor.MiddleCenter);
        label.Look = new TextLook(Outline: 6, OutlineColor: Palette.Night);
        label.Rectangle!.SizeDelta = new Vector2(TipWidth, TitleHeight);
        return label;
    }

    static SceneObject BuildTable()
    {
        var table = new TableAtNight();
        return new SceneObject("Table", new RectTransform().Stretch()) { new RawImage(), new CameraPicture { Camera = table.Camera }, table };
    }

    static SceneObject BuildBackground(LoadingMenu menu)
    {
        var picture = new Image { RaycastTarget = false };
        menu.BackgroundImage = new TWImage { Image = picture };
        var background = new SceneObject("Background", new RectTransform().Stretch())
        {
            menu.BackgroundImage,
            new SceneObject("Picture", new RectTransform()) { picture, new AspectFitter { Mode = AspectMode.EnvelopeParent, Ratio = PictureRatio } },
        };
        picture.Object.SetActive(false);
        return background;
    }

    static SceneObject BuildShade() =>
        Kit.Stretched(new Image { Sprite = Kit.Sprite("SA_CommonComponents[vignette]"), RaycastTarget = false });

    static SceneObject BuildTips(LoadingMenu menu)
    {
        Label header = Kit.Text("", color: Palette.Ink, bold: true, alignment: Anchor.MiddleCenter),
            body = Kit.Text("", color: Palette.Ink, alignment: Anchor.MiddleCenter);
        (menu.LoadingTipHeaderLabel, menu.LoadingTipBodyLabel) = (header, body);
        menu.LoadingTipsGroup = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        var card = Kit.Parchment(header, body).Placed(new Vector2(0.5f, 0), new Vector2(0, TipPlace));
        card.Add(new ContentFitter { Height = FitMode.Preferred });
        card.Add(menu.LoadingTipsGroup.CanvasGroup!);
        card.Add(menu.LoadingTipsGroup);
        ((RectTransform)card.Transform).SizeDelta = new Vector2(TipWidth, 0);
        return card;
    }

    static SceneObject BuildGems()
    {
        var sprites = GemWheel.LoadGems();
        var icons = Enumerable.Range(0, GemCount).Select(_ => Kit.Icon("SA_ElementTypes[ice]", GemSize)).ToArray();
        var row = Kit.Row(GemGap, [.. icons]).Placed(new Vector2(0.5f, 0), new Vector2(0, GemPlace));
        ((RectTransform)row.Transform).SizeDelta = new Vector2(GemCount * (GemSize + GemGap), GemSize);
        row.Add(new LoadingGems { GemIcons = icons, GemSprites = sprites });
        return row;
    }

    static SceneObject BuildCorners(LoadingMenu menu)
    {
        (menu.VersionText, menu.UserText) = (BuildCorner(0, Anchor.MiddleLeft), BuildCorner(1, Anchor.MiddleRight));
        return new SceneObject("Corners", new RectTransform().Stretch()) { menu.VersionText.Object, menu.UserText.Object };
    }

    /// <param name="side">0 left, 1 right.</param>
    static Label BuildCorner(float side, Anchor alignment)
    {
        var label = Kit.Note("");
        label.Alignment = alignment;
        label.Object.Placed(new Vector2(side, 0), new Vector2(24 - 48 * side, 12));
        label.Rectangle!.SizeDelta = new Vector2(CornerWidth, 32);
        return label;
    }
}
