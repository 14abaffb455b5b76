namespace Ostrevan.Client;

public sealed partial class PlatformManager
{
    /// <summary>None on desktops.</summary>
    public ICloudSaves? CloudSaves { get; set; }
}
