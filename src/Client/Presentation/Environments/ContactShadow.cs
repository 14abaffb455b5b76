using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The soft dark ring where a figure's base meets the table. Where no lamp throws shadows it stands for these, too: then it
/// reaches farther, away from the lamp, and follows the body.</summary>
sealed class ContactShadow : Component
{
    const float Radius = 1.75f, AloneRadius = 1.3f, OfBody = 0.6f;
    static readonly Vector3 rest = new(0, 0.02f, 0), awayFromLamp = new(0.42f, 0, 0.1f);

    static readonly Mesh sheet = new("ContactShadow",
        [Corner(-1, -1), Corner(-1, 1), Corner(1, 1), Corner(1, -1)], [0, 1, 2, 0, 2, 3]);

    Transform? body;

    public static SceneObject Create() => new("ContactShadow", new Transform { LocalPosition = rest })
    {
        new ContactShadow(),
        new MeshRenderer
        {
            Mesh = sheet, SharedMaterial = Kit.EffectMaterial("soft", Shading.Plain),
            Color = new Color(0.03f, 0.01f, 0.04f, 0.85f), ThrowsShadow = false,
        },
    };

    protected override void OnStarted() => body = Transform.Parent?.GetChildWithTag(ClientConstants.TagMainMesh);

    protected override void OnLateUpdate()
    {
        if (Transform.Parent is not { } figure) return;
        var isAlone = !SystemUtility.HasRealShadows;
        var lean = isAlone && body.Exists() ? OfBody * figure.ToLocal(body.Position) : default;
        var away = isAlone ? Vector3.Transform(awayFromLamp, Quaternion.Inverse(figure.Rotation)) : default;
        Transform.LocalPosition = rest + (lean + away) with { Y = 0 };
        Transform.LocalScale = new Vector3(isAlone ? AloneRadius : 1, 1, isAlone ? AloneRadius : 1);
    }

    static MeshVertex Corner(float x, float z) => new(new Vector3(x, 0, z) * Radius, Vector3.UnitY, new Vector2(x + 1, z + 1) / 2);
}
