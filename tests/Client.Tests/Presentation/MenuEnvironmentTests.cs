using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation;

public sealed class MenuEnvironmentTests(ServerContentFixture fixture) : IDisposable
{
    readonly MenuBench bench = new(SampleAccounts.CreateMember(fixture.Content));
    readonly List<string?> activated = [];

    IEnumerable<string> Loaded =>
        bench.Engine.Scenes.All.Select(scene => scene.Name).Where(name => name.StartsWith("SCN_ENV", StringComparison.Ordinal));

    public void Dispose()
    {
        MenuEnvironmentController.Inst?.Object.Destroy();
        bench.Dispose();
    }

    [Fact]
    public void AMenuEntersWhenItsPlaceIsThereAndTheNextOneKeepsIt()
    {
        var menu = bench.Push(new Visitor(3), frames: 1);
        Assert.True(menu.IsEnterBusy());
        bench.Frames();
        Assert.False(menu.InputBlocked);
        Assert.Equal("SCN_ENV_0003", bench.Engine.Scenes.Active.Name);
        var scene = bench.Engine.Scenes.Active;

        bench.Push(new Visitor(3));
        Assert.Same(scene, bench.Engine.Scenes.Active);
        bench.Push(new Visitor(4));
        Assert.Equal(["SCN_ENV_0004"], Loaded);
    }

    [Fact]
    public void TalksAreHeldWhereTheMenuStands()
    {
        var talks = ConversationManager.Inst!;
        Push(new Visitor(3));
        var mist = bench.Engine.Scenes.Active.Roots.SelectMany(root => root.GetComponentsInChildren<FogQualitySelector>());
        Assert.True(Assert.Single(mist).ForceLowQuality);
        var next = Push(new Visitor(4));
        Assert.Equal(4, talks.FindEnvironment());
        next.CloseMenu();
        bench.Frames(30);
        Assert.Equal((false, 3), (next.Exists(), talks.FindEnvironment()));
        bench.Primary.BeginPopAllMenus();
        bench.Frames(30);
        Assert.Equal(-1, talks.CachedEnvironmentId);

        // Where the menus are does not go with a place.
        Visitor Push(Visitor menu)
        {
            bench.Push(menu, frames: 0).Transform.SetParent(bench.Primary.Transform);
            bench.Frames();
            return menu;
        }
    }

    [Fact]
    public void APlaceThatComesTooLateIsNeverShown()
    {
        MenuEnvironmentController.RegisterOnCurrentLoadedSceneActivatedEvent(activated.Add);
        MenuEnvironmentController.LoadScene(1);
        bench.Frames(1);
        MenuEnvironmentController.LoadScene(2);
        bench.Frames();
        Assert.Equal(["SCN_ENV_0002"], Loaded);
        Assert.Equal(["SCN_ENV_0002"], activated);

        MenuEnvironmentController.RegisterOnCurrentLoadedSceneActivatedEvent(activated.Add);
        Assert.Equal(2, activated.Count);
    }

