using System.Diagnostics.CodeAnalysis;

namespace Ostrevan;

/// <summary>A run through one adventure at one difficulty.</summary>
public partial class AdventureProgressResource : WrappedResource, IResourceCurrencyParent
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
    public BitArrayWrapper CompletedNodes { get; } = new("CompletedNodes", 2);

    public AdventureNodeStepProgressResourceMerchant? PersistentShopProgress { get; set; }

    /// <summary>What single steps keep, the persistent shop apart.</summary>
    public List<AdventureNodeStepProgressResource> NodeStepSaveData { get; set; } = [];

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
}
