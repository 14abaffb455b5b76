using Ostrevan;

namespace Tabletop.Tests;

public sealed class RestingSceneTests
{
    [Fact]
    public void AScreenOnWhichNothingMovesAllocatesNothing()
    {
        var engine = new Engine(content: Content.Find());
        new SceneObject("canvas", new RectTransform())
        {
            new Canvas(), new VerticalGroup(),
            Kit.Panel(Kit.Heading("Resting"), Kit.Button("Mend"), Kit.CheckBox("Hints"), Kit.Slider(0.5f),
                Kit.ProgressBar(0.5f, text: "86 / 120")),
        }.Awaken();
        AssertAllocatesNothing(engine);
    }

    [Fact]
    public void ATableOnWhichFiguresBreatheAndACandleBurnsAllocatesNothing()
    {
        var engine = new Engine(content: Content.Find());
        var figure = engine.Figures.Find("Figures/Knight")!.Instantiate();
        figure.Add(new Animator { Controller = engine.Assets.Hold<AnimatorController>("AC_Battle_Heroes") });
        figure.Add(new BoxCollider());
        figure.Add(new Body { Radius = 1 });
        _ = Kit.Particles("Flame", new ParticleSystem { Loops = true, Rate = 20 }, Kit.EffectMaterial("flame")).Awaken();
        new SceneObject("Camera") { new Camera(), new CameraBlender() }.Awaken();
        new SceneObject("View")
        {
            new VirtualCamera { Follow = figure.Transform, LookAt = figure.Transform, Body = new FollowBody(), Aim = new CameraAim() },
        }.Awaken();
        new SceneObject("Trail") { new Trail(), new TrailRenderer() }.Awaken();
        AssertAllocatesNothing(engine);
        Assert.True(engine.Picture.Worlds[0].Meshes.Count > 10);
    }

    static void AssertAllocatesNothing(Engine engine)
    {
        Frames();
        Assert.Equal(0, Garbage.Of(Frames));

        void Frames()
        {
            for (var i = 0; i < 200; i++) engine.Frame(1 / 60f);
        }
    }
}
