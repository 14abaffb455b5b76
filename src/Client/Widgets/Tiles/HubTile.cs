namespace Ostrevan.Client;

/// <summary>A button with a painted picture. In a wide window it also tells what lies behind it.</summary>
public sealed class HubTile : VyrnBehaviour
{
    public const float WideHeight = 118, NarrowHeight = 172;

    public required VyrnButton Button { get; init; }
    public required HorizontalGroup Wide { get; init; }
    public required VerticalGroup Narrow { get; init; }
    public required Image Picture { get; init; }
    public required Label Name { get; init; }
    /// <summary>Where there is room for it.</summary>
    public required SceneObject About { get; init; }

    public static HubTile Create(string icon, string name, SceneObject about, Action onClick)
    {
        // Below the beginning of the name, like a single text.
        if (about.GetComponent<HorizontalGroup>() is { } parts) parts.ChildAlignment = Anchor.MiddleLeft;
        var label = Kit.Text(name, FontSizes.Heading, bold: true);
        var button = (VyrnButton)Kit.Tile(icon, label, about, onClick);
        var content = button.Transform.GetChildWithName("Content")!.Object;
        var narrow = new VerticalGroup
        {
            FillsAcross = false, Padding = new Padding(8, 8, 16, 12), Spacing = 4, ChildAlignment = Anchor.MiddleCenter,
        };
        content.Add(narrow);
        var tile = new HubTile
        {
            Button = button, Wide = content.GetComponent<HorizontalGroup>()!, Narrow = narrow, Name = label, About = about,
            Picture = content.Transform.GetChildWithName<Image>("Image")!,
        };
        button.Object.Add(tile);
        tile.SetNarrow(false);
        return tile;
    }

    public void SetNarrow(bool isNarrow)
    {
        Wide.Enabled = !isNarrow;
        Narrow.Enabled = isNarrow;
        About.SetActive(!isNarrow);
        (Name.FontSize, Name.Alignment) = isNarrow ? (FontSizes.Body, Anchor.MiddleCenter) : (FontSizes.Heading, Anchor.MiddleLeft);
        // A second line would take the room of what stands below.
        Name.Wraps = isNarrow;
        // The line that it stands in chooses the width.
        var wishes = Button.Object.Sized(height: isNarrow ? NarrowHeight : WideHeight).GetComponent<LayoutElement>()!;
        wishes.MinWidth = 0;
        wishes.PreferredWidth = 0;
        wishes.FlexibleWidth = 1;
    }
}
