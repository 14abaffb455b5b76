namespace Ostrevan.Client;

/// <summary>Who waits in a battle, and in which order of importance they are shown.</summary>
public sealed record BattleCast(IReadOnlyList<CharacterDataProgress> Others, CharacterDataProgress? Boss, CharacterDataProgress? MiniBoss)
{
    /// <summary>How many of the others come; 0 when all do.</summary>
    public int DrawnCount { get; private init; }

    public static BattleCast Of(BattleData? battle, int difficulty) =>
        battle == null ? new BattleCast([], null, null) : Of(battle, battle.GetGearScore(difficulty));

    /// <param name="band">The level of the battle.</param>
    public static BattleCast Of(BattleData battle, GearScoreData band)
    {
        var levels = new EnemyLevels(battle, band);
        var boss = Find(battle.BossId, levels.OfBoss);
        var miniBoss = Find(battle.MiniBossId, levels.OfMiniBoss);
        var others = (battle.EnemyIds ?? []).Select((id, index) => Find(id, levels.OfCommon(index)))
            .OfType<CharacterDataProgress>().ToList();

        // Somebody always stands out.
        if (boss == null) (boss, miniBoss) = (miniBoss ?? TakeLast(others), null);
        if (miniBoss == null && others.Count == 1) miniBoss = TakeLast(others);
        return new BattleCast(others, boss, miniBoss) { DrawnCount = levels.DrawnCount };

        CharacterDataProgress? Find(int id, int level) => BattleEnemy.Find(battle, band, id, level);
    }

    static CharacterDataProgress? TakeLast(List<CharacterDataProgress> characters)
    {
        if (characters.Count == 0) return null;
        var last = characters[^1];
        characters.RemoveAt(characters.Count - 1);
        return last;
    }
}
