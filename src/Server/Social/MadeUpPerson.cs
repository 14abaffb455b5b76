namespace Ostrevan.Server.Social;

/// <summary>Somebody whom the game itself plays, so that nobody plays alone.</summary>
/// <param name="Place">In the order of names, which deals out the ways to write.</param>
public sealed record MadeUpPerson(long MemberId, string Name, int CharacterId, int HeroLevel, int Place)
{
    const int Day = 24 * 60 * 60;

    CharacterDataProgress? hero;

    /// <summary>As others see them.</summary>
    public Member Account => field ??= Create();

    /// <summary>Of the two titles that each rank has, women go by the second.</summary>
    int TitleForm => DataManager<CharacterData>.Get(CharacterId)?.Gender == "Female" ? 1 : 0;

    CharacterDataProgress Hero => hero ??= SampleHeroes.Create(CharacterId, HeroLevel);

    /// <summary>Everybody looks in once a day.</summary>
    public long GetLastSeenDate(long now)
    {
        var today = now / Day;
        return FindVisit(today) is var visit && visit <= now ? visit : FindVisit(today - 1);
    }

    long FindVisit(long day) => day * Day + LuckOn(day) % Day;

    /// <summary>The same all day, and whoever asks.</summary>
    /// <returns>Never negative.</returns>
    public int LuckOn(long day, string what = "") => LastingLuck.Draw($"{MemberId}:{day}:{what}");

    public int CountLevelsTo(int level) => Math.Abs(HeroLevel - level);

    /// <summary>Their gear is not kept piece by piece.</summary>
    public T Dress<T>(T info) where T : MinimalPublicMemberInfo
    {
        (info.HeroGearScore, info.HeroStats) = (Hero.GearScore, Hero.CurrentStats);
        return info;
    }

    Member Create() => AccountRecipes.CreateMember(MemberId, $$"""
        [<"person", [], [
            {ChangeStringSet,"MemberName","{{Name}}"}, {ChangeStringSet,"NameCode","{{Name.ToUpperInvariant()}}"},
            {ChangeIntSet,"KingdomRankNameType",{{TitleForm}}},
            {ChangeIntSet,"HighestHeroLevel",{{HeroLevel}}}, {ChangeObjectAdd,"Citadel",[{ChangeIntSet,"Level",{{HeroLevel / 2}}}](,1)},
            {ChangeObjectAdd,"Hero",[{ChangeStringSet,"Name","{{Name}}"}, {ChangeIntSet,"CharacterId",{{CharacterId}}},
                {ChangeIntSet,"Level",{{HeroLevel}}}, {ChangeIntSet,"Active",1}](,2)}
        ]>]
        """);
}
