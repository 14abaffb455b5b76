using static Ostrevan.Client.CharacterListItem;

namespace Ostrevan.Client;

/// <summary>Who waits in a battle, and at which level.</summary>
/// <param name="Certain">They are sure to come.</param>
/// <param name="Possible">Some of these are drawn by lot.</param>
sealed record BattleDetails(Data[] Certain, Data[] Possible, int DrawnCount)
{
    static readonly BattleDetails nobody = new([], [], 0);

    /// <param name="band">The level of the battle.</param>
    public static BattleDetails Of(BattleData? battle, GearScoreData band, int playerCount, bool isLiveEvent)
    {
        if (battle == null) return nobody;
        var levels = band.EnemyLevels!;
        Data[] leaders =
        [
            .. Describe(battle, battle.BossId, isLiveEvent ? band.GetEnemyLevel(1, levels.Length, battle.BattleType) : levels[^1]),
            .. Describe(battle, battle.MiniBossId, isLiveEvent ? band.GetEnemyLevel(0, levels.Length, battle.BattleType) : levels[^1]),
        ];
        if (isLiveEvent) return new(leaders, [], 0);
        var (ids, isDungeon) = (battle.EnemyIds ?? [], battle.BattleType == BattleData.Type.Dungeon);
        Data[] others = [.. ids.Index().SelectMany(enemy => Describe(battle, enemy.Item, isDungeon ? levels[0] : band.GetEnemyLevel(enemy.Index, ids.Length, battle.BattleType)))];
        if (!isDungeon || others.Length < 2) return new([.. leaders, .. others], [], 0);
        GameVariables.Inst.GetDungeonEnemyCount(battle, out _, out var drawn, isCoop: playerCount > 1, playerCount);
        return new(leaders, others, drawn);
    }

    static IEnumerable<Data> Describe(BattleData battle, int id, int level) =>
        CharacterData.IsInEnemyCharacterIdRange(id) && DataManager<CharacterData>.Get(id) is { } character ? [new(character, level, battle.EnvironmentId)] : [];
}
