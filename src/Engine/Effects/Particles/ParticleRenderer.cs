using System.Numerics;

namespace Tabletop;

/// <summary>Shows the particles of the system beside it in the world, each facing the camera.</summary>
public sealed class ParticleRenderer : Renderer
{
    ParticleSystem? system;

    /// <summary>How long a particle is drawn out along its way, in seconds of its flight; for sparks.</summary>
    public float Stretch { get; set; }

    /// <summary>How far particles are drawn before their place, so that a body does not hide what happens to it.</summary>
    public float Nearer { get; set; }

    public Material? TrailMaterial { get; set; }

    public override Bounds Bounds
    {
        get
        {
            var box = new Bounds(Transform.Position, Transform.Position);
            for (var i = 0; i < System?.ParticleCount; i++) box = box.Including(Place(System.See(i)).Position);
            return box;
        }
    }

    ParticleSystem? System => system ??= Object.GetComponent<ParticleSystem>();

    protected internal override void Draw(WorldPicture picture)
    {
        if (System is not { ParticleCount: > 0 } shown) return;
        var mesh = picture.TakeLiveMesh();
        var quads = new LiveQuads(mesh, shown.ParticleCount);
        for (var i = 0; i < shown.ParticleCount; i++) Add(ref quads, picture, Place(shown.See(i)));
        quads.Finish();
        picture.Add(mesh, Matrix4x4.Identity, Shown with { IsVeil = true });
    }

    SeenParticle Place(in SeenParticle particle)
    {
        if (system!.Space == ParticleSpace.World) return particle;
        var toWorld = Transform.ToWorld;
        return particle with
        {
            Position = Vector3.Transform(particle.Position, toWorld),
            Velocity = Vector3.TransformNormal(particle.Velocity, toWorld),
            Size = particle.Size * Transform.WorldScale.X,
        };
    }

    void Add(ref LiveQuads quads, WorldPicture picture, in SeenParticle particle)
    {
        var (sin, cos) = MathF.SinCos(particle.Turn * MathF.PI / 180);
        var right = (picture.Right * cos + picture.Up * sin) * (particle.Size / 2);
        var up = (picture.Up * cos - picture.Right * sin) * (particle.Size / 2);
        if (Stretch > 0)
        {
            var way = picture.Right * Vector3.Dot(particle.Velocity, picture.Right)
                + picture.Up * Vector3.Dot(particle.Velocity, picture.Up);
            var length = way.Length();
            if (length > 0.001f)
            {
                up = way / length * (particle.Size + length * Stretch) / 2;
                right = Vector3.Normalize(Vector3.Cross(way, Vector3.Cross(picture.Right, picture.Up))) * (particle.Size / 2);
            }
        }
        var at = particle.Position;
        var color = particle.Color.ToRgba();
        if (Nearer > 0) at += Vector3.Normalize(picture.Eye - at) * Nearer;
        quads.Add(at - right - up, at - right + up, at + right + up, at + right - up, color, color);
    }
}
