namespace Ostrevan.Desktop.Drawing;

/// <summary>The places at which the window library binds vertex data to shader inputs, by their names "vertexPosition",
/// "vertexTexCoord", "vertexNormal", "vertexColor".</summary>
enum VertexPlace : uint { Position = 0, TexturePoint = 1, Normal = 2, Color = 3 }

static class VertexLayout
{
    /// <summary>Describes the vertices of the bound buffer: the given fields in their order, then a colour of four bytes.</summary>
    public static void Describe(params ReadOnlySpan<(VertexPlace Place, int Floats)> fields)
    {
        var length = sizeof(uint);
        foreach (var (_, floats) in fields) length += floats * sizeof(float);
        var offset = 0;
        foreach (var (place, floats) in fields)
        {
            Gl.SetVertexAttribute((uint)place, floats, Gl.FLOAT, false, length, offset);
            Gl.EnableVertexAttribute((uint)place);
            offset += floats * sizeof(float);
        }
        Gl.SetVertexAttribute((uint)VertexPlace.Color, 4, Gl.UNSIGNED_BYTE, true, length, offset);
        Gl.EnableVertexAttribute((uint)VertexPlace.Color);
    }
}
