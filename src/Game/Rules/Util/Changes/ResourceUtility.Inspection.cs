namespace Ostrevan.Utility;

// Which resource a change touches, and by how much.
public static partial class ResourceUtility
{
    /// <summary>The name hash of the resource or field that the change touches; 0 when a player chooses it.</summary>
    public static int GetResourceHash(this ResourceChange? change) => change switch
    {
        null => 0,
        _ when HasOwnHash(change) => ((NamedChange)change).Hash,
        ChangeIntAddFollowerCrystal or ChangeIntAddWithChoice or ChangeItemObjectAddWithChoice
            or ChangeStringArrayAppendIfUnique or ChangeModifierAdd => ((NamedChange)change).Hash,
        ChangeWithChoice => 0,
        ChangeApplySelected selected => Outcome(selected)?.GetResourceHash()
            ?? throw new InvalidOperationException("GetResourceHash: ChangeApplySelected has no resource hash"),
        ChangeNavigate or ChangeNavigateSeasonProgress or ChangeNavigateWeeklyData when change.Then is [var only] =>
            only.GetResourceHash(),
        IPossibleResourceChangeList possible => possible.DisplayChange?.GetResourceHash()
            ?? throw new InvalidOperationException(
                "GetResourceHash: Cannot get ResourceHash because the DisplayChange on "
                + $"{change.GetType().FullName} does not exist"),
        _ => throw UnknownKind("GetResourceHash", change),
    };

    public static void SetResourceHash(this ResourceChange? change, int resourceHash)
    {
        if (change == null) return;
        if (!HasOwnHash(change)) throw UnknownKind("GetResourceHash", change);
        ((NamedChange)change).Hash = resourceHash;
    }

    /// <summary>Negative for what is taken, unless <paramref name="alwaysPositive"/> is set.</summary>
    public static int GetAmount(this ResourceChange? change, bool alwaysPositive = false)
    {
        var amount = SignedAmount(change);
        return alwaysPositive ? Math.Abs(amount) : amount;
    }

    public static int GetAmountOwnedFromMember(this ResourceChange? change, Member? memberData) =>
        change.GetExistingAmountFromResource(memberData?.RootResource);

    /// <summary>How much the given resource holds of what the change touches.</summary>
    public static int GetExistingAmountFromResource(this ResourceChange? change, WrappedResource? wrappedResource)
    {
        if (change == null || wrappedResource == null) return 0;
        switch (change)
        {
            case ChangeIntAdd or ChangeIntRemove:
                var hash = ((NamedChange)change).Hash;
                return wrappedResource.Definition.IntFieldAllowed(hash) ? wrappedResource.GetInt(hash) : 0;
            case ChangeObjectAdd add when add.IsCollectable():
                add.GetCollectableVariables(out _, out var addedRarity, out _, out var addedId, out _);
                return CountCollectables(ChildrenOf(wrappedResource, add), addedId, addedRarity);
            case ChangeObjectRemove remove when remove.IsCollectable():
                remove.GetCollectableVariables(out _, out var removedRarity, out _, out var removedId);
                return CountCollectables(ChildrenOf(wrappedResource, remove), removedId, removedRarity);
            case ChangeObjectAdd add when add.IsChest():
                add.GetChestVariables(out var addedTier, out _);
                return CountChests(ChildrenOf(wrappedResource, add), addedTier);
            case ChangeObjectRemove remove when remove.IsChest():
                remove.GetChestVariables(out var removedTier, out _);
                return CountChests(ChildrenOf(wrappedResource, remove), removedTier);
            case ChangeObjectAdd or ChangeObjectRemove:
                return ChildrenOf(wrappedResource, (NamedChange)change).Count;
            default:
                throw UnknownKind("GetExistingAmountFromResource", change, "");
        }
    }

    public static bool IsBattleModifier(this ResourceChange? change) => change.IsBattleModifier(out _);

    /// <param name="resourceHash">The list that the modifier is added to; 0 when there is none.</param>
    public static bool IsBattleModifier(this ResourceChange? change, out int resourceHash)
    {
        var isModifier = change is ChangeModifierAdd || ModifierText(change) != null;
        resourceHash = isModifier ? ((NamedChange)change!).Hash : 0;
        return isModifier;
    }

