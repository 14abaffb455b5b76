using System.Numerics;

namespace Ostrevan.Desktop.Drawing;

/// <summary>A fragment program that runs over a whole picture.</summary>
sealed class PictureFilter(Content content, string fragmentFile, params string[] pictures)
{
    static readonly Mesh sheet = new("Sheet", [Corner(-1, -1), Corner(-1, 1), Corner(1, 1), Corner(1, -1)], [0, 1, 2, 0, 2, 3]);

    readonly MeshCopy copy = new(sheet);

    public ShaderProgram Program { get; } = new(content, "Sheet.vert", fragmentFile);

    /// <summary>To be called with the program in use, and everything set that it asks for but the pictures.</summary>
    public void Draw(params ReadOnlySpan<uint> textureIds)
    {
        Gl.DisableBackfaceCulling();
        for (var i = 0; i < textureIds.Length; i++)
        {
            Program.Set(pictures[i], i);
            Gl.ActiveTextureSlot(i);
            Gl.EnableTexture(textureIds[i]);
        }
        Gl.ActiveTextureSlot(0);
        copy.Draw(sheet);
        Gl.DisableVertexArray();
        Gl.DisableShader();
    }

    static MeshVertex Corner(float x, float y) => new(new Vector3(x, y, 0), Vector3.UnitZ, new Vector2(x + 1, y + 1) / 2);
}
