namespace Ostrevan.Server.Versus;

/// <summary>What a battle of a tourney is worth. What the player did well counts a few per cent more, lost life some per cent
/// less.</summary>
static class TourneyScore
{
    /// <summary>Of one kind of feat.</summary>
    const int MostFeats = 5;

    /// <summary>The rules count in thousandths.</summary>
    const int PerPercent = 10;

    static GameVariables.PvPVariables Rules => GameVariables.Inst.PvP;

    /// <summary>All that a victory brings beyond the rival's worth, or less where lost life has cost more than all else has added. What
    /// neither adds nor takes is left out: it would show as failed.</summary>
    /// <param name="streak">Victories in a row before this one.</param>
    public static List<PuzzleGoalReward> FindGoals(PuzzleCharacter hero, BattleDeeds deeds, int streak)
    {
        var life = GetLife(hero);
        List<PuzzleGoalReward> goals = [];
        var cost = (100 - life) * Rules.TourneyPointsCostPerPlayerLifePercentageMissing / PerPercent;
        if (cost > 0) goals.Add(new(PuzzleGoal.LifeRemaining, life, -cost));
        foreach (var (goal, count) in new[]
        {
            (PuzzleGoal.NinePlusGemMatches, deeds.NineGemMatches), (PuzzleGoal.HeroicEfforts, deeds.HeroicEfforts),
            (PuzzleGoal.RowMatches, deeds.RowMatches), (PuzzleGoal.ColumnMatches, deeds.ColumnMatches),
        })
            if (count > 0) goals.Add(new(goal, count, Math.Min(MostFeats, count)));
        var score = 100 + goals.Sum(goal => goal.Reward);
        var gain = (int)(score * (decimal)Rules.WinStreakMultiplier.ClampedGet(streak)) - score;
        if (gain > 0) goals.Add(new(PuzzleGoal.WinStreak, streak, gain));
        return goals;
    }

    public static int OfDefeat(int points, PuzzleCharacter enemy) =>
        points * (100 - GetLife(enemy)) * Rules.TourneyPointsBonusPerEnemyLifePercentageMissing / (100 * PerPercent);

    /// <summary>In per cent. Who stands has some.</summary>
    static int GetLife(PuzzleCharacter fighter) =>
        (int)Math.Ceiling(100.0 * Math.Max(0, fighter.LifePoints.Current) / fighter.LifePoints.TotalMax);
}
