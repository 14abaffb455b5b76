using Ostrevan.Server.Social;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Every rank tries everything on every other one, whatever the buttons would allow.</summary>
public sealed class KingdomRightsTests(ServerContentFixture fixture) : KingdomVisit(fixture)
{
    /// <summary>In a kingdom with a leader: on which ranks somebody of rank 0, 1, 2 and 3 may do it.</summary>
    static readonly (string Name, string[] Targets, Func<ClientRoom_Social, long, int, SyncInfo> Act)[] deeds =
    [
        ("promote", ["", "", "01", "01"], (room, target, rank) => room.Do_Promote(target, rank + 1)),
        ("demote", ["", "", "1", "12"], (room, target, rank) => room.Do_Demote(target, rank - 1)),
        ("jump", ["", "", "", ""], (room, target, rank) => room.Do_Promote(target, rank + 2)),
        ("hand over", ["", "", "", "2"], (room, target, _) => room.Do_TransferLeadership(target)),
        ("kick", ["", "", "01", "012"], (room, target, _) => room.Do_Kick(target)),
    ];

    static readonly (string Name, int LeastRank, Func<ClientRoom_Social, long, SyncInfo> Act)[] affairs =
    [
        ("invite", 1, (room, stranger) => room.Do_SendKingdomInvite(stranger)),
        ("settings", 2, (room, _) => room.Do_SaveAdminChanges(new KingdomChanges { WeeklyCrestRequirement = 7 })),
        ("gift", 2, (room, _) => room.Do_TreasuryPurchaseKingdomGift()),
        ("restock", 2, (room, _) => room.Do_TreasuryPurchaseBazaarRestock()),
        ("shield", 2, (room, _) => room.Do_TreasuryPurchaseSpiritShield()),
        ("disband", 3, (room, _) => room.Do_Leave(room.Client.Member!.KingdomId, disband: true)),
    ];

    /// <summary>By somebody without a kingdom, and by the leader of another one; empty where it is their own kingdom's affair.</summary>
    static readonly (string Name, Func<ClientRoom_Social, Kingdom, SyncInfo> Act, string ForVisitor, string ForNeighbour)[] trespasses =
    [
        ("kick", (room, kingdom) => room.Do_Kick(kingdom.LeaderMemberId), Gone, OutOfDate),
        ("promote", (room, kingdom) => room.Do_Promote(kingdom.LeaderMemberId, 4), Gone, OutOfDate),
        ("demote", (room, kingdom) => room.Do_Demote(kingdom.LeaderMemberId, 2), Gone, OutOfDate),
        ("hand over", (room, kingdom) => room.Do_TransferLeadership(kingdom.LeaderMemberId), Gone, OutOfDate),
        ("settings", (room, _) => room.Do_SaveAdminChanges(new KingdomChanges { WeeklyCrestRequirement = 7 }), Gone, ""),
        ("gift", (room, _) => room.Do_TreasuryPurchaseKingdomGift(), Gone, "[CANNOT_AFFORD]"),
        ("restock", (room, _) => room.Do_TreasuryPurchaseBazaarRestock(), Gone, "[CANNOT_AFFORD]"),
        ("shield", (room, _) => room.Do_TreasuryPurchaseSpiritShield(), Gone, "[CANNOT_AFFORD]"),
        ("deal", (room, kingdom) => room.Do_BazaarPurchaseBazaarDeal(kingdom.BazaarDeals[0], 1), Gone, "["),
        ("fight", (room, _) => room.Do_StartKingdomDefenseBattle(-1, 3), Gone, OutOfDate),
        ("title", (room, _) => room.Do_ChangeKingdomRankNameType(1), Gone, ""),
        ("invite", (room, _) => room.Do_SendKingdomInvite(90_000), Gone, "[ERROR_KINGDOM_INVITE_DECLINED]"),
        ("disband", (room, kingdom) => room.Do_Leave(kingdom.KingdomId, disband: true), "", OutOfDate),
        ("join", (room, kingdom) => room.Do_Join(kingdom.KingdomId), "[ERROR_KINGDOM_INVITE_ONLY]", OutOfDate),
        ("favour a stranger", (room, kingdom) => FriendsOf(room).Do_Favorite(kingdom.LeaderMemberId), OutOfDate, OutOfDate),
    ];

