using Ostrevan.Client.Tests.Server;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Inventory;

public sealed class ChestPanelTests(ServerContentFixture fixture) : IDisposable
{
    readonly PanelBench bench = new(fixture.Content);

    public void Dispose() => bench.Dispose();

    /// <param name="keys">Of the chest's tier.</param>
    [Theory]
    [InlineData(2)]
    [InlineData(0)]
    public void AChestCostsAKeyOrGems(int keys)
    {
        var chest = bench.Member.Chests.First(chest => !bench.Member.TryGetChestMission(chest.ResourceId, out _));
        bench.Member.ApplyChangeSet(
            ChangeSet.Of(0, new ChangeIntSet(ResourceCache.GetChestKeyResourceName(chest.Tier), keys), new ChangeIntSet("Gem", 9_000)));
        var panel = Show(chest, null);
        Assert.Equal(("Open", true, true),
            (panel.OpenChestButton.Label!.Text, panel.SalvageChestButton.IsInteractable(), panel.OpenChestButton.IsInteractable()));
        var gems = GameVariables.Inst.ChestUnlockCostByType.ClampedGet(chest.ChestType, chest.Tier);
        Assert.Contains(keys > 0 ? "1 × " : $"{gems} × Gem", panel.TextKeyRequirements.Text);
        Assert.Equal(keys > 0 ? "You own 2" : "You own 9,000", panel.KeyCountText.Text);
        Assert.Equal(keys > 0, panel.OpenChestButton.Button!.IsCallToAction());
    }

