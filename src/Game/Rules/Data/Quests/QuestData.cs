using System.Numerics;

namespace Ostrevan;

/// <summary>A chapter of the story or of a follower.</summary>
[BlobPack]
public partial class QuestData : IGameData, IMapData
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
}
