namespace Ostrevan.Server.Battles;

/// <summary>What a battle is fought for.</summary>
[BlobPack]
public sealed class BattlePlan
{
    [BlobPack] public BattleMode Mode;
    [BlobPack] public int Difficulty;

    /// <summary>Of a dungeon or a skirmish.</summary>
    [BlobPack] public int ChapterQuestId;

    /// <summary>The record of the story or the hunt that goes on with a victory.</summary>
    [BlobPack] public long ProgressId;
}
