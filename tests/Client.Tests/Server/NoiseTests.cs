using Ostrevan.Game.Tests.Util;
using Ostrevan.Server.Battles;

namespace Ostrevan.Client.Tests.Server;

public sealed class NoiseTests(ServerContentFixture fixture) : HubVisit(fixture)
{
    const int Frames = 10_000, FramesAtOnce = 40;

    /// <summary>Nobody has earned any of these: only a server that is taken in would change an account.</summary>
    static (string Name, Blob Payload)[] Requests(QuestProgressResource quest) =>
    [
        ("Anchor_ConversationCompleted", Blob.Of(quest, new ChangeNavigate("%ActiveHero%", new ChangeIntAdd("Gem", 9)), 800001, true, 1)),
        ("Anchor_AcceptQuestReward", Blob.Of(quest.ResourceId, 700001)),
        ("Anchor_RealtimeInstanceStart", Blob.Of(400007, quest)),
        ("Anchor_HolidayEventCollect", Blob.Of(1L, 0)),
        ("Anchor_HolidayEventCollectDailyReward", Blob.Of(1L, 0)),
        ("Anchor_StartAdventure", Blob.Of(1, 0)),
        ("Generic_EquipSpell", Blob.Of(99L, 1, -1L)),
        ("Generic_EquipItem", Blob.Of(99L, 1, -1L)),
        ("Generic_ChangeRoom", Blob.Of((int)RoomType.Anchor, "")),
        ("Generic_JoinSecondaryRoom", Blob.Of((int)RoomType.Friend, "")),
        ("Generic_GetServerTime", new Blob()),
        ("Generic_NoSuchThing", Blob.Of("x", 1, 2L)),
    ];

    [Fact]
    public void TenThousandBadFramesHarmNobody()
    {
        var hub = Enter();
        using var log = new RecordedLog();
        using var intruder = new Intruder(Connection.Server);
        var noise = new Noise(11);
        var accounts = ReadAccounts();
        var memory = GC.GetTotalMemory(forceFullCollection: true);
        for (var sent = 0; sent < Frames; sent += FramesAtOnce)
        {
            var requests = Requests(intruder.Member.GetActiveHero()!.StoryQuestProgress!);
            var readable = Enumerable.Range(1, FramesAtOnce - 1).Select(_ => Ask(noise.Pick(requests))).ToArray();
            intruder.Send(readable, noise.Damage(Ask(requests[0])));
            if (sent % 1000 == 0) intruder.Shout(noise.Damage(readable[0]));

            Blob Ask((string Name, Blob Payload) request) => intruder.Request(request.Name, noise.Damage(request.Payload));
        }

        Assert.Empty(log.Errors);
        Assert.Equal(accounts, ReadAccounts());
        Assert.Equal(2, Connection.Server.Sessions.Count);
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - memory, long.MinValue, 20_000_000);
        Assert.False(Connection.Await(hub.Do_GetServerTime()).GetError());
    }

    [Fact]
    public void NoMoveStopsTheServer()
    {
        var hub = Enter();
        var noise = new Noise(5);
        var accounts = ReadAccounts();
        using var model = new PlayedBattle(new BattleSetup(400000, 1, 1, 5), Connection.Server.Content);
        for (var battle = 0; battle < 20; battle++)
        {
            using var intruder = new Intruder(Connection.Server);
            var quest = intruder.Member.GetActiveHero()!.StoryQuestProgress!;
            intruder.Ask("Anchor_ConversationCompleted", Blob.Of(quest, new ChangeNavigate("%ActiveHero%", []), 800003, true, 1));
            intruder.Ask("Anchor_RealtimeInstanceStart", Blob.Of(400000, quest));
            Assert.Equal(RoomType.Instance, intruder.Room);
            var moves = Enumerable.Range(1, FramesAtOnce).Select(_ => Blob.Of(noise.Pick(Moves(model))))
                .Select(move => intruder.Request("Instance_ActionExecute", noise.Next(3) == 0 ? noise.Damage(move) : move)).ToArray();
            intruder.Send(moves, noise.Damage(moves[0]));
        }
        Assert.Equal(accounts, ReadAccounts().Intersect(accounts));
        Assert.False(Connection.Await(hub.Do_GetServerTime()).GetError());
    }

    static PuzzleInstanceAction[] Moves(PlayedBattle battle)
    {
        var game = battle.Game;
        var hero = battle.Game.PlayerCharacter.CharacterId;
        return
        [
            new AutoPlayer(game, 1).NextMove()!, new PuzzleBoardActionEndTurn(hero, game.PuzzleBoard), new BattleActionSetPlayerEnemy(game),
            new BattleActionCastSpell(game, hero, 0, game.EnemyCharacter.CharacterId, null),
            new BattleActionCastSpell(game, hero, 4, game.EnemyCharacter.CharacterId, [1, 99, -1]),
            new PuzzleInstanceAction_GameResult(true, battle.Instance),
        ];
    }
}
