using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Whatever players do, and whatever happens to them: both sides of a battle stay in step, and it ends.</summary>
public sealed class BattleStepTests(ServerContentFixture fixture) : IDisposable
{
    const int MostMoves = 600;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("battles");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public Task BattlesStayInStep() => PlayAsync(DataManager<BattleData>.Inst!.AllData!.Where((_, i) => i % 5 == 0), seed: 1);

    [Fact(Explicit = true)]
    public async Task HundredsOfBattlesStayInStep()
    {
        for (var seed = 2; seed < 7; seed++) await PlayAsync(DataManager<BattleData>.Inst!.AllData!, seed);
    }

    [Fact]
    public async Task ABattleOutlivesTheWindowAndTheServer()
    {
        var visit = await BattleVisit.StartAsync(fixture, folder.FullName);
        visit.Begin(400037, GearScoreDataManager.GetDataByLevel(1), new BattlePlan { Mode = BattleMode.Story });
        visit.Do(new AutoPlayer(visit.Game, 1).NextMove()!);
        visit.Do(new PuzzleBoardActionEndTurn(visit.Game.PlayerCharacter.CharacterId, visit.Game.PuzzleBoard));
        var state = BattleState.Of(visit.Instance);

        visit.Restart();
        Assert.Equal(state, BattleState.Of(visit.Instance));
        visit = await visit.ComeBackAsync(fixture, folder.FullName);
        Assert.Equal(state, BattleState.Of(visit.Instance));
        Assert.IsType<ClientRoom_InstanceStoryDungeon>(visit.Room);

        // Whoever can only come and never play is not locked in.
        for (var i = 0; i < 5 && visit.Client.PrimaryRoom is ClientRoom_Instance; i++) visit.Restart();
        Assert.IsType<ClientRoom_Anchor>(visit.Client.PrimaryRoom);
        await visit.DisposeAsync();
    }

    [Fact]
    public async Task AfterAMoveThatIsNoneThePlayerGoesOnWithTheServersBattle()
    {
        await using var visit = await BattleVisit.StartAsync(fixture, folder.FullName);
        visit.Begin(400002, GearScoreDataManager.GetDataByLevel(1), new BattlePlan { Mode = BattleMode.Story });
        var state = BattleState.Of(visit.OnServer!.Host.Instance);
        visit.Room.Do_ActionExecute(new PuzzleInstanceAction_GameResult(true, visit.Instance));
        visit.Step(() => visit.Client.ForceReset);
        Assert.StartsWith("ws://", visit.Client.ForceResetUrl);

        visit.Restart();
        Assert.Equal(state, BattleState.Of(visit.Instance));
    }

    async Task PlayAsync(IEnumerable<BattleData> battles, int seed)
    {
        await using var visit = await BattleVisit.StartAsync(
            fixture, folder.FullName, new ChangeIntAdd("Gem", 100_000), new ChangeIntAdd("PotionHealth", 3));
        var random = new Random(seed);
        foreach (var battle in battles)
        {
            if (battle.BattleType == BattleData.Type.Tutorial) continue;
            visit.Begin(battle.Id, GearScoreDataManager.GetDataByLevel(random.Next(1, 8)), new BattlePlan { Mode = BattleMode.Story });
            Play(visit, random, battle);
            visit.Leave();
            Assert.Null(visit.OnServer);
        }
    }

    static void Play(BattleVisit visit, Random random, BattleData battle)
    {
        var isRetreating = random.Next(10) == 0;
        for (var moves = 0; !visit.Instance.Complete; moves++)
        {
            Assert.True(moves < MostMoves, $"Battle {battle.Id} does not end: {visit.Game.GetGameDebugInfo()}");
            if (isRetreating && moves > 10) return;
            if (random.Next(25) == 0) visit.Client.HaxKillSocket();
            if (random.Next(60) == 0) visit.Restart();
            var move = Move(visit, random);
            visit.AssertInStep($"battle {battle.Id}, move {moves}, {move}");
        }
        Assert.NotNull(visit.Instance.GameRewards);
    }

    /// <summary>Makes one step of the player's, of whatever kind is due.</summary>
    static string Move(BattleVisit visit, Random random)
    {
        var (game, room) = (visit.Game, visit.Room);
        var hero = game.PlayerCharacter;
        if (game.AvaliableAltars is { } altars)
        {
            visit.Await(((IClientInstanceDungeon)room).Do_SelectDungeonAltarPower(altars[random.Next(altars.Length)]));
            visit.Settle();
            return "altar";
        }
        if (hero.IsDead)
        {
            if (room.Do_ConfirmPlayerReviveChoice(random.Next(3) == 0 ? 1 : 0) is { } revive) Assert.False(visit.Await(revive).GetError());
            visit.Settle();
            return "revive";
        }
        if (game.EnemyCharacter.IsDead && room is ClientRoom_InstanceLiveEvent liveEvent)
        {
            LiveEventData.ConsumableType[] potions = visit.Member.GetNumConsumables(LiveEventData.ConsumableType.PotionHealth) > 0 ? [LiveEventData.ConsumableType.PotionHealth] : [];
            Assert.False(visit.Await(liveEvent.Do_UsePotions(potions)).GetError());
            visit.Settle();
            return "rest";
        }
        var move = new AutoPlayer(game, (uint)random.Next(1, int.MaxValue)).NextMove()
            ?? throw new InvalidOperationException($"Nobody can move: {game.GetGameDebugInfo()}");
        visit.Do(move);
        if (move is PuzzleBoardActionSwapGems && random.Next(4) == 0) visit.Do(new PuzzleBoardActionSwapGemsUndo(game.PuzzleBoard));
        return move.GetType().Name;
    }
}
