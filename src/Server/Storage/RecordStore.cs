namespace Ostrevan.Server.Storage;

/// <summary>Records that are kept packed, each with its version before. What a request changes is written once, at its end.</summary>
public abstract class RecordStore<T> : IStore where T : class
{
    readonly Dictionary<long, T> changed = [];

    /// <summary>Those for which the copy has been asked: it does not get better.</summary>
    readonly HashSet<(long Id, long Version)> damaged = [];
    readonly string kind;

    /// <param name="kind">Records of different kinds may have the same ids.</param>
    protected RecordStore(GameDatabase database, string kind)
    {
        Database = database;
        this.kind = kind;
        database.Execute(
            $"""
            create table if not exists record
                (kind text, id integer, version integer, packed blob not null, primary key (kind, id, version))
            """);
        database.Add(this);
    }

    protected GameDatabase Database { get; }

    /// <summary>The database does not know yet what has become of them.</summary>
    protected IEnumerable<T> Unwritten => changed.Values;

    /// <summary>Returns when the disk has it, or notes it for the end of what is being stored.</summary>
    /// <exception cref="DiskException">The version before is still there.</exception>
    public void Save(T record) => Database.Store(() => changed[IdOf(record)] = record);

    public virtual void Delete(long id) => Database.Store(() =>
    {
        changed.Remove(id);
        Database.Execute($"delete from record where kind = {kind} and id = {id}");
    });

    protected abstract long IdOf(T record);
    protected abstract Blob Pack(T record);

    /// <summary>May throw whatever it likes when the record is damaged.</summary>
    protected abstract T Unpack(long id, Blob packed);

    /// <summary>Writes what others search by.</summary>
    protected virtual void Describe(T record) { }

    /// <summary>The record is damaged, so the version before holds.</summary>
    protected virtual void OnStepLost(long id) { }

    /// <summary>What was changed in memory does not hold: it has to be read again.</summary>
    protected virtual void OnTakenBack(T record) { }

    protected bool Exists(long id) =>
        changed.ContainsKey(id) || Database.Query($"select 1 from record where kind = {kind} and id = {id} limit 1", _ => true) is not [];

    /// <summary>None when there is no such record.</summary>
    /// <exception cref="InvalidDataException">It is damaged, and so is the version before.</exception>
    protected T? Read(long id)
    {
        if (changed.TryGetValue(id, out var record)) return record;
        Exception? damage = null;
        foreach (var (version, packed) in Database.Query(
            $"select version, packed from record where kind = {kind} and id = {id} order by version desc", row =>
                (row.GetInt64(0), row.GetFieldValue<byte[]>(1))))
            try
            {
                record = Unpack(id, new Blob(packed, 0, packed.Length));
                if (damage != null) FallBack(id, version, damage);
                return record;
            }
            catch (Exception exception) when (IsDamage(exception))
            {
                if (damage == null && TryRepair(id, version) is { } repaired) return repaired;
                damage ??= exception;
            }
        return damage == null ? null : throw new InvalidDataException(damage.Message, damage);
    }

    static bool IsDamage(Exception exception) => exception is not (OutOfMemoryException or DiskException);

    /// <summary>The disk may have spoilt it here, and not in the copy.</summary>
    T? TryRepair(long id, long version)
    {
        if (!damaged.Add((id, version))) return null;
        var found = Database.QueryCopy(
            $"select packed from record where kind = {kind} and id = {id} and version = {version}", row => row.GetFieldValue<byte[]>(0));
        if (found is not [var packed]) return null;
        try
        {
            var record = Unpack(id, new Blob(packed, 0, packed.Length));
            Database.ExecuteInAnyCase(
                $"update record set packed = {packed} where kind = {kind} and id = {id} and version = {version}");
            Debug.LogError($"The {kind} {id} was damaged, and is whole again from the copy.");
            damaged.Remove((id, version));
            return record;
        }
        catch (Exception exception) when (IsDamage(exception))
        {
            return null;
        }
    }

    /// <summary>The next save must not put the damaged version in the place of the good one.</summary>
    void FallBack(long id, long version, Exception damage)
    {
        Debug.LogError($"The {kind} {id} is damaged, so the version before holds: {damage.Message}");
        PutAside(id, above: version);
        OnStepLost(id);
    }

    /// <summary>Somebody may still find something in it.</summary>
    protected void PutAside(long id, long above = 0) => Database.ExecuteInAnyCase(
        $"update or replace record set kind = {"damaged " + kind} where kind = {kind} and id = {id} and version > {above}");

    void IStore.Write()
    {
        foreach (var (id, record) in changed)
        {
            Write(id, Pack(record));
            Describe(record);
        }
    }

    internal void Write(long id, Blob packed)
    {
        Database.Execute($"""
            insert into record select {kind}, {id}, coalesce(max(version), 0) + 1,
                {packed.GetBuffer().AsSpan(0, packed.GetSize()).ToArray()}
            from record where kind = {kind} and id = {id}
            """);
        Database.Execute(
            $"""
            delete from record where kind = {kind} and id = {id}
                and version < (select max(version) - 1 from record where kind = {kind} and id = {id})
            """);
    }

    void IStore.End(bool isStored)
    {
        var records = changed.Values.ToArray();
        changed.Clear();
        if (isStored) return;
        foreach (var record in records) OnTakenBack(record);
    }
}
