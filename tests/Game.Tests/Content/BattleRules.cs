using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Game.Tests.Content;

static class BattleRules
{
    public static void Check(AuthoredContent content)
    {
        var known = content.Known;
        foreach (var (row, check) in content.Each(content.Battles)) Check(row, check, content);
        foreach (var (row, check) in content.Each(content.DailyBattles))
        {
            check.One(row.CurrencyType, known.Resources);
            check.That(row.CurrencyRewards > 0 && row.Weighting > 0, "a challenge needs a reward and a Weighting");
        }
        CheckChallengeLevels(content);
        foreach (var (row, check) in content.Each(content.Hunts))
        {
            check.One(row.GetName(), known.Texts);
            check.All(row.Battles!.Select(battle => battle.BattleId), known.Battles, "Battles");
            check.That(
                row.Battles!.Length >= content.Variables.HuntBattlesMin
                    && row.Battles.Length <= content.Variables.HuntBattlesMax,
                "a hunt has from HuntBattlesMin to HuntBattlesMax battles");
            check.That(EndsAsNamed(row, content), "its picture shows the last battle, so whoever it is named after waits there");
        }
        foreach (var (row, check) in content.Each(content.Minigames))
        {
            check.One(row.MinigameLuaScript, known.Scripts);
            check.One(row.EnvironmentId, known.Environments);
        }
        foreach (var (row, check) in content.Each(content.BattleLevels)) Check(row, check, content.BattleLevels.Rows);
    }

    /// <summary>A hunt is named after those whose names share a word with its own, in English.</summary>
    static bool EndsAsNamed(HuntData hunt, AuthoredContent content)
    {
        var name = Words(hunt.GetName());
        var isNamed = hunt.Battles!.Select(place => content.Battles.Rows.First(battle => battle.Id == place.BattleId).GetAllEnemyIds()
            .Any(enemy => Words(GetCharacterName(enemy)).Intersect(name).Any())).ToArray();
        return isNamed[^1] || !isNamed.Contains(true);

        IEnumerable<string> Words(string key) =>
            content.Texts[key].Split(' ', '\'').Select(word => word.TrimEnd('s')).Where(word => word.Length > 2).Except(["The"]);
    }

    /// <summary>Heroes of each level find a challenge in each slot, against enemies that there are, the hardest in the last: it is as
    /// hard as what they may choose themselves. None is below half the hero's level: that would be no fight, and pay next to nothing.
    /// </summary>
    static void CheckChallengeLevels(AuthoredContent content)
    {
        const int MostTimesAsHigh = 2;

        int FindHardest(GameVariables.ChallengeLevelData slot, int hero) =>
            content.DailyBattles.Rows.Where(row => row.Level <= slot.GetMaxLevel(hero)).Max(row => row.Level);

        var levels = content.BattleLevels.Rows.Select(row => row.Level).ToHashSet();
        foreach (var slot in content.Variables.ChallengeLevelDataBySlot)
            for (var hero = 1; hero <= content.Variables.MaxHeroLevel; hero++)
            {
                var found = content.DailyBattles.Rows.Where(row =>
                    row.Level >= slot.GetMinLevel(hero) && row.Level <= slot.GetMaxLevel(hero)).ToArray();
                Assert.True(found.Any(row => row.Skirmish) && found.Any(row => row.Dungeon),
                    AuthoredContent.Text($"no challenge for level {hero}"));
                Assert.All(found, row => Assert.Contains(row.Level, levels));
                Assert.All(found, row => Assert.True(hero <= row.Level * MostTimesAsHigh,
                    AuthoredContent.Text($"a challenge of level {row.Level} for level {hero}")));
            }
        if (content.Variables.ChallengeLevelDataBySlot is not [.., var last] slots) return;
        var hard = content.Variables.BaseDifficultyCount - 1;
        for (var hero = 1; hero <= content.Variables.MaxHeroLevel; hero++)
        {
            Assert.Equal(GameVariables.GetBattleDifficultyLevel(hard, hero), last.GetMinLevel(hero));
            Assert.Equal(last.GetMinLevel(hero), last.GetMaxLevel(hero));
            Assert.All(slots[..^1], slot => Assert.True(FindHardest(slot, hero) < FindHardest(last, hero),
                AuthoredContent.Text($"the last challenge for level {hero} is no harder than those before")));
        }
    }

    /// <summary>Checks what battle records and the battles of adventures have in common.</summary>
    public static void CheckEnemies(BattleData battle, RecordCheck check, AuthoredContent content)
    {
        check.That(battle.GetAllEnemyIds().Length > 0, "a battle needs enemies");
        check.All(battle.EnemyIds, content.Known.Characters);
        check.Optional(battle.MiniBossId, content.Known.Characters);
        check.Optional(battle.BossId, content.Known.Characters);
        check.One(battle.EnvironmentId, content.Known.Environments);
        check.One(battle.BattleLuaScript, content.Known.Scripts);
        foreach (var score in battle.BattleScores ?? [])
            check.That(
                content.BattleLevels.Rows.Any(level => level.ContainsScore(score)),
                AuthoredContent.Text($"no battle level holds the score {score}"));
        CheckChest(battle.ChestRecipe, check, content.Known);
    }

    /// <summary>A chest has a recipe for each tier.</summary>
    static void CheckChest(string? recipe, RecordCheck check, References known)
    {
        if (string.IsNullOrEmpty(recipe)) return;
        for (var tier = 0; tier < Constants.MaxChestTier; tier++)
            check.One(AuthoredContent.Text($"{recipe}_{tier}"), known.Recipes, "ChestRecipe");
    }

    static void Check(BattleData battle, RecordCheck check, AuthoredContent content)
    {
        CheckEnemies(battle, check, content);
        check.That(battle.BattleScores?.Length >= 3, "a battle needs a score for each of the three difficulties");
        check.That(
            content.BattleLevels.Rows.Any(level => level.Level == battle.PlayerFacingLevel),
            "PlayerFacingLevel is no battle level");
        check.All(battle.LessonModifiers.Select(mod => mod.StatusEffectBaseId!), content.Known.StatusEffects, "LessonModifiers");
    }

    static void Check(GearScoreData level, RecordCheck check, GearScoreData[] levels)
    {
        var next = levels.ElementAtOrDefault(Array.IndexOf(levels, level) + 1);
        check.That(level.GearScoreMin <= level.GearScoreMax, "GearScoreMin is above GearScoreMax");
        check.That(
            next == null || (next.Level == level.Level + 1 && next.GearScoreMin == level.GearScoreMax + 1),
            "the next level has to go on where this one ends");
        check.That(
            level is { EnemyLevels.Length: > 0, DungeonLevels.Length: > 0 }, "the levels of its enemies are missing");
    }
}
