using Ostrevan.Game.Tests.Util;
using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Whatever players do, and whatever happens to them: both sides of a battle stay in step, and it ends.</summary>
public sealed class BattleStepTests(ServerContentFixture fixture) : IDisposable
{
    const int MostMoves = 600, Professions = 9;

    /// <summary>The kinds of steps that were made.</summary>
    readonly HashSet<string> seen = [];

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("battles");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public Task BattlesStayInStep() => PlayAsync(DataManager<BattleData>.Inst!.AllData!.Where((_, i) => i % 5 == 0), seed: 1);

    [Fact(Explicit = true)]
    public async Task HundredsOfBattlesStayInStep()
    {
        for (var seed = 2; seed < 7; seed++) await PlayAsync(DataManager<BattleData>.Inst!.AllData!, seed);
        Assert.Superset(new HashSet<string> { "altar", "revive", "rest", "undo", nameof(BattleActionCastSpell) }, seen);
    }

    [Fact]
    public async Task ABattleOutlivesTheWindowAndTheServer()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        await using var visit = await BattleVisit.StartAsync(fixture, folder.FullName);
        visit.Begin(400037, GearScoreDataManager.GetDataByLevel(1), new BattlePlan { Mode = BattleMode.Story });
        visit.Do(new AutoPlayer(visit.Game, 1).NextMove()!);
        visit.Do(new PuzzleBoardActionEndTurn(visit.Game.PlayerCharacter.CharacterId, visit.Game.PuzzleBoard));
        var state = BattleState.Of(visit.Instance);

        visit.Restart();
        Assert.Equal(state, BattleState.Of(visit.Instance));
        clock.Lead = TimeSpan.FromDays(100);
        await visit.RestartServerAsync();
        Assert.Equal(state, BattleState.Of(visit.Instance));
        Assert.IsType<ClientRoom_InstanceStoryDungeon>(visit.Room);

