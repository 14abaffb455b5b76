/*
 * Answers questions about a member from its lists, such as which hero, run, mission, mail or offer
 * belongs to an id. The plain lookups return the first match or null, and the TryGet methods wrap
 * them for callers that want to branch. Collectables and typed resources come from RootResource
 * instead. GetLeague prefers the league in the tourney record and works it out from the trophies
 * only without one. Nothing here changes the lists, but the objects handed out are the ones held
 * in them, so a caller's change to one is seen by later lookups.
 */
using System.Diagnostics.CodeAnalysis;

namespace Ostrevan;

// Finds heroes and their gear, spells and minions.
public partial class Member
{
    /// <summary>
    /// Null for an unknown id. GetMainHero relies on that to fall through to the first hero, and
    /// with no heroes at all it returns null too.
    /// </summary>
    public HeroResource? GetHero(long resourceId) => Heroes.Find(hero => hero.ResourceId == resourceId);

    public bool TryGetHero(long resourceId, [NotNullWhen(true)] out HeroResource? hero) =>
        (hero = GetHero(resourceId)) != null;

    /// <summary>
    /// Takes the first hero marked active. Nothing here checks that only one is, so the code that
    /// sets Active has to see to it.
    /// </summary>
    public HeroResource? GetActiveHero() => Heroes.Find(hero => hero.Active);

    /// <summary>The first hero where none is the main one.</summary>
    public HeroResource? GetMainHero() => GetHero(MainHeroResourceId) ?? Heroes.FirstOrDefault();

    /// <summary>
    /// An exact, case-sensitive comparison over this member's own heroes only.
    /// </summary>
    public bool HasHeroWithName(string name) => Heroes.Exists(hero => hero.Name == name);

    /// <summary>
    /// Identifies one owned item. Use the item id instead to ask whether the member has an item of
    /// some kind.
    /// </summary>
    public ItemResource? GetItem(long resourceId) => Items.Find(item => item.ResourceId == resourceId);

    public bool TryGetItem(long resourceId, [NotNullWhen(true)] out ItemResource? item) =>
        (item = GetItem(resourceId)) != null;

    /// <summary>
    /// Several owned items can have the same item id; the first in list order is returned, whatever
    /// its state.
    /// </summary>
    public ItemResource? GetItemBytItemId(int itemId) => Items.Find(item => item.ItemId == itemId);

    public bool TryGetItemByItemId(int itemId, [NotNullWhen(true)] out ItemResource? item) =>
        (item = GetItemBytItemId(itemId)) != null;

    public SpellResource? GetSpell(long resourceId) => AllSpells.Find(spell => spell.ResourceId == resourceId);

    public bool TryGetSpell(long resourceId, [NotNullWhen(true)] out SpellResource? spell) =>
        (spell = GetSpell(resourceId)) != null;

    /// <summary>
    /// Searches by the id of the spell and not of the owned resource. Both could be passed as an
    /// int without a compiler error, so check which one is at hand.
    /// </summary>
    public SpellResource? GetSpellBySpellId(int spellId) => AllSpells.Find(spell => spell.SpellId == spellId);

    public MinionResource? GetMinion(long resourceId) => Minions.Find(minion => minion.ResourceId == resourceId);

    public bool TryGetMinion(long resourceId, [NotNullWhen(true)] out MinionResource? minion) =>
        (minion = GetMinion(resourceId)) != null;

    public MinionResource? GetMinionByMinionId(int minionId) => Minions.Find(minion => minion.MinionId == minionId);

    /// <summary>
    /// Asks whether the member has at least one minion of this id and hands back the first one's
    /// resource id. If minions with resource ids 40 and 52 both have id 3, HasMinion(3) gives 40.
    /// </summary>
    public bool HasMinion(int minionId, out long firstMinionResourceId)
    {
        var minion = GetMinionByMinionId(minionId);
        // The out parameter has to be set on every path; 0 fills it when nothing was found and is
        // not meant as an id.
        firstMinionResourceId = minion?.ResourceId ?? 0;
        return minion != null;
    }

    /// <summary>
    /// The type test comes after the search, so a resource that is no collectable looks the same as
    /// a missing one: null.
    /// </summary>
    public ICollectable? GetCollectable(long resourceId) =>
        RootResource.GetResourceByResourceId(resourceId) as ICollectable;

