namespace Ostrevan.Server.Accounts;

/// <summary>A clock that is set right neither ends what runs nor lets anybody wait.</summary>
static class WrongClock
{
    /// <summary>When something was done or began. A right clock never writes them ahead.</summary>
    static readonly string[] pastDates =
        ["CollectDate", "JoinDate", "KingdomJoinDate", "LastNameChangeDate", "LastResetDate", "PurchaseDate", "StartDate"];

    /// <summary>A computer with an empty battery believes that it is brand-new: older than the first season. Nothing is over then, and
    /// what an account has noted is right.</summary>
    public static bool IsBehind(long now) => now < SeasonDataManager.Inst?.AllData?.FirstOrDefault()?.StartDate;

    /// <summary>Mends what has been noted while the clock ran ahead, or everything would wait for that day again. What happened later than
    /// now has happened now, and still lasts as long.</summary>
    public static IEnumerable<ResourceChange> Mend(WrappedResource resource, long now)
    {
        foreach (var date in resource.LongFields.Where(date => date.Value > now && pastDates.Contains(date.Type)))
        {
            yield return new ChangeLongSet(date.Type, now);
            if (date.Type == "StartDate") yield return new ChangeLongSet("EndDate", now + resource.GetLong("EndDate", 0) - date.Value);
        }
        foreach (var child in resource.ResourceFields)
            if (Mend(child, now).ToArray() is { Length: > 0 } changes)
                yield return new ChangeNavigate($"{child.Type}({child.ResourceId})", changes);
    }
}