    /// <param name="recursive">Whether to look into a navigation.</param>
    public static BattleData.BattleMod? GetBattleModifier(this ResourceChange? change, bool recursive = false) =>
        change switch
        {
            ChangeModifierAdd add => add.Modifier,
            ChangeNavigate when !recursive => null,
            ChangeNavigate { Then: [var only] } => only.GetBattleModifier(recursive),
            ChangeNavigate => throw UnknownKind("GetBattleMod", change),
            _ => ModifierText(change) is { } text ? BattleData.BattleMod.FromString(text) : null,
        };

    /// <summary>The length of the first timer that the changes set; 0 for none.</summary>
    public static long GetTimerDuration(this IReadOnlyList<ResourceChange?> changes)
    {
        foreach (var change in changes)
        {
            switch (change)
            {
                case ChangeTimerObjectAdd timer: return timer.Length;
                case ChangeTimerSetDuration timer: return timer.Length;
                case ChangeNavigate { Then: { } then } when then.GetTimerDuration() is var length and not 0:
                    return length;
            }
        }
        return 0;
    }

    static bool HasOwnHash(ResourceChange change) => change is
        ChangeIntAdd or ChangeIntSet or ChangeIntRemove or ChangeIntFlagAdd or ChangeBitArrayFlagAdd
        or ChangeIntFlagRemove or ChangeLongAdd or ChangeLongSet or ChangeLongRemove or ChangeObjectAdd
        or ChangeObjectRemove or ChangeStringSet;

    static int SignedAmount(ResourceChange? change) => change switch
    {
        null => 0,
        ChangeIntAdd or ChangeIntRemove => ((ChangeIntField)change).Value,
        ChangeObjectAdd => 1,
        ChangeObjectRemove => -1,
        ChangeIntAddFollowerCrystal crystals => crystals.Value,
        ChangeIntAddRandomFromPool pool => pool.Value,
        ChangeIntAddWithChoice split => split.Value,
        ChangeItemObjectAddWithChoice => 1,
        ChangeWithChoice => 0,
        ChangeModifierAdd or ChangeBitArrayFlagAdd => 1,
        _ when IsHealing(change) => 1,
        ChangeStringArrayAppend append => (!string.IsNullOrEmpty(append.Value)).AsInt(),
        ChangeStringArrayAppendIfUnique append => (!string.IsNullOrEmpty(append.Value)).AsInt(),
        ChangeApplySelected selected => Outcome(selected).GetAmount(true),
        ChangeNavigate or ChangeNavigateSeasonProgress when change.Then is [var only] => only.GetAmount(),
        _ => throw UnknownKind("GetAmount", change, ""),
    };

    /// <summary>Of all wounds that a hero has carried along.</summary>
    static bool IsHealing(ResourceChange change) => change is ChangeIntSet { ResourceType: "RemainingLife" };

    static ResourceChange? Outcome(ChangeApplySelected selected) => selected.ChosenChange ?? selected.DisplayChange;

    static List<WrappedResource> ChildrenOf(WrappedResource owner, NamedChange change) =>
        owner.Definition.ChildAllowed(change.Hash) ? owner.GetResources(change.Hash) : [];

    static int CountCollectables(List<WrappedResource> children, int collectableId, int rarityIndex) =>
        children.Count(child => (child as ICollectable).Matches(collectableId, rarityIndex));

    static int CountChests(List<WrappedResource> children, int tier) =>
        children.Count(child => child is ChestResource chest && chest.Tier == tier);

    /// <summary>The text that the change appends to a list of battle modifiers, if it does.</summary>
    static string? ModifierText(ResourceChange? change)
    {
        var text = change switch
        {
            ChangeStringArrayAppend append => append.Value ?? "",
            ChangeStringArrayAppendIfUnique append => append.Value ?? "",
            _ => null,
        };
        return text != null && ((NamedChange)change!).ResourceType is "Modifiers" or "ModifiersPermanent" ? text : null;
    }

    static InvalidOperationException UnknownKind(string operation, ResourceChange change, string blank = " ") =>
        new($"{operation}: Unknown ResourceChange type was used:{blank}{change.GetType().Name}. "
            + "Maybe we should implement this?");
}