    public bool TryGetCollectable(long resourceId, [NotNullWhen(true)] out ICollectable? collectable) =>
        (collectable = GetCollectable(resourceId)) != null;

    /// <summary>
    /// The "as" makes a resource of another type count as not found. Asking for a base type also
    /// accepts the types derived from it.
    /// </summary>
    public bool TryGetResource<T>(long resourceId, [NotNullWhen(true)] out T? resource) where T : WrappedResource =>
        (resource = RootResource.GetResourceByResourceId(resourceId) as T) != null;

    // Finds the progress in seasons, events, tourneys and dungeons.

    public TourneyProgressResource? GetTourneyProgress(long tourneyId) =>
        Tourneys.Find(tourney => tourney.TourneyId == tourneyId);

    /// <summary>
    /// GetLeague doesn't go through this method but calls GetTourneyProgress directly and treats
    /// null as not having joined.
    /// </summary>
    public bool TryGetTourneyProgress(long tourneyId, [NotNullWhen(true)] out TourneyProgressResource? tourney) =>
        (tourney = GetTourneyProgress(tourneyId)) != null;

    /// <summary>Trophies decide on it when the player joins.</summary>
    public int GetLeague(PvPTourneyData tourney) => GetTourneyProgress(tourney.TourneyId)?.League
        ?? GameVariables.Inst.PvP.GetLeagueFromTrophies(GetTourneyTrophies(tourney.Type));

    /// <summary>
    /// Searches by the id of the live event; there is no lookup by the record's resource id here.
    /// </summary>
    public LiveEventProgressResource? GetLiveEventProgress(long liveEventId) =>
        LiveEvents.Find(progress => progress.LiveEventId == liveEventId);

    public bool TryGetLiveEventProgress(
        long liveEventId, [NotNullWhen(true)] out LiveEventProgressResource? progress) =>
        (progress = GetLiveEventProgress(liveEventId)) != null;

    /// <summary>
    /// Expects the resource id of the progress record. The id of the holiday event itself belongs
    /// in GetHolidayEventProgressById.
    /// </summary>
    public HolidayEventProgressResource? GetHolidayEventProgress(long resourceId) =>
        HolidayEvents.Find(progress => progress.ResourceId == resourceId);

    public bool TryGetHolidayEventProgress(
        long resourceId, [NotNullWhen(true)] out HolidayEventProgressResource? progress) =>
        (progress = GetHolidayEventProgress(resourceId)) != null;

    /// <summary>
    /// For callers that hold only a task: finds the holiday event record whose TaskResourceId
    /// points to it.
    /// </summary>
    public HolidayEventProgressResource? GetHolidayEventProgressByTaskResourceId(long taskResourceId) =>
        HolidayEvents.Find(progress => progress.TaskResourceId == taskResourceId);

    public bool TryGetHolidayEventProgressByTaskResourceId(
        long taskResourceId, [NotNullWhen(true)] out HolidayEventProgressResource? progress) =>
        (progress = GetHolidayEventProgressByTaskResourceId(taskResourceId)) != null;

    public HolidayEventProgressResource? GetHolidayEventProgressById(int holidayEventId) =>
        HolidayEvents.Find(progress => progress.HolidayEventId == holidayEventId);

    public bool TryGetHolidayEventProgressById(
        int holidayEventId, [NotNullWhen(true)] out HolidayEventProgressResource? progress) =>
        (progress = GetHolidayEventProgressById(holidayEventId)) != null;

    /// <summary>
    /// An exact season id, so unlike the lookup by file base it needs no ranking between recurring
    /// seasons.
    /// </summary>
    public SeasonProgressResource? GetSeasonProgress(int seasonId) =>
        Seasons.Find(season => season.SeasonId == seasonId);

    public bool TryGetSeasonProgress(int seasonId, [NotNullWhen(true)] out SeasonProgressResource? season) =>
        (season = GetSeasonProgress(seasonId)) != null;

    /// <summary>A season comes again under the same name: the running one is meant, or else the one with the best pass.</summary>
    public SeasonProgressResource? GetSeasonProgressByFileBase(string seasonFileBase) => Seasons
        .Where(season => season.SeasonFileBase.Equals(seasonFileBase, StringComparison.OrdinalIgnoreCase))
        .MaxBy(season => (season.Active, season.SeasonPass?.BattlePassType));

