namespace Ostrevan.Adventure;

public partial class AdventureData
{
    public bool CanAccessNodeId(int nodeId, AdventureProgressResource progress) =>
        CanAccessNodeId(nodeId, progress.CurrentNodeId, progress.CompletedNodes);

    public bool CanAccessNodeId(
        int nodeId, int currentNodeId, BitArrayWrapper completedNodeArray, int[]? checkedNodeIdsBitArrays = null)
    {
        if (nodeId == currentNodeId)
            return true;
        if (!completedNodeArray.IsSet(currentNodeId))
            return false;

        checkedNodeIdsBitArrays ??= new int[completedNodeArray.BitFlagLength / BitArrayWrapper.BIT_COUNT];
        ref var checkedNodes = ref checkedNodeIdsBitArrays[currentNodeId / BitArrayWrapper.BIT_COUNT];
        var currentNode = 1 << currentNodeId;
        if ((checkedNodes & currentNode) != 0)
            return false;

        checkedNodes |= currentNode;
        return (GetNode(currentNodeId).ConnectedNodes ?? []).Any(
            next => CanAccessNodeId(nodeId, next, completedNodeArray, checkedNodeIdsBitArrays));
    }

    /// <summary>Whether that step may be played now.</summary>
    public bool CanAccessNodeStep(int nodeId, int stepIndex, AdventureProgressResource progress) =>
        CanAccessNodeStep(
            nodeId, stepIndex, progress.CurrentNodeId, progress.CurrentStepIndex, progress.CompletedNodes);

    public bool CanAccessNodeStep(
        int nodeId, int stepIndex, int currentNodeId, int currentNodeStepIndex, BitArrayWrapper completedNodeArray)
    {
        if (!CanAccessNodeId(nodeId, currentNodeId, completedNodeArray))
            return false;
        if (nodeId != currentNodeId)
            return true;
        return stepIndex == currentNodeStepIndex && GetNode(nodeId).StepData.TryGet(stepIndex, out var currentStep)
            ? currentStep.CanRepeatStep
            : stepIndex == currentNodeStepIndex + 1;
    }

    public Node? GetPreviousNode(int nodeId) => GetPreviousNodes(nodeId)?.FirstOrDefault();

    /// <summary>The nodes of the same chapter that lead to this one.</summary>
    public Node[]? GetPreviousNodes(int nodeId)
    {
        var chapter = Array.Find(NodeGroups ?? [], group => TryGetNodeInGroup(nodeId, group, out _));
        return chapter == null
            ? null
            : Array.FindAll(chapter.Nodes!, node => node.ConnectedNodes?.Contains(nodeId) == true);
    }

    /// <summary>The nearest step of a kind.</summary>
    public T? GetNextStep<T>(int nodeId) where T : NodeStep
    {
        var nodesAhead = new Queue<int>([nodeId]);
        HashSet<int> seen = [nodeId];
        while (nodesAhead.TryDequeue(out var nextId))
        {
            var node = GetNode(nextId);
            if (node.GetStep<T>(0) is { } step)
                return step;
            foreach (var connectedId in node.ConnectedNodes ?? [])
            {
                if (seen.Add(connectedId))
                    nodesAhead.Enqueue(connectedId);
            }
        }
        return null;
    }

    /// <inheritdoc cref="GetStepsOfTypeInConnectedNodes{T}(int, int, AdventureProgressResource?)"/>
    public T[] GetStepsOfTypeInConnectedNodes<T>(AdventureProgressResource? progress) where T : NodeStep =>
        progress == null
            ? GetStepsOfTypeInConnectedNodes<T>(StartNodeId, 0, null)
            : GetStepsOfTypeInConnectedNodes<T>(progress.CurrentNodeId, progress.CurrentStepIndex + 1, progress);

    /// <summary>The next step of a kind in the node, or else the first one of each node that can be played after it.
    /// </summary>
    public T[] GetStepsOfTypeInConnectedNodes<T>(
        int currentNodeId, int currentStepIndex, AdventureProgressResource? progress) where T : NodeStep
    {
        if (GetNode(currentNodeId).GetStep<T>(currentStepIndex) is { } stepHere)
            return [stepHere];
        List<int>? nodesAhead = null;
        Node.GetIncompleteConnectedNodes(this, progress, currentNodeId, ref nodesAhead, null, -1);
        return nodesAhead!.ConvertAll(nodeId => GetNode(nodeId).GetStep<T>(0)).ToArray().WithoutNullValues();
    }
}
