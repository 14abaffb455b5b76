using System.Numerics;
using System.Runtime.InteropServices;

namespace Ostrevan.Desktop.Drawing;

/// <summary>Paints what stands still on a stage as closely as one would look at it: grain, soft shadows, corners that light hardly
/// reaches, and a table that mirrors it all. It takes its time, and nothing of it happens twice.</summary>
sealed class SetPainter(Content content, TextureStore textures, Copies<Mesh, MeshCopy> meshes)
{
    const int MostLamps = 24;

    /// <summary>What glows like this throws no shadow.</summary>
    const float BrightPaper = 0.2f;

    /// <summary>Where shadows are looked at closely.</summary>
    static readonly Bounds stage = new(new Vector3(-16, -0.1f, -7), new Vector3(16, 9, 19));
    /// <summary>The same for sculpted houses on the steps of a hill.</summary>
    static readonly Bounds town = new(new Vector3(-14, -0.1f, -8.5f), new Vector3(14, 12, 17));

    static readonly Matrix4x4 mirror = Matrix4x4.CreateScale(1, -1, 1);

    readonly uint noise = CreateNoise();

    /// <summary>One for each group of finishes: a processor that draws would work out every branch of a single one.</summary>
    readonly ShaderProgram paper = Create(content), wood = Create(content, "WOOD"), flock = Create(content, "FLOCK"),
        stone = Create(content, "STONE");
    /// <summary>For sculpted things, which hardly any place has: nobody else waits until it is compiled.</summary>
    ShaderProgram? clay;
    readonly PictureFilter sky = new(content, "Sky.frag");
    readonly ShadowMap shadows = new(content, 2048), heights = new(content, 1024);

    /// <summary>The set and the sun whose shadows and heights are known.</summary>
    int shadowed, measured;

    /// <summary>Tells one set from another. The order of the drawings changes with every step of the eye, so it does not count.</summary>
    /// <param name="withPassing">Or as it will be without what is taken away.</param>
    public static int Describe(List<MeshDrawing> drawings, bool withPassing = true)
    {
        var sum = 0;
        // This happens in every frame, and copies of thousands of them take longer than the sum.
        foreach (ref readonly var drawing in CollectionsMarshal.AsSpan(drawings))
            if (drawing.IsSet && (withPassing || !drawing.IsPassing))
                // What is sculpted gets its shape later.
                sum += HashCode.Combine(drawing.Mesh, drawing.Mesh.Version, drawing.World, drawing.Surface);
        return sum;
    }

    /// <summary>One of the two pictures that it takes, which are dear.</summary>
    /// <returns>False when both are there.</returns>
    public bool MeasureShadows(WorldPicture picture, List<MeshDrawing> set)
    {
        var sun = picture.Lights[0];
        var wanted = HashCode.Combine(Describe(set), sun.Direction);
        var room = HasClay(set) ? town : stage;
        if (wanted != shadowed)
        {
            shadows.Draw(set.FindAll(static drawing => drawing.Surface is { IsSeeThrough: false, Emission: < BrightPaper }),
                meshes, sun.Direction, room);
            shadowed = wanted;
            return true;
        }
        if (wanted == measured) return false;
        heights.Draw(set.FindAll(static drawing => !drawing.Surface.IsSeeThrough), meshes, new Vector3(0, -1, 0.0001f),
            room, seesNearSides: true);
        measured = wanted;
        return true;
    }

    /// <param name="picture">The eye, the light and the air. What it sees is not painted.</param>
    /// <param name="reflection">What the table mirrors; none paints that picture itself.</param>
    /// <param name="rows">The part of the target that is painted.</param>
    public void Paint(WorldPicture picture, List<MeshDrawing> set, RenderTarget target, RenderTarget? reflection, Range rows)
    {
        while (MeasureShadows(picture, set)) { }
        var (from, height) = rows.GetOffsetAndLength(target.Height);
        target.Begin();
        Gl.EnableScissorTest();
        Gl.Scissor(0, from, target.Width, height);
        Gl.ClearColor(0, 0, 0, 0);
        Gl.ClearScreenBuffers();
        Gl.DisableColorBlend();
        PaintSky(picture, target, isMirrored: reflection == null);
        foreach (var program in (ReadOnlySpan<ShaderProgram>)[paper, wood, flock, stone])
            SetSurroundings(program, picture, target, reflection);
        if (HasClay(set)) SetSurroundings(clay ??= Create(content, "CLAY"), picture, target, reflection);
        Gl.EnableDepthTest();
        Gl.EnableBackfaceCulling();
        var toView = picture.View * picture.Projection * WorldRenderer.DepthToView;
        if (reflection == null) toView = mirror * toView;
        var stretch = (float)target.Height / height;
        var toRows = toView * (Matrix4x4.CreateScale(1, stretch, 1) with { M42 = stretch - (2 * from + height) / (float)height });
        foreach (var drawing in set)
            if ((reflection != null || WorldRenderer.IsAboveTable(drawing)) && WorldRenderer.IsInView(drawing, toRows))
                Draw(drawing, toView, isMirrored: reflection == null);
        Gl.EnableColorBlend();
        Gl.EnableDepthMask();
        Gl.DisableDepthTest();
        Gl.DisableBackfaceCulling();
        Gl.DisableVertexArray();
        Gl.DisableShader();
        target.End();
        Gl.DisableScissorTest();
    }

