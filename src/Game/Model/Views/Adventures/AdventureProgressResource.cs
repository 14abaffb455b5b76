using System.Diagnostics.CodeAnalysis;

namespace Ostrevan;

/// <summary>A run through one adventure at one difficulty.</summary>
public class AdventureProgressResource : WrappedResource, IResourceCurrencyParent
{
    public AdventureProgressResource() => CompletedNodes.SetParent(this);

    public int AdventureId => GetInt(NameHash.AdventureId, -1);
    public int CurrentNodeId => GetInt(NameHash.CurrentNodeId);

    /// <summary>The last step of the current node that is done; -1 for none.</summary>
    public int CurrentStepIndex => GetInt(NameHash.CurrentStepIndex);

    public int Difficulty => GetInt(NameHash.Difficulty);
    public bool Active => GetInt(NameHash.Active) == 1;

    /// <summary>Whether this is the record of the difficulty that is being played.</summary>
    public bool ActiveDifficulty => GetInt(NameHash.ActiveDifficulty) == 1;

    public int HighestChapterIndexUnlocked => GetInt(NameHash.ChapterHighestUnlocked);
    public int HighestChapterIndexCompleted => HighestChapterIndexUnlocked - 1;
    public bool Completed => GetInt(NameHash.Completed) == 1;
    public int RemainingLife => GetInt(NameHash.RemainingLife, AdventureData.PERSISTANT_LIFE_DISABLED);

    /// <summary>Gained during the run.</summary>
    public string[] Modifiers => GetStringArray(NameHash.Modifiers, Constants.EMPTY_ARRAY_STRING)!;

    /// <summary>Fixed when the run began.</summary>
    public string[] PerminentModifiers => GetStringArray(NameHash.ModifiersPermanent, Constants.EMPTY_ARRAY_STRING)!;

    public virtual int Energy => 0;
    public virtual int EnergyMax => -1;
    public virtual bool UnlimitedEnergy => false;
    public virtual long EndDate => 0;
    public virtual bool RewardCollected => Completed;

    /// <summary>By node id.</summary>
    public BitArrayWrapper CompletedNodes { get; } = new(ResourceCache.CompletedNodes, ResourceCache.CompletedNodesArrayLength);

    public AdventureNodeStepProgressResourceMerchant? PersistentShopProgress { get; set; }

    /// <summary>What single steps keep, the persistent shop apart.</summary>
    public List<AdventureNodeStepProgressResource> NodeStepSaveData { get; set; } = [];

    public bool HasEnergyFor(NodeStep step) => UnlimitedEnergy || Energy >= step.EnergyCost;

    /// <summary>Only fights take any: behind the last one everybody gets to the end.</summary>
    public bool HasEnergyToGoOn(AdventureData map)
    {
        GetNextStep(map, out var nodes, out var step, maxDepth: -1);
        return Array.Exists(nodes, node => HasEnergyFor(map.GetNode(node).StepData![step]));
    }

    public bool IsNodeCompleted(int nodeId) => CompletedNodes.IsSet(nodeId);

    public virtual int GetStackCountForModifier(BattleData.BattleMod modifier) => 1;

    public BattleData.BattleMod[] GetBattleModifiers() =>
        [.. Modifiers.Concat(PerminentModifiers).Select(BattleData.BattleMod.FromString)];

    public T? GetNodeSaveData<T>(int nodeId, int stepIndex) where T : AdventureNodeStepProgressResource =>
        (T?)NodeStepSaveData.Find(step => step.NodeId == nodeId && step.StepIndex == stepIndex);

    public T? GetNodeSaveData<T>(long resourceId) where T : AdventureNodeStepProgressResource =>
        (T?)NodeStepSaveData.Find(step => step.ResourceId == resourceId);

    public bool TryGetNodeSaveData<T>(int nodeId, int stepIndex, [NotNullWhen(true)] out T? saveData)
        where T : AdventureNodeStepProgressResource => (saveData = GetNodeSaveData<T>(nodeId, stepIndex)) != null;

    public bool TryGetNodeSaveData<T>(long resourceId, [NotNullWhen(true)] out T? saveData)
        where T : AdventureNodeStepProgressResource => (saveData = GetNodeSaveData<T>(resourceId)) != null;

