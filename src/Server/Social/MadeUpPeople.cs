namespace Ostrevan.Server.Social;

/// <summary>All whom the game plays, and the kingdoms that come with them.</summary>
public sealed class MadeUpPeople
{
    const long FirstId = 1_000, IdsPerKingdom = 100, FirstIdWithoutKingdom = 90_000;

    readonly Dictionary<long, MadeUpPerson> people = [];
    readonly KingdomText[] kingdoms;

    public MadeUpPeople(ServerContent content)
    {
        var read = Array.Empty<KingdomText>();
        var others = Array.Empty<PersonText>();
        content.Use("Server/Kingdoms.json", text => read = JsonUtility.DeserializeObject<KingdomText[]>(text)!);
        content.Use("Server/People.json", text => others = JsonUtility.DeserializeObject<PersonText[]>(text)!);
        kingdoms = read;
        foreach (var (place, kingdom) in kingdoms.Index()) Add(kingdom.Members, FirstId + IdsPerKingdom * (place + 1));
        Add(others, FirstIdWithoutKingdom);
    }

    public IReadOnlyCollection<MadeUpPerson> All => people.Values;
    public IEnumerable<MadeUpPerson> WithoutKingdom => people.Values.Where(person => person.MemberId >= FirstIdWithoutKingdom);

    public static bool Include(long memberId) => memberId is >= FirstId and < Member.FirstPlayerId;

    public MadeUpPerson? Find(long memberId) => people.GetValueOrDefault(memberId);

    /// <summary>What the game comes with becomes like the kingdoms of players.</summary>
    internal void Settle(KingdomStore store, RNGoddess random)
    {
        foreach (var (place, text) in kingdoms.Index())
        {
            if (store.Find(place + 1) == null) Found(store, place + 1, text, random);
            if (store.Find(place + 1) is not { } kingdom) continue;
            DateSeats(store, kingdom);
            if (FindMissing(kingdom.Kingdom, text).ToArray() is { Length: > 0 } missing) store.Change(kingdom, missing, random);
        }
    }

    /// <summary>Older kingdoms have other texts, in one language, and don't say what they like. What players have written stays.</summary>
    static IEnumerable<ResourceChange> FindMissing(Kingdom kingdom, KingdomText text)
    {
        if (kingdom.Name != text.Name && Include(kingdom.LastEditedKingdomNameMemberId))
            yield return new ChangeStringSet("Name", text.Name);
        if (kingdom.RecruitmentMessage != text.RecruitmentMessage && Include(kingdom.LastEditedRecruitMessageMemberId))
            yield return new ChangeStringSet("RecruitmentMessage", text.RecruitmentMessage);
        if (kingdom.LoginMessage != text.LoginMessage && Include(kingdom.LastEditedKingdomMessageMemberId))
            yield return new ChangeStringSet("LoginMessage", text.LoginMessage);
        var flags = kingdom.SettingsFlags & ~KingdomSettings.Likes | text.KingdomSettingsFlags;
        if (kingdom.SettingsFlags != flags) yield return new ChangeIntSet("KingdomSettingsFlags", (int)flags);
        if (kingdom.PlayStyle != text.KingdomPlayStyle && HasOldStyle(kingdom))
            yield return new ChangeIntSet("KingdomPlayStyle", text.KingdomPlayStyle);
    }

    /// <summary>It went by the kingdom's place in the list. What a player has chosen is noted among the settings, too.</summary>
    static bool HasOldStyle(Kingdom kingdom) => kingdom.PlayStyle == (kingdom.KingdomId - 1) % KingdomSettings.PlayStyles
        && (kingdom.SettingsFlags & ~KingdomSettings.Likes) == Kingdom.KingdomSettingsFlag.None;

    /// <summary>Who comes with a kingdom was there before any player, one after the other. Older kingdoms don't know when.</summary>
    static void DateSeats(KingdomStore store, StoredKingdom kingdom)
    {
        var undated = kingdom.Seats.FindAll(seat => seat.JoinDate == 0);
        if (undated.Count == 0) return;
        // Players may have written the message anew since they came.
        var firstPlayer = kingdom.Seats.Except(undated).Select(seat => seat.JoinDate).Append(kingdom.Kingdom.LoginMessageDate).Min();
        foreach (var (place, seat) in undated.Index())
            seat.JoinDate = firstPlayer - (undated.Count - place) * TimeUtility.SECONDS_IN_WEEK;
        store.Save(kingdom);
    }

    void Found(KingdomStore store, long id, KingdomText text, RNGoddess random)
    {
        var stored = new StoredKingdom(AccountRecipes.CreateKingdom(id, "[]"));
        var now = Utc.GetDate();
        var leader = people[FirstId + IdsPerKingdom * id];
        stored.Seats.AddRange(text.Members.Index().Select(member =>
            new KingdomSeat { MemberId = leader.MemberId + member.Index, Rank = RankAt(member.Index) }));
        store.Change(stored,
        [
            .. KingdomTexts.Name(text.Name, leader.MemberId), .. KingdomTexts.Recruitment(text.RecruitmentMessage, leader.MemberId),
            .. KingdomTexts.Login(text.LoginMessage, leader.Account, now),
            new ChangeLongSet("LeaderMemberId", leader.MemberId), new ChangeIntSet("MemberCountCached", text.Members.Length),
            new ChangeIntSet("MinimumHeroLevelRequirement", text.MinimumHeroLevelRequirement),
            new ChangeIntSet("IsInviteOnly", text.IsInviteOnly), new ChangeIntSet("Crests", text.Crests),
            new ChangeIntSet("KingdomSettingsFlags", (int)text.KingdomSettingsFlags),
            new ChangeIntSet("ChapterBackgroundIndex", text.ChapterBackgroundIndex),
            new ChangeIntSet("KingdomPlayStyle", text.KingdomPlayStyle),
            .. KingdomDay.Begin(stored.Kingdom, random, now), KingdomDefenses.Begin(random, now),
        ], random);
    }

    static int RankAt(int place) => place switch { 0 => 3, 1 => 2, 2 or 3 => 1, _ => 0 };

    void Add(PersonText[] texts, long firstId)
    {
        foreach (var (place, text) in texts.Index())
            people.Add(firstId + place, new MadeUpPerson(firstId + place, text.Name, text.CharacterId, text.HeroLevel, people.Count));
    }

    sealed record KingdomText(
        string Name, string RecruitmentMessage, string LoginMessage, int MinimumHeroLevelRequirement, int IsInviteOnly,
        int KingdomPlayStyle, Kingdom.KingdomSettingsFlag KingdomSettingsFlags, int Crests, int ChapterBackgroundIndex,
        PersonText[] Members);
    sealed record PersonText(string Name, int HeroLevel, int CharacterId);
}
