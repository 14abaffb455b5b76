/*
 * Exercises the changes that pick a spell, minion or item from candidate ids and add it to a
 * member's collection. Small spell, minion and character tables are put in place for each test and
 * disposed of afterwards, so the ids in the rows refer to the entries below. NewAdd reads a change
 * from its text and gives it a level and rarity; ApplyTo then filters the candidates, draws one
 * with the generator from Drawing, and records the result in the change itself. The tests compare
 * the member, the change and the number of draws used.
 */
using Ostrevan.Game.Tests.Accounts;
using static Ostrevan.Game.Tests.Changes.ChangeHelpers;

namespace Ostrevan.Game.Tests.Changes;

/// <summary>
/// Changes are not handed these tables, so they reach them through shared state. xUnit does not run
/// classes of one collection in parallel, which keeps them from seeing each other's tables.
/// </summary>
[Collection(GameServicesCollection.Name)]
public sealed class CollectableChangeTests : IDisposable
{
    /// <summary>
    /// Entries without a ReleaseDate, 200001 and 500000, are there to be passed over. So is 200003,
    /// a Witch spell, because the member's hero counts as a Paladin.
    /// </summary>
    readonly IDisposable[] tables =
    [
        new OwnTable<SpellData>(new SpellDataManager(), """
            [
              { "Id": 200000, "ReleaseDate": 1, "Element": "Fire" },
              { "Id": 200001, "Element": "Fire" },
              { "Id": 200002, "ReleaseDate": 1, "Profession": "Paladin" },
              { "Id": 200003, "ReleaseDate": 1, "Profession": "Witch" }
            ]
            """),
        new OwnTable<MinionData>(new MinionDataManager(), """
            [
              { "Id": 500000, "Element": "Fire" },
              { "Id": 500001, "ReleaseDate": 1, "Element": "Fire" },
              { "Id": 500002, "ReleaseDate": 1, "Element": "Ice" }
            ]
            """),
        new OwnTable<CharacterData>(new CharacterDataManager(), """
            [
              { "Id": 0, "FileBase": "Paladin_Male", "Profession": "Paladin",
                "Progress_SpellIds": { "9": 200003, "5": 200002, "1": 7 } },
              { "Id": 100000 }
            ]
            """),
    ];

    readonly Member member = new TestAccount { new TestResource("Hero") { { "Active", 1 } } };

    /// <summary>
    /// xUnit builds a new instance for each row of a theory and disposes of it afterwards, so the
    /// tables are set up and released once for each case.
    /// </summary>
    public void Dispose()
    {
        foreach (var table in tables) table.Dispose();
    }

    /// <summary>The draw takes the last of those that the player may get.</summary>
    [Theory]
    [InlineData("{ChangeSpellObjectAdd,'',[200001,200002,200003]}", 200002)]
    [InlineData("{ChangeSpellObjectAdd,'',[200000,200002]}", 200002)]
    [InlineData("{ChangeHeroSpellObjectAdd,'',[]}", 200002)]
    [InlineData("{ChangeSpellObjectAddDynamic,'Fire',[]}", 200000)]
    [InlineData("{ChangeSpellObjectAddDynamic,'',[]}", 200002)]
    [InlineData("{ChangeMinionObjectAdd,'',[500001,500000]}", 500001)]
    [InlineData("{ChangeMinionObjectAddDynamic,'Fire',[]}", 500001)]
    [InlineData("{ChangeMinionObjectAddDynamic,'None',[]}", 500002)]
    public void AnAvailableCollectableIsDrawn(string text, int id)
    {
        var add = NewAdd(text, 3, 1);
        // The value 0.98 lies near the top of the range and so selects the last candidate left
        // after filtering. The dynamic spell change without an element can give 200000 or 200002,
        // and gives 200002. The element 'None' does not narrow the minions either, since an Ice
        // one is drawn.
        var rng = Drawing(0.98f);
        // The count is compared before and after, so whatever the generator used up earlier does
        // not matter.
        var seeds = rng.GetSeedCount();

        add.ApplyTo(member.RootResource, member, rng: rng);

        var collectable = Assert.Single(member.Collectables);
        // Exactly one draw is expected, even in the first row, where filtering leaves 200002 as
        // the sole candidate.
        Assert.Equal((id, 3, 1, 1), (
            collectable.CollectableId, collectable.ActualLevel, collectable.RarityIndex, rng.GetSeedCount() - seeds));
        // Applying fills Then with what describes the new object. The order is part of the check,
        // and the id field takes its name from the type, as in SpellId or MinionId. Entries that
        // are not int fields are left out of the comparison.
        Assert.Equal(
            ["CurrentRarity", "Level", add.ResourceType + "Id", "Flags"],
            add.Then!.OfType<ChangeIntField>().Select(set => set.ResourceType));
    }

