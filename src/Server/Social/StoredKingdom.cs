namespace Ostrevan.Server.Social;

/// <summary>A kingdom with all that belongs to it.</summary>
public sealed class StoredKingdom
{
    const int Version = 1, MostMessages = 100;

    readonly ResourceIds ids;
    readonly List<ChatMessageInfo> messages;

    public StoredKingdom(Kingdom kingdom) => (Kingdom, Seats, ids, messages) = (kingdom, [], new ResourceIds(0), []);

    StoredKingdom(Blob content) => (Kingdom, ids, Seats, messages) = (
        content.UnpackObject<Kingdom>(), new ResourceIds(content.UnpackLong()), content.UnpackObject<List<KingdomSeat>>(),
        content.UnpackObject<List<ChatMessageInfo>>());

    public long Id => Kingdom.KingdomId;
    public Kingdom Kingdom { get; }
    public List<KingdomSeat> Seats { get; }

    /// <summary>The last ones of its chat, in their order.</summary>
    public IReadOnlyList<ChatMessageInfo> Messages => messages;

    public void AddMessage(ChatMessageInfo message)
    {
        messages.Add(message);
        if (messages.Count > MostMessages) messages.RemoveAt(0);
    }

    /// <summary>Gives ids to what the kingdom gets.</summary>
    internal ResourceIds GetIds()
    {
        ids.Include(Kingdom.KingdomResource);
        return ids;
    }

    internal Blob Pack() => CheckedBlob.Pack(Version, Blob.Of(Kingdom, GetIds().Last, Seats, messages));

    /// <exception cref="InvalidDataException">It is damaged, of another version or of another kingdom.</exception>
    internal static StoredKingdom Unpack(long id, Blob packed)
    {
        if (packed.UnpackInt() is not Version and var version) throw new InvalidDataException($"it is of version {version}");
        var stored = new StoredKingdom(CheckedBlob.UnpackContent(packed));
        if (stored.Id != id) throw new InvalidDataException($"it is kingdom {stored.Id}");
        stored.Kingdom.PostUnpack(null);
        stored.RemoveCopies();
        return stored;
    }

    /// <summary>Kingdoms that were left alone for days used to take in the same person each day.</summary>
    void RemoveCopies()
    {
        KingdomSeat[] seats = [.. Seats.DistinctBy(seat => seat.MemberId)];
        if (seats.Length == Seats.Count) return;
        Seats.Clear();
        Seats.AddRange(seats);
        Kingdom.ApplyChangeSet(ChangeSet.Of(0, [new ChangeIntSet("MemberCountCached", seats.Length)]));
    }
}
