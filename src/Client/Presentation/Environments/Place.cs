using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A piece of the table: the scenery that stands there, and the light it stands in.</summary>
/// <param name="Scenery">A file of the folder Scenery.</param>
public record Place(string Scenery)
{
    /// <summary>Menus look at where the hero stands.</summary>
    public static readonly Vector3 Eye = new(0, 2.8f, -10), ViewAngles = new(5.5f, 0, 0);

    public Color Lamp { get; init; } = new(1.12f, 0.98f, 0.80f);
    public Color Shade { get; init; } = new(0.20f, 0.24f, 0.42f);
    /// <summary>What lies in the air and lends the place its depth; alpha tells how thick.</summary>
    public Color Mist { get; init; } = new(0.21f, 0.18f, 0.40f, 0.55f);
    /// <inheritdoc cref="Atmosphere.Varnish"/>
    public float Varnish { get; init; } = 0.3f;
    public Color Night { get; init; } = Palette.Night;
    public Color NightTop { get; init; } = Palette.NightTop;
    /// <summary>Where candles stand, and their size.</summary>
    public (float X, float Z, float Size)[] Candles { get; init; } = [(-7.7f, 3.6f, 1.1f), (7.9f, 4.1f, 1.25f)];

    /// <summary>The scenery under its lamp.</summary>
    public SceneObject BuildSet()
    {
        var set = new SceneObject("Place") { BuildLamp() };
        foreach (var file in new[] { "table", Scenery })
            if (Engine.Current.Figures.Find("Scenery/" + file)?.Build() is { } scenery) set.Add(scenery.BelongsToSet());
        return set;
    }

    public virtual SceneObject Build()
    {
        var root = BuildSet();
        root.Add(new PlaceLight { Place = this });
        foreach (var part in (SceneObject[])
        [
            new SceneObject(ClientConstants.VirtualCamera_DefaultMenu, new Transform { LocalPosition = Eye, LocalAngles = ViewAngles })
            {
                new VirtualCamera { Priority = 10, Lens = new Lens(30) }, new ReferenceHandle(),
            },
            new SceneObject(ClientConstants.LocatorUi_HeroPreview) { new ReferenceHandle() },
        ]) root.Add(part);
        root.Add(Dust.Build(new Vector3(0, 4, 2), reach: 3.6f, rate: 3));
        var lamp = new OilLamp
        {
            Brightness = 0.6f, Reach = 6, Moths = 2, Wide = new Vector3(-2.75f, 0, 6), Upright = new Vector3(-1.75f, 0, 6),
        }.Build();
        lamp.Transform.LocalScale = new Vector3(0.45f);
        root.Add(lamp);
        foreach (var (x, z, size) in Candles) Candle.Place(root, new Vector3(x, 0, z), size);
        if (Mist.A >= MistBank.Thick) root.Add(MistBank.Build(Mist));
        LightMenusOnly(root);
        return root;
    }

    protected SceneObject BuildLamp() =>
        new("Lamp", new Transform { LocalAngles = new Vector3(44, 32, 0) }) { new Light { Color = Lamp, Shadows = ShadowKind.Soft } };

    /// <summary>The map of the world may open beside it and has light of its own.</summary>
    public static void LightMenusOnly(SceneObject place)
    {
        foreach (var light in place.GetComponentsInChildren<Light>(includeInactive: true)) light.LayerMask = ~(1 << RenderLayers.WorldMap);
    }
}
