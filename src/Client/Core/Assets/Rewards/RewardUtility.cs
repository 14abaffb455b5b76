using static Ostrevan.AssetAddressConstants;

namespace Ostrevan.Client;

// Which colour frames a resource: the number of a rarity.
public static partial class RewardUtility
{
    const int NumRelicTypes = 25;

    static readonly Dictionary<string, int> rarityColors = ByName(
        (1, ["ChestKey0", "DungeonMark0", "Energy", "EnergyMax", "Honor", "Horns", "Rune0", "RuneItem", "RuneMinion", "RuneSpell",
            "Scroll0", "SeasonCurrency", .. Shards(1)]),
        (2, ["AncientCoin", "ChestKey1", "DungeonMark1", .. LiveEventRules.Types.Select(ResourceCache.EventScore), "FluxRare",
            "Ingot", .. Series("Mark", 0, 4), "Relic0", "Rune1", "Scroll1", .. Shards(2), "TourneyScore"]),
        (3, ["BankToken", "ChestKey2", "Crystal_Armorer", "Crystal_Artisan", "Crystal_Bard", "Crystal_Dragon", "Crystal_Fae",
            "Crystal_Farmer", "Crystal_Follower", "Crystal_Guard", "Crystal_Hunter", "Crystal_Locksmith", "Crystal_Mage",
            "Crystal_Merchant", "Crystal_Miner", "Crystal_Runesmith", "Crystal_Seneschal", "Crystal_Stablemaster",
            "Crystal_Weaponsmith", "DungeonMark2", "FluxEpic", "PortraitFramesOwned", "Relic1", "Rune2", .. ElementSeries("Rune2"),
            "Scroll2", .. ElementSeries("Scroll2"), .. Shards(3)]),
        (4, ["ChestKey3", "DungeonMark3", "FluxLegendary", "Gem", "GemApple", "GemGoogle", "GemMicrosoft", "GemValve", "Glyph",
            "GlyphAccessory", "GlyphArmor", "GlyphMinion", "GlyphSpell", "GlyphWeapon", "Relic2", "Rune3", .. ElementSeries("Rune3"),
            "Scroll3", .. ElementSeries("Scroll3"), .. Shards(4), "TourneyScoreRecorded"]),
        (5, ["ChestKey4", "Citadel", "Crown", "CrownApple", "CrownGoogle", "CrownMicrosoft", "CrownValve", "DamageDealt",
            "DungeonMark4", "Relic3", "Rune4", .. ElementSeries("Rune4"), "Scroll4", .. ElementSeries("Scroll4"),
            "VaultCapacityGearType", "VaultCapacityMinion", "VaultCapacitySpell", "VipExperience"]));

    /// <summary>0 for a hash that names nothing.</summary>
    public static int GetResourceRarityColorIndex(int hash, int data = -1)
    {
        if (!ResourceCache.HashType.TryGetValue(hash, out var name)) return 0;
        return name switch
        {
            "ChestRegular" or "ChestType" => data + 1,
            "BattlePassType" => data <= 0 ? 2 : data + 3,
            _ => rarityColors.TryGetValue(name, out var index) ? index : RarityColorByKind(hash, name, data),
        };
    }

    static int RarityColorByKind(int hash, string name, int data)
    {
        if (ResourceCache.IsRelic(hash) && char.IsAsciiDigit(name.Split('_')[0][^1])) return name.Split('_')[0][^1] - '0' + 2;
        if (ResourceCache.IsEventMedalHash(hash)) return 4;
        if (ResourceCache.IsLiveEventResourceHash(hash)) return 1;
        if (name.StartsWith("SkinsOwned", StringComparison.Ordinal)) return GameVariables.SkinVariables.GetSkinRarityIndex(name, data);
        if (name.StartsWith("AdventureCurrency", StringComparison.Ordinal)) return 2;
        return name[^1] is >= '0' and <= '5' ? name[^1] - '0' : 0;
    }

    public static int GetResourceRarityColorIndex(ResourceChange? change)
    {
        switch (change)
        {
            case ChangeObjectAdd added when added.IsChest():
                return added.GetChestTier() + 1;
            case ChangeObjectAdd added when added.IsCollectable():
                added.GetCollectableVariables(out _, out var rarity, out _, out _);
                return rarity;
            case ChangeIntAdd added:
                return GetResourceRarityColorIndex(added.Hash);
            case ChangeIntRemove removed:
                return GetResourceRarityColorIndex(removed.Hash);
            case ChangeBitArrayFlagAdd flag:
                return GetResourceRarityColorIndex(ResourceCache.TypeHash.GetValueOrDefault(flag.ResourceTypeNoIndex), flag.Value);
            default:
                return 0;
        }
    }

