namespace Ostrevan.Client;

public sealed partial class CharacterListItem
{
    public const float Width = 230, Height = 120;
    const float PortraitSize = 64;

    public static Template<CharacterListItem> Template { get; } = new("CharacterListItem", () =>
    {
        var portrait = Kit.Icon("SA_MenuIcons[battle]", PortraitSize);
        var item = new CharacterListItem
        {
            CharacterImage = new TWImage { Image = portrait }, NameLabel = Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter),
            JobTitleLabel = Kit.Note("", Palette.Light), LevelLabel = Kit.Note(""),
        };
        (item.JobTitleLabel.Alignment, item.LevelLabel.Alignment) = (Anchor.MiddleCenter, Anchor.MiddleCenter);
        new SceneObject("Character", new RectTransform())
        {
            new Image { Sprite = Kit.Sprite("SA_CommonComponents[panel]"), Mode = ImageMode.Sliced },
            new HorizontalGroup { FillsAcross = false, Padding = new Padding(14, 8), Spacing = 8, ChildAlignment = Anchor.MiddleCenter },
            item, item.CharacterImage, portrait.Object, Kit.Column(0, item.NameLabel, item.JobTitleLabel, item.LevelLabel).Growing(),
        };
        return item;
    });
}
