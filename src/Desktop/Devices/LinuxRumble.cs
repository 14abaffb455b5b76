using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Ostrevan.Desktop.Devices;

/// <summary>Lets gamepads tremble through the kernel's input devices; the window's library cannot.</summary>
static partial class LinuxRumble
{
    const nuint UploadEffect = 0x40304580;
    const ushort RumbleType = 0x50, ForceFeedback = 0x15;

    /// <summary>Each with the effect that it has already been taught.</summary>
    static readonly Dictionary<(string Name, int Place), (SafeFileHandle File, short Effect)> opened = [];

    /// <summary>One that cannot tremble, or may not be written to, stays still.</summary>
    /// <param name="place">Among those of the same name.</param>
    public static void Start(string name, int place, float strong, float weak, float seconds)
    {
        var gamepad = (name, place);
        try
        {
            if (!opened.TryGetValue(gamepad, out var device)) device = (Open(name, place), -1);
            var effect = new Effect
            {
                Type = RumbleType, Id = device.Effect, Milliseconds = (ushort)Math.Clamp(seconds * 1000, 0, short.MaxValue),
                Strong = (ushort)(strong * ushort.MaxValue), Weak = (ushort)(weak * ushort.MaxValue),
            };
            if (ioctl(device.File, UploadEffect, ref effect) < 0) throw new IOException($"{name} does not tremble.");
            opened[gamepad] = (device.File, effect.Id);
            var play = new InputEvent { Type = ForceFeedback, Code = (ushort)effect.Id, Value = 1 };
            RandomAccess.Write(device.File, MemoryMarshal.AsBytes(new ReadOnlySpan<InputEvent>(in play)), 0);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // It may have been plugged in anew.
            if (opened.Remove(gamepad, out var lost)) lost.File.Dispose();
        }
    }

    static SafeFileHandle Open(string name, int place) => LinuxDevices.System.FindTrembling(name).ElementAtOrDefault(place) is { } file
        ? File.OpenHandle(file, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite)
        : throw new IOException($"{name} has no motors.");

    [LibraryImport("libc")]
    private static partial int ioctl(SafeFileHandle device, nuint request, ref Effect effect);

    [StructLayout(LayoutKind.Explicit, Size = 48)]
    struct Effect
    {
        [FieldOffset(0)] public ushort Type;
        [FieldOffset(2)] public short Id;
        [FieldOffset(10)] public ushort Milliseconds;
        [FieldOffset(16)] public ushort Strong;
        [FieldOffset(18)] public ushort Weak;
    }

    [StructLayout(LayoutKind.Explicit, Size = 24)]
    struct InputEvent
    {
        [FieldOffset(16)] public ushort Type;
        [FieldOffset(18)] public ushort Code;
        [FieldOffset(20)] public int Value;
    }
}
