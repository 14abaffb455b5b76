using System.Numerics;
using System.Runtime.InteropServices;

namespace Tabletop;

[StructLayout(LayoutKind.Sequential)]
public struct DrawVertex
{
    public Vector2 Position;
    public Vector2 TexturePoint;
    public uint Rgba;
}

/// <summary>A picture whose alpha hides parts of what is drawn under it.</summary>
/// <param name="ToMask">Takes a canvas point to a point of the mask picture, 0 to 1, y down.</param>
/// <param name="Border">What keeps its size at the left, top, right and bottom, as shares of the picture.</param>
/// <param name="Growth">By what share of the picture the area is wider and higher than it.</param>
public readonly record struct SoftMaskArea(Texture Texture, Matrix3x2 ToMask, Vector4 Border = default, Vector2 Growth = default);

/// <summary>How a run of quads is drawn. Equal neighbours are joined into one run.</summary>
/// <param name="Clip">In canvas units; null draws everywhere.</param>
/// <param name="Dissolve">0 whole to 1 gone.</param>
/// <param name="Grey">0 coloured to 1 grey.</param>
public readonly record struct DrawStyle(
    Texture? Texture, Rect? Clip = null, SoftMaskArea? Mask = null, float Dissolve = 0, float Grey = 0, bool Additive = false);

public readonly record struct DrawRun(DrawStyle Style, int FirstQuad, int QuadCount);

/// <summary>The interface of one frame: quads of four vertices each, in drawing order, in canvas units with y up.
/// Vertices go round (lower left, upper left, upper right, lower right); a texture point has y down.</summary>
public sealed class DrawList
{
    readonly List<DrawRun> runs = [];
    DrawVertex[] vertices = new DrawVertex[4096];
    DrawStyle style;
    int first;

    public int QuadCount { get; private set; }
    public ReadOnlySpan<DrawVertex> Vertices => vertices.AsSpan(0, QuadCount * 4);

    public Items<DrawRun> Runs
    {
        get
        {
            CloseRun();
            return new Items<DrawRun>(runs);
        }
    }

    public void Clear()
    {
        runs.Clear();
        QuadCount = 0;
        first = 0;
    }

    /// <summary>Room for the four vertices of one more quad.</summary>
    public Span<DrawVertex> AddQuad(in DrawStyle quadStyle)
    {
        if (first == QuadCount) style = quadStyle;
        else if (style != quadStyle)
        {
            CloseRun();
            style = quadStyle;
        }
        var start = QuadCount++ * 4;
        if (start + 4 > vertices.Length) Array.Resize(ref vertices, vertices.Length * 2);
        return vertices.AsSpan(start, 4);
    }

    void CloseRun()
    {
        if (first == QuadCount) return;
        runs.Add(new DrawRun(style, first, QuadCount - first));
        first = QuadCount;
    }
}
