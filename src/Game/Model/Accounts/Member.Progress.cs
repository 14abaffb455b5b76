namespace Ostrevan;

// How far the story has gone, and what it offers to fight now.
public partial class Member
{
    IEnumerable<QuestProgressResource> StoryQuestProgresses =>
        ProfessionQuestProgressResources.Values.Select(profession => profession.StoryQuestProgress)
            .OfType<QuestProgressResource>();

    /// <summary>The furthest story progress of all professions; the first one of several equal ones.</summary>
    public QuestProgressResource? GetFurthestQuestProgress() => StoryQuestProgresses.MaxBy(progress =>
        (StoryQuestDataManager.GetChapterIndexFromQuestId(progress.QuestId), progress.PartIndex, progress.StepIndex));

    public int GetHighestCompletedChapterIndex()
    {
        if (GetFurthestQuestProgress() is not { } progress)
            return -1;
        var chapterIndex = StoryQuestDataManager.GetChapterIndexFromQuestId(progress.QuestId);
        return progress.IsChapterComplete() ? chapterIndex : chapterIndex - 1;
    }

    public int GetSkirmishBattleId(int questId) => GetSkirmishBattleId(questId, out _);

    /// <returns>-1 when the story has not reached the quest, or it has no skirmish.</returns>
    public int GetSkirmishBattleId(int questId, out int skirmishPartIndex)
    {
        skirmishPartIndex = -1;
        var progress = GetFurthestQuestProgress();
        if (progress == null || progress.QuestId < questId
            || GetActiveHero() is not { } hero || StoryQuestDataManager.Get(questId) is not { } quest)
            return -1;
        var battles = quest.GetPossibleSkirmishBattles(progress, out var parts);
        if (battles.Count == 0)
            return -1;
        var index = hero.SkirmishRand % battles.Count;
        skirmishPartIndex = parts[index];
        return battles[index];
    }

    /// <summary>The hunt on offer. The server's random number tells how many battles it should have, in its last digit,
    /// and which of those hunts it is.</summary>
    public int GetHuntChoiceId(int huntIndex) =>
        huntIndex >= 0 && huntIndex < Variables.MaxHuntChoices && GetActiveHero() is { } hero
            ? GetHuntId(hero.GetInt($"HuntRand{huntIndex}")) : -1;

    /// <summary>The hunt that a random number stands for.</summary>
    public int GetHuntId(int random)
    {
        var (choice, battleCount) = Math.DivRem(random, 10);
        var chapterIndex = Math.Max(1, GetHighestCompletedChapterIndex());
        var hunts = HuntDataManager.GetAvailableHuntsFromUnlockedChapterIndex(chapterIndex);
        if (Array.FindAll(hunts, hunt => hunt.Battles?.Length == battleCount) is { Length: > 0 } suited)
            hunts = suited;
        return hunts.Length == 0 ? -1 : hunts[choice % hunts.Length].Id;
    }

    public int[] GetAllHuntChoiceIds() => [.. Enumerable.Range(0, Variables.MaxHuntChoices).Select(GetHuntChoiceId)];

    public bool CanLootSeasonDungeons(SeasonData seasonData, long date) => GetSeasonDungeons(seasonData, date).Any();

    public int GetSeasonBattleLootDifficulty(BattleData.Type battleType, SeasonData seasonData, long date)
    {
        if (battleType != BattleData.Type.Dungeon)
            return GetSkirmishLootDifficulty();
        var highest = GetSeasonDungeons(seasonData, date).Select(dungeon => dungeon.DifficultyHighestCompleted)
            .Append(Variables.DefaultDifficultyCompleted).Max();
        return Math.Min(highest, Variables.MaxDifficulties - 1);
    }

    /// <summary>The player's dungeons that belong to the season: its own one, or those of its open chapters.</summary>
    IEnumerable<DungeonResource> GetSeasonDungeons(SeasonData season, long date)
    {
        var chapters = season.DungeonId >= 0
            ? [season.DungeonId]
            : (season.ChapterQuestUnlockDates ?? [])
                .TakeWhile(chapter => chapter.Date <= date).Select(chapter => chapter.Data);
        return chapters.Select(GetDungeonByChapterId).OfType<DungeonResource>();
    }

    // Tasks in their contexts, goals and achievements.

    public const string TASK_CONTEXT_DAILY_GOALS = "DailyGoals";
    public const string TASK_CONTEXT_DAILY_BOUNTIES = "DailyBounties";
    public const string TASK_CONTEXT_QUEST_PASS_DAILY = "QuestPass_Daily";
    public const string TASK_CONTEXT_QUEST_PASS_WEEKLY = "QuestPass_Weekly";
    public const string TASK_CONTEXT_QUEST_PASS_EPIC = "QuestPass_Epic";
    public const string TASK_CONTEXT_HOLIDAY_EVENTS = "HolidayEvents";
    public const string TASK_CONTEXT_ACHIEVEMENTS = "Achievements";

