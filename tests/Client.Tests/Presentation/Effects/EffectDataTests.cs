using System.Numerics;
using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Effects;

public sealed class EffectDataTests : IDisposable
{
    static readonly Dictionary<string, SOEffectData> nodes = [];

    readonly AssetBench bench = new();
    readonly Caster caster;

    public EffectDataTests()
    {
        nodes.Clear();
        bench.Engine.Assets.Provide<SOEffectData>(new Nodes());
        foreach (var name in (string[])["Spark", "Flame"])
            bench.Engine.Templates.Register(name, () => new SceneObject(name) { new EffectObject { MaxPoolSize = 20 }, new Body() });
        caster = SceneObject.Create("Caster").AddComponent(new Caster());
    }

    public void Dispose() => bench.Dispose();

    sealed class Nodes : IAssetSource
    {
        public bool Exists(string address) => nodes.ContainsKey(address);
        public EngineObject Create(string address) => nodes[address];
    }

    static SOSpawnEffectData Spawn(string template) => new() { Prefab = template, SpawnAsChild = true };

    string[] Seen => [.. caster.Active.Select(effect => effect.Name)];

    T Load<T>(T effect) where T : DataAsset
    {
        effect.LoadAssetsAsync();
        bench.Frames(6);
        Assert.False(effect.IsLoading);
        return effect;
    }

    void Play(SOEffectData effect) => Load(effect).ApplyEffect(caster, "Cast", 0);

    [Fact]
    public void AGroupPlaysInOrderWhatThereIs()
    {
        (nodes["One"], nodes["Two"]) = (Spawn("Flame"), Spawn("Spark"));
        Play(new SOEffectDataGroup { Effects = ["One", "Missing", "Two"] });
        Assert.Equal(["Flame", "Spark"], Seen);
        Assert.Empty(bench.Errors);
    }

    [Fact]
    public void WhoeverStillHoldsAnEffectKeepsAllOfIt()
    {
        nodes["Shared"] = Spawn("Flame");
        var mine = Load(new SOEffectDataGroup { Effects = ["Shared"] });
        var yours = Load(new SOEffectDataGroup { Effects = ["Shared"] });
        mine.ReleaseAssets();
        mine.ApplyEffect(caster, "", 0);
        Assert.Empty(Seen);
        yours.ApplyEffect(caster, "", 0);
        Assert.Equal(["Flame"], Seen);
        Load(mine).ApplyEffect(caster, "", 0);
        Assert.Equal(["Flame", "Flame"], Seen);
    }

    [Theory]
    [InlineData(0, "Flame")]
    [InlineData(2, "Spark")]
    [InlineData(5, null)]
    public void MoreChargesPlayAnotherEffect(int charges, string? seen)
    {
        (nodes["One"], nodes["Two"]) = (Spawn("Flame"), Spawn("Spark"));
        caster.ChargesUsed = charges;
        Play(new SOSwitchEffectSpellCharges { OneChargeEffect = "One", TwoChargeEffect = "Two" });
        Assert.Equal(seen == null ? [] : [seen], Seen);
    }

    [Fact]
    public void WhatWasKeptAtTheTimeIsTakenAway()
    {
        var spawn = Spawn("Flame");
        spawn.ShouldKeepReference = true;
        spawn.ReferenceId = "Aura";
        Play(spawn);
        Load(new SORemoveEffectByIdData { ReferenceId = "Aura", Delay = 1, RemovalBehaviour = SORemoveEffectByIdData.RemoveType.Pooled })
            .ApplyEffect(caster, "", 0);
        Play(spawn);
        var first = caster.Active[0];
        var second = caster.Active[1];
        bench.Frames(6);
        Assert.Equal((false, true), (first.ActiveSelf, second.ActiveSelf));
        Assert.Equal([second], caster.Active);
    }

    [Fact]
    public void ADelayedEffectComesLaterOrNotAtAll()
    {
        nodes["Later"] = Spawn("Flame");
        var delay = Load(new SODelayEffectData { Delay = 0.3f, Effect = "Later" });
        delay.ApplyEffect(caster, "", 0);
        Assert.Empty(Seen);
        bench.Frames(4);
        Assert.Equal(["Flame"], Seen);
        delay.ApplyEffect(caster, "", 0);
        delay.ReleaseAssets();
        bench.Frames(5);
        Assert.Single(Seen);
    }

