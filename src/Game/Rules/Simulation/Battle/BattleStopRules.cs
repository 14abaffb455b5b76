namespace Ostrevan;

/// <summary>After which enemies a fight stops for an altar or a rest.</summary>
/// <param name="KillsForAltars">Of a fight on a map.</param>
/// <param name="HasRests">Of a fight on a map; live events have them always.</param>
public readonly record struct BattleStopRules(BattleData.Type Type, int[] KillsForAltars, bool HasRests)
{
    public bool AreRests => Type == BattleData.Type.LiveEvent || Type == BattleData.Type.RuleSet && HasRests;

    public int CountEarned(int kills)
    {
        if (AreRests) return kills / Math.Max(1, GameVariables.Inst.LiveEvent.ShowRestMenuPerKills);
        var altars = Type switch
        {
            BattleData.Type.Dungeon or BattleData.Type.ChallengeDungeon => GameVariables.Inst.DungeonKillsForAltar,
            BattleData.Type.RuleSet => KillsForAltars,
            _ => [],
        };
        return altars.Count(needed => needed <= kills);
    }

    /// <summary>Whether the next kill earns one.</summary>
    public bool IsNear(int kills) => CountEarned(kills + 1) > CountEarned(kills);
}
