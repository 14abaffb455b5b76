namespace Ostrevan.Desktop.Drawing;

/// <summary>A texture that one can draw into.</summary>
sealed unsafe class RenderTarget : IDisposable
{
    readonly bool isBright;
    uint framebuffer, depth, smoothFramebuffer, smoothColor;

    public RenderTarget(Texture texture) : this(texture.Width, texture.Height, SmoothBuffers.AreAvailable) { }

    /// <param name="isBright">Leaves room for more light than a screen can show.</param>
    public RenderTarget(int width, int height, bool isSmooth = false, bool isBright = false)
    {
        Width = Math.Max(width, 1);
        Height = Math.Max(height, 1);
        this.isBright = isBright;
        Samples = isSmooth ? SmoothBuffers.Samples : 1;
        TextureId = Gl.LoadTexture(null, Width, Height, isBright);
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
        if (smoothFramebuffer != 0) Gl.CopyPixels(smoothFramebuffer, framebuffer, Width, Height);
        else Gl.DisableFramebuffer();
    }

    /// <summary>Copies the whole of it to the window.</summary>
    public void Show() => Gl.CopyPixels(framebuffer, 0, Width, Height);

    /// <summary>Keeps the picture alone: what it takes to draw one needs up to nine times its room.</summary>
    public void Finish()
    {
        if (framebuffer == 0) return;
        if (smoothFramebuffer != 0) FreeSmoothBuffers();
        Gl.UnloadFramebuffer(framebuffer);
        Gl.UnloadRenderbuffer(depth);
        framebuffer = 0;
    }

    public void Dispose()
    {
        Finish();
        Gl.UnloadTexture(TextureId);
    }

    void CreateBuffers()
    {
        framebuffer = CreateFramebuffer();
        Gl.AttachTexture(TextureId);
        if (Samples > 1)
        {
            var samples = Math.Min(Samples, GraphicsCard.MostSamples);
            smoothFramebuffer = CreateFramebuffer();
            Gl.AttachColor(smoothColor = Gl.LoadColorBuffer(Width, Height, isBright, samples));
            Gl.AttachDepth(depth = Gl.LoadDepthBuffer(Width, Height, samples));
            if (Gl.IsFramebufferComplete()) return;
            FreeSmoothBuffers();
            Gl.UnloadRenderbuffer(depth);
            Gl.EnableFramebuffer(framebuffer);
        }
        Gl.AttachDepth(depth = Gl.LoadDepthBuffer(Width, Height, samples: 0));
        if (!Gl.IsFramebufferComplete()) Log.Error($"The graphics card cannot draw into a picture of {Width} × {Height} pixels.");
    }

    static uint CreateFramebuffer()
    {
        var id = Gl.LoadFramebuffer();
        Gl.EnableFramebuffer(id);
        return id;
    }

    void FreeSmoothBuffers()
    {
        Gl.UnloadFramebuffer(smoothFramebuffer);
        Gl.UnloadRenderbuffer(smoothColor);
        smoothFramebuffer = 0;
    }
}