    /// <summary>
    /// The ranking looks at Active first and at the pass type only between equals. A running season
    /// without a pass therefore beats an ended one with the best pass. Between two ended seasons
    /// the higher pass type wins, and a season without a SeasonPass ranks lowest. False means that
    /// no season has this name.
    /// </summary>
    public bool TryGetSeasonProgressByFileBase(
        string seasonFileBase, [NotNullWhen(true)] out SeasonProgressResource? season) =>
        (season = GetSeasonProgressByFileBase(seasonFileBase)) != null;

    public QuestProgressResource? GetQuestProgress(long questResourceId) =>
        SeasonQuestProgress.Find(quest => quest.ResourceId == questResourceId);

    public bool TryGetQuestProgress(long questResourceId, [NotNullWhen(true)] out QuestProgressResource? quest) =>
        (quest = GetQuestProgress(questResourceId)) != null;

    /// <summary>
    /// Returns the first quest record of the season; use GetQuestProgress to reach a certain one.
    /// </summary>
    public QuestProgressResource? GetSeasonQuestProgress(int seasonId) =>
        SeasonQuestProgress.Find(quest => quest.SeasonId == seasonId);

    public bool TryGetSeasonQuestProgress(int seasonId, [NotNullWhen(true)] out QuestProgressResource? quest) =>
        (quest = GetSeasonQuestProgress(seasonId)) != null;

    /// <summary>
    /// Dungeons are found by chapter, and null means that the member has no record for it.
    /// </summary>
    public DungeonResource? GetDungeonByChapterId(int chapterId) =>
        Dungeons.Find(dungeon => dungeon.ChapterId == chapterId);

    // Finds runs through adventures. An adventure has one record for each difficulty.

    public AdventureEventProgressResource? GetAdventureEventProgress(long resourceId) =>
        AdventureEvents.Find(progress => progress.ResourceId == resourceId);

    /// <summary>The record of the difficulty that is being played.</summary>
    public AdventureEventProgressResource? GetAdventureEventProgress(int eventId) =>
        AdventureEvents.Find(progress => progress.EventId == eventId && progress.ActiveDifficulty);

    /// <summary>
    /// Calls the int overload, which looks only at the active difficulty. With T as a derived type,
    /// false can also mean that the active record is of another kind.
    /// </summary>
    public bool TryGetAdventureEventProgress<T>(int eventId, [NotNullWhen(true)] out T? progress)
        where T : AdventureEventProgressResource =>
        (progress = GetAdventureEventProgress(eventId) as T) != null;

    /// <summary>
    /// Say event 7 has records for difficulties 0 and 1, and 1 is active. This method with (7, 0)
    /// gives the first record, the lookup by event id alone gives the second, and
    /// GetAllAdventureEventProgressResources gives both.
    /// </summary>
    public AdventureEventProgressResource? GetAdventureEventProgressByDifficulty(int eventId, int difficulty) =>
        AdventureEvents.Find(progress => progress.EventId == eventId && progress.Difficulty == difficulty);

    public bool TryGetAdventureEventProgressByDifficulty(
        int eventId, int difficulty, [NotNullWhen(true)] out AdventureEventProgressResource? progress) =>
        (progress = GetAdventureEventProgressByDifficulty(eventId, difficulty)) != null;

    /// <summary>
    /// The list is new, but its entries are the member's own records, so changing a record here
    /// changes it everywhere.
    /// </summary>
    public List<AdventureEventProgressResource> GetAllAdventureEventProgressResources(int eventId) =>
        AdventureEvents.FindAll(progress => progress.EventId == eventId);

    /// <summary>
    /// A hard cast, unlike the "as" in TryGetAdventureEventProgress: a T that doesn't fit the
    /// record throws InvalidCastException rather than giving null.
    /// </summary>
    public T? GetAdventureProgress<T>(long resourceId) where T : AdventureProgressResource =>
        (T?)Adventures.Find(progress => progress.ResourceId == resourceId);

    public bool TryGetAdventureProgress<T>(long resourceId, [NotNullWhen(true)] out T? progress)
        where T : AdventureProgressResource =>
        (progress = GetAdventureProgress<T>(resourceId)) != null;

    /// <summary>The record of the difficulty that is being played.</summary>
    public T? GetAdventureProgressByAdventureId<T>(int adventureId) where T : AdventureProgressResource =>
        (T?)Adventures.Find(progress => progress.AdventureId == adventureId && progress.ActiveDifficulty);

