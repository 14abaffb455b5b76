using static Ostrevan.TaskData;

namespace Ostrevan.Server.Rooms;

/// <summary>What a battle counts for on the tasks of its player.</summary>
static class BattleTasks
{
    public static void Count(TaskCounter counter, FoughtBattle running, bool isVictory, long now)
    {
        var instance = running.Host.Instance;
        var deeds = running.Host.Notes.Deeds;
        var type = instance.BattleInformation!.BattleType.ToString();
        var isOfType = new TaskCounter.Fact(CONDITION_BATTLE_TYPE, wanted => wanted.String == type);
        if (isVictory && running.Plan.Mode == BattleMode.Challenge) counter.Add(TYPE_COMPLETE_CHALLENGES, 1);
        if (isVictory)
            counter.Add(TYPE_WIN_BATTLE, 1,
                isOfType,
                // Who has left has no board any more, and no victory.
                new(CONDITION_FULL_LIFE, _ => running.Game.PlayerCharacter.LifePoints is var life && life.Current >= life.TotalMax),
                new(CONDITION_CO_OP, _ => instance.Coop),
                new(CONDITION_BATTLE_ID, wanted => wanted.Int == instance.BattleInformation.Id),
                new(CONDITION_SEASON_DAILY_BATTLE,
                    _ => running.Plan.Mode == BattleMode.Season && instance.BattleInformation.BattleType != BattleData.Type.Regular
                        && running.Plan.SeasonId == SeasonDataManager.GetActiveSeasonId(now)));
        foreach (var enemy in instance.PuzzleCharacters.Where(enemy => !enemy.IsPlayer && enemy.IsDead))
            counter.Add(
                TYPE_KILL_ENEMIES, 1, isOfType, new TaskCounter.Fact(CONDITION_ENEMY_TYPE, wanted => IsOfKind(enemy, wanted.String)));
        for (var color = 0; color < deeds.GemsDestroyed.Length; color++)
        {
            var destroyed = color;
            counter.Add(TYPE_DESTROY_GEMS, deeds.GemsDestroyed[color],
                new TaskCounter.Fact(CONDITION_GEM_COLOR, wanted => wanted.Int == destroyed));
        }
        counter.Add(TYPE_CAST_SPELL, deeds.SpellsCast);
        if (running.Rewards?.ChestRewards != null)
            ChestKeeping.CountOpened(counter, (int)GameVariables.Inst.Tutorial.BattleChestRarity[instance.BattleInformation.Id]);
    }

    static bool IsOfKind(PuzzleCharacter enemy, string? kind) =>
        DataManager<CharacterData>.Get(enemy.CharacterProgress!.Id)?.TypeTags is { } tags && Array.IndexOf(tags, kind) >= 0;
}
