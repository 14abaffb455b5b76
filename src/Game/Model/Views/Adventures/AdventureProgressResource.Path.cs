namespace Ostrevan;

// The way through the nodes of the map.
public partial class AdventureProgressResource
{
    public int GetPercentCompleted(AdventureData? adventureData)
    {
        if (adventureData == null || CurrentNodeId < 0) return 0;
        if (IsNodeCompleted(CurrentNodeId)) return adventureData.GetNode(CurrentNodeId).CompletionPercentage;

        // The first way here counts even when the player came by another one.
        return (adventureData.GetPreviousNodes(CurrentNodeId) ?? [])
            .Where((node, i) => i == 0 || IsNodeCompleted(node.Id))
            .Select(node => node.CompletionPercentage)
            .DefaultIfEmpty()
            .Max();
    }

    public void GetNextStep(AdventureData adventureData, out int[] possibleNodeIds, out int nodeStep, int maxDepth) =>
        GetNextStep(adventureData, CurrentNodeId, CurrentStepIndex, out possibleNodeIds, out nodeStep, maxDepth);

    public void GetNextStep(
        AdventureData adventureData, int currentNodeId, int currentStepIndex, out int[] possibleNodeIds,
        out int nodeStep, int maxDepth) => GetNextStep(
        adventureData, adventureData.GetNode(currentNodeId), currentStepIndex, out possibleNodeIds, out nodeStep,
        maxDepth);

    /// <summary>The next step of the node, or the first step of the nodes that follow it.</summary>
    /// <param name="maxDepth">How many completed nodes in a row are passed over; -1 for any number.</param>
    public void GetNextStep(
        AdventureData adventureData, Node currentNode, int currentStepIndex, out int[] possibleNodeIds,
        out int nodeStep, int maxDepth)
    {
        nodeStep = currentStepIndex + 1;
        if (nodeStep < currentNode.StepCount)
        {
            possibleNodeIds = [currentNode.Id];
            return;
        }

        nodeStep = 0;
        List<int>? found = [];
        possibleNodeIds =
            [.. Node.GetIncompleteConnectedNodes(adventureData, this, currentNode.Id, ref found, null, maxDepth)];
    }

    /// <param name="completed">Whether the chapter is done and the next one waits for its date.</param>
    public int GetChapterNumber(
        AdventureData? adventureData, IAdventureContainerData adventureContainerData, out bool completed,
        out long nextChapterUnlockDate)
    {
        (completed, nextChapterUnlockDate) = (false, 0);
        Node? currentNode = null;
        var chapter = Array.Find(adventureData?.NodeGroups ?? [], group =>
            adventureData!.TryGetNodeInGroup(CurrentNodeId, group, out currentNode));
        if (chapter == null) return 1;

        GetNextStep(adventureData!, currentNode!, CurrentStepIndex, out var nodeIds, out var stepIndex, -1);
        if (nodeIds is [var nodeId] && adventureData!.GetNode(nodeId).StepData![stepIndex] is NodeStepDateBlocker gate)
            (completed, nextChapterUnlockDate) = (true, gate.GetUnlockDate(adventureContainerData));
        return chapter.ChapterNumber;
    }

    public NodeStepBattle? GetNextBattleStepInNode(AdventureData adventureData) =>
        GetNextBattleStepInNode(adventureData, CurrentNodeId, CurrentStepIndex);

    public NodeStepBattle? GetNextBattleStepInNode(AdventureData adventureData, int nodeId, int stepIndex) =>
        adventureData.GetNode(nodeId).StepData!.Skip(stepIndex + 1).OfType<NodeStepBattle>().FirstOrDefault();
}
