/*
 * Exercises changes that wait for a decision by the player: one change out of several, an amount
 * split over several resources, or a skin out of a group. A choice enters either through
 * SetAndValidateChoiceData, which answers whether the offer now holds a fitting one, or through
 * the Choice property, which lets ApplyTo meet a choice that was not checked.
 * CreateResourceChangeWithoutChoice instead turns a choice into plain changes and leaves applying
 * them to the caller. Once applied, an offer has lost its options, so several tests check that the
 * list is empty as well as what the record gained.
 */
using Ostrevan.Game.Tests.Accounts;
using static Ostrevan.Game.Tests.Changes.ChangeHelpers;

namespace Ostrevan.Game.Tests.Changes;

public class ChoiceTests
{
    /// <summary>
    /// The offer has three changes, so 0 to 2 fit, and -1 and 3 lie just outside either end.
    /// </summary>
    [Theory]
    [InlineData(-1, false)]
    [InlineData(0, true)]
    [InlineData(2, true)]
    [InlineData(3, false)]
    public void OneOfTheOfferedChangesIsChosen(int index, bool fits)
    {
        var offer = NewOffer();
        var choice = new ChangeWithChoice.ChangeChoice(index);
        Assert.Equal(fits, offer.SetAndValidateChoiceData(choice));
        // Null is the refusal here. Date 0 and no generator are enough, because an index leaves
        // nothing to draw.
        Assert.Equal(fits, offer.CreateResourceChangeWithoutChoice(choice, 0, null) != null);
        // A choice made for another kind of change is refused in the rows with a fitting index
        // too.
        Assert.False(offer.ValidateChoiceData(new ChangeIntAddWithChoice.ChangeChoice()));
    }

    [Fact]
    public void AnUnfitChoiceLeavesTheEarlierOne()
    {
        var root = Record("Root");
        var offer = NewOffer();
        offer.SetAndValidateChoiceData(new ChangeWithChoice.ChangeChoice(2));
        // The answer is true although 5 is out of range: it speaks for the choice the offer still
        // holds, index 2.
        Assert.True(offer.SetAndValidateChoiceData(new ChangeWithChoice.ChangeChoice(5)));

        offer.ApplyTo(root);
        // Index 2 is the third change, worth 3 coins, which proves that 5 did not replace it.
        // Applying also empties the options.
        Assert.Equal((3, 0), (root.GetInt("Coin"), offer.PossibleChanges!.Length));

        // The kept choice is dropped first, so that the next answer concerns index 0 alone; with
        // no options left, even that one fails.
        offer.InvalidateChoice();
        Assert.False(offer.SetAndValidateChoiceData(new ChangeWithChoice.ChangeChoice(0)));
    }

    [Fact]
    public void AnOfferHoldsWhenEveryChangeDoes()
    {
        var root = Record("Root");
        Assert.True(NewOffer().HoldsFor(root));
        // The addition would hold, but the removal needs a coin that the empty record lacks, and
        // one failing change is enough to fail the offer.
        ResourceChange[] changes = [new ChangeIntAdd("Coin", 1), new ChangeIntRemove("Coin", -1)];
        Assert.False(new ChangeWithChoice(1, changes).HoldsFor(root));
    }

    [Fact]
    public void ACloneHasItsOwnOffer()
    {
        // Applying a change marks that object as applied. If the clone shared its changes with the
        // offer, the mark would show up in the offer as well.
        var offer = NewOffer();
        ((ChangeWithChoice)offer.Clone()).PossibleChanges![0].ApplyTo(Record("Root"));
        Assert.False(offer.PossibleChanges![0].Applied);
    }

