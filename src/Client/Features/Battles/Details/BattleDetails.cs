using static Ostrevan.Client.CharacterListItem;

namespace Ostrevan.Client;

/// <summary>Who waits in a battle, and at which level.</summary>
/// <param name="Certain">They are sure to come.</param>
/// <param name="Possible">Some of these are drawn by lot.</param>
sealed record BattleDetails(Data[] Certain, Data[] Possible, int DrawnCount)
{
    public static readonly BattleDetails Nobody = new([], [], 0);

    public CharacterPreviewDetailedMenu.DetailedInitData? DescribeEnemy(int id) =>
        Certain.Concat(Possible).FirstOrDefault(enemy => enemy.Id == id)?.Describe();

    /// <param name="band">The level of the battle.</param>
    public static BattleDetails Of(BattleData? battle, GearScoreData band, int playerCount, bool isLiveEvent)
    {
        if (battle == null) return Nobody;
        if (isLiveEvent) return OfLiveEvent(battle, band);
        var levels = new EnemyLevels(battle, band, playerCount);
        Data[] leaders = [.. Describe(battle, band, battle.BossId, levels.OfBoss),
            .. Describe(battle, band, battle.MiniBossId, levels.OfMiniBoss)];
        Data[] others = [.. (battle.EnemyIds ?? []).Index().SelectMany(enemy =>
            Describe(battle, band, enemy.Item, levels.OfCommon(enemy.Index)))];
        return levels.DrawnCount == 0 ? new([.. leaders, .. others], [], 0) : new(leaders, others, levels.DrawnCount);
    }

    /// <summary>A stop on a map.</summary>
    public static BattleDetails Of(BattleRuleSetData rules, BattleDifficultyData difficulty, int playerCount) =>
        Of(rules.CreateMapBattle(), difficulty.GetGearScoreForBattle(rules).Data, playerCount, isLiveEvent: false);

    /// <summary>Nobody but those who lead is told.</summary>
    static BattleDetails OfLiveEvent(BattleData battle, GearScoreData band)
    {
        var levels = band.EnemyLevels!;
        return new(
            [
                .. Describe(battle, band, battle.BossId, levels[^1]),
                .. Describe(battle, band, battle.MiniBossId, GameVariables.Inst.LiveEvent.GetMiniBossLevel(levels, levels.Length)),
            ], [], 0);
    }

    static IEnumerable<Data> Describe(BattleData battle, GearScoreData band, int id, int level) =>
        BattleEnemy.Find(battle, band, id, level) is { } enemy ? [new(enemy, battle.EnvironmentId)] : [];
}
