/*
 * Checks the buttons offered for a chest: hurrying a minion, opening with gems or a key, and
 * storing, along with the line about keys. The button tests place the buttons on a panel bench and
 * fill them with SetData from a chest and the member. The member's state is set through change
 * sets beforehand, while a shifted clock lets time pass under buttons already shown.
 */
using Ostrevan.Client.Tests.Features.Inventory;
using Ostrevan.Client.Tests.Server;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Chests;

public sealed class ChestActionButtonsTests(ServerContentFixture fixture) : IDisposable
{
    readonly PanelBench bench = new(fixture.Content);

    public void Dispose() => bench.Dispose();

    /// <summary>Whoever cannot pay is led to where there is food.</summary>
    [Theory]
    [InlineData(9_000, true)]
    [InlineData(1, false)]
    public void WhoCanPayIsInvitedToHurryAMinion(int food, bool isInvited)
    {
        bench.Member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("Food", food)));
        var buttons = ChestActionButtons.Create(() => { });
        bench.Place(buttons.Object);
        buttons.SetData(bench.Member.ChestMissions[0].Chest!, bench.Member);
        Assert.Equal(isInvited, buttons.MinionMissionButton.Button!.IsCallToAction());
        // The button stays first even for a member with 1 food, who is not invited to press it.
        Assert.Equal(buttons.MinionMissionButton, buttons.First);

        // The time is up: it costs nothing any more.
        bench.Member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DateOffset", bench.Member.DateOffset + 48 * 3600)));
        buttons.SetData(bench.Member.ChestMissions[0].Chest!, bench.Member);
        Assert.Equal(buttons.MinionMissionButton, buttons.First);
    }

    [Fact]
    public void HasteCostsLessAndLessWhileOneLooksAndThenNothing()
    {
        var mission = bench.Member.ChestMissions[0];
        var left = mission.Timer!.EndDate - bench.Member.GetDate();
        var buttons = ChestActionButtons.Create(() => { });
        bench.Place(buttons.Object);
        buttons.SetData(mission.Chest!, bench.Member);
        var before = buttons.MinionMissionButton.Label!.Text;
        // Half of the time left is skipped first, so the price must have dropped but not vanished.
        // Only frames run from here on, so the caption has to follow the clock without another
        // SetData.
        using var clock = new LaterClock(TimeSpan.FromSeconds(left / 2));
        bench.Frames(200);
        // The cost is asked for after the frames, at the date the caption should have reached, and
        // negated, as the caption shows it with the opposite sign.
        Assert.Contains($"{-mission.GetSkipCost(bench.Member.GetDate())!.Value}", buttons.MinionMissionButton.Label.Text);
        Assert.NotEqual(before, buttons.MinionMissionButton.Label.Text);
        // The lead is replaced, not added to: left + 1 ends one second after the mission does.
        clock.Lead = TimeSpan.FromSeconds(left + 1);
        bench.Frames(200);
        Assert.Equal("[OPEN_CHEST]".Localize(), buttons.MinionMissionButton.Label.Text);
    }

    [Theory]
    [InlineData(1, "Its key: Gate Key")]
    [InlineData(0, "Its key: Gate Key  ·  Your keys fit: Tin Chest")]
    public void AChestNamesItsKeyAndWhatOtherKeysAreGoodFor(int keys, string line)
    {
        // Gives 4 keys of tier 0, the row's number of tier 2 and none of the others. The chest is
        // of tier 2: with 1 key only its own is named, with 0 the line adds the Tin Chest, which
        // the tier 0 keys fit.
        bench.Member.ApplyChangeSet(ChangeSet.Of(0,
            [.. Enumerable.Range(0, 5).Select(tier => new ChangeIntSet($"ChestKey{tier}", tier switch { 0 => 4, 2 => keys, _ => 0 }))]));
        Assert.Equal(line, ChestKeys.Describe(bench.Member.Chests.Find(chest => chest.Tier == 2)!, bench.Member));
    }

    [Fact]
    public void ALongCaptionLeavesThePricesSideBySide()
    {
        var buttons = ChestActionButtons.Create(() => { });
        bench.Place(buttons.Object);
        buttons.SetData(bench.Member.Chests[^1], bench.Member);
        buttons.KeyCaption.Text = "Open it with the key that fits";
        bench.Frames(3);
        Assert.Equal(HeightOf(buttons.OpenChestGemsButton), HeightOf(buttons.OpenChestKeyButton), 0.5f);

        // Measures the label within its own button, so the two can be compared wherever the
        // buttons stand. A caption that pushed one price up or down would show as a difference
        // above 0.5.
        static float HeightOf(TWButton button) =>
            button.Rectangle!.TransformWorldPositionToLocalSpace(button.Label!.Transform.Position).Y;
    }

    [Fact]
    public void OnlyANewChestNeedsAFreePlace()
    {
        var buttons = ChestActionButtons.Create(() => { });
        bench.Place(buttons.Object);
        buttons.SetData(bench.Member.Chests[^1], bench.Member, isStored: true);
        Assert.Equal("[CHEST_HAS_PLACE]".Localize(), buttons.StoreChestButton.Label!.Text);
        buttons.SetData(bench.Member.Chests[^1], bench.Member);
        // The chest is already among the member's chests, so its own place is added back. With 4
        // places and 4 chests that makes 4 - 4 + 1 = 1, which takes the singular text.
        var free = bench.Member.MaxStoredChests - bench.Member.Chests.Count + 1;
        Assert.Equal((free == 1 ? "[N_SLOTS_FREE]" : "[N_SLOTS_FREE_PLURAL]").Localize(free.Localize()),
            buttons.StoreChestButton.Label!.Text);
    }
}
