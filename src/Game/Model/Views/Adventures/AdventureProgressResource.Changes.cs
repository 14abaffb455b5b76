namespace Ostrevan;

// Recipes that create a run, move it on and reset it.
public partial class AdventureProgressResource
{
    public static ChangeObjectAdd Create(AdventureData adventureData, int difficulty, bool active) =>
        CreateWithType(adventureData, difficulty, active, "AdventureProgress", null);

    public static ChangeObjectAdd CreateWithType(
        AdventureData adventureData, int difficulty, bool active, string type, string[]? permanentModifiers)
    {
        List<ResourceChange> fields =
        [
            new ChangeIntSet("AdventureId", adventureData.Id),
            new ChangeIntSet("CurrentNodeId", adventureData.StartNodeId),
            new ChangeIntSet("CurrentStepIndex", -1),
            new ChangeIntSet("Difficulty", difficulty),
            new ChangeIntSet("Active", active.AsInt()),
            new ChangeIntSet("ActiveDifficulty", active.AsInt()),
            new ChangeIntSet("ChapterHighestUnlocked", 0),
            new ChangeIntSet("Completed", 0),
            new ChangeStringArrayCreate("Modifiers", []),
            new ChangeStringArrayCreate("ModifiersPermanent", [.. permanentModifiers ?? []]),
        ];
        if (adventureData.PersistentHealth)
            fields.Add(new ChangeIntSet("RemainingLife", AdventureData.PERSISTANT_LIFE_UNSET));
        return new ChangeObjectAdd(type, [.. fields]);
    }

    public static ChangeNavigate SetActiveDifficulty(AdventureProgressResource progress, bool active) =>
        SetActiveDifficulty(progress, active.AsInt());

    public static ChangeNavigate SetActiveDifficulty(AdventureProgressResource progress, int activeIndex) => new(
        progress.ResourceId,
        [new ChangeIntSet("ActiveDifficulty", activeIndex), new ChangeIntSet("Active", activeIndex)]);

    /// <summary>Moves the run past this step, and past the invisible steps that follow it.</summary>
    public ChangeNavigate UpdateCompletedStep(
        Member member, AdventureData adventureData, IAdventureContainerData adventureContainerData, int nodeId,
        int stepIndex)
    {
        var node = adventureData.GetNode(nodeId);
        var (newNodeId, newStepIndex, isNodeDone) = WalkOn(node, stepIndex, step =>
            step.IsInvisible && step.CanCompleteInvisibly(member, adventureContainerData));

        List<ResourceChange> changes =
        [
            new ChangeIntSet("CurrentNodeId", newNodeId),
            new ChangeIntSet("CurrentStepIndex", newStepIndex),
        ];
        if (isNodeDone)
            changes.Add(new ChangeBitArrayFlagAdd("CompletedNodes", nodeId));
        if (newNodeId != CurrentNodeId)
            changes.AddRange(ChangeNode(adventureData, newNodeId));
        if (isNodeDone && node.IsFinalNode(false))
        {
            changes.Add(new ChangeIntSet("Completed", 1));
            changes.Add(new ChangeIntSet("ChapterHighestUnlocked", HighestChapterIndexUnlocked + 1));
        }
        return new ChangeNavigate(ResourceId, [.. changes]);
    }

    static (int NodeId, int StepIndex, bool IsNodeDone) WalkOn(Node node, int fromStep, Predicate<NodeStep> isPassed)
    {
        var lastStep = -1;
        for (var i = fromStep; i < node.StepCount; i++)
        {
            var step = node.StepData![i];
            if (i > fromStep && !isPassed(step)) break;
            if (step is NodeStepPortal portal) return (portal.ConnectedNodeId, -1, true);
            lastStep = i;
        }
        return (node.Id, lastStep, lastStep >= 0 && lastStep == node.StepCount - 1);
    }

    IEnumerable<ResourceChange> ChangeNode(AdventureData adventureData, int newNodeId)
    {
        var leftNode = adventureData.GetNode(CurrentNodeId);
        if (leftNode.ClearSaveDataOnCompletion)
            foreach (var step in NodeStepSaveData.Where(step => step.NodeId == leftNode.Id))
                yield return new ChangeObjectRemove(step.ResourceId);

        adventureData.GetNode(newNodeId, out var chapter);
        if (HighestChapterIndexUnlocked < chapter.ChapterNumber - 1)
            yield return new ChangeIntSet("ChapterHighestUnlocked", chapter.ChapterNumber - 1);
    }

    /// <param name="startingNode">A negative one means the adventure's own start.</param>
    public virtual ChangeNavigate ResetProgress(AdventureData adventureData, int startingNode, bool retainEnergy) =>
        new(ResourceId,
        [
            new ChangeIntSet("CurrentNodeId", startingNode < 0 ? adventureData.StartNodeId : startingNode),
            new ChangeIntSet("CurrentStepIndex", -1),
            new ChangeIntSet("Completed", 0),
            new ChangeIntSet(ResourceCache.CompletedNodesBitArray(0), 0),
            new ChangeIntSet(ResourceCache.CompletedNodesBitArray(1), 0),
            // The server sends one for each modifier, and none to a record that may lack the field.
            .. Modifiers.Select(_ => new ChangeStringArraySetLength("Modifiers", 0)),
            .. NodeStepSaveData.Select(step => new ChangeObjectRemove(step)),
        ]);
}
