using Tabletop;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Players leave a battle while gems fall, blows land and the next enemy steps up.</summary>
public sealed class RetreatTests(ServerContentFixture fixture)
{
    const int Dungeon = 400037, LongestTurn = 900;

    [Fact]
    public Task OneMayLeaveAtAnyMoment() => LeaveAsync(times: 6);

    [Fact(Explicit = true)]
    public Task OneMayLeaveAtTwoHundredMoments() => LeaveAsync(times: 200);

    async Task LeaveAsync(int times)
    {
        await using var game = await PlayedGame.StartAsync(fixture);
        game.EnterHub();
        var hero = game.Client.Member!.GetActiveHero()!;
        var chapter = DataManager<ChapterQuestData>.Inst!.AllData!.First(chapter => chapter.GetPartIndexForStepId(Dungeon) >= 0);
        var part = chapter.GetPartIndexForStepId(Dungeon);
        var talkBefore = Array.IndexOf(chapter.GetPart(part)!.Steps!, Dungeon) - 1;
        game.ReturnWith(new ChangeNavigate(
            hero.ResourceId, hero.StoryQuestProgress!.Update(chapter.Id, QuestData.GetProgressFlags(part, talkBefore), null)));
        var random = new Random(times);
        for (var seed = 1; seed <= times; seed++)
        {
            var battle = new BattleOnScreen(game, (uint)seed);
            game.WaitForHub();
            BattleStart.Begin(
                game.Shell.CurrentRoomController!, () => ((ClientRoom_Anchor)game.Client.PrimaryRoom!).Do_RealtimeInstanceStart(Dungeon),
                _ => { }, BattleLoadingMenu.InitData.CreateInitData(Dungeon, -1, -1, BattleData.Type.Dungeon, ""));
            battle.Arrive();
            for (var steps = random.Next(6); steps > 0; steps--) battle.MakeStep();
            if (battle.IsOnTurn && random.Next(4) > 0) battle.Controller.UI.EndTurnButton.Clicked!();
            var frames = random.Next(LongestTurn);
            battle.Step(() => frames-- <= 0 || battle.Controller.IsGameOver);
            Retreat(game, battle, random);
            Assert.True(game.Errors.Count == 0, $"{seed}: {string.Join('\n', game.Errors)}");
        }
    }

    static void Retreat(PlayedGame game, BattleOnScreen battle, Random random)
    {
        if (battle.Controller.IsGameOver || MenuSystem.Get(MenuSystem.LayerType.Primary)!.CurrentMenu != battle.Controller) return;
        if (random.Next(2) == 0) battle.Controller.SendBackButtonEvent();
        else
        {
            battle.Controller.OnControllerEvent(VyrnMenu.ControllerEvent_Start, null);
            game.WaitForMenu<BattleGameCharacterSummaryMenu>(MenuSystem.LayerType.Primary).ButtonRetreat();
        }
        game.Step(() => battle.Controller.IsGameOver
            || MenuSystem.Get(MenuSystem.LayerType.Overlay)?.CurrentMenu is MessageDialog { InputBlocked: false }, "question");
        if (battle.Controller.IsGameOver) return;
        ((MessageDialog)MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu!).OnButtonConfirm();
        game.Step(
            () => game.Shell.CurrentRoomController is AnchorRoomController && game.Shell is { BlockInputCount: 0, SyncCount: 0 }, "hub");
    }
}
