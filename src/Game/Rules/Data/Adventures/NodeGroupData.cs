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

    /// <summary>Fills in how far each node of the group is from the active one, over connections in both directions.
    /// </summary>
    /// <param name="distance">0 for the active node.</param>
    /// <param name="pathable">Whether the node can be reached from the active one by going forwards.</param>
    public void CalculateDistanceFromActiveNode(int nodeId, int distance, bool pathable) =>
        CalculateDistance(Array.Find(Nodes ?? [], node => node.Id == nodeId), distance, pathable);

    void CalculateDistance(Node? node, int distance, bool pathable)
    {
        if (distance == 0)
        {
            foreach (var each in Nodes ?? []) (each.DistanceFromActiveNode, each.CanPathFromActiveNode) = (-1, false);
        }
        if (node == null || (node.DistanceFromActiveNode >= 0 && node.DistanceFromActiveNode <= distance)) return;

        node.DistanceFromActiveNode = distance;
        node.CanPathFromActiveNode |= pathable;
        foreach (var nextId in node.ConnectedNodes ?? [])
            CalculateDistanceFromActiveNode(nextId, distance + 1, node.CanPathFromActiveNode);
        foreach (var previous in Nodes!.Where(other => other.ConnectedNodes?.Contains(node.Id) == true))
            CalculateDistance(previous, distance + 1, pathable: false);
    }
}
