using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Ostrevan.Adventure;

/// <summary>A map that the player walks node by node.</summary>
public class AdventureData : IGameData, IResourceCurrencyParent
{
    /// <summary>The life that heroes keep between the battles of a progress: not yet set, or not kept.</summary>
    public const int PERSISTANT_LIFE_UNSET = -1;
    public const int PERSISTANT_LIFE_DISABLED = -2;

    public int Id;
    public string? FileBase;
    public int StartNodeId;
    public BattleData.BattleMod[]? BattleModifiers = [];

    /// <summary>What each of the adventure's currencies is: the name of a resource, or art of its own.</summary>
    public string[]? CurrencyFileBases;

    /// <summary>Below 1 for no requirement.</summary>
    public int LevelRequired;
    public bool PersistentHealth;

    /// <summary>The chapters, in order.</summary>
    public NodeGroupData[]? NodeGroups;

    public virtual int GetId() => Id;

    public Node GetNode(int nodeId) => GetNode(nodeId, out _);

    public Node GetNode(int nodeId, out NodeGroupData inNodeGroup)
    {
        foreach (var group in NodeGroups ?? [])
        {
            if (!TryGetNodeInGroup(nodeId, group, out var node)) continue;
            inNodeGroup = group;
            return node;
        }
        throw new KeyNotFoundException($"Invalid Node Id: {nodeId}. AdventureId: {Id}");
    }

    public bool TryGetNodeInGroup(int nodeId, NodeGroupData nodeGroup, [NotNullWhen(true)] out Node? node) =>
        (node = Array.Find(nodeGroup.Nodes ?? [], candidate => candidate.Id == nodeId)) != null;

    public int GetTotalNodeCount() => NodeGroups?.Sum(group => group.Nodes?.Length ?? 0) ?? 0;

    public int GetHighestChapterIndex() =>
        NodeGroups is { Length: > 0 } ? NodeGroups.Max(group => group.ChapterNumber) : -1;

    /// <summary>What holds in a fight at one of the stops.</summary>
    public BattleData.BattleMod[] FindModifiers(BattleRuleSetData rules) => [.. rules.BattleModifiers ?? [], .. BattleModifiers ?? []];

    public bool HeroCanAccess(HeroResource hero) => LevelRequired < 1 || hero.Level >= LevelRequired;

    /// <summary>The recipes of all rewards and products, each once.</summary>
    public void GetAllRecipeIds(out List<string> recipeIds) =>
        recipeIds = [.. GetSteps(int.MaxValue).SelectMany(GetRecipeIds).Distinct()];

    public List<BattleRuleSetData> GetAllPossibleSkirmishRegularBattles(int chapterNumberUnlocked) =>
        GetBattles(chapterNumberUnlocked, ChestType.Regular);

    public List<BattleRuleSetData> GetAllPossibleSkirmishDungeonBattles(int chapterNumberUnlocked) =>
        GetBattles(chapterNumberUnlocked, ChestType.Dungeon);

    List<BattleRuleSetData> GetBattles(int lastChapterNumber, ChestType chestType) =>
        [.. from step in GetSteps(lastChapterNumber).OfType<NodeStepBattle>()
            where step.RuleSetData?.ChestType == chestType
            select step.RuleSetData];

    IEnumerable<NodeStep> GetSteps(int lastChapterNumber) =>
        from chapter in NodeGroups ?? []
        where chapter.ChapterNumber <= lastChapterNumber
        from node in chapter.Nodes ?? []
        from step in node.StepData ?? []
        select step;

    static IEnumerable<string> GetRecipeIds(NodeStep step) => step switch
    {
        NodeStepReward reward => reward.RecipeIds ?? [],
        NodeStepMerchant merchant => (merchant.AvailableProducts ?? []).Select(product => product.RecipeId!),
        _ => [],
    };

    /// <summary>The art of one of the adventure's own currencies, and the resource that it is.</summary>
    public string? GetResourceTypeFileBase(int currencyIndex, ref int resourceHash)
    {
        if (!CurrencyFileBases.TryGet(currencyIndex, out var fileBase)) return null;
        if (ResourceCache.TypeHash.TryGetValue(fileBase, out var ordinaryResource))
        {
            resourceHash = ordinaryResource;
            return null;
        }
        resourceHash = ResourceCache.TypeHash[Constants.Resources.AdventureCurrencyPrefix];
        return fileBase;
    }

    public virtual string? GetResourceTypeFileBase(ref int resourceHash)
    {
        const string prefix = Constants.Resources.AdventureCurrencyPrefix;
        var name = ResourceCache.HashType[resourceHash];
        return name.StartsWith(prefix, StringComparison.Ordinal)
            && int.TryParse(name.AsSpan(prefix.Length), CultureInfo.InvariantCulture, out var currencyIndex)
                ? GetResourceTypeFileBase(currencyIndex, ref resourceHash)
                : null;
    }

    /// <summary>The record itself holds no amounts.</summary>
    public virtual int GetInt(int hash) => 0;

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
