namespace Ostrevan.Server.Accounts;

/// <summary>What was bought or found in chests, until its list has been shown: whoever is cut off before sees it when they come back.
/// </summary>
public sealed class GainStore(GameDatabase database) : RecordStore<UnseenGains>(database, "gains")
{
    /// <summary>Nobody looks through more, and a client that never says what it has shown must not fill the disk.</summary>
    const int Most = 100;

    public void Add(long memberId, IEnumerable<ResourceChange> changes) => Save(new UnseenGains(
        memberId, [.. Find(memberId).Concat(changes.ToArray().GetResourceRewardChanges()).TakeLast(Most)]));

    /// <summary>The account has it all, so nothing is lost with a list that another version has kept.</summary>
    public List<ResourceChange> Find(long memberId)
    {
        try
        {
            return Read(memberId)?.Changes ?? [];
        }
        catch (InvalidDataException exception)
        {
            Debug.Log($"What account {memberId} has got cannot be told: {exception.Message}");
            return [];
        }
    }

    public void Forget(long memberId)
    {
        if (Exists(memberId)) Delete(memberId);
    }

    protected override long IdOf(UnseenGains record) => record.MemberId;
    protected override Blob Pack(UnseenGains record) => Blob.Of(record.Changes);
    protected override UnseenGains Unpack(long id, Blob packed) => new(id, packed.UnpackObject<List<ResourceChange>>());
}
