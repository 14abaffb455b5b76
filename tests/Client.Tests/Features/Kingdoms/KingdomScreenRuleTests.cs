using Ostrevan.Client.Tests.Core;
using Ostrevan.Client.Tests.Server;
using Ostrevan.Server.Samples;
using Tabletop;
using static Ostrevan.Client.KingdomRosterFilter.FilterOrder;

namespace Ostrevan.Client.Tests.Features.Kingdoms;

public sealed class KingdomScreenRuleTests(ServerContentFixture fixture)
{
    /// <summary>What is chosen is shown as chosen, with all that lies between.</summary>
    [Theory]
    [InlineData("", -1, -1, "")]
    [InlineData("casual", 0, 1, "casual")]
    [InlineData("balanced", 2, 2, "balanced")]
    [InlineData("hardcore", 3, 4, "hardcore")]
    [InlineData("casual hardcore", 0, 4, "casual balanced hardcore")]
    public void StylesAreSearchedAsARange(string chosen, int least, int most, string shown)
    {
        var filter = new KingdomSearchFilter().WithStyles(
            chosen.Contains("casual"), chosen.Contains("balanced"), chosen.Contains("hardcore"));
        Assert.Equal((least, most), (filter.MinPlayStyle, filter.MaxPlayStyle));
        (bool IsShown, string Name)[] styles =
            [(filter.IsCasual, "casual"), (filter.IsBalanced, "balanced"), (filter.IsHardcore, "hardcore")];
        Assert.Equal(shown, string.Join(' ', styles.Where(style => style.IsShown).Select(style => style.Name)));
    }

    [Theory]
    [InlineData("[KINGDOM_STYLE_CASUAL]")]
    [InlineData("[KINGDOM_STYLE_BALANCED]")]
    [InlineData("[KINGDOM_STYLE_HARDCORE]")]
    public void TheListCallsKingdomsByTheStyleThatWasChosen(string chosen)
    {
        using var bench = new KingdomBench(fixture, 3);
        var filter = new KingdomSearchFilter().WithStyles(
            chosen.Contains("CASUAL"), chosen.Contains("BALANCED"), chosen.Contains("HARDCORE"));
        for (var style = filter.MinPlayStyle; style <= filter.MaxPlayStyle; style++)
            Assert.Contains(chosen.Localize(), KingdomInfoPanel.DescribePlayStyle(style), StringComparison.OrdinalIgnoreCase);
    }

    [Theory]
    [InlineData(NameAscending, "Ada Bo Cy Di")]
    [InlineData(NameDescending, "Di Cy Bo Ada")]
    [InlineData(LevelAscending, "Di Bo Ada Cy")]
    [InlineData(RankAscending, "Bo Di Ada Cy")]
    [InlineData(RankDescending, "Cy Ada Di Bo")]
    [InlineData(CrestsDescending, "Bo Di Cy Ada")]
    public void MembersStandInTheChosenOrder(KingdomRosterFilter.FilterOrder order, string names)
    {
        KingdomMemberInfo[] members =
        [
            new() { Name = "Cy", KingdomRank = 3, HeroLevel = 20, CitadelLevel = 2, CrestsWeekly = 5 },
            new() { Name = "Ada", KingdomRank = 1, HeroLevel = 20, CitadelLevel = 1, CrestsWeekly = 0 },
            new() { Name = "Di", HeroLevel = 3, CrestsWeekly = 9 }, new() { Name = "Bo", HeroLevel = 4, CrestsWeekly = 40 },
        ];
        Assert.Equal(names, string.Join(' ', new KingdomRosterFilter { SortOrder = order }.Sort(members).Select(member => member.Name)));
    }

    /// <summary>Also the player, whom others have left behind, and whoever has done as much as others.</summary>
    [Theory]
    [InlineData(0, 1920, 1080)]
    [InlineData(10, 1920, 1080)]
    [InlineData(10, 1080, 1920)]
    public void ThoseWhoSitAtTheTableAreSeenThereFromTheDoor(int crestsOfOthers, int width, int height)
    {
        using var bench = new KingdomBench(fixture, 12);
        bench.Engine.Screen.Resize(width, height);
        var heroes = DataManager<CharacterData>.Inst!.AllData!.DistinctBy(hero => hero!.FileBase).ToArray();
        foreach (var (index, member) in bench.Room.MemberInfos.Index())
            (member.CrestsWeekly, member.KingdomRank, member.HeroCharacterId) =
                (index == 0 ? 0 : crestsOfOthers, index / 4, heroes[index]!.Id);
        var landing = bench.Await<KingdomLandingMenu>();
        landing.OnEnter();
        bench.Frames(8);
        var seen = Look(landing.Guests);
        var table = (KingdomMenuTabOverview)bench.Open(KingdomMenu.TabType.Overview).ActivePanel!;
        bench.Frames(8);
        Assert.Equal(Look(table.Guests.Select(guest => guest.Figure.GetComponentInChildren<TWImage>()!)), seen);
        Assert.Contains(heroes[0]!.FileBase, seen);

        // From left to right. Who has no room stands beside the screen.
        string?[] Look(IEnumerable<TWImage> guests) =>
        [
            .. guests.Select(guest => (Picture: guest, guest.Image!.Rectangle!.GetWorldArea().X)).Where(guest => guest.X < width)
                .OrderBy(guest => guest.X).Select(guest => heroes.Single(hero =>
                    guest.Picture.IsSetAddress(AssetAddressUtility.ConversationPortrait(hero!.FileBase)))!.FileBase),
        ];
    }

