/*
 * Tells which features are open, mostly by reading account flags and in some cases by combining
 * them with game settings, other unlocks or story progress. The tourney checks build on each
 * other, from the general gate to the restricted one. Dungeons and skirmishes depend on the story
 * instead: a dungeon is open when the player has it already or when any profession's story has
 * moved past its chapter.
 */
namespace Ostrevan;

// Which parts of the game are open to the player.
public partial class Member
{
    public bool HasUnlockedBattles() => IsAccountFlagSet(AccountFlag.BattlesUnlocked);
    public bool HasUnlockedVersus() => IsAccountFlagSet(AccountFlag.VersusUnlocked);

    /// <summary>
    /// Needs a versus battle already fought besides the unlock itself.
    /// </summary>
    public bool HasUnlockedTourneys() =>
        IsAccountFlagSet(AccountFlag.OpenTourneyUnlocked) && IsAccountFlagSet(AccountFlag.VersusBattleFought);

    public bool HasUnlockedRestrictedTourneys() =>
        HasUnlockedTourneys() && IsAccountFlagSet(AccountFlag.RestrictedTourneyUnlocked);

    /// <summary>
    /// Restricted and elite tourneys share the stricter gate; any other type needs only the general
    /// one.
    /// </summary>
    public bool HasUnlockedTourneyType(PvPTourneyData.TourneyType tourneyType) =>
        tourneyType is PvPTourneyData.TourneyType.Restricted or PvPTourneyData.TourneyType.Elite
            ? HasUnlockedRestrictedTourneys()
            : HasUnlockedTourneys();

    public bool HasUnlockedTourneyType(PvPTourneyData? tourneyData) =>
        tourneyData != null && HasUnlockedTourneyType(tourneyData.Type);

    public bool HasUnlockedQuestPass() => IsAccountFlagSet(AccountFlag.QuestPassUnlocked);
    public bool HasUnlockedSocial() => HasUnlockedParty() || IsInKingdom;
    public bool HasUnlockedParty() => IsAccountFlagSet(AccountFlag.SocialTabUnlocked);

    /// <summary>
    /// The game setting comes first, so switching live events off closes them, and holiday events
    /// too, whatever the player's flags say.
    /// </summary>
    public bool HasUnlockedLiveEvents() =>
        GameVariables.Inst.LiveEvent.EnableLiveEvents && IsAccountFlagSet(AccountFlag.LiveEventsUnlocked);

    public bool HasUnlockedHolidayEvents() => HasUnlockedLiveEvents();
    public bool HasUnlockedAdventureEvents() => IsAccountFlagSet(AccountFlag.AdventureEventsUnlocked);
    public bool HasUnlockedSeasons() => IsAccountFlagSet(AccountFlag.SeasonsUnlocked);
    public bool HasUnlockedHunts() => IsAccountFlagSet(AccountFlag.HuntsUnlocked);
    public bool HasUnlockedDailyLoginRewards() => IsAccountFlagSet(AccountFlag.DailyLoginRewardsUnlocked);
    public bool HasUnlockedCitadel() => HasFollower(Constants.Followers.CitadelHash);

    /// <summary>
    /// Any one of the three suffices, so a player who holds a chest sees the vault without the flag
    /// or the tutorial.
    /// </summary>
    public bool DisplayChestVault => IsAccountFlagSet(AccountFlag.DisplayChestVault)
        || HasCompletedTutorial(Tutorials.Id.UseMinion)
        || Chests.Count > 0;

    /// <summary>
    /// The battle id is -1 when there is none, which also happens without an active hero.
    /// </summary>
    public bool HasUnlockedSkirmish() => GetSkirmishBattleId(FirstStoryQuestId) >= 0;
    public bool HasUnlockedDungeons() => HasUnlockedDungeonByChapterId(FirstStoryQuestId);
    /// <summary>
    /// Asks only the active hero, while the other dungeon checks look at the whole account.
    /// </summary>
    public bool HasUnlockedDungeonOnActiveHero() => GetActiveHero()?.HasUnlockedDungeonByChapterIndex(1) == true;

    public bool HasUnlockedDungeonByChapterIndex(int chapterIndex) =>
        HasUnlockedDungeonByChapterId(StoryQuestDataManager.GetFirstQuestIdFromChapter(chapterIndex));

    /// <param name="chapterId">The id of the chapter's first quest.</param>
    public bool HasUnlockedDungeonByChapterId(int chapterId)
    {
        // A dungeon the player already has needs no look at the story.
        if (GetDungeonByChapterId(chapterId) != null)
            return true;
        var chapterIndex = StoryQuestDataManager.GetChapterIndexFromQuestId(chapterId);
        // A negative index means the quest belongs to no known chapter, which stays closed.
        return chapterIndex >= 0 && StoryQuestProgresses.Any(progress => IsPastChapter(progress, chapterIndex));
    }

    static bool IsPastChapter(QuestProgressResource progress, int chapterIndex)
    {
        // Judged by the step that comes next: if that lies in chapter 3, chapter 2 is past but
        // chapter 3 is not. A next quest of -1 means the story is over, so every chapter is past.
        progress.GetNextProgress(out var questId, out _);
        return questId == -1 || StoryQuestDataManager.GetChapterIndexFromQuestId(questId) > chapterIndex;
    }

    public bool HasCompletedTutorial(Tutorials.Id tutorialId) => HasCompletedTutorial((int)tutorialId);
    public bool HasCompletedTutorial(int tutorialId) => CompletedTutorialFlags.IsSet(tutorialId);
    /// <summary>
    /// The flags start at the first enemy's id, so enemy 100005 is bit 5.
    /// </summary>
    public bool HasDefeatedEnemy(int characterId) => EnemiesDefeated.IsSet(characterId - FirstEnemyId);
    public bool HasPurchasedSeasonPassForSeasonId(int seasonId) => SeasonPassOwned.IsSet(seasonId);

    const int FirstStoryQuestId = 700001;
    const int FirstEnemyId = 100000;
}