    /// <summary>How brightly a find shines, and how long it rings. Much of what is won has no rarity elsewhere.</summary>
    public static int GetRevealRarity(ResourceChange? reward) => reward switch
    {
        ChangeObjectAdd added when added.IsFollower() => (int)RarityType.Legendary,
        ChangeIntSet { ResourceType: "BattlePassType" } pass => GetResourceRarityColorIndex(pass.Hash, pass.Value),
        ChangeIntSet set => GetResourceRarityColorIndex(set.Hash),
        _ when reward.GetBattleModifier() != null => (int)RarityType.Epic,
        _ => GetResourceRarityColorIndex(reward),
    };

    public static int GetRarityColorIndexToElementColorIndex(int rarityIndex) => rarityIndex switch
    {
        0 or 6 => -1,
        1 => 1,
        2 => 0,
        3 => 4,
        4 => 3,
        5 => 2,
        _ => throw new ArgumentException($"Unknown rarity index {rarityIndex}"),
    };

    public static int GetElementColorIndexToRarityColorIndex(int elementIndex) => elementIndex switch
    {
        0 => 2,
        1 => 1,
        2 => 5,
        3 => 4,
        4 => 3,
        5 or -1 => 0,
        _ => throw new ArgumentException($"Unknown elemnt index {elementIndex}"),
    };

    /// <summary>The single relics that a reward of "any relic" can turn out to be.</summary>
    /// <param name="highestRarityIndex">Raised to the highest rarity colour among them.</param>
    public static int[] GetFilteredResourceHashes(string resourceBase, ref int highestRarityIndex, int numRelicTypes = NumRelicTypes)
    {
        var family = resourceBase.Replace("Specific", "", StringComparison.Ordinal);
        if (family != "Relic3") throw new ArgumentException($"Unsupported Resource Base: {family}");
        var hashes = new int[numRelicTypes];
        for (var i = 0; i < hashes.Length; i++)
        {
            hashes[i] = ResourceCache.GetRelicResourceHash(3, i + 1);
            highestRarityIndex = Math.Max(highestRarityIndex, GetResourceRarityColorIndex(hashes[i]));
        }
        return hashes;
    }

    static string[] Shards(int tier) =>
        [$"Shard{tier}", $"ShardAccessory{tier}", $"ShardArmor{tier}", $"ShardMinion{tier}", $"ShardSpell{tier}", $"ShardWeapon{tier}"];

    static Dictionary<string, int> ByName(params (int Index, string[] Names)[] rows) =>
        rows.SelectMany(row => row.Names, (row, name) => (name, row.Index)).ToDictionary();

    // Which picture shows a resource. A resource is named by its type hash; data is a tier, a skin or the like, −1 for none.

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

    /// <summary>With this begins the sign of whatever can be paid.</summary>
    public const string CurrencyIconStart = "<style=\"CurrencyIcon\">";

    public static string CurrencyIcon(string resourceBase) => $"{CurrencyIconStart}{resourceBase}</style>";

    static IEnumerable<string> Series(string name, int first, int last) =>
        Enumerable.Range(first, last - first + 1).Select(number => $"{name}{number}");

    static IEnumerable<string> ElementSeries(string name) =>
        Enumerable.Range(0, (int)ElementType.Count).Select(element => $"{name}_{element:00}");

    // What is heard when a resource is revealed.

    static readonly Dictionary<string, string> revealSounds = new (string Sound, string[] Names)[]
    {
        ("Reward_Glyph", ["Glyph", "GlyphAccessory", "GlyphArmor", "GlyphMinion", "GlyphSpell", "GlyphWeapon"]),
        ("Reward_Scroll", [.. Series("Scroll", 0, 4)]),
        ("Reward_Shard", [.. Series("Shard", 0, 4)]),
        ("Reward_Crown", ["Crown", "CrownApple", "CrownGoogle", "CrownMicrosoft", "CrownValve"]),
        ("Reward_Key", [.. Series("ChestKey", 0, 4)]),
        ("Reward_Gem", ["Gem", "GemApple", "GemGoogle", "GemMicrosoft", "GemValve"]),
        ("Reward_Rune", [.. Series("Rune", 0, 4)]),
        ("Reward_Coin", ["Coin"]),
        ("Reward_Honor", ["Honor"]),
        ("Reward_Item", ["Item"]),
        ("Reward_Minion", ["Minion"]),
        ("Reward_Ore", ["Ore"]),
        ("Reward_Spell", ["Spell"]),
    }.SelectMany(row => row.Names, (row, name) => (name, row.Sound)).ToDictionary();

    /// <summary>Empty for a hash that names nothing.</summary>
    public static string GetResourceRevealSound(int hash) => ResourceCache.HashType.TryGetValue(hash, out var name)
        ? revealSounds.GetValueOrDefault(name, "Reward_Generic")
        : "";
}
