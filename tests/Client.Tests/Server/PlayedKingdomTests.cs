using Ostrevan.Client.Tests.Features.Heroes;
using Tabletop;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A kingdom as its player sees it, with others who play elsewhere.</summary>
public sealed class PlayedKingdomTests(ServerContentFixture fixture)
{
    const int Level = 60;

    async Task<PlayedGame> StartAsync()
    {
        var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.StopClient();
        member.ApplyChangeSet(ChangeSet.Of(0, [
            .. Neighbour.Preparations, new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", Level)),
            new ChangeIntSet("HighestHeroLevel", Level), new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.FirstLoss),
        ]), capResource: false);
        game.Server!.Accounts.Save(member);
        game.StartClient();
        game.EnterHub();
        return game;
    }

    static KingdomLandingMenu OpenLanding(PlayedGame game)
    {
        game.WaitForHub().OnButtonShowKingdom();
        return game.WaitForMenu<KingdomLandingMenu>(Primary);
    }

    static void Found(PlayedGame game, string name)
    {
        OpenLanding(game).CreateTile.Button!.Click();
        var founding = game.WaitForMenu<KingdomCreateNewKingdomMenu>(Popup);
        game.Step(() => founding.NameInput.IsEditing, "a pen");
        founding.NameInput.Text = "?";
        founding.NameInput.EndEdit();
        game.Press("[CREATE_KINGDOM]");
        game.WaitForMenu<MessageDialog>(Overlay);
        Assert.False(founding.NameInput.IsEditing);
        game.Press("[OKAY]");
        game.Step(() => founding.NameInput.IsEditing, "the pen again, after a name that is too short");
        founding.NameInput.Text = name;
        game.Press("[CREATE_KINGDOM]");
        game.Step(() => game.Client.Member!.IsInKingdom && MenuSystem.Get(Popup)!.CurrentMenu == null, "founding");
    }

    /// <summary>The player founds a kingdom, has a guest, and looks at those who are there.</summary>
    static KingdomMenu Host(PlayedGame game, Neighbour guest)
    {
        Found(game, "The Night Shelf");
        guest.Await(guest.Room.Do_Join(game.Client.Member!.KingdomId));
        game.WaitForMenu<KingdomLandingMenu>(Primary).RosterTile.Button!.Click();
        return game.WaitForMenu<KingdomMenu>(Primary);
    }

    /// <summary>From the founding to the last one who closes the door, only by pressing what the screens offer.</summary>
    [Fact]
    public async Task AKingdomIsFoundedLedAndLeft()
    {
        await using var game = await StartAsync();
        Found(game, "The Night Shelf");
        var landing = game.WaitForMenu<KingdomLandingMenu>(Primary);
        Assert.Equal((true, "The Night Shelf"), (landing.MemberGroup.ActiveInHierarchy, landing.OverviewTile.TitleText!.Text));
        Assert.Single(landing.Guests, figure => !figure.IsSetAddress(""));

        using var guest = new Neighbour(game, "Odo");
        guest.Await(guest.Room.Do_Join(game.Client.Member!.KingdomId));
        landing.RosterTile.Button!.Click();
        var kingdom = game.WaitForMenu<KingdomMenu>(Primary);
        game.Step(() => kingdom.SocialRoomInfo!.MemberInfos.Exists(member => member.Name == "Odo"), "guest");

        ChooseFor(game, "Odo", "[KINGDOM_PROMOTE]");
        game.Press("[PROMOTE_HEADER]");
        game.Step(() => guest.Member.KingdomRank == 1, "promotion");
        ChooseFor(game, "Odo", "[KINGDOM_KICK]");
        game.AcceptLoss();
        game.Step(() => !guest.Member.IsInKingdom, "kick");
        game.Step(() => kingdom.SocialRoomInfo!.MemberInfos.Count == 1, "empty chair");

        game.Press("[KINGDOM_LEAVE]");
        game.Press("[DISBAND_HEADER]");
        landing = game.WaitForMenu<KingdomLandingMenu>(Primary);
        Assert.True(landing.NonMemberGroup.ActiveInHierarchy);
        Assert.False(game.Client.Member.IsInKingdom);
        Assert.Empty(game.Errors);
    }

    /// <summary>A kingdom has one leader, so whoever is next can't be promoted.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoeverLeadsCanHandTheKingdomOverInTheRosterAndInTheProfile(bool isInProfile)
    {
        await using var game = await StartAsync();
        using var guest = new Neighbour(game, "Odo");
        var kingdom = Host(game, guest);
        var id = guest.Member.MemberId;
        for (var rank = 1; rank <= (int)Kingdom.KingdomRankType.General; rank++)
        {
            kingdom.Send(MenuMessages.PromoteMember, (id, rank));
            game.Step(() => guest.Member.KingdomRank == rank && !kingdom.InputBlocked, $"rank {rank}");
        }
        if (isInProfile)
        {
            kingdom.Send(MenuMessages.ShowKingdomMember, id);
            game.WaitForMenu<KingdomMemberProfileMenu>(Primary);
            game.Press("[KINGDOM_TRANSFER_LEADERSHIP]");
        }
        else ChooseFor(game, "Odo", "[KINGDOM_TRANSFER_LEADERSHIP]");
        game.Press("[TRANSFER_LEADERSHIP_HEADER]");
        game.Step(() => guest.Member.KingdomRank == (int)Kingdom.KingdomRankType.Leader, "another leader");
        Assert.Empty(game.Errors);
    }

    /// <summary>The lead is lost by it, so the question says who has it next.</summary>
    [Fact]
    public async Task WhoeverGivesUpTheLeadReadsWhatComesOfItAndMayTakeItBack()
    {
        await using var game = await StartAsync();
        using var guest = new Neighbour(game, "Odo");
        var kingdom = Host(game, guest).KingdomData!;
        var member = game.Client.Member!;

        Move("[KINGDOM_DEMOTE]", "[KINGDOM_DEMOTE_LEADER_CONFIRM]", "[DEMOTE_HEADER]", Kingdom.KingdomRankType.General);
        Move("[KINGDOM_PROMOTE_SELF]", "[KINGDOM_PROMOTE_SELF_CONFIRM]", "[PROMOTE_HEADER]", Kingdom.KingdomRankType.Leader);
        Assert.Empty(game.Errors);

        void Move(string option, string question, string confirm, Kingdom.KingdomRankType rank)
        {
            ChooseFor(game, member.Name, option);
            var title = kingdom.GetKingdomRankTitle((int)rank, member.KingdomRankNameType, member).Localize();
            Assert.Equal(question.Localize(title), game.WaitForMenu<MessageDialog>(Overlay).Message.Text);
            game.Press(confirm);
            game.Step(() => member.KingdomRank == (int)rank, $"{rank}");
        }
    }

    /// <summary>They may have fetched it while the door stood open.</summary>
    [Fact]
    public async Task WhoHasTheMoneyForAKingdomSeesItAtTheDoor()
    {
        await using var game = await StartAsync();
        var price = OpenLanding(game).CreateTile.CostText!;
        var payable = price.Text;
        SetCoins(0);
        Assert.NotEqual(payable, price.Text);
        SetCoins((int)GameVariables.Inst.CreateKingdomCost["Coin"]);
        Assert.Equal(payable, price.Text);

        void SetCoins(int coins)
        {
            game.Server!.ChangeOther(game.Client.Member!.MemberId, new ChangeIntSet("Coin", coins));
            game.Step(() => game.Client.Member.Coin == coins, "coins");
        }
    }

    [Fact]
    public async Task WhoLooksForAKingdomFindsOneAndMayBeSentAway()
    {
        await using var game = await StartAsync();
        using var host = new Neighbour(game, "Odo");
        host.Await(host.Room.Do_Create("Second Breakfast"));
        var kingdom = game.Server!.Kingdoms.Find(host.Member.KingdomId)!;
        game.Server.Kingdoms.Change(kingdom, [new ChangeNavigate(kingdom.Kingdom.GetActiveKingdomDefenseProgress()!.ResourceId,
            new ChangeLongSet("StartDate", Utc.GetDate() - 600))], game.Server.Random);
        var landing = OpenLanding(game);
        game.Press("[KINGDOM_LOOK_ROUND]");
        // Whoever waits for the list can still turn back.
        Assert.Equal((null, 0), (landing.SearchPanel.KingdomList, game.Shell.SyncCount));
        game.Step(() => landing.SearchPanel.KingdomList?.Length > 1, "kingdoms");
        landing.SendBackButtonEvent();
        Assert.True(landing.ChoicePanel.ActiveInHierarchy);

        game.Press("[KINGDOM_LOOK_ROUND]");
        LookForBreakfast(game, landing);
        // Others may have founded one meanwhile.
        var found = landing.SearchPanel.KingdomList;
        game.Press("[KINGDOM_FILTER]");
        game.Press("[KINGDOM_FILTER_SEARCH]");
        game.Step(() => landing.SearchPanel.KingdomList != found, "second look");
        AwaitRow(game, landing, kingdom => kingdom.Name == "Second Breakfast").Object.GetComponent<Button>()!.Click();
        game.Press("[KINGDOM_JOIN]");
        game.Step(() => landing.MemberGroup.ActiveInHierarchy && !landing.InputBlocked, "joining");
        Assert.Equal(host.Member.KingdomId, game.Client.Member!.KingdomId);

        // Nobody is sent to the wall without a fight, or left without the reason.
        landing.DefendTile.Button!.Click();
        var wall = (KingdomMenuTabDefense)game.WaitForMenu<KingdomMenu>(Primary).ActivePanel!;
        Assert.Equal((0, false, "[KINGDOM_BEGAN_WITHOUT_YOU]".Localize()), (wall.News, wall.StartButton.Interactable, wall.HelpLabel.Text));
        host.Await(host.Room.Do_Kick(game.Client.Member.MemberId));
        game.Press("[OKAY]");
        Assert.True(game.WaitForMenu<KingdomLandingMenu>(Primary).NonMemberGroup.ActiveInHierarchy);
        // Who looks round once more sees how things are now.
        Assert.Null(landing.SearchPanel.KingdomList);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task AnInvitationThatIsDeclinedIsNoLongerOnTheList()
    {
        await using var game = await StartAsync();
        using var host = new Neighbour(game, "Odo");
        host.Await(host.Room.Do_Create("Second Breakfast"));
        host.Await(host.Room.Do_SendKingdomInvite(game.Client.Member!.MemberId));
        var landing = OpenLanding(game);
        game.Press("[KINGDOM_LOOK_ROUND]");
        var row = AwaitRow(game, landing, kingdom => kingdom.HasInvite);
        Assert.True(TellsOfInvitation());
        row.Object.GetComponent<Button>()!.Click();
        game.Press("[KINGDOM_DECLINE]");
        game.Step(() => MenuSystem.Get(Overlay)!.CurrentMenu == null && !TellsOfInvitation(), "the list as it is now");
        Assert.Empty(game.Errors);

        bool TellsOfInvitation() =>
            row.Object.GetComponentsInChildren<Label>().Exists(label => label.Text == "[KINGDOM_INVITED]".Localize());
    }

    /// <summary>Nobody is offered once more what they have just been refused.</summary>
    [Fact]
    public async Task AKingdomThatHasClosedMeanwhileIsShownSoOnTheList()
    {
        await using var game = await StartAsync();
        using var host = new Neighbour(game, "Odo");
        host.Await(host.Room.Do_Create("Second Breakfast"));
        var landing = OpenLanding(game);
        game.Press("[KINGDOM_LOOK_ROUND]");
        LookForBreakfast(game, landing);
        AwaitRow(game, landing, kingdom => kingdom.Name == "Second Breakfast").Object.GetComponent<Button>()!.Click();
        host.Await(host.Room.Do_SaveAdminChanges(new KingdomChanges { IsInviteOnly = 1 }));
        game.Press("[KINGDOM_JOIN]");
        Assert.Equal("[ERROR_KINGDOM_INVITE_ONLY]".Localize(), game.WaitForMenu<MessageDialog>(Overlay).Message.Text);
        game.Press("[OKAY]");
        AwaitRow(game, landing, kingdom => kingdom is { Name: "Second Breakfast", InviteOnly: true })
            .Object.GetComponent<Button>()!.Click();
        Assert.False(game.WaitForMenu<KingdomProfileMenu>(Overlay).JoinButton.Interactable);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task EnterLooksForTheKingdomWhoseNameIsWrittenAndFoundsOne()
    {
        await using var game = await StartAsync();
        using var host = new Neighbour(game, "Odo");
        host.Await(host.Room.Do_Create("Second Breakfast"));
        var landing = OpenLanding(game);
        game.Press("[KINGDOM_LOOK_ROUND]");
        game.Press("[KINGDOM_FILTER]");
        Write(game.WaitForMenu<KingdomListFilterMenu>(Overlay).KingdomNameInput, "second b");
        game.Step(() => landing.SearchPanel.KingdomList is [{ Name: "Second Breakfast" }], "what was looked for");
        landing.SendBackButtonEvent();
        landing.CreateTile.Button!.Click();
        Write(game.WaitForMenu<KingdomCreateNewKingdomMenu>(Popup).NameInput, "The Night Shelf");
        game.Step(() => game.Client.Member!.IsInKingdom, "founding");
        Assert.Empty(game.Errors);

        void Write(InputField field, string text)
        {
            game.Step(() => PlayedGame.Screen is { InputBlocked: false }, "a screen to write on");
            field.Focus();
            field.Text = text;
            field.OnSubmit();
        }
    }

    static void LookForBreakfast(PlayedGame game, KingdomLandingMenu landing)
    {
        game.Press("[KINGDOM_FILTER]");
        game.WaitForMenu<KingdomListFilterMenu>(Overlay).KingdomNameInput.Text = "BREAKF";
        game.Press("[KINGDOM_FILTER_SEARCH]");
        game.Step(() => landing.SearchPanel.KingdomList?.All(
            kingdom => LocalizationUtility.GetName(kingdom, null).Contains("Breakfast")) == true, "filter");
    }

    static KingdomInfoPanel AwaitRow(PlayedGame game, KingdomLandingMenu landing, Predicate<KingdomInfo> isWanted)
    {
        KingdomInfoPanel? row = null;
        game.Step(() => (row = landing.SearchPanel.Object.GetComponentsInChildren<KingdomInfoPanel>()
            .Find(row => isWanted(row.Item))) != null, "row");
        return row!;
    }

    [Fact]
    public async Task TheListShowsTheHeroWhomOthersSeeNowAndNobodyStaysWhenThePlayerGoesHome()
    {
        await using var game = await StartAsync();
        game.WaitForHub();
        var naming = PlayedHeroesTests.OpenNaming(game);
        naming.NameInputField.SetTextWithoutNotify("Wick");
        naming.ButtonConfirm();
        var member = game.Client.Member!;
        Found(game, "The Night Shelf");
        game.WaitForMenu<KingdomLandingMenu>(Primary).RosterTile.Button!.Click();
        game.WaitForMenu<KingdomMenu>(Primary);
        var first = AwaitFigure(before: null);
        PlayedHeroesTests.OpenPopup(game).ManageButton.OnSubmit();
        var heroes = game.WaitForMenu<SelectHeroMenu>(Primary);
        PlayedHeroesTests.Choose(heroes.HeroListView, 1);
        heroes.ButtonSetMainHero();
        game.Step(() => member.GetMainHero()!.Name == "Wick" && !heroes.InputBlocked, "another hero for others");
        heroes.SendBackButtonEvent();
        AwaitFigure(first);

        game.WaitForMenu<KingdomMenu>(Primary).Send(MenuMessages.ShowKingdomMember, member.MemberId);
        game.WaitForMenu<KingdomMemberProfileMenu>(Primary);
        StructureController.BeginReturnToAnchorMenu();
        game.WaitForHub();
        Assert.Null(ConversationManager.Inst!.FindMember(member.MemberId));
        Assert.Empty(game.Errors);

        SceneObject AwaitFigure(SceneObject? before)
        {
            SceneObject? figure = null;
            game.Step(() => ConversationManager.Inst!.FindMember(member.MemberId) is { FinishedLoading: true } stage
                && (figure = stage.CharacterGameObject) != before, "figure");
            return figure!;
        }
    }

    /// <summary>The arrow in the bar is the only way back for a mouse.</summary>
    [Fact]
    public async Task EverybodyInTheKingdomSeesANewFrameAndANewNameAtOnce()
    {
        await using var game = await StartAsync();
        using var guest = new Neighbour(game, "Odo");
        var member = game.Client.Member!;
        Host(game, guest).Send(MenuMessages.ShowKingdomMember, member.MemberId);
        var profile = game.WaitForMenu<KingdomMemberProfileMenu>(Primary);
        var onServer = game.Server!.Sessions.First(session => session.Member?.MemberId == member.MemberId).Member!;
        onServer.ApplyChangeSet(ChangeSet.Of(0, new ChangeBitArrayFlagAdd("PortraitFramesOwned", 1)));
        profile.ChangePortraitFrame(1);
        game.Step(() => member.PortraitFrameIndex == 1 && !profile.InputBlocked, "the frame");
        game.WaitForMenu<SystemBarMenu>(MenuSystem.LayerType.Utility).SendBackButtonEvent();
        game.WaitForMenu<KingdomMenu>(Primary);
        game.Step(() => Find(guest.Room).PortraitFrameIndex == 1, "the guest's list");
        game.Step(() => Find((ClientRoom_Social)game.Client.PrimaryRoom!).PortraitFrameIndex == 1, "the player's own list");

        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_ChangeMemberName);
        game.WaitForMenu<SettingsChangeMemberNameMenu>(MenuSystem.LayerType.Popup).NameField.Text = "Wick";
        game.Press("[CHANGE_HEADER]");
        game.Step(() => Find(guest.Room).Name == "Wick", "the name on the guest's list");
        game.Step(() => Find((ClientRoom_Social)game.Client.PrimaryRoom!).Name == "Wick", "the name on the player's own list");
        Assert.Empty(game.Errors);

        KingdomMemberInfo Find(ClientRoom_Social room) =>
            room.NetRoomInfo.MemberInfos.Single(info => info.MemberId == member.MemberId);
    }

    /// <summary>A kingdom has more to buy and more to hit than one player alone.</summary>
    [Fact]
    public async Task TheKingdomBuysAndFightsTogether()
    {
        await using var game = await StartAsync();
        Found(game, "The Night Shelf");
        LetDaysPass(game);
        OpenLanding(game).TreasuryTile.Button!.Click();
        var menu = game.WaitForMenu<KingdomMenu>(Primary);
        var kingdom = menu.KingdomData!;
        var stock = menu.KingdomData!.BazaarMaxStock;
        game.Press("[BAZAAR_RESTOCK]");
        game.WaitForMenu<PurchaseConfirmationTreasuryMenu>(Popup).PurchaseButton.Button!.Click();
        game.Step(() => kingdom.BazaarMaxStock == stock + 1, "restock");

        menu.ToggleOnTab((int)KingdomMenu.TabType.Bazaar);
        game.Step(() => !menu.InputBlocked && game.Client.Member!.KingdomNotificationFlags == 0, "news that is seen");
        var bazaar = (KingdomMenuTabBazaar)menu.ActivePanel!;
        Assert.True(bazaar.ActiveGroup.ActiveInHierarchy);
        game.Step(() => bazaar.DealList.ShopScroller.ActiveCells.Count > 0, "stalls");
        bazaar.Object.GetComponentsInChildren<ShopItemCellViewMetro>()[0].SelectableButton!.Click();
        game.WaitForMenu<PurchaseConfirmationBaseMenu>(Popup).PurchaseButton!.Button!.Click();
        game.Step(() =>
        {
            Lessons.PassRewards(PlayedGame.Screen);
            return PlayedGame.Screen == menu && kingdom.BazaarTotalDailyPurchases == 1;
        }, "purchase");

        menu.ToggleOnTab((int)KingdomMenu.TabType.Defense);
        var wall = (KingdomMenuTabDefense)menu.ActivePanel!;
        var attacks = wall.News;
        // The guide asks all that is open whom one meets there, also when the player stands in the shop.
        game.WaitForMenu<SystemBarMenuFull>(MenuSystem.LayerType.Utility).OpenShop();
        var shop = game.WaitForMenu<ShopItemListUpsellMenu>(Primary);
        shop.Send(MenuMessages.ShowAdventurersGuide);
        game.WaitForMenu<AdventurersGuideMenu>(Primary).CloseMenu();
        game.Step(shop.IsOwnersActiveMenu, "shop");
        shop.CloseMenu();
        game.WaitForMenu<KingdomMenu>(Primary);
        var told = wall.GearScores.EnemyGearScore.Enemies;
        Assert.True(told.IsMeasured);
        var levelInGuide = menu.DescribeEnemy(Assert.Single(menu.GetEnemyIds()))?.Level;
        game.Press("[FIGHT]");
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Loading)?.CurrentMenu is BattleLoadingMenu loading
            && loading.EnemyGearScore!.Enemies == told, "how hard it is");
        Assert.Equal(AssetAddressUtility.EnvironmentRenders(kingdom.KingdomDefenceEnvironment),
            ((BattleLoadingMenu)MenuSystem.Get(MenuSystem.LayerType.Loading)!.CurrentMenu!).BackgroundAddress);
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        Assert.Equal(battle.Controller.EnemyCharacter.CharacterProgress!.Level, levelInGuide);
        battle.Controller.SendBackButtonEvent();
        var question = game.WaitForMenu<MessageDialog>(Overlay);
        Assert.Equal("[RETREAT_CONFIRM_KINGDOM_DEFENSE]".Localize(), question.Message.Text);
        question.OnButtonCancel();
        battle.PlayToEnd();
        battle.ReadResults();
        game.Step(() =>
        {
            Lessons.PassRewards(MenuSystem.Get(Primary)!.CurrentMenu);
            return MenuSystem.Get(Primary)!.CurrentMenu is KingdomMenu { InputBlocked: false };
        }, "way back");
        wall = (KingdomMenuTabDefense)game.WaitForMenu<KingdomMenu>(Primary).ActivePanel!;
        Assert.Equal(attacks - 1, wall.News);
        Assert.True(wall.Leaderboard.Entries[0].EntryData.Value > 0);
        Assert.Empty(game.Errors);
    }

    /// <summary>Whoever has struck it is paid when its time is over.</summary>
    [Fact]
    public async Task TheBossIsBeaten()
    {
        await using var game = await StartAsync();
        Found(game, "The Last Wall");
        game.Server!.MakesDevelopers = true;
        LetDaysPass(game);
        OpenLanding(game).DefendTile.Button!.Click();
        var defense = game.WaitForMenu<KingdomMenu>(Primary).KingdomData!.GetActiveKingdomDefenseProgress()!;
        game.Press("[FIGHT]");
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        game.Step(() => battle.Controller.CurrentState == BaseGameState.PlayerInput && !battle.Controller.HasPendingAction, "first turn");
        var boss = battle.Rules.EnemyCharacter;
        var hero = battle.Rules.PlayerCharacter.CharacterId;
        var blow = new PuzzleBattleDamageData
        {
            TotalDamage = 2 * defense.TargetLife, AppliedDamage = 2 * defense.TargetLife, Types = DamageType.Physical,
        };
        battle.Controller.DoNetworkedAction(new BattleCheatDealDamage([blow], boss.CharacterId, hero, battle.Rules));
        game.Step(() => battle.Controller.IsGameOver, "fall of the boss");
        Assert.True(battle.Controller.GameVictory);
        battle.ReadResults();
        game.Step(() =>
        {
            Lessons.PassRewards(MenuSystem.Get(Primary)!.CurrentMenu);
            return MenuSystem.Get(Primary)!.CurrentMenu is KingdomMenu { InputBlocked: false };
        }, "way back");

        var member = game.Client.Member!;
        var kingdom = game.Server.Kingdoms.Find(game.Client.Member!.KingdomId)!;
        Assert.True(kingdom.Kingdom.GetKingdomDefenseProgress(defense.ResourceId)!.GetTotalDamage() >= defense.TargetLife);
        var letters = member.Mails.Count;
        var ingots = kingdom.Kingdom.Ingots;
        game.Server.Kingdoms.Change(kingdom,
            [new ChangeNavigate(defense.ResourceId, new ChangeLongSet("EndDate", Utc.GetDate() - 1))], game.Server.Random);
        game.WaitForMenu<KingdomMenu>(Primary).CloseMenu();
        game.WaitForMenu<KingdomLandingMenu>(Primary).CloseMenu();
        OpenLanding(game);
        game.Step(() => member.Mails.Count > letters, "payment");
        Assert.True(kingdom.Kingdom.Ingots > ingots);
        Assert.Empty(game.Errors);
    }

    /// <summary>Who has come today buys from tomorrow on.</summary>
    static void LetDaysPass(PlayedGame game)
    {
        var member = game.Client.Member!;
        var server = game.Server!;
        game.StopClient();
        var kingdom = server.Kingdoms.Find(member.KingdomId)!;
        var before = new ChangeLongSet("KingdomJoinDate", Utc.GetDate() - 3 * 86_400);
        server.Kingdoms.Change(kingdom, [new ChangeIntAdd("Ingot", 600)], server.Random);
        member.ApplyChangeSet(ChangeSet.Of(0, before));
        server.Accounts.Save(member);
        game.StartClient();
        game.EnterHub();
    }

    /// <summary>On the card of a member, and then on the popup that it opens.</summary>
    static void ChooseFor(PlayedGame game, string name, string option)
    {
        var kingdom = game.WaitForMenu<KingdomMenu>(Primary);
        ListCell? card = null;
        var list = ((KingdomMenuTabRoster)kingdom.ActivePanel!).Members;
        game.Step(() => (card = list.View.ActiveCells.FirstOrDefault(
            cell => ((ItemRow<KingdomMemberInfo>)cell).Item.Name == name)) != null, name);
        card!.Object.GetComponent<Button>()!.Click();
        var popup = game.WaitForMenu<QuickOptionsPopupMenu>(Popup);
        var place = Array.FindIndex(popup.MenuOptions, offer => offer.LabelText == option);
        popup.ButtonListParent.Object.GetComponentsInChildren<Button>()[place].Click();
    }
}
