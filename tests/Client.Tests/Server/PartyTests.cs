using Ostrevan.Game.Tests.Util;
using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Players meet, choose a battle and fight it together, each with a client of their own.</summary>
public sealed class PartyTests(ServerContentFixture fixture) : KingdomVisit(fixture)
{
    const int RoundsBetweenEvents = 2, RoundsBetweenBlows = 9, MostRounds = 2_000;

    readonly LaterClock clock = new(TimeSpan.Zero);
    readonly RecordedLog log = new();
    PartyPlayer[] players = [];

    /// <summary>How often the server has told a player to begin anew.</summary>
    int restarts;

    public override async ValueTask DisposeAsync()
    {
        foreach (var player in players) player.Instance.CleanUpGames();
        await base.DisposeAsync();
        log.Dispose();
        clock.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FourFightInStepToTheEnd(bool isDungeon)
    {
        var clients = Gather(4);
        // The Fae of everybody is sure to come.
        foreach (var client in clients)
            Server.ChangeOther(client.Member!.MemberId, client.Member.Fae == null
                ? new ChangeObjectAdd("Fae", [new ChangeIntSet("Level", 100)])
                : new ChangeNavigate("Fae", new ChangeIntSet("Level", 100)));
        Begin(clients, isDungeon);
        Assert.All(players[0].Instance.PuzzleGames.Cast<BattleGame>(), game => Assert.Single(
            game.PlayerCharacter.GetStatusEffectsList(debuffs: false, cleanseableOnly: true, visibleOnly: true)));
        Fight(AssertInStep);
        AssertRewardedOnce(players);
        AssertAllAgree();
    }

    [Fact]
    public void WhoIsRefusedElsewhereStillHasTheirOwnParty()
    {
        var own = Gather(1)[0];
        var other = Gather(1)[0];
        var party = own.PartyId;
        var gone = other.PartyId;
        Do(RoomOf(other).Do_PartyLeave());
        Assert.Equal("[ERROR_PARTY_GONE]", Await(RoomOf(own).Do_PartyJoin(gone, true, 0)).GetResult());
        Assert.Equal((party, party), (own.PartyId, Server.Parties.FindOf(own.Member!.MemberId)!.Id));
    }

    /// <summary>One loses the connection, one closes the window and comes back, one leaves for good, and one leads.</summary>
    [Fact]
    public void WhateverHappensToOneTheOthersFightOn()
    {
        var clients = Gather(4);
        Server.ChangeOther(clients[3].Member!.MemberId, new ChangeStringSet("MemberName", "Odo"));
        Begin(clients, isDungeon: true);
        var mishap = 0;
        var deserter = players[3].Client;
        // The others are told that Odo has left, whatever his hero is called.
        var game = (BattleGame)players[0].Instance.GetPuzzleGameByMemberId(deserter.Member!.MemberId)!;
        Assert.Equal(("Odo", deserter.Member.GetActiveHero()!.Name), (game.MemberName, game.PlayerCharacter.Name));
        int[] beaten = [];
        var hasCleared = false;
        Fight(() =>
        {
            AssertInStep();
            switch (mishap++)
            {
                case 0 or 3: players[1].Client.HaxKillSocket(); break;
                case 1: players[2] = ComeBack(players[2]); break;
                case 2:
                    players[3].Strike();
                    AssertInStep();
                    beaten = [.. players[3].Instance.PuzzleCharacters.Where(character => !character.IsPlayer && character.IsDead)
                        .Select(enemy => enemy.CharacterProgress!.Id)];
                    // No task asks for power.
                    hasCleared = Server.Parties.FindFight(deserter.Member!.MemberId)!.FighterOf(deserter.Member.MemberId)!
                        .Host.Notes.Deeds.GemsDestroyed[..(int)GemColor.ManaGemTypeCount].Any(static count => count > 0);
                    Do(players[3].Room.Do_ChangeRoom(RoomType.Anchor));
                    break;
                case 4: players[0].Client.HaxKillSocket(); break;
                case 5: players[0] = ComeBack(players[0]); break;
            }
        }, events: 6);
        Assert.Equal(0, restarts);
        AssertRewardedOnce(players[..3]);
        Assert.Equal(coins[deserter.Member!.MemberId], deserter.Member.Coin);
        // What was done until then counts all the same.
        Assert.Equal(hasCleared, CountCleared(deserter) > 0);
        Assert.NotEmpty(beaten);
        Assert.All(beaten, enemy => Assert.True(deserter.Member.HasDefeatedEnemy(enemy)));
        AssertAllAgree();
    }

    [Fact]
    public void OnlyWhoDoesWhatNobodyMayBeginsAnew()
    {
        Begin(Gather(3), isDungeon: false);
        var events = 0;
        Fight(() =>
        {
            AssertInStep();
            if (events++ > 0) return;
            var cheat = players[1];
            var victim = players[2].Instance.GetPuzzleGameByMemberId(players[2].Client.Member!.MemberId)!;
            cheat.Client.SyncSend(cheat.Room, Requests.Act.Name, Blob.Of(new PuzzleBoardActionEndTurn(666, victim.PuzzleBoard)), false,
                null);
        });
        Assert.Equal(1, restarts);
        AssertRewardedOnce(players);
        AssertAllAgree();
    }

    /// <summary>Whether it is a board of their own or of somebody else.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void OnlyWhoseSideDiffersBeginsAnew(int spoilt)
    {
        Begin(Gather(3), isDungeon: false);
        var events = 0;
        Fight(() =>
        {
            AssertInStep();
            if (events++ > 0) return;
            var game = (BattleGame)players[1].Instance.GetPuzzleGameByMemberId(players[spoilt].Client.Member!.MemberId)!;
            game.PlayerCharacter.Armor.Current++;
            // Whatever happens there next tells of it.
            players[spoilt].Room.Do_ActionExecute(new BattleCheatGiveSpellsMana(game.PlayerCharacter.CharacterId, [], [], game));
        });
        Assert.Equal(1, restarts);
        Assert.Contains("hero.armor=", Assert.Single(log.Errors), StringComparison.Ordinal);
        log.Errors.Clear();
        AssertRewardedOnce(players);
        AssertAllAgree();
    }

    /// <summary>Once while they fight, and once when half of them are paid.</summary>
    [Fact]
    public async Task AKilledServerCostsNobodyTheBattleOrItsRewards()
    {
        Begin(Gather(4), isDungeon: false);
        var events = 0;
        Fight(() => events++, () => events == 4, events: 4);
        AssertInStep();
        clock.Lead += TimeSpan.FromSeconds(2);
        HearAll();
        var enemies = players[0].Instance.GetNumEnemiesRemaining();
        var id = players[0].Client.Member!.MemberId;
        await KillServerAsync();
        Assert.Equal(enemies, players[0].Instance.GetNumEnemiesRemaining());
        Assert.Equal(4, Server.Parties.FindOf(id)!.Members.Count);

        Fight(AssertInStep, () => Server.Parties.FindFight(id)!.Battle.Fighters.Count(fighter => fighter.Rewards != null) == 2);
        await KillServerAsync();
        Assert.True(players.All(player => player.Room is { AlreadyComplete: true, GameResultWasVictory: true }));
        AssertRewardedOnce(players);
        AssertAllAgree();
        var cleared = players.Select(player => CountCleared(player.Client)).ToArray();
        foreach (var player in players) Do(player.Room.Do_ChangeRoom(RoomType.Party));
        HearAll();
        // A victory does not count once more as a defeat.
        Assert.Equal(cleared, players.Select(player => CountCleared(player.Client)));
        Assert.False(RoomOf(players[0].Client).NetRoomInfo.InBattle);
        Assert.Null(Server.Parties.FindFight(id));
    }

    /// <summary>Whom the game plays has time.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task ABattleInWhichNoOtherPlayerWaitsGoesOnAfterDays(bool isServerRestarted)
    {
        Begin(Gather(1), isDungeon: false);
        clock.Lead += TimeSpan.FromSeconds(2);
        HearAll();
        if (isServerRestarted) clock.Lead += TimeSpan.FromDays(3);
        else StayAway(players[0]);
        if (isServerRestarted) await KillServerAsync();
        else players[0] = new(LogIn(players[0].Client.Member!.MemberId));
        Assert.False(players[0].Client.IsBattleGivenUp);
        Assert.NotNull(Server.Parties.FindOf(players[0].Client.Member!.MemberId));
        Fight(AssertInStep);
        AssertRewardedOnce(players);
    }

    [Fact]
    public void WhoeverWasMissedTooLongReadsThatTheBattleWentOnWithoutThem()
    {
        Begin(Gather(2), isDungeon: false);
        var late = players[1];
        players = [players[0]];
        StayAway(late);
        Fight(AssertInStep);
        AssertRewardedOnce(players);
        foreach (var isTold in (bool[])[true, false])
        {
            var client = LogIn(late.Client.Member!.MemberId);
            Assert.Equal(isTold, client.IsBattleGivenUp);
            Assert.IsType<ClientRoom_Social>(client.PrimaryRoom);
            Leave(client);
        }
    }

    /// <summary>For days, while the server runs on.</summary>
    void StayAway(PartyPlayer player)
    {
        player.Instance.CleanUpGames();
        Leave(player.Client);
        clock.Lead += TimeSpan.FromDays(3);
        var looks = 0;
        Play(() => looks++ > 2);
    }

    /// <summary>The leader has given up and wants to begin anew, while the other one is still at it.</summary>
    [Fact]
    public void WhoIsSentAwayFightsOnAndKeepsNobodyWaiting()
    {
        Begin(Gather(2), isDungeon: false);
        var leader = players[0].Client;
        var other = players[1];
        players[0].Instance.CleanUpGames();
        Do(players[0].Room.Do_ChangeRoom(RoomType.Party));
        Assert.True(RoomOf(leader).NetRoomInfo.InBattle);
        Do(RoomOf(leader).Do_KickMember(other.Client.Member!.MemberId));
        Assert.False(RoomOf(leader).NetRoomInfo.InBattle);
        Do(RoomOf(leader).Do_ReadyChange(true));
        Do(RoomOf(leader).Do_BattleStart());

        players = [other];
        Fight(AssertInStep);
        AssertRewardedOnce(players);
        Do(other.Room.Do_ChangeRoom(RoomType.Party));
        HearAll();
        Assert.Equal((0L, true), (RoomOf(other.Client).NetRoomInfo.PartyId, RoomOf(leader).NetRoomInfo.InBattle));
        Do(RoomOf(leader).Do_BattleJoin());
        players = [other, new(leader)];
    }

    /// <summary>The gems that tasks have counted.</summary>
    static int CountCleared(Client client) => client.Member!.ActiveGoals.Values.SelectMany(tasks => tasks)
        .Where(task => task.GetTaskData()?.Type == TaskData.TYPE_DESTROY_GEMS).Sum(task => task.Count);

    async Task KillServerAsync()
    {
        await Connection.RestartServerAsync();
        Server.MakesDevelopers = true;
        for (var i = 0; i < players.Length; i++) players[i] = ComeBack(players[i]);
    }

    // The way into the battle.

    readonly Dictionary<long, int> coins = [];

    /// <summary>The first leads. Nobody else can join.</summary>
    Client[] Gather(int count)
    {
        Server.MakesDevelopers = true;
        Client[] clients = [.. Enumerable.Range(0, count).Select(_ => Join(FindExperience))];
        foreach (var client in clients) Do(((ClientRoom)client.PrimaryRoom!).Do_ChangeRoom(RoomType.Party));
        Do(RoomOf(clients[0]).Do_PartyCreate(false, false, false, "", 0));
        foreach (var client in clients.Skip(1))
        {
            Do(RoomOf(clients[0]).Do_PartyInvite(client.Member!.MemberId));
            Do(RoomOf(client).Do_PartyJoin(clients[0].PartyId, false, 0));
        }
        HearAll();
        return clients;
    }

    void Begin(Client[] clients, bool isDungeon)
    {
        var offers = new PartyBattleOffers(clients[0].Member!);
        Do(RoomOf(clients[0]).Do_BattleChange((isDungeon ? offers.Dungeons : offers.Skirmishes)[0], 0, false, false, false));
        HearAll();
        foreach (var client in clients) Do(RoomOf(client).Do_ReadyChange(true));
        HearAll();
        Do(RoomOf(clients[0]).Do_BattleStart());
        HearAll();
        foreach (var client in clients)
        {
            coins[client.Member!.MemberId] = client.Member.Coin;
            Do(RoomOf(client).Do_BattleJoin());
        }
        players = [.. clients.Select(client => new PartyPlayer(client))];
    }

    new static ClientRoom_Party RoomOf(Client client) => (ClientRoom_Party)client.PrimaryRoom!;

    /// <summary>Somebody who has come through the first chapter.</summary>
    internal static ResourceChange[] FindExperience(Member member)
    {
        var hero = member.GetActiveHero()!;
        return
        [
            ProfessionQuestProgressResource.Create(DataManager<CharacterData>.Get(hero.CharacterId)!.Profession, 700002, 0),
            new ChangeNavigate(hero.ResourceId, hero.StoryQuestProgress!.Update(700002, QuestData.GetProgressFlags(0, 0), null)),
        ];
    }

    // The battle.

    /// <param name="happen">What happens now and then.</param>
    /// <param name="isEnough">When the test goes on before the end.</param>
    /// <param name="events">How often it happens at least: until then the last enemy stands.</param>
    void Fight(Action happen, Func<bool>? isEnough = null, int events = 0)
    {
        for (var round = 1; players.Any(player => player.IsFighting); round++)
        {
            var mayEnd = round > events * RoundsBetweenEvents;
            if (round > MostRounds) Assert.Fail(Describe());
            for (var i = 0; i < players.Length; i++)
            {
                if (players[i].Client.ForceReset)
                {
                    restarts++;
                    players[i] = ComeBack(players[i]);
                }
                if (players[i].IsFighting) players[i].GoOn(mayEnd);
                var looks = 0;
                Play(() => looks++ > 0 || isEnough?.Invoke() == true);
                if (isEnough?.Invoke() == true) return;
            }
            clock.Lead += TimeSpan.FromMilliseconds(200);
            if (round % RoundsBetweenEvents == 0) happen();
            if (!mayEnd || round % RoundsBetweenBlows != 0) continue;
            if (players[round / RoundsBetweenBlows % players.Length] is { IsFighting: true } striker) striker.Strike();
        }
    }

    PartyPlayer ComeBack(PartyPlayer player)
    {
        player.Instance.CleanUpGames();
        return new(Return(player.Client));
    }

    /// <summary>When all has been said and heard, all sides have the same boards.</summary>
    void AssertInStep()
    {
        // One thing leads to another: an enemy falls, the next one is offered, and is taken.
        for (var (before, made) = (-1, 0); before != made || Fighters.Any(player => player.Instance.PeekAction() != null);)
        {
            foreach (var player in Fighters) player.Instance.PopAllActions();
            HearAll();
            (before, made) = (made, Fighters.Sum(player => player.Instance.CurrentActionIndex));
        }
        if (players[0].Instance.Complete) return;
        var expected = BattleState.Of(Server.Parties.FindFight(players[0].Client.Member!.MemberId)!.Battle.Instance);
        foreach (var player in Fighters) Assert.Equal([], BattleState.Of(player.Instance).Except(expected));
    }

    /// <summary>Whoever was told to begin anew has an old battle until then.</summary>
    IEnumerable<PartyPlayer> Fighters => players.Where(player => player.IsFighting && !player.Client.ForceReset);

    void AssertRewardedOnce(PartyPlayer[] winners)
    {
        Assert.True(log.Errors.Count == 0, string.Join('\n', log.Errors));
        if (winners[0].Instance.GameRewards!.Count == 0) Assert.Fail("lost " + Describe());
        foreach (var player in winners)
        {
            var account = player.Client.Member!;
            var won = player.Instance.GameRewards!.OfType<ChangeIntAdd>().Single(static change => change.ResourceType == "Coin");
            Assert.True(won.Value > 0);
            Assert.Equal(coins[account.MemberId] + won.Value, account.Coin);
            Assert.True(account.GetTaskByTaskId("Achievement_20")!.Completed);
        }
        // Its stars grow on all boards, whoever has felled an enemy.
        Assert.Single(winners.Select(static player => player.Instance.GameRewards!.OfType<ChangeObjectAdd>()
            .Single(static reward => reward.IsChest()).GetChestTier()).Distinct());
    }

    string Describe() => string.Join(
        '\n', players.Select(player => string.Join(", ", player.Instance.PuzzleGames.OfType<BattleGame>().Select(
        game => $"{game.PuzzleGameId} {game.PlayerCharacter.LifePoints.Current}:{game.EnemyCharacter.LifePoints.Current}")))
            .Concat(log.Errors));
}
