namespace Ostrevan;

// The way through the nodes of the map.
public partial class AdventureProgressResource
{
    public int GetPercentCompleted(AdventureData? adventureData) => throw new NotImplementedException();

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
        out int nodeStep, int maxDepth) => throw new NotImplementedException();

    /// <param name="completed">Whether the chapter is done and the next one waits for its date.</param>
    public int GetChapterNumber(
        AdventureData? adventureData, IAdventureContainerData adventureContainerData, out bool completed,
        out long nextChapterUnlockDate) => throw new NotImplementedException();

    public NodeStepBattle? GetNextBattleStepInNode(AdventureData adventureData) =>
        GetNextBattleStepInNode(adventureData, CurrentNodeId, CurrentStepIndex);

    public NodeStepBattle? GetNextBattleStepInNode(AdventureData adventureData, int nodeId, int stepIndex) =>
        throw new NotImplementedException();
}
