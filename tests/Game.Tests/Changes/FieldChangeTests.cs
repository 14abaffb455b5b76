/*
 * Exercises the basic changes to a single int, long or string field and to flags packed into int
 * fields. Most cases read a change from its text, apply it to a bare record, and compare the
 * stored value with the From and Applied that the change keeps. HoldsFor and ApplyTo are separate
 * steps: the first tells whether a price can be paid, while the second carries it out even into
 * the negative. CappedRecord supplies a limit for the tests of capped additions.
 */
using static Ostrevan.Game.Tests.Changes.ChangeHelpers;

namespace Ostrevan.Game.Tests.Changes;

public class FieldChangeTests
{
    /// <summary>
    /// Adding 1 to int.MaxValue wraps to int.MinValue, and adding 0 is allowed. A removal may go
    /// below zero: 30 - 50 = -20. ChangeIntSetIfGreater writes -7 when the field is missing, so it
    /// does not compare with an assumed 0. Flags combine by bits: 3 with 6 gives 7, and 7 without 4
    /// gives 3.
    /// </summary>
    [Theory]
    [InlineData("{ChangeIntAdd,'Coin',100}", null, 100)]
    [InlineData("{ChangeIntAdd,'Coin',0}", 5, 5)]
    [InlineData("{ChangeIntAdd,'Coin',1}", int.MaxValue, int.MinValue)]
    [InlineData("{ChangeIntRemove,'Coin',-50}", 30, -20)]
    [InlineData("{ChangeIntRemove,'Coin',-50}", null, -50)]
    [InlineData("{ChangeIntSet,'Coin',7}", 5, 7)]
    [InlineData("{ChangeIntSet,'Coin',7}", null, 7)]
    [InlineData("{ChangeIntSetIfGreater,'Coin',3}", 5, 5)]
    [InlineData("{ChangeIntSetIfGreater,'Coin',7}", 5, 7)]
    [InlineData("{ChangeIntSetIfGreater,'Coin',-7}", null, -7)]
    [InlineData("{ChangeIntFlagAdd,'Coin',6}", 3, 7)]
    [InlineData("{ChangeIntFlagAdd,'Coin',6}", null, 6)]
    [InlineData("{ChangeIntFlagRemove,'Coin',4}", 7, 3)]
    [InlineData("{ChangeIntFlagRemove,'Coin',4}", null, 0)]
    public void AnIntFieldChanges(string text, int? before, int after)
    {
        var root = Record("Root");
        // A null start means that the field does not exist, which is not the same as a field
        // holding 0.
        if (before is { } value) root.CreateIntField(NameHash.Coin, value);

        var change = (ChangeIntField)Read(text).ApplyTo(root);

        // Exactly one field is expected even where nothing is gained: removing a flag from a
        // missing field still creates it, with 0.
        Assert.Equal(after, Assert.Single(root.IntFields).Value);
        Assert.Equal(before ?? 0, change.From);
        Assert.True(change.Applied);
    }

    /// <summary>
    /// The first amount is larger than an int can hold, so a cast to int anywhere on the way would
    /// show.
    /// </summary>
    [Theory]
    [InlineData("{ChangeLongAdd,'Experience',5000000000}", null, 5_000_000_000)]
    [InlineData("{ChangeLongAdd,'Experience',1}", 4L, 5)]
    [InlineData("{ChangeLongSet,'Experience',-7}", 4L, -7)]
    public void ALongFieldChanges(string text, long? before, long after)
    {
        var hero = Record("Hero");
        if (before is { } value) hero.CreateLongField(NameHash.Experience, value);

        var change = (ChangeLongField)Read(text).ApplyTo(hero);

        Assert.Equal(after, Assert.Single(hero.LongFields).Value);
        Assert.Equal(before ?? 0, change.From);
    }

    [Fact]
    public void ALongAmountIsTakenAway()
    {
        var hero = Record("Hero");
        var price = new ChangeLongRemove("Experience", -5);
        // The hero has no experience, so the price does not hold, yet ApplyTo goes through and
        // leaves -5. Whoever applies a price has to ask HoldsFor first.
        Assert.False(price.HoldsFor(hero));
        price.ApplyTo(hero);
        Assert.Equal(-5, hero.GetLong(NameHash.Experience));
    }

