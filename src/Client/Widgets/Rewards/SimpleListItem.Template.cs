using System.Numerics;

namespace Ostrevan.Client;

public partial class SimpleListItem
{
    const float TileWidth = 124, TileHeight = 152, RowHeight = 76;

    bool isTile;

    /// <summary>An upright tile, for a row of rewards.</summary>
    public static Template<SimpleListItem> Template { get; } = new(
        "RewardTile", () => OnTile(new SimpleListItem { Icon = TWResourceIcon.Create() }));

    /// <summary>A tile for lists that open what a reward may turn out to be.</summary>
    public static Template<SimpleListItem> OpeningTemplate { get; } = new("OpeningRewardTile", () =>
    {
        var more = Kit.Icon("SA_MenuIcons[search]", 34).Object.Placed(Vector2.One, new Vector2(-8));
        return OnTile(new SimpleListItem { Icon = TWResourceIcon.Create(), MoreDetailsGroup = more }, more);
    });

    /// <summary>A wide row with words beside the picture.</summary>
    public static Template<SimpleListItem> RowTemplate { get; } = new(
        "RewardRow", SimpleListItemFullName.CreateRow);

    /// <summary>Gives a cell the look of a tile. It can be pressed to learn more.</summary>
    /// <param name="extra">Lies over everything else.</param>
    public static T OnTile<T>(T item, params SceneObject[] extra) where T : SimpleListItem
    {
        item.isTile = true;
        item.Label = Words(FontSizes.Note + 1, bold: true);
        // Numbers stand in one line, and long names in two.
        item.Label.Wraps = true;
        item.Label.Look = new TextLook(Outline: 3, OutlineColor: Palette.Night);
        item.SubLabel = Words(17);
        item.SubLabelGroup = Strip(item.SubLabel, 0.8f, 1);
        Dress(item, new Vector2(TileWidth, TileHeight), "RewardTile",
            [
                item.Icon.Object.Within(new(0.1f, 0.27f), new(0.9f, 0.93f)), item.Label.Object.Within(new(0.05f, 0.03f), new(0.95f, 0.27f)),
                item.SubLabelGroup, .. extra,
            ]);
        return item;
    }

    /// <summary>On a tile without words below it the picture comes into the middle.</summary>
    void PlaceIcon()
    {
        if (!isTile) return;
        var bottom = Label is { Text: not "", Object.ActiveSelf: true } ? 0.27f : 0.17f;
        Icon.Object.Within(new(0.1f, bottom), new(0.9f, bottom + 0.66f));
    }

    /// <summary>Gives a cell the look of a row.</summary>
    public static T OnRow<T>(T item, params SceneObject[] extra) where T : SimpleListItem
    {
        item.Label = Kit.Text("", FontSizes.Body, bold: true);
        item.SubLabel = Kit.Note("");
        item.RarityLabel = Kit.Note("");
        (item.SubLabelGroup, item.RarityLabelGroup) = (item.SubLabel, item.RarityLabel);
        item.RarityLabelGroup.SetActive(false);
        var line = new SceneObject("Line", new RectTransform().Stretch(12, 4, 18, 4))
        {
            new HorizontalGroup { FillsAcross = false, Spacing = 14, ChildAlignment = Anchor.MiddleLeft },
            item.Icon.Object.Sized(RowHeight - 12, RowHeight - 12), item.Label.Object.Growing(), item.RarityLabel.Object,
            item.SubLabel.Object, extra,
        };
        Dress(item, new Vector2(460, RowHeight), "RewardRow", [line]);
        return item;
    }

    static void Dress(SimpleListItem item, Vector2 size, string name, SceneObject[] content)
    {
        var background = Sliced("resourcebackground_small_00");
        var frame = Sliced("reward_frame_rarity_00");
        (item.Background, item.Frame) = (background, new TWImage { Image = frame });
        item.CanvasGroup = new CanvasGroup();
        item.Button = new VyrnButton { Clicked = item.ButtonOpenMenuOrTooltip };
        var body = Kit.Pressable(name, item.Button, "slot", [Kit.Stretched(background).Object, Kit.Stretched(frame).Object, .. content]);
        body.Add(item);
        body.Add(item.Frame);
        body.Add(item.CanvasGroup);
        item.Notification = MenuNotificationIcon.OnCorner(body);
        body.Sized(size.X, size.Y);
    }

    static Image Sliced(string sprite) =>
        new() { Sprite = Kit.Sprite($"SA_ResourcesUI[{sprite}]"), Mode = ImageMode.Sliced, RaycastTarget = false };

    static Label Words(float size, bool bold = false)
    {
        var label = Kit.Text("", size, bold: bold, alignment: Anchor.MiddleCenter);
        label.Wraps = false;
        label.MinimumSize = 12;
        return label;
    }

    /// <summary>A dark band across the tile.</summary>
    static SceneObject Strip(Label label, float bottom, float top)
    {
        var strip = new SceneObject("Strip", new RectTransform())
        {
            new Image { Color = Palette.Night.WithAlpha(0.78f), RaycastTarget = false },
            label.Object.Within(new(0.04f, 0), new(0.96f, 1)),
        };
        strip.Within(new(0.05f, bottom), new(0.95f, top - 0.03f));
        strip.SetActive(false);
        return strip;
    }
}
