using System.Numerics;
using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

/// <summary>What is seen behind the title: the lamp on the table, those who stand in its light, and those who wait at the edge.
/// </summary>
sealed class LampTable : Component
{
    const float Distance = 17, Height = 8.6f, Width = 12.6f, NarrowWidth = 8.4f, Brightness = 2, EyeHeight = 5.2f, Tilt = 10.5f;
    const int Heroes = 4;
    const string Figures = "Figures/";

    static readonly (string Figure, Vector3 Place, Vector3 Narrow, float Turn)[] cast =
    [
        ("Knight", new(-2.7f, 0, 0.4f), new(-2.5f, 0, 0.2f), -14),
        ("Witch", new(2.7f, 0, 0.5f), new(2.5f, 0, 0.3f), 16),
        ("Berserker", new(5.2f, 0, 1.3f), new(1.5f, 0, 4.4f), 26),
        ("Necromancer", new(-5.1f, 0, 1.5f), new(-1.6f, 0, 4.4f), -24),
        ("TuskTheLoud", new(-8.3f, 0, 5.6f), new(-4.6f, 0, 7), -34),
        ("LampEater", new(8.4f, 0, 5.6f), new(4.6f, 0, 7), 34),
    ];

    static readonly string[] scenery = ["Scenery/table", "Scenery/clearing", "Scenery/pieces"];

    static readonly Color darkness = new(0.1f, 0.075f, 0.14f);

    readonly VirtualCamera view = new() { Priority = 100 };
    readonly OilLamp lamp = new() { Brightness = Brightness, Reach = 15 };
    readonly List<Animator> figures = [];

    /// <summary>Reads all that stands on it, while players see the title already.</summary>
    public static Task Prepare() =>
        Engine.Current.Figures.Prepare([.. scenery, .. cast.Select(static standing => Figures + standing.Figure)]);

    public static LampTable Build()
    {
        var table = new LampTable();
        new SceneObject("LampTable")
        {
            table,
            new SceneObject("View",
                new Transform { LocalPosition = new Vector3(0, EyeHeight, -Distance), LocalAngles = new Vector3(Tilt, 0, 0) })
                {
                    table.view,
                },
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
        foreach (var address in scenery) Place(address).Object.BelongsToSet();
        Object.Add(lamp.Build());
        Object.Add(Dust.Build(new Vector3(0, 2.3f, 0), reach: 5.5f, rate: 7));
        Engine.Tasks.Start(AddFiguresAsync(), under: Object);
        // Seen from elsewhere in its first frame, the table would be photographed twice.
        Fit();
    }

    protected override void OnDestroyed() => SetSight(float.MaxValue, float.MaxValue);

    protected override void OnUpdate() => Fit();

    /// <summary>The light flares up, and those who stand in it are glad.</summary>
    public void Welcome()
    {
        AudioManager.PostEvent("Title_LampFlare");
        Engine.Tweens.Start(Object, Brightness, 1.7f * Brightness, 0.5f, value => lamp.Brightness = value, new TweenOptions(Ease.CubicOut));
        foreach (var figure in figures.Take(Heroes))
        {
            figure.SetBool("Victory", true);
            figure.CrossFade("Victory", 0.1f);
        }
    }

    /// <summary>One a frame, so that none takes long. The table lies in the dark meanwhile.</summary>
    IEnumerator<Wait> AddFiguresAsync()
    {
        foreach (var (name, _, _, turn) in cast)
        {
            yield return Wait.NextFrame;
            AddFigure(name, turn);
            Fit();
        }
    }

    void AddFigure(string name, float turn)
    {
        var figure = Place(Figures + name);
        figure.LocalAngles = new Vector3(0, turn, 0);
        var animator = figure.Object.AddComponent(new Animator { Controller = Engine.Assets.Hold<AnimatorController>(AC_Menu_Hero) });
        animator.SetBool("MenuIdle", true);
        animator.Play("MenuIdle", normalizedTime: figures.Count * 0.37f % 1);
        figures.Add(animator);
    }

    void SetSight(float clear, float none)
    {
        var air = Engine.World.Atmosphere;
        air.FogStart = clear;
        air.FogEnd = none;
        air.FogColor = darkness;
        air.Mist = darkness;
    }

    Transform Place(string address) => Engine.Figures.Find(address)!.Instantiate(Transform).Transform;

    /// <summary>On an upright window they stand closer, in two rows.</summary>
    void Fit()
    {
        var aspect = Engine.Screen.Width / (float)Engine.Screen.Height;
        var narrow = Math.Clamp((1.6f - aspect) / 0.9f, 0, 1);
        for (var i = 0; i < figures.Count; i++) figures[i].Transform.LocalPosition = Vector3.Lerp(cast[i].Place, cast[i].Narrow, narrow);
        var half = MathF.Max(Height, float.Lerp(Width, NarrowWidth, narrow) / aspect) / 2;
        view.Lens = new Lens(2 * MathF.Atan(half / Distance) * 180 / MathF.PI);
    }
}
