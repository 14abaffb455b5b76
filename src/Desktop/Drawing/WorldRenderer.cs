using System.Numerics;

namespace Ostrevan.Desktop.Drawing;

/// <summary>Draws what the cameras see, as painted figures under a lamp.</summary>
sealed class WorldRenderer(Content content, TextureStore textures)
{
    /// <summary>From depths of 0 to 1, as the engine counts them, to −1 to 1.</summary>
    public static readonly Matrix4x4 DepthToView = Matrix4x4.CreateScale(1, 1, 2) with { M43 = -1 };

    /// <summary>What begins above it is not seen in the varnish, and what ends below it is part of the table.</summary>
    const float HighestReflection = 0.45f, TableTop = 0.08f;

    static readonly Matrix4x4 mirror = Matrix4x4.CreateScale(1, -1, 1);
    static readonly Rect whole = new(0, 0, 1, 1);

    readonly WorldPaint paint = new(content, textures);
    readonly Copies<Mesh, MeshCopy> meshes = new(mesh => new MeshCopy(mesh), _ => false, _ => false);
    readonly ShadowMap shadows = new(content, PictureQuality.Usual.ShadowSize);
    readonly Backdrop backdrop = new();
    readonly GroundShadow ground = new(content);
    readonly List<MeshDrawing> throwing = [];
    Studio? studio;
    /// <summary>The one of the stage that is seen all the time, and the one of this picture.</summary>
    Photographer? resident, photographer;
    bool hasShadows, isResidentBusy;

    public PictureQuality Quality
    {
        get;
        set => (field, paint.IsPlain, paint.LightCount, shadows.Size) = (value, value.IsPlain, value.Lights, value.ShadowSize);
    } = PictureQuality.Usual;

    bool IsPlain => Quality.IsPlain;

    /// <summary>Off, only the dark rings below their bases tell where figures stand.</summary>
    public bool DrawsShadows { get; set; } = true;

    public Retouch Retouch { get; set; } = Retouch.Full;

    public PlaceChange PlaceChange { get; } = new();

    /// <summary>The one that is seen all the time.</summary>
    public StageState Stage => !isResidentBusy ? StageState.None : resident!.HasPicture ? StageState.Shown : StageState.Dark;

    /// <summary>To be called once a frame, before everything else.</summary>
    public void Begin() => isResidentBusy = false;

    /// <summary>To be called before <see cref="Draw(WorldPicture, Vector2, bool)"/>, while no target is begun.</summary>
    public void Prepare(WorldPicture picture, Vector2 targetSize)
    {
        hasShadows = false;
        photographer = null;
        if (picture.Lights is not [{ ThrowsShadows: true, Range: <= 0 } sun, ..]) return;
        if (picture.Meshes.Exists(static drawing => drawing.IsSet)) photographer = FindPhotographer(picture);
        if (photographer != null && IsPlain)
        {
            photographer.FramesOfExposure = 18;
            photographer.ComesOutOfDark = !picture.IsStill && !PlaceChange.HasPictureBefore;
            // While nothing else is drawn, nothing stutters.
            photographer.FramesOfFirstExposure = picture.IsStill ? 1 : PlaceChange is { HasPictureBefore: true, IsCovered: false } ? 4 : 12;
        }
        photographer?.Prepare(picture, targetSize * picture.Viewport.Size);
        throwing.Clear();
        if (IsPlain) return;
        foreach (var drawing in picture.Meshes)
            if (drawing.ThrowsShadow && IsLive(drawing)) throwing.Add(drawing);
        hasShadows = DrawsShadows && shadows.Draw(throwing, meshes, sun.Direction);
    }

    /// <summary>Who is seen once needs no memory. Of the stages that are seen all the time one is photographed; a second one is drawn as
    /// everything else is.</summary>
    Photographer? FindPhotographer(WorldPicture picture)
    {
        studio ??= new Studio(content, textures, meshes);
        studio.Darkroom.Retouch = Retouch;
        if (picture.IsStill) return new Photographer(studio);
        if (isResidentBusy) return null;
        isResidentBusy = true;
        return resident ??= new Photographer(studio);
    }

    /// <param name="isFirst">Whether nothing has been drawn there in this frame.</param>
    public void Draw(WorldPicture picture, Vector2 targetSize, bool isFirst)
    {
        var isUpsideDown = picture.Target != null;
        SetViewport(picture.Viewport, targetSize, isUpsideDown);
        Clear(picture, isFirst);
        if (photographer is not { HasPicture: true } && !ClearsAll(picture, isFirst)) DrawBackdrop(picture, isUpsideDown);
        if (photographer is { HasPicture: false }) return;
        // Textures keep their top row first.
        var toView = picture.View * picture.Projection * DepthToView * Matrix4x4.CreateScale(1, isUpsideDown ? -1 : 1, 1);
        // Where no shadows fall on it, the photograph can be copied as it is.
        var isCopied = IsPlain && !isUpsideDown && picture.Viewport == whole && photographer?.TryCopyToWindow() == true;
        if (!isCopied) photographer?.Draw(picture, toView, isUpsideDown, isTableBare: !hasShadows && picture.Varnish <= 0);
        if (photographer != null && hasShadows) ground.Draw(picture, shadows, toView);
        paint.Begin(picture, hasShadows ? shadows : null);
        Gl.EnableDepthTest();
        if (photographer != null && Quality.HasReflections && picture.Varnish > 0) DrawReflections(toView, isUpsideDown, picture.Varnish);
        // Those who move stand before the set.
        if (photographer != null && !isCopied) ClearDepth();
        foreach (var drawing in picture.Meshes)
            if (IsLive(drawing) && IsInView(drawing, toView)) Draw(drawing, toView, isUpsideDown);
        if (photographer is { Darkness: > 0 }) DrawBackdrop(picture, isUpsideDown, photographer.Darkness);
        if (photographer != resident) photographer?.Dispose();
        Gl.EnableColorBlend();
        Gl.EnableDepthMask();
        Gl.DisableDepthTest();
        Gl.DisableBackfaceCulling();
        Gl.DisableVertexArray();
        Gl.DisableShader();
    }

