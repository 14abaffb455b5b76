using System.Numerics;

namespace Tabletop.Tests.Effects;

public sealed class ParticleTests : IDisposable
{
    readonly Bench bench = new();

    public void Dispose() => bench.Dispose();

    static ParticleSystem Burst(int count, Action<ParticleSystem>? change = null)
    {
        var system = new ParticleSystem { Duration = 0.2f, Bursts = [new(0, count)], StartLifetime = 0.5f, StartSpeed = 0 };
        change?.Invoke(system);
        return system;
    }

    [Fact]
    public void AnEffectSwitchesItselfOffOnceTheLastParticleOfAllItsSystemsIsGone()
    {
        var root = new SceneObject("Effect")
        {
            Burst(3, system => system.WhenOver = ParticlesOver.Deactivate),
            new SceneObject("Slow") { Burst(2, system => system.StartLifetime = 1.05f) },
        }.Awaken();
        bench.Frames();
        var system = root.GetComponent<ParticleSystem>()!;
        Assert.Equal((3, true, true), (system.ParticleCount, system.IsAlive(), system.IsAlive(withChildren: false)));
        bench.Frames(6);
        Assert.Equal((0, true), (system.ParticleCount, root.ActiveSelf));
        bench.Frames(6);
        Assert.False(root.ActiveSelf);

        root.SetActive(true);
        bench.Frames();
        Assert.Equal(3, system.ParticleCount);
    }

    [Fact]
    public void StoppingClearsOrLetsRunOutAndIsToldOnce()
    {
        var told = new Hearer();
        var system = Burst(0, system => (system.Loops, system.Rate, system.StartLifetime) = (true, 100, 0.25f));
        new SceneObject("Effect") { system, told }.Awaken();
        bench.Frames(10);
        Assert.True(system.IsEmitting && system.ParticleCount > 10);

        system.Stop();
        bench.Frames();
        Assert.Equal((false, true, 0), (system.IsEmitting, system.IsAlive(), told.Count));
        bench.Frames(3);
        Assert.Equal((false, 1), (system.IsAlive(), told.Count));

        system.Play();
        bench.Frames(2);
        system.Stop(behaviour: ParticleStop.Clear);
        Assert.Equal((0, false), (system.ParticleCount, system.IsAlive()));
    }

    [Fact]
    public void EmissionCanBeSwitchedWithoutEndingTheEffect()
    {
        var system = Burst(0, system => (system.Loops, system.Rate, system.Emission) = (true, 50, false));
        new SceneObject("Effect") { system }.Awaken();
        bench.Frames(5);
        Assert.Equal((0, true), (system.ParticleCount, system.IsAlive()));
        system.Emission = true;
        bench.Frames(2);
        Assert.InRange(system.ParticleCount, 8, 11);
    }

    [Theory]
    [InlineData(ParticleSpace.Local, 5)]
    [InlineData(ParticleSpace.World, 0)]
    public void ParticlesFollowTheirObjectOrStayBehind(ParticleSpace space, float x)
    {
        var system = Burst(1, system => system.Space = space);
        var camera = new Camera();
        new SceneObject("Camera", new Transform { LocalPosition = new Vector3(0, 0, -20) }) { camera }.Awaken();
        var effect = new SceneObject("Effect") { system, new ParticleRenderer() }.Awaken();
        bench.Frames();
        effect.Transform.Position = new Vector3(5, 0, 0);
        bench.Frames(delta: 0.01f);
        Assert.Equal(x, bench.Engine.Picture.Worlds[0].Meshes.Single().Mesh.Bounds.Center.X, 0.001f);
    }

    [Fact]
    public void AnEffectCanBeginAsIfItHadRunForLong()
    {
        var system = Burst(0, system =>
            (system.Loops, system.Rate, system.StartLifetime, system.StartSpeed, system.Shape) = (true, 10, 2, 1, ParticleShape.Cone(0)));
        new SceneObject("Effect") { system }.Awaken();
        system.Simulate(30);
        Assert.InRange(system.ParticleCount, 18, 21);
        Assert.Contains(Enumerable.Range(0, system.ParticleCount), i => system.See(i).Position.Y > 1.8f);
    }

    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(0.5f, 0.5f, 2)]
    [InlineData(1, 0, 2)]
    public void ColoursComeAsOneAsARangeOrFromGradients(float time, float red, int mode)
    {
        var fading = new ColorGradient((0, Color.White), (1, Color.Black));
        var color = new ParticleColor((ParticleColorMode)mode, Color.Black, Color.White, fading, fading);
        Assert.Equal(red, color.At(mode == 2 ? 0 : time, 1 - time).R);
    }

    [Fact]
    public void OnTheInterfaceParticlesStandAtTheirPlaceInTheOrderAndFadeWithTheirGroup()
    {
        new SceneObject("Canvas", new RectTransform())
        {
            new Canvas(), new CanvasGroup { Alpha = 0.5f },
            new SceneObject("Under", new RectTransform()) { new Image { Color = Palette.Ice } },
            new SceneObject("Effect", new RectTransform())
            {
                Burst(1, system => (system.StartSize, system.StartColor) = (20, Palette.Fire)), new ParticleGraphic(),
            },
            new SceneObject("Over", new RectTransform()) { new Image { Color = Palette.Poison } },
        }.Awaken();
        bench.Frames();
        var colors = bench.Engine.Picture.Interface.Vertices.ToArray().Chunk(4).Select(quad => quad[0].Rgba);
        Assert.Equal(new[] { Palette.Ice, Palette.Fire, Palette.Poison }.Select(color => color.WithAlpha(0.5f).ToRgba()), colors);
    }

    sealed class Hearer : Component, IParticlesStopped
    {
        public int Count { get; private set; }
        public void OnParticlesStopped() => Count++;
    }
}
