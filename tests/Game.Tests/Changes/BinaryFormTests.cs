/*
 * Pins the binary form in which changes, change sets, recipes and choices travel. A packed change
 * opens with a hash of its type name and a hash of its joined member names, followed by its
 * values. The tests pack through Packed, which rewinds the blob, then read ints off the front or
 * unpack the object and compare its type, text or members. The read position lives in the blob, so
 * a read moves it and a second reading needs a rewind. Read and Text come from ChangeHelpers and
 * turn changes from and into recipe text.
 */
using System.Runtime.CompilerServices;

namespace Ostrevan.Game.Tests.Changes;

public class BinaryFormTests
{
    /// <summary>The packed members of each kind, fields before properties, as the server joins their names.</summary>
    public static TheoryData<string, ResourceChange[]> Layouts => new()
    {
        { "Then", [new ChangeEmpty(), new ChangeGroup(), new CheckNot()] },
        {
            "HashThenValue",
            [
                new ChangeIntAdd(), new ChangeIntRemove(), new ChangeIntSet(), new ChangeIntSetIfGreater(),
                new ChangeIntFlagAdd(), new ChangeIntFlagRemove(), new ChangeBitArrayFlagAdd(),
                new ChangeBitArrayFlagRemove(), new ChangeLongAdd(), new ChangeLongRemove(), new ChangeLongSet(),
                new ChangeStringSet(), new ChangeExperienceAdd(), new ChangeIntAddFollowerCrystal(),
                new CheckIntEq(), new CheckIntGt(), new CheckIntGte(), new CheckIntLt(), new CheckIntLte(),
                new CheckLongEq(), new CheckLongGt(), new CheckLongGte(), new CheckLongLt(), new CheckLongLte(),
                new CheckIntFlagContains(), new CheckBitArrayFlagSet(), new CheckBitArrayFlagNotSet(),
                new CheckStringArrayContains(),
                new ChangeIntArrayAppend(), new ChangeIntArrayAppendIfUnique(), new ChangeIntArrayCreate(),
                new ChangeLongArrayCreate(), new ChangeLongArraySetArray(), new ChangeStringArrayAppend(),
                new ChangeStringArrayAppendIfUnique(), new ChangeStringArrayRemoveValue(),
                new ChangeStringArrayCreate(),
            ]
        },
        {
            "HashIndexThenValue",
            [
                new ChangeIntArrayAdd(), new ChangeLongArrayAdd(), new ChangeIntArrayRemove(),
                new ChangeLongArrayRemove(), new ChangeIntArraySet(), new ChangeLongArraySet(),
                new ChangeStringArraySet(),
            ]
        },
        {
            "HashLengthThen",
            [new ChangeIntArraySetLength(), new ChangeLongArraySetLength(), new ChangeStringArraySetLength()]
        },
        { "HashTargetCollectableCurrentRarityIndexThenValue", [new ChangeIntRemoveFlux()] },
        { "HashMemberIdThenValue", [new ChangeIntAddCrestsToKingdom()] },
        { "HashThenTokenTypeValue", [new ChangeIntAddEnergy()] },
        { "HashSeasonTypeThenValue", [new ChangeIntAddSeasonCurrency()] },
        { "CollectableIdThen", [new CheckCollectableOwned()] },
        { "HashModifierThen", [new CheckHasModifier(), new ChangeModifierAdd(), new ChangeModifierAddIfUnique()] },
        { "HashThen", [new CheckObjectExists(), new CheckTimerComplete()] },
        { "HashThenResourceId", [new ChangeObjectAdd()] },
        { "HashResourceIdThen", [new ChangeObjectRemove()] },
        { "MemberIdPlatformTypeThen", [new ChangeObjectRemovePlatformBlockedByMember()] },
        { "HashThenLengthResourceId", [new ChangeTimerObjectAdd()] },
        { "PathThenLength", [new ChangeTimerSetDuration()] },
        { "HashProfessionSkinIndexThen", [new ChangeSkinGroupAdd()] },
        { "ChoiceChoiceKeyHashPossibleSkinsThen", [new ChangeSkinGroupAddWithChoice()] },
        {
            "AllowNonCraftablesCanChooseElementCanChooseGearSetCanChooseGearTypeChoiceChoiceKeyHashLevel"
            + "PossibleElementsPossibleGearSetsPossibleGearTypesRarityThen",
            [new ChangeItemObjectAddWithChoice()]
        },
        { "PathThen", [new ChangeNavigate(), new ChangeNavigateActiveHero()] },
        {
            "DateResourceIdThen",
            [
                new ChangeNavigateBattlePass(), new ChangeNavigateKingdomWeeklyData(),
                new ChangeNavigateMemberWeeklyData(), new ChangeNavigateMemberWeeklyRemoteData(),
                new ChangeNavigateMemberFourWeeklyData(),
            ]
        },
        { "MemberIdResourceIdSeasonIdThen", [new ChangeNavigateKingdomMemberSeasonData()] },
        { "BattlePassResourceIdResourceIdSeasonIdThen", [new ChangeNavigateSeasonProgress()] },
        { "ResourceIdThenTourneyId", [new ChangeNavigateTourneyProgress()] },
        { "ResourceIdThenTourneyType", [new ChangeNavigateTourneyStats()] },
        { "ThenChosenChangeDisplayChange", [new ChangeApplySelected()] },
        { "ThenChosenChangeDisplayChangePossibleChanges", [new ChangeWeightedRandom()] },
        { "ChoiceChoiceKeyHashThenPossibleChanges", [new ChangeWithChoice()] },
        { "ChoiceChoiceKeyHashPossibleResourcesThenValue", [new ChangeIntAddWithChoice()] },
        { "HashThenNameResourceIdValue", [new ChangeNpcStandingModify()] },
        { "PossibleResourcesThenValueDisplayChange", [new ChangeIntAddRandomFromPool()] },
    };

