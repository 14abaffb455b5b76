using System.Numerics;

namespace Ostrevan;

/// <summary>Something that stands on a map.</summary>
public interface IMapData
{
    Vector3 Location { get; }
    string? TileFilebase { get; }
}
