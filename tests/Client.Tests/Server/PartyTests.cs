using Ostrevan.Game.Tests.Util;
using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Players meet, choose a battle and fight it together, each with a client of their own.</summary>
public sealed class PartyTests(ServerContentFixture fixture) : KingdomVisit(fixture)
{
    [Fact]
    public void FourFightToTheEndAndEachIsRewardedOnce()
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        using var log = new RecordedLog();
        var clients = Gather(4);
        var players = Start(clients);
        var before = clients.Select(client => (client.Member!.Coin, client.Member.GetActiveHero()!.Experience)).ToArray();
        Fight(players, clock, () => AssertInStep(players));
        AssertInStep(players);
        AssertEnded(players);
        Assert.All(clients.Zip(before), pair => Assert.True(pair.First.Member!.Coin > pair.Second.Coin));
        AssertAllAgree();
        Leave();
    }

    /// <summary>The first leads. Nobody else can join.</summary>
    Client[] Gather(int count)
    {
        Client[] clients = [.. Enumerable.Range(0, count).Select(_ => Join(FindExperience))];
        foreach (var client in clients) Do(((ClientRoom)client.PrimaryRoom!).Do_ChangeRoom(RoomType.Party));
        Do(PartyOf(clients[0]).Do_PartyCreate(false, false, false, "", 0));
        foreach (var client in clients.Skip(1))
        {
            Do(PartyOf(clients[0]).Do_PartyInvite(client.Member!.MemberId));
            Do(PartyOf(client).Do_PartyJoin(clients[0].PartyId, false, 0));
        }
        HearAll();
        return clients;
    }

    PartyPlayer[] Start(Client[] clients)
    {
        var leader = PartyOf(clients[0]);
        Do(leader.Do_BattleChange(new PartyBattleOffers(clients[0].Member!).Skirmishes[0], 0, false, false, false));
        HearAll();
        foreach (var client in clients) Do(PartyOf(client).Do_ReadyChange(true));
        HearAll();
        Do(leader.Do_BattleStart());
        HearAll();
        foreach (var client in clients) Do(PartyOf(client).Do_BattleJoin());
        PartyPlayer[] players = [.. clients.Select((client, i) => new PartyPlayer(client, (uint)i + 1))];
        foreach (var player in players) player.Arrive();
        return players;
    }

    /// <param name="happen">What happens now and then.</param>
    void Fight(PartyPlayer[] players, LaterClock clock, Action happen)
    {
        for (var round = 0; players.Any(player => player.IsInBattle && !player.Instance.Complete); round++)
        {
            if (round > 2_000) Assert.Fail(Describe(players) + string.Join('\n', (GameServices.Log as RecordedLog)?.Errors ?? []));
            foreach (var player in players)
            {
                if (player.IsInBattle) player.GoOn();
                var looks = 0;
                Play(() => looks++ > 0);
            }
            clock.Lead += TimeSpan.FromMilliseconds(200);
            if (round % 10 == 9) happen();
        }
    }

    string Describe(PartyPlayer[] players)
    {
        var onServer = Server.Parties.FindFight(players[0].Client.Member!.MemberId)?.Battle.Instance;
        return string.Join('\n', players.Where(player => player.IsInBattle).Select(player => player.Instance).Prepend(onServer).Select(instance =>
            $"{instance?.GetNumEnemiesRemaining()} enemies: " + string.Join(", ", instance?.PuzzleGames.OfType<BattleGame>().Select(game =>
                $"{game.PuzzleGameId} turn {game.TurnCount} active {game.ActiveCharacterId} hero {game.PlayerCharacter.CharacterId} {game.PlayerCharacter.LifePoints.Current} ({game.DeathCount} deaths), enemy {game.EnemyCharacter.CharacterId} "
                + $"{game.EnemyCharacter.LifePoints.Current}, {game.SequencedPuzzleGameActions.Count} open, {game.QueuedEnemyCharacters.Count} queued") ?? [])));
    }

    /// <summary>When all is said and done, all sides have the same battle.</summary>
    void AssertInStep(PartyPlayer[] players)
    {
        for (var i = 0; i < 4; i++)
        {
            foreach (var player in players) player.Instance.PopAllActions();
            HearAll();
        }
        var expected = BattleState.Of(Server.Parties.FindFight(players[0].Client.Member!.MemberId)!.Battle.Instance);
        foreach (var player in players)
            if (BattleState.Of(player.Instance).Except(expected).Any()) Assert.Fail(Describe(players) + string.Join(" ", BattleState.Of(player.Instance).Except(expected)) + string.Join('\n', (GameServices.Log as RecordedLog)?.Errors ?? []));
        foreach (var player in players)
            Assert.Equal([], BattleState.Of(player.Instance).Except(expected).Select(entry => $"{entry.Key}: {entry.Value}, not {expected.GetValueOrDefault(entry.Key)}"));
    }

    static void AssertEnded(PartyPlayer[] players) => Assert.All(players, player => Assert.NotEmpty(player.Instance.GameRewards!));

    static ClientRoom_Party PartyOf(Client client) => (ClientRoom_Party)client.PrimaryRoom!;

    /// <summary>Somebody who has come through the first chapter.</summary>
    static ResourceChange[] FindExperience(Member member)
    {
        var hero = member.GetActiveHero()!;
        return
        [
            ProfessionQuestProgressResource.Create(DataManager<CharacterData>.Get(hero.CharacterId)!.Profession, 700002, 0),
            new ChangeNavigate(hero.ResourceId, hero.StoryQuestProgress!.Update(700002, QuestData.GetProgressFlags(0, 0), null)),
        ];
    }
}
