using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A large button with a photograph, and beside or below it, on wood, all that is to be read.</summary>
static class PictureTile
{
    const float Edge = 5, LineHeight = 40;

    /// <summary>Small parts on a line of their own, from the left.</summary>
    public static SceneObject Line(params SceneObject[] parts)
    {
        var line = Kit.Row(14, parts).Tall(LineHeight);
        line.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        return line;
    }

    /// <param name="share">Of the tile that the picture takes.</param>
    /// <param name="isBelow">Whether the texts stand below the picture.</param>
    /// <param name="content">May hold the title and the subtitle of the tile, which stand nowhere yet.</param>
    public static MetroTile Create(Action onClick, float share, bool isBelow, Func<MetroTile, SceneObject[]> content)
    {
        var photograph = new Image { RaycastTarget = false };
        var button = new VyrnButton { Clicked = onClick };
        var tile = new MetroTile
        {
            Button = button, BackgroundImage = new TWImage { Image = photograph },
            TitleText = Kit.Text("", FontSizes.Heading, bold: true), SubTitleText = Kit.Note("", Palette.Cream),
        };
        tile.KeepPictureShape();
        var picture = new SceneObject("Picture", new RectTransform()) { new ClipMask(), MetroTile.Covering(photograph) };
        var texts = new SceneObject("Texts", new RectTransform())
        {
            new VerticalGroup { Padding = new Padding(28, 16), Spacing = 8, ChildAlignment = Anchor.MiddleLeft }, content(tile),
        };
        var inside = new SceneObject("Inside", new RectTransform().Stretch(Edge, Edge, Edge, Edge))
        {
            isBelow ? picture.Within(new(0, 1 - share), Vector2.One) : picture.Within(Vector2.Zero, new(share, 1)),
            isBelow ? texts.Within(Vector2.Zero, new(1, 1 - share)) : texts.Within(new(share, 0), Vector2.One),
        };
        var body = Kit.Pressable("Tile", button, "panel", inside, Kit.Stretched(Kit.Ornament("tile_frame")).Object);
        body.Add(tile);
        body.Add(tile.BackgroundImage);
        photograph.Object.SetActive(false);
        return tile;
    }
}
