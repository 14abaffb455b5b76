using System.Numerics;
using Ostrevan.Client.Tests.Features.Heroes;
using Ostrevan.Client.Tests.Monkey;
using Ostrevan.Client.Tests.Presentation.Input;
using Ostrevan.Server.Battles;
using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A week of duels as a player has it: by pressing what the screens offer.</summary>
public sealed class PlayedTourneyTests(ServerContentFixture fixture)
{
    const int Day = 86400, Level = 20;

    /// <summary>A week has tokens for 42.</summary>
    const int Battles = 40;

    /// <summary>So many are played to their end by moves.</summary>
    const int PlayedBattles = 3;

    static readonly int[] tiers = [50, 300, 600, 900, 2000];

    /// <summary>What the player has written down of a battle.</summary>
    sealed record Note(long Opponent, int Score);

    /// <param name="LifeLost">Of the winner, in per cent.</param>
    /// <param name="Feats">Per cent that the player's matches add.</param>
    sealed record Outcome(bool IsWon, int LifeLost, int Feats = 0)
    {
        /// <param name="streak">Victories in a row before it. The second brings 2 % more, the third 5 %, and all others 10 %.</param>
        public int Score(int worth, int streak) => IsWon
            ? worth * ((100 - LifeLost / 2 + Feats) * (streak switch { 0 => 100, 1 => 102, 2 => 105, _ => 110 }) / 100) / 100
            : worth * LifeLost * 2 / 1000;
    }

    static MenuSystem Primary => MenuSystem.Get(MenuSystem.LayerType.Primary)!;