    [Theory]
    [InlineData(WeaponGroupType.Sword, 2, new[] { "Flame", "Flame" })]
    [InlineData(WeaponGroupType.Bow, 1, new[] { "Spark" })]
    public void EachWeaponPlaysWhatFitsIt(WeaponGroupType group, int weapons, string[] seen)
    {
        (nodes["Blade"], nodes["Other"]) = (Spawn("Flame"), Spawn("Spark"));
        for (var i = 0; i < weapons; i++)
            caster.Weapons.Add(SceneObject.Create("Weapon").AddComponent(new WeaponAnimationData { WeaponGroup = group }));
        Play(new SOWeaponTypeEffectData
        {
            FallbackEffect = "Other", Data = [new() { Effect = "Blade", AnimationGroups = WeaponGroupFlag.Sword | WeaponGroupFlag.Pole }],
        });
        Assert.Equal(seen, Seen);
    }

    [Fact]
    public void ProjectilesFlyWhereTheirOwnerLooks()
    {
        var hand = SceneObject.Create("Hand", caster.Transform);
        caster.Weapons.Add(SceneObject.Create("Weapon", hand.Transform).AddComponent(new WeaponAnimationData()));
        Play(new SOSpawnProjectileEffectData { Prefab = "Spark", AttachmentOnFirstPrefab = "Flame" });
        Assert.InRange(Seen.Count(name => name == "Spark"), 3, 9);
        Assert.Single(Seen, name => name == "Flame");
        Assert.Equal(new Vector3(0, 0, -10), caster.Active[0].GetComponent<Body>()!.Velocity);
    }

    /// <summary>The figure stands at 0.5 s of its movement, the event at 1.5 s; the effect lasts 2 s, of which 0.5 s may follow.</summary>
    [Theory]
    [InlineData(1, 1.5f)]
    [InlineData(2, 3)]
    public void AnEffectOverTheBoardEndsWithThePhaseOfTheSpell(float pace, float expected)
    {
        Animator Moving(float length, params ClipEvent[] events) => new()
        {
            Controller = new AnimatorController("Moves", [new AnimatorLayer("Base", [new("Move", "Move")], [])],
                [new AnimationClip("Move", length, false, new Dictionary<string, PoseKey[]>(), events)]),
        };
        bench.Engine.Templates.Register("Wave", () => new SceneObject("Wave", new RectTransform()) { Moving(2), new EffectObject() });
        var figure = Moving(3, new ClipEvent(1.5f, "SpellCastEvent"));
        var owner = SceneObject.Create("Owner").AddComponent(new Caster { Animator = figure });
        owner.Object.AddComponent(figure);
        _ = new SceneObject("Board", owner.Board).Awaken();
        var wave = Load(new SOSpawnBoardAnimEffectData
        {
            Prefab = "Wave", SpawnAsChild = true, EndEvent = SOSpawnBoardAnimEffectData.EventType.SpellCast, BufferTime = 0.5f,
        });
        figure.Play("Move", normalizedTime: 0.5f / 3);
        figure.Speed = pace;
        wave.ApplyEffect(owner, "", 0);
        var effect = owner.Active.Single();
        Assert.Equal(expected, effect.GetComponent<Animator>()!.Speed, 0.01f);
        Assert.Equal((owner.Board, Vector2.One), (effect.Transform.Parent, ((RectTransform)effect.Transform).AnchorMax));
    }

    [Fact]
    public void ATableIsReleasedByItsLastFigure()
    {
        nodes["Dust"] = Spawn("Flame");
        var table = Load(new SOAnimationEffectData { EventData = [new() { EventName = "Land", Effect = "Dust" }] });
        Load(table).ReleaseAssets();
        table.ApplyEffects("Land", caster);
        table.ReleaseAssets();
        table.ApplyEffects("Land", caster);
        Assert.Single(Seen);
    }
}
