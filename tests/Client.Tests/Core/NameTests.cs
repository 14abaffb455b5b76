using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Core;

public sealed class NameTests(ServerContentFixture fixture) : IDisposable
{
    readonly TextBench bench = new TextBench().Load();
    readonly Member member = SampleAccounts.CreateMember(fixture.Content);

    public void Dispose() => bench.Dispose();

    [Fact]
    public void KindsHaveNames()
    {
        Assert.Equal(["Fire", "Fire", "Plain", "Epic", "Two-bladed sword", "Hard"],
            [ElementType.Fire.Localize(), ElementType.Fire.Localize(header: true), ElementType.None.Localize(isAbility: true),
                RarityType.Epic.Localize(), WeaponType.TwoBladedSword.Localize(), BattleChallengeDifficulty.Hard.Localize()]);
        Assert.Matches("^<color=#[0-9A-F]{6}>MYTHIC</color>$", TextUtility.GetColouredRarityName(RarityType.Mythic, inCapsLock: true));
    }

    [Fact]
    public void AllThatAPurseHoldsHasANameAndADescription()
    {
        int[] marks = [.. Enumerable.Range(0, 5).Select(at => ResourceCache.TypeHash[$"Mark{at}"])];
        var missing =
            from hash in ResourceCache.CurrencyHashes.Concat(marks).Concat(ResourceCache.EventMedalHashes)
                .Concat(ResourceCache.LiveEventResourceHashes)
            from key in new[] { LocalizationCodesUtility.GetResourceName(hash),
                LocalizationCodesUtility.GetResourceName(hash, plural: true), LocalizationCodesUtility.GetResourceDescription(hash) }
            where !GameServices.Texts.EntryExists(key)
            select key;
        Assert.True(!missing.Any(), string.Join(' ', missing.Distinct()));
    }

    [Fact]
    public void AnItemTellsWhatItDoesOrWhenItWill()
    {
        var texts = bench.Texts;
        var item = new ItemDataProgress { AbilityLuaAddress = "TestBite", ItemElement = 2, CurrentRarity = 3 };
        texts.AddOrUpdateEntry("[TESTBITE_NAME]", "Bite");
        texts.AddOrUpdateEntry("[TESTBITE_DESC_03]", "<NAME> bites: <ELEMENT>");
        Assert.Equal("[TESTBITE_NAME]", item.GetAbilityName());
        texts.AddOrUpdateEntry("[TESTBITE_NAME_02]", "Hot Bite");
        Assert.Equal("[TESTBITE_NAME_02]", item.GetAbilityName());
        Assert.Equal("Hot Bite bites: <color=#E4463A>Fire</color>", item.GetAbilityOrFlavour());
        Assert.Equal("[NO_ABILITY]", ((ItemDataProgress?)null).GetAbilityName());
    }

    [Fact]
    public void MailShowsItsValuesAndHidesBlockedNames()
    {
        Apply(MailResource.CreateWithArray(0, "%1 for you", "[COIN_NAME]", "%1 and %2", ["1200", "[COIN_NAME]"], "", 100));
        Apply(MailResource.Create("Title", "Hello %1", 100, null, sender: "9|Ann||2", bodyValues: "9|Iron Lamp|[SAFE]"));
        Apply(MailResource.Create("Title", "All %1", 100, null, bodyValues: "1200"));
        var first = member.Mails[^3];
        var second = member.Mails[^2];
        Assert.Equal(["Coin for you", "1,200 and Coin", "From nobody in particular"],
            [first.LocalizeTitle(), first.LocalizeBody(member), first.LocalizeSender(member)]);
        Assert.Equal(["Hello Iron Lamp", "From Ann"], [second.LocalizeBody(member), second.LocalizeSender(member)]);
        Assert.Equal("All 1,200", member.Mails[^1].LocalizeBody(member));
    }

