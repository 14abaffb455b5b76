namespace Ostrevan;

/// <summary>The table of all design records of one kind. A record's id is its position in the table, counted from
/// <see cref="BASE_ID"/>, so that a look-up is one array access.</summary>
public abstract class DataManager<T> where T : class, IGameData
{
    public static DataManager<T>? Inst { get; protected set; }

    public T[]? AllData { get; protected set; }

    /// <summary>The hash name of the file version that the records came from.</summary>
    public string DataHash { get; protected set; } = "";

    protected readonly object LockObject = new();

    protected static DataManager<T> Instance =>
        Inst ?? throw new InvalidOperationException($"The table of {typeof(T).Name} has not been created yet.");

    public virtual int BASE_ID => 0;
    public virtual int MAX_ID => BASE_ID + 100000;

    public virtual void Init() => Inst ??= this;

    public virtual void Deinit()
    {
        if (Inst == this)
            Inst = null;
    }

    public virtual void AddData(string? dataJson, string dataHash)
    {
        _ = Instance;
        if (string.IsNullOrEmpty(dataJson))
            return;
        lock (LockObject)
        {
            AllData = JsonUtility.DeserializeObject<T[]>(dataJson)
                ?? throw new FormatException($"The file of {typeof(T).Name} holds no records.");
            DataHash = dataHash;
        }
    }

    public static T? Get(int id) => Get<T>(id);

    public static U? Get<U>(int id) where U : class, T
    {
        Instance.Get(id, out U? data);
        return data;
    }

    /// <summary>For ids that somebody else names: one that nobody has is no fault, and not worth a line in the log.</summary>
    public static T? SlowGet(int id) => SlowGet<T>(id);

    public static U? SlowGet<U>(int id) where U : class, T
    {
        Instance.SlowGet(id, out U? data);
        return data;
    }

    public static int GetCount() => Instance.AllData?.Length ?? 0;

    public virtual void Get<U>(int id, out U? data) where U : class, T =>
        GetFromData(id, AllData, BASE_ID, MAX_ID, out data);

    public virtual void SlowGet<U>(int id, out U? data) where U : class, T => SlowGet(id, AllData, out data);

    /// <summary>Finds the record at its place; a record elsewhere is reported to the log and searched for.</summary>
    public static void GetFromData<U>(int id, T[]? dataArray, int baseId, int maxId, out U? data) where U : class, T
    {
        data = null;
        if (id < baseId || id >= maxId)
            return;
        var position = id - baseId;
        if (position < dataArray?.Length)
        {
            data = dataArray[position] as U;
            if (data == null || data.GetId() == id)
                return;
        }
        Debug.LogException(new KeyNotFoundException(
            $"{id} is not at the expected position in the array ({position}). Defaulting to manual search."));
        SlowGet(id, dataArray, out data);
    }

    public static void SlowGet<U>(int id, T[]? dataArray, out U? data) where U : class, T =>
        data = Array.Find(dataArray ?? [], record => record != null && record.GetId() == id) as U;
}
