using System.Numerics;

namespace Ostrevan.Adventure;

public class Node : IMapData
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

    /// <summary>Nothing follows this node.</summary>
    public virtual bool IsFinalNode(bool skipPortalCheck) =>
        (skipPortalCheck || StepData?.Any(step => step is NodeStepPortal) != true) && ConnectedNodes.IsNullOrEmpty();

    /// <summary>The first step of a kind from the given place on.</summary>
    public T? GetStep<T>(int firstIndex) where T : NodeStep =>
        (StepData ?? []).Skip(firstIndex).OfType<T>().FirstOrDefault();

    /// <summary>Where the stop lies: as a step says, or else the next one that says it, or the last.</summary>
    /// <returns>-1 when none does.</returns>
    public int FindEnvironment(int stepIndex)
    {
        var steps = StepData ?? [];
        return steps.Skip(stepIndex).Concat(steps.Take(stepIndex).Reverse()).OfType<IEnvironmentStep>()
            // A talk without a place is held wherever the player is.
            .Where(step => step is not NodeStepConversation { EnvironmentId: 0 })
            .Select(step => step.GetEnvironmentId()).FirstOrDefault(id => id >= 0, -1);
    }

    /// <param name="outNodeIds">The way back from the target, without this node.</param>
    public bool GetPathTo(AdventureData adventureData, int toNodeId, ref List<int>? outNodeIds) =>
        GetPathTo(adventureData, this, toNodeId, ref outNodeIds, null);

    public static bool GetPathTo(
        AdventureData adventureData, Node? fromNode, int toNodeId, ref List<int>? outNodeIds, List<int>? checkedIds)
    {
        if (fromNode == null) return false;

        var path = outNodeIds ??= [];
        checkedIds ??= [];
        checkedIds.Add(fromNode.Id);
        foreach (var nodeId in fromNode.ConnectedNodes ?? [])
        {
            var node = adventureData.GetNode(nodeId);
            if (checkedIds.Contains(nodeId)) continue;
            if (nodeId != toNodeId && !GetPathTo(adventureData, node, toNodeId, ref outNodeIds, checkedIds)) continue;
            path.Add(nodeId);
            return true;
        }
        return false;
    }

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
