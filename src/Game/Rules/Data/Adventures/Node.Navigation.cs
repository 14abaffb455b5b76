namespace Ostrevan.Adventure;

public partial class Node
{
    /// <summary>Nothing follows this node.</summary>
    public virtual bool IsFinalNode(bool skipPortalCheck) =>
        (skipPortalCheck || StepData?.Any(step => step is NodeStepPortal) != true) && ConnectedNodes.IsNullOrEmpty();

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
        List<int>? checkedIds, int maxDepth)
    {
        outNodeIds ??= [];
        checkedIds ??= [];
        if (maxDepth == 0 || checkedIds.Contains(fromNodeId)) return outNodeIds;

        checkedIds.Add(fromNodeId);
        foreach (var nodeId in adventureData.GetNode(fromNodeId).ConnectedNodes ?? [])
        {
            if (outNodeIds.Contains(nodeId) || checkedIds.Contains(nodeId)) continue;
            if (progress?.IsNodeCompleted(nodeId) == true && !adventureData.GetNode(nodeId).CanRevisit)
                outNodeIds = GetIncompleteConnectedNodes(
                    adventureData, progress, nodeId, ref outNodeIds, checkedIds, maxDepth - 1);
            else
                outNodeIds.Add(nodeId);
        }
        return outNodeIds;
    }
}
