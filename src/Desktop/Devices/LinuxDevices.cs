namespace Ostrevan.Desktop.Devices;

/// <summary>What the kernel's files tell of input devices, which the window's library knows by name only.</summary>
/// <param name="root">Where they are listed.</param>
sealed class LinuxDevices(string root)
{
    public static readonly LinuxDevices System = new("/sys/class/input");

    /// <summary>The folders of all devices of that name.</summary>
    public IEnumerable<string> Find(string name) => !Directory.Exists(root) ? []
        : Directory.EnumerateDirectories(root, "event*").Where(device => Read(device, "device/name") == name).Order(StringComparer.Ordinal);

    /// <summary>Those that can tremble, by the files that one writes to.</summary>
    public IEnumerable<string> FindTrembling(string name) => Find(name)
        .Where(static device => Read(device, "device/capabilities/ff") is not ("" or "0"))
        .Select(static device => $"/dev/input/{Path.GetFileName(device)}");

    /// <summary>The numbers of the maker and of the kind; none when the kernel doesn't know them.</summary>
    public string? FindModel(string name) => Find(name)
        .Select(static device => $"{Read(device, "device/id/vendor")}:{Read(device, "device/id/product")}")
        .FirstOrDefault(static model => model != ":");

    static string Read(string device, string file) =>
        Path.Combine(device, file) is var path && File.Exists(path) ? File.ReadAllText(path).Trim() : "";
}
