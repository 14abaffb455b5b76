namespace Ostrevan.Server.Social;

/// <summary>Keeps the battles of parties until everybody has left them.</summary>
sealed class PartyFightStore(GameServer server) : RecordStore<PartyFight>(server.Database, Kind)
{
    const string Kind = "party battle";

    public IEnumerable<PartyFight> Load()
    {
        foreach (var id in Database.Query($"select distinct id from record where kind = {Kind}", row => row.GetInt64(0)))
        {
            if (TryRead(id) is { } fight) yield return fight;
            else Delete(id);
        }
    }

    PartyFight? TryRead(long id)
    {
        try
        {
            return Read(id);
        }
        catch (InvalidDataException exception)
        {
            Debug.LogError($"The battle {id} of a party cannot go on: {exception.Message}");
            return null;
        }
    }

    protected override long IdOf(PartyFight record) => record.Id;
    protected override Blob Pack(PartyFight record) => record.Pack();

    protected override PartyFight Unpack(long id, Blob packed) => PartyFight.Unpack(server, id, packed);
}
