namespace Ostrevan.Client;

/// <summary>A page to read that comes with the game: help, manners, what players agree on.</summary>
public sealed class ReadingMenu : VyrnMenu
{
    const float Width = 1060, Height = 640;

    /// <summary>Title and text, by the end of the address.</summary>
    static readonly Dictionary<string, (string Title, string Text)> pages = new()
    {
        ["Keys"] = ("[HELP_KEYS]", "[READ_KEYS]"),
        ["Account"] = ("[HELP_ACCOUNT]", "[READ_ACCOUNT]"),
        ["Technical"] = ("[HELP_TECHNICAL]", "[READ_TECHNICAL]"),
        ["Connection"] = ("[HELP_CONNECTION]", "[READ_CONNECTION]"),
        ["Purchases"] = ("[HELP_PURCHASES]", "[READ_PURCHASES]"),
        ["Missing"] = ("[HELP_MISSING]", "[READ_MISSING]"),
        ["Manners"] = ("[SUPPORT_GUIDELINES]", "[READ_MANNERS]"),
        ["Agreement"] = ("[END_USER_LICENSE_AGREEMENT]", "[READ_AGREEMENT]"),
    };

    public static void Register(TemplateSource templates)
    {
        foreach (var (name, (title, text)) in pages)
            templates.Register(AssetAddressConstants.Menu_Reading + name, () => Build(title, text));
    }

    /// <summary>The text alone, for screens that have room for it. None when the link leads elsewhere.</summary>
    public static SceneObject? FindText(string link) =>
        link.StartsWith(AssetAddressConstants.Menu_Reading, StringComparison.Ordinal)
            && pages.TryGetValue(link[AssetAddressConstants.Menu_Reading.Length..], out var page) ? Write(page.Text) : null;

    static SceneObject Build(string title, string text) =>
        Kit.Popup(title, new ReadingMenu(), Width, Kit.Scroll(Write(text)).Object.Tall(Height));

    static SceneObject Write(string text) => Kit.Parchment(Kit.Text(text, color: Palette.Ink));
}
