using System.Numerics;

namespace Ostrevan.Desktop.Drawing;

/// <summary>Draws the interface over everything else. A run of quads is one call to the graphics card, and only what differs
/// from the run before is set anew.</summary>
sealed class InterfaceRenderer(Content content, TextureStore textures)
{
    readonly ShaderProgram plain = new(content, "Interface.vert", "Interface.frag");
    readonly ShaderProgram effects = new(content, "Interface.vert", "InterfaceEffects.frag");
    readonly InterfaceBuffer buffer = new();

    /// <summary>Has all pictures painted, so that the frame that shows them needs no longer than others.</summary>
    public void Prepare(DrawList list)
    {
        foreach (var run in list.Runs)
        {
            textures.IdOf(run.Style.Texture);
            textures.IdOf(run.Style.Mask?.Texture);
        }
    }

    public void Draw(DrawList list, Screen screen)
    {
        if (list.QuadCount == 0) return;
        buffer.Upload(list.Vertices);
        Gl.DisableDepthTest();
        Gl.DisableBackfaceCulling();
        var size = screen.PixelSize / screen.PixelsPerUnit;
        var toView = Matrix4x4.CreateScale(2 / size.X, 2 / size.Y, 1) * Matrix4x4.CreateTranslation(-1, -1, 0);
        ShaderProgram? program = null;
        Rect? clip = null;
        foreach (var run in list.Runs)
        {
            var needed = NeedsEffects(run.Style) ? effects : plain;
            if (program != needed)
            {
                program = needed;
                program.Use();
                program.Set("mvp", toView);
            }
            if (clip != run.Style.Clip) SetClip(clip = run.Style.Clip, screen);
            if (program == effects) SetEffects(run.Style);
            else program.Set("additive", run.Style.Additive ? 1f : 0);
            Gl.ActiveTextureSlot(0);
            Gl.EnableTexture(textures.IdOf(run.Style.Texture));
            buffer.Draw(run.FirstQuad, run.QuadCount);
        }
        Gl.DisableScissorTest();
        Gl.DisableVertexArray();
        Gl.DisableShader();
    }

    static bool NeedsEffects(in DrawStyle style) => style.Mask != null || style.Dissolve > 0 || style.Grey > 0;

    static void SetClip(Rect? clip, Screen screen)
    {
        if (clip is not { } area)
        {
            Gl.DisableScissorTest();
            return;
        }
        var min = ToPixel(area.Min, screen);
        var max = ToPixel(area.Max, screen);
        Gl.EnableScissorTest();
        Gl.Scissor((int)min.X, (int)min.Y, (int)(max.X - min.X), (int)(max.Y - min.Y));
    }

    static Vector2 ToPixel(Vector2 point, Screen screen) =>
        Vector2.Clamp(Vector2.Round(point * screen.PixelsPerUnit), Vector2.Zero, screen.PixelSize);

    void SetEffects(in DrawStyle style)
    {
        effects.Set("additive", style.Additive ? 1f : 0);
        effects.Set("dissolve", style.Dissolve);
        effects.Set("grey", style.Grey);
        var toMask = style.Mask?.ToMask ?? default;
        effects.Set("toMaskX", new Vector3(toMask.M11, toMask.M21, toMask.M31));
        effects.Set("toMaskY", new Vector3(toMask.M12, toMask.M22, toMask.M32));
        effects.Set("maskBorder", style.Mask?.Border ?? default);
        effects.Set("maskGrowth", style.Mask?.Growth ?? default);
        effects.Set("maskPicture", 1);
        Gl.ActiveTextureSlot(1);
        Gl.EnableTexture(textures.IdOf(style.Mask?.Texture));
    }
}
