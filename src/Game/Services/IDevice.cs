namespace Ostrevan;

/// <summary>The machine the game runs on, and how its player has set it up.</summary>
public interface IDevice
{
    string Model { get; }
    string OperatingSystem { get; }
    int ScreenWidth { get; }
    int ScreenHeight { get; }
    int SystemMemoryMegabytes { get; }
    bool IsLargeWorldMapOn { get; }

    /// <summary>Goes before the name of a sprite atlas: the folder of the quality that the player has chosen.</summary>
    string SpriteAtlasFolder { get; }
}

/// <summary>A nameless machine with a common screen.</summary>
public sealed class PlainDevice : IDevice
{
    public string Model => "";
    public string OperatingSystem => "";
    public int ScreenWidth => 1280;
    public int ScreenHeight => 720;
    public int SystemMemoryMegabytes => 0;
    public bool IsLargeWorldMapOn => false;
    public string SpriteAtlasFolder => "HD/";
}
