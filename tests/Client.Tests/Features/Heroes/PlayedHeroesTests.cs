using Ostrevan.Client.Tests.Platform;
using Ostrevan.Client.Tests.Presentation.Input;
using Ostrevan.Client.Tests.Server;
using Tabletop;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client.Tests.Features.Heroes;

/// <summary>Makes heroes, changes between them, names them anew and sends them away, by pressing buttons, with the server's
/// answers.</summary>
public sealed class PlayedHeroesTests(ServerContentFixture fixture)
{
    [Fact]
    public async Task ASecondHeroComesPlaysAndLeaves()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        var first = member.GetActiveHero()!;

        Choose(OpenPopup(game).HeroListView, 1);
        game.WaitForMenu<CreateHeroMenu>(LayerType.Primary).SendBackButtonEvent();
        WaitForHub(game);
        MakeHero(game, "Wick");
        var second = member.GetActiveHero()!;
        Assert.Equal((2, "Wick"), (member.Heroes.Count, second.Name));

        Choose(OpenPopup(game).HeroListView, 0);
        game.WaitForMenu<MessageDialog>(LayerType.Overlay).OnButtonCancel();
        game.Step(() => !MessageDialog.ShowingDialog, "second thoughts");
        var popup = game.WaitForMenu<SelectHeroPopupMenu>(LayerType.Popup);
        Assert.Equal(second.ResourceId, popup.HeroListView.SelectedHeroId);
        Choose(popup.HeroListView, 0);
        game.WaitForMenu<MessageDialog>(LayerType.Overlay).OnButtonConfirm();
        game.Step(() => first.Active && !HeroMenu.SkipCharacterLoad, "the first hero again");
        WaitForHub(game);

        OpenPopup(game).ManageButton.OnSubmit();
        var heroes = game.WaitForMenu<SelectHeroMenu>(LayerType.Primary);
        OpenPopup(game).ManageButton.OnSubmit();
        game.Step(() => Get(LayerType.Popup)!.CurrentMenu == null && heroes is { InputBlocked: false }, "the same heroes");
        Assert.Equal([heroes], Get(LayerType.Primary)!.CurrentMenus.OfType<SelectHeroMenu>());
        Choose(heroes.HeroListView, 1);
        heroes.ToggleSetHeroSkin(1);
        heroes.RenameActiveHero();
        var rename = game.WaitForMenu<ChangeHeroNameMenu>(LayerType.Popup);
        game.Step(() => rename.NameField.IsEditing, "a pen");
        rename.NameField.SetTextWithoutNotify(first.Name);
        rename.NameField.OnSubmit();
        game.WaitForMenu<MessageDialog>(LayerType.Overlay).OnButtonConfirm();
        game.Step(() => rename.NameField.IsEditing, "the pen again, after a name that was taken");
        rename.NameField.SetTextWithoutNotify("Old Wick");
        rename.OnChangeNameButton();
        game.Step(() => heroes is { InputBlocked: false, SelectedHeroName.Text: "Old Wick" }, "the new name");

        // The look that was tried on stays on.
        Assert.Equal((1, 1, false), (heroes.SelectedHeroSkinId, heroes.SkinSelection.SelectedSkinId, heroes.MainButton.IsInteractable));
        heroes.ToggleSetHeroSkin(-1);
        heroes.ButtonSelectHero();
        WaitForHub(game);
        Assert.True(second.Active);

