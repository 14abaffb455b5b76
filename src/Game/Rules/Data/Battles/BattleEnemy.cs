namespace Ostrevan;

/// <summary>Makes the enemies of a battle, for those who fight them and for those who read about them before.</summary>
public static class BattleEnemy
{
    /// <param name="band">The level of the battle.</param>
    /// <param name="level">That of the enemy's place.</param>
    public static CharacterDataProgress Create(BattleData battle, GearScoreData band, int characterId, int level)
    {
        var record = DataManager<CharacterData>.Get(characterId)
            ?? throw new KeyNotFoundException($"There is no enemy {characterId}.");
        var enemy = new CharacterDataProgress(record, level, band.GetEnemyGearScore(battle), ignoreSpells: false);
        FindStrength(record, battle, band)?.ApplyTo(enemy);
        enemy.CalculateStats(addSpellSetBonuses: false);
        if (battle.IsMatched) SoftenSpells(enemy, band.HardestSpell);
        return enemy;
    }

    /// <returns>Null where nobody stands.</returns>
    public static CharacterDataProgress? Find(BattleData battle, GearScoreData band, int characterId, int level) =>
        CharacterData.IsInEnemyCharacterIdRange(characterId) && DataManager<CharacterData>.Get(characterId) != null
            ? Create(battle, band, characterId, level) : null;

    static void SoftenSpells(CharacterDataProgress enemy, int hardest)
    {
        var stats = enemy.CurrentStats!;
        foreach (var spell in enemy.Spells ?? [])
        {
            var most = (int)(hardest / (1 + spell.SpellData!.UsualGrowth));
            if (stats.GetDamageBySpell(spell) > most)
                spell.AdditionalPower = 1000 * most / stats.GetScalingSpellDamage(spell) - 1000;
        }
    }

    static EnemyStrength? FindStrength(CharacterData enemy, BattleData battle, GearScoreData band) =>
        battle.IsMatched
            ? new EnemyStrength().With(enemy.MatchedStrength).With(battle.MatchedStrength)
                .With(battle.IsDungeon ? band.DungeonStrength : band.SkirmishStrength)
            : battle.StoryStrengths.GetValueOrDefault(enemy.Id);
}
