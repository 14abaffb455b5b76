using System.Runtime.InteropServices;

namespace Ostrevan.Desktop.Devices;

/// <summary>Lets gamepads tremble through the system, which goes on until it is told to stop.</summary>
static partial class WindowsRumble
{
    static readonly Timer?[] stops = new Timer?[4];

    public static void Start(int gamepad, float strong, float weak, float seconds)
    {
        if (gamepad >= stops.Length) return;
        Set(gamepad, strong, weak);
        stops[gamepad]?.Dispose();
        stops[gamepad] = new Timer(_ => Set(gamepad, 0, 0), null, TimeSpan.FromSeconds(seconds), Timeout.InfiniteTimeSpan);
    }

    static void Set(int gamepad, float strong, float weak)
    {
        var motors = new Motors { Strong = (ushort)(strong * ushort.MaxValue), Weak = (ushort)(weak * ushort.MaxValue) };
        _ = XInputSetState((uint)gamepad, ref motors);
    }

    [LibraryImport("xinput1_4.dll")]
    private static partial uint XInputSetState(uint gamepad, ref Motors motors);

    struct Motors
    {
        public ushort Strong, Weak;
    }
}
