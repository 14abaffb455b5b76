using System.Numerics;

namespace Ostrevan.Client;

static class HeroMenuStage
{
    [Template("PF_CharacterPreviewHeroMenu")]
    static SceneObject Build() => new("HeroMenuStage")
    {
        new SceneObject("Camera", new Transform { LocalPosition = new Vector3(0, 2.5f, -9) })
        {
            new VirtualCamera { Lens = new Lens(30), Body = new FollowBody { Offset = new Vector3(0, 0.4f, -9) }, Aim = new CameraAim() },
        },
    };
}
