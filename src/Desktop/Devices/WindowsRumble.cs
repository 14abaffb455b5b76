using System.Runtime.InteropServices;

namespace Ostrevan.Desktop.Devices;

/// <summary>Lets gamepads tremble through the system, which goes on until it is told to stop.</summary>
static partial class WindowsRumble
{
    static readonly Timer?[] stops = new Timer?[4];

    public static void Start(int gamepad, float strong, float weak, float seconds)
    {
        var names = Enumerable.Range(0, gamepad + 1).Select(pad => Ray.IsGamepadAvailable(pad) ? Ray.GetGamepadName_(pad) : "");
        if (FindNumber([.. names], number => XInputGetState((uint)number, out _) == 0) is not { } found) return;
        Set(found, strong, weak);
        stops[found]?.Dispose();
        stops[found] = new Timer(_ => Set(found, 0, 0), null, TimeSpan.FromSeconds(seconds), Timeout.InfiniteTimeSpan);
    }

    /// <summary>The system counts only gamepads that tremble its way, and leaves each its number when another one goes.</summary>
    /// <param name="names">Of the gamepads up to the wanted one, as the window library has them.</param>
    internal static int? FindNumber(string[] names, Func<int, bool> isThere)
    {
        if (!HasNumber(names[^1])) return null;
        var numbers = Enumerable.Range(0, stops.Length).Where(isThere).ToArray();
        var place = names.Count(HasNumber) - 1;
        return place < numbers.Length ? numbers[place] : null;
    }

    static bool HasNumber(string name) =>
        name.Contains("XInput", StringComparison.Ordinal) || name.EndsWith("Xbox Controller", StringComparison.Ordinal);

    static void Set(int number, float strong, float weak)
    {
        var motors = new Motors { Strong = (ushort)(strong * ushort.MaxValue), Weak = (ushort)(weak * ushort.MaxValue) };
        _ = XInputSetState((uint)number, ref motors);
    }

    [LibraryImport("xinput1_4.dll")]
    private static partial uint XInputSetState(uint number, ref Motors motors);

    [LibraryImport("xinput1_4.dll")]
    private static partial uint XInputGetState(uint number, out State state);

    struct Motors
    {
        public ushort Strong, Weak;
    }

    struct State
    {
        public uint Packet;
        public ushort Buttons;
        public byte LeftTrigger, RightTrigger;
        public short LeftX, LeftY, RightX, RightY;
    }
}