    /// <summary>Some tourneys have a colon in their own name.</summary>
    [Fact]
    public void ALetterOfATourneyHasOneColonAtMost() =>
        Assert.Equal("House Rules: Cold Cuts · left on the table", "[MAIL_TOURNEY_TITLE]".Localize("[TOURNEY_COLD_CUTS]".Localize()));

    [Theory]
    [InlineData(false, "Winifred Oak made Old Pim Lord of Spoons.")]
    [InlineData(true, "Winifred Oak made Old Pim Carver.")]
    public void ALogNamesRanksAsTheKingdomDoes(bool isAuthorBlocked, string expected)
    {
        const int author = 77;
        var kingdom = SampleAccounts.CreateKingdom(fixture.Content);
        kingdom.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeStringSet("KingdomRankName1_0", "Lord of Spoons"),
            new ChangeLongSet("LastEditedKingdomRankName1_0MemberId", author)));
        if (isAuthorBlocked) Apply(BlockedMemberResource.Create(author, "Ann", 1));
        var promotion = kingdom.ActivityLog.Find(entry => entry.ActivityType == KingdomActivityType.Promote)!;
        Assert.Equal(expected, LocalizationUtility.GetLocalisedActivityLogMessage(promotion, member, kingdom));
    }

    [Theory]
    [InlineData("9|Ann||2", "Ann is now Steward.")]
    [InlineData("8|Ann||2", "Ann moved Ann down to Steward.")]
    public void ALogNamesWhoeverMovesThemselvesOnce(string whom, string expected)
    {
        var kingdom = SampleAccounts.CreateKingdom(fixture.Content);
        kingdom.ApplyChangeSet(ChangeSet.Of(0, KingdomActivityResource.Create(
            1, KingdomActivityType.Demote, ["9|Ann||2", whom, "[KINGDOM_RANK_MALE_02]"])));
        var demotion = kingdom.ActivityLog.Find(entry => entry.ActivityType == KingdomActivityType.Demote)!;
        Assert.Equal(expected, LocalizationUtility.GetLocalisedActivityLogMessage(demotion, member, kingdom));
    }

    [Fact]
    public void AnOfferUsesTheClosestTextThatThereIs()
    {
        var offer = member.Offers[0];
        Assert.Equal("A present", offer.LocalizeTitle(member, hasCost: false));
        bench.Texts.AddOrUpdateEntry($"[FLASH_OFFER_{offer.LocalizationCode}_TITLE]", "Of its kind");
        Assert.Equal("Of its kind", offer.LocalizeTitle(member));
        bench.Texts.AddOrUpdateEntry($"[FLASH_OFFER_{offer.OfferId}_TITLE]", "Its own");
        Assert.Equal("Its own", offer.LocalizeTitle(member));
    }

    [Theory]
    [InlineData("Rune_Fire_03", "", "Runes lie here: Mill")]
    [InlineData("Shard_02", "Rune", "Runes lie here: Mill")]
    [InlineData("Shard_02", "", "[MATERIAL_FINDER_LOCATION_CAVE_SHARD_DESC]")]
    public void APlaceIsDescribedForTheClosestKindOfMaterial(string material, string otherwise, string expected)
    {
        bench.Texts.AddOrUpdateEntry("[MATERIAL_FINDER_LOCATION_CAVE_RUNE_DESC]", "Runes lie here: <DUNGEON_NAME>");
        bench.Texts.AddOrUpdateEntry("[QUEST_7_DUNGEON_NAME]", "Mill");
        var finder = new MaterialFinderData(["Cave"], [""], null, 7L);
        Assert.Equal(expected, finder.LocalizeDescription(material, 0, otherwise));
        Assert.Throws<ArgumentOutOfRangeException>(() => finder.LocalizeDescription(material, 1));
    }

    void Apply(ResourceChange change)
    {
        var changes = new ChangeSet(1000);
        changes.AddChanges([change]);
        member.ApplyChangeSet(changes);
    }
}
