namespace Ostrevan.Server.Social;

/// <summary>Somebody's place in a kingdom. Of players only the id counts: their accounts hold the rest.</summary>
[BlobPack]
public sealed class KingdomSeat
{
    [BlobPack] public long MemberId;
    [BlobPack] public int Rank;
    [BlobPack] public long JoinDate;
    [BlobPack] public int WeeklyCrests;
    [BlobPack] public int WeeklyIngots;
}
