using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Effects;

public sealed class EffectObjectTests : IDisposable
{
    readonly AssetBench bench = new();

    public void Dispose()
    {
        TimeManager.ResetTimeScale();
        bench.Dispose();
    }

    static ParticleSystem Burst(float lifetime) =>
        new() { Duration = 0.1f, Bursts = [new(0, 3)], StartLifetime = lifetime, PlaysOnAwake = false };

    /// <summary>Taken away early, it must live its whole next life.</summary>
    [Fact]
    public void AnEffectGoesHomeWhenItsParticlesHaveGone()
    {
        var template = new Template("Burst", static () =>
        {
            var system = Burst(1);
            return new SceneObject("Burst") { system, new EffectObject { Effects = [system] } };
        });
        var effect = ObjectPoolController.Instantiate(template).GetComponent<EffectObject>()!;
        effect.Play();
        bench.Frames(8);
        effect.Release();
        Assert.Same(effect.Object, ObjectPoolController.Instantiate(template));
        effect.Play();
        bench.Frames(8);
        Assert.True(effect.Object.ActiveSelf);
        bench.Frames(5);
        Assert.False(effect.Object.ActiveSelf);
    }

    /// <summary>The second one comes from a pool that is full.</summary>
    [Fact]
    public void EveryEffectPlaysAndEnds()
    {
        var template = new Template("Burst", static () =>
        {
            var system = Burst(0.5f);
            return new SceneObject("Burst") { system, new EffectObject { Effects = [system], MaxPoolSize = 1 } };
        });
        var effects = new[] { ObjectPoolController.Instantiate(template), ObjectPoolController.Instantiate(template) };
        foreach (var effect in effects) effect.GetComponent<EffectObject>()!.Play();
        bench.Frames(3);
        Assert.All(effects, effect => Assert.True(effect.GetComponentsInChildren<ParticleSystem>().Single().IsAlive()));
        bench.Frames(7);
        Assert.Equal((false, false), (effects[0].ActiveSelf, effects[1].Exists()));
    }

    [Fact]
    public void AStoppedEffectWaitsForItsParticlesOnly()
    {
        var system = Burst(0.5f);
        var endless = new Animator();
        var effect = new EffectObject { AutoReturnToPool = false, Effects = [system], EffectAnimator = endless };
        new SceneObject("Aura") { system, endless, effect }.Awaken();
        effect.Play();
        bench.Frames(2);
        effect.StopAndThenReturnToPool();
        Assert.True(effect.Exists());
        bench.Frames(8);
        Assert.False(effect.Exists());
    }

    [Fact]
    public void AnEffectWithoutALifeGoesAfterItWasHandedOut()
    {
        var template = new Template("Nothing", static () => new SceneObject("Nothing") { new PoolableObject(), new ObjectLifeTime() });
        for (var round = 1; round <= 2; round++)
        {
            var effect = ObjectPoolController.Instantiate(template);
            Assert.True(effect.ActiveSelf);
            bench.Frames(3);
            Assert.False(effect.ActiveSelf);
        }
    }

    [Fact]
    public void AStatusEffectFadesAsLongAsItsLongestPart()
    {
        var system = new ParticleSystem { Duration = 2 };
        var below = new ParticleSystem { Duration = 3.5f };
        var status = new StatusEffectObject { ParticleSystems = [system] };
        new SceneObject("Status") { status, new SceneObject("Flames") { system, new SceneObject("Smoke") { below } } }.Awaken();
        status.Destroy(status);
        bench.Frames(33);
        Assert.True(status.Exists());
        bench.Frames(4);
        Assert.False(status.Exists());
    }

    [Theory]
    [InlineData(ParticleColorMode.Gradient, true, ParticleColorMode.Color)]
    [InlineData(ParticleColorMode.Gradient, false, ParticleColorMode.Gradient)]
    [InlineData(ParticleColorMode.TwoColors, false, ParticleColorMode.TwoColors)]
    public void ParticlesTakeAColorAndKeepTheirAlpha(ParticleColorMode mode, bool canUpdateMode, ParticleColorMode expected)
    {
        var system = new ParticleSystem { StartColor = new ParticleColor(mode, Color.White.WithAlpha(0.25f), Color.White.WithAlpha(0.5f)) };
        SetParticleSystemColour.ApplyColor([system], Palette.Fire, keepUniqueAlphaValues: true, canUpdateMode: canUpdateMode);
        Assert.Equal(expected, system.StartColor.Mode);
        if (expected != ParticleColorMode.Gradient)
            Assert.Equal((Palette.Fire.WithAlpha(0.25f), Palette.Fire.WithAlpha(0.5f)), (system.StartColor.Min, system.StartColor.Max));
    }

    [Fact]
    public void ADissolvingFigureTakesItsWeaponAlong()
    {
        var body = new MeshRenderer();
        var weapon = new MeshRenderer();
        var dissolve = new DissolveObject();
        new SceneObject("Figure") { body, dissolve }.Awaken();
        dissolve.AddObjectToDissolve(new SceneObject("Weapon") { weapon }.Awaken());
        Assert.False(dissolve.TryBeginDissolve(0, 1, out _));
        Assert.True(dissolve.TryBeginDissolve(1, 1, out var first));
        bench.Frames(5);
        Assert.Equal(0.5f, dissolve.DisplayValue, 0.01f);
        Assert.False(dissolve.TryBeginDissolve(0, 1, out var running));
        Assert.Equal(first, running);
        bench.Frames(6);
        var shield = new MeshRenderer();
        dissolve.AddObjectToDissolve(new SceneObject("Shield") { shield }.Awaken());
        Assert.Equal([1, 1, 1],
            new[] { body, weapon, shield }.Select(part => part.Properties!.Get("_AdvancedDissolveCutoutStandardClip")!.Value.R));
    }

    [Fact]
    public void AHitStopHoldsTheTimeAndGivesItBack()
    {
        var stop = new HitStop { Duration = 0.5f, EaseType = Ease.Linear };
        var blow = new SceneObject("Blow") { stop }.Awaken();
        Assert.Equal(0.5f, TimeManager.effectTimeScale, 0.01f);
        bench.Frames(3);
        Assert.Equal(0.8f, TimeManager.effectTimeScale, 0.01f);
        blow.Destroy();
        bench.Frames();
        Assert.Equal(1, TimeManager.effectTimeScale);
    }

    [Fact]
    public void DevelopersAloneSetThePaceWhileTheGameMayNot()
    {
        TimeManager.timeScale = 4;
        TimeManager.debugTimeScale = 0.5f;
        TimeManager.applyTimeScale = false;
        Assert.Equal(0.5f, bench.Engine.Clock.Scale);
        TimeManager.applyTimeScale = true;
        Assert.Equal(2, bench.Engine.Clock.Scale);
        TimeManager.debugTimeScale = 1;
    }
}