    /// <summary>Each of their attacks is told.</summary>
    [Fact]
    public void WhoReadsTheRanksAtTheWallGoesOnWhileOthersFight()
    {
        using var bench = new KingdomBench(fixture, 3);
        var menu = bench.Open(KingdomMenu.TabType.Defense);
        var ranks = ((KingdomMenuTabDefense)menu.ActivePanel!).Leaderboard;
        var list = ranks.Scroller!;
        ranks.Object.SetActive(true);
        Tell(damage: 100);
        list.Position = list.ScrollLength;
        Tell(damage: 200);
        Assert.Equal((list.ScrollLength, true), (list.Position, list.Position > 0));

        void Tell(int damage)
        {
            ranks.SetData([.. Enumerable.Range(0, GameVariables.Inst.KingdomMaxMemberCount).Select(rank =>
                new LeaderboardList.Data(new KingdomDefenseLeaderboardEntry(rank + 1, "Odo", damage, rank)))], menu);
            bench.Frames(3);
        }
    }

    /// <summary>The log, the notice and the ranks at the wall were written before.</summary>
    [Theory]
    [InlineData(KingdomMenu.TabType.Overview)]
    [InlineData(KingdomMenu.TabType.Defense)]
    public void WhoeverHasAnotherNameIsCalledSoEverywhere(KingdomMenu.TabType page)
    {
        const string Old = "Old Moth";
        using var bench = new KingdomBench(fixture, 3);
        var room = bench.Await<KingdomLandingMenu>().Owner!.GetCurrentRoomController<SocialRoomController>()!.KingdomRoom!.NetRoomInfo;
        var renamed = room.MemberInfos[1];
        var noted = LocalizationCodesUtility.CreateMemberInformationString(renamed.MemberId, Old, "", (int)PlatformType.PC);
        room.Kingdom!.ApplyChangeSet(ChangeSet.Of(0,
            KingdomActivityResource.Create(bench.Member.GetDate(), KingdomActivityType.Join, [noted]),
            new ChangeStringSet("LoginMessageAuthor", noted),
            new ChangeNavigate(room.Kingdom.GetActiveKingdomDefenseProgress()!.ResourceId, new ChangeObjectAdd(
                "KingdomDefenseProgressMember", [new ChangeLongSet("MemberId", renamed.MemberId), new ChangeStringSet("Name", noted)]))));
        var menu = bench.Open(page);
        bench.Frames(8);
        var texts = menu.Object.GetComponentsInChildren<Label>().Select(label => label.PlainText).ToArray();
        Assert.DoesNotContain(texts, text => text.Contains(Old));
        Assert.Contains(texts, text => text.Contains(LocalizationUtility.GetName(renamed, bench.Member)));
    }

