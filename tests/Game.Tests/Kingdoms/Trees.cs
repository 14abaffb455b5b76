namespace Ostrevan.Game.Tests.Kingdoms;

/// <summary>Small accounts and kingdoms, filled by the changes that a server would send.</summary>
static class Trees
{
    public static Kingdom Kingdom(params ResourceChange[] changes)
    {
        var kingdom = new Kingdom(validateResources: true)
        {
            KingdomId = 9,
            KingdomResource = Root<KingdomResource>("Kingdom"),
        };
        kingdom.PostUnpack(null);
        kingdom.ApplyChangeSet(Set(changes));
        return kingdom;
    }

    public static Member Member(params ResourceChange[] changes)
    {
        var member = new Member(validateResources: false) { MemberId = 7, RootResource = Root<RootResource>("Root") };
        member.PostUnpack(null);
        member.ApplyChangeSet(Set(changes));
        return member;
    }

    public static ChangeSet Set(params ResourceChange[] changes)
    {
        var set = new ChangeSet(1000);
        set.AddChanges([.. changes]);
        return set;
    }

    static T Root<T>(string type) where T : WrappedResource =>
        (T)WrappedResource.Create(new Resource(ResourceCache.TypeHash[type]))!;
}