    [Fact]
    public void ANewMinionIsRested()
    {
        NewAdd("{ChangeMinionObjectAdd,'',[500001]}", 1, 0)
            .ApplyTo(member.RootResource, member, rng: Drawing(0));
        // Index 0 is the hero, so index 1 is the new minion, and the timer is the only resource
        // inside it.
        var timer = Assert.Single(member.RootResource.ResourceFields[1].ResourceFields);
        // Start and end both lie 3600 before Date, so the timer has already run out when the
        // minion arrives.
        Assert.Equal((Date - 3600, Date - 3600), (timer.GetLong("StartDate", 0), timer.GetLong("EndDate", 0)));
    }

    [Fact]
    public void WhatIsDescribedIsNotDrawnAgain()
    {
        // Then already names item 300005, which is not among the candidates. That description wins
        // over the list, and no generator has to be passed.
        var add = new ChangeItemObjectAdd([300000]) { Then = [new ChangeIntSet("ItemId", 300005)] };
        add.ApplyTo(member.RootResource, member);
        Assert.Equal(300005, Assert.Single(member.Collectables).CollectableId);
    }

    /// <summary>
    /// The level's own range is checked first, then the rarity, then the two together: level 6 is
    /// valid but too high for rarity 0. Kinds differ in the message: 51 is an invalid level for a
    /// spell, while for an item it is too high for its rarity. Minion errors speak of items. Where
    /// no candidate is left, the ids are unreleased or belong to another profession.
    /// </summary>
    [Theory]
    [InlineData("{ChangeSpellObjectAdd,'',[200000]}", 0, 0, "Invalid level when attempting to create spell: 0")]
    [InlineData("{ChangeSpellObjectAdd,'',[200000]}", 51, 5, "Invalid level when attempting to create spell: 51")]
    [InlineData("{ChangeSpellObjectAdd,'',[200000]}", 1, -1, "Invalid rarity when attempting to create spell: -1")]
    [InlineData("{ChangeSpellObjectAdd,'',[200000]}", 6, 0, "Level is too high for given rarity: 0")]
    [InlineData("{ChangeSpellObjectAdd,'',[200001,200003]}", 1, 0, "No available spells to create")]
    [InlineData("{ChangeMinionObjectAdd,'',[500000]}", 0, 0, "Invalid level when attempting to create item: 0")]
    [InlineData("{ChangeMinionObjectAdd,'',[500000]}", 1, 0, "No available items to create")]
    [InlineData("{ChangeItemObjectAdd,'',[300000]}", -1, 0, "Invalid level when attempting to create item: -1")]
    [InlineData("{ChangeItemObjectAdd,'',[300000]}", 51, 5, "Level is too high for given rarity: 5")]
    [InlineData("{ChangeItemObjectAdd,'',[300000]}", 1, 9, "Level is too high for given rarity: 9")]
    public void AnImpossibleCollectableIsNotDrawn(string text, int level, int rarity, string message)
    {
        var rng = Drawing(0);
        var seeds = rng.GetSeedCount();
        AssertError(message, () => NewAdd(text, level, rarity).ApplyTo(member.RootResource, member, rng: rng));
        // The refusal comes before the draw, so a failed change neither advances the generator nor
        // leaves a collectable behind.
        Assert.Equal((0, 0), (rng.GetSeedCount() - seeds, member.Collectables.Count));
    }

