using System.Numerics;

namespace Ostrevan.Client;

/// <summary>What is seen behind the title: the lamp on the table, those who stand in its light, and those who wait at the edge.
/// </summary>
sealed class LampTable : Component
{
    const float Distance = 17, Height = 8.6f, Width = 12.6f, NarrowWidth = 8.4f, Brightness = 2, EyeHeight = 5.2f, Tilt = 10.5f;
    const int Heroes = 4;

    static readonly (string Figure, Vector3 Place, Vector3 Narrow, float Turn)[] cast =
    [
        ("Knight", new(-2.7f, 0, 0.4f), new(-2.5f, 0, 0.2f), -14),
        ("Witch", new(2.7f, 0, 0.5f), new(2.5f, 0, 0.3f), 16),
        ("Berserker", new(5.2f, 0, 1.3f), new(1.5f, 0, 4.4f), 26),
        ("Necromancer", new(-5.1f, 0, 1.5f), new(-1.6f, 0, 4.4f), -24),
        ("TuskTheLoud", new(-8.3f, 0, 5.6f), new(-4.6f, 0, 7), -34),
        ("LampEater", new(8.4f, 0, 5.6f), new(4.6f, 0, 7), 34),
    ];

    static readonly Color darkness = new(0.1f, 0.075f, 0.14f);

    readonly VirtualCamera view = new() { Priority = 100 };
    readonly Light flame = new() { Color = new Color(1, 0.66f, 0.3f), Range = 15, Intensity = Brightness, IsSet = true };
    readonly List<Animator> figures = [];
    float brightness = Brightness;

    public static LampTable Build()
    {
        var table = new LampTable();
        new SceneObject("LampTable")
        {
            table, new SceneObject("View", new Transform { LocalPosition = new Vector3(0, EyeHeight, -Distance), LocalAngles = new Vector3(Tilt, 0, 0) }) { table.view },
            new SceneObject("Moon", new Transform { LocalAngles = new Vector3(50, 24, 0) })
            {
                new Light { Color = new Color(0.5f, 0.46f, 0.6f), Shadows = ShadowKind.Soft },
            },
        }.Awaken();
        return table;
    }

    protected override void OnCreated()
    {
        // The lamp does not reach far.
        SetSight(Distance + 1.5f, 2.1f * Distance);
        foreach (var scenery in (string[])["table", "clearing", "pieces", "lamp"]) Place("Scenery/" + scenery).Object.BelongsToSet();
        LightLamp();
        foreach (var phase in (float[])[0, 11.7f, 40.2f]) Place("Scenery/moth").Object.Add(new Moth { Phase = phase });
        foreach (var (name, _, _, turn) in cast) AddFigure(name, turn);
    }

    protected override void OnDestroyed() => SetSight(float.MaxValue, float.MaxValue);

    protected override void OnUpdate()
    {
        var time = (float)Engine.Clock.Time;
        flame.Intensity = brightness + 0.12f * MathF.Sin(time * 9) + 0.1f * MathF.Sin(time * 15.7f);
        Fit(Engine.Screen.Width / (float)Engine.Screen.Height);
    }

    /// <summary>The light flares up, and those who stand in it are glad.</summary>
    public void Welcome()
    {
        AudioManager.PostEvent("Title_LampFlare");
        Engine.Tweens.Start(Object, Brightness, 1.7f * Brightness, 0.5f, value => brightness = value, new TweenOptions(Ease.CubicOut));
        foreach (var figure in figures.Take(Heroes))
        {
            figure.SetBool("Victory", true);
            figure.CrossFade("Victory", 0.1f);
        }
    }

    void AddFigure(string name, float turn)
    {
        var figure = Place("Figures/" + name);
        figure.LocalAngles = new Vector3(0, turn, 0);
        var animator = figure.Object.AddComponent(new Animator { Controller = Engine.Assets.Hold<AnimatorController>("AC_Menu_Heroes") });
        animator.SetBool("MenuIdle", true);
        animator.Play("MenuIdle", normalizedTime: figures.Count * 0.37f % 1);
        figures.Add(animator);
    }

    void SetSight(float clear, float none)
    {
        var air = Engine.World.Atmosphere;
        (air.FogStart, air.FogEnd, air.FogColor, air.Mist) = (clear, none, darkness, darkness);
    }

    Transform Place(string address) => Engine.Figures.Find(address)!.Instantiate(Transform).Transform;

    /// <summary>On an upright window they stand closer, in two rows.</summary>
    void Fit(float aspect)
    {
        var narrow = Math.Clamp((1.6f - aspect) / 0.9f, 0, 1);
        for (var i = 0; i < figures.Count; i++) figures[i].Transform.LocalPosition = Vector3.Lerp(cast[i].Place, cast[i].Narrow, narrow);
        var half = MathF.Max(Height, float.Lerp(Width, NarrowWidth, narrow) / aspect) / 2;
        view.Lens = new Lens(2 * MathF.Atan(half / Distance) * 180 / MathF.PI);
    }

    // The lamp's flame, its glow, and the dust in its light.

    static readonly Vector3 wick = new(0, 2.3f, 0);

    void LightLamp()
    {
        Put(new SceneObject("Light") { flame }, new Vector3(0, 2.9f, -2.8f));
        Put(Kit.Particles("Flame", new ParticleSystem
        {
            Loops = true, Prewarms = true, Rate = 18, StartLifetime = (0.4f, 0.6f), StartSpeed = (0.3f, 0.7f), StartSize = (0.5f, 0.7f),
            StartRotation = (-6, 6), Shape = ParticleShape.Cone(5, 0.03f), StartColor = new Color(1, 0.7f, 0.32f, 0.5f),
            SizeOverLifetime = new((0, 0.6f), (0.3f, 1), (1, 0.3f)),
            ColorOverLifetime = new ColorGradient((0, Color.White.WithAlpha(0.3f)), (0.3f, Color.White), (1, new Color(1, 0.35f, 0.2f, 0))),
        }, Kit.EffectMaterial("flame")), wick);
        Put(Kit.Particles("Halo", new ParticleSystem
        {
            Loops = true, Prewarms = true, Duration = 3, Rate = 2, StartLifetime = 3, StartSpeed = 0, StartSize = (6, 9),
            StartColor = new Color(1, 0.6f, 0.26f, 0.16f), ColorOverLifetime = Breathing,
        }, Kit.EffectMaterial("soft")), wick + new Vector3(0, 0.3f, 0.4f));
        Put(Kit.Particles("Dust", new ParticleSystem
        {
            Loops = true, Prewarms = true, Duration = 9, Rate = 7, StartLifetime = (6, 9), StartSpeed = (0.02f, 0.12f),
            StartSize = (0.03f, 0.08f), Shape = ParticleShape.Ball(5.5f), StartColor = new Color(1, 0.8f, 0.5f, 0.7f),
            Velocity = new Vector3(0.05f, 0.08f, 0), ColorOverLifetime = Breathing,
        }, Kit.EffectMaterial("soft")), wick);

        void Put(SceneObject part, Vector3 place)
        {
            part.Transform.LocalPosition = place;
            part.Transform.SetParent(Transform, keepWorldPlacement: false);
        }
    }

    static ColorGradient Breathing => new((0, Color.White.WithAlpha(0)), (0.5f, Color.White), (1, Color.White.WithAlpha(0)));
}
