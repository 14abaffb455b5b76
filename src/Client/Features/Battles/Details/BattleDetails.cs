using static Ostrevan.Client.CharacterListItem;

namespace Ostrevan.Client;

/// <summary>Who waits in a battle, and at which level.</summary>
/// <param name="Certain">They are sure to come.</param>
/// <param name="Possible">Some of these are drawn by lot.</param>
sealed record BattleDetails(Data[] Certain, Data[] Possible, int DrawnCount)
{
    public static readonly BattleDetails Nobody = new([], [], 0);

    /// <param name="band">The level of the battle.</param>
    public static BattleDetails Of(BattleData? battle, GearScoreData band, int playerCount, bool isLiveEvent)
    {
        if (battle == null) return Nobody;
        if (battle.BattleType == BattleData.Type.Dungeon && !isLiveEvent) return OfDungeon(battle, band, playerCount);
        var (levels, ids) = (band.EnemyLevels!, isLiveEvent ? [] : battle.EnemyIds ?? []);
        var (boss, miniBoss) = isLiveEvent ? (band.GetEnemyLevel(1, levels.Length, battle.BattleType),
            band.GetEnemyLevel(0, levels.Length, battle.BattleType)) : (levels[^1], levels[^1]);
        return new(
            [
                .. Describe(battle, battle.BossId, boss), .. Describe(battle, battle.MiniBossId, miniBoss),
                .. ids.Index().SelectMany(enemy =>
                    Describe(battle, enemy.Item, band.GetEnemyLevel(enemy.Index, ids.Length, battle.BattleType))),
            ], [], 0);
    }

    /// <summary>Everybody has the level of the place in which they come.</summary>
    static BattleDetails OfDungeon(BattleData battle, GearScoreData band, int playerCount)
    {
        var count = GameVariables.Inst.GetDungeonEnemyCount(
            battle, out var miniBossIndex, out var drawn, isCoop: playerCount > 1, playerCount);
        Data[] leaders = [.. Describe(battle, battle.BossId, LevelAt(count - 1)),
            .. Describe(battle, battle.MiniBossId, LevelAt(Math.Max(miniBossIndex, 0)))];
        Data[] others = [.. (battle.EnemyIds ?? []).SelectMany(id => Describe(battle, id, LevelAt(0)))];
        return others.Length < 2 ? new([.. leaders, .. others], [], 0) : new(leaders, others, drawn);

        int LevelAt(int place) => band.GetEnemyLevel(place, count, battle.BattleType);
    }

    static IEnumerable<Data> Describe(BattleData battle, int id, int level) =>
        CharacterData.IsInEnemyCharacterIdRange(id) && DataManager<CharacterData>.Get(id) is { } character
            ? [new(character, level, battle.EnvironmentId)] : [];
}
