using System.Numerics;

namespace Ostrevan;

/// <summary>A chapter of the story or of a follower.</summary>
[BlobPack]
public class QuestData : IGameData, IMapData
{
    public const int NO_QUEST_ID = -1;
    public const int BASE_QUEST_ID = 700000;

    /// <summary>The start of the story: a record without parts that names the first chapter.</summary>
    public const int BASE_STORY_QUEST_ID = 700000;
    public const int MAX_BASE_QUEST_ID = 799999;

    [BlobPack] public int Id;
    [BlobPack] public float LocationX;
    [BlobPack] public float LocationY;
    [BlobPack] public float LocationHeight;

    /// <summary>The followers' chapters that branch off here.</summary>
    [BlobPack] public int[]? SideQuestChapters;
    [BlobPack] public int NextChapterId = NO_QUEST_ID;
    [BlobPack] public int ChapterIndex = -1;

    /// <summary>Empty for a chapter of the story.</summary>
    [BlobPack] public string? FollowerFileBase;

    public Vector3 Location => new(LocationX, LocationHeight, LocationY);
    public string? TileFilebase => "";
    public bool IsStoryQuest => string.IsNullOrEmpty(FollowerFileBase);
    public bool IsSideQuest => !IsStoryQuest;

    public static bool IsInQuestIdRange(int id) => id >= BASE_QUEST_ID && id < MAX_BASE_QUEST_ID;

    public int GetId() => Id;

    // A place in a chapter, packed into one number: the part is the number of bits set below
    // PartEnd, the step the number of bits set from StepStart on.

    public const int NoProgress = 0;

    /// <summary>A chapter that has not been started.</summary>
    public const int InvalidProgress = -1;
    public const int PartStart = 0;
    public const int PartLast = 21;
    public const int PartEnd = 22;
    public const int StepStart = 22;
    public const int StepLast = 26;
    public const int StepRewardsCollected = 27;
    public const int StepEnd = 28;
    public const int AllSteps = 0x0FC00000;
    public const int ClearSteps = ~AllSteps;

    public static int GetProgressFlags(int parts, int steps) =>
        parts == 0 && steps == 0 ? InvalidProgress : ((1 << parts) - 1) | (((1 << steps) - 1) << StepStart);

    public static int GetPartIndexByFlag(int flags) =>
        flags == InvalidProgress ? 0 : BitOperations.PopCount((uint)flags & ((1u << PartEnd) - 1));

    public static int GetStepIndexByFlag(int flags) =>
        flags == InvalidProgress ? 0 : BitOperations.PopCount((uint)flags & AllSteps);

    public static void GetProgressIndiciesFromFlags(int flags, out int partIndex, out int stepIndex)
    {
        partIndex = GetPartIndexByFlag(flags);
        stepIndex = GetStepIndexByFlag(flags);
    }

    public static string ToString(int flags) =>
        flags == InvalidProgress
            ? "N/A"
            : $"Part #{GetPartIndexByFlag(flags) + 1}, Step #{GetStepIndexByFlag(flags) + 1}";

    /// <summary>The place of the story after which the given one is next; the last one where there is no such place.</summary>
    public static void CalculateQuestIdFromValues(
        int chapterIndex, int partIndex, int stepIndex, out int questId, out int progressFlags)
    {
        (questId, progressFlags) = (BASE_STORY_QUEST_ID, InvalidProgress);
        var target = StoryQuestDataManager.GetFirstQuestIdFromChapter(chapterIndex);
        var nextId = questId;
        var nextFlags = progressFlags;
        while (IsInQuestIdRange(nextId) && !IsReached(nextId, nextFlags))
        {
            questId = nextId;
            progressFlags = nextFlags;
            StoryQuestDataManager.GetNextStoryQuestProgress(ref nextId, ref nextFlags, recurrsive: false);
            if ((nextId, nextFlags) == (questId, progressFlags))
                return;
        }

        bool IsReached(int id, int flags) =>
            id > target
            || (id == target
                && (GetPartIndexByFlag(flags), GetStepIndexByFlag(flags)).CompareTo((partIndex, stepIndex)) >= 0);
    }
}
