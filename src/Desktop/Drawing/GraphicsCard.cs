using System.Runtime.InteropServices;

namespace Ostrevan.Desktop.Drawing;

/// <summary>Functions of the graphics card that the window library has loaded and does not offer.</summary>
static unsafe class GraphicsCard
{
    const uint VendorText = 0x1F00, RendererText = 0x1F01, VersionText = 0x1F02, LargestTextureNumber = 0x0D33, MostSamplesNumber = 0x8D57;
    const string LinuxCards = "/dev/dri";

    static readonly nint library = NativeLibrary.TryLoad(Gl.NativeLibName, typeof(Gl).Assembly, null, out var handle) ? handle : 0;

    public static string Name => Read(RendererText);
    public static string Vendor => Read(VendorText);
    public static string Version => Read(VersionText);

    /// <summary>The width in pixels; 0 when the library does not tell.</summary>
    public static int LargestTexture => ReadNumber(LargestTextureNumber);

    /// <summary>That a pixel can have.</summary>
    public static int MostSamples => ReadNumber(MostSamplesNumber);

    /// <summary>Whether the processor draws in its place.</summary>
    public static bool IsMissing =>
        Name.Contains("llvmpipe", StringComparison.Ordinal) || Name.Contains("softpipe", StringComparison.Ordinal);

    /// <summary>Whether the system has one to offer. Its name is known only when there is a window.</summary>
    public static bool IsLikely => Environment.GetEnvironmentVariable("LIBGL_ALWAYS_SOFTWARE") is null or "" or "0" or "false"
        && (!OperatingSystem.IsLinux()
            || Directory.Exists(LinuxCards) && Directory.EnumerateFileSystemEntries(LinuxCards, "renderD*").Any());

    static int ReadNumber(uint which)
    {
        var getNumber = (delegate* unmanaged[Cdecl]<uint, int*, void>)Find("glad_glGetIntegerv");
        var number = 0;
        if (getNumber != null) getNumber(which, &number);
        return number;
    }

    /// <summary>Empty when the library does not tell.</summary>
    static string Read(uint text)
    {
        var getText = (delegate* unmanaged[Cdecl]<uint, nint>)Find("glad_glGetString");
        return getText == null ? "" : Marshal.PtrToStringUTF8(getText(text)) ?? "";
    }

    /// <summary>The library keeps the addresses of graphics functions in exported variables.</summary>
    public static nint Find(string variable) => NativeLibrary.TryGetExport(library, variable, out var address) ? *(nint*)address : 0;
}
