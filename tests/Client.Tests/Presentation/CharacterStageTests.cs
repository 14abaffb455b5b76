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

    /// <summary>Whatever shines elsewhere, and however many stand side by side.</summary>
    [Fact]
    public async Task EveryStageIsLitByItsOwnLampAlone()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        new SceneObject("Noon") { new Light { Intensity = 5 } }.Awaken();
        CharacterStage[] stages = [.. Enumerable.Range(0, 3).Select(_ => CharacterStage.Create(scene: null))];
        foreach (var stage in stages) stage.Camera.Target = new Texture(60, 80);
        var seen = Engine.Current.Clock.Frame + 3;
        game.Step(() => Engine.Current.Clock.Frame >= seen);
        foreach (var stage in stages)
        {
            var lights = Engine.Current.Picture.Worlds.Single(picture => picture.Target == stage.Camera.Target).Lights;
            Assert.InRange(Assert.Single(lights, light => light.Range == 0).Intensity, 0.5f, 1);
        }
    }
}
