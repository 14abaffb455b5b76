using Ostrevan.Client.Tests.Presentation.Input;
using Tabletop;
using RenderSpace = Ostrevan.Client.ClientConstants.RenderSpace;

namespace Ostrevan.Client.Tests.Core;

public sealed class GameManagerTests : IDisposable
{
    readonly DeviceBench bench = new();
    readonly IPlatform platformBefore = GameServices.Platform;
    readonly Browser browser = new();
    readonly GameManager manager = Create();

    public GameManagerTests() => GameServices.Platform = browser;

    static GameManager Create() => SceneObject.Create("GameManager").AddComponent<GameManager>();

    public void Dispose()
    {
        manager.Object.Destroy();
        GameServices.Platform = platformBefore;
        GameServices.Links = new NoLinks();
        bench.Dispose();
    }

    [Fact]
    public void ASecondManagerLeavesEverythingToTheFirst()
    {
        var lua = GameManager.LuaManager;
        var second = Create();
        bench.Frames(1);

        Assert.False(second.Exists());
        Assert.Same(manager, GameManager.Inst);
        Assert.Same(lua, GameManager.LuaManager);
    }

    [Fact]
    public void ScriptsGetTheGemsThatPlayersSee()
    {
        var lua = GameManager.LuaManager!;
        var script = lua.LoadLuaScript(lua.GetMasterVM(), "return {read = function(gem) return gem.GemLevel end}", "read");
        Assert.Equal(0, LuaManager.CallLuaFunction(lua.GetMasterVM(), script, "read", new PuzzleGem()).ToRoundedInt());
    }

    [Fact]
    public void UsersOfACamerasPictureHearOfItsChanges()
    {
        var heard = new List<(RenderSpace, Texture?)>();
        void Hear(RenderSpace space, Texture? texture) => heard.Add((space, texture));
        GameManager.OnRenderSpaceImageChanged += Hear;
        var picture = new Texture(4, 4);

        GameManager.SetRenderTextureForRenderSpace(RenderSpace.World, picture);
        Assert.Same(picture, GameManager.GetRenderTexture(RenderSpace.World));
        GameManager.SetRenderTextureForRenderSpace(RenderSpace.World, null);
        GameManager.OnRenderSpaceImageChanged -= Hear;

        Assert.Equal([(RenderSpace.World, picture), (RenderSpace.World, null)], heard);
        Assert.StartsWith("World", Assert.Throws<InvalidOperationException>(() => GameManager.GetRenderTexture(RenderSpace.World)).Message);
    }

    [Fact]
    public void AKeyHoldsOneComponent()
    {
        var image = new Image();
        var label = new Label();
        var both = new SceneObject("Both", new RectTransform()) { image, label }.Awaken();

        Assert.Same(image, GameManager.GetCachedComponent<Image>(both));
        Assert.Null(GameManager.GetCachedComponent<Label>(both));
        Assert.Same(image, GameManager.GetCachedComponent<Image>(both));
        GameManager.RemoveCachedComponent(both);
        Assert.Same(label, GameManager.GetCachedComponent<Label>(both));
        both.Destroy();
        Assert.Null(GameManager.GetCachedComponent<Label>(both));
    }

    [Theory]
    [InlineData("https://www.example.org/?lang=&platform=", false, true, "https://www.example.org/?lang=enUS&platform=PC")]
    [InlineData("https://www.example.org/lang=", false, true, "https://www.example.org/lang=")]
    [InlineData("https://www.example.org/", false, false, null)]
    [InlineData("https://www.example.org/", true, true, null)]
    [InlineData("file:///etc/passwd", true, true, null)]
    public void LinksOpenOnceThePlayerAgrees(string link, bool isSecure, bool agrees, string? opened)
    {
        GameManager.OpenLink(link, secureURL: isSecure);
        bench.Frames();
        var dialog = Assert.IsType<MessageDialog>(MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu);
        if (agrees) dialog.OnButtonConfirm();
        else dialog.OnButtonCancel();
        bench.Frames();
        Assert.Equal(opened, browser.Opened);
    }

    [Fact]
    public void WhoeverHasNoBrowserCanCopyTheAddress()
    {
        const string link = "https://www.example.org/";
        browser.IsThere = false;
        GameManager.OpenLink(link);
        bench.Frames();
        Assert.IsType<MessageDialog>(MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu).OnButtonConfirm();
        bench.Frames();
        var page = Assert.IsType<WebViewMenu>(MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu);
        Assert.Equal((link, "[NO_BROWSER]".Localize()), (page.UrlText.Text, page.StatusText.Text));

        page.OnOpenLinkOnExternalBrowser();
        bench.Frames();
        Assert.True(page.Exists());
        browser.IsThere = true;
        page.OnOpenLinkOnExternalBrowser();
        bench.Frames();
        Assert.Equal((link, false), (browser.Opened, page.Exists()));
    }

    [Fact]
    public void HelpWithTheConnectionIsThereBeforeTheGameHasLoaded()
    {
        var variables = GameVariables.Inst;
        MessageDialog.ShowError("No connection.", layoutData: new MessageDialog.LayoutData { ShowRetryHelp = true });
        bench.Frames();
        variables?.Dispose();
        try
        {
            Assert.IsType<MessageDialog>(MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu).OnButtonRetryHelp();
        }
        finally
        {
            variables?.Initialise();
        }
        bench.Frames();
        Assert.IsType<ReadingMenu>(MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu);
        Assert.Null(browser.Opened);
    }

    [Fact]
    public void PagesOfTheGamesOwnDomainsAreSecure()
    {
        var own = GameVariables.GetValidDomainURLs()[0];
        Assert.True(WebLinks.IsAllowed($"https://{own.ToUpperInvariant()}/news"));
        Assert.False(WebLinks.IsAllowed($"https://{own}.example.org/news"));
        Assert.False(WebLinks.IsAllowed($"ftp://{own}/news"));
    }

    [Fact]
    public void AChangeOfViewIsCutShort()
    {
        var from = new VirtualCamera { Priority = 1 };
        var to = new VirtualCamera { Priority = 0 };
        var blender = new CameraBlender { BlendSeconds = 60 };
        var camera = new SceneObject("BaseCamera") { new Camera(), blender, new ReferenceHandle() }.Awaken();
        var start = new SceneObject("From") { from }.Awaken();
        var end = new SceneObject("To") { to }.Awaken();
        end.Transform.Position = new System.Numerics.Vector3(0, 0, 9);
        bench.Frames(2);
        to.Priority = 2;

        var task = GameManager.SkipActiveBaseCameraTransition(1);
        bench.Frames(6);

        Assert.False(task.IsRunning);
        Assert.Equal(end.Transform.Position, camera.Transform.Position);
        foreach (var root in new[] { camera, start, end }) root.Destroy();
    }

    sealed class Browser : PlainPlatform
    {
        public string? Opened { get; private set; }
        public bool IsThere { get; set; } = true;

        public override bool OpenUrl(string url)
        {
            if (IsThere) Opened = url;
            return IsThere;
        }
    }
}
