using System.Numerics;
using Raylib_cs;
using Mesh = Tabletop.Mesh;

namespace Ostrevan.Desktop.Drawing;

/// <summary>The world as the sun sees it: how far its light comes. What it does not reach lies in shadow.</summary>
sealed class ShadowMap(Content content)
{
    const int Size = 1024;

    /// <summary>From depths of 0 to 1, as the engine counts them, to −1 to 1.</summary>
    static readonly Matrix4x4 depthToView = Matrix4x4.CreateScale(1, 1, 2) with { M43 = -1 };
    static readonly Matrix4x4 viewToPicture = Matrix4x4.CreateScale(0.5f, 0.5f, 1) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0);

    readonly ShaderProgram program = new(content, "Shadow.vert", "Shadow.frag");
    uint framebuffer;

    public uint TextureId { get; private set; }

    /// <summary>Takes a point of the world to the picture, x and y from 0 to 1, and to its depth there.</summary>
    public Matrix4x4 ToMap { get; private set; }

    /// <summary>False when nothing throws a shadow.</summary>
    public bool Draw(WorldPicture picture, Copies<Mesh, MeshCopy> meshes)
    {
        if (picture.Lights is not [{ ThrowsShadows: true, Range: <= 0 } sun, ..] || !FitTo(picture, sun.Direction)) return false;
        if (framebuffer == 0) Create();
        Gl.EnableFramebuffer(framebuffer);
        Gl.Viewport(0, 0, Size, Size);
        Gl.EnableDepthTest();
        Gl.EnableDepthMask();
        Gl.ClearScreenBuffers();
        // Far sides only: a surface then never shades itself.
        Gl.EnableBackfaceCulling();
        program.Use();
        var toView = ToMap * Matrix4x4.CreateTranslation(-0.5f, -0.5f, 0) * Matrix4x4.CreateScale(2, 2, 1) * depthToView;
        foreach (var drawing in picture.Meshes)
        {
            if (!drawing.ThrowsShadow) continue;
            Gl.SetCullFace(drawing.World.GetDeterminant() < 0 ? WorldRenderer.CullFront : WorldRenderer.CullBack);
            program.Set("mvp", drawing.World * toView);
            meshes.Find(drawing.Mesh).Draw(drawing.Mesh);
        }
        Gl.DisableVertexArray();
        Gl.DisableShader();
        Gl.DisableFramebuffer();
        return true;
    }

    /// <summary>Turns the picture along the light and closes it round everything that throws a shadow.</summary>
    bool FitTo(WorldPicture picture, Vector3 direction)
    {
        var toLight = Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Angles.LookAlong(direction)));
        var box = Bounds.None;
        foreach (var drawing in picture.Meshes)
            if (drawing.ThrowsShadow) box = box.Including(drawing.Mesh.Bounds.Placed(drawing.World * toLight));
        if (box.IsNone) return false;
        var margin = new Vector3(0.05f) + box.Size * 0.02f;
        var (min, max) = (box.Min - margin, box.Max + margin);
        ToMap = toLight * Matrix4x4.CreateOrthographicOffCenterLeftHanded(min.X, max.X, min.Y, max.Y, min.Z, max.Z) * viewToPicture;
        return true;
    }

    void Create()
    {
        framebuffer = Gl.LoadFramebuffer();
        Gl.EnableFramebuffer(framebuffer);
        TextureId = Gl.LoadTextureDepth(Size, Size, false);
        Gl.FramebufferAttach(framebuffer, TextureId, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
    }
}
