using Ostrevan.Adventure;
using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Features.Results;

public sealed class RewardListTests : IDisposable
{
    readonly Member member;
    readonly MenuBench bench;

    public RewardListTests(ServerContentFixture fixture)
    {
        member = SampleAccounts.CreateMember(fixture.Content);
        bench = new MenuBench(member);
    }

    public void Dispose() => bench.Dispose();

    /// <param name="way">The button that leads on sends "Back", too, as soon as it is there.</param>
    [Theory]
    [InlineData("Okay")]
    [InlineData("Back")]
    [InlineData("Button")]
    public void WhoHurriesStillDecidesAboutTheChest(string way)
    {
        var list = Open(new ChangeIntAdd("Coin", 5), new ChangeIntAdd("Gem", 5), Won(member.Chests[^1]));
        for (var press = 0; press < 40 && !list.ChestActions.Object.ActiveInHierarchy; press++) Press();
        Assert.True(list.ChestActions.Object.ActiveInHierarchy);
        Press();
        Assert.False(list.ChestRewardActioned);
        bench.Frames(10);
        Press();
        Assert.True(list.ChestRewardActioned);

        void Press()
        {
            if (way != "Button") list.SendMenuControllerEvent(way);
            else if (list.ContinueButton.Object.ActiveInHierarchy) list.ContinueButton.Click();
            else list.NextButton.Click();
            bench.Frames(1);
        }
    }

    /// <summary>What else was won waits meanwhile, and must not be lost.</summary>
    [Fact]
    public void WhoThinksAgainAboutARewardCanGoOn()
    {
        var loadout = member.GetActiveHero()!.ActiveLoadout!;
        var list = Open([.. member.Items.Where(item => loadout.GetCollectableEquipSlot(item) == "").Take(3).Select(Won)]);
        for (var frame = 0; frame < 200 && !list.SalvageButton.Object.ActiveInHierarchy; frame++) bench.Frames(1);
        Assert.Equal(0, list.CurrentRewardDataIndex);
        list.ButtonSalvage();
        bench.Frames(20);
        Assert.IsType<SalvageMenu>(bench.Primary.CurrentMenu).Cancel();
        for (var frame = 0; frame < 20 && (list.InputBlocked || !list.IsOwnersActiveMenu()); frame++) bench.Frames(1);
        Assert.True(list.ContinueButton.Object.ActiveInHierarchy);
        list.ButtonContinue();
        bench.Frames(2);
        Assert.Equal(1, list.CurrentRewardDataIndex);
    }

    [Fact]
    public void TheNextRewardWaitsWhileThePlayerIsBusyAndThenComesByItself()
    {
        var loadout = member.GetActiveHero()!.ActiveLoadout!;
        var list = Open([.. member.Items.Where(item => loadout.GetCollectableEquipSlot(item) == "").Take(3).Select(Won)]);
        for (var frame = 0; frame < 200 && !list.SalvageButton.Object.ActiveInHierarchy; frame++) bench.Frames(1);
        list.ButtonSalvage();
        bench.Frames(60);
        Assert.Equal(0, list.CurrentRewardDataIndex);
        Assert.IsType<SalvageMenu>(bench.Primary.CurrentMenu).Cancel();
        for (var frame = 0; frame < 100 && list.CurrentRewardDataIndex < 2; frame++) bench.Frames(1);
        Assert.Equal(2, list.CurrentRewardDataIndex);
    }

    /// <summary>The vault had no room for it.</summary>
    [Fact]
    public void WhatIsGoneAlreadySaysSo()
    {
        var found = Won(member.Items[0]);
        found.ResourceId = 987_654;
        var list = Open(found);
        bench.Frames(20);
        Assert.Contains("[SALVAGED_AFFIX]".Localize(), list.NameLabel.Text);
        Assert.DoesNotContain("[ITEM_DESC]".Localize(), list.HelpLabel.Text);
        Assert.False(list.UnlockButton.Object.ActiveSelf);
    }

    /// <summary>The one that is told of has it in its description, the others on their tiles.</summary>
    [Fact]
    public void EveryAmountIsToldOnce()
    {
        var list = Open(new ChangeIntAdd("Coin", 5), new ChangeIntAdd("Gem", 7));
        for (var frame = 0; frame < 200 && !list.ContinueButton.Object.ActiveInHierarchy; frame++) bench.Frames(1);
        foreach (var told in (int[])[1, 0, 1])
        {
            list.ChangeReward(told);
            Assert.Equal([told != 0, told != 1], list.RewardEntries.Select(entry => entry.Label!.Object.ActiveInHierarchy));
            Assert.Equal(list.RewardEntries[told].Label!.Text, list.AmountLabel.Text);
        }
    }

    /// <summary>Its tile was silent when pressed.</summary>
    [Fact]
    public void TheMoneyOfAnAdventureIsExplainedAsAllElse()
    {
        var list = Open(new RewardListData([new ChangeIntAdd("AdventureCurrency0", 25), new ChangeIntAdd("Coin", 25)])
        {
            ResourceCurrencyParent = new AdventureData { CurrencyFileBases = ["Waymark"] },
        });
        for (var frame = 0; frame < 200 && !list.ContinueButton.Object.ActiveInHierarchy; frame++) bench.Frames(1);
        List<string> explained = [];
        foreach (var entry in list.RewardEntries)
        {
            entry.Button!.Click();
            bench.Frames(12);
            var tip = Assert.IsType<TooltipMenu>(MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu);
            explained.Add(tip.ToolTipPanel.Title.Text);
            tip.CloseMenu();
            bench.Frames(12);
        }
        Assert.Equal(["[ADVENTURECURRENCY_WAYMARK_NAME]", "[COIN_NAME]"], explained.Order());
    }

    [Fact]
    public void ANewLookIsSeenWhole()
    {
        var list = Open(new ChangeBitArrayFlagAdd("SkinsOwned_Paladin_Male", 1));
        for (var frame = 0; frame < 200 && !list.ContinueButton.Object.ActiveInHierarchy; frame++) bench.Frames(1);
        var (look, told) = (list.RewardEntries[0].Rectangle!.GetWorldArea(), list.InformationFitter.Rectangle!.GetWorldArea());
        Assert.False(look.Overlaps(told), $"{look} and {told}");
    }

    RewardListMenu Open(params ResourceChange[] rewards) => Open(new RewardListData(rewards));

    RewardListMenu Open(RewardListData data)
    {
        bench.Primary.BeginPushChildMenu("RewardList/PF_Menu_RewardsDisplay", data);
        bench.Frames(6);
        return Assert.IsType<RewardListMenu>(bench.Primary.CurrentMenu);
    }

    static ChangeObjectAdd Won(WrappedResource thing)
    {
        string[] numbers = thing is ItemResource
            ? ["ItemId", "Level", "CurrentRarity", "Element"] : ["Tier", "Level", "ChestType", "DungeonChapterId"];
        return new(thing.Type, [.. numbers.Select(name => new ChangeIntSet(name, thing.GetInt(ResourceCache.TypeHash[name])))]) {
            ResourceId = thing.ResourceId };
    }
}
