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
        new InitData("https://example.com/guide?lang=", "[GUIDE_HEADER]", "[OPENING_HELP_GUIDE_WEB_LINK]", secure: false);

    /// <summary>Over everything if a dialog has asked for it.</summary>
    public static void Open(InitData page) => MenuSystem.BeginPushChildMenu(
        MessageDialog.ShowingDialog ? MessageDialog.DEFAULT_MENU_SYSTEM : MenuSystem.LayerType.Popup, Address, page);

    /// <summary>Opens a page in the player's browser. Without one, they can still copy where it leads.</summary>
    /// <param name="secure">Only pages of the game's own domains open.</param>
    /// <param name="isComplete">Nothing in the address waits for language and platform.</param>
    public static void Follow(string url, bool secure, bool isComplete = false)
    {
        var page = new InitData(url, "[WARNING_HEADER]", NoBrowser, secure, isComplete);
        if (!TryFollow(page)) Open(page);
    }

    static bool TryFollow(InitData page) =>
        page.Secure ? WebLinks.OpenSecure(page.URL, page.IsComplete) : WebLinks.Open(page.URL, page.IsComplete);

    public override void LoadData(MenuData? menuData)
    {
        page = menuData!.As<InitData>();
        UrlText.Text = page.IsComplete ? page.URL : WebLinks.ProcessURL(page.URL);
        title.SetLocalizedText(page.Title);
        StatusText.SetLocalizedText(page.About);
        base.LoadData(menuData);
    }

    public void OnOpenLinkOnExternalBrowser()
    {
        if (TryFollow(page)) CloseMenu();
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
    /// <param name="isComplete">Nothing in the address waits for language and platform.</param>
    public sealed class InitData(string url, string title, string about, bool secure, bool isComplete = false) : MenuData
    {
        public string URL { get; } = url;
        public string Title { get; } = title;
        public string About { get; } = about;
        public bool Secure { get; } = secure;
        public bool IsComplete { get; } = isComplete;
    }
}
