namespace Ostrevan;

/// <summary>A player comes home. The account knows the last day only until the new one is noted.</summary>
/// <param name="LastDay">When the day began on which the player was here before; 0 for a first visit.</param>
/// <param name="Today">When this day began.</param>
public readonly record struct Arrival(long LastDay, long Today, long Now)
{
    public static Arrival Of(Member member) =>
        new(member.LastResetDate, GameVariables.GetLastDailyReset(member.GetDate()), member.GetDate());

    public bool IsNewDay => LastDay != Today;
}