        MakeHero(game, "Ember");
        var third = member.GetActiveHero()!;
        OpenPopup(game).ManageButton.OnSubmit();
        heroes = game.WaitForMenu<SelectHeroMenu>(LayerType.Primary);
        Choose(heroes.HeroListView, 1);
        SendAway(game, heroes);
        game.Step(() => member.Heroes.Count == 2 && !heroes.InputBlocked && game.Client.GetSyncListCount() == 0, "two heroes");
        // Whom others see is the player's choice, as long as that one is there.
        Assert.Equal((third.ResourceId, first.ResourceId), (heroes.SelectedHeroId, member.MainHeroResourceId));
        SendAway(game, heroes);
        game.Step(() => member.Heroes.Count == 1 && !heroes.InputBlocked, "one hero");
        Assert.Equal((first.ResourceId, false), (heroes.SelectedHeroId, heroes.DeleteHero.Object.ActiveSelf));
        heroes.SendBackButtonEvent();
        WaitForHub(game);
        Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));
    }

    [Fact]
    public async Task AnotherHeroComesHoweverLongAFrameTakes()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        var first = member.GetActiveHero()!;
        MakeHero(game, "Wick");
        var popup = OpenPopup(game);
        game.FrameTime = 1 / 3f;
        HeroSwitch.Begin(popup, first.ResourceId);
        game.Step(() => !LoadingScreenUtility.IsAnyLoadingScreenActive, "the end of the way");
        Assert.True(first.Active);
    }

    [Fact]
    public async Task WhoeverSendsAHeroAwayReadsWhatElseGoesWithThem()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var fallen = game.EnterHub().GetActiveHero()!.ResourceId;
        MakeHero(game, "Wick");
        var other = game.Client.Member!.Heroes.Single(hero => hero.ResourceId != fallen).ResourceId;
        var adventure = DataManager<AdventureEventData>.Inst!.AllData![0]!;
        var member = game.ReturnWith(new ChangeIntSet("DateOffset", (int)(adventure.StartDate + PlayedGame.Noon - Utc.GetDate())));
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeObjectAdd("AdventureEventProgress",
        [
            new ChangeIntSet("EventId", adventure.Id), new ChangeLongSet("ActiveHeroId", fallen), new ChangeIntSet("RemainingLife", 0),
        ]), new ChangeObjectAdd("LiveEventProgress",
        [
            new ChangeIntSet("Active", 1), new ChangeLongSet("ActiveHeroId", fallen), new ChangeIntSet("BattlesWon", 2),
        ]), new ChangeObjectAdd("LiveEventProgress",
        [
            // Of an event that is over.
            new ChangeLongSet("ActiveHeroId", other), new ChangeIntSet("BattlesWon", 2),
        ]), new ChangeNavigate(fallen, new ChangeObjectAdd("HuntProgress",
        [
            new ChangeIntSet("HuntId", DataManager<HuntData>.Inst!.AllData![0]!.Id),
        ]))));
        OpenPopup(game).ManageButton.OnSubmit();
        var heroes = game.WaitForMenu<SelectHeroMenu>(LayerType.Primary);
        string[] losses = ["[DELETE_HERO_PROMPT]", "[DELETE_HERO_ON_HUNT]", "[DELETE_HERO_ON_ROAD]", "[DELETE_HERO_IN_EVENT]"];
        Assert.Equal(string.Join('\n', losses.Select(loss => loss.Localize())), ReadQuestion(0));
        Assert.Equal(losses[0].Localize(), ReadQuestion(1));

        string ReadQuestion(int hero)
        {
            Choose(heroes.HeroListView, hero);
            heroes.DeleteActiveHero();
            var question = game.WaitForMenu<MessageDialog>(LayerType.Overlay);
            question.OnButtonCancel();
            game.Step(() => !MessageDialog.ShowingDialog, "second thoughts");
            return question.Message.Text;
        }
    }

    [Fact]
    public async Task GemsMakeRoomForOneMoreHero()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        foreach (var side in new[] { member, game.Server!.Sessions.Single().Member! })
            side.ApplyChangeSet(ChangeSet.Of(0, [new ChangeIntAdd("Gem", 300)]));
        var gems = member.Gems;
        var slots = member.ExtraHeroSlots;
        OpenPopup(game).ManageButton.OnSubmit();
        var heroes = game.WaitForMenu<SelectHeroMenu>(LayerType.Primary);
        heroes.AddHeroSlotButton.OnSubmit();
        var offer = game.WaitForMenu<NewHeroSlotMenu>(LayerType.Primary);
        // A new account has five, and one hero.
        Assert.EndsWith("You still have room for 4 heroes without it.", offer.SecoondaryDetails.Text, StringComparison.Ordinal);
        offer.CostButton.OnSubmit();
        game.ConfirmPrice(250);
        game.Step(() => member.ExtraHeroSlots == slots + 1, "one more place");
        Assert.Same(heroes, game.WaitForMenu<SelectHeroMenu>(LayerType.Primary));
        Assert.Equal((gems - 250, (gems - 250).Localize()),
            (member.Gems, game.WaitForMenu<SystemBarMenuFull>(LayerType.Utility).GemText!.Text));
    }

    [Theory]
    [InlineData(InputType.Controller)]
    [InlineData(InputType.Touch)]
    public async Task NobodyNeedsAMouseForIt(InputType device)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        var player = new DevicePlayer(game, device);
        player.Wake();
        player.Press(game.WaitForMenu<SystemBarMenuFull>(LayerType.Utility).HeroSummary!.Object.GetComponentInChildren<Button>()!);
        var popup = game.WaitForMenu<SelectHeroPopupMenu>(LayerType.Popup);
        player.GoTo(((SelectHeroButton)popup.HeroListView.Scroller.GetCellAt(1)!).Toggle);
        player.Use();
        player.Press(game.WaitForMenu<CreateHeroMenu>(LayerType.Primary).MainButton);
        var name = game.WaitForMenu<NameHeroMenu>(LayerType.Popup);
        name.NameInputField.SetTextWithoutNotify("Wick");
        player.Press(name.Object.GetComponentsInChildren<Button>().Last(button => button != name.CloseButton));
        game.Step(() => member.Heroes.Count == 2, "a second hero");
        WaitForHub(game);

        player.Press(game.WaitForMenu<SystemBarMenuFull>(LayerType.Utility).HeroSummary!.Object.GetComponentInChildren<Button>()!);
        player.Press(game.WaitForMenu<SelectHeroPopupMenu>(LayerType.Popup).ManageButton);
        var heroes = game.WaitForMenu<SelectHeroMenu>(LayerType.Primary);
        player.GoTo(((SelectHeroButton)heroes.HeroListView.Scroller.GetCellAt(0)!).Toggle);
        player.Use();
        player.Press(heroes.MainButton);
        game.Step(() => member.GetActiveHero()?.Name != "Wick", "the first hero again");
        WaitForHub(game);
    }

    [Fact]
    public async Task WhoStaysWithTheirHeroIsBackWhereTheyWere()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        Choose(OpenPopup(game).HeroListView, 0);
        game.Step(() => Get(LayerType.Popup)!.CurrentMenu == null, "the hub without the list");
        Assert.False(MessageDialog.ShowingDialog);
    }

    [Fact]
    public async Task WhoeverIsChosenStandsOnTheTable()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        OpenPopup(game).ManageButton.OnSubmit();
        var heroes = game.WaitForMenu<SelectHeroMenu>(LayerType.Primary);
        WaitForFigure(game, heroes);
        var own = heroes.HeroPortrait.CharacterPreviewPrefabAddress;
        Choose(heroes.HeroListView, 1);

        var create = game.WaitForMenu<CreateHeroMenu>(LayerType.Primary);
        Assert.False(heroes.HeroPortrait.ModelVisible);
        create.SetProfession(ProfessionType.Inquisitor);
        // Another one is asked for while the first is on his way.
        create.SelectCharacterInProfessionGroup.Entries.Last().Toggle.OnSubmit();
        WaitForFigure(game, create);
        Assert.Equal("PF_Inquisitor_Golem", create.HeroPortrait.CharacterPreviewPrefabAddress);
        create.SetProfession(ProfessionType.Paladin);
        WaitForFigure(game, create);
        Assert.Equal("PF_Paladin_Female", create.HeroPortrait.CharacterPreviewPrefabAddress);
        create.SelectCharacterInProfessionGroup.Entries.First().Toggle.OnSubmit();
        WaitForFigure(game, create);
        Assert.Equal("PF_Paladin_Male", create.HeroPortrait.CharacterPreviewPrefabAddress);
        // The sign for a gamepad's button pushes no face aside.
        Assert.All(create.SelectCharacterInProfessionGroup.Entries, entry =>
        {
            var place = entry.Rectangle!.GetWorldArea();
            Assert.Equal(0.5f, (entry.HeroPortrait.Image!.Rectangle!.GetWorldArea().Center.X - place.X) / place.Width, 0.05f);
        });
        Assert.Equal(IntroScene.Name, MenuEnvironmentController.CurrentLoadedSceneName);

        create.SendBackButtonEvent();
        Assert.Same(heroes, game.WaitForMenu<SelectHeroMenu>(LayerType.Primary));
        WaitForFigure(game, heroes);
        Assert.Equal(own, heroes.HeroPortrait.CharacterPreviewPrefabAddress);
        for (var i = 0; i < 2; i++) heroes.HeroPortrait.BeginLoadCharacterPreview(null, heroes.DetailsCharacterId, own);
        game.Step(() => !heroes.HeroPortrait.IsLoadingCharacter, "the same figure again");
        Assert.Single(heroes.HeroPortrait.CharacterPreview!.GetComponentsInChildren<CharacterModelData>(includeInactive: true));
        heroes.SendBackButtonEvent();
        WaitForHub(game);
        Assert.True(game.WaitForMenu<AnchorBase>(LayerType.Primary).HeroPortrait.ModelVisible);
        Assert.NotEqual(IntroScene.Name, MenuEnvironmentController.CurrentLoadedSceneName);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task TheHubKeepsItsHeroUntilTheNextScreenCoversIt(bool isNew)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var hub = game.WaitForHub();
        var popup = OpenPopup(game);
        if (isNew) Choose(popup.HeroListView, 1);
        else popup.ManageButton.OnSubmit();
        game.Step(() =>
        {
            Assert.Equal(hub.Object.ActiveInHierarchy, hub.HeroPortrait.ModelVisible);
            return !hub.Object.ActiveInHierarchy;
        }, "the next screen");
        Assert.IsAssignableFrom<HeroMenu>(Get(LayerType.Primary)!.CurrentMenu);
    }

    [Fact]
    public async Task WhoComesBackToAPopupOfTheHubSeesTheHubBehindIt()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForHub();
        var home = MenuEnvironmentController.CurrentLoadedSceneName;
        BeginPushChildMenu(LayerType.Primary, AssetAddressConstants.Menu_DailyLoginRewards, new DailyLoginRewardsMenu.InitData());
        game.WaitForMenu<DailyLoginRewardsMenu>(LayerType.Primary);
        BeginPushChildMenu(LayerType.Primary, AssetAddressConstants.Menu_SelectHero);
        var heroes = game.WaitForMenu<SelectHeroMenu>(LayerType.Primary);
        WaitForFigure(game, heroes);
        Assert.NotEqual(home, MenuEnvironmentController.CurrentLoadedSceneName);
        heroes.SendBackButtonEvent();
        game.WaitForMenu<DailyLoginRewardsMenu>(LayerType.Primary);
        Assert.Equal(home, MenuEnvironmentController.CurrentLoadedSceneName);
    }

    [Fact]
    public async Task SpellsTellTheSameEverywhereAsInTheInventory()
    {
        const long neighbour = 90_000, another = 90_001;
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        var hero = member.GetActiveHero()!;
        var spell = member.GetSpell(hero.ActiveLoadout!.GetSpellAtEquipSlotIndex(0))!;
        member.ApplyChangeSet(ChangeSet.Of(0, Array.ConvertAll<long, ResourceChange>(
            [hero.ResourceId, spell.ResourceId], id => new ChangeNavigate(id, new ChangeIntSet("Level", 20)))));
        // Another one of its colour makes it stronger.
        var colour = spell.GetBaseData<SpellData>()!.ManaSource;
        Own(neighbour, DataManager<SpellData>.Inst!.AllData!.First(other => other.ManaSource == colour && other.Id != spell.SpellId).Id);
        member.ApplyChangeSet(ChangeSet.Of(0, hero.GetEquipSpellToActiveLoadoutChange(neighbour, 1)));
        OpenPopup(game).ManageButton.OnSubmit();
        game.WaitForMenu<SelectHeroMenu>(LayerType.Primary).ButtonShowSpellTooltip(0);

        var inventory = Describe(spell.ResourceId);
        var tip = game.WaitForMenu<TooltipMenu>(LayerType.Popup);
        Assert.Equal(inventory, tip.ToolTipPanel.Description!.Text);
        tip.CloseMenu();
        game.Step(() => !tip.Exists(), "end of the explanation");

        // Where one like it is promised, too.
        var reward = SimpleListItem.Template.Instantiate();
        reward.SetData(new ChangeSpellObjectAdd([spell.SpellId]) { Level = spell.Level, Rarity = spell.CurrentRarity });
        reward.ShowTooltip();
        var promised = game.WaitForMenu<TooltipMenu>(LayerType.Popup).ToolTipPanel.Description!.Text;
        Own(another, spell.SpellId);
        Assert.Equal(Describe(another), promised);

        // And where it is improved.
        BeginPushChildMenu(
            LayerType.Primary, AssetAddressConstants.Menu_SpellUpgrade, new AnchorCollectableUpgradeMenu<SpellDataProgress>.InitData(
                new CollectableUpgradeData { ResourceId = spell.ResourceId }, null, showHighestAffordableUpgradeOnEnter: false));
        var steps = game.WaitForMenu<AnchorSpellUpgradeMenu>(LayerType.Primary);
        Assert.Contains(inventory, steps.Panel.SpellDescription.Object.GetComponentsInChildren<Label>().Select(label => label.Text));

        void Own(long id, int kind) => member.ApplyChangeSet(ChangeSet.Of(0, new ChangeObjectAdd("Spell",
            [new ChangeIntSet("SpellId", kind), new ChangeIntSet("Level", 20), new ChangeIntSet("CurrentRarity", spell.CurrentRarity)])
            { ResourceId = id }));

        string Describe(long id)
        {
            var progress = member.GetSpell(id)!.GetProgress(hero.Level);
            return LocalizationUtility.SpellDescription(progress, member.GetActiveHeroStatsWith(progress));
        }
    }

    /// <summary>With the weapon that comes along. A berserker's spells share a colour, too, and may be better already.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoeverMakesAHeroReadsWhatTheirSpellsWillDo(bool hasBeenOne)
    {
        const int axe = 300004, firstSpell = 200028;
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        if (hasBeenOne)
        {
            game.Server!.ChangeOther(member.MemberId, [MakeMythic("Item", axe), MakeMythic("Spell", firstSpell)]);
            game.Step(() => member.GetSpellBySpellId(firstSpell) != null, "what another hero has left");
        }
        var naming = OpenNaming(game);
        var heroes = Get(LayerType.Primary)!.CurrentMenus.OfType<CreateHeroMenu>().Single();
        heroes.SetProfession(ProfessionType.Berserker);
        var promised = heroes.Spells.Take(2).Select(spell => spell.About.Text).ToArray();
        naming.NameInputField.SetTextWithoutNotify("Ember");
        naming.ButtonConfirm();
        WaitForHub(game);

        var hero = member.GetActiveHero()!;
        Assert.Equal(Enumerable.Range(0, 2).Select(slot =>
        {
            var spell = member.GetSpell(hero.ActiveLoadout!.GetSpellAtEquipSlotIndex(slot))!.GetProgress(hero.Level);
            return LocalizationUtility.SpellDescription(spell, hero.GetStatsWith(spell));
        }), promised);

        static ChangeObjectAdd MakeMythic(string kind, int id) => new(kind,
        [
            new ChangeIntSet($"{kind}Id", id), new ChangeIntSet("Level", 1), new ChangeIntSet("CurrentRarity", (int)RarityType.Mythic),
        ]) { ResourceId = 900_000 + id };
    }

    [Fact]
    public async Task AnotherHeroGoesOnWhereThePlayerIs()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        var first = member.GetActiveHero()!;
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        MakeHero(game, "Wick");

        game.WaitForMenu<AnchorBase>(LayerType.Primary).BattlesButton.Button.OnSubmit();
        game.WaitForMenu<BattlesMenu>(LayerType.Primary).SetFavouriteBattleMode(BattlesMenu.BattleModes.Hunt);
        List<string?> places = [];
        MenuEnvironmentController.RegisterOnCurrentLoadedSceneActivatedEvent(places.Add);
        game.Distance = 6;
        Choose(OpenPopup(game).HeroListView, 0);
        game.WaitForMenu<MessageDialog>(LayerType.Overlay).OnButtonConfirm();
        game.Step(() => first.Active && !LoadingScreenUtility.IsAnyLoadingScreenActive, "the first hero");
        Assert.Equal(BattlesMenu.BattleModes.Story, game.WaitForMenu<BattlesMenu>(LayerType.Primary).FavouriteMode);
        Assert.IsType<QuestsRoomController>(game.Shell.CurrentRoomController);
        MenuEnvironmentController.UnregisterOnCurrentLoadedSceneActivatedEvent(places.Add);
        Assert.DoesNotContain(IntroScene.Name, places);
        Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));
    }

    [Fact]
    public async Task WhoCannotChangeStaysWithTheOldHeroInSight()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        var first = member.GetActiveHero()!;
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        MakeHero(game, "Wick");
        game.Server!.Sessions.Single().Member!.Heroes.RemoveAll(hero => hero.ResourceId == first.ResourceId);

        Choose(OpenPopup(game).HeroListView, 0);
        game.WaitForMenu<MessageDialog>(LayerType.Overlay).OnButtonConfirm();
        game.Step(() => HeroMenu.SkipCharacterLoad, "the change");
        game.WaitForMenu<MessageDialog>(LayerType.Overlay).OnButtonConfirm();
        var heroes = game.WaitForMenu<SelectHeroMenu>(LayerType.Primary);
        WaitForFigure(game, heroes);
        Assert.Equal("Wick", member.GetActiveHero()!.Name);
        Assert.Equal(IntroScene.Name, MenuEnvironmentController.CurrentLoadedSceneName);
    }

    [Fact]
    public async Task APlatformsPlayerIsOfferedTheOwnNameOnce()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.WaitForMenu<EngagementMenu>(LayerType.Primary);
        PlatformManager.Inst!.Services = PlatformManager.Inst.Services with { Players = new Accounts { UserName = "Pim" } };
        StructureController.RestartGame();
        game.Engine.Frame(0);
        game.EnterHub();
        WaitForHub(game);
        var name = OpenNaming(game);
        Assert.Equal("Pim", name.NameInputField.Text);
        name.ButtonConfirm();
        WaitForHub(game);
        name = OpenNaming(game);
        Assert.Equal("", name.NameInputField.Text);

        // Whoever looks at another figure first need not write again.
        name.NameInputField.Text = "Griselda";
        name.SendBackButtonEvent();
        game.Step(() => Get(LayerType.Popup)!.CurrentMenu == null, "the figures");
        game.WaitForMenu<CreateHeroMenu>(LayerType.Primary).MainButton.OnSubmit();
        Assert.Equal("Griselda", game.WaitForMenu<NameHeroMenu>(LayerType.Popup).NameInputField.Text);
    }

    /// <summary>Others change the account, too.</summary>
    [Fact]
    public async Task TheListOfHeroesStaysWhereThePlayerHasScrolledTo()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var character = game.EnterHub().GetActiveHero()!.CharacterId;
        var member = game.ReturnWith(Enumerable.Range(1, 8).Select(at => new ChangeObjectAdd(
            "Hero", [new ChangeStringSet("Name", $"Wick {at}"), new ChangeIntSet("CharacterId", character), new ChangeIntSet("Level", 1)])
            { ResourceId = 600_000 + at }));
        WaitForHub(game);
        var list = OpenPopup(game).HeroListView.Scroller;
        Wait();
        var end = list.ScrollLength;
        Assert.True(end > 0);
        list.Position = end;
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntAdd("Coin", 5)));
        Wait();
        Assert.Equal(end, list.Position);

        void Wait()
        {
            var frames = 10;
            game.Step(() => frames-- == 0);
        }
    }

    /// <summary>A slow computer works the clay for seconds.</summary>
    [Fact]
    public async Task AHeroStandsInTheLightUntilTheNextHasItsShape()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        Choose(OpenPopup(game).HeroListView, 1);
        var create = game.WaitForMenu<CreateHeroMenu>(LayerType.Primary);
        WaitForFigure(game, create);
        var first = create.HeroPortrait.CharacterInstance;

        game.Engine.Sculptor.IsAtWork = true;
        create.SetProfession(ProfessionType.Shaman);
        game.Step(() => game.Engine.Sculptor.IsBusy, "the clay of the next");
        while (game.Engine.Sculptor.IsBusy)
        {
            Assert.Equal((first, 0f), (create.HeroPortrait.CharacterInstance, create.Stage.FullScreenFadeController.Alpha));
            Thread.Sleep(1);
            game.Engine.Frame(0.02f);
        }
        game.Step(() => create.HeroPortrait.CharacterInstance is { } next && next != first, "the next");
    }

    /// <summary>From the inventory one can go to the heroes, and send away the one who plays.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task TheInventoryShowsWhoPlaysNow(bool isSentAway)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        var first = member.GetActiveHero()!;
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        MakeHero(game, "Wick");
        game.WaitForMenu<AnchorBase>(LayerType.Primary).AnchorGearButton.Button.OnSubmit();
        var display = game.WaitForMenu<InventoryMenu>(LayerType.Primary).LoadoutDisplay;
        WaitForFigureOf(member.GetActiveHero()!);

        OpenPopup(game).ManageButton.OnSubmit();
        var heroes = game.WaitForMenu<SelectHeroMenu>(LayerType.Primary);
        if (isSentAway)
        {
            SendAway(game, heroes);
            game.Step(() => first.Active && !heroes.InputBlocked, "the first hero again");
            heroes.SendBackButtonEvent();
        }
        else
        {
            Choose(heroes.HeroListView, 0);
            heroes.ButtonSelectHero();
        }
        Assert.Same(display, game.WaitForMenu<InventoryMenu>(LayerType.Primary).LoadoutDisplay);
        WaitForFigureOf(first);

        foreach (var side in new[] { member, game.Server!.Sessions.Single().Member! })
            side.ApplyChangeSet(ChangeSet.Of(0, SkinGroup.Unlock(DataManager<CharacterData>.Get(first.CharacterId)!.Profession, 1)));
        var change = ((ClientRoom)game.Client.PrimaryRoom!).Do_ChangeHeroSkin(first.ResourceId, 1);
        game.Step(change.GetComplete, "new clothes");
        Assert.Equal((false, 1), (change.GetError(), first.SkinId));
        WaitForFigureOf(first);
        Assert.Empty(game.Errors);

        void WaitForFigureOf(HeroResource hero)
        {
            var figure = AssetAddressUtility.CharacterPrefab(DataManager<CharacterData>.Get(hero.CharacterId), hero.SkinId);
            game.Step(() => display.HeroPreview is { IsLoadingCharacter: false, CharacterRender: { } stage }
                && stage.Object.GetComponentInChildren<CharacterModelData>(includeInactive: true)?.Object.Source?.Name == figure, figure);
        }
    }

    static void SendAway(PlayedGame game, SelectHeroMenu heroes)
    {
        heroes.DeleteActiveHero();
        game.WaitForMenu<MessageDialog>(LayerType.Overlay).OnButtonConfirm();
    }

    internal static NameHeroMenu OpenNaming(PlayedGame game)
    {
        var heroes = OpenPopup(game).HeroListView;
        Choose(heroes, heroes.Heroes.Count);
        var create = game.WaitForMenu<CreateHeroMenu>(LayerType.Primary);
        create.SetProfession(ProfessionType.Witch);
        create.MainButton.OnSubmit();
        return game.WaitForMenu<NameHeroMenu>(LayerType.Popup);
    }

    internal static void MakeHero(PlayedGame game, string called)
    {
        var name = OpenNaming(game);
        name.NameInputField.SetTextWithoutNotify(called);
        name.ButtonConfirm();
        WaitForHub(game);
    }

    internal static SelectHeroPopupMenu OpenPopup(PlayedGame game)
    {
        game.Step(() => Get(LayerType.Primary) is { InputBlocked: false, CurrentMenu.InputBlocked: false }, "a screen");
        game.WaitForMenu<SystemBarMenuFull>(LayerType.Utility).OpenHeroSelector();
        return game.WaitForMenu<SelectHeroPopupMenu>(LayerType.Popup);
    }

    internal static void Choose(HeroList list, int row) => ((SelectHeroButton)list.Scroller.GetCellAt(row)!).Toggle.OnSubmit();

    static void WaitForFigure(PlayedGame game, HeroMenu menu) => game.Step(
        () => menu.HasLoadedCharacterPreview() && menu is { HeroPortrait.ModelVisible: true, Stage.FullScreenFadeController.Alpha: 0 },
        "a figure in the light");

    static void WaitForHub(PlayedGame game)
    {
        game.Step(() => game.Shell.CurrentRoomController is AnchorRoomController && !LoadingScreenUtility.IsAnyLoadingScreenActive,
            "the hub's room");
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
    }
}
