/*
 * Checks how friends, invitations and friends from the platform are merged into one list of rows,
 * in order and without the blocked.
 */
namespace Ostrevan.Client.Tests.Features.Chat;

public sealed class FriendListsTests
{
    const long Blocked = 9;

    static FriendInfo Make(long id, string name, bool isFavourite = false) => new() { MemberId = id, Name = name, Favorite = isFavourite };

    static FriendInfo MakeExternal(long id) =>
        new() { MemberId = id, Name = $"E{id}", PlatformUsername = "pim", IsExternalFriend = true, IsInternalFriend = false };

    [Fact]
    public void EverybodyIsListedOnceAndTheBlockedAreNot()
    {
        var room = new FriendRoomInfo
        {
            FriendMemberInfos = [Make(1, "Wat"), Make(2, "Odo"), Make(3, "Zoe", isFavourite: true), Make(Blocked, "Loud")],
            InboundInviteMemberInfos = [Make(4, "Ada"), Make(Blocked, "Loud")], OutboundInviteMemberInfos = [Make(5, "Pim")],
        };
        // 2 and 5 are known to the room already, so they keep their single row and only gain the
        // platform name "pim". 6 is new and gets a row behind the room's own friends, who are
        // sorted by favourite and then by name. 9 is dropped from each source.
        var lists = new FriendLists(room, [MakeExternal(2), MakeExternal(5), MakeExternal(6), MakeExternal(Blocked)], id => id == Blocked);

        Assert.Equal(["4 InboundRequest", "3 Friend", "2 Friend", "1 Friend", "6 Friend", "5 OutboundRequest"],
            lists.Rows.Select(row => $"{row.Info.MemberId} {row.Status}"));
        Assert.Equal(["", "", "pim", "", "pim", "pim"], lists.Rows.Select(row => row.Info.PlatformUsername));
        // A blocked friend still takes a place, and who asks the player takes none.
        Assert.Equal(5, lists.Count);
    }
}
