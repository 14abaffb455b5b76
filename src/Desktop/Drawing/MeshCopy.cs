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
        if (mesh.Indices.Length == 0) return;
        Gl.EnableVertexArray(array);
        Gl.DrawVertexArrayElements(0, mesh.Indices.Length, null);
    }

    public void Dispose()
    {
        Gl.UnloadVertexArray(array);
        Gl.UnloadVertexBuffer(vertices);
        Gl.UnloadVertexBuffer(indices);
    }

    void Upload(Mesh mesh)
    {
        version = mesh.Version;
        if (mesh.Vertices.Length > vertexRoom || mesh.Indices.Length > indexRoom) Reserve(mesh);
        if (mesh.Indices.Length == 0) return;
        Gl.EnableVertexArray(array);
        fixed (MeshVertex* start = mesh.Vertices) Gl.UpdateVertexBuffer(vertices, start, mesh.Vertices.Length * sizeof(MeshVertex), 0);
        fixed (ushort* start = mesh.Indices) Gl.UpdateVertexBufferElements(indices, start, mesh.Indices.Length * sizeof(ushort), 0);
    }

    void Reserve(Mesh mesh)
    {
        if (array != 0) Dispose();
        (vertexRoom, indexRoom) = (mesh.Vertices.Length, mesh.Indices.Length);
        // A mesh that changes, such as a trail, usually grows.
        if (mesh.Version > 0) (vertexRoom, indexRoom) = (vertexRoom * 2, indexRoom * 2);
        array = Gl.LoadVertexArray();
        Gl.EnableVertexArray(array);
        vertices = Gl.LoadVertexBuffer(null, vertexRoom * sizeof(MeshVertex), mesh.Version > 0);
        VertexLayout.Describe((VertexPlace.Position, 3), (VertexPlace.Normal, 3), (VertexPlace.TexturePoint, 2));
        indices = Gl.LoadVertexBufferElement(null, indexRoom * sizeof(ushort), mesh.Version > 0);
    }
}
