using System.Numerics;

namespace Ostrevan.Client;

static class SpeakerStage
{
    const int Seen = 1 << ClientConstants.ConversationLayer;

    /// <summary>Figures look along -z, where the light of the places comes from.</summary>
    [Template(AssetAddressConstants.ConversationCharacterRenderer)]
    static SceneObject Build() => Build((camera, key, rim) => new ConversationCharacterRenderer
    {
        RenderCamera = camera, KeyLight = key, RimLight = rim, Lights = [key, rim], CharacterTurn = -20, TargetOffsetX = -0.2f,
        CameraOffset = new Vector3(0, 0, -5.6f), DragonCameraOffset = new Vector3(0, -0.3f, -6),
        DragonOffset = new Vector3(-1.15f, 0, 0.47f),
    });

    [Template("PF_RosterCharacterRenderer")]
    static SceneObject BuildForRoster() => Build((camera, key, rim) => new ConversationCharacterRenderer
    {
        RenderCamera = camera, KeyLight = key, RimLight = rim, Lights = [key, rim], IsForTile = true, StaticImageAtLowQuality = true,
        CameraOffset = new Vector3(0, -0.1f, -5),
    });

    static SceneObject Build(Func<Camera, Light, Light, ConversationCharacterRenderer> create)
    {
        var camera = new Camera { LayerMask = Seen, DrawsEveryFrame = true };
        var key = new Light { Color = new Color(1.1f, 0.94f, 0.76f), Intensity = 0.7f, Range = 9, LayerMask = Seen };
        var rim = new Light { Color = new Color(0.55f, 0.62f, 1.1f), Intensity = 1.6f, Range = 7, LayerMask = Seen };
        return new SceneObject("Stage")
        {
            new SceneObject("Renderer")
            {
                create(camera, key, rim),
                new SceneObject("Camera") { camera },
                new SceneObject("Key", new Transform { LocalPosition = new Vector3(-1.8f, 3.4f, -3) }) { key },
                new SceneObject("Rim", new Transform { LocalPosition = new Vector3(1.9f, 2.8f, 2.2f) }) { rim },
            },
        };
    }
}
