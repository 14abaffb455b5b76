namespace Ostrevan.Server.Versus;

/// <summary>What the best of a contest win. Ranks count from 0; who has none stands below.</summary>
/// <param name="recipeBase">Begins the names of the recipes.</param>
sealed class RankPrizes(Recipes recipes, string recipeBase)
{
    /// <summary>The last rank of each prize.</summary>
    static readonly int[] lastRanks = [0, 2, 9, 49];

    /// <param name="standing">Leads to the record that has the player's rank.</param>
    public ResourceRecipe[] Describe(Func<ResourceChange[], ChangeNavigate> standing) =>
        [.. lastRanks.Select((last, prize) => new ResourceRecipe(
            NameOf(prize),
            [standing([new CheckIntGte("Rank", prize == 0 ? 0 : lastRanks[prize - 1] + 1), new CheckIntLte("Rank", last)])],
            recipes.ChangesOf(NameOf(prize))))];

    /// <summary>Nothing below the last rank that wins something.</summary>
    public ResourceChange[] Find(int rank) =>
        rank >= 0 && Array.FindIndex(lastRanks, last => rank <= last) is >= 0 and var prize ? recipes.ChangesOf(NameOf(prize)) : [];

    string NameOf(int prize) => $"{recipeBase}_{prize}";
}