    /// <summary>Only the map that is open knows the icons of its currencies.</summary>
    public virtual string? GetResourceTypeFileBase(ref int resourceHash) =>
        GameServices.Rooms.OpenAdventure?.GetResourceTypeFileBase(ref resourceHash);

    public override string ToString() => $"{AdventureId}-{Difficulty} ({ActiveDifficulty})";

    public override void OnAdd(WrappedResource? parentResource) => Member!.Adventures.Add(this);
    public override void OnRemove(WrappedResource? parentResource) => Member!.Adventures.Remove(this);

    // Recipes that create a run, move it on and reset it.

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
            changes.Add(new ChangeBitArrayFlagAdd(ResourceCache.CompletedNodes, nodeId));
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

    // Recipes that copy a run, to another record or into a new one.

    /// <summary>A new record like the given one, at another difficulty.</summary>
    public static ChangeObjectAdd CreateFrom(AdventureProgressResource progress, int difficulty) => new(
        "AdventureProgress",
        [
            .. progress.CopyPosition(difficulty),
            new ChangeIntSet("ChapterHighestUnlocked", progress.HighestChapterIndexUnlocked),
            new ChangeIntSet("Completed", progress.Completed.AsInt()),
            new ChangeIntSet("RemainingLife", progress.RemainingLife),
            .. progress.CopyCompletedNodes(),
            .. progress.CreateModifiers(),
            .. progress.CloneSteps(),
        ]);

    /// <summary>Makes another record like this one, at a difficulty of its own.</summary>
    public virtual ChangeNavigate CopyTo(AdventureProgressResource other, int difficulty) => new(
        other.ResourceId,
        [
            .. CopyPosition(difficulty),
            new ChangeIntSet("RemainingLife", RemainingLife),
            .. CopyCompletedNodes(),
            .. ReplaceModifiers(other, "Modifiers", Modifiers),
            .. ReplaceModifiers(other, "ModifiersPermanent", PerminentModifiers),
            .. other.Steps.Select(step => new ChangeObjectRemove(step)),
            .. CloneSteps(),
        ]);

    /// <summary>The persistent shop first.</summary>
    IEnumerable<AdventureNodeStepProgressResource> Steps =>
        PersistentShopProgress == null ? NodeStepSaveData : NodeStepSaveData.Prepend(PersistentShopProgress);

    protected ResourceChange[] CopyPosition(int difficulty) =>
    [
        new ChangeIntSet("Active", Active.AsInt()),
        new ChangeIntSet("ActiveDifficulty", ActiveDifficulty.AsInt()),
        new ChangeIntSet("AdventureId", AdventureId),
        new ChangeIntSet("CurrentNodeId", CurrentNodeId),
        new ChangeIntSet("CurrentStepIndex", CurrentStepIndex),
        new ChangeIntSet("Difficulty", difficulty),
    ];

    protected IEnumerable<ResourceChange> CopyCompletedNodes() =>
        new[] { ResourceCache.CompletedNodesBitArray(0), ResourceCache.CompletedNodesBitArray(1) }
            .Select(word => new ChangeIntSet(word, GetInt(word)));

    protected ResourceChange[] CreateModifiers() =>
    [
        new ChangeStringArrayCreate("Modifiers", [.. Modifiers]),
        new ChangeStringArrayCreate("ModifiersPermanent", [.. PerminentModifiers]),
    ];

    protected IEnumerable<ResourceChange> CloneSteps() => Steps.Select(step => step.Clone());

    static IEnumerable<ResourceChange> ReplaceModifiers(
        AdventureProgressResource other, string field, string[] modifiers) =>
        other.GetStringArray(field) == null
            ? [new ChangeStringArrayCreate(field, [.. modifiers])]
            : modifiers.Select(ResourceChange (modifier, i) => new ChangeStringArraySet(field, i, modifier))
                .Prepend(new ChangeStringArraySetLength(field, modifiers.Length));

    // The way through the nodes of the map.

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
        completed = false;
        nextChapterUnlockDate = 0;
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
