using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class CharacterListItem
{
    public const float Width = 300, Height = 116;
    const float PictureSize = 96, SignSize = 40, TypeSize = 26;

    public static Template<CharacterListItem> Template { get; } = new("CharacterListItem", () =>
    {
        CharacterListItem? item = null;
        var button = new VyrnButton { Clicked = () => item!.ButtonOnSelected() };
        (Image place, Image portrait, Image mastery, Image type) = (Picture(), Picture(), Picture(), Picture());
        (Label name, Label level, Label family) = (Kit.Text("", FontSizes.Note, bold: true), Kit.Note("", Palette.Cream), Kit.Note(""));
        foreach (var label in new[] { name, family }) (label.Wraps, label.Shrinks) = (false, true);
        var familyRow = Kit.Row(6, type.Object.Sized(TypeSize, TypeSize), family.Object.Growing());
        item = new CharacterListItem
        {
            EnvironmentImage = new TWImage { Image = place }, CharacterImage = new TWImage { Image = portrait },
            MasteryImage = new TWImage { Image = mastery }, NameLabel = name,
            JobTitleLabel = Kit.Note("", Palette.Light), LevelLabel = level,
            EnemyTypeGroup = familyRow, EnemyTypeIcon = new TWImage { Image = type }, EnemyTypeText = family,
        };
        place.Object.Add(new AspectFitter { Mode = AspectMode.EnvelopeParent, Ratio = Constants.DungeonBackgroundAspectRatio });
        var view = new SceneObject("Picture", new RectTransform())
        {
            new SceneObject("Inside",
                new RectTransform().Stretch()) { new ClipMask(), Kit.Stretched(place).Object, Kit.Stretched(portrait, 4).Object },
            mastery.Object.Within(new Vector2(1 - SignSize / PictureSize, 0), new Vector2(1, SignSize / PictureSize)),
        }.Sized(PictureSize, PictureSize);
        var rank = Kit.Row(8, level, item.JobTitleLabel);
        foreach (var row in new[] { rank, familyRow }) row.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var texts = Kit.Column(0, name, rank, familyRow).Growing();
        var line = Kit.Row(12, view, texts);
        ((RectTransform)line.Transform).Stretch(10, 8, 12, 8);
        var body = Kit.Pressable("Character", button, "row", line);
        ((RectTransform)body.Transform).SizeDelta = new Vector2(Width, Height);
        foreach (var part in new Component[] { item, item.EnvironmentImage, item.CharacterImage, item.MasteryImage, item.EnemyTypeIcon })
            body.Add(part);
        return item;
    });

    static Image Picture()
    {
        var picture = new Image { KeepsAspect = true, RaycastTarget = false };
        _ = new SceneObject("Image", new RectTransform()) { picture };
        return picture;
    }
}