    public void FreeUnused() => meshes.FreeUnused();

    public static void ClearDepth()
    {
        Gl.EnableDepthMask();
        Gl.ColorMask(false, false, false, false);
        Gl.ClearScreenBuffers();
        Gl.ColorMask(true, true, true, true);
    }

    public static bool IsAboveTable(in MeshDrawing drawing) => HeightsOf(drawing).Y > TableTop;

    static void SetViewport(Rect part, Vector2 size, bool isUpsideDown)
    {
        var y = isUpsideDown ? 1 - part.Top : part.Y;
        Gl.Viewport((int)(part.X * size.X), (int)(y * size.Y), (int)MathF.Ceiling(part.Width * size.X),
            (int)MathF.Ceiling(part.Height * size.Y));
    }

    static void Clear(WorldPicture picture, bool isFirst)
    {
        var color = ClearsAll(picture, isFirst) ? picture.Background : Color.Clear;
        Gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        if (!isFirst) Gl.ColorMask(false, false, false, false);
        Gl.ClearScreenBuffers();
        Gl.ColorMask(true, true, true, true);
    }

    static bool ClearsAll(WorldPicture picture, bool isFirst) => isFirst && picture.BackgroundTop == null && picture.Viewport == whole;

    void DrawBackdrop(WorldPicture picture, bool isUpsideDown, float strength = 1)
    {
        var bottom = picture.Background;
        var top = picture.BackgroundTop ?? picture.Background;
        (bottom, top) = (bottom.WithAlpha(strength * bottom.A), top.WithAlpha(strength * top.A));
        if (bottom.A <= 0 && top.A <= 0) return;
        var mesh = isUpsideDown ? backdrop.Paint(top, bottom) : backdrop.Paint(bottom, top);
        paint.Begin(WorldPaint.NoSurroundings, null);
        paint.Take(new Surface(Color.White, Shading.Plain)).Set("mvp", Matrix4x4.Identity);
        Gl.DisableDepthTest();
        Gl.DisableBackfaceCulling();
        Gl.EnableColorBlend();
        meshes.Find(mesh).Draw(mesh);
    }

    /// <summary>False when all corners of its box lie beyond the same side of the picture.</summary>
    public static bool IsInView(in MeshDrawing drawing, in Matrix4x4 toView)
    {
        var placement = drawing.World * toView;
        var beyond = 63;
        for (var corner = 0; corner < 8 && beyond != 0; corner++)
        {
            var at = Vector4.Transform(new Vector4(drawing.Mesh.Bounds.Corner(corner), 1), placement);
            for (var axis = 0; axis < 3; axis++)
                beyond &= ~(3 << 2 * axis) | (at[axis] < -at.W ? 1 : at[axis] > at.W ? 2 : 0) << 2 * axis;
        }
        return beyond == 0;
    }

    /// <summary>Tells the vertex shader where a mesh stands.</summary>
    public static void Place(ShaderProgram program, in MeshDrawing drawing, in Matrix4x4 toView)
    {
        // A flattened model has no inverse; its normals then stay as they are.
        if (!Matrix4x4.Invert(drawing.World, out var back)) back = Matrix4x4.Identity;
        program.Set("mvp", drawing.World * toView);
        program.Set("world", drawing.World);
        program.Set("turn", Matrix4x4.Transpose(back));
    }

    bool IsLive(in MeshDrawing drawing) => !(photographer != null && drawing.IsSet);

    /// <summary>Those who move stand on varnish, as the set does.</summary>
    void DrawReflections(in Matrix4x4 toView, bool isUpsideDown, float strength)
    {
        paint.Reflection = strength;
        var mirrored = mirror * toView;
        foreach (var drawing in throwing)
            if (HeightsOf(drawing).X < HighestReflection && IsInView(drawing, mirrored)) Draw(drawing, mirrored, !isUpsideDown);
        paint.Reflection = 0;
    }

    void Draw(in MeshDrawing drawing, in Matrix4x4 toView, bool isUpsideDown)
    {
        var program = paint.Take(drawing.Surface);
        Place(program, drawing, toView);
        program.Set("heights", HeightsOf(drawing));
        SetCulling(drawing, isUpsideDown);
        if (drawing.Surface.IsSeeThrough) Gl.DisableDepthMask();
        else Gl.EnableDepthMask();
        // Mixing with what is behind is dear, and solid paint hides it anyway.
        if (paint.Reflection == 0 && drawing.Surface is { IsSeeThrough: false, Texture: null }) Gl.DisableColorBlend();
        else Gl.EnableColorBlend();
        meshes.Find(drawing.Mesh).Draw(drawing.Mesh);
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
        Gl.SetCullFace(isMirrored ? Gl.Back : Gl.Front);
    }

    /// <summary>Where the mesh begins and ends above the table: it is painted darker towards its base.</summary>
    static Vector2 HeightsOf(in MeshDrawing drawing)
    {
        var world = drawing.World;
        var mesh = drawing.Mesh;
        var middle = Vector3.Transform(mesh.Bounds.Center, world).Y;
        var half = mesh.Bounds.Extents;
        var reach = MathF.Abs(world.M12) * half.X + MathF.Abs(world.M22) * half.Y + MathF.Abs(world.M32) * half.Z;
        return reach < 0.001f ? new Vector2(middle - 2, middle - 1) : new Vector2(middle - reach, middle + reach);
    }
}
