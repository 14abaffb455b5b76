using System.Runtime.InteropServices;

namespace Ostrevan.Desktop.Drawing;

/// <summary>Functions of the graphics card that the window library has loaded and does not offer.</summary>
static unsafe class GraphicsCard
{
    const uint Renderer = 0x1F01;

    static readonly nint library = NativeLibrary.TryLoad(Gl.NativeLibName, typeof(Gl).Assembly, null, out var handle) ? handle : 0;

    /// <summary>Empty when the library does not tell.</summary>
    public static string Name
    {
        get
        {
            var getText = (delegate* unmanaged[Cdecl]<uint, nint>)Find("glad_glGetString");
            return getText == null ? "" : Marshal.PtrToStringUTF8(getText(Renderer)) ?? "";
        }
    }

    /// <summary>Whether the processor draws in its place.</summary>
    public static bool IsMissing =>
        Name.Contains("llvmpipe", StringComparison.Ordinal) || Name.Contains("softpipe", StringComparison.Ordinal);

    /// <summary>The library keeps the addresses of graphics functions in exported variables, except on Windows.</summary>
    public static nint Find(string variable) => NativeLibrary.TryGetExport(library, variable, out var address) ? *(nint*)address : 0;
}
