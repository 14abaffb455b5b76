namespace Ostrevan.Client.Tests.Server;

/// <summary>The story is played on while things go wrong: each battle goes on where it was, and pays what its results say, once.</summary>
public sealed class BattleMishapTests(ServerContentFixture fixture)
{
    [Fact]
    public Task ConnectionsMayBeCutInBattle() => CutAsync(15);

    [Fact(Explicit = true)]
    public Task ConnectionsMayBeCutThreeHundredTimes() => CutAsync(300);

    [Fact]
    public Task WindowsMayBeClosedInBattle() => CloseWindowsAsync(3);

    [Fact(Explicit = true)]
    public Task WindowsMayBeClosedFiftyTimes() => CloseWindowsAsync(50);

    [Fact]
    public async Task WhyABattleIsRefusedIsReadWithoutALoadingScreen()
    {
        const int battleOfLaterChapters = 400040;
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        BattleStart.Begin(
            StructureController.Inst!.CurrentRoomController!,
            () => ((ClientRoom_Anchor)game.Client.PrimaryRoom!).Do_RealtimeInstanceStart(battleOfLaterChapters), _ => { },
            BattleLoadingMenu.InitData.CreateInitData(battleOfLaterChapters, -1, -1, BattleData.Type.Regular, ""));
        var message = game.WaitForMenu<MessageDialog>(MenuSystem.LayerType.Overlay);
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Loading)!.CurrentMenu == null, "the loading screen's end");
        Assert.Same(message, MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu);
        message.OnButtonConfirm();
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu is AnchorBase { InputBlocked: false }, "hub");
        Assert.Empty(game.Errors);
    }

    /// <summary>Before the loading screen has come a press may lead to another room.</summary>
    [Fact]
    public async Task WhoeverGoesElsewhereAtOnceDoesNotFight()
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.WaitForMenu<AnchorBase>(MenuSystem.LayerType.Primary);
        BattleStart.Begin(
            game.Shell.CurrentRoomController!,
            () => ((ClientRoom_Anchor)game.Client.PrimaryRoom!).Do_RealtimeInstanceStart(400000), _ => { },
            BattleLoadingMenu.InitData.CreateInitData(400000, -1, -1, BattleData.Type.Regular, ""));
        MenuSystem.Get(MenuSystem.LayerType.Primary)!.RequestRoomChange((int)RoomType.Shop, _ => { });
        game.Step(() => game.Shell.CurrentRoomController is ShopRoomController, "shop");
        game.Step(() => MenuSystem.Get(MenuSystem.LayerType.Loading)!.CurrentMenu == null, "the loading screen's end");
        Assert.Empty(game.Errors);
    }

    Task CutAsync(int count)
    {
        var heard = -1;
        return PlayAsync(count, framesBetween: 30, game =>
        {
            // Whoever comes back again and again and hears nothing gives up.
            if (game.Client.LastAcceptSyncId == heard) return null;
            heard = game.Client.LastAcceptSyncId;
            game.Client.HaxKillSocket();
            return false;
        });
    }

    Task CloseWindowsAsync(int count) => PlayAsync(count, framesBetween: 150, game =>
    {
        game.RestartClient();
        game.CloseTitle();
        return true;
    });

    async Task PlayAsync(int count, int framesBetween, Func<PlayedGame, bool?> happen)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        game.Server!.Random.seed(3);
        game.FrameTime = 1 / 20f;
        var mishaps = new Mishaps(game, count, framesBetween, () => happen(game));
        mishaps.Begin();
        var player = new StoryOnScreen(game);
        player.PlayUntil(() => mishaps.Count >= count && player.IsBetweenBattles);
    }
}
