using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

// Which picture shows a resource. A resource is named by its type hash; data is a tier, a skin or the like, −1 for none.
public static partial class RewardUtility
{
    public enum ResourceIconSize { Small, Large, Huge }

    /// <summary>The families of resources that have atlases of their own, by the start of their names.</summary>
    static readonly (string Start, string Atlas)[] ownAtlases =
    [
        ("SkinsOwned", SA_SkinsOwned),
        ("EmojiPacksOwned", SA_ChatEmojiPacksOwned),
        ("PortraitFramesOwned", SA_PortraitFrames),
    ];

    static readonly HashSet<string> hugeIcons =
    [
        .. Series("Accessory", 0, 4), .. Series("Armor", 0, 4), .. Series("Weapon", 0, 4), .. Series("Minion", 0, 4),
        .. Series("CollectableSpell", 0, 4), .. Series("ChestKey", 0, 4), .. Series("DungeonMark", 0, 4),
        .. Series("Scroll", 0, 1), .. ElementSeries("Scroll2"), .. ElementSeries("Scroll3"), .. ElementSeries("Scroll4"),
        .. Series("Rune", 0, 1), .. ElementSeries("Rune2"), .. ElementSeries("Rune3"), .. ElementSeries("Rune4"),
        .. Series("Relic", 0, 3),
        "Glyph", "GlyphAccessory", "GlyphArmor", "GlyphMinion", "GlyphSpell", "GlyphWeapon",
        "ShardAccessory", "ShardArmor", "ShardMinion", "ShardSpell", "ShardWeapon",
        "Coin", "Crystal_Follower", "Food", "Ore",
    ];

    public static string GetIconAtlasAddress(int hash, bool large) =>
        GetIconAtlasAddress(hash, large ? ResourceIconSize.Large : ResourceIconSize.Small);

    public static string GetIconAtlasAddress(int hash, ResourceIconSize size = ResourceIconSize.Small)
    {
        if (hash == ResourceCache.TypeHash["Spell"]) return SA_SpellIcons;
        if (hash == ResourceCache.TypeHash["Companion"]) return SA_CompanionIcons;
        if (ResourceCache.IsFollowerRoleHash(hash)) return SA_CitadelFollowersRewards;
        if (ResourceCache.IsEventMedalHash(hash) || ResourceCache.IsLiveEventResourceHash(hash)) return SA_LiveEvents;
        if (ResourceCache.IsElementHash(hash)) return SA_CharacterStatIcons;

        var name = ResourceCache.HashType[hash];
        foreach (var (start, atlas) in ownAtlases)
            if (name.StartsWith(start, StringComparison.Ordinal)) return atlas;
        if (AssetAddressUtility.TryGetSeasonAtlas(name, out var seasonAtlas)) return seasonAtlas;
        return size switch
        {
            ResourceIconSize.Huge => SA_ResourcesHuge,
            ResourceIconSize.Large => SA_ResourcesLarge,
            _ => SA_Resources,
        };
    }

    /// <summary>The sprite's name inside its atlas.</summary>
    public static string GetIconName(int hash, int data = -1)
    {
        var name = LocalizationCodesUtility.GetResourceStringBase(hash);
        return data < 0 ? name : $"{name}{data:00}";
    }

    public static string GetResourceIconAddress(int hash, int data = -1, bool useLargeIcon = false, bool allowHugeIcon = false)
    {
        var size = useLargeIcon ? ResourceIconSize.Large : ResourceIconSize.Small;
        if (useLargeIcon && allowHugeIcon && DoesResourceHaveHugeIcon(hash)) size = ResourceIconSize.Huge;
        return AssetAddressUtility.AtlasedSpriteAddress(GetIconAtlasAddress(hash, size), GetIconName(hash, data));
    }

    public static bool DoesResourceHaveHugeIcon(int hash) =>
        ResourceCache.HashType.TryGetValue(hash, out var name) && hugeIcons.Contains(name);

    public static string GetOpenChestIconAddress(int hash, int data = -1) =>
        AssetAddressUtility.AtlasedSpriteAddress(GetIconAtlasAddress(hash, ResourceIconSize.Large), GetIconName(hash, data) + "_open");

    public static string GetChestPrefabAddress(int hash, int tier)
    {
        var name = ResourceCache.HashType[hash];
        return name == "ChestRegular" || tier >= 0 ? $"Chests/PF_{name}_{tier:00}" : $"Chests/PF_{name}";
    }

    public static string GetTextIconCode(string resourceType) => GetTextIconCode(ResourceCache.TypeHash[resourceType]);

    /// <param name="resourceTypeFilebase">The season or character that the resource belongs to.</param>
    public static string GetTextIconCode(int hash, string resourceTypeFilebase = "")
    {
        var name = LocalizationCodesUtility.GetResourceStringBase(hash);
        return CurrencyIcon(resourceTypeFilebase == "" ? name : $"{name}_{resourceTypeFilebase.ToLowerInvariant()}");
    }

    public static string CurrencyIcon(string resourceBase) => $"<style=\"CurrencyIcon\">{resourceBase}</style>";

    static IEnumerable<string> Series(string name, int first, int last) =>
        Enumerable.Range(first, last - first + 1).Select(number => $"{name}{number}");

    static IEnumerable<string> ElementSeries(string name) =>
        Enumerable.Range(0, (int)ElementType.Count).Select(element => $"{name}_{element:00}");
}
