/*
 * Sends random requests, many of them impossible, and checks that client and server still hold the
 * same account. Each test prepares a rich account and hands AskAll a function that lists the
 * possible requests as delegates. AskAll draws from that list, counts what was granted by position
 * in it, lets time pass and renews the list now and then. At the end the accounts must agree and
 * each request must have been granted at least once. The helpers at the bottom choose arguments
 * that mostly fit the account but sometimes do not.
 */
namespace Ostrevan.Client.Tests.Server;

/// <summary>Whatever is asked, possible or not, both sides hold the same account afterwards.</summary>
public sealed class RandomRequestTests(ServerContentFixture fixture) : CitadelVisit(fixture)
{
    /// <summary>
    /// The least number of requests in a test; AskAll goes on to ten times as many while something
    /// has not yet been granted.
    /// </summary>
    const int Count = 1000;

    static readonly string[] grown = ["Guard", "Armorer", "Artisan", "Weaponsmith", "Seneschal", "Fae"];

    /// <summary>
    /// Seeded, so a failing run can be repeated. Adding a request to a list changes the whole
    /// sequence after it.
    /// </summary>
    readonly Random random = new(20261);

    [Fact]
    public void AThousandRequestsLeaveOneAccount()
    {
        var hub = EnterRich();
        AskAll(() => All(hub));
    }

    [Fact]
    public void AThousandRequestsInTheCitadelLeaveOneAccount()
    {
        EnterCitadel();
        foreach (var role in grown) Grow(role, 50, 5);
        // The citadel gets the experience for level 2, and all of the pieces become epic with an
        // element, which gives the smiths something they can reforge.
        Give([new ChangeNavigate("Citadel", new ChangeLongSet("Experience", ProgressionUtility.Citadel.GetTotalXpForLevel(2))),
            .. Enumerable.Range(0, Pieces).Select(i => new ChangeNavigate(FirstItem + i,
                new ChangeIntSet("CurrentRarity", (int)RarityType.Epic), new ChangeIntSet("Element", 1)))]);
        // The rooms are entered anew each time, so the delegates have to be made for the Room that
        // is current after GoToCitadel. Those from the list before would still ask through the
        // earlier room.
        AskAll(() =>
        {
            // Home has new missions now and then.
            Connection.Await(Room.Do_ChangeRoom(RoomType.Anchor));
            Connection.Enter<ClientRoom_Anchor>();
            GoToCitadel();
            return AllOf(Room);
        });
    }

    /// <param name="begin">Lists what can be asked, from time to time.</param>
    void AskAll(Func<Func<SyncInfo>[]> begin)
    {
        // This first list only gives the size of the counter; step 0 fetches it again. Since
        // grants are counted by index, begin has to return the same requests in the same order
        // each time.
        var requests = begin();
        var done = new int[requests.Length];
        // Some need luck; there is no end to it before each has been granted once.
        for (var i = 0; i < Count || (done.Contains(0) && i < 10 * Count); i++)
        {
            // Without the passing hours, crafting and missions that take time would seldom be
            // finished. A thousand requests span 100 hours.
            if (i % 10 == 0) Wait(hours: 1);
            if (i % 100 == 0) requests = begin();
            var which = random.Next(requests.Length);
            // The delegate is called here, not when the list is made, so its arguments are drawn
            // from the account as it is now.
            if (!Connection.Await(requests[which]()).GetError()) done[which]++;
            // Comparing at intervals narrows down where the two sides parted; the comparison after
            // the loop covers the last stretch.
            if (i % 100 == 0) AssertSameOnServer();
        }
        AssertSameOnServer();
        // Comparing text instead of a flag puts the positions of the requests that were never
        // granted into the failure message, such as "3, 17". They count from 0 in the list that
        // begin returns.
        Assert.Equal("", string.Join(", ", done.Index().Where(request => request.Item == 0).Select(request => request.Index)));
    }

    /// <summary>
    /// Most ranges start at -1 and end beyond the usual choices, so that refusals are compared too.
    /// A new request belongs in here only if the rich account can be granted it at some time, or
    /// the test fails at its end.
    /// </summary>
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

