using System.Runtime.InteropServices;

namespace Ostrevan.Desktop.Drawing;

/// <summary>Buffers with several samples a pixel, for smooth edges in textures. The window library has them but offers no
/// function for them.</summary>
static unsafe partial class SmoothBuffers
{
    const uint Renderbuffer = 0x8D41, Color = 0x8058, BrightColor = 0x881A, Depth = 0x81A6, ColorBit = 0x4000;
    const uint ReadFramebuffer = 0x8CA8, DrawFramebuffer = 0x8CA9;

    /// <summary>As many as the window of a graphics card has by itself.</summary>
    const int WindowSamples = 4;

    static readonly delegate* unmanaged[Cdecl]<uint, uint, void> bind =
        (delegate* unmanaged[Cdecl]<uint, uint, void>)GraphicsCard.Find("glad_glBindRenderbuffer");
    static readonly delegate* unmanaged[Cdecl]<int, uint*, void> delete =
        (delegate* unmanaged[Cdecl]<int, uint*, void>)GraphicsCard.Find("glad_glDeleteRenderbuffers");
    static readonly delegate* unmanaged[Cdecl]<uint, int, uint, int, int, void> reserve =
        (delegate* unmanaged[Cdecl]<uint, int, uint, int, int, void>)GraphicsCard.Find("glad_glRenderbufferStorageMultisample");

    /// <summary>How many a pixel gets; 1 for hard edges.</summary>
    public static int Samples { get; set; } = WindowSamples;

    public static bool AreAvailable => Samples > 1 && CanBeMade && (AreWantedAtAnyPrice || !GraphicsCard.IsMissing);

    static bool CanBeMade => bind != null && delete != null && reserve != null;

    /// <summary>For pictures that are kept. In a running game, a processor that draws in place of a graphics card has better things to
    /// do.</summary>
    public static bool AreWantedAtAnyPrice { get; set; }

    /// <summary>Whether the window has other edges than the world is to have. That of a processor has hard ones, which a picture that is
    /// kept should not.</summary>
    public static bool AreWantedForWindow =>
        CanBeMade && (GraphicsCard.IsMissing ? AreWantedAtAnyPrice && Samples > 1 : Samples != WindowSamples);

    public static uint CreateColor(int width, int height, bool isBright, int samples) =>
        Create(isBright ? BrightColor : Color, width, height, samples);
    public static uint CreateDepth(int width, int height, int samples) => Create(Depth, width, height, samples);

    public static void Delete(uint buffer) => delete(1, &buffer);

    /// <summary>Copies a picture, its samples mixed.</summary>
    public static void Resolve(uint from, uint to, int width, int height)
    {
        Gl.BindFramebuffer(ReadFramebuffer, from);
        Gl.BindFramebuffer(DrawFramebuffer, to);
        Copy(0, 0, width, height, 0, 0, width, height, ColorBit);
        Gl.DisableFramebuffer();
    }

    static uint Create(uint format, int width, int height, int samples)
    {
        var buffer = Gl.LoadTextureDepth(width, height, true);
        bind(Renderbuffer, buffer);
        reserve(Renderbuffer, Math.Min(samples, GraphicsCard.MostSamples), format, width, height);
        bind(Renderbuffer, 0);
        return buffer;
    }

    [LibraryImport(Gl.NativeLibName, EntryPoint = "rlBlitFramebuffer")]
    [UnmanagedCallConv(CallConvs = [typeof(System.Runtime.CompilerServices.CallConvCdecl)])]
    private static partial void Copy(int fromX, int fromY, int fromRight, int fromTop, int x, int y, int right, int top, uint what);
}
