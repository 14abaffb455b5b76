/*
 * Checks what adventure records answer from their stored fields, and how runs and merchants are
 * created, nested and reset. Create and reset methods return changes; the member applies them, and
 * the same resource objects then show the new state. Changes to a merchant must be wrapped in
 * ChangeNavigate with the id of the run that holds it. Resets differ in what outlives them, so
 * those tests compare energy, modifiers and both kinds of merchant.
 */
namespace Ostrevan.Game.Tests.Accounts;

public class AdventureRecordTests
{
    static readonly AdventureData Adventure = new() { Id = 12, StartNodeId = 4, PersistentHealth = true };

    static TestResource Merchant(int id, int node, int step, params int[] purchases) =>
        new("AdventureNodeStepProgressMerchant", id)
        {
            { "NodeId", node }, { "StepIndex", step }, { "PurchaseCount", purchases },
        };

    static TestResource Event(int id, int difficulty) => new("AdventureEventProgress", id)
    {
        { "AdventureId", 12 }, { "Difficulty", difficulty },
    };

    /// <summary>
    /// A plain run has the event properties too, but they answer with fixed values such as Energy 0
    /// and EnergyMax -1. Missing fields do not all default to 0: RemainingLife is -2 here, but -1
    /// on a newly created event run.
    /// </summary>
    [Fact]
    public void APlainRunKnowsNoEnergy()
    {
        Member member = new TestAccount { new TestResource("AdventureProgress", 1) { { "Completed", 1 } } };
        var run = member.Adventures[0];
        Assert.Equal((0, -1, false, 0, true), (
            run.Energy, run.EnergyMax, run.UnlimitedEnergy, run.EndDate, run.RewardCollected));
        Assert.Equal((-1, -1, -2), (run.AdventureId, run.HighestChapterIndexCompleted, run.RemainingLife));
        Assert.Empty(run.GetBattleModifiers());
    }

    [Fact]
    public void AnEventWithoutAnIdIsThatOfItsAdventure()
    {
        // The record stores no EventId, so AdventureId 12 is used. An event is listed among the
        // adventures as well.
        Member member = new TestAccount { Event(1, 2) };
        Assert.Equal(12, member.AdventureEvents[0].EventId);
        Assert.Equal("12-2 (False)", Assert.Single(member.Adventures).ToString());
    }

    [Fact]
    public void ARunBeginsBeforeTheFirstStep()
    {
        Member member = new TestAccount();
        member.Apply(AdventureEventProgressResource.Create(
            Adventure, 9, 77, 3, 5, 6, 2000, true, false, true, ["Thorns"]));
        var run = member.AdventureEvents[0];
        // The run starts at the adventure's StartNodeId 4 with step -1, so no step counts as done
        // yet.
        Assert.Equal((4, -1, true, -1), (
            run.CurrentNodeId, run.CurrentStepIndex, run.ActiveDifficulty, run.RemainingLife));
        Assert.Equal((9, 77, 5, 6, 2000, true), (
            run.EventId, run.ActiveHeroId, run.Energy, run.EnergyMax, run.EndDate, run.UnlimitedEnergy));
        // The modifiers passed to Create are stored as the permanent ones, which a reset keeps.
        Assert.Equal((0, "Thorns"), (run.Modifiers.Length, Assert.Single(run.PerminentModifiers)));

        member.Apply(AdventureProgressResource.SetActiveDifficulty(run, false));
        Assert.Equal((false, false), (run.Active, run.ActiveDifficulty));
    }

    /// <summary>
    /// A merchant at node -1 and step -1 becomes the run's persistent shop; others go into
    /// NodeStepSaveData and are found by node and step. A run takes one persistent shop, so a
    /// second makes unpacking throw, as does a merchant added without a parent run.
    /// </summary>
    [Fact]
    public void MerchantsBelongToARun()
    {
        var run = new TestResource("AdventureProgress", 1) { Merchant(2, -1, -1, 1), Merchant(3, 4, 0, 2) };
        Member member = new TestAccount { run };
        var progress = member.Adventures[0];
        Assert.Equal(2, progress.PersistentShopProgress!.ResourceId);
        Assert.Equal(3, Assert.Single(progress.NodeStepSaveData).ResourceId);
        Assert.True(progress.TryGetNodeSaveData<AdventureNodeStepProgressResourceMerchant>(4, 0, out _));
        Assert.False(progress.TryGetNodeSaveData<AdventureNodeStepProgressResourceMerchant>(4, 1, out _));

        run.Add(Merchant(5, -1, -1));
        Assert.Equal(
            "Adventure shop progress already assigned!",
            Assert.Throws<InvalidOperationException>(() => new TestAccount { run }.Unpack()).Message);
        Assert.Equal(
            "Adventure Node Step Progress Resource is not on an adventure progress resource!",
            Assert.Throws<InvalidOperationException>(() => Merchant(6, 4, 0).View.OnAdd(null)).Message);
    }