    [Fact]
    public void RestrictionsCanBeIgnored()
    {
        // Two separate rules are lifted here: IgnoreRestrictions lets a Paladin get a Witch spell,
        // and IgnoreMaxRarityLevel allows level 50 at rarity 0.
        var spell = new ChangeSpellObjectAdd([200003])
        {
            Level = 50, Rarity = 0, IgnoreRestrictions = true, IgnoreMaxRarityLevel = true,
        };
        spell.ApplyTo(member.RootResource, member, rng: Drawing(0));
        // Minion 500000 has no release date, and AllowUnreleased alone is enough to make it a
        // candidate.
        var minion = new ChangeMinionObjectAdd([500000]) { Level = 1, Rarity = 0, AllowUnreleased = true };
        minion.ApplyTo(member.RootResource, member, rng: Drawing(0));
        Assert.Equal((200003, 500000), (spell.SpellId, minion.MinionId));
    }

    [Fact]
    public void ADynamicChangeIsWrittenOnlyBeforeItIsApplied()
    {
        var add = NewAdd("{ChangeSpellObjectAddDynamic,'Fire',[]}", 1, 0);
        Assert.Equal("{ChangeSpellObjectAddDynamic,\"Fire\",[]}", add.Text());
        add.ApplyTo(member.RootResource, member, rng: Drawing(0));
        // Once the spell is drawn, the text of the request no longer tells what was given, so both
        // written forms throw. Only the log form remains, and it shows the object that was
        // created.
        AssertError("let's not", () => add.Text());
        AssertError("let's not", () => add.Json());
        Assert.StartsWith(
            "{ChangeObjectAdd,\"Spell\", [{ChangeIntSet,\"CurrentRarity\", 0(,0)}", add.Text(forLogs: true));
    }

    [Fact]
    public void OnlyIdsOfTheTypeAreTaken()
    {
        Assert.Equal(
            "expected at least one Item id!",
            Assert.Throws<ArgumentException>(() => new ChangeItemObjectAdd([])).Message);
        // A single id of the wrong kind spoils the list, even beside a valid one.
        Assert.Equal(
            "invalid spell id! 5",
            Assert.Throws<ArgumentException>(() => new ChangeSpellObjectAdd([200000, 5])).Message);
        // The hero variant finds its candidates itself, so its text may not bring any ids.
        Assert.Throws<FormatException>(() => Read("{ChangeHeroSpellObjectAdd,'',[200000]}"));

        var add = NewAdd("{ChangeMinionObjectAdd,'',[500001]}", 1, 0);
        // The hash is replaced after a valid read, which shows that ApplyTo checks the type again
        // and does not rely on construction.
        add.Hash = ResourceCache.TypeHash["Mail"];
        AssertError(
            $"Invalid hash: {add.Hash}. (Type: Mail). Expecting a Minion Hash",
            () => add.ApplyTo(member.RootResource, member, rng: Drawing(0)));
    }

    /// <summary>
    /// After the ids, the text may give the drawn id, level and rarity. A lone candidate is certain
    /// even when the drawn id is 0, and a drawn id settles a list of two; with two candidates and
    /// no drawn id, 0 is reported.
    /// </summary>
    [Theory]
    [InlineData("{ChangeItemObjectAdd,'Fire',[300000],0,5,2}", 5, 2, 300000)]
    [InlineData("{ChangeItemObjectAdd,'Fire',[300000,300001],300001,5,2}", 5, 2, 300001)]
    [InlineData("{ChangeSpellObjectAdd,'',[200000,200001]}", 0, 0, 0)]
    public void WhatIsCertainIsToldBeforeTheDraw(string text, int level, int rarity, int id)
    {
        ((ChangeObjectAdd)Read(text)).GetCollectableVariables(
            out var toldLevel, out var toldRarity, out var element, out var toldId, out var flags);
        // The element is reported as -1 even in the rows that name Fire.
        Assert.Equal((level, rarity, -1, id, 0), (toldLevel, toldRarity, element, toldId, flags));
    }

    /// <summary>
    /// Level and rarity are set after reading, because the texts passed here carry only an element
    /// and ids.
    /// </summary>
    static ChangeCollectableObjectAdd NewAdd(string text, int level, int rarity)
    {
        var add = (ChangeCollectableObjectAdd)Read(text);
        add.Level = level;
        add.Rarity = rarity;
        return add;
    }

    /// <summary>
    /// Only an exact InvalidOperationException passes, which is why the tests for bad ids and bad
    /// text use Assert.Throws directly.
    /// </summary>
    static void AssertError(string message, Action act) =>
        Assert.Equal(message, Assert.Throws<InvalidOperationException>(act).Message);
}
