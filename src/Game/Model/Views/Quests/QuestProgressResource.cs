namespace Ostrevan;

/// <summary>A position in one quest: of a hero, of a profession or in a season.</summary>
public class QuestProgressResource : WrappedResource
{
    public int QuestId => GetInt(NameHash.QuestId);

    /// <summary>The parts and steps done, as bits; -1 for a quest not yet begun.</summary>
    public int ProgressFlags => GetInt(NameHash.ProgressFlags);

    /// <summary>The follower whose side quest this is; empty for the story.</summary>
    public string FollowerId => GetString(NameHash.FollowerId);

    public int SeasonId => GetInt(NameHash.SeasonId);
    public int Difficulty => GetInt(NameHash.Difficulty);

    /// <summary>How many chapters of the season are open.</summary>
    public int HighestChapterUnlocked => GetInt(NameHash.ChapterHighestUnlocked);

    public int HighestDifficultyUnlocked => GetInt(NameHash.DifficultyHighestUnlocked);
    public int ProgressFlagsHighestCompleted => GetInt(NameHash.ProgressFlagsHighestCompleted);

    /// <summary>Known only of a hero's quests; -1 otherwise.</summary>
    public int ChapterIndex { get; private set; } = -1;

    [ExportToBrannock] public int PartIndex => QuestData.GetPartIndexByFlag(ProgressFlags);
    [ExportToBrannock] public int StepIndex => QuestData.GetStepIndexByFlag(ProgressFlags);
    [ExportToBrannock] public bool CurrentPartComplete => IsCurrentPartComplete();
    [ExportToBrannock] public bool ChapterComplete => IsChapterComplete();

    public bool IsSeasonQuestProgress => Hash == NameHash.SeasonQuestProgress;

    ChapterQuestData? Quest => DataManager<ChapterQuestData>.Get(QuestId);

    public bool IsCurrentPartComplete() => IsCurrentPartComplete(Quest);

    public bool IsCurrentPartComplete(ChapterQuestData? questData) => questData != null
        && (PartIndex >= questData.GetNumParts() || StepIndex >= (questData.Parts![PartIndex].Steps?.Length ?? 0));

    public bool IsChapterComplete() => IsChapterComplete(Quest);

    public bool IsChapterComplete(ChapterQuestData? questData) =>
        PartIndex + 1 >= questData?.GetNumParts() && IsCurrentPartComplete(questData);

    /// <summary>Whether a chapter of the season has been told, at any difficulty.</summary>
    public bool HasTold(int chapterId) => HighestDifficultyUnlocked > 0
        || DataManager<ChapterQuestData>.Get(chapterId)?.ChapterIndex < HighestChapterUnlocked
        || QuestId == chapterId && IsChapterComplete();

    /// <summary>The position one step on.</summary>
    public void GetNextProgress(out int questId, out int progressFlags)
    {
        questId = QuestId;
        progressFlags = ProgressFlags;
        StoryQuestDataManager.GetNextStoryQuestProgress(ref questId, ref progressFlags, recurrsive: false);
    }

    /// <returns>-1 when the story ends here, or rewards are next.</returns>
    public int GetNextStepId()
    {
        GetNextProgress(out var questId, out var progressFlags);
        var part = DataManager<ChapterQuestData>.Get(questId)?.GetPart(QuestData.GetPartIndexByFlag(progressFlags));
        return part?.Steps.TryGet(QuestData.GetStepIndexByFlag(progressFlags), out var step) == true ? step : -1;
    }

    /// <summary>0 before the story has begun, and when it has been told.</summary>
    public int FindNextBattleLevel()
    {
        if (ProgressFlags == QuestData.InvalidProgress) return 0;
        GetNextProgress(out var questId, out var progress);
        if (DataManager<ChapterQuestData>.Get(questId)?.Parts is not { } parts) return 0;
        var part = QuestData.GetPartIndexByFlag(progress);
        var step = QuestData.GetStepIndexByFlag(progress);
        var ahead = parts.Skip(part).SelectMany((next, i) => (next.Steps ?? []).Skip(i == 0 ? step : 0));
        return DataManager<BattleData>.Get(ahead.FirstOrDefault(BattleData.IsInBattleIdRange))?.PlayerFacingLevel ?? 0;
    }

