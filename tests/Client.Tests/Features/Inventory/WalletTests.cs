using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Inventory;

public sealed class WalletTests(ServerContentFixture fixture)
{
    /// <summary>There are sixteen crystals, five in a row.</summary>
    [Fact]
    public void WhatIsLeftOverKeepsToTheColumnsAboveIt()
    {
        var member = SampleAccounts.CreateMember(fixture.Content);
        member.ApplyChangeSet(ChangeSet.Of(
            member.GetDate(), [.. ResourceCache.FollowerCrystalHashes.Select(static crystal => new ChangeIntAdd(crystal, 1))]));
        using var bench = new MenuBench(member);
        bench.Push(new VyrnMenu());
        bench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_Wallet);
        bench.Frames(20);
        var rows = Assert.IsType<WalletMenu>(bench.Primary.CurrentMenu).Rows;
        var last = rows.Items.ToList().FindIndex(static row => row[0].Label == "[WALLET_RELICS]") - 1;
        rows.View.JumpTo(last);
        bench.Frames();
        Assert.Equal(WidthIn(last - 1), WidthIn(last), tolerance: 1f);

        float WidthIn(int row) => rows.View.GetCellAt(row)!.Object.GetComponentInChildren<SimpleListItem>()!.Rectangle!.Width;
    }
}
