namespace Ostrevan.Client;

// Which colour frames a resource: the number of a rarity.
public static partial class RewardUtility
{
    const int NumRelicTypes = 25;

    static readonly Dictionary<string, int> rarityColors = ByName(
        (1, ["ChestKey0", "DungeonMark0", "Energy", "EnergyMax", "Honor", "Horns", "Rune0", "RuneItem", "RuneMinion", "RuneSpell",
            "Scroll0", "SeasonCurrency", .. Shards(1)]),
        (2, ["AncientCoin", "ChestKey1", "DungeonMark1", "EventScoreDungeon", "EventScoreKingdomRaid", "EventScoreSiege", "FluxRare",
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
}