    [Fact]
    public void AStringFieldIsSet()
    {
        var kingdom = Record("Kingdom");
        // A missing string counts as empty, not null, in From.
        Assert.Equal("", new ChangeStringSet("Name", "Ann").ApplyTo(kingdom).From);
        Assert.Equal("Ann", new ChangeStringSet("Name", "Bo").ApplyTo(kingdom).From);
        Assert.Equal("Bo", Assert.Single(kingdom.StringFields).Value);
    }

    /// <summary>
    /// Zero is refused for a long addition, though the int one accepts it. Which fields may be set
    /// depends on the record: Experience is refused on this Root but can be set on a Hero.
    /// </summary>
    [Theory]
    [InlineData("{ChangeIntAdd,'Coin',-1}", "trying to add a non-positive value!")]
    [InlineData("{ChangeIntRemove,'Coin',50}", "Value (50) must be less than zero")]
    [InlineData("{ChangeIntRemove,'Coin',0}", "Value (0) must be less than zero")]
    [InlineData("{ChangeLongAdd,'Experience',0}", "trying to add a non-positive value!")]
    [InlineData("{ChangeIntSet,'Level',1}", "disallowed int field Level")]
    [InlineData("{ChangeLongSet,'Experience',1}", "disallowed long field Experience")]
    [InlineData("{ChangeStringSet,'AbilityLuaAddress','x'}", "disallowed string field AbilityLuaAddress")]
    public void AnImpossibleChangeTouchesNothing(string text, string message)
    {
        var root = Record("Root");
        var change = Read(text);

        Assert.Equal(message, Assert.Throws<InvalidOperationException>(() => change.ApplyTo(root)).Message);

        Assert.False(change.Applied);
        // Throwing is not enough: the checks must come before the field is created, or a refused
        // change would leave an empty one behind.
        Assert.Equal(0, root.NumField);
    }

    /// <summary>
    /// The record holds 30 coins, so a price of 30 can just be paid and one of 31 cannot.
    /// </summary>
    [Theory]
    [InlineData(-30, true)]
    [InlineData(-31, false)]
    public void APriceNeedsTheAmount(int price, bool holds)
    {
        var root = Record("Root");
        root.CreateIntField(NameHash.Coin, 30);
        Assert.Equal(holds, new ChangeIntRemove("Coin", price).HoldsFor(root));
        // A condition in Then must hold too. The coins are 30 before the price and 0 or -1 after
        // it, so the check for 1 fails in both rows, even where the price could be paid.
        Assert.False(new ChangeIntRemove("Coin", price) { Then = [new CheckIntEq("Coin", 1)] }.HoldsFor(root));
    }

    [Theory]
    [InlineData(3, "FluxEpic", true)]
    [InlineData(3, "FluxRare", false)]
    [InlineData(5, "FluxEpic", false)]
    public void FluxMustFitTheRarity(int rarity, string flux, bool holds)
    {
        var root = Record("Root");
        var price = new ChangeIntRemoveFlux
        {
            Hash = ResourceCache.TypeHash[flux], Value = -1, TargetCollectableCurrentRarityIndex = rarity,
        };
        // Without any flux the price fails whatever the rarity; adding exactly the one that is
        // needed leaves the rarity to decide.
        Assert.False(price.HoldsFor(root));
        root.CreateIntField(price.Hash, 1);
        Assert.Equal(holds, price.HoldsFor(root));
    }

