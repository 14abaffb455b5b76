namespace Ostrevan.Server.Net;

/// <summary>A room's side of the server: one class for each kind, which names the requests that it answers.</summary>
public abstract class ServerRoom
{
    /// <summary>What players read when the fault is ours.</summary>
    internal const string Fault = "[ERROR_SERVER_FAULT]";

    static long lastRoomId;

    readonly Dictionary<int, Func<Blob, Blob>> answers = [];

    protected ServerRoom(Session session)
    {
        Session = session;
        AcceptPacked("Reltor_Ping", _ => new Blob());
        AcceptPacked("Reltor_PushTokenUpload", _ => Blob.Of(new ChangeSet(Utc.GetDate())));
    }

    public long RoomId { get; } = Interlocked.Increment(ref lastRoomId);
    public abstract RoomType RoomType { get; }
    protected Session Session { get; }
    protected GameServer Server => Session.Server;

    /// <summary>The account of the player, who is logged in.</summary>
    protected Member Member => Session.Member ?? throw new RefusedException("[LOGIN_REQUIRED]");

    /// <summary>Before there is an account, the server's own setting tells.</summary>
    bool IsDeveloper => Session.Member?.IsDeveloper ?? Server.MakesDevelopers;

    /// <summary>The player comes in. What waits for that happens now: at home a new day begins.</summary>
    /// <returns>What has changed on the account, if anything.</returns>
    public virtual Blob? Welcome() => null;

    /// <summary>The player goes on after a lost connection; what was done without one arrives now.</summary>
    internal virtual void WelcomeBack() { }

    public virtual Blob? CreateRefreshData() => null;

    /// <exception cref="RefusedException">The player may not do this, or this room does not answer it yet.</exception>
    public Blob Answer(int type, Blob payload) =>
        answers.TryGetValue(type, out var answer) ? answer(payload) : throw new RefusedException("[FEATURE_OPENS_LATER]");

    internal void Accept<TPayload, TAnswer>(Request<TPayload, TAnswer> request, Func<TPayload, TAnswer> answer) =>
        AcceptPacked(request, payload => Blob.Of(answer(Read<TPayload>(payload))!));

    internal void Accept<TAnswer>(Request<ValueTuple, TAnswer> request, Func<TAnswer> answer) => Accept(request, _ => answer());

    /// <summary>For menus that wait for an answer in any case: a refusal is one, too.</summary>
    /// <param name="fault">What is told when the fault is ours.</param>
    internal void Accept<TPayload, TAnswer>(Request<TPayload, TAnswer> request, Func<TPayload, TAnswer> answer,
        Func<TPayload, string, TAnswer> refuse, string fault = Fault) => AcceptPacked(request, blob =>
        {
            var payload = Read<TPayload>(blob);
            try
            {
                return Blob.Of(answer(payload)!);
            }
            catch (RefusedException refusal)
            {
                throw Refusal(refusal.Message);
            }
            catch (Exception exception) when (exception is not (DiskException or LossException or OutOfMemoryException))
            {
                Debug.LogException(exception);
                throw Refusal(fault);
            }

            RefusedException Refusal(string message) => new(message) { Answer = Blob.Of(refuse(payload, message)!) };
        });

    /// <summary>For what is answered with nothing.</summary>
    internal void Accept<TPayload>(Request<TPayload, ValueTuple> request, Action<TPayload> act) => AcceptPacked(request, payload =>
    {
        act(Read<TPayload>(payload));
        return new Blob();
    });

    /// <summary>What cannot be read, such as a change of an unknown kind, is no fault of ours.</summary>
    static T Read<T>(Blob payload)
    {
        try
        {
            return payload.UnpackObject<T>();
        }
        catch (Exception exception) when (exception is not (BlobException or OutOfMemoryException))
        {
            throw new BlobException(exception.Message);
        }
    }

    /// <summary>For what the client tells and nobody here needs.</summary>
    internal void Ignore<TPayload>(Request<TPayload, ValueTuple> request) => AcceptPacked(request.Name, _ => new Blob());

    /// <summary>Who may not ask is refused before anybody reads the payload.</summary>
    void AcceptPacked(Request request, Func<Blob, Blob> answer) => AcceptPacked(request.Name, !request.ForDevelopers ? answer : payload =>
        IsDeveloper ? answer(payload) : throw new RefusedException(GameServer.OnlyForDevelopers));

    /// <summary>For rooms that have to know of a payload that cannot be read.</summary>
    protected void AcceptPacked(string name, Func<Blob, Blob> answer) => answers.Add(Crypto.DumbHash(name), answer);

    /// <inheritdoc cref="Change"/>
    protected ChangeSet Apply(params ResourceChange[] changes) => Change(changes);

    /// <summary>Makes the changes on the account and keeps it. The client makes the same ones when it gets the result. What players win,
    /// buy or are given always arrives, however full their purse is.</summary>
    protected internal ChangeSet Change(IEnumerable<ResourceChange> changes) =>
        Count(Server.Accounts.Change(Member, changes, Server.Random));

    /// <summary>As above, for what the player is shown in a list.</summary>
    protected internal ChangeSet Give(IEnumerable<ResourceChange> changes)
    {
        var given = Change(changes);
        Server.UnseenGains.Add(Member.MemberId, given.Changes);
        return given;
    }

    /// <summary>Makes further changes as of the same moment: the client makes them all at once.</summary>
    protected void Extend(ChangeSet earlier, IEnumerable<ResourceChange> changes) =>
        earlier.AddChanges(Count(Server.Accounts.Change(Member, changes, Server.Random, date: earlier.Date)).Changes);

    ChangeSet Count(ChangeSet made)
    {
        Gains.Count(Session, made.Changes);
        return made;
    }

    /// <summary>Books on the player's tasks what was done.</summary>
    /// <returns>What the player hears of it, if anything has changed.</returns>
    public Blob? CountTasks()
    {
        if (Session.Member == null) return null;
        var (changes, completed) = Session.FindTaskChanges();
        return changes.Length > 0 ? Blob.Of(true, Change(changes), completed) : null;
    }
}
