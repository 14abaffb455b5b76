namespace Ostrevan.Client;

/// <summary>Finds who waits in a battle, and at which level.</summary>
static class BattleDetails
{
    /// <param name="band">The level of the battle.</param>
    public static IEnumerable<CharacterDataProgress> FindCharacters(BattleData? battle, GearScoreData band, int gearScore, bool isLiveEvent)
    {
        if (battle == null) yield break;
        var (levels, isDungeon, ids) = (band.EnemyLevels!, battle.BattleType == BattleData.Type.Dungeon, battle.EnemyIds ?? []);
        if (Create(battle.BossId, isLiveEvent ? band.GetEnemyLevel(1, levels.Length, battle.BattleType) : levels[^1]) is { } boss) yield return boss;
        if (Create(battle.MiniBossId, isLiveEvent ? band.GetEnemyLevel(0, levels.Length, battle.BattleType) : levels[^1]) is { } miniBoss) yield return miniBoss;
        if (isLiveEvent) yield break;
        foreach (var (index, id) in ids.Index())
            if (Create(id, isDungeon ? levels[0] : band.GetEnemyLevel(index, ids.Length, battle.BattleType)) is { } enemy) yield return enemy;

        CharacterDataProgress? Create(int id, int level) =>
            CharacterData.IsInEnemyCharacterIdRange(id) && DataManager<CharacterData>.Get(id) is { } character ? new(character, level, gearScore, ignoreSpells: true) : null;
    }
}