    /// <summary>
    /// False when the adventure has no records or when none of them is active. A record of the
    /// wrong type throws instead.
    /// </summary>
    public bool TryGetAdventureProgressByAdventureId<T>(int adventureId, [NotNullWhen(true)] out T? progress)
        where T : AdventureProgressResource =>
        (progress = GetAdventureProgressByAdventureId<T>(adventureId)) != null;

    /// <summary>
    /// Reaches the record of a given difficulty whether or not it is active.
    /// </summary>
    public T? GetAdventureProgressByAdventureIdAndDifficulty<T>(int adventureId, int difficulty)
        where T : AdventureProgressResource =>
        (T?)Adventures.Find(progress => progress.AdventureId == adventureId && progress.Difficulty == difficulty);

    public bool TryGetAdventureProgressByAdventureIdAndDifficulty<T>(
        int adventureId, int difficulty, [NotNullWhen(true)] out T? progress) where T : AdventureProgressResource =>
        (progress = GetAdventureProgressByAdventureIdAndDifficulty<T>(adventureId, difficulty)) != null;

    /// <summary>
    /// Collects the records of all difficulties, in list order and without a cast, so records of
    /// different derived types can be mixed.
    /// </summary>
    public List<AdventureProgressResource> GetAllAdventureProgressResources(int adventureId) =>
        Adventures.FindAll(progress => progress.AdventureId == adventureId);

    // Finds chests and missions.

    public ChestResource? GetChest(long resourceId) => Chests.Find(chest => chest.ResourceId == resourceId);

    /// <summary>
    /// False also covers a chest that has left the list since the caller got its id.
    /// </summary>
    public bool TryGetChest(long resourceId, [NotNullWhen(true)] out ChestResource? chest) =>
        (chest = GetChest(resourceId)) != null;

    /// <summary>
    /// Expects the mission's own resource id. To start from the chest or the minion, use
    /// TryGetChestMission or TryGetMinionMission.
    /// </summary>
    public MissionResource? GetMission(long resourceId) =>
        ChestMissions.Find(mission => mission.ResourceId == resourceId);

    public bool TryGetMission(long resourceId, [NotNullWhen(true)] out MissionResource? mission) =>
        (mission = GetMission(resourceId)) != null;

    /// <summary>
    /// Finds the mission by its own id, while FindErrand finds it by a minion that takes part.
    /// </summary>
    public MinionMissionResource? GetMinionMission(long resourceId) =>
        MinionMissions.Find(mission => mission.ResourceId == resourceId);

    /// <summary>The mission that opens this chest.</summary>
    public bool TryGetChestMission(long chestResourceId, [NotNullWhen(true)] out MissionResource? mission) =>
        (mission = ChestMissions.Find(mission => mission.ChestResourceId == chestResourceId)) != null;

    /// <summary>The chest mission that this minion is on.</summary>
    public bool TryGetMinionMission(long minionResourceId, [NotNullWhen(true)] out MissionResource? mission) =>
        (mission = ChestMissions.Find(mission => mission.MinionResourceId == minionResourceId)) != null;

    /// <summary>The mission for which this minion has left with others, or alone.</summary>
    public MinionMissionResource? FindErrand(long minionResourceId) =>
        MinionMissions.Find(mission => mission.AssignedMinionIds.Contains(minionResourceId));

    /// <summary>
    /// A minion counts as away when either kind of mission has it. A new kind of mission that
    /// occupies minions must be added here, or its minions would be reported as free.
    /// </summary>
    public bool IsMinionOnMission(long minionResourceId) =>
        TryGetMinionMission(minionResourceId, out _) || FindErrand(minionResourceId) != null;

    /// <summary>
    /// Never returns null: a missing timer raises KeyNotFoundException, so callers need no null
    /// check but must be sure that the timer exists.
    /// </summary>
    public TimerResource GetTimer(int timerResourceId) =>
        Timers.Find(timer => timer.ResourceId == timerResourceId)
        ?? throw new KeyNotFoundException("looking for non existant timer!");

    // Finds mails, portraits and the records of a week or of four.

    public MailResource? GetMail(long resourceId) => Mails.Find(mail => mail.ResourceId == resourceId);

