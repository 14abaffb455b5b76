using System.Numerics;

namespace Ostrevan.Client;

/// <summary>A piece of the table: the scenery that stands there, and the light it stands in.</summary>
/// <param name="Scenery">A file of the folder Scenery.</param>
public sealed record Place(string Scenery)
{
    /// <summary>Menus look at where the hero stands.</summary>
    static readonly Vector3 eye = new(0, 2.8f, -10), viewAngles = new(5.5f, 0, 0);

    public Color Lamp { get; init; } = new(1.12f, 0.98f, 0.80f);
    public Color Shade { get; init; } = new(0.20f, 0.24f, 0.42f);
    public Color Night { get; init; } = Palette.Night;
    public Color NightTop { get; init; } = Palette.NightTop;
    /// <summary>Where candles stand, and their size.</summary>
    public (float X, float Z, float Size)[] Candles { get; init; } = [(-6.2f, 3.4f, 1.1f), (6.4f, 4.2f, 1.25f)];

    public SceneObject Build()
    {
        var root = new SceneObject("Place")
        {
            new PlaceLight { Place = this },
            new SceneObject("Lamp", new Transform { LocalAngles = new Vector3(44, 32, 0) }) { new Light { Color = Lamp, Shadows = ShadowKind.Soft } },
            new SceneObject(ClientConstants.VirtualCamera_DefaultMenu, new Transform { LocalPosition = eye, LocalAngles = viewAngles })
            {
                new VirtualCamera { Priority = 10, Lens = new Lens(30) }, new ReferenceHandle(),
            },
            new SceneObject(ClientConstants.LocatorUi_HeroPreview) { new ReferenceHandle() },
        };
        foreach (var file in new[] { "table", Scenery }) Engine.Current.Figures.Find("Scenery/" + file)?.Instantiate(root.Transform);
        foreach (var (x, z, size) in Candles) Candle.Place(root, new Vector3(x, 0, z), size);
        return root;
    }
}
