namespace Ostrevan.Server.Battles;

/// <summary>The battle of a member against the boss at the kingdom's wall.</summary>
public static class DefenseBattle
{
    public static BattleData Create(int bossId, GearScoreData level, int environmentId) => new()
    {
        EnemyIds = [bossId], BattleType = BattleData.Type.Boss, BattleLuaScript = "Game/BattleGameSeasonOne.lua",
        BattleScore = level.GearScoreMax, PlayerFacingLevel = level.Level, EnvironmentId = environmentId, CanPlayerRevive = false,
    };
}