    /// <summary>What closes an open kingdom to a newcomer: its rules, and how many sit there already.</summary>
    static readonly (string Rule, int Value, int Members, string Expected)[] closedDoors =
    [
        ("MinimumHeroLevelRequirement", 50, 2, "[ERROR_KINGDOM_REQUIREMENTS]"),
        ("MinimumCitadelLevelRequirement", 50, 2, "[ERROR_KINGDOM_REQUIREMENTS]"),
        ("MinimumHeroLevelRequirement", 0, 30, "[ERROR_KINGDOM_FULL]"),
        ("MinimumHeroLevelRequirement", 0, 29, ""),
    ];

    const string Gone = "[ERROR_KINGDOM_GONE]", OutOfDate = "[ERROR_OUT_OF_DATE]";

    [Fact]
    public void OthersHaveNoSayInAKingdom()
    {
        var leader = Join();
        var visitor = Join();
        var neighbour = Join();
        Do(RoomOf(leader).Do_Create("Ours"));
        Do(RoomOf(neighbour).Do_Create("Theirs"));
        Do(RoomOf(leader).Do_SaveAdminChanges(new KingdomChanges { IsInviteOnly = 1 }));
        var kingdom = Server.Kingdoms.Find(leader.Member!.KingdomId)!;
        foreach (var player in new[] { visitor, neighbour }) Do(RoomOf(player).Do_JoinSecondaryRoom(RoomType.Friend));
        foreach (var (name, act, forVisitor, forNeighbour) in trespasses)
            foreach (var (player, expected) in new[] { (visitor, forVisitor), (neighbour, forNeighbour) })
            {
                var answer = Await(act(RoomOf(player), kingdom.Kingdom));
                Assert.True(answer.GetError() == (expected != ""), $"{name}: {answer.GetResult()}");
                Assert.StartsWith(expected, answer.GetError() ? $"{answer.GetResult()}" : "", StringComparison.Ordinal);
            }
        var chat = leader.ChatClient.KingdomChatRoomInfo!;
        foreach (var player in new[] { visitor, neighbour }) player.ChatClient.SendMessage(chat.ChatRoomId, "Psst!", "", "");
        AssertAllAgree();
        Assert.DoesNotContain(chat.ChatMessages, message => message.Body == "Psst!");
        Assert.Equal([leader.Member.MemberId], kingdom.Seats.Select(seat => seat.MemberId));
    }

    [Fact]
    public void WhatAKingdomAsksOfNewcomersHolds()
    {
        var leader = Join();
        var second = Join();
        var newcomer = Join();
        Do(RoomOf(leader).Do_Create("Mind the Step"));
        var kingdom = Server.Kingdoms.Find(leader.Member!.KingdomId)!;
        Do(RoomOf(second).Do_Join(kingdom.Id));
        foreach (var (rule, value, members, expected) in closedDoors)
        {
            var others = Server.People.WithoutKingdom.Take(members - 2).Select(person => new KingdomSeat { MemberId = person.MemberId });
            kingdom.Seats.AddRange(others);
            Server.Kingdoms.Change(kingdom, [new ChangeIntSet("MinimumCitadelLevelRequirement", 0), new ChangeIntSet(rule, value)],
                Server.Random);
            var answer = Await(RoomOf(newcomer).Do_Join(kingdom.Id));
            Assert.Equal((expected != "", expected), (answer.GetError(), answer.GetError() ? $"{answer.GetResult()}" : ""));
            kingdom.Seats.RemoveAll(seat => MadeUpPeople.Include(seat.MemberId));
        }
    }

