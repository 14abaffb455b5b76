namespace Ostrevan.Client.Tests.Server;

/// <summary>What stands round the hub in the running game.</summary>
public sealed class HubFrameTests(ServerContentFixture fixture)
{
    [Fact]
    public async Task TheHubStandsInItsPlaceUnderItsBarAlsoAfterARestart()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        Check();
        var question = NetUtilities.BeginAwaitSyncComplete(game.Client, ((ClientRoom)game.Client.PrimaryRoom!).Do_GetServerTime());
        StructureController.RestartGame();
        Assert.False(question.IsRunning);
        game.Step(() => StructureController.Inst?.NetClient == null, "restart");
        game.EnterHub();
        Check();
        Assert.Empty(game.Errors);

        void Check()
        {
            game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
            var bar = game.WaitForMenu<SystemBarMenuFull>(MenuSystem.LayerType.Utility);
            Assert.Equal(game.Client.Member!.Coin.Localize(), bar.CoinText!.Text);
            Assert.False(bar.BackButton!.ActiveSelf);
            Assert.Equal(AssetAddressUtility.EnvironmentScene(StructureController.GetCurrentEnvironmentId()),
                game.Engine.Scenes.Active.Name);
        }
    }

    [Fact]
    public async Task TheMapIsThereAgainAfterARestart()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        Look();
        StructureController.RestartGame();
        game.Step(() => StructureController.Inst?.NetClient == null, "restart");
        Look();
        Assert.Empty(game.Errors);

        void Look()
        {
            game.EnterHub();
            game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
            MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, "PF_Menu_StoryMap");
            game.WaitForMenu<StoryMapMenu>(MenuSystem.LayerType.Primary);
            game.Step(() => WorldMapController.Inst is { LoadedEnvironment: true, EnvironmentScene.IsLoaded: true }, "map");
        }
    }
}
