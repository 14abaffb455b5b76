/*
 * Checks that an adventure run can be copied into a new record or over an existing one, with its
 * merchants and modifiers. Run and Merchant build the source records, the copy methods return
 * changes that take effect once the member applies them, and AssertIsCopy compares the result.
 * Plain runs and event runs go through the same checks, since an event also appears in
 * member.Adventures.
 */
namespace Ostrevan.Game.Tests.Accounts;

public class AdventureCopyTests
{
    /// <summary>
    /// Adds two merchants: node -1 and step -1 mark the persistent shop, the other belongs to step
    /// 0 of node 3. CompletedNodes1 = 8 is bit 3 of the second 32-bit word, so node 32 + 3 = 35 is
    /// done.
    /// </summary>
    static TestResource Run(string type, int id, string[]? modifiers, params int[] purchases)
    {
        var run = new TestResource(type, id)
        {
            { "AdventureId", 12 }, { "CurrentNodeId", 3 }, { "CompletedNodes1", 8 }, { "Difficulty", id },
            Merchant(id + 1, -1, -1, purchases), Merchant(id + 2, 3, 0, purchases),
        };
        // With null the field is left out altogether, which differs from storing an empty list.
        if (modifiers != null) run.Add("Modifiers", modifiers);
        return run;
    }

    static TestResource Merchant(int id, int node, int step, int[] purchases) =>
        new("AdventureNodeStepProgressMerchant", id)
        {
            { "NodeId", node }, { "StepIndex", step }, { "PurchaseCount", purchases },
        };

    static void AssertIsCopy(AdventureProgressResource source, AdventureProgressResource copy, int difficulty)
    {
        Assert.Equal((12, 3, true, difficulty), (
            copy.AdventureId, copy.CurrentNodeId, copy.IsNodeCompleted(35), copy.Difficulty));
        Assert.Equal(source.Modifiers, copy.Modifiers);
        Assert.Equal(source.PersistentShopProgress!.PurchaseCount, copy.PersistentShopProgress!.PurchaseCount);

        var merchant = (AdventureNodeStepProgressResourceMerchant)Assert.Single(copy.NodeStepSaveData);
        // Writing into the copy shows that the two records do not share one array: the source must
        // still hold its first purchase, 1.
        merchant.PurchaseCount![0] = 99;
        Assert.Equal(1, ((AdventureNodeStepProgressResourceMerchant)source.NodeStepSaveData[0]).PurchaseCount![0]);
    }

    [Fact]
    public void ARunIsCopiedIntoANewRecord()
    {
        Member member = new TestAccount { Run("AdventureProgress", 10, ["Thorns", "Haste"], 1, 2) };
        member.Apply(AdventureProgressResource.CreateFrom(member.Adventures[0], 4));
        AssertIsCopy(member.Adventures[0], member.Adventures[1], 4);
    }

    [Fact]
    public void AnEventIsCopiedIntoANewRecord()
    {
        var run = Run("AdventureEventProgress", 10, ["Thorns"], 1, 2);
        run.Add("Energy", 5);
        Member member = new TestAccount { run };
        member.Apply(AdventureEventProgressResource.CreateFrom(member.AdventureEvents[0], 4));
        var copy = member.AdventureEvents[1];
        AssertIsCopy(member.Adventures[0], copy, 4);
        // The run sets no EventId, so the 12 comes from its AdventureId.
        Assert.Equal((12, 5), (copy.EventId, copy.Energy));
    }

    /// <summary>
    /// The target starts with no modifier field, an empty list, one entry, or three. Three is
    /// longer than the two copied in, so a surplus entry left behind would show up in the
    /// comparison.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("Gloom")]
    [InlineData("Gloom Gloom Gloom")]
    public void ARunReplacesAnotherOne(string? oldModifiers)
    {
        var other = Run(
            "AdventureEventProgress", 20, oldModifiers?.Split(' ', StringSplitOptions.RemoveEmptyEntries), 7, 7);
        Member member = new TestAccount { Run("AdventureEventProgress", 10, ["Thorns", "Haste"], 1, 2), other };
        member.Apply(member.Adventures[0].CopyTo(member.Adventures[1], 20));
        AssertIsCopy(member.Adventures[0], member.Adventures[1], 20);
        // Run nests two merchants in each record, so a count of 2 shows that the copied ones do
        // not pile up beside the old.
        Assert.Equal(2, member.Adventures[1].ResourceFields.Count);
    }

    [Fact]
    public void AnEventIsNotCopiedToAPlainRun()
    {
        Member member = new TestAccount
        {
            Run("AdventureEventProgress", 10, null, 1), Run("AdventureProgress", 20, null, 1),
        };
        Assert.Throws<ArgumentException>(() => member.Adventures[0].CopyTo(member.Adventures[1], 1));
    }
}
