using System.Numerics;

namespace Ostrevan.Client.Tools.Gallery;

/// <summary>Things that glow and change their paint, a helper that turns to dust, bolts that burst where they hit, and a piece of a map
/// that is there while somebody looks.</summary>
sealed class SurfacesPage : VyrnBehaviour
{
    const string Island = "GalleryIsland";
    const float Apart = 0.85f;

    static readonly Template burst = new("BoltBurst", static () => Kit.Impact(Magic.Ice)), bolt = new("Bolt", static () =>
    {
        var comet = Kit.Comet(Magic.Ice);
        comet.Add(new Body { Radius = 0.25f, LayerMask = 1 << Diorama.FigureLayer, Velocity = new Vector3(7, 0, 0) });
        comet.Add(new SpellCollide { SpellHit = burst });
        return comet;
    });

    readonly SpellEffectScale rain = new()
    {
        ParticleSystems = [new ParticleSystem
        {
            Duration = 1.5f, Rate = 60, StartLifetime = 0.8f, StartSpeed = 30, StartSize = (10, 26), StartColor = Magic.Ice.Bright,
            PlaysOnAwake = false, Shape = ParticleShape.Circle(1),
        }],
    };

    readonly SkullEyesGlow eyes = new() { EyeColor = Magic.Fire.Bright };
    readonly MaterialPropertyBlockElement paint = new()
    {
        Property = new() { Name = "_FresCol", Type = CustomMaterialProperty.ValueType.Color, ValueColor = Magic.Poison.Bright },
    };
    DioramaView view = null!;
    KeepAspectRatio frame = null!;
    MinionAnimationData goose = null!;
    ParticleEffectsObject dust = null!;

    public static SceneObject Build()
    {
        var page = new SurfacesPage();
        var drops = page.rain.ParticleSystems[0];
        return new SceneObject("Surfaces", new RectTransform())
        {
            page,
            new SceneObject("Rain", new RectTransform().Stretch())
            {
                drops, page.rain, new ParticleGraphic { Sprite = Kit.Effect("soft"), Glows = true },
            },
            new SceneObject("Row", new RectTransform { SizeDelta = new Vector2(0, 76) })
            {
                new HorizontalGroup { Spacing = 14, FillsAcross = false, ChildAlignment = Anchor.MiddleCenter },
                Kit.Button("Eyes", () => page.eyes.EyeColor = page.eyes.EyeColor == Color.Black ? Magic.Fire.Bright : Color.Black),
                Kit.Button("Paint", () => page.paint.Enabled ^= true), Kit.Button("Dust", page.Crumble),
                Kit.Button("Bolt", () => ObjectPoolController.Instantiate(bolt, new Vector3(-2, 1.5f, 0), Quaternion.Identity)),
                Kit.Button("Rain", page.Rain), Kit.Button("Frame", page.Reframe),
            }.AtBottom(0),
        };
    }

    protected override void OnCreated()
    {
        view = DioramaView.Open(this, 3.4f);
        view.Diorama.AddGroupView(5.4f);
        frame = new KeepAspectRatio { Camera = view.Diorama.Camera, TargetAspect = new Vector2(16, 9) };
        view.Diorama.Add(new SceneObject("Frame") { frame }, Vector3.Zero);
        view.Diorama.Add(new SceneObject("SecondLamp")
        {
            new Light { Color = Magic.Fire.Bright, Range = 6 },
            new ShadowToggleUtility { EnableShadowsIn = ShadowToggleUtility.GeneralArea.AnchorMenu },
        }, new Vector3(0, 3, -2));
        PaintLanterns();
        PlaceGoose();
        PlaceIsland();
    }

    protected override void OnDestroyed()
    {
        view.Object.Destroy();
        ObjectPoolController.DestroyPool([bolt, burst]);
        base.OnDestroyed();
    }

