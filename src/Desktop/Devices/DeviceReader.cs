using System.Globalization;
using Ostrevan.Desktop.Drawing;

namespace Ostrevan.Desktop.Devices;

/// <summary>Asks the system what the game runs on.</summary>
static class DeviceReader
{
    const string ProcessorFile = "/proc/cpuinfo";

    public static DeviceInfo Read()
    {
        var processor = File.Exists(ProcessorFile) ? File.ReadAllLines(ProcessorFile) : [];
        return new DeviceInfo
        {
            Graphics = GraphicsCard.Name, HasGraphicsCard = !GraphicsCard.IsMissing,
            GraphicsVendor = GraphicsCard.Vendor, GraphicsVersion = GraphicsCard.Version,
            LargestTexture = GraphicsCard.LargestTexture,
            Processor = Find(processor, "model name"),
            ProcessorMegahertz = float.TryParse(Find(processor, "cpu MHz"), CultureInfo.InvariantCulture, out var speed) ? (int)speed : 0,
        };
    }

    static string Find(string[] lines, string name)
    {
        var line = Array.Find(lines, line => line.StartsWith(name, StringComparison.Ordinal)) ?? "";
        return line[(line.IndexOf(':') + 1)..].Trim();
    }
}
