using System.Numerics;

namespace Tabletop;

/// <summary>Something that cameras see. Values set for one renderer leave others with the same mesh alone.</summary>
public abstract class Renderer : Component
{
    public Surface Surface { get; set; } = new(Color.White);

    public Color Color
    {
        get => Surface.Color;
        set => Surface = Surface with { Color = value };
    }

    /// <summary>0 whole to 1 gone.</summary>
    public float Dissolve
    {
        get => Surface.Dissolve;
        set => Surface = Surface with { Dissolve = value };
    }

    /// <summary>The box around it in world coordinates.</summary>
    public abstract (Vector3 Min, Vector3 Max) Bounds { get; }

    /// <summary>Adds what is seen; called once for every camera that sees the object's layer.</summary>
    protected internal abstract void Draw(WorldPicture picture);

    protected internal override void OnEnabled() => Engine.World.Renderers.Add(this);
    protected internal override void OnDisabled() => Engine.World.Renderers.Remove(this);
}

public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }

    public override (Vector3 Min, Vector3 Max) Bounds
    {
        get
        {
            if (Mesh == null) return (Transform.Position, Transform.Position);
            var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
            for (var corner = 0; corner < 8; corner++)
            {
                var at = Transform.ToWorldPoint(new Vector3(
                    (corner & 1) == 0 ? Mesh.Min.X : Mesh.Max.X, (corner & 2) == 0 ? Mesh.Min.Y : Mesh.Max.Y, (corner & 4) == 0 ? Mesh.Min.Z : Mesh.Max.Z));
                (min, max) = (Vector3.Min(min, at), Vector3.Max(max, at));
            }
            return (min, max);
        }
    }

    protected internal override void Draw(WorldPicture picture)
    {
        if (Mesh != null && Surface.Dissolve < 1) picture.Meshes.Add(new MeshDrawing(Mesh, Transform.ToWorld, Surface));
    }
}
