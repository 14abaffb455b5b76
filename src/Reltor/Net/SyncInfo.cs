namespace Reltor;

/// <summary>What a caller holds of a request.</summary>
public abstract class SyncInfo
{
    public abstract string GetSyncName();
    public abstract bool GetComplete();
    /// <summary>Finished with an error; the text is the result.</summary>
    public abstract bool GetError();
    public abstract object? GetResult();
    public T? GetResult<T>() where T : class => GetResult() as T;

    /// <summary>Whether it is one of these requests.</summary>
    public bool Is(params ReadOnlySpan<Request> requests)
    {
        foreach (var request in requests)
            if (request.Name == GetSyncName()) return true;
        return false;
    }
}

/// <summary>A request that waits for its reply, or has got it.</summary>
public class EditableSyncInfo(int syncId, string syncName, bool canRoomChange, Action<EditableSyncInfo, Blob> callback) : SyncInfo
{
    public int syncId = syncId;
    public Action<EditableSyncInfo, Blob> callback = callback;
    public bool complete;
    public bool error;
    public object? result;

    /// <summary>The primary room at the time of the reply; 0 before.</summary>
    public long roomId;
    public string SyncName = syncName;
    public bool CanRoomChange = canRoomChange;
    public long StartDateMs = Utc.GetDateMs();
    public long EndDateMs;
    public long ServerDelta;
    public long CallbackDelta;
    public long RequestSize;
    public long ResponseSize;

    public override string GetSyncName() => SyncName;
    public override bool GetComplete() => complete;
    public override bool GetError() => error;
    public override object? GetResult() => result;

    internal void Fail(string text) => (complete, error, result) = (true, true, text);
}

/// <summary>A request of which the declaration says what its result is.</summary>
public sealed class SyncInfo<TResult>(int syncId, string syncName, bool canRoomChange, Action<EditableSyncInfo, Blob> callback)
    : EditableSyncInfo(syncId, syncName, canRoomChange, callback)
{
    /// <summary>Of a request that is complete and was not refused.</summary>
    public TResult Result => (TResult)result!;
}

/// <summary>A request as it went out, kept until the server has it.</summary>
public sealed record ReltorSentSync(int SyncId, Blob Blob);

public sealed record ReltorNotification(int Type, long RelatedId, string Body, string Metadata);
