using System.Numerics;

namespace Ostrevan.Desktop.Drawing;

/// <summary>The world as the sun sees it: how far its light comes. What it does not reach lies in shadow.</summary>
sealed class ShadowMap(Content content, int size)
{
    static readonly Matrix4x4 viewToPicture = Matrix4x4.CreateScale(0.5f, 0.5f, 1) * Matrix4x4.CreateTranslation(0.5f, 0.5f, 0);

    readonly ShaderProgram program = new(content, "Shadow.vert", "Shadow.frag");
    uint framebuffer;

    /// <summary>Its width and height in pixels.</summary>
    public int Size
    {
        get => size;
        set
        {
            if (size == value) return;
            size = value;
            if (framebuffer == 0) return;
            Gl.UnloadFramebuffer(framebuffer);
            Gl.UnloadTexture(TextureId);
            framebuffer = 0;
        }
    }

    public uint TextureId { get; private set; }

    /// <summary>Takes a point of the world to the picture, x and y from 0 to 1, and to its depth there.</summary>
    public Matrix4x4 ToMap { get; private set; }

    /// <summary>How far apart, in the world, the sides of the picture and the depths 0 and 1 are.</summary>
    public Vector3 Reach { get; private set; }

    /// <summary>False when nothing throws a shadow.</summary>
    /// <param name="room">What lies beyond it may be left out.</param>
    /// <param name="seesNearSides">Shows where things begin instead of where they end.</param>
    public bool Draw(List<MeshDrawing> throwing, Copies<Mesh, MeshCopy> meshes, Vector3 direction, Bounds? room = null,
        bool seesNearSides = false)
    {
        if (!FitTo(throwing, direction, room)) return false;
        if (framebuffer == 0) Create();
        Gl.EnableFramebuffer(framebuffer);
        Gl.Viewport(0, 0, size, size);
        Gl.EnableDepthTest();
        Gl.EnableDepthMask();
        Gl.ClearScreenBuffers();
        // Far sides only: a surface then never shades itself.
        Gl.EnableBackfaceCulling();
        program.Use();
        var toView = ToMap * Matrix4x4.CreateTranslation(-0.5f, -0.5f, 0) * Matrix4x4.CreateScale(2, 2, 1) * WorldRenderer.DepthToView;
        foreach (var drawing in throwing)
        {
            Gl.SetCullFace(drawing.World.GetDeterminant() < 0 != seesNearSides ? Gl.Front : Gl.Back);
            program.Set("mvp", drawing.World * toView);
            meshes.Find(drawing.Mesh).Draw(drawing.Mesh);
        }
        Gl.DisableVertexArray();
        Gl.DisableShader();
        Gl.DisableFramebuffer();
        return true;
    }

    /// <summary>Turns the picture along the light and closes it round everything that throws a shadow.</summary>
    bool FitTo(List<MeshDrawing> throwing, Vector3 direction, Bounds? room)
    {
        var toLight = Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Angles.LookAlong(direction)));
        var box = Bounds.None;
        foreach (var drawing in throwing) box = box.Including(drawing.Mesh.Bounds.Placed(drawing.World * toLight));
        if (box.IsNone) return false;
        if (room?.Placed(toLight) is { } most)
            box = new Bounds(Vector3.Max(box.Min, most.Min with { Z = box.Min.Z }), Vector3.Min(box.Max, most.Max with { Z = box.Max.Z }));
        var margin = new Vector3(0.05f) + box.Size * 0.02f;
        var min = box.Min - margin;
        var max = box.Max + margin;
        Reach = max - min;
        ToMap = toLight * Matrix4x4.CreateOrthographicOffCenterLeftHanded(min.X, max.X, min.Y, max.Y, min.Z, max.Z) * viewToPicture;
        return true;
    }

    void Create()
    {
        framebuffer = Gl.LoadFramebuffer();
        Gl.EnableFramebuffer(framebuffer);
        TextureId = Gl.LoadDepthTexture(size, size);
        Gl.AttachDepthTexture(TextureId);
    }
}
