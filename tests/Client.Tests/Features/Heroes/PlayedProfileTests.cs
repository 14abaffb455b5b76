using Ostrevan.Client.Tests.Server;
using Ostrevan.Server.Battles;
using Ostrevan.Server.Social;
using Tabletop;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client.Tests.Features.Heroes;

/// <summary>Looks at a profile and puts another frame round the portrait, with the server's answers.</summary>
public sealed class PlayedProfileTests(ServerContentFixture fixture)
{
    [Fact]
    public async Task PlayersChooseAmongTheFramesThatTheyOwn()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        foreach (var side in new[] { member, game.Server!.Sessions.Single().Member! })
            side.ApplyChangeSet(
                ChangeSet.Of(0, [.. new[] { 2, 3, 5 }.Select(frame => new ChangeBitArrayFlagAdd("PortraitFramesOwned", frame))]));

        game.WaitForMenu<AnchorBase>(LayerType.Primary).SendMenuControllerEvent("ViewMemberDetails", member.MemberId);
        var profile = game.WaitForMenu<HeroProfileMenu>(LayerType.Primary);
        profile.DisplayModeToggles.GetComponentsInChildren<Toggle>().Last().OnSubmit();
        var frames = profile.PortraitFrameCustomizationPanel.Scroller;
        game.Step(() => frames.CellCount == 2 && frames.GetCellAt(1) != null, "four frames in two rows");
        var first = (PortraitFrameRowCellView)frames.GetCellAt(0)!;
        Assert.All(first.DisplayedFrames, frame =>
            Assert.True(frame.Rectangle!.Rect.Width > frame.PortraitFrame.FrameImage.Image!.Rectangle!.Rect.Width));
        first.DisplayedFrames[1].GetComponent<Button>()!.OnSubmit();
        game.Step(() => member.PortraitFrameIndex == 2 && !profile.InputBlocked, "the other frame");
        Assert.Equal([false, true, false],
            ((PortraitFrameRowCellView)frames.GetCellAt(0)!).DisplayedFrames.Select(frame => frame.Mark.Enabled));
        profile.SendBackButtonEvent();
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));
    }

    /// <summary>The way from here to the settings is short, and leads back here.</summary>
    [Fact]
    public async Task WhoeverTakesAnotherNameReadsItOnTheWayBack()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.WaitForMenu<AnchorBase>(LayerType.Primary).Send(MenuMessages.ShowMember, member.MemberId);
        game.WaitForMenu<HeroProfileMenu>(LayerType.Primary).SendMenuControllerEvent(VyrnMenu.MenuEvent_ShowHelpCenterMenu);
        var help = game.WaitForMenu<HelpCenterMenu>(LayerType.Primary);
        game.TakeAnotherName("Wick", from: help);
        Assert.Contains(help.Object.GetComponentsInChildren<Label>(), label => label.Text == "[MEMBERNAME_N]".Localize("Wick"));
        help.SendBackButtonEvent();
        Assert.Equal("Wick", game.WaitForMenu<HeroProfileMenu>(LayerType.Primary).HeroNameLabel.PlainText);
        Assert.Empty(game.Errors);
    }

    /// <summary>Letters bring gear, and offer to put it on.</summary>
    [Fact]
    public async Task WhoeverChangesClothesOverTheirPostIsSeenInTheirProfileAsTheyAre()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHubAsSample();
        var hero = member.GetActiveHero()!;
        game.WaitForHub().Send(MenuMessages.ShowMember, member.MemberId);
        var profile = game.WaitForMenu<HeroProfileMenu>(LayerType.Primary);
        profile.SendMenuControllerEvent(VyrnMenu.MenuEvent_ShowMailMenu);
        var mail = game.WaitForMenu<MailMenu>(LayerType.Primary);
        StoryOnScreen.WearTheBest(game);
        mail.SendBackButtonEvent();
        game.WaitForMenu<HeroProfileMenu>(LayerType.Primary);
        Assert.Contains(profile.HeroDetails.Object.GetComponentsInChildren<Label>(), label => label.Text == hero.GetGearScore().Localize());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task TheServerTellsWhoOthersAre()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        var (other, _) = game.Server!.Accounts.Create();
        game.Server.Accounts.Save(other);
        foreach (var side in new[] { member, game.Server.Sessions.Single().Member! })
            side.ApplyChangeSet(ChangeSet.Of(0, [new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.SocialTabUnlocked)]));
        var hub = game.WaitForMenu<AnchorBase>(LayerType.Primary);

        hub.SendMenuControllerEvent("ViewPartyMemberDetails", other.MemberId);
        var profile = game.WaitForMenu<HeroProfileMenu>(LayerType.Primary);
        Assert.Equal((other.GetActiveHero()!.Name, false), (profile.Profile!.HeroName, profile.DisplayModeToggles.ActiveSelf));
        profile.SendBackButtonEvent();
        game.WaitForMenu<AnchorBase>(LayerType.Primary);

        // From a list that only knows the id. The other one has asked already.
        game.Server.Friends.Save(new Friendship(other.MemberId, member.MemberId));
        hub.NetClient!.InboundFriendInviteMemberIds.Add(other.MemberId);
        HeroProfileMenu.Show(hub, other.MemberId);
        profile = game.WaitForMenu<HeroProfileMenu>(LayerType.Primary);
        Assert.Equal(other.GetActiveHero()!.Name, profile.Profile!.HeroName);
        Assert.True(profile.FriendInviteButton.Object.ActiveSelf);
        Assert.Equal("[ACCEPT_FRIEND_REQUEST]".Localize(), profile.FriendInviteButton.Object.GetComponentInChildren<Label>()!.Text);
        profile.FriendInviteButton.OnSubmit();
        game.Step(() => !profile.FriendInviteButton.Object.ActiveSelf && !profile.InputBlocked, "a new friend");
        profile.SendBackButtonEvent();
        game.WaitForMenu<AnchorBase>(LayerType.Primary);

        hub.SendMenuControllerEvent("ViewPartyMemberDetails", 1L);
        game.WaitForMenu<MessageDialog>(LayerType.Overlay).OnButtonCancel();
        game.Step(() => !MessageDialog.ShowingDialog, "the end of the dialog");
        Assert.Same(hub, game.WaitForMenu<AnchorBase>(LayerType.Primary));
    }

    /// <summary>The buttons of the system bar lead into other rooms, and so out of the fight for good.</summary>
    [Fact]
    public async Task AProfileLeadsNowhereButBackToTheFight()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var (other, _) = game.Server!.Accounts.Create();
        game.Server.Accounts.Save(other);
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        var battle = BattleOnScreen.BeginStory(game);

        HeroProfileMenu.Show(battle.Controller, other.MemberId);
        var profile = game.WaitForMenu<HeroProfileMenu>(LayerType.Primary);
        Assert.False(Get(LayerType.Utility)!.TryGetMenu<SystemBarMenu>(out _));
        profile.CloseButton!.OnSubmit();
        game.Step(() => Get(LayerType.Primary)!.CurrentMenu == battle.Controller, "fight");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task EnemiesTellWhatTheyDoByThemselvesFirst()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        BeginOpenMenu(LayerType.Popup, AssetAddressConstants.Menu_CharacterPreview_Detailed,
            new CharacterPreviewDetailedMenu.DetailedInitData(characterId: 100006, level: 12));
        var enemy = game.WaitForMenu<CharacterPreviewDetailedMenu>(LayerType.Popup);
        game.Step(() => enemy.Scroller.GetCellAt(0) != null, "what it can do");
        var first = enemy.Scroller.GetCellAt(0)!.Object.GetComponentInChildren<HelpTooltip>()!;
        Assert.Equal((4, "[MONSTERABILITY_TOLLPRICE_NAME]".Localize()), (enemy.Scroller.CellCount, first.Title.Text));
        enemy.SendBackButtonEvent();
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));
    }

    /// <summary>Nobody chooses a profession in the middle of a duel.</summary>
    [Fact]
    public async Task AHeroWhoFightsAgainstThePlayerIsToldOfAsAnEnemy()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        var hero = SampleHeroes.Create(1, 12);
        hero.CalculateStats(addSpellSetBonuses: true);
        var enemy = new PuzzleCharacter(hero, 2, isPlayer: false, null, "<b>Pim", initialise: true);
        BeginOpenMenu(LayerType.Popup, AssetAddressConstants.Menu_CharacterPreview_Detailed,
            new CharacterPreviewDetailedMenu.DetailedInitData(enemy));
        var preview = game.WaitForMenu<CharacterPreviewDetailedMenu>(LayerType.Popup);
        Assert.Equal(("<b>Pim · Level 12", "[CHARACTER_000001_DESC]".Localize(), false),
            (preview.TitleText.PlainText, preview.DetailedDescriptionText.Text, preview.DifficultyRatingDetails.Object.ActiveInHierarchy));
        Assert.Empty(game.Errors);
    }
}