    /// <summary>
    /// The same for the citadel. Workers, goals and expeditions are looked up in the account at
    /// each call, since earlier requests change them.
    /// </summary>
    Func<SyncInfo>[] AllOf(ClientRoom_Tavern room) =>
    [
        () => room.Do_UpdateFollowerFlags(AnyFollower(), random.Next()),
        () => room.Do_FollowerUpgrade(OneOf(Member.FollowerRetinue), random.Next(52), random.Next(-1, 7)),
        () => room.Do_FollowerCraft(AnyFollower()),
        () => room.Do_FollowerCraftWithChoice(AnyFollower(), random.Next(-1, 8), AnyChoice()),
        () => room.Do_FollowerCraftInventorySpace(HashOf("Guard"), random.Next(-1, 3), random.Next(3), random.Next(3)),
        () => room.Do_FollowerSpeedUp(AnyWorker()),
        () => room.Do_FollowerCollect(AnyFollower()),
        () => room.Do_FollowerCollectAll([AnyFollower(), AnyFollower()]),
        () => room.Do_FollowerTrade(HashOf("Seneschal"), random.Next(-1, 6), null, null),
        () => room.Do_FollowerPurhcase(HashOf("Fae"), OneOf([.. GameVariables.Inst.FollowerRecipeIds["Fae"], "account"])),
        () => room.Do_FollowerReforgeAttributes(AnySmith(), Any(FirstItem), random.Next(2) == 0),
        () => room.Do_FollowerReforgeElement(AnySmith(), Any(FirstItem), random.Next(2) == 0),
        () => room.Do_FollowerSelectElement(AnySmith(), Any(FirstItem), random.Next(-1, 6)),
        () => room.Do_CitadelLevelUp(random.Next(-1, 8), random.Next(-1, 4)),
        () => room.Do_CitadelResetLevel(),
        () => room.Do_AcceptGoalsReward(OneOf([.. Member.ActiveGoals.Values.SelectMany(tasks => tasks)]).ResourceId),
        () => room.Do_MinionMissionStart(AnyExpedition(), [Any(FirstMinion), -1]),
        () => room.Do_MinionMissionCollectReward(AnyExpedition()),
        () => room.Do_MinionMissionSkip(AnyExpeditionUnderWay()),
    ];

    /// <summary>
    /// One time in twenty any number at all, which most likely belongs to no follower.
    /// </summary>
    int AnyFollower() => random.Next(20) == 0 ? random.Next() : OneOf(Member.FollowerRetinue).Hash;
    /// <summary>
    /// Prefers a crafter who is still at work, as an idle one has nothing to speed up. With nobody
    /// working it asks for any follower.
    /// </summary>
    int AnyWorker() => Member.FollowerRetinue
        .Find(building => GameVariables.IsFollowerCrafter(building) && building.RemainingTime > 0)?.Hash ?? AnyFollower();

    int AnySmith() => HashOf(OneOf(["Armorer", "Artisan", "Weaponsmith"]));
    /// <summary>
    /// -1 stands in when there are none, because OneOf cannot draw from an empty list.
    /// </summary>
    long AnyExpedition() => Member.MinionMissions.Count > 0 ? OneOf(Member.MinionMissions).ResourceId : -1;

    /// <summary>
    /// Looks first for one in progress, since a blind draw would often hit one that cannot be
    /// skipped.
    /// </summary>
    long AnyExpeditionUnderWay() => Member.MinionMissions
        .Find(static mission => mission.Status == MinionMissionResource.StatusType.InProgress)?.ResourceId ?? AnyExpedition();

    static int HashOf(string role) => ResourceCache.TypeHash[role];

    /// <summary>
    /// A third of the draws makes no choice; the other two kinds fit different offers, so a choice
    /// of the wrong kind is sent as well.
    /// </summary>
    ResourceChangeChoice? AnyChoice() => random.Next(3) switch
    {
        0 => null,
        1 => new ChangeWithChoice.ChangeChoice(random.Next(-1, 6)),
        _ => new ChangeItemObjectAddWithChoice.ChangeChoice
            { GearType = (GearType)random.Next(-1, 12), GearSet = OneOf(["Guard", "Night", "None"]) },
    };

    /// <summary>
    /// The list must not be empty: Next(0) gives 0, and reading that index throws.
    /// </summary>
    T OneOf<T>(List<T> owned) => owned[random.Next(owned.Count)];

    /// <summary>Most of what there is should be left for the other requests.</summary>
    long Rarely(int first) => random.Next(4) == 0 ? Any(first) : -1;

    long AnyMission() => Member.ChestMissions.Count > 0 ? Member.ChestMissions[random.Next(Member.ChestMissions.Count)].ResourceId : -1;

    /// <summary>Mostly something that the player owns.</summary>
    long Any(int first) => random.Next(20) == 0 ? random.Next(-1, 6000) : first + random.Next(Pieces);
}
