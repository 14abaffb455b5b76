using Ostrevan.Desktop.Devices;

namespace Ostrevan.Desktop.Tests;

public sealed class GamepadLightTests
{
    [Fact]
    public void OnlyTheLightOfTheGamepadChanges()
    {
        var root = Directory.CreateTempSubdirectory("input");
        var (mine, other) = (Add("event3", "Pad"), Add("event4", "Another pad"));
        LinuxLight.Show(root.FullName, "Pad", new Color(1, 0.5f, 0));
        Assert.Equal(("255 128 0", "255"), (File.ReadAllText(mine + "/multi_intensity"), File.ReadAllText(mine + "/brightness")));
        Assert.False(File.Exists(other + "/brightness"));
        LinuxLight.Show(root.FullName, "Nobody's", Color.White);
        root.Delete(recursive: true);

        string Add(string device, string name)
        {
            var light = root.CreateSubdirectory($"{device}/device/device/leds/input7:rgb:indicator").FullName;
            File.WriteAllText($"{root.FullName}/{device}/device/name", name + "\n");
            return light;
        }
    }
}
