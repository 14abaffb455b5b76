namespace Ostrevan.Client;

// How strong a computer is, by what it tells of itself.
public static partial class SystemUtility
{
    const float FastMegahertz = 3500;

    /// <summary>From 0 to 100.</summary>
    public static int DetectedDeviceLevel =>
        Math.Clamp(5 + LevelOfGraphics + LevelOfProcessor + LevelOfMemory + LevelOfScreen, 0, 100);

    public static float DetectedDeviceLevelPercent => DetectedDeviceLevel * 0.01f;

    static int LevelOfGraphics => Device.GraphicsMemory switch { > 2048 => 10, > 1024 => 5, _ => -10 };

    static int LevelOfProcessor
    {
        get
        {
            var speed = Math.Clamp(Device.ProcessorMegahertz / FastMegahertz, 0, 1);
            return (Device.ProcessorCount switch { >= 4 => 5, 3 => 0, _ => -5 }) + (int)MathF.Round(speed * 10 - 5);
        }
    }

    static int LevelOfMemory => Device.Memory switch { >= 3500 => 15, >= 2500 => 10, >= 1500 => -10, _ => -40 };

    static int LevelOfScreen => (Engine.Current.Screen.DotsPerInch * Engine.Current.Screen.PixelsPerUnit) switch
    {
        > 500 => 10, > 350 => 5, > 220 => -10, _ => -30,
    };
}
