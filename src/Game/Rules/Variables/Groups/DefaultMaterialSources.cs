namespace Ostrevan;

/// <summary>The built-in answers to where a material comes from, in the order in which they are searched.</summary>
static class DefaultMaterialSources
{
    const string Chests = DeepLinkConstants.Chests;
    const string Battles = DeepLinkConstants.Battles;
    const string Challenges = DeepLinkConstants.Challenges;
    const string GearVault = DeepLinkConstants.InventoryGear;
    const string SpellVault = DeepLinkConstants.InventorySpells;
    const string MinionVault = DeepLinkConstants.InventoryMinions;
    const int RelicTypesOfChapters = 15;

    /// <summary>In the order of the seasons, whose relics follow those of the chapters.</summary>
    static readonly string[] Seasons =
    [
        "DarkDwarves", "Underworld", "Dreamhold", "FallenOrder", "DragonsOfLight", "FallenStar", "NecroticTomes",
        "DarkPathTravelled", "WatchersInTheStars", "ThePoisonedSea",
    ];

    static readonly (string Follower, int Quest)[] FollowerQuests =
    [
        ("Seneschal", 700015), ("Armorer", 700001), ("Guard", 700002), ("Farmer", 700003), ("Miner", 700004),
        ("Dragon", 700005), ("Bard", 700006), ("Artisan", 700007), ("Mage", 700008), ("Weaponsmith", 700009),
        ("Locksmith", 700010), ("Runesmith", 700011), ("Stablemaster", 700012), ("Merchant", 700013),
        ("Hunter", 700014),
    ];

    public static Dictionary<string, MaterialFinderData> Build()
    {
        var sources = new Dictionary<string, MaterialFinderData>
        {
            ["Coin"] = new(["Chest", "Salvage", "Battle"], [Chests, GearVault, Battles], null, null),
            ["ShardWeapon"] = Shard(GearVault),
            ["ShardArmor"] = Shard(GearVault),
            ["ShardAccessory"] = Shard(GearVault),
            ["ShardSpell"] = Shard(SpellVault),
            ["ShardMinion"] = Shard(MinionVault),
        };
        AddRelics(sources);
        AddFollowerCrystals(sources);
        sources["Scroll"] = Crafted(SpellVault);
        sources["Rune"] = Crafted(GearVault);
        sources["Glyph"] = new(["Chest", "Shop"], [Chests, Shop(ShopMinorCategory.Evolution)], null, null);
        sources["Food"] = new(["Farmer", "Chest"], [Follower("Farmer"), Chests], null, null);
        sources["Ore"] = new(["Miner", "Chest"], [Follower("Miner"), Chests], null, null);
        return sources;
    }

    static void AddRelics(Dictionary<string, MaterialFinderData> sources)
    {
        for (var quality = 0; quality < 3; quality++) sources[$"Relic{quality}"] = ChapterRelic(StoryQuestDataManager.FirstChapterId);
        for (var type = 1; type <= RelicTypesOfChapters; type++)
            sources[$"Relic3_{type:00}"] = ChapterRelic(StoryQuestDataManager.FirstChapterId + type - 1);
        for (var season = 0; season < Seasons.Length; season++)
            sources[$"Relic3_{RelicTypesOfChapters + 1 + season:00}"] =
                new(["Season_" + Seasons[season]], [Season(season)], "relic", null);
    }

    static void AddFollowerCrystals(Dictionary<string, MaterialFinderData> sources)
    {
        foreach (var (follower, quest) in FollowerQuests)
            sources[ResourceCache.FollowerCrystalResourceName(follower)] = new(
                ["Challenge", "SideQuest", "Chest"], [Challenges, Follower(follower), Dungeon(quest)], null, quest);
        sources[ResourceCache.FollowerCrystalResourceName("Fae")] =
            new(["SideQuest", "Season_Dreamhold"], [Follower("Fae"), Season(2)], null, null);
    }

    static MaterialFinderData Shard(string vault) =>
        new(["Chest", "Salvage", "Shop"], [Chests, vault, Shop(ShopMinorCategory.Shards)], "Shard", null);

    static MaterialFinderData ChapterRelic(int quest) =>
        new(["Challenge", "Chest", "Seneschal"], [Challenges, Dungeon(quest), Follower("Seneschal")], "relic", quest);

    static MaterialFinderData Crafted(string vault) =>
        new(["Chest", "Crafting", "Salvage"], [Chests, Follower("Hunter"), vault], null, null);

    static string Shop(ShopMinorCategory category) => DeepLinkConstants.ShopItemList(category);
    static string Dungeon(int quest) => DeepLinkConstants.DungeonChapter(quest);
    static string Follower(string follower) => DeepLinkConstants.FollowerDisplay(follower);
    static string Season(int season) => DeepLinkConstants.SeasonId(season);
}
