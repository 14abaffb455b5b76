namespace Ostrevan;

/// <summary>The machine the game runs on, and how its player has set it up.</summary>
public interface IDevice
{
    string Model { get; }
    int SystemMemoryMegabytes { get; }
    bool IsLargeWorldMapOn { get; }

    /// <summary>Goes before the name of a sprite atlas: the folder of the quality that the player has chosen.</summary>
    string SpriteAtlasFolder { get; }
}

/// <summary>A nameless machine with a common screen.</summary>
public sealed class PlainDevice : IDevice
{
    public string Model => "";
    public int SystemMemoryMegabytes => 0;
    public bool IsLargeWorldMapOn => false;
    public string SpriteAtlasFolder => "HD/";
}
