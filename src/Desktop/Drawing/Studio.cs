namespace Ostrevan.Desktop.Drawing;

/// <summary>What it takes to photograph a stage and to show the photograph.</summary>
sealed class Studio(Content content, TextureStore textures, Copies<Mesh, MeshCopy> meshes)
{
    public Copies<Mesh, MeshCopy> Meshes => meshes;
    public SetPainter Painter { get; } = new(content, textures, meshes);
    public Darkroom Darkroom { get; } = new(content);
    public PictureFilter Show { get; } = new(content, "Photograph.frag", "picture");
    public ShaderProgram Memory { get; } = new(content, "World.vert", "Memory.frag");
}
