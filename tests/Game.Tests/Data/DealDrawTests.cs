/*
 * Checks which deals DailyDealDataManager draws for a member and for the bazaar of a kingdom,
 * where it puts them and how many random numbers it uses. Both generators return changes that are
 * applied before the deals are read back, and Describe turns the deals into short texts of id,
 * place and VIP mark. A fixed seed makes the draws repeatable and lets AssertDraws count them with
 * a second generator. The last test looks at a single deal as a reward with a price.
 */
using Ostrevan.Game.Tests.Accounts;
using Ostrevan.Game.Tests.Kingdoms;

namespace Ostrevan.Game.Tests.Data;

[Collection(GameServicesCollection.Name)]
public sealed class DealDrawTests : IDisposable
{
    /// <summary>
    /// The rows differ in the point under test: 1000 alone has a VIP slot, 1002 overlaps the others
    /// only at level 19, and 1004 has weight 0 and is the only one paid in coins.
    /// </summary>
    readonly OwnTable<DailyDealData> table = new(new DailyDealDataManager(), """
        [
          { "Id": 1000, "Reward": "Gem", "Amount": 1, "CurrencyType": "Crown", "CurrencyCost": 9, "Weighting": 1,
            "MinLevel": 10, "MaxLevel": 20, "NormalSlot": true, "VIPSlot": true, "IsDailyDeal": true },
          { "Id": 1001, "Reward": "Ore", "Amount": 2, "CurrencyType": "Gem", "CurrencyCost": 8, "Weighting": 3,
            "MinLevel": 10, "MaxLevel": 20, "NormalSlot": true, "IsDailyDeal": true },
          { "Id": 1002, "Reward": "Armor3", "Type": "Gear", "CurrencyType": "Gem", "CurrencyCost": 7, "Weighting": 1,
            "MinLevel": 19, "MaxLevel": 30, "NormalSlot": true, "IsDailyDeal": true },
          { "Id": 1003, "Reward": "Food", "Amount": 4, "CurrencyType": "Honor", "CurrencyCost": 6, "Weighting": 1,
            "MaxLevel": 99, "NormalSlot": true, "IsBazaarDeal": true },
          { "Id": 1004, "Reward": "Food", "Amount": 5, "CurrencyType": "Coin", "CurrencyCost": 5, "Weighting": 0,
            "MaxLevel": 50, "NormalSlot": true, "IsBazaarDeal": true }
        ]
        """);

    readonly RNGoddess rng = Seeded();

    /// <summary>
    /// The field and AssertDraws must start from the same seed, or their numbers could not be
    /// compared.
    /// </summary>
    static RNGoddess Seeded()
    {
        var rng = new RNGoddess(RNGoddess.Algorithm.MersenneTwister, false);
        rng.seed(12345);
        return rng;
    }

    public void Dispose() => table.Dispose();

    static IEnumerable<string> Describe(IEnumerable<DailyDealResource> deals) =>
        deals.Select(deal => $"{deal.DealId} {deal.DealIndex}{(deal.IsVIPDeal ? " VIP" : "")}");

    /// <summary>
    /// Steps a fresh generator count times and compares the number that follows. This holds only if
    /// rng was used for nothing but the draws in question, and it uses up one number of rng itself,
    /// so it can be called just once in a test.
    /// </summary>
    void AssertDraws(int count)
    {
        var other = Seeded();
        for (var i = 0; i < count; i++) other.rand();
        Assert.Equal(other.rand(), rng.rand());
    }

    /// <summary>By price in their slots; what fills a normal slot is not offered to VIPs again.</summary>
    [Theory]
    [InlineData(9)]
    [InlineData(10, "1001 0", "1000 1")]
    [InlineData(19, "1002 0", "1001 1", "1000 2")]
    [InlineData(20, "1002 0")]
    public void DealsSuitTheLevel(int level, params string[] deals)
    {
        // Flags, refresh count and an old deal are set beforehand, to show that a draw clears the
        // purchases and removes deals even if it finds no new ones, as at level 9.
        Member member = new TestAccount
        {
            { "HighestHeroLevel", level }, { "DailyDealPurchasedFlags", 3 }, { "DailyDealRefreshCount", 4 },
            new TestResource("DailyDeal", 1),
        };
        member.Apply([.. DailyDealDataManager.GeneratePlayerDeals(member, rng, false)]);
        // MinLevel is included and MaxLevel is not: at 20 the deals for 10 to 20 are gone and only
        // 1002 is left. A deal is not drawn twice, so there may be fewer deals than slots.
        Assert.Equal(deals, Describe(member.DailyDeals));
        Assert.Equal((0, 5), (member.RootResource.GetInt(ResourceCache.TypeHash["DailyDealPurchasedFlags"]),
            member.RootResource.GetInt(ResourceCache.TypeHash["DailyDealRefreshCount"])));
        // A slot that stays empty uses a number too, so the count is the same for all four levels.
        AssertDraws(GameVariables.Inst.DailyDealCount + GameVariables.Inst.VIPDailyDealCount);

        // With true as the last argument the refresh count starts again at 0 instead of going up
        // by one.
        member.Apply([.. DailyDealDataManager.GeneratePlayerDeals(member, rng, true)]);
        Assert.Equal(0, member.RootResource.GetInt(ResourceCache.TypeHash["DailyDealRefreshCount"]));
    }

