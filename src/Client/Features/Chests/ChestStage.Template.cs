using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The corner of the table where chests are opened.</summary>
static class ChestStage
{
    /// <summary>Only cameras of its own see it, and only its own lights fall on it.</summary>
    public const int Seen = 1 << ClientConstants.ChestLayer;

    /// <summary>From where chests are seen before they fall.</summary>
    public static Transform CreateEye() => new() { LocalPosition = new Vector3(0, 2.5f, -7.6f), LocalAngles = new Vector3(12, 0, 0) };

    static readonly Color halo = new(1, 0.7f, 0.4f, 0.22f);

    [Template(AssetAddressConstants.ChestPreview)]
    static SceneObject Build()
    {
        var camera = CreateCamera();
        // Before a menu looks through it, it would draw over everything.
        camera.Enabled = false;
        var stage = new SceneObject("ChestPreview")
        {
            new SceneObject("Lamp",
                new Transform { LocalAngles = new Vector3(48, 34, 0) }) { new Light { Intensity = 0.75f, Shadows = ShadowKind.Soft } },
            new SceneObject("ChestPreviewCamera", CreateEye()) { camera, new ChestView { Camera = camera }, new ReferenceHandle() },
            new SceneObject("ChestPreviewBackdrop", new Transform { LocalPosition = new Vector3(0, 0, 1.5f), LocalScale = new Vector3(9) })
            {
                new SpriteRenderer { SharedMaterial = Kit.EffectMaterial("soft"), Sprite = Kit.Effect("soft"), Color = halo },
                new ReferenceHandle(),
            },
            Dust.Build(new Vector3(0, 2, 0), reach: 3, rate: 4),
        };
        foreach (var scenery in (string[])["table", "attic"])
            Engine.Current.Figures.Find("Scenery/" + scenery)?.Instantiate(stage.Transform).BelongsToSet();
        Candle.Place(stage, new Vector3(-3.1f, 0, 1.6f), 0.8f);
        Candle.Place(stage, new Vector3(3.3f, 0, 2.2f), 0.95f);
        stage.SetLayerDown(ClientConstants.ChestLayer);
        return stage;
    }

    public static Camera CreateCamera() => new()
    {
        LayerMask = Seen, LightMask = Seen, FieldOfView = 34, Background = Palette.Night, BackgroundTop = Palette.Night,
    };
}
