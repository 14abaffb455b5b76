namespace Tabletop;

/// <summary>What the game runs on. Sizes are in megabytes; what nobody knows is empty or 0.</summary>
public sealed record DeviceInfo
{
    /// <summary>One word for the system, then its version from the twelfth letter on, where device tables look for it.</summary>
    public string System { get; init; } =
        $"{(OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "macOS" : "Linux"),-10} {Environment.OSVersion.Version}";

    public string Graphics { get; init; } = "";
    public string GraphicsVendor { get; init; } = "";
    public string GraphicsVersion { get; init; } = "";

    /// <summary>Its width in pixels.</summary>
    public int LargestTexture { get; init; }
    /// <summary>False where the processor has to draw.</summary>
    public bool HasGraphicsCard { get; init; } = true;
    public int GraphicsMemory { get; init; }
    public string Processor { get; init; } = "";
    public int ProcessorCount { get; init; } = Environment.ProcessorCount;
    public int ProcessorMegahertz { get; init; }
    public int Memory { get; init; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
}
