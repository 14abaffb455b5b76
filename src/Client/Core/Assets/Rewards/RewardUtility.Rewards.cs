namespace Ostrevan.Client;

// What a screen shows of a reward: one entry for each thing that is worth a picture.
public static partial class RewardUtility
{
    /// <summary>The few numbers that are shown although they are set and not added.</summary>
    static readonly int[] shownNumbers =
        [.. new[] { "TourneyScore", "TourneyScoreRecorded", "BattlePassType" }.Select(name => ResourceCache.TypeHash[name])];

    static readonly string[] shownFlags = ["SkinsOwned", "EmojiPacksOwned", "PortraitFramesOwned"];

    /// <param name="list">Gets the entries of the change; one without a change stands for an empty place.</param>
    public static void AddDisplayResourceChange(List<ResourceChange?> list, ResourceChange? change)
    {
        switch (change)
        {
            case ChangeNavigate or INavigateChange:
                list.AddRange(GetDisplayResourceChanges(DestinationOf(change)));
                break;
            case ChangeIntAddFollowerCrystal or ChangeIntAddRandomFromPool when change.Then is { Length: > 0 } drawn:
                list.AddRange(drawn);
                break;
            case IResourceChangeWithChoice when change.Then is { Length: > 0 } chosen:
                list.AddRange(GetDisplayResourceChanges(chosen));
                break;
            case ChangeSkinGroupAdd:
                list.AddRange(GetDisplayResourceChanges(change.Then ?? []));
                break;
            case ChangeApplySelected { ChosenChange: { } outcome }:
                AddDisplayResourceChange(list, outcome);
                break;
            case ChangeEmpty or ChangeIntArraySet or ChangeIntArrayAdd or ChangeIntArraySetLength:
            case ChangeObjectAdd { ResourceType: "Mail" }:
            case ChangeIntSet set when !IsShown(set):
                break;
            default:
                list.Add(change);
                break;
        }
    }

    public static List<ResourceChange?> GetDisplayResourceChanges(ResourceChange? change)
    {
        var list = new List<ResourceChange?>();
        AddDisplayResourceChange(list, change);
        return list;
    }

    public static List<ResourceChange?> GetDisplayResourceChanges(IEnumerable<ResourceChange?> changes)
    {
        var list = new List<ResourceChange?>();
        foreach (var change in changes) AddDisplayResourceChange(list, change?.As<ResourceChange>());
        return list;
    }

    /// <summary>Each of the changes that a navigation leads to gets its number.</summary>
    public static (ResourceChange? Change, T Number)[] GetDisplayResourceChanges<T>(
        IEnumerable<(ResourceChange? Change, T Number)> changes) =>
    [
        .. changes.SelectMany(pair => pair.Change switch
        {
            ChangeNavigate or INavigateChange => DestinationOf(pair.Change).Select(change => ((ResourceChange?)change, pair.Number)),
            ChangeEmpty => [],
            _ => [pair],
        }),
    ];

    /// <summary>Adds up what is given of the same resource. The changes themselves stay as they are.</summary>
    public static ResourceChange?[] GetConsolidatedResourceChanges(IEnumerable<ResourceChange?> changes)
    {
        var merged = new List<ResourceChange?>();
        var sums = new Dictionary<int, ChangeIntAdd>();
        foreach (var change in changes)
        {
            var given = change is ChangeApplySelected ? OutcomeOf(change)?.Clone() : change;
            if (given == null && change != null) continue;
            // A range that is still to be drawn has no amount to add up.
            if (given is not ChangeIntAdd add || given is ChangeIntAddRandom) merged.Add(given);
            else if (sums.TryGetValue(add.Hash, out var sum)) sum.Value += add.Value;
            else merged.Add(sums[add.Hash] = (ChangeIntAdd)add.Clone());
        }
        return [.. merged];
    }

