using System.Numerics;

namespace Tabletop;

/// <summary>Shows the particles of the system beside it on the interface, at the object's place in the order.</summary>
public sealed class ParticleGraphic : Graphic
{
    static readonly Vector2[] corners = [new(0, 1), new(0, 0), new(1, 0), new(1, 1)];

    ParticleSystem? system;

    public ParticleGraphic() => RaycastTarget = false;

    public Sprite? Sprite { get; set; }

    /// <summary>Added to what is behind, as light is.</summary>
    public bool Glows { get; set; }

    protected internal override void Draw(Painter painter)
    {
        system ??= Object.GetComponent<ParticleSystem>();
        if (system is not { ParticleCount: > 0 }) return;
        var texture = Sprite.IfExists()?.GetTexture(1);
        var isWorld = system.Space == ParticleSpace.World;
        Span<Vector2> points = stackalloc Vector2[4];
        for (var i = 0; i < system.ParticleCount; i++)
        {
            var particle = system.See(i);
            var at = isWorld ? Transform.ToLocal(particle.Position) : particle.Position;
            var (sin, cos) = MathF.SinCos(particle.Turn * MathF.PI / 180);
            var right = new Vector2(cos, sin) * (particle.Size / 2);
            var up = new Vector2(-sin, cos) * (particle.Size / 2);
            var middle = new Vector2(at.X, at.Y);
            points[0] = middle - right - up;
            points[1] = middle - right + up;
            points[2] = middle + right + up;
            points[3] = middle + right - up;
            var color = particle.Color * Color * Tint;
            painter.Quad(texture, points, corners, color, color, Glows);
        }
    }
}
