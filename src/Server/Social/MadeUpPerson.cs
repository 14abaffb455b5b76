namespace Ostrevan.Server.Social;

/// <summary>Somebody whom the game itself plays, so that nobody plays alone.</summary>
/// <param name="Place">In the order of names, which deals out the ways to write.</param>
public sealed record MadeUpPerson(long MemberId, string Name, int CharacterId, int HeroLevel, int Place)
{
    const int Day = 24 * 60 * 60, LongestAbsence = 20 * 60 * 60;

    CharacterDataProgress? hero;

    /// <summary>As others see them.</summary>
    public Member Account => field ??= Create();

    CharacterDataProgress Hero => hero ??= SampleHeroes.Create(CharacterId, HeroLevel);

    /// <summary>Everybody looks in once a day.</summary>
    public long GetLastSeenDate(long now) => now - (LuckOn(now / Day) & int.MaxValue) % LongestAbsence;

    /// <summary>The same all day, and whoever asks.</summary>
    public int LuckOn(long day, string what = "") => Crypto.DumbHash($"{MemberId}:{day}:{what}");

    /// <summary>Their gear is not kept piece by piece.</summary>
    public T Dress<T>(T info) where T : MinimalPublicMemberInfo
    {
        (info.HeroGearScore, info.HeroStats) = (Hero.GearScore, Hero.CurrentStats);
        return info;
    }

    Member Create()
    {
        var member = AccountRecipes.CreateMember(MemberId);
        member.ApplyChangeSet(ChangeSet.Of(0,
        [
            new ChangeStringSet("MemberName", Name), new ChangeStringSet("NameCode", Name.ToUpperInvariant()),
            new ChangeIntSet("HighestHeroLevel", HeroLevel),
            new ChangeObjectAdd("Hero",
                [new ChangeStringSet("Name", Name), new ChangeIntSet("CharacterId", CharacterId), new ChangeIntSet("Level", HeroLevel),
                    new ChangeIntSet("Active", 1)]) { ResourceId = 1 },
        ]));
        return member;
    }
}
