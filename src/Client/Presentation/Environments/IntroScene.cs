using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Where heroes are chosen: a curtain, a mat and a window like a halo behind whoever stands there.</summary>
static class IntroScene
{
    public const string Name = "SCN_Intro";

    static readonly Place place = new("intro")
    {
        Lamp = new(1.18f, 0.96f, 0.76f), Shade = new(0.21f, 0.20f, 0.36f), Mist = new(0.20f, 0.15f, 0.34f, 0.4f),
    };

    public static void Register(SceneManager scenes) => scenes.Register(new SceneFile("Scenes/" + Name, () => [Build()]));

    static SceneObject Build()
    {
        var root = place.BuildSet();
        root.Add(new PlaceLight { Place = place });
        root.Add(new SceneObject(ClientConstants.VirtualCamera_DefaultMenu,
            new Transform { LocalPosition = Place.Eye, LocalAngles = Place.ViewAngles })
        {
            new VirtualCamera { Priority = 10, Lens = new Lens(30) }, new ReferenceHandle(),
        });
        root.Add(new SceneObject(ClientConstants.LocatorUi_HeroPreview) { new ReferenceHandle() });
        root.Add(Dust.Build(new Vector3(0, 4, 2), reach: 3.6f, rate: 3));
        return root;
    }
}
