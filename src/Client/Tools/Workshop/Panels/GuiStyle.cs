namespace Ostrevan.EditorModule;

/// <summary>How a part of a panel looks.</summary>
/// <param name="Size">Of the letters; of a space its own.</param>
/// <param name="Body">A piece of the common look that lies behind it; empty for none.</param>
/// <param name="SpaceAfter">Up to the next part.</param>
public sealed record GuiStyle(float Size, string Body = "", Padding Padding = default, float SpaceAfter = 0, bool Bold = false)
{
    static readonly GuiStyle mini = new(FontSizes.Note, "button", new Padding(16, 8));

    static readonly Dictionary<string, GuiStyle> skin = new()
    {
        ["plain"] = new(FontSizes.Note),
        ["label"] = new(FontSizes.Note),
        ["heading"] = new(FontSizes.Body, Bold: true),
        ["box"] = new(FontSizes.Note, "field", new Padding(18, 12)),
        ["button"] = new(FontSizes.Body, "button", new Padding(24, 14), SpaceAfter: 8, Bold: true),
        ["miniButton"] = mini with { SpaceAfter = 8 },
        ["miniButtonLeft"] = mini,
        ["miniButtonMid"] = mini,
        ["miniButtonRight"] = mini with { SpaceAfter = 8 },
    };

    public static GuiStyle Plain => Find("plain");
    public static GuiStyle Label => Find("label");
    public static GuiStyle Heading => Find("heading");
    public static GuiStyle Box => Find("box");
    public static GuiStyle Button => Find("button");

    public static GuiStyle Find(string name) => skin[name];
}
