namespace Tabletop;

public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }

    /// <summary>Off for grounds: the sharpness of all shadows is shared among what throws them.</summary>
    public bool ThrowsShadow { get; set; } = true;

    /// <summary>For scenery that never moves: it is drawn once, with care, for as long as nobody looks from elsewhere.</summary>
    public bool IsSet { get; set; }

    /// <summary>For a part of the set that will be taken away: it has to be known by then how the place looks without it.</summary>
    public bool IsPassing { get; set; }

    public override Bounds Bounds =>
        Mesh == null ? new Bounds(Transform.Position, Transform.Position) : Mesh.Bounds.Placed(Transform.ToWorld);

    protected internal override void Draw(WorldPicture picture)
    {
        if (Mesh != null && Shown is { Dissolve: < 1 } surface)
            picture.Add(Mesh, Transform.ToWorld, surface, ThrowsShadow, IsSet, IsPassing);
    }
}
