namespace Ostrevan.Client.Tests.Server;

/// <summary>Whatever is asked, possible or not, both sides hold the same account afterwards.</summary>
public sealed class RandomRequestTests(ServerContentFixture fixture) : CollectableVisit(fixture)
{
    const int Count = 1000;

    readonly Random random = new(20261);

    [Fact]
    public void AThousandRequestsLeaveOneAccount()
    {
        var hub = EnterRich();
        var requests = All(hub);
        var done = new int[requests.Length];
        for (var i = 0; i < Count; i++)
        {
            if (i % 10 == 0) Wait(hours: 1);
            var which = random.Next(requests.Length);
            if (!Connection.Await(requests[which]()).GetError()) done[which]++;
            if (i % 100 == 0) AssertSameOnServer();
        }
        AssertSameOnServer();
        Assert.DoesNotContain(0, done);
    }

    Func<SyncInfo>[] All(ClientRoom hub) =>
    [
        () => hub.Do_EquipItem(Any(FirstItem), (EquipSlotType)random.Next(-1, 14)),
        () => hub.Do_EquipSpell(Any(FirstSpell), random.Next(-1, 6)),
        () => hub.Do_EquipMinion(Any(FirstMinion), random.Next(-1, 3)),
        () => hub.Do_UnequipItem(Any(FirstItem)),
        () => hub.Do_UnequipSpell(Any(FirstSpell)),
        () => hub.Do_UnequipMinion(Any(FirstMinion)),
        () => hub.Do_SetLoadoutSlotIndex(random.Next(-1, 9)),
        () => hub.Do_UpdateItemFlags(Any(FirstItem), random.Next(-1, 256), random.Next(2) == 0),
        () => hub.Do_UpdateSpellFlags(Any(FirstSpell), random.Next(-1, 256), random.Next(2) == 0),
        () => hub.Do_UpdateMinionFlags(Any(FirstMinion), random.Next(-1, 256), random.Next(2) == 0),
        () => hub.Do_MissionNew(Any(FirstChest), Any(FirstMinion)),
        () => hub.Do_MissionAccept(AnyMission()),
        () => hub.Do_MissionSkip(AnyMission()),
        () => hub.Do_MissionCancel(AnyMission()),
        () => hub.Do_SkipMinionRest(Any(FirstMinion)),
        () => hub.Do_UnlockChest(Any(FirstChest), random.Next(2) == 0, random.Next(2) == 0),
        () => hub.Do_SalvageChest(Any(FirstChest)),
        () => hub.Do_UpgradeItem(OneOf(Member.Items), random.Next(-1, 9), random.Next(-1, 3)),
        () => hub.Do_UpgradeSpell(OneOf(Member.AllSpells), random.Next(-1, 9), random.Next(-1, 3)),
        () => hub.Do_UpgradeMinion(OneOf(Member.Minions), random.Next(-1, 9), random.Next(-1, 3)),
        () => hub.Do_SalvageItem(Rarely(FirstItem)),
        () => hub.Do_SalvageSpell(Rarely(FirstSpell)),
        () => hub.Do_SalvageMinion(Rarely(FirstMinion)),
        () => hub.Do_MassSalvageItems([Rarely(FirstItem), Any(FirstItem)]),
        () => hub.Do_MassSalvageSpells([Rarely(FirstSpell), Any(FirstSpell)]),
        () => hub.Do_MassSalvageMinions([Rarely(FirstMinion), Any(FirstMinion)]),
    ];

    T OneOf<T>(List<T> owned) => owned[random.Next(owned.Count)];

    /// <summary>Most of what there is should be left for the other requests.</summary>
    long Rarely(int first) => random.Next(4) == 0 ? Any(first) : -1;

    long AnyMission() => Member.ChestMissions.Count > 0 ? Member.ChestMissions[random.Next(Member.ChestMissions.Count)].ResourceId : -1;

    /// <summary>Mostly something that the player owns.</summary>
    long Any(int first) => random.Next(20) == 0 ? random.Next(-1, 6000) : first + random.Next(Pieces);
}