    public static readonly string[] TASK_CONTEXT_QUEST_PASS_ALL =
        [TASK_CONTEXT_QUEST_PASS_DAILY, TASK_CONTEXT_QUEST_PASS_WEEKLY, TASK_CONTEXT_QUEST_PASS_EPIC];

    public TaskResource? GetActiveTaskInContext(string taskContext, string taskId) =>
        ActiveGoals.GetValueOrDefault(taskContext)?.Find(task => task.TaskId == taskId);

    public TaskResource? GetActiveTaskInContext(string taskContext, int index) =>
        ActiveGoals.GetValueOrDefault(taskContext)?.ElementAtOrDefault(index);

    public TaskResource? GetTaskByTaskId(string taskId) =>
        ActiveGoals.Values.SelectMany(tasks => tasks).FirstOrDefault(task => task.TaskId == taskId);

    public TaskIdGroupResource? GetAvailableTasksInContext(string taskContext) =>
        TaskIdGroups.GetValueOrDefault(taskContext);

    public bool HasCompletedTaskId(string taskId, string? taskContext)
    {
        if (GetGoalContext(taskId) is { } context && context == taskContext && IsGoalFlagSet(taskId, context))
            return true;
        var task = string.IsNullOrEmpty(taskContext) ? null : GetActiveTaskInContext(taskContext, taskId);
        return (task ?? GetTaskByTaskId(taskId))?.Completed == true;
    }

    /// <summary>A goal whose flag is set counts as collected.</summary>
    public bool HasCollectedTaskId(string taskId)
    {
        if (GetGoalContext(taskId) is { } context
            && (IsGoalFlagSet(taskId, context) || GetActiveTaskInContext(context, taskId)?.Collected == true))
            return true;
        return GetTaskByTaskId(taskId)?.Collected == true;
    }

    /// <summary>"Goals_Battle" for "Goals_Battle_WinBattle10"; none for other tasks.</summary>
    static string? GetGoalContext(string taskId)
    {
        var parts = taskId.Split('_');
        return TaskDataManager.IsGoalsTask(taskId) && parts.Length > 2 ? $"{parts[0]}_{parts[1]}" : null;
    }

    bool IsGoalFlagSet(string taskId, string context) => TaskDataManager.GetTask(taskId) is { } goal
        && GetCompletedTaskBitArray(context)?.IsSet(goal.ContextId) == true;

    /// <summary>Adds a task outside the account for each goal that was completed in the category.</summary>
    public List<TaskResource> GetCompletedGoalResourcesForCategory(
        string category, List<TaskResource>? completedTaskList)
    {
        var completed = completedTaskList ?? [];
        if (TaskDataManager.IsGoalsTask(category))
            GetCompletedTaskBitArray(category)?.GetSetIndicies(contextId =>
            {
                var goal = TaskDataManager.GetTaskFromContextId(category, contextId);
                if (TaskResource.CreateCompletedTaskResource(goal, category) is { } task)
                    completed.Add(task);
            });
        return completed;
    }

    public List<TaskResource> GetCompletedGoalResources()
    {
        List<TaskResource> completed = [];
        foreach (var context in ActiveGoals.Keys)
            GetCompletedGoalResourcesForCategory(context, completed);
        return completed;
    }

    /// <summary>The goals, completed ones included, that are achievements of the platform.</summary>
    public List<TaskResource> GetAchievementResources() =>
        [.. GetCompletedGoalResources().Concat(ActiveGoals.Values.SelectMany(tasks => tasks))
            .Where(task => task.IsPlatformAchievement())];

    public void GetAchievementStats(out int completedAchievements, out int totalAchievements)
    {
        var achievements = GetAchievementResources();
        completedAchievements = GetCompletedAchievementsCountInternal(achievements);
        totalAchievements = GetTotalAchievementsCountInternal(achievements);
    }

    public int GetCompletedAchievementsCount() => GetCompletedAchievementsCountInternal(GetAchievementResources());
    public int GetTotalAchievementsCount() => GetTotalAchievementsCountInternal(GetAchievementResources());

    public int GetCompletedAchievementsCountInternal(List<TaskResource>? achievements) =>
        achievements?.Count(task => task is { Completed: true }) ?? 0;

    public int GetTotalAchievementsCountInternal(List<TaskResource>? achievements) =>
        achievements?.Count(task => task != null) ?? 0;

    // Which parts of the game are open to the player.

    public bool HasUnlockedBattles() => IsAccountFlagSet(AccountFlag.BattlesUnlocked);
    public bool HasUnlockedVersus() => IsAccountFlagSet(AccountFlag.VersusUnlocked);

