using Raylib_cs;

namespace Ostrevan.Desktop.Drawing;

/// <summary>A texture that one can draw into.</summary>
sealed unsafe class RenderTarget : IDisposable
{
    readonly bool isBright;
    uint framebuffer, smoothFramebuffer, smoothColor;

    public RenderTarget(Texture texture) : this(texture.Width, texture.Height, SmoothBuffers.AreAvailable) { }

    /// <param name="isBright">Leaves room for more light than a screen can show.</param>
    public RenderTarget(int width, int height, bool isSmooth = false, bool isBright = false)
    {
        Width = Math.Max(width, 1);
        Height = Math.Max(height, 1);
        this.isBright = isBright;
        Samples = isSmooth ? SmoothBuffers.Samples : 1;
        TextureId = PixelCopy.Create(null, Width, Height, isBright ? PixelFormat.UncompressedR16G16B16A16 : PixelCopy.Format);
    }

    public int Width { get; }
    public int Height { get; }
    public int Samples { get; }
    public uint TextureId { get; }

    public void Begin()
    {
        if (framebuffer == 0) CreateBuffers();
        Gl.EnableFramebuffer(smoothFramebuffer != 0 ? smoothFramebuffer : framebuffer);
        Gl.Viewport(0, 0, Width, Height);
    }

    public void End()
    {
        if (smoothFramebuffer != 0) SmoothBuffers.Resolve(smoothFramebuffer, framebuffer, Width, Height);
        else Gl.DisableFramebuffer();
    }

    /// <summary>Copies the whole of it to the window.</summary>
    public void Show() => SmoothBuffers.Resolve(framebuffer, 0, Width, Height);

    /// <summary>Keeps the picture alone: what it takes to draw one needs up to nine times its room.</summary>
    public void Finish()
    {
        if (framebuffer == 0) return;
        if (smoothFramebuffer != 0) FreeSmoothBuffers();
        Gl.UnloadFramebuffer(framebuffer);
        framebuffer = 0;
    }

    public void Dispose()
    {
        Finish();
        Gl.UnloadTexture(TextureId);
    }

    void CreateBuffers()
    {
        framebuffer = Gl.LoadFramebuffer();
        Gl.FramebufferAttach(framebuffer, TextureId, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        if (Samples > 1)
        {
            smoothFramebuffer = Gl.LoadFramebuffer();
            smoothColor = SmoothBuffers.CreateColor(Width, Height, isBright, Samples);
            Gl.FramebufferAttach(
                smoothFramebuffer, smoothColor, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Renderbuffer, 0);
            AttachDepth(smoothFramebuffer, SmoothBuffers.CreateDepth(Width, Height, Samples));
            if (Gl.FramebufferComplete(smoothFramebuffer)) return;
            FreeSmoothBuffers();
        }
        AttachDepth(framebuffer, Gl.LoadTextureDepth(Width, Height, true));
        if (!Gl.FramebufferComplete(framebuffer))
            Log.Error($"The graphics card cannot draw into a picture of {Width} × {Height} pixels. {RaylibLog.TakeWarnings()}");
    }

    static void AttachDepth(uint to, uint depth) =>
        Gl.FramebufferAttach(to, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);

    /// <summary>The depth buffer goes with its framebuffer.</summary>
    void FreeSmoothBuffers()
    {
        Gl.UnloadFramebuffer(smoothFramebuffer);
        SmoothBuffers.Delete(smoothColor);
        smoothFramebuffer = 0;
    }
}