    /// <summary>
    /// The order of the members counts, not just their names: ChangeObjectAdd hashes
    /// "HashThenResourceId" while ChangeObjectRemove hashes "HashResourceIdThen". Renaming, adding
    /// or reordering a packed member changes the second int and fails here.
    /// </summary>
    [Theory]
    [MemberData(nameof(Layouts))]
    public void AKindTravelsUnderItsNameWithItsMembers(string members, ResourceChange[] changes)
    {
        foreach (var change in changes)
        {
            var blob = Packed(change);
            // The kind comes first: a ChangeIntAdd is written under the hash of
            // "Ostrevan.ChangeIntAdd".
            Assert.Equal(Crypto.DumbHash("Ostrevan." + change.ChangeType), blob.UnpackInt());
            Assert.Equal(Crypto.DumbHash(members), blob.UnpackInt());
            // The two reads above used up the header, and UnpackObject needs it to choose the
            // kind, so reading restarts at the first byte.
            blob.SetOffset(0);
            Assert.IsType(change.GetType(), blob.UnpackObject<ResourceChange>());
        }
    }

    /// <summary>
    /// The total is a fixed number, so a row entry that is added or dropped has to be matched here.
    /// HashThenValue alone accounts for 37 of the 85.
    /// </summary>
    [Fact]
    public void EveryKindWithALayoutIsListed() => Assert.Equal(85, Layouts.Sum(row => row.Data.Item2.Length));

