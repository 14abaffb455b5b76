namespace Ostrevan.Server.Rooms;

/// <summary>What a battle counts for on the tasks of its player.</summary>
static class BattleTasks
{
    public static void Count(TaskCounter counter, FoughtBattle running, bool isVictory, long now)
    {
        var instance = running.Host.Instance;
        var deeds = running.Host.Notes.Deeds;
        var type = instance.BattleInformation!.BattleType.FindKind().ToString();
        if (isVictory && running.Plan.Mode == BattleMode.Challenge) counter.Add(Counted.Challenge, 1);
        if (isVictory)
            counter.Add(Counted.Victory, 1,
                IsOfType,
                // Who has left has no board any more, and no victory.
                _ => running.Game.PlayerCharacter.LifePoints is var life && life.Current >= life.TotalMax,
                _ => instance.Coop,
                wanted => wanted.Int == instance.BattleInformation.Id,
                _ => running.Plan.Mode == BattleMode.Season && instance.BattleInformation.BattleType != BattleData.Type.Regular
                    && running.Plan.SeasonId == SeasonDataManager.GetActiveSeasonId(now));
        foreach (var enemy in instance.PuzzleCharacters.Where(enemy => !enemy.IsPlayer && enemy.IsDead))
            counter.Add(Counted.Enemy, 1, IsOfType, wanted => IsOfKind(enemy, wanted.String));
        for (var color = 0; color < deeds.GemsDestroyed.Length; color++)
        {
            var destroyed = color;
            counter.Add(Counted.Gem, deeds.GemsDestroyed[color], wanted => wanted.Int == destroyed);
        }
        counter.Add(Counted.Cast, deeds.SpellsCast);
        if (running.Rewards?.ChestRewards != null)
            ChestKeeping.CountOpened(counter, (int)GameVariables.Inst.Tutorial.BattleChestRarity[instance.BattleInformation.Id]);

        bool IsOfType(TaskData.ConditionPair wanted) => wanted.String == type;
    }

    static bool IsOfKind(PuzzleCharacter enemy, string? kind) =>
        DataManager<CharacterData>.Get(enemy.CharacterProgress!.Id)?.HasTypeTag(kind) == true;
}