    /// <summary>
    /// The cap is 1000. Holding 900, only 100 of the 500 fit; holding 1200, nothing is added, but
    /// nothing is taken away either. Without the cap argument all 500 go in.
    /// </summary>
    [Theory]
    [InlineData(900, 500, true, 100)]
    [InlineData(1200, 500, true, 0)]
    [InlineData(900, 500, false, 500)]
    public void AnAdditionStopsAtTheCap(int held, int offered, bool cap, int added)
    {
        var bank = new CappedRecord(1000);
        bank.CreateIntField(NameHash.Coin, held);

        var change = new ChangeIntAdd("Coin", offered).ApplyTo(bank, cap: cap);

        // The change's Value is lowered to what was really added, so it matches the record.
        Assert.Equal((added, held + added), (change.Value, bank.GetInt(NameHash.Coin)));
    }

    [Fact]
    public void OnlyCapTypesOfCappedRecordsAreCapped()
    {
        var bank = new CappedRecord(3);
        // The cap of 3 is below the 5 added, so a cap would show if it applied to this token.
        Assert.Equal(5, new ChangeIntAdd("BountyToken", 5).ApplyTo(bank, cap: true).Value);
        // This wraps the same resource in a type that is not an ICappedResourceParent, so asking
        // for the cap has no effect.
        var plain = new WrappedResource { Resource = bank.Resource };
        Assert.Equal(5, new ChangeIntAdd("Coin", 5).ApplyTo(plain, cap: true).Value);
    }

    [Fact]
    public void ADebtBelowAnUnlimitedCapTakesNothing()
    {
        // From -1 up to this cap is one more than an int can hold; the expected outcome for such
        // room is an addition of 0.
        var bank = new CappedRecord(int.MaxValue);
        bank.CreateIntField(ResourceCache.TypeHash["Gem"], -1);
        Assert.Equal(0, new ChangeIntAdd("Gem", 5).ApplyTo(bank, cap: true).Value);
    }

    /// <summary>
    /// Each word holds 32 flags: flag 37 is 32 + 5, so it is bit 5 of word 1, with mask 32. Flag 31
    /// is the top bit of word 0, which makes the int negative.
    /// </summary>
    [Theory]
    [InlineData(37, "CollectedFlags1", 32)]
    [InlineData(31, "CollectedFlags0", int.MinValue)]
    public void AFlagLiesInItsWord(int flag, string word, int mask)
    {
        var pass = Record("BattlePass");
        var add = new ChangeBitArrayFlagAdd("CollectedFlags", flag).ApplyTo(pass);
        Assert.Equal((word, "CollectedFlags", mask), (add.ResourceType, add.ResourceTypeNoIndex, pass.GetInt(word)));

        new ChangeBitArrayFlagRemove("CollectedFlags", flag).ApplyTo(pass);
        Assert.Equal(0, pass.GetInt(word));
    }

    /// <summary>
    /// Flag 3 is 1 &lt;&lt; 3 = 8. Setting a flag that is already set leaves 7, and clearing flag 0
    /// in 7 leaves 6. Clearing a flag in a missing field creates it with 0.
    /// </summary>
    [Theory]
    [InlineData("{ChangeBitArrayFlagAdd,'AccountFlags',3}", null, 8)]
    [InlineData("{ChangeBitArrayFlagAdd,'AccountFlags',0}", 7, 7)]
    [InlineData("{ChangeBitArrayFlagRemove,'AccountFlags',3}", null, 0)]
    [InlineData("{ChangeBitArrayFlagRemove,'AccountFlags',0}", 7, 6)]
    public void AFlagChangesNoOther(string text, int? before, int after)
    {
        var root = Record("Root");
        // The change names the flags without a word number, while the stored field carries it.
        if (before is { } value) root.CreateIntField(ResourceCache.TypeHash["AccountFlags0"], value);
        Read(text).ApplyTo(root);
        Assert.Equal(after, Assert.Single(root.IntFields).Value);
    }

    sealed class CappedRecord : WrappedResource, ICappedResourceParent
    {
        readonly int cap;

        public CappedRecord(int cap)
        {
            this.cap = cap;
            Resource = new Resource(ResourceCache.TypeHash["Root"]);
        }

        /// <summary>
        /// The same cap is given for all types, so a resource that escapes it does so because of
        /// the change, not this record.
        /// </summary>
        public int GetResourceCap(ResourceCapType capType) => cap;
    }
}