    /// <summary>The sender has drawn or settled these: they arrive as the plain kind.</summary>
    [Theory]
    [InlineData(typeof(ChangeWeightedRandomByChestLevel), typeof(ChangeApplySelected))]
    [InlineData(typeof(ChangeByGreaterThanOrEqualToChestLevel), typeof(ChangeApplySelected))]
    [InlineData(typeof(ChangeObjectAddCollectable), typeof(ChangeObjectAdd))]
    [InlineData(typeof(ChangeItemObjectAdd), typeof(ChangeObjectAdd))]
    [InlineData(typeof(ChangeHeroSpellObjectAdd), typeof(ChangeObjectAdd))]
    [InlineData(typeof(ChangeSpellObjectAddDynamic), typeof(ChangeObjectAdd))]
    [InlineData(typeof(ChangeSpellObjectAdd), typeof(ChangeObjectAdd))]
    [InlineData(typeof(ChangeMinionObjectAddDynamic), typeof(ChangeObjectAdd))]
    [InlineData(typeof(ChangeMinionObjectAdd), typeof(ChangeObjectAdd))]
    [InlineData(typeof(ChangeIntAddRandom), typeof(ChangeIntAdd))]
    [InlineData(typeof(ChangeIntAddRandomAndDouble), typeof(ChangeIntAdd))]
    [InlineData(typeof(ChangeIntAddRandomWithAmountByChestLevel), typeof(ChangeIntAdd))]
    [InlineData(typeof(ChangeIntAddRandomWithQualityByChestLevel), typeof(ChangeIntAdd))]
    [InlineData(typeof(ChangeObjectRemoveCollectable), typeof(ChangeObjectRemove))]
    public void ASettledChangeArrivesAsThePlainKind(Type sent, Type received)
    {
        // No constructor runs, so the members hold null or zero. Packing has to choose the plain
        // kind from the type alone and cope with the unset members.
        var blob = Packed((ResourceChange)RuntimeHelpers.GetUninitializedObject(sent));
        // IsType rejects subclasses, so a ChangeWeightedRandomByChestLevel that came back as
        // itself would fail, although it can be used as a ChangeApplySelected.
        Assert.IsType(received, blob.UnpackObject<ResourceChange>());
    }

    [Fact]
    public void AChangeSetPacksByteForByte()
    {
        // Applied and From get values to show that they stay out of the packed form: neither is
        // among the members named by "HashThenValue".
        var set = ChangeSet.Of(2, new ChangeIntAdd("Coin", 5) { Applied = true, From = 9 });
        // The values stand in packing order: the two header ints of the set, its single change
        // with a header and members of its own, and the date 2 as a long at the end. The casts
        // matter, because a plain 0 would be boxed as an int and take four bytes instead of one.
        Assert.Equal(
            Bytes(
                Crypto.DumbHash("Ostrevan.ChangeSet"), 529408087,
                (byte)0, 1, -1157991782, Crypto.DumbHash("HashThenValue"),
                (byte)0, Crypto.DumbHash("Coin"), (byte)1, (byte)0, 5,
                (byte)0, 2L),
            Convert.ToHexString(Packed(set).GetBuffer(), 0, Packed(set).GetSize()));
    }

    [Fact]
    public void AChangeSetReadsBackOnAnyThread()
    {
        // The group takes its nested change along. The random addition sends its drawn value 6 but
        // not its range 5 to 10, so it reads back as a plain ChangeIntAdd of 6.
        var blob = Packed(ChangeSet.Of(
            7,
            new ChangeGroup(new ChangeStringSet("Name", "Ann")),
            new ChangeIntAddRandom("Coin", 5, 10) { Value = 6 }));

        ChangeSet? set = null;
        // A new thread starts without any per-thread state that the test's thread has built up, so
        // unpacking must not depend on such state.
        var thread = new Thread(() => set = blob.UnpackObject<ChangeSet>());
        thread.Start();
        // Join guarantees that set has been assigned before the assertions read it.
        thread.Join();

        Assert.Equal(7, set!.Date);
        Assert.Equal(
            ["{ChangeGroup, \"\", [{ChangeStringSet,\"Name\",\"Ann\"}]}", "{ChangeIntAdd,\"Coin\",6}"],
            set.Changes.Select(change => change.Text()));
    }

    /// <summary>
    /// Each text passes through Read, packing, unpacking and Text and must come out identical,
    /// including the uneven spaces, which are what Stringify writes for that kind. The 5000000000
    /// does not fit an int, so it also shows that long arrays keep their full width.
    /// </summary>
    [Theory]
    [InlineData("{ChangeStringArrayCreate,\"Modifiers\",[\"a\",\"b\"]}")]
    [InlineData("{ChangeLongArraySetArray,\"PossibleOpponentMemberIds\",[5000000000,-1]}")]
    [InlineData("{ChangeModifierAdd, \"Modifiers\", \"Burn\", \"Enemy\", 2}")]
    [InlineData("{ChangeNavigateTourneyStats, \"Restricted\", [{ChangeIntAdd,\"TotalPoints\",1}]}")]
    [InlineData("{ChangeWeightedRandom, \"Gem\", 3, [{0.5, {ChangeIntAdd,\"Coin\",1}},{2, {ChangeEmpty, \"\", }}]}")]
    [InlineData("{ChangeIntAddRandomFromPool,\"Coin\",2,[{0.5,\"Gem\"}],[{ChangeIntAdd,\"Gem\",2}]}")]
    [InlineData("{ChangeWithChoice,\"Gem\",7, [{ChangeIntAdd,\"Coin\",10}]}")]
    [InlineData("{ChangeIntAddWithChoice,\"Coin\",10,7,[\"Coin\",\"Gem\"]}")]
    [InlineData("{ChangeSkinGroupAddWithChoice,\"\",7,[{ChangeSkinGroupAdd, \"\", \"Witch\", 1}]}")]
    [InlineData("{ChangeItemObjectAddWithChoice,\"\",3,1,7,0,1,[\"Weapon\",\"Ring\"],0,[\"Fire\"],1,[\"Guard\"]}")]
    public void WhatAChangeHoldsTravelsWithIt(string text) =>
        Assert.Equal(text, Packed(ChangeHelpers.Read(text)).UnpackObject<ResourceChange>()!.Text());

