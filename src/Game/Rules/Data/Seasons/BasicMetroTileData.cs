namespace Ostrevan;

/// <summary>A tile of a season's page of news.</summary>
[BlobPack]
public class BasicMetroTileData
{
    [BlobPack] public string? Title;
    [BlobPack] public string? Subtitle;
    [BlobPack] public string? IconAddress;
}
