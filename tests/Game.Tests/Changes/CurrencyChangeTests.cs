/*
 * Exercises additions that do more than raise one number: experience that spills from a hero into
 * the citadel, follower crystals shared out at random, energy tokens, season currency and weekly
 * totals. Each test builds a small account, season or kingdom, and most then apply a change with
 * ApplyTo. What happened is read from two places: the stored fields, and the change itself, which
 * keeps the split or season it settled on. A change that already carries such a result gives it as
 * it stands.
 */
using Ostrevan.Game.Tests.Accounts;
using static Ostrevan.Game.Tests.Changes.ChangeHelpers;

namespace Ostrevan.Game.Tests.Changes;

public class CurrencyChangeTests
{
    /// <summary>
    /// The limit comes from the game's variables, so the rows state the room left below it and do
    /// not depend on its value.
    /// </summary>
    static readonly long MaxExperience = GameVariables.Inst.MaxHeroExperience;

    /// <summary>
    /// Of 250 points, a hero with room for 100 takes 100 and the citadel gets the other 150.
    /// Without a citadel those 150 go nowhere. With room for 900 nothing spills over.
    /// </summary>
    [Theory]
    [InlineData(true, 100, 100, 150)]
    [InlineData(true, 0, 0, 250)]
    [InlineData(true, 900, 250, 0)]
    [InlineData(false, 100, 100, 0)]
    public void ExperienceSpillsOverIntoTheCitadel(bool hasCitadel, long room, long toHero, long toCitadel)
    {
        var account = new TestAccount { new TestResource("Hero") { { "Experience", MaxExperience - room } } };
        if (hasCitadel) account.Add(new TestResource("Citadel") { { "Experience", 7 } });
        Member member = account;
        var hero = member.Heroes[0];

        var reward = new ChangeExperienceAdd(250).ApplyTo(hero, member);

        Assert.Equal(MaxExperience - room + toHero, hero.Experience);
        Assert.Equal(toHero, reward.HeroTo - reward.HeroFrom);
        Assert.Equal(toCitadel, reward.CitadelTo - reward.CitadelFrom);
        if (hasCitadel) Assert.Equal(7 + toCitadel, member.FollowerRetinue[0].Experience);

        // The split is kept, whatever the hero has gained since.
        hero.GetLongField(NameHash.Experience)!.Value = 0;
        // With the hero back at zero, a newly computed split would give the hero all 250, so these
        // numbers can only have been stored.
        Assert.Equal((toHero, toCitadel), reward.GetXPComponents(hero, member));
    }

    [Fact]
    public void MergedRewardsAddTheirSplits()
    {
        Member member = new TestAccount { new TestResource("Hero") { { "Experience", 1000 } } };
        var hero = member.Heroes[0];
        var first = new ChangeExperienceAdd(100).ApplyTo(hero, member);
        // The second reward started from 1100, but the merged one keeps the first start of 1000
        // and adds up the amounts: 100 + 50 = 150.
        first.Merge(new ChangeExperienceAdd(50).ApplyTo(hero, member));
        Assert.Equal((150, (150, 0)), (first.Value, first.GetXPComponents(hero, member)));
        Assert.Equal(1000, first.HeroFrom);
    }

    [Fact]
    public void OnlyHeroesGainExperience()
    {
        Member member = new TestAccount();
        AssertError("Hero does not exist!", () => new ChangeExperienceAdd(5).ApplyTo(member.RootResource, member));
        // The root is not a hero here either, yet the error is about the amount, so the amount is
        // checked first.
        AssertError(
            "trying to add a non-positive value!",
            () => new ChangeExperienceAdd(0).ApplyTo(member.RootResource, member));
    }

