namespace Ostrevan.Server.Net;

/// <summary>The server's side of the game. Everything happens in <see cref="Update"/>, on its caller's thread.</summary>
public sealed class GameServer : IAsyncDisposable
{
    const int LongestHandshake = 256;

    /// <summary>Seconds: as long as clients try to come back.</summary>
    internal const int PatienceForLost = 1200;
    /// <summary>In seconds, as above. Who has not logged in has little to lose.</summary>
    const int PatienceForStrangers = 60, PatienceForHandshake = 10;

    /// <summary>In milliseconds. Who has asked for the address may take a while to come; on a slow computer the first window takes long to
    /// open.</summary>
    const int PatienceWhenAlone = 5_000, PatienceForVisitors = 20_000, PatienceForFirst = 120_000;

    /// <summary>As clients tell theirs.</summary>
    static readonly string ownVersion = typeof(GameServer).Assembly.GetName().Version!.ToString(3);

    readonly ServerSocket listener;
    readonly List<(ServerClientSocket Socket, long Since)> strangers = [];
    readonly Dictionary<int, Session> sessions = [];
    readonly KingdomClock clock;
    int lastSessionId;
    long lastPresence;

    GameServer(ServerSocket listener, ServerContent content, GameDatabase database)
    {
        (this.listener, Content, Database, Recipes) = (listener, content, database, new Recipes(content));
        (Tourneys, LiveEvents) = (new TourneySchedule(content, Recipes), new LiveEventSchedule(content));
        Accounts = new AccountStore(database, content);
        UnseenGains = new GainStore(database);
        Registrations = new RegistrationStore(database);
        Orders = new OrderStore(database);
        PlayedDays = new PlayedDays(database);
        Battles = new BattleStore(database, content);
        Kingdoms = new KingdomStore(database);
        Friends = new FriendStore(database);
        People = new MadeUpPeople(content);
        Rivals = [.. People.All.Select(person => new Rival(person))];
        Parties = new Parties(this);
        (Chats, Company, clock) = (new Chats(this), new Company(this, content), new KingdomClock(this));
        AccountFiles.TakeOver(database, Accounts, Battles);
        database.Store(() => People.Settle(Kingdoms, Random));
        database.NoteTables();
        Accounts.TakenBack += ReloadMember;
    }

    public ServerContent Content { get; }
    public GameDatabase Database { get; }
    public AccountStore Accounts { get; }
    public GainStore UnseenGains { get; }
    public RegistrationStore Registrations { get; }
    internal PasswordTries PasswordTries { get; } = new();
    internal LetterPasswords LetterPasswords { get; } = new();
    public OrderStore Orders { get; }
    public PlayedDays PlayedDays { get; }
    public BattleStore Battles { get; }
    public KingdomStore Kingdoms { get; }
    public FriendStore Friends { get; }
    public MadeUpPeople People { get; }
    public Chats Chats { get; }
    public Parties Parties { get; }
    internal Company Company { get; }
    public Recipes Recipes { get; }
    public TourneySchedule Tourneys { get; }
    public LiveEventSchedule LiveEvents { get; }
    internal Rival[] Rivals { get; }

    /// <summary>Whoever logs in may use the tools of those who build the game.</summary>
    public bool MakesDevelopers { get; set; }

    /// <summary>What everybody else reads. Only the workshop asks for these tools, and it speaks English.</summary>
    public const string OnlyForDevelopers =
        "Only for developers. Put a file named “developers” into the server's folder Accounts, and start the server anew.";

    /// <summary>All luck of this server comes from here.</summary>
    public RNGoddess Random { get; } = new(RNGoddess.Algorithm.Platform, reseed: false);
    public string Url => listener.Url;
    public IReadOnlyCollection<Session> Sessions => sessions.Values;

    /// <summary>Whether the last player has gone, and nobody is expected.</summary>
    public bool IsDeserted =>
        Environment.TickCount64 > Math.Max(lastPresence + PatienceWhenAlone, listener.LastVisit + PatienceForNext);

    int PatienceForNext => lastPresence == 0 && !listener.IsInTheWay ? PatienceForFirst : PatienceForVisitors;

    /// <param name="database">The server looks after it from now on.</param>
    /// <param name="tables">What loads the content's tables, which may go on while the network starts.</param>
    public static async Task<GameServer> StartAsync(ServerContent content, GameDatabase database, Task? tables = null)
    {
        try
        {
            var listener = await ServerSocket.StartAsync().ConfigureAwait(false);
            if (tables != null) await tables.ConfigureAwait(false);
            return new GameServer(listener, content, database);
        }
        catch
        {
            database.Dispose();
            throw;
        }
    }

