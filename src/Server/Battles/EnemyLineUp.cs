namespace Ostrevan.Server.Battles;

/// <summary>Who comes in a battle, in their order.</summary>
static class EnemyLineUp
{
    /// <summary>In dungeons the common enemies are drawn by lot; mini-boss and boss have their places.</summary>
    /// <param name="partySize">0 for somebody who fights alone.</param>
    public static int[] Draw(BattleData battle, RNGoddess random, int partySize = 0)
    {
        if (!battle.IsDungeon)
            return partySize > 0 ? FindForParty(battle, partySize) : battle.GetAllEnemyIds();
        var count = GameVariables.Inst.GetDungeonEnemyCount(battle, out var miniBossIndex, out _, partySize > 0, partySize);
        var bossIndex = CharacterData.IsInEnemyCharacterIdRange(battle.BossId) ? count - 1 : -1;
        return
        [
            .. Enumerable.Range(0, count).Select(i =>
                i == miniBossIndex ? battle.MiniBossId : i == bossIndex
                    ? battle.BossId : battle.EnemyIds![random.Range(0, battle.EnemyIds.Length)]),
        ];
    }

    /// <summary>The more come, the more are met.</summary>
    static int[] FindForParty(BattleData battle, int partySize)
    {
        var common = battle.EnemyIds is { Length: > 0 } ids ? ids : [battle.GetLastEnemyId()];
        var others = GameVariables.Inst.Party.GetNumEnemiesForPartySize(partySize) - 1;
        return [.. Enumerable.Range(0, others).Select(i => common[i % common.Length]), battle.GetLastEnemyId()];
    }

    /// <summary>In live events a few of the common enemies come before the boss.</summary>
    public static int[] Draw(BattleData battle, LiveEventData liveEvent, RNGoddess random)
    {
        var others = GameVariables.Inst.LiveEvent.LiveEventEnemyCount[liveEvent.EventType] - 1;
        return [.. Enumerable.Range(0, others).Select(_ => battle.EnemyIds![random.Range(0, battle.EnemyIds.Length)]),
            battle.GetLastEnemyId()];
    }
}
