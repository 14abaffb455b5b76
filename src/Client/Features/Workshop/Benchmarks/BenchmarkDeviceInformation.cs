namespace Ostrevan.Client;

/// <summary>On what was measured.</summary>
public sealed class BenchmarkDeviceInformation
{
    static readonly DeviceInfo device = Engine.Current.Host.Device;

    public string Version = DeviceReport.Version;
    public string Platform = $"{GameManager.Platform}";
    public bool IsDebugBuild = Debug.isDebugBuild;
    public string DeviceInfo = BenchmarkDevice.Title;
    public string OS = device.System;
    public int RAMAmount = device.Memory;
    public string CPUInfo = $"{device.Processor} ({device.ProcessorCount} Processors - {device.ProcessorMegahertz}MHz)";
    public string GPUName = device.Graphics;
    public int GPUAmount = device.GraphicsMemory;
}
