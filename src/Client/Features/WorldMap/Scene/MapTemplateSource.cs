using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Adds the pieces of the map to the templates: a marker for each file of Scenery/Markers, and every hero as a small
/// piece.</summary>
sealed class MapTemplateSource(IAssetSource others, FigureSource figures) : IAssetSource
{
    const string Marker = "PF_MapLitter_", Pin = "PF_CharacterPin_";
    const float PinSize = 0.82f;

    /// <summary>As it is put on the map: on its side, as flat pieces lie.</summary>
    static readonly Vector3 pose = new(0, 90, 15);

    public bool Exists(string address) => MarkerOf(address) != null || HeroOf(address) != null || others.Exists(address);

    public EngineObject? Create(string address) =>
        MarkerOf(address) is { } marker
            ? new Template(address, () => MapPieces.OnMap(new SceneObject("Marker") { figures.Find(marker)!.Build() }))
        : HeroOf(address) is { } hero ? new Template(address, () => BuildPin((Template)others.Create(hero)!)) : others.Create(address);

    string? MarkerOf(string address)
    {
        if (!address.StartsWith(Marker, StringComparison.Ordinal)) return null;
        var file = "Scenery/Markers/" + address[Marker.Length..];
        return figures.Exists(file) ? file : null;
    }

    string? HeroOf(string address) =>
        address.StartsWith(Pin, StringComparison.Ordinal) && AssetAddressUtility.CharacterPrefab(address[Pin.Length..]) is var hero
            && others.Exists(hero) ? hero : null;

    /// <summary>It stands upright and faces the player.</summary>
    static SceneObject BuildPin(Template hero)
    {
        var figure = hero.Build();
        foreach (var unused in (Component?[])[figure.GetComponent<CharacterModelData>(), figure.GetComponent<Animator>()])
            if (unused != null) unused.Enabled = false;
        figure.Transform.LocalRotation = Quaternion.Inverse(Angles.ToQuaternion(pose));
        figure.Transform.LocalScale = new Vector3(PinSize);
        return MapPieces.OnMap(new SceneObject("Pin") { figure });
    }
}
