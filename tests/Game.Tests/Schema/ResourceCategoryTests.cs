using static Ostrevan.ResourceCache;

namespace Ostrevan.Game.Tests.Schema;

public class ResourceCategoryTests
{
    public static TheoryData<string, string> BuiltNames => new()
    {
        { "Rune2_00", GetRuneResourceName(2, ElementType.Ice) },
        { "Rune0", GetRuneResourceName(0, ElementType.None) },
        { "Scroll4_04", GetScrollResourceName(4, ElementType.Dark) },
        { "Relic2", RelicResourceName(2, 7) },
        { "Relic3_07", RelicResourceName(3, 7) },
        { "BazaarDealVIP1PurchaseCount", BazaarDealPurchasesResourceName(1, true) },
        { "BazaarDeal1", BazaarDealResourceName(1, false) },
        { "BazaarRecipe2Tier", BazaarRecipeTierType(2) },
        { "BazaarRecipe0PurchaseCount", BazaarRecipePurchaseCountType(0) },
        { "DailyDealVIP2", DailyDealResourceName(2, true) },
        { "VersusEliteTourneyTrophies", TourneyTrophies(PvPTourneyData.TourneyType.Elite) },
        { "VersusOpenTourneyCount", TourneyCount(PvPTourneyData.TourneyType.Open) },
        { "TourneyStatsRestricted", TourneyStats(PvPTourneyData.TourneyType.Restricted) },
        { "LootTicketSkirmish", LootTicketResourceName(BattleData.Type.Skirmish) },
        { "MedalKingdomRaid", MedalResourceType(LiveEventType.KingdomRaid) },
        { "SkinsOwned_Paladin_Male0", SkinsOwned("Paladin_Male", 0) },
        { "CompletedTaskContext_Goals_Heroes2", CompletedTaskContextId("Goals_Heroes", 2) },
        { "Push_Device_Tourney", PushNotification(Notification.DeviceNotification("Tourney")) },
        { "Crystal_Fae", FollowerCrystalResourceName(TypeHash["Fae"]) },
        { "UniqueSpellSeen10", UniqueCollectableSeenBitArrayFieldName("Spell") + 10 },
    };

    [Theory, MemberData(nameof(BuiltNames))]
    public void FamiliesAreNamedByRule(string expected, string name)
    {
        Assert.Equal(expected, name);
        Assert.Contains(name, TypeHash.Keys);
    }

    public static TheoryData<string, int, string, string, int[]> Sets => new()
    {
        { "currencies", 144, "AncientCoin", "ShardWeapon4", CurrencyHashes },
        { "crowns", 8, "Crown", "CrownValve", CrownHashes },
        { "followers", 17, "Seneschal", "Citadel", FollowerRoleHashes },
        { "crystals", 16, "Crystal_Armorer", "Crystal_Weaponsmith", FollowerCrystalHashes },
        { "medals", 3, "MedalSiege", "MedalKingdomRaid", EventMedalHashes },
        { "event resources", 9, "PotionHealth", "EventScoreSiege", LiveEventResourceHashes },
        { "relics", 28, "Relic0", "Relic3_25", RelicResourceHashes },
        { "runes", 17, "Rune0", "Rune4_04", RuneResourceHashes },
        { "scrolls", 17, "Scroll0", "Scroll4_04", ScrollResourceHashes },
        { "glyphs", 5, "GlyphWeapon", "GlyphSpell", GlyphResourceHashes },
        { "elements", 5, "Element_00", "Element_04", ElementHashes },
    };

    [Theory, MemberData(nameof(Sets))]
    public void SetsKeepTheirOrder(string set, int count, string first, string last, int[] hashes)
    {
        Assert.True(count == hashes.Distinct().Count(), set);
        Assert.Equal((first, last), (HashType[hashes[0]], HashType[hashes[^1]]));
    }

    [Fact]
    public void TestsTellTheCategoriesApart()
    {
        Assert.True(IsCurrencyHash(TypeHash["ShardSpell3"]));
        Assert.False(IsCurrencyHash(TypeHash["Rune2"]));
        Assert.True(IsEvolutionMaterialHash(TypeHash["GlyphMinion"]));
        Assert.False(IsEvolutionMaterialHash(TypeHash["Glyph"]));
        Assert.True(IsFollowerRole("Citadel"));
        Assert.False(IsFollowerRole("citadel"));
        Assert.False(IsFollowerCrystalHash(TypeHash["Crystal_Follower"]));
        Assert.True(IsLiveEventScore(TypeHash["EventScoreDungeon"]));
        Assert.False(IsCharacaterStatHash(TypeHash["Level"]));
    }

    [Fact]
    public void TrophiesNameTheirTourney()
    {
        Assert.Equal(PvPTourneyData.TourneyType.Elite, GetTourneyTypeFromHash(TypeHash["VersusEliteTourneyTrophies"]));
        Assert.Equal(PvPTourneyData.TourneyType.Count, GetTourneyTypeFromHash(TypeHash["Coin"]));
    }

    [Fact]
    public void HashTwinsRefuseUnregisteredNames()
    {
        Assert.Equal(TypeHash["ChestKey4"], GetChestKeyResourceHash(4));
        Assert.Throws<KeyNotFoundException>(() => GetChestKeyResourceHash(5));
    }

    [Fact]
    public void EveryNotificationHasItsSwitch()
    {
        Assert.Equal(30, Notification.Types.Length);
        Assert.Equal(["Device", "Email", "Device_KingdomChat", "Email_KingdomChat"], Notification.DoNotAutoEnableTypes);
        Assert.All(Notification.Types, type => Assert.Contains(PushNotification(type), TypeHash.Keys));
    }
}
