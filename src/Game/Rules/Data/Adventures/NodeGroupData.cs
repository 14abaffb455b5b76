namespace Ostrevan.Adventure;

/// <summary>A chapter of the map.</summary>
public class NodeGroupData
{
    public string? Map;
    public string? Name;
    public string? RegionName;

    /// <summary>Counted from 1.</summary>
    public int ChapterNumber;
    public Node[]? Nodes;

    /// <summary>Fills in how far each node of the group is from the active one.</summary>
    public void CalculateDistanceFromActiveNode(int nodeId, int distance, bool pathable) =>
        throw new NotImplementedException();
}
