using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The soft dark ring where a figure's base meets the table.</summary>
static class ContactShadow
{
    const float Radius = 1.75f;

    static readonly Mesh sheet = new("ContactShadow",
        [Corner(-1, -1), Corner(-1, 1), Corner(1, 1), Corner(1, -1)], [0, 1, 2, 0, 2, 3]);

    public static SceneObject Create() => new("ContactShadow", new Transform { LocalPosition = new Vector3(0, 0.02f, 0) })
    {
        new MeshRenderer
        {
            Mesh = sheet, SharedMaterial = Kit.EffectMaterial("soft", Shading.Plain),
            Color = new Color(0.03f, 0.01f, 0.04f, 0.85f), ThrowsShadow = false,
        },
    };

    static MeshVertex Corner(float x, float z) => new(new Vector3(x, 0, z) * Radius, Vector3.UnitY, new Vector2(x + 1, z + 1) / 2);
}
