using Ostrevan.Client.Tests.Server;
using static Ostrevan.Client.MenuSystem;

namespace Ostrevan.Client.Tests.Platform;

public sealed class ActivityStartTests(ServerContentFixture fixture)
{
    /// <summary>The game was closed meanwhile.</summary>
    [Fact]
    public async Task AnActivityGoesOnWhereItsCardLeads()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(LayerType.Primary);
        game.RestartClient();
        ActivityCards.ChooseAtStart("COMPLETE_STORY_MODE");
        game.EnterHub();
        game.WaitForMenu<StoryMapMenu>(LayerType.Primary);
        Assert.Empty(game.Errors);
    }
}
