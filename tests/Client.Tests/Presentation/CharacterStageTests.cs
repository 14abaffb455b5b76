using System.Numerics;
using Ostrevan.Client.Tests.Server;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation;

public sealed class CharacterStageTests(ServerContentFixture fixture)
{
    /// <summary>Also when the window is turned while somebody stands there.</summary>
    [Theory]
    [InlineData("Paladin_Female")]
    [InlineData("TuskTheLoud")]
    public async Task EverybodyFitsIntoThePicture(string fileBase)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        Engine.Current.Sculptor.IsAtWork = true;
        var stage = CharacterStage.Create(scene: null);
        var character = DataManager<CharacterData>.Inst!.AllData!.First(character => character.FileBase == fileBase).Id;
        var load = Engine.Current.Tasks.Start(stage.LoadAsync(character, -1, -1, -1, -1, mirror: false), under: stage.Object);
        game.Step(() => !load.IsRunning && !Engine.Current.Sculptor.IsBusy, fileBase);
        foreach (var (width, height) in new[] { (800, 600), (500, 900) })
        {
            stage.Camera.Target = new Texture(width, height);
            var seen = Engine.Current.Clock.Frame + 3;
            game.Step(() => Engine.Current.Clock.Frame >= seen);
            var parts = stage.Object.GetComponentsInChildren<MeshRenderer>()
                .Select(part => stage.Camera.BoxToViewport(part.Bounds)).ToArray();
            // Boxes reach a little further than what is in them.
            Assert.InRange(parts.Max(part => part.Top), 0.6f, 1.03f);
            Assert.InRange(parts.Min(part => part.X), -0.03f, 0.3f);
            Assert.InRange(parts.Max(part => part.Right), 0.7f, 1.03f);
        }
        stage.Object.Destroy();
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task AModelSaysFromWhichSideItIsSeen()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var tusk = DataManager<CharacterData>.Inst!.AllData!.First(character => character.FileBase == "TuskTheLoud").Id;
        var stage = CharacterStage.Create(scene: null);
        var load = Engine.Current.Tasks.Start(stage.LoadAsync(tusk, -1, -1, -1, -1, mirror: false), under: stage.Object);
        game.Step(() => !load.IsRunning);
        var model = stage.CharacterAnimator!.Object;
        model.GetComponent<CharacterModelData>()!.CharacterPreviewCameraRotationOffset += new Vector3(0, 30, 0);
        stage.Turn = 10;
        Assert.Equal(40, model.Transform.LocalAngles.Y, 0.01f);
    }

    [Fact]
    public async Task EveryKindOfPreviewShowsItsCharacter()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var hero = game.EnterHub().GetActiveHero()!;
        // The hub brings a preview of its own.
        var settled = Engine.Current.Clock.Frame + 60;
        game.Step(() => Engine.Current.Clock.Frame >= settled);
        var before = CountCameras();
        foreach (var type in Enum.GetValues<PreviewCameraType>())
        {
            var display = new CharacterPreviewDisplay { PreviewType = type };
            var ready = 0;
            var shown = 0;
            new SceneObject("Preview") { display }.Awaken();
            for (var i = 0; i < 2; i++) display.BeginInit(() => ready++);
            display.BeginLoadCharacterPreview(null, hero.CharacterId, CharacterPreviewDisplay.AddressOf(hero), () => shown++);
            game.Step(() => !display.IsLoadingCharacter, $"{type}");
            display.EnableCameraMovement(true);
            Assert.Equal((type, 1, 1, true), (type, ready, shown, display.ModelVisible));
            Assert.Equal((type, before + 1), (type, CountCameras()));
            Assert.NotNull(display.CharacterCamera!.LookAt);
            display.Object.Destroy();
            game.Step(() => CountCameras() == before, "the stage to go too");
        }
        Assert.Empty(game.Errors);

        static int CountCameras() =>
            Engine.Current.Scenes.Roots.Sum(static root => root.GetComponentsInChildren<VirtualCamera>(includeInactive: true).Count);
    }

    /// <summary>Whatever shines elsewhere, however foggy it is there, and however many stand side by side.</summary>
    [Fact]
    public async Task EveryStageIsLitByItsOwnLampAlone()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        new SceneObject("Noon") { new Light { Intensity = 5 } }.Awaken();
        Engine.Current.World.Atmosphere.FogEnd = 60;
        CharacterStage[] stages = [.. Enumerable.Range(0, 3).Select(_ => CharacterStage.Create(scene: null))];
        foreach (var stage in stages) stage.Camera.Target = new Texture(60, 80);
        var seen = Engine.Current.Clock.Frame + 3;
        game.Step(() => Engine.Current.Clock.Frame >= seen);
        foreach (var stage in stages)
        {
            var picture = Engine.Current.Picture.Worlds.Single(picture => picture.Target == stage.Camera.Target);
            Assert.InRange(Assert.Single(picture.Lights, light => light.Range == 0).Intensity, 0.5f, 1);
            Assert.Equal(float.MaxValue, picture.FogEnd);
        }
    }
}
