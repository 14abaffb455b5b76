namespace Ostrevan.Client;

/// <summary>Adds up the times during which the player was elsewhere.</summary>
struct TimeAway
{
    TimeSpan? left;

    /// <summary>Without an absence that still lasts.</summary>
    public TimeSpan Total { get; private set; }

    /// <summary>Leaving twice counts from the first time on.</summary>
    public void Leave(TimeSpan now) => left ??= now;

    public void ComeBack(TimeSpan now)
    {
        if (left is { } since) Total += now - since;
        left = null;
    }
}
