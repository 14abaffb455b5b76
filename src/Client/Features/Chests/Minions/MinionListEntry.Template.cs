namespace Ostrevan.Client;

public sealed partial class MinionListEntry
{
    public const float Width = 270, Height = 172;

    public static readonly Template<MinionListEntry> Template = new("PF_MinionListEntry", () =>
    {
        var tile = MetroTile.Create(width: Width, height: Height);
        // A second line would lie below the level.
        tile.TitleText!.Wraps = false;
        var chance = Kit.Text("", FontSizes.Note, bold: true);
        var key = new Image { KeepsAspect = true, RaycastTarget = false };
        chance.Look = new TextLook(Outline: 4, OutlineColor: Palette.Night);
        var entry = new MinionListEntry { Tile = tile, BonusKeyChanceLabel = chance, BonusKeyImage = new TWImage { Image = key } };
        tile.Button!.Clicked = entry.ButtonOnMinionSelected;
        var body = tile.Object;
        body.Add(new SceneObject("Bonus", new RectTransform())
        {
            new HorizontalGroup { FillsAcross = false, ChildAlignment = Anchor.MiddleRight },
            new SceneObject("Key", new RectTransform()) { key }.Sized(28, 28), chance.Object,
        }.Within(new(0.45f, 0.06f), new(0.95f, 0.24f)));
        body.Add(entry);
        body.Add(entry.BonusKeyImage);
        return entry;
    });
}
