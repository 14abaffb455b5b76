using Ostrevan.Client.Tests.Presentation.Input;
using Ostrevan.Client.Tests.Server;
using Tabletop;
using static Ostrevan.Client.InventoryMenu;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client.Tests.Features.Inventory;

/// <summary>Wears, looks for and takes apart what was won, by pressing buttons, with the server's answers.</summary>
public sealed class PlayedInventoryTests(ServerContentFixture fixture)
{
    const long Sword = 77_001, Ring = 77_002, Shield = 77_003, NewShield = 77_004, BestShield = 77_005, OtherRing = 77_006, Spell = 77_007;
    const int FirstChapter = 700001, PartWithBattles = 2;

    [Fact]
    public async Task WhatWasWonIsInTheHandAfterThreePresses()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member, [(Sword, GearType.Weapon)]);
        var hub = game.WaitForMenu<AnchorBase>(LayerType.Primary);

        Press(hub.AnchorGearButton.Button);
        var inventory = WaitForInventory(game);
        Press(inventory.VaultList.GetActiveCollectableCellView(Sword)!.CollectableButton.Button!);
        var compare = game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary);
        Press(compare.SelectedPanel.ButtonEquip!.Button!);

        game.Step(() => inventory.IsOwnersActiveMenu() && !compare.Exists(), "the inventory again");
        Assert.Equal(Sword, member.GetActiveHero()!.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Weapon));
        Assert.Equal(Sword, inventory.GetGearLoadoutButton(EquipSlotType.Weapon)!.CollectableResourceId);
        inventory.CloseMenu();
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        var hands = hub.HeroPortrait.CharacterInstance!.GetComponentsInChildren<WeaponAnimationData>(includeInactive: true);
        game.Step(() => hands.All(weapon => !weapon.Object.ActiveSelf), "another weapon than he was made with");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task HeroesHoldWhatTheyWearAlsoWhereTheyAreLookedAtMoreClosely()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member, [(Sword, GearType.Weapon)]);
        Apply(game, member, side => [side.GetActiveHero()!.GetEquipItemToActiveLoadoutChange(Sword, EquipSlotType.Weapon)]);
        var worn = AssetAddressUtility.WeaponPrefab(member.GetItem(Sword)!.GetBaseData<WeaponData>()!, 0);

        game.WaitForMenu<AnchorBase>(LayerType.Primary).SendMenuControllerEvent("ViewMemberDetails", member.MemberId);
        WaitForWeapon(game.WaitForMenu<HeroProfileMenu>(LayerType.Primary).Stage);
        BeginPushChildMenu(LayerType.Primary, AssetAddressConstants.Menu_SelectHero);
        game.WaitForMenu<SelectHeroMenu>(LayerType.Primary).ButtonShowHeroPreview();
        WaitForWeapon(game.WaitForMenu<CharacterPreviewMenu>(LayerType.Popup).Stage);
        Assert.Empty(game.Errors);

        void WaitForWeapon(HeroStage stage) => game.Step(() => stage.Figure is { IsLoadingCharacter: false, CharacterRender: { } figure }
            && figure.Object.GetComponentsInChildren<WeaponAnimationData>().Any(weapon => weapon.Object.Source?.Name == worn), worn);
    }

    /// <summary>The server hears of it when the hub is there again.</summary>
    [Fact]
    public async Task WhatWasLookedAtIsNoNewsInTheHub()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        Give(game, game.EnterHub(), [(Sword, GearType.Weapon)]);
        var hub = game.WaitForMenu<AnchorBase>(LayerType.Primary);
        Press(hub.AnchorGearButton.Button);
        WaitForInventory(game).CloseMenu();
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        game.Step(() => !hub.AnchorGearButton.NotificationIcon!.Object.ActiveSelf, "nothing new");
        Assert.Empty(game.Errors);
    }

    /// <summary>A new day closes all screens, the covered ones first.</summary>
    [Fact]
    public async Task TheListMayBeClosedBeforeTheMenuOverIt()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        Give(game, game.EnterHub(), [(Sword, GearType.Weapon)]);
        Press(game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button);
        WaitForInventory(game).VaultList.MassSalvageModeToggle!.OnSubmit();
        game.WaitForMenu<SalvageMenu>(LayerType.Primary);
        Get(LayerType.Primary)!.BeginPopAllMenus();
        game.Step(() => Get(LayerType.Primary)!.CurrentMenu == null, "an empty table");
        Assert.Empty(game.Errors);
    }

    /// <summary>The list lies above the question then, and its button with it.</summary>
    [Fact]
    public async Task WhoClosesTheListWhileTakingApartIsBackInTheInventory()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        Give(game, game.EnterHub(), [(Sword, GearType.Weapon)]);
        game.WaitForMenu<AnchorBase>(LayerType.Primary).ButtonOpenInventoryGear();
        var inventory = WaitForInventory(game);
        inventory.VaultList.MassSalvageModeToggle!.OnSubmit();
        game.WaitForMenu<SalvageMenu>(LayerType.Primary);
        Press(inventory.CloseButton!);
        game.Step(() => inventory.IsOwnersActiveMenu() && !inventory.VaultList.IsMassSelectionActive, "the inventory");
        Press(inventory.CloseButton!);
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        Assert.Empty(game.Errors);
    }

    /// <summary>It stands above the dark of another menu then.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task TheListToPickFromIsThereInAWindowOfAnotherShape(bool takesApart)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member, [(Sword, GearType.Weapon)]);
        Press(game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button);
        var inventory = WaitForInventory(game);
        if (takesApart) inventory.VaultList.MassSalvageModeToggle!.OnSubmit();
        else Press(inventory.GetGearLoadoutButton(EquipSlotType.Weapon)!.CollectableButton!.Button!);
        foreach (var (width, height) in new[] { (1280, 720), (720, 1280), (1600, 720), (1280, 720) })
        {
            game.Engine.Screen.Resize(width, height);
            var frames = 0;
            game.Step(() => ++frames > 20 && !inventory.IsOwnersActiveMenu()
                && inventory.VaultList.GetActiveCollectableCellView(Sword)?.CollectableButton.Button is { } sword
                && game.Engine.Navigator.CanGoTo(sword), $"the sword in a window of {width} x {height}");
        }
        Assert.Empty(game.Errors);
    }

    /// <summary>Also while the server has still to answer.</summary>
    [Fact]
    public async Task ASetBonusIsToldWithThePieceThatBringsIt()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        var needed = GameVariables.Inst.GearSetEffectPieceRequirements[0];
        var pieces = DataManager<ItemData>.Inst!.AllData!.Where(item => item.GearSet is { Length: > 0 }).GroupBy(item => item.GearSet)
            .Select(set => set.DistinctBy(item => item.Type).ToArray()).First(set => set.Length >= needed)[..needed];
        Apply(game, member, _ => [.. pieces.Select((item, at) => new ChangeObjectAdd("Item",
            [new ChangeIntSet("ItemId", item.Id), new ChangeIntSet("Level", 1), new ChangeIntSet("Element", -1)])
            { ResourceId = Sword + at })]);
        Apply(game, member, side => [.. pieces[1..].Select((item, at) =>
            side.GetActiveHero()!.GetEquipItemToActiveLoadoutChange(Sword + 1 + at, item.Type.AsFirstEquipSlot()))]);
        Press(game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button);
        Press(WaitForInventory(game).VaultList.GetActiveCollectableCellView(Sword)!.CollectableButton.Button!);
        Press(game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary).SelectedPanel.ButtonEquip!.Button!);
        EquippedCallout? card = null;
        game.Step(() => (card = (Get(LayerType.Notification)!.CurrentMenu as EquippedCalloutMenu)?.ActiveCallout) is
            { CanvasController.Alpha: 1 }, "the card");
        Assert.True(card!.SetBonusGainedGroup.ActiveSelf);
        WaitForInventory(game);
        game.Step(() => game.Engine.Events.AcceptsMouse, "open input");
        // It goes by itself, and no press with it.
        game.Step(() =>
        {
            Assert.True(game.Engine.Events.AcceptsMouse);
            return !card.Exists();
        }, "the card's end");
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(InputType.Controller)]
    [InlineData(InputType.Touch)]
    public async Task NobodyNeedsAMouseForIt(InputType device)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member, [(Sword, GearType.Weapon), (Ring, GearType.Ring)]);
        var hub = game.WaitForMenu<AnchorBase>(LayerType.Primary);
        var player = new DevicePlayer(game, device);
        player.Wake();
        player.Press(hub.AnchorGearButton.Button);
        player.Press(WaitForInventory(game).VaultList.GetActiveCollectableCellView(Sword)!.CollectableButton.Button!);
        player.Press(game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary).SelectedPanel.ButtonEquip!.Button!);
        var inventory = WaitForInventory(game);
        var list = inventory.VaultList;
        Assert.Equal(Sword, member.GetActiveHero()!.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Weapon));
        // Keys go on in the list, with the next piece.
        if (device == InputType.Touch) Assert.True(player.Current?.Object.IsAtOrBelow(list.Object), $"{player.Current}");

        player.GoTo(list.MassSalvageModeToggle!);
        player.Use();
        var salvage = game.WaitForMenu<SalvageMenu>(LayerType.Primary);
        WaitForList(game, inventory);
        player.Press(list.GetActiveCollectableCellView(Ring)!.CollectableButton.Button!);
        player.Press(salvage.ConfirmButton!.Button!);
        player.Press(game.WaitForMenu<MessageDialog>(LayerType.Overlay).Button1);
        game.Step(() => member.GetItem(Ring) == null && !list.IsMassSelectionActive, "dust");
        WaitForInventory(game);
        player.GoBack();
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
    }

    /// <summary>But not while a piece is looked at, which has pages of its own.</summary>
    [Fact]
    public async Task AGamepadsShoulderButtonsGoFromGearToSpellsAndMinions()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var player = new DevicePlayer(game, InputType.Controller);
        player.Wake();
        player.Press(game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button);
        var inventory = WaitForInventory(game);
        player.GoTo(inventory.LoadoutDisplay.GetModeToggle(DisplayModeType.Gear));
        Turn(GamepadButton.RightBumper, DisplayModeType.Spell);
        Turn(GamepadButton.RightBumper, DisplayModeType.Minion);
        Turn(GamepadButton.RightBumper, DisplayModeType.Gear);
        player.Press((Button)inventory.GetGearLoadoutButton(EquipSlotType.Weapon)!.CollectableButton!.Button!);
        game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary);
        player.Settle();
        player.Press(GamepadButton.RightBumper, default);
        Assert.True(inventory.LoadoutDisplay.GetModeToggle(DisplayModeType.Gear).IsOn);
        Assert.Empty(game.Errors);

        void Turn(GamepadButton button, DisplayModeType expected)
        {
            player.Settle();
            player.Press(button, default);
            game.Step(() => inventory.DisplayMode == expected && inventory.PageTabs[0].IsInteractable, $"{expected}");
            game.Step(() => player.Current == inventory.LoadoutDisplay.GetModeToggle(expected), $"the pointer on {expected}");
        }
    }

    /// <summary>The list lies beside what is worn, to compare one after the other with it.</summary>
    [Fact]
    public async Task WhatIsWornIsComparedWithWhatIsPickedFromTheList()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member, [(Sword, GearType.Weapon), (Ring, GearType.Ring)]);
        var worn = member.GetActiveHero()!.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Weapon);
        Press(game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button);
        var inventory = WaitForInventory(game);
        var list = inventory.VaultList;
        var home = inventory.VaultList.Object.Parent;
        Press(inventory.GetGearLoadoutButton(EquipSlotType.Weapon)!.CollectableButton!.Button!);
        var compare = game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary);
        game.Step(() => list.Object.IsAtOrBelow(compare.Object) && CanPick(), "the list");
        compare.EquippedPanel.LockToggle!.OnSubmit();
        game.Step(() => member.GetItem(worn)!.IsLocked() && CanPick(), "the lock");
        Press(list.GetActiveCollectableCellView(Sword)!.CollectableButton.Button!);
        game.Step(() => compare.SelectedPanel.IsShowing, "the other sword");
        Assert.True(compare.EquippedPanel.LockToggle.IsOn);
        Assert.Equal((worn, Sword), (compare.EquippedCollectable!.ResourceId, compare.SelectedCollectable!.ResourceId));
        Assert.Same(home, list.Object.Parent);
        game.Step(() => !compare.InputBlocked, "all in place");
        Press(compare.SelectedPanel.ButtonEquip!.Button!);
        game.Step(() => inventory.IsOwnersActiveMenu() && !compare.Exists(), "the inventory again");
        Assert.Equal(Sword, inventory.GetGearLoadoutButton(EquipSlotType.Weapon)!.CollectableResourceId);
        Assert.Empty(game.Errors);

        bool CanPick() => list.GetActiveCollectableCellView(Sword)?.CollectableButton.Button!.IsInteractable == true;
    }

    /// <summary>Whoever put it on again would lose the other one without having seen it.</summary>
    [Fact]
    public async Task WhoTakesOffOneOfTwoRingsStillSeesTheOther()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member, [(Ring, GearType.Ring), (OtherRing, GearType.Ring)]);
        Apply(game, member, side => [side.GetActiveHero()!.GetEquipItemToActiveLoadoutChange(Ring, EquipSlotType.Ring1),
            side.GetActiveHero()!.GetEquipItemToActiveLoadoutChange(OtherRing, EquipSlotType.Ring2)]);
        Press(game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button);
        var inventory = WaitForInventory(game);
        inventory.VaultList.ShowEquippedToggle!.OnSubmit();
        Press(inventory.GetGearLoadoutButton(EquipSlotType.Ring1)!.CollectableButton!.Button!);
        var compare = game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary);
        game.Step(() => inventory.VaultList.GetActiveCollectableCellView(OtherRing)?.CollectableButton.Button!.IsInteractable == true
            && !inventory.VaultList.SettingData && !compare.InputBlocked, "the list");
        Press(inventory.VaultList.GetActiveCollectableCellView(OtherRing)!.CollectableButton.Button!);
        game.Step(() => compare.SelectedPanel.IsShowing && !compare.InputBlocked, "both");
        Press(compare.SelectedPanel.ButtonSecondaryAction!.Button!);
        game.Step(() => member.GetActiveHero()!.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Ring2) == 0
            && !compare.SelectedPanel.IsEquipped && !compare.InputBlocked, "one ring less");
        Assert.Equal((Ring, OtherRing), (compare.EquippedCollectable?.ResourceId, compare.SelectedCollectable?.ResourceId));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task AnEmptySlotAsksForWhatFitsUntilItIsPressedAgain()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member, [(Sword, GearType.Weapon), (Ring, GearType.Ring)]);
        Press(game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button);
        var inventory = WaitForInventory(game);
        var first = inventory.GetGearLoadoutButton(EquipSlotType.Ring1)!;
        var second = inventory.GetGearLoadoutButton(EquipSlotType.Ring2)!;

        Press(first.CollectableButton!.Button!);
        game.Step(() => !inventory.VaultList.SettingData, "rings");
        Assert.Equal([Ring], Shown(inventory));
        Press(second.CollectableButton!.Button!);
        game.Step(() => !inventory.VaultList.SettingData, "rings still");
        Assert.Equal([Ring], Shown(inventory));
        Assert.Equal("EquipSlotTypeRing2", inventory.SelectedEquipSlot);
        Press(second.CollectableButton.Button!);
        game.Step(() => !inventory.VaultList.SettingData, "everything");
        Assert.Contains(Sword, Shown(inventory));
        Assert.Empty(game.Errors);
    }

    /// <summary>No slot is marked any more that would say why only rings are there.</summary>
    [Fact]
    public async Task WhoComesBackFromSpellsSeesAllGearAgain()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member, [(Sword, GearType.Weapon), (Ring, GearType.Ring)]);
        Press(game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button);
        var inventory = WaitForInventory(game);
        Press(inventory.GetGearLoadoutButton(EquipSlotType.Ring1)!.CollectableButton!.Button!);
        WaitForList(game, inventory);
        Assert.Equal([Ring], Shown(inventory));
        foreach (var mode in new[] { DisplayModeType.Spell, DisplayModeType.Gear })
        {
            inventory.LoadoutDisplay.GetModeToggle(mode).OnSubmit();
            game.Step(() => inventory.DisplayMode == mode && inventory.RootCanvasGroup!.CanvasGroup!.Interactable, $"{mode}");
            WaitForList(game, inventory);
        }
        Assert.Contains(Sword, Shown(inventory));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoLooksAtOneOfManyRingsGoesOnAtItsPlaceInTheList()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member, [.. Enumerable.Range(0, 90).Select(static i => (Ring + 1000 + i, GearType.Ring))]);
        Press(game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button);
        var inventory = WaitForInventory(game);
        Press(inventory.GetGearLoadoutButton(EquipSlotType.Ring1)!.CollectableButton!.Button!);
        WaitForList(game, inventory);
        var list = inventory.VaultList.CollectableScroller;
        list.Position = list.ScrollLength / 2;
        game.Engine.Frame(1 / 60f);
        var place = list.Position;
        Assert.True(place > 0);

        inventory.OnCollectableSelected(inventory.VaultList.GetSortedCollectable(list.LastVisibleIndex));
        var compare = game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary);
        compare.CloseMenu();
        game.Step(() => inventory.IsOwnersActiveMenu() && !compare.Exists(), "the inventory again");
        WaitForList(game, inventory);
        Assert.Equal(place, list.Position);
        Assert.Empty(game.Errors);
    }

    /// <summary>The server hears that the first one was looked at, and answers.</summary>
    [Fact]
    public async Task WhoOnlyLooksAtARingStillPutsTheNextOneWhereItWasAskedFor()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member, [(Ring, GearType.Ring), (OtherRing, GearType.Ring)]);
        Press(game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button);
        var inventory = WaitForInventory(game);
        Press(inventory.GetGearLoadoutButton(EquipSlotType.Ring2)!.CollectableButton!.Button!);
        WaitForList(game, inventory);

        Press(inventory.VaultList.GetActiveCollectableCellView(Ring)!.CollectableButton.Button!);
        var compare = game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary);
        game.Step(() => !CollectableUtility.FlagTypes.IsUnseen(member.GetItem(Ring)!.Flags), "a ring that is no news");
        compare.CloseMenu();
        game.Step(() => inventory.IsOwnersActiveMenu() && !compare.Exists(), "the inventory again");
        WaitForList(game, inventory);
        Press(inventory.VaultList.GetActiveCollectableCellView(OtherRing)!.CollectableButton.Button!);
        Press(game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary).SelectedPanel.ButtonEquip!.Button!);
        game.Step(() => inventory.IsOwnersActiveMenu(), "the inventory with a ring on");
        Assert.Equal(OtherRing, member.GetActiveHero()!.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Ring2));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhatWasSearchedForIsForgottenWhenTheGameIsClosed()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var filter = VaultFilter.Create(DisplayModeType.Gear)!;
        filter.SearchFilter = "spoon";
        game.RestartClient();
        game.EnterHub();
        Assert.NotSame(filter, VaultFilter.Create(DisplayModeType.Gear));
    }

    /// <summary>Also in one that was seen before the choice.</summary>
    [Fact]
    public async Task WhetherWhatIsWornIsShownIsChosenForAllLists()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var worn = game.EnterHub().GetActiveHero()!.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Weapon);
        Open(DisplayModeType.Gear).CloseMenu();
        var spells = Open(DisplayModeType.Spell);
        spells.VaultList.ShowEquippedToggle!.OnSubmit();
        spells.CloseMenu();
        Assert.Contains(worn, Shown(Open(DisplayModeType.Gear)));
        Assert.Empty(game.Errors);

        InventoryMenu Open(DisplayModeType mode)
        {
            game.WaitForMenu<AnchorBase>(LayerType.Primary);
            Get(LayerType.Primary)!.BeginPushChildMenu(AssetAddressConstants.Menu_Inventory, new InventoryMenu.InitData(mode, 0));
            return WaitForInventory(game);
        }
    }

    [Fact]
    public async Task EachLoadoutHasItsOwnRing()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member, [(Ring, GearType.Ring)]);
        Press(game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button);
        var inventory = WaitForInventory(game);
        var slot = inventory.GetGearLoadoutButton(EquipSlotType.Ring1)!;
        Choose(1);
        Press(inventory.VaultList.GetActiveCollectableCellView(Ring)!.CollectableButton.Button!);
        Press(game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary).SelectedPanel.ButtonEquip!.Button!);
        game.Step(() => slot.CollectableResourceId == Ring, "the ring");
        Choose(0);
        Assert.Equal(0, slot.CollectableResourceId);
        Choose(1);
        Assert.Equal(Ring, slot.CollectableResourceId);

        // Who takes things apart sees what the others hold.
        Choose(0);
        Assert.False(IsMarked());
        inventory.VaultList.MassSalvageModeToggle!.OnSubmit();
        game.WaitForMenu<SalvageMenu>(LayerType.Primary);
        game.Step(IsMarked, "the mark of the other loadout");
        Assert.Empty(game.Errors);

        bool IsMarked() =>
            inventory.VaultList.GetActiveCollectableCellView(Ring)?.CollectableButton.LoadoutEquippedSlotIcon!.Object.ActiveSelf == true;

        void Choose(int loadout)
        {
            game.Step(() => inventory.IsOwnersActiveMenu(), "the inventory");
            inventory.LoadoutSelectionComponent!.LoadoutDropDown.Value = loadout;
            game.Step(
                () => member.GetActiveHero()!.ActiveLoadoutIndex == loadout && inventory.RootCanvasGroup!.CanvasGroup!.Interactable
                    && !inventory.VaultList.SettingData, $"loadout {loadout}");
        }
    }

    [Fact]
    public async Task WhatAnEmptySlotHasAskedForIsForgottenInAnotherLoadout()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member, [(Sword, GearType.Weapon), (Ring, GearType.Ring), (OtherRing, GearType.Ring)]);
        Press(game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button);
        var inventory = WaitForInventory(game);
        Choose(1);
        Apply(game, member, side => [side.GetActiveHero()!.GetEquipItemToActiveLoadoutChange(Ring, EquipSlotType.Ring1),
            side.GetActiveHero()!.GetEquipItemToActiveLoadoutChange(OtherRing, EquipSlotType.Ring2)]);
        Choose(0);
        Press(inventory.GetGearLoadoutButton(EquipSlotType.Ring1)!.CollectableButton!.Button!);
        WaitForList(game, inventory);
        Assert.DoesNotContain(Sword, Shown(inventory));
        Choose(1);
        Assert.Contains(Sword, Shown(inventory));
        Assert.Empty(game.Errors);

        void Choose(int loadout)
        {
            inventory.LoadoutSelectionComponent!.LoadoutDropDown.Value = loadout;
            game.Step(() => member.GetActiveHero()!.ActiveLoadoutIndex == loadout
                && inventory.RootCanvasGroup!.CanvasGroup!.Interactable, $"loadout {loadout}");
            WaitForList(game, inventory);
        }
    }

    /// <summary>A press on a slot has filtered the list, which fills anew when something has been put on.</summary>
    [Theory]
    [InlineData(InputType.Touch)]
    [InlineData(InputType.Controller)]
    public async Task WhoFillsASlotGoesOnInTheListAndAmongWhatIsCompared(InputType device)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member, [(Ring, GearType.Ring), (OtherRing, GearType.Ring), (Shield, GearType.Shield)]);
        var player = new DevicePlayer(game, device);
        player.Wake();
        player.Press(game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button);
        var inventory = WaitForInventory(game);
        var slot = inventory.GetGearLoadoutButton(EquipSlotType.Ring1)!.CollectableButton!.Button!;
        player.Press(slot);
        WaitForList(game, inventory);
        Choose(Ring);
        player.Press(game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary).SelectedPanel.ButtonEquip!.Button!);
        WaitForInventory(game);
        game.Step(() => player.Current?.Object.GetComponentInParent<VaultCollectableCellView>() != null, "the next piece");

        player.Press(slot);
        var compare = game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary);
        WaitForList(game, inventory);
        player.GoTo(FindCell(OtherRing));
        player.Touch();
        game.Step(() => compare.SelectedPanel.IsShowing
            && player.Current == compare.InitialSelection!.Object.GetComponentInChildren<Selectable>(), "what is next");
        Assert.Empty(game.Errors);

        void Choose(long item) => player.Press(FindCell(item));
        Button FindCell(long item) => inventory.VaultList.GetActiveCollectableCellView(item)!.CollectableButton.Button!;
    }

    [Fact]
    public async Task TheListAsksTheAccountAgainOnlyWhenThatHasChanged()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member, [(Sword, GearType.Weapon)]);
        Press(game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button);
        var list = WaitForInventory(game).VaultList;
        var sword = list.GetCollectableFromResourceId<ItemDataProgress>(Sword);
        Refresh();
        Assert.Same(sword, list.GetCollectableFromResourceId<ItemDataProgress>(Sword));
        Give(game, member, [(Ring, GearType.Ring)]);
        Refresh();
        Assert.NotSame(sword, list.GetCollectableFromResourceId<ItemDataProgress>(Sword));
        Assert.Contains(list.Collectables, collectable => collectable.ResourceId == Ring);

        void Refresh()
        {
            list.OnFilterUpdated();
            game.Step(() => !list.SettingData, "the list");
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhatIsTakenApartTogetherIsGoneUnlessTheServerRefuses(bool areOwned)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member, [(Sword, GearType.Weapon), (Ring, GearType.Ring)]);
        if (!areOwned) game.Server!.Sessions.Single().Member!.ApplyChangeSet(ChangeSet.Of(0, [new ChangeObjectRemove(Ring)]));
        Press(game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button);
        var inventory = WaitForInventory(game);
        inventory.VaultList.MassSalvageModeToggle!.OnSubmit();
        var salvage = game.WaitForMenu<SalvageMenu>(LayerType.Primary);
        foreach (var id in new[] { Sword, Ring })
        {
            game.Step(
                () => inventory.VaultList is { SettingData: false } list && list.GetActiveCollectableCellView(id) != null, "the list");
            Press(inventory.VaultList.GetActiveCollectableCellView(id)!.CollectableButton.Button!);
        }
        Press(salvage.ConfirmButton!.Button!);
        game.WaitForMenu<MessageDialog>(LayerType.Overlay).OnButtonConfirm();
        if (areOwned)
        {
            game.Step(() => inventory.VaultList.MassSalvageMode == InventoryCollectableList.MassSalvageModeType.SalvageEffect, "dust");
            Assert.Equal([Sword, Ring], inventory.VaultList.MassSalvageResourceIds);
            // Dust can be pressed, but leads nowhere.
            inventory.VaultList.GetActiveCollectableCellView(Sword)!.OnClickedEvent();
            game.Step(() => !inventory.VaultList.IsMassSelectionActive && inventory.IsOwnersActiveMenu(), "the inventory again");
        }
        else
        {
            game.WaitForMenu<MessageDialog>(LayerType.Overlay).OnButtonConfirm();
            Assert.NotSame(salvage, game.WaitForMenu<SalvageMenu>(LayerType.Primary));
            Assert.Equal([Sword, Ring], inventory.VaultList.MassSalvageResourceIds);
        }
        Assert.Equal(areOwned, member.GetItem(Sword) == null);
    }

    /// <summary>The filter can be changed while one picks.</summary>
    [Fact]
    public async Task OnlyWhatTheListShowsCanBePickedByItsRarity()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        Give(game, game.EnterHub(), [(Sword, GearType.Weapon)]);
        Press(game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button);
        var list = WaitForInventory(game).VaultList;
        list.MassSalvageModeToggle!.OnSubmit();
        var common = game.WaitForMenu<SalvageMenu>(LayerType.Primary).RarityQuickSelectionButtons[(int)RarityType.Common].Button!;
        foreach (var isShown in new[] { true, false, true })
        {
            list.VaultFilter!.SetRarityActive(RarityType.Common, isShown);
            list.OnFilterUpdated();
            game.Step(() => !list.SettingData, "the list");
            Assert.Equal((isShown, isShown), (list.SortedDataIndex.Count > 0, common.Interactable));
        }
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoHasGrownUpToASpellSlotIsLedThere()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Apply(game, member, side =>
            [new ChangeNavigate(side.GetActiveHero()!.ResourceId, new ChangeIntSet("Level", 4)), new ChangeIntSet("HighestHeroLevel", 4)]);
        Press(game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button);
        var inventory = game.WaitForMenu<InventoryMenu>(LayerType.Primary);

        WaitForStep(Tutorials.StepId.NewSpellSlot2);
        inventory.LoadoutDisplay.GetModeToggle(DisplayModeType.Spell).OnSubmit();
        WaitForStep(Tutorials.StepId.NewSpellSlot3);
        var slot = inventory.GetSpellLoadoutButton(2)!;
        Assert.False(slot.InstantUpgradeRaycastTarget!.RaycastTarget);
        Press(slot.CollectableButton!.Button!);
        game.Step(() => member.HasCompletedTutorial(Tutorials.Id.NewSpellSlot) && !TutorialMenu.TutorialActive
            && slot.InstantUpgradeRaycastTarget.RaycastTarget, "the end of the lesson");
        Assert.Empty(game.Errors);

        void WaitForStep(Tutorials.StepId step) => game.Step(
            () => Get(LayerType.Popup)!.CurrentMenu is TutorialMenu { InputBlocked: false } lesson && lesson.CurrentID == step, $"{step}");
    }

    /// <summary>Whoever has learned a spell among the rewards would hear of room for another one.</summary>
    [Fact]
    public async Task NobodyIsLedToAPlaceThatIsFilledAlready()
    {
        const long spell = 71_000;
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Apply(game, member, side =>
        [
            new ChangeObjectAdd("Spell", [new ChangeIntSet("SpellId", side.NormalSpells[0].SpellId), new ChangeIntSet("Level", 1)])
                { ResourceId = spell },
            side.GetActiveHero()!.GetEquipSpellToActiveLoadoutChange(spell, 2),
            new ChangeNavigate(side.GetActiveHero()!.ResourceId, new ChangeIntSet("Level", 4)), new ChangeIntSet("HighestHeroLevel", 4),
        ]);
        Press(game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button);
        WaitForInventory(game);
        var frames = 0;
        game.Step(() => ++frames > 60);
        Assert.False(TutorialMenu.TutorialActive);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task ASpellSlotThatIsStillLockedSaysSoWhenItIsPressed()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        Get(LayerType.Primary)!.BeginPushChildMenu(
            AssetAddressConstants.Menu_Inventory, new InventoryMenu.InitData(DisplayModeType.Spell, 0));
        var inventory = WaitForInventory(game);
        var slots = Enumerable.Range(0, LoadoutResource.UltimateSpellEquipSlot)
            .Select(slot => inventory.GetSpellLoadoutButton(slot)!.CollectableButton!.Button!).ToArray();
        Assert.Equal([false, false, true, true], slots.Select(slot => slot.Object.GetComponent<ControlLook>()!.LooksOff));
        Press(slots[3]);
        Assert.Equal("[UNLOCKS_AT_LEVEL_N]".Localize(GameVariables.Inst.SpellSlotUnlockLevel[3]),
            game.WaitForMenu<TooltipMenu>(LayerType.Popup).ToolTipPanel.Description!.Text);
    }

    [Fact]
    public async Task EachKindHasItsOwnSlotsAndList()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        Press(game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button);
        var inventory = WaitForInventory(game);
        foreach (var mode in new[] { DisplayModeType.Spell, DisplayModeType.Minion, DisplayModeType.Gear })
        {
            inventory.LoadoutDisplay.GetModeToggle(mode).OnSubmit();
            game.Step(
                () =>
                    inventory.DisplayMode == mode && !inventory.VaultList.SettingData
                        && inventory.RootCanvasGroup!.CanvasGroup!.Interactable, $"{mode}");
            Assert.Equal([mode], Enum.GetValues<DisplayModeType>()
                .Where(other => inventory.GetDisplayCanvasControllers(other).Any(group => group.Alpha > 0)));
            Assert.Equal("InventoryMenu", GameVariablesUtility.GetMenuTypeName(inventory, out var helpTab));
            Assert.Equal($"{mode}", helpTab);
        }
        Assert.Empty(game.Errors);
    }

    /// <summary>No filter would help.</summary>
    [Fact]
    public async Task WhoeverHasNoMinionYetReadsWhereTheyComeFrom()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        Assert.Empty(game.EnterHub().Minions);
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        var primary = Get(LayerType.Primary)!;
        primary.BeginPushChildMenu(AssetAddressConstants.Menu_Inventory, new InventoryMenu.InitData(DisplayModeType.Minion, 0));
        var list = WaitForInventory(game).VaultList;
        game.Step(() => list.NoCollectables!.ActiveInHierarchy, "an empty list");
        primary.BeginPushChildMenu(AssetAddressConstants.Menu_MinionVaultOverlay,
            new MinionVaultMenu.MinionVaultInitData(0, 0, CollectableVaultMode.Equip, 0));
        var vault = game.WaitForMenu<MinionVaultMenu>(LayerType.Primary).Vault.CollectableScroller;
        game.Step(() => vault.WhenEmpty!.ActiveInHierarchy, "an empty vault");
        Assert.All([list.NoCollectablesText!, vault.WhenEmpty!.GetComponent<Label>()!],
            label => Assert.Equal("[ERROR_CHEST_VAULT_NO_MINIONS]".Localize(), label.Text));
    }

    /// <summary>Nor would it help beginners, who wear all that they have.</summary>
    [Fact]
    public async Task OnlyWhoHasMoreThanIsInUseReadsOfTheFilter()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Press(game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button);
        var list = WaitForInventory(game).VaultList;
        game.Step(() => list.NoCollectables!.ActiveInHierarchy, "an empty list");
        Assert.Equal("[ALL_IN_USE]".Localize(), list.NoCollectablesText!.Text);

        Give(game, member, [(Sword, GearType.Weapon)]);
        list.VaultFilter!.SetRarityActive(RarityType.Common, false);
        list.BeginRefreshData(reloadData: true, useLoadingWheel: false, preventScrollChanges: false);
        game.Step(() => !list.SettingData, "the filtered list");
        Assert.Equal("[NO_COLLECTABLES_GEAR]".Localize(), list.NoCollectablesText.Text);

        // Nor is there a ring behind any filter.
        list.VaultFilter.SetRarityActive(RarityType.Common, true);
        list.VaultFilter.FilterGearType = GearType.Ring.AsFlag();
        list.BeginRefreshData(reloadData: true, useLoadingWheel: false, preventScrollChanges: false);
        game.Step(() => !list.SettingData, "the list for a ring");
        Assert.Equal("[ALL_IN_USE]".Localize(), list.NoCollectablesText.Text);
    }

    /// <summary>As before a battle, for a spell that is better.</summary>
    [Fact]
    public async Task WhatTheScreenShowsByItselfHasItsTabLit()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        Press(game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button);
        var inventory = WaitForInventory(game);
        inventory.BeginSwapDisplayMode(DisplayModeType.Spell);
        game.Step(() => inventory.DisplayMode == DisplayModeType.Spell, "the spells");
        Assert.Same(inventory.LoadoutDisplay.GetModeToggle(DisplayModeType.Spell),
            Assert.Single(inventory.LoadoutDisplay.ModeToggles, toggle => toggle.IsOn));
    }

    [Fact]
    public async Task WhoImprovesAWeaponComesBackToWeapons()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member, [(Shield, GearType.Shield)]);
        var menu = PrepareBattle(game, member);
        Press(menu.GetGearLoadoutButton(EquipSlotType.Weapon)!.CollectableButton!.Button!);
        var compare = game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary);
        game.Step(() => !menu.VaultList.SettingData && !Shown(menu).Contains(Shield), "weapons");
        Press(compare.EquippedPanel.ButtonUpgrade!.Button!);
        game.WaitForMenu<AnchorItemUpgradeMenu>(LayerType.Primary).SendBackButtonEvent();
        game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary);
        compare.EquippedPanel.LockToggle!.OnSubmit();
        game.Step(() => member.GetItem(compare.EquippedCollectable!.ResourceId)!.IsLocked() && !menu.VaultList.SettingData, "the lock");
        Assert.DoesNotContain(Shield, Shown(menu));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoLooksAfterSpellsIsToldOfNewGearAndCanImproveTheUltimateOne()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member, [(Sword, GearType.Weapon), (Ring, GearType.Ring)]);
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        Get(LayerType.Primary)!.BeginPushChildMenu(
            AssetAddressConstants.Menu_Inventory, new InventoryMenu.InitData(DisplayModeType.Spell, 0));
        var display = WaitForInventory(game).LoadoutDisplay;
        Assert.True(display.ModeToggleNotifications[(int)DisplayModeType.Gear].Object.ActiveSelf);
        Press(display.GetSpellLoadoutButton(LoadoutResource.UltimateSpellEquipSlot)!.CollectableButton!.Button!);
        var details = game.WaitForMenu<AnchorSpellDetailsMenu>(LayerType.Primary);
        Assert.True(details.NextStepButton.Object.ActiveInHierarchy);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task TheNumbersOfAHeroAreOnPagesThatComeRoundAgain()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        Press(game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button);
        var display = WaitForInventory(game).LoadoutDisplay;
        display.ShowStatsToggle!.OnSubmit();
        var tile = display.StatsMetroTile!;
        game.Step(() => tile.Object.ActiveInHierarchy, "the numbers");
        for (var page = 1; page <= tile.SecondaryDisplays.Count; page++)
        {
            Press(tile.DisplayCycle.ButtonIncrease!);
            var mode = (CharacterStatsTile.SecondaryDisplayModeType)(page % tile.SecondaryDisplays.Count);
            game.Step(() => tile.CurrentDisplayMode == mode && tile.SecondaryDisplays[(int)mode].CanvasGroup!.Alpha == 1, $"{mode}");
            Assert.DoesNotContain("[", tile.HeaderLabel.Text, StringComparison.Ordinal);
        }
        Assert.Equal(tile.HeroCharacterStats!.Power.Localize(), tile.StatDisplays[0].Value!.Text);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task TheWayBackFromAHerosNumbersLeadsToTheHeroFirst()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        Press(game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button);
        var inventory = WaitForInventory(game);
        var display = inventory.LoadoutDisplay;
        display.ShowStatsToggle!.OnSubmit();
        game.Step(() => display.StatsMetroTile!.Object.ActiveInHierarchy, "the numbers");
        inventory.SendBackButtonEvent();
        game.Step(() => display.HeroPreview.Object.ActiveInHierarchy, "the hero");
        Assert.True(inventory.IsOwnersActiveMenu());
        inventory.SendBackButtonEvent();
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoPressesTheNumbersTwiceGoesOnSeeingTheHero()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        Press(game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button);
        var display = WaitForInventory(game).LoadoutDisplay;
        var hero = display.HeroPreviewTransition!.GetComponent<CanvasGroup>()!;
        display.ShowStatsToggle!.OnSubmit();
        game.Step(() => hero.Alpha < 1, "the hero fading");
        display.ShowStatsToggle.OnSubmit();
        game.Step(() =>
        {
            Assert.False(display.StatsMetroTile!.Object.ActiveInHierarchy);
            return hero.Alpha == 1;
        }, "the hero again");
    }

    [Fact]
    public async Task WhatWasWonIsPutOnBeforeTheNextBattleOfTheStory()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member, [(Ring, GearType.Ring)]);
        var menu = PrepareBattle(game, member);
        Assert.NotEmpty(menu.GetEnemyIds());
        var skills = menu.Object.GetComponentsInChildren<MonsterSpellSummary>().ToArray();
        Assert.InRange(skills.Length, 2, 4);
        foreach (var skill in skills)
        {
            Press(skill.Object.GetComponent<Button>()!);
            var tip = game.WaitForMenu<TooltipMenu>(LayerType.Popup);
            Assert.DoesNotMatch("%[A-Za-z]+%", tip.ToolTipPanel.Description!.Text);
            tip.CloseMenu();
            game.Step(() => !tip.Exists(), "end of the explanation");
        }
        Press(menu.GearButton.Button!);
        Press(game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary).SelectedPanel.ButtonEquip!.Button!);
        game.WaitForMenu<PrebattleMenu>(LayerType.Primary);
        Assert.Equal(Ring, member.GetActiveHero()!.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Ring1));
        Assert.Equal(0, member.GetNumNewItems(uniqueOnly: false));

        // Nothing else is better, so the same button leads to everything.
        game.Step(() => menu.PrebattleGroupController.CanvasGroup!.Interactable, "the battle's side again");
        Press(menu.GearButton.Button!);
        game.Step(() => menu.VaultListGroupController.CanvasGroup!.Interactable, "the list's side");
        WaitForList(game, menu);
        Assert.True(menu.OnControllerEvent(VyrnMenu.ControllerEvent_Back, null));
        game.Step(() => menu.PrebattleGroupController.CanvasGroup!.Interactable, "the battle's side");

        Press(menu.StartBattleButton);
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        game.Server!.Battles.Find(member.MemberId)!.Host.End(isVictory: true);
        game.Step(() => battle.Controller.IsGameOver, "victory");
        battle.ReadOn().OnButtonReviewGear();
        Assert.NotSame(menu, game.WaitForMenu<PrebattleMenu>(LayerType.Primary));
        Assert.Empty(game.Errors);
    }

    /// <summary>The same screen tells how good the hero's gear is, and what that means against the enemy.</summary>
    [Fact]
    public async Task WhoPutsSomethingOnAfterADefeatSeesWhatItHelps()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member, [(Ring, GearType.Ring)]);
        Apply(game, member, _ =>
        [
            new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.FirstLoss),
            new ChangeObjectAdd("Spell", [new ChangeIntSet("SpellId", SpellData.BASE_SPELL_ID), new ChangeIntSet("Level", 1)])
            {
                ResourceId = Spell,
            },
        ]);
        Press(PrepareBattle(game, member).StartBattleButton);
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        game.Server!.Battles.Find(member.MemberId)!.Host.End(isVictory: false);
        game.Step(() => battle.Controller.IsGameOver, "defeat");
        var result = battle.ReadOn();
        var enemy = result.EnemyGearScoreDisplay;
        var hero = member.GetActiveHero()!;
        game.Press("[EQUIP_SPELL_HEADER]");
        game.Step(() => hero.ActiveLoadout!.GetCollectableEquipSlot(member.GetSpell(Spell)!) != "", "the spell learned");
        var before = hero.GetGearScore();
        Assert.Equal(before.Localize(), result.AnchorGearButton.GearScoreText.Text);
        game.Press("[EQUIP_HEADER]");
        game.Step(() => hero.GetGearScore() > before, "better gear");
        var now = hero.GetGearScore();
        Assert.Equal(
            (now.Localize(), GameVariables.GetGearScoreDamageModifier(enemy.Enemies.Worn, now) * 100),
            (result.AnchorGearButton.GearScoreText.Text, enemy.DamageModifier));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhatWasTakenApartIsNotOfferedBeforeABattle()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member, [(Ring, GearType.Ring)]);
        var menu = PrepareBattle(game, member);
        var offer = menu.GearButton.Label!.Text;
        menu.ButtonShowInventory();
        game.Step(() => menu.VaultListGroupController.CanvasGroup!.Interactable, "the list's side");
        menu.VaultList.MassSalvageModeToggle!.OnSubmit();
        var salvage = game.WaitForMenu<SalvageMenu>(LayerType.Primary);
        WaitForList(game, menu);
        Press(menu.VaultList.GetActiveCollectableCellView(Ring)!.CollectableButton.Button!);
        Press(salvage.ConfirmButton!.Button!);
        game.WaitForMenu<MessageDialog>(LayerType.Overlay).OnButtonConfirm();
        game.Step(() => member.GetItem(Ring) == null && !menu.VaultList.IsMassSelectionActive && menu.IsOwnersActiveMenu(), "dust");
        Assert.NotEqual(offer, menu.GearButton.Label.Text);
        Assert.Equal("[PREBATTLE_CHANGE_GEAR]".Localize(), menu.GearButton.Label.Text);

        // Whoever was quicker than the server's answer puts nothing on.
        var late = Wardrobe.EquipItem((ClientRoom)game.Client.PrimaryRoom!, Ring, nameof(EquipSlotType.Ring1));
        game.Step(late.GetComplete, "refusal");
        Assert.True(late.GetError());
        var frames = 0;
        game.Step(() => ++frames > 20, "time for a card that tells of it");
        Assert.Empty(game.Errors);
    }

    /// <summary>The key that has put something on would take it off again.</summary>
    [Fact]
    public async Task WhoHasPutSomethingOnGoesOnToTheFight()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member, [(Ring, GearType.Ring)]);
        Apply(game, member, _ => [.. Enum.GetValues<Tutorials.Id>().Where(lesson => lesson >= 0)
            .Select(lesson => new ChangeBitArrayFlagAdd("CompletedTutorials", (int)lesson))]);
        var menu = PrepareBattle(game, member);
        var player = new DevicePlayer(game, InputType.Touch);
        player.Wake();
        player.Press(menu.GearButton.Button!);
        player.Press(game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary).SelectedPanel.ButtonEquip!.Button!);
        game.WaitForMenu<PrebattleMenu>(LayerType.Primary);
        game.Step(() => player.Current == menu.StartBattleButton, "the fight");

        Give(game, member, [(Sword, GearType.Weapon)]);
        menu.ButtonShowInventory();
        game.Step(() => menu.VaultListGroupController.CanvasGroup!.Interactable, "the list's side");
        menu.VaultList.OnFilterUpdated();
        WaitForList(game, menu);
        player.Press(menu.VaultList.GetActiveCollectableCellView(Sword)!.CollectableButton.Button!);
        player.Press(game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary).SelectedPanel.ButtonEquip!.Button!);
        game.WaitForMenu<PrebattleMenu>(LayerType.Primary);
        game.Step(() => player.Current == menu.ReadyButton, "the way back");
        player.Use();
        game.Step(() => player.Current == menu.StartBattleButton, "the fight");
        Assert.Equal(Sword, member.GetActiveHero()!.ActiveLoadout!.GetEquippedItemResourceId(EquipSlotType.Weapon));

        Give(game, member, [(Shield, GearType.Shield), (NewShield, GearType.Shield)]);
        player.Press(menu.GetGearLoadoutButton(EquipSlotType.Shield)!.CollectableButton!.Button!);
        game.Step(() => menu.VaultListGroupController.CanvasGroup!.Interactable, "the list's side");
        WaitForList(game, menu);
        player.Press(menu.VaultList.GetActiveCollectableCellView(Shield)!.CollectableButton.Button!);
        player.Press(game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary).SelectedPanel.ButtonEquip!.Button!);
        game.WaitForMenu<PrebattleMenu>(LayerType.Primary);
        WaitForList(game, menu);
        player.Settle();
        Assert.Equal(menu.ReadyButton, player.Current);
        Assert.Empty(game.Errors);
    }

    /// <summary>As by mouse, where the green button is the next one.</summary>
    [Theory]
    [InlineData(InputType.Touch)]
    [InlineData(InputType.Controller)]
    public async Task WhoHasPutSomethingOnGoesOnToWhatElseIsBetter(InputType device)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Give(game, member, [(Ring, GearType.Ring), (Shield, GearType.Shield)]);
        Apply(game, member, _ => [.. Enum.GetValues<Tutorials.Id>().Where(lesson => lesson >= 0)
            .Select(lesson => new ChangeBitArrayFlagAdd("CompletedTutorials", (int)lesson))]);
        var menu = PrepareBattle(game, member);
        var player = new DevicePlayer(game, device);
        player.Wake();
        foreach (var next in new Button[] { menu.GearButton.Button!, menu.StartBattleButton })
        {
            player.Press(menu.GearButton.Button!);
            player.Press(game.WaitForMenu<CollectableCompareMenu>(LayerType.Primary).SelectedPanel.ButtonEquip!.Button!);
            game.WaitForMenu<PrebattleMenu>(LayerType.Primary);
            game.WaitUntilSeen();
            Assert.True(next.IsCallToAction());
            Assert.Equal(next, player.Current);
        }
        Assert.Empty(game.Errors);
    }

    /// <summary>The next one of the story.</summary>
    static PrebattleMenu PrepareBattle(PlayedGame game, Member member)
    {
        for (var step = 0; !BattleData.IsInBattleIdRange(
            QuestProgressUtility.GetCurrentProgressData(member.GetActiveHero()!.StoryQuestProgress)!.StepActionId); step++)
        {
            var flags = QuestData.GetProgressFlags(PartWithBattles, step);
            Apply(game, member, account =>
                [new ChangeNavigate(
                    account.GetActiveHero()!.ResourceId, account.GetActiveHero()!.StoryQuestProgress!.Update(FirstChapter, flags, null))]);
        }
        game.WaitForMenu<AnchorBase>(LayerType.Primary).FavouriteBattleButton.OnButtonSelected();
        game.WaitForMenu<StoryMapMenu>(LayerType.Primary).OnButtonContinueStory();
        return game.WaitForMenu<PrebattleMenu>(LayerType.Primary);
    }

    [Fact]
    public async Task NobodyIsLedToAPieceThatDoesLessOfWhatItIsWornFor()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        Apply(game, member, side =>
            [new ChangeNavigate(side.GetActiveHero()!.ResourceId, new ChangeIntSet("Level", 4)), new ChangeIntSet("HighestHeroLevel", 4)]);
        Give(game, member, [(Shield, GearType.Shield)], rarity: 1);
        Assert.Equal(Shield, BetterGear.FindNew(member)?.ResourceId);
        Apply(game, member, account => [account.GetActiveHero()!.GetEquipItemToActiveLoadoutChange(Shield, EquipSlotType.Shield)]);

        Give(game, member, [(NewShield, GearType.Shield)], level: 3);
        Assert.True(member.GetItem(NewShield)!.GetGearScore(4) > member.GetItem(Shield)!.GetGearScore(4));
        Assert.Null(BetterGear.FindNew(member));
        Give(game, member, [(BestShield, GearType.Shield)], level: 3, rarity: 1);
        Assert.Equal(BestShield, BetterGear.FindNew(member)?.ResourceId);
    }

    static long[] Shown(InventoryMenu inventory) =>
        [.. inventory.VaultList.SortedDataIndex.Select(index => inventory.VaultList.Collectables[index].ResourceId)];

    static InventoryMenu WaitForInventory(PlayedGame game)
    {
        var inventory = game.WaitForMenu<InventoryMenu>(LayerType.Primary);
        WaitForList(game, inventory);
        return inventory;
    }

    static void WaitForList(PlayedGame game, InventoryMenu inventory) => game.Step(
        () =>
            inventory.VaultList is { SettingData: false, Initialised: true,
                CollectableScrollerCanvasController.CanvasGroup.Interactable: true }, "the list");

    static void Give(PlayedGame game, Member member, (long Id, GearType Type)[] items, int level = 1, int rarity = 0) =>
        Apply(game, member, _ => [.. items.Select(item => new ChangeObjectAdd("Item",
        [
            new ChangeIntSet("ItemId", Array.Find(DataManager<ItemData>.Inst!.AllData!, data => data.Type == item.Type)!.Id),
            new ChangeIntSet("Level", level), new ChangeIntSet("CurrentRarity", rarity), new ChangeIntSet("Element", -1),
            new ChangeIntSet("Flags", 4),
        ]) { ResourceId = item.Id })]);

    /// <summary>The same on both sides, as a reward would.</summary>
    static void Apply(PlayedGame game, Member member, Func<Member, ResourceChange[]> changes)
    {
        foreach (var side in new[] { member, game.Server!.Sessions.Single().Member! }) side.ApplyChangeSet(ChangeSet.Of(0, changes(side)));
    }

    static void Press(Selectable button)
    {
        Assert.True(button.IsInteractable, button.Object.Name);
        ((Button)button).OnSubmit();
    }
}
