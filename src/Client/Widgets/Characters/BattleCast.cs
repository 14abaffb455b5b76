namespace Ostrevan.Client;

/// <summary>Who waits in a battle, and in which order of importance they are shown.</summary>
public sealed record BattleCast(IReadOnlyList<CharacterDataProgress> Others, CharacterDataProgress? Boss, CharacterDataProgress? MiniBoss)
{
    public static BattleCast Of(BattleData? battle, int difficulty) =>
        battle == null ? new BattleCast([], null, null) : Of(battle, battle.GetGearScore(difficulty));

    /// <param name="band">The level of the battle.</param>
    public static BattleCast Of(BattleData battle, GearScoreData band)
    {
        var (variables, ids) = (GameVariables.Inst, battle.EnemyIds ?? []);
        var (score, most) = (band.GetEnemyGearScore(battle), variables.DungeonEnemiesAmount);
        var boss = Create(battle.BossId, most - 1, most);
        var miniBoss = Create(battle.MiniBossId, (int)MathF.Round(variables.DungeonMinibossIndexModifier * most) - 1, most);
        var total = ids.Length + (boss == null ? 0 : 1) + (miniBoss == null ? 0 : 1);
        var others = ids.Select((id, index) => Create(id, index, total)).OfType<CharacterDataProgress>().ToList();

        // Somebody always stands out.
        if (boss == null) (boss, miniBoss) = (miniBoss ?? TakeLast(others), null);
        if (miniBoss == null && others.Count == 1) miniBoss = TakeLast(others);
        return new BattleCast(others, boss, miniBoss);

        CharacterDataProgress? Create(int id, int index, int count)
        {
            if (!CharacterData.IsInEnemyCharacterIdRange(id) || DataManager<CharacterData>.Get(id) is not { } character) return null;
            return new CharacterDataProgress(character, band.GetEnemyLevel(index, count, battle.BattleType), score, ignoreSpells: true);
        }
    }

    static CharacterDataProgress? TakeLast(List<CharacterDataProgress> characters)
    {
        if (characters.Count == 0) return null;
        var last = characters[^1];
        characters.RemoveAt(characters.Count - 1);
        return last;
    }
}
