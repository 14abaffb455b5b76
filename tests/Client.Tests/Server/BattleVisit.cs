using Ostrevan.Server.Battles;
using Ostrevan.Server.Net;
using Ostrevan.Server.Rooms;
using Ostrevan.Server.Storage;

namespace Ostrevan.Client.Tests.Server;

/// <summary>A player in battles over a real connection, who does whatever players do.</summary>
sealed class BattleVisit : IAsyncDisposable
{
    readonly PlayedConnection connection;
    readonly long memberId;
    readonly string token;

    public BattleVisit(PlayedConnection connection, long memberId, string token) =>
        (this.connection, this.memberId, this.token) = (connection, memberId, token);

    public ClientRoom_Instance Room => (ClientRoom_Instance)connection.Client.PrimaryRoom!;
    public BattleInstance Instance => Room.BattleInstance;
    public BattleGame Game => (BattleGame)Instance.GetPuzzleGameByMemberId(memberId)!;
    public GameServer Server => connection.Server;
    public GameDatabase Database => Server.Database;
    public RunningBattle? OnServer => connection.Server.Battles.Find(memberId);
    public Member Member => connection.Client.Member!;
    public Client Client => connection.Client;

    public static async Task<BattleVisit> StartAsync(ServerContentFixture fixture, string folder, params ResourceChange[] belongings)
    {
        var connection = await PlayedConnection.StartAsync(fixture, folder);
        var (member, token) = connection.Server.Accounts.Create();
        member.ApplyChangeSet(ChangeSet.Of(0, belongings), sneakyObject: connection.Server.Accounts.IdsOf(member));
        connection.Server.Accounts.Save(member);
        connection.Server.MakesDevelopers = member.IsDeveloper;
        var visit = new BattleVisit(connection, member.MemberId, token);
        visit.LogIn();
        return visit;
    }

    /// <summary>The player comes back when the server has been started anew.</summary>
    public async Task RestartServerAsync()
    {
        await connection.RestartServerAsync();
        LogIn();
    }

    public void LogIn()
    {
        var login = connection.Enter<ClientRoom_Login>();
        connection.Await(login.Do_TokenLogin(memberId, token, 0));
        connection.Await(login.Do_LoginReady());
        connection.Step(() => connection.Client.PrimaryRoom is ClientRoom_Anchor or ClientRoom_Instance);
        if (connection.Client.PrimaryRoom is ClientRoom_Instance) Arrive();
    }

    /// <summary>The player closes the window and opens it again.</summary>
    public void Restart()
    {
        connection.Restart();
        LogIn();
    }

    /// <param name="hero">None for the player's own.</param>
    public void Begin(int battleId, GearScoreData level, BattlePlan plan, CharacterDataProgress? hero = null)
    {
        var session = connection.Server.Sessions.Single(session => session.Member?.MemberId == memberId);
        var battle = DataManager<BattleData>.Get(battleId)!;
        session.Enter(hero == null
            ? BattleStarts.Begin(session, battle, level, plan) : BattleStarts.Begin(session, battle, level, plan, hero, "Hero"));
        connection.Step(() => connection.Client.PrimaryRoom is ClientRoom_Instance);
        Arrive();
    }

    /// <summary>Asks for a battle as the screens do.</summary>
    public void Start(string request, params object[] payload) =>
        Start(connection.Client.SyncSend(connection.Client.PrimaryRoom!, request, Blob.Of(payload), true, (_, _) => { })!);

    public void Start(SyncInfo request)
    {
        var start = connection.Await(request);
        Assert.False(start.GetError(), start.GetResult() as string);
        connection.Enter<ClientRoom_Instance>();
        Arrive();
    }

    /// <summary>The enemies fall one after the other.</summary>
    public void Win()
    {
        while (OnServer!.Host.IsVictory == null)
        {
            OnServer.Host.Do(new BattleActionSetCharacterLife(OnServer.Game.EnemyCharacter.CharacterId, 0, OnServer.Game));
            OnServer.Host.Advance(OnServer.Game);
            Settle();
        }
        Assert.True(OnServer.Host.IsVictory);
        connection.Server.Battles.Save(OnServer);
    }

    public ClientRoom_MinigameInstance BeginMinigame(MinigameData minigame, out MinigameRoom onServer)
    {
        var session = connection.Server.Sessions.Single(session => session.Member?.MemberId == memberId);
        session.Enter(onServer = new MinigameRoom(session, minigame));
        return connection.Enter<ClientRoom_MinigameInstance>();
    }

    public void Do(PuzzleInstanceAction action)
    {
        Room.Do_ActionExecute(action);
        Settle();
    }

    /// <summary>Waits until both sides have made all there is to make.</summary>
    public void Settle()
    {
        do
        {
            Instance.PopAllActions();
            connection.Await(Room.Do_Ping()!);
            Instance.PopAllActions();
        }
        while (connection.Client.GetSyncListCount() > 0);
    }

    public void AssertInStep(string after) => Assert.True(
            OnServer != null && BattleState.Hash(Game) == BattleState.Hash(OnServer.Game),
            $"{after}: {string.Join(", ", BattleState.Of(Game).Except(BattleState.Of(OnServer!.Game)).Take(5))}");

    public T Await<T>(T request) where T : SyncInfo => connection.Await(request);

    public void Step(Func<bool> isDone) => connection.Step(isDone);

    /// <summary>Time passes on both sides.</summary>
    public void Wait(int seconds) => Change(new ChangeIntSet("DateOffset", Member.DateOffset + seconds));

    /// <summary>Something that the player has not asked for happens on both sides.</summary>
    public void Change(ResourceChange change)
    {
        var account = connection.Server.Sessions.Single(session => session.Member?.MemberId == memberId).Member!;
        foreach (var side in new[] { Member, account }) side.ApplyChangeSet(ChangeSet.Of(0, change.Clone()));
        connection.Server.Accounts.Save(account);
    }

    /// <summary>The account as the server keeps it, after all that was told.</summary>
    public Member LoadStored()
    {
        connection.Await(((ClientRoom)connection.Client.PrimaryRoom!).Do_GetServerTime());
        return connection.Server.Accounts.Load(memberId);
    }

    public void Leave()
    {
        var room = Room;
        connection.Await(room.Do_ChangeRoom(RoomType.Anchor));
        connection.Step(() => connection.Client.PrimaryRoom is ClientRoom_Anchor);
        // As the battle's screen does when it closes.
        room.BattleInstance.CleanUpGames();
    }

    public ValueTask DisposeAsync() => connection.DisposeAsync();

    void Arrive()
    {
        Room.Do_SendGameStartEvent(1, "{}");
        Settle();
    }
}