    /// <summary>From now on players are expected.</summary>
    /// <param name="identity">What plain visitors read.</param>
    public void Open(string identity)
    {
        DeleteDueAccounts();
        listener.Open(identity);
    }

    /// <summary>Returns when a player has sent something, or the time is over.</summary>
    public void WaitForRequests(TimeSpan longest) => listener.News.WaitOne(longest);

    /// <summary>Some requests have come, and wait for the next turn.</summary>
    internal void ComeBackSoon() => listener.News.Set();

    public void Update()
    {
        while (listener.Accept() is { } socket) strangers.Add((socket, Utc.GetDate()));
        strangers.RemoveAll(stranger => Greet(stranger.Socket, stranger.Since));
        foreach (var session in sessions.Values) session.Update();
        ForgetLostSessions();
        clock.Update();
        Parties.Update();
        if (strangers.Count > 0 || sessions.Values.Any(session => session.IsConnected)) lastPresence = Environment.TickCount64;
    }

    /// <summary>The player of a session is thrown out when the same account logs in elsewhere.</summary>
    public void EndOthersOf(Session session)
    {
        foreach (var other in sessions.Values)
            if (other != session && other.Member is { } member && member.MemberId == session.Member?.MemberId) other.GiveAccountAway();
    }

    /// <summary>The one way to change the account of somebody else than who asks. Who is in the game hears of it. The changes may be used
    /// again for the next one.</summary>
    /// <exception cref="RefusedException">The account does not allow it.</exception>
    public ChangeSet ChangeOther(long memberId, params IEnumerable<ResourceChange> changes) => Database.Store(() =>
    {
        var session = FindSession(memberId);
        var made = Accounts.Change(session?.Member ?? Accounts.Load(memberId), changes.Select(change => change.Clone()), Random);
        if (session?.Room is { RoomType: not RoomType.Login } room && made.Changes.Count > 0)
            session.Push(room, Requests.AccountChanged, made);
        return made;
    });

    /// <summary>Those whose players have asked for it long enough ago. Who is in the game may still change their mind.</summary>
    public void DeleteDueAccounts()
    {
        foreach (var id in Accounts.FindDueForDeletion(PlayedDays.FindCertain(Utc.GetDate())))
            if (FindSession(id) == null) Database.Store(() => DeleteAccount(id));
    }

    /// <summary>Nothing can be stored any more, and all who are in the game have to begin anew.</summary>
    internal void GiveUp(string reason)
    {
        foreach (var session in sessions.Values) session.GiveUp(reason);
    }

    void DeleteAccount(long id)
    {
        if (Kingdoms.FindOf(id) is { } stored && FindMember(id) is { } member)
            new KingdomDoor(this, new KingdomKeeper(this, stored)).LetGo(member, exceptFor: id);
        if (Parties.FindOf(id) != null && FindMember(id) is { } partner) Parties.Forget(partner);
        Accounts.Delete(id);
        UnseenGains.Forget(id);
        Registrations.Delete(id);
        Battles.Delete(id);
        foreach (var pair in Friends.ListOf(id)) Friends.Delete(pair);
    }

    /// <summary>Whoever looks at a kingdom finds it up to date.</summary>
    internal void TurnKingdom(long id) => clock.Turn(id);

    /// <summary>Tells somebody who is in the game what another player has done.</summary>
    internal void Notify(long memberId, NotificationType type, Member sender) => FindSession(memberId)?.Notify(type, sender);

    /// <summary>As the account is now, whether its player is in the game or not. None when nobody has that id, or the account cannot be
    /// read: that is its own player's trouble, not that of all who know them.</summary>
    internal Member? FindMember(long memberId)
    {
        try
        {
            return People.Find(memberId)?.Account ?? FindSession(memberId)?.Member ?? Accounts.Find(memberId);
        }
        catch (InvalidDataException exception)
        {
            Debug.LogError($"Account {memberId} cannot be read: {exception.Message}");
            return null;
        }
    }

