using System.Numerics;

namespace Ostrevan.Adventure;

public partial class Node : IMapData
{
    /// <summary>From 0 to 63, the bits of a progress's finished nodes.</summary>
    public int Id;
    public string? Name;

    /// <summary>How much of the adventure is done once this node is.</summary>
    public int CompletionPercentage;

    /// <summary>The nodes that this one leads to.</summary>
    public int[]? ConnectedNodes = [];
    public NodeStep[]? StepData;
    public float LocationX;
    public float LocationY;
    public float LocationHeight;
    public string? TileFilebase;
    public bool CanRevisit;
    public bool ClearSaveDataOnCompletion;

    /// <summary>Filled in by the walk from the active node; -1 where it did not get to.</summary>
    public int DistanceFromActiveNode;
    public bool CanPathFromActiveNode;

    Vector3? _location;

    public virtual Vector3 Location => _location ??= new Vector3(LocationX, LocationHeight, LocationY);
    string? IMapData.TileFilebase => TileFilebase;
    public int StepCount => StepData!.Length;
}
