namespace Ostrevan.Client;

/// <summary>How a bar stands in one of the levels that a gain of experience leads through.</summary>
/// <param name="Span">The length of the level; 0 for the highest one, which has no bar.</param>
readonly record struct LevelStep(int Level, float From, float To, float Span, bool IsFirst, bool IsLast)
{
    public bool IsHighest => Span <= 0;
}

/// <summary>Experience of one kind, in levels.</summary>
sealed record ExperienceTrack(Func<long, int> LevelOf, Func<int, long> TotalOf, int HighestLevel = int.MaxValue)
{
    public static ExperienceTrack Hero =>
        new(ProgressionUtility.Hero.XpToLevel, ProgressionUtility.Hero.LevelToTotalXp, GameVariables.Inst.MaxHeroLevel);
    public static ExperienceTrack Citadel { get; } = new(
        ProgressionUtility.Citadel.GetLevelFromXP, ProgressionUtility.Citadel.GetTotalXpForLevel);

    public static ExperienceTrack Vip => new(
        experience => GameVariables.Inst.GetVIPLevel((int)experience), level =>
            GameVariables.Inst.GetVIPExpRequiredForLevel(level), GameVariables.Inst.VIPMaxRank);

    /// <param name="experience">After the gain.</param>
    public IEnumerable<LevelStep> Follow(long experience, long gain)
    {
        var before = Math.Max(0, experience - gain);
        var first = LevelOf(before);
        var last = LevelOf(experience);
        for (var level = first; level <= last; level++)
        {
            var start = TotalOf(level);
            var span = level < HighestLevel ? TotalOf(level + 1) - start : 0;
            yield return new LevelStep(
                level, Math.Max(0, before - start), Math.Min(span, experience - start), span, level == first, level == last);
        }
    }
}
