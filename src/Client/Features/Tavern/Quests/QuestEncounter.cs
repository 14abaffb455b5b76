namespace Ostrevan.Client;

/// <summary>Who a part of a quest is about: the enemies of the battle that comes next, or whoever was met last.</summary>
/// <param name="Enemies">Empty when a talk or the rewards are next.</param>
sealed record QuestEncounter(BattleData Battle, IReadOnlyList<CharacterDataProgress> Enemies, CharacterData? Leader)
{
    /// <param name="reached">How many steps are done.</param>
    public static QuestEncounter? Find(int[] steps, int reached)
    {
        var battles = steps.Index().Where(step => BattleData.IsInBattleIdRange(step.Item)).ToArray();
        if (battles.Length == 0) return null;
        var (index, battleId) = battles.LastOrDefault(step => step.Index <= reached, battles[0]);
        if (DataManager<BattleData>.Get(battleId) is not { } battle) return null;
        var enemies = index == reached ? FindEnemies(battle).ToList() : [];
        return new QuestEncounter(
            battle, enemies, DataManager<CharacterData>.Get(enemies.Count > 0 ? enemies[^1].Id : battle.GetLastEnemyId()));
    }

    static IEnumerable<CharacterDataProgress> FindEnemies(BattleData battle)
    {
        var band = battle.GetGearScore(0);
        var levels = new EnemyLevels(battle, band);
        foreach (var (index, id) in (battle.EnemyIds ?? []).Index())
            if (BattleEnemy.Find(battle, band, id, levels.OfCommon(index)) is { } enemy) yield return enemy;
        if (battle.BattleType != BattleData.Type.Dungeon) yield break;
        if (BattleEnemy.Find(battle, band, battle.MiniBossId, levels.OfMiniBoss) is { } miniBoss) yield return miniBoss;
        if (BattleEnemy.Find(battle, band, battle.BossId, levels.OfBoss) is { } boss) yield return boss;
    }
}
