using System.Globalization;

namespace Ostrevan.Client;

/// <summary>About one battle of the game, with what the tables say of it.</summary>
public sealed class BenchmarkBattleDataHeaderData : BenchmarkHeaderData
{
    public string BattleId;
    public float BattleLoadTime;
    public int BattleScore;
    public int GearLevel;
    public int GearScore;
    public int GearScoreMin;
    public int GearScoreMax;
    public int EnvironmentId;
    public string? EnvironmentName;
    public string? BattleLuaScript;
    public string? BattleType;
    public List<EnemyData>? BattleEnemies;
    public int HeroCharacterId;
    public int HeroGearScore;
    public bool DidWin;

    /// <param name="battleId">Six digits. Of a battle that there is not, only they are told.</param>
    public BenchmarkBattleDataHeaderData(string battleId)
    {
        BattleId = battleId;
        if (!int.TryParse(battleId, CultureInfo.InvariantCulture, out var id) || DataManager<BattleData>.Get(id) is not { } battle) return;
        var band = battle.GetGearScore(0);
        (BattleScore, GearLevel, GearScore) = (battle.GetBattleScore(0), band.Level, band.GetEnemyGearScore(battle));
        (GearScoreMin, GearScoreMax) = (band.GearScoreMin, band.GearScoreMax);
        (EnvironmentId, EnvironmentName) = (battle.EnvironmentId, LocalizationCodesUtility.GetEnvironmentName(battle.EnvironmentId));
        BattleLuaScript = battle.BattleLuaScript;
        BattleType = $"{battle.BattleType}";
        BattleEnemies = battle.EnemyIds?.Select((enemy, i) => new EnemyData
        {
            EnemyId = enemy, EnemyName = LocalizationCodesUtility.GetCharacterName(enemy),
            EnemyLevel = band.GetEnemyLevel(i, battle.EnemyIds.Length, battle.BattleType),
        }).ToList();
    }

    public sealed class EnemyData
    {
        public int EnemyId;

        /// <summary>The key of it.</summary>
        public string? EnemyName;
        public int EnemyLevel;

        public override string ToString() => $"{EnemyName} ({EnemyId}): lv{EnemyLevel}";
    }
}
