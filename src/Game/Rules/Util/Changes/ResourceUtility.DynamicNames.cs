using System.Globalization;

namespace Ostrevan.Utility;

// Names that stand for a whole family of resources, of which a collectable or a draw picks the member.
public static partial class ResourceUtility
{
    public const string DYNAMIC_COLLECTABLE_EVOLUTION_MATERIAL = "CollectableEvolutionMaterial";
    public const string DYNAMIC_SCROLL = "Scroll";
    public const string DYNAMIC_RUNE = "Rune";
    public const string DYNAMIC_COLLECTABLE = "Collectable";
    public const string DYNAMIC_SHARD = "Shard";
    public const string DYNAMIC_GLYPH = "Glyph";
    public const string DYNAMIC_RELIC = "Relic";
    public const string DYNAMIC_SUPERIOR_RELIC = "Relic3";
    public const string DYNAMIC_GEARSHARD = "ShardGear";
    public const string DYNAMIC_FOLLOWERCRYSTAL = "Crystal_Follower";
    public const string SPECIFIC_KEYWORD = "Specific";
    public const string SPECIFIC_SUPERIOR_RELIC = "SpecificRelic3";

    const int SuperiorRelicQuality = 3;

    static readonly ElementType[] Elements =
        [ElementType.Ice, ElementType.Poison, ElementType.Fire, ElementType.Light, ElementType.Dark];

    /// <summary>The members of a family of resources, gear types or gear sets; none when it is no family.</summary>
    public static string[]? BuildDynamicNameListForType(string? type)
    {
        if (string.IsNullOrEmpty(type)) return null;
        return ResourceCache.TypeHash.ContainsKey(type)
            ? BuildDynamicNameListForResourceType(type)
            : BuildDynamicNameListForNonResourceType(type);
    }

    public static string[]? BuildDynamicNameListForResourceType(string? resource) => resource switch
    {
        "Scroll2" or "Scroll3" or "Scroll4" =>
            Array.ConvertAll(Elements, element => ResourceCache.GetScrollResourceName(LastDigit(resource), element)),
        "Rune2" or "Rune3" or "Rune4" =>
            Array.ConvertAll(Elements, element => ResourceCache.GetRuneResourceName(LastDigit(resource), element)),
        DYNAMIC_GLYPH => Array.ConvertAll(ResourceCache.ShardBases.ShardTypes, ResourceCache.GlyphResourceName),
        DYNAMIC_FOLLOWERCRYSTAL =>
            Array.ConvertAll(ResourceCache.FollowerRoleHashes[..^1], ResourceCache.FollowerCrystalResourceName),
        DYNAMIC_SUPERIOR_RELIC =>
        [
            .. Enumerable.Range(1, ResourceCache.RelicTypes)
                .Select(relicType => ResourceCache.RelicResourceName(SuperiorRelicQuality, relicType)),
        ],
        _ => null,
    };

    /// <param name="type">"GearCategory" or "GearSet", with the subset after an underscore.</param>
    public static string[]? BuildDynamicNameListForNonResourceType(string? type)
    {
        var parts = (type ?? "").Split('_');
        return parts[0] switch
        {
            "GearCategory" => GearTypesOf(parts.SafeGet(1, "All"))?.Select(gearType => gearType.ToString()).ToArray(),
            "GearSet" => GearSetsOf(parts.SafeGet(1, "Base")),
            _ => null,
        };
    }

    /// <summary>Points changes of a family at the member that fits the collectable.</summary>
    public static void ReplaceDynamicResourcesWithCollectableTypes(
        IReadOnlyList<ResourceChange> changes, ICollectable collectable)
    {
        var element = (ElementType)collectable.ElementIndex;
        foreach (var change in changes)
        {
            var name = ResourceCache.HashType[change.GetResourceHash()];
            switch (name)
            {
                case "Scroll2" or "Scroll3" or "Scroll4":
                    change.SetResourceHash(ResourceCache.GetScrollResourceHash(LastDigit(name), element));
                    break;
                case "Rune2" or "Rune3" or "Rune4":
                    change.SetResourceHash(ResourceCache.GetRuneResourceHash(LastDigit(name), element));
                    break;
                case DYNAMIC_SUPERIOR_RELIC:
                    change.SetResourceHash(ResourceCache.GetRelicResourceHash(LastDigit(name), collectable.RelicType));
                    break;
            }
        }
    }

    /// <summary>The digit after "Relic".</summary>
    public static int GetRelicQuality(string resourceType) =>
        resourceType[resourceType.IndexOf(DYNAMIC_RELIC, StringComparison.Ordinal) + DYNAMIC_RELIC.Length] - '0';

    public static int GetRelicHashQuality(int relicResourceHash) =>
        GetRelicQuality(ResourceCache.HashType[relicResourceHash]);

    /// <summary>−1 for a relic that fits every type.</summary>
    public static int GetRelicType(string resourceType)
    {
        var separator = resourceType.IndexOf('_');
        return separator < 0
            ? -1
            : int.Parse(resourceType.AsSpan(separator + 1, 2), NumberStyles.None, CultureInfo.InvariantCulture);
    }

    public static int GetRelicHashType(int relicResourceHash) =>
        GetRelicType(ResourceCache.HashType[relicResourceHash]);

    public static string RemoveCharacterTypeFromProfessionString(string resourceString) =>
        resourceString.Replace("_MALE_", "_").Replace("_FEMALE_", "_").Replace("_GOLEM_", "_");

    public static string RemoveCharacterTypeFromFilebase(string filebase) =>
        filebase.Replace("_Male", "").Replace("_Female", "").Replace("_Golem", "");

    /// <summary>Sets a field of a preview, which exists on the client alone.</summary>
    public static void SetFakeInt(WrappedResource wrappedResource, string fieldName, int value)
    {
        if (wrappedResource.ResourceId != -1)
        {
            throw new InvalidOperationException(
                $"Attempting to set a fake field value on an actual resource! {wrappedResource.ResourceId}");
        }
        wrappedResource.GetIntField(ResourceCache.TypeHash[fieldName])!.Value = value;
    }

    public static string GetMissionCollectRecipeName(long missionResourceId) => $"mission_collect_{missionResourceId}";

    public static string GetMissionCompleteRecipeName(long missionResourceId) =>
        $"mission_complete_{missionResourceId}";

    public static string GetMissionCancelRecipeName(long missionResourceId) => $"mission_cancel_{missionResourceId}";

    static int LastDigit(string name) => name[^1] - '0';

    static GearType[]? GearTypesOf(string category) => category switch
    {
        nameof(GearCategory.Accessory) => Constants.AllGearTypesAccessories,
        nameof(GearCategory.Armor) => Constants.AllGearTypesArmor,
        nameof(GearCategory.Weapon) => Constants.AllGearTypesWeapons,
        "All" =>
            [.. Constants.AllGearTypesAccessories, .. Constants.AllGearTypesArmor, .. Constants.AllGearTypesWeapons],
        _ => null,
    };

    static string[]? GearSetsOf(string subset) => subset switch
    {
        "Base" => Constants.GearSets.BaseSets,
        "Season" => Constants.GearSets.SeasonalSets,
        "Legendary" => Constants.GearSets.LegendarySets,
        "All" =>
            [.. Constants.GearSets.BaseSets, .. Constants.GearSets.SeasonalSets, .. Constants.GearSets.LegendarySets],
        _ => null,
    };
}
