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
        StructureController.RestartGame();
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
            Assert.Equal(AssetAddressUtility.EnvironmentScene(StructureController.GetCurrentEnvironmentId()), game.Engine.Scenes.Active.Name);
        }
    }
}
