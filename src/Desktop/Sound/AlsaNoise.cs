using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Ostrevan.Desktop.Sound;

/// <summary>Keeps Linux's sound library from writing dozens of lines where there is no sound card.</summary>
static unsafe partial class AlsaNoise
{
    public static void Silence()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out _)) SetErrorHandler(&Ignore);
    }

    [LibraryImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    private static partial int SetErrorHandler(delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(byte* file, int line, byte* function, int error, byte* format) { }
}
