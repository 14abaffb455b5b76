namespace Ostrevan.Client.Tests.Server;

/// <summary>The story as new players go through it: from the hub into talks and battles, and back, by pressing what the screens
/// offer.</summary>
public sealed class PlayedStoryTests(ServerContentFixture fixture)
{
    [Fact]
    public async Task ANewPlayerGoesThroughTheFirstChapterAndAllLessonsAboutChests()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.Server!.Random.seed(3);
        game.FrameTime = 1 / 20f;
        game.Distance = 4;
        var player = new StoryOnScreen(game);
        player.PlayToEndOfChapter(1);
        player.PlayUntil(() => game.Client.Member!.HasCompletedTutorial(Tutorials.Id.OpenChestEvolveWeapon));
        Assert.All(GameVariables.Inst.Tutorial.BattleTriggeringTutorial.Values, chest =>
            Assert.True(game.Client.Member!.HasCompletedTutorial(chest.TutorialId), $"{chest.TutorialId}"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task ABattleIsNamedWhileItLoadsAlsoWhenItIsReachedFromTheOtherBattles()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        foreach (var side in new[] { member, game.Server!.Sessions.Single().Member! })
        {
            var hero = side.GetActiveHero()!;
            // The first talk is over.
            side.ApplyChangeSet(ChangeSet.Of(
                0, new ChangeNavigate(hero.ResourceId, hero.StoryQuestProgress!.Update(700001, QuestData.NoProgress, null))));
        }
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary).BattlesButton.Button.Click();
        game.WaitForMenu<BattlesMenu>(MenuSystem.LayerType.Primary).SelectBattleMode(BattlesMenu.BattleModes.Story);
        var map = game.WaitForMenu<StoryMapMenu>(MenuSystem.LayerType.Primary);
        Assert.IsType<QuestsRoomController>(game.Shell.CurrentRoomController);
        game.Step(() => LoadingScreenUtility.ActiveLoadingMenu == null, "the map in view");
        map.ContinueButton.Click();
        BattleLoadingMenu? loading = null;
        game.Step(() => (loading = LoadingScreenUtility.ActiveLoadingMenu as BattleLoadingMenu) != null, "the way into battle");
        Assert.Equal("[QUEST_700001_01_NAME]".Localize(), loading!.BattleNameLabel!.Text);
        new BattleOnScreen(game).Arrive();
        Assert.Empty(game.Errors);
    }
}