    /// <summary>
    /// The parts must sum to 10 over names the split offers, with one amount for each name. A
    /// repeated name and a negative part both pass this check: 12 - 2 = 10. Names are
    /// case-sensitive. In the last row a sum that wrapped at 32 bits would reach 10, since
    /// 2147483647 twice gives -2 and 12 more gives 10, so the total must not wrap.
    /// </summary>
    [Theory]
    [InlineData("Gem Coin", "7 3", true)]
    [InlineData("Gem Coin", "10 0", true)]
    [InlineData("Gem Coin", "12 -2", true)]
    [InlineData("Gem Gem", "5 5", true)]
    [InlineData("Gem Coin", "7 4", false)]
    [InlineData("gem", "10", false)]
    [InlineData("Gem", "5 5", false)]
    [InlineData("Gem Coin Coin", "2147483647 2147483647 12", false)]
    public void ASplitMustComeToTheAmount(string names, string amounts, bool fits) =>
        Assert.Equal(fits, NewSplit().ValidateChoiceData(NewChoice(names, amounts)));

    [Fact]
    public void ASplitIsGivenInTheOrderChosen()
    {
        var split = NewSplit();
        split.Choice = NewChoice("Gem Coin", "7 3");
        split.ApplyTo(Record("Root"));
        // The options are listed as Coin, Gem, but the resulting additions follow the choice: Gem
        // first. The emptied list in the text is where the options stood.
        Assert.Equal(
            "{ChangeIntAddWithChoice,\"Coin\",10,7,[],[{ChangeIntAdd,\"Gem\",7},{ChangeIntAdd,\"Coin\",3}]}",
            split.Text());
    }

    [Fact]
    public void ASplitGivesNoMoreThanWasOffered()
    {
        var root = Record("Root");
        var split = NewSplit();
        // These parts sum to 10 and so satisfy the total; it is the negative addition that stops
        // them.
        split.Choice = NewChoice("Gem Coin", "1000000 -999990");
        AssertError("trying to add a non-positive value!", () => split.ApplyTo(root));
        // Gem comes first with a million, yet no field exists afterwards, so a bad later part must
        // be found before an earlier one is written.
        Assert.Equal((0, false), (root.NumField, split.Applied));
    }

    [Fact]
    public void WithoutAChoiceNothingIsGiven()
    {
        var root = Record("Root");
        AssertError("No Member Choice set for ChangeIntAddWithChoice", () => NewSplit().ApplyTo(root));
        AssertError("No Member Choice set for ChangeWithChoice", () => NewOffer().ApplyTo(root));
        // With a choice set but nothing to choose from, the error is about the empty list instead
        // of the missing choice.
        AssertError(
            "No possible changes",
            () => new ChangeWithChoice(1, []) { Choice = new ChangeWithChoice.ChangeChoice(0) }.ApplyTo(root));
    }

    [Fact]
    public void AChoiceThatNoLongerFitsGivesNothing()
    {
        var root = Record("Root");
        var offer = NewOffer();
        // Setting the property skips the check, so ApplyTo meets index 5 of 3. It does not throw:
        // the offer counts as applied and is emptied, and the record gains nothing.
        offer.Choice = new ChangeWithChoice.ChangeChoice(5);
        Assert.True(offer.ApplyTo(root).Applied);
        Assert.Equal((0, 0), (root.NumField, offer.PossibleChanges!.Length));
    }

    /// <summary>
    /// The second body is not the same for all professions: the Inquisitor has Golem where the
    /// Witch has Female.
    /// </summary>
    [Theory]
    [InlineData(ProfessionType.Witch, "SkinsOwned_Witch_Male0", "SkinsOwned_Witch_Female0")]
    [InlineData(ProfessionType.Inquisitor, "SkinsOwned_Inquisitor_Male0", "SkinsOwned_Inquisitor_Golem0")]
    public void ASkinIsUnlockedForBothBodies(ProfessionType profession, params string[] fields)
    {
        var root = Record("Root");
        new ChangeSkinGroupAdd(profession, 2).ApplyTo(root);
        Assert.Equal(fields, root.IntFields.Select(field => field.Type));
        // Skin index 2 is stored as bit 2 of the first word, and 1 << 2 = 4.
        Assert.All(root.IntFields, field => Assert.Equal(4, field.Value));

        // The offer lists index 2 while the choice names 5, so the 5s found below can only come
        // from the choice.
        var offer = new ChangeSkinGroupAddWithChoice(7, [new ChangeSkinGroupAdd(profession, 2)]);
        var chosen = offer.CreateResourceChangeWithoutChoice(NewChoice(profession, 5), Date, null)!;
        Assert.Equal(fields, chosen.Select(change => ((ChangeBitArrayFlagAdd)change).ResourceType));
        // Value holds the flag's index, not its mask, which would be 32.
        Assert.Equal([5, 5], chosen.Select(change => ((ChangeBitArrayFlagAdd)change).Value));
    }

