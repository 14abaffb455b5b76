namespace Ostrevan.Server.Battles;

/// <summary>Who comes in a battle, in their order.</summary>
static class EnemyLineUp
{
    /// <summary>In dungeons the common enemies are drawn by lot; mini-boss and boss have their places.</summary>
    public static int[] Draw(BattleData battle, RNGoddess random)
    {
        if (battle.BattleType is not (BattleData.Type.Dungeon or BattleData.Type.ChallengeDungeon)) return battle.GetAllEnemyIds();
        var count = GameVariables.Inst.GetDungeonEnemyCount(battle, out var miniBossIndex, out _, isCoop: false, playerCount: 1);
        var bossIndex = CharacterData.IsInEnemyCharacterIdRange(battle.BossId) ? count - 1 : -1;
        return
        [
            .. Enumerable.Range(0, count).Select(i =>
                i == miniBossIndex ? battle.MiniBossId : i == bossIndex
                    ? battle.BossId : battle.EnemyIds![random.Range(0, battle.EnemyIds.Length)]),
        ];
    }

    /// <summary>In live events a few of the common enemies come before the boss.</summary>
    public static int[] Draw(BattleData battle, LiveEventData liveEvent, RNGoddess random)
    {
        var others = GameVariables.Inst.LiveEvent.LiveEventEnemyCount[liveEvent.EventType] - 1;
        return [.. Enumerable.Range(0, others).Select(_ => battle.EnemyIds![random.Range(0, battle.EnemyIds.Length)]),
            battle.GetLastEnemyId()];
    }
}
