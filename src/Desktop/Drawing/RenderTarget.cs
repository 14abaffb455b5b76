using Raylib_cs;

namespace Ostrevan.Desktop.Drawing;

/// <summary>A texture that cameras draw into.</summary>
sealed unsafe class RenderTarget : IDisposable
{
    readonly int width, height;
    readonly uint framebuffer, smoothFramebuffer, smoothColor;

    public RenderTarget(Texture texture)
    {
        (width, height) = (texture.Width, texture.Height);
        TextureId = PixelCopy.Create(null, width, height);
        framebuffer = Gl.LoadFramebuffer();
        Gl.FramebufferAttach(framebuffer, TextureId, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        if (SmoothBuffers.AreAvailable)
        {
            smoothFramebuffer = Gl.LoadFramebuffer();
            smoothColor = SmoothBuffers.CreateColor(width, height);
            Gl.FramebufferAttach(smoothFramebuffer, smoothColor, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Renderbuffer, 0);
            AttachDepth(smoothFramebuffer, SmoothBuffers.CreateDepth(width, height));
            if (Gl.FramebufferComplete(smoothFramebuffer)) return;
            FreeSmoothBuffers();
            smoothFramebuffer = 0;
        }
        AttachDepth(framebuffer, Gl.LoadTextureDepth(width, height, true));
        if (!Gl.FramebufferComplete(framebuffer))
            Log.Error($"The graphics card cannot draw into a picture of {width} × {height} pixels. {RaylibLog.TakeWarnings()}");
    }

    public uint TextureId { get; }

    public void Begin() => Gl.EnableFramebuffer(smoothFramebuffer != 0 ? smoothFramebuffer : framebuffer);

    public void End()
    {
        if (smoothFramebuffer != 0) SmoothBuffers.Resolve(smoothFramebuffer, framebuffer, width, height);
        else Gl.DisableFramebuffer();
    }

    public void Dispose()
    {
        if (smoothFramebuffer != 0) FreeSmoothBuffers();
        Gl.UnloadFramebuffer(framebuffer);
        Gl.UnloadTexture(TextureId);
    }

    static void AttachDepth(uint to, uint depth) =>
        Gl.FramebufferAttach(to, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);

    /// <summary>The depth buffer goes with its framebuffer.</summary>
    void FreeSmoothBuffers()
    {
        Gl.UnloadFramebuffer(smoothFramebuffer);
        SmoothBuffers.Delete(smoothColor);
    }
}
