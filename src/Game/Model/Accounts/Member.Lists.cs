/*
 * Holds the member's collections, which the Find-based lookups of this class search from the first
 * entry onward, without an index. They start empty rather than null, so a lookup made before
 * anything has been attached finds nothing instead of failing. Where several entries match a key,
 * Find returns the earliest, so the order of a list can decide a result. The setters are public,
 * so a list can be replaced as a whole; code that kept the old reference then goes on seeing the
 * old entries.
 */
namespace Ostrevan;

// Typed lists over the tree. The views enter and leave them as they are attached and detached.
public partial class Member
{
    /// <summary>
    /// GetMainHero falls back on the first entry, so the order matters here.
    /// </summary>
    public List<HeroResource> Heroes { get; set; } = [];
    public List<ItemResource> Items { get; set; } = [];
    /// <summary>
    /// The lookups by id search this list alone: a spell that is only in NormalSpells or
    /// UltimateSpells is not found by them.
    /// </summary>
    public List<SpellResource> AllSpells { get; set; } = [];
    public List<SpellResource> NormalSpells { get; set; } = [];
    public List<SpellResource> UltimateSpells { get; set; } = [];
    public List<MinionResource> Minions { get; set; } = [];

    /// <summary>Items, spells and minions together.</summary>
    public List<ICollectable> Collectables { get; set; } = [];

    public List<ChestResource> Chests { get; set; } = [];
    public List<BuildingResource> FollowerRetinue { get; set; } = [];
    public List<BonusStatsResource> AllBonusStats { get; set; } = [];
    /// <summary>
    /// An entry here names one chest and one minion, whereas an entry of MinionMissions carries a
    /// collection of assigned minions. IsMinionOnMission has to look at both.
    /// </summary>
    public List<MissionResource> ChestMissions { get; set; } = [];
    public List<MinionMissionResource> MinionMissions { get; set; } = [];
    /// <summary>
    /// GetTimer throws when the wanted timer is not in this list.
    /// </summary>
    public List<TimerResource> Timers { get; set; } = [];
    public List<DailyBattleResource> DailyBattles { get; set; } = [];

    public List<AdventureProgressResource> Adventures { get; set; } = [];
    /// <summary>
    /// Several entries can share an EventId; Difficulty and ActiveDifficulty tell them apart.
    /// </summary>
    public List<AdventureEventProgressResource> AdventureEvents { get; set; } = [];
    public List<SeasonProgressResource> Seasons { get; set; } = [];
    public List<QuestProgressResource> SeasonQuestProgress { get; set; } = [];
    public Dictionary<ProfessionType, ProfessionQuestProgressResource> ProfessionQuestProgressResources { get; set; } =
        [];
    public List<DungeonResource> Dungeons { get; set; } = [];
    public List<BattlePassResource> BattlePasses { get; set; } = [];
    public List<TourneyProgressResource> Tourneys { get; set; } = [];
    public List<LiveEventProgressResource> LiveEvents { get; set; } = [];
    public List<HolidayEventProgressResource> HolidayEvents { get; set; } = [];

    /// <summary>The tasks of each context.</summary>
    public Dictionary<string, List<TaskResource>> ActiveGoals { get; set; } = [];

    /// <summary>The task ids that each context has been given.</summary>
    public Dictionary<string, TaskIdGroupResource> TaskIdGroups { get; set; } = [];

    public List<OfferResource> Offers { get; set; } = [];
    public List<DailyDealResource> DailyDeals { get; set; } = [];
    public List<ShopProductResource> ShopProducts { get; set; } = [];
    public List<ShopProductChoiceResource> ShopProductChoices { get; set; } = [];

    public List<MailResource> Mails { get; set; } = [];
    public List<PortraitResource> Portraits { get; set; } = [];
    public List<BlockedMemberResource> BlockedMembers { get; set; } = [];
    public List<PlatformBlockedMemberResource> PlatformBlockedMembers { get; set; } = [];
    public List<PlatformBlockedByMemberResource> PlatformBlockedByMembers { get; set; } = [];
    /// <summary>
    /// Found by the exact date of the weekly reset, so an entry dated in the middle of a week would
    /// not match.
    /// </summary>
    public List<MemberWeeklyDataResource> WeeklyDatas { get; set; } = [];
    public List<MemberWeeklyRemoteDataResource> WeeklyRemoteDatas { get; set; } = [];
    public List<MemberFourWeeklyDataResource> FourWeeklyDatas { get; set; } = [];
    public List<InterstitialViewedResource> InterstitialQueued { get; set; } = [];
    public List<InterstitialViewedResource> InterstitialViewed { get; set; } = [];
    public List<HotFixResource> FixesApplied { get; set; } = [];
}
