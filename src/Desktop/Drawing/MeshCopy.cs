namespace Ostrevan.Desktop.Drawing;

/// <summary>A mesh on the graphics card.</summary>
sealed unsafe class MeshCopy : IDisposable
{
    uint array, vertices, indices;
    int vertexRoom, indexRoom, version;

    public MeshCopy(Mesh mesh) => Upload(mesh);

    public void Draw(Mesh mesh)
    {
        if (version != mesh.Version) Upload(mesh);
        if (mesh.IndexCount == 0) return;
        Gl.EnableVertexArray(array);
        Gl.DrawElements(0, mesh.IndexCount);
    }

    public void Dispose()
    {
        Gl.UnloadVertexArray(array);
        Gl.UnloadBuffer(vertices);
        Gl.UnloadBuffer(indices);
    }

    void Upload(Mesh mesh)
    {
        version = mesh.Version;
        if (mesh.VertexCount > vertexRoom || mesh.IndexCount > indexRoom) Reserve(mesh);
        if (mesh.IndexCount == 0) return;
        Gl.EnableVertexArray(array);
        fixed (MeshVertex* start = mesh.Vertices) Gl.UpdateVertexBuffer(vertices, start, mesh.VertexCount * sizeof(MeshVertex));
        fixed (ushort* start = mesh.Indices) Gl.UpdateIndexBuffer(indices, start, mesh.IndexCount * sizeof(ushort));
    }

    void Reserve(Mesh mesh)
    {
        if (array != 0) Dispose();
        (vertexRoom, indexRoom) = (mesh.VertexCount, mesh.IndexCount);
        // A mesh that changes, such as a trail, usually grows.
        if (mesh.Version > 0) (vertexRoom, indexRoom) = (vertexRoom * 2, indexRoom * 2);
        array = Gl.LoadVertexArray();
        Gl.EnableVertexArray(array);
        vertices = Gl.LoadVertexBuffer(vertexRoom * sizeof(MeshVertex), mesh.Version > 0);
        VertexLayout.Describe((VertexPlace.Position, 3), (VertexPlace.Normal, 3), (VertexPlace.TexturePoint, 2));
        indices = Gl.LoadIndexBuffer(null, indexRoom * sizeof(ushort), mesh.Version > 0);
    }
}