    /// <summary>It asked for a key or gems, and for a minion whom nobody would have let go.</summary>
    [Fact]
    public void AChestWithoutALockAsksForNothing()
    {
        var chest = bench.Member.Chests.First(chest => !bench.Member.TryGetChestMission(chest.ResourceId, out _));
        bench.Member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("Gem", 0),
            new ChangeIntSet(ResourceCache.GetChestKeyResourceName(chest.Tier), 0),
            new ChangeNavigate(chest.ResourceId, new ChangeIntSet("Flags", ChestResource.FlagTypes.Unlocked))));
        var panel = Show(chest, null);
        Assert.Equal(("It is not locked", true, false), (panel.TextKeyRequirements.Text, panel.OpenChestButton.IsInteractable(),
            panel.SendMinionOnMissionButton.IsInteractable()));
        Assert.Contains("Ready", List(chest));
    }

    /// <summary>The same button takes apart what nobody is opening, which is a shorter word.</summary>
    [Fact]
    public void CallingAMinionBackIsWrittenAsLargeAsTheRest()
    {
        bench.Speak(LocalizationCodesUtility.LanguageType.German);
        var panel = Show(bench.Member.ChestMissions[0].Chest!, null);
        ((RectTransform)panel.Transform).SizeDelta = new(1600, 900);
        bench.Frames(3);
        var label = panel.SalvageChestButton.Label!;
        Assert.Equal(label.Measure(null).X, label.TextSize.X, tolerance: 1);
    }

    /// <summary>When the time is up, the price of the mission goes, and none of the chest takes its place.</summary>
    [Fact]
    public void AChestThatAMinionHasUnlockedIsFree()
    {
        var mission = bench.Member.ChestMissions[0];
        var panel = Show(mission.Chest!, running => running.GetSkipCost(bench.Member.GetDate()));
        Assert.Equal(("Finish now", true), (panel.OpenChestButton.Label!.Text, panel.KeyIconGroup.ActiveSelf));
        bench.Member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DateOffset", bench.Member.DateOffset + 48 * 3600)));
        bench.Frames(30);
        panel.SetChestData(mission.Chest!, bench.Member, running => running.GetSkipCost(bench.Member.GetDate()));
        Assert.Equal(("Open the chest", true, false),
            (panel.OpenChestButton.Label.Text, panel.OpenChestButton.IsInteractable(), panel.KeyIconGroup.ActiveSelf));
        Assert.Equal("Back with the chest", panel.MissionTimeRemainingLabel.Text);
    }

    /// <summary>It stood still, and the player paid less than was written.</summary>
    [Fact]
    public void ThePriceOfNotWaitingForAMinionFallsWhileOneLooks()
    {
        var mission = bench.Member.ChestMissions[0];
        var chest = Show(mission.Chest!, running => running.GetSkipCost(bench.Member.GetDate()));
        var minion = bench.Place(PanelMinionData.Create(PanelParts.Chosen));
        minion.ActionButtonCost = TWButtonCost.Create(() => { });
        minion.GetSelectedChestMission = () => mission;
        minion.SetData(mission.Minion!.GetProgress(), null, null, autoHideIfNull: false, showLoadoutIcon: false);
        var before = (chest.OpenChestButton.Cost!.Text, minion.ActionButtonCost.Cost!.Text);
        using var clock = new LaterClock(TimeSpan.FromSeconds((mission.Timer!.EndDate - bench.Member.GetDate()) / 2));
        bench.Frames(200);
        var price = mission.GetSkipCost(bench.Member.GetDate())!;
        Assert.NotEqual(before, (chest.OpenChestButton.Cost.Text, minion.ActionButtonCost.Cost.Text));
        Assert.Equal(price.Value, chest.Cost!.Value);
        Assert.Equal(RewardUtility.GetDisplayResourceCosts(price, member: bench.Member), minion.ActionButtonCost.Cost.Text);
    }

    [Fact]
    public void CitadelAndHubTellHowLongTheQuickestMinionWouldBeAway()
    {
        var chest = bench.Member.Chests.First(chest => !bench.Member.TryGetChestMission(chest.ResourceId, out _));
        var seconds = bench.Member.Minions.Min(minion => GameVariables.Inst.GetChestMissionTime(chest, minion.GetProgress()));
        var time = LocalizationUtility.GetDuration(seconds);
        Assert.Contains(time, List(chest));
        var place = ChestListEntry.Template.Build().GetComponent<ChestListEntry>()!;
        place.SetChestData(chest, isVIPSlot: false, bench.Member);
        Assert.Equal(time, place.TimerProgressLabel.Text);
    }

    /// <summary>An empty place and a chest that is open already bore one, too.</summary>
    [Fact]
    public void OnlyAChestThatNobodyIsOpeningBearsALock()
    {
        var chest = bench.Member.Chests.First(chest => !bench.Member.TryGetChestMission(chest.ResourceId, out _));
        Assert.Equal(1, CountLocks(chest));
        Assert.Equal(0, CountLocks(null));
        bench.Member.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeNavigate(chest.ResourceId, new ChangeIntSet("Flags", ChestResource.FlagTypes.Unlocked))));
        Assert.Equal(0, CountLocks(chest));

        int CountLocks(ChestResource? shown) => Place(shown).GetComponentsInChildren<TWImage>()
            .Count(static picture => picture.IsSetAddress("SA_MenuIcons[lock]") && picture.Object.ActiveInHierarchy);
    }

    /// <returns>What the citadel's list says.</returns>
    IEnumerable<string> List(ChestResource chest) => Place(chest).GetComponentsInChildren<Label>().Select(label => label.Text);

    /// <param name="chest">None for an empty place.</param>
    /// <returns>The citadel's list.</returns>
    SceneObject Place(ChestResource? chest)
    {
        var list = Kit.List("", () => new ChestVaultItem { Player = () => bench.Member, Choose = _ => { } });
        bench.Place(list.Object.Sized(600, 400));
        ((RectTransform)list.Transform).SizeDelta = new(600, 400);
        list.Items = [new ChestSlot(chest, IsForVip: false, IsOpen: true)];
        bench.Frames(3);
        return list.Object;
    }

    PanelChestData Show(ChestResource chest, Func<MissionResource, ResourceChange?>? costs)
    {
        var panel = PanelChestData.Create(() => { }, () => { }, () => { });
        bench.Place(panel.Object);
        panel.SetChestData(chest, bench.Member, costs);
        return panel;
    }
}
