/*
 * Covers the rules that changes share whatever their kind: when follow-ons in Then run, what a
 * failure leaves behind, how evaluation combines results and what a clone copies. The tests apply
 * or evaluate changes against an empty record from ChangeHelpers and then look at its fields and
 * at the Applied flags. Those flags live in the change objects themselves, so applying or cloning
 * a change carries state forward.
 */
using static Ostrevan.Game.Tests.Changes.ChangeHelpers;

namespace Ostrevan.Game.Tests.Changes;

public class ChangeContractTests
{
    [Fact]
    public void FollowOnChangesRunOnceAndAfterTheChange()
    {
        var root = Record("Root");
        var change = new ChangeIntAdd("Coin", 5) { Then = [new ChangeIntSet("Gem", 1), new ChangeIntAdd("Gem", 1)] };

        // Coin goes from 0 to 5 to 10, because the change itself runs on each call. Gem is set to
        // 1 and then raised to 2; the opposite order would leave 1.
        change.ApplyTo(root).ApplyTo(root);

        Assert.Equal((10, 2), (root.GetInt("Coin"), root.GetInt("Gem")));
        Assert.True(change.Applied && change.Then[1].Applied);
    }

    [Fact]
    public void AFailingFollowOnLeavesWhatWasDone()
    {
        var root = Record("Root");
        var change = new ChangeGroup(
            [new ChangeIntAdd("Coin", 5), new ChangeIntAdd("Coin", -1), new ChangeIntAdd("Gem", 1)]);

        // The second addition would take 1 from Coin and throws, so the third is never reached.
        Assert.Throws<InvalidOperationException>(() => change.ApplyTo(root));

        // Nothing is rolled back: the 5 from the first addition stays. The group counts as applied
        // only if it gets through all its follow-ons.
        Assert.Equal((5, 0), (root.GetInt("Coin"), root.GetInt("Gem")));
        Assert.Equal([true, false, false], change.Then!.Select(then => then.Applied));
        Assert.False(change.Applied);
    }

    [Fact]
    public void AChangeHoldsWhenAllItsFollowOnsHold()
    {
        var root = Record("Root");
        // A plain change without follow-ons holds whatever the record contains. A missing field
        // counts as 0, which is why the checks for 0 below succeed on an empty record.
        Assert.True(new ChangeIntAdd("Coin", 1).HoldsFor(root));
        Assert.True(new ChangeGroup([new CheckIntEq("Coin", 0), new CheckIntEq("Gem", 0)]).HoldsFor(root));
        Assert.False(new ChangeGroup([new CheckIntEq("Coin", 0), new CheckIntEq("Gem", 1)]).HoldsFor(root));
    }

    [Fact]
    public void ACloneHasItsOwnFollowOns()
    {
        var group = new ChangeGroup(new ChangeIntAdd("Coin", 5));
        var clone = (ChangeGroup)group.Clone();

        Assert.NotSame(group.Then, clone.Then);
        Assert.NotSame(group.Then![0], clone.Then![0]);
        Assert.Equal(group.Text(), clone.Text());
        // A change without follow-ons keeps Then null in its clone.
        Assert.Null(new ChangeIntAdd("Coin", 5).Clone().Then);
    }

    [Fact]
    public void ACloneOfAnAppliedChangeIsApplied()
    {
        var root = Record("Root");
        // Coin would reach 10 if the clone started afresh. It stays 5 because the Applied state is
        // cloned as well.
        new ChangeGroup(new ChangeIntAdd("Coin", 5)).ApplyTo(root).Clone().ApplyTo(root);
        Assert.Equal(5, root.GetInt("Coin"));
    }

    [Fact]
    public void AnEmptyChangeTakesNoFollowOns()
    {
        var root = Record("Root");
        Assert.True(new ChangeEmpty { Then = [] }.ApplyTo(root).Applied);

        var filled = new ChangeEmpty { Then = [new CheckIntEq("Coin", 1)] };
        // Evaluation ignores the follow-ons of a ChangeEmpty: Coin is 0, so the check inside would
        // fail. Applying it is what throws.
        Assert.True(filled.HoldsFor(root));
        var error = Assert.Throws<InvalidOperationException>(() => filled.ApplyTo(root));
        Assert.Equal("Attempting to do something on an Empty Change object?", error.Message);
    }

    [Fact]
    public void AGroupNeedsChanges()
    {
        var root = Record("Root");
        // Unlike ChangeEmpty, a group refuses to be applied with nothing inside, whether it was
        // given no list or an empty one.
        foreach (var group in new[] { new ChangeGroup(), new ChangeGroup([]) })
            Assert.Equal(
                "ChangeGroup has no changes?!",
                Assert.Throws<InvalidOperationException>(() => group.ApplyTo(root)).Message);
    }

    [Fact]
    public void AChangeSetTakesClonesOfARecipe()
    {
        var recipe = new ResourceRecipe("r", [new CheckIntEq("Coin", 1)], [new ChangeIntAdd("Coin", 5)]);
        var set = ChangeSet.Of(3, new ChangeEmpty());
        set.AddRecipeChanges(recipe);

        // The recipe's changes are appended after those already there, and its requirement is not
        // taken over. Being clones, they can be applied without marking the recipe's own changes
        // as applied.
        Assert.Equal(["ChangeEmpty", "ChangeIntAdd"], set.Changes.Select(change => change.ChangeType));
        Assert.NotSame(recipe.Changes[0], set.Changes[1]);
    }
}
