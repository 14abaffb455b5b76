namespace Ostrevan.Desktop.Devices;

/// <summary>Colours the lights of gamepads through the kernel's files.</summary>
static class LinuxLight
{
    public static void Show(LinuxDevices devices, string gamepad, Tabletop.Color color)
    {
        try
        {
            foreach (var light in Find(devices, gamepad))
            {
                File.WriteAllText(Path.Combine(light, "multi_intensity"), $"{Part(color.R)} {Part(color.G)} {Part(color.B)}");
                File.WriteAllText(Path.Combine(light, "brightness"), "255");
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // Many systems let only their administrator write there. The game does not depend on it.
        }
    }

    static IEnumerable<string> Find(LinuxDevices devices, string gamepad) => devices.Find(gamepad)
        .Select(static device => $"{device}/device/device/leds").Where(Directory.Exists)
        .SelectMany(static lights => Directory.EnumerateDirectories(lights, "*:rgb:indicator"));

    static byte Part(float share) => (byte)MathF.Round(Math.Clamp(share, 0, 1) * 255);
}