    /// <summary>
    /// At level 10 the normal slot chooses between 1000 with weight 1 and 1001 with weight 3. If
    /// 1000 wins, a quarter of the time, nothing is left for the VIP slot; otherwise 1000 goes
    /// there. That makes about 250 of 1000 rounds, with room for chance on both sides.
    /// </summary>
    [Fact]
    public void HeavierDealsComeMoreOften()
    {
        using var one = new OwnVariables("""{ "DailyDealCount": 1, "VIPDailyDealCount": 1 }""");
        Member member = new TestAccount { { "HighestHeroLevel", 10 } };
        var counts = new Dictionary<string, int>();
        for (var i = 0; i < 1000; i++)
        {
            member.Apply([.. DailyDealDataManager.GeneratePlayerDeals(member, rng, true)]);
            var deals = string.Join(", ", Describe(member.DailyDeals));
            counts[deals] = counts.GetValueOrDefault(deals) + 1;
        }
        Assert.Equal(["1000 0", "1001 0, 1000 0 VIP"], counts.Keys.Order());
        Assert.InRange(counts["1000 0"], 200, 300);
    }

    /// <summary>
    /// The fixed resource id lets a test see whether an old deal was kept and rewritten or replaced
    /// by a new one.
    /// </summary>
    static ResourceChange Old(long resourceId, int index, bool isVip)
    {
        var deal = DataManager<DailyDealData>.Get(1000)!;
        var add = (ChangeObjectAdd)DailyDealResource.CreateResource(deal, index, isVip, null);
        add.ResourceId = resourceId;
        return add;
    }

    /// <summary>
    /// Resource 5 at place 1 is reused for the new deal there, while the VIP deal and the one at
    /// place 4 find no successor and go. Deal 1004 has weight 0, so it gets in only because a deal
    /// for coins is forced into the first place.
    /// </summary>
    [Fact]
    public void ABazaarKeepsItsPlaces()
    {
        var kingdom = Trees.Kingdom(Old(5, 1, false), Old(6, 1, true), Old(7, 4, false));

        var changes = DailyDealDataManager.GenerateKingdomDeals(kingdom, 0, rng, 0, forceGoldDeal: true);
        kingdom.ApplyChangeSet(Trees.Set([.. changes]));

        Assert.Equal(["1004 0", "1003 1"], Describe(kingdom.BazaarDeals));
        Assert.Equal(5, kingdom.BazaarDeals[1].ResourceId);
        Assert.Equal(1, kingdom.KingdomResource.GetInt(ResourceCache.TypeHash["BazaarStockAmount"]));
        AssertDraws(GameVariables.Inst.KingdomBazaarDealCount + GameVariables.Inst.KingdomBazaarVIPDealCount);
    }

    [Fact]
    public void WithoutADealForCoinsTheFirstPlaceStaysEmpty()
    {
        // Level 60 is above the MaxLevel of 50 of the only deal for coins. Deal 1003 still fits,
        // but does not move up to place 0.
        using var rich = new OwnVariables("""{ "KingdomLevelEquivalentPerTier": [60] }""");
        var kingdom = Trees.Kingdom();
        var changes = DailyDealDataManager.GenerateKingdomDeals(kingdom, 0, rng, 0, forceGoldDeal: true);
        kingdom.ApplyChangeSet(Trees.Set([.. changes]));
        Assert.Equal(["1003 1"], Describe(kingdom.BazaarDeals));
    }

    [Fact]
    public void ADealIsARewardAndAPrice()
    {
        var gear = DataManager<DailyDealData>.Get(1002)!;
        var ore = DataManager<DailyDealData>.Get(1001)!;
        Assert.Equal("Armor3", Assert.IsType<ChangeObjectAdd>(gear.GetResourceChanges()[0]).ResourceType);
        // Armor3 gives both the category and the rarity 3; a reward that is no gear, such as Ore,
        // has rarity -1.
        Assert.Equal((GearCategory.Armor, 3, -1),
            (gear.GetGearCategory(), gear.GetCollectableRarity(), ore.GetCollectableRarity()));
        // The reward comes first and the price follows as a negative amount: 2 ore for 8 gems.
        Assert.Equal([2, -8], ore.GetResourceChanges().Cast<ChangeIntField>().Select(change => change.Value));
        // The highest sort value puts such a currency behind the others.
        Assert.Equal(int.MaxValue, new DailyDealData { CurrencyType = "Shard0" }.GetCurrencySortValue());
    }
}
