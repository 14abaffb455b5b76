namespace Ostrevan.Client;

/// <summary>A web page, as the game shows one on a desktop: where it leads, and the way there through the player's own browser.</summary>
public sealed class WebViewMenu : VyrnMenu
{
    const string Address = "PF_Menu_WebView";
    const float Width = 860;
    const string NoBrowser = "[NO_BROWSER]";

    InitData page = null!;

    readonly Label title = Kit.Heading("");

    public Label UrlText { get; } = Kit.Text("", color: Palette.Light, alignment: Anchor.MiddleCenter);
    public Label StatusText { get; } = Kit.Note("");

    [Template(Address)]
    static SceneObject Build()
    {
        var menu = new WebViewMenu();
        menu.StatusText.Alignment = Anchor.MiddleCenter;
        return Kit.Popup(
            menu.title, menu, Width, menu.StatusText, Kit.Inset(menu.UrlText),
            Kit.Row(Kit.Button("[COPY_LINK]", menu.CopyLink), Kit.CallToAction("[OPEN_IN_BROWSER]", menu.OnOpenLinkOnExternalBrowser)));
    }

    [Sample]
    static MenuData Sample() =>
        new InitData("https://example.com/guide?lang=", "[HELP_GUIDE]", "[OPENING_HELP_GUIDE_WEB_LINK]", secure: false);

    /// <summary>Over everything if a dialog has asked for it.</summary>
    public static void Open(InitData page) => MenuSystem.BeginPushChildMenu(
        MessageDialog.ShowingDialog ? MessageDialog.DEFAULT_MENU_SYSTEM : MenuSystem.LayerType.Popup, Address, page);

    /// <summary>Opens a page in the player's browser. Without one, they can still copy where it leads.</summary>
    /// <param name="secure">Only pages of the game's own domains open.</param>
    public static void Follow(string url, bool secure)
    {
        if (!TryFollow(url, secure)) Open(new InitData(url, "[WARNING_HEADER]", NoBrowser, secure));
    }

    static bool TryFollow(string url, bool secure) => secure ? WebLinks.OpenSecure(url) : WebLinks.Open(url);

    public override void LoadData(MenuData? menuData)
    {
        page = menuData!.As<InitData>();
        UrlText.Text = WebLinks.ProcessURL(page.URL);
        title.SetLocalizedText(page.Title);
        StatusText.SetLocalizedText(page.About);
        base.LoadData(menuData);
    }

    public void OnOpenLinkOnExternalBrowser()
    {
        if (TryFollow(page.URL, page.Secure)) CloseMenu();
        else StatusText.SetLocalizedText(NoBrowser);
    }

    void CopyLink()
    {
        Engine.Host.Clipboard = UrlText.Text;
        StatusText.SetLocalizedText("[COPIED!]");
    }

    /// <param name="title">A key.</param>
    /// <param name="about">A key.</param>
    /// <param name="secure">Only pages of the game's own domains open.</param>
    public sealed class InitData(string url, string title, string about, bool secure) : MenuData
    {
        public string URL { get; } = url;
        public string Title { get; } = title;
        public string About { get; } = about;
        public bool Secure { get; } = secure;
    }
}
