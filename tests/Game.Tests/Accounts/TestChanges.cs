namespace Ostrevan.Game.Tests.Accounts;

static class TestChanges
{
    static long lastResourceId = 1_000_000;

    /// <summary>Applies changes as the server would: every new record has an id. A timer gets its dates only while it
    /// has none.</summary>
    public static void Apply(this Member member, params ResourceChange[] changes)
    {
        GiveIds(changes);
        var set = new ChangeSet(1000);
        set.AddChanges([.. changes]);
        member.ApplyChangeSet(set);
    }

    static void GiveIds(ResourceChange[] changes)
    {
        foreach (var change in changes)
        {
            if (change is ChangeObjectAdd { ResourceId: 0 } add and not ChangeTimerObjectAdd)
                add.ResourceId = Interlocked.Increment(ref lastResourceId);
            GiveIds(change.Then ?? []);
        }
    }
}
