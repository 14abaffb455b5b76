namespace Ostrevan.Server.Accounts;

/// <summary>Mends what an account has noted while the clock ran ahead. Everything would wait for that day again.</summary>
static class WrongClock
{
    /// <summary>When something was done or began. A right clock never writes them ahead.</summary>
    static readonly string[] pastDates =
        ["CollectDate", "JoinDate", "KingdomJoinDate", "LastNameChangeDate", "LastResetDate", "PurchaseDate", "StartDate"];

    /// <summary>What happened later than now has happened now, and still lasts as long.</summary>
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