    /// <summary>Two members who were there when the day began differ in nothing else.</summary>
    [Fact]
    public void OnlyThoseWhoPaidForTheWarmSeatBuyItsDeals()
    {
        var plain = Join(new ChangeIntAdd("Gem", 9_000));
        var paying = Join(new ChangeIntAdd("Gem", 9_000), new ChangeIntSet("VipTotalDays", 30_000));
        Do(RoomOf(plain).Do_Create("The Warm Seat"));
        Do(RoomOf(paying).Do_Join(plain.Member!.KingdomId));
        foreach (var player in new[] { plain, paying })
            Server.ChangeOther(player.Member!.MemberId, new ChangeLongSet("KingdomJoinDate", 1));
        HearAll();
        foreach (var (player, expected) in new[] { (plain, "[SHOP_PRODUCT_UNAVAILABLE]"), (paying, "") })
        {
            var deal = RoomOf(player).NetRoomInfo.Kingdom!.BazaarDeals.Find(deal => deal.IsVIPDeal)!;
            var answer = Await(RoomOf(player).Do_BazaarPurchaseBazaarDeal(deal, 1));
            Assert.Equal(expected, answer.GetError() ? $"{answer.GetResult()}" : "");
        }
        AssertAllAgree();
    }

    static ClientRoom_Friend FriendsOf(ClientRoom room) => room.Client.GetSecondaryRoomOfType<ClientRoom_Friend>((int)RoomType.Friend)!;

    [Fact]
    public void NobodyDoesMoreThanTheirRankAllows()
    {
        var leader = Join();
        var actor = Join();
        var target = Join();
        var stranger = Join();
        Do(RoomOf(leader).Do_Create("Ranks"));
        var kingdom = leader.Member!.KingdomId;
        Do(RoomOf(actor).Do_Join(kingdom));

        var faults = new List<string>();
        for (var mine = 0; mine <= 3; mine++)
            for (var theirs = 0; theirs <= 3; theirs++)
                foreach (var (name, targets, act) in deeds)
                {
                    if (mine == 3 && theirs == 3) continue;
                    var other = theirs == 3 ? leader : target;
                    HearAll();
                    if (!target.Member!.IsInKingdom)
                    {
                        // Whoever was kicked has to be asked.
                        SetRank(leader, 3);
                        Do(RoomOf(leader).Do_SendKingdomInvite(target.Member.MemberId));
                        Do(RoomOf(target).Do_Join(kingdom));
                    }
                    SetRank(leader, mine == 3 ? 0 : 3);
                    SetRank(actor, mine);
                    SetRank(target, theirs == 3 ? 0 : theirs);
                    var answer = Await(act(RoomOf(actor), other.Member!.MemberId, theirs));
                    var isDone = !answer.GetError();
                    if (isDone != targets[mine].Contains($"{theirs}")) faults.Add($"{mine} on {theirs}: {name} {answer.GetResult()}");
                }
        Assert.Empty(faults);

        for (var mine = 0; mine <= 3; mine++)
            foreach (var (name, leastRank, act) in affairs)
            {
                Server.Kingdoms.Change(Server.Kingdoms.Find(kingdom)!,
                    [new ChangeIntSet("Ingot", 200), new ChangeIntSet("BazaarStockAmount", 1)], Server.Random);
                SetRank(actor, mine);
                var answer = Await(act(RoomOf(actor), stranger.Member!.MemberId));
                // The one who comes second finds the shield in its place.
                if (answer.GetError() != mine < leastRank && !(name == "shield" && mine == 3)) faults.Add(
                    $"{mine}: {name} {answer.GetResult()}");
            }
        Assert.Empty(faults);
        Assert.Null(Server.Kingdoms.Find(kingdom));
        AssertAllAgree();
    }

    void SetRank(Client client, int rank) => Server.ChangeOther(client.Member!.MemberId, new ChangeIntSet("KingdomRank", rank));
}
