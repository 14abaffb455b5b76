using Ostrevan.Client.Tests.Features.Conversations;
using Tabletop;
using static Ostrevan.Client.BenchmarkUtilities;
using static Ostrevan.Client.MenuSystem.LayerType;

namespace Ostrevan.Client.Tests.Server;

/// <summary>The game goes on by itself where a benchmark has to get through.</summary>
public sealed class AutomationTests(ServerContentFixture fixture)
{
    const long Chest = 777_000;

    [Fact]
    public async Task WhatStandsInTheWayGoes()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var hub = game.WaitForMenu<AnchorBase>(Primary);
        var held = new HeldConversation(game, 800001);
        Finish(game, CompleteConversation(skipText: true, TIME_OUT_TIME));
        Assert.NotNull(held.Outcome);
        held.Leave();

        Finish(game, LoadToBattlesMenu());
        game.WaitForMenu<BattlesMenu>(Primary);
        Finish(game, LoadToAnchorMenu());
        Assert.Same(hub, MenuSystem.Get(Primary)!.CurrentMenu);

        MenuSystem.BeginOpenMenu(Popup, "PF_Menu_Wallet");
        game.WaitForMenu<WalletMenu>(Popup);
        Finish(game, CloseWalletMenu());
        Assert.Null(MenuSystem.Get(Popup)!.CurrentMenu);

        MessageDialog.Result? answer = null;
        MessageDialog.ShowMessage("Wait", "Is this still on?", "No", "Yes", result => answer = result);
        game.WaitForMenu<MessageDialog>(Overlay);
        var closing = CloseMessageDialogs();
        game.Step(() => answer != null, "an answer");
        closing.Kill();
        Assert.Equal(MessageDialog.Result.Accept, answer);
        Assert.Empty(game.Errors);
    }

    /// <summary>Whoever comes home is met by the rewards of the week.</summary>
    [Fact]
    public async Task TheWayHomeEndsBehindTheNewsOfTheDay()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.WaitForMenu<AnchorBase>(Primary);
        Finish(game, LoadToBattlesMenu());
        foreach (var side in new[] { member, game.Server!.Sessions.Single().Member! })
            side.ApplyChangeSet(ChangeSet.Of(
                0, new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.DailyLoginRewardsUnlocked)));
        Finish(game, LoadToAnchorMenu());
        Assert.True(member.IsAccountFlagSet(AccountFlag.DailyLoginRewardSeen));
        Assert.IsType<AnchorBase>(MenuSystem.Get(Primary)!.CurrentMenu);
        Assert.Empty(game.Errors);
    }

    /// <summary>Else the hub asks about them again and again.</summary>
    [Fact]
    public async Task TheWayHomeEndsAlsoWithMoreChestsThanThereIsRoomFor()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.WaitForMenu<AnchorBase>(Primary);
        Finish(game, LoadToBattlesMenu());
        for (var i = 0; i < member.MaxStoredChests + 2; i++)
        {
            var chest = ChestResource.Create(0, 0, 1, "genericchest", 0);
            chest.ResourceId = Chest + i;
            foreach (var side in new[] { member, game.Server!.Sessions.Single().Member! })
                side.ApplyChangeSet(ChangeSet.Of(0, chest.Clone()));
        }
        Finish(game, LoadToAnchorMenu());
        Assert.Null(member.GetOverflowChest());
        Assert.IsType<AnchorBase>(MenuSystem.Get(Primary)!.CurrentMenu);
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(ChestActionSingleMenu.ResultType.Unlocked)]
    [InlineData(ChestActionSingleMenu.ResultType.Salvaged)]
    public async Task AChestIsDealtWith(ChestActionSingleMenu.ResultType way)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        var chest = ChestResource.Create(0, 0, 1, "genericchest", 0);
        chest.ResourceId = Chest;
        foreach (var side in new[] { member, game.Server!.Sessions.Single().Member! })
            side.ApplyChangeSet(ChangeSet.Of(0, [chest.Clone(), new ChangeIntAdd("ChestKey0", 1)]));
        game.WaitForMenu<AnchorBase>(Primary);
        MenuSystem.BeginPushChildMenu(Primary, "PF_Menu_ChestActionSingle_ChestVault", new ChestActionSingleMenu.InitData(
            member.GetChest(Chest)!, onActioned: null, Tutorials.StepId.Invalid, null, "", mustBeActioned: false));
        game.WaitForMenu<ChestActionSingleMenu>(Primary);
        ActionChestMenu(way);
        game.Step(() => member.GetChest(Chest) == null, $"{way}");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task AHeroIsMadeAndNamed()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        var member = game.EnterHub();
        game.WaitForMenu<AnchorBase>(Primary).Send(MenuMessages.MakeHero);
        game.WaitForMenu<CreateHeroMenu>(Primary);
        Finish(game, CompleteNameHero(characterId: 3, TIME_OUT_TIME));
        game.Step(() => member.Heroes.Count == 2, "hero");
        Assert.Equal(3, member.Heroes[1].CharacterId);
        Assert.Matches("^BENCHMARK_[A-HJ-NP-Za-km-z0-9]{6}$", member.Heroes[1].Name);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public async Task WhatDoesNotComeIsTold()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(Primary);
        Finish(game, CompleteNameHero(characterId: 3, timeOutTime: 0.5f));
        Finish(game, CompleteConversation(skipText: true, timeOutTime: 0.5f));
        Finish(game, CompleteAssetDownloadDialog(AssetDownloadDialog.Result.FullDownload, timeOutTime: 0.5f));
        Assert.Empty(game.Errors);
    }

    static void Finish(PlayedGame game, TaskHandle task) => game.Step(() => !task.IsRunning, "an end");
}
