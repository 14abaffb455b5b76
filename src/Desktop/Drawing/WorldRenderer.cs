using System.Numerics;
using BlendMode = Raylib_cs.BlendMode;

namespace Ostrevan.Desktop.Drawing;

/// <summary>Draws what the cameras see, as painted figures under a lamp.</summary>
sealed class WorldRenderer(Content content, TextureStore textures)
{
    public const int CullFront = 0, CullBack = 1;
    const int MostLights = 4;

    static readonly WorldLight lamp = new(new Vector3(0.5f, -0.75f, 0.6f), new Color(1.12f, 0.98f, 0.80f));

    /// <summary>The cool light of the night along all edges.</summary>
    static readonly Color nightRim = new(0.30f, 0.36f, 0.55f, 0);

    /// <summary>From depths of 0 to 1, as the engine counts them, to −1 to 1.</summary>
    static readonly Matrix4x4 depthToView = Matrix4x4.CreateScale(1, 1, 2) with { M43 = -1 };

    readonly ShaderProgram program = new(content, "World.vert", "World.frag");
    readonly Copies<Mesh, MeshCopy> meshes = new(mesh => new MeshCopy(mesh), _ => false, _ => false);
    readonly ShadowMap shadows = new(content);
    readonly Backdrop backdrop = new();
    bool hasShadows;

    /// <summary>To be called before <see cref="Draw"/>, while no target is begun.</summary>
    public void Prepare(WorldPicture picture) => hasShadows = shadows.Draw(picture, meshes);

    /// <param name="isFirst">Whether nothing has been drawn there in this frame.</param>
    public void Draw(WorldPicture picture, Vector2 targetSize, bool isFirst)
    {
        var isUpsideDown = picture.Target != null;
        SetViewport(picture.Viewport, targetSize, isUpsideDown);
        Clear(picture, isFirst);
        Gl.SetBlendMode(BlendMode.AlphaPremultiply);
        program.Use();
        program.Set("texture0", 0);
        DrawBackdrop(picture, isFirst, isUpsideDown);
        SetSurroundings(picture);
        Gl.EnableDepthTest();
        // Textures keep their top row first.
        var toView = picture.View * picture.Projection * depthToView * Matrix4x4.CreateScale(1, isUpsideDown ? -1 : 1, 1);
        foreach (var drawing in picture.Meshes) Draw(drawing, toView, isUpsideDown);
        Gl.EnableDepthMask();
        Gl.DisableDepthTest();
        Gl.DisableBackfaceCulling();
        Gl.DisableVertexArray();
        Gl.DisableShader();
    }

    public void FreeUnused() => meshes.FreeUnused();

    static void SetViewport(Rect part, Vector2 size, bool isUpsideDown)
    {
        var y = isUpsideDown ? 1 - part.Top : part.Y;
        Gl.Viewport((int)(part.X * size.X), (int)(y * size.Y), (int)MathF.Ceiling(part.Width * size.X), (int)MathF.Ceiling(part.Height * size.Y));
    }

    static void Clear(WorldPicture picture, bool isFirst)
    {
        var color = ClearsAll(picture, isFirst) ? picture.Background : Color.Clear;
        Gl.ClearColor(Channel(color.R * color.A), Channel(color.G * color.A), Channel(color.B * color.A), Channel(color.A));
        if (!isFirst) Gl.ColorMask(false, false, false, false);
        Gl.ClearScreenBuffers();
        Gl.ColorMask(true, true, true, true);
    }

    static bool ClearsAll(WorldPicture picture, bool isFirst) => isFirst && picture.BackgroundTop == null && picture.Viewport == new Rect(0, 0, 1, 1);

    static byte Channel(float value) => (byte)MathF.Round(Math.Clamp(value, 0, 1) * 255);

    void DrawBackdrop(WorldPicture picture, bool isFirst, bool isUpsideDown)
    {
        if (ClearsAll(picture, isFirst)) return;
        var (bottom, top) = (picture.Background, picture.BackgroundTop ?? picture.Background);
        if (bottom.A <= 0 && top.A <= 0) return;
        program.Set("fogColor", Color.Clear);
        program.Set("fogRange", Vector2.UnitY);
        var mesh = isUpsideDown ? backdrop.Paint(top, bottom) : backdrop.Paint(bottom, top);
        SetSurface(new Surface(Color.White, Shading.Plain));
        program.Set("mvp", Matrix4x4.Identity);
        Gl.DisableDepthTest();
        Gl.DisableBackfaceCulling();
        meshes.Find(mesh).Draw(mesh);
    }

