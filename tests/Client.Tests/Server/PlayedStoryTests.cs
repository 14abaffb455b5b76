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
}