    [Fact]
    public void FollowerCrystalsAreDrawnOnce()
    {
        Member member = new TestAccount
        {
            new TestResource("Citadel"), new TestResource("Fae"), new TestResource("Bard"),
        };
        var reward = new ChangeIntAddFollowerCrystal(30);

        reward.ApplyTo(member.RootResource, member, rng: NewGenerator());

        var fae = member.RootResource.GetInt("Crystal_Fae");
        var bard = member.RootResource.GetInt("Crystal_Bard");
        Assert.Equal(30, fae + bard);
        // Together with the sum of 30 this shows that both followers got some; giving the whole
        // pile to one of them would leave 0 or 30 here.
        Assert.InRange(fae, 1, 29);

        // What arrives drawn is given as it is.
        var drawn = Read("{ChangeIntAddFollowerCrystal,'',1,[{ChangeIntAdd,'Crystal_Fae',2}]}");
        // The outer value is 1 and the listed addition is 2. The list decides, and no generator is
        // needed.
        drawn.ApplyTo(member.RootResource, member);
        Assert.Equal(fae + 2, member.RootResource.GetInt("Crystal_Fae"));
    }

    [Fact]
    public void TheCitadelAloneHasNoCrystals()
    {
        // The citadel does not count as a follower that can have crystals.
        Member member = new TestAccount { new TestResource("Citadel") };
        var reward = new ChangeIntAddFollowerCrystal(1);
        AssertError(
            "No follower to give crystals of!",
            () => reward.ApplyTo(member.RootResource, member, rng: NewGenerator()));
        // A list in Then would be given as it is on the next attempt, so a failed draw must not
        // leave one.
        Assert.Null(reward.Then);
    }

    /// <summary>
    /// The token is translated while the text is read, so ResourceType already names the real field
    /// before anything is applied.
    /// </summary>
    [Theory]
    [InlineData("Sun", "Energy")]
    [InlineData("SunMax", "EnergyMax")]
    public void AnEnergyTokenTellsTheField(string token, string field) =>
        Assert.Equal(field, ((ChangeIntAddEnergy)Read($"{{ChangeIntAddEnergy,'{token}',5}}")).ResourceType);

    /// <summary>
    /// An empty season is filled in from the record's FileBase when the change is applied; a given
    /// one stays, even though the record says Winter.
    /// </summary>
    [Theory]
    [InlineData("", "Winter")]
    [InlineData("Summer", "Summer")]
    public void SeasonCurrencyRemembersItsSeason(string given, string kept)
    {
        var season = new TestResource("SeasonProgress") { { "FileBase", "Winter" } }.View;
        Assert.Equal(kept, new ChangeIntAddSeasonCurrency(given, 5).ApplyTo(season).SeasonType);
        Assert.Equal(5, season.GetInt("SeasonCurrency"));
    }

    [Fact]
    public void BazaarPurchasesAreCountedWeekly()
    {
        Member member = new TestAccount();
        // Both purchases fall in the same week, so they must meet in one weekly entry holding 3 +
        // 3 = 6, not make two.
        for (var purchase = 0; purchase < 2; purchase++)
            new ChangeIntAdd("BazaarPurchases", 3).ApplyTo(member.RootResource, member);

        Assert.Equal(6, member.RootResource.GetInt("BazaarPurchases"));
        // The entry is dated by the last weekly reset before Date, not by Date itself.
        var week = Assert.Single(member.WeeklyDatas);
        Assert.Equal((GameVariables.GetLastWeeklyReset(Date), 6), (week.Date, week.BazaarPurchases));
    }

    [Fact]
    public void CrestsOfAKingdomAreCountedWeekly()
    {
        var kingdom = Kingdoms.Trees.Kingdom();
        var crests = new ChangeIntAdd("Crests", 4).ApplyTo(kingdom.KingdomResource, kingdom: kingdom);

        Assert.Equal((4, 4), (kingdom.KingdomResource.GetInt("Crests"), Assert.Single(kingdom.WeeklyDatas).Crests));
        // The log shows the weekly count as a second change, which goes to the week's entry by its
        // date and adds the same 4 crests there.
        Assert.Equal(
            "{ChangeIntAdd,\"Crests\",4(,0)},{ChangeNavigateKingdomWeeklyData,\""
            + $"{kingdom.WeeklyDatas[0].Date}\", [{{ChangeIntAdd,\"Crests\",4(,0)}}](,0)}}",
            crests.Text(forLogs: true));
    }

    static RNGoddess NewGenerator() => new(RNGoddess.Algorithm.MersenneTwister, reseed: false);

    static void AssertError(string message, Action act) =>
        Assert.Equal(message, Assert.Throws<InvalidOperationException>(act).Message);
}
