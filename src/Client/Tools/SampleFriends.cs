namespace Ostrevan.Client.Tools;

/// <summary>Whom the player of a screen that is shown alone knows.</summary>
static class SampleFriends
{
    public const int Most = 50;

    public static FriendRoomInfo Describe() => new()
    {
        FriendMemberInfos = [Describe(1, "Hester", 3, 34, isFavourite: true), Describe(2, "Odo", 1, 12), Describe(3, "Marigold", 5, 21)],
        InboundInviteMemberInfos = [Describe(4, "Wat", 7, 48)],
        OutboundInviteMemberInfos = [Describe(5, "Old Pim", 2, 50)],
    };

    static FriendInfo Describe(long id, string name, int character, int level, bool isFavourite = false) => new()
    {
        MemberId = id, Name = name, HeroName = name, HeroCharacterId = character, HeroLevel = level, CitadelLevel = level / 2,
        Favorite = isFavourite,
    };
}
