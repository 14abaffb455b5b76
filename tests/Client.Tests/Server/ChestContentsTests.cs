using Ostrevan.Client.Tests.Core;
using Ostrevan.Game.Tests.Content;
using Ostrevan.Server;
using Ostrevan.Server.Collectables;
using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Server;

public sealed class ChestContentsTests(ServerContentFixture fixture)
{
    const int Chests = 40, FirstGlyphLevel = 30;

    static readonly string[] kinds = ["Coin", "Shard", "Scroll", "Rune", "Relic", "Crystal", "Glyph"];

    readonly RNGoddess random = new(RNGoddess.Algorithm.Platform, reseed: false);

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(2, 2)]
    [InlineData(3, 2)]
    [InlineData(4, 2)]
    public void TheCardNamesWhatIsInTheChest(int tier, int finds)
    {
        using var bench = new TextBench().Load();
        var card = $"[CHEST_CONTENTS_{tier:00}]".Localize();
        var found = Open(tier, FirstGlyphLevel);
        Assert.Equal(finds * Chests, found.OfType<ChangeCollectableObjectAdd>().Count());
        Assert.Equal(
            kinds.Where(kind => found.Exists(gain => gain.ResourceType.StartsWith(kind, StringComparison.Ordinal))),
            kinds.Where(kind => card.Contains(kind, StringComparison.OrdinalIgnoreCase)));
        // Any kind of them can be drawn.
        Assert.DoesNotMatch("(armour|weapon|spell|jewel|minion) shards", card);
    }

    [Theory]
    [InlineData("[CHEST_CONTENTS_01]", 1)]
    [InlineData("[CHEST_CONTENTS_02]", 2)]
    [InlineData("[FLASH_OFFER_SHOP_FLASH_GEESE_DESCRIPTION]", 2)]
    [InlineData("[CHEST_CONTENTS_03]", 3)]
    [InlineData("[CHEST_CONTENTS_04]", 4)]
    public void WhatATextPromisesOneOfNeverComesInTwos(string text, int tier)
    {
        using var bench = new TextBench().Load();
        var promised = text.Localize();
        var several = Open(tier, FirstGlyphLevel).OfType<ChangeIntAdd>().Where(gain => gain.Value > 1).ToArray();
        Assert.DoesNotContain(
            kinds.Where(kind => Array.Exists(several, gain => gain.ResourceType.StartsWith(kind, StringComparison.Ordinal))),
            kind => promised.Contains($" a {kind}", StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>The shop opens it for whoever has paid, and tells on a press what it is.</summary>
    [Fact]
    public void NobodyLooksForAKeyToABoxThatIsOpenedAtOnce()
    {
        using var bench = new TextBench().Load();
        var box = new Recipes(fixture.Content).ChangesOf("shop_dip").OfType<ChangeWeightedRandom>().Single();
        Assert.DoesNotContain("key", LocalizationCodesUtility.GetResourceDescription(box.GetResourceHash()).Localize());
    }

    [Fact]
    public void CrystalsAreNotPromisedToBeOfOneFollower()
    {
        using var bench = new TextBench().Load();
        var crystals = Open(Constants.MaxChestTier - 1, FirstGlyphLevel).OfType<ChangeIntAddFollowerCrystal>().ToArray();
        Assert.Contains(crystals, drawn => drawn.Then!.OfType<ChangeIntAdd>().DistinctBy(crystal => crystal.Hash).Count() > 1);
        Assert.DoesNotContain("a follower's", $"[CHEST_CONTENTS_{Constants.MaxChestTier - 1:00}]".Localize());
    }

    [Theory]
    [InlineData("[CHEST_CONTENTS_04]")]
    [InlineData("[MATERIAL_FINDER_LOCATION_CHEST_GLYPH_DESC]")]
    public void GlyphsComeAtTheLevelThatTheTextsName(string text)
    {
        using var bench = new TextBench().Load();
        Assert.Contains($"level {FirstGlyphLevel}", text.Localize(), StringComparison.OrdinalIgnoreCase);
        Assert.DoesNotContain(
            Open(Constants.MaxChestTier - 1, FirstGlyphLevel - 1), gain => gain.ResourceType.StartsWith("Glyph", StringComparison.Ordinal));
    }

    [Fact]
    public void WhoLooksForAMaterialReadsWhichChestsHoldIt()
    {
        using var bench = new TextBench().Load();
        var recipes = new Recipes(fixture.Content);
        var tiers = Enumerable.Range(0, Constants.MaxChestTier).Select(tier => (
            Name: $"[CHESTREGULAR_{tier:00}_NAME]".Localize().Split(' ')[0],
            Contents: recipes.ChangesOf($"genericchest_{tier}").SelectMany(Materials.FindIn).ToArray())).ToArray();
        foreach (var kind in new[] { "Scroll", "Rune", "Glyph", "Relic0", "Relic1", "Relic2" })
        {
            Assert.True(GameVariables.Inst.MaterialFinder.TryGetMaterialFinderData(kind, out var places, out _));
            var text = places.LocalizeDescription(kind, Array.IndexOf(places.Locations, "Chest"));
            Assert.Equal(
                tiers.Where(tier => Array.Exists(tier.Contents, material => material.StartsWith(kind, StringComparison.Ordinal)))
                    .Select(tier => tier.Name),
                tiers.Select(tier => tier.Name).Where(name => text.Contains(name, StringComparison.OrdinalIgnoreCase)));
        }
    }

    [Theory]
    [InlineData(1, 1, 1)]
    [InlineData(50, 5, 25)]
    public void FindsHaveComeAsFarAsTheChest(int level, int least, int most)
    {
        var levels = Open(tier: 3, level).OfType<ChangeCollectableObjectAdd>().Where(find => find.Rarity <= (int)RarityType.Rare)
            .Select(find => find.Level).ToArray();
        Assert.Equal((least, most), (levels.Min(), levels.Max()));
    }

    /// <summary>All that is in some chests of a kind.</summary>
    List<NamedChange> Open(int tier, int level)
    {
        var recipes = new Recipes(fixture.Content);
        List<NamedChange> found = [];
        for (var i = 0; i < Chests; i++)
        {
            var member = SampleAccounts.CreateMember(fixture.Content);
            ResourceChange[] contents =
                [.. new ChestContents(member, random, tier, level).Open(recipes.ChangesOf($"genericchest_{tier}"))];
            member.ApplyChangeSet(ChangeSet.Of(member.GetDate(), contents), random);
            found.AddRange(contents.Select(Unwrap).OfType<NamedChange>());
        }
        return found;
    }

    static ResourceChange Unwrap(ResourceChange change) =>
        change is ChangeApplySelected { ChosenChange: { } chosen } ? Unwrap(chosen) : change;
}