    [Theory]
    [InlineData(2, false)]
    [InlineData(1, true)]
    [InlineData(-1, false)]
    public void ASkinIsUnlockedOnce(int skinIndex, bool holds)
    {
        // The value 4 is bit 2, so skin 2 is owned and skin 1 is not. Only the Female field has
        // it, and owning that one body already counts as owning the skin.
        Member member = new TestAccount { { "SkinsOwned_Witch_Female0", 4 } };
        member.SkinsOwned["Witch_Female"] = new BitArrayWrapper("SkinsOwned_Witch_Female", 1);
        member.SkinsOwned["Witch_Female"].SetParent(member.RootResource);
        var skin = new ChangeSkinGroupAdd(ProfessionType.Witch, skinIndex);
        var offer = new ChangeSkinGroupAddWithChoice(7, [skin]);

        Assert.Equal(holds, skin.Evaluate(new ChangeContext(member, null, member.RootResource, Date)));
        // Without a choice the offer holds even when its only skin is owned; after the choice
        // below, the answer follows the chosen skin.
        Assert.True(offer.Evaluate(new ChangeContext(member, null, member.RootResource, Date)));
        offer.SetAndValidateChoiceData(NewChoice(ProfessionType.Witch, skinIndex));
        Assert.Equal(holds, offer.Evaluate(new ChangeContext(member, null, member.RootResource, Date)));
    }

    [Theory]
    [InlineData(ProfessionType.Witch, 1, true)]
    [InlineData(ProfessionType.Witch, 2, false)]
    [InlineData(ProfessionType.Shaman, 1, false)]
    public void OneOfSeveralSkinsIsChosen(ProfessionType profession, int skinIndex, bool fits)
    {
        // Profession and index must match within one entry: Witch with 2 and Shaman with 1 each
        // combine halves of different entries and are refused.
        var offer = (ChangeSkinGroupAddWithChoice)Read(
            "{ChangeSkinGroupAddWithChoice,'',7,"
            + "[{ChangeSkinGroupAdd,'','Witch',1},{ChangeSkinGroupAdd,'','Shaman',2}]}");
        Assert.Equal(fits, offer.SetAndValidateChoiceData(NewChoice(profession, skinIndex)));

        // Whoever claims the offer applies what the choice stands for.
        var root = Record("Root");
        Assert.True(offer.ApplyTo(root).Applied);
        // No skin field is written even in the row whose choice fits; the flags have to come from
        // CreateResourceChangeWithoutChoice.
        Assert.Equal(0, root.NumField);
    }

    /// <summary>
    /// Each amount is its index plus one, so the coins gained tell which change was applied.
    /// </summary>
    static ChangeWithChoice NewOffer() =>
        new("Gem", 7, [new ChangeIntAdd("Coin", 1), new ChangeIntAdd("Coin", 2), new ChangeIntAdd("Coin", 3)]);

    static ChangeIntAddWithChoice NewSplit() => new("Coin", 10, 7, ["Coin", "Gem"]);

    /// <summary>
    /// The two strings are split independently, which lets a test pass different numbers of names
    /// and amounts.
    /// </summary>
    static ChangeIntAddWithChoice.ChangeChoice NewChoice(string names, string amounts) => new()
    {
        ResourcesSelected = names.Split(' '), ResouceAmounts = Array.ConvertAll(amounts.Split(' '), int.Parse),
    };

    static ChangeSkinGroupAddWithChoice.ChangeChoice NewChoice(ProfessionType profession, int skinIndex) =>
        new() { Profession = profession, SkinIndex = skinIndex };

    /// <summary>
    /// Assert.Throws accepts exactly InvalidOperationException, not a type derived from it, and the
    /// whole message must match.
    /// </summary>
    static void AssertError(string message, Action act) =>
        Assert.Equal(message, Assert.Throws<InvalidOperationException>(act).Message);
}
