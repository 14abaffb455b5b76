namespace Ostrevan;

/// <summary>A position in one quest: of a hero, of a profession or in a season.</summary>
public partial class QuestProgressResource : WrappedResource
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

    public bool IsCurrentPartComplete(ChapterQuestData? questData) => throw new NotImplementedException();

    public bool IsChapterComplete() => IsChapterComplete(Quest);

    public bool IsChapterComplete(ChapterQuestData? questData) => throw new NotImplementedException();

    /// <summary>The position one step on.</summary>
    public void GetNextProgress(out int questId, out int progressFlags)
    {
        questId = QuestId;
        progressFlags = ProgressFlags;
        StoryQuestDataManager.GetNextStoryQuestProgress(ref questId, ref progressFlags, false);
    }

    public int GetNextStepId() => throw new NotImplementedException();

    public bool HasClearedCurrentSeasonQuestProgress(SeasonData seasonData)
    {
        GetNextProgress(out var questId, out var progressFlags);
        return HasClearedSeasonQuestProgress(seasonData, Difficulty, questId, progressFlags);
    }

    public bool HasClearedSeasonQuestProgress(SeasonData seasonData, int difficulty, int questId, int progressFlags) =>
        throw new NotImplementedException();

    /// <summary>Records of the same position are equal, whatever their ids. The hash follows the position, so a record
    /// can't be the key of a map.</summary>
    public override bool Equals(object? obj) =>
        obj is QuestProgressResource other && other.QuestId == QuestId && other.ProgressFlags == ProgressFlags;

    public override int GetHashCode() => unchecked(QuestId * -1521134295 + ProgressFlags - 1109819687);

    public override void OnAdd(WrappedResource? parentResource) => throw new NotImplementedException();

    public override void OnRemove(WrappedResource? parentResource) => throw new NotImplementedException();
}
