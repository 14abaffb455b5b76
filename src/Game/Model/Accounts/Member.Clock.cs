namespace Ostrevan;

// The account's clock: the device's, moved to the server's time.
public partial class Member
{
    /// <summary>Seconds to add to the device's clock to match the server's.</summary>
    public int ClientClockOffset { get; set; }

    /// <summary>A shift of this account's clock that the server keeps.</summary>
    public int DateOffset => Int(NameHash.DateOffset);

    public int GetDateOffset() => unchecked(DateOffset + ClientClockOffset);

    /// <summary>The account's present, in seconds since 1970. The sum wraps at 32 bits, because offsets of that size
    /// must also mend device clocks that are decades off; without a sign it is good until 2106.</summary>
    public virtual long GetDate() => unchecked((uint)((int)Utc.GetDate() + GetDateOffset()));

    public void SetClientClockOffset(long serverTime) =>
        ClientClockOffset = unchecked(ClientClockOffset + (int)(serverTime - GetDate()));
}
