namespace Ostrevan.Client;

public sealed partial class CharacterSummaryHeader
{
    public const float Height = 128;
    const float PortraitSize = 104, IconSize = 34;

    public static CharacterSummaryHeader Create()
    {
        var background = new Image { Mode = ImageMode.Sliced, RaycastTarget = false };
        var portrait = new Image { KeepsAspect = true, RaycastTarget = false };
        var name = Kit.Text("", FontSizes.Heading, bold: true);
        var profession = Kit.Text("");
        var level = Kit.Text("", bold: true);
        var score = Kit.Text("", FontSizes.Heading, Palette.Brass, bold: true);
        foreach (var label in new[] { name, profession, level, score }) label.Wraps = false;
        name.Shrinks = true;
        profession.Shrinks = true;
        var facts = Kit.Row(16, level, profession);
        facts.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var header = new CharacterSummaryHeader
        {
            HeroBackgroundImage = new TWImage { Image = background },
            HeroPortraitImage = new TWImage { Image = portrait }, PortraitFrame = PortraitFrame.Create(portrait, PortraitSize),
            HeroNameLabel = name,
            HeroClassLabel = profession, HeroLevelLabel = level, GearScoreLabel = score,
            GearScoreGroup = Kit.Row(8, Kit.Icon("SA_MenuIcons[shield]", IconSize), score),
        };
        var line = Kit.Row(20, header.PortraitFrame.Object, Kit.Column(4, name, facts).Growing(), header.GearScoreGroup);
        ((RectTransform)line.Transform).Stretch(18, 10, 24, 10);
        _ = new SceneObject("Summary", new RectTransform())
        {
            header, header.HeroBackgroundImage, header.HeroPortraitImage, Kit.Stretched(background).Object, line,
        }.Tall(Height);
        return header;
    }
}
