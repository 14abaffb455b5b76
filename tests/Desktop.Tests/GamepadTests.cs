using Ostrevan.Desktop.Devices;

namespace Ostrevan.Desktop.Tests;

/// <summary>What is known of gamepads by the kernel's files.</summary>
public sealed class GamepadTests : IDisposable
{
    readonly DirectoryInfo root = Directory.CreateTempSubdirectory("input");

    LinuxDevices Devices => new(root.FullName);

    public void Dispose() => root.Delete(recursive: true);

    void Tell(string device, string file, string text)
    {
        var path = Path.Combine(root.FullName, device, "device", file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text + "\n");
    }

    [Fact]
    public void EqualPadsTrembleEachAndTellTheirMaker()
    {
        foreach (var (device, name, motors) in new[]
            { ("event3", "Pad", "107030000 0"), ("event4", "Pad", "0"), ("event5", "Pad", "107030000 0"), ("event6", "Other", "1") })
        {
            Tell(device, "name", name);
            Tell(device, "capabilities/ff", motors);
        }
        Tell("event3", "id/vendor", "054c");
        Tell("event3", "id/product", "09cc");
        Assert.Equal(["/dev/input/event3", "/dev/input/event5"], Devices.FindTrembling("Pad"));
        Assert.Equal(("054c:09cc", null), (Devices.FindModel("Pad"), Devices.FindModel("Other")));
    }

    /// <param name="numbers">That the system has given.</param>
    [Theory]
    [InlineData("Xbox Controller", "0", 0)]
    [InlineData("Wireless Controller", "0", null)]
    [InlineData("Wireless Controller,Xbox Controller", "0", 0)]
    [InlineData("Wireless Xbox Controller,Pad,XInput Wheel", "02", 2)]
    [InlineData(",Xbox Controller", "1", 1)]
    [InlineData("Xbox Controller", "", null)]
    public void TheLastPadTremblesOnWindows(string names, string numbers, int? expected) =>
        Assert.Equal(expected, WindowsRumble.FindNumber(names.Split(','), number => numbers.Contains($"{number}")));

    [Fact]
    public void OnlyTheLightOfTheGamepadChanges()
    {
        var mine = Add("event3", "Pad");
        var other = Add("event4", "Another pad");
        LinuxLight.Show(Devices, "Pad", new Color(1, 0.5f, 0));
        Assert.Equal(("255 128 0", "255"), (File.ReadAllText(mine + "/multi_intensity"), File.ReadAllText(mine + "/brightness")));
        Assert.False(File.Exists(other + "/brightness"));
        LinuxLight.Show(Devices, "Nobody's", Color.White);

        string Add(string device, string name)
        {
            var light = root.CreateSubdirectory($"{device}/device/device/leds/input7:rgb:indicator").FullName;
            Tell(device, "name", name);
            return light;
        }
    }
}
