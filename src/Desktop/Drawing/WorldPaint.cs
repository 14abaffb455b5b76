using System.Numerics;

namespace Ostrevan.Desktop.Drawing;

/// <summary>The shader programs that paint the world: one for each mixture of lit, dissolving, and textured or sculpted. A program
/// hears of lights, fog and shadows once a picture, when it is first needed.</summary>
sealed class WorldPaint(Content content, TextureStore textures)
{
    public static readonly WorldPicture NoSurroundings = new();

    /// <summary>As many as the shader takes.</summary>
    public const int MostLights = 6;
    /// <summary>Nothing is textured and sculpted at once.</summary>
    const int ProgramCount = 12;

    /// <summary>Leaves out what a processor takes long for.</summary>
    const int Plain = 1 << 4;

    /// <summary>Each is a bit of the program's index.</summary>
    static readonly string[] switches = ["PAINTED", "DISSOLVES", "TEXTURED", "SCULPTED", "PLAIN"];

    static readonly WorldLight lamp = new(new Vector3(0.5f, -0.75f, 0.6f), new Color(1.12f, 0.98f, 0.80f));

    /// <summary>The cool light of the night along all edges.</summary>
    static readonly Color nightRim = new(0.30f, 0.36f, 0.55f, 0);

    readonly ShaderProgram?[] programs = new ShaderProgram?[Plain + ProgramCount];
    readonly Texture brushMarks = BrushMarks.Create();
    readonly bool[] isInformed = new bool[ProgramCount];
    readonly List<WorldLight> lights = [];
    WorldPicture picture = NoSurroundings;
    ShadowMap? shadows;
    ShaderProgram? used;

    public bool IsPlain { get; set; }

    /// <summary>How many lights fall on each thing; the first are the most important.</summary>
    public int LightCount { get; set; } = PictureQuality.Usual.Lights;

    /// <summary>How much is seen of what follows, as the table mirrors it; 0 for the things themselves.</summary>
    public float Reflection { get; set; }

    public void Begin(WorldPicture next, ShadowMap? thrown)
    {
        MakeNextProgram();
        picture = next;
        shadows = thrown;
        used = null;
        lights.Clear();
        lights.AddRange(picture.Lights);
        lights.Sort(static (a, b) => RankOf(a).CompareTo(RankOf(b)));
        if (lights.Count == 0) lights.Add(lamp);
        Array.Clear(isInformed);
        Gl.ActiveTextureSlot(1);
        Gl.EnableTexture(shadows?.TextureId ?? textures.IdOf(null));
        Gl.ActiveTextureSlot(2);
        Gl.EnableTexture(textures.IdOf(brushMarks));
        Gl.ActiveTextureSlot(0);
    }

    /// <summary>The program for a surface, in use and with all that the surface says.</summary>
    public ShaderProgram Take(in Surface surface)
    {
        var index = (surface.Shading == Shading.Painted ? 1 : 0) | (surface.Dissolve > 0 ? 2 : 0)
            | (surface.Texture != null ? 4 : surface.IsSculpted ? 8 : 0);
        var program = FindProgram(index);
        if (used != program)
        {
            used = program;
            program.Use();
        }
        if (!isInformed[index]) SetSurroundings(program);
        isInformed[index] = true;
        SetSurface(program, surface);
        return program;
    }

    /// <summary>One a picture, so that nothing stutters when the first spell flies or the first figure falls, and the first picture of
    /// all doesn't wait for them.</summary>
    void MakeNextProgram()
    {
        var first = IsPlain ? Plain : 0;
        if (Array.IndexOf(programs, null, first, ProgramCount) is >= 0 and var missing) FindProgram(missing - first);
    }

    ShaderProgram FindProgram(int index)
    {
        if (IsPlain) index |= Plain;
        return programs[index] ??= new ShaderProgram(
            content, "World.vert", "World.frag", [.. switches.Where((_, bit) => (index & 1 << bit) != 0)]);
    }

    void SetSurface(ShaderProgram program, in Surface surface)
    {
        program.Set("color", surface.Color);
        program.Set("additive", surface.Shading == Shading.Glow ? 1f : 0);
        program.Set("emission", surface.Emission);
        program.Set("glow", new Vector3(surface.Glow.R, surface.Glow.G, surface.Glow.B));
        program.Set("rim", surface.Rim.A > 0 ? surface.Rim : nightRim);
        program.Set("dissolve", surface.Dissolve);
        program.Set("mirrored", Reflection);
        Gl.EnableTexture(textures.IdOf(surface.Texture));
    }

    void SetSurroundings(ShaderProgram program)
    {
        program.Set("texture0", 0);
        program.Set("eye", picture.Eye);
        program.Set("ambient", new Vector3(picture.Ambient.R, picture.Ambient.G, picture.Ambient.B));
        program.Set("fogColor", picture.FogEnd < float.MaxValue ? picture.FogColor : Color.Clear);
        program.Set("fogRange", new Vector2(MathF.Min(picture.FogStart, 1e6f), MathF.Min(picture.FogEnd, 2e6f)));
        SetLights(program);
        program.Set("shadowPicture", 1);
        program.Set("brushMarks", 2);
        program.Set("shadowStrength", shadows == null ? 0 : 0.8f);
        program.Set("toShadow", shadows?.ToMap ?? Matrix4x4.Identity);
    }

    /// <summary>Suns come first, then what flies by; of the lamps that hang in the scenery, those count that are near the middle.</summary>
    static float RankOf(in WorldLight light) => light.Range <= 0 ? -2 : !light.IsSet ? -1 : light.Position.LengthSquared();

    void SetLights(ShaderProgram program)
    {
        var count = Math.Min(lights.Count, LightCount);
        Span<Vector3> directions = stackalloc Vector3[count];
        Span<Vector3> colors = stackalloc Vector3[count];
        Span<Vector4> places = stackalloc Vector4[count];
        for (var i = 0; i < count; i++)
        {
            var light = lights[i];
            directions[i] = Vector3.Normalize(light.Direction);
            colors[i] = new Vector3(light.Color.R, light.Color.G, light.Color.B) * light.Intensity;
            places[i] = new Vector4(light.Position, light.Range);
        }
        program.Set("lightCount", count);
        program.Set("lightDirections", directions);
        program.Set("lightColors", colors);
        program.Set("lightPlaces", places);
    }
}
