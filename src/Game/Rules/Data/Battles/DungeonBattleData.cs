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

    public DungeonBattleData(int chapterId, int primaryPlayerLevel, int difficulty, BattleData dungeonBattleData)
    {
        ChapterId = chapterId;
        PrimaryPlayerLevel = primaryPlayerLevel;
        Difficulty = difficulty;
    }

    public static DungeonBattleData? BuildDungeonData(DungeonResource? dungeonResource, int primaryPlayerLevel) =>
        throw new NotImplementedException();
}
