using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>The vault of the minions, played with its buttons against the server.</summary>
public sealed class MinionVaultTests(ServerContentFixture fixture)
{
    const long Worn = 2001, Locked = 2002, Spare = 2003, Busy = 2004, Chest = 2005, OtherChest = 2006, Newcomer = 2007;

    PlayedGame game = null!;

    Member Member => game.Client.Member!;
    MinionVaultMenu Menu => MenuSystem.Get(MenuSystem.LayerType.Primary)!.GetMenu<MinionVaultMenu>();
    IEnumerable<long> Minions => Member.Minions.Select(minion => minion.ResourceId).Order();

    async Task<PlayedGame> OpenAsync(bool withChest = false, bool knowsMassSalvage = true)
    {
        Tutorials.Id[] lessons = [Tutorials.Id.CollectableSalvage,
            .. knowsMassSalvage ? [Tutorials.Id.MassSalvage] : Array.Empty<Tutorials.Id>()];
        game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var account = game.Server!.Sessions.Single(session => session.Member != null).Member!;
        account.ApplyChangeSet(
            ChangeSet.Of(0, [.. new[] { Worn, Locked, Spare, Busy }.Select(Create), CreateChest(Chest), CreateChest(OtherChest),
                .. lessons.Select(lesson => new ChangeBitArrayFlagAdd("CompletedTutorials", (int)lesson))]));
        game.Server.Accounts.Save(account);
        game.RestartClient();
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        var room = (ClientRoom)game.Client.PrimaryRoom!;
        var equip = room.Do_EquipMinion(Worn, 0);
        var send = room.Do_MissionNew(Chest, Busy);
        game.Step(() => equip.GetComplete() && send.GetComplete(), "a minion worn and one away");
        if (withChest) return game;
        Open(null);
        game.Step(() => Cells.Count(cell => cell.CollectableResourceId != 0) == 4, "a cell for each minion");
        return game;
    }

