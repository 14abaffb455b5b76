using System.Numerics;

namespace Ostrevan.Client;

public partial class MetroTile
{
    const float Edge = 5, Shade = 0.5f;

    /// <summary>The colours that a tile's theme can have: those of the shop.</summary>
    static readonly VisualThemeData<VisualColorData>[] themeColors =
    [
        new(VisualStateFlagType.Normal, Color.Clear),
        .. Enum.GetValues<ShopColorScheme>().Where(scheme => scheme != ShopColorScheme.None).Select(scheme =>
            new VisualThemeData<VisualColorData>(
                VisualStateFlagType.Normal, ColorPaletteManager.GetColorForShop(scheme, text: false), $"{scheme}")),
    ];

    public static MetroTile Create(Action? onClick = null, float width = 300, float height = 180) =>
        Create(new VyrnButton { Clicked = onClick }, width, height);

    /// <summary>One of several tiles, of which one is chosen.</summary>
    public static MetroTile Create(VyrnToggle toggle, float width = 300, float height = 180) => Create((Selectable)toggle, width, height);

    /// <summary>The tile as it is from the start.</summary>
    public static MetroTile Of(Config config, Action? onClick = null, float width = 300, float height = 180)
    {
        var tile = Create(onClick, width, height);
        tile.DefaultConfig = config;
        return tile;
    }

    /// <summary>A tile of wood with its picture at the left. It has no theme, so many can stand together.</summary>
    /// <param name="iconSize">0 for a tile without a picture.</param>
    public static MetroTile CreatePlain(Action? onClick = null, float width = 300, float height = 116, float iconSize = 76)
    {
        var tile = new MetroTile
        {
            Button = new VyrnButton { Clicked = onClick }, ResourceIcon = TWResourceIcon.Create(iconSize),
            TitleText = Kit.Text("", bold: true), SubTitleText = Kit.Note(""), CostText = Kit.Text("", bold: true),
        };
        tile.CostGroup = tile.CostText.Object;
        tile.CostGroup.SetActive(false);
        tile.ResourceIcon.Object.SetActive(iconSize > 0);
        var texts = Kit.Column(0, tile.TitleText, tile.SubTitleText, tile.CostText);
        texts.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var content = new SceneObject("Content", new RectTransform().Stretch(20, 8, 20, 8))
        {
            new HorizontalGroup { FillsAcross = false, Spacing = 18, ChildAlignment = Anchor.MiddleLeft }, tile.ResourceIcon.Object,
            texts.Growing(),
        };
        var body = Kit.Pressable("Tile", tile.Button, "tab", content);
        body.Add(tile);
        body.Sized(width, height);
        return tile;
    }

    /// <summary>Makes a plain tile of parchment, which is for what the player can use now.</summary>
    public void ShowLight(bool isLight)
    {
        Button!.SetBody(isLight ? "tab_on" : "tab");
        (TitleText!.Color, SubTitleText!.Color) = isLight ? (Palette.Ink, Palette.QuietInk) : (Palette.Cream, Palette.Quiet);
        CostText!.Color = TitleText.Color;
    }

    /// <summary>Makes the tile fit for photographs, which have a shape of their own, and on which words need a shade.</summary>
    /// <param name="shade">How dark their lower edge gets.</param>
    public void ShowPhotographs(float shade = 1)
    {
        KeepPictureShape();
        GradientImage = null;
        var texts = TitleText!.Object.Parent!;
        var dark = new Image { Sprite = Kit.Sprite("SA_Common[shade]"), Color = Color.White.WithAlpha(shade), RaycastTarget = false };
        texts.Parent!.Add(new SceneObject("Shade", new RectTransform()) { dark }.Within(Vector2.Zero, new Vector2(1, 0.8f)));
        dark.Transform.SiblingIndex = texts.Transform.SiblingIndex;
    }

    internal void KeepPictureShape() => KeepShape(BackgroundImage!);

    /// <summary>For pictures that cover a place of another shape.</summary>
    internal static void KeepShape(TWImage picture) => picture.OnImageSet += shown =>
    {
        if (shown.Image is { OverrideSprite.Size: var size } image) image.GetComponent<AspectFitter>()!.Ratio = size.X / size.Y;
    };

