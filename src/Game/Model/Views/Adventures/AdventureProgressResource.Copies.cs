namespace Ostrevan;

// Recipes that copy a run, to another record or into a new one.
public partial class AdventureProgressResource
{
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
}
