namespace Ostrevan.Client;

/// <summary>On what was measured.</summary>
public sealed class BenchmarkDeviceInformation
{
    static readonly DeviceInfo device = Engine.Current.Host.Device;

    public string ServerEnvironment = UserPreferences.Connection.OnlineServerEnvironment;
    public string Version = DeviceReport.Version;
    public string EngineVersion = $"{typeof(Engine).Assembly.GetName().Version}";
    public string Platform = $"{GameManager.Platform}";
    public bool IsDebugBuild = Debug.isDebugBuild;
    public string DeviceInfo = $"{Environment.MachineName} ({GameServices.Device.Model} - Desktop)";
    public string OS = $"{device.System} ({SystemUtility.GetAnalyticsOperatingSystemFamily()})";
    public string BatteryInfo = $"Unknown ({BenchmarkIntervalData.UnknownBattery})";

    /// <summary>In megabytes, like that of the graphics card.</summary>
    public int RAMAmount = device.Memory;
    public string CPUInfo = $"{device.Processor} ({device.ProcessorCount} Processors - {device.ProcessorMegahertz}MHz)";
    public string GraphicsType = "OpenGL";
    public string GPUName = $"{device.Graphics} ({device.GraphicsVendor} - {device.GraphicsVersion})";
    public int GPUAmount = device.GraphicsMemory;

    /// <summary>The game draws on the thread that it runs on.</summary>
    public string RenderingMode = $"Direct - (GfxMT: {false}, MaxTexSize: {device.LargestTexture})";
    public bool SupportsRayTracing;
    public bool SupportsThermalReporting = ThermalReporterManager.GetCurrentThermalState() != ThermalReporterManager.ThermalState.Unknown;
}