    static MetroTile Create(Selectable control, float width, float height)
    {
        var background = Picture();
        var gradient = Picture();
        var theme = new Image { RaycastTarget = false };
        var stripe = new Image { RaycastTarget = false };
        var tile = new MetroTile
        {
            Button = control as VyrnButton, Toggle = control as VyrnToggle,
            BackgroundImage = new TWImage { Image = background }, GradientImage = new TWImage { Image = gradient },
            ResourceIcon = TWResourceIcon.Create(), TitleText = Kit.Text("", FontSizes.Body, bold: true), SubTitleText = Kit.Note(""),
            CostText = Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter),
        };
        var colors = new ColorTransitioner { Targets = [theme, stripe], Colors = themeColors };
        var visuals = new SelectableVisualController { Source = control as ISelectableTransitionerSource, Targets = [colors] };
        var chosen = Kit.Ornament("chosen");
        if (control is VyrnToggle toggle) toggle.Mark = chosen;
        else chosen.Enabled = false;
        tile.CostGroup = CreateCostGroup(tile.CostText);
        var inside = new SceneObject("Inside", new RectTransform().Stretch(Edge, Edge, Edge, Edge))
        {
            new ClipMask(), Kit.Stretched(theme).Object, Depth(), Covering(background), Kit.Stretched(gradient).Object,
            // Where a picture covers the colour of the theme, its edge still tells it.
            new SceneObject("Stripe", new RectTransform()) { stripe }.Within(Vector2.Zero, new(1, 0.04f)),
            tile.ResourceIcon.Object.Within(new(0.5f, 0.36f), new(0.98f, 0.96f)),
            CreateTexts(tile).Within(new(0.05f, 0.05f), new(0.95f, 0.66f)),
            tile.CostGroup,
        };
        var body = Kit.Pressable(
            "Tile", control, "slot", inside, Kit.Stretched(Kit.Ornament("tile_frame")).Object, Kit.Stretched(chosen).Object);
        foreach (var part in new Component[] { tile, tile.BackgroundImage, tile.GradientImage, colors, visuals }) body.Add(part);
        body.Sized(width, height);
        // Without a picture yet they would be white.
        new SceneObject[] { background, gradient }.SetActive(false);
        return tile;
    }

    static Image Picture() => new() { RaycastTarget = false };

    /// <summary>Plain colour looks like paper; with some shade it is painted wood.</summary>
    static SceneObject Depth() => Kit.Stretched(
        new Image { Sprite = Kit.Sprite("SA_Common[shade]"), Color = Color.White.WithAlpha(Shade), RaycastTarget = false }).Object;

    /// <summary>Pictures of places keep their shape; what does not fit is cut off.</summary>
    internal static SceneObject Covering(Image image)
    {
        var place = Kit.Stretched(image).Object;
        place.Add(new AspectFitter { Mode = AspectMode.EnvelopeParent, Ratio = Constants.DungeonBackgroundAspectRatio });
        return place;
    }

    /// <summary>They stand on the lower edge; a long line pushes the title up.</summary>
    static SceneObject CreateTexts(MetroTile tile) => new("Texts", new RectTransform())
    {
        new VerticalGroup { ChildAlignment = Anchor.LowerLeft }, tile.TitleText!.Object, tile.SubTitleText!.Object,
    };

    static SceneObject CreateCostGroup(Label text)
    {
        var corner = new RectTransform
        {
            AnchorMin = Vector2.UnitY, AnchorMax = Vector2.UnitY, Pivot = Vector2.UnitY, AnchoredPosition = new Vector2(6, -6),
        };
        var group = new SceneObject("Cost", corner)
        {
            Kit.Ornament("pill"), new HorizontalGroup { Padding = new Padding(16, 5), ChildAlignment = Anchor.MiddleCenter },
            new LayoutElement { MinWidth = 46 },
            new ContentFitter { Width = FitMode.Preferred, Height = FitMode.Preferred }, text.Object,
        };
        group.SetActive(false);
        return group;
    }
}