    MinionVaultMenu Open(MinionVaultMenu.MinionVaultInitData? data)
    {
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_MinionVault, data);
        return game.WaitForMenu<MinionVaultMenu>(MenuSystem.LayerType.Primary);
    }

    static ChangeObjectAdd CreateChest(long id)
    {
        var chest = ChestResource.Create(0, 0, 1, "genericchest", 0);
        chest.ResourceId = id;
        return chest;
    }

    static ChangeObjectAdd Create(long id) => new("Minion",
        [new ChangeIntSet("MinionId", (int)(MinionData.BASE_MINION_ID + id % 10)), new ChangeIntSet("Level", 1),
            new ChangeIntSet("CurrentRarity", 0), new ChangeIntSet("Flags", 0)]) { ResourceId = id };

    /// <summary>The way to what the first one lacks may lead through the vault again.</summary>
    [Fact]
    public async Task WhoLeavesTheStepsOfOneMinionComesBackToThoseOfAnother()
    {
        await using var _ = await OpenAsync();
        var first = ShowSteps(Spare);
        Open(null);
        ShowSteps(Locked).CloseMenu();
        game.WaitForMenu<MinionVaultMenu>(MenuSystem.LayerType.Primary).CloseMenu();
        Assert.Same(first, game.WaitForMenu<AnchorMinionUpgradeMenu>(MenuSystem.LayerType.Primary));
        Assert.Empty(game.Errors);

        AnchorMinionUpgradeMenu ShowSteps(long minion)
        {
            Menu.Send(CollectableKind.Minion.Messages.ShowUpgrade, new CollectableUpgradeData(minion, 2, 0, null));
            return game.WaitForMenu<AnchorMinionUpgradeMenu>(MenuSystem.LayerType.Primary);
        }
    }

    [Fact]
    public async Task WhoComesByLetterMeanwhileIsThere()
    {
        await using var _ = await OpenAsync();
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_Mail");
        var letters = game.WaitForMenu<MailMenu>(MenuSystem.LayerType.Primary);
        foreach (var side in new[] { Member, game.Server!.Sessions.Single(session => session.Member != null).Member! })
            side.ApplyChangeSet(ChangeSet.Of(0, [Create(Newcomer)]));
        letters.OnCloseButton();
        game.WaitForMenu<MinionVaultMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => Cells.Any(cell => cell.CollectableResourceId == Newcomer), "the newcomer");
    }

    IEnumerable<VaultCollectableCellView> Cells =>
        Menu.Vault.CollectableScroller.ActiveCells.ToArray().SelectMany(row => ((VaultRowCellView)row).Cells);

    /// <summary>Nothing may lie over it.</summary>
    void Press(long minion)
    {
        var place = CellOf(minion).Rectangle!.GetWorldArea().Center;
        game.Step(
            () => game.Engine.Events.Raycaster.Raycast(place).Object?.GetComponentInParent<VaultCollectableCellView>() == CellOf(minion),
            "a minion within reach");
        Click(minion);
    }

    void Click(long minion) => CellOf(minion).CollectableButton.Button!.Clicked!();

    VaultCollectableCellView CellOf(long minion) => Cells.Single(cell => cell.CollectableResourceId == minion);

    /// <summary>The player's side goes on, and hears nothing.</summary>
    void WithoutAnswers(Func<bool> isDone)
    {
        for (var frame = 0; !isDone(); frame++)
        {
            Assert.True(frame < 600, "600 frames");
            game.Engine.Frame(1 / 60f);
        }
    }

    void Answer(MessageDialog.Result result)
    {
        WithoutAnswers(() => MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu is MessageDialog { InputBlocked: false });
        var dialog = (MessageDialog)MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu!;
        if (result == MessageDialog.Result.Accept) dialog.OnButtonConfirm();
        else dialog.OnButtonCancel();
        WithoutAnswers(() => MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu == null);
    }

    SalvageMenu BeginMassSalvage()
    {
        Menu.Vault.MassSalvageModeToggle!.OnSubmit();
        WithoutAnswers(() => MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu is SalvageMenu { InputBlocked: false });
        return (SalvageMenu)MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu!;
    }

    [Fact]
    public async Task OneMinionIsLetGo()
    {
        await using var _ = await OpenAsync();
        Press(Spare);
        Menu.Vault.SelectedMinionPanel.ButtonSecondaryAction!.Button!.Clicked!();
        // A common one is asked for once, and what it leaves needs no press.
        game.WaitForMenu<SalvageMenu>(MenuSystem.LayerType.Primary).ConfirmButton!.Button!.Clicked!();
        game.Step(() => !Minions.Contains(Spare), "one minion less");
        var details = Menu.Vault.SelectedMinionPanel;
        game.Step(() => details.PanelDissolveEffect!.EffectFactor > 0, "dust");
        game.Step(() => details.PanelDissolveEffect!.EffectFactor == 0, "the end of it");
        Assert.False(details.Object.ActiveSelf);
        game.WaitForMenu<MinionVaultMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => Menu.Vault.ShownCount == 3, "one row less");
        Assert.Same(Menu, PlayedGame.Screen);
        Assert.False(Menu.Vault.SelectedMinionPanel.IsShowing);

        Press(Worn);
        game.Step(() => !Menu.Vault.SelectedMinionPanel.DissolveHandle.IsRunning, "the dust has settled");
        Assert.Equal(0, Menu.Vault.SelectedMinionPanel.PanelDissolveEffect!.EffectFactor);
        Assert.True(game.Errors.Count == 0, string.Join("\n", game.Errors));
    }

    /// <summary>The server has not yet answered that one is locked and another one taken along.</summary>
    [Fact]
    public async Task ManyAreLetGoButNoneThatIsNeeded()
    {
        await using var _ = await OpenAsync();
        Press(Locked);
        Menu.Vault.SelectedMinionPanel.LockToggle!.OnSubmit();
        var salvage = BeginMassSalvage();
        salvage.RarityQuickSelectionButtons[^1].Button!.Clicked!();
        Assert.Equal("[N_MINION]".Localize(1), salvage.TextSubHeader!.Text);
        Assert.DoesNotContain(salvage.RarityQuickSelectionButtons, button => button.IsInteractable());

        Click(Locked);
        Answer(MessageDialog.Result.Cancel);
        Click(Busy);
        Answer(MessageDialog.Result.Cancel);
        Assert.Equal("[N_MINION]".Localize(1), salvage.TextSubHeader.Text);
        ((ClientRoom)game.Client.PrimaryRoom!).Do_EquipMinion(Spare, 1);
        salvage.ConfirmButton!.Button!.Clicked!();

        game.WaitForMenu<MinionVaultMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => game.Client.GetSyncList().Count == 0, "all answers");
        Assert.Equal([Worn, Locked, Spare, Busy], Minions);

        salvage = BeginMassSalvage();
        Press(Spare);
        salvage.ConfirmButton!.Button!.Clicked!();
        Answer(MessageDialog.Result.Accept);
        game.Step(() => !Minions.Contains(Spare), "who was warned of the loadout");
        Assert.True(game.Errors.Count == 0, string.Join("\n", game.Errors));
    }

    /// <summary>Something may have been opened over it that leads straight back to the list.</summary>
    [Fact]
    public async Task NobodyIsChosenOnceTheMenuForItWasPassedOver()
    {
        await using var _ = await OpenAsync();
        BeginMassSalvage();
        var menus = MenuSystem.Get(MenuSystem.LayerType.Primary)!;
        menus.BeginPushChildMenu(AssetAddressConstants.Menu_Wallet);
        game.WaitForMenu<WalletMenu>(MenuSystem.LayerType.Primary);
        menus.BeginPopToMenu(Menu);
        game.WaitForMenu<MinionVaultMenu>(MenuSystem.LayerType.Primary);
        Assert.False(Menu.Vault.IsMassSelectionActive);
        Press(Worn);
        Assert.True(Menu.Vault.SelectedMinionPanel.IsShowing);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoOwnsManyLearnsToLetThemGoTogether()
    {
        await using var _ = await OpenAsync(knowsMassSalvage: false);
        game.Step(
            () =>
                MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu is TutorialMenu { InputBlocked: false,
                    CurrentID: Tutorials.StepId.MassSalvage }, "the lesson");
        Menu.Vault.MassSalvageModeToggle!.OnSubmit();
        game.WaitForMenu<SalvageMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => Member.HasCompletedTutorial(Tutorials.Id.MassSalvage) && !TutorialMenu.TutorialActive, "the end of the lesson");
        Assert.True(game.Errors.Count == 0, string.Join("\n", game.Errors));
    }

    /// <summary>The list comes only when a minion is wanted for the chest.</summary>
    [Fact]
    public async Task WhoLooksAtAChestIsTaughtNothingAboutTheListBehindIt()
    {
        await using var _ = await OpenAsync(withChest: true, knowsMassSalvage: false);
        var menu = Open(new MinionVaultMenu.MinionVaultInitData(OtherChest, null, -1, 0));
        Assert.Equal((MinionVaultMenu.VaultModeType.ChestInfo, 4), (menu.VaultMode, menu.Vault.ShownCount));
        Assert.False(TutorialMenu.TutorialActive);
    }

    /// <summary>A visit to a chest leaves the mark on a new minion, one to the list takes it away.</summary>
    [Fact]
    public async Task OnlyWhoHasOpenedTheListHasSeenWhoIsNew()
    {
        await using var _ = await OpenAsync(withChest: true);
        foreach (var side in new[] { Member, game.Server!.Sessions.Single(session => session.Member != null).Member! })
            side.ApplyChangeSet(ChangeSet.Of(
                0, new ChangeNavigate(Spare, new ChangeIntSet("Flags", CollectableUtility.FlagTypes.New))));
        var menu = Open(new MinionVaultMenu.MinionVaultInitData(OtherChest, null, -1, 0));
        Leave();
        Assert.Equal(1, Member.GetNumNewMinions(uniqueOnly: false));

        menu = Open(null);
        game.Step(() => Cells.Any(cell => cell.CollectableResourceId == Spare), "the new one");
        Leave();
        game.Step(() => Member.GetNumNewMinions(uniqueOnly: false) == 0, "minions that have been seen");

        void Leave()
        {
            menu.CloseMenu();
            game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
            game.Step(() => menu.IsDestroyed && game.Client.GetSyncList().Count == 0, "all answers");
        }
    }

    /// <summary>Also those to whom the player has to scroll.</summary>
    [Fact]
    public async Task EveryoneWhoIsNewIsMarked()
    {
        const int first = 3000, count = 40;
        await using var _ = await OpenAsync(withChest: true);
        foreach (var side in new[] { Member, game.Server!.Sessions.Single(session => session.Member != null).Member! })
            side.ApplyChangeSet(ChangeSet.Of(0, [.. Enumerable.Range(first, count).SelectMany(id => new ResourceChange[]
            {
                Create(id), new ChangeNavigate(id, new ChangeIntSet("Flags", CollectableUtility.FlagTypes.New)),
            })]));
        var list = Open(null).Vault.CollectableScroller;
        game.Step(() => list.CellCount > 0, "rows");
        foreach (var row in new[] { 0, list.CellCount - 1 })
        {
            list.JumpTo(row);
            game.Step(() => list.GetCellAt(row) != null, "that row");
            var newcomers = Cells.Where(cell => cell.CollectableResourceId >= first).ToArray();
            Assert.NotEmpty(newcomers);
            Assert.All(newcomers, cell => Assert.True(cell.CollectableButton.NewIcon!.ActiveSelf));
        }
    }

    /// <summary>However many stand before.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task TheListBeginsWithWhoIsWanted(bool isForChest)
    {
        await using var _ = await OpenAsync(withChest: true);
        foreach (var side in new[] { Member, game.Server!.Sessions.Single(session => session.Member != null).Member! })
            side.ApplyChangeSet(ChangeSet.Of(0, [.. Enumerable.Range(3000, 60).Select(id => Create(id))]));
        var menu = Open(isForChest ? new MinionVaultMenu.MinionVaultInitData(Chest, null, -1, 0)
            : new MinionVaultMenu.MinionVaultInitData(Busy, -1, CollectableVaultMode.View, 0));
        if (isForChest) menu.SetVaultMode(MinionVaultMenu.VaultModeType.MinionList);
        var list = menu.Vault.CollectableScroller;
        game.Step(() => list.CellCount > 0, "rows");
        AssertInSight();
        list.Position = 0;
        Assert.True(menu.TryReuse(new MinionVaultMenu.MinionVaultInitData(Busy, -1, CollectableVaultMode.View, 0)));
        AssertInSight();

        void AssertInSight()
        {
            for (var frame = 0; frame < 10; frame++) game.Engine.Frame(1 / 60f);
            Assert.True(list.Position > 0);
            Assert.Contains(Cells, cell => cell.CollectableResourceId == Busy);
        }
    }

    [Theory]
    [InlineData(OtherChest, "Gem")]
    [InlineData(Chest, "Food")]
    public async Task WhoCannotPayForAChestIsLedToWhereThereIsMore(long id, string currency)
    {
        await using var _ = await OpenAsync(withChest: true);
        Member.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeIntSet(currency, 0), new ChangeIntSet(ResourceCache.GetChestKeyResourceName(0), 0)));
        var chest = Open(new MinionVaultMenu.MinionVaultInitData(id, null, -1, 0)).ChestPanel;
        Assert.Equal("[OWNED_N]".Localize("0"), chest.KeyCountText.Text);
        var open = chest.OpenChestButton.Button!;
        Assert.False(open.IsCallToAction());
        open.Click();
        if (currency == "Food") game.WaitForMenu<MaterialFinderMenu>(MenuSystem.LayerType.Popup);
        else game.WaitForMenu<ShopItemListUpsellMenu>(MenuSystem.LayerType.Primary);
        // Gifts come without a purchase.
        Member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet(currency, 10_000)));
        Assert.Equal("[OWNED_N]".Localize(10_000.Localize()), chest.KeyCountText.Text);
        // Nobody is invited to pay gems where a key would cost less.
        Assert.Equal(currency == "Food", open.IsCallToAction());
    }

    [Fact]
    public async Task AChestTakesGemsOnlyAfterAQuestion()
    {
        await using var _ = await OpenAsync(withChest: true);
        foreach (var side in new[] { Member, game.Server!.Sessions.Single(session => session.Member != null).Member! })
            side.ApplyChangeSet(ChangeSet.Of(
                0, new ChangeIntSet("Gem", 10_000), new ChangeIntSet(ResourceCache.GetChestKeyResourceName(0), 0)));
        var open = Open(new MinionVaultMenu.MinionVaultInitData(OtherChest, null, -1, 0)).ChestPanel.OpenChestButton.Button!;
        open.Clicked!();
        Answer(MessageDialog.Result.Cancel);
        Assert.Equal((true, 10_000), (Member.GetChest(OtherChest) != null, Member.Gems));
        open.Clicked!();
        Answer(MessageDialog.Result.Accept);
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu is OpenChestMenu, "what was in it");
        Assert.True(game.Errors.Count == 0, string.Join("\n", game.Errors));
    }

    /// <summary>Neither a rest nor a mission ends without food.</summary>
    [Theory]
    [InlineData(Spare, 0)]
    [InlineData(Busy, Chest)]
    public async Task WhoLacksFoodForAMinionIsToldWhereThereIsSome(long minion, long chest)
    {
        await using var _ = await OpenAsync(withChest: true);
        foreach (var side in new[] { Member, game.Server!.Sessions.Single(session => session.Member != null).Member! })
            side.ApplyChangeSet(ChangeSet.Of(Member.GetDate(), new ChangeIntSet("Food", 0),
                new ChangeNavigate(Spare, new ChangeTimerObjectAdd(TimeUtility.HOURS_TO_SECONDS))));
        var vault = Open(new MinionVaultMenu.MinionVaultInitData(chest, null, -1, 0) { BeginsWithMinions = true }).Vault;
        game.Step(() => Cells.Any(cell => cell.CollectableResourceId == minion), "the minion");
        Press(minion);
        var button = vault.SelectedMinionPanel.ActionButtonCost!.Button!;
        Assert.False(button.IsCallToAction());
        button.Click();
        Assert.Equal("Food", game.WaitForMenu<MaterialFinderMenu>(MenuSystem.LayerType.Popup).ResourceType);
        Assert.Empty(game.Errors);
    }

    /// <summary>A lock keeps it only from being taken apart.</summary>
    [Fact]
    public async Task WhoIsLockedCanStillBeCalledBack()
    {
        await using var _ = await OpenAsync(withChest: true);
        var vault = Open(new MinionVaultMenu.MinionVaultInitData(Chest, null, -1, 0) { BeginsWithMinions = true }).Vault;
        var details = vault.SelectedMinionPanel;
        Assert.True(details.IsMissionRunningForMinion);
        for (var presses = 0; presses < 3; presses++)
        {
            Assert.True(details.ButtonSecondaryAction!.IsInteractable());
            details.LockToggle!.OnSubmit();
        }
        Assert.True(game.Errors.Count == 0, string.Join("\n", game.Errors));
    }

    /// <summary>First somebody is to open a chest, then a place of the loadout is free.</summary>
    [Fact]
    public async Task AnOpenVaultIsThereForWhatIsWantedNext()
    {
        await using var _ = await OpenAsync(withChest: true);
        Open(new MinionVaultMenu.MinionVaultInitData(OtherChest, null, -1, 0));
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_MinionVault,
            new MinionVaultMenu.MinionVaultInitData(Worn, 0, CollectableVaultMode.Equip, 0));
        game.Step(() => Menu is { VaultMode: MinionVaultMenu.VaultModeType.MinionList, InputBlocked: false }, "minions to choose from");
        Assert.Equal((0, Worn), (Menu.ChestResourceId, Menu.Vault.EquippedItemDisplay!.CollectableResourceId));
    }

    /// <summary>Also when the open vault is asked for another fight's minions, or for all.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData(8)]
    [InlineData(0)]
    public async Task AFightWithRulesOfElementsLeavesThePlayersOwnFilter(int? next)
    {
        const int own = 6, allowed = 4;
        await using var _ = await OpenAsync(withChest: true);
        var filter = VaultFilter.Create(VaultFilter.VaultMode.Minion)!;
        filter.SetElementFlags(own);
        var vault = Open(new MinionVaultMenu.MinionVaultInitData(Worn, 0, CollectableVaultMode.Equip, allowed));
        Assert.Equal(allowed, filter.ElementFlags);
        if (next is { } flags)
        {
            Assert.True(vault.TryReuse(new MinionVaultMenu.MinionVaultInitData(Worn, 0, CollectableVaultMode.Equip, flags)));
            Assert.Equal(flags == 0 ? own : flags, filter.ElementFlags);
        }
        vault.CloseMenu();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        Assert.Equal(own, filter.ElementFlags);
    }

    /// <summary>A word finds minions whatever else is left out, so nothing else is told.</summary>
    [Fact]
    public async Task WhoeverSearchesForAWordReadsOnlyOfThat()
    {
        await using var _ = await OpenAsync();
        var vault = Menu.Vault;
        vault.VaultFilter.SetRarityActive(RarityType.Common, false);
        vault.VaultFilter.SearchFilter = "Frog";
        vault.Rebuild();
        game.Step(() => Cells.Count(cell => cell.CollectableResourceId != 0) == 1, "the one that is called so");
        Assert.Equal("Only \"Frog\"", vault.FilterText!.Text);
    }

    /// <summary>The word may have been typed elsewhere, long before the fight with its rules.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoeverSearchesForCompanyFindsOnlyWhoCouldTakeThePlace(bool hasRule)
    {
        await using var _ = await OpenAsync(withChest: true);
        var element = Member.GetMinion(Spare)!.ElementIndex;
        var allowed = 0;
        if (hasRule) VaultFilter.SetElementActive(ref allowed, (ElementType)element, active: true);
        var vault = Open(new MinionVaultMenu.MinionVaultInitData(Worn, 0, CollectableVaultMode.Equip, allowed)).Vault;
        // Rules hold also for those who would see everybody.
        vault.VaultFilter.SetElementFlags(-1);
        vault.VaultFilter.SearchFilter = "e";
        vault.Rebuild();
        long[] others = [.. Member.Minions.Where(minion => minion.ResourceId != Worn && (!hasRule || minion.ElementIndex == element))
            .Select(minion => minion.ResourceId).Order()];
        game.Step(() => Cells.Any(cell => cell.CollectableResourceId == Spare), "minions to choose from");
        Assert.Equal(others, Cells.Select(cell => cell.CollectableResourceId).Where(id => id != 0).Order());
    }

    /// <summary>Others, whom the filter would let through, are refused there.</summary>
    [Fact]
    public async Task WhoHasNobodyForAFightOfOneElementReadsSo()
    {
        await using var _ = await OpenAsync(withChest: true);
        var missing = Enumerable.Range(0, (int)ElementType.Count)
            .First(element => !Member.Minions.Exists(minion => minion.ElementIndex == element));
        var allowed = 0;
        VaultFilter.SetElementActive(ref allowed, (ElementType)missing, active: true);
        var list = Open(new MinionVaultMenu.MinionVaultInitData(0, 1, CollectableVaultMode.Equip, allowed)).Vault.CollectableScroller;
        game.Step(() => list.WhenEmpty!.ActiveSelf, "a word for an empty list");
        Assert.Equal("[NO_MINION_OF_ELEMENT]".Localize(), list.WhenEmpty!.GetComponent<Label>()!.Text);
    }

    /// <summary>Who is chosen comes along at once; who is put away leaves a place that asks for the next one.</summary>
    [Fact]
    public async Task OneMinionMakesRoomForAnother()
    {
        await using var _ = await OpenAsync(withChest: true);
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_MinionVaultOverlay,
            new MinionVaultMenu.MinionVaultInitData(Worn, 0, CollectableVaultMode.Equip, 0));
        var vault = game.WaitForMenu<MinionVaultMenu>(MenuSystem.LayerType.Primary).Vault;
        game.Step(() => vault.SelectedMinionPanel is { IsShowing: true, IsTransitioning: false }, "the one who comes along");
        vault.SelectedMinionPanel.ButtonEquip!.Button!.Clicked!();
        game.Step(() => Member.GetActiveLoadoutMinion(0) == null && vault.EquippedItemDisplay!.CollectableResourceId == 0
            && !Menu.InputBlocked, "a free place");
        var equip = vault.SelectedMinionPanel.ButtonEquip.Object.GetComponentInChildren<Label>()!;
        Assert.Equal("[EQUIP_MINION_HEADER]".Localize(), equip.Text);
        // A double click doesn't bring them back.
        vault.SelectedMinionPanel.ButtonEquip.Button.Clicked!();
        game.WaitUntilSeen();
        Assert.Null(Member.GetActiveLoadoutMinion(0));

        vault.VaultFilter.SetRarityActive(RarityType.Common, false);
        vault.Rebuild();
        game.Step(() => vault.CollectableScroller.WhenEmpty!.ActiveSelf, "a word for an empty list");
        Assert.Equal("[NO_COLLECTABLES_MINION]".Localize(), vault.CollectableScroller.WhenEmpty!.GetComponent<Label>()!.Text);
        vault.VaultFilter.SetRarityActive(RarityType.Common, true);
        vault.Rebuild();
        game.Step(() => Cells.Any(cell => cell.CollectableResourceId == Spare), "minions to choose from");
        Assert.DoesNotContain(Cells, cell => cell.CollectableButton.EquippedDisplay!.ActiveSelf);
        Press(Spare);
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        Assert.Equal(Spare, Member.GetActiveLoadoutMinion(0)?.ResourceId);
        Assert.True(game.Errors.Count == 0, string.Join("\n", game.Errors));
    }

    /// <summary>Before a duel the vault stays open when somebody has been chosen. It fills one place, whoever is in the other.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoWouldBeAGainIsMarkedByWhoIsInThePlaceNow(bool isOtherFilled)
    {
        await using var _ = await OpenAsync(withChest: true);
        if (isOtherFilled)
        {
            var other = ((ClientRoom)game.Client.PrimaryRoom!).Do_EquipMinion(Locked, 1);
            game.Step(() => other.GetComplete(), "two who come along");
        }
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_MinionVaultOverlay,
            new MinionVaultMenu.MinionVaultInitData(Worn, 0, CollectableVaultMode.Equip, 0));
        var details = game.WaitForMenu<MinionVaultMenu>(MenuSystem.LayerType.Primary).Vault.SelectedMinionPanel;
        game.Step(() => details is { IsShowing: true, IsTransitioning: false } && Cells.Any(cell => cell.CollectableResourceId == Spare),
            "minions to choose from");
        Assert.False(CellOf(Spare).CollectableButton.ImprovementIconFlag!.ActiveSelf);

        details.ButtonEquip!.Button!.Clicked!();
        game.Step(() => Cells.Any(cell => cell.CollectableResourceId == Worn) && !Menu.InputBlocked, "a free place");
        Assert.True(CellOf(Spare).CollectableButton.ImprovementIconFlag!.ActiveSelf);
        if (isOtherFilled) Assert.False(CellOf(Locked).CollectableButton.ImprovementIconFlag!.ActiveSelf);
    }

    /// <summary>A green arrow marks who does more in duels, where there is a free place.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(OtherChest, false)]
    public async Task NoArrowAdvisesWhomToSendForAChest(long chest, bool hasArrow)
    {
        await using var _ = await OpenAsync(withChest: true);
        Open(new MinionVaultMenu.MinionVaultInitData(chest, null, -1, 0) { BeginsWithMinions = true });
        game.Step(() => Cells.Any(cell => cell.CollectableResourceId == Spare), "minions to choose from");
        Assert.Equal(hasArrow, CellOf(Spare).CollectableButton.ImprovementIconFlag!.ActiveSelf);
    }

    /// <summary>The list was filled while it slept.</summary>
    [Fact]
    public async Task WhoHasWokenUpIsFreeForErrands()
    {
        await using var _ = await OpenAsync(withChest: true);
        Member.ApplyChangeSet(ChangeSet.Of(Member.GetDate(), new ChangeNavigate(Spare, new ChangeTimerObjectAdd(600))));
        var vault = Open(null).Vault;
        vault.ShowSortFilterMenu();
        var filter = game.WaitForMenu<VaultFilterMenu>(MenuSystem.LayerType.Primary);
        filter.ToggleAvailability(true);
        Assert.Equal(2, vault.ShownCount);
        using var clock = new LaterClock(TimeSpan.FromMinutes(11));
        filter.ToggleAvailability(true);
        Assert.Equal(3, vault.ShownCount);
    }

    [Fact]
    public async Task AMinionIsSentForAChestAndCalledBack()
    {
        await using var _ = await OpenAsync(withChest: true);
        var modes = new List<MinionVaultMenu.VaultModeType>();
        var data = new MinionVaultMenu.MinionVaultInitData(OtherChest, modes.Add, -1, 0);
        Open(data).ChestPanel.SendMinionOnMissionButton.Button!.Clicked!();
        game.Step(() => Cells.Any(cell => cell.CollectableResourceId == Spare), "minions to choose from");
        var details = Menu.Vault.SelectedMinionPanel;
        Assert.True(details.ButtonEquip!.Object.ActiveSelf);
        // Who is away cannot be sent.
        Press(Busy);
        Assert.Equal((Busy, false), (details.CollectableProgress!.ResourceId, details.ButtonEquip.Object.ActiveSelf));
        // It takes hours, so a slip of the hand sends nobody.
        Press(Spare);
        Answer(MessageDialog.Result.Cancel);
        Assert.False(Member.IsMinionOnMission(Spare));
        Press(Spare);
        Answer(MessageDialog.Result.Accept);
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        Assert.True(Member.IsMinionOnMission(Spare));
        Assert.Equal([MinionVaultMenu.VaultModeType.ChestInfo, MinionVaultMenu.VaultModeType.MinionList,
            MinionVaultMenu.VaultModeType.ChestInfo], modes);

        var menu = Open(data);
        Assert.Equal(Spare, menu.Vault.SelectedMinionPanel.CollectableProgress?.ResourceId);
        menu.ChestPanel.SalvageChestButton.Button!.Clicked!();
        Answer(MessageDialog.Result.Accept);
        game.Step(() => !Member.IsMinionOnMission(Spare) && !menu.InputBlocked, "a minion that is back");
        Assert.Equal(1, Member.GetNumKeys(0));
        menu.ChestPanel.OpenChestButton.Button!.Clicked!();
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu is OpenChestMenu, "what was in it");
        Assert.Null(Member.GetChest(OtherChest));
        Assert.True(game.Errors.Count == 0, string.Join("\n", game.Errors));
    }

    /// <summary>Its neighbours, such as gear, do the same.</summary>
    [Fact]
    public async Task AChestThatIsTakenApartIsHeardAndItsCoinsFlyOnce()
    {
        await using var _ = await OpenAsync(withChest: true);
        var coins = Member.Coin;
        var heard = new List<string>();
        game.Engine.Audio.Posted += (name, _) => heard.Add(name);
        var menu = Open(new MinionVaultMenu.MinionVaultInitData(OtherChest, null, -1, 0));
        menu.ChestPanel.SalvageChestButton.Button!.Clicked!();
        game.WaitForMenu<SalvageMenu>(MenuSystem.LayerType.Popup).Confirm();
        var most = 0;
        game.Step(() =>
        {
            if (MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu is MessageDialog { InputBlocked: false } question)
                question.OnButtonConfirm();
            most = Math.Max(most, Finding.FindAll<TrailEffect>().Count(flight => flight.Playing));
            return !menu.Exists();
        }, "the vault closed");
        Assert.Equal((1, Member.Coin - coins), (heard.Count(sound => sound == "salvage"), most));
        Assert.True(game.Errors.Count == 0, string.Join("\n", game.Errors));
    }
}
