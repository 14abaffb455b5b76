using Ostrevan.Server.Storage;

namespace Ostrevan.Client.Tests.Server;

/// <summary>What the disk has of a record, for tests in which something happens to it.</summary>
sealed class StoredRecords(GameDatabase database, string kind, long id)
{
    /// <summary>The newest first.</summary>
    public List<(long Number, byte[] Packed)> Versions
    {
        get => database.Query($"select version, packed from record where kind = {kind} and id = {id} order by version desc", row =>
            (row.GetInt64(0), (byte[])row[1]));
        set
        {
            database.Execute($"delete from record where kind = {kind} and id = {id}");
            foreach (var (number, packed) in value) database.Execute($"insert into record values ({kind}, {id}, {number}, {packed})");
        }
    }

    /// <summary>The newest version.</summary>
    public byte[] Packed
    {
        get => Versions[0].Packed;
        set => Versions = [(Versions[0].Number, value), .. Versions.Skip(1)];
    }

    public void LoseNewest() => Versions = [.. Versions.Skip(1)];
}