    [Fact]
    public void WhoeverWantsPlainPlacesSeesThoseThatThereAre()
    {
        bench.Engine.Scenes.Register(new SceneFile("Scenes/SCN_ENV_0001_LQ", static () => []));
        AssertLoaded(1, "SCN_ENV_0001");
        UserPreferences.Settings.LowQualityScenesEnabled = true;
        AssertLoaded(1, "SCN_ENV_0001_LQ");
        AssertLoaded(2, "SCN_ENV_0002");

        void AssertLoaded(int place, string scene)
        {
            MenuEnvironmentController.LoadScene(place);
            bench.Frames();
            Assert.Equal([scene], Loaded);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void APlaceThatIsLeftAndWantedAgainComesOnce(int framesBetween)
    {
        MenuEnvironmentController.LoadScene(1);
        bench.Frames(framesBetween);
        MenuEnvironmentController.LoadScene(2);
        MenuEnvironmentController.LoadScene(1);
        bench.Frames();
        Assert.Equal(["SCN_ENV_0001"], Loaded);
        Assert.False(MenuEnvironmentController.GetIsLoadingScene());
    }

    [Fact]
    public void AFigureOutlivesThePlaceThatItWasShownIn()
    {
        MenuEnvironmentController.LoadScene(1);
        bench.Frames();
        var loader = ConversationCharacterLoader.Create();
        loader.Object.Transform.SetParent(bench.Primary.Transform, keepWorldPlacement: false);
        loader.BeginSetCharacter(characterId: 1, weapon: null);
        MenuEnvironmentController.LoadScene(2);
        bench.Frames(60);
        Assert.True(loader.CharacterRender.Exists());
        Assert.False(loader.IsLoadingCharacter);
    }

    /// <summary>As when the game starts: its clay is still worked while the player goes on.</summary>
    [Fact]
    public void APortraitIsTakenAlsoWhenThePlaceHasGoneMeanwhile()
    {
        MenuEnvironmentController.LoadScene(1);
        bench.Frames();
        bench.Engine.Sculptor.IsAtWork = true;
        var image = new Image();
        var portrait = new TWImage { Image = image };
        new SceneObject("Portrait", new RectTransform()) { image, portrait }.Transform.SetParent(bench.Primary.Transform);
        portrait.SetImageAddress("CP/CandleDuchess");
        while (!portrait.IsImageOverriden()) bench.Frames(1);
        Assert.True(bench.Engine.Sculptor.IsBusy);
        MenuEnvironmentController.LoadScene(2);

        var isTaken = false;
        for (var rest = 30; rest > 0 && !isTaken; rest -= bench.Engine.Sculptor.IsBusy ? 0 : 1)
        {
            Thread.Sleep(1);
            bench.Frames(1);
            isTaken = bench.Engine.Picture.Worlds.Exists(picture => picture.Target == image.OverrideSprite!.GetTexture(1));
        }
        Assert.True(isTaken);
    }

    [Fact]
    public void AfterARestartThePlaceIsLoadedAgain()
    {
        MenuEnvironmentController.LoadScene(5);
        bench.Frames();
        bench.Engine.Scenes.Register(new SceneFile("Scenes/Fresh", () => []));
        bench.Engine.Scenes.Load("Fresh");
        bench.Frames(2);
        Assert.Empty(Loaded);

        MenuEnvironmentController.LoadScene(5);
        bench.Frames();
        Assert.Equal(["SCN_ENV_0005"], Loaded);
        Assert.False(MenuEnvironmentController.GetIsLoadingScene());
    }

    [Fact]
    public void MenusDoNotWaitForAPlaceThatDoesNotExist()
    {
        MenuEnvironmentController.RegisterOnCurrentLoadedSceneActivatedEvent(activated.Add);
        var menu = bench.Push(new Visitor(999));
        Assert.False(menu.InputBlocked);
        Assert.Equal([null], activated);
    }

    [Fact]
    public void EveryPlaceHasSceneryAndRoomForTheHero()
    {
        var id = 0;
        for (; ClientAssetManager.Inst.DoesAssetExist<Scene>(AssetAddressUtility.EnvironmentScene(id)); id++)
        {
            MenuEnvironmentController.LoadScene(id);
            bench.Frames(4);
            Assert.NotNull(ReferenceHandle.Get(ClientConstants.LocatorUi_HeroPreview));
            Assert.NotNull(ReferenceHandle.Get<VirtualCamera>(ClientConstants.VirtualCamera_DefaultMenu));
            var root = Assert.Single(bench.Engine.Scenes.Active.Roots);
            Assert.True(root.GetComponentsInChildren<MeshRenderer>().Count() > 50, $"{id}");
        }
        Assert.Equal(Places.Count, id);
    }

    sealed class Visitor(int place) : EnvironmentMenu
    {
        public override int GetEnvironmentId() => place;
    }
}