    /// <summary>
    /// Matches GlobalMailId, which is separate from the mail's own resource id, and finds the mail
    /// whether or not it has been collected.
    /// </summary>
    public bool HasGlobalMail(long globalMailId) => Mails.Exists(mail => mail.GlobalMailId == globalMailId);

    public bool HasUncollectedMail(out int count)
    {
        // Read once, so that all mails are judged at the same moment.
        var now = GetDate();
        // IsWaiting alone decides what counts, so a change to that rule changes both the count and
        // the returned bool.
        count = Mails.Count(mail => mail.IsWaiting(now));
        return count > 0;
    }

    public PortraitResource? GetPortraitByPortraitId(int portraitId) =>
        Portraits.Find(portrait => portrait.PortraitId == portraitId);

    /// <summary>
    /// Any date within the week will do, as it is first taken back to the last weekly reset. If
    /// that reset is at 700 and the date is 750, the record with Date 700 is returned. Null means
    /// that the week has no record; none is created.
    /// </summary>
    public MemberWeeklyDataResource? GetWeeklyData(long date) =>
        WeeklyDatas.Find(week => week.Date == GameVariables.GetLastWeeklyReset(date));

    public MemberWeeklyRemoteDataResource? GetWeeklyRemoteData(long date) =>
        WeeklyRemoteDatas.Find(week => week.Date == GameVariables.GetLastWeeklyReset(date));

    /// <summary>
    /// Counts from the last battle pass reset and not the weekly one, so dates in different weeks
    /// can lead to the same record.
    /// </summary>
    public MemberFourWeeklyDataResource? GetFourWeeklyData(long date) =>
        FourWeeklyDatas.Find(period => period.Date == GameVariables.GetLastBattlePassReset(date));

    /// <summary>
    /// Null when the member has no pass for the period containing the date; an older pass is not
    /// used in its place.
    /// </summary>
    public BattlePassResource? GetBattlePass(long date) =>
        BattlePasses.Find(pass => pass.Date == GameVariables.GetLastBattlePassReset(date));

    // Finds offers and purchases.

    public ShopProductResource? GetProductByGuid(string productGUID) =>
        ShopProducts.Find(product => product.ProductGuid == productGUID);

    /// <summary>
    /// Compares strings exactly, and searches ShopProducts, not Offers.
    /// </summary>
    public ShopProductResource? GetProductByOfferId(string offerId) =>
        ShopProducts.Find(product => product.OfferId == offerId);

    /// <summary>
    /// The three values form one key. Leaving one out would let a choice for another offer or
    /// platform answer for this one.
    /// </summary>
    public ShopProductChoiceResource? GetShopProductChoice(string guid, int offerId, PlatformType platform) =>
        ShopProductChoices.Find(choice =>
            choice.ProductGuid == guid && choice.OfferId == offerId && choice.Platform == platform);

    /// <summary>
    /// A product whose display ends exactly at the given date is still included. The start of the
    /// display is not looked at, and the result is empty, not null, when nothing qualifies.
    /// </summary>
    public List<ShopProductResource> GetActiveShopOffers(long date) =>
        ShopProducts.FindAll(product => product.OfferDisplayEndDate >= date);

    public OfferResource? GetOffer(long offerResourceId) => Offers.Find(offer => offer.ResourceId == offerResourceId);

    public bool TryGetOffer(long offerResourceId, [NotNullWhen(true)] out OfferResource? offer) =>
        (offer = GetOffer(offerResourceId)) != null;

    /// <summary>
    /// Returns the first offer with this product guid; GetOffer is the one to use when a particular
    /// offer record is meant.
    /// </summary>
    public OfferResource? GetOfferByGuid(string productGUID) => Offers.Find(offer => offer.ProductGuid == productGUID);

    public bool TryGetOfferByGuid(string productGUID, [NotNullWhen(true)] out OfferResource? offer) =>
        (offer = GetOfferByGuid(productGUID)) != null;

    /// <summary>
    /// Takes the offer's own int id, which differs from the long resource id that GetOffer expects.
    /// An int passed to GetOffer widens silently and searches the wrong field.
    /// </summary>
    public OfferResource? GetOfferByOfferId(int offerId) => Offers.Find(offer => offer.OfferId == offerId);

    public bool TryGetOfferByOfferId(int offerId, [NotNullWhen(true)] out OfferResource? offer) =>
        (offer = GetOfferByOfferId(offerId)) != null;
}
