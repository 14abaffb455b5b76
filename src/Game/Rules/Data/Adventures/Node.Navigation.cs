namespace Ostrevan.Adventure;

public partial class Node
{
    static readonly List<int> ProcessedIdCache = [];

    /// <summary>Nothing follows this node.</summary>
    public virtual bool IsFinalNode(bool skipPortalCheck) => throw new NotImplementedException();

    /// <param name="outNodeIds">The way back from the target, without this node.</param>
    public bool GetPathTo(AdventureData adventureData, int toNodeId, ref List<int>? outNodeIds) =>
        GetPathTo(adventureData, this, toNodeId, ref outNodeIds, null);

    public static bool GetPathTo(
        AdventureData adventureData, Node? fromNode, int toNodeId, ref List<int>? outNodeIds, List<int>? checkedIds) =>
        throw new NotImplementedException();

    /// <summary>The nodes ahead that are still to be played.</summary>
    /// <param name="maxDepth">How many finished nodes to look through; negative for any number.</param>
    public static List<int> GetIncompleteConnectedNodes(
        AdventureData adventureData, AdventureProgressResource? progress, int fromNodeId, ref List<int>? outNodeIds,
        List<int>? checkedIds, int maxDepth) =>
        throw new NotImplementedException();
}