        // Whoever can only come and never play is not locked in.
        for (var i = 0; i < 5 && visit.Client.PrimaryRoom is ClientRoom_Instance; i++) visit.Restart();
        Assert.IsType<ClientRoom_Anchor>(visit.Client.PrimaryRoom);
    }

    /// <summary>She is sure to come, and both sides know with what; also after the window was closed.</summary>
    [Fact]
    public async Task TheFaeHelpsFromTheBeginning()
    {
        await using var visit = await BattleVisit.StartAsync(
            fixture, folder.FullName, new ChangeObjectAdd("Fae", [new ChangeIntSet("Level", 100)]));
        visit.Begin(400037, GearScoreDataManager.GetDataByLevel(1), new BattlePlan { Mode = BattleMode.Story });
        for (var i = 0; i < 2; i++, visit.Restart())
        {
            var help = Assert.Single(
                visit.Game.PlayerCharacter.GetStatusEffectsList(debuffs: false, cleanseableOnly: true, visibleOnly: true));
            Assert.Contains(help, GameVariables.Inst.FollowerBonusStatusEffects["Fae"].Select(effect => effect.Data.StatusEffectId));
            visit.AssertInStep("the beginning");
        }
    }

    /// <summary>One of the two is damaged, so that the version before holds.</summary>
    [Theory]
    [InlineData("account", typeof(ClientRoom_Instance))]
    [InlineData("battle", typeof(ClientRoom_Anchor))]
    public async Task AVictoryIsRewardedOnceWhateverTheDiskHasLost(string kind, Type room)
    {
        await using var visit = await BattleVisit.StartAsync(fixture, folder.FullName);
        visit.Begin(400002, GearScoreDataManager.GetDataByLevel(1), new BattlePlan { Mode = BattleMode.Story });
        var before = new StoredRecords(visit.Database, kind, visit.Member.MemberId).Packed;
        visit.Win();
        var experience = visit.Member.GetActiveHero()!.Experience;
        Assert.True(experience > 0);

        new StoredRecords(visit.Database, kind, visit.Member.MemberId).Packed = before;
        await visit.RestartServerAsync();
        Assert.IsType(room, visit.Client.PrimaryRoom, exactMatch: false);
        for (var i = 0; i < 2; i++, visit.Restart()) Assert.Equal(experience, visit.Member.GetActiveHero()!.Experience);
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

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task OnlyDevelopersCheat(bool isDeveloper)
    {
        await using var visit = await BattleVisit.StartAsync(
            fixture, folder.FullName, isDeveloper ? [new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.IsDeveloper)] : []);
        visit.Begin(400002, GearScoreDataManager.GetDataByLevel(1), new BattlePlan { Mode = BattleMode.Story });
        var enemy = visit.Game.EnemyCharacter.CharacterId;
        var onServer = visit.OnServer!.Game;
        visit.Room.Do_ActionExecute(new BattleCheatKill(enemy, visit.Game.PlayerCharacter.CharacterId, visit.Game));
        visit.Step(() => visit.Client.ForceReset || onServer.EnemyKillCount > 0);
        Assert.Equal(isDeveloper, !visit.Client.ForceReset);
        Assert.Equal(isDeveloper, onServer.EnemyKillCount > 0);
    }

    [Fact]
    public async Task TheBattleGoesOnWhileARequestMayStillMoveThePlayer()
    {
        await using var visit = await BattleVisit.StartAsync(fixture, folder.FullName);
        visit.Begin(400037, GearScoreDataManager.GetDataByLevel(1), new BattlePlan { Mode = BattleMode.Story });
        var battle = visit.OnServer!;
        var first = visit.Game.EnemyCharacter;
        battle.Host.Do(new BattleActionSetCharacterLife(first.CharacterId, 0, battle.Game));
        battle.Host.Advance(battle.Game);
        visit.Await(visit.Room.Do_GetServerTime());
        visit.Settle();
        Assert.NotEqual(first.CharacterId, visit.Game.EnemyCharacter.CharacterId);

        visit.Room.Do_ActionExecute(new AutoPlayer(visit.Game, 1).NextMove()!);
        var time = visit.Room.Do_GetServerTime();
        visit.Instance.PopAllActions();
        visit.Await(time);
        visit.Settle();
        visit.AssertInStep("a move");

        time = visit.Room.Do_GetServerTime();
        visit.Room.Do_ActionExecute(new AutoPlayer(visit.Game, 1).NextMove()!);
        visit.Await(time);
        visit.Settle();
        visit.AssertInStep("a move that waited");
    }

    [Fact]
    public async Task AltarsOfferCoinsAlsoToAFullPurse()
    {
        await using var visit = await BattleVisit.StartAsync(fixture, folder.FullName, new ChangeIntAdd("Coin", 1_000_000));
        visit.Begin(400037, GearScoreDataManager.GetDataByLevel(1), new BattlePlan());
        var host = visit.OnServer!.Host;
        var game = visit.OnServer.Game;
        host.Do(new BattleActionSetCharacterLife(game.EnemyCharacter.CharacterId, 0, game));
        game.RegisterEnemyDeath();
        var offered = new HashSet<DungeonAltarType>();
        for (var i = 0; i < 60; i++)
        {
            // Gems fall between two altars.
            game.GameRNGoddess.rand();
            host.Advance(game);
            offered.UnionWith(game.AvaliableAltars!);
            game.ClearAvailableAltars();
            host.Notes.OffersMade = 0;
        }
        Assert.Contains(DungeonAltarType.Wealth, offered);
    }

    [Fact]
    public async Task EveryWayIntoABattleLeadsOnWithAVictory()
    {
        const int firstChapter = 700001, dungeon = 400037, hunt = 1;
        await using var visit = await BattleVisit.StartAsync(
            fixture, folder.FullName, ProfessionQuestProgressResource.Create((ProfessionType)5, firstChapter + 1, 0),
            new ChangeNavigate("%ActiveHero%", HuntProgressResource.Create(hunt, 1, 0)));

        visit.Start("Quests_DungeonInstanceStart", firstChapter, dungeon, 0);
        Assert.IsType<ClientRoom_InstanceDungeon>(visit.Room);
        visit.Win();
        Assert.NotNull(visit.Member.GetDungeonByChapterId(firstChapter));
        visit.Leave();

        visit.Start("Quests_StartSkirmish", firstChapter, 0);
        Assert.IsType<ClientRoom_InstanceSkirmish>(visit.Room);
        visit.Win();
        visit.Leave();

        visit.Start("Quest_HuntInstanceStart", hunt, visit.Member.GetActiveHero()!.ActiveHuntProgress!.GetBattleId());
        var experience = visit.Member.GetActiveHero()!.Experience;
        visit.Win();
        // The hunt was begun on level 1, and is worth as much.
        Assert.Equal(experience + 21, visit.Member.GetActiveHero()!.Experience);
        Assert.Equal(1, visit.Member.GetActiveHero()!.ActiveHuntProgress!.PartIndex);
        visit.Leave();
    }

    [Fact]
    public async Task ANormalHuntMeetsEnemiesAsStrongAsANormalSkirmish()
    {
        const int Hunt = 1, Normal = 1, HeroLevel = 48;
        await using var visit = await BattleVisit.StartAsync(
            fixture, folder.FullName, ProfessionQuestProgressResource.Create((ProfessionType)5, 700002, 0),
            new ChangeNavigate("%ActiveHero%", HuntProgressResource.Create(Hunt, HeroLevel, Normal)));
        var hunted = visit.Member.GetActiveHero()!.ActiveHuntProgress!.GetBattleData()!;

        visit.Start("Quest_HuntInstanceStart", Hunt, hunted.Id);

        var level = hunted.GetGearScoreDataForBattle(Normal, HeroLevel);
        var enemy = visit.Game.EnemyCharacter.CharacterProgress!;
        var expected = BattleEnemy.Create(hunted.Match(level, hunted.BattleType), level, enemy.Id, enemy.Level);
        Assert.Equal(expected.ProgressionStats!.Vitality, enemy.ProgressionStats!.Vitality);
    }

    [Fact]
    public async Task AChallengeThatIsWonCountsForTheQuestPass()
    {
        await using var visit = await BattleVisit.StartAsync(
            fixture, folder.FullName, ProfessionQuestProgressResource.Create((ProfessionType)5, 700002, 0),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.BattlesUnlocked),
            new ChangeBitArrayFlagAdd("AccountFlags", (int)AccountFlag.QuestPassUnlocked));
        var type = visit.Member.DailyBattles.First(challenge => challenge.SlotIndex == 0 && challenge.IsValid()).BattleType;
        visit.Start("Quests_ChallengeInstanceStart", 0, type);
        visit.Win();
        // Other tracks ask for it on some days only.
        var tasks = visit.Member.ActiveGoals[Member.TASK_CONTEXT_QUEST_PASS_EPIC];
        Assert.Equal(1, tasks.Find(task => task.GetTaskData()!.Type == TaskData.TYPE_COMPLETE_CHALLENGES)!.Count);
    }

    /// <summary>The same battle is fought again in skirmishes, which have chests of their own.</summary>
    [Theory]
    [InlineData(BattleMode.Story, true)]
    [InlineData(BattleMode.None, false)]
    public async Task AGreatVictoryOpensItsChestInTheStoryOnly(BattleMode mode, bool isOpened)
    {
        await using var visit = await BattleVisit.StartAsync(fixture, folder.FullName);
        visit.Begin(400011, GearScoreDataManager.GetDataByLevel(1), new BattlePlan { Mode = mode });
        visit.Win();
        Assert.Equal(isOpened, visit.Instance.ChestRewards != null);
        Assert.Equal(isOpened ? 1 : 0, visit.Member.GetTaskByTaskId("Goals_Progress_Chests_1")!.Count);
    }

    /// <summary>What may go wrong on the player's side, by the action and the value that tell of it.</summary>
    static readonly Dictionary<(string Action, string Value), Action<BattleGame>> faults = new()
    {
        [("PuzzleBoardActionSwapGems", "hero.moves")] = game => game.PuzzleBoard.MoveCounters[game.PlayerCharacter.CharacterId]++,
        [("PuzzleBoardActionDestroyMatches", "row5")] = game =>
        {
            // Some have just been destroyed.
            var row = Enumerable.Range(0, game.PuzzleBoard.BoardWidth).Select(x => game.PuzzleBoard.GetGem(x, 5));
            var gem = row.First(gem => gem != null)!;
            gem.SetBigGemLevel(gem.GemLevel + 1);
        },
        [("PuzzleBoardActionDropGems", "rng")] = game => game.GameRNGoddess.seed(5),
        [("BattleActionDoMatchEffect", "hero.mana")] = game => game.PlayerCharacter.SpellManaPools[0].Current++,
        [("PuzzleBoardActionTurnResolved", "foe.armor")] = game => game.EnemyCharacter.Armor.Current++,
        [("PuzzleBoardActionStartTurn", "hero.effects")] = game => game.PlayerCharacter.CurrentStatusEffects["Stun"] = [new()],
        [("PuzzleBoardActionStartTurn", "foe.spells")] = game => game.EnemyCharacter.SpellsCast++,
        [("PuzzleBoardActionDoTurn", "hero.power")] = game => game.PlayerCharacter.AddToStatusEffectBuffModifier(0.5f),
        [("PuzzleBoardActionDoTurn", "enemies.life")] = game => game.BattleInstance.PuzzleCharacters[^1].LifePoints.Current--,
        [("BattleActionDealDamage", "hero.life")] = game => game.PlayerCharacter.LifePoints.Current--,
    };

    public static TheoryData<string, string> Faults => [.. faults.Keys];

    [Theory, MemberData(nameof(Faults))]
    public async Task ADifferenceIsNamedWhereItBeginsAndMended(string action, string value)
    {
        await using var visit = await BattleVisit.StartAsync(fixture, folder.FullName);
        visit.Begin(
            400024, GearScoreDataManager.GetDataByLevel(14), new BattlePlan { Mode = BattleMode.Story }, SampleHeroes.Create(1, 14));
        var tell = visit.Instance.OnClientActionExecute!;
        var isSpoilt = false;
        visit.Instance.OnClientActionExecute = made =>
        {
            if (!isSpoilt && made.GetType().Name == action)
            {
                isSpoilt = true;
                faults[(action, value)](visit.Game);
            }
            tell(made);
        };
        using (var log = new RecordedLog())
        {
            for (var moves = 0; !isSpoilt && moves < 20; moves++) visit.Do(new AutoPlayer(visit.Game, 1).NextMove()!);
            visit.Step(() => visit.Client.ForceReset);
#if LOGGING
            var difference = $"{action}: game357.{value}=";
#else
            var difference = $"{action}. ";
#endif
            Assert.StartsWith($"The sides of a battle differ after {difference}", Assert.Single(log.Errors));
        }

        visit.Restart();
        visit.AssertInStep("coming back");
        for (var moves = 0; moves < 5; moves++) visit.Do(new AutoPlayer(visit.Game, 1).NextMove()!);
        visit.AssertInStep("going on");
    }

    [Fact]
    public async Task AMinigameGivesMovesAndEnds()
    {
        await using var visit = await BattleVisit.StartAsync(fixture, folder.FullName);
        var rng = new RNGoddess(GameVariables.Inst.BoardRNGAlgorithm, true);
        rng.seed(3);
        foreach (var minigame in DataManager<MinigameData>.Inst!.AllData!)
        {
            var room = visit.BeginMinigame(minigame, out var onServer);
            room.MinigameInstance.PopAllActions();
            var game = room.MinigameInstance.GetPuzzleGameByMemberId(visit.Member.MemberId)!;
            for (var moves = 0; !room.MinigameInstance.Complete; moves++)
            {
                Assert.InRange(moves, 0, 20);
                var match = game.PuzzleBoard.ShouldTurnEnd(game.ActiveCharacterId, ignoreHasPotentialMatch: false)
                    ? null : MatchAIAction.Choose(game, game.ActiveCharacterId, rng, null)?.BoardMatch;
                Assert.True(match != null || moves > 0, "There is no first move.");
                room.Do_ActionExecute(match == null
                    ? new PuzzleBoardActionEndTurn(game.ActiveCharacterId, game.PuzzleBoard)
                    : new PuzzleBoardActionSwapGems(
                        game.ActiveCharacterId, game.PuzzleBoard, match.ToMatchGemLocation, match.OriginBoardLocation));
                room.MinigameInstance.PopAllActions();
                visit.Await(room.Do_Ping()!);
                room.MinigameInstance.PopAllActions();
                Assert.Equal(onServer.Instance.InstanceRNG.GetNextSeed(), room.MinigameInstance.InstanceRNG.GetNextSeed());
                Assert.Equal(onServer.Instance.PuzzleGames[0]!.GameRNGoddess.GetNextSeed(), game.GameRNGoddess.GetNextSeed());
            }
            Assert.NotNull(room.MinigameInstance.GameRewards);
            room.MinigameInstance.CleanUpGames();
        }
    }

    async Task PlayAsync(IEnumerable<BattleData> battles, int seed)
    {
        await using var visit = await BattleVisit.StartAsync(
            fixture, folder.FullName, new ChangeIntAdd("Gem", 100_000), new ChangeIntAdd("PotionHealth", 3));
        using var log = new RecordedLog();
        var random = new Random(seed);
        var profession = 0;
        foreach (var battle in battles)
        {
            if (battle.BattleType == BattleData.Type.Tutorial) continue;
            var level = random.Next(1, 30);
            visit.Begin(
                battle.Id, GearScoreDataManager.GetDataByLevel(level), new BattlePlan { Mode = BattleMode.Story },
                SampleHeroes.Create(profession++ % Professions, level));
            Play(visit, random, battle);
            visit.Leave();
            Assert.Null(visit.OnServer);
            Assert.Empty(log.Errors);
        }
        Assert.True(profession >= Professions);
    }

    void Play(BattleVisit visit, Random random, BattleData battle)
    {
        var isRetreating = random.Next(10) == 0;
        for (var moves = 0; !visit.Instance.Complete; moves++)
        {
            Assert.True(moves < MostMoves, $"Battle {battle.Id} does not end: {visit.Game.GetGameDebugInfo()}");
            if (isRetreating && moves > 10) return;
            if (random.Next(25) == 0) visit.Client.HaxKillSocket();
            if (random.Next(60) == 0) visit.Restart();
            var move = Move(visit, random);
            seen.Add(move);
            visit.AssertInStep($"battle {battle.Id}, move {moves}, {move}");
        }
        Assert.NotNull(visit.Instance.GameRewards);
    }

    /// <summary>Makes one step of the player's, of whatever kind is due.</summary>
    static string Move(BattleVisit visit, Random random)
    {
        var game = visit.Game;
        var room = visit.Room;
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
            LiveEventData.ConsumableType[] potions = visit.Member.GetNumConsumables(LiveEventData.ConsumableType.PotionHealth) > 0
                ? [LiveEventData.ConsumableType.PotionHealth] : [];
            Assert.False(visit.Await(liveEvent.Do_UsePotions(potions)).GetError());
            visit.Settle();
            return "rest";
        }
        var move = new AutoPlayer(game, (uint)random.Next(1, int.MaxValue)).NextMove()
            ?? throw new InvalidOperationException($"Nobody can move: {game.GetGameDebugInfo()}");
        visit.Do(move);
        if (move is not PuzzleBoardActionSwapGems || random.Next(4) > 0) return move.GetType().Name;
        visit.Do(new PuzzleBoardActionSwapGemsUndo(game.PuzzleBoard));
        return "undo";
    }
}
