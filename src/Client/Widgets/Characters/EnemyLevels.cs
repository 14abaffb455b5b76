namespace Ostrevan.Client;

/// <summary>At which level each enemy of a battle comes: everybody has that of their place.</summary>
public sealed class EnemyLevels
{
    readonly BattleData battle;
    readonly GearScoreData band;
    readonly int playerCount, count, miniBossPlace;

    /// <param name="band">The level of the battle.</param>
    public EnemyLevels(BattleData battle, GearScoreData band, int playerCount = 1)
    {
        this.battle = battle;
        this.band = band;
        this.playerCount = playerCount;
        if (battle.IsDungeon)
        {
            count = GameVariables.Inst.GetDungeonEnemyCount(
                battle, out miniBossPlace, out var drawn, isCoop: playerCount > 1, playerCount);
            DrawnCount = battle.EnemyIds?.Length > 1 ? drawn : 0;
            return;
        }
        count = battle.GetAllEnemyIds().Length;
        miniBossPlace = battle.BossId == 0 ? count - 1 : count - 2;
    }

    /// <summary>How many of the common enemies come, where the lot decides; 0 where all do.</summary>
    public int DrawnCount { get; }

    public int OfBoss => At(count - 1);
    public int OfMiniBoss => At(miniBossPlace);

    /// <summary>In dungeons they are drawn by lot, and come first.</summary>
    public int OfCommon(int index) => At(battle.IsDungeon ? 0 : index);

    int At(int place) =>
        band.GetCoOpEnemyLevel(Math.Max(place, 0), count, battle.BattleType, playerCount, partyVariables: null);
}