    static ResourceChange? OutcomeOf(ResourceChange change) =>
        change is ChangeApplySelected { ChosenChange: { } chosen } ? OutcomeOf(chosen) : change.As<ResourceChange>();

    /// <summary>The gains of a recipe, without what it takes.</summary>
    /// <param name="convertPossibleLists">Whether a selection gives its outcome in its place.</param>
    public static ResourceChange[] GetDisplayResourceChangeRewards(
        IEnumerable<ResourceChange?> changes, bool convertPossibleLists = true) =>
    [
        .. changes.Select(change => convertPossibleLists ? change?.As<ResourceChange>() : change).SelectMany(change => change switch
        {
            ChangeNavigate or INavigateChange => GetDisplayResourceChangeRewards(change.Then ?? []),
            null or ChangeEmpty or ChangeObjectRemove or ChangeIntRemove or ChangeIntFlagAdd => [],
            ChangeBitArrayFlagAdd flag when !IsShown(flag) => [],
            _ => [change],
        }),
    ];

    /// <summary>Only an amount that is added has a text.</summary>
    public static string GetDisplayResourceRewards(ResourceChange? change, bool iconFirst = false)
    {
        if (change is not (ChangeIntAdd or ChangeIntAddFollowerCrystal)) return "";
        var icon = GetTextIconCode(change.GetResourceHash());
        var amount = change.GetAmount().Localize();
        return iconFirst ? $"{icon} {amount}" : $"{amount} {icon}";
    }

    public static string GetDisplayResourceRewards(IEnumerable<ResourceChange?> changes, bool iconFirst = false)
    {
        var text = string.Join(Gap, changes.Select(change => GetDisplayResourceRewards(change, iconFirst)).Where(part => part != ""));
        return text == "" ? LocalizationManager.GetText("[NONE]") : text;
    }

    static ResourceChange[] DestinationOf(ResourceChange change) => change switch
    {
        ChangeNavigate navigation => navigation.NavigateToResources(),
        INavigateChange navigation => ResourceUtility.NavigateToResources(navigation),
        _ => [],
    };

    /// <summary>What the player is asked to choose: a category of gear when there is only one, or else the resource.</summary>
    public static string GetChoiceName(ChangeItemObjectAddWithChoice choice) =>
        choice.HasSingleCategory(out var category) ? $"{category}" : choice.ResourceType;

    /// <summary>The picture and help of a currency that the parent has a name of its own for; null for all others.</summary>
    public static string? GetCurrencyFileBase(int resourceHash, IResourceCurrencyParent? parent)
    {
        var hash = resourceHash;
        var ownName = parent?.GetResourceTypeFileBase(ref hash);
        if (hash == resourceHash && string.IsNullOrEmpty(ownName)) return null;
        var name = LocalizationCodesUtility.GetResourceStringBase(hash);
        return string.IsNullOrEmpty(ownName) ? name : $"{name}_{ownName.ToLowerInvariant()}";
    }

    /// <summary>Its name and what it is for, as keys. What an adventure has no words of its own for has those of all of them.</summary>
    public static (string Name, string Help) DescribeCurrency(string fileBase)
    {
        const string common = Constants.Resources.AdventureCurrencyPrefix;
        var isOfAdventure = fileBase.StartsWith(common, StringComparison.OrdinalIgnoreCase);
        return (Choose(LocalizationCodesUtility.GetResourceName(fileBase), LocalizationCodesUtility.GetResourceName(common)),
            Choose(LocalizationCodesUtility.GetResourceDescription(fileBase), LocalizationCodesUtility.GetResourceDescription(common)));

        string Choose(string own, string general) =>
            isOfAdventure && LocalizationManager.Inst?.EntryExists(own) == false ? general : own;
    }

    // Skins, emojis and frames that a reward unlocks. A flag names its array, whose name ends with the number of the word.

