using System.Numerics;

namespace Ostrevan.Client;

/// <summary>The head of a figure as a picture.</summary>
sealed class FigurePortrait(SceneObject sitter, Texture picture) : StudioPicture(sitter, picture)
{
    const int Pixels = 256;
    const float Margin = 1.04f, Distance = 14, LeastHeight = 0.5f;

    static readonly Color shade = new(0.34f, 0.34f, 0.48f);

    public static Sprite Take(string name, Template figure)
    {
        var picture = new Texture(Pixels, Pixels);
        var sitter = new SceneObject("Sitter") { ActiveSelf = false };
        sitter.Add(new SceneObject("Lamp", new Transform { LocalAngles = new Vector3(30, 28, 0) }) { new Light { Intensity = 1.1f } });
        sitter.Awaken();
        figure.Instantiate(sitter.Transform).Transform.LocalAngles = new Vector3(0, -12, 0);
        new FigurePortrait(sitter, picture).Begin();
        return new Sprite(name, picture);
    }

    /// <summary>Only the head sits for the picture, with all that it wears.</summary>
    protected override void Aim()
    {
        var head = Sitter.Transform.GetChildWithTag("AnimHead") ?? Sitter.Transform;
        var parts = head.Object.GetComponentsInChildren<Renderer>(includeInactive: true);
        foreach (var part in Sitter.GetComponentsInChildren<Renderer>(includeInactive: true)) part.Enabled = parts.Contains(part);
        var box = parts.Aggregate(Bounds.None, (all, part) => all.Including(part.Bounds));
        var height = MathF.Max(MathF.Max(box.Size.X, box.Size.Y) * Margin, LeastHeight);
        Camera.FieldOfView = 2 * MathF.Atan(height / 2 / Distance) * 180 / MathF.PI;
        Transform.LocalPosition = box.Center - new Vector3(0, 0, Distance);
    }

    protected override void SetAir(Atmosphere air) => air.Ambient = shade;
}