    void PaintSky(WorldPicture picture, RenderTarget target, bool isMirrored)
    {
        Gl.DisableDepthTest();
        sky.Program.Use();
        sky.Program.Set("low", picture.Background);
        sky.Program.Set("high", picture.BackgroundTop ?? picture.Background);
        sky.Program.Set("mist", picture.Mist);
        sky.Program.Set("up", isMirrored ? -1f : 1);
        sky.Program.Set("aspect", (float)target.Width / target.Height);
        sky.Draw();
    }

    static bool HasClay(List<MeshDrawing> set) => set.Exists(static drawing => drawing.Surface.IsSculpted);

    static ShaderProgram Create(Content content, params ReadOnlySpan<string> finish) => new(content, "World.vert", "Set.frag", finish);

    ShaderProgram ProgramFor(Finish finish) => finish switch
    {
        Finish.Wood or Finish.Lacquer or Finish.Carved => wood,
        Finish.Flock or Finish.Turf => flock,
        Finish.Stone => stone,
        _ => paper,
    };

    void SetSurroundings(ShaderProgram program, WorldPicture picture, RenderTarget target, RenderTarget? reflection)
    {
        var sun = picture.Lights[0];
        program.Use();
        program.Set("eye", picture.Eye);
        program.Set("ambient", ToVector(picture.Ambient));
        program.Set("mist", picture.Mist);
        program.Set("sunDirection", Vector3.Normalize(sun.Direction));
        program.Set("sunColor", ToVector(sun.Color) * sun.Intensity);
        var lamps = picture.Lights.FindAll(static light => light is { IsSet: true, Range: > 0 }).Take(MostLamps).ToArray();
        program.Set("lampCount", lamps.Length);
        if (lamps.Length > 0)
        {
            program.Set("lampPlaces", Array.ConvertAll(lamps, static lamp => new Vector4(lamp.Position, lamp.Range)));
            program.Set("lampColors", Array.ConvertAll(lamps, static lamp => ToVector(lamp.Color) * lamp.Intensity));
        }
        program.Set("toShadow", shadows.ToMap);
        program.Set("shadowReach", shadows.Reach);
        program.Set("toHeight", heights.ToMap);
        program.Set("heightReach", heights.Reach);
        program.Set("pictureSize", new Vector2(target.Width, target.Height));
        program.Set("mirrors", reflection == null ? 0f : 1);
        SetPicture(program, "shadowPicture", 1, shadows.TextureId);
        SetPicture(program, "heightPicture", 2, heights.TextureId);
        SetPicture(program, "mirrorPicture", 3, reflection?.TextureId ?? textures.IdOf(null));
        SetPicture(program, "noisePicture", 4, noise);
        Gl.ActiveTextureSlot(0);
    }

    static void SetPicture(ShaderProgram program, string name, int slot, uint id)
    {
        program.Set(name, slot);
        Gl.ActiveTextureSlot(slot);
        Gl.EnableTexture(id);
    }

    void Draw(in MeshDrawing drawing, in Matrix4x4 toView, bool isMirrored)
    {
        var surface = drawing.Surface;
        var program = surface.IsSculpted ? clay! : ProgramFor(surface.Finish);
        program.Use();
        WorldRenderer.Place(program, drawing, toView);
        program.Set("color", surface.Color);
        program.Set("emission", surface.Emission);
        program.Set("glow", ToVector(surface.Glow));
        program.Set("finish", (int)surface.Finish);
        program.Set("ink", surface.Ink);
        program.Set("seed", Seed(drawing.World.Translation));
        program.Set("extents", drawing.Mesh.Bounds.Extents);
        program.Set("grain", GrainOf(drawing.Mesh.Bounds.Size));
        Gl.SetCullFace(drawing.World.GetDeterminant() < 0 != isMirrored ? Gl.Back : Gl.Front);
        if (surface.IsSeeThrough)
        {
            // Alpha tells how far away things are, which glass must not change.
            Gl.EnableColorBlend();
            Gl.DisableDepthMask();
            Gl.ColorMask(true, true, true, false);
        }
        meshes.Find(drawing.Mesh).Draw(drawing.Mesh);
        if (!surface.IsSeeThrough) return;
        Gl.DisableColorBlend();
        Gl.EnableDepthMask();
        Gl.ColorMask(true, true, true, true);
    }

    /// <summary>No two planks are the same, and each is always the same.</summary>
    static float Seed(Vector3 place)
    {
        var mixed = MathF.Sin(Vector3.Dot(place, new Vector3(12.9898f, 78.233f, 37.719f))) * 43758.5453f;
        return mixed - MathF.Floor(mixed);
    }

    /// <summary>Wood grows along the longest side.</summary>
    static Vector3 GrainOf(Vector3 size) =>
        size.X >= size.Y && size.X >= size.Z ? Vector3.UnitX : size.Y >= size.Z ? Vector3.UnitY : Vector3.UnitZ;

    /// <summary>Grains of chance, in place of thousands of sums for each point.</summary>
    static unsafe uint CreateNoise()
    {
        const int Size = 256;
        var pixels = new byte[Size * Size * 4];
        new Random(7).NextBytes(pixels);
        fixed (byte* start = pixels)
        {
            var id = Gl.LoadTexture(start, Size, Size);
            Gl.RepeatTexture(id);
            return id;
        }
    }

    static Vector3 ToVector(Color color) => new(color.R, color.G, color.B);
}