    public bool HasClearedCurrentSeasonQuestProgress(SeasonData seasonData)
    {
        GetNextProgress(out var questId, out var progressFlags);
        return HasClearedSeasonQuestProgress(seasonData, Difficulty, questId, progressFlags);
    }

    /// <summary>Whether the season's story has got past a position at a difficulty.</summary>
    public bool HasClearedSeasonQuestProgress(SeasonData seasonData, int difficulty, int questId, int progressFlags)
    {
        if (difficulty < HighestDifficultyUnlocked)
            return true;
        if (seasonData.ChapterQuestUnlockDates is not { Length: > 0 } chapters)
            return false;
        var furthestChapter = chapters[Math.Clamp(HighestChapterUnlocked - 1, 0, chapters.Length - 1)].Data;
        return HasCleared(furthestChapter, ProgressFlagsHighestCompleted, questId, progressFlags);
    }

    /// <summary>Whether a position lies behind the one that was reached. A part counts once its reward is taken.</summary>
    internal static bool HasCleared(int reachedQuestId, int reachedFlags, int questId, int progressFlags)
    {
        if (DataManager<ChapterQuestData>.Get(reachedQuestId) is not { } reachedQuest
            || DataManager<ChapterQuestData>.Get(questId) is not { } quest)
            return false;
        if (quest.ChapterIndex != reachedQuest.ChapterIndex)
            return quest.ChapterIndex < reachedQuest.ChapterIndex;

        var part = QuestData.GetPartIndexByFlag(progressFlags);
        var reachedPart = QuestData.GetPartIndexByFlag(reachedFlags);
        return part < reachedPart || (part == reachedPart
            && QuestData.GetStepIndexByFlag(reachedFlags) >= quest.GetAvailableStepsForPart(part) - 1);
    }

    /// <summary>Records of the same position are equal, whatever their ids. The hash follows the position, so a record
    /// can't be the key of a map.</summary>
    public override bool Equals(object? obj) =>
        obj is QuestProgressResource other && other.QuestId == QuestId && other.ProgressFlags == ProgressFlags;

    public override int GetHashCode() => unchecked(QuestId * -1521134295 + ProgressFlags - 1109819687);

    public override void OnAdd(WrappedResource? parentResource)
    {
        switch (parentResource)
        {
            case HeroResource hero:
                ChapterIndex = Quest?.ChapterIndex ?? -1;
                hero.QuestProgress.Add(this);
                hero.QuestProgress.Sort((a, b) => a.ChapterIndex.CompareTo(b.ChapterIndex));
                if (FollowerId == "")
                    hero.StoryQuestProgress = this;
                break;
            case ProfessionQuestProgressResource profession:
                profession.QuestProgress.Add(this);
                if (FollowerId == "")
                    profession.StoryQuestProgress = this;
                break;
            default:
                if (IsSeasonQuestProgress)
                    Member!.SeasonQuestProgress.Add(this);
                break;
        }
    }

    public override void OnRemove(WrappedResource? parentResource)
    {
        var quests = parentResource switch
        {
            HeroResource hero => hero.QuestProgress,
            ProfessionQuestProgressResource profession => profession.QuestProgress,
            _ => IsSeasonQuestProgress ? Member!.SeasonQuestProgress : null,
        };
        quests?.RemoveItself(this);
    }

    // Recipes that create a position or move it on.

    public static ResourceChange[] UpdateValuesChanges(int questId, int progressFlags, string? followerId)
    {
        ResourceChange[] position = [new ChangeIntSet("QuestId", questId), new ChangeIntSet("ProgressFlags", progressFlags)];
        return string.IsNullOrEmpty(followerId) ? position : [.. position, new ChangeStringSet("FollowerId", followerId)];
    }

    public static ChangeObjectAdd Create(int questId, int progressFlags, string? followerId) =>
        new("QuestProgress", UpdateValuesChanges(questId, progressFlags, followerId));

    public static ChangeObjectAdd CreateSeasonQuest(int questId, int seasonId, int progressFlags, int difficulty) =>
        new("SeasonQuestProgress",
        [
            new ChangeIntSet("QuestId", questId),
            new ChangeIntSet("ProgressFlags", progressFlags),
            new ChangeIntSet("SeasonId", seasonId),
            new ChangeIntSet("Difficulty", difficulty),
        ]);

    public ChangeNavigate Update(int questId, int progressFlags, string? followerId) =>
        new(ResourceId, UpdateValuesChanges(questId, progressFlags, followerId));
}