    /// <summary>
    /// Create makes four slots and puts the amount 3 into the given one. Valid indexes are 0 to 3;
    /// 4 and -1 leave the slots at zero instead of throwing.
    /// </summary>
    [Theory]
    [InlineData(2, new[] { 0, 0, 3, 0 })]
    [InlineData(4, new[] { 0, 0, 0, 0 })]
    [InlineData(-1, new[] { 0, 0, 0, 0 })]
    public void AFirstPurchaseIsCounted(int index, int[] purchases)
    {
        Member member = new TestAccount { new TestResource("AdventureProgress", 1) };
        member.Apply(new ChangeNavigate(1, AdventureNodeStepProgressResourceMerchant.Create(7, 1, 4, index, 3)));
        var merchant = member.Adventures[0].GetNodeSaveData<AdventureNodeStepProgressResourceMerchant>(7, 1)!;
        Assert.Equal(purchases, merchant.PurchaseCount);
    }

    /// <summary>
    /// The argument lists the slots to keep: [2] turns 1, 2, 3, 4 into 0, 0, 3, 0. Null keeps none,
    /// but the array stays four long.
    /// </summary>
    [Fact]
    public void AMerchantSellsAnewWhatIsNotRetained()
    {
        Member member = new TestAccount { new TestResource("AdventureProgress", 1) { Merchant(2, 4, 0, 1, 2, 3, 4) } };
        var merchant = (AdventureNodeStepProgressResourceMerchant)member.Adventures[0].NodeStepSaveData[0];
        member.Apply(new ChangeNavigate(1, merchant.ResetProgress([2])));
        Assert.Equal([0, 0, 3, 0], merchant.PurchaseCount!);
        member.Apply(new ChangeNavigate(1, merchant.ResetProgress(null)));
        Assert.Equal([0, 0, 0, 0], merchant.PurchaseCount!);
    }

    /// <summary>
    /// With retainEnergy the stored 2 stays; otherwise energy is refilled to EnergyMax, 6.
    /// </summary>
    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 6)]
    public void AResetStartsTheRunAnew(bool retainEnergy, int energy)
    {
        var run = Event(1, 2);
        run.Add("CompletedNodes1", 8);
        run.Add("Completed", 1);
        run.Add("Modifiers", ["Thorns", "Haste"]);
        run.Add("ModifiersPermanent", ["Gloom"]);
        run.Add("Energy", 2);
        run.Add("EnergyMax", 6);
        run.Add(Merchant(2, -1, -1, 1));
        run.Add(Merchant(3, 4, 0, 2));
        Member member = new TestAccount { run };
        var progress = member.AdventureEvents[0];

        // Start node -1 means the adventure's own StartNodeId, here 4.
        member.Apply(progress.ResetProgress(Adventure, -1, retainEnergy));

        Assert.Equal((4, -1, false, false, energy), (
            progress.CurrentNodeId, progress.CurrentStepIndex, progress.Completed, progress.IsNodeCompleted(35),
            progress.Energy));
        // Collected modifiers and step merchants are dropped, while permanent modifiers and the
        // persistent shop with its purchases stay.
        Assert.Equal((0, 1, 0), (
            progress.Modifiers.Length, progress.PerminentModifiers.Length, progress.NodeStepSaveData.Count));
        Assert.Equal([1], progress.PersistentShopProgress!.PurchaseCount!);
    }

    /// <summary>
    /// Purchase slots line up with AvailableProducts by index. Slot 0 is a booster and keeps its 1,
    /// slot 1 is energy and is cleared, slot 2 is a booster that was never bought, and slot 3 has
    /// no product and is cleared.
    /// </summary>
    [Fact]
    public void BoughtBoostersOutliveAReset()
    {
        var run = Event(1, 2);
        run.Add("EnergyMax", 6);
        run.Add(Merchant(2, -1, -1, 1, 2, 0, 1));
        Member member = new TestAccount { run };
        var eventData = new AdventureEventData
        {
            AvailableProducts =
            [
                new() { ShopCategory = AdventureShopCategory.Booster },
                new() { ShopCategory = AdventureShopCategory.Energy },
                new() { ShopCategory = AdventureShopCategory.Booster },
            ],
        };
        var progress = member.AdventureEvents[0];
        member.Apply(progress.ResetProgress(eventData, Adventure, 5, false));
        Assert.Equal([1, 0, 0, 0], progress.PersistentShopProgress!.PurchaseCount!);
        // The given start node 5 wins over the adventure's 4. Unlike the other overload, this
        // reset does not fill Energy from the record's EnergyMax.
        Assert.Equal((5, 0), (progress.CurrentNodeId, progress.Energy));
    }
}
