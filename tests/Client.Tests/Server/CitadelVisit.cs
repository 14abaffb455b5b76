namespace Ostrevan.Client.Tests.Server;

/// <summary>Tests in the citadel of a player who can pay for everything, over a real connection.</summary>
public abstract class CitadelVisit(ServerContentFixture fixture) : CollectableVisit(fixture)
{
    const int Plenty = 10_000_000;

    /// <summary>The citadel itself is not one of them.</summary>
    public static TheoryData<string> Roles { get; } =
    [
        "Farmer", "Miner", "Merchant", "Mage", "Locksmith", "Stablemaster", "Runesmith", "Armorer", "Artisan", "Weaponsmith", "Hunter",
        "Seneschal", "Fae", "Guard", "Dragon", "Bard",
    ];

    private protected ClientRoom_Tavern Room { get; private set; } = null!;

    private protected void EnterCitadel(params ResourceChange[] more)
    {
        EnterRich(more);
        GoToCitadel();
        Give([.. from name in new[] { "Coin", "Food", "Ore", "Gem" }.Concat(Names("Crystal_")).Concat(Names("Relic"))
                 select new ChangeIntSet(name, Plenty)]);
    }

    private protected void GoToCitadel()
    {
        Connection.Await(((ClientRoom)Connection.Client.PrimaryRoom!).Do_ChangeRoom(RoomType.Tavern));
        Room = Connection.Enter<ClientRoom_Tavern>();
    }

    /// <summary>On both sides.</summary>
    private protected void Give(params ResourceChange[] changes)
    {
        var account = Connection.Server.Sessions.Single(session => session.Member != null).Member!;
        foreach (var side in new[] { Member, account })
            side.ApplyChangeSet(ChangeSet.Of(0, [.. changes.Select(change => change.Clone())]), capResource: false);
        Connection.Server.Accounts.Save(account);
    }

    private protected BuildingResource Find(string role) => Member.FollowerRetinue.Single(building => building.Type == role);

    private protected void Grow(string role, int level, int rarity) =>
        Give(new ChangeNavigate(role, new ChangeIntSet("Level", level), new ChangeIntSet("CurrentRarity", rarity)));

    static IEnumerable<string> Names(string start) => ResourceCache.HashDefinition[ResourceCache.TypeHash["Root"]].AllowedIntFields
        .Select(hash => ResourceCache.HashType[hash]).Where(name => name.StartsWith(start, StringComparison.Ordinal));
}