    /// <summary>Each in its own way.</summary>
    void PaintLanterns()
    {
        Place(0, renderer => renderer.Object.Add(new AttackGemGlow { SkullMesh = renderer, SkullGlowColor = Magic.Light.Bright }));
        Place(1, renderer => renderer.Object.Add(eyes));
        Place(2, renderer =>
        {
            renderer.Object.Add(paint);
            renderer.Object.Add(new MaterialPropertyBlockController { Renderers = [renderer], Values = [paint] });
        });
        Place(3, static renderer => renderer.Object.Add(new QualityLevelMaterial
        {
            MeshRenderer = renderer, LowQualityThreshold = 0.4f, HighQualityMaterial = new("Brass", new Surface(Palette.Brass)),
            LowQualityMaterial = new("Wood", new Surface(Palette.Quiet)),
        }));
        Place(4, static renderer => renderer.Object.Add(new QualityLevelShaderFeatures { EmissiveEnabledBelowThreshold = false }));
    }

    void Place(int index, Action<Renderer> dress)
    {
        if (Engine.Figures.Find("Scenery/lamp")?.Instantiate() is not { } lantern) return;
        lantern.Transform.LocalScale = new Vector3(0.25f);
        view.Diorama.Add(lantern, new Vector3((index - 2) * Apart, 0, -0.6f));
        if (lantern.GetComponentInChildren<Renderer>() is { } renderer) dress(renderer);
    }

    void PlaceGoose()
    {
        var figure = Engine.Figures.Find("Figures/TollGoose")!.Instantiate();
        figure.Transform.LocalScale = new Vector3(0.5f);
        var dissolve = new DissolveObject();
        var ended = new OnParticleStopEvent();
        goose = new MinionAnimationData { MinionDissolveObject = dissolve };
        ended.OnStopped = () => goose.BeginDissolveEffect(0, 1);
        var cloud = new ParticleSystem
        {
            Duration = 1.5f, Rate = 30, StartLifetime = 1, StartSpeed = (0.2f, 0.8f), StartSize = (0.05f, 0.2f), StartColor = Palette.Quiet,
            PlaysOnAwake = false,
        };
        var smoke = Kit.Particles("Dust", cloud, Kit.EffectMaterial("soft"));
        smoke.Add(ended);
        dust = new ParticleEffectsObject { DissolveParticles = [cloud] };
        foreach (var part in (Component[])[dissolve, goose, dust]) figure.Add(part);
        smoke.Transform.SetParent(figure.Transform, keepWorldPlacement: false);
        view.Diorama.Add(figure, new Vector3(0, 0, -2.2f));
    }

    /// <summary>The marker stands on the table; what it marks is a scene of its own.</summary>
    void PlaceIsland()
    {
        if (!Engine.Scenes.Exists(Island)) Engine.Scenes.Register(new SceneFile("Scenes/" + Island, BuildIsland));
        var sweeper = new Body { Radius = 0.5f };
        view.Diorama.Add(new SceneObject("Sweeper") { sweeper, new WorldMapPieceTracker { Sweeper = sweeper } }, new Vector3(0, 0, 40));
        if (Engine.Figures.Find("Scenery/moth")?.Instantiate() is not { } sign) return;
        view.Diorama.Add(sign, new Vector3(0, 2.6f, 1));
        var place = sign.GetComponentInChildren<Renderer>()!.Object;
        var piece = new WorldMapPiece { SceneNameIsObjectName = false, SceneName = Island };
        var locator = new SingleBattleLocatorReferenceHandle { TileFilebase = Island };
        foreach (var part in (Component[])[piece, new MapMarker(), locator, new Sight()]) place.Add(part);
        WorldMapPieceTracker.RegisterPiece(piece);
    }

    static IEnumerable<SceneObject> BuildIsland()
    {
        var house = Engine.Figures.Find("Scenery/lamp")!.Build();
        house.Transform.LocalPosition = new Vector3(0, 0, 2.4f);
        yield return house;
    }

    void Crumble()
    {
        goose.BeginDeathDissolve();
        dust.PlayDissolveParticles();
    }

    void Rain()
    {
        rain.ApplyModifiers(new SOSpellEffectData());
        rain.ParticleSystems[0].Play();
    }

    void Reframe() => frame.TargetAspect = frame.TargetAspect.X > frame.TargetAspect.Y ? new Vector2(1, 1) : new Vector2(16, 9);
}
