namespace Ostrevan;

/// <summary>A time during which something that exists anyway is open to all or gives more.</summary>
public class EventIdData
{
    public long StartDate;
    public long EndDate;

    /// <summary>What it is about; in the archive, a season.</summary>
    public int EventId;
    public bool FreeAccess;
    public float AncientCoinMultiplier;
}
