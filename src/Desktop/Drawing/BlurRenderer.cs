using System.Numerics;

namespace Ostrevan.Desktop.Drawing;

/// <summary>Draws the soft copies of camera pictures that the interface shows in this frame.</summary>
sealed class BlurRenderer(Content content, TextureStore textures)
{
    /// <summary>Fills the target; rows stay in their order.</summary>
    static readonly DrawVertex[] quad = [Corner(-1, -1), Corner(-1, 1), Corner(1, 1), Corner(1, -1)];

    readonly HashSet<Texture> drawn = [];
    readonly InterfaceBuffer buffer = new();
    ShaderProgram? program;

    public void Draw(DrawList list)
    {
        drawn.Clear();
        foreach (var run in list.Runs)
            if (run.Style.Texture is { BlurOf: { } source } copy && drawn.Add(copy)) Draw(source, copy);
    }

    void Draw(Texture source, Texture copy)
    {
        program ??= new ShaderProgram(content, "Interface.vert", "Blur.frag");
        var target = textures.TargetOf(copy);
        target.Begin();
        Gl.ClearColor(0, 0, 0, 0);
        Gl.ClearScreenBuffers();
        Gl.DisableDepthTest();
        Gl.DisableBackfaceCulling();
        program.Use();
        program.Set("mvp", Matrix4x4.Identity);
        program.Set("tap", new Vector2(1.5f / copy.Width, 1.5f / copy.Height));
        Gl.ActiveTextureSlot(0);
        Gl.EnableTexture(textures.IdOf(source));
        buffer.Upload(quad);
        buffer.Draw(0, 1);
        Gl.DisableVertexArray();
        Gl.DisableShader();
        target.End();
    }

    static DrawVertex Corner(float x, float y) =>
        new() { Position = new Vector2(x, y), TexturePoint = new Vector2(x + 1, y + 1) / 2, Rgba = uint.MaxValue };
}
