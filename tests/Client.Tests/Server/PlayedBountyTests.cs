using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Bounties as players meet them: from the hub, with a lesson at first.</summary>
public sealed class PlayedBountyTests(ServerContentFixture fixture)
{
    static Member OpenBounties(PlayedGame game)
    {
        var member = game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).OnButtonShowTavern();
        game.WaitForMenu<TavernMenu>(MenuSystem.LayerType.Primary).Send(MenuMessages.ShowBounties);
        return member;
    }

    [Fact]
    public async Task TheFirstBountyIsTakenTogetherAndPaidLater()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = OpenBounties(game);
        game.Step(() => !Lessons.Follow() && member.HasCompletedTutorial(Tutorials.Id.Bounties), "lesson");
        var menu = game.WaitForMenu<DailyBountiesMenu>(MenuSystem.LayerType.Primary);
        var task = member.GetDailyBounty(0)!;
        Assert.Equal((task.TaskId, 3), (menu.ActiveTasks[0]!.Id, member.BountyTokens));

        // Another day.
        foreach (var owner in (Member[])[member, game.Server!.Sessions.Single(session => session.Member != null).Member!])
            owner.ApplyChangeSet(ChangeSet.Of(
                0, new ChangeNavigate(task.ResourceId, new ChangeIntFlagAdd("ProgressFlags", TaskResource.ProgressFlag_Complete))));
        menu.RefreshData();
        var coins = member.Coin;
        menu.ButtonCollectRewards();
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu is RewardListMenu, "rewards");
        Assert.True(member.Coin > coins);
        game.Step(() =>
        {
            if (MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu is RewardListMenu { InputBlocked: false } rewards)
                rewards.SendBackButtonEvent();
            return menu is { InputBlocked: false } && menu.IsOwnersActiveMenu();
        }, "bounties");

        // The place is free for the next one, which can be given up again.
        menu.SetSelectedTask(0);
        var choice = game.WaitForMenu<SelectDailyBountyMenu>(MenuSystem.LayerType.Primary);
        // The cards below do not open a second one.
        menu.SetSelectedTask(1);
        var card = choice.Object.GetComponentsInChildren<PanelTaskData>().First(card => card.DataIndex == 1);
        // Who presses twice means it all the same.
        card.ItemToggle.OnSubmit();
        card.ItemToggle.OnSubmit();
        Assert.Equal(1, choice.SelectedTaskIndex);
        Assert.True(choice.SelectTaskButton.IsInteractable());
        var price = ReadPrice();
        choice.ButtonSelect();
        game.Step(() => !choice.IsOwnersActiveMenu(), "the way back");
        // The next one would cost gems.
        Assert.Equal(price, ReadPrice());
        game.WaitForMenu<DailyBountiesMenu>(MenuSystem.LayerType.Primary);
        menu.OnTryAbandonDailyBounty(menu.ActiveTasks[0]!.Id!);
        game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay).OnButtonConfirm();
        game.Step(() => member.GetDailyBounty(0) == null && !menu.InputBlocked && menu.ActiveTasks[0] == null, "free place");
        Assert.Equal((2, true), (member.BountyTokens, menu.MoreBountyTokensInLabel.Object.ActiveSelf));
        // Into a full purse no new ones come.
        member.ApplyChangeSet(ChangeSet.Of(0, new ChangeIntSet("BountyToken", GameVariables.Inst.DailyBountyTokens)));
        menu.RefreshData();
        Assert.False(menu.MoreBountyTokensInLabel.Object.ActiveSelf);

        menu.OnCloseButton();
        game.WaitForMenu<TavernMenu>(MenuSystem.LayerType.Primary);
        Assert.Empty(game.Errors);

        string ReadPrice() => string.Join(' ', choice.SelectTaskButton.Object.GetComponentsInChildren<Label>().Select(label => label.Text));
    }

    /// <summary>The lesson would have them take another bounty.</summary>
    [Fact]
    public async Task WhoComesBackBeforeTheServerAnswersIsNotTaughtAgain()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        OpenBounties(game);
        game.Step(() => Lessons.Follow() && IsLastStep, "last step");
        game.Distance = int.MaxValue;
        game.Step(() => !Lessons.Follow() && game.Client.GetSyncListCount() > 0, "what was learned, on its way");
        game.WaitForMenu<DailyBountiesMenu>(MenuSystem.LayerType.Primary).OnCloseButton();
        game.WaitForMenu<TavernMenu>(MenuSystem.LayerType.Primary).Send(MenuMessages.ShowBounties);
        game.WaitForMenu<DailyBountiesMenu>(MenuSystem.LayerType.Primary);
        Assert.False(TutorialMenu.TutorialActive);
        game.Distance = 1;
        Assert.Empty(game.Errors);
    }

    static bool IsLastStep =>
        MenuSystem.Get(MenuSystem.LayerType.Popup)!.CurrentMenu is TutorialMenu { CurrentID: Tutorials.StepId.Bounties6 };

    [Fact]
    public async Task WhoTurnsTheWindowInTheLessonGoesOnWithIt()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = OpenBounties(game);
        game.WaitForMenu<TutorialMenu>(MenuSystem.LayerType.Popup);
        var (width, height) = (game.Engine.Screen.PixelSize.X, game.Engine.Screen.PixelSize.Y);
        game.Engine.Screen.Resize((int)height, (int)width);
        PanelTaskData card = null!;
        game.Step(() =>
        {
            card = MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu!.Object.GetComponentInChildren<PanelTaskData>()!;
            return game.Engine.Navigator.CanGoTo(card.ItemToggle);
        }, "card that can be pressed");
        card.ItemToggle.OnSubmit();
        game.Step(() => !Lessons.Follow() && member.HasCompletedTutorial(Tutorials.Id.Bounties), "lesson");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task TheDayEndsWhileTheyAreCoveredByAnotherRoom()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.ReturnWith(new ChangeBitArrayFlagAdd(ResourceCache.CompletedTutorialsFieldName, (int)Tutorials.Id.Bounties));
        var primary = MenuSystem.Get(MenuSystem.LayerType.Primary)!;
        game.WaitForHub();
        primary.BeginPushChildMenu(AssetAddressConstants.Menu_DailyBounties);
        var menu = game.WaitForMenu<DailyBountiesMenu>(MenuSystem.LayerType.Primary);
        var visitor = new VyrnMenu { MenuRoomRequest = (int)RoomType.Social, MenuReplaceType = ReplaceType.PopOver };
        new SceneObject("Elsewhere", new RectTransform()) { visitor }.Awaken();
        primary.BeginPushChildMenu(visitor, primary);
        game.Step(() => visitor.IsOwnersActiveMenu(), "another room");

        using var clock = new LaterClock(TimeSpan.FromSeconds(GameVariables.GetDurationToNextDailyReset(Utc.GetDate()) - 1));
        var until = game.Engine.Clock.Time + 5;
        game.Step(() => game.Engine.Clock.Time > until, "the next day");
        Assert.True(menu.Exists());
        Assert.Empty(game.Errors);
    }

    /// <summary>Who looks at a bounty that runs is offered others in its place, which cost gems and all that has been done.</summary>
    [Fact]
    public async Task NeitherGemsNorARunningBountyGoWithoutAQuestion()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var choice = OpenChoice(game, gems: 200);
        var member = game.Client.Member!;
        var prices = GameVariables.Inst.DailyBountyResetGemCosts;
        Take();
        Answer(isYes: true, $"{prices[0]}");
        var menu = game.WaitForMenu<DailyBountiesMenu>(MenuSystem.LayerType.Primary);
        var (running, gems) = (member.GetDailyBounty(0)!.TaskId, member.Gems);
        Assert.Equal(200 - prices[0], gems);

        menu.SetSelectedTask(0);
        choice = game.WaitForMenu<SelectDailyBountyMenu>(MenuSystem.LayerType.Primary);
        Take();
        Answer(isYes: false, TaskData.GetTaskName(running).Localize(), $"{prices[1]}");
        game.Step(() => !choice.InputBlocked, "choice");
        Assert.Equal((running, gems), (member.GetDailyBounty(0)!.TaskId, member.Gems));
        Take();
        Answer(isYes: true);
        game.WaitForMenu<DailyBountiesMenu>(MenuSystem.LayerType.Primary);
        Assert.NotEqual(running, member.GetDailyBounty(0)!.TaskId);
        Assert.Equal(gems - prices[1], member.Gems);
        Assert.Empty(game.Errors);

        void Take()
        {
            choice.SetSelectedTask(1);
            choice.ButtonSelect();
        }

        void Answer(bool isYes, params string[] said)
        {
            var question = game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
            Assert.All(said, words => Assert.Contains(words, question.Message.Text));
            if (isYes) question.OnButtonConfirm();
            else question.OnButtonCancel();
        }
    }

    /// <summary>A letter may have brought what was missing.</summary>
    [Fact]
    public async Task WhoComesBackWithGemsCanPayWithThem()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var choice = OpenChoice(game);
        choice.SetSelectedTask(1);
        Assert.True(choice.ShowGemShop);

        MenuSystem.Get(MenuSystem.LayerType.Primary)!.BeginPushChildMenu(AssetAddressConstants.Menu_Mail);
        var mail = game.WaitForMenu<MailMenu>(MenuSystem.LayerType.Primary);
        game.Server!.ChangeOther(game.Client.Member!.MemberId, new ChangeIntSet("Gem", 100));
        game.Step(() => game.Client.Member.Gems == 100, "gems");
        mail.OnCloseButton();
        game.WaitForMenu<SelectDailyBountyMenu>(MenuSystem.LayerType.Primary);
        Assert.False(choice.ShowGemShop);
        Assert.Empty(game.Errors);
    }

    /// <summary>From here one can also buy chests and open them, which is a bounty itself.</summary>
    [Fact]
    public async Task ABountyThatIsFinishedDuringTheChoiceCostsNoGemsAnyMore()
    {
        const int Bounty = 901;
        await using var game = await PlayedGame.StartAsync(fixture);
        var choice = OpenChoice(game, gems: 200);
        var member = game.Client.Member!;
        Change(new ChangeIntSet("BountyToken", 1), new ChangeLongSet("DailyBountyId0", Bounty), new ChangeObjectAdd("Task",
        [
            new ChangeStringSet("TaskId", "DailyBounty_Bronze_Anybodyin"),
            new ChangeStringSet("Context", Member.TASK_CONTEXT_DAILY_BOUNTIES),
        ]) { ResourceId = Bounty });
        game.Step(() => member.GetDailyBounty(0) != null, "a bounty");
        Assert.True(choice.ReplacementHasCost);
        Change(new ChangeNavigate(Bounty, new ChangeIntFlagAdd("ProgressFlags", TaskResource.ProgressFlag_Complete)));
        game.Step(() => member.GetDailyBounty(0)!.Completed, "its end");
        choice.SetSelectedTask(0);
        choice.ButtonSelect();
        game.WaitForMenu<DailyBountiesMenu>(MenuSystem.LayerType.Primary);
        Assert.Equal((0, 200), (member.BountyTokens, member.Gems));
        Assert.Empty(game.Errors);

        void Change(params ResourceChange[] changes) => game.Server!.ChangeOther(member.MemberId, changes);
    }

    /// <summary>Offers lie over the bounties, and what one does there may be one of them.</summary>
    [Fact]
    public async Task ABountyThatIsFinishedOverTheListIsPaidThere()
    {
        const int Bounty = 901;
        await using var game = await PlayedGame.StartAsync(fixture);
        OpenChoice(game).CloseMenu();
        var menu = game.WaitForMenu<DailyBountiesMenu>(MenuSystem.LayerType.Primary);
        Assert.False(menu.CollectTaskRewardsButton.IsInteractable());
        game.Server!.ChangeOther(game.Client.Member!.MemberId, new ChangeLongSet("DailyBountyId0", Bounty), new ChangeObjectAdd("Task",
        [
            new ChangeStringSet("TaskId", "DailyBounty_Bronze_Anybodyin"),
            new ChangeStringSet("Context", Member.TASK_CONTEXT_DAILY_BOUNTIES),
            new ChangeIntSet("ProgressFlags", TaskResource.ProgressFlag_InProgress | TaskResource.ProgressFlag_Complete),
        ]) { ResourceId = Bounty });
        game.Step(() => game.Client.Member.GetDailyBounty(0)?.IsReadyToCollect == true, "its end");
        Assert.Equal((1, true), (menu.UncollectedRewardsCount, menu.CollectTaskRewardsButton.IsInteractable()));
        Assert.Empty(game.Errors);
    }

    /// <summary>The tokens of the new day wait at home. Those of the day after it are none of the player's business yet.</summary>
    [Fact]
    public async Task WhoWaitsForTokensIsNotToldToWaitForAnotherDay()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var choice = OpenChoice(game);
        choice.CloseMenu();
        var menu = game.WaitForMenu<DailyBountiesMenu>(MenuSystem.LayerType.Primary);
        using var clock = new LaterClock(TimeSpan.FromSeconds(GameVariables.GetDurationToNextDailyReset(Utc.GetDate()) + 1));
        game.Step(() => menu.MoreBountyTokensInLabel.Text == "[SOON]".Localize(), "the next day");
        menu.RefreshData();
        Assert.Equal("[SOON]".Localize(), menu.MoreBountyTokensInLabel.Text);

        menu.OnCloseButton();
        game.Step(() => game.Client.Member!.BountyTokens == GameVariables.Inst.DailyBountyTokens, "tokens");
        Assert.Empty(game.Errors);
    }

    /// <summary>What there is to choose from, for a player who has no tokens.</summary>
    static SelectDailyBountyMenu OpenChoice(PlayedGame game, int gems = 0)
    {
        game.EnterHub();
        game.ReturnWith(
            new ChangeBitArrayFlagAdd(ResourceCache.CompletedTutorialsFieldName, (int)Tutorials.Id.Bounties),
            new ChangeIntSet("BountyToken", 0), new ChangeIntSet("Gem", gems));
        game.WaitForHub();
        MenuSystem.Get(MenuSystem.LayerType.Primary)!.BeginPushChildMenu(AssetAddressConstants.Menu_DailyBounties);
        game.WaitForMenu<DailyBountiesMenu>(MenuSystem.LayerType.Primary).SetSelectedTask(0);
        return game.WaitForMenu<SelectDailyBountyMenu>(MenuSystem.LayerType.Primary);
    }
}
