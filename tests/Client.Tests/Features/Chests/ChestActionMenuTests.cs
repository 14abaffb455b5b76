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
}
