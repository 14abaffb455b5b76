namespace Ostrevan.Desktop.Drawing;

/// <summary>The quads of one frame on the graphics card, copied as they lie in the draw list. Indices have 16 bits, so
/// long lists take several blocks.</summary>
sealed unsafe class InterfaceBuffer
{
    const int QuadsPerBlock = 16384;

    readonly List<(uint Vertices, uint Array)> blocks = [];
    readonly ushort[] indices = new ushort[QuadsPerBlock * 6];

    public InterfaceBuffer()
    {
        ReadOnlySpan<byte> corners = [0, 1, 2, 0, 2, 3];
        for (var i = 0; i < indices.Length; i++) indices[i] = (ushort)(i / 6 * 4 + corners[i % 6]);
    }

    public void Upload(ReadOnlySpan<DrawVertex> vertices)
    {
        for (var block = 0; vertices.Length > 0; block++)
        {
            if (block == blocks.Count) blocks.Add(CreateBlock());
            var part = vertices[..Math.Min(vertices.Length, QuadsPerBlock * 4)];
            fixed (DrawVertex* start = part) Gl.UpdateVertexBuffer(blocks[block].Vertices, start, part.Length * sizeof(DrawVertex));
            vertices = vertices[part.Length..];
        }
    }

    public void Draw(int firstQuad, int count)
    {
        while (count > 0)
        {
            var (block, start) = Math.DivRem(firstQuad, QuadsPerBlock);
            var part = Math.Min(count, QuadsPerBlock - start);
            Gl.EnableVertexArray(blocks[block].Array);
            Gl.DrawElements(start * 6, part * 6);
            (firstQuad, count) = (firstQuad + part, count - part);
        }
    }

    (uint, uint) CreateBlock()
    {
        var array = Gl.LoadVertexArray();
        Gl.EnableVertexArray(array);
        var buffer = Gl.LoadVertexBuffer(QuadsPerBlock * 4 * sizeof(DrawVertex), changes: true);
        VertexLayout.Describe((VertexPlace.Position, 2), (VertexPlace.TexturePoint, 2));
        fixed (ushort* start = indices) Gl.LoadIndexBuffer(start, indices.Length * sizeof(ushort), changes: false);
        Gl.DisableVertexArray();
        return (buffer, array);
    }
}
