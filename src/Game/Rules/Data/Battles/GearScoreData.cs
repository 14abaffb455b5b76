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

    /// <summary>Heroes do not grow as evenly as their enemies.</summary>
    public EnemyStrength? SkirmishStrength;

    /// <inheritdoc cref="SkirmishStrength"/>
    public EnemyStrength? DungeonStrength;

    /// <summary>On top of the above, for those who chose a normal fight: they have grown since this level was hard for them, some of them
    /// much.</summary>
    public EnemyStrength? NormalSkirmishStrength, NormalDungeonStrength;

    /// <summary>For each time that a party is twice as large: nobody falls for long while others stand.</summary>
    public EnemyStrength? SkirmishPartyStrength;

    /// <inheritdoc cref="SkirmishPartyStrength"/>
    /// <remarks>Here more players meet hardly more enemies.</remarks>
    public EnemyStrength? DungeonPartyStrength;

    /// <summary>No spell usually deals more where players choose how hard it is: what hurts most is announced.</summary>
    public int HardestSpell = int.MaxValue;

    public int GetId() => throw new InvalidOperationException("Gear score data does no use IDs");

    /// <summary>The same level for whoever chose a normal fight.</summary>
    public GearScoreData CreateNormal()
    {
        var normal = (GearScoreData)MemberwiseClone();
        normal.SkirmishStrength = (SkirmishStrength ?? new()).With(NormalSkirmishStrength);
        normal.DungeonStrength = (DungeonStrength ?? new()).With(NormalDungeonStrength);
        return normal;
    }

    /// <summary>Spreads the enemies over the levels: the first has the first, the last (and a single one) the last.
    /// </summary>
    public int GetEnemyLevel(int enemyIndex, int numEnemies, BattleData.Type battleType)
    {
        var levels = battleType.IsDungeon() ? DungeonLevels! : EnemyLevels!;
        if (numEnemies == levels.Length)
            return levels[enemyIndex];
        var position = numEnemies < 2 ? 1 : enemyIndex / (float)(numEnemies - 1);
        return levels[MathUtility.Round(position * (levels.Length - 1))];
    }

    /// <summary>The same for a party, against which the last enemy is stronger.</summary>
    public int GetCoOpEnemyLevel(
        int enemyIndex, int numEnemies, BattleData.Type battleType, int playerCount,
        GameVariables.PartyVariables? partyVariables)
    {
        var level = GetEnemyLevel(enemyIndex, numEnemies, battleType);
        if (enemyIndex + 1 != numEnemies)
            return level;
        var adjustments = (partyVariables ?? GameVariables.Inst.Party).BattleFinalEnemyLevelAdjustment;
        return level + adjustments.SafeGet(playerCount, adjustments[^1]);
    }

    public bool ContainsScore(int battleScore) => battleScore >= GearScoreMin && battleScore <= GearScoreMax;

    /// <summary>Where the difficulty is chosen, a battle's own score doesn't count.</summary>
    public int GetEnemyGearScore(BattleData? battleInfo) => battleInfo switch
    {
        null => GearScoreMax,
        { IsMatched: true } => MatchedGearScore,
        _ => GetEnemyGearScore(battleInfo.GetBattleScore(0)),
    };

    /// <summary>At the last difficulties gear that is better than usual would else count for nothing.</summary>
    public int MatchedGearScore => Math.Min(GearScoreMax, GearScoreDataManager.GetEnemyGearScore(GameVariables.Inst.MaxHeroLevel));

    public int GetEnemyGearScore(int battleScore) => ContainsScore(battleScore) ? battleScore : GearScoreMax;
}