    [Fact]
    public void AChoiceTravelsWithItsOffer()
    {
        // The choice fits the change: its key is the same 7, both names are on offer, and the
        // parts 7 and 3 add up to the amount 10. The names are listed in another order than in the
        // offer.
        var split = new ChangeIntAddWithChoice("Coin", 10, 7, ["Coin", "Gem"])
        {
            Choice = new() { ChoiceKey = 7, ResourcesSelected = ["Gem", "Coin"], ResouceAmounts = [7, 3] },
        };
        var read = Packed(split).UnpackObject<ChangeIntAddWithChoice>()!;
        Assert.Equal((7, 10L), (read.Choice!.ChoiceKey, read.Choice.GetTotalAmount()));
        // The unpacked change judges its own unpacked choice, so whatever validation depends on
        // must have travelled too.
        Assert.True(read.ValidateChoiceData(read.Choice));
    }

    /// <summary>
    /// The hash belongs to a type that can be packed but is not a kind of ResourceChange. The
    /// lookup by hash must throw instead of returning null or a default kind.
    /// </summary>
    [Fact]
    public void AnUnknownKindFails() =>
        Assert.Throws<KeyNotFoundException>(() => ResourceChange.BlobPackCreate(Crypto.DumbHash("Ostrevan.ChangeSet")));

    [Fact]
    public void RecipesAndChoicesTravelToo()
    {
        // The requirements are null on purpose: they must come back as null, not as an empty
        // array.
        var recipe = new ResourceRecipe("r", null, [new ChangeIntAdd("Coin", 5)]);
        var read = Packed(recipe).UnpackObject<ResourceRecipe>()!;
        Assert.Equal(("r", null, "{ChangeIntAdd,\"Coin\",5}"), (read.Name, read.Requirements, read.Changes[0].Text()));

        var choice = Packed(new ChangeWithChoice.ChangeChoice(2) { ChoiceKey = 4 });
        // The expected hashes are literal numbers here and below, so they do not move along when a
        // type or member is renamed.
        Assert.Equal(1251453577, choice.UnpackInt());
        Assert.Equal(1089120930, Layout(new WeightedData<ResourceChange>(new ChangeEmpty(), 1)));
    }

    /// <summary>
    /// Returns the second int of the packed form, the hash of the joined member names. The first
    /// read only steps over the type hash.
    /// </summary>
    static int Layout(object value)
    {
        var blob = Packed(value);
        blob.UnpackInt();
        return blob.UnpackInt();
    }

    /// <summary>
    /// Packs one object and rewinds the blob, so callers can read from the first byte. Each call
    /// builds a new blob, so reads from one result do not disturb another.
    /// </summary>
    static Blob Packed(object value)
    {
        var blob = Blob.Of(value);
        blob.SetOffset(0);
        return blob;
    }

    /// <summary>
    /// Writes the values one after another and returns them as hex. The boxed type of a value
    /// decides its width, so callers must pass (byte)0, 0 or 0L deliberately. GetSize limits the
    /// text to the bytes that were packed.
    /// </summary>
    static string Bytes(params object[] values)
    {
        var blob = Blob.Of(values);
        return Convert.ToHexString(blob.GetBuffer(), 0, blob.GetSize());
    }
}