    static async Task<PlayedGame> StartAsync(ServerContentFixture fixture)
    {
        var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.StopClient();
        member.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeIntSet("DateOffset", GetOffset()), new ChangeIntSet("HighestHeroLevel", Level),
            new ChangeNavigate("%ActiveHero%", new ChangeIntSet("Level", Level)),
            new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.TourneyRewards),
            new ChangeBitArrayFlagAdd("CompletedTutorials", (int)Tutorials.Id.FirstLoss)));
        game.Server!.Accounts.Save(member);
        game.StartClient();
        game.EnterHub();
        game.FrameTime = 1 / 10f;
        return game;

        // Shortly after a week has begun in which the house wants ice, which new heroes have none of.
        int GetOffset()
        {
            var now = Utc.GetDate();
            var strict = Enumerable.Range(1, (int)ElementType.Count)
                .Select(week => game.Server!.Tourneys.FindRunning(now + week * 7 * Day)[(int)PvPTourneyData.TourneyType.Restricted])
                .First(tourney => tourney.TourneyElement == ElementType.Ice);
            return (int)(strict.StartDate + 3600 - now);
        }
    }

    /// <summary>As by the clock of a computer whose battery is empty.</summary>
    [Fact]
    public async Task ThereAreDuelsBeforeTheFirstTourney()
    {
        using var clock = new LaterClock(new DateTimeOffset(2012, 2, 3, 12, 0, 0, TimeSpan.Zero));
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var versus = OpenVersus(game);
        Assert.True(versus.QuickBattle.Object.ActiveInHierarchy);
        Assert.DoesNotContain(versus.TourneyButtons, button => button.Object.ActiveInHierarchy);
        Assert.Empty(game.Errors);
    }

    static VersusMenu OpenVersus(PlayedGame game)
    {
        game.WaitForHub();
        MenuSystem.BeginOpenMenu(MenuSystem.LayerType.Primary, AssetAddressConstants.Menu_Versus);
        return game.WaitForMenu<VersusMenu>(MenuSystem.LayerType.Primary);
    }

    /// <param name="planned">How it ends at once; without it, the battle is played.</param>
    static Outcome Fight(PlayedGame game, Outcome? planned = null)
    {
        game.WaitForMenu<VersusPlayerMenu>(MenuSystem.LayerType.Primary).ButtonStartBattle();
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        var running = game.Server!.Battles.Find(game.Client.Member!.MemberId)!;
        // Afterwards there are none any more.
        var host = running.Host;
        var rules = running.Game;
        var hero = running.Game.PlayerCharacter;
        var rival = running.Game.EnemyCharacter;
        if (planned != null)
        {
            Set(hero, planned.IsWon ? 100 - planned.LifeLost : 0);
            Set(rival, planned.IsWon ? 0 : 100 - planned.LifeLost);
            host.Advance(rules);
        }
        else battle.PlayToEnd();
        GoBack(game, battle);
        // A winner has failed at nothing.
        Assert.DoesNotContain(battle.Controller.GameInstance.PuzzleGoalRewards ?? [], static goal => goal.Reward == 0);
        return planned ?? Describe(host, host.IsVictory == true ? hero : rival);

        void Set(PuzzleCharacter fighter, int percent) => host.Do(
            new BattleActionSetCharacterLife(fighter.CharacterId, fighter.LifePoints.TotalMax * percent / 100, rules));
    }

    static Outcome Describe(BattleHost host, PuzzleCharacter winner)
    {
        var life = winner.LifePoints;
        var deeds = host.Notes.Deeds;
        return new(host.IsVictory == true, 100 - (int)Math.Ceiling(100.0 * life.Current / life.TotalMax),
            new[] { deeds.NineGemMatches, deeds.HeroicEfforts, deeds.RowMatches, deeds.ColumnMatches }.Sum(count => Math.Min(5, count)));
    }

    static void GoBack(PlayedGame game, BattleOnScreen battle)
    {
        battle.ReadResults();
        game.Step(() =>
        {
            if (Primary.CurrentMenu is RewardListGameResultMenu { TotalGoalPercentBonus: { } bonus } results)
            {
                Assert.Equal(game.Client.Member!.Tourneys.Single(tourney => tourney.Active).TourneyBattleResultsHistory
                    .MaxBy(result => result.Date)!.TourneyScoreBonusPercentage, bonus);
                Assert.Equal(bonus, results.GoalRewardsPanel.GoalRewards.Sum(goal => goal.Reward));
            }
            if (Primary.CurrentMenu is VersusMenu or VersusTourneyMenu) return Primary.CurrentMenu is { InputBlocked: false };
            Lessons.PassRewards(Primary.CurrentMenu);
            return false;
        }, "the way back");
    }

    /// <summary>Both sides of the table play by the rules, on both sides of the wire.</summary>
    [Fact]
    public async Task AQuickDuelIsFoughtToItsEnd()
    {
        await using var game = await StartAsync(fixture);
        OpenVersus(game).ButtonQuickBattle();
        var menu = game.WaitForMenu<VersusPlayerMenu>(MenuSystem.LayerType.Primary);
        var first = menu.OpponentMember!.MemberId;
        menu.RefreshOpponentButton!.Button!.Click();
        game.Step(() => menu.OpponentMember.MemberId != first && !menu.InputBlocked, "somebody else");
        Assert.Equal(menu.OpponentMember.MemberName, menu.OpponentSummaryPanel.Header.HeroNameLabel.Text);

        // Whoever comes back from another room is offered another one, who is the one to fight.
        PlayedHeroesTests.OpenPopup(game).ManageButton.OnSubmit();
        game.WaitForMenu<SelectHeroMenu>(MenuSystem.LayerType.Primary).SendBackButtonEvent();
        game.WaitForMenu<VersusPlayerMenu>(MenuSystem.LayerType.Primary);
        var offered = ((ClientRoom_PvPQuickBattle)game.Client.PrimaryRoom!).NetRoomInfo.CurrentOpponent!;
        Assert.Equal(
            (offered, offered.MemberName), (menu.OpponentMember, menu.OpponentSummaryPanel.Header.HeroNameLabel.Text));
        Fight(game);
        Assert.Equal(1, game.Client.Member!.VersusBattleCount);
        Assert.Empty(game.Errors);
    }

    /// <summary>Before the loading screen has come the bar can still be pressed.</summary>
    [Fact]
    public async Task WhoReadsLettersInsteadOfADuelFindsItReadyAfterwards()
    {
        await using var game = await StartAsync(fixture);
        OpenVersus(game).ButtonQuickBattle();
        game.WaitForMenu<VersusPlayerMenu>(MenuSystem.LayerType.Primary).BattleButton.Click();
        ((SystemBarMenuFull)MenuSystem.Get(MenuSystem.LayerType.Utility)!.CurrentMenu!).Mail.Button.Click();
        game.WaitForMenu<MailMenu>(MenuSystem.LayerType.Primary).SendBackButtonEvent();
        Fight(game);
        Assert.Empty(game.Errors);
    }

    /// <summary>One after the other: who comes along leaves the list, and a double click isn't meant for the next one.</summary>
    [Fact]
    public async Task BeforeADuelSeveralMinionsCanBeTried()
    {
        long[] minions = [2001, 2002];
        await using var game = await StartAsync(fixture);
        game.ReturnWith(minions.Select(ResourceChange (id) => new ChangeObjectAdd("Minion",
            [new ChangeIntSet("MinionId", MinionData.BASE_MINION_ID + (int)id % 10), new ChangeIntSet("Level", 1)]) { ResourceId = id }));
        OpenVersus(game).ButtonQuickBattle();
        game.WaitForMenu<VersusPlayerMenu>(MenuSystem.LayerType.Primary).ShowMinionVault(0);
        var vault = game.WaitForMenu<MinionVaultMenu>(MenuSystem.LayerType.Primary);
        var loadout = game.Client.Member!.GetActiveHero()!.ActiveLoadout!;
        foreach (var minion in minions)
        {
            game.WaitUntilSeen();
            Click(minion);
            game.Step(() => loadout.GetEquippedMinionResourceId(0) == minion, "another minion");
            Click(minions.Single(other => other != minion));
            game.AwaitAnswers();
            Assert.Equal(minion, loadout.GetEquippedMinionResourceId(0));
        }
        vault.CloseMenu();
        game.WaitForMenu<VersusPlayerMenu>(MenuSystem.LayerType.Primary);
        Assert.Empty(game.Errors);

        void Click(long minion)
        {
            game.Step(() => Find(minion) != null && !vault.InputBlocked, "minions to choose from");
            Find(minion)!.OnClickedEvent();
        }

        MinionVaultCellView? Find(long minion) => vault.Object.GetComponentsInChildren<MinionVaultCellView>()
            .FirstOrDefault(cell => cell.CollectableResourceId == minion);
    }

    /// <summary>The next one waits at home, where the new day begins.</summary>
    [Fact]
    public async Task WhoWantsToJoinATourneyThatHasJustEndedIsToldSo()
    {
        await using var game = await StartAsync(fixture);
        game.ReturnWith(new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.OpenTourneyUnlocked));
        var versus = OpenVersus(game);
        game.AwaitAnswers();
        using var clock = new LaterClock(TimeSpan.FromDays(7));
        versus.OpenTourney(PvPTourneyData.TourneyType.Open);
        var dialog = game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        Assert.Equal("[ERROR_EVENT_HAS_FINISHED]".Localize(), dialog.Message.Text);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhoeverLooksOnWhenTheTourneysEndIsLedToTheNextOnes()
    {
        await using var game = await StartAsync(fixture);
        var versus = OpenVersus(game);
        var now = game.Client.Member!.GetDate();
        using var clock = new LaterClock(TimeSpan.FromSeconds(game.Server!.Tourneys.FindRunning(now)[0].EndDate - now));
        Assert.Equal("[DAILY_RESET]".Localize(), game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).Message.Text);
        Assert.Empty(game.Errors);
    }

    static void JoinStrictTourney(PlayedGame game, int coins) => ReadRule(game, coins).OnButtonConfirm();

    /// <summary>It comes first, and costs nothing.</summary>
    static MessageDialog ReadRule(PlayedGame game, int coins)
    {
        game.ReturnWith(new[] { AccountFlag.OpenTourneyUnlocked, AccountFlag.VersusBattleFought, AccountFlag.RestrictedTourneyUnlocked }
            .Select(flag => new ChangeBitArrayFlagAdd("AccountFlags", (int)flag)).Append<ResourceChange>(new ChangeIntSet("Coin", coins)));
        OpenVersus(game).OpenTourney(PvPTourneyData.TourneyType.Restricted);
        game.WaitForMenu<JoinTourneyMenu>(MenuSystem.LayerType.Popup).ButtonJoinTourney();
        var rule = game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        Assert.Equal($"{"[ERROR_TOURNEY_ELEMENT_00]".Localize()}\n{"[JOIN_TOURNEY_UNDRESSED]".Localize()}", rule.Message.Text);
        Assert.Equal(coins, game.Client.Member!.Coin);
        return rule;
    }

    [Fact]
    public async Task WhoLacksCoinsForTheFeeIsLedToWhereTheyAreSold()
    {
        await using var game = await StartAsync(fixture);
        JoinStrictTourney(game, coins: 0);
        Assert.Equal(ShopMinorCategory.Gold, game.WaitForMenu<ShopItemListUpsellMenu>(MenuSystem.LayerType.Primary)
            .ShopItemListPanel.StartCategory);
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu == null, "a free view of the shop");
    }

    [Fact]
    public async Task WhoHasNothingToWearForATourneyCanKeepTheFee()
    {
        await using var game = await StartAsync(fixture);
        ReadRule(game, coins: 1_000).OnButtonCancel();
        var offer = game.WaitForMenu<JoinTourneyMenu>(MenuSystem.LayerType.Popup);
        Assert.Equal((1_000, 0), (game.Client.Member!.Coin, game.Client.Member.Tourneys.Count));
        offer.ButtonJoinTourney();
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
        game.WaitForMenu<VersusTourneyMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal(800, game.Client.Member.Coin);
        Assert.Empty(game.Errors);
    }

    /// <summary>Also by those who have not joined yet. What they read lies over the screen, and makes room.</summary>
    [Fact]
    public async Task WhoLedLastWeekCanBeLookedAt()
    {
        await using var game = await StartAsync(fixture);
        game.ReturnWith(new[] { AccountFlag.OpenTourneyUnlocked, AccountFlag.VersusBattleFought }
            .Select(flag => new ChangeBitArrayFlagAdd("AccountFlags", (int)flag)));
        OpenVersus(game).OpenTourney(PvPTourneyData.TourneyType.Open);
        game.WaitForMenu<JoinTourneyMenu>(MenuSystem.LayerType.Popup).ButtonViewTourneyRewards();
        var rewards = game.WaitForMenu<TourneyRewardsMenu>(MenuSystem.LayerType.Popup);
        rewards.RefreshLeaderboardData(showsPrevious: true);
        LeaderboardListEntry? first = null;
        game.Step(() => (first = rewards.TourneyLeaderboard.Object.GetComponentInChildren<LeaderboardListEntry>()) != null, "ranks");
        first!.OnLeaderboardButtonPressed();
        game.WaitForMenu<QuickOptionsPopupMenu>(MenuSystem.LayerType.Popup);
        game.Press("[VIEW_DETAILS]");
        game.WaitForMenu<HeroProfileMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu == null, "a free view of the profile");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task TheLessonAboutRewardsPointsAtTheStepThatLeadsToTheList()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        JoinAsNewcomer(game).ButtonShowRewards();
        var steps = game.WaitForMenu<TourneyRewardsMenu>(MenuSystem.LayerType.Primary).RewardsList;
        TutorialMenu? lesson = null;
        game.Step(() =>
        {
            lesson?.OnControllerEvent(VyrnMenu.ControllerEvent_Okay, null);
            lesson = MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu as TutorialMenu;
            return lesson?.CurrentID == Tutorials.StepId.TourneyRewards3;
        }, "the lesson");
        var step = steps.GetEntry(GameVariables.Inst.PvP.LeaderboardQualificationRewardTier)!;
        Assert.Same(lesson, step.Object.GetComponentInParent<VyrnMenu>());
        Assert.NotSame(lesson, steps.Object.GetComponentInParent<VyrnMenu>());
    }

    /// <param name="bound">The league that so many trophies are missing to.</param>
    /// <param name="nextWeek">Where the player will sit then, when it is another league.</param>
    [Theory]
    [InlineData(2, 1, null)]
    [InlineData(2, 0, 2)]
    [InlineData(1, 1, 0)]
    public async Task WhoeverSitsInALeagueReadsWhereTheirTrophiesLead(int bound, int missing, int? nextWeek)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var menu = JoinAsNewcomer(game);
        var trophies = GameVariables.Inst.PvP.GetTrophiesRequiredForLeague(bound) - missing;
        game.Client.Member!.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeIntSet(ResourceCache.TourneyTrophies(PvPTourneyData.TourneyType.Open), trophies),
            new ChangeNavigate(game.Client.Member.GetTourneyProgress(menu.TourneyData.TourneyId)!.ResourceId,
                new ChangeIntSet("TourneyLeague", 1))));
        menu.RefreshData();
        var league = LocalizationCodesUtility.VersusLeague(nextWeek ?? bound).Localize();
        Assert.EndsWith(
            nextWeek == null ? "[PROMOTION_TO_LEAGUE_AT_N]".Localize(league, missing) : "[LEAGUE_NEXT_WEEK]".Localize(league),
            menu.TrophyLabel.Text);
    }

    [Fact]
    public async Task WhoIsNotDressedForTheWeekReadsSoBeforeTheFight()
    {
        await using var game = await StartAsync(fixture);
        JoinStrictTourney(game, coins: 1_000);
        var menu = game.WaitForMenu<VersusTourneyMenu>(MenuSystem.LayerType.Primary);
        Assert.Contains("[ERROR_TOURNEY_ELEMENT_00]".Localize(), menu.RulesLabel.Text);
        Choose(game, menu, index: 0);
        var duel = game.WaitForMenu<VersusPlayerMenu>(MenuSystem.LayerType.Primary);
        Assert.Contains("[ERROR_TOURNEY_ELEMENT_00]".Localize(), duel.DetailsLabel.Text);
        Assert.False(duel.BattleButton.IsCallToAction());
    }

    /// <summary>What was won can still be taken.</summary>
    [Fact]
    public async Task WhoStaysAtTheTableReadsWhenItIsOver()
    {
        await using var game = await StartAsync(fixture);
        JoinStrictTourney(game, coins: 1_000);
        var menu = game.WaitForMenu<VersusTourneyMenu>(MenuSystem.LayerType.Primary);
        var member = game.Client.Member!;
        var progress = member.GetTourneyProgress(menu.TourneyData.TourneyId)!;
        foreach (var side in new[] { member, game.Server!.Sessions.Single(session => session.Member != null).Member! })
            side.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(progress.ResourceId, new ChangeIntSet("TotalPoints", tiers[0]))));
        menu.RefreshData();
        Assert.Equal("[TOURNEY_TIER_N]".Localize("I"), menu.RewardTierLabel.Text);
        Assert.True(menu.FindOpponentButton.Interactable);
        menu.ButtonFindOpponent();
        game.WaitForMenu<TourneyChooseOpponentMenu>(MenuSystem.LayerType.Popup);
        using var clock = new LaterClock(TimeSpan.FromSeconds(menu.TourneyData.EndDate - member.GetDate()));
        game.Step(() => menu.TourneyTimeRemainingLabel.Text == "[EXPIRED]".Localize(), "the end");
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu == null, "no choice any more");
        Assert.False(menu.FindOpponentButton.Interactable);
        Assert.True(menu.CollectRewardsButton.Interactable);
        menu.ButtonCollectRewards();
        game.Step(() => progress.CollectedRewardTier == 0 && !menu.InputBlocked, "rewards");
        Assert.Equal("[TOURNEY_TIER_N]".Localize("II"), menu.RewardTierLabel.Text);
        Assert.False(menu.FindOpponentButton.Interactable);
        Assert.Empty(game.Errors);
    }

    /// <param name="days">Since the last tokens. New ones may have come while the player was looking.</param>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public async Task NoDuelBeginsAfterTheEndOfItsTourney(int days)
    {
        await using var game = await StartAsync(fixture);
        JoinStrictTourney(game, coins: 1_000);
        var tourney = game.WaitForMenu<VersusTourneyMenu>(MenuSystem.LayerType.Primary).TourneyData;
        var progress = game.Client.Member!.GetTourneyProgress(tourney.TourneyId)!;
        game.Client.Member.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeNavigate(progress.ResourceId, new ChangeLongSet("LastResetDate", tourney.EndDate - days * Day))));
        Choose(game, game.WaitForMenu<VersusTourneyMenu>(MenuSystem.LayerType.Primary), index: 0);
        var menu = game.WaitForMenu<VersusPlayerMenu>(MenuSystem.LayerType.Primary);
        Assert.True(menu.BattleButton.Interactable);
        using var clock = new LaterClock(TimeSpan.FromSeconds(tourney.EndDate - game.Client.Member!.GetDate()));
        game.Step(() => !menu.BattleButton.Interactable, "the end");
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoWaitsForNewTokensAtTheTableCanFightWithThem(bool readsLetters)
    {
        await using var game = await StartAsync(fixture);
        game.ReturnWith(new[] { AccountFlag.OpenTourneyUnlocked, AccountFlag.VersusBattleFought }
            .Select(flag => new ChangeBitArrayFlagAdd("AccountFlags", (int)flag)));
        OpenVersus(game).OpenTourney(PvPTourneyData.TourneyType.Open);
        game.WaitForMenu<JoinTourneyMenu>(MenuSystem.LayerType.Popup).ButtonJoinTourney();
        var tourney = game.WaitForMenu<VersusTourneyMenu>(MenuSystem.LayerType.Primary);
        var progress = game.Client.Member!.GetTourneyProgress(tourney.TourneyData.TourneyId)!;
        foreach (var side in new[] { game.Client.Member, game.Server!.Sessions.Single(session => session.Member != null).Member! })
            side.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(progress.ResourceId, new ChangeIntSet("Energy", 0))));
        tourney.RefreshData();
        Assert.Equal("[N/N_MAX_SIZED]".Localize(0, 6), tourney.PvPTokensLabel.Text);
        using (new LaterClock(TimeSpan.FromSeconds(progress.LastResetDate + Day - game.Client.Member.GetDate())))
            game.Step(() => tourney.PvPTokensLabel.Text == "[N/N_MAX_SIZED]".Localize(6, 6), "tokens before the choice");
        Choose(game, tourney, index: 0);
        var menu = game.WaitForMenu<VersusPlayerMenu>(MenuSystem.LayerType.Primary);
        Assert.False(menu.BattleButton.Interactable);

        if (readsLetters)
        {
            ((SystemBarMenuFull)MenuSystem.Get(MenuSystem.LayerType.Utility)!.CurrentMenu!).Mail.Button.Click();
            game.WaitForMenu<MailMenu>(MenuSystem.LayerType.Primary);
        }
        using var clock = new LaterClock(TimeSpan.FromSeconds(progress.LastResetDate + Day - game.Client.Member.GetDate()));
        game.Step(() => menu.BattleButton.Interactable, "new tokens");
        Assert.Empty(game.Errors);
        if (readsLetters) return;
        menu.ButtonStartBattle();
        new BattleOnScreen(game).Arrive();
        Assert.Equal(5, progress.Energy);
        Assert.Empty(game.Errors);
    }

    /// <summary>Also when the hero has changed its clothes meanwhile.</summary>
    [Fact]
    public async Task WhatThePlayerReadsIsWhatTheServerCounts()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        Choose(game, JoinAsNewcomer(game), index: 0);
        var menu = game.WaitForMenu<VersusPlayerMenu>(MenuSystem.LayerType.Primary);
        menu.LoadoutDropdown.Value = 1;
        game.Step(() => game.Client.Member!.GetActiveHero()!.ActiveLoadoutIndex == 1 && !menu.InputBlocked, "another loadout");
        menu.ButtonStartBattle();
        new BattleOnScreen(game).Arrive();
        var rival = game.Server!.Battles.Find(game.Client.Member!.MemberId)!.Plan.Duel!.Rival;
        Assert.Contains($" {rival.PointValue} ", menu.StakeLabel.Text);
    }

    /// <summary>The duel itself reckons with what the hero wears.</summary>
    [Fact]
    public async Task WhoTakesOffTheirGearLearnsWhichRematchBringsMoreByNow()
    {
        const long firstPiece = 200_000;
        var armour = Enumerable.Range((int)EquipSlotType.Chestpiece, 6).Select(slot => (EquipSlotType)slot).ToArray();
        await using var game = await PlayedGame.StartAsync(fixture);
        var tourney = JoinAsNewcomer(game);
        foreach (var side in Sides(game)) side.ApplyChangeSet(ChangeSet.Of(0, [.. armour.Select(CreatePiece)]));
        Wear(slot => firstPiece + (long)slot);
        Choose(game, tourney, index: 0);
        Fight(game, new(IsWon: true, LifeLost: 0));
        var mark = tourney.BetterScoreAvailableThroughRematchNotification.Object;
        Assert.False(mark.ActiveSelf);

        tourney.OpenInventory(InventoryMenu.DisplayModeType.Gear);
        var inventory = game.WaitForMenu<InventoryMenu>(MenuSystem.LayerType.Primary);
        Wear(_ => 0);
        inventory.SendBackButtonEvent();
        game.Step(() => mark.ActiveSelf, "the mark of a better rematch");
        Assert.Empty(game.Errors);

        static ResourceChange CreatePiece(EquipSlotType slot) => new ChangeObjectAdd("Item",
        [
            new ChangeIntSet("ItemId", DataManager<ItemData>.Inst!.AllData!.First(item => item.Type == slot.AsGearType()).Id),
            new ChangeIntSet("Level", 50), new ChangeIntSet("CurrentRarity", (int)RarityType.Mythic),
        ]) { ResourceId = firstPiece + (long)slot };

        void Wear(Func<EquipSlotType, long> find)
        {
            foreach (var side in Sides(game))
            {
                var hero = side.GetActiveHero()!;
                side.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(hero.ResourceId, new ChangeNavigate(hero.ActiveLoadoutId,
                    [.. armour.Select(slot => new ChangeLongSet(LoadoutResource.EquipSlotTypeToResourceType(slot), find(slot)))]))));
            }
        }
    }

    /// <summary>They are about as strong as the hero whom the player brings.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoBringsAnotherHeroReadsWhomTheyMeet(bool isRematch)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var tourney = JoinAsNewcomer(game);
        var member = game.Client.Member!;
        Choose(game, tourney, index: 0);
        if (isRematch)
        {
            Fight(game, new(IsWon: true, LifeLost: 1));
            Rest(game);
            game.WaitForMenu<VersusTourneyMenu>(MenuSystem.LayerType.Primary).ButtonShowHistory();
            var beaten = member.GetTourneyProgress(tourney.TourneyData.TourneyId)!.TourneyBattleResultsTop[0].MemberId;
            game.WaitForMenu<TourneyHistoryMenu>(MenuSystem.LayerType.Primary).AskForRematch(beaten);
        }
        var menu = game.WaitForMenu<VersusPlayerMenu>(MenuSystem.LayerType.Primary);
        var other = member.Heroes.MinBy(hero => hero.Level)!;
        Assert.NotEqual(member.GetActiveHero()!.Level, other.Level);
        HeroSwitch.Begin(PlayedHeroesTests.OpenPopup(game), other.ResourceId);
        game.Step(() => member.GetActiveHero() == other && menu.IsOwnersActiveMenu() && !menu.InputBlocked, "the other hero");
        var shown = menu.OpponentSummaryPanel.Header.HeroLevelLabel.Text;
        menu.ButtonStartBattle();
        new BattleOnScreen(game).Arrive();
        Assert.Equal(
            "[LV_N]".Localize(game.Server!.Battles.Find(member.MemberId)!.Plan.Duel!.Rival.HeroDataProgress!.Level), shown);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public async Task WhoComesBackToADuelGoesOnWhereItWasChosen(bool isOfTourney, bool isOver)
    {
        await using var game = await (isOfTourney ? PlayedGame.StartAsync(fixture) : StartAsync(fixture));
        if (isOfTourney) Choose(game, JoinAsNewcomer(game), index: 0);
        else OpenVersus(game).ButtonQuickBattle();
        game.WaitForMenu<VersusPlayerMenu>(MenuSystem.LayerType.Primary).ButtonStartBattle();
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        battle.Reopen();
        game.AwaitAnswers();
        using var clock = new LaterClock(TimeSpan.FromDays(isOver ? 7 : 0));
        battle.Controller.Retreat();
        if (isOver) game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        else if (isOfTourney) game.WaitForMenu<VersusTourneyMenu>(MenuSystem.LayerType.Primary);
        else game.WaitForMenu<VersusMenu>(MenuSystem.LayerType.Primary);
        Assert.Empty(game.Errors);
    }

    /// <summary>On their figure, and on both portraits.</summary>
    [Fact]
    public async Task ARivalIsSeenInWhatTheyWear()
    {
        const int Skin = 2;
        await using var game = await StartAsync(fixture);
        OpenVersus(game).ButtonQuickBattle();
        game.WaitForMenu<VersusPlayerMenu>(MenuSystem.LayerType.Primary).ButtonStartBattle();
        var battle = new BattleOnScreen(game);
        battle.Arrive();
        var fight = game.Server!.Battles.Find(game.Client.Member!.MemberId)!;
        var rival = fight.Game.EnemyCharacter;
        foreach (var character in fight.Host.Instance.PuzzleCharacters.Append(rival)) character.CharacterProgress!.SkinId = Skin;
        battle.Reopen();
        var fileBase = rival.CharacterProgress!.GetFileBase();
        var figure = AssetAddressUtility.CharacterPrefab(fileBase, Skin);
        Assert.Equal($"{figure}(Clone)", battle.Controller.EnemyMeshSwapper!.ActiveModel!.Name);
        Assert.Contains(battle.Controller.Object.GetComponentsInChildren<TWImage>(),
            picture => picture.IsSetAddress(AssetAddressUtility.HeroPortrait(fileBase, Skin)));
        // Those of partners are made as this one is.
        Assert.True(battle.Controller.UI.GetCharacterPortrait(rival.CharacterId)!.PortraitImage.IsSetAddress(
            AssetAddressUtility.ChatPortraitImage(fileBase, Skin)));
        Assert.Empty(game.Errors);
    }

    /// <summary>Newcomers are paid the most, whatever they wear.</summary>
    static VersusTourneyMenu JoinAsNewcomer(PlayedGame game)
    {
        MonkeyTests.GiveAccount(game, Beginning.Rich);
        game.ReturnWith(new[] { AccountFlag.OpenTourneyUnlocked, AccountFlag.VersusBattleFought }
            .Select(flag => new ChangeBitArrayFlagAdd("AccountFlags", (int)flag)));
        OpenVersus(game).OpenTourney(PvPTourneyData.TourneyType.Open);
        game.WaitForMenu<JoinTourneyMenu>(MenuSystem.LayerType.Popup).ButtonJoinTourney();
        return game.WaitForMenu<VersusTourneyMenu>(MenuSystem.LayerType.Primary);
    }

    /// <summary>The first ones are soon gone.</summary>
    [Fact]
    public async Task WhoeverLosesTheirLastTrophiesIsToldSo()
    {
        const int owned = 2;
        await using var game = await PlayedGame.StartAsync(fixture);
        var menu = JoinAsNewcomer(game);
        foreach (var side in new[] { game.Client.Member!, game.Server!.Sessions.Single(session => session.Member != null).Member! })
            side.ApplyChangeSet(ChangeSet.Of(
                0, new ChangeIntSet(ResourceCache.TourneyTrophies(PvPTourneyData.TourneyType.Open), owned)));
        Choose(game, menu, index: 0);
        game.WaitForMenu<VersusPlayerMenu>(MenuSystem.LayerType.Primary).ButtonStartBattle();
        new BattleOnScreen(game).Arrive();
        game.Server.Battles.Find(game.Client.Member!.MemberId)!.Host.End(isVictory: false);
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Notification)!.CurrentMenu!.Object
            .GetComponentsInChildren<GameNotificationEntry>()
            .Any(notice => (notice.TitleText.Text, notice.Text.Text) == ("[NOTIFICATION_TROPHIES_LOST]".Localize(), $"{owned}")), "notice");
    }

    /// <summary>The first hero is dressed in light.</summary>
    [Theory]
    [InlineData(PvPTourneyData.TourneyType.Open, ElementType.Ice, true)]
    [InlineData(PvPTourneyData.TourneyType.Restricted, ElementType.Ice, false)]
    [InlineData(PvPTourneyData.TourneyType.Restricted, ElementType.Light, true)]
    public async Task WhoHasLostIsOfferedOnlyWhatTheNextDuelAllows(PvPTourneyData.TourneyType type, ElementType element, bool isOffered)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var ring = DataManager<ItemData>.Inst!.AllData!.First(static item => item.Type == GearType.Ring).Id;
        game.ReturnWith([.. Lessons.AllBut(), new ChangeObjectAdd("Item",
        [
            new ChangeIntSet("ItemId", ring), new ChangeIntSet("Level", 1), new ChangeIntSet("Element", (int)element),
        ]) { ResourceId = 99_000 }]);
        const int troll = 400002;
        new BattleOnScreen(game).ComeBackTo(
            new BattleData(DataManager<BattleData>.Get(troll)!) { BattleType = BattleData.Type.PvP, CanPlayerRevive = false }, level: 1,
            SampleHeroes.Create(1, 5), plan: new BattlePlan { Duel = new DuelPlan { TourneyId = 1, TourneyType = type } });
        game.Server!.Battles.Find(game.Client.Member!.MemberId)!.Host.End(isVictory: false);
        var menu = game.WaitForMenu<DefeatMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal(isOffered, menu.Object.GetComponentsInChildren<Label>().Any(label => label.Text == "[WOULD_HELP]".Localize()));
    }

    [Fact]
    public async Task AWeekOfBattlesAddsUp()
    {
        await using var game = await StartAsync(fixture);
        OpenVersus(game).ButtonQuickBattle();
        Fight(game, new Outcome(IsWon: true, LifeLost: 0));
        var member = game.Client.Member!;
        Assert.Equal((1, 1), (member.VersusBattleCount, member.VersusVictories));

        game.WaitForMenu<VersusMenu>(MenuSystem.LayerType.Primary).OpenTourney(PvPTourneyData.TourneyType.Open);
        game.WaitForMenu<JoinTourneyMenu>(MenuSystem.LayerType.Popup).ButtonJoinTourney();
        var notes = new List<Note>();
        var trophies = 0;
        var streak = 0;
        for (var i = 0; i < Battles; i++)
        {
            var menu = game.WaitForMenu<VersusTourneyMenu>(MenuSystem.LayerType.Primary);
            if (member.GetTourneyProgress(menu.TourneyData.TourneyId)!.Energy == 0) menu = SleepOver(game);
            var opponent = i % 10 == 9 ? AskForRematch(game, menu, notes) : Choose(game, menu, i % 3);
            var outcome = Fight(game, i < PlayedBattles ? null : new Outcome(IsWon: i % 5 != 4, LifeLost: i % 4 * 15));
            var change = GameVariables.Inst.PvP.GetTrophyChangesFromTrophyDifference(trophies - opponent.TrophyCount);
            trophies = Math.Max(0, trophies + change[outcome.IsWon ? 0 : 1]);
            notes.Add(new Note(opponent.MemberId, outcome.Score(opponent.PointValue, streak)));
            streak = outcome.IsWon ? streak + 1 : 0;
            member = game.Client.Member!;
            AssertAddsUp(member, notes, trophies);
            Rest(game);
        }
        AssertPays(game, notes);
        game.AssertSameOnServer();
        AssertRankIsPaidAtTheEnd(game);
        Assert.Empty(game.Errors);
    }

    static Opponent Choose(PlayedGame game, VersusTourneyMenu menu, int index)
    {
        menu.ButtonFindOpponent();
        game.WaitForMenu<TourneyChooseOpponentMenu>(MenuSystem.LayerType.Popup).Choose(index);
        var chosen = game.WaitForMenu<VersusPlayerMenu>(MenuSystem.LayerType.Primary);
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu == null, "choice");
        Assert.Equal(index, chosen.OpponentIndex);
        return chosen.OpponentMember!;
    }

    /// <summary>The second click of a double click was not meant for who has just come. Whoever points at somebody first has seen them.
    /// </summary>
    [Theory]
    [InlineData(false, -1)]
    [InlineData(true, 0)]
    public async Task ADoubleClickChoosesNobody(bool isPointedAt, int expected)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var menu = JoinAsNewcomer(game);
        game.Step(() => game.Engine.Events.AcceptsMouse, "a free hand");
        Click(Pointer.PlaceOf(menu.FindOpponentButton));
        var clicked = game.Engine.Clock.RealTime;
        var choice = game.WaitForMenu<TourneyChooseOpponentMenu>(MenuSystem.LayerType.Popup);
        var rival = Pointer.PlaceOf(choice.Entries[0].Object.GetComponentInChildren<Selectable>()!);
        if (isPointedAt) Pointer.Post(game.Engine, DeviceEventKind.PointerMove, rival);
        game.Step(() => game.Engine.Clock.RealTime > clicked + 0.3, "the second click");
        Click(rival);
        Assert.Equal(expected, choice.SelectedOpponentIndex);
        game.Step(() => game.Engine.Events.AcceptsMouse, "a choice");
        Click(rival);
        Assert.Equal(0, choice.SelectedOpponentIndex);

        void Click(Vector2 place)
        {
            foreach (var kind in new[] { DeviceEventKind.PointerMove, DeviceEventKind.PointerDown, DeviceEventKind.PointerUp })
                Pointer.Post(game.Engine, kind, place);
            var frame = game.Engine.Clock.Frame;
            game.Step(() => game.Engine.Clock.Frame > frame + 1, "the click");
        }
    }

    static Opponent AskForRematch(PlayedGame game, VersusTourneyMenu menu, List<Note> notes)
    {
        menu.ButtonShowHistory();
        var history = game.WaitForMenu<TourneyHistoryMenu>(MenuSystem.LayerType.Primary);
        Assert.Single(history.Object.GetComponentsInChildren<Label>(includeInactive: false),
            label => label.Text == "[TOURNEY_STAT_TROPHIES]".Localize());
        Assert.False(OffersRematch(TourneyHistoryMenu.ScoreDisplayModeType.History));
        Assert.Equal(notes.AsEnumerable().Reverse().Take(20),
            history.HistoryScoreList.Items.OfType<TourneyBattleResultResource>().Select(Read));
        Assert.True(OffersRematch(TourneyHistoryMenu.ScoreDisplayModeType.TopScores));
        history.AskForRematch(history.HistoryScoreList.Items[0]!.MemberId);
        return game.WaitForMenu<VersusPlayerMenu>(MenuSystem.LayerType.Primary).OpponentMember!;

        bool OffersRematch(TourneyHistoryMenu.ScoreDisplayModeType mode)
        {
            var frames = 0;
            history.SetScoreDisplayMode(mode);
            game.Step(() => ++frames > 2 && history.HistoryScoreList.View.ActiveCells.Count > 0, "results");
            return history.HistoryScoreList.View.ActiveCells[0].Object.GetComponentsInChildren<Button>(includeInactive: false).Any();
        }
    }

    /// <summary>No two battles are fought within a second.</summary>
    static void Rest(PlayedGame game)
    {
        foreach (var side in Sides(game)) side.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DateOffset", side.DateOffset + 60)));
    }

    static Member[] Sides(PlayedGame game) =>
        [game.Client.Member!, game.Server!.Sessions.Single(session => session.Member != null).Member!];

    /// <summary>New tokens come with the next day.</summary>
    static VersusTourneyMenu SleepOver(PlayedGame game)
    {
        var account = game.Server!.Sessions.Single(session => session.Member != null).Member!;
        game.StopClient();
        account.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("DateOffset", account.DateOffset + Day)));
        game.Server.Accounts.Save(account);
        game.StartClient();
        game.EnterHub();
        OpenVersus(game).OpenTourney(PvPTourneyData.TourneyType.Open);
        var menu = game.WaitForMenu<VersusTourneyMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal(6, game.Client.Member!.GetTourneyProgress(menu.TourneyData.TourneyId)!.Energy);
        return menu;
    }

    /// <summary>The best score against each opponent counts, and of those the best ten.</summary>
    static void AssertAddsUp(Member member, List<Note> notes, int trophies)
    {
        var progress = member.Tourneys.Single(tourney => tourney.Active);
        var best = new List<Note>();
        foreach (var note in notes.Where(note => note.Score > 0))
        {
            var beaten = best.Find(other => other.Opponent == note.Opponent)
                ?? (best.Count == 10 ? best.MinBy(other => other.Score) : null);
            if (beaten?.Score >= note.Score) continue;
            if (beaten == null) best.Add(note);
            else best[best.IndexOf(beaten)] = note;
        }
        Assert.Equal((notes.Count, best.Sum(note => note.Score), trophies),
            (progress.BattlesFought, progress.TotalPoints, member.GetTourneyTrophies(PvPTourneyData.TourneyType.Open)));
        Assert.Equal((progress.TotalPoints, progress.TotalPoints),
            (progress.TourneyStats!.TotalPoints, member.GetTourneyStats(PvPTourneyData.TourneyType.Open)!.TotalPoints));
        Assert.Equal(best.ToHashSet(), progress.TourneyBattleResultsTop.Select(Read).ToHashSet());
        Assert.Equal(notes.TakeLast(20), progress.TourneyBattleResultsHistory.OrderBy(result => result.Date).Select(Read));
    }

    static Note Read(TourneyBattleResultResource result) => new(result.MemberId, result.TourneyScore);

    static void AssertPays(PlayedGame game, List<Note> notes)
    {
        var menu = game.WaitForMenu<VersusTourneyMenu>(MenuSystem.LayerType.Primary);
        var member = game.Client.Member!;
        var progress = member.GetTourneyProgress(menu.TourneyData.TourneyId)!;
        var reached = tiers.Count(points => points <= progress.TotalPoints);
        Assert.True(reached >= 4, $"{progress.TotalPoints} points from {notes.Count} battles");
        // All that is offered at once.
        Assert.Equal("[TOURNEY_TIER_N]".Localize($"I–{reached.ToNumeral()}"), menu.RewardTierLabel.Text);
        var offered = menu.RewardsList.MainResources!.Select(entry => entry.Change).OfType<ChangeIntAdd>()
            .Single(gain => gain.ResourceType == "Coin").Value;
        menu.ButtonShowRewards();
        var rewards = game.WaitForMenu<TourneyRewardsMenu>(MenuSystem.LayerType.Primary);
        var row = rewards.TourneyLeaderboard.Entries.Single(entry => entry.EntryHighlighted).EntryData;
        Assert.Equal((progress.TotalPoints, progress.Rank), (row.Value, row.Rank));
        AssertBlockedRivalLosesTheName(game, rewards);
        var coins = member.Coin;
        rewards.ButtonCollectRewards();
        game.Step(() => progress.CollectedRewardTier == reached - 1 && !rewards.InputBlocked, "rewards");
        // 300 for the first step, and 300 more for each one.
        Assert.Equal(coins + 150 * reached * (reached + 1), member.Coin);
        Assert.Equal(coins + offered, member.Coin);
    }

    static void AssertBlockedRivalLosesTheName(PlayedGame game, TourneyRewardsMenu menu)
    {
        var list = menu.TourneyLeaderboard;
        LeaderboardListEntry? Rival() => list.Scroller!.ActiveCells.OfType<LeaderboardListEntry>().FirstOrDefault(
            row => row.EntryData!.OwnerId != game.Client.Member!.MemberId);
        game.Step(() => Rival() != null && !menu.InputBlocked, "ranks");
        var rival = game.Server!.People.Find(Rival()!.EntryData!.OwnerId)!;
        Assert.Equal(rival.Name, Rival()!.EntryNameLabel.Text);
        menu.Ask((ClientRoom room) => room.Do_BlockChatMessages(rival.MemberId, rival.Name));
        game.Step(() => !menu.InputBlocked, "silence");
        Assert.NotEqual(rival.Name, Rival()!.EntryNameLabel.Text);
    }

    /// <summary>The first gets 300 gems, the next two 150, and so on. The points have been paid before.</summary>
    static void AssertRankIsPaidAtTheEnd(PlayedGame game)
    {
        var points = game.Client.Member!.Tourneys.Single(tourney => tourney.Active).TotalPoints;
        var member = game.ReturnWith(new ChangeIntSet("DateOffset", game.Client.Member.DateOffset + 7 * Day));
        OpenVersus(game);
        var room = (ClientRoom_Quests)game.Client.PrimaryRoom!;
        var request = room.Do_RequestTourneyInfo(room.NetRoomInfo.ActiveTourneys![0].TourneyId);
        game.Step(request.GetComplete, "the last ranking");
        var others = ((TourneyRoomInfo)request.GetResult()!).PreviousTourneyLeaderboardEntries.Where(row =>
            row.MemberId != member.MemberId);
        var rank = others.Count(row => row.Points >= points);
        Assert.Equal((false, rank), (member.Tourneys.Single().Active, member.Tourneys.Single().Rank));
        var prize = rank switch { 0 => 300, < 3 => 150, < 10 => 80, < 50 => 40, _ => 0 };
        var letters = member.Mails.Where(mail => mail.Title == "[MAIL_TOURNEY_TITLE]").SelectMany(mail => mail.GetResourceChangeList());
        Assert.Equal([("Gem", prize)], letters.Cast<ChangeIntAdd>().Select(gain => (gain.ResourceType, gain.Value)));
    }
}
