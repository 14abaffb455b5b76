namespace Ostrevan;

/// <summary>A player in a party.</summary>
[BlobPack("Ostrevan.Client.ClientRoom_Party+MemberInfo")]
public sealed class PartyMemberInfo : MinimalPublicMemberInfo
{
    [BlobPack] public int CitadelLevel;
    [BlobPack] public int ActiveHeroCharacterId;
    [BlobPack] public int ActiveHeroLevel;
    [BlobPack] public string ActiveHeroName = "";
    [BlobPack] public int ActiveHeroElementAffinity;
    [BlobPack] public bool InBattle;
    /// <summary>Present in the party's room.</summary>
    [BlobPack] public bool InRoom;
    [BlobPack] public bool Ready;
    [BlobPack] public bool Leader;

    /// <summary>Only of the hero whom a player shows to others it is told what they wear.</summary>
    public int ActiveHeroSkinId => ActiveHeroName == HeroName ? HeroSkinId : -1;

    public PartyMemberInfo() { }

    public PartyMemberInfo(Member member, bool isLeader) : base(member)
    {
        (Leader, CitadelLevel) = (isLeader, member.CitadelLevel);
        if (member.GetActiveHero() is not { } hero) return;
        ActiveHeroCharacterId = hero.CharacterId;
        ActiveHeroLevel = hero.Level;
        ActiveHeroName = hero.Name;
        var element = hero.ActiveLoadout == null
            ? DataManager<CharacterData>.Get(hero.CharacterId)?.ElementAffinity ?? ElementType.None
            : hero.GetCharacterDataProgress(
                member, isPvP: false, ignoreSpells: true, disableItemAbilities: false, addSpellSetBonuses: true).ElementAffinity;
        ActiveHeroElementAffinity = element.AsInt();
    }
}
