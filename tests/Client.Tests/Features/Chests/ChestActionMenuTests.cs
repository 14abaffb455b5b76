using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Features.Chests;

public sealed class ChestActionMenuTests(ServerContentFixture fixture)
{
    /// <summary>Both together made the window larger for a moment.</summary>
    [Fact]
    public void WhatOneCanDoWithAChestIsGoneBeforeTheAdviceComesBack()
    {
        var member = SampleAccounts.CreateMember(fixture.Content);
        using var bench = new MenuBench(member);
        bench.Primary.BeginPushChildMenu(ChestActionMenu.Address, new ChestActionMenu.InitData(member.Chests[^1].ResourceId, null));
        bench.Frames(60);
        var menu = Assert.IsType<ChestActionMenu>(bench.Primary.CurrentMenu);
        ((ChestActionItem)menu.ChestScroller.GetCellAt(0)!).OnChestSelected();
        bench.Frames(60);
        Assert.True(menu.Actions.Object.ActiveInHierarchy);

        menu.CloseChestActions();
        for (var frame = 0; frame < 60; frame++)
        {
            bench.Frames(1);
            Assert.False(menu.ChooseLabel.Object.ActiveSelf && menu.Actions.Object.ActiveInHierarchy);
        }
        Assert.True(menu.ChooseLabel.Object.ActiveSelf);
    }

    /// <summary>When days by the fire are over, a minion may still be at work in the place there.</summary>
    [Theory]
    [InlineData(1, "[CHEST_ACTION_HELP]")]
    [InlineData(2, "[CHEST_ACTION_HELP_N]")]
    public void AsManyChestsHaveToGoAsTheAdviceTells(int tooMany, string advice)
    {
        var member = SampleAccounts.CreateMember(fixture.Content);
        using var bench = new MenuBench(member);
        for (var id = 900_000; member.Chests.Count < member.MaxStoredChests + tooMany; id++)
            member.ApplyChangeSet(ChangeSet.Of(0, new ChangeObjectAdd("ChestRegular", []) { ResourceId = id }));
        ChestActionMenu.ResultType? result = null;
        bench.Primary.BeginPushChildMenu(
            ChestActionMenu.Address, new ChestActionMenu.InitData(member.Chests[^1].ResourceId, answer => result = answer));
        bench.Frames(60);
        var menu = Assert.IsType<ChestActionMenu>(bench.Primary.CurrentMenu);
        Assert.Equal(advice, menu.ChooseLabel.Text);

        for (var gone = 0; gone < tooMany; gone++)
            member.ApplyChangeSet(ChangeSet.Of(0, new ChangeObjectRemove(member.Chests[0].ResourceId)));
        menu.CloseMenu();
        Assert.Equal(ChestActionMenu.ResultType.Stored, result);
    }
}