    public bool HasUnlockedTourneys() =>
        IsAccountFlagSet(AccountFlag.OpenTourneyUnlocked) && IsAccountFlagSet(AccountFlag.VersusBattleFought);

    public bool HasUnlockedRestrictedTourneys() =>
        HasUnlockedTourneys() && IsAccountFlagSet(AccountFlag.RestrictedTourneyUnlocked);

    public bool HasUnlockedTourneyType(PvPTourneyData.TourneyType tourneyType) =>
        tourneyType is PvPTourneyData.TourneyType.Restricted or PvPTourneyData.TourneyType.Elite
            ? HasUnlockedRestrictedTourneys()
            : HasUnlockedTourneys();

    public bool HasUnlockedTourneyType(PvPTourneyData? tourneyData) =>
        tourneyData != null && HasUnlockedTourneyType(tourneyData.Type);

    public bool HasUnlockedQuestPass() => IsAccountFlagSet(AccountFlag.QuestPassUnlocked);
    public bool HasUnlockedSocial() => HasUnlockedParty() || IsInKingdom;
    public bool HasUnlockedParty() => IsAccountFlagSet(AccountFlag.SocialTabUnlocked);

    public bool HasUnlockedLiveEvents() =>
        GameVariables.Inst.LiveEvent.EnableLiveEvents && IsAccountFlagSet(AccountFlag.LiveEventsUnlocked);

    public bool HasUnlockedHolidayEvents() => HasUnlockedLiveEvents();
    public bool HasUnlockedAdventureEvents() => IsAccountFlagSet(AccountFlag.AdventureEventsUnlocked);
    public bool HasUnlockedSeasons() => IsAccountFlagSet(AccountFlag.SeasonsUnlocked);
    public bool HasUnlockedHunts() => IsAccountFlagSet(AccountFlag.HuntsUnlocked);
    public bool HasUnlockedDailyLoginRewards() => IsAccountFlagSet(AccountFlag.DailyLoginRewardsUnlocked);
    public bool HasUnlockedCitadel() => HasFollower(Constants.Followers.CitadelHash);

    public bool DisplayChestVault => IsAccountFlagSet(AccountFlag.DisplayChestVault)
        || HasCompletedTutorial(Tutorials.Id.UseMinion)
        || Chests.Count > 0;

    public bool HasUnlockedSkirmish() => GetSkirmishBattleId(StoryQuestDataManager.FirstChapterId) >= 0;

    /// <summary>Whether there are skirmishes or dungeons to choose from: for that the hero must have come far enough too.</summary>
    public bool CanChoose(BattleData.Type battles) =>
        HasUnlockedBattles() && (battles == BattleData.Type.Dungeon ? HasUnlockedDungeons() : HasUnlockedSkirmish());

    public bool HasUnlockedDungeons() => HasUnlockedDungeonByChapterId(StoryQuestDataManager.FirstChapterId);
    public bool HasUnlockedDungeonOnActiveHero() => GetActiveHero()?.HasUnlockedDungeonByChapterIndex(1) == true;

    public bool HasUnlockedDungeonByChapterIndex(int chapterIndex) =>
        HasUnlockedDungeonByChapterId(StoryQuestDataManager.GetFirstQuestIdFromChapter(chapterIndex));

    /// <param name="chapterId">The id of the chapter's first quest.</param>
    public bool HasUnlockedDungeonByChapterId(int chapterId)
    {
        if (GetDungeonByChapterId(chapterId) != null)
            return true;
        var chapterIndex = StoryQuestDataManager.SlowGet(chapterId)?.ChapterIndex ?? -1;
        return chapterIndex >= 0 && StoryQuestProgresses.Any(progress => IsPastChapter(progress, chapterIndex));
    }

    static bool IsPastChapter(QuestProgressResource progress, int chapterIndex)
    {
        progress.GetNextProgress(out var questId, out _);
        return questId == -1 || StoryQuestDataManager.GetChapterIndexFromQuestId(questId) > chapterIndex;
    }

    public bool HasCompletedTutorial(Tutorials.Id tutorialId) => HasCompletedTutorial((int)tutorialId);
    public bool HasCompletedTutorial(int tutorialId) => CompletedTutorialFlags.IsSet(tutorialId);
    public bool HasDefeatedEnemy(int characterId) => EnemiesDefeated.IsSet(characterId - CharacterData.BASE_ENEMY_CHARACTER_ID);
    public bool HasPurchasedSeasonPassForSeasonId(int seasonId) => SeasonPassOwned.IsSet(seasonId);

    /// <summary>Of a season that has ended. Now and then one is open to all.</summary>
    public bool CanReturnToSeason(int seasonId, long date) => HasPurchasedSeasonPassForSeasonId(seasonId)
        || EventIdDataManager.GetActiveArchiveSeason(seasonId, date)?.FreeAccess == true;
}