    [Fact]
    public void TheBazaarsRewardsBeginWithTheNext()
    {
        const int next = 20;
        using var bench = new KingdomBench(fixture, 3);
        bench.Await<KingdomLandingMenu>().Owner!.GetCurrentRoomController<SocialRoomController>()!.KingdomRoom!.NetRoomInfo.Kingdom!
            .ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("BazaarPurchaseRewardTier", next)));
        ScreenBench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_KingdomBazaarRewards);
        var rewards = bench.Await<KingdomBazaarRewardsMenu>().Rewards.View;
        bench.Frames(3);
        Assert.Contains(rewards.GetCellAt(next)!.Object.GetComponentsInChildren<Label>(), label => label.Text == $"Gift {next + 1}");
    }

    [Fact]
    public void WithTheBestStallsNoPurchasesAreWantedForBetterOnes()
    {
        using var bench = new KingdomBench(fixture, 3);
        bench.Await<KingdomLandingMenu>().Owner!.GetCurrentRoomController<SocialRoomController>()!.KingdomRoom!.NetRoomInfo.Kingdom!
            .ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("BazaarDealTier", GameVariables.Inst.GetMaxBazaarDealsTier() - 1)));
        ScreenBench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_KingdomBazaarRewards);
        var menu = bench.Await<KingdomBazaarRewardsMenu>();
        bench.Frames(3);
        Assert.Equal(("[BAZAAR_TIER_MAX]".Localize(), false), (menu.SubtitleLabel.Text, menu.DailyPurchaseBar.Object.ActiveSelf));
    }

    /// <summary>The boss's life, the next gift, and how long there is for both.</summary>
    [Fact]
    public void TheEntranceTellsHowThingsStand()
    {
        using var bench = new KingdomBench(fixture, 3);
        var landing = bench.Await<KingdomLandingMenu>();
        var kingdom = landing.Owner!.GetCurrentRoomController<SocialRoomController>()!.KingdomRoom!.NetRoomInfo.Kingdom!;
        kingdom.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("BazaarPurchaseRewardPurchaseCount", 2)));
        landing.OnEnter();
        var defense = kingdom.GetActiveKingdomDefenseProgress()!;
        Assert.Equal((defense.IsOverkillMode ? defense.GetTotalDamage() : defense.BossRemainingLife, defense.TargetLife),
            (landing.BossLife.Bar.DisplayValue, landing.BossLife.Bar.MaxValue));
        Assert.Equal((2, 3), (landing.BazaarReward.Bar.DisplayValue, landing.BazaarReward.Bar.MaxValue));
        Assert.All(new[] { landing.DefendTile, landing.BazaarTile }, tile => Assert.Matches(@"\d", tile.CostText!.Text));
    }

    /// <summary>Otherwise a boss that has been beaten seems to have lost nothing.</summary>
    [Theory]
    [InlineData(-1, "bar_brass")]
    [InlineData(500, "bar_life")]
    public void OnlyWhatABossHasLeftLooksLikeLife(int remainingLife, string look)
    {
        using var bench = new KingdomBench(fixture, 3);
        var kingdom = bench.Room.Kingdom!;
        var defense = kingdom.GetActiveKingdomDefenseProgress()!;
        kingdom.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeNavigate(defense.ResourceId, new ChangeIntSet("BossRemainingLife", remainingLife))));
        var card = new KingdomBossCard(() => { });
        card.Show(kingdom, bench.Member, defense.StartDate);
        var life = card.Object.GetComponentInChildren<ProgressBar>(includeInactive: true)!;
        Assert.Equal(Kit.Sprite($"SA_CommonComponents[{look}]"), life.ImageProgress!.Sprite);
    }

    [Fact]
    public void WhoWaitsAtTheEntranceForANewWeekSeesItBegin()
    {
        using var bench = new KingdomBench(fixture, 3);
        var week = bench.Await<KingdomLandingMenu>().WeeklyCrests;
        var now = bench.Member.GetDate();
        using var clock = new LaterClock(TimeSpan.FromSeconds(GameVariables.GetNextWeeklyReset(now) - now + 60));
        bench.Frames(150);
        Assert.Contains(week.Object.GetComponentsInChildren<Label>(),
            label => label.Text == LocalizationUtility.GetTimeSpan(TimeSpan.FromDays(7) - TimeSpan.FromSeconds(60)));
    }

    /// <summary>After their time they stay for as long as somebody still fights them.</summary>
    [Fact]
    public void ABossWhoseTimeIsOverIsNotOnTheWay()
    {
        using var bench = new KingdomBench(fixture, 3);
        var kingdom = bench.Room.Kingdom!;
        var defense = kingdom.GetActiveKingdomDefenseProgress()!;
        var card = new KingdomBossCard(() => { });
        Assert.NotEqual(DescribeAt(defense.StartDate - 1), DescribeAt(defense.StartDate));
        Assert.Equal(DescribeAt(defense.StartDate), DescribeAt(defense.EndDate));

        IEnumerable<string> DescribeAt(long now)
        {
            card.Show(kingdom, bench.Member, now);
            return [.. card.Object.GetComponentsInChildren<Label>(includeInactive: true).Select(label => label.Text)];
        }
    }

    [Fact]
    public void NoShieldIsForSaleAgainstABossWhoseTimeIsOver()
    {
        using var bench = new KingdomBench(fixture, 3);
        var menu = bench.Open(KingdomMenu.TabType.Treasury);
        var kingdom = menu.KingdomData!;
        var shield = ((KingdomMenuTabTreasury)menu.ActivePanel!).SpiritShield;
        Assert.True(IsForSale(end: bench.Member.GetDate() + 60));
        Assert.False(IsForSale(end: bench.Member.GetDate()));

        bool IsForSale(long end)
        {
            kingdom.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(kingdom.GetActiveKingdomDefenseProgress()!.ResourceId,
                new ChangeIntSet("SpiritShieldActive", 0), new ChangeLongSet("EndDate", end))));
            menu.RefreshData();
            return shield.Button.Interactable;
        }
    }

    /// <summary>Beside the foe's name it might be taken for the foe's.</summary>
    [Fact]
    public void TheShieldAtTheWallTellsWhatItDoes()
    {
        using var bench = new KingdomBench(fixture, 3);
        var menu = bench.Open(KingdomMenu.TabType.Defense);
        menu.KingdomData!.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(
            menu.KingdomData.GetActiveKingdomDefenseProgress()!.ResourceId, new ChangeIntSet("SpiritShieldActive", 1))));
        menu.RefreshData();
        var shield = ((KingdomMenuTabDefense)menu.ActivePanel!).SpiritShield;
        Assert.True(shield.ActiveInHierarchy);
        Assert.NotNull(shield.GetComponentInChildren<VyrnButton>());
        shield.GetComponentInChildren<VyrnButton>()!.Click();
        bench.Frames(30);
        var tooltip = Assert.IsType<TooltipMenu>(MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu);
        Assert.Contains(tooltip.Object.GetComponentsInChildren<Label>(), label => label.Text == "[SPIRIT_SHIELD_DESC]".Localize());
    }

    /// <summary>It comes by mail when the boss has gone, and only to those who are still there.</summary>
    [Theory]
    [InlineData(0, "[LEAVE_KINGDOM_CONFIRM]")]
    [InlineData(1, "[LEAVE_KINGDOM_CONFIRM]", "[LEAVE_KINGDOM_SHARE]")]
    public void WhoeverLeavesReadsThatTheirShareForTheWallIsLost(int damage, params string[] question)
    {
        using var bench = new KingdomBench(fixture, 3);
        var menu = bench.Open(KingdomMenu.TabType.Roster);
        var defense = menu.KingdomData!.GetActiveKingdomDefenseProgress()!;
        var share = defense.GetMemberDefenseProgress(bench.Member.MemberId)!;
        menu.KingdomData.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(
            defense.ResourceId, new ChangeNavigate(share.ResourceId, new ChangeIntSet("DamageDealt", damage)))));
        menu.ActivePanel!.Object.GetComponentsInChildren<Button>()
            .Single(button => button.Object.GetComponentInChildren<Label>()?.Text == "[KINGDOM_LEAVE]".Localize()).Click();
        bench.Frames(30);
        var dialog = Assert.IsType<MessageDialog>(MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu);
        Assert.Equal(string.Join('\n', question.Select(line => line.Localize())), dialog.Message.Text);
    }

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1080, 1920)]
    public void WhatAKingdomSaysOfItselfDoesNotRunIntoItsCrests(int width, int height)
    {
        using var bench = new KingdomBench(fixture, 3);
        bench.Engine.Screen.Resize(width, height);
        var landing = bench.Await<KingdomLandingMenu>();
        landing.NonMemberGroup.SetActive(true);
        landing.SearchPanel.Object.SetActive(true);
        landing.SearchPanel.OnKingdomListRetrieved(
        [
            new KingdomInfo
            {
                Name = "Viertel nach Suppe",
                RecruitmentMessage = "Die Gans wird nur missverstanden. Bring Brot mit und eine Entschuldigung.",
                InviteOnly = true, MinimumHeroLevelRequirement = 25, MinimumCitadelLevelRequirement = 10, WeeklyCrestRequirement = 500,
            },
        ]);
        Look();
        bench.Engine.Screen.Resize(height, width);
        Look();

        void Look()
        {
            bench.Frames(2);
            var texts = landing.SearchPanel.Object.GetComponentInChildren<KingdomInfoPanel>()!.Object.GetComponentsInChildren<Label>();
            Assert.All(texts, text => Assert.True(
                text.TextSize.X <= text.Rectangle!.Rect.Width + 1 && text.TextSize.Y <= text.Rectangle.Rect.Height + 1, text.Text));
        }
    }

    /// <summary>Otherwise it would seem that there are no kingdoms. Whoever looks again asks again.</summary>
    [Fact]
    public void WhoseFirstSearchFailsIsBackAtTheDoor()
    {
        using var bench = new KingdomBench(fixture, 3);
        var landing = bench.Await<KingdomLandingMenu>();
        landing.ChoicePanel.SetActive(false);
        landing.SearchPanel.Object.SetActive(true);
        landing.SearchPanel.OnKingdomListRetrieved(null);
        Assert.Equal((true, false), (landing.ChoicePanel.ActiveSelf, landing.SearchPanel.Object.ActiveSelf));
    }

    /// <summary>Nobody should think that they have to be asked in where they have not.</summary>
    [Theory]
    [InlineData(true, "By invitation", "Somebody has to ask you in.")]
    [InlineData(false, "The door stands open", "Whoever fits may come in and sit down.")]
    public void TheSignOfTheDoorTellsWhetherItIsOpen(bool isInviteOnly, string title, string text)
    {
        using var bench = new KingdomBench(fixture, 3);
        var tooltip = PressSign(bench, new KingdomInfo { InviteOnly = isInviteOnly }, 0);
        Assert.Equal((title, text), (tooltip.Title.Text, tooltip.Description!.Text));
    }

    [Theory]
    [InlineData(true, "")]
    [InlineData(false, "Not in this kingdom.")]
    public void TheSignOfAQualityTellsWhetherTheKingdomHasIt(bool isFriendly, string note)
    {
        using var bench = new KingdomBench(fixture, 3);
        var tooltip = PressSign(bench, new KingdomInfo { NewPlayerFriendly = isFriendly }, 5);
        Assert.Equal(("Good with newcomers", note), (tooltip.Title.Text, tooltip.DescriptionSubText!.Text));
    }

    static HelpTooltip PressSign(KingdomBench bench, KingdomInfo kingdom, int index)
    {
        var landing = bench.Await<KingdomLandingMenu>();
        landing.NonMemberGroup.SetActive(true);
        landing.SearchPanel.Object.SetActive(true);
        landing.SearchPanel.OnKingdomListRetrieved([kingdom]);
        bench.Frames(2);
        landing.SearchPanel.Object.GetComponentInChildren<KingdomInfoPanel>()!.Object.GetComponentsInChildren<Button>()
            .Where(button => button.Object.Name == "Quality").ElementAt(index).Click();
        bench.Frames(12);
        return Assert.IsType<KingdomQualityTooltipMenu>(MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu).ToolTipPanel;
    }

    /// <summary>A long name takes a second line. A number in two lines would be two numbers.</summary>
    [Fact]
    public void WhatAMemberHasDoneAtTheWallStandsOnOneLine()
    {
        using var bench = new KingdomBench(fixture, 3);
        var ranks = ((KingdomMenuTabDefense)bench.Open(KingdomMenu.TabType.Defense).ActivePanel!).Leaderboard;
        ranks.Object.SetActive(true);
        ranks.SetData([new(new KingdomDefenseLeaderboardEntry(1, "橋の下でおかゆを煮ているおばあさん", 12_840, 0))], parentMenu: null);
        bench.Frames(3);
        var done = ranks.Object.GetComponentInChildren<LeaderboardListEntry>()!.ValueLabel;
        Assert.True(done.TextSize.Y <= done.Measure(null).Y, $"{done.TextSize}");
    }

    /// <summary>The icons tell the kinds, and one word what the list of kingdoms says too.</summary>
    [Theory]
    [InlineData(0, "Very easy-going")]
    [InlineData(1.4f, "Easy-going")]
    [InlineData(2, "In between")]
    public void AProfileNamesTheStyleAsTheListDoes(float style, string name)
    {
        using var bench = new KingdomBench(fixture, 3);
        KingdomBench.Primary.BeginPushChildMenu(
            AssetAddressConstants.Menu_KingdomProfile, new KingdomProfileMenu.InitData(new KingdomInfo { PlayStyle = style }, 0));
        Assert.Equal(name, bench.Await<KingdomProfileMenu>().PlayStyleLabel.Text);
    }

    /// <summary>The server refuses for the same reasons. Whoever is invited need not meet what others are asked for.</summary>
    [Theory]
    [InlineData(3, false, 1, false, "")]
    [InlineData(30, true, 1, false, "[ERROR_KINGDOM_FULL]")]
    [InlineData(3, false, 1, true, "[ERROR_KINGDOM_INVITE_ONLY]")]
    [InlineData(3, false, 60, false, "[ERROR_KINGDOM_REQUIREMENTS]")]
    [InlineData(3, true, 60, true, "")]
    public void WhoeverCannotJoinReadsWhyInTheProfile(int members, bool isInvited, int level, bool isInviteOnly, string reason)
    {
        using var bench = new KingdomBench(fixture, 3);
        bench.Member.ApplyChangeSet(ChangeSet.Of(0, new ChangeLongSet("KingdomId", 0)));
        var kingdom = new KingdomInfo
        {
            MemberCount = members, HasInvite = isInvited, MinimumHeroLevelRequirement = level, InviteOnly = isInviteOnly,
        };
        KingdomBench.Primary.BeginPushChildMenu(
            AssetAddressConstants.Menu_KingdomProfile, new KingdomProfileMenu.InitData(kingdom, 0));
        var profile = bench.Await<KingdomProfileMenu>();
        Assert.True(profile.JoinButton.Object.ActiveSelf);
        Assert.Equal((reason == "", reason != "", reason.Localize()),
            (profile.JoinButton.Interactable, profile.ObstacleLabel.Object.ActiveSelf, profile.ObstacleLabel.Text));
    }

    [Fact]
    public void ABeginnerWhoIsInvitedReadsWhenThereWillBeCompany()
    {
        using var bench = new KingdomBench(fixture, 3);
        bench.Member.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeLongSet("KingdomId", 0), new ChangeBitArrayFlagRemove("AccountFlags", (int)AccountFlag.SocialTabUnlocked)));
        KingdomBench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_KingdomProfile,
            new KingdomProfileMenu.InitData(new KingdomInfo { MemberCount = 3, HasInvite = true }, inviteMailResourceId: 1));
        var profile = bench.Await<KingdomProfileMenu>();
        Assert.Equal((false, LocalizationUtility.CompanyComesLater()), (profile.JoinButton.Interactable, profile.ObstacleLabel.Text));
    }

    [Theory]
    [InlineData("0", "20", "20")]
    [InlineData("0", "99", "50")]
    [InlineData("", "-3", "0")]
    [InlineData("", "", "0")]
    public void ALevelIsReadAsItIsMeant(string before, string typed, string shown)
    {
        using var bench = new KingdomBench(fixture, 3);
        KingdomBench.Primary.BeginPushChildMenu(
            AssetAddressConstants.Menu_KingdomAdmin, new KingdomAdminMenu.InitData(KingdomAdminMenu.TabType.Recuit));
        var page = bench.Await<KingdomAdminMenu>().ActivePanel!;
        var level = page.Object.GetComponentsInChildren<InputField>().First(field => field.Content == InputContent.Number);
        level.Text = before;
        level.Focus();
        level.OnText(typed);
        level.EndEdit();
        Assert.Equal(shown, level.Text);
    }

    [Fact]
    public void ARanksTitleIsTakenBackOnlyOnceItIsAnother()
    {
        using var bench = new KingdomBench(fixture, 3);
        KingdomBench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_KingdomChangeRankName,
            new KingdomChangeRankNameMenu.InitData((int)Kingdom.KingdomRankType.Captain, static () => { }));
        var menu = bench.Await<KingdomChangeRankNameMenu>();
        Assert.DoesNotContain(menu.UndoButtons, static undo => undo.Interactable);
        menu.RankInputs[1].Text = "Ladle";
        Assert.Equal([false, true], menu.UndoButtons.Select(static undo => undo.Interactable));
        menu.UndoButtons[1].Click();
        Assert.NotEqual("Ladle", menu.RankInputs[1].Text);
        Assert.False(menu.UndoButtons[1].Interactable);
    }

    [Theory]
    [InlineData(5_000, "")]
    [InlineData(4_955, "45")]
    public void WhoCannotFoundAKingdomReadsHowMuchIsMissingAndWhereThereIsMore(int coins, string missing)
    {
        using var bench = new KingdomBench(fixture, 3);
        bench.Member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("Coin", coins)));
        KingdomBench.Primary.BeginPushChildMenu(AssetAddressConstants.Menu_KingdomCreate);
        var button = bench.Await<KingdomCreateNewKingdomMenu>().CreateButton;
        Assert.Equal(missing != "", button.Cost!.Text.Contains("[N_SHORT]".Localize(missing), StringComparison.Ordinal));
        button.Button!.Click();
        bench.Frames(60);
        Assert.Equal(missing != "", KingdomBench.Primary.CurrentMenu is ShopItemListUpsellMenu);
    }

    /// <summary>Not "200 il", and "manque 200" below it.</summary>
    [Fact]
    public void WhatIsMissingStandsInALineOfItsOwnWhereTheTagIsNarrow()
    {
        using var texts = new TextBench().Load(LocalizationCodesUtility.LanguageType.French);
        var price = PriceTag.Write([new ChangeIntRemove("Coin", -90_000_000)], SampleAccounts.CreateMember(fixture.Content));
        var label = Kit.Text(price);
        var inTwoLines = label.Measure(null, price.Replace(" <size", "\n<size", StringComparison.Ordinal));
        Assert.Equal(inTwoLines, label.Measure(label.Measure(null).X - 1));
    }

    [Fact]
    public void EqualDamageSharesARank()
    {
        var kingdom = SampleAccounts.CreateKingdom(fixture.Content);
        var defense = kingdom.GetActiveKingdomDefenseProgress()!;
        var best = defense.MemberDefenseProgresses[0].DamageDealt;
        kingdom.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(defense.ResourceId, Hit(8, 500), Hit(9, best))));
        Assert.Equal([(best, 0), (best, 0), (500, 2)],
            KingdomDefenseLeaderboardEntry.Compare(defense).Select(entry => (entry.DamageDone, entry.Rank)));
    }

    /// <summary>Whoever has left can be asked back.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NobodyIsInvitedWhoIsHereAlready(bool isHere)
    {
        using var bench = new KingdomBench(fixture, 3);
        var menu = bench.Open(KingdomMenu.TabType.Defense);
        var kingdom = menu.KingdomData!;
        var fighter = isHere ? bench.Room.MemberInfos[1].MemberId : 8;
        kingdom.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeNavigate(kingdom.GetActiveKingdomDefenseProgress()!.ResourceId, Hit(fighter, 99_999))));
        menu.ActivePanel!.RefreshData();
        bench.Frames(10);
        var rows = menu.Object.GetComponentsInChildren<LeaderboardListEntry>();
        rows.First(row => row.EntryData!.OwnerId == fighter).OnLeaderboardButtonPressed();
        var invitation = bench.Await<QuickOptionsPopupMenu>().MenuOptions.Single(option => option.LabelText == "[SEND_KINGDOM_INVITE]");
        Assert.Equal(isHere, invitation.OnSelectAction == null);
    }

    [Theory]
    [InlineData(false, "Odo")]
    [InlineData(true, "Player 8")]
    public void TheBestOfTheLastFightIsNotNamedToWhoHasBlockedThem(bool isBlocked, string shown)
    {
        const long Last = 9100, Best = 8;
        using var bench = new KingdomBench(fixture, 3);
        var menu = bench.Open(KingdomMenu.TabType.Defense);
        var kingdom = menu.KingdomData!;
        kingdom.ApplyChangeSet(ChangeSet.Of(
            0, new ChangeObjectAdd(
                "KingdomDefenseProgressKingdom", [new ChangeLongSet("MvpMemberId", Best), new ChangeStringSet("MvpName", "Odo")])
            {
                ResourceId = Last,
            },
            new ChangeNavigate(kingdom.GetActiveKingdomDefenseProgress()!.ResourceId,
                new ChangeLongSet("PreviousProgressResourceId", Last), new ChangeLongSet("StartDate", bench.Member.GetDate() + 3600))));
        if (isBlocked) bench.Member.ApplyChangeSet(ChangeSet.Of(0, BlockedMemberResource.Create(Best, "Odo", 1)));
        menu.ActivePanel!.RefreshData();
        Assert.Equal(shown, ((KingdomMenuTabDefense)menu.ActivePanel).Facts[2].Value.Text);
    }

    [Fact]
    public void WhenTheBossArrivesItsTabSaysSoToo()
    {
        const int Wait = 60;
        using var bench = new KingdomBench(fixture, 3);
        var menu = bench.Open(KingdomMenu.TabType.Defense);
        var wall = (KingdomMenuTabDefense)menu.ActivePanel!;
        var kingdom = menu.KingdomData!;
        kingdom.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(kingdom.GetActiveKingdomDefenseProgress()!.ResourceId,
            new ChangeLongSet("StartDate", bench.Member.GetDate() + Wait))));
        menu.RefreshData();
        Assert.Equal("[KINGDOM_WALL_EXPECTS]".Localize(), wall.StateLabel.Text);
        using var clock = new LaterClock(TimeSpan.FromSeconds(Wait));
        bench.Frames(150);
        Assert.Equal("[KINGDOM_WALL_ATTACKED]".Localize(), wall.StateLabel.Text);
    }

    [Theory]
    [InlineData(-1, "")]
    [InlineData(0, "_SHARE_EARNED")]
    public void WhoHasEarnedTheWholeShareIsPromisedNoMoreOfIt(int more, string about)
    {
        using var bench = new KingdomBench(fixture, 3);
        var menu = bench.Open(KingdomMenu.TabType.Defense);
        var wall = (KingdomMenuTabDefense)menu.ActivePanel!;
        var defense = menu.KingdomData!.GetActiveKingdomDefenseProgress()!;
        var whole = GameVariables.Inst.KingdomDefenseSilverGoldRequirementsPerTier[defense.Tier][^1];
        menu.KingdomData.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(defense.ResourceId,
            new ChangeIntSet("BossRemainingLife", -1), new ChangeIntSet("TargetLife", 1),
            new ChangeNavigate(defense.GetMemberDefenseProgress(bench.Member.MemberId)!.ResourceId,
                new ChangeIntSet("DamageDealt", whole + more)))));
        wall.RefreshData();
        Assert.Contains($"[KINGDOM_DEFENSE_DAMAGE_THRESHOLD_MET{about}]".Localize((defense.Tier + 1).ToNumeral()), wall.HelpLabel.Text);
        Assert.Equal(more < 0, wall.News > 0);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public void TheTableSendsToTheWallWhoCanStillFightThere(int fightsLeft)
    {
        using var bench = new KingdomBench(fixture, 3);
        var menu = bench.Open(KingdomMenu.TabType.Overview);
        var defense = menu.KingdomData!.GetActiveKingdomDefenseProgress()!;
        menu.KingdomData.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(defense.ResourceId, new ChangeNavigate(
            defense.GetMemberDefenseProgress(bench.Member.MemberId)!.ResourceId, new ChangeIntSet("Energy", fightsLeft)))));
        menu.RefreshData();
        Assert.Equal(fightsLeft > 0, ((KingdomMenuTabOverview)menu.ActivePanel!).Boss.Button.IsCallToAction());
    }

    [Fact]
    public void TheNextBossIsMeasuredByItsOwnLife()
    {
        using var bench = new KingdomBench(fixture, 3);
        var menu = bench.Open(KingdomMenu.TabType.Defense);
        var kingdom = menu.KingdomData!;
        var defense = kingdom.GetActiveKingdomDefenseProgress()!;
        var next = 2 * defense.TargetLife;
        menu.ToggleOnTab((int)KingdomMenu.TabType.Overview);
        kingdom.ApplyChangeSet(ChangeSet.Of(0, new ChangeNavigate(defense.ResourceId, new ChangeIntSet("TargetLife", next))));
        menu.ToggleOnTab((int)KingdomMenu.TabType.Defense);
        Assert.Equal(next, ((KingdomMenuTabDefense)menu.ActivePanel!).Life.MaxValue);
    }

    static ChangeObjectAdd Hit(long member, int damage) => new(
        "KingdomDefenseProgressMember", [new ChangeLongSet("MemberId", member), new ChangeIntSet("DamageDealt", damage)])
    {
        ResourceId = 9000 + member,
    };

    /// <summary>What is bought after it brings no other.</summary>
    [Theory]
    [InlineData(2, "We buy, and everybody gets this")]
    [InlineData(3, "Earned. The next one begins with the new day.")]
    public void TheBazaarPromisesOneGiftADay(int purchases, string text)
    {
        using var bench = new KingdomBench(fixture, 3);
        var menu = bench.Open(KingdomMenu.TabType.Bazaar);
        var page = Assert.IsType<KingdomMenuTabBazaar>(menu.ActivePanel);
        menu.KingdomData!.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("BazaarPurchaseRewardPurchaseCount", purchases)));
        page.RefreshData();
        Assert.Equal(text, page.DailyRewardLabel.Text);
    }

    /// <summary>A single coin would not be worth buying for.</summary>
    [Fact]
    public void TheBazaarSaysHowMuchEverybodyGets()
    {
        using var bench = new KingdomBench(fixture, 3);
        var menu = bench.Open(KingdomMenu.TabType.Bazaar);
        var gift = bench.Room.GetCurrentBazaarPurchaseReward()!;
        Assert.Contains(menu.ActivePanel!.Object.GetComponentsInChildren<Label>(),
            label => label.Text == gift.GetAmount(alwaysPositive: true).Localize());
    }

    /// <summary>Each reward comes once, in whichever kingdom.</summary>
    [Fact]
    public void WhoHadARewardInAnotherKingdomIsNotPromisedItAgain()
    {
        using var bench = new KingdomBench(fixture, 3);
        var menu = bench.Open(KingdomMenu.TabType.Overview);
        var kingdom = menu.KingdomData!;
        var date = kingdom.LastResetDate;
        var table = (KingdomMenuTabOverview)menu.ActivePanel!;
        Assert.StartsWith("Then everybody gets", table.NextRewardLabel.Text);
        bench.Member.ApplyChangeSet(ChangeSet.Of(date,
            new ChangeNavigateMemberWeeklyData(
                date, new ChangeIntFlagAdd("KingdomRewardFlags", 1 << kingdom.GetWeeklyKingdomCrestRewardTier(date))),
            new ChangeNavigateMemberFourWeeklyData(
                date, new ChangeIntFlagAdd("KingdomBazaarRewardFlags", 1 << kingdom.BazaarRewardTier))));
        menu.RefreshData();
        Assert.StartsWith("Then the others get", table.NextRewardLabel.Text);
        menu.ToggleOnTab((int)KingdomMenu.TabType.Bazaar);
        Assert.Equal("You have it already", ((KingdomMenuTabBazaar)menu.ActivePanel!).DailyRewardLabel.Text);
    }

    /// <summary>Whoever stays over midnight does not go on reading that it opens tomorrow.</summary>
    [Fact]
    public void TheBazaarOpensToThoseWhoWaitThere()
    {
        using var bench = new KingdomBench(fixture, 3);
        var today = bench.Room.Kingdom!.LastResetDate;
        bench.Member.ApplyChangeSet(ChangeSet.Of(0, new ChangeLongSet("KingdomJoinDate", today + 1)));
        var menu = bench.Open(KingdomMenu.TabType.Bazaar);
        var page = Assert.IsType<KingdomMenuTabBazaar>(menu.ActivePanel);
        Assert.Equal((false, true), (page.ActiveGroup.ActiveInHierarchy, page.InactiveGroup.ActiveInHierarchy));
        menu.KingdomData!.ApplyChangeSet(ChangeSet.Of(0, new ChangeLongSet("LastResetDate", today + TimeUtility.SECONDS_IN_DAY)));
        menu.RefreshData();
        Assert.Equal((true, false), (page.ActiveGroup.ActiveInHierarchy, page.InactiveGroup.ActiveInHierarchy));
    }

    [Fact]
    public void WhatWasSaidJustNowGrowsOldWhileOneLooks()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        using var bench = new KingdomBench(fixture, 3);
        var page = Assert.IsType<KingdomMenuTabOverview>(bench.Open(KingdomMenu.TabType.Overview).ActivePanel);
        Assert.Contains("[N_HOURS_AGO]".Localize(2), page.LoginMessageLabel.Text);
        clock.Lead = TimeSpan.FromHours(3);
        bench.Frames(90);
        Assert.Contains("[N_HOURS_AGO]".Localize(5), page.LoginMessageLabel.Text);
    }

    /// <param name="tier">Of the row; the kingdom is at 2, where it takes 4 purchases, on however many days.</param>
    [Theory]
    [InlineData(1, true, 0, true, "[REWARDED]")]
    [InlineData(1, false, 0, true, "[BAZAAR_REWARD_PLAYER_UNREWARDED]")]
    [InlineData(2, true, 3, true, "[BAZAAR_REWARD_PLAYER_REWARDED]")]
    [InlineData(2, false, 3, true, "[CURRENT_TIER]")]
    [InlineData(2, true, 4, true, "[REWARDED]")]
    [InlineData(2, false, 4, true, "[CURRENT_TIER]")]
    [InlineData(2, false, 4, false, "[BAZAAR_REWARD_PLAYER_UNREWARDED]")]
    [InlineData(3, true, 0, true, "[BAZAAR_REWARD_PLAYER_REWARDED]")]
    [InlineData(3, false, 0, true, "[LOCKED]")]
    public void AGiftOfTheBazaarSaysWhetherItIsThePlayers(int tier, bool isRewarded, int purchases, bool wasThere, string text)
    {
        var kingdom = SampleAccounts.CreateKingdom(fixture.Content);
        var viewer = SampleAccounts.CreateMember(fixture.Content);
        kingdom.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("BazaarPurchaseRewardTier", 2),
            new ChangeIntSet("BazaarPurchaseRewardPurchaseCount", purchases),
            new ChangeLongSet("BazaarPurchaseLastRewardDate", viewer.KingdomJoinDate + (wasThere ? 1 : 0))));
        Assert.Equal(text, KingdomBazaarTierRewardDisplay.Describe(tier, isRewarded, kingdom, viewer));
    }
}
