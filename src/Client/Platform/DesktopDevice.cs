namespace Ostrevan.Client;

/// <summary>The computer and window that the game runs in.</summary>
public sealed class DesktopDevice : IDevice
{
    public string Model => "";
    public string OperatingSystem => Engine.Current.Host.Device.System;
    public int ScreenWidth => (int)Engine.Current.Screen.PixelSize.X;
    public int ScreenHeight => (int)Engine.Current.Screen.PixelSize.Y;
    public int SystemMemoryMegabytes => Engine.Current.Host.Device.Memory;
    public bool IsLargeWorldMapOn => UserPreferences.Settings.WorldMapMode != 0;

    /// <summary>Pictures are drawn from shapes, so that one folder serves every quality.</summary>
    public string SpriteAtlasFolder => "HD/";
}