    void SetSurroundings(WorldPicture picture)
    {
        program.Set("eye", picture.Eye);
        program.Set("ambient", new Vector3(picture.Ambient.R, picture.Ambient.G, picture.Ambient.B));
        program.Set("fogColor", picture.FogEnd < float.MaxValue ? picture.FogColor : Color.Clear);
        program.Set("fogRange", new Vector2(MathF.Min(picture.FogStart, 1e6f), MathF.Min(picture.FogEnd, 2e6f)));
        SetLights(picture);
        program.Set("shadowPicture", 1);
        program.Set("shadowStrength", hasShadows ? 0.8f : 0);
        program.Set("toShadow", shadows.ToMap);
        Gl.ActiveTextureSlot(1);
        Gl.EnableTexture(hasShadows ? shadows.TextureId : textures.IdOf(null));
    }

    void SetLights(WorldPicture picture)
    {
        var count = Math.Clamp(picture.Lights.Count, 1, MostLights);
        Span<Vector3> directions = stackalloc Vector3[count];
        Span<Vector3> colors = stackalloc Vector3[count];
        Span<Vector4> places = stackalloc Vector4[count];
        for (var i = 0; i < count; i++)
        {
            var light = picture.Lights.Count == 0 ? lamp : picture.Lights[i];
            directions[i] = Vector3.Normalize(light.Direction);
            colors[i] = new Vector3(light.Color.R, light.Color.G, light.Color.B) * light.Intensity;
            places[i] = new Vector4(light.Position, light.Range);
        }
        program.Set("lightCount", count);
        program.Set("lightDirections", directions);
        program.Set("lightColors", colors);
        program.Set("lightPlaces", places);
    }

    void Draw(in MeshDrawing drawing, in Matrix4x4 toView, bool isUpsideDown)
    {
        // A flattened model has no inverse; its normals then stay as they are.
        if (!Matrix4x4.Invert(drawing.World, out var back)) back = Matrix4x4.Identity;
        program.Set("mvp", drawing.World * toView);
        program.Set("world", drawing.World);
        program.Set("turn", Matrix4x4.Transpose(back));
        program.Set("heights", HeightsOf(drawing));
        SetSurface(drawing.Surface);
        SetCulling(drawing, isUpsideDown);
        if (drawing.Surface.IsSeeThrough) Gl.DisableDepthMask();
        else Gl.EnableDepthMask();
        meshes.Find(drawing.Mesh).Draw(drawing.Mesh);
    }

    void SetSurface(in Surface surface)
    {
        program.Set("color", surface.Color);
        program.Set("painted", surface.Shading == Shading.Painted ? 1 : 0);
        program.Set("additive", surface.Shading == Shading.Glow ? 1f : 0);
        program.Set("emission", surface.Emission);
        program.Set("glow", new Vector3(surface.Glow.R, surface.Glow.G, surface.Glow.B));
        program.Set("rim", surface.Rim.A > 0 ? surface.Rim : nightRim);
        program.Set("dissolve", surface.Dissolve);
        Gl.ActiveTextureSlot(0);
        Gl.EnableTexture(textures.IdOf(surface.Texture));
    }

    /// <summary>Painted things are solid, so their backs are left out; trails and pictures are seen from both sides.</summary>
    static void SetCulling(in MeshDrawing drawing, bool isUpsideDown)
    {
        if (drawing.Surface.Shading != Shading.Painted)
        {
            Gl.DisableBackfaceCulling();
            return;
        }
        var isMirrored = drawing.World.GetDeterminant() < 0 != isUpsideDown;
        Gl.EnableBackfaceCulling();
        Gl.SetCullFace(isMirrored ? CullBack : CullFront);
    }

    /// <summary>Where the mesh begins and ends above the table: it is painted darker towards its base.</summary>
    static Vector2 HeightsOf(in MeshDrawing drawing)
    {
        var (world, mesh) = (drawing.World, drawing.Mesh);
        var middle = Vector3.Transform(mesh.Bounds.Center, world).Y;
        var half = mesh.Bounds.Extents;
        var reach = MathF.Abs(world.M12) * half.X + MathF.Abs(world.M22) * half.Y + MathF.Abs(world.M32) * half.Z;
        return reach < 0.001f ? new Vector2(middle - 2, middle - 1) : new Vector2(middle - reach, middle + reach);
    }
}
