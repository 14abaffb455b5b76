using System.Numerics;

namespace Ostrevan.Client;

static class HeroMenuStage
{
    [Template(AssetAddressConstants.CharacterPreviewHeroMenu)]
    static SceneObject Build() => new("HeroMenuStage") { CreateCamera() };

    /// <summary>For characters elsewhere, with a light along their edge.</summary>
    [Template(AssetAddressConstants.CharacterPreview)]
    [Template(AssetAddressConstants.CharacterPreviewInventory)]
    [Template(AssetAddressConstants.CharacterPreviewMemberProfile)]
    static SceneObject BuildWithLight() => new("PreviewStage")
    {
        CreateCamera(), new SceneObject("RimLight") { new Light { Range = 9 } },
    };

    static SceneObject CreateCamera() => new("Camera", new Transform { LocalPosition = new Vector3(0, 2.5f, -9) })
    {
        new VirtualCamera { Lens = new Lens(30), Body = new FollowBody { Offset = new Vector3(0, 0.4f, -9) }, Aim = new CameraAim() },
    };

    /// <summary>Its view is the same for all heroes, so that the place behind them stays as it is.</summary>
    [Template(AssetAddressConstants.CharacterPreviewIntro)]
    static SceneObject BuildForIntro() => new("IntroStage")
    {
        new ImpulseSource(),
        new SceneObject(ClientConstants.LocatorUi_CameraJoint, new Transform { LocalPosition = new Vector3(0, 1.8f, 0) }),
        new SceneObject("Camera") { new VirtualCamera { Lens = new Lens(30), Body = new FollowBody(), Aim = new CameraAim() } },
    };
}
