namespace Ostrevan;

public static partial class HelperExtensions
{
    public static int GetGemValue(this IPuzzleGemInfo gem) => BattleGameUtility.GetGemValue(gem.BigLevel);

    public static int GetGemValue(this IReadOnlyList<MatchData.GemInfo>? gems) => gems.GetGemValue(out _);

    /// <param name="damageMultiplier">The product of the gems' multipliers.</param>
    public static int GetGemValue(this IReadOnlyList<MatchData.GemInfo>? gems, out int damageMultiplier)
    {
        damageMultiplier = 1;
        var value = 0;
        foreach (var gem in gems ?? [])
        {
            damageMultiplier *= gem.DamageMultiplier;
            value += gem.GetGemValue();
        }
        return value;
    }

    /// <summary>The longest duration, −1 without effects, and the stacks of all.</summary>
    public static void GetTurnsRemainingAndStackCount(
        this IReadOnlyList<StatusEffectTracker> effectStacks, out int turnsRemaining, out int stackCount)
    {
        turnsRemaining = effectStacks.GetTurnsRemaining();
        stackCount = effectStacks.GetStackCount();
    }

    public static int GetTurnsRemaining(this IReadOnlyList<StatusEffectTracker> effectStacks) =>
        effectStacks.Select(effect => effect.Duration).Append(-1).Max();

    public static int GetStackCount(this IReadOnlyList<StatusEffectTracker> effectStacks) =>
        effectStacks.Sum(effect => effect.StackValue);

    public static int GetElement(this IReadOnlyList<StatusEffectTracker> effectStacks) =>
        effectStacks.FirstOrDefault()?.ElementIndex ?? -1;

    public static bool CanCleanse(this IReadOnlyList<StatusEffectTracker> effectStacks) =>
        effectStacks.FirstOrDefault()?.CanCleanse ?? true;
}
