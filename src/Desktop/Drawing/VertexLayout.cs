namespace Ostrevan.Desktop.Drawing;

/// <summary>Where vertex data goes into a shader.</summary>
enum VertexPlace : uint { Position = 0, TexturePoint = 1, Normal = 2, Color = 3 }

static class VertexLayout
{
    /// <summary>What shaders call the places, in their order.</summary>
    public static readonly string[] Names = ["vertexPosition", "vertexTexCoord", "vertexNormal", "vertexColor"];

    /// <summary>Describes the vertices of the bound buffer: the given fields in their order, then a colour of four bytes.</summary>
    public static void Describe(params ReadOnlySpan<(VertexPlace Place, int Floats)> fields)
    {
        var length = sizeof(uint);
        foreach (var (_, floats) in fields) length += floats * sizeof(float);
        var offset = 0;
        foreach (var (place, floats) in fields)
        {
            Gl.DescribeFloats((uint)place, floats, length, offset);
            offset += floats * sizeof(float);
        }
        Gl.DescribeBytes((uint)VertexPlace.Color, 4, length, offset);
    }
}
