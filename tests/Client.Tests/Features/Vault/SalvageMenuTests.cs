using Ostrevan.Client.Tests.Presentation;
using Ostrevan.Server.Samples;

namespace Ostrevan.Client.Tests.Features.Vault;

public sealed class SalvageMenuTests : IDisposable
{
    readonly Member member;
    readonly MenuBench bench;
    readonly List<bool> answers = [];

    public SalvageMenuTests(ServerContentFixture fixture)
    {
        member = SampleAccounts.CreateMember(fixture.Content);
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.CollectableSalvage)));
        bench = new MenuBench(member);
        bench.Push(new VyrnMenu());
    }

    ItemResource Item => member.Items[0];
    MessageDialog Warning => Assert.IsType<MessageDialog>(bench.Dialogs.CurrentMenu);

    public void Dispose() => bench.Dispose();

    SalvageMenu Open(string address, SalvageMenu.InitData data)
    {
        bench.Primary.BeginPushChildMenu(address, data);
        bench.Frames(20);
        return Assert.IsType<SalvageMenu>(bench.Primary.CurrentMenu);
    }

    SalvageMenu OpenForItem() => Open(SalvageMenu.Address, SalvageMenu.InitData.BuildSalvageMenuData(Item, answers.Add));

    SalvageMenu OpenForMany() => Open(SalvageMenu.MassAddress,
        SalvageMenu.InitData.BuildMassSalvageMenuData(answers.Add, null, null, rarity => rarity == 2, "Item", null));

    /// <summary>Only a yes to the warning takes anything apart, and it is told once, whoever closes the menu.</summary>
    [Theory]
    [InlineData("accept", true)]
    [InlineData("decline", false)]
    [InlineData("close under the warning", false)]
    [InlineData("close without asking", false)]
    public void TheAnswerIsToldOnce(string way, bool isConfirmed)
    {
        var menu = OpenForItem();
        if (way != "close without asking") menu.ConfirmButton!.Button!.Click();
        bench.Frames();
        if (way == "accept") Warning.OnButtonConfirm();
        if (way == "decline") Warning.OnButtonCancel();
        if (way == "close under the warning")
        {
            menu.CloseMenu();
            bench.Frames();
            Warning.OnButtonConfirm();
        }
        bench.Frames();
        if (way == "decline") Assert.Empty(answers);
        menu.CloseMenu();
        bench.Frames();
        Assert.Equal([isConfirmed], answers);
        Assert.False(bench.Primary.HasMenuOfType<SalvageMenu>());
    }

    [Fact]
    public void WhatIsLockedStays()
    {
        member.ApplyChangeSet(
            ChangeSet.Of(0, new ChangeNavigate(Item.ResourceId, new ChangeIntSet("Flags", CollectableUtility.FlagTypes.UserLocked))));
        var menu = OpenForItem();
        menu.Confirm();
        bench.Frames();
        Assert.Equal(CollectableUtility.CONSUME_ERROR_USER_LOCKED.Localize(), Warning.Message.Text);
        Warning.OnButtonCancel();
        bench.Frames();
        Assert.Empty(answers);
    }

    [Fact]
    public void WhatAHeroHasBroughtCanGoForNothing()
    {
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(Item.ResourceId, new ChangeIntSet("Level", 1),
            new ChangeIntSet("CurrentRarity", 0), new ChangeIntSet("Flags", CollectableUtility.FlagTypes.Brought))));
        var menu = OpenForItem();
        Assert.Empty(menu.MainRewards!);
        Assert.Equal("[SALVAGE_HELP_BROUGHT]".Localize(), menu.TextSalvageHelp!.Text);
        Assert.True(menu.ConfirmButton!.Button!.Interactable);

        // The inventory opens the menu for many, with the piece chosen.
        var many = Open(SalvageMenu.MassAddress, SalvageMenu.InitData.BuildSalvageMenuData(
            [Item.ResourceId], member, answers.Add, null, null, null, "Item", "", null));
        Assert.Equal([true, true], new[] { many.ConfirmButton!, many.ClearButton! }.Select(button => button.IsInteractable()));
        many.UpdateRewards([Item.ResourceId], "");
        Assert.Equal("[SALVAGE_HELP_BROUGHT]".Localize(), many.TextSalvageHelp!.Text);
    }

    [Fact]
    public void ManyPiecesWarnOfAllWhoWearThem()
    {
        var loadout = member.GetActiveHero()!.ActiveLoadout!;
        long[] worn = [loadout.GetEquippedItemResourceId(EquipSlotType.Weapon), loadout.Spell0];
        var menu = OpenForMany();
        Assert.False(menu.ConfirmButton!.IsInteractable());
        Assert.Equal([false, false, true, false, false, false], menu.RarityQuickSelectionButtons.Select(button => button.IsInteractable()));

        menu.UpdateRewards(worn, "");
        Assert.Equal("[N_ITEMS]".Localize(2), menu.TextSubHeader!.Text);
        menu.Confirm();
        bench.Frames();
        Assert.StartsWith("[MASS_SALVAGE_WARNING_ITEMS_EQUIPPED]".Localize(2, "[IN_N_LOADOUT]".Localize(1), "[IN_N_HERO]".Localize(1)),
            Warning.Message.Text);

        Warning.OnButtonCancel();
        bench.Frames();
        menu.UpdateRewards(worn[..1], "");
        menu.Confirm();
        bench.Frames();
        Assert.StartsWith("[SALVAGE_WARNING_ITEMS_EQUIPPED]", Warning.Message.Text);

        Warning.OnButtonCancel();
        bench.Frames();
        menu.UpdateRewards([], "");
        Assert.False(menu.ConfirmButton.IsInteractable());
    }

    /// <summary>As when the player has let go of all again.</summary>
    [Fact]
    public void WhoeverHasChosenNothingYetReadsWhatToDo()
    {
        var menu = OpenForMany();
        Assert.Equal("[NO_ITEMS_MASS_SALVAGE_HELP]".Localize(), menu.TextSalvageHelp!.Text);
        Assert.Equal("[NONE_SELECTED]".Localize(), menu.TextSubHeader!.Text);
    }

    [Fact]
    public void ASelectionThatIsThereAlreadyIsCounted()
    {
        long[] spare = [.. member.Items.Where(item => !item.IsEquippedInAnyLoadout(member, out _)).Take(3).Select(item => item.ResourceId)];
        var menu = Open(SalvageMenu.MassAddress,
            SalvageMenu.InitData.BuildSalvageMenuData(spare, member, answers.Add, null, null, null, "Item", "", null));
        menu.Confirm();
        bench.Frames();
        Assert.StartsWith("[MASS_SALVAGE_WARNING_ITEMS]".Localize(3), Warning.Message.Text);
    }

    [Fact]
    public void OddsOfManyAreThoseOfAnyAmongThem()
    {
        long[] minions = [.. Enumerable.Range(90_001, 20).Select(static id => (long)id)];
        member.ApplyChangeSet(ChangeSet.Of(0, [.. minions.Select(static id => new ChangeObjectAdd("Minion",
            [new ChangeIntSet("MinionId", MinionData.BASE_MINION_ID + 1), new ChangeIntSet("Level", 1)]) { ResourceId = id })]));
        var menu = OpenForMany();
        menu.UpdateRewards(minions[..1], "");
        var one = Assert.Single(menu.SalvageRewardsList.SubResources);
        Assert.Equal((1, 0.1f), (((ChangeIntAdd)one.Change!).Value, one.Chance));

        menu.UpdateRewards(minions, "");
        var any = Assert.Single(menu.SalvageRewardsList.SubResources);
        var amount = Assert.IsType<ChangeIntAddRandom>(any.Change);
        Assert.Equal((1, 20, 1.98), (amount.MinValue, amount.MaxValue, Math.Round(any.Chance, 2)));

        // One of a higher level has better odds, and what it brings is the same.
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(minions[0], new ChangeIntSet("Level", 5))));
        menu.UpdateRewards([], "");
        menu.UpdateRewards(minions, "");
        any = Assert.Single(menu.SalvageRewardsList.SubResources);
        Assert.Equal((20, 2.37), (((ChangeIntAddRandom)any.Change!).MaxValue, Math.Round(any.Chance, 2)));
    }

    /// <summary>Each press counts only what it has changed.</summary>
    [Fact]
    public void WhatWasChosenAndLetGoLeavesNoTrace()
    {
        var menu = OpenForMany();
        var all = member.Items.Select(item => item.ResourceId).ToArray();
        menu.UpdateRewards(all, "");
        var sum = Describe(menu);
        foreach (var count in new[] { 1, 5, 3, all.Length }) menu.UpdateRewards(all[..count], "");
        Assert.Equal(sum, Describe(menu));

        // What has been counted is worth more by now.
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(Item.ResourceId, new ChangeIntSet("Level", Item.ActualLevel + 5))));
        menu.UpdateRewards(all, "");
        var after = Describe(menu);
        menu.UpdateRewards([], "");
        menu.UpdateRewards(all, "");
        Assert.NotEqual(sum, after);
        Assert.Equal(after, Describe(menu));

        static string[] Describe(SalvageMenu menu) =>
        [
            .. menu.MainRewards!.Concat(menu.SubRewards!.Select(reward => reward.Change)).Zip(
                menu.MainRewards!.Select(_ => -1f).Concat(menu.SubRewards!.Select(reward => reward.Chance)),
                (change, chance) =>
                    $"{((ChangeIntAdd)change!).Hash} {((ChangeIntAdd)change).Value} {(change as ChangeIntAddRandom)?.MinValue} "
                        + $"{(change as ChangeIntAddRandom)?.MaxValue} {chance}").Order(),
        ];
    }

    [Fact]
    public void GearThatTheHeroWouldMissIsNotTakenApartUnnoticed()
    {
        var loadout = member.GetActiveHero()!.ActiveLoadout!;
        var level = member.GetActiveHero()!.Level;
        ItemResource[] helms =
            [.. member.Items.Where(item =>
                item.GetBaseData<ItemData>()!.Type == GearType.Helm && loadout.GetCollectableEquipSlot(item) == "")
                .OrderByDescending(item => item.GetGearScore(level))];
        Assert.DoesNotContain("[SALVAGING_BETTER_ITEMS]", Warn(helms[1]), StringComparison.Ordinal);
        Assert.Contains("[SALVAGING_BETTER_ITEMS]", Warn(helms), StringComparison.Ordinal);
    }

    /// <summary>What scores even higher may come with less armour, and has no arrow.</summary>
    [Fact]
    public void WhatHasAnArrowIsMissedAlsoBesideWhatScoresHigher()
    {
        const long worn = 77_000, better = worn + 1, rival = worn + 2;
        var hero = member.GetActiveHero()!;
        var helms = member.Items.Where(item => item.GetBaseData<ItemData>()!.Type == GearType.Helm).ToArray();
        member.ApplyChangeSet(ChangeSet.Of(0,
        [
            Create(worn, level: 10, "Armor"), Create(better, level: 11, "Armor"), Create(rival, level: 13, "Speed"),
            new ChangeNavigate(
                hero.ResourceId, new ChangeNavigate(hero.ActiveLoadoutId, new ChangeLongSet("EquipSlotTypeHelm", worn))),
            .. helms.Select(helm => new ChangeObjectRemove(helm.ResourceId)),
        ]));
        Assert.Equal((true, false), (member.GetItem(better)!.IsImprovement(member), member.GetItem(rival)!.IsImprovement(member)));
        Assert.Contains("[SALVAGING_BETTER_ITEMS]", Warn(member.GetItem(better)!), StringComparison.Ordinal);
        Assert.DoesNotContain("[SALVAGING_BETTER_ITEMS]", Warn(member.GetItem(rival)!), StringComparison.Ordinal);

        ChangeObjectAdd Create(long id, int level, string attribute) => new("Item",
        [
            new ChangeIntSet("ItemId", helms[0].ItemId), new ChangeIntSet("Level", level),
            new ChangeIntSet("CurrentRarity", (int)RarityType.Rare), new ChangeStringSet(ResourceCache.AttributeIndex(0), attribute),
        ]) { ResourceId = id };
    }

    string Warn(params ItemResource[] leaving)
    {
        var menu = OpenForMany();
        menu.UpdateRewards([.. leaving.Select(item => item.ResourceId)], "");
        menu.Confirm();
        bench.Frames();
        var text = Warning.Message.Text;
        Warning.OnButtonCancel();
        menu.CloseMenu();
        bench.Frames(20);
        return text;
    }
}
