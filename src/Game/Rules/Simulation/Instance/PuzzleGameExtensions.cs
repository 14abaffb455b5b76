namespace Ostrevan;

/// <summary>What the colours of gems and the elements mean to each other.</summary>
public static class PuzzleGameExtensions
{
    public static bool Matches(this GemColor color, GemColor otherColor) =>
        color == otherColor && color != GemColor.None;

    public static bool IsDamageGemType(this GemColor color) => color == GemColor.Power;

    public static bool IsManaGemType(this GemColor color) => color is >= GemColor.Blue and <= GemColor.Purple;

    public static bool MovesOnBoardShuffle(this GemColor color) => true;

    public static GemColor Previous(this GemColor color) => (GemColor)(((int)color + 5) % 6);

    public static GemColor Next(this GemColor color) => (GemColor)(((int)color + 1) % 6);

    public static float GetAffinityMultiplerToElement(this ElementType baseColor, ElementType otherColor) =>
        baseColor.GetAffinityMultiplerToElement(otherColor, out _);

    public static float GetAffinityMultiplerToElement(
        this ElementType baseColor, ElementType otherColor, out ElementAffinityType affinity) =>
        Multiplier(GameVariables.Inst.ElementalDamageAffinities, baseColor, otherColor, out affinity);

    public static float GetManaAffinityMultiplierToElement(this ElementType baseColor, ElementType otherColor) =>
        baseColor.GetManaAffinityMultiplierToElement(otherColor, out _);

    public static float GetManaAffinityMultiplierToElement(
        this ElementType baseColor, ElementType otherColor, out ElementAffinityType affinity) =>
        Multiplier(GameVariables.Inst.ElementalManaAffinities, baseColor, otherColor, out affinity);

    public static bool ContainsGemId(this List<MatchData.GemInfo> gems, int gemId)
    {
        foreach (var gem in gems)
            if (gem.Id == gemId) return true;
        return false;
    }

    /// <summary>1 for elements outside the table.</summary>
    static float Multiplier(
        ElementAffinityType[][] affinities, ElementType baseColor, ElementType otherColor,
        out ElementAffinityType affinity)
    {
        affinity = ElementAffinityType.Normal;
        if (!((int)baseColor).IsInRange(affinities) || !((int)otherColor).IsInRange(affinities[(int)baseColor]))
            return 1;
        affinity = affinities[(int)baseColor][(int)otherColor];
        return GameVariables.Inst.AffinityMultipliers[(int)affinity];
    }
}
