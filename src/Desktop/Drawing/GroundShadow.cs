using System.Numerics;

namespace Ostrevan.Desktop.Drawing;

/// <summary>Lets those who move throw their shadows on a table that is only a photograph.</summary>
sealed class GroundShadow(Content content)
{
    const float Height = 0.01f;

    static readonly ushort[] corners = [0, 1, 2, 0, 2, 3];
    static readonly Vector2[] sides = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];

    readonly ShaderProgram program = new(content, "World.vert", "Ground.frag");
    readonly Mesh mesh = new("Ground", new MeshVertex[4], corners);
    MeshCopy? copy;

    public void Draw(WorldPicture picture, ShadowMap shadows, in Matrix4x4 toView)
    {
        if (!Matrix4x4.Invert(shadows.ToMap, out var toWorld)) return;
        mesh.Update([.. sides.Select(side => new MeshVertex(Land(side, toWorld), Vector3.UnitY, side))], corners);
        Gl.DisableDepthMask();
        Gl.EnableColorBlend();
        Gl.DisableBackfaceCulling();
        program.Use();
        program.Set("mvp", toView);
        program.Set("world", Matrix4x4.Identity);
        program.Set("turn", Matrix4x4.Identity);
        program.Set("toShadow", shadows.ToMap);
        program.Set("shadowReach", shadows.Reach);
        program.Set("shade", new Vector3(picture.Ambient.R, picture.Ambient.G, picture.Ambient.B) * 0.12f);
        program.Set("shadowPicture", 0);
        Gl.ActiveTextureSlot(0);
        Gl.EnableTexture(shadows.TextureId);
        (copy ??= new MeshCopy(mesh)).Draw(mesh);
        Gl.EnableDepthMask();
    }

    /// <summary>Where a ray of the light through the edge of the shadow's picture meets the table.</summary>
    static Vector3 Land(Vector2 side, in Matrix4x4 toWorld)
    {
        var from = Vector3.Transform(new Vector3(side, 0), toWorld);
        var to = Vector3.Transform(new Vector3(side, 1), toWorld);
        return Vector3.Lerp(from, to, (from.Y - Height) / (from.Y - to.Y));
    }
}
