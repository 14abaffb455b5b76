using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class CharacterListItem
{
    public const float Width = 300, Height = 116, CardHeight = 440;
    const float PictureSize = 96, SignSize = 40, TypeSize = 26, CardMargin = 14, CardSignSize = 64, CardNameHeight = 68;

    /// <summary>The picture, and beside it who that is.</summary>
    public static Template<CharacterListItem> Template { get; } = new("CharacterListItem", static () =>
    {
        var name = Kit.Text("", FontSizes.Note, bold: true);
        name.Wraps = false;
        return Build(name, PictureSize, SignSize, Height, isPressable: true, static (view, texts) =>
        {
            var line = Kit.Row(12, view, texts.Growing());
            ((RectTransform)line.Transform).Stretch(10, 8, 12, 8);
            return line;
        });
    });

    /// <summary>Where there is room for a good look, but none for more: a large picture, and below it who that is.</summary>
    public static Template<CharacterListItem> Card { get; } = new("CharacterCard", static () =>
    {
        var name = Kit.Text("", bold: true, alignment: Anchor.MiddleCenter);
        name.Object.Tall(CardNameHeight);
        return Build(name, Width - 2 * CardMargin, CardSignSize, CardHeight, isPressable: false, static (view, texts) =>
        {
            var card = Kit.Column(8, view, texts);
            card.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.UpperCenter;
            ((RectTransform)card.Transform).Stretch(CardMargin, CardMargin, CardMargin, CardMargin);
            return card;
        });
    });

    /// <param name="arrange">Gets the picture and the texts.</param>
    static CharacterListItem Build(
        Label name, float pictureSize, float signSize, float height, bool isPressable, Func<SceneObject, SceneObject, SceneObject> arrange)
    {
        (Image place, Image portrait, Image mastery, Image type) = (Picture(), Picture(), Picture(), Picture());
        var level = Kit.Note("", Palette.Cream);
        var title = Kit.Note("", Palette.Light);
        var family = Kit.Note("");
        name.Shrinks = true;
        level.Wraps = false;
        foreach (var line in new[] { title, family }) (line.Wraps, line.Shrinks) = (false, true);
        var familyRow = Kit.Row(6, type.Object.Sized(TypeSize, TypeSize), family);
        var item = new CharacterListItem
        {
            EnvironmentImage = new TWImage { Image = place }, CharacterImage = new TWImage { Image = portrait },
            MasteryImage = new TWImage { Image = mastery }, NameLabel = name,
            JobTitleLabel = title, LevelLabel = level,
            EnemyTypeGroup = familyRow, EnemyTypeIcon = new TWImage { Image = type }, EnemyTypeText = family,
        };
        place.Object.Add(new AspectFitter { Mode = AspectMode.EnvelopeParent, Ratio = Constants.DungeonBackgroundAspectRatio });
        var view = new SceneObject("Picture", new RectTransform())
        {
            new SceneObject("Inside",
                new RectTransform().Stretch()) { new ClipMask(), Kit.Stretched(place).Object, Kit.Stretched(portrait, 4).Object },
            mastery.Object.Within(new Vector2(1 - signSize / pictureSize, 0), new Vector2(1, signSize / pictureSize)),
        }.Sized(pictureSize, pictureSize);
        var rank = Kit.Row(8, level, item.JobTitleLabel);
        foreach (var row in new[] { rank, familyRow }) row.GetComponent<HorizontalGroup>()!.ChildAlignment = name.Alignment;
        var texts = Kit.Column(0, name, rank, familyRow);
        var body = isPressable
            ? Kit.Pressable("Character", new VyrnButton { Clicked = item.ButtonOnSelected }, "row", arrange(view, texts))
            : new SceneObject("Character", new RectTransform()) { Kit.Ornament("row"), arrange(view, texts) };
        ((RectTransform)body.Transform).SizeDelta = new Vector2(Width, height);
        foreach (var part in new Component[] { item, item.EnvironmentImage, item.CharacterImage, item.MasteryImage, item.EnemyTypeIcon })
            body.Add(part);
        return item;
    }

    static Image Picture()
    {
        var picture = new Image { KeepsAspect = true, RaycastTarget = false };
        _ = new SceneObject("Image", new RectTransform()) { picture };
        return picture;
    }
}
