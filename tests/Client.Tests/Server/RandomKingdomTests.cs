/*
 * Plays a long random quarrel between four clients on one server and compares all sides after each
 * request. Quarrel picks an asker, Ask builds one request from that player's present state, and
 * the answer is counted under the name of the request. In between, time leaps forward, kingdoms
 * get ingots and players get coins and crests, so that costly requests have a chance. All draws of
 * this class come from one seeded generator, so one more or one fewer draw anywhere changes all
 * that follows.
 */
using Ostrevan.Server.Social;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Four players ask whatever comes to their minds, possible or not. After each request all sides hold the same.</summary>
public sealed class RandomKingdomTests(ServerContentFixture fixture) : KingdomVisit(fixture)
{
    /// <summary>
    /// The fixed seed lets a failure be repeated; the message of the failed comparison tells at
    /// which step it came.
    /// </summary>
    readonly Random random = new(20262);
    Client[] players = [];

    [Fact]
    public void FourPlayersQuarrelAndStillAgree() => Quarrel(300);

    /// <summary>
    /// Runs only when it is asked for by name. A request that was refused each time has the count 0
    /// in the result and fails the test.
    /// </summary>
    [Fact(Explicit = true)]
    public void EverythingSucceedsOnceInALongQuarrel() => Assert.DoesNotContain(Quarrel(10_000), request => request.Value == 0);

    /// <returns>How often each request was granted.</returns>
    SortedDictionary<string, int> Quarrel(int count)
    {
        using var clock = new LaterClock(TimeSpan.Zero);
        players = [Join(), Join(), Join(), Join()];
        var done = new SortedDictionary<string, int>(StringComparer.Ordinal);
        for (var i = 0; i < count; i++)
        {
            // Comes at steps 39, 79, 119 and so on, seven times in 300. The clock goes ahead by 1
            // to 29 hours.
            if (i % 40 == 39)
            {
                clock.Lead += TimeSpan.FromHours(random.Next(1, 30));
                foreach (var kingdom in Server.Kingdoms.All.ToArray())
                    Server.Kingdoms.Change(kingdom, [new ChangeIntAdd("Ingot", 600)], Server.Random);
                // The returned clients replace the old ones in the field, since Ask and MakeRich
                // find their players there.
                players = [.. players.Select(Return)];
            }
            // At step 39 this follows the return above, so the gifts go to the clients that are
            // used from then on.
            if (i % 10 == 9) MakeRich();
            var asker = players[random.Next(players.Length)];
            var request = Await(Ask(RoomOf(asker)));
            // A refusal adds 0 but still makes an entry. That is how the long quarrel can tell a
            // request that never succeeded.
            done[request.GetSyncName()] = done.GetValueOrDefault(request.GetSyncName()) + (request.GetError() ? 0 : 1);
            AssertAllAgree($"{i}, {asker.Member!.Name}, {request.GetSyncName()}: {request.GetResult()}");
        }
        return done;
    }

    /// <summary>Else nobody could buy anything for long.</summary>
    void MakeRich()
    {
        var crests = new KingdomCrests(Server);
        foreach (var player in players)
        {
            Server.ChangeOther(player.Member!.MemberId, new ChangeIntAdd("Coin", 5_000));
            crests.Earn(player.Member, random.Next(1, 120));
        }
    }

    SyncInfo Ask(ClientRoom_Social room)
    {
        var kingdom = room.NetRoomInfo.Kingdom;
        var member = room.Client.Member!;
        // May be the asker too, so players also try to promote, demote or kick themselves.
        var other = players[random.Next(players.Length)].Member!;
        var rank = random.Next(-1, 5);
        // Without a kingdom only 0 to 7 are drawn, with one 0 to 31. That is why the arms from 8
        // on may rely on a kingdom. Several numbers on one arm make it likelier: joining has 3
        // chances in 8 for a player without a kingdom. When there are no bazaar deals, 22 to 24
        // fail their condition and fall through to the last arm, so no index is drawn from an
        // empty list.
        return random.Next(kingdom == null ? 8 : 32) switch
        {
            0 or 1 => room.Do_Create(Any("Left", "Right", "Up", "No", "<b>Down</b>", "Somewhere else entirely, and further")),
            2 or 3 or 4 => room.Do_Join(players[random.Next(players.Length)].Member!.KingdomId),
            5 => room.Do_KingdomSearch(
                random.Next(-1, 5), random.Next(-1, 5), random.Next(-1, 9), -1, Any("", "e", "|"), random.Next(-1, 3)),
            6 => room.Do_RequestLeaderboardInfo(),
            7 => random.Next(4) == 0 ? room.Do_Leave(member.KingdomId, random.Next(2) == 0) : room.Do_ChangeRoom(RoomType.Social),
            8 or 9 => room.Do_Kick(random.Next(3) == 0 ? other.MemberId : 5),
            10 or 11 or 12 => room.Do_Promote(other.MemberId, other.KingdomRank + 1),
            13 => room.Do_Promote(other.MemberId, rank),
            14 => room.Do_Demote(other.MemberId, other.KingdomRank - 1),
            15 => room.Do_Demote(other.MemberId, rank),
            16 => room.Do_TransferLeadership(other.MemberId),
            17 or 18 => room.Do_SaveAdminChanges(AnyChanges()),
            19 => room.Do_TreasuryPurchaseKingdomGift(),
            20 => room.Do_TreasuryPurchaseBazaarRestock(),
            21 => room.Do_TreasuryPurchaseSpiritShield(),
            22 or 23 or 24 when kingdom!.BazaarDeals.Count > 0 =>
                room.Do_BazaarPurchaseBazaarDeal(kingdom.BazaarDeals[random.Next(kingdom.BazaarDeals.Count)], random.Next(-1, 3)),
            25 => room.Do_ChangeKingdomRankNameType(random.Next(-1, 3)),
            26 => room.Do_ClearKingdomNotifications(random.Next(-1, 2)),
            27 => room.Do_MemberCustomizationsChanged(),
            28 => room.Do_SendKingdomInvite(random.Next(2) == 0 ? other.MemberId : 90_000 + random.Next(30)),
            29 => room.Do_DismissKingdomInvite(other.KingdomId),
            30 => room.Client.ChatClient.ChatRoom!.Do_UpdateSettings(random.Next(0, 5), random.Next(2) == 0, random.Next(2) == 0),
            _ => room.Do_GetKingdomProfileData(random.Next(2) == 0 ? member.KingdomId : random.Next(20)),
        };
    }

    KingdomChanges AnyChanges()
    {
        // Ranges reach beyond what a player could sensibly pick, such as -1, so refusals are tried
        // as well. The empty name stands twice to come up in half of the draws.
        var changes = new KingdomChanges
        {
            Name = Any("", "", "Left", "Elsewhere"), LoginMessage = Any("", "Hello", "a|b]"), WeeklyCrestRequirement = random.Next(-2, 5),
            MinimumHeroLevel = random.Next(-1, 3), IsInviteOnly = random.Next(-1, 2), PlayStyle = random.Next(-1, 5),
        };
        if (random.Next(3) == 0) changes.AddRankNameChange(random.Next(0, 4), random.Next(0, 2), Any("Guest", "<size=9>"));
        return changes;
    }

    /// <summary>
    /// Needs at least one thing; a repeated one is drawn more often.
    /// </summary>
    T Any<T>(params T[] things) => things[random.Next(things.Length)];
}
