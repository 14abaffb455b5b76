using Ostrevan.Client.Tests.Presentation.Input;

namespace Ostrevan.Client.Tests.Server;

public sealed class ChestTests(ServerContentFixture fixture)
{
    const string Contents = "tutorial_chest_openchest";
    const int Tier = 2;

    static VyrnMenu? Current => MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu;

    [Fact]
    public async Task WhatWasWonIsWornTwoPressesAfterTheChest()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var chest = Chest();
        var member = Enter(game, chest, new ChangeIntAdd("ChestKey2", 1));
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, "RewardList/PF_Menu_RewardsDisplay", new RewardListData([chest]));
        var list = game.WaitForMenu<RewardListMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => list.ChestActions.Object.ActiveInHierarchy, "ways to open it");
        list.ChestActions.OpenChestKeyButton.Button!.Clicked!();
        game.Step(() => Current is OpenChestMenu, "chest on the table");
        game.Step(
            () => Current is RewardListMenu { InputBlocked: false } contents && contents != list
                && contents.UnlockButton.Object.ActiveInHierarchy, "something to wear");
        var shown = (RewardListMenu)Current!;
        shown.UnlockButton.Button!.Clicked!();
        var found = shown.PendingRewards.OfType<ChangeObjectAdd>().Single();
        game.Step(() => member.GetItem(found.ResourceId)!.IsEquippedInAnyLoadout(member, out _), "worn");
        game.Step(() => !shown.UnlockButton.Object.ActiveSelf, "nothing left to wear");

        Assert.Equal((0, null), (member.GetNumKeys(Tier), member.GetChest(chest.ResourceId)));
        game.Step(() =>
        {
            if (!Lessons.Follow() && Current == shown) shown.SendBackButtonEvent();
            return list.NameLabel.Text.Contains("[UNLOCKED_AFFIX]".Localize());
        }, "the chest again");
        Assert.False(list.HelpLabel.Object.ActiveSelf);
        GoHome(game);
        Assert.Empty(game.Errors);
    }

    /// <summary>While the way on is being prepared, it would offer to open the chest once more.</summary>
    [Fact]
    public async Task AnOpenedChestIsNotSeenAgain()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var chest = Chest();
        var member = Enter(game, chest, new ChangeIntAdd("ChestKey2", 1));
        ChestActionSingleMenu menu = null!;
        bool? isSeen = null;
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_ChestActionSingle_Hunts", new ChestActionSingleMenu.InitData(
            member.GetChest(chest.ResourceId)!, _ => isSeen = menu.ChestName.Object.ActiveInHierarchy, Tutorials.StepId.Invalid, null, ""));
        menu = game.WaitForMenu<ChestActionSingleMenu>(MenuSystem.LayerType.Primary);
        menu.Actions.ButtonUnlockChestWithKeys();
        game.Step(() => Current is OpenChestMenu, "chest on the table");
        GoHome(game);
        Assert.False(isSeen);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task AnotherWeaponIsComparedWithTheOneInHand()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var found = new ChangeObjectAdd("Item", [new ChangeIntSet("ItemId", ItemData.BASE_ITEM_ID), new ChangeIntSet("Level", 3),
            new ChangeIntSet("CurrentRarity", 1), new ChangeIntSet("Element", 2)]);
        var member = Enter(game, found);
        var loadout = member.GetActiveHero()!.ActiveLoadout!;
        Assert.NotEqual(0, loadout.GetEquippedItemResourceId(EquipSlotType.Weapon));
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, "RewardList/PF_Menu_RewardsDisplay", new RewardListData([found]));
        var list = game.WaitForMenu<RewardListMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => list.UnlockButton.Object.ActiveInHierarchy, "something to wear");
        list.UnlockButton.Button!.Clicked!();
        var compare = game.WaitForMenu<CollectableCompareMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal((loadout.GetEquippedItemResourceId(EquipSlotType.Weapon), found.ResourceId),
            (compare.EquippedCollectable!.ResourceId, compare.SelectedCollectable!.ResourceId));
        compare.SelectedPanel.ButtonEquip!.Button!.Clicked!();
        game.Step(() => list == Current, "the list again");
        Assert.Equal(found.ResourceId, loadout.GetEquippedItemResourceId(EquipSlotType.Weapon));
        Assert.Contains("[EQUIPPED_AFFIX]".Localize(), list.NameLabel.Text);
        Assert.False(list.UnlockButton.Object.ActiveSelf);

        list.SalvageButton.Clicked!();
        game.WaitForMenu<SalvageMenu>(MenuSystem.LayerType.Primary).Confirm();
        // It is worn by now.
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
        game.Step(() => !Lessons.Follow() && !member.TryGetCollectable(found.ResourceId, out _), "taken apart");
        game.Step(() => list.NameLabel.Text.Contains("[SALVAGED_AFFIX]".Localize()), "told");
        Assert.False(list.SalvageButton.Object.ActiveSelf);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task OfTwoNewWeaponsOnlyTheLastOneIsCalledWorn()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        ChangeObjectAdd[] found = [.. Enumerable.Range(2, 2).Select(level => new ChangeObjectAdd(
            "Item", [new ChangeIntSet("ItemId", ItemData.BASE_ITEM_ID), new ChangeIntSet("Level", level)]))];
        var member = Enter(game, found);
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, "RewardList/PF_Menu_RewardsDisplay", new RewardListData([.. found]));
        var list = game.WaitForMenu<RewardListMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => list.RewardNavigationController.Alpha >= 1 && !list.IsAnimatingRewards, "all of them");
        for (var reward = 0; reward < found.Length; reward++)
        {
            list.ChangeReward(reward);
            list.ButtonEquip();
            game.WaitForMenu<CollectableCompareMenu>(MenuSystem.LayerType.Primary).SelectedPanel.ButtonEquip!.Button!.Clicked!();
            game.Step(() => list == Current && list.NameLabel.Text.Contains("[EQUIPPED_AFFIX]".Localize()), "worn");
        }
        list.ChangeReward(0);
        Assert.Equal((true, false), (list.UnlockButton.Object.ActiveSelf, list.NameLabel.Text.Contains("[EQUIPPED_AFFIX]".Localize())));
    }

    [Fact]
    public async Task ANewSpellPushesOutTheOneThatIsPicked()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        ChangeObjectAdd[] found = [.. Enumerable.Range(3, 5).Select(kind =>
            new ChangeObjectAdd("Spell", [new ChangeIntSet("SpellId", SpellData.BASE_SPELL_ID + kind), new ChangeIntSet("Level", 1)]))];
        var member = Enter(game, found);
        var hero = member.GetActiveHero()!;
        var loadout = member.GetActiveHero()!.ActiveLoadout!;
        for (var slot = 0; hero.IsSpellEquipSlotUnlocked(slot) && slot < LoadoutResource.UltimateSpellEquipSlot; slot++)
        {
            var spell = found[slot].ResourceId;
            game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).Send(MenuMessages.EquipSpell, KeyValuePair.Create(spell, slot));
            game.Step(() => loadout.GetSpellAtEquipSlotIndex(slot) == spell, "full");
        }
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, "RewardList/PF_Menu_RewardsDisplay", new RewardListData([found[^1]]));
        var list = game.WaitForMenu<RewardListMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => list.UnlockButton.Object.ActiveInHierarchy, "something to learn");
        list.UnlockButton.Button!.Clicked!();
        var picker = game.WaitForMenu<EquipSlotPickerMenu>(MenuSystem.LayerType.Primary);
        picker.EquipSlotButtons[0].CollectableButton!.Button!.OnSubmit();
        picker.ConfirmButton.Button!.OnSubmit();
        game.Step(() => list == Current && !list.UnlockButton.Object.ActiveSelf, "learned");
        Assert.Equal(found[^1].ResourceId, loadout.GetSpellAtEquipSlotIndex(0));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task AWeakerCopyOfAKnownSpellIsNotOfferedInItsPlace()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        ChangeObjectAdd[] found = [.. new[] { RarityType.Rare, RarityType.Common, RarityType.Epic }.Select(rarity => new ChangeObjectAdd(
            "Spell", [new ChangeIntSet("SpellId", SpellData.BASE_SPELL_ID + 3), new ChangeIntSet("Level", 1),
                new ChangeIntSet("CurrentRarity", (int)rarity)]))];
        var member = Enter(game, found);
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary)
            .Send(MenuMessages.EquipSpell, KeyValuePair.Create(found[0].ResourceId, 0));
        game.Step(() => member.GetActiveHero()!.ActiveLoadout!.GetSpellAtEquipSlotIndex(0) == found[0].ResourceId, "known");
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, "RewardList/PF_Menu_RewardsDisplay", new RewardListData([found[1], found[2]]));
        var list = game.WaitForMenu<RewardListMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => list.RewardNavigationController.Alpha >= 1 && !list.IsAnimatingRewards, "both of them");
        list.ChangeReward(0);
        Assert.False(list.UnlockButton.Object.ActiveSelf);
        list.ChangeReward(1);
        Assert.True(list.UnlockButton.Object.ActiveSelf);
    }

    [Fact]
    public async Task AFullVaultMakesRoomForANewChest()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = Enter(game, [.. Enumerable.Range(0, 12).Select(_ => Chest())]);
        var places = member.MaxStoredChests;
        var coins = member.Coin;
        Assert.True(member.Chests.Count > places);
        while (member.Chests.Count > places)
        {
            // The hub asks by itself, once for each chest that has no place.
            var asked = game.WaitForMenu<ChestActionSingleMenu>(MenuSystem.LayerType.Primary);
            asked.Actions.StoreChestButton.Button!.Clicked!();
            var vault = game.WaitForMenu<ChestActionMenu>(MenuSystem.LayerType.Primary);
            game.Step(() => !Lessons.Follow() && vault.ChestScroller.GetCellAt(0) != null, "explained");
            var count = member.Chests.Count;
            var cell = (ChestActionItem)vault.ChestScroller.GetCellAt(0)!;
            cell.OnChestSelected();
            vault.Actions.SalvageChestButton.Button!.Clicked!();
            game.Step(
                () => !Lessons.Follow() && MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu is SalvageMenu { InputBlocked: false },
                "what it gives");
            Assert.Equal(count, member.Chests.Count);
            ((SalvageMenu)MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu!).Confirm();
            game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
            game.Step(() => member.Chests.Count < count && vault != Current, "one chest less");
        }
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        Assert.True(member.Coin > coins);
        game.Step(
            () => MenuSystem.Get(MenuSystem.LayerType.Utility)!.CurrentMenu is SystemBarMenuFull bar
                && bar.CoinText!.Text == member.Coin.Localize(), "coins counted");
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(InputType.Controller)]
    [InlineData(InputType.Touch)]
    public async Task WhoHasNoMouseGoesFromAChestToItsKeyButADoublePressSpendsNone(InputType device)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = Enter(game, [.. Enumerable.Range(0, 4).Select(_ => Chest()), new ChangeIntAdd("ChestKey2", 1), .. Lessons.AllBut()]);
        var player = new DevicePlayer(game, device);
        player.Wake();
        player.Press(game.WaitForMenu<ChestActionSingleMenu>(MenuSystem.LayerType.Primary).Actions.StoreChestButton.Button!);
        var vault = game.WaitForMenu<ChestActionMenu>(MenuSystem.LayerType.Primary);
        var key = vault.Actions.OpenChestKeyButton.Button!;
        player.Press(((ChestActionItem)vault.ChestScroller.GetCellAt(1)!).MetroTile.Button!);
        game.Step(() => player.Current == key, "the key");
        player.Touch();
        var later = game.Engine.Clock.RealTime + 0.5;
        game.Step(() => game.Engine.Clock.RealTime >= later, "a moment");
        Assert.Equal(1, member.GetNumKeys(Tier));
        player.Press(key);
        game.Step(() => member.Chests.Count == member.MaxStoredChests, "room");
        Assert.Equal(0, member.GetNumKeys(Tier));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task AMinionOpensAChestWhileTimePassesOrAtOnceForFood()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var minion = new ChangeObjectAdd("Minion", [new ChangeIntSet("MinionId", MinionData.BASE_MINION_ID), new ChangeIntSet("Level", 1)]);
        var member = Enter(game, Chest(), minion, new ChangeIntSet("Food", 5_000));
        var hub = game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        var asked = Press();
        // The vault has no room left beside its places.
        var places = hub.OwnedChestList.Scroller;
        Assert.Equal(places.CellCount * (ChestListEntry.Size + ChestList.Spacing) - ChestList.Spacing, places.ViewLength, 1f);
        Assert.True(asked.ActionMinionGroup.ActiveSelf);
        game.Step(() => asked.ActionMinionList.MinionScroller.GetCellAt(0) != null, "minions");
        ((MinionListEntry)asked.ActionMinionList.MinionScroller.GetCellAt(0)!).ButtonOnMinionSelected();
        var question = game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        Assert.EndsWith("[MINION_CUNNING_BONUS]".Localize(asked.ActionMinionList.Minions[0].CunningBonusPercentageChance.Localize(1)),
            question.Message.Text, StringComparison.Ordinal);
        question.OnButtonConfirm();
        game.Step(() => member.TryGetChestMission(member.Chests[0].ResourceId, out _) && Current == hub, "mission");

        asked = Press();
        asked.ButtonCancelMission();
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonCancel();
        game.Step(() => asked is { InputBlocked: false } && !MessageDialog.ShowingDialog, "a second thought");
        Assert.True(member.TryGetChestMission(member.Chests[0].ResourceId, out _));
        asked.ButtonCancelMission();
        game.AcceptLoss();
        game.Step(
            () =>
                !member.TryGetChestMission(member.Chests[0].ResourceId, out _) && Current is ChestActionSingleMenu { InputBlocked: false },
                "a minion that is back");
        ((ChestActionSingleMenu)Current!).MinionsButton.Clicked!();
        var vault = game.WaitForMenu<MinionVaultMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => vault.Vault.CollectableScroller.GetCellAt(0) is VaultRowCellView { Cells: [{ CollectableResourceId: > 0 }, ..] },
            "minions to look at");
        ((VaultRowCellView)vault.Vault.CollectableScroller.GetCellAt(0)!).Cells[0].OnClickedEvent();
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
        asked = game.WaitForMenu<ChestActionSingleMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal((true, false, false),
            (asked.MissionGroup.ActiveSelf, asked.ActionMinionGroup.ActiveSelf, asked.Actions.OpenChestGemsButton.Object.ActiveSelf));
        asked.Actions.MinionMissionButton.Button!.Clicked!();
        game.Step(() => Current is RewardListMenu { InputBlocked: false }, "contents");
        Assert.Empty(member.Chests);
        GoHome(game);
        Assert.Empty(game.Errors);

        ChestActionSingleMenu Press()
        {
            game.Step(
                () =>
                    hub is { InputBlocked: false } && hub.OwnedChestList.Scroller.GetCellAt(0) is ChestListEntry { ChestResourceId: not 0 },
                    "chest in the hub");
            ((ChestListEntry)hub.OwnedChestList.Scroller.GetCellAt(0)!).ButtonOnEntrySelected();
            return game.WaitForMenu<ChestActionSingleMenu>(MenuSystem.LayerType.Primary);
        }
    }

    [Fact]
    public async Task TheShopTellsWhatTheLockWantsAndForgetsItAfterwards()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var chest = Chest();
        Enter(game, chest, new ChangeIntSet("Gem", 0));
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Primary, "RewardList/PF_Menu_RewardsDisplay", new RewardListData([chest]));
        var list = game.WaitForMenu<RewardListMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => list.ChestActions.Object.ActiveInHierarchy, "ways to open it");
        list.ChestActions.OpenChestGemsButton.Button!.Clicked!();
        var price = GameVariables.Inst.ChestUnlockCostByType[0][Tier];
        AssertReason("[SHOP_GEMS_REQUIRED_UNLOCK_CHEST]");

        Current!.SendBackButtonEvent();
        game.Step(() => Current == list && !list.InputBlocked, "the chest again");
        list.Send(MenuMessages.ShowMissingResource, new ChangeIntRemove("Gem", -price));
        AssertReason("[SHOP_GEMS_REQUIRED]");
        Assert.Empty(game.Errors);

        void AssertReason(string key) => Assert.Equal(key.Localize(price.Localize(), TextUtility.ColorToHex("Label_Text")),
            game.WaitForMenu<ShopItemListUpsellMenu>(MenuSystem.LayerType.Primary).ShopContextText.Text);
    }

    /// <summary>What the shop has sold lies over its screens.</summary>
    [Fact]
    public async Task WhoLacksGemsForAChestFromTheShopIsNotLedBehindIt()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var chest = Chest();
        Enter(game, chest, new ChangeIntSet("Gem", 0));
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Popup, "RewardList/PF_Menu_RewardsDisplay", new RewardListData([chest]));
        var list = game.WaitForMenu<RewardListMenu>(MenuSystem.LayerType.Popup);
        game.Step(() => list.ChestActions.Object.ActiveInHierarchy, "ways to open it");
        Assert.False(list.ChestActions.OpenChestGemsButton.IsInteractable());
        Assert.Empty(game.Errors);
    }

    static ChangeObjectAdd Chest() => ChestResource.Create(0, Tier, 5, Contents, 0);

    /// <summary>A player who has got something since the last visit.</summary>
    static Member Enter(PlayedGame game, params ResourceChange[] gifts)
    {
        game.EnterHub();
        var account = game.Server!.Sessions.Single(session => session.Member != null).Member!;
        account.ApplyChangeSet(ChangeSet.Of(0, gifts), game.Server.Random, game.Server.Accounts.IdsOf(account));
        game.Server.Accounts.Save(account);
        game.RestartClient();
        return game.EnterHub();
    }

    static void GoHome(PlayedGame game) => game.Step(() =>
    {
        if (!Lessons.Follow() && Current is RewardListMenu) Current.SendBackButtonEvent();
        return Current is AnchorBase { InputBlocked: false };
    }, "hub");
}