    /// <summary>As others see them. None for those who are gone.</summary>
    /// <param name="isMain">Tells of the hero whom the player shows to others, not of the one who plays.</param>
    internal MinimalPublicMemberInfo? DescribePlayer(long memberId, bool isMain = true)
    {
        if (FindMember(memberId) is not { } player) return null;
        var info = new MinimalPublicMemberInfo(player, isMain ? player.GetMainHero() : player.GetActiveHero());
        var stored = Kingdoms.FindOf(memberId);
        if (stored?.Kingdom is { } kingdom)
            (info.KingdomId, info.KingdomName, info.KingdomNameAuthorMemberId) =
                (kingdom.KingdomId, kingdom.Name, kingdom.LastEditedKingdomNameMemberId);
        if (People.Find(memberId) is not { } person) return info;
        info.KingdomJoinDate = stored?.Seats.Find(seat => seat.MemberId == memberId)?.JoinDate ?? 0;
        return person.Dress(info);
    }

    internal MinimalPublicMemberInfo[] DescribePlayers(IEnumerable<long> memberIds) =>
        [.. memberIds.Select(id => DescribePlayer(id)).OfType<MinimalPublicMemberInfo>()];

    internal Session? FindSession(long memberId) => sessions.Values.FirstOrDefault(session => session.Member?.MemberId == memberId);

    void ReloadMember(long memberId) => FindSession(memberId)?.Reload();

    public ValueTask DisposeAsync()
    {
        // Who comes from now on waits for the next server.
        listener.Open("");
        foreach (var session in sessions.Values) End(session);
        Battles.Dispose();
        Parties.Dispose();
        Database.Dispose();
        return listener.DisposeAsync();
    }

    /// <summary>True when the connection is no stranger any more, or has gone.</summary>
    bool Greet(ServerClientSocket socket, long since)
    {
        if (socket.Recieve() is { } greeting)
        {
            try
            {
                Welcome(socket, greeting);
            }
            catch (Exception exception) when (exception is BlobException or InvalidOperationException)
            {
                Debug.Log($"A stranger said nothing that can be understood: {exception.Message}");
                socket.Close();
            }
            return true;
        }
        if (socket.GetConnected() && since + PatienceForHandshake > Utc.GetDate()) return false;
        socket.Close();
        return true;
    }

    void Welcome(ServerClientSocket socket, Blob greeting)
    {
        if (greeting.GetSize() > LongestHandshake) throw new InvalidOperationException($"a handshake of {greeting.GetSize()} bytes");
        var id = greeting.UnpackInt();
        var version = greeting.UnpackInt();
        if (id != Handshake.Id || version != Handshake.ProtocolVersion)
            throw new InvalidOperationException($"handshake {id}, protocol {version}");
        var clientVersion = greeting.UnpackString();
        var (_, _, sessionId, token, received) =
            (greeting.UnpackLong(), greeting.UnpackLong(), greeting.UnpackInt(), greeting.UnpackLong(), greeting.UnpackInt());
        if (sessionId == 0)
        {
            var session = new Session(this, ++lastSessionId);
            sessions.Add(session.Id, session);
            session.Connect(socket, received);
            if (clientVersion == ownVersion && HasSameRules(socket)) session.Enter(new LoginRoom(session));
            else session.Reset("[OTHER_VERSION_SERVER]");
        }
        else if (sessions.TryGetValue(sessionId, out var known) && known.Token == token && !known.IsGivenUp)
            known.Connect(socket, received);
        else
        {
            socket.Queue(Blob.Of(false));
            socket.Flush();
        }
    }

    /// <summary>Somebody may have forgotten to raise the version. Whoever says nothing of its build is taken at its word.</summary>
    static bool HasSameRules(ServerClientSocket socket) => !Guid.TryParse(socket.Program, out var build) || build == GameBuild.Id;

    void ForgetLostSessions()
    {
        foreach (var session in sessions.Values)
        {
            var patience = session.Member == null ? PatienceForStrangers : PatienceForLost;
            if (!session.IsGivenUp && (session.IsConnected || session.LastSeen + patience >= Utc.GetDate())) continue;
            End(session);
            sessions.Remove(session.Id);
            if (session.Member is { } member) Database.Store(() => Parties.GiveUpOn(member.MemberId));
        }
    }

    /// <summary>The account remembers when its player has left.</summary>
    void End(Session session)
    {
        session.End();
        // What lies on the disk may be another's by now.
        if (session.Member is not { } member || Database.Fault != null) return;
        try
        {
            Accounts.Change(member, [new ChangeLongSet("LastSeenDate", session.LastSeen)], Random);
        }
        catch (DiskException exception)
        {
            Debug.LogException(exception);
        }
    }
}
