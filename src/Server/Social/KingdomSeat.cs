namespace Ostrevan.Server.Social;

/// <summary>Somebody's place in a kingdom. Of players only the id and their deeds count: their accounts hold the rest.</summary>
[BlobPack]
public sealed class KingdomSeat
{
    [BlobPack] public long MemberId;
    [BlobPack] public int Rank;
    [BlobPack] public long JoinDate;

    // What they brought to this kingdom; an account also counts what the kingdoms before got.

    [BlobPack] public int WeeklyCrests;
    [BlobPack] public int WeeklyIngots;
}
