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
        var (level, ids, isDungeon) = (GearScoreDataManager.GetDataByBattleScore(battle.GetBattleScore(0)), battle.EnemyIds ?? [],
            battle.BattleType == BattleData.Type.Dungeon);
        var score = level.GetEnemyGearScore(battle);
        foreach (var (index, id) in ids.Index())
            if (Create(id, isDungeon ? level.DungeonLevels![0] : level.GetEnemyLevel(index, ids.Length, battle.BattleType)) is { } enemy)
                yield return enemy;
        if (!isDungeon) yield break;
        var (variables, most) = (GameVariables.Inst, GameVariables.Inst.DungeonEnemiesAmount);
        var middle = (int)MathF.Round(variables.DungeonMinibossIndexModifier * most) - 1;
        if (Create(battle.MiniBossId, level.GetEnemyLevel(middle, most, battle.BattleType)) is { } miniBoss) yield return miniBoss;
        if (Create(battle.BossId, level.GetEnemyLevel(most - 1, most, battle.BattleType)) is { } boss) yield return boss;

        CharacterDataProgress? Create(int id, int enemyLevel) => DataManager<CharacterData>.Get(id) is not { } data
            ? null : new CharacterDataProgress(data, enemyLevel, score, ignoreSpells: true);
    }
}
