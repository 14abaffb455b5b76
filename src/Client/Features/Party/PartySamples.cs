namespace Ostrevan.Client.Tools;

/// <summary>A party for screens that are shown alone.</summary>
static class PartySamples
{
    const int Battle = 400003;

    public static PartyRoomInfo Describe(Member member) => new()
    {
        PartyId = 7, AllowPublic = true, AllowFriend = true, AllowKingdom = true, BattleId = Battle,
        MemberInfos = [new PartyMemberInfo(member, isLeader: true) { InRoom = true, Ready = true }, Guest(2, "Old Pim", isReady: true),
            Guest(3, "Maud", isReady: false)],
    };

    public static PartySearchResult Find(Member member) => new()
    {
        InvitedParties = [Found(1, Battle, "Old Pim", "Maud")],
        PublicParties = [Found(2, 0, "Tansy"), Found(3, Battle, "Hob", "Wren", "Perkin")],
    };

    static PartyMemberInfo Guest(int id, string name, bool isReady) => new()
    {
        MemberId = id, Name = name, ActiveHeroCharacterId = id, ActiveHeroLevel = 20 + id, ActiveHeroElementAffinity = id, InRoom = true,
        Ready = isReady,
    };

    static FoundParty Found(long id, int battle, params string[] names) => new()
    {
        PartyId = id, BattleId = battle, MemberLimit = GameVariables.Inst.Party.MaxPartySize,
        Members = [.. names.Select((name, place) => new FoundPartyMember
        {
            HeroCharacterId = (int)id * 2 + place, HeroLevel = 18 + place, Leader = place == 0, MemberId = place + 1,
            MemberName = LocalizationCodesUtility.CreateMemberInformationString(place + 1, name, "", 0),
        })],
    };
}
