using System.Numerics;
using static Ostrevan.Client.WorldMapController;

namespace Ostrevan.Client;

/// <summary>What stands on the map, as templates.</summary>
static class MapPieces
{
    const float LightSpeed = 14;

    /// <summary>Beside the marker and towards the player, so that neither hides the other, nor its name.</summary>
    static readonly Vector3 besideMarker = new(-13, 0, -6.5f);

    [Template(AssetAddressConstants.WorldMapController)]
    static SceneObject BuildController()
    {
        var settings = new MapInputSettings { LeftRightBounds = new Vector2(-285, 265), BottomTopBounds = new Vector2(-130, 200) };
        var map = new WorldMapController
        {
            InputSettings = settings,
            NodeLinkPrefabs = [Way("Existing", "ffc56a", 0.95f), Way("New", "fff0b0", 1), Way("Locked", "a99ab8", 0.5f)],
        };
        return new SceneObject("WorldMapController") { settings, map };
    }

    [Template(AssetAddressConstants.MapLitterContainer)]
    static SceneObject BuildContainer()
    {
        var pin = new SceneObject("CharacterPin", new Transform { LocalPosition = besideMarker });
        return OnMap(new SceneObject("MapLitter") { new MapLitterContainer { CharacterPinLocator = pin.Transform }, pin });
    }

    [Template(AssetAddressConstants.MapCharacterPinContainer)]
    static SceneObject BuildPin() => OnMap(new SceneObject("CharacterPin") { new WorldMapCharacterPin() });

    public static SceneObject OnMap(SceneObject piece)
    {
        piece.SetLayerDown(RenderLayers.WorldMap);
        return piece;
    }

    /// <summary>Lights that walk along the road.</summary>
    static Template Way(string effect, string color, float strength) =>
        new($"Way{effect}", () => OnMap(Kit.Particles(effect, new ParticleSystem
        {
            Loops = true, Prewarms = true, Duration = 4, Rate = 3.2f, StartSpeed = 0, StartSize = 1.5f,
            StartColor = Color.Parse(color).WithAlpha(strength), Velocity = new Vector3(LightSpeed, 0, 0),
            Shape = new ParticleShape { Kind = ParticleShapeKind.Path }, PlaysOnAwake = false,
            ColorOverLifetime = new ColorGradient(
                (0, Color.White.WithAlpha(0)), (0.15f, Color.White), (0.85f, Color.White), (1, Color.White.WithAlpha(0))),
        }, Kit.EffectMaterial("soft"))));
}
