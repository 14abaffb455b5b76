using System.Numerics;

namespace Tabletop;

public enum Shading
{
    /// <summary>Lit like a painted figure.</summary>
    Painted,
    /// <summary>The colour and texture as they are.</summary>
    Plain,
    /// <summary>Plain, added to what is behind it.</summary>
    Glow,
}

/// <summary>The surface of one mesh in one picture.</summary>
public record struct Surface(
    Color Color, Shading Shading = Shading.Painted, Texture? Texture = null, float Dissolve = 0, float Emission = 0);

public readonly record struct MeshDrawing(Mesh Mesh, Matrix4x4 World, Surface Surface);

/// <summary>A light that shines along <paramref name="Direction"/>.</summary>
public readonly record struct SunLight(Vector3 Direction, Color Color, float Intensity = 1);

/// <summary>What one camera sees in one frame: it is drawn into <see cref="Target"/>, or onto the window behind the
/// interface when there is none.</summary>
public sealed class WorldPicture
{
    public Texture? Target { get; set; }
    public Color Background { get; set; }
    public Color? BackgroundTop { get; set; }
    public Matrix4x4 View { get; set; }
    public Matrix4x4 Projection { get; set; }
    public Vector3 Eye { get; set; }
    public Color Ambient { get; set; } = new(0.20f, 0.24f, 0.42f);
    public Color FogColor { get; set; }
    public float FogStart { get; set; } = float.MaxValue;
    public float FogEnd { get; set; } = float.MaxValue;
    /// <summary>The part of the target, 0 to 1, that the camera fills.</summary>
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);
    public List<SunLight> Lights { get; } = [];
    /// <summary>In drawing order; see-through surfaces come last, far ones first.</summary>
    public List<MeshDrawing> Meshes { get; } = [];
}

/// <summary>Everything the host draws in one frame: first the pictures in their order, then the interface.</summary>
public sealed class FramePicture
{
    public List<WorldPicture> Worlds { get; } = [];
    public DrawList Interface { get; } = new();
}