    /// <summary>The resource that the flag is one of.</summary>
    public static int GetFlagFamilyHash(ChangeBitArrayFlagAdd flag) => IsShown(flag)
        ? ResourceCache.TypeHash[flag.ResourceTypeNoIndex]
        : throw new ArgumentException($"Unsupported bitArrayFlagAdd type: {flag.ResourceType}");

    public static bool IsShown(ChangeIntSet set) => shownNumbers.Contains(set.Hash);

    public static bool IsShown(ChangeBitArrayFlagAdd flag) =>
        Array.Exists(shownFlags, start => flag.ResourceType.StartsWith(start, StringComparison.Ordinal));

    /// <summary>One name on each line.</summary>
    public static string GetHeroSkinNamesFromResourceChanges(IEnumerable<ResourceChange?> changes) => string.Concat(changes
        .OfType<ChangeBitArrayFlagAdd>()
        .Select(skin =>
            ResourceUtility.RemoveCharacterTypeFromProfessionString(
                LocalizationCodesUtility.GetResourceName(skin.ResourceTypeNoIndex, skin.Value)))
        .Distinct()
        .Select(name => LocalizationManager.GetText(name) + "\n"));

    public static string[] GetGroupSkinPreviewIconAddressFromResourceChanges(IEnumerable<ResourceChange?> changes) =>
    [
        .. changes.OfType<ChangeBitArrayFlagAdd>()
            .Select(skin => $"{ResourceUtility.RemoveCharacterTypeFromFilebase(CharacterOf(skin)).ToLowerInvariant()}_{skin.Value:00}")
            .Select(AssetAddressUtility.GetSkinShopIcon)
            .Distinct(),
    ];

    /// <summary>Also of the looks that both bodies of a class share.</summary>
    public static void GetCharacterIdsFromSkinResourceChanges(
        IEnumerable<ResourceChange?> changes, out List<int> characterIds, out List<int> skinIds)
    {
        (characterIds, skinIds) = ([], []);
        var flags = changes.OfType<ResourceChange>().SelectMany(static change =>
            change is ChangeSkinGroupAdd look ? SkinGroup.Unlock(look.Profession, look.SkinIndex) : [change]);
        foreach (var skin in flags.OfType<ChangeBitArrayFlagAdd>())
        {
            if (CharacterDataManager.GetByFileBase(CharacterOf(skin)) is not { } character) continue;
            characterIds.Add(character.Id);
            skinIds.Add(skin.Value);
        }
    }

    static string CharacterOf(ChangeBitArrayFlagAdd skin) => skin.ResourceTypeNoIndex.Replace("SkinsOwned_", "", StringComparison.Ordinal);

    // Where the shop sells a resource.

    public static ShopMinorCategory ConvertResourceStringToShopProductCategory(string? resourceType) => resourceType switch
    {
        "Crown" => ShopMinorCategory.Crowns,
        "Gem" => ShopMinorCategory.Gems,
        "Coin" => ShopMinorCategory.Gold,
        "Honor" => ShopMinorCategory.Honor,
        "DungeonMark0" or "DungeonMark1" or "DungeonMark2" or "DungeonMark3" or "DungeonMark4" => ShopMinorCategory.DungeonMarks,
        _ => ShopMinorCategory.Count,
    };

    public static ShopMinorCategory ConvertResourceHashToShopProductCategory(int hash) =>
        ConvertResourceStringToShopProductCategory(ResourceCache.HashType.GetValueOrDefault(hash));

    /// <summary>The category of the first resource that has one.</summary>
    public static ShopMinorCategory GetCategoryFromDisplayedResources(
        IEnumerable<string>? resourceTypes, bool useReverse = false, ShopMinorCategory defaultVal = ShopMinorCategory.Count) =>
        (useReverse ? resourceTypes?.Reverse() : resourceTypes)?
            .Select(ConvertResourceStringToShopProductCategory)
            .Where(category => category < ShopMinorCategory.Count)
            .DefaultIfEmpty(defaultVal)
            .First() ?? defaultVal;
}
