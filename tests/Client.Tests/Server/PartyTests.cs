using Ostrevan.Game.Tests.Util;
using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Players meet, choose a battle and fight it together, each with a client of their own.</summary>
public sealed class PartyTests(ServerContentFixture fixture) : KingdomVisit(fixture)
{
    const int RoundsBetweenEvents = 3, RoundsBetweenBlows = 9, MostRounds = 2_000;

    readonly LaterClock clock = new(TimeSpan.Zero);
    readonly RecordedLog log = new();
    PartyPlayer[] players = [];

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FourFightInStepToTheEnd(bool isDungeon)
    {
        Begin(Gather(4), isDungeon);
        Fight(AssertInStep);
        AssertRewardedOnce(players);
        AssertAllAgree();
        End();
    }

    /// <summary>One loses the connection, one closes the window and comes back, one leaves for good, and one leads.</summary>
    [Fact]
    public void WhateverHappensToOneTheOthersFightOn()
    {
        var clients = Gather(4);
        Begin(clients, isDungeon: true);
        var (mishap, deserter) = (0, players[3].Client);
        Fight(() =>
        {
            switch (mishap++)
            {
                case 0 or 3: players[1].Client.HaxKillSocket(); break;
                case 1: players[2] = ComeBack(players[2]); break;
                case 2: Do(players[3].Room.Do_ChangeRoom(RoomType.Anchor)); break;
                case 4: players[0].Client.HaxKillSocket(); break;
                case 5: players[0] = ComeBack(players[0]); break;
            }
        });
        if (mishap < 6) Assert.Fail($"The battle was over after {mishap} mishaps: {Describe()}");
        AssertRewardedOnce(players[..3]);
        Assert.Equal(coins[deserter.Member!.MemberId], deserter.Member.Coin);
        AssertAllAgree();
        End();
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
    void Fight(Action happen)
    {
        for (var round = 1; players.Any(player => player.IsFighting); round++)
        {
            if (round > MostRounds) Assert.Fail(Describe());
            for (var i = 0; i < players.Length; i++)
            {
                if (players[i].Client.ForceReset) players[i] = ComeBack(players[i]);
                if (players[i].IsFighting) players[i].GoOn();
                var looks = 0;
                Play(() => looks++ > 0);
            }
            clock.Lead += TimeSpan.FromMilliseconds(200);
            if (round % RoundsBetweenEvents == 0) happen();
            if (round % RoundsBetweenBlows != 0) continue;
            if (players[round / RoundsBetweenBlows % players.Length] is { IsFighting: true } striker) striker.Strike();
        }
    }

    PartyPlayer ComeBack(PartyPlayer player)
    {
        player.Instance.CleanUpGames();
        return new(Return(player.Client));
    }

    /// <summary>When all has been said and heard, all sides have the same battle.</summary>
    void AssertInStep()
    {
        for (var i = 0; i < 3; i++)
        {
            foreach (var player in players) player.Instance.PopAllActions();
            HearAll();
        }
        if (players[0].Instance.Complete) return;
        var expected = BattleState.Of(Server.Parties.FindFight(players[0].Client.Member!.MemberId)!.Battle.Instance);
        foreach (var player in players) Assert.Equal([], BattleState.Of(player.Instance).Except(expected));
    }

    void AssertRewardedOnce(PartyPlayer[] winners)
    {
        Assert.True(log.Errors.Count == 0, string.Join('\n', log.Errors));
        if (winners[0].Instance.GameRewards!.Count == 0) Assert.Fail("lost " + Describe());
        foreach (var player in winners)
        {
            var (account, won) = (player.Client.Member!, player.Instance.GameRewards!.OfType<ChangeIntAdd>().Single());
            Assert.True(won.Value > 0);
            Assert.Equal(coins[account.MemberId] + won.Value, account.Coin);
        }
    }

    string Describe() => string.Join(
        '\n', players.Select(player => string.Join(", ", player.Instance.PuzzleGames.OfType<BattleGame>().Select(
        game => $"{game.PuzzleGameId} {game.PlayerCharacter.LifePoints.Current}:{game.EnemyCharacter.LifePoints.Current}")))
            .Concat(log.Errors));

    void End()
    {
        foreach (var player in players) player.Instance.CleanUpGames();
        Leave();
        log.Dispose();
        clock.Dispose();
    }
}
