namespace Ostrevan.Adventure;

public partial class AdventureData
{
    public bool CanAccessNodeId(int nodeId, AdventureProgressResource progress) =>
        CanAccessNodeId(nodeId, progress.CurrentNodeId, progress.CompletedNodes);

    public bool CanAccessNodeId(
        int nodeId, int currentNodeId, BitArrayWrapper completedNodeArray, int[]? checkedNodeIdsBitArrays = null) =>
        throw new NotImplementedException();

    /// <summary>Whether that step may be played now.</summary>
    public bool CanAccessNodeStep(int nodeId, int stepIndex, AdventureProgressResource progress) =>
        CanAccessNodeStep(
            nodeId, stepIndex, progress.CurrentNodeId, progress.CurrentStepIndex, progress.CompletedNodes);

    public bool CanAccessNodeStep(
        int nodeId, int stepIndex, int currentNodeId, int currentNodeStepIndex, BitArrayWrapper completedNodeArray) =>
        throw new NotImplementedException();

    public Node? GetPreviousNode(int nodeId) => throw new NotImplementedException();

    /// <summary>The nodes of the same chapter that lead to this one.</summary>
    public Node[]? GetPreviousNodes(int nodeId)
    {
        var chapter = Array.Find(NodeGroups ?? [], group => TryGetNodeInGroup(nodeId, group, out _));
        return chapter == null
            ? null
            : Array.FindAll(chapter.Nodes!, node => node.ConnectedNodes?.Contains(nodeId) == true);
    }

    /// <summary>The nearest step of a kind.</summary>
    public T? GetNextStep<T>(int nodeId) where T : NodeStep => throw new NotImplementedException();

    public T[] GetStepsOfTypeInConnectedNodes<T>(AdventureProgressResource? progress) where T : NodeStep =>
        throw new NotImplementedException();

    public T[] GetStepsOfTypeInConnectedNodes<T>(
        int currentNodeId, int currentStepIndex, AdventureProgressResource? progress) where T : NodeStep =>
        throw new NotImplementedException();
}
