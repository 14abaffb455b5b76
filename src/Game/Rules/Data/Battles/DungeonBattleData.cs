namespace Ostrevan;

[BlobPack]
public class DungeonBattleData
{
    [BlobPack] public int ChapterId { get; private set; }
    [BlobPack] public int PrimaryPlayerLevel { get; private set; }
    [BlobPack] public int Difficulty { get; private set; }

    public DungeonBattleData()
    {
    }

    public DungeonBattleData(int chapterId, int primaryPlayerLevel, int difficulty, BattleData? dungeonBattleData)
    {
        ChapterId = chapterId;
        PrimaryPlayerLevel = primaryPlayerLevel;
        Difficulty = difficulty;
    }

    public static DungeonBattleData? BuildDungeonData(DungeonResource? dungeonResource, int primaryPlayerLevel)
    {
        if (dungeonResource == null)
            return null;
        var chapterId = dungeonResource.ChapterId;
        var battleId = DataManager<ChapterQuestData>.Get(chapterId)?.GetDungeonId()
            ?? throw new InvalidOperationException($"Chapter {chapterId} has no dungeon.");
        return new DungeonBattleData(
            chapterId, primaryPlayerLevel, dungeonResource.Difficulty, DataManager<BattleData>.Get(battleId));
    }
}
