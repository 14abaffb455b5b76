namespace Ostrevan;

static class StatBonuses
{
    /// <summary>Adds what a block of percentages gives on top of <paramref name="stats"/>, if anything.</summary>
    public static void AddBonus(
        this List<CharacterStats> list, CharacterStats stats, CharacterStats? bonus, float multiplier)
    {
        if (CharacterStats.GetBonus(stats, bonus, multiplier) is { } given)
            list.Add(given);
    }
}
