namespace Ostrevan;

/// <summary>A battle level: the battle scores that belong to it and the levels of its enemies.</summary>
[BlobPack]
public class GearScoreData : IGameData
{
    [BlobPack] public int Level;
    [BlobPack] public int GearScoreMin;
    [BlobPack] public int GearScoreMax;

    /// <summary>By position of the enemy.</summary>
    [BlobPack] public int[]? EnemyLevels;
    [BlobPack] public int[]? DungeonLevels;

    public int GetId() => throw new InvalidOperationException("Gear score data does no use IDs");

    public int GetEnemyLevel(int enemyIndex, int numEnemies, BattleData.Type battleType) =>
        throw new NotImplementedException();

    public int GetCoOpEnemyLevel(
        int enemyIndex, int numEnemies, BattleData.Type battleType, int playerCount,
        GameVariables.PartyVariables? partyVariables) =>
        throw new NotImplementedException();

    public bool ContainsScore(int battleScore) => battleScore >= GearScoreMin && battleScore <= GearScoreMax;

    public int GetEnemyGearScore(BattleData? battleInfo) =>
        battleInfo == null ? GearScoreMax : GetEnemyGearScore(battleInfo.GetBattleScore(0));

    public int GetEnemyGearScore(int battleScore) => ContainsScore(battleScore) ? battleScore : GearScoreMax;
}
