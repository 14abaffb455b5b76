using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Client.Tests.Server;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Chests;

public sealed class ChestActionSingleMenuTests : IDisposable
{
    readonly Member member;
    readonly MenuBench bench;

    public ChestActionSingleMenuTests(ServerContentFixture fixture)
    {
        member = SampleAccounts.CreateMember(fixture.Content);
        bench = new MenuBench(member);
    }

    public void Dispose() => bench.Dispose();

    [Fact]
    public void WhoeverWasLetGoAmongTheMinionsIsNoLongerOfferedForTheChest()
    {
        var menu = OpenLastChest();
        var gone = menu.ActionMinionList.Minions[0].ResourceId;

        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_MinionVault);
        bench.Frames(60);
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeObjectRemove(gone)));
        Assert.IsType<MinionVaultMenu>(bench.Primary.CurrentMenu).CloseMenu();
        bench.Frames(60);
        Assert.Same(menu, bench.Primary.CurrentMenu);
        Assert.DoesNotContain(menu.ActionMinionList.Minions, minion => minion.ResourceId == gone);
    }

    /// <summary>Sending one was refused.</summary>
    [Fact]
    public void MinionsAreOfferedOnlyForAChestWithALock()
    {
        Assert.True(OpenLastChest().ActionMinionGroup.ActiveSelf);
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(
            member.Chests[^1].ResourceId, new ChangeIntSet("Flags", ChestResource.FlagTypes.Unlocked))));
        Assert.False(OpenLastChest().ActionMinionGroup.ActiveSelf);
    }

    [Fact]
    public void WhoCannotPayForHasteYetCanAsSoonAsItCostsLess()
    {
        var mission = member.ChestMissions[0];
        var half = (mission.Timer!.EndDate - member.GetDate()) / 2;
        var laterPrice = -mission.GetSkipCost(member.GetDate() + half)!.Value;
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("Food", laterPrice)));
        var button = Open(mission.Chest!).Actions.MinionMissionButton;
        Assert.False(button.Button!.IsCallToAction());
        using var clock = new LaterClock(TimeSpan.FromSeconds(half));
        bench.Frames(200);
        Assert.True(button.Button!.IsCallToAction());
    }

    [Fact]
    public void WhatComesIntoThePurseMeanwhileOpensTheChest()
    {
        var chest = member.Chests[^1];
        var key = ResourceCache.GetChestKeyResourceName(chest.Tier);
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet(key, 0)));
        var menu = Open(chest);
        var button = menu.Actions.OpenChestKeyButton.Button!;
        var hint = menu.KeyLine.Text;
        Assert.False(button.IsCallToAction());
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet(key, 1)));
        Assert.True(button.IsCallToAction());
        Assert.NotEqual(hint, menu.KeyLine.Text);
    }

    [Fact]
    public void AKeyIsNamedOnlyWhereItCanBeUsed()
    {
        Assert.False(Open(member.ChestMissions[0].Chest!).KeyLine.Object.ActiveSelf);
        Assert.True(OpenLastChest().KeyLine.Object.ActiveSelf);
    }

    /// <summary>As after any other choice.</summary>
    [Fact]
    public void WhoLeavesTheMinionsInTheirOrderIsBackAtTheChest()
    {
        var menu = OpenLastChest();
        menu.ActionMinionList.SortMenuToggle.OnSubmit();
        bench.Frames(60);
        var orders = Assert.IsType<ChestMinionFilterMenu>(bench.Primary.CurrentMenu).SortOrderToggles;
        Assert.Single(orders, order => order.IsOn).OnSubmit();
        bench.Frames(60);
        Assert.Same(menu, bench.Primary.CurrentMenu);
        Assert.False(menu.ActionMinionList.SortMenuToggle.IsOn);
    }

    ChestActionSingleMenu OpenLastChest() => Open(member.Chests[^1]);

    ChestActionSingleMenu Open(ChestResource chest)
    {
        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_ChestActionSingle_ChestVault, new ChestActionSingleMenu.InitData(
            chest, null, Tutorials.StepId.Invalid, null, "", mustBeActioned: false));
        bench.Frames(60);
        return Assert.IsType<ChestActionSingleMenu>(bench.Primary.CurrentMenu);
    }
}
